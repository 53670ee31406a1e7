/*
 * Puts the player's files into a real folder. Everything that writes goes through Change, which
 * takes the writing lock, settles the notebook if it has pages for that path, and makes the parent
 * folder before the target is touched. Whole files are written as a draft and then renamed over
 * the target, while appends go straight into the file. The constructor first tries to finish what
 * a notebook of the last run still holds.
 */
namespace Engine;

/// <summary>The player's files in a folder of the disk.</summary>
public sealed partial class DiskPlayerFiles : PlayerFiles
{
    private const string Unfinished = ".unfinished";

    /// <summary>
    /// A thread can take this lock again while it holds it, and must: WriteFiles holds it and
    /// reaches Change through Place.
    /// </summary>
    private readonly Lock writing = new();

    /// <param name="disk">Another disk than the real one, for tests.</param>
    public DiskPlayerFiles(string root, Disk? disk = null)
    {
        this.disk = disk ?? new Disk();
        patience = new Patience(this.disk);
        Root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(root));
        // The fields and Root have to be set before this, as it already reads and writes files
        // below Root.
        TakeUpNotebook();
        MarkKnownFolder();
    }

    public override string Root { get; }

    /// <summary>The folder where this platform keeps such data: on Linux the XDG data folder.</summary>
    public static string DefaultRoot(string program)
    {
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("XDG_DATA_HOME") is { } home && Path.IsPathRooted(home))
            return Path.Combine(home, program);

        const Environment.SpecialFolder PlayersData = Environment.SpecialFolder.LocalApplicationData;
        // Without DoNotVerify a folder that doesn't exist yet would come back empty, and the
        // result would be a relative path.
        return Path.Combine(Environment.GetFolderPath(PlayersData, Environment.SpecialFolderOption.DoNotVerify), program);
    }

    protected override byte[]? ReadFile(string path) => Call(DiskCall.Read, path, static target =>
    {
        try
        {
            return IsLeftBehind(target) ? null : File.ReadAllBytes(target);
        }
        catch (Exception missing) when (missing is FileNotFoundException or DirectoryNotFoundException)
        {
            return null;
        }
    });

    protected override void WriteFile(string path, ReadOnlySpan<byte> data, bool isLasting) =>
        Change(path, data, (target, data) => WriteWhole(target, data, isLasting));

    protected override void AppendFile(string path, ReadOnlySpan<byte> data) => Change(path, data, static (target, data) =>
    {
        using var file = new FileStream(target, FileMode.Append, FileAccess.Write, FileShare.ReadWrite);
        file.Write(data);
    });

    protected override bool FileExists(string path) => File.Exists(OnDisk(path)) && !IsLeftBehind(OnDisk(path));

    protected override long FileSize(string path) => new FileInfo(OnDisk(path)) is { Exists: true } file ? file.Length : 0;

    protected override bool HasFolder(string path) => Directory.Exists(OnDisk(path));

    protected override void MakeFolder(string path) => Change(path, default, static (target, _) => Directory.CreateDirectory(target));

    protected override void DeleteTree(string path) => Call(DiskCall.Delete, path, target =>
    {
        lock (writing)
        {
            // What lies there now belongs to another player.
            if (HasGone)
                return false;

            // Pages below this path must leave the notebook first, or the next start would write
            // the deleted files again. Settle itself deletes the notebook through here, which ends
            // at once, as the notebook's own path is never noted.
            SettleBefore(path);
            if (Directory.Exists(target))
                Directory.Delete(target, recursive: true);
            else if (File.Exists(target))
                File.Delete(target);

            return true;
        }
    });

    protected override void MoveTree(string from, string to)
    {
        // Change settles only the new path. Pages noted under the old one would bring the old
        // folder back at the next start.
        SettleBefore(from);
        Change(to, default, (target, _) => Directory.Move(OnDisk(from), target));
    }

    protected override IReadOnlyList<string> ListFiles(string folder) => List(folder, static start =>
        Directory.EnumerateFiles(start, "*", SearchOption.AllDirectories)
            .Where(file => !file.EndsWith(Unfinished, StringComparison.Ordinal) && Path.GetFileName(file) != Mark && !IsLeftBehind(file)));

    protected override IReadOnlyList<string> ListTree(string folder) => List(folder, static start =>
        Directory.EnumerateDirectories(start, "*", SearchOption.AllDirectories));

    private string[] List(string folder, Func<string, IEnumerable<string>> find) => Call(DiskCall.List, folder, start =>
    {
        if (!Directory.Exists(start))
            return [];

        return find(start).Select(found => Path.GetRelativePath(Root, found).Replace('\\', '/')).Order(StringComparer.Ordinal).ToArray();
    });

    /// <summary>
    /// The data is handed on as an argument at each step, since a lambda can't capture a span.
    /// </summary>
    private void Change(string path, ReadOnlySpan<byte> data, Action<string, ReadOnlySpan<byte>> change) =>
        Call(DiskCall.Write, path, data, (target, data) =>
        {
            lock (writing)
            {
                NeedFolder();
                SettleBefore(path);
                // This makes all missing parents, even Root, so NeedFolder has to come before it.
                Directory.CreateDirectory(Path.GetDirectoryName(target)!);
                change(target, data);
                return true;
            }
        });

    // The data must be on the disk before the name points to it, else a power cut leaves an empty file.
    private static void WriteWhole(string target, ReadOnlySpan<byte> data, bool isLasting)
    {
        // Beside its target the draft lies on the same volume, so the move below is a rename and
        // not a copy.
        string draft = target + Unfinished;
        try
        {
            using (var file = new FileStream(draft, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0))
            {
                file.Write(data);
                file.Flush(flushToDisk: isLasting);
            }

            File.Move(draft, target, overwrite: true);
        }
        catch
        {
            // The target still has its old content here. Deleting a draft that was never made does
            // nothing.
            File.Delete(draft);
            throw;
        }
    }

    /// <summary>
    /// Relies on a relative path, as Clean gives it: Path.Combine would drop Root before a rooted
    /// one.
    /// </summary>
    private string OnDisk(string path) => Path.Combine(Root, path);
}
