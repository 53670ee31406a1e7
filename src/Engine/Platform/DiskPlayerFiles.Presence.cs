namespace Engine;

/// <summary>
/// Notices that the folder was deleted, moved away or replaced while the game runs, and writes nothing then. The game writes only what
/// changes, so the folder would come back as half of an old player.
/// </summary>
public sealed partial class DiskPlayerFiles
{
    private const string Mark = "opened";

    private readonly byte[] mark = Guid.NewGuid().ToByteArray();
    private bool isMarked;

    /// <summary>Whether the folder no longer is the one that this game has opened. It may be put back.</summary>
    private bool HasGone
    {
        get
        {
            try
            {
                return isMarked && !File.ReadAllBytes(OnDisk(Mark)).AsSpan().SequenceEqual(mark);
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
    }

    /// <summary>What is read must be followed from the first file on. A new player's folder is marked when it is made.</summary>
    private void MarkKnownFolder()
    {
        if (!Directory.Exists(Root))
            return;

        try
        {
            WriteMark();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // Whoever writes next meets the same trouble, and tells the player.
        }
    }

    private void WriteMark()
    {
        Directory.CreateDirectory(Root);

        // Takes the place of an old mark also where that can't be written, as in a backup that was copied back from a read-only disk.
        WriteWhole(OnDisk(Mark), mark, isLasting: false);
        isMarked = true;
    }

    /// <exception cref="DirectoryNotFoundException">The folder has gone.</exception>
    private void NeedFolder()
    {
        if (!isMarked)
            WriteMark();
        else if (HasGone)
            throw new DirectoryNotFoundException($"{Root} was deleted or moved away while the game runs");
    }
}
