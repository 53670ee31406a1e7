/*
 * Builds each popup of the running level in one call: the dialog is created from its template
 * under a popup name, its InitDialog receives the texts and actions, and most entries return it
 * for further changes. InLevel places a popup on the canvas for level dialogs, while Note and
 * ClosingOnButtons add the rules by which its frame closes. The name given at creation is also the
 * one for closing the popup and taking it off the level's stack, so both must use the same
 * constant.
 */
using Engine;
using GameScene;
using static DialogManager;
using static GameTypeEnum;

/// <summary>Opens the popups inside a level. The caller also adds the popup's name to the level's stack.</summary>
public static class LevelPopupEntries
{
    private static GameController Level => GameController.Instance;
    private static GameCanvasController Hud => GameCanvasController.Instance;

    extension(DialogManager dialogs)
    {
        /// <summary>
        /// Shows the report of a lost level. Kinds of level without a popup of their own get the simplest one, so that the player can
        /// always leave.
        /// </summary>
        public void ShowFailedGameDialog(FailedInformation info, Action? replayAction, Action? closeAction)
        {
            // The kind of level decides how much of the report is shown: the first two groups get
            // all of info, a match level gets none of it, and the rest get only failedCause.
            switch (Level.GetGameType())
            {
                case NormalLevel or HelpLevel:
                    Failed<FailedGameDialogController>("FailedGameContent").InitDialog(info, replayAction, closeAction);
                    break;
                case UnlockZodiziLevel or ChallengeLevel:
                    Failed<ChallengFailedGameDialogController>("ChallengFailedGameContent").InitDialog(info, replayAction, closeAction);
                    break;
                case GameMatchLevel:
                    Failed<MatchFailedGameDialogController>("MatchFailedGameContent").InitDialog(replayAction, closeAction);
                    break;
                default:
                    var lesson = Failed<TeachFailedGameDialogController>("TeachFailedGameContent");
                    lesson.InitDialog(replayAction, closeAction);
                    lesson.ShowCause(info.failedCause);
                    break;
            }

            // All variants share one popup name, so the caller can close the report without
            // knowing which class was built.
            T Failed<T>(string template) where T : GameSceneBaseDialog => ClosingOnButtons(dialogs.InLevel<T>(template, FAILED_POPUP_NAME));
        }

        public CookingFormulaDialogController ShowCookingFormulaDialog(CookingFormulaInfo? info, Action? overlayClicked)
        {
            var dialog = dialogs.Note<CookingFormulaDialogController>("CookingFormulaContent", COOKINGFORMULA_POPUP_NAME);
            // A tap beside the popup closes it too, and overlayClicked, which may be null, runs on
            // that tap only, not on other ways of closing.
            dialog.Frame.ClosesOnOverlay = true;
            dialog.Frame.Overlay.Clicked += _ => overlayClicked?.Invoke();
            dialog.InitDialog(info);
            return dialog;
        }

        public CookingTipDialogController ShowCookingTipDialog(string orderString, string cookingString)
        {
            var dialog = dialogs.Note<CookingTipDialogController>("CookingTipContent", COOKINGTIP_POPUP_NAME);
            // This handler only closes the popup; taking its name off the stack is left to the
            // Closed handler that Note adds.
            dialog.Frame.Overlay.Clicked += _ => dialogs.CloseDialog(COOKINGTIP_POPUP_NAME);
            dialog.InitDialog(orderString, cookingString);
            return dialog;
        }

        public LastCookingDialog ShowLastCookingDialog(int income, int tip, Action? resetAction, Action? closeAction)
        {
            // ClosingOnButtons is not applied here, so closing the popup and removing its name is
            // up to resetAction and closeAction.
            var dialog = dialogs.InLevel<LastCookingDialog>("LastCookingContent", LASTCOOKING_POPUP_NAME, FrameMotion.Fade);
            dialog.InitDialog(income, tip, resetAction, closeAction);
            return dialog;
        }

        public UnLockZodiziHelpDialog ShowUnLockZodiziHelpDialog(Action? closeAction)
        {
            // Leaving goes through ClosePopup, from a page's button or the back key, which also
            // clears the name from the stack. Work placed in closeAction doesn't run.
            var dialog = dialogs.InLevel<UnLockZodiziHelpDialog>("UnLockZodiziHelpContent", UNLOCKZODIZIHELP_POPUP_NAME, FrameMotion.Fade);
            dialog.InitDialog(closeAction);
            return dialog;
        }

        public ReducePowerConfirmDialog ShowReducePowerConfirmDialog(Action? okAction, Action? closeAction)
        {
            // The back key clicks the cancel button, so closeAction runs for both. The caller can
            // still call OfferForFree on the returned dialog to replace the price and the
            // question.
            var dialog = dialogs.InLevel<ReducePowerConfirmDialog>(
                "ReducePowerConfirmContent", REDUCEPOWERCONFIRM_POPUP_NAME, FrameMotion.Fade);
            dialog.InitDialog(okAction, closeAction);
            return dialog;
        }

        /// <param name="replayAction">What the button for a restart does; null for no such button.</param>
        public void ShowSettingDialog(Action? closeAction, Action? replayAction) =>
            _NewLevelDialog<SettingDialogController>(dialogs.Object,
                PlayGameResourceAsset.Prefab_Path + "SettingContent", SETTING_POPUP_NAME, FrameMotion.Grow)
                .InitDialog(closeAction, replayAction);

        /// <param name="typeId">"1" for a cat's skill, "2" for a material, "3" for an item.</param>
        public IntroductionDialogController ShowIntroductionDialog(string catId, string typeId, string id, Action? closeAction)
        {
            // The back key clicks the close button, so closeAction runs that way as well, and the
            // frame closes after it.
            var dialog = ClosingOnButtons(dialogs.InLevel<IntroductionDialogController>("IntroductionContent", INTRODUCTION_POPUP_NAME));
            dialog.InitDialog(catId, typeId, id, closeAction);
            return dialog;
        }

        private T InLevel<T>(string template, string name, FrameMotion opening = FrameMotion.Grow) where T : GameSceneBaseDialog =>
            _NewLevelDialog<T>(dialogs.GetPlayGameDialogCanvas(), PlayGameResourceAsset.Prefab_Path + template, name, opening);

        /// <summary>Opens a popup that is only read. A tap on it closes it and removes its name from the level's stack.</summary>
        private T Note<T>(string template, string name) where T : GameSceneBaseDialog
        {
            var dialog = ClosingOnButtons(dialogs.InLevel<T>(template, name));
            dialog.Frame.ClosesOnClick = true;
            // Tied to the frame's closing rather than to one button, so a tap on the popup and a
            // tap beside it need no removal code of their own.
            dialog.Frame.Closed.Add(() => Hud.RemoveDialog(name));
            return dialog;
        }
    }

    /// <summary>
    /// Only sets the flag and hands the same dialog back, so it can wrap the call that creates it.
    /// Bind runs a button's action first and then tells the frame, which closes because of this
    /// flag.
    /// </summary>
    private static T ClosingOnButtons<T>(T dialog) where T : GameSceneBaseDialog
    {
        dialog.Frame.ClosesOnButton = true;
        return dialog;
    }
}
