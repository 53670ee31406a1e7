using System.Text;
using Engine;
using Gloabal;

namespace QVFW;

/// <summary>
/// The one place where saves are read and written. Paths are relative to the player's folder. With the protection switched on,
/// texts are stored coded and with a checksum, and a file that doesn't match its checksum is refused.
/// What is written within one tick reaches the disk together at its end: goods and their price are never torn apart.
/// </summary>
public static class ZRK_Files
{
    private static readonly Lock Gate = new();
    private static readonly PerWorld<HeldWrites> Held = new(() => new HeldWrites());

    /// <summary>The number of writes so far. While it stays the same, whatever was worked out from the saves is still right.</summary>
    public static long WriteCount => Held.Value.Count;

    /// <summary>Why the last saves could not be written and still wait; null when all is well.</summary>
    public static PlayerFilesProblem? Trouble => Held.Value.Trouble;

    private static PlayerFiles Files => World.Current.Platform.Files;

    /// <summary>While the save folders are packed or restored, writes wait. They are made up for when the lock ends.</summary>
    public static void SetWriteLock(bool isLock)
    {
        lock (Gate)
        {
            Flush();
            Held.Value.IsOn = isLock;
            Flush();
        }
    }

    /// <summary>Writes what waits for the end of the tick, for those who look at the files themselves.</summary>
    public static void Flush()
    {
        lock (Gate)
        {
            if (!Held.Value.IsOn)
            {
                WriteHeld();
            }
        }
    }

    public static bool IsFileExists(string? fileName)
    {
        lock (Gate)
        {
            return !string.IsNullOrEmpty(fileName) && (Held.Value.Texts.ContainsKey(Key(fileName)) || Files.Exists(fileName));
        }
    }

    public static bool IsFolderExists(string? folderPath) => !string.IsNullOrEmpty(folderPath) && Files.FolderExists(folderPath);

    public static string GetFullPath(string srcName) => KVX.FileUtil.GetFullPath(srcName);

    public static void CreateFolder(string folderPath) => Files.CreateFolder(folderPath);

    public static void CreateFile(string fileName)
    {
        if (!Files.Exists(fileName))
        {
            Files.WriteText(fileName, "");
        }
    }

    /// <summary>With the protection switched on, a text that is no JSON never takes the place of a save.</summary>
    public static void Write(string fileName, string contents)
    {
        string text = contents.Trim();
        if (ProtectedText.IsFor(fileName) && ProtectedText.HasEnding(fileName, ".json") && !text.StartsWith('[') && !text.StartsWith('{'))
        {
            return;
        }
        lock (Gate)
        {
            Held.Value.Count++;
            Held.Value.Texts[Key(fileName)] = (fileName, text);
            Held.Value.IsTried = false;
            LocalBackup.Trust(fileName);
            if (!World.Current.IsTicking)
            {
                Flush();
            }
        }
    }

    /// <summary>The text that was written last, or "" when there is no such file.</summary>
    /// <exception cref="InvalidDataException">The file was damaged or changed by others.</exception>
    public static string Read(string fileName)
    {
        lock (Gate)
        {
            return Held.Value.Texts.TryGetValue(Key(fileName), out var held) ? held.Text
                : Files.Read(fileName) is { } stored ? ProtectedText.Read(fileName, stored) : "";
        }
    }

    /// <summary>As <see cref="Read"/>, but refuses a damaged file also while the protection is switched off.</summary>
    /// <inheritdoc cref="Read" path="/exception"/>
    public static string ReadDecoded(string fileName)
    {
        lock (Gate)
        {
            return Held.Value.Texts.TryGetValue(Key(fileName), out var held) ? held.Text
                : Files.Read(fileName) is { } stored ? ProtectedText.Decode(fileName, stored) : "";
        }
    }

    public static void CopyFile(string srcFileName, string destFileName)
    {
        Flush();
        if (srcFileName != destFileName && Files.Read(srcFileName) is { } data)
        {
            Files.Write(destFileName, data);
        }
    }

    public static void DeleteFile(string fileName, bool refresh = false)
    {
        lock (Gate)
        {
            Held.Value.Texts.Remove(Key(fileName));
            if (Files.Exists(fileName))
            {
                Files.Delete(fileName);
            }
        }
    }

    public static void CopyFolder(string srcFolderPath, string destFolderPath)
    {
        Flush();
        if (!Files.FolderExists(srcFolderPath))
        {
            return;
        }
        Files.CreateFolder(destFolderPath);
        foreach (string folder in Files.ListFolders(srcFolderPath))
        {
            Files.CreateFolder(Moved(folder));
        }
        foreach (string file in Files.List(srcFolderPath))
        {
            Files.Write(Moved(file), Files.Read(file));
        }

        string Moved(string path) => destFolderPath + "/" + Files.Below(srcFolderPath, path);
    }

    public static void DeleteFolder(string folderPath, bool refresh = false)
    {
        Flush();
        Forget(folderPath);
        if (Files.FolderExists(folderPath))
        {
            Files.Delete(folderPath);
        }
    }

    /// <summary>The full paths of the folders that lie directly in a folder.</summary>
    public static string[] GetFoldersAt(string folderPath) =>
        [.. Files.ListFolders(folderPath).Where(path => !Files.Below(folderPath, path).Contains('/')).Select(GetFullPath)];

    /// <summary>
    /// The files of a folder and below it, by full paths or by names alone. A filter is a list of endings such as ".json,.txt".
    /// </summary>
    public static List<string> GetAllFilesFromDirectory(string fullPath, string filters = "", bool fullName = true)
    {
        string[] endings = filters.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        var found = Files.List(fullPath)
            .Where(file => endings.Length == 0 || endings.Any(ending => file.EndsWith(ending, StringComparison.OrdinalIgnoreCase)))
            .Select(file => fullName ? GetFullPath(file) : Path.GetFileName(file)).ToList();
        Log.Info($"{found.Count} files\n{string.Join('\n', found)}");
        return found;
    }

    /// <summary>Drops the writes that still wait for a folder, so that they don't end up in the one that has replaced it.</summary>
    internal static void Forget(string folderPath)
    {
        lock (Gate)
        {
            string folder = Key(folderPath) + "/";
            foreach (string file in Held.Value.Texts.Keys.Where(file => file.StartsWith(folder, StringComparison.Ordinal)).ToList())
            {
                Held.Value.Texts.Remove(file);
            }
        }
    }

    /// <summary>
    /// The log of checksums lies outside of the save folders, so no lock holds it. Where it can't be written the game goes on: the next
    /// save writes it again.
    /// </summary>
    internal static void WriteLog(string text)
    {
        lock (Gate)
        {
            try
            {
                Store(PlayerDataSourceProxy.PATH, text);
            }
            catch (PlayerFilesException failure)
            {
                Engine.Log.Error("The log of save checksums cannot be written yet", failure);
            }
        }
    }

    private static void Store(string fileName, string text)
    {
        if (!ProtectedText.IsFor(fileName))
        {
            Put(fileName, Encoding.UTF8.GetBytes(text));
        }
        else
        {
            using var stored = new ProtectedText(fileName, text);
            bool isLog = ProtectedText.IsLog(fileName);
            if (!isLog)
            {
                Facade.GetInstance().InstanceProxy<PlayerDataSourceProxy>().SetFileCRC(fileName, stored.Checksum);
            }
            Put(fileName, stored.Bytes, isLog);
        }
    }

    private static void Put(string fileName, ReadOnlySpan<byte> data, bool isLog = false)
    {
        if (Held.Value.Group is { } group)
        {
            group[Key(fileName)] = data.ToArray();
        }
        else if (isLog)
        {
            // The save that follows waits for the disk, which then holds both. A lost log begins anew.
            Files.WriteSoon(fileName, data);
        }
        else
        {
            Files.Write(fileName, data);
        }
    }

    /// <summary>Writes the texts that wait. Where that fails they go on waiting, and the next write tries them again.</summary>
    private static void WriteHeld()
    {
        var held = Held.Value;
        if (held.Texts.Count == 0)
        {
            return;
        }
        held.Group = [];
        held.IsTried = true;
        try
        {
            foreach (var (fileName, text) in held.Texts.Values)
            {
                Store(fileName, text);
            }
            Files.WriteTogether(held.Group);
            held.Texts.Clear();
            held.Trouble = null;
        }
        catch (PlayerFilesException failure)
        {
            held.Trouble = failure.Problem;
            foreach (string fileName in held.Texts.Keys)
            {
                Engine.Log.Error($"The save {fileName} has to wait and cannot be written yet", failure);
            }
        }
        finally
        {
            held.Group = null;
        }
    }

    private static string Key(string fileName) => Files.Below("", fileName);

    /// <summary>Sets the write lock for as long as it lives. Within another one it leaves the lock set.</summary>
    internal sealed class WriteLock : IDisposable
    {
        private readonly bool wasSet = Held.Value.IsOn;

        public WriteLock() => SetWriteLock(true);

        public void Dispose() => SetWriteLock(wasSet);
    }

    private sealed class HeldWrites
    {
        public HeldWrites()
        {
            World.Current.Ticked += () =>
            {
                if (!IsTried)
                {
                    Flush();
                }
            };
            World.Current.Disposing += Files.Settle;
        }

        public bool IsOn { get; set; }

        public long Count { get; set; }

        /// <summary>
        /// Whether the waiting texts have been tried since the last new one came. After a failure they aren't tried again in each tick.
        /// </summary>
        public bool IsTried { get; set; } = true;

        public PlayerFilesProblem? Trouble { get; set; }

        /// <summary>Collects the files that are to reach the disk together. Null while they are written one by one.</summary>
        public Dictionary<string, byte[]>? Group { get; set; }

        public Dictionary<string, (string FileName, string Text)> Texts { get; } = [];
    }
}
