/*
 * Checks how offers for real money are fetched, read, limited in time and suggested to the player.
 * PaymentStage supplies a network that can be broken, a clock that can be moved and a world whose
 * tick lets answers arrive. The suggestion tests replace the table of tips through Offer, set the
 * counters of a tip and then ask RMB.CheckGiftTip. Offers and cards are read through small local
 * functions that repeat the same request.
 */
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Rules;

public sealed class PaidShopTests : IDisposable
{
    private readonly PaymentStage stage = new(new MemoryPlayerFiles(), new MemoryPlayerFiles());

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Offers_are_asked_for_once_and_again_after_a_failure()
    {
        var heard = new List<bool>();
        // With the network broken the callback stays silent, and the failure must not be
        // remembered as an answer.
        stage.Network.IsBroken = _ => true;
        Ask();
        Assert.Empty(heard);
        stage.Network.IsBroken = _ => false;
        // Returns null although the network works again, because the request gives back what is
        // known at that moment and the answer arrives with the tick. The next call has the offers
        // at once.
        Assert.Null(Ask());
        int asked = stage.Network.Asked.Count;
        var offers = Ask();
        Assert.NotEmpty(offers!);
        Assert.Equal([true, false], heard);
        // The second successful call is served from memory: the callback hears false and the
        // number of requests stays the same.
        Assert.Equal(asked, stage.Network.Asked.Count);
        Assert.Equal(offers!.Sum(group => group.dataList.Count), RMB.ToGiftServerDatas(offers).Count);

        List<RMBShopServerData>? Ask()
        {
            var known = RMB.RequestRMBShop(RMBShopType.Card, (_, isNew) => heard.Add(isNew), false);
            stage.World.Tick();
            return known;
        }
    }

    [Fact]
    public void Offers_of_the_older_form_grow_with_the_shop()
    {
        ProxyCollection.playerProxy.UpdateShopLevel(2);
        long now = Time.current;
        var groups = ResqusetTool._ParseRMBShopContent(new()
        {
            STE =
            [
                Row("1", "timetypes", "2"), Row("2", "limitBeginTime", $"{now}"), Row("3", "limitBeginTime", $"{now + 1}"),
                Row("4", "limitEndTime", $"{now}"),
            ],
        });
        // Row 1 takes its goods from wpid2, where 10 growing by 1.5 for each of two levels makes
        // 22.5 and is given as 22; "1,6", which has no amount, gives nothing. Row 2 begins at this
        // very second and already counts, with the plain wpid. Row 3 begins a second later and row
        // 4 ends now, so both are left out.
        Assert.Equal(["1: 1,5 x22", "2: 1,7 x3"], groups.Single().dataList.Select(
            item => $"{item.id}: {string.Join(' ', item.giftGoodsList.Select(goods => $"{goods.type:D},{goods.id} x{goods.num}"))}"));

        static ResqusetTool._RMBShopResponseData Row(string id, string key, string value) => new()
        {
            id = id,
            jsonstr = $$"""{"wpid": "1,7,3", "wpid2": "1,5,10,1.5|1,6", "{{key}}": "{{value}}"}""",
        };
    }

    [Fact]
    public void The_month_card_has_a_reward_each_day_until_it_runs_out()
    {
        // Loads the offers first, since Card reads the list that a request returns at once.
        RMB.RequestRMBShop(RMBShopType.Card, null, false);
        stage.World.Tick();
        var (state, days) = Card();
        Assert.Equal(RMBShopCardStatus.NoVip, state);
        Assert.Equal(30, days);
        ProxyCollection.userProxy.SetVipCardType(VipCardType.month, true);
        (state, days) = Card();
        Assert.Equal(RMBShopCardStatus.NotReceived, state);
        Assert.Equal(29, days);
        Assert.True(RMB.IsShowVIPCardReddot());
        ProxyCollection.rmbShopProxy.data.monthVipRewardTimestamp = Time.currentStamp;
        (state, days) = Card();
        Assert.Equal(RMBShopCardStatus.receivedReward, state);
        Assert.Equal(29, days);
        Assert.False(RMB.IsShowVIPCardReddot());
        stage.Clock.Pass(86400);
        (state, days) = Card();
        Assert.Equal(RMBShopCardStatus.NotReceived, state);
        Assert.Equal(28, days);
        // One day has passed already, so these 28 use up the days left and the card ends.
        stage.Clock.Pass(28 * 86400);
        Assert.Equal(RMBShopCardStatus.NoVip, Card().State);
        ProxyCollection.userProxy.SetVipCardType(VipCardType.ad, true);
        Assert.False(RMB.IsShowVIPCardReddot());

        static (RMBShopCardStatus State, int Days) Card()
        {
            var offers = RMB.RequestRMBShop(RMBShopType.Card, null, false);
            var card = RMB.GetVIPCardOutput(offers).Single(row => row.vipType == VipCardType.month);
            return (card.cardState, card.leftDay);
        }
    }

    [Theory]
    [InlineData("1,5|99,1", "", true)]
    [InlineData("1,11", "", false)]
    [InlineData("2,3|3,4", "", true)]
    [InlineData("2,2", "", false)]
    [InlineData("3,5", "", false)]
    [InlineData("4,24", "", true)]
    [InlineData("5,0|6,0|7,0", "", true)]
    [InlineData("8,1", "", false)]
    [InlineData("", "1,2", false)]
    [InlineData("", "2,3", false)]
    [InlineData("", "3,10", false)]
    [InlineData("", "1,3|2,4|3,11|9,0", true)]
    public void Gifts_are_suggested_when_their_conditions_hold(string condition, string hide, bool isOffered)
    {
        Offer(new GiftTipSourceData
        {
            id = "3",
            type = RMBShopType.Gift,
            place = "2,12",
            probability = 100,
            condition = condition,
            hide = hide,
        });
        ProxyCollection.playerProxy.Player_DataArchive!.shopLevel = 10;
        // The cases rest on these numbers: shop level 10, three purchases, two dismissals and four
        // levels gained since level 6. A kind number differs in meaning between the two texts. As
        // a condition "3,4" holds and "3,5" fails, by the levels gained; as a reason to hide
        // "3,10" applies and "3,11" does not, by the level itself.
        var tip = ProxyCollection.rmbGiftProxy.GetGiftTipData("3");
        tip.buyCount = 3;
        tip.closeCount = 2;
        tip.lastShopLevel = 6;
        tip.showTime = Time.current - 5400;

        Assert.Equal(isOffered, RMB.CheckGiftTip(GiftTipPlace.NoPower, false) != null);
        // The place list "2,12" covers NoPower but not this place, so even a gift whose conditions
        // hold stays away here.
        Assert.Null(RMB.CheckGiftTip(GiftTipPlace.NoCoin_UpgradeShop, false));
    }

    [Fact]
    public void A_gift_that_is_not_wanted_today_comes_back_tomorrow_unless_it_was_bought()
    {
        Offer(new GiftTipSourceData { id = "3", type = RMBShopType.Gift, place = "10", probability = 100 });
        var tip = ProxyCollection.rmbGiftProxy.GetGiftTipData("3");
        tip.giftTipChecked = true;
        tip.checkedTime = Time.current;
        Assert.Null(RMB.CheckGiftTip(GiftTipPlace.FirstInGame, true));
        stage.Clock.Pass(86400);
        Assert.NotNull(RMB.CheckGiftTip(GiftTipPlace.FirstInGame, true));
        // The refusal lasts for its day, and its mark is gone once the gift has been suggested
        // again.
        Assert.False(tip.giftTipChecked);
        Pay.CountMainRmbGiftBuy(RMBShopType.RmbGift, "77", "3");
        Assert.Null(RMB.CheckGiftTip(GiftTipPlace.FirstInGame, true));
    }

    [Fact]
    public void A_gift_that_is_on_sale_is_suggested_before_one_that_is_not()
    {
        Offer([.. ((string[])["3", "4"]).Select(id => new GiftTipSourceData { id = id, place = "12", probability = 100 })]);
        // With neither on sale, the first in the table wins. Putting gift 4 among the server's
        // main gifts then moves it ahead.
        Assert.Equal("3", RMB.CheckGiftTip(GiftTipPlace.NoPower, false)?.id);
        ProxyCollection.rmbShopProxy.data.mainGiftServerDataList = [new() { dataList = [new() { giftId = "4" }] }];
        Assert.Equal("4", RMB.CheckGiftTip(GiftTipPlace.NoPower, false)?.id);
    }

    /// <summary>
    /// Replaces the whole table, so no other tip can be chosen in place of the ones under test.
    /// </summary>
    private static void Offer(params List<GiftTipSourceData> tips) => ProxyCollection.giftTipSourceProxy.data.datas = tips;
}
