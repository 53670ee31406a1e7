/*
 * Sets up the top bar for the kind of level being played and keeps it current. InitUI finds the
 * roots of the board and the counter, binds the buttons, and then shows or hides parts of the bar
 * by LevelType. The later updates look their widgets up by path on each call and skip those that
 * are missing. Taps on some buttons also depend on the shared phase, which is checked when the tap
 * comes.
 */
using Engine;
using static GameTypeEnum;

namespace GameScene;

// What the top bar shows in each kind of level.
public sealed partial class GameCanvasController
{
    private const string InfoBar = "Topbar/Infomation";
    private const float NarrowSpacing = 40, WideSpacing = 110;
    private const float HelpGrows = 0.5f, Unseen = 0.01f;

    private static GameController Level => GameController.Instance;

    private static GameTypeEnum LevelType => Level.GetGameType();

    /// <summary>
    /// Leaves out UnlockZodiziLevel and CookingLevel, for which InitUI hides the widget or the
    /// whole bar around it. Updates for visitors are then dropped.
    /// </summary>
    private static bool HasVisitorBar => LevelType is NormalLevel or ChallengeLevel or HelpLevel or GameAdvancedLevel or GameMatchLevel;

    private VisitorInfomationWidget? VisitorBar => Object.Find($"{InfoBar}/VisitorInfomationWidget")?.Get<VisitorInfomationWidget>();

    private SceneObject? UnlockHelpButton => Object.Find($"{InfoBar}/UnLockHelpButton");

    /// <summary>Shows or hides the help button of a level that unlocks a drink.</summary>
    public void ShowUnlockHelpButton(bool show)
    {
        // A call that changes nothing ends here, so repeated calls don't start the animation over.
        if (UnlockHelpButton is not { } button || show == button.ActiveSelf)
            return;

        // Tweens left from an earlier showing would go on changing the button's alpha and scale.
        button.StopTweens();
        button.ActiveSelf = show;
        if (!show)
            return;

        // Hidden at once, because the fade waits for HelpGrows first. With 0.5 the button starts
        // to appear after half a second and is complete after one.
        button.GetOrAdd<Group>().Alpha = 0;
        button.FadeTo(1, HelpGrows).Ease(Ease.OutBack).After(HelpGrows);
        button.ScaleTo(1, HelpGrows).From(Unseen).Ease(Ease.OutBack).After(HelpGrows);
    }

    /// <summary>Shows the number of the day. A takeout has none.</summary>
    public void SetDayNumber()
    {
        if (Level.GetLevel() >= 0)
            Object.Find($"{InfoBar}/DayWidget/Number")?.Get<NumberController>()?.SetNumber(Level.GetLevel());
    }

    public void InitVisitorInfomationBar(List<VisitorInfomation> visitorInfomations)
    {
        if (HasVisitorBar)
            VisitorBar?.InitVisitorInfomationBar(visitorInfomations);
    }

    /// <summary>Marks a visitor as served.</summary>
    public void UpdateVisitorInfomationIndex(int index, int score)
    {
        if (HasVisitorBar)
            VisitorBar?.UpdateVisitorInfomationIndex(index, score);
    }

    /// <summary>
    /// Gives an empty list, not null, where the widget is missing.
    /// </summary>
    public List<VisitorInfomation> GetVisitorInfomationIfFailed() => VisitorBar?.GetVisitorInfomationIfFailed() ?? [];

    public void UpdateVisitorInfomationBarUI(bool isInit) => VisitorBar?.UpdateUI(isInit);

    /// <summary>Does nothing: the materials of levels that unlock a drink are listed in their help.</summary>
    public void InitUnLockZodiziVisitorInfoBar(List<MaterialEnum> materials) { }

    /// <summary>Hides the top bar while the player aims an item.</summary>
    public void HideTopbarWhenProperty(float time) => FadeTopbar(0, time);

    public void ShowTopbarWhenProperty(float time) => FadeTopbar(1, time);

    /// <summary>
    /// Taps are switched off or on at once, not when the fade ends: with an alpha of 0 the bar
    /// stops taking them while it is still visible.
    /// </summary>
    private void FadeTopbar(float alpha, float time)
    {
        if (Object.Find("Topbar") is not { } bar)
            return;

        bar.FadeTo(alpha, time);

        // A hidden bar must not take taps.
        bar.GetOrAdd<Group>().CatchesPointer = alpha > 0;
    }

    private void InitUI()
    {
        // Both roots are looked up from World, not below this object, and kept for the methods
        // that show or hide the board and the counter later.
        gameAreaRoot = World.Find("GameArae");
        cookingAreaRoot = World.Find("CookingArea");
        BindUntilDecided("Topbar/SettingButton", OnSettingButtonClicked);
        Bind($"{InfoBar}/Tip", OnTipButtonClicked);
        // Bound without the check of phase.CanPause, since OnReturnButtonClicked itself decides
        // what a tap does in a level that is already decided.
        Object.Find("Topbar/BackButton")?.Get<Button>().AddClickMethod(OnReturnButtonClicked, system: false, SoundAudioEnum.ReturnSound);
        BindCheats();

        // A kind of level that isn't listed gets the bindings above and otherwise keeps the bar as
        // the scene has it.
        switch (LevelType)
        {
            case ChallengeLevel:
                ShowInfo(hasVisitors: true, NarrowSpacing);
                ShowChallengeGrounds();
                break;
            case NormalLevel or HelpLevel or GameAdvancedLevel or GameMatchLevel:
                ShowInfo(hasVisitors: true, WideSpacing);
                if (LevelType == GameMatchLevel)
                    ShowMatchLevel();
                break;
            case UnlockZodiziLevel:
                ShowInfo(hasVisitors: false, NarrowSpacing);
                BindUntilDecided($"{InfoBar}/UnLockHelpButton", OnUnLockHelpButtonClicked);
                Bind($"{InfoBar}/ReplayButton", OnReplayButtonClicked);
                Show($"{InfoBar}/ReplayButton", true);
                // Has to come after ShowInfo, which hides this button. Showing it is then a real
                // change and plays the animation, while false returns early and leaves it hidden.
                ShowUnlockHelpButton(LevelRecords.HadTroubleWith(Level.GetLevel()));
                break;
            case CookingLevel:
                Show("Topbar/CookingInfomation", true);
                Show(InfoBar, false);
                // Shows the full time, 180s or 240s, before the countdown has begun.
                ShowTime(CookingTime);
                break;
        }
    }

    private void BindCheats()
    {
        if (cheatPanel is not { } panel)
            return;

        panel.Need<Button>("CheatButton").AddClickMethod(SetCheat);
        panel.Need<Button>("WinButton").AddClickMethod(OnCheatPanelWinButtonClicked);
        panel.Need<Button>("MenuButton").AddClickMethod(OnZodiziMenuButtonClicked);
        panel.Need<Button>("CloseButton").AddClickMethod(OnCheatPanelCloseButtonClicked);
    }

    private void ShowInfo(bool hasVisitors, float spacing)
    {
        Show("Topbar/CookingInfomation", false);
        Show($"{InfoBar}/VisitorInfomationWidget", hasVisitors);
        Show($"{InfoBar}/UnLockHelpButton", false);
        Object.Find(InfoBar)?.Get<HorizontalLayout>()?.Spacing = spacing;
        // NormalLevel and HelpLevel keep the scene's own word beside the number. The others are
        // counted as stages, not days.
        if (LevelType is not (NormalLevel or HelpLevel))
            Object.Find($"{InfoBar}/DayWidget/b")?.Get<Text>()?.Text = "关";
    }

    // A match draws its five levels anew each round. Players know them by their place in the round, not by the number of their board.
    private void ShowMatchLevel()
    {
        Show($"{InfoBar}/DayWidget", false);
        Show($"{InfoBar}/MatchWidget", true);
        Object.Find($"{InfoBar}/MatchWidget/Text")?.Get<Text>()?.Text = $"关卡 {Definition.Global.g_zodizi_match_level}";
    }

    private void ShowChallengeGrounds()
    {
        ShowGround("GameArae/BG", "ChallengePlay");
        ShowGround("CookingArea/BG", "ChallengeCooking");

        void ShowGround(string path, string name)
        {
            // Loaded once and given to both the ground and its mask, so that the two show the same
            // picture.
            var picture = PlayGameFactory.GetAssetFactory().LoadSpriteResource(PlayGameResourceAsset.BGSpritePath, name);
            World.Find($"{path}/TopBG")?.Get<Sprite>()?.Picture = picture;
            World.Find($"{path}/TopBGMask")?.Get<Sprite>()?.Picture = picture;
        }
    }

    /// <summary>
    /// A path that finds nothing is skipped, but an object that is found must have a Button.
    /// </summary>
    private void Bind(string path, Action action) => Object.Find(path)?.Get<Button>().AddClickMethod(action);

    /// <summary>Binds a button that does nothing once the level is won or lost, nor while a visitor tells a story.</summary>
    private void BindUntilDecided(string path, Action action) => Bind(path, () =>
    {
        // Asked at each tap, not when binding, so one binding follows the level through its pauses
        // and its end.
        if (phase.CanPause)
            action();
    });

    private void Show(string path, bool isShown) => Object.Find(path)?.ActiveSelf = isShown;
}
