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
        foreach (string path in RecordTool.Parts.SelectMany(part => Files.List(part.Folder))
            .Where(path => ProtectedText.HasEnding(path, ".json")))
        {
            if (Files.Read(path) is { } stored && !IsWhole(path, stored))
            {
                Mend(path, stored);
            }
        }
    }

    public static void Restore(string path, byte[] kept, string fault)
    {
        Engine.Log.Error($"The save {path} is damaged and comes from its backup: {fault}");
        Try(() => Files.Write(path, kept));
    }

    /// <param name="isKept">The file stays in its place too, as most of it can be used.</param>
    public static void SetAside(string path, string fault, bool isKept = false)
    {
        Engine.Log.Error($"The save {path} is damaged and has no backup, a copy lies in {Aside}: {fault}");
        Try(() =>
        {
            if (Files.Read(path) is { } damaged) Files.Write(Aside + Files.Below("", path), damaged);
            if (!isKept) ZRK_Files.DeleteFile(path);
        });
    }

    private static void Mend(string path, byte[] damaged)
    {
        const string Fault = "it is no record";
        if (LocalBackup.Read(path) is { } kept && IsWhole(path, kept)) Restore(path, kept, Fault);
        else if (damaged.Length > 0) SetAside(path, Fault);
    }

    /// <summary>A failed write is only logged, so that the game can be played without a writable disk.</summary>
    private static void Try(Action write) => KVX.SharpZipExtension.Try("The damaged save cannot be replaced: ", write);

    private static bool IsWhole(string path, byte[] stored)
    {
        try
        {
            string text = ProtectedText.Read(path, stored);
            return text.TrimStart('\uFEFF') is ['{' or '[', ..] && ObjectJson.ReadTree(text) != null;
        }
        catch (Exception damage) when (damage is JsonTextException or InvalidDataException or FormatException)
        {
            return false;
        }
    }
}
