using Engine;
using QVFW;

namespace Desktop;

/// <summary>Asks once before the game ends with progress that couldn't be written, as on a full disk.</summary>
internal sealed class UnsavedQuestion
{
    private bool isAsked;

    public bool MayClose()
    {
        // Perhaps there is room by now.
        ZRK_Files.Flush();

        // Whoever has deleted the folder knows that nothing is left.
        if (ZRK_Files.Trouble is null or PlayerFilesProblem.FolderGone)
        {
            isAsked = false;
            return true;
        }

        if (isAsked)
            return true;

        isAsked = true;
        return Farewell.LeavesUnsaved();
    }
}
