using Engine;
using QVFW;

namespace Gloabal;

/// <summary>
/// Looks at every save when the game starts, before a new backup takes the place of the last. One that is damaged comes from that
/// backup. Where it has none, the save is set aside and its record begins anew: the game can always be played, and nothing is thrown away.
/// </summary>
internal static class SaveRepair
{
    private const string Aside = "damaged/";

    private static PlayerFiles Files => World.Current.Platform.Files;

    public static void Run()
    {
        foreach (string path in RecordTool.Parts.SelectMany(part => Files.List(part.Folder)).Where(path => ProtectedText.HasEnding(path, ".json")))
        {
            if (Files.Read(path) is { } stored && !IsWhole(path, stored))
            {
                Mend(path, stored);
            }
        }
    }

    private static void Mend(string path, byte[] damaged)
    {
        if (RecordTool.ReadLocalBackup(path) is { } kept && IsWhole(path, kept))
        {
            Files.Write(path, kept);
            Engine.Log.Error($"The save {path} is damaged and comes from its backup");
        }
        else if (damaged.Length > 0)
        {
            Files.Write(Aside + path, damaged);
            Files.Delete(path);
            Engine.Log.Error($"The save {path} is damaged and has no backup: it lies in {Aside} now, and begins anew");
        }
    }

    private static bool IsWhole(string path, byte[] stored)
    {
        try
        {
            string text = ProtectedText.Read(path, stored);
            return text.Length > 0 && ObjectJson.ReadTree(text) != null;
        }
        catch (Exception damage) when (damage is JsonTextException or InvalidDataException or FormatException)
        {
            // A protected save is none the worse for the protection being switched off now.
            return !SysConfig.EnableEncrypt && ProtectedText.IsIntact(stored, out _);
        }
    }
}
