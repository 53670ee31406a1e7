using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Dialog3D;

/// <summary>
/// The guild match: the server's last answers, and what the player has played of it today. A match lasts three days, and each play is
/// multiplied by a number that is drawn before it begins.
/// </summary>
public sealed class GuildMatchProxy : BaseDataProxy
{
    public const int JOINMAX = 5; // plays a day
    public const int JOINCOST = 50; // diamonds
    public const int FREECOUNT = 2;

    /// <summary>
    /// Given in place of the player's team when the server can't be reached. A team of 0 means that the server has refused the result.
    /// </summary>
    public const int Unreached = -1;

    private const long NoMatch = 1;
    private const int PlayDays = 3;
    private const int HalfDay = KVX.Rule.Time.TIME_ONE_DAY_HOURS / 2;
    private const int Unranked = 19;

    private static readonly PerPlayer<int> shopType = new(() => (int)MoneyType.SugarBean);
    private static readonly string[] themes = ["糖豆", "草莓", "百香果", "西瓜", "棉花糖"];

    private readonly List<Action<long>> waiting = [];
    private float? running;
    private long begun;

    public GuildMatchProxy() => PlayerChange.Follow(Init);

    /// <summary>The tab of the guild shop that was chosen last.</summary>
    public static int curShopType
    {
        get => shopType.Value;
        set => shopType.Value = value;
    }

    /// <summary>Whether a request for the running match is still unanswered.</summary>
    public bool isasunc => waiting.Count > 0;

    public GuildMatchData GuildMatch_Data => (GuildMatchData)Data!;

    /// <summary>The match that the server has announced, once it has answered.</summary>
    public GuildActivesResData? Match => GuildMatch_Data.activesRes?.STE;

    public bool IsActiveValid => Match is { stimes: > NoMatch };

    public string ActiveTypeStr => themes.ElementAtOrDefault(CurActiveTargetType() - 1) ?? "";

    public int CurDayJoinTimes => Match == null ? 0 : Archive.GetDayActiveJoinTimes(GetDayIndex(), Match.id);

    /// <summary>The factor for the result of the next play.</summary>
    public float CurRandomMutple => Multiple(CurDayJoinTimes);

    /// <summary>The factor for the result of the play that is running, or else of the last one.</summary>
    public float PreRandomMutple => running ?? Multiple(CurDayJoinTimes - 1);

    /// <summary>
    /// Begins the play that the match's scene has prepared. Returns false when there is none. Null while that scene isn't open.
    /// </summary>
    public Func<bool>? StartNewGame { get; set; }

    /// <summary>The diamonds that the running play has cost, also after the game was closed during it.</summary>
    public int PaidForPlay
    {
        get => Archive.Guild_Archive.paidForPlay;
        set => Archive.SavePaidForPlay(value);
    }

    /// <summary>Whether the player has a free play left today.</summary>
    public bool HasFreePlay => IsActiveValid && GetDayIndex() is >= 0 and < PlayDays && CurDayJoinTimes < FREECOUNT;

    private static UserData User => ProxyCollection.userProxy.data!;

    private static string Channel => ResqusetTool.Channel;

    private static string Version => ResqusetTool.Version;

    private GuildArchiveProxy Archive => Facade.InstanceProxy<GuildArchiveProxy>();

    private GuildProxy Guild => Facade.InstanceProxy<GuildProxy>();

    private int Theme => Match?.gametheme ?? 0;

    /// <summary>Whether all days of the match are over.</summary>
    public bool IsOver => GetDayIndex() >= PlayDays;

    /// <summary>The kind of money in which a theme's things are counted.</summary>
    public static MoneyType MoneyOf(int theme) => MoneyType.SugarBean - 1 + theme;

    public int CurActiveTargetType() => IsActiveValid ? Match!.gametheme : -1;

    /// <summary>The day of play from 0 on; -1 before it begins or without a match, 3 when all days are over.</summary>
    public int GetDayIndex()
    {
        if (Match is not { stimes: not NoMatch } match) return -1;
        long passed = KVX.Rule.Time.current - match.stimes;
        return passed <= 0 ? -1 : (int)Math.Min(PlayDays, (passed - 1) / KVX.Rule.Time.TIME_ONE_DAY_HOURS);
    }

    public bool CanPlay() => CurDayJoinTimes < JOINMAX;

    /// <summary>Draws the factor for the result of the next play. It is higher for plays that cost diamonds.</summary>
    public float RandomMutple()
    {
        int play = CurDayJoinTimes;
        var (least, most) = play < FREECOUNT ? (1.1, 1.5) : (1.5, 2.0);
        float drawn = (float)Math.Round(least + (World.Current.Random.NextDouble() * (most - least)), 1, MidpointRounding.AwayFromZero);
        Archive.SetRandMultple(GetDayIndex(), Match?.id ?? 0, play, drawn);
        return drawn;
    }

    public void SetJoinTimes() => Archive.SaveJoinTimeByDay(GetDayIndex(), Match?.id ?? 0);

    /// <summary>Begins a play and counts it. Returns false, and counts nothing, when there is no board to play.</summary>
    public bool StartMatchs()
    {
        // The match may have ended while the player watched an advert for this play.
        if (IsOver || StartNewGame?.Invoke() != true) return false;
        // The factor is kept, because the plays are counted from 0 again if midnight passes during this one.
        running = CurRandomMutple;
        begun = KVX.Rule.Time.current;
        Archive.PutHarvestAside();
        PaidForPlay = 0;
        SetJoinTimes();
        return true;
    }

    /// <summary>
    /// Saves what a play has gathered as soon as its board is over. The player may close the game while the result is still shown.
    /// </summary>
    /// <param name="gathered">What the player has gathered, before it is multiplied.</param>
    /// <returns>The multiplied result.</returns>
    public int KeepHarvest(int gathered)
    {
        int count = (int)((gathered * PreRandomMutple) + .5f);
        Archive.SaveHarvest(new GuildHarvest { activeId = Match?.id ?? 0, count = count, play = begun });
        return count;
    }

    /// <summary>Removes the saved result, once it has been handed in or can't count any more.</summary>
    public void ForgetHarvest()
    {
        if (Archive.Guild_Archive.harvest != null) Archive.SaveHarvest(null);
    }

    /// <summary>Gives the player what a play has brought, in the match's own money.</summary>
    public List<BigRewardOutput> TakeHarvest(int count)
    {
        ForgetHarvest();
        PaidForPlay = 0;
        return Reward(count);
    }

    /// <summary>
    /// Settles earlier plays: the game was closed during them, or the guild hasn't answered to their result. Where a board was over, its
    /// result is handed in now. Otherwise its price is given back.
    /// </summary>
    public void FinishCutPlay()
    {
        Archive.PutHarvestAside();
        ReturnFee();
        var earlier = Archive.Guild_Archive.earlierHarvests;
        if (earlier.Count == 0 || !ResqusetTool.CanAsk) return;
        Guild.FindMyGuild(_ => GetGuildActives(begin =>
        {
            // Without the guild's number the server would refuse the results, and they would be lost.
            if (begin != 0 && Guild.IsGuildKnown) Array.ForEach([.. earlier], HandIn);
        }), needwait: false);
    }

    /// <summary>
    /// Gives the diamonds back for a play that was cut off: the game was closed, or the result couldn't reach the server.
    /// </summary>
    public void ReturnFee()
    {
        int fee = PaidForPlay;
        PaidForPlay = 0;
        GiveBack(fee);
    }

    public int GetMatchCollect(int id, int type) => Archive.GetMatchCollect(id, type);

    public void SetMatchCollect(int id, int type, int count) => Archive.SetMatchCollect(id, type, count);

    /// <summary>The rank of the player's guild, from 0 on; 19 when it isn't in the ranking.</summary>
    public int GetMyGuildRank() =>
        GuildMatch_Data.rankResponse?.STE?.FindIndex(row => row.gid == Guild.guildID) is >= 0 and var place ? place : Unranked;

    public int GetMyDevoteInGuild() => GuildMatch_Data.rankPlayerResponse?.STE is { } members
        ? Cell.Number(members.Find(member => member.uid == User.userId)?.counts)
        : Match == null ? 0 : GetMatchCollect(Match.id, Match.gametheme);

    public string GetRankAwdByIdx(int index)
    {
        string[] ranks = (Match?.rewards ?? "").Split('#');
        return ranks[Math.Clamp(index, 0, ranks.Length - 1)];
    }

    public bool CanExchange(int moneyType)
    {
        long money = ProxyCollection.bagProxy.GetMoney((MoneyType)moneyType);
        return Facade.InstanceProxy<GuildShopSouceProxy>().data!.datas.Exists(row => row.shopType == moneyType && money >= row.price
            && KVX.Rule.Gift.WouldArrive(row.goodsSold)
            && ThisFunction.SplitComma(row.goodsSold) is var goods
            && row.quantity > GetExchangeCount(Cell.NumberAt(goods, 0), Cell.NumberAt(goods, 1), moneyType));
    }

    public bool CheckShopRedDot() => Enumerable.Range((int)MoneyType.SugarBean, themes.Length).Any(CanExchange);

    public void SetExchange(int type, int id, int moneyType) => Archive.SetExchange((GoodsBigType)type, id, (MoneyType)moneyType);

    public int GetExchangeCount(int type, int id, int moneyType) => Archive.GetExchangeCount((GoodsBigType)type, id, (MoneyType)moneyType);

    public void ResetShop() => Archive.ResetExchange();

    /// <param name="callback">Receives the start time of the running match; 0 when there is none, or no answer.</param>
    public void GetGuildActives(Action<long> callback)
    {
        if (!ResqusetTool.CanAsk)
        {
            callback(0);
            return;
        }
        waiting.Add(callback);
        if (waiting.Count > 1) return;
        var request = new GuildActivesRequest { uid = User.userId, channel = Channel, version = Version, sid = User.server_id };
        HttpManager.Instance.Request_GuildActives<GuildActiveResponse>(request, reply =>
        {
            GuildMatch_Data.activesRes = reply;
            if (GetDayIndex() is -1 or PlayDays) Archive.SaveJoinTimeByDay(-1, 0);
            Answer(reply?.STE?.stimes ?? 0);
        }, error =>
        {
            ShowNetErrTip(error);
            Answer(0);
        });

        void Answer(long begin)
        {
            Action<long>[] told = [.. waiting];
            waiting.Clear();
            foreach (var tell in told) tell(begin);
        }
    }

    /// <param name="callback">Receives how many members of the guild take part.</param>
    public void GetJoinNums(Action<int> callback)
    {
        var request = new GuildActivesJoinNumRequest
        {
            uid = User.userId, channel = Channel, version = Version, sid = User.server_id, gid = Guild.guildID, gametheme = Theme,
        };
        GuildProxy.Ask<GuildActivesJoinNumResponse>(HttpManager.Instance.Request_GuildActivesJoinNums, request, reply =>
        {
            GuildMatch_Data.activeJoinNum = reply;
            callback(reply.STE);
        }, error => Fail(error, callback));
    }

    /// <summary>Hands in what a play has gathered; 0 only asks for the player's team.</summary>
    /// <param name="callback">Receives the player's team. Below 1 the result doesn't count.</param>
    /// <param name="earlier">Whose result it is, unless it is that of the last play.</param>
    public void UpLoadData(int counts, int iteamid, Action<int> callback, GuildHarvest? earlier = null)
    {
        var guild = Guild.Guild_Data.guildDetailData;
        var request = new GuildActivesUploadRequest
        {
            uid = User.userId, channel = Channel, version = Version, gid = Guild.guildID, counts = counts, gametheme = Theme,
            gheadid = guild?.headid ?? "", gnames = guild?.names ?? "", team = iteamid,
            play = (earlier ?? Archive.Guild_Archive.harvest)?.play ?? 0,
        };
        GuildProxy.Ask<GuildActivesUpLoadResponse>(HttpManager.Instance.Request_GuildActivesUpLoadData, request, reply =>
        {
            // A refusal must not make the player forget the team, without which no other try could succeed.
            if (reply.STE > 0) GuildMatch_Data.upLoadResponse = reply;
            callback(reply.STE);
        }, error =>
        {
            callback(Unreached);
            if (counts == 0) ShowNetErrTip(error);
        });
    }

    /// <param name="callback">Receives 1 when the answer has arrived, and 0 after a failure.</param>
    public void GuileActiveRank(Action<int> callback)
    {
        if (GuildMatch_Data.upLoadResponse is not { } team)
        {
            callback(0);
            return;
        }
        var request = new GuildActiveRankRequest
        {
            uid = User.userId, channel = Channel, version = Version, gid = Guild.guildID, team = team.STE, gametheme = Theme,
        };
        GuildProxy.Ask<GuildActiveRankResponse>(HttpManager.Instance.Request_GuildActivesRank, request, reply =>
        {
            GuildMatch_Data.rankResponse = reply;
            callback(1);
        }, error => Fail(error, callback));
    }

    /// <inheritdoc cref="GuileActiveRank"/>
    public void GetPlayerDevote(string gid, string team, Action<int> callback)
    {
        var request = new GuildActiveRankPlayersRequest
        {
            uid = User.userId, channel = Channel, version = Version, gid = gid, team = team, gametheme = Theme,
        };
        GuildProxy.Ask<GuildActiveRankPlayerResponse>(HttpManager.Instance.Request_GuildActivesRankPlayers, request, reply =>
        {
            reply.STE?.Find(member => member.uid == User.userId)?.vip = GuildProxy.VipMark;
            GuildMatch_Data.rankPlayerResponse = reply;
            callback(1);
        }, error => Fail(error, callback));
    }

    /// <inheritdoc cref="GuileActiveRank"/>
    public void UpdateShopTime(Action<int>? callback)
    {
        var request = new GuildShopTimeRequest { uid = User.userId, channel = Channel, version = Version };
        GuildProxy.Ask<GuildShopTimeResponse>(HttpManager.Instance.Request_GuildShopTime, request, reply =>
        {
            GuildMatch_Data.shopTimeResponse = reply;
            // A changed time zone moves the end by some hours. Only a later move is a new period, in which the shop is filled again.
            if (reply.STE is { } period && period.etimes > Archive.Guild_Archive.shopEndTimeStamp + HalfDay)
            {
                // The shop is reset here and not by its screen, which may be closed by now. The next answer no longer tells that the period
                // is new.
                Archive.SaveShopEndTimeStamps(period.etimes);
                ResetShop();
                var goods = Facade.InstanceProxy<GuildShopSouceProxy>().data!.datas;
                SendNotification(Define.Command.GuildShopUpdateTime, goods, Define.CommandType.GuildShopReset);
            }
            else
            {
                SendNotification(Define.Command.GuildShopUpdateTime);
            }
            callback?.Invoke(1);
        }, error => Fail(error, callback));
    }

    public static void ShowNetErrTip(NetErrorCode error) => GuildProxy.ShowNetErrTip(error);

    /// <inheritdoc cref="GuildProxy.ShowNetErrDialog"/>
    public static void ShowNetErrDialog(NetErrorCode error, string uiname) => GuildProxy.ShowNetErrDialog(error, uiname);

    /// <summary>Hands in the result of an earlier play.</summary>
    private void HandIn(GuildHarvest harvest)
    {
        if (Match?.id == harvest.activeId) UpLoadData(0, 0, SendAs);
        else Close(0);

        void SendAs(int team)
        {
            if (team >= 1) UpLoadData(harvest.count, team, Close, harvest);
            else Close(team);
        }

        void Close(int answer)
        {
            if (answer == Unreached || !Archive.EndEarlierHarvest(harvest)) return;
            if (answer < 1)
            {
                GiveBack(harvest.paid);
                return;
            }
            Reward(harvest.count);
            GuildProxy.ShowToast($"上一局公会挑战赛收集的{harvest.count}个{ActiveTypeStr}已计入成绩");
        }
    }

    private List<BigRewardOutput> Reward(int count)
    {
        var match = Match!;
        List<BigRewardOutput> reward = [new() { type = GoodsBigType.Money, id = $"{MoneyOf(match.gametheme):D}", num = count }];
        SendInstanceCommand<BigRewardCommand>(null, reward);
        SetMatchCollect(match.id, match.gametheme, count);
        return reward;
    }

    private static void GiveBack(int fee)
    {
        if (fee == 0) return;
        ProxyCollection.bagProxy.UpdateMoney(MoneyType.Diamond, fee);
        GuildProxy.ShowToast($"上一局公会挑战赛没有计入成绩，已退还{fee}喵星石");
    }

    private void Init()
    {
        Data = new GuildMatchData();
        running = null;
        // Answers to the former player don't come any more.
        waiting.Clear();
    }

    private static void Fail(NetErrorCode error, Action<int>? callback)
    {
        callback?.Invoke(0);
        ShowNetErrTip(error);
    }

    private float Multiple(int play) =>
        Match != null && Archive.GetRandMutple(GetDayIndex(), Match.id, play) is > 0 and var stored ? stored : RandomMutple();
}
