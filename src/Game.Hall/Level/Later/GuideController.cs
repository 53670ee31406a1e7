using KVX;

/// <summary>The lessons inside a level.</summary>
public sealed partial class GuideController : SingletonMonoScene<GuideController>
{
    /// <summary>Whether the level teaches the board: the first two days, the lessons, and a lost drink until its help was taken once.</summary>
    public static bool IsGameGuideLevel() => GameController.Instance.GetLevel() is 1 or 2 || IsUnlockZodiziGuideLevel()
        || GameController.Instance.GetGameType() == GameTypeEnum.GameAdvancedLevel;

    /// <summary>Whether it teaches the counter.</summary>
    public static bool IsCookingGuideLevel() => GameController.Instance.GetLevel() == 1;

    public static bool IsUnlockZodiziGuideLevel() =>
        !GameController.IsHelpPaid && GameController.Instance.IsFailedLevel(GameController.Instance.GetLevel(), 1);
}
