using Engine;
using QVFW;

namespace Desktop;

/// <summary>Asks before the game ends with progress that couldn't be written, as on a full disk.</summary>
internal static class UnsavedQuestion
{
    /// <summary>Asks at each close: who went back to the game has more to lose by then.</summary>
    public static bool MayClose()
    {
        // Perhaps there is room by now.
        ZRK_Files.Flush();

        // Whoever has deleted the folder knows that nothing is left.
        return ZRK_Files.Trouble is not { } trouble || trouble.Problem == PlayerFilesProblem.FolderGone || Farewell.LeavesUnsaved(trouble);
    }
}
