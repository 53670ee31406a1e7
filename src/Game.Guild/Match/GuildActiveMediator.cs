using Engine;
using Gloabal;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>The guild's match: its ranking and prizes, and the way to the board.</summary>
public sealed class GuildActiveMediator : BaseDialogMediator<GuildActiveUIForm>
{
    public const string LoadFailed = "Guild_ActiveLoadFailed";

    private const int BestRanks = 10;
    private const float TallCard = 420, LowCard = 200;

    private readonly GuildActiveAdapter rows = new();
    private int? shownMatch;
    private int? shownDay;
    private bool isShownFinal;

    private GuildProxy Guild => Facade.InstanceProxy<GuildProxy>();
    private GuildMatchProxy GuildMatch => Facade.InstanceProxy<GuildMatchProxy>();
    private static UIManager Forms => UIManager.GetInstance();

    public GuildActiveMediator() => useDialogEsc = false;

    private GuildActiveUIForm.ViewHolder holder => view.viewHolder;

    private GuildActivesResData? Match => GuildMatch.Match;

    private bool IsFinal => KVX.Rule.Time.current >= GuildMatch.LastHandIn;

    private SceneObject Harvest => holder._btm.Parent!.Need("btmImage");

    public override Dictionary<string, Type> ListCommand() => new()
    {
        [Define.Notify.Guild_ActiveInit] = typeof(GuildMatchCommand),
        [Define.Notify.Guild_ActiveRankPlayer] = typeof(OpenGuildPlayerDevoteCmd),
    };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.Guild_ActiveRank] = told => ShowRanking(told.Body as List<GuildActiveRankResData> ?? []),
        [Define.Notify.Guild_ActiveFinish] = _ => ShowResult(),
        [Define.Notify.Guild_ActiveShopRedDot] = told => holder._btnShop.Object.Need("reddot").ActiveSelf = told.Body is true,
        [LoadFailed] = _ => ShowHint(ServerTexts.Failed),
    };

    public override void OnRegister()
    {
        base.OnRegister();
        LeaveNotchFree();
        view.AddClickEvent(holder._btnClose, Close, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(holder._btnStart, Begin, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(holder._btnShop, () => SendInstanceCommand<OpenGuildShopCmd>(), SoundAudio3DEnum.Dialog_Open);
        view.AddClickEvent(holder.btnGx, ShowOwnGuild, SoundAudio3DEnum.Dialog_Open);
        rows.context = view;
        view.AddListAdapter(holder._listView, rows);
        ShowHint(ServerTexts.Waiting);
        InitActive();
        StartTimer();
    }

    private void LeaveNotchFree()
    {
        ResolutionManager.OffsetUINotch(holder._top);
        int notch = ResolutionManager.OffsetUINotch(holder._ranktitle);
        holder._listbg.Rect!.LowerTop(notch);
        holder._listView.Rect!.LowerTop(notch);
    }

    private void InitActive()
    {
        shownMatch = Match?.id;
        int theme = GuildMatch.CurActiveTargetType();
        MatchTheme.ShowOnly(holder._title, "Title", theme);
        MatchTheme.ShowOnly(Harvest, "Image", theme);
        holder._times1.Parent!.Get<CommonTimer>()!.updateBySecond = StartTimer;
        holder._iMatchTypeIcon.Picture = MatchTheme.IconOf(theme);
        holder._activeTip.Text = holder._activeTip.Text.Replace("XX", GuildMatch.ActiveTypeStr, StringComparison.Ordinal)
            .Replace("YY", MatchTheme.WayToGather(theme), StringComparison.Ordinal);
    }

    private void ShowDay()
    {
        shownDay = GuildMatch.GetDayIndex();
        isShownFinal = IsFinal;
        holder._btm_finish.ActiveSelf = GuildMatch.IsOver;

        // The result stands where the cart was.
        holder._btm_Start.ActiveSelf = Harvest.ActiveSelf = !GuildMatch.IsOver;
        int played = GuildMatch.CurDayJoinTimes, left = GuildMatchProxy.JOINMAX - played;
        bool canPlay = GuildMatch.CanPlay();
        holder._tMultiple.Text = canPlay ? $"x{GuildMatch.CurRandomMutple}倍" : "";
        holder._tMultiple.Object.Parent!.ActiveSelf = canPlay;
        holder._tleftMatchNum.Text = canPlay ? $"今日还可挑战{left}/{GuildMatchProxy.JOINMAX}次" : "";

        var free = holder._btnStart.Object.Need("money");
        free.ActiveSelf = played < GuildMatchProxy.FREECOUNT;
        free.Need<Text>("num").Text = $"{GuildMatchProxy.FREECOUNT - played}/{GuildMatchProxy.FREECOUNT}";
        holder._btnStart.Object.Need<Text>("Text").Text = canPlay ? "开始挑战" : "明日再来";
        holder._btnStart.Interactive = canPlay;
    }

    /// <summary>Counts down, and follows when midnight passes and when the ranking is final.</summary>
    private void StartTimer()
    {
        if (Match?.id != shownMatch)
        {
            // The next match has begun, with another theme.
            Close();
            return;
        }

        ShowTimeLeft();
        if (shownDay == GuildMatch.GetDayIndex() && isShownFinal == IsFinal)
            return;

        ShowDay();
        SendCommand(Define.Notify.Guild_ActiveInit);
    }

    /// <summary>Until the match ends, and after that until the next one begins.</summary>
    private void ShowTimeLeft()
    {
        long now = KVX.Rule.Time.current, end = Match?.etimes ?? 0;
        long next = KVX.Rule.Time.AddDays(end, 1);
        holder._times1.ActiveSelf = end > now;
        holder._times2.ActiveSelf = end <= now;
        holder._activeDut1.Text = "活动时间：" + KVX.TimeUtil.DiffHourTime(now, end);
        holder._activeDut2.Text = next - now < 1 ? "活动已结束 " : $"活动已结束 {KVX.TimeUtil.DiffHourTime(now, next)} 后开启新活动";
    }

    /// <summary>In the match's own scene this opens the guild's chat again.</summary>
    private void Close()
    {
        Dismiss();
        if (Forms.CurrentScene != ProConst.GameScene.SCENE_YARD)
            SendInstanceCommand<OpenGuildCommand>();
    }

    private void Begin()
    {
        if (GuildMatch.CurDayJoinTimes >= GuildMatchProxy.FREECOUNT)
        {
            SendInstanceCommand<OpenGuildActivePayCmd>();
        }
        else if (GuildMatch.StartMatchs())
        {
            Dismiss();
            SendInstanceCommand<LogoutChatRoomCommand>();
        }
    }

    private void ShowOwnGuild()
    {
        if (GuildMatch.GuildMatch_Data.upLoadResponse is { } team)
            SendCommand(Define.Notify.Guild_ActiveRankPlayer, $"{Guild.guildID},{team.STE}");
    }

    /// <summary>Says in place of the ranking and of the result what has become of them.</summary>
    private void ShowHint(string hint) =>
        holder.EmptyTip.Need<Text>("Text").Text = holder._btm_finish.Need<Text>("Tips").Text = hint;

    private void ShowRanking(List<GuildActiveRankResData> guilds)
    {
        holder.EmptyTip.ActiveSelf = guilds.Count == 0;
        holder.EmptyTip.Need<Text>("Text").Text = "还没有公会上榜，来当第一个吧";
        rows.dataList = guilds;
        rows.NotifyDataChanged();
        if (guilds.Count == 0)
            holder._myself.ActiveSelf = false;

        string guild = Guild.guildID;
        if (guilds.Find(row => row.gid == guild) is not { } own)
            return;

        holder._myself.ActiveSelf = true;
        GuildActiveAdapter.Fill(new(holder._myself), own, GuildMatch.GetMyGuildRank());
    }

    private void ShowResult()
    {
        int rank = GuildMatch.GetMyGuildRank();
        bool isAmongBest = rank < BestRanks;
        bool isRewarded = isAmongBest && Match?.late != 1;
        string outlook = isRewarded ? IsFinal ? "奖励已通过邮件为您发送了。" : "奖励稍后会通过邮件发送。"
            : isAmongBest ? "下一轮一起争取奖励吧！"
            : "未进入前10名，下次努力吧！";
        holder._btm_finish.Need<Text>("Tips").Text =
            $"本轮活动您为公会收集了<color=#f23516ff>{GuildMatch.GetMyDevoteInGuild()}个</color>"
            + $"<color=#f23516ff>{GuildMatch.ActiveTypeStr}</color>\n您的公会获得了<color=#f23516ff>第{rank + 1}名</color>，{outlook}";

        var card = holder._btm_finish.Need("Image").Rect!;
        card.Offset = isRewarded ? new(0, -88.4f) : new(0, 18);
        card.SetHeight(isRewarded ? TallCard : LowCard);
        holder._btm_finish.Need("Awd").ActiveSelf = isRewarded;
        ShowPrizes(rank);
    }

    private void ShowPrizes(int rank)
    {
        var rewards = MatchTheme.RewardsOf(GuildMatch, rank);
        foreach (var (place, cell) in holder._btm_finish.Need("Awd/awds").Children.Index())
        {
            cell.ActiveSelf = place < rewards.Count;
            if (!cell.ActiveSelf)
                continue;

            cell.Need<Image>("Image").Picture = Rule.LoadGoodsSpriteById(rewards[place].type, rewards[place].id);
            cell.Need<Text>("Text").Text = $"{rewards[place].count}";
        }
    }
}
