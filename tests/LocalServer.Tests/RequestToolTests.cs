/*
 * Drives ResqusetTool against the local server and checks what arrives in the proxies of
 * ProxyCollection. The constructor loads the game's data and enters the registered player, and
 * each test then sends requests whose callbacks run during game.Tick. Succeeds wraps requests that
 * answer only with success or failure. Others collect their answer in a local variable and tick by
 * themselves.
 */
using Dialog3D;
using Gloabal;
using KVX.Rule;

namespace LocalServer.Tests;

/// <summary>What the game asks after the login, from its saves to the server and back into its saves.</summary>
public sealed class RequestToolTests : IDisposable
{
    private readonly GameWithServer game = new GameWithServer().Register();

    public RequestToolTests()
    {
        Logon.LoadPresetResource();
        Logon.LoadResource();
        // The requests speak for this player. Players_are_found_by_their_ids expects the nickname
        // back from the server after RequestUserInfo has sent it.
        ProxyCollection.userProxy.data.userId = $"{game.Player}";
        ProxyCollection.userProxy.data.nickname = "小夏";
    }

    private static ResqusetTool Tool => ResqusetTool.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Letters_come_with_their_gifts_and_once()
    {
        game.Pass(3);
        Assert.True(Succeeds(callback => Tool.ApplyEmails(callback, false)));

        var mails = ProxyCollection.emailProxy.data;
        var first = mails.emails.Single(mail => mail.id == "1");
        Assert.Equal(EmailType.Reward, first.type);
        Assert.Contains(first.rewards, reward => reward is { type: GoodsBigType.Money, id: "1", num: 20 });
        // The count is kept to show that asking again adds no letter twice. There is also one red
        // dot entry for each letter.
        int count = mails.emails.Count;
        Assert.Equal(count, mails.emailReddot.Count);
        Assert.True(Succeeds(callback => Tool.ApplyEmails(callback, false)));
        Assert.Equal(count, mails.emails.Count);
    }

    [Theory]
    [InlineData(RMBShopType.Diamond)]
    [InlineData(RMBShopType.Card)]
    [InlineData(RMBShopType.RmbGift)]
    [InlineData(RMBShopType.Gift2)]
    [InlineData(RMBShopType.LimitGift)]
    [InlineData(RMBShopType.PopupGift)]
    [InlineData(RMBShopType.SpecialCard)]
    [InlineData(RMBShopType.Lottery)]
    [InlineData(RMBShopType.Activity)]
    public void Every_paid_shop_has_offers_with_goods_and_prices(RMBShopType type)
    {
        // Stays null if the callback isn't reached, and the test then fails at the first assertion
        // instead of passing over an empty list.
        List<RMBShopServerData>? groups = null;
        Tool.RequestRMB(type, (datas, _) => groups = datas, false);
        game.Tick();

        Assert.NotEmpty(groups!);
        Assert.All(groups!, group => Assert.Equal(type, group.shopType));
        Assert.All(groups!.SelectMany(group => group.dataList), offer =>
        {
            Assert.True(offer.newPrice > 0);
            Assert.NotEmpty(offer.giftGoodsList);
        });
    }

    [Fact]
    public void Kinds_of_limited_gifts_can_be_asked_for_together()
    {
        var snacks = Offers(done => Tool.RequestLimitGift(RMBLimitGiftType.Snacks, done, false));
        var power = Offers(done => Tool.RequestLimitGift(RMBLimitGiftType.Power, done, false));
        // Both lists must hold something, or the comparison below could succeed with nothing on
        // either side.
        Assert.NotEmpty(snacks);
        Assert.NotEmpty(power);
        // Several kinds travel as one number with a bit for each, and the enum value is the place
        // of the bit. Values of 1 and 3, for example, would give 2 | 8 = 10.
        int both = (1 << (int)RMBLimitGiftType.Snacks) | (1 << (int)RMBLimitGiftType.Power);
        // Sorting leaves the order of the offers open, but Concat keeps duplicates, so an offer
        // that came twice would be noticed.
        Assert.Equal(snacks.Concat(power).Order(), Offers(done => Tool.RequestLimitGift(both, done, false)).Order());

        // Sends one request, ticks so that it is answered, and returns the ids from all groups.
        // Without an answer the list is empty.
        List<string> Offers(Action<ResqusetTool.CallRequestRMBShop> request)
        {
            List<string> ids = [];
            request((groups, _) => ids.AddRange(groups!.SelectMany(group => group.dataList).Select(offer => offer.id)));
            game.Tick();
            return ids;
        }
    }

    [Fact]
    public void A_card_gives_something_at_once_and_its_own_rewards_later()
    {
        RMBShopServerItemData? card = null;
        Tool.RequestRMB(RMBShopType.Card, (datas, _) => card = datas![0].dataList[0], false);
        game.Tick();

        Assert.Equal("1", card!.labelType);
        // The goods given at once are in giftGoodsList, and the later ones are in vipCardRewards.
        // Mixing up the two lists would swap 400 and 60.
        Assert.Equal(400, card.giftGoodsList[0].num);
        Assert.Equal(60, card.vipCardRewards[0].num);
    }

    [Fact]
    public void Activities_are_known_after_the_login()
    {
        // Counts the callbacks of all six requests, which are answered within a single Tick.
        int ended = 0;
        Tool.RequestTopFood1(() => ended++);
        Tool.RequestTakeoutActivity(() => ended++);
        Tool.RequestLoveActiviey(() => ended++);
        Tool.RequestWheelActivity(() => ended++);
        Tool.RequestCompetitionActivity(() => ended++);
        Tool.RequestLabourDayActivity(() => ended++);
        game.Tick();

        Assert.Equal(6, ended);
        Assert.NotNull(ProxyCollection.topActivityProxy1.GetTopReward());
        var takeout = ProxyCollection.takeoutActivityProxy.data;
        Assert.Equal(7, takeout.giftList.Count);
        Assert.Equal("1", takeout.giftList[0].id);
        Assert.Equal(2, takeout.giftList[0].needCount);
        Assert.Equal("4,401,1", takeout.giftList[0].reward);
        Assert.Equal(20, takeout.giftList[0].limitCount);
        Assert.True(takeout.beginTime < takeout.openTime && takeout.settlementTime < takeout.endTime);
        // How often something was exchanged is the player's own progress. Asking for the activity
        // again renews the list and must not set this back to zero. The second request also shows
        // that a null callback is accepted.
        takeout.giftList[0].exchangeCount = 3;
        Tool.RequestTakeoutActivity(null);
        game.Tick();
        Assert.Equal(3, takeout.giftList[0].exchangeCount);
    }

    [Fact]
    public void Clovers_can_be_reported_in_all_or_by_what_was_added()
    {
        ProxyCollection.playerProxy.UpdateShopLevel(8);
        var activity = ProxyCollection.topActivityProxy1;
        // The activity isn't active on each day, so the test moves on day by day, for at most 14
        // days, and asks again until it is.
        for (int day = 0; day < 14 && activity.GetActivityType() != Davo3VScene.ActivityType.Active; day++)
        {
            game.Pass(1);
            Tool.RequestTopFood1(null);
            game.Tick();
        }

        // The game itself tells what is in the bag when a day has begun.
        game.Tick();
        game.Tick();
        // The first request tells the whole count and the second only what was added: 5 and then 3
        // more make the 8 that the ranking shows.
        Assert.True(Succeeds(callback => Tool.NetActivitySyncCount(5, callback)));
        Assert.True(Succeeds(callback => Tool.NetActivityAddCount(3, callback)));
        string counted = "";
        // The player's own count is read from the last row of the ranking.
        Tool.NetActivityRankingList((_, ranking, _) => counted = ranking![^1].counts!);
        game.Tick();
        Assert.Equal("8", counted);
    }

    [Fact]
    public void The_clock_follows_the_server_and_not_an_answer_from_before()
    {
        // Null means that no answer has come, which Assert.True refuses just as it does false.
        bool? isSynced = null;
        Tool.SyncServerTime(success => isSynced = success, false);
        game.Tick();
        Assert.True(isSynced);
        Assert.Equal(Time.currentStamp, ProxyCollection.phoneProxy.data.serverTimestamp);
    }

    [Fact]
    public void Who_spent_and_how_it_went_is_told()
    {
        // Something must have been spent, or the empty list of records further down would prove
        // nothing. The records go once the server has accepted them.
        ProxyCollection.moneyConsumptionProxy.Record(MoneyConsumeType.Wheel, MoneyType.Diamond, 30);
        Assert.True(Succeeds(callback => Tool.RequestUserInfo(callback, false)));
        Assert.True(Succeeds(Tool.RequestMoneyConsumeRecord));
        Assert.Empty(ProxyCollection.moneyConsumptionProxy.data.records);
        Assert.True(Succeeds(Tool.RequestResetShopDiamondDouble));
        Assert.True(ProxyCollection.rmbShopProxy.data.doubleDiamondResetTime > 0);

        string message = "";
        int gifts = 0;
        int name = 0;
        string words = "";
        Tool.RequestGiftCode("maomao", (text, gift) =>
        {
            message = text;
            gifts = gift.rewards.Count;
        });
        Tool.RequestChangeNickname("林小满", (_, result, _) => name = result);
        Tool.RequestCheckSensitiveWords("你这个混蛋猫", (_, text, _) => words = text);
        game.Tick();
        Assert.Equal("success", message);
        Assert.Equal(2, gifts);
        Assert.Equal(0, name);
        // Only the two offending characters are replaced, each by one star, and the words around
        // them stay.
        Assert.Equal("你这个**猫", words);
    }

    [Fact]
    public void Players_are_found_by_their_ids()
    {
        // Tells the server the player's nickname first, since the names looked up next come from
        // there.
        Tool.RequestUserInfo(null, false);
        string names = "";
        new Davo3VScene.ChatProxy().AsyncPlayerInfo([$"{game.Player}", "nobody", "1001"], players =>
            names = string.Join(' ', players.Select(player => player.names)));
        game.Tick();
        // The pattern allows exactly two names, the player's own and that of 1001. The id "nobody"
        // belongs to no one and is left out without spoiling the answer.
        Assert.Matches("^小夏 [^ ]+$", names);
    }

    private bool Succeeds(Action<ResqusetTool.CallResponse> request)
    {
        bool? heard = null;
        request((success, _) => heard = success);

        // Some requests lead to a second one.
        game.Tick();
        game.Tick();
        // No answer at all is an error of its own, so it can't be taken for a request that was
        // refused.
        return heard ?? throw new InvalidOperationException("Nobody answered");
    }
}
