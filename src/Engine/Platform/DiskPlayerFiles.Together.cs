using System.Text;

namespace Engine;

/// <summary>
/// Files written together go into a notebook first, in one write that waits for the disk. Then they go to their places, which need not
/// be waited for: a start that finds a notebook writes them again.
/// </summary>
public sealed partial class DiskPlayerFiles
{
    private const string Notebook = "together.log";
    private const int FullNotebook = 256 * 1024;

    private readonly Dictionary<string, byte[]> noted = [];
    private bool isPlacing;

    public override void Settle()
    {
        lock (writing)
        {
            // The notebook has gone with the folder. If both are put back, the next start reads it.
            if (noted.Count == 0 || HasGone)
                return;

            Place(noted, isLasting: true);
            File.Delete(OnDisk(Notebook));
            noted.Clear();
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

            var pages = new Dictionary<string, byte[]>(noted);
            foreach (var (path, data) in files)
                pages[path] = data;

            Place([KeyValuePair.Create(Notebook, Write(pages))], isLasting: true);
            foreach (var (path, data) in files)
                noted[path] = data;

            Place(files, isLasting: false);
            if (noted.Values.Sum(data => data.Length) > FullNotebook)
                Settle();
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
            if (!isPlacing && noted.Keys.Any(known => known == path || known.StartsWith(path + "/", StringComparison.Ordinal)))
                Settle();
        }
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

    private void TakeUpNotebook()
    {
        if (ReadFile(Notebook) is not { } pages)
            return;

        try
        {
            Read(pages);
            Settle();
        }
        catch (Exception damage) when (damage is EndOfStreamException or ArgumentException or FormatException)
        {
            Log.Error("The notebook of the last saves is damaged", damage);
            noted.Clear();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error("The last saves cannot be brought to their places yet", failure);
        }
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
