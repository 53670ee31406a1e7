/*
 * Runs the ranked match's screen from its opening to the entry into a level. OnDialogAwake wires
 * buttons, levels and timer events. OnDialogStart draws the stored state, then shows the ranking
 * if a reward is due, or else loads data through RequestServerData. That load sets isUpToDate,
 * which holds back ticks and status changes from touching the levels too early. A chosen level
 * passes through CommonEnter, and RequestRoom if there is no room yet, to StartRoom, which saves,
 * sends the scene message and dismisses the screen.
 */
using System.Collections;
using System.Numerics;
using ClientDefine;
using Engine;
using KVX;
using ZodiziHouseScene;
using static Review.MatchRoom;

namespace Review;

/// <summary>
/// The screen of the ranked match: the player's grade, the round's countdown, its five levels and the way to the ranking.
/// </summary>
public sealed partial class MatchDialog : Zodizi.BaseDialog
{
    public const string MSG_MATCHDIALOG_MAINVIEW = "Review.MatchDialog";

    /// <summary>Comes with the seconds for which power is still endless.</summary>
    public const int MSG_KEY_UPDATE_TIME_POWER_INFINATE = 1;
    public const int MSG_KEY_UPDATE_GRADE = 2;
    public const int MSG_KEY_UPDATE_RANK = 3;

    internal const int Nothing = 0, LevelResult = 1, EnergyRefill = 2;

    private const string Rules = "1.比赛模式中，剩余步数越多名次越高。\n2.每关都可以重玩，按照最好成绩计算名次。\n3.比赛模式中不能使用道具，中途退出无法保存进度。";

    private List<MatchLevelItem> levels = [];
    private MatchRankingDialog? ranking;
    private ShieldDialog? shield;

    /// <summary>How long the present status of the match still lasts; -1 before the first tick.</summary>
    private int secondsLeft = -1;

    /// <summary>
    /// What opens over the screen when it starts: <see cref="Nothing"/>, <see cref="LevelResult"/> or <see cref="EnergyRefill"/>.
    /// </summary>
    [NotASetting]
    public int showDialog { get; set; }

    /// <summary>
    /// Must be set, like rankButton, before OnDialogAwake runs, which uses both without a null
    /// check. The countdown is needed from OnDialogStart on.
    /// </summary>
    public MatchPower power { get; set; } = null!;

    public MatchCountdown countdown { get; set; } = null!;

    public Button rankButton { get; set; } = null!;

    private static DialogManager Popups => DialogManager.Instance;

    private static int PowerOfLevel => GameController.PowerOf(GameTypeEnum.GameMatchLevel);

    protected override void OnDialogAwake()
    {
        DisableEsc();
        AddClick_Back("Frame_Top/btn_back");
        Object.Need<Button>("Frame_Middle/icon1/help")
            .AddClickMethod(() => Popups.PopupMessageDialog2(Rules, DialogManager.PopupMessageType.Ok, showBackground: false));
        Object.Need<Button>("Frame_Middle/Level/icon/help").AddClickMethod(() => Popups.ShowMatchLevelHelpDialog());
        rankButton.AddClickMethod(() => ShowRankingDialog(reward: false, MatchStatus.FreeTime));
        levels = Object.GetAllBelow<MatchLevelItem>();
        // An item reports the number from its last Show, which is the level counted from 1.
        levels.ForEach(level => level.Entered = OnStartChallenge);
        // The message centre and the static timer events hold on to these handlers, so each one
        // added here needs its removal in OnDialogDestroy. Otherwise they would be called on a
        // destroyed screen.
        MessageCenter.AddMessageListener(MSG_MATCHDIALOG_MAINVIEW, OnMessage);
        PowerTimerTool.OnPowerTimerTickHandler_const += power.OnPowerTimeTick;
        MatchTimerTool.OnMatchTimerTickHandler_const += OnMatchTimerTick;
        MatchTimerTool.OnMatchStatusChangeHandler_const += OnMatchStateChange;
        MatchTimerTool.OnMatchRankRequestEndHandler_const += OnMatchRankRequestEnd;
    }

    protected override void OnDialogStart()
    {
        // The first tick is made by hand, so that the countdown and secondsLeft are filled before
        // the timer next fires.
        MatchTimerTool.GetCurrentMatchStatus(out var status, out int time, isOffline: false, onlyRead: true);
        OnMatchTimerTick(time, status);
        ChangeBackgroundColor(Record.matchStatus);
        ShowGrade();
        bool isRewardDue = Record.IsNeedShowReward();
        Log.Info(isRewardDue ? "OnDialogStart NeedShowReward" : "OnDialogStart normal");

        // Nothing is loaded in this case. The callbacks given to the ranking start the load, when
        // the reward is taken or the ranking is closed.
        if (isRewardDue)
            ShowRankingDialog(reward: false, MatchStatus.FreeTime);
        else
            Run(RequestServerData(showWaitingMode: false, getReward: false));

        // Checked apart from the reward, so this popup can open in addition to the ranking or the
        // loading page. LevelResult needs a GameCache to be present.
        if (showDialog == LevelResult)
            Popups.ShowMatchWinResultDialog().SetData(ResourceManager.Instance.GameCache!.DayResult_Match);
        if (showDialog == EnergyRefill)
            power.Refill();
    }

    private void ShowGrade()
    {
        int grade = (int)Record.grade;
        Object.Draw("Frame_Middle/Level/icon", ResourceManager.GameStore.LoadMatchGradeIcon(grade));
        Object.Write("Frame_Middle/Level/name", NameOf(Record.grade));
        Object.Need("Frame_Middle/doll").Get<matchdoll>()!.SetDoll(grade, up: false);
    }

    private void ChangeBackgroundColor(MatchStatus status) => Object.Need("bg/dusk").FadeTo(status == MatchStatus.Matching ? 0 : 1, 1);

    private void OnMatchTimerTick(int time, MatchStatus status)
    {
        secondsLeft = time;
        countdown.ShowMatchTime(time, status);
        Object.Write("Frame_Bottom/Score/label", IsCurrent ? "本轮评分" : "上轮评分");
        // ShowLevels can change and save the stored levels through MatchLevels.Follow, so ticks
        // leave them alone until the server's data are in.
        if (isUpToDate)
            ShowLevels();
    }

    private void ShowLevels()
    {
        MatchLevels.Follow(Record.matchStatus);
        // Items and scores are paired by index, so there must be at least as many scores as items.
        // The first caption invites the player to start until they have an entry; the second item,
        // i = 1, reads "关卡 2".
        for (int i = 0; i < levels.Count; i++)
            levels[i].Show(Record.levelScores[i], Record.matchStatus, i == 0 && OwnEntry == null ? "开始\n游戏" : $"关卡 {i + 1}");
    }

    private void OnMessage(MsgEvent message)
    {
        if (message is { what: MSG_KEY_UPDATE_TIME_POWER_INFINATE, obj: int seconds })
            power.ShowInfiniteTime(seconds);
        if (message.what == MSG_KEY_UPDATE_GRADE)
            ShowGrade();
        if (message.what == MSG_KEY_UPDATE_RANK)
            ShowRankInfo();
    }

    private void OnStartChallenge(int level)
    {
        if (MainViewMediator.CheckPower(PowerOfLevel))
            CommonEnter(level);
    }

    private void CommonEnter(int level)
    {
        // An entry alone is not enough: level 3 also needs at least three level ids. If either is
        // missing, RequestRoom fetches the room and then calls StartRoom itself.
        if (OwnEntry != null && Record.levelIds.Count >= level)
            StartRoom(level);
        else
            RequestRoom(level);
    }

    private void StartRoom(int level)
    {
        // The level counts from 1, while the lists count from 0. Both callers have checked that
        // levelIds reaches this level.
        Definition.Global.g_zodizi_match_level = level;
        var entered = Record.levelScores[level - 1];
        // Raises a negative score to 0. That doesn't open the next level, which needs a score
        // above 0.
        entered.highestScore = Math.Max(0, entered.highestScore);
        Save();
        // The message joins the level's id and the seconds left: id 1203 with 95 seconds left is
        // sent as "1203|95".
        MainViewMediator.Send(MainViewMediator.MSG_KEY_TO_SCENE_MATCH_LEVEL, $"{Record.levelIds[level - 1]}|{secondsLeft}");
        Dismiss();
    }

    /// <summary>Shows the price of a level as a rising bolt of power, and then enters the level.</summary>
    public IEnumerator DelayEnter(MatchLevelItem item, int level)
    {
        if (shield.Alive() == null)
            shield = Popups.ShowShieldDialog();

        yield return Wait.EndOfFrame;
        // A power tick ends by writing the player's stored power, which would overwrite the
        // reduced number that ShowSpent displays. Removing the handler again in OnDialogDestroy
        // does no harm.
        PowerTimerTool.OnPowerTimerTickHandler_const -= power.OnPowerTimeTick;
        power.ShowSpent(PowerOfLevel);

        var bolt = Object.Need("Frame_Bottom/power");
        // The position has to be set before the rise is built, because MoveYTo computes its target
        // from the bolt's position at that moment.
        bolt.Position = item.Object.Position;
        bolt.LocalScale = Vector3.Zero;
        bolt.ScaleTo(1, 0.2f).Ease(Ease.OutQuart);
        bolt.FadeTo(1, 0.2f).Ease(Ease.Linear).Then(() => bolt.FadeTo(0, 0.6f).After(0.2f).Ease(Ease.Linear));
        bolt.MoveYTo(bolt.LocalPosition.Y + 86, 0.6f).After(0.4f).Ease(Ease.Linear);
        // Covers the whole animation: the fade takes 0.2 + 0.2 + 0.6 seconds and the rise 0.4 +
        // 0.6.
        yield return Wait.Seconds(1);
        CommonEnter(level);
    }

    private void OnMatchStateChange(MatchStatus status, MatchStatus lastStatus)
    {
        ChangeBackgroundColor(status);
        // A change during a load needs no handling beyond the background, as the load checks the
        // status and redraws the levels itself.
        if (!isUpToDate)
            return;

        Log.Info($"--OnMatchStateChange-- lastStatus:{lastStatus} status:{status} matchRewardState:{Record.matchRewardState}");
        bool isRoundOver = Record.matchRewardState > NothingDue;
        bool tookPart = OwnEntry != null;
        // The "or" belongs to the pattern, so a finished round and an own entry are required for
        // both of the earlier statuses.
        if (isRoundOver && tookPart && lastStatus is MatchStatus.Matching or MatchStatus.EndCache)
        {
            Log.Info($"NeedShowReward matchRewardState {(lastStatus == MatchStatus.EndCache ? "online" : "lock screen offline")} reward");
            ShowRankingDialog(reward: true, lastStatus);
            return;
        }

        if (!isRoundOver)
            Log.Info("no NeedShowReward， normal change");
        else
            Log.Info(tookPart ? "NeedShowReward matchRewardState no popup dialog" : "NeedShowReward no join match");

        // A new round starts without the scores and players of the last one. A player who was just
        // shown a reward has returned above, and gets the same reset on taking it.
        if (status == MatchStatus.Matching)
            InitializeMatching();

        if (isRoundOver && !tookPart)
        {
            // There is no prize to wait for, so the next round is requested at once.
            Record.matchRewardState = NothingDue;
            Run(RequestServerData(showWaitingMode: true, getReward: false));
        }
    }

    /// <param name="reward">Whether a round has just ended. A ranking that is open already is then updated.</param>
    public void ShowRankingDialog(bool reward, MatchStatus lastStatus)
    {
        if (ranking.Alive() is { } open)
        {
            Log.Info("use exist ranking dialog");
            if (reward)
                open.ReCheckData(lastStatus);

            return;
        }

        Log.Info("show new ranking dialog");
        ranking = Popups.ShowMatchRankingDialog();
        // The old round is cleared before the request. With getReward set, RequestServerData also
        // asks for a ranking of the current issue if no match is on.
        ranking.SetCallRewardClick(_ =>
        {
            InitializeMatching();
            Run(RequestServerData(showWaitingMode: true, getReward: true));
        });

        // A player who can't take the reward yet closes the ranking. The match's data have to be loaded then.
        ranking.OnDismiss(() =>
        {
            // With isUpToDate set, the screen has its data and needs no second load. The screen
            // may be gone before the ranking closes, hence the check on this.
            if (Record.IsNeedShowReward() && !isUpToDate)
                this.Alive()?.Run(RequestServerData(showWaitingMode: false, getReward: false));
        });
    }

    private void InitializeMatching()
    {
        MatchLevels.ClearCurrentScoreData();
        Record.userRankList.Clear();
        ShowRankInfo();
    }

    private void OnMatchRankRequestEnd()
    {
        // An answer that arrives during a load is dropped, since RequestServerData calls
        // ShowRankInfo when its own requests are done.
        if (!isUpToDate)
            return;

        Log.Info("--Match:OnMatchRankRequestEnd--");
        ShowRankInfo();
    }

    private void ShowRankInfo()
    {
        Log.Info("--ShowRankInfo--");
        var own = OwnEntry;
        // Has to come before ShowLevels, which draws the ids, scores and places updated here.
        // Without an own entry it locks the first level, and Follow, called in ShowLevels, opens
        // it again while a round is running.
        MatchLevels.CheckLevelScores(own);
        rankButton.Interactive = own != null;
        ShowRoomPosition(own);
        ShowLevels();
    }

    private void ShowRoomPosition(Store.UserMatchLevelInfo? own)
    {
        // RankRoom also stores the sorted list back in the record, so the place is counted in the
        // same order that the record keeps.
        rankButton.Object.Write("Text", own == null ? "未参赛" : $"{(IsCurrent ? "排名" : "上轮排名")} {OwnPlaceIn(RankRoom())}");
        Object.Write("Frame_Bottom/Score/Dot/num", $"{own?.allScore ?? 0}");
    }

    protected override void OnDialogDestroy()
    {
        // These popups are dialogs of their own and would stay open over the next scene. Either
        // may be closed already, which Alive filters out.
        waiting.Alive()?.Dismiss();
        shield.Alive()?.Dismiss();
        MessageCenter.RemoveMessageListener(MSG_MATCHDIALOG_MAINVIEW, OnMessage);
        PowerTimerTool.OnPowerTimerTickHandler_const -= power.OnPowerTimeTick;
        MatchTimerTool.OnMatchTimerTickHandler_const -= OnMatchTimerTick;
        MatchTimerTool.OnMatchStatusChangeHandler_const -= OnMatchStateChange;
        MatchTimerTool.OnMatchRankRequestEndHandler_const -= OnMatchRankRequestEnd;
    }

    /// <param name="powerTime">As <see cref="MatchPower.OnPowerTimeTick"/> takes it.</param>
    /// <param name="matchTime">Is not used: the countdown of the match has its own clock.</param>
    public void SetTimerData(int powerTime, int infinatePowerTime, int matchTime)
    {
        power.OnPowerTimeTick(powerTime);
        power.ShowInfiniteTime(infinatePowerTime);
    }
}
