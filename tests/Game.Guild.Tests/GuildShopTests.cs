/*
 * Plays the guild shop from the opening command to the last closed dialog, checking countdown,
 * purchase limit and payment. Two of the tests put their own shop period into the server's
 * Replacements before the shop opens, so its end is known relative to the game's clock. What the
 * screen says and what the shared proxies hold is then compared with that period.
 */
using Dialog3D;
using Engine;
using Gloabal;

namespace Game.Guild.Tests;

public sealed class GuildShopTests
{
    private const string Page = "getgameguildshoptime";

    [Fact]
    public void Goods_are_sold_so_often_in_a_period_and_again_in_the_next()
    {
        var server = new EditedServer();
        using var hub = new HubStage(online: true, server: server);
        var bag = ProxyCollection.bagProxy;
        bag.UpdateMoney(MoneyType.SugarBean, 1000);
        long now = KVX.Rule.Time.current;
        server.Replacements[Page] = Period(now + 25);
        Facade.GetInstance().SendInstanceCommand<OpenGuildShopCmd>();
        hub.World.Advance(1.5);
        // About 1.5 of the 25 seconds have passed, so some 23 are left; the last digit is left
        // open.
        Assert.Contains("下次刷新：00:00:2", hub.Words);

        hub.TapSeen("tabPanel/Toggle13");
        long tickets = bag.GetMoney(MoneyType.LotteryTicket);

        // Two purchases at 40 beans each bring 1000 down to 920, while the label goes from 2/2 to
        // 1/2.
        for (int left = 2; left > 0; left--)
        {
            Assert.Equal($"限购{left}/2", Card(hub).Need<Text>("limitBuy/Text").Text);
            Buy(hub);
        }

        Assert.Equal(920, bag.GetMoney(MoneyType.SugarBean));
        Assert.Equal(tickets + 2, bag.GetMoney(MoneyType.LotteryTicket));
        Assert.True(Card(hub).Need("HasBuyIcon").Active);
        // A sold-out card still opens its dialog, but the button there no longer shows the price.
        hub.TapAt(Card(hub).Parent!.Need("touchArea"));
        Assert.NotEqual("40", hub.Find("BuyGoodsDialog(Clone)").FindDeep("btn_ok")!.Need<Text>("Text").Text);
        hub.PressBack();

        // The new period must be in place before the old one runs out during the next 30 seconds.
        // Seven days less that time show as six days.
        server.Replacements[Page] = Period(now + 86400 * 7);
        hub.World.Advance(30);
        Assert.Contains("下次刷新：6天", hub.Words);
        Assert.Equal("限购2/2", Card(hub).Need<Text>("limitBuy/Text").Text);
        hub.PressBack();
        Assert.Empty(hub.Dialogs);
    }

    [Fact]
    public void The_time_follows_a_traveller_whose_period_ends_some_hours_later()
    {
        var server = new EditedServer();
        using var hub = new HubStage(online: true, server: server);
        var match = Facade.GetInstance().InstanceProxy<GuildMatchProxy>();
        long now = KVX.Rule.Time.current;
        server.Replacements[Page] = Period(now + 3600);
        match.UpdateShopTime(null);
        hub.World.Advance(1);
        match.SetExchange((int)GoodsBigType.Money, 5, (int)MoneyType.SugarBean);

        // The end moves by seven hours and 30 seconds, not by a week, so the exchange noted above
        // has to survive.
        server.Replacements[Page] = Period(now + (8 * 3600) + 30);
        Facade.GetInstance().SendInstanceCommand<OpenGuildShopCmd>();
        hub.World.Advance(1.5);

        Assert.Contains("下次刷新：08:00:2", hub.Words);
        Assert.Equal(1, match.GetExchangeCount((int)GoodsBigType.Money, 5, (int)MoneyType.SugarBean));
    }

    [Fact]
    public void Without_a_server_the_shop_still_opens_and_closes()
    {
        using var hub = new HubStage();
        Facade.GetInstance().SendInstanceCommand<OpenGuildShopCmd>();
        hub.World.Advance(1);
        Assert.Contains("下次刷新：稍后再看", hub.Words);
        hub.TapSeen("tabPanel/Toggle16");
        Assert.Equal((int)MoneyType.Watermelon, GuildMatchProxy.curShopType);
        hub.PressBack();
        Assert.Empty(hub.Dialogs);
    }

    private static string Period(long end) => ObjectJson.Write(new GuildShopTimeResponse { STE = new() { stimes = 1, etimes = end } });

    /// <summary>The card of the lottery tickets, by their price.</summary>
    private static SceneObject Card(HubStage hub) => hub.Find("GuildShopUIForm(Clone)").GetAllBelow<Text>()
        .Single(text => text.Text == "40" && text.Object.Active && text.Object.Parent!.Name == "redNum").Object.Parent!.Parent!;

    /// <summary>
    /// The reward form must be closed as well, or it would lie over the card at the next purchase.
    /// </summary>
    private static void Buy(HubStage hub)
    {
        hub.TapAt(Card(hub).Parent!.Need("touchArea"));
        hub.TapSeen("btn_ok", 2);
        hub.TapSeen("GetRewardUIForm(Clone)/UI/closeButton", 1.5);
    }
}
