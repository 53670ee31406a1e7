using QVFW;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

/// <summary>What the offers of more power show.</summary>
public sealed class BuyPowerDataProxy() : BaseDataProxy(NAME, new BuyPowerData())
{
    public new const string NAME = nameof(BuyPowerDataProxy);

    public BuyPowerData BuyPower_Data => (BuyPowerData)Data!;

    public void UpdateBuyPowerData(BuyPowerData data)
    {
        Data = data;
        SendNotification(ProConst.Notify.COMMAND_BuyPower, data, COMMAND_ShowBuyPower);
    }

    public void UpdateAddPowerTimes(int times)
    {
        BuyPower_Data.restoreTimes = times;
        UpdateBuyPowerData(BuyPower_Data);
    }

    public void UpdateADCardLeftCount(int count)
    {
        BuyPower_Data.cardLeftNum = count;
        UpdateBuyPowerData(BuyPower_Data);
    }
}
