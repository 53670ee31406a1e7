using System.Globalization;
using Engine;
using static GameTypeEnum;

namespace GameScene;

// What the top bar shows in each kind of level, and what its buttons do.
public sealed partial class GameCanvasController
{
    private const string InfoBar = "Topbar/Infomation";
    private const float NarrowSpacing = 40, WideSpacing = 110;
    private const string HouseScene = "ZodiziHouseScene";
    private const float LoadingTime = 0.8f;

    private static GameController Level => GameController.Instance;

    private static GameTypeEnum LevelType => Level.GetGameType();

    private VisitorInfomationWidget? VisitorBar => Object.Find($"{InfoBar}/VisitorInfomationWidget")?.Get<VisitorInfomationWidget>();

    public void OnSettingButtonClicked() { }

    public void OnReturnButtonClicked() => Return();

    public void OnTipButtonClicked() => DialogManager.Instance.ShowComposeTipsDiolog();

    public void OnReplayButtonClicked() { }

    public void OnUnLockHelpButtonClicked() { }

    public void OnZodiziMenuButtonClicked() => DialogManager.Instance.ShowZodiziMenuDialog();

    public void SetCheat() => IsCheat = !IsCheat;

    public void OnCheatPanelCloseButtonClicked() => cheatPanel?.ActiveSelf = false;

    public void OnCheatPanelWinButtonClicked() { }

    /// <summary>Offers the help of a level that unlocks a drink.</summary>
    public void ShowUnlockHelpButton(bool show) => Object.Find($"{InfoBar}/UnLockHelpButton")?.ActiveSelf = show;

    public void SetDayNumber() => Object.Find($"{InfoBar}/DayWidget/Number")?.Get<NumberController>()?.SetNumber(Level.GetLevel());

    public void InitVisitorInfomationBar(List<VisitorInfomation> visitorInfomations)
    {
        if (HasVisitorBar) VisitorBar?.InitVisitorInfomationBar(visitorInfomations);
    }

    /// <summary>A visitor was served.</summary>
    public void UpdateVisitorInfomationIndex(int index, int score)
    {
        if (HasVisitorBar) VisitorBar?.UpdateVisitorInfomationIndex(index, score);
    }

    public List<VisitorInfomation> GetVisitorInfomationIfFailed() => VisitorBar?.GetVisitorInfomationIfFailed() ?? [];

    public void UpdateVisitorInfomationBarUI(bool isInit) => VisitorBar?.UpdateUI(isInit);

    public void InitUnLockZodiziVisitorInfoBar(List<MaterialEnum> materials) { }

    public void ShowTopbarWhenProperty(float time) => Object.Find("Topbar")?.FadeTo(1, time);

    public void HideTopbarWhenProperty(float time) => Object.Find("Topbar")?.FadeTo(0, time);

    private static bool HasVisitorBar => LevelType is NormalLevel or ChallengeLevel or HelpLevel or GameAdvancedLevel or GameMatchLevel;

    private void Return()
    {
        OnExitGame();
        DialogManager.Instance.StartLoadProgress(HouseScene, loading => loading.SwitchScene(), LoadingTime);
    }

    private void InitUI()
    {
        (gameAreaRoot, cookingAreaRoot) = (World.Find("GameArae"), World.Find("CookingArea"));
        Object.Find("Topbar/BackButton")?.Get<Button>().AddClickMethod(OnReturnButtonClicked, system: false, SoundAudioEnum.ReturnSound);
    }
}
