using Davo3VScene;
using Dialog3D;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Hub;

public sealed class NextStepTests
{
    private const int Table = 1;

    private static IncomeData Income => Facade.GetInstance().InstanceProxy<IncomeDataProxy>().data;

    /// <summary>The order would bring more, and the player has taken coins before. But half of what is missing lies there.</summary>
    [Fact]
    public void The_panel_names_coins_that_lie_ready_before_work_and_new_ones_again()
    {
        using var hub = new HubStage(21);
        long missing = ShopUnlock.PriceOfNextLevel / 20;
        PlayerProgress.SetMoney(MoneyType.Gold, ShopUnlock.PriceOfNextLevel - missing);
        var order = Takeout.CheckTakeOutData(true).First(order => order.status == TakeoutStatus.Open);
        order.rewardType = 0;
        order.orderMoney1 = missing;
        var step = new NextStep();

        for (int evening = 0; evening < 2; evening++)
        {
            Income.UpdateCoincome(Table, missing / 2);
            Assert.Equal(Deed.CoffeeCoins, step.Find().Deed);

            NextStep.Note(Deed.CoffeeCoins);
            Income.TableIncomes.Clear();
            Assert.NotEqual(Deed.CoffeeCoins, step.Find().Deed);
        }
    }

    [Theory]
    [InlineData(4, null)]
    [InlineData(88, "88张摇奖券还没用")]
    public void Tickets_are_named_from_five_plays_on_and_lead_to_the_wheel(int tickets, string? line)
    {
        using var hub = new HubStage(36);
        PlayerProgress.SetMoney(MoneyType.LotteryTicket, tickets);
        var way = FindAll().Find(way => way.Deed == Deed.Wheel);
        Assert.Equal(line, way?.Line);
        if (way == null)
            return;

        KVX.Broadcast.Send(DialogBroadcast.Redirect, way.Redirection);
        hub.World.Advance(1);
        Assert.Equal([Davo3VScene.Define.UI.FruitMachineDialog], hub.Dialogs);
    }

    /// <summary>Guests of each rarity rise as far as the shop, and the panel keeps its promise each time.</summary>
    [Fact]
    public void A_regular_is_named_whose_tips_the_hearts_double_and_the_tap_opens_their_page()
    {
        using var hub = new HubStage(36);
        var guests = ProxyCollection.bagProxy.data.ownedCustomer.datas;
        foreach (var row in ProxyCollection.customerSourceProxy.data.datas.DistinctBy(row => row.rarityLevel))
        {
            guests.Clear();
            ProxyCollection.bagProxy.BuyCustomer(row.id);
            var guest = guests.Single();
            PlayerProgress.SetMoney(MoneyType.Heart, 1_000_000);
            while (FindRegular() is { } way)
            {
                Assert.Equal($"{row.name}的小费能翻倍", way.Line);
                long tip = guest.tip;
                KVX.Broadcast.Send(DialogBroadcast.Redirect, way.Redirection);
                hub.World.Advance(1);
                for (int level = 0; level < 4; level++)
                    hub.TapSeen("UpgradeButton", 1);

                Assert.InRange(guest.tip, 2 * tip, long.MaxValue);
                hub.PressBack();
            }

            Assert.InRange(guest.level, 33, 36);
        }

        guests[0].level = 30;
        PlayerProgress.SetMoney(MoneyType.Heart, 5000);
        Assert.Null(FindRegular());

        static GoldWay? FindRegular() => FindAll().Find(way => way.Deed == Deed.Regular);
    }

    /// <summary>All that the panel names until it begins anew.</summary>
    private static List<GoldWay> FindAll()
    {
        var step = new NextStep();
        List<GoldWay> ways = [];
        for (var way = step.Find(); !ways.Exists(known => known.Deed == way.Deed); way = step.Find())
        {
            ways.Add(way);
            NextStep.Note(way.Deed);
        }

        return ways;
    }
}
