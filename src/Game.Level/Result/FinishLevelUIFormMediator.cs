/*
 * Connects the result form with the rest of the game. News of a finished level is stored in a
 * field and passed to the form; the form's button actions, set in OnRegister, later read that
 * field to choose a command, a page or a customer dialog.
 */
using Davo3VScene;
using Dialog3D;
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

/// <summary>The result of a level. It leads on to what would help with the next try.</summary>
public sealed class FinishLevelUIFormMediator(FinishLevelUIForm form) : LevelMediator<FinishLevelUIForm>(NAME, form)
{
    public new const string NAME = nameof(FinishLevelUIFormMediator);

    /// <summary>Kept here, because the buttons close the form, and its proxy with it, before they act.</summary>
    private FinishLevelData shown = new();

    public override Dictionary<string, Action<INotification>> ListNotification() =>
        new() { [COMMAND_FinishLevel] = note => Form.ShowView(shown = (FinishLevelData)note.Body!) };

    public override void OnRegister()
    {
        Form.OKButtonAction = OKButtonActionHandle;
        Form.RewardListItemSelectedAction = index => SendCommand(COMMAND_RewardDetail, index, COMMAND_RewardDetailFinish);
        // The dialog for a new customer is asked for after the retry has been started; the OK
        // button asks for it first.
        Form.RetryButtonAction = () =>
        {
            CheckPlayCommand.Retry();
            ShowNewCustomer();
        };
        // The number is the item's place in gameInfoDataList and must match the order of the
        // form's itemButtons: 0, 1, 2.
        Form.UpgradeZodiziButtonAction = () => ImproveItem(RedirectType.ZodiziDetail, 0);
        Form.UpgradeFoodButtonAction = () => ImproveItem(RedirectType.ZodiziDetail, 1);
        Form.UpgradeCatButtonAction = () => ImproveItem(RedirectType.CatDetail, 2);
        Form.GetCatButtonAction = Form.GetFormulaButtonAction = () => EndGameCommand.GoYard(RedirectType.FruitMachine);
        Form.DevelopZodiziButtonAction = () => EndGameCommand.GoYard(RedirectType.MenuDesign);
    }

    public override void OnRemove()
    {
        Form.OKButtonAction = Form.RetryButtonAction = Form.UpgradeZodiziButtonAction = null;
        Form.UpgradeFoodButtonAction = Form.UpgradeCatButtonAction = Form.GetCatButtonAction = null;
        Form.GetFormulaButtonAction = Form.DevelopZodiziButtonAction = null;
        Form.RewardListItemSelectedAction = null;
    }

    public void OKButtonActionHandle()
    {
        ShowNewCustomer();
        // Only a win sends the level list its update for the selected level; after a loss, OK does
        // no more than close.
        if (shown.finishLevelInfo.state == FinishLevelState.Win)
            SendCommand(COMMAND_ShowLevelList, LevelProxies.Selected.smallLv, COMMAND_ShowUpdateLevelAnimate);
    }

    private void ImproveItem(RedirectType place, int slot) =>
        EndGameCommand.GoYard(place, shown.finishLevelInfo.gameInfoDataList[slot].id);

    private void ShowNewCustomer()
    {
        // The id is "" unless this win gave a customer the player didn't have yet.
        if (shown.unlockCustomerId.Length > 0)
            SendInstanceCommand<ShowDialogCommand>(Dialog3D.Define.UIName.NewCustomer, shown.unlockCustomerId);
    }
}
