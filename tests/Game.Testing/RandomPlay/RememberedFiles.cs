/*
 * Keeps a whole file tree as one immutable sorted map from path to bytes. Each write, deletion or
 * move goes through Change, which swaps in a new map and then raises Changed, so a State taken
 * earlier stays a snapshot and can start another instance. Files that a change doesn't touch keep
 * their array, which lets SavedValues.Compare skip them by reference.
 */
using System.Collections.Immutable;
using Engine;

namespace Game.Testing;

/// <summary>Files in memory that can be had again as they were at an earlier moment: what a game finds that was killed then.</summary>
public sealed class RememberedFiles : PlayerFiles
{
    private readonly Lock gate = new();

    public RememberedFiles() => State = ImmutableSortedDictionary.Create<string, byte[]>(StringComparer.Ordinal);

    public RememberedFiles(ImmutableSortedDictionary<string, byte[]> state) => State = state;

    /// <summary>Raised after each write; those of one tick mostly come as one.</summary>
    public event Action? Changed;

    /// <summary>All files at this moment. A later write leaves it as it is.</summary>
    public ImmutableSortedDictionary<string, byte[]> State { get; private set; }

    public override string Root => "";

    /// <summary>
    /// Hands out a copy, as the stored array is shared by all snapshots that hold it.
    /// </summary>
    protected override byte[]? ReadFile(string path) => State.TryGetValue(path, out byte[]? data) ? [.. data] : null;

    protected override void WriteFile(string path, ReadOnlySpan<byte> data, bool isLasting)
    {
        // A span can't be captured by the lambda, and the copy keeps later changes to the caller's
        // buffer out.
        byte[] bytes = data.ToArray();
        Change(state => state.SetItem(path, bytes));
    }

    protected override void WriteFiles(KeyValuePair<string, byte[]>[] files) => Change(state => state.SetItems(files));

    protected override void AppendFile(string path, ReadOnlySpan<byte> data) => WriteFile(path, [.. ReadFile(path) ?? [], .. data], false);

    protected override bool FileExists(string path) => State.ContainsKey(path);

    protected override long FileSize(string path) => State.TryGetValue(path, out byte[]? data) ? data.Length : 0;

    protected override bool HasFolder(string path) => State.Keys.Any(file => IsIn(path, file));

    /// <summary>Folders are there while they hold a file.</summary>
    protected override void MakeFolder(string path)
    {
    }

    protected override void DeleteTree(string path) =>
        Change(state => state.RemoveRange(state.Keys.Where(file => file == path || IsIn(path, file))));

    /// <summary>
    /// Swaps only the leading folder: from "a" to "b", "a/x/1" becomes "b/x/1", replacing a file
    /// already there.
    /// </summary>
    protected override void MoveTree(string from, string to) => Change(state =>
    {
        var moved = state.Where(file => IsIn(from, file.Key)).ToArray();
        return state.RemoveRange(moved.Select(file => file.Key))
            .SetItems(moved.Select(file => KeyValuePair.Create(to + file.Key[from.Length..], file.Value)));
    });

    protected override IReadOnlyList<string> ListFiles(string folder) => [.. State.Keys.Where(file => IsIn(folder, file))];

    /// <summary>
    /// Folders are derived from file paths: with only "a/b/c", listing "a" gives "a/b", but not "a"
    /// itself.
    /// </summary>
    protected override IReadOnlyList<string> ListTree(string folder) =>
        [.. ListFiles(folder).SelectMany(FoldersOf).Where(path => IsIn(folder, path)).Distinct().Order(StringComparer.Ordinal)];

    private void Change(Func<ImmutableSortedDictionary<string, byte[]>, ImmutableSortedDictionary<string, byte[]>> change)
    {
        lock (gate)
            State = change(State);

        // Raised outside the lock, so a handler may find a State newer than the write that called
        // it.
        Changed?.Invoke();
    }

    private static IEnumerable<string> FoldersOf(string path)
    {
        for (int end = path.LastIndexOf('/'); end > 0; end = path.LastIndexOf('/'))
            yield return path = path[..end];
    }

    /// <summary>
    /// The added slash keeps "ab/c" out of folder "a".
    /// </summary>
    private static bool IsIn(string folder, string path) => folder == "" || path.StartsWith(folder + "/", StringComparison.Ordinal);
}
