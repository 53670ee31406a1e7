using Engine;
using QVFW;
using static DialogManager;
using static GameTypeEnum;
using static PopupManager;

namespace GameScene;

// What the buttons over a level do: the way out, the settings, the restart, and the help with a new drink. An open popup gets the back key.
// Follow gives it back to the level when the popup closes. The popups that only AddDialog names do that themselves.
public sealed partial class GameCanvasController
{
    private const int PowerOfHelp = 2;

    private static DialogManager Popups => DialogManager.Instance;
    private static GuideController Guides => GuideController.Instance;
    private static VisitorsController Visitors => VisitorsController.Instance;

    /// <summary>Gives the back key to a popup until it closes, in whatever way that happens.</summary>
    internal void Follow(Zodizi.BaseDialog popup, string name)
    {
        AddDialog(name);
        popup.OnDismiss(() => this.Alive()?.RemoveDialog(name));
    }

    /// <summary>The arrow at the top, and the back key: leads home.</summary>
    public void OnReturnButtonClicked()
    {
        // The question says that nothing is kept, which isn't true of a level that is won already.
        if (phase.IsDecided)
        {
            // Until the win is shown, the money of the last visitor may still lie on the counter. Taking it leads home.
            if (phase.CanPause)
                CookingController.Instance.GetMoney(true);
        }
        else if (LosesNothing)
            Return();
        else
            AskToLeave(Return);
    }

    /// <summary>
    /// Whether the player can go on later. An advanced lesson begins anew, but the visitors whom they have served can be skipped. A drink's
    /// lesson is short.
    /// </summary>
    private bool LosesNothing => Level.CanBeTakenUp || LevelType is GameAdvancedLevel or UnlockZodiziLevel;

    private void AskToLeave(Action leave)
    {
        var question = Popups.PopupMessageDialog(
            "确定要退出游戏吗？\n此模式下退出不保留游戏进度", TextAlign.Center, PopupMessageType.Ok_Cancel);
        Follow(question, ExistGAME_POPUP_NAME);
        question.WarnOfLoss();
        question.EnableEsc();
        question.OnLeftButtonClick(() =>
        {
            question.Dismiss();
            leave();
        });
    }

    private void Return()
    {
        // The player may be on the way out already.
        if (phase.HasLeft)
            return;

        // Only a level in play can be left, and not while a visitor tells a story, drinks or goes. But where no visitors come, nothing
        // would ever happen, so such a level can always be left.
        bool hasVisitors = Visitors.gameCustomerList.Count + Visitors.cookCustomerList.Count > 0;
        bool isVisitorDrinking = (VisitorStateEnum)Visitors.GetVisitorState() is VisitorStateEnum.Drinking or VisitorStateEnum.Leaving;
        if (hasVisitors && (!phase.CanLeave || isVisitorDrinking))
            return;

        OnExitGame();

        if (Level.GetGameState() is GameStateEnum.Playing or GameStateEnum.Cooking)
        {
            Level.SetGameState(GameStateEnum.None);
            Level.SaveDayCache(GameStateEnum.None);
        }

        LevelOutcome.ReturnToHouse();
    }

    /// <summary>Asks the player who closes the window. Whoever closes it again meanwhile has answered.</summary>
    private bool AsksBeforeClosing()
    {
        // There is no question while the level opens or ends, during a visitor's story, or over another popup.
        if (LosesNothing || !phase.CanTap || !phase.CanLeave || dialogTool.GetCount() > 0)
            return false;

        AskToLeave(() => Facade.GetInstance().SendInstanceCommand<Gloabal.QuiteGameCommand>());
        return true;
    }

    public void OnSettingButtonClicked()
    {
        bool isTooLate = LevelType == GameMatchLevel && Level.PlayGameTime > Level.MatchTime;
        bool canReplay = phase.CanRestart && LevelType != CookingLevel && !isTooLate;
        var settings = Popups.ShowSettingDialog1();
        settings.InitDialog(OnClickSettingDialogButton, canReplay ? OnReplayButtonClicked : null);
        Follow(settings, SETTING_POPUP_NAME);
        if (SysConfig.CheatOn)
            cheatPanel?.ActiveSelf ^= true;
    }

    private void OnClickSettingDialogButton() => GameSceneBaseDialog.ClosePopup(SETTING_POPUP_NAME);

    /// <summary>Restarts the level, after asking the player.</summary>
    public void OnReplayButtonClicked()
    {
        // With too little power, the restart would only end the level.
        if (Level.LacksPowerToRestart)
        {
            OfferPower();
            return;
        }

        var question = Popups.PopupMessageDialog("是否重新开始游戏", PopupMessageType.Cancel_Ok);
        Follow(question, SETTINGREPLAY_POPUP_NAME);
        question.WarnOfLoss();
        question.OnRightButtonClick(() =>
        {
            question.Dismiss();
            Level.OnClickFailedDialogReplayButton();
        });
    }

    private void OfferPower()
    {
        var question = Popups.PopupMessageDialog(
            $"你的体力不足！\n{Review.Shortage.OfPower(Level.PowerOfLevel)}。\n去看看体力瓶吗？", PopupMessageType.Ok_Cancel, showBackground: false);
        question.Smile(false);
        Follow(question, nameof(PopupManager));
        question.OnLeftButtonClick(() =>
        {
            question.Dismiss();
            Follow(Popups.ShowReplenishEnergyDialog(), nameof(Review.ReplenishEnergyDialog));
        });
    }

    public void OnTipButtonClicked()
    {
        if (!HexGrid.Instance.IsMapLocked())
            Follow(Popups.ShowComposeTipsDiolog(), nameof(Review.ComposeTips));
    }

    /// <summary>Shows the help with the drink that the level teaches. It costs power the first time.</summary>
    public void OnUnLockHelpButtonClicked()
    {
        if (GuideController.IsGameGuideLevel() && Guides.IsBeingGameGuide())
        {
            if (!Guides.IsCanOperating() || Guides.GetCurrentOperate4Game() != LessonTask.PressHelp)
                return;

            Guides.UpdateGameGuideStep();
        }

        if (LevelRecords.IsHelpPaid(Level.GetLevel()))
        {
            ShowHelp();
            return;
        }

        var question = Popups.ShowReducePowerConfirmDialog(OnReducePowerOKButtonClicked, OnReducePowerCancelButtonClicked);
        if (GameController.IsTutorial || GameRule.Common.IsPowerEndless)
            question.OfferForFree();

        AddDialog(REDUCEPOWERCONFIRM_POPUP_NAME);
    }

    public void OnReducePowerOKButtonClicked()
    {
        GameSceneBaseDialog.ClosePopup(REDUCEPOWERCONFIRM_POPUP_NAME);
        if (!GameController.IsTutorial)
        {
            if (Level.GetPower() < PowerOfHelp)
            {
                var refusal = Popups.PopupMessageDialog("你的体力不足！", PopupMessageType.Ok, showBackground: false);
                refusal.Smile(false);
                Follow(refusal, nameof(PopupManager));
                return;
            }

            Level.DeletePower(PowerOfHelp);
        }

        LevelRecords.NotePaidHelp(Level.GetLevel());
        ShowHelp();
    }

    public void OnReducePowerCancelButtonClicked() => GameSceneBaseDialog.ClosePopup(REDUCEPOWERCONFIRM_POPUP_NAME);

    private void ShowHelp()
    {
        Popups.ShowUnLockZodiziHelpDialog(null);
        AddDialog(UNLOCKZODIZIHELP_POPUP_NAME);
    }

    // What follows is for developers.
    public void OnZodiziMenuButtonClicked() => Popups.ShowZodiziMenuDialog();

    public void SetCheat()
    {
        IsCheat ^= true;
        cheatPanel?.Find("CheatButton/Text")?.Get<Text>()?.Text = IsCheat ? "作弊" : "正常";
    }

    public void OnCheatPanelCloseButtonClicked() => cheatPanel?.ActiveSelf = false;

    public void OnCheatPanelWinButtonClicked() => Level.ShowWinGame();
}
