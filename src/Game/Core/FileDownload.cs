using Engine;

namespace KVX;

/// <summary>Reads a file of these folders on a worker thread, and converts it there.</summary>
public sealed class FileDownload<T> where T : class
{
    public FileDownload(World world, AssetFolders folders, string location, Func<byte[], T> open) => world.Platform.Workers.Run(() =>
    {
        var (result, error) = Read(folders, location, open);
        world.Platform.Workers.MainThread.Post(() =>
        {
            Result = result;
            Error = error;
            IsDone = true;
        });
    });

    public bool IsDone { get; private set; }

    public T? Result { get; private set; }

    /// <summary>Why there is no result.</summary>
    public string Error { get; private set; } = "";

    private static (T? Result, string Error) Read(AssetFolders folders, string location, Func<byte[], T> open)
    {
        try
        {
            return folders.Read(location) is { } data ? (open(data), "") : (null, "There is no such file in the folders of the bundles");
        }
        catch (Exception fault) when (fault is not OutOfMemoryException)
        {
            // An exception that escaped here would leave the caller waiting for ever.
            return (null, fault.Message);
        }
    }
}
