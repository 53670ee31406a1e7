namespace Engine;

/// <summary>The player's files in a folder of the disk.</summary>
public sealed partial class DiskPlayerFiles : PlayerFiles
{
    private const string Unfinished = ".unfinished";
    private const int MostWaits = 30;

    private static readonly TimeSpan waitForOthers = TimeSpan.FromMilliseconds(100);

    private readonly Lock writing = new();

    public DiskPlayerFiles(string root)
    {
        Root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(root));
        MarkKnownFolder();
        TakeUpNotebook();
    }

    public override string Root { get; }

    /// <summary>The folder where this platform keeps such data: on Linux the XDG data folder.</summary>
    public static string DefaultRoot(string program)
    {
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("XDG_DATA_HOME") is { } home && Path.IsPathRooted(home))
            return Path.Combine(home, program);

        const Environment.SpecialFolder PlayersData = Environment.SpecialFolder.LocalApplicationData;
        return Path.Combine(Environment.GetFolderPath(PlayersData, Environment.SpecialFolderOption.DoNotVerify), program);
    }

    /// <summary>Waits for other programs, such as virus scanners and backups, which may hold a file for a moment.</summary>
    protected override byte[]? ReadFile(string path)
    {
        for (int waits = 0; ; waits++)
        {
            try
            {
                return File.ReadAllBytes(OnDisk(path));
            }
            catch (Exception failure) when (failure is FileNotFoundException or DirectoryNotFoundException)
            {
                return null;
            }
            catch (IOException) when (waits < MostWaits)
            {
#pragma warning disable RS0030 // A routine can't wait here, as whoever reads needs the file at once.
                Thread.Sleep(waitForOthers);
#pragma warning restore RS0030
            }
        }
    }

    protected override void WriteFile(string path, ReadOnlySpan<byte> data, bool isLasting) =>
        Change(path, data, (target, data) => WriteWhole(target, data, isLasting));

    protected override void AppendFile(string path, ReadOnlySpan<byte> data) => Change(path, data, static (target, data) =>
    {
        using var file = new FileStream(target, FileMode.Append, FileAccess.Write, FileShare.ReadWrite);
        file.Write(data);
    });

    protected override bool FileExists(string path) => File.Exists(OnDisk(path));

    protected override long FileSize(string path) => new FileInfo(OnDisk(path)) is { Exists: true } file ? file.Length : 0;

    protected override bool HasFolder(string path) => Directory.Exists(OnDisk(path));

    protected override void MakeFolder(string path) => Change(path, default, static (target, _) => Directory.CreateDirectory(target));

    protected override void DeleteTree(string path)
    {
        // What lies there now belongs to another player.
        if (HasGone)
            return;

        SettleBefore(path);
        string target = OnDisk(path);
        if (Directory.Exists(target))
            Directory.Delete(target, recursive: true);
        else if (File.Exists(target))
            File.Delete(target);
    }

    protected override void MoveTree(string from, string to)
    {
        SettleBefore(from);
        Change(to, default, (target, _) => Directory.Move(OnDisk(from), target));
    }

    protected override IReadOnlyList<string> ListFiles(string folder)
    {
        string start = OnDisk(folder);
        if (!Directory.Exists(start))
            return [];

        return [.. Directory.EnumerateFiles(start, "*", SearchOption.AllDirectories)
            .Where(file => !file.EndsWith(Unfinished, StringComparison.Ordinal))
            .Select(file => Path.GetRelativePath(Root, file).Replace('\\', '/'))
            .Where(file => file != Mark)
            .Order(StringComparer.Ordinal)];
    }

    protected override IReadOnlyList<string> ListTree(string folder)
    {
        string start = OnDisk(folder);
        if (!Directory.Exists(start))
            return [];

        return [.. Directory.EnumerateDirectories(start, "*", SearchOption.AllDirectories)
            .Select(found => Path.GetRelativePath(Root, found).Replace('\\', '/'))
            .Order(StringComparer.Ordinal)];
    }

    private void Change(string path, ReadOnlySpan<byte> data, Action<string, ReadOnlySpan<byte>> change)
    {
        string target = OnDisk(path);
        lock (writing)
        {
            try
            {
                NeedFolder();
                SettleBefore(path);
                Directory.CreateDirectory(Path.GetDirectoryName(target)!);
                change(target, data);
            }
            catch (Exception failure) when (failure is not PlayerFilesException and (IOException or UnauthorizedAccessException))
            {
                throw new PlayerFilesException(ProblemOf(failure), path, failure);
            }
        }
    }

    // The data must be on the disk before the name points to it, else a power cut leaves an empty file.
    private static void WriteWhole(string target, ReadOnlySpan<byte> data, bool isLasting)
    {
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
            File.Delete(draft);
            throw;
        }
    }

    private PlayerFilesProblem ProblemOf(Exception failure)
    {
        const int noSpace = 28, readOnlyDisk = 30, overQuota = 122;
        const int windowsHandleDiskFull = unchecked((int)0x80070027), windowsDiskFull = unchecked((int)0x80070070);
        return failure.HResult switch
        {
            noSpace or overQuota or windowsHandleDiskFull or windowsDiskFull => PlayerFilesProblem.DiskFull,
            readOnlyDisk => PlayerFilesProblem.ReadOnly,
            _ when HasGone => PlayerFilesProblem.FolderGone,
            _ => failure is UnauthorizedAccessException ? PlayerFilesProblem.ReadOnly : PlayerFilesProblem.Other,
        };
    }

    private string OnDisk(string path) => Path.Combine(Root, path);
}
