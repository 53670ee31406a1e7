using ChallengeScene;
using CompetitionScene;
using Dialog3D;
using Gloabal;
using Time = KVX.Rule.Time;

public sealed partial class ResqusetTool
{
    /// <summary>The limit of offers whose rewards grow with the shop.</summary>
    private const int GrowingLimit = 2;
    private const int NamesAtOnce = 25;

    [PublicAPI]
    public void RequestTopFood(CallHttpResponse? callback) =>
        Fetch<__TopFoodResponseBean, __TopFoodResponseData>(Server.Request_TopFood, new __TopFoodRequestBean(), callback, reply =>
        {
            var proxy = ProxyCollection.topActivityProxy;
            var data = proxy.data;
            data.serverId = reply.sid ?? "";
            data.beginTime = _ToInt64(reply.stime);
            data.endTime = _ToInt64(reply.etime);
            data.serverTime = _ToInt64(reply.times);
            _ParseRewards(reply.rewards1, data.rewards1);
            _ParseRewards(reply.rewards2, data.rewards2);
            data.days = _ToInt32(reply.days);
            if (proxy.IsNewDay())
            {
                Bag.ConsumeGoods(GoodsType.Clover, Bag.GetGoodsCount(GoodsType.Clover));
                data.lastOpenTime = Time.currentStamp;
                data.shopType = CurrentShop;
            }

            proxy.Save();
        });

    /// <summary>Reports how many clovers came on top.</summary>
    [PublicAPI]
    public void NetActivityAddCount(int pAddCount, CallResponse? callback) =>
        ReportClovers(Server.Request_NetActivityAddCount, pAddCount, callback);

    [PublicAPI]
    public void RequestCompetitionLevelPrepareData(CompetitionServerReqBaseData data, CallRequestCompetition? callback)
    {
        data.uid = UserOrNobody;
        data.channel = Channel;
        data.version = Version;
        data.sid = User.server_id;
        Server.Request_CompetitionLevel_PlayData<CompetitionServerPrepareRecDataWrapper>(
            data, reply => callback?.Invoke(reply?.STE, NetErrorCode.ServerInernal), code => callback?.Invoke(null, code));
    }

    [PublicAPI]
    public void RequestCompetitionFinishLevelData(CompetitionServerFinishLevelReqData data, CallRequestCompetitionFinish? callback)
    {
        data.uid = UserOrNobody;
        data.channel = Channel;
        data.version = Version;
        data.serverId = User.server_id;
        Server.Request_CompetitionLevelFinish_PlayData<CompetitionServerFinishRecDataWrapper>(
            data, reply => callback?.Invoke(reply?.STE ?? 0, NetErrorCode.ServerInernal), code => callback?.Invoke(0, code));
    }

    [PublicAPI]
    public void RequestChallengePlayerListData(ChallengeServerReqBaseData data, CallRequestChallenge? callback)
    {
        data.uid = UserOrNobody;
        data.channel = Channel;
        data.version = Version;
        data.sid = User.server_id;
        Server.Request_ChallengeLevel_PlayerListData<ChallengeServerPlayerListRecData>(
            data, reply => callback?.Invoke(reply, NetErrorCode.ServerInernal), code => callback?.Invoke(null, code));
    }

    [PublicAPI]
    public void RequestChallengeFinishLevelData(ChallengeServerFinishLevelReqData data, CallRequestChallengeFinish? callback)
    {
        data.uid = UserOrNobody;
        data.channel = Channel;
        data.version = Version;
        data.serverId = User.server_id;
        Server.Request_ChallengeLevelFinish_PlayData<ChallengeServerFinishRecDataWrapper>(
            data, reply => callback?.Invoke(reply?.STE ?? 0, NetErrorCode.ServerInernal), code => callback?.Invoke(0, code));
    }

    [PublicAPI]
    public void RequestLimitGift(RMBLimitGiftType kind, CallRequestRMBShop? callback, bool showWaitDlg) =>
        _RequestLimitGift($"{kind:D}", callback, showWaitDlg);

    /// <param name="kinds">A bit for each kind, by its number.</param>
    [PublicAPI]
    public void RequestLimitGift(int kinds, CallRequestRMBShop? callback, bool showWaitDlg)
    {
        var wanted = Enum.GetValues<RMBLimitGiftType>().Where(kind => (kinds & (1 << (int)kind)) != 0);
        _RequestLimitGift(string.Join(',', wanted.Select(kind => $"{kind:D}")), callback, showWaitDlg);
    }

    [PublicAPI]
    public void _RequestLimitGift(string kinds, CallRequestRMBShop? callback, bool showWaitDlg) =>
        RequestShop(RMBShopType.LimitGift, kinds, callback, showWaitDlg);

    /// <summary>Like <see cref="__ParseRMBShopContent"/>, for the older form of the server's answer.</summary>
    [PublicAPI]
    public static List<RMBShopServerData> _ParseRMBShopContent(_RMBShopResponseBean reply) =>
        Group(reply, _ParseRMBShopJson, (item, content) =>
        {
            if (item.limitType == GrowingLimit)
                _ParseRewards2(content.wpid2, item.giftGoodsList);
            else
                _ParseRewards(content.wpid, item.giftGoodsList);
        });

    [PublicAPI]
    public static _RMBShopContent? _ParseRMBShopJson(string? text) => ReadOffer<_RMBShopContent>(text);

    /// <summary>
    /// Reads kind,id,amount,growth entries between vertical bars. Each level of the shop multiplies the amount by the growth.
    /// </summary>
    [PublicAPI]
    public static void _ParseRewards2(string? text, List<BigRewardOutput> rewards)
    {
        rewards.Clear();
        rewards.AddRange(SplitEntries(text).Where(parts => parts.Length > 3).Select(parts => new BigRewardOutput
        {
            type = (GoodsBigType)_ToInt32(parts[0]),
            id = parts[1],
            num = (long)(_ToInt32(parts[2]) * Math.Pow(QVFW.Cell.Decimal(parts[3]), ShopLevel)),
        }));
    }

    [PublicAPI]
    public static RMBRequestBean GetRMBRequestBean(string text) =>
        new() { uid = _ToInt32(User.userId), channel = Channel, version = Version };

    /// <summary>Fills the store of names when it is empty.</summary>
    [PublicAPI]
    public void RequestRandomRobotName(CallSimpleResponse? callback)
    {
        if (Hall.UserFriends!.randomRobots.Count > 0)
        {
            callback?.Invoke(true);
            return;
        }

        var bean = new RobotNameRequestBean { sum = NamesAtOnce };
        AskHall<_RobotNameDataBean>(Server.Request_RandomRobotName, bean, showWaiting: false, data =>
        {
            Hall.UserFriends!.randomRobots = [.. (data.STE ?? []).Select(robot => ReadRobot(robot, robot.imgs))];
            Hall.SaveUserFriendsData();
            callback?.Invoke(true);
        }, () => callback?.Invoke(false));
    }

    [PublicAPI]
    public class __TopFoodResponseBean : StateOf<__TopFoodResponseData>;

    /// <summary>An older form, which named a single offer.</summary>
    [PublicAPI]
    public struct RMBRequestBean
    {
        public int uid;
        public string? channel;
        public string? version;
        public int types;
        public int propid;
        public string? dbtype;
    }
}
