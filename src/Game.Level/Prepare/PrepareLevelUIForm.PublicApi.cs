/*
 * Writes the plays left and switches the plain and quick start buttons together; the play card and
 * ad buttons aren't touched here.
 */
using Engine;
using QVFW;

namespace LevelScene;

public sealed partial class PrepareLevelUIForm
{
    [PublicAPI]
    public void SetPlayTimes(int left, int limit) => Object.Write("PlayTimesText", $"今日挑战次数{left}/{limit}");

    [PublicAPI]
    public void EnableStartGameButton(bool enable)
    {
        QVFW.Log.ShowDebugLog($"EnableStartGameButton {enable}", DebugLevel.Info, GetType());
        Array.ForEach([.. plainStarts, .. quickStarts], button => EnableButton(Part(button).Get<Button>()!, enable));
    }
}
