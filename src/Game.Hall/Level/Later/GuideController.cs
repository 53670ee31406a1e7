using KVX;

public enum GuideEnum
{
    None = 0,
    Game = 1,
    Cooking = 2,
}

/// <summary>The lessons inside a level. As it stands here none runs, and everything is allowed.</summary>
public sealed partial class GuideController : SingletonMonoScene<GuideController>
{
    [Engine.NotASetting]
    public bool CookingGuideOver { get; set; } = true;

    [Engine.NotASetting]
    public bool GameGuideOver { get; set; } = true;

    /// <summary>Whether the level teaches the board: the first two days, the lessons, and a lost drink until its help was taken once.</summary>
    public static bool IsGameGuideLevel() => GameController.Instance.GetLevel() is 1 or 2 || IsUnlockZodiziGuideLevel()
        || GameController.Instance.GetGameType() == GameTypeEnum.GameAdvancedLevel;

    /// <summary>Whether it teaches the counter.</summary>
    public static bool IsCookingGuideLevel() => GameController.Instance.GetLevel() == 1;

    public static bool IsUnlockZodiziGuideLevel() =>
        !GameController.IsHelpPaid && GameController.Instance.IsFailedLevel(GameController.Instance.GetLevel(), 1);

    public bool IsBeingGameGuide() => !GameGuideOver;

    public bool IsBeingCookingGuide() => !CookingGuideOver;

    public void InitGuide(GuideEnum type, object? guideInfo) { }

    public void UpdateGameGuideStep() { }

    public bool SkipCurrentVisitor() => false;

    public bool IsCanOperating() => true;

    /// <summary>Whether the lesson lets the player do something on a place.</summary>
    public bool IsCanOperate4Game(int index, int operate) => true;

    /// <summary>What the lesson waits for, or 0.</summary>
    public int GetCurrentOperate4Game() => 0;

    public int GetLastClickCellIndex() => -1;

    public bool IsCanAddNewCells() => true;

    public int GetGameMapLevel() => 0;

    public string GetGameZodiziArchiving() => "";
}
