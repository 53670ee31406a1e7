using Davo3VScene;
using Gloabal;
using KVX.Rule;

namespace Gallery;

/// <summary>The lucky boxes, the fountain and the balloon.</summary>
public static class LuckySamples
{
    public static void Box(int index)
    {
        MakePlayer();
        ShopSamples.Open(Define.UI.LuckyBoxDetailDialog, Facade.GetInstance().InstanceProxy<LuckyBoxViewDataProxy>().data.boxList[index]);
    }

    public static void Fountain()
    {
        MakePlayer();
        BeginRound(daysAgo: 1).goodsList.Take(3).ToList().ForEach(prize => prize.isChecked = true);
        ShopSamples.Open(Define.UI.TreviFountainDialog);
    }

    public static void Pumped(int pumps)
    {
        MakePlayer();
        BeginRound(daysAgo: 3);
        Balloon.Basket.AddRange(Enumerable.Range(0, pumps).Select(_ => ProxyCollection.blowBalloonSourceProxy.GetRandomReward()!));
        ShopSamples.Open(Dialog3D.Define.UIName.BlowBallown);
    }

    private static OwnedTreviFountainData BeginRound(int daysAgo)
    {
        var fountain = TreviFountainRule.CheckTreviFountainData();
        fountain.startTimeTotal = $"{Time.AddDays(Time.zeroTime, -daysAgo)}";
        return fountain;
    }

    private static void MakePlayer()
    {
        Samples.MakePlayer();
        ProxyCollection.bagProxy.UpdateMoney(MoneyType.Diamond, 3000);
    }
}
