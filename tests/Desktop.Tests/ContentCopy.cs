using System.Text.RegularExpressions;

namespace Desktop.Tests;

/// <summary>The game's content in a folder of the test, where it may be changed.</summary>
internal static class ContentCopy
{
    public static string In(string folder, params (string Name, bool IsOn)[] switches)
    {
        string source = Engine.ContentIndex.Locate().Folder;
        string target = Path.Combine(folder, "content");
        foreach (string file in Directory.EnumerateFiles(source, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(target, Path.GetRelativePath(source, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }

        foreach (var (name, isOn) in switches)
        {
            Change(target, "Config/SysConfig.json", $"(?<=\"{name}\", \"Value\": \")\\w+", isOn ? "true" : "false");
        }

        return target;
    }

    public static void Change(string content, string file, string pattern, string replacement)
    {
        string path = Path.Combine(content, file);
        File.WriteAllText(path, Regex.Replace(File.ReadAllText(path), pattern, replacement));
    }
}
