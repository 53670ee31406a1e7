using Engine;
using KVX;

namespace Gloabal;

/// <summary>
/// The backup from which damaged saves come. A save takes the place of its backup only once the game has loaded or written it:
/// until then nobody knows whether it can be used.
/// </summary>
internal static class LocalBackup
{
    public const string Set = "log7";

    private static readonly PerWorld<HashSet<string>> trusted = new(() => []);

    private static PlayerFiles Files => World.Current.Platform.Files;

    public static void Trust(string path)
    {
        lock (trusted)
            trusted.Value.Add(Files.Below("", path));
    }

    /// <summary>
    /// Called when other saves have taken the place of those that were loaded. None of them counts as usable until the game has read it.
    /// </summary>
    public static void TrustNone()
    {
        lock (trusted)
            trusted.Value.Clear();
    }

    /// <summary>A save as the backup holds it, or null.</summary>
    public static byte[]? Read(string path)
    {
        string name = Files.Below("", path);
        return Array.Find(RecordTool.Parts, part => name.StartsWith(part.Folder + "/", StringComparison.Ordinal)) is { } holder
            ? EntriesOf(holder)?.GetValueOrDefault(name[(holder.Folder.Length + 1)..])
            : null;
    }

    /// <summary>The next archive of a save folder.</summary>
    public static ReadOnlyMemory<byte> Pack(SavePart part)
    {
        var last = new Lazy<IReadOnlyDictionary<string, byte[]?>?>(() => EntriesOf(part));
        return FolderArchive.Pack(part.Folder, file =>
            (IsTrusted(file) ? null : last.Value?.GetValueOrDefault(Files.Below(part.Folder, file))) ?? Files.Read(file));
    }

    private static bool IsTrusted(string file)
    {
        lock (trusted)
            return trusted.Value.Contains(file);
    }

    private static IReadOnlyDictionary<string, byte[]?>? EntriesOf(SavePart part)
    {
        string archive = RecordTool.ArchiveOf(Set, part.Letter);
        return Files.Exists(archive) ? FolderArchive.Read(archive) : null;
    }
}
