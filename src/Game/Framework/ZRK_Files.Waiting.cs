using System.Text;
using Engine;
using Gloabal;

namespace QVFW;

/// <summary>
/// Saves that wait for the disk: those of the present tick, those that came under the write lock, and those that it had no room for.
/// </summary>
public static partial class ZRK_Files
{
    private static readonly PerWorld<WaitingSaves> waitingSaves = new(() => new WaitingSaves());

    /// <summary>The number of writes so far. While it stays the same, whatever was worked out from the saves is still right.</summary>
    public static long WriteCount => waitingSaves.Value.Count;

    /// <summary>Why the last saves could not be written and still wait; null when all is well.</summary>
    public static PlayerFilesException? Trouble => waitingSaves.Value.Trouble;

    /// <summary>While the save folders are packed or restored, writes wait. They are made up for when the lock ends.</summary>
    public static void SetWriteLock(bool isLock)
    {
        lock (gate)
        {
            Flush();
            waitingSaves.Value.IsLocked = isLock;
            Flush();
        }
    }

    /// <summary>Writes what waits for the end of the tick, for those who look at the files themselves.</summary>
    public static void Flush()
    {
        lock (gate)
        {
            if (!waitingSaves.Value.IsLocked)
                WriteWaiting();
        }
    }

    /// <summary>Drops the writes that still wait for a folder, so that they don't end up in the one that has replaced it.</summary>
    internal static void Forget(string folderPath)
    {
        lock (gate)
        {
            string folder = Key(folderPath) + "/";
            foreach (string file in waitingSaves.Value.Texts.Keys.Where(file => file.StartsWith(folder, StringComparison.Ordinal)).ToList())
                waitingSaves.Value.Texts.Remove(file);
        }
    }

    /// <summary>
    /// The log of checksums lies outside of the save folders, so no lock holds it. Where it can't be written the game goes on: the next
    /// save writes it again.
    /// </summary>
    internal static void WriteLog(string text)
    {
        lock (gate)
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
            return;
        }

        using var stored = new ProtectedText(fileName, text);
        if (!ProtectedText.IsLog(fileName))
            Facade.GetInstance().InstanceProxy<PlayerDataSourceProxy>().SetFileCRC(fileName, stored.Checksum);

        Put(fileName, stored.Bytes);
    }

    private static void Put(string fileName, ReadOnlySpan<byte> data)
    {
        if (waitingSaves.Value.Group is { } group)
        {
            group[Key(fileName)] = data.ToArray();
        }
        else
        {
            // Only the log of checksums comes alone. The save that follows waits for the disk, which then holds both.
            Files.WriteSoon(fileName, data);
        }
    }

    /// <summary>Writes the texts that wait. Where that fails they go on waiting, and the next write tries them again.</summary>
    private static void WriteWaiting()
    {
        var waiting = waitingSaves.Value;
        if (waiting.Texts.Count == 0)
            return;

        waiting.Group = [];
        waiting.IsTried = true;
        try
        {
            foreach (var (fileName, text) in waiting.Texts.Values)
                Store(fileName, text);

            Files.WriteTogether(waiting.Group);
            waiting.Texts.Clear();
            waiting.Trouble = null;
        }
        catch (PlayerFilesException failure)
        {
            waiting.Trouble = failure;
            Engine.Log.Error($"Saves have to wait and cannot be written yet: {string.Join(", ", waiting.Texts.Keys)}", failure);
        }
        finally
        {
            waiting.Group = null;
        }
    }

    /// <summary>Sets the write lock for as long as it lives. Within another one it leaves the lock set.</summary>
    internal sealed class WriteLock : IDisposable
    {
        private readonly bool wasSet = waitingSaves.Value.IsLocked;

        public WriteLock() => SetWriteLock(true);

        public void Dispose() => SetWriteLock(wasSet);
    }

    /// <summary>
    /// Lets all writes of its lifetime reach the disk together, also outside of a tick. Within one they wait for its end: what was written
    /// before may be their price, such as a card that spares an advert.
    /// </summary>
    internal sealed class WriteGroup : IDisposable
    {
        private readonly bool wasLocked = waitingSaves.Value.IsLocked;

        public WriteGroup() => waitingSaves.Value.IsLocked = true;

        public void Dispose()
        {
            waitingSaves.Value.IsLocked = wasLocked;
            if (!World.Current.IsTicking)
                Flush();
        }
    }

    private sealed class WaitingSaves
    {
        public WaitingSaves()
        {
            World.Current.Ticked += () =>
            {
                if (!IsTried)
                    Flush();
            };

            // What can't reach its place now stays in the notebook for the next start.
            var files = Files;
            World.Current.Disposing += () =>
                KVX.SharpZipExtension.Try("The last saves cannot be brought to their places yet: ", files.Settle);
        }

        /// <summary>Whether the write lock is set.</summary>
        public bool IsLocked { get; set; }

        public long Count { get; set; }

        /// <summary>
        /// Whether the waiting texts have been tried since the last new one came. After a failure they aren't tried again in each tick.
        /// </summary>
        public bool IsTried { get; set; } = true;

        public PlayerFilesException? Trouble { get; set; }

        /// <summary>Collects the files that are to reach the disk together. Null while they are written one by one.</summary>
        public Dictionary<string, byte[]>? Group { get; set; }

        public Dictionary<string, (string FileName, string Text)> Texts { get; } = [];
    }
}
