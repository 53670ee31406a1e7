using Engine;
using Gloabal;

namespace Dialog3D;

/// <summary>
/// The player's own plays in the guild match. Each is multiplied by a factor that is drawn before it begins. What it has gathered is saved
/// until the guild has it.
/// </summary>
public sealed partial class GuildMatchProxy
{
    public const int JOINMAX = 5; // plays a day
    public const int JOINCOST = 50; // diamonds
    public const int FREECOUNT = 2;

    private float? runningFactor;
    private long runningSince;

    public int CurDayJoinTimes => Match == null ? 0 : Archive.GetDayActiveJoinTimes(GetDayIndex(), Match.id);

    /// <summary>The factor for the result of the next play.</summary>
    public float CurRandomMutple => Multiple(CurDayJoinTimes);

    /// <summary>The factor for the result of the play that is running, or else of the last one.</summary>
    public float PreRandomMutple => runningFactor ?? Multiple(CurDayJoinTimes - 1);

    /// <summary>
    /// Begins the play that the match's scene has prepared. Returns false when there is none. Null while that scene isn't open.
    /// </summary>
    public Func<bool>? StartNewGame { get; set; }

    /// <summary>What the last play has brought guild and player. Null until the guild has taken its result.</summary>
    public int? TakenHarvest { get; private set; }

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
    public bool StartMatchs()
    {
        // The match may have ended while the player watched an advert for this play.
        if (IsOver || StartNewGame?.Invoke() != true)
            return false;

        // The factor is kept, because the plays are counted from 0 again if midnight passes during this one.
        runningFactor = CurRandomMutple;
        runningSince = KVX.Rule.Time.current;
        TakenHarvest = null;
        Archive.PutHarvestAside();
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
        Archive.SaveHarvest(new GuildHarvest { activeId = Match?.id ?? 0, count = count, play = runningSince });
        return count;
    }

    /// <summary>
    /// Hands the saved result in, and gives the player as much of the match's own money. Asked again, it only tells the answer.
    /// </summary>
    /// <param name="answered">Receives a number below 1 if the result doesn't count.</param>
    public void HandInHarvest(Action<int> answered)
    {
        if (Archive.Guild_Archive.harvest is not { } harvest)
        {
            answered(TakenHarvest == null ? 0 : 1);
            return;
        }

        HandIn(harvest, answer =>
        {
            // The sheet may have been closed meanwhile, which has written the same result down anew.
            if (answer >= 1 && Archive.Guild_Archive.harvest?.play == harvest.play)
                TakeHarvest(harvest);

            answered(answer);
        });
    }

    private void TakeHarvest(GuildHarvest harvest)
    {
        TakenHarvest = harvest.count;
        Archive.SaveHarvest(null);
        Reward(harvest.count);
    }

    /// <summary>The result doesn't count, but the play stays counted.</summary>
    public void GiveUpHarvest() => Archive.SaveHarvest(null);

    /// <summary>Hands in the results of earlier plays to which the guild hasn't answered, as when the game was closed.</summary>
    public void HandInEarlier()
    {
        Archive.PutHarvestAside();
        var earlier = Archive.Guild_Archive.earlierHarvests;
        if (earlier.Count == 0 || !ResqusetTool.CanAsk)
            return;

        Guild.FindMyGuild(_ => GetGuildActives(begin =>
        {
            // Without the guild's number the server would refuse the results, and they would be lost.
            if (begin != 0 && Guild.IsGuildKnown)
                Array.ForEach([.. earlier], FinishEarlier);
        }), needwait: false);
    }

    private void FinishEarlier(GuildHarvest harvest) => HandIn(harvest, answer =>
    {
        if (answer == Unreached || !Archive.EndEarlierHarvest(harvest))
            return;

        if (answer < 1)
        {
            GuildProxy.ShowToast("上一局公会挑战赛没有计入成绩");
            return;
        }

        Reward(harvest.count);
        GuildProxy.ShowToast($"上一局公会挑战赛收集的{harvest.count}个{ActiveTypeStr}已计入成绩");
    });

    /// <summary>Hands in what a play has gathered. Fetches the player's team first if no request has answered it yet.</summary>
    private void HandIn(GuildHarvest harvest, Action<int> answered)
    {
        if (Match?.id != harvest.activeId)
            answered(0);
        else if (GuildMatch_Data.upLoadResponse is { } known)
            SendAs(known.STE);
        else
            UpLoadData(0, 0, SendAs);

        void SendAs(int team)
        {
            if (team >= 1)
                UpLoadData(harvest.count, team, answered, harvest);
            else
                answered(team);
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
