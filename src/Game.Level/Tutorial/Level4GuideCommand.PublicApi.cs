/*
 * Holds guide actions that confirm a level's result, ask for a quick finish through
 * COMMAND_CheckPlay, or end the guide by removing the dialogs and sending the loading shade its
 * data.
 */
using Gloabal;
using LoadingScene;
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

public sealed partial class Level4GuideCommand
{
    /// <param name="customerId">Is not used: the result itself knows who has become a regular.</param>
    [PublicAPI]
    public void FinishLevel4Guide(string customerId)
    {
        (Facade.RetrieveMediator(FinishLevelUIFormMediator.NAME) as FinishLevelUIFormMediator)?.OKButtonActionHandle();
        // The form is closed even where no mediator is found and the button's action is skipped.
        Forms.CloseUIForms(ProConst.UIForm.FINISHLEVEL_FROMS);
    }

    [PublicAPI]
    public void StartQuickLevel4Guide() => SendCommand(COMMAND_CheckPlay, null, COMMAND_QuickFinishLevel);

    [PublicAPI]
    public void EndGuide()
    {
        Forms.DestroyAllDialog();
        SendInstanceCommand<ShowLoadingDarkCommand>("ShowLoadingDark", new LoadingDarkData(0, 0.8f, 0.8f, 0));
    }
}
