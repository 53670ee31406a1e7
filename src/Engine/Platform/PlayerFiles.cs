using System.Text;

namespace Engine;

/// <summary>
/// The player's own files: saves, caches, settings. Paths are relative to the player's folder or begin with <see cref="Root"/>,
/// take both kinds of slash, and cannot lead out of it. A write is whole or has not happened, whenever the program is cut off.
/// Each call waits some seconds for a file that another program holds. What fails then throws a <see cref="PlayerFilesException"/>.
/// </summary>
public abstract class PlayerFiles
{
    /// <summary>The full path of the player's folder; empty where there is none on the disk.</summary>
    public abstract string Root { get; }

    /// <summary>The file's bytes, or null when there is no such file.</summary>
    public byte[]? Read(string path) => ReadFile(Clean(path));

    public string? ReadText(string path) => Read(path) is { } bytes ? Encoding.UTF8.GetString(WithoutMark(bytes)) : null;

    /// <exception cref="PlayerFilesException">The disk is full, the folder is read-only, or the like.</exception>
    public void Write(string path, ReadOnlySpan<byte> data) => WriteFile(Clean(path), data, isLasting: true);

    /// <summary>As <see cref="Write"/>, but without waiting for the disk. A power cut may take the file.</summary>
    public void WriteSoon(string path, ReadOnlySpan<byte> data) => WriteFile(Clean(path), data, isLasting: false);

    /// <inheritdoc cref="Write"/>
    public void WriteText(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>Writes several files as one: whenever the program is cut off, either all of them are there or none.</summary>
    /// <inheritdoc cref="Write"/>
    public void WriteTogether(IEnumerable<KeyValuePair<string, byte[]>> files) =>
        WriteFiles([.. files.Select(file => KeyValuePair.Create(Clean(file.Key), file.Value))]);

    /// <summary>
    /// Brings files to their places that are only noted down so far, for those who look at the folder from outside the game.
    /// </summary>
    public virtual void Settle()
    {
    }

    /// <summary>Adds to the end of a log or the like, where a torn last line does no harm.</summary>
    /// <inheritdoc cref="Write"/>
    public void Append(string path, ReadOnlySpan<byte> data) => AppendFile(Clean(path), data);

    public bool Exists(string path) => FileExists(Clean(path));

    /// <summary>The file's size in bytes; 0 when there is no such file.</summary>
    public long SizeOf(string path) => FileSize(Clean(path));

    public bool FolderExists(string path) => Clean(path, allowRoot: true) is var folder && (folder == "" || HasFolder(folder));

    /// <summary>Writes make the folders that they need; this one is for folders that stay empty.</summary>
    public void CreateFolder(string path) => MakeFolder(Clean(path));

    /// <summary>
    /// Deletes a file, or a folder with all that is in it. Nothing there is fine. For what may stay there is <see cref="TidyUp"/>.
    /// </summary>
    /// <exception cref="PlayerFilesException">Some of it is still there.</exception>
    public void Delete(string path) => DeleteTree(Clean(path));

    /// <summary>
    /// Deletes what nobody needs any more, and never fails. What can't be deleted is left behind with a warning in the log, and isn't seen
    /// any more: it can't be read, and no list has it.
    /// </summary>
    public void TidyUp(string path)
    {
        try
        {
            Delete(path);
        }
        catch (PlayerFilesException failure)
        {
            Log.Warn($"Something is left behind. {failure.Message}");
            LeaveBehind(Clean(path));
        }
    }

    /// <summary>Brings a folder to a place where nothing is, at once, and without room on the disk.</summary>
    public void MoveFolder(string from, string to) => MoveTree(Clean(from), Clean(to));

    /// <summary>The paths of all files in a folder and below it, in order.</summary>
    public IReadOnlyList<string> List(string folder = "") => ListFiles(Clean(folder, allowRoot: true));

    /// <summary>The paths of all folders in a folder and below it, in order.</summary>
    public IReadOnlyList<string> ListFolders(string folder = "") => ListTree(Clean(folder, allowRoot: true));

    /// <summary>A path as it is seen from a folder above it.</summary>
    public string Below(string folder, string path) =>
        Clean(folder, allowRoot: true) is { Length: > 0 } above ? Clean(path)[(above.Length + 1)..] : Clean(path);

    protected abstract byte[]? ReadFile(string path);

    protected abstract void WriteFile(string path, ReadOnlySpan<byte> data, bool isLasting);

    protected abstract void WriteFiles(KeyValuePair<string, byte[]>[] files);

    protected abstract void AppendFile(string path, ReadOnlySpan<byte> data);

    protected abstract bool FileExists(string path);

    protected abstract long FileSize(string path);

    protected abstract bool HasFolder(string path);

    protected abstract void MakeFolder(string path);

    protected abstract void DeleteTree(string path);

    /// <summary>Lets files that can't be deleted count as deleted.</summary>
    protected virtual void LeaveBehind(string path)
    {
    }

    protected abstract void MoveTree(string from, string to);

    protected abstract IReadOnlyList<string> ListFiles(string folder);

    protected abstract IReadOnlyList<string> ListTree(string folder);

    private static ReadOnlySpan<byte> WithoutMark(byte[] bytes) =>
        bytes.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? bytes.AsSpan(3) : bytes;

    private string Clean(string path, bool allowRoot = false)
    {
        if (Root.Length > 0 && path.StartsWith(Root, StringComparison.Ordinal)
            && (path.Length == Root.Length || path[Root.Length] is '/' or '\\'))
            path = path[Root.Length..];

        string[] parts = path.Split(['/', '\\'], StringSplitOptions.RemoveEmptyEntries).Where(part => part != ".").ToArray();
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

    /// <summary>The player's folder was deleted or moved away while the game runs.</summary>
    FolderGone,
}

/// <summary>A file of the player could not be read, written or deleted. <see cref="Problem"/> says what to tell the player.</summary>
public sealed class PlayerFilesException(PlayerFilesProblem problem, string path, Exception cause)
    : IOException($"The player's file {path} can't be used: {cause.Message}", cause)
{
    public PlayerFilesProblem Problem { get; } = problem;

    public string File { get; } = path;

    /// <summary>The trouble with a file of the player that has led to a failure; null where it has another reason.</summary>
    public static PlayerFilesException? Behind(Exception? failure)
    {
        while (failure is not (null or PlayerFilesException))
            failure = failure.InnerException;

        return (PlayerFilesException?)failure;
    }
}
