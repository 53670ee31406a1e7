using System.Collections;
using ClientDefine;
using Engine;
using KVX;
using static ClientDefine.Store;
using static Review.MatchRoom;

namespace Review;

/// <summary>The ranking of the player's room. At the end of a round the player takes the prize here, and moves to another grade.</summary>
public sealed class MatchRankingDialog : Zodizi.BaseDialog
{
    /// <summary>The value for a player who has no place in the ranking.</summary>
    public const int Unranked = -2;

    private const int LooksOfOtherBoxes = 3;
    private const float RoomForOwnRow = 190;

    private CallRewardClick? rewardTaken;
    private WaitingDialog? waiting;
    private List<UserMatchLevelInfo> room = [];
    private int ownPlace;

    private static ResourceManager Records => ResourceManager.Instance;
    private static DialogManager Popups => DialogManager.Instance;

    public delegate void CallRewardClick(bool hasGradeMoved);

    public ListView rankingContent { get; set; } = null!;

    public MatchRankingItemController myRankingPanel { get; set; } = null!;

    public SceneObject giftPanel { get; set; } = null!;

    public ListView giftContent { get; set; } = null!;

    public Text myRankTextLabel { get; set; } = null!;

    public Text myRankText { get; set; } = null!;

    public Button getRewardButton { get; set; } = null!;

    /// <summary>How a place in the ranking changes the grade: 1 up, -1 down, 0 not at all. Places count from 1.</summary>
    public static int GetUpDownByRankingIdx(int rank) => Records.MatchRankUpDownRuleData switch
    {
        _ when rank < 1 => Unranked,
        var rule when rank <= rule.up => 1,
        var rule when rule.down > 0 && rank >= rule.down => -1,
        _ => 0,
    };

    /// <summary>The prize for a place, or null. Places count from 1.</summary>
    public static MatchRankReward? GetRewardByRankingIdx(int rank) =>
        Records.MatchRankRewardData.Find(band => band.pmin <= rank && rank <= band.pmax);

    /// <summary>Sets what runs when the player has taken the prize and seen it.</summary>
    public void SetCallRewardClick(CallRewardClick callback) => rewardTaken = callback;

    public void ReCheckData(MatchStatus status)
    {
        Object.Draw("lvl", ResourceManager.GameStore.LoadMatchGradeIcon((int)Record.grade));
        Object.Write("title", NameOf(Record.grade));
        myRankTextLabel.Text = status switch
        {
            MatchStatus.Matching => "目前排名   ",
            MatchStatus.EndCache => "上轮排名   ",
            _ => "上轮比赛已结束  最终排名   ",
        };
        StopRoutines();
        Run(RequestServerData());
    }

    /// <summary>Shows a ranking that the timer has fetched meanwhile.</summary>
    public void OnMatchRankRequestEnd() => SetData();

    protected override void OnDialogAwake()
    {
        DisableEsc();
        AddClick_Close("btn_close");
        giftPanel.Need<Button>("hiddenButton").AddClickMethod(() => giftPanel.ActiveSelf = false);
        getRewardButton.AddClickMethod(OnRewardClick);
        rankingContent.Show(0, row => Fill(row.Get<MatchRankingItemController>()!, row.Index));
        MatchTimerTool.OnMatchRankRequestEndHandler_const += OnMatchRankRequestEnd;
    }

    protected override void OnDialogStart() => ReCheckData(Record.matchStatus);

    protected override void OnDialogDestroy()
    {
        MatchTimerTool.OnMatchRankRequestEndHandler_const -= OnMatchRankRequestEnd;
        waiting.Alive()?.Dismiss();
    }

    /// <summary>
    /// The prizes that a text lists: "12,3|5,1" is three times row 12 of the mail rewards, and once row 5. Display and payment both use
    /// this list, so they always agree.
    /// </summary>
    private static List<(string Row, int Count)> Prizes(string text) =>
    [
        .. from prize in ThisFunction.SplitVerticalLine(text).Select(ThisFunction.SplitComma)
           where prize.Length > 1 && !Ware.IsOnlySold(prize[0])
           select (prize[0], QVFW.Cell.Number(prize[1])),
    ];

    // Round things fill their whole picture, so they are drawn smaller. Bowls and packets leave a margin, so they are drawn larger.
    private static float ScaleOf(string prize) => Ware.MailTypeOf(prize) switch
    {
        EmailRewardType.Coin or EmailRewardType.Star => 0.8f,
        EmailRewardType.Goods or EmailRewardType.PowerBottle or EmailRewardType.Fish or EmailRewardType.None => 1,
        _ => 1.2f,
    };

    // Requests the ranking. Without an answer the stored one is shown, so that the player can go on.
    private IEnumerator RequestServerData()
    {
        waiting ??= Popups.ShowWaitingDialog();
        yield return Record.matchRewardState == VerdictPending ? Verdict() : Answer(answered => Fetch(_ => answered()));
        MessageCenter.SendMessage(MatchDialog.MSG_MATCHDIALOG_MAINVIEW, MatchDialog.MSG_KEY_UPDATE_RANK);
        SetData();
        waiting.Dismiss();
        waiting = null;
    }

    private void SetData()
    {
        // The record's own list is emptied when the next round begins, which can be while this one is read.
        room = [.. MatchDialog.RankRoom()];
        ownPlace = OwnPlaceIn(room);
        myRankText.Text = ownPlace > 0 ? $"{ownPlace}" : "无";
        myRankingPanel.Object.ActiveSelf = ownPlace > 0;
        if (ownPlace > 0)
            Fill(myRankingPanel, ownPlace - 1);

        rankingContent.Refresh(room.Count);
        rankingContent.Object.Rect!.Stretch(21, 10, 21, bottom: ownPlace > 0 ? RoomForOwnRow : 10);
        Object.Need("rankingPanel/empty").ActiveSelf = room.Count == 0;
        ShowWayOut();
    }

    private void Fill(MatchRankingItemController row, int index)
    {
        row.InitData(room[index], index, GetUpDownByRankingIdx(index + 1), GetRewardByRankingIdx(index + 1), ProfileOf(room[index]));
        row.SetCallShowGiftPanel(ShowGiftView);
    }

    // Shows the button that takes the reward, or the one that closes. While the match's terms are missing, the reward would be empty, so it
    // can't be taken yet.
    private void ShowWayOut()
    {
        bool isDue = Record.IsNeedShowReward() && KnowsTerms;
        bool hasPrize = GetRewardByRankingIdx(ownPlace) != null;
        Object.Need("btn_close").ActiveSelf = !isDue;
        getRewardButton.Object.ActiveSelf = isDue;
        getRewardButton.Object.Need("Image").ActiveSelf = hasPrize;
        getRewardButton.Object.Need("Image1").ActiveSelf = !hasPrize;
    }

    private void ShowGiftView(string prizeText)
    {
        var prizes = Prizes(prizeText);
        giftPanel.ActiveSelf = true;
        giftContent.ShowCentered(prizes.Count, row =>
        {
            var (ware, id) = Ware.OfMail(prizes[row.Index].Row);
            row.Object.Draw("img", ware?.PictureOf(id) ?? World.Pictures.Load("Gift/bag")).LocalScale = new(ScaleOf(prizes[row.Index].Row));
            row.Object.Write("name", ware?.NameOf(id) ?? "");
            row.Object.Write("Text", $"x{prizes[row.Index].Count}");
        });
    }

    private void OnRewardClick()
    {
        int movement = ownPlace > 0 ? GetUpDownByRankingIdx(ownPlace) : 0;
        Record.grade = GradeAfter(movement);
        Record.matchRewardState = NothingDue;
        Save();
        Dismiss();

        if (GetRewardByRankingIdx(ownPlace) is not { prizes.Length: > 0 } band)
        {
            rewardTaken?.Invoke(movement != 0);
            return;
        }

        Prizes(band.prizes).ForEach(prize => GameRule.Order.Grant(prize.Row, prize.Count));
        var box = Popups.ShowPickUpDialog2();
        box.InitData(new Definition.Store.OpenBoxProduct { matchReward = band.prizes }, band.imgid + LooksOfOtherBoxes);
        box.OnDismiss(() => rewardTaken?.Invoke(movement != 0));
    }
}
