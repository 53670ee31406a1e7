using Dialog3D;

namespace LevelScene;

public sealed partial class PrepareLevelUIForm
{
    [PublicAPI]
    public void SetPlayTimes(int left, int limit) => Object.Write("PlayTimesText", $"今日挑战次数{left}/{limit}");
}
