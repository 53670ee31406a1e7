using Engine;
using QVFW;
using static DialogManager;
using static GameTypeEnum;
using static PopupManager;

namespace GameScene;

// The handlers of the buttons: settings, help, restart, and the way out.
public sealed partial class GameCanvasController
{
    private const int PowerOfHelp = 2;

    private static DialogManager Popups => DialogManager.Instance;
    private static GuideController Guides => GuideController.Instance;
    private static VisitorsController Visitors => VisitorsController.Instance;
    private static HexGrid Board => HexGrid.Instance;

    private static bool IsInLesson => GuideController.IsGameGuideLevel() && Guides.IsBeingGameGuide();

    public void OnSettingButtonClicked()
    {
        bool isTooLate = LevelType == GameMatchLevel && Level.PlayGameTime > Level.MatchTime;
        var settings = Popups.ShowSettingDialog1();
        bool canReplay = phase.CanRestart && LevelType != CookingLevel && !isTooLate;
        settings.InitDialog(OnClickSettingDialogButton, canReplay ? OnReplayButtonInSettingClicked : null);
        Follow(settings, SETTING_POPUP_NAME);
        if (SysConfig.CheatOn)
            cheatPanel?.ActiveSelf ^= true;
    }

    private void OnClickSettingDialogButton() => GameSceneBaseDialog.ClosePopup(SETTING_POPUP_NAME);

    private void OnReplayButtonInSettingClicked()
    {
        if (HasPowerToRestart())
            Level.OnClickFailedDialogReplayButton();
    }

    /// <summary>
    /// Whether the player has the power for a restart. Offers more when it is too little: the restart would only end the level then.
    /// </summary>
    private bool HasPowerToRestart()
    {
        if (Level.LacksPowerToRestart)
            OfferBottles(Level.PowerOfLevel);

        return !Level.LacksPowerToRestart;
    }

    /// <summary>
    /// Gives the back key to a popup until it closes, in whatever way that happens. Such popups handle the key themselves.
    /// </summary>
    internal void Follow(Zodizi.BaseDialog popup, string name)
    {
        AddDialog(name);
        popup.OnDismiss(() => this.Alive()?.RemoveDialog(name));
    }

    public void OnReturnButtonClicked()
    {
        // The question says that nothing is kept, which isn't true of a level that is won already.
        if (phase.IsDecided)
        {
            // The money of the last visitor may still lie on the counter. Taking it leads home.
            if (phase.CanPause)
                CookingController.Instance.GetMoney(true);

            return;
        }

        if (LosesNothing)
            Return();
        else
            AskToLeave(Return);
    }

    /// <summary>
    /// Whether the player can go on later. An advanced lesson begins anew, but the visitors whom they have served can be skipped. A drink's
    /// lesson is short.
    /// </summary>
    private bool LosesNothing => Level.CanBeTakenUp || LevelType is GameAdvancedLevel or UnlockZodiziLevel;

    /// <summary>Asks the player who closes the window. Whoever closes it again meanwhile has answered.</summary>
    private bool HoldsWindow()
    {
        if (LosesNothing || !phase.CanTap || !phase.CanLeave || dialogTool.GetCount() > 0)
            return false;

        AskToLeave(() => Facade.GetInstance().SendInstanceCommand<Gloabal.QuiteGameCommand>(), CutLevel.Promise());
        return true;
    }

    /// <param name="promise">A line about the price.</param>
    private void AskToLeave(Action leave, string promise = "")
    {
        var question = Popups.PopupMessageDialog(
            $"确定要退出游戏吗？\n此模式下退出不保留游戏进度{promise}", TextAlign.Center, PopupMessageType.Ok_Cancel);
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
        if (!CanLeave)
            return;

        OnExitGame();

        if (Level.GetGameState() is GameStateEnum.Playing or GameStateEnum.Cooking)
        {
            Level.SetGameState(GameStateEnum.None);
            Level.SaveDayCache(GameStateEnum.None);
        }

        GameController.ReturnToHouse();
    }

    /// <summary>
    /// Whether the player may leave now. Not while a visitor is drinking. A level without visitors can always be left, as nothing would
    /// ever happen there.
    /// </summary>
    private bool CanLeave
    {
        get
        {
            if (Visitors.gameCustomerList.Count + Visitors.cookCustomerList.Count == 0)
                return !phase.HasLeft;

            return phase.CanLeave
                && (VisitorStateEnum)Visitors.GetVisitorState() is not (VisitorStateEnum.Drinking or VisitorStateEnum.Leaving);
        }
    }

    public void OnTipButtonClicked()
    {
        if (!Board.IsMapLocked())
            Follow(Popups.ShowComposeTipsDiolog(), nameof(Review.ComposeTips));
    }

    /// <summary>Restarts the level, after asking the player.</summary>
    public void OnReplayButtonClicked()
    {
        if (!HasPowerToRestart())
            return;

        var question = Popups.PopupMessageDialog("是否重新开始游戏", PopupMessageType.Cancel_Ok);
        Follow(question, SETTINGREPLAY_POPUP_NAME);
        question.WarnOfLoss();
        question.OnRightButtonClick(() =>
        {
            question.Dismiss();
            Level.OnClickFailedDialogReplayButton();
        });
    }

    /// <summary>Shows the help of the level, which costs power the first time.</summary>
    public void OnUnLockHelpButtonClicked()
    {
        if (IsInLesson)
        {
            if (!Guides.IsCanOperating() || Guides.GetCurrentOperate4Game() != LessonTask.PressHelp)
                return;

            Guides.UpdateGameGuideStep();
        }

        if (Level.IsFailedLevel(Level.GetLevel(), GameController.PaidForHelp))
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
        OnReducePowerCancelButtonClicked();
        if (!GameController.IsTutorial)
        {
            if (Level.GetPower() < PowerOfHelp)
            {
                OfferBottles(PowerOfHelp);
                return;
            }

            Level.DeletePower(PowerOfHelp);
        }

        // Only a level on the list of lost ones can be marked as paid. In a first try, when the steps run low, this one isn't on it yet.
        Level.SaveFailedLevel(Level.GetLevel(), reducePower: false);
        Level.SaveFailedLevel(Level.GetLevel(), reducePower: true);
        ShowHelp();
    }

    private void OfferBottles(int needed)
    {
        var question = Popups.PopupMessageDialog(
            $"你的体力不足！\n{Review.Shortage.OfPower(needed)}。\n去看看体力瓶吗？", PopupMessageType.Ok_Cancel, showBackground: false);
        question.Smile(false);
        Follow(question, nameof(PopupManager));
        question.OnLeftButtonClick(() =>
        {
            question.Dismiss();
            Follow(Popups.ShowReplenishEnergyDialog(), nameof(Review.ReplenishEnergyDialog));
        });
    }

    public void OnReducePowerCancelButtonClicked() => GameSceneBaseDialog.ClosePopup(REDUCEPOWERCONFIRM_POPUP_NAME);

    private void ShowHelp()
    {
        Popups.ShowUnLockZodiziHelpDialog(null);
        AddDialog(UNLOCKZODIZIHELP_POPUP_NAME);
    }

    public void OnZodiziMenuButtonClicked() => Popups.ShowZodiziMenuDialog();

    public void SetCheat()
    {
        IsCheat ^= true;
        cheatPanel?.Find("CheatButton/Text")?.Get<Text>()?.Text = IsCheat ? "作弊" : "正常";
    }

    public void OnCheatPanelCloseButtonClicked() => cheatPanel?.ActiveSelf = false;

    public void OnCheatPanelWinButtonClicked() => Level.ShowWinGame();
}
