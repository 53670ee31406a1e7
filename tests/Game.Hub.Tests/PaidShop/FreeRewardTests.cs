using Davo3VScene;
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using Names = Dialog3D.Define.UIName;

namespace Game.Tests.Hub;

public sealed class FreeRewardTests
{
    private static BagProxy Bag => ProxyCollection.bagProxy;

    [Fact]
    public void The_advert_gift_pays_the_cafes_gold_five_times_a_day()
    {
        using var hub = new HubStage();
        long before = Bag.GetMoney(MoneyType.Gold), gift = FreeRewards.AdvertGift[0].num;
        hub.Open(Names.GiftTip, new GiftTipInput { inputType = GiftTipInputType.Ad });
        Watch(hub, "经营奖励");
        Assert.Equal(before + gift, Bag.GetMoney(MoneyType.Gold));
        Assert.Equal(4, FreeRewards.AdvertGiftsLeft);

        Assert.Equal(4, Enumerable.Range(0, 6).Sum(_ => FreeRewards.TakeAdvertGift().Count));
        hub.Open(Names.GiftTip, new GiftTipInput { inputType = GiftTipInputType.Ad });
        Assert.Contains("明天再来", hub.Words);
    }

    [Fact]
    public void Free_diamonds_and_hourly_power_run_out()
    {
        using var hub = new HubStage(shopLevel: 9, online: true);
        long before = Bag.GetMoney(MoneyType.Diamond);
        hub.Open(Names.RMBShop);
        Watch(hub, "每日免费");
        Assert.Equal(before + 10, Bag.GetMoney(MoneyType.Diamond));
        Assert.Equal(2, Enumerable.Range(0, 4).Sum(_ => FreeRewards.TakeAdvertDiamonds().Count));
        hub.PressBack();

        hub.Open(Names.VIPCard, RMBShopType.SpecialCard);
        Assert.True(RedDot.HasNew_SpecialCard());
        hub.Take("休息一下");
        Assert.Empty(FreeRewards.TakeHourlyPower(isVip: false));
    }

    [Fact]
    public void A_reward_is_paid_once_wherever_the_power_goes()
    {
        for (int writes = 0; ; writes++)
        {
            var disk = new MemoryPlayerFiles();
            var files = new CutFiles(disk);
            long before;
            using (new PlayerStage(files))
            {
                ProxyCollection.rmbShopProxy.CheckAdDailyFreeTime();
                before = Bag.GetMoney(MoneyType.Diamond);
                files.Left = writes;
                Assert.True(Record.Exception(FreeRewards.TakeAdvertDiamonds) is null or PowerCutException);
            }
            using var next = new PlayerStage(disk);
            int taken = 3 - ProxyCollection.rmbShopProxy.data!.adFreeRemainCount;
            Assert.Equal(before + (10 * taken), Bag.GetMoney(MoneyType.Diamond));
            if (files.IsCut) continue;
            Assert.Equal(1, taken);
            Assert.NotEqual(0, writes);
            return;
        }
    }

    [Fact]
    public void The_guides_steps_open_the_cat_box_and_leave_it()
    {
        using var hub = new HubStage();
        var guide = new Davo3V4GuideCommand();
        guide.LuckyBox_ClickDetail();
        hub.World.Advance(1);
        guide.LuckyBox_ClickCatOneButton();
        hub.CloseRewards();
        guide.LuckyBox_ClickCloseDetail();
        hub.World.Advance(1);

        Assert.True(LuckyBox.IsBuy("6,12,1"));
        Assert.Empty(hub.Dialogs);
    }

    private static void Watch(HubStage hub, string offer)
    {
        hub.Take(offer);
        hub.TapSeen("btn_play");
        hub.WatchAdvert(6);
        hub.CloseRewards();
    }
}
