/*
 * Passes reads and listings straight to the wrapped files, but asks IsOn before each change, be it
 * a write, an append, a new folder, a deletion or a move. The change that finds Left at zero sets
 * IsCut and throws; later ones return without an error and change nothing, while reads still show
 * what was stored before.
 */
using Engine;

namespace Game.Testing;

/// <summary>Files of a machine that loses its power at one of its writes: nothing of that write is there, nor of any later one.</summary>
public sealed class CutFiles(PlayerFiles files) : PlayerFiles
{
    /// <summary>The writes that still get through.</summary>
    public int Left { get; set; } = int.MaxValue;

    public bool IsCut { get; private set; }

    public override string Root => "";

    protected override byte[]? ReadFile(string path) => files.Read(path);

    protected override void WriteFile(string path, ReadOnlySpan<byte> data, bool isLasting)
    {
        if (IsOn())
        {
            files.Write(path, data);
        }
    }

    protected override void WriteFiles(KeyValuePair<string, byte[]>[] group)
    {
        // The group uses up one of Left however many files it has, so the cut can't fall between
        // them.
        if (IsOn())
        {
            files.WriteTogether(group);
        }
    }

    protected override void AppendFile(string path, ReadOnlySpan<byte> data)
    {
        if (IsOn())
        {
            files.Append(path, data);
        }
    }

    protected override void MakeFolder(string path)
    {
        if (IsOn())
        {
            files.CreateFolder(path);
        }
    }

    protected override void DeleteTree(string path)
    {
        if (IsOn())
        {
            files.Delete(path);
        }
    }

    protected override void MoveTree(string from, string to)
    {
        if (IsOn())
        {
            files.MoveFolder(from, to);
        }
    }

    protected override bool FileExists(string path) => files.Exists(path);

    protected override long FileSize(string path) => files.SizeOf(path);

    protected override bool HasFolder(string path) => files.FolderExists(path);

    protected override IReadOnlyList<string> ListFiles(string folder) => files.List(folder);

    protected override IReadOnlyList<string> ListTree(string folder) => files.ListFolders(folder);

    private bool IsOn()
    {
        // With Left at 2, two changes pass and the third throws. IsCut is tested first, so Left
        // then stays at -1, and raising it doesn't bring the power back.
        if (!IsCut && Left-- == 0)
        {
            IsCut = true;
            throw new PowerCutException();
        }

        return !IsCut;
    }
}

public sealed class PowerCutException : Exception;
