using Engine;

namespace Game.Testing;

/// <summary>A disk that fails after some changes: it is full, so that only writes fail, or the power is gone and nothing works.</summary>
public sealed class FaultyFiles(PlayerFiles disk, int changes, bool isFull) : PlayerFiles
{
    private int left = changes;

    /// <summary>Writes to paths that contain this fail.</summary>
    public string? Refused { get; set; }

    /// <summary>Another program holds the files whose paths contain this, so that they can't be read.</summary>
    public string? Held { get; set; }

    /// <summary>Another program holds the files whose paths contain this, so that they can't be deleted.</summary>
    public string? Kept { get; set; }

    public bool HasFailed => left < 0;

    /// <summary>Counts anew, for a fault that is to come after the game has started.</summary>
    public void FailAfter(int moreChanges) => left = moreChanges;

    public override string Root => "";

    protected override byte[]? ReadFile(string path) =>
        Held != null && path.Contains(Held)
            ? throw new PlayerFilesException(PlayerFilesProblem.Other, path, new IOException("another process uses it"))
            : disk.Read(path);

    protected override void WriteFile(string path, ReadOnlySpan<byte> data, bool isLasting)
    {
        Count(path, isWrite: true);
        disk.Write(path, data);
    }

    protected override void WriteFiles(KeyValuePair<string, byte[]>[] files)
    {
        Count(files[0].Key, isWrite: true);
        disk.WriteTogether(files);
    }

    protected override void AppendFile(string path, ReadOnlySpan<byte> data) => WriteFile(path, [.. disk.Read(path) ?? [], .. data], false);

    protected override bool FileExists(string path) => disk.Exists(path);

    protected override long FileSize(string path) => disk.SizeOf(path);

    protected override bool HasFolder(string path) => disk.FolderExists(path);

    protected override void MakeFolder(string path)
    {
        Count(path, isWrite: true);
        disk.CreateFolder(path);
    }

    /// <summary>A folder goes file by file, as on a real disk.</summary>
    protected override void DeleteTree(string path)
    {
        if (Kept != null && path.Contains(Kept) && (disk.Exists(path) || disk.FolderExists(path)))
            throw new PlayerFilesException(PlayerFilesProblem.Other, path, new IOException("used by another process"));

        foreach (string file in disk.List(path))
        {
            Count(file, isWrite: false);
            disk.Delete(file);
        }

        Count(path, isWrite: false);
        disk.Delete(path);
    }

    protected override void MoveTree(string from, string to)
    {
        Count(to, isWrite: false);
        disk.MoveFolder(from, to);
    }

    protected override IReadOnlyList<string> ListFiles(string folder) => disk.List(folder);

    protected override IReadOnlyList<string> ListTree(string folder) => disk.ListFolders(folder);

    private void Count(string path, bool isWrite)
    {
        if (((isWrite || !isFull) && --left < 0) || (isWrite && Refused != null && path.Contains(Refused)))
        {
            throw isFull ? new PlayerFilesException(PlayerFilesProblem.DiskFull, path, new IOException("full")) : new PowerCut();
        }
    }
}

public sealed class PowerCut : Exception;
