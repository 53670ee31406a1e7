using QVFW;
using static StallMatchScene.ProConst.Notify;

namespace StallMatchScene;

/// <summary>What the dialog shows in which a stall's income is taken.</summary>
public sealed class IncomeSettlementDataProxy() : BaseDataProxy(NAME, new IncomeSettlementData())
{
    public new const string NAME = nameof(IncomeSettlementDataProxy);

    public IncomeSettlementData? IncomeSettlement_Data => Data as IncomeSettlementData;

    public void UpdateIncomeSettlementData(IncomeSettlementData data)
    {
        Data = data;
        SendNotification(COMMAND_ShowIncomeSettlement, data);
    }

    public void UpdateAdPlayTimes(int times) => IncomeSettlement_Data!.adPlayTimes = times;

    public void UpdateGotGlodState(bool hadGotGold) => IncomeSettlement_Data!.hadGotGold = hadGotGold;
}
