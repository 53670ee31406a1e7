using System.Text;

namespace Engine;

/// <summary>
/// The player's own files: saves, caches, settings. Paths are relative to the player's folder, take both kinds of slash,
/// and cannot lead out of it. A write is whole or has not happened, whenever the program is cut off.
/// </summary>
public abstract class PlayerFiles
{
    /// <summary>The file's bytes, or null when there is no such file.</summary>
    public byte[]? Read(string path) => ReadFile(Clean(path));

    public string? ReadText(string path) => Read(path) is { } bytes ? Encoding.UTF8.GetString(WithoutMark(bytes)) : null;

    /// <exception cref="PlayerFilesException">The disk is full, the folder is read-only, or the like.</exception>
    public void Write(string path, ReadOnlySpan<byte> data) => WriteFile(Clean(path), data);

    /// <inheritdoc cref="Write"/>
    public void WriteText(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    public bool Exists(string path) => FileExists(Clean(path));

    /// <summary>Deletes a file, or a folder with all that is in it. Nothing there is fine.</summary>
    public void Delete(string path) => DeleteTree(Clean(path));

    /// <summary>The paths of all files in a folder and below it, in order.</summary>
    public IReadOnlyList<string> List(string folder = "") => ListFiles(Clean(folder, allowRoot: true));

    protected abstract byte[]? ReadFile(string path);

    protected abstract void WriteFile(string path, ReadOnlySpan<byte> data);

    protected abstract bool FileExists(string path);

    protected abstract void DeleteTree(string path);

    protected abstract IReadOnlyList<string> ListFiles(string folder);

    private static ReadOnlySpan<byte> WithoutMark(byte[] bytes) =>
        bytes.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? bytes.AsSpan(3) : bytes;

    private static string Clean(string path, bool allowRoot = false)
    {
        var parts = path.Split(['/', '\\'], StringSplitOptions.RemoveEmptyEntries).Where(part => part != ".").ToArray();
        if (parts.Length == 0 && !allowRoot)
            throw new ArgumentException("The path names no file", nameof(path));
        if (parts.Any(part => part == ".." || part.Contains(':') || part.Contains('\0')))
            throw new ArgumentException($"The path leads out of the player's folder: {path}", nameof(path));
        return string.Join('/', parts);
    }
}

public enum PlayerFilesProblem
{
    Other,
    DiskFull,
    ReadOnly,
}

/// <summary>A file of the player could not be written. <see cref="Problem"/> says what to tell the player.</summary>
public sealed class PlayerFilesException(PlayerFilesProblem problem, string path, Exception cause)
    : IOException($"Cannot write {path}: {cause.Message}", cause)
{
    public PlayerFilesProblem Problem { get; } = problem;
}

/// <summary>Files that live as long as the object, for tests and trials.</summary>
public sealed class MemoryPlayerFiles : PlayerFiles
{
    private readonly SortedDictionary<string, byte[]> files = new(StringComparer.Ordinal);

    /// <summary>When set, every write fails with this problem.</summary>
    public PlayerFilesProblem? Failure { get; set; }

    protected override byte[]? ReadFile(string path)
    {
        lock (files)
            return files.TryGetValue(path, out var data) ? [.. data] : null;
    }

    protected override void WriteFile(string path, ReadOnlySpan<byte> data)
    {
        if (Failure is { } problem)
            throw new PlayerFilesException(problem, path, new IOException(problem.ToString()));
        lock (files)
            files[path] = data.ToArray();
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
            foreach (var name in files.Keys.Where(name => name == path || name.StartsWith(path + "/", StringComparison.Ordinal)).ToArray())
                files.Remove(name);
        }
    }

    protected override IReadOnlyList<string> ListFiles(string folder)
    {
        lock (files)
            return [.. files.Keys.Where(name => folder == "" || name.StartsWith(folder + "/", StringComparison.Ordinal))];
    }
}
