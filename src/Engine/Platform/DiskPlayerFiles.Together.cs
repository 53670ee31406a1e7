using System.Text;

namespace Engine;

/// <summary>
/// Files written together go into a notebook first, in one write that waits for the disk. Then they go to their places, which need not
/// be waited for: a start that finds a notebook writes them again.
/// The notebook also notes the marks of the folders to which it belongs. Other saves that were copied into their place have other marks,
/// or the start would write the newer files of the notebook over them.
/// </summary>
public sealed partial class DiskPlayerFiles
{
    private const string Notebook = "together.log";

    /// <summary>The page with the mark of the player's folder itself.</summary>
    private const string RootMark = "opened-as";

    private const int FullNotebook = 256 * 1024;

    private readonly Dictionary<string, byte[]> noted = [];

    /// <summary>Files that count as deleted, but still have a page in the notebook on the disk, as that couldn't be written anew.</summary>
    private readonly HashSet<string> struck = [];

    private bool isPlacing;

    /// <summary>Whether the last start's notebook is still open, as a file could be read but not written. Its pages are newer.</summary>
    private bool isBehind;

    private IEnumerable<KeyValuePair<string, byte[]>> NotedMarks =>
        noted.Where(page => page.Key.EndsWith("/" + Mark, StringComparison.Ordinal));

    public override void Settle()
    {
        lock (writing)
        {
            // The notebook has gone with the folder. If both are put back, the next start reads it.
            if ((noted.Count == 0 && struck.Count == 0) || HasGone)
                return;

            Place(noted, isLasting: true);
            DeleteTree(Notebook);
            noted.Clear();
            struck.Clear();
        }
    }

    protected override void WriteFiles(KeyValuePair<string, byte[]>[] files)
    {
        lock (writing)
        {
            if (files is [var only] && !noted.ContainsKey(only.Key))
            {
                WriteFile(only.Key, only.Value, isLasting: true);
                return;
            }

            foreach (var (path, _) in files)
                NoteMark(path);

            WriteNotebook(files);
            foreach (var (path, data) in files)
                noted[path] = data;

            Place(files, isLasting: false);
            if (noted.Values.Sum(data => data.Length) > FullNotebook)
                Settle();
        }
    }

    /// <param name="added">What comes to the files that are noted already.</param>
    private void WriteNotebook(params KeyValuePair<string, byte[]>[] added)
    {
        var pages = new Dictionary<string, byte[]>(noted) { [RootMark] = mark };
        foreach (var (path, data) in added)
            pages[path] = data;

        Place([KeyValuePair.Create(Notebook, Write(pages))], isLasting: true);
        struck.Clear();
    }

    /// <summary>Takes files that count as deleted out of the notebook, or the next start would bring them back.</summary>
    private void Strike(string path)
    {
        foreach (string page in NotedBelow(path).ToArray())
        {
            noted.Remove(page);
            struck.Add(page);
        }

        if (struck.Count == 0)
            return;

        try
        {
            WriteNotebook();
        }
        catch (PlayerFilesException failure)
        {
            Log.Warn($"{path} comes back if the game is ended by force now: {failure.Message}");
        }
    }

    /// <summary>
    /// Brings the files of the notebook to their places before one of them changes in another way. Otherwise the next start would write the
    /// notebook's older version over the change.
    /// </summary>
    private void SettleBefore(string path)
    {
        lock (writing)
        {
            if (!isPlacing && NotedBelow(path).Any())
                Settle();
        }
    }

    private IEnumerable<string> NotedBelow(string path) =>
        noted.Keys.Concat(struck).Where(known => known == path || known.StartsWith(path + "/", StringComparison.Ordinal));

    private byte[]? NewerPage(string path)
    {
        lock (writing)
            return isBehind ? noted.GetValueOrDefault(path) : null;
    }

    private void Place(IEnumerable<KeyValuePair<string, byte[]>> files, bool isLasting)
    {
        isPlacing = true;
        try
        {
            foreach (var (path, data) in files)
                WriteFile(path, data, isLasting);
        }
        finally
        {
            isPlacing = false;
        }
    }

    /// <summary>Gives the topmost folder in which a file lies a new mark for each notebook.</summary>
    private void NoteMark(string path)
    {
        string marked = path[..(path.IndexOf('/', StringComparison.Ordinal) + 1)] + Mark;
        if (marked == Mark || noted.ContainsKey(marked))
            return;

        byte[] next = NewMark();
        Place([KeyValuePair.Create(marked, next)], isLasting: true);
        noted[marked] = next;
    }

    private void TakeUpNotebook()
    {
        if (ReadFile(Notebook) is not { } pages)
            return;

        try
        {
            Read(pages);
        }
        catch (Exception damage) when (damage is EndOfStreamException or ArgumentException or FormatException)
        {
            Log.Error("The notebook of the last saves is damaged", damage);
            noted.Clear();
            return;
        }

        // While a mark can't be read nobody knows whose saves these are, so the game doesn't begin then.
        DropForeignPages();
        try
        {
            Settle();
            DeleteTree(Notebook);
        }
        catch (PlayerFilesException failure)
        {
            Log.Error("The last saves cannot be brought to their places yet", failure);
            isBehind = true;
        }
    }

    /// <summary>Older notebooks have noted no marks, and are taken up whole.</summary>
    private void DropForeignPages()
    {
        // The folder keeps its mark until all is in its place. So a start that is cut off meanwhile can be repeated.
        if (noted.Remove(RootMark, out byte[]? last) && !DropIfForeign("", last))
            mark = last;

        foreach (var (path, known) in NotedMarks.ToArray())
            DropIfForeign(path[..^Mark.Length], known);
    }

    /// <summary>Forgets the files of a folder that now has another mark than the notebook knows, or none.</summary>
    private bool DropIfForeign(string folder, byte[] known)
    {
        if (ReadFile(folder + Mark) is { } now && now.SequenceEqual(known))
            return false;

        Log.Warn($"Another save has taken the place of {Root}/{folder}, so the last one isn't completed there");
        foreach (string path in noted.Keys.Where(path => path.StartsWith(folder, StringComparison.Ordinal)).ToArray())
            noted.Remove(path);

        return true;
    }

    private void Read(byte[] pages)
    {
        using var reader = new BinaryReader(new MemoryStream(pages), Encoding.UTF8);
        while (reader.BaseStream.Position < pages.Length)
        {
            string path = Below("", reader.ReadString());
            int length = reader.ReadInt32();
            noted[path] = reader.ReadBytes(length) is var data && data.Length == length ? data : throw new EndOfStreamException();
        }
    }

    private static byte[] Write(Dictionary<string, byte[]> pages)
    {
        using var notebook = new MemoryStream();
        using var writer = new BinaryWriter(notebook, Encoding.UTF8);
        foreach (var (path, data) in pages)
        {
            writer.Write(path);
            writer.Write(data.Length);
            writer.Write(data);
        }

        return notebook.ToArray();
    }
}
