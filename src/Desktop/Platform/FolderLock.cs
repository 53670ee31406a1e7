namespace Desktop;

/// <summary>Keeps a second game away from the player's folder. The system ends the lock with the process, however that ends.</summary>
public sealed class FolderLock : IDisposable
{
    private const string Name = "running.lock";
    private const int WaitMilliseconds = 100;
    private const int MostWaits = 40;

    private readonly FileStream? file;

    private FolderLock(FileStream? file) => this.file = file;

    /// <summary>Null while another game holds the folder.</summary>
    public static FolderLock? Take(string folder)
    {
        string path = Path.Combine(folder, Name);
        try
        {
            Directory.CreateDirectory(folder);
            return new FolderLock(new FileStream(path, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None));
        }
        catch (IOException) when (File.Exists(path))
        {
            return null;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // Where nothing can be written, two games can't harm each other. The game itself says that it can't save.
            return new FolderLock(null);
        }
    }

    /// <summary>
    /// The same for a game that was only just closed: its window has gone, but it still writes its last saves. Whoever starts it again then
    /// would be told that it runs already.
    /// </summary>
    /// <param name="isInUse">Asked between the tries. True ends the wait: the other game goes on.</param>
    public static FolderLock? TakePatiently(string folder, Func<bool> isInUse)
    {
        for (int waits = 0; ; waits++)
        {
            if (Take(folder) is { } taken)
                return taken;
            if (waits == MostWaits || isInUse())
                return null;

#pragma warning disable RS0030 // There is no game yet that could do something else meanwhile.
            Thread.Sleep(WaitMilliseconds);
#pragma warning restore RS0030
        }
    }

    public void Dispose() => file?.Dispose();
}
