using KVX;

namespace GameScene;

/// <summary>Teaches the first levels. As it stands here no level has a lesson.</summary>
public sealed class GuideController : SingletonMonoScene<GuideController>
{
    [Engine.NotASetting]
    public bool CookingGuideOver { get; set; } = true;

    [Engine.NotASetting]
    public bool GameGuideOver { get; set; } = true;

    public bool IsGameGuideLevel() => false;

    public bool IsCookingGuideLevel() => false;

    public bool IsUnlockZodiziGuideLevel() => false;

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

public enum GuideEnum
{
    None = 0,
    Game = 1,
    Cooking = 2,
}
