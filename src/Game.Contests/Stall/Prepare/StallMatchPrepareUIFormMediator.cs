/*
 * Connects the prepare page to the game's commands: a prepared duel fills the page, and updates of
 * power are passed to it. OnRegister puts handlers into the form's callbacks, and OnRemove clears
 * them. The handlers read StallProxies.Prepared at the click instead of keeping a copy, so they
 * act on the duel that is prepared at that moment.
 */
using Davo3VScene;
using Gloabal;
using LevelScene;
using static LevelScene.ProConst.Notify;

namespace StallMatchScene;

/// <summary>The page before a duel, where the player compares both sides and can improve their own first.</summary>
public sealed class StallMatchPrepareUIFormMediator(StallMatchPrepareUIForm form) : LevelMediator<StallMatchPrepareUIForm>(NAME, form)
{
    public new const string NAME = nameof(StallMatchPrepareUIFormMediator);

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [COMMAND_PrepareLevel] = note => Form.ShowView((StallMatchPrepareData)note.Body!),
        [COMMAND_UpdatePower] = Form.FollowPower,
    };

    public override void OnRegister()
    {
        Form.StartGameButtonAction = () =>
        {
            // The click goes to the check rather than straight to COMMAND_PlayLevel. Without
            // isHighLevel it is dropped silently.
            if (StallProxies.Prepared.isHighLevel)
                SendCommand(COMMAND_CheckPlay);
        };
        Form.UpgradeRequire1ButtonAction = () => GoYard(StallProxies.Prepared.userPlan.require1);
        Form.UpgradeRequire2ButtonAction = () => GoYard(StallProxies.Prepared.userPlan.require2);
        Form.UpgradeRequire3ButtonAction = () => GoYard(StallProxies.Prepared.userPlan.require3);
        Form.BuyPowerAction = BuyPowerCommand.Open;
    }

    public override void OnRemove()
    {
        Form.StartGameButtonAction = Form.BuyPowerAction = null;
        Form.UpgradeRequire1ButtonAction = Form.UpgradeRequire2ButtonAction = Form.UpgradeRequire3ButtonAction = null;
    }

    /// <summary>Leaves for the hub, and opens the item's page there.</summary>
    private static void GoYard(UseGameData item)
    {
        // Only a cat has a page of its own here; Zodizi, Food and Cold all lead to ZodiziDetail.
        var page = item.requireType == RequireType.Cat ? RedirectType.CatDetail : RedirectType.ZodiziDetail;
        LevelScene.EndGameCommand.GoYard(page, item.id);
    }
}
