using Engine;
using KVX;
using QVFW;
using Encoding = System.Text.Encoding;

// Whole folders of this machine, converted into folders beside them.
public sealed partial class DecodeTool
{
    private const string Patterns = "*.txt,*.json,*.cache,*.log";

    /// <summary>Shows a box on the desktop and waits until it has been read.</summary>
    /// <returns>1 when it was shown.</returns>
    /// <param name="hWnd">
    /// Is not used, and neither is <paramref name="type"/>: there is one kind of box, which belongs to the game's window.
    /// </param>
    public static int MessageBox(nint hWnd, string message, string title, int type) =>
        World.Current.Platform.NoticeBox.Show(title, message) ? 1 : 0;

    public void LocalEncode() => Convert("-Encode", "加密", (file, data) => SaveCopy.Encode(file, data, out byte[] stored) switch
    {
        SaveCoding.Done => stored,
        SaveCoding.NotNeeded => null,
        _ => throw new InvalidDataException("This is no text"),
    });

    /// <summary>The checksum isn't asked for, so that what is left of a damaged save can be read.</summary>
    public void LocalDecode() => Convert("-Decode", "解密", (_, data) =>
    {
        string text = Encoding.UTF8.GetString(data).Trim('\uFEFF').Trim().TrimStart('\0').Trim();
        int bar = text.IndexOf('|');
        return bar < 0 || text.Contains(':') || text.Contains('}') ? null : EncodingExtensions.FromBase62(text[..bar]);
    });

    private static void Tell(string text) => MessageBox(0, text, "提示", 0);

    /// <param name="convert">Null for a file that is to be left out.</param>
    private static void Convert(string code, string deed, Func<string, byte[], byte[]?> convert)
    {
        int failed = 0;
        if (!SharpZipExtension.Try($"{deed}失败: ", () =>
        {
            foreach (var file in CreateDir(code))
            {
                if (!SharpZipExtension.Try($"{file.orgFile}: ", () => Convert(file, deed, convert)))
                    failed++;
            }
        }))
            Tell(deed + "失败");
        else
            Tell(failed == 0 ? deed + "完成" : $"{deed}失败 : {failed}个文件无法读取");
    }

    private static void Convert(FileClass file, string deed, Func<string, byte[], byte[]?> convert)
    {
        if (convert(file.orgFile, File.ReadAllBytes(file.orgFile)) is not { } converted)
            return;

        Directory.CreateDirectory(file.dirName);
        string output = Path.Combine(file.dirName, file.fileName);
        File.WriteAllBytes(output, converted);
        Log.Info($"已{deed} {output}");
    }

    /// <summary>Empties the folder for the results and lists what is to be converted.</summary>
    private static List<FileClass> CreateDir(string code)
    {
        string root = Path.TrimEndingDirectorySeparator(LocalText("InputField"));
        string output = root + code;
        VantorHelper.FindGameObject("Canvas/LocalPanel/OutputText")?.Get<Text>()?.Text = output;

        // An earlier result must not go for a folder that isn't there.
        if (!Directory.Exists(root))
            throw new DirectoryNotFoundException($"There is no folder {root}");

        if (Directory.Exists(output))
            Directory.Delete(output, recursive: true);

        Directory.CreateDirectory(output);
        return [.. from pattern in Patterns.Split(',')
            from file in Directory.GetFiles(root, pattern, SearchOption.AllDirectories)
            select new FileClass
            {
                dirName = output + Path.GetDirectoryName(file)![root.Length..],
                fileName = Path.GetFileName(file),
                orgFile = file,
            }];
    }

    /// <summary>A file to convert, and where the result goes.</summary>
    public sealed class FileClass
    {
        public string dirName = "";
        public string fileName = "";
        public string orgFile = "";
    }
}
