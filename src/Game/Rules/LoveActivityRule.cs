using System.Globalization;
using Davo3VScene;
using Gloabal;
using QVFW;

namespace KVX.Rule;

/// <summary>Each draw of the love activity pays a reward and adds hearts to what all players gather.</summary>
public static class LoveActivityRule
{
    private const string Free = "1";
    private const string Advert = "2";
    private const string Paid = "3";

    private static LoveActivityProxy Proxy => ProxyCollection.loveActivityProxy;

    /// <summary>The row of a draw: "1" free, "2" for an advert, "3" paid; null for others.</summary>
    public static LoveActivityGiftData? GetGiftData(string rewardId) =>
        ProxyCollection.loveActivitySourceProxy.datas.Find(row => row.id == rewardId);

    public static RewardViewData GetReward(string rewardId) => new()
    {
        list = [.. ThisFunction.SplitTrim(GetGiftData(rewardId)?.reward, '#').Select(Task.ParseReward).Select(reward => new RewardViewInfo
        {
            type = reward.type,
            id = reward.id,
            count = reward.num,
            imgSprite = global::Gloabal.Rule.LoadGoodsSpriteById(reward.type, reward.id),
        })],
    };

    public static LoveActivityViewData MakeInitData()
    {
        var love = Proxy.data;
        long free = EndOfWait(love.lastFreeTime, Free);
        return new LoveActivityViewData
        {
            freeCount = free == 0 ? 1 : 0,
            freeTime = free,
            adCount = love.adCount,
            adTime = love.adCount == 0 ? 0 : EndOfWait(love.lastAdTime, Advert),
            payCount = love.payCount,
            payTime = love.payCount == 0 ? 0 : EndOfWait(love.lastPayTime, Paid),
            activityType = Proxy.GetActivityType(),
            time = love.settlementTime,
            heart = love.myHeart,
            totalHeart = love.totalHeart,
            reward1 = GetReward(Free),
            reward2 = GetReward(Advert),
            reward3 = GetReward(Paid),
        };
    }

    /// <summary>Makes a draw and gives its reward. The caller has checked that the player may.</summary>
    /// <param name="type">1 free, 2 for an advert, 3 paid.</param>
    public static LoveActivityViewData GetReward(int type)
    {
        var love = Proxy.data;
        string now = Time.currentStamp;
        string id = type.ToString(CultureInfo.InvariantCulture);
        switch (id)
        {
            case Free:
                love.lastFreeTime = now;
                break;
            case Advert:
                love.lastAdTime = now;
                love.adCount--;
                break;
            case Paid:
                love.lastPayTime = now;
                break;
        }

        Buy(GetReward(id));
        love.myHeart += GetGiftData(id)?.rewardHeart ?? 0;
        Proxy.Save();
        NetAddCount(love.myHeart);

        var view = MakeInitData();
        view.type = type;
        return view;
    }

    public static void Buy(RewardViewData rewards) =>
        rewards.list.ForEach(reward => ProxyCollection.bagProxy.Give(reward.type, reward.id, reward.count));

    /// <param name="count">All hearts that the player has gathered.</param>
    public static void NetAddCount(int count) => ResqusetTool.Instance.LoveActivityAddCount(count, (isSuccess, error) =>
    {
        if (!isSuccess && error == NetErrorCode.Unsteady)
            ResqusetTool.PopupUnsteadyMessage(ResqusetTool.UnsteadyWindow.Tip);
    });

    /// <summary>When the next draw of a kind is possible; 0 for now.</summary>
    private static long EndOfWait(string last, string draw)
    {
        if (last.Length == 0)
            return 0;

        long end = Cell.Long(last) + (GetGiftData(draw)?.time ?? 0);
        return Time.current < end ? end : 0;
    }
}
