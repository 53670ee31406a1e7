namespace Engine;

/// <summary>
/// Notices that the folder was deleted, moved away or replaced while the game runs, and writes nothing then. The game writes only what
/// changes, so the folder would come back as half of an old player.
/// </summary>
public sealed partial class DiskPlayerFiles
{
    private const string Mark = "opened";

    private byte[] mark = NewMark();
    private bool isMarked;

    /// <summary>
    /// Whether the folder, or one in it that the notebook knows, no longer is the one that this game has opened. It may be put back.
    /// </summary>
    private bool HasGone
    {
        get
        {
            lock (writing)
                return isMarked && (HasLost(Mark, mark) || NotedMarks.Any(page => HasLost(page.Key, page.Value)));
        }
    }

    private static byte[] NewMark() => Guid.NewGuid().ToByteArray();

    private bool HasLost(string path, byte[] known)
    {
        try
        {
            return !File.ReadAllBytes(OnDisk(path)).AsSpan().SequenceEqual(known);
        }
        catch (Exception failure) when (failure is FileNotFoundException or DirectoryNotFoundException)
        {
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // Another program holds the mark, so it is there.
            return false;
        }
    }

    /// <summary>What is read must be followed from the first file on. A new player's folder is marked when it is made.</summary>
    private void MarkKnownFolder()
    {
        // A notebook that couldn't be settled is known by the folder's last mark.
        if (!Directory.Exists(Root) || noted.Count > 0)
            return;

        try
        {
            Call(DiskCall.Write, Mark, _ => WriteMark(NewMark()));
        }
        catch (PlayerFilesException)
        {
            // Whoever writes next meets the same trouble, and tells the player.
        }
    }

    private bool WriteMark(byte[] next)
    {
        Directory.CreateDirectory(Root);

        // Takes the place of an old mark also where that can't be written, as in a backup that was copied back from a read-only disk.
        // It lasts as long as the notebook, which is known by it.
        WriteWhole(OnDisk(Mark), next, isLasting: true);
        mark = next;
        return isMarked = true;
    }

    /// <exception cref="DirectoryNotFoundException">The folder has gone.</exception>
    private void NeedFolder()
    {
        if (!isMarked)
            WriteMark(mark);
        else if (HasGone)
            throw new DirectoryNotFoundException($"{Root} was deleted or moved away while the game runs");
    }
}
