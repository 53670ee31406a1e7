using LevelScene;
using static StallMatchScene.ProConst.Notify;
using static StallMatchScene.ProConst.NotifyType;

namespace StallMatchScene;

/// <summary>Offers the income that the player's stall has earned while they were away, and more of it for an advert.</summary>
public sealed class StallIncomeSettlementUIFormMediator(StallIncomeSettlementUIForm form)
    : LevelMediator<StallIncomeSettlementUIForm>(NAME, form)
{
    public new const string NAME = nameof(StallIncomeSettlementUIFormMediator);

    private static bool HadGotGold => LevelProxies.Need<IncomeSettlementDataProxy>().IncomeSettlement_Data!.hadGotGold;

    public override Dictionary<string, Action<INotification>> ListNotification() =>
        new() { [COMMAND_ShowIncomeSettlement] = note => Form.ShowView((IncomeSettlementData)note.Body!) };

    public override void OnRegister()
    {
        Form.OKButtonADAction = OKButtonADActionHandle;
        Form.BuyButtonADAction = BuyButtonADActionHandle;
    }

    public override void OnRemove() => Form.OKButtonADAction = Form.BuyButtonADAction = null;

    public void OKButtonADActionHandle() => Ask(COMMAND_GetIncomeWithNormal);

    public void BuyButtonADActionHandle() => Ask(COMMAND_GetIncomeWithAD);

    private void Ask(string way)
    {
        if (!HadGotGold)
            SendCommand(COMMAND_ShowIncomeSettlement, null, way);
    }
}
