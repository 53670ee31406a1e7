using Engine;
using QVFW;

namespace Gloabal;

/// <summary>What has become of damaged saves.</summary>
[Flags]
internal enum SaveRepairs
{
    None = 0,
    SomeFromBackup = 1,
    BelongingsFromBackup = 2,
    AllFromBackup = 4,
    KeptInPart = 8,
    BegunAnew = 16,
}

/// <summary>
/// Looks at every save when the game starts, before a new backup takes the place of the last. One that is damaged comes from that
/// backup. Where it has none, the save is set aside and its record begins anew: the game can always be played, and nothing is thrown away.
/// </summary>
internal static class SaveRepair
{
    private const string Aside = "damaged/";

    /// <summary>Stands beside the damaged saves as long as the player may still get a whole one from the server.</summary>
    private const string Open = Aside + "open";

    /// <summary>
    /// Money and what it has bought. From different moments they would give the player things for nothing, or take what was paid.
    /// </summary>
    private const string Belongings = "GameData/bag/";

    private static readonly PerWorld<SaveRepairs> done = new(() => SaveRepairs.None);

    private static readonly PerWorld<int> returns = new(() => 0);

    /// <summary>What was done since the player was last told.</summary>
    public static SaveRepairs News
    {
        get => done.Value;
        set => done.Value = value;
    }

    /// <summary>How often all belongings have gone back to their backup. Those that were loaded before must be loaded anew.</summary>
    public static int ReturnsOfBelongings => returns.Value;

    /// <summary>
    /// Whether a save has begun anew and the server may still have it whole. Until that is known, nothing here may replace what it has.
    /// </summary>
    public static bool MayBeOnServer
    {
        get => Files.Exists(Open);
        set => Try(() =>
        {
            if (value)
                Files.Write(Open, default);
            else if (Files.Exists(Open))
                Files.Delete(Open);
        });
    }

    private static PlayerFiles Files => World.Current.Platform.Files;

    public static void Run()
    {
        foreach (string path in RecordTool.Parts.SelectMany(part => Files.List(part.Folder))
            .Where(path => ProtectedText.HasEnding(path, ".json")))
        {
            if (Files.Read(path) is { } stored && !IsWhole(path, stored))
                Mend(path, stored);
        }
    }

    public static void Restore(string path, byte[] kept, string fault)
    {
        Engine.Log.Error($"The save {path} is damaged and comes from its backup: {fault}");
        if (Files.Below("", path).StartsWith(Belongings, StringComparison.Ordinal))
        {
            Try(() => RestoreBelongings(path, kept));
            News |= SaveRepairs.BelongingsFromBackup;
        }
        else
        {
            Try(() => Files.Write(path, kept));
            News |= SaveRepairs.SomeFromBackup;
        }
    }

    /// <param name="isKept">The file stays in its place too, as most of it can be used.</param>
    public static void SetAside(string path, string fault, bool isKept = false)
    {
        Engine.Log.Error($"The save {path} is damaged and has no backup, a copy lies in {Aside}: {fault}");
        Try(() =>
        {
            if (Files.Read(path) is { } damaged)
                Files.Write(Aside + Files.Below("", path), damaged);
            if (!isKept)
                ZRK_Files.DeleteFile(path);
        });
        News |= isKept ? SaveRepairs.KeptInPart : SaveRepairs.BegunAnew;
        if (!isKept)
            MayBeOnServer = true;
    }

    private static void Mend(string path, byte[] damaged)
    {
        const string Fault = "it is no record";
        if (LocalBackup.Read(path) is { } kept && IsWhole(path, kept))
            Restore(path, kept, Fault);
        else if (damaged.Length > 0)
            SetAside(path, Fault);
    }

    /// <summary>What is newer than the backup is kept aside.</summary>
    private static void RestoreBelongings(string path, byte[] kept)
    {
        var earlier = new Dictionary<string, byte[]> { [Files.Below("", path)] = kept };
        ZRK_Files.Forget(Belongings);

        foreach (string file in Files.List(Belongings))
        {
            Files.Write(Aside + file, Files.Read(file));
            if (LocalBackup.Read(file) is not { } other)
                Files.Delete(file);
            else if (IsWhole(file, other))
                earlier[file] = other;
        }

        Files.WriteTogether(earlier);
        returns.Value++;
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
