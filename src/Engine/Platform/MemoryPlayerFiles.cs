/*
 * Holds the files in a sorted map from path to bytes and the folders in a sorted set beside it;
 * the map also serves as the lock for both. Writes and appends end in Put, which either throws the
 * problem set in Failure or stores the bytes and adds the parent folders. Deleting, moving and
 * listing pick their paths by prefix through IsIn.
 */
namespace Engine;

/// <summary>Files that live as long as the object, for tests and trials.</summary>
public sealed class MemoryPlayerFiles : PlayerFiles
{
    /// <summary>
    /// The bytes of each file. A file that grew has spare room behind its bytes, so that the next addition needn't copy it.
    /// </summary>
    private readonly SortedDictionary<string, ArraySegment<byte>> files = new(StringComparer.Ordinal);
    private readonly SortedSet<string> folders = new(StringComparer.Ordinal);

    /// <summary>When set, every write fails with this problem.</summary>
    public PlayerFilesProblem? Failure { get; set; }

    public override string Root => "";

    protected override byte[]? ReadFile(string path)
    {
        // The copy leaves out the spare room and keeps callers from changing the stored bytes.
        lock (files)
            return files.TryGetValue(path, out var data) ? [.. data] : null;
    }

    protected override void WriteFile(string path, ReadOnlySpan<byte> data, bool isLasting) => Put(path, data.ToArray());

    protected override void WriteFiles(KeyValuePair<string, byte[]>[] files)
    {
        foreach (var (path, data) in files)
            WriteFile(path, data, isLasting: true);
    }

    protected override void AppendFile(string path, ReadOnlySpan<byte> data)
    {
        lock (files)
        {
            var old = files.GetValueOrDefault(path);
            byte[] bytes = old.Array ?? [];
            int size = old.Count + data.Length;
            // A file written with 10 bytes that gets 5 more needs 15 and is given 30, so the next
            // 5 fit without a copy.
            if (bytes.Length < size)
                Array.Resize(ref bytes, 2 * size);

            // If Put throws after this, the old segment still ends before these bytes, so the file
            // reads as it did.
            data.CopyTo(bytes.AsSpan(old.Count));
            Put(path, new ArraySegment<byte>(bytes, 0, size));
        }
    }

    protected override long FileSize(string path)
    {
        lock (files)
            return files.TryGetValue(path, out var data) ? data.Count : 0;
    }

    protected override bool HasFolder(string path)
    {
        lock (files)
            return folders.Contains(path);
    }

    protected override void MakeFolder(string path)
    {
        lock (files)
            AddFolders(path);
    }

    protected override bool FileExists(string path)
    {
        lock (files)
            return files.ContainsKey(path);
    }

    protected override void DeleteTree(string path)
    {
        lock (files)
        {
            // ToArray comes first, as the map can't be changed while it is walked.
            foreach (string name in files.Keys.Where(name => name == path || IsIn(path, name)).ToArray())
                files.Remove(name);

            folders.RemoveWhere(name => name == path || IsIn(path, name));
        }
    }

    protected override void MoveTree(string from, string to)
    {
        lock (files)
        {
            foreach (string name in files.Keys.Where(name => IsIn(from, name)).ToArray())
            {
                files.Remove(name, out var data);
                // Cutting off the old folder's name leaves the slash: when old moves to new, old/x
                // keeps /x and becomes new/x.
                files[to + name[from.Length..]] = data;
            }

            foreach (string name in folders.Where(name => name == from || IsIn(from, name)).ToArray())
            {
                folders.Remove(name);
                AddFolders(to + name[from.Length..]);
            }
        }
    }

    protected override IReadOnlyList<string> ListFiles(string folder)
    {
        lock (files)
            return [.. files.Keys.Where(name => IsIn(folder, name))];
    }

    protected override IReadOnlyList<string> ListTree(string folder)
    {
        lock (files)
            return [.. folders.Where(name => IsIn(folder, name))];
    }

    private void Put(string path, ArraySegment<byte> data)
    {
        if (Failure is { } problem)
            throw new PlayerFilesException(problem, path, new IOException(problem.ToString()));

        lock (files)
        {
            files[path] = data;
            AddFolders(ParentOf(path));
        }
    }

    /// <summary>
    /// The slash keeps save10/x out of save1, and a named folder doesn't count as being in itself.
    /// </summary>
    private static bool IsIn(string folder, string path) => folder == "" || path.StartsWith(folder + "/", StringComparison.Ordinal);

    /// <summary>
    /// Without a slash LastIndexOf gives -1, which is raised to 0, so a name at the top has the
    /// empty path as its parent.
    /// </summary>
    private static string ParentOf(string path) => path[..Math.Max(0, path.LastIndexOf('/'))];

    private void AddFolders(string path)
    {
        // For a/b/c this adds a/b/c, then a/b, then a. It stops at the first folder that is known
        // already, counting on its parents having been added with it.
        for (; path != "" && folders.Add(path); path = ParentOf(path))
        {
        }
    }
}
