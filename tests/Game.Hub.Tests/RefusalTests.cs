using Davo3VScene;
using Definition;
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;
using Define = Davo3VScene.Define;

namespace Game.Tests.Hub;

/// <summary>What players hear who lack money or a level.</summary>
public sealed class RefusalTests
{
    [Theory]
    [InlineData(1, MoneyType.Gold, "收取桌面小费")]
    [InlineData(4, MoneyType.Gold, "完成外卖任务, 收取桌面小费")]
    [InlineData(50, MoneyType.Gold, "争夺摊位, 去商城, 完成外卖任务, 收取桌面小费")]
    [InlineData(1, MoneyType.Heart, "")]
    [InlineData(2, MoneyType.Heart, "收取猫咪爱心")]
    [InlineData(50, MoneyType.Heart, "去商城, 完成外卖任务, 参加段位赛, 收取猫咪爱心")]
    [InlineData(3, MoneyType.SmallDriedFish, "")]
    [InlineData(50, MoneyType.SmallDriedFish, "去商城, 去后院")]
    public void The_ways_to_more_money_depend_on_the_shops_level_alone(int shopLevel, MoneyType money, string ways)
    {
        using var hub = new HubStage(shopLevel);
        Facade.GetInstance().SendInstanceCommand<MoneyNotEnoughCommand>("", money);
        hub.World.Advance(1);
        var shown = (LinkViewData)((UIContext)UIManager.GetInstance().GetForm(nameof(MoneyNotEnoughUIForm))!).initData!;
        Assert.Equal(ways, string.Join(", ", shown.list.Select(way => way.name)));
        Assert.Equal(ways.Length == 0, hub.Words.Contains($"店铺升到{(money == MoneyType.Heart ? 2 : 4)}级"));
    }

    [Theory]
    [InlineData(MoneyType.LotteryTicket, "哎呀呀，荷包里的摇奖券不够了\n还差12")]
    [InlineData(MoneyType.Bell, "哎呀呀，你的铃铛不够了，快去参与活动吧\n还差12")]
    [InlineData(MoneyType.AutoTakeoutCard, "没有自动外卖卡了。（自动外卖卡可通过每日任务、极品店员宝箱奖励等获得）")]
    public void Other_moneys_are_answered_by_a_message(MoneyType money, string answer)
    {
        using var hub = new HubStage(30);
        PlayerProgress.SetMoney(money, 0);
        MoneyNotEnoughCommand.ShowWaysToPay(money, price: 12);
        hub.World.Advance(1);
        Assert.Contains(answer, hub.Words);
    }

    [Fact]
    public void Who_lacks_claw_coins_sees_one_of_two_dialogs_that_have_some()
    {
        using var hub = new HubStage(30, online: true);
        var opened = new HashSet<string>();
        for (int i = 0; i < 20; i++)
        {
            MoneyNotEnoughCommand.ShowWaysToPay(MoneyType.CatClawCoin, price: 500);
            hub.World.Advance(1);
            opened.UnionWith(hub.Dialogs);
            CloseDialogCommand.CloseAll();
            hub.World.Advance(0.5);
        }

        Assert.Equal(["TotalConsumeDialog2", "VIPCardDialog"], opened.Order());
    }

    /// <summary>On the first day there are 120 diamonds in a pack that counts double, and some for three adverts.</summary>
    [Theory]
    [InlineData(20, 150, "今天这里的就够你用")]
    [InlineData(20, 151, "送外卖、闯关、做任务")]
    [InlineData(5, 151, "送外卖、做任务")]
    public void The_shop_tells_who_lacks_diamonds_how_many_and_whether_it_has_them(int shopLevel, int missing, string way)
    {
        using var hub = new HubStage(shopLevel, online: true);
        long owned = ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond);
        MoneyNotEnoughCommand.ShowWaysToPay(MoneyType.Diamond, owned + missing);
        hub.World.Advance(2);
        Assert.Contains($"还差{missing}喵星石", hub.Words);
        Assert.Contains(way, hub.Words);

        ProxyCollection.bagProxy.UpdateMoney(MoneyType.Diamond, missing);
        hub.World.Advance(2);
        Assert.Contains("够啦", hub.Words);
        hub.PressBack();
        hub.Open("RMBShopDialog", Dialog3D.RMBShopType.Diamond);
        Assert.DoesNotContain("够啦", hub.Words);
    }

    [Fact]
    public void Who_can_not_pay_for_a_draw_is_told_of_the_day_s_tickets_and_after_them_of_the_next_day_s()
    {
        using var hub = new HubStage(shopLevel: 7, online: true); // too early for the gift that the wheel suggests
        PlayerProgress.SetAllMoney(0);
        DrawFive();
        Assert.Contains("还差260喵星石", hub.Words);
        Assert.Contains("「摇奖券」里今天还有6张", hub.Words);

        hub.TapSeen("Lottery");
        hub.Take("五张摇奖券");
        hub.PayAndClose();
        Assert.Equal(6, ProxyCollection.bagProxy.GetMoney(MoneyType.LotteryTicket));
        hub.TapSeen("Diamond");
        Assert.Contains("够啦", hub.Words);
        hub.PressBack();

        PlayerProgress.SetAllMoney(0);
        hub.World.Advance(1);
        DrawFive();
        Assert.Contains("明天又有6张摇奖券", hub.Words);

        void DrawFive()
        {
            if (!hub.Dialogs.Contains(Define.UI.FruitMachineDialog))
                hub.Open(Define.UI.FruitMachineDialog);

            hub.TapSeen("fiveRandomButton");
            hub.World.Advance(2);
        }
    }

    [Fact]
    public void A_shop_whose_tasks_are_open_looks_so_before_the_tap()
    {
        using var hub = new HubStage(12, () => KVX.Rule.Task.ReCollectMainTask());
        hub.Open(Define.UI.ShopUpgradeDialog);
        Assert.Equal("Ui/Off", hub.Seen("btn_upgrade").Get<Image>()!.Source);
        hub.TapSeen("btn_upgrade");
        Assert.Contains("哎呀，还有任务没有完成呢，完成后再来升级吧！", hub.Words);
    }

    [Fact]
    public void The_gold_that_the_next_level_lacks_follows_the_purse()
    {
        using var hub = new HubStage(12, () =>
        {
            PlayerProgress.FinishTasksBelow(13);
            PlayerProgress.SetMoney(MoneyType.Gold, 0);
        });
        hub.Open(Define.UI.ShopUpgradeDialog);
        string before = $"还差{Calculate.TextOfMissing(ShopUnlock.MissingGold)}金币";
        Assert.Contains(before, hub.Words);
        PlayerProgress.SetMoney(MoneyType.Gold, ShopUnlock.MissingGold / 2);
        hub.World.Advance(1);
        Assert.Contains($"还差{Calculate.TextOfMissing(ShopUnlock.MissingGold)}金币", hub.Words);
        Assert.DoesNotContain(before, hub.Words);
    }

    [Fact]
    public void A_shop_at_its_last_level_is_not_sent_to_its_tasks_to_rise()
    {
        using var hub = new HubStage(50, () => KVX.Rule.Task.ReCollectMainTask());
        Assert.Equal(CheckDot.AtTop, CheckDot.IsShopCanUpgrade());
        hub.Open(Define.UI.ShopUpgradeDialog);
        hub.TapSeen("btn_upgrade");
        Assert.Contains("店铺已经满级啦", hub.Words);
        Assert.DoesNotContain("完成后再来升级", hub.Words);
    }

    [Fact]
    public void A_shop_at_its_last_level_is_led_to_where_gold_is_of_use()
    {
        using var hub = new HubStage(50);
        hub.Open(Define.UI.ShopUpgradeDialog);
        hub.TapSeen("wayToGold", 1.5);
        Assert.Empty(hub.Dialogs);
        Assert.Contains("点一点标记，换上喜欢的家具", hub.Words);
    }
}
