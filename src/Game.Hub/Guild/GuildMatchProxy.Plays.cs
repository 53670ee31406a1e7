using Engine;
using Gloabal;

namespace Dialog3D;

/// <summary>
/// The player's own plays in the guild match. Each is multiplied by a factor that is drawn before it begins. What it has gathered is saved
/// until the guild has it, and what it has cost comes back if it can't count.
/// </summary>
public sealed partial class GuildMatchProxy
{
    public const int JOINMAX = 5; // plays a day
    public const int JOINCOST = 50; // diamonds
    public const int FREECOUNT = 2;

    private float? runningFactor;
    private long runningSince;

    private static BagProxy Bag => ProxyCollection.bagProxy;

    public int CurDayJoinTimes => Match == null ? 0 : Archive.GetDayActiveJoinTimes(GetDayIndex(), Match.id);

    /// <summary>The factor for the result of the next play.</summary>
    public float CurRandomMutple => Multiple(CurDayJoinTimes);

    /// <summary>The factor for the result of the play that is running, or else of the last one.</summary>
    public float PreRandomMutple => runningFactor ?? Multiple(CurDayJoinTimes - 1);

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
    /// <param name="cards">The cards that the player has used up for it in place of an advert.</param>
    public bool StartMatchs(int cards = 0)
    {
        // The match may have ended while the player watched an advert for this play.
        if (IsOver || StartNewGame?.Invoke() != true)
            return false;

        // The factor is kept, because the plays are counted from 0 again if midnight passes during this one.
        runningFactor = CurRandomMutple;
        runningSince = KVX.Rule.Time.current;
        Archive.PutHarvestAside();
        PaidForPlay = 0;
        SetJoinTimes();
        Archive.SaveStake(new GuildStake { activeId = Match?.id ?? 0, day = GetDayIndex(), cards = cards });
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
        Archive.SaveHarvest(new GuildHarvest { activeId = Match?.id ?? 0, count = count, play = runningSince });
        return count;
    }

    /// <summary>Removes the saved result, once it has been handed in or can't count any more.</summary>
    public void ForgetHarvest()
    {
        if (Archive.Guild_Archive.harvest != null)
            Archive.SaveHarvest(null);
    }

    /// <summary>Gives the player what a play has brought, in the match's own money.</summary>
    public void TakeHarvest(int count)
    {
        ForgetHarvest();
        ForgetStake();
        Reward(count);
    }

    /// <summary>Nothing comes back any more for a play that counts, or that the player has given up.</summary>
    public void ForgetStake()
    {
        PaidForPlay = 0;
        Archive.SaveUntouchedBoard(0);
        Archive.SaveStake(null);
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
        if (earlier.Count == 0 || !ResqusetTool.CanAsk)
            return;

        Guild.FindMyGuild(_ => GetGuildActives(begin =>
        {
            // Without the guild's number the server would refuse the results, and they would be lost.
            if (begin != 0 && Guild.IsGuildKnown)
                Array.ForEach([.. earlier], HandIn);
        }), needwait: false);
    }

    /// <summary>
    /// Gives back what a play has cost during which the game was closed: before the first move always, and later once a day.
    /// </summary>
    public void ReturnFee()
    {
        if (Archive.Guild_Archive is { stake: not null, untouchedBoard: 0 } && !Archive.ReturnsStake)
        {
            ForgetStake();
            GuildProxy.ShowToast("上一局公会挑战赛没有打完。今天已经退过一次，这次不再退");
            return;
        }

        int fee = PaidForPlay;
        PaidForPlay = 0;
        var stake = Archive.ReturnStake();
        if (stake is { cards: > 0 })
            Bag.BuyGoods(GoodsType.AD_Tickect, stake.cards);

        if (fee > 0)
            GiveBack(fee);
        else if (stake != null)
            GuildProxy.ShowToast("上一局公会挑战赛没有打完，" + (stake.cards > 0 ? "挑战次数和免广告卡都还给你" : "挑战次数还给你"));
    }

    private static void GiveBack(int fee)
    {
        if (fee == 0)
            return;

        Bag.UpdateMoney(MoneyType.Diamond, fee);
        GuildProxy.ShowToast($"上一局公会挑战赛没有计入成绩，已退还{fee}喵星石");
    }

    /// <summary>Hands in the result of an earlier play.</summary>
    private void HandIn(GuildHarvest harvest)
    {
        if (Match?.id == harvest.activeId)
            UpLoadData(0, 0, SendAs);
        else
            Close(0);

        void SendAs(int team)
        {
            if (team >= 1)
                UpLoadData(harvest.count, team, Close, harvest);
            else
                Close(team);
        }

        void Close(int answer)
        {
            if (answer == Unreached || !Archive.EndEarlierHarvest(harvest))
                return;

            if (answer < 1)
            {
                GiveBack(harvest.paid);
                return;
            }

            Reward(harvest.count);
            GuildProxy.ShowToast($"上一局公会挑战赛收集的{harvest.count}个{ActiveTypeStr}已计入成绩");
        }
    }

    private void Reward(int count)
    {
        var match = Match!;
        List<BigRewardOutput> reward = [new() { type = GoodsBigType.Money, id = $"{MoneyOf(match.gametheme):D}", num = count }];
        SendInstanceCommand<BigRewardCommand>(null, reward);
        SetMatchCollect(match.id, match.gametheme, count);
    }

    private float Multiple(int play) =>
        Match != null && Archive.GetRandMutple(GetDayIndex(), Match.id, play) is > 0 and var stored ? stored : RandomMutple();
}
