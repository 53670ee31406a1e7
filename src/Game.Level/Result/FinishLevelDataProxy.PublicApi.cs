namespace LevelScene;

public sealed partial class FinishLevelDataProxy
{
    /// <summary>The result screen shows no count of plays.</summary>
    [PublicAPI]
    public void UpdateFinishLevelPlayTimes(int level, int plays) { }
}
