using Dialog3D;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

public sealed class TakeoutActivityViewData
{
    public ActivityType type;
    public long openTime;
    public long settlementTime;
    public long endTime;
    public long freeTime; // of the next free claim; 0 while one waits
    public List<TakeoutActivityGiftViewData> giftList = [];
}

public sealed class TakeoutActivityViewDataProxy : ViewDataProxy<TakeoutActivityViewData>
{
    public void UpdateTakeoutActivityViewData(TakeoutActivityViewData activity, string name) => Show(activity, name);
}

public sealed class TakeoutActivityInitCommand : TakeoutCommand
{
    protected override void Run(object? body)
    {
        var proxy = ProxyCollection.takeoutActivityProxy;
        var record = proxy.data!;
        var phase = proxy.GetActivityType();
        var activity = new TakeoutActivityViewData
        {
            type = phase,
            openTime = record.openTime,
            settlementTime = record.settlementTime,
            endTime = record.endTime,
            freeTime = proxy.GetNextFreeTime(),
            giftList = record.giftList.ConvertAll(gift => Describe(gift, phase)),
        };
        Facade.InstanceProxy<TakeoutActivityViewDataProxy>()
            .UpdateTakeoutActivityViewData(activity, Define.Notify.TakeoutActivity_InitData);
    }

    private static TakeoutActivityGiftViewData Describe(OwnedTakeoutGiftInfo gift, ActivityType phase)
    {
        var reward = TakeoutBoxes.Parse(gift.reward);
        return new()
        {
            id = gift.id ?? "",
            montyCount = ProxyCollection.bagProxy.GetMoney(MoneyType.ActivityMoney),
            montyNeedCount = gift.needCount,
            giftType = reward.type,
            giftId = reward.id,
            giftCount = (int)reward.num,
            exchangeCount = gift.exchangeCount,
            limitCount = gift.limitCount,
            activityType = phase,
        };
    }
}

/// <summary>Exchanges activity money for a gift, as often as the row in the body asks and the gift's limit allows.</summary>
public sealed class TakeoutActivityGetRewardCommand : TakeoutCommand
{
    protected override void Run(object? body)
    {
        var asked = (TakeoutActivityGiftViewData)body!;
        var proxy = ProxyCollection.takeoutActivityProxy;
        if (proxy.data!.giftList.Find(known => known.id == asked.id) is not { } gift
            || !Gift.WouldArrive(gift.reward) || asked.addCount < 1 || gift.exchangeCount + asked.addCount > gift.limitCount
            || !ProxyCollection.bagProxy.UpdateMoney(MoneyType.ActivityMoney, -(long)asked.addCount * gift.needCount))
        {
            return;
        }
        var reward = TakeoutBoxes.Parse(gift.reward);
        reward.num *= asked.addCount;
        BigRewardCommand.GetReward(reward, useUnlockMenu: true);
        proxy.AddLimitCount(asked.id, asked.addCount);
        if (reward.type == GoodsBigType.FoodMenu) SendInstanceCommand<ShowDialogCommand>(Dialog3D.Define.UIName.NewFoodMenu, reward.id);
        else SendDisposableCommand<GetRewardDialogCommand>(new List<BigRewardOutput> { reward });
        SendCommand(Define.Notify.TakeoutActivity_InitData);
    }
}
