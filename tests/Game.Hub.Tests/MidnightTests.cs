using Davo3VScene;
using Dialog3D;
using Gloabal;
using KVX.Rule;
using QVFW;
using static Game.Tests.Hub.YardStage;
using Forms = Davo3VScene.Define.UI;
using Names = Dialog3D.Define.UIName;
using Time = KVX.Rule.Time;

namespace Game.Tests.Hub;

/// <summary>What belongs to a day follows midnight while a dialog shows it.</summary>
public sealed class MidnightTests
{
    private const int UntilMidnight = 3595;

    private static readonly Dictionary<string, (Action Spend, Action<HubStage> Open)> Dialogs = new()
    {
        ["pond"] = (() => SpendOnPond(Time.current - 7200), hub => hub.TapInYard("Fishing/fishTouch")),
        ["pond at rest"] = (() => SpendOnPond(Time.current + UntilMidnight - 1800), hub => hub.TapInYard("Fishing/fishTouch")),
        ["wheel"] = (() =>
        {
            var machine = FruitMachineRule.CheckFruitMachineData();
            machine.adCount = 2;
            machine.lastAdTime = $"{Time.current - 600}";
        }, hub => hub.Open("FruitMachineUIForm")),
        ["treasure"] = (() =>
        {
            var treasure = CatTreasureRule.CheckCatTreasureData();
            treasure.adCount = 2;
            treasure.lastAdTime = $"{Time.current - 600}";
        }, hub => hub.Open("CatTreasureUIForm")),
        ["gold for an advert"] = (() =>
        {
            var income = Proxy<IncomeDataProxy>().data!;
            income.refreshCount_Business = 0;
            income.refreshCountTime_Business = Time.current;
        }, hub => hub.Open(Names.GiftTip, new GiftTipInput { inputType = GiftTipInputType.Ad })),
        ["calendar's next day"] = (() => { }, hub =>
        {
            hub.Open("SignInUIForm");
            int next = Proxy<OwnedSignInDataProxy>().data!.loginDay + 1;
            hub.Open(Forms.SignInDetailDialog, Proxy<SignInViewDataProxy>().data!.signInList[next - 1]);
        }),
    };

    [Theory]
    [InlineData("pond", "今日剩余：1/3", "今日剩余：3/3")]
    [InlineData("pond at rest", "今日剩余：1/3", "今日剩余：3/3")]
    [InlineData("wheel", "今日剩余2/5", "今日剩余5/5")]
    [InlineData("treasure", "今日剩余2/5", "今日剩余5/5")]
    [InlineData("gold for an advert", "明天再来", "剩余5/5次")]
    [InlineData("calendar's next day", "天来小馆时可以领取", "领取")]
    public void An_open_dialog_shows_the_new_day(string dialog, string yesterday, string today)
    {
        using var hub = new HubStage(hour: 23, before: Dialogs[dialog].Spend);
        hub.Clock.Pass(UntilMidnight - 10);
        hub.World.Advance(1);
        Dialogs[dialog].Open(hub);
        Assert.Contains(yesterday, hub.Words);
        hub.Clock.Pass(20);
        hub.World.Advance(3);
        Assert.DoesNotContain(yesterday, hub.Words);
        Assert.Contains(today, hub.Words);
    }

    [Fact]
    public void An_advert_that_outlasts_midnight_is_counted_for_the_new_day()
    {
        using var hub = new HubStage(hour: 23, before: () => SpendOnPond(Time.current - 7200));
        Dialogs["treasure"].Spend();
        Dialogs["gold for an advert"].Spend();
        hub.Clock.Pass(UntilMidnight + 10);
        YardGroundTool.Current!.Fishing.CountDoubleAdvert();
        FreeRewards.TakeAdvertGift();
        Facade.GetInstance().SendDisposableCommand<CatTreasureRandomCommand>(0);
        Assert.Equal(2, Pond.doubleAdCount);
        Assert.Equal(3, Pond.oneHourAdCount);
        Assert.Equal(4, FreeRewards.AdvertGiftsLeft);
        Assert.Equal(4, CatTreasureRule.CheckCatTreasureData().adCount);
    }

    private static T Proxy<T>() where T : class, IProxy, new() => Facade.GetInstance().InstanceProxy<T>();

    private static void SpendOnPond(long harvested)
    {
        Pond.isDefault = false;
        Pond.harvestTimestamp = $"{harvested}";
        Pond.doubleAdCount = 1;
        Pond.oneHourAdCount = 1;
        Pond.resetAdTime = Time.currentStamp;
    }
}
