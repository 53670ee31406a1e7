/*
 * Shows the season's main page and runs its countdown. UpdateDuanweiInfo hands over the season's
 * data and draws grade and place; from then on Tick reads the kept object, writing a changed
 * ticket count at once and going through Count and Announce once a second. The form decides
 * nothing about the buttons itself: it invokes its actions, which ShopCompetitionUIFormMediator
 * fills in. Until the first data has come, Tick does nothing.
 */
using System.Numerics;
using Aniamte;
using Dialog3D;
using Engine;
using QVFW;
using static LevelScene.TemplateParts;

namespace ShopCompetitionScene;

/// <summary>The season's first screen: grade and place, tickets, and how long the season lasts.</summary>
public sealed class ShopCompetitionUIForm : PageForm
{
    /// <summary>
    /// The hint shows from place 21 up to and including 99, and only below grade 5: place 20 or 100
    /// hides it, and so does grade 5 at any place.
    /// </summary>
    private const int HintFrom = 21;
    private const int HintTo = 99;
    private const int HighestGrade = 5;

    /// <summary>
    /// The object that was handed over, not a copy. Count adds the passed seconds to its dtime, so
    /// whoever else holds it sees the time move on.
    /// </summary>
    private ShopCompetitionData? curData;
    private int shownGrade = 1;
    /// <summary>
    /// Starts at -1, so that a first count of 0 differs and is written too.
    /// </summary>
    private int shownTickets = -1;
    /// <summary>
    /// Null until the first counted tick, which therefore passes 0 seconds but still fills in the
    /// texts.
    /// </summary>
    private int? lastSecond;

    /// <summary>The awards of the last season were offered since this one has begun.</summary>
    private bool hasOfferedAwards;

    /// <summary>The season is over, and the server was asked for the next one.</summary>
    private bool hasAskedAnew;

    [NotASetting] public Action? StartAction { get; set; }

    [NotASetting] public Action? BackAction { get; set; }

    [NotASetting] public Action? AwardAction { get; set; }

    [NotASetting] public Action? RankAction { get; set; }

    [NotASetting] public Action? ExchngeAction { get; set; }

    /// <summary>The awards of the last season are waiting.</summary>
    [NotASetting] public Action? SettmentAction { get; set; }

    [NotASetting] public Action? ConfirmBuyAction { get; set; }

    /// <summary>The season is over.</summary>
    [NotASetting] public Action? TimeOutAction { get; set; }

    private SceneObject Tip => Part("Tip");

    public override void OnReturnEvent() => BackAction?.Invoke();

    /// <summary>
    /// Shows grade and place. The trophy celebrates a higher grade than before, and returns to the first after a lower one.
    /// </summary>
    public void UpdateDuanweiInfo(ShopCompetitionData data)
    {
        curData = data;
        Object.Write("Center/rank/duanweiText", SeasonRows.NameOf(data.duanwei));
        // Place 999 is still written as it is; from 1000 on the text stays at 999+.
        Object.Write("Center/rank/numText", data.rankNum < 1000 ? $"当前第{data.rankNum}名" : "当前第999+名");
        Object.Paint("Center/rankbg/rankicon", ProConst.CommonLoad.LoadDuanWeiIcon($"{data.duanwei}"));

        SeasonWay.Show(Part("Center/road"), data.duanwei, data.rankNum, data.rankNum);
        Object.Write("Center/prospect", SeasonWay.ProspectOf(data.duanwei, data.rankNum));

        var doll = Part("Center/rankrole/doll").Get<matchdoll>()!;
        // Compares with the grade shown last, so shownGrade may only be overwritten afterwards.
        // With 2 shown, a 3 sets the doll with true, another 2 sets it with false, and a 1 resets
        // it.
        if (data.duanwei < shownGrade)
            doll.ResetDoll();
        else
            doll.SetDoll(data.duanwei, data.duanwei > shownGrade);

        shownGrade = data.duanwei;
        ShowHint(data is { rankNum: >= HintFrom and <= HintTo, duanwei: < HighestGrade });
    }

    public void ShowTip()
    {
        Tip.ActiveSelf = true;
        Tip.GetOrAdd<PopupAniamte>().ShowAnimate();
    }

    public void HideTip()
    {
        // Tip is switched off by the delayed call, not within this method, so it is still active
        // when HideTip returns.
        Tip.GetOrAdd<PopupAniamte>().CloseAnimate();
        After(0.001f, () => Tip.ActiveSelf = false);
    }

    protected override void InitForm()
    {
        HearBackKey();
        Own(new ShopCompetitionUIFormMediator(this));
        // The first data is compared with the saved grade, so a rise since the last save is
        // celebrated, while an unchanged grade is not.
        shownGrade = SeasonProxies.Saved.duanwei;
        Tip.GetOrAdd<PopupAniamte>();
    }

    /// <summary>
    /// The lambdas look up the action at the click, not here, so actions may be set, replaced or
    /// cleared after the buttons are wired. A click without an action does nothing.
    /// </summary>
    protected override void RegisterComponent()
    {
        (string Button, Action Act)[] buttons =
        [
            ("ButtonStart", () => StartAction?.Invoke()),
            ("ButtonBack", () => BackAction?.Invoke()),
            ("ButtonAward", () => AwardAction?.Invoke()),
            ("ButtonRank", () => RankAction?.Invoke()),
            ("ButtonExChange", () => ExchngeAction?.Invoke()),
            ("Tip/Button", () =>
            {
                ConfirmBuyAction?.Invoke();
                HideTip();
            }),
        ];
        Array.ForEach(buttons, entry => OnClick(entry.Button, ClickSound, entry.Act));
    }

    protected override void Tick()
    {
        if (curData == null)
            return;

        // Stands before the check of the second, so a changed count does not wait for the next
        // full second.
        ShowTickets(curData.MatchTicket);
        int now = (int)TimeHelper.realtimeSinceStartup;
        if (now == lastSecond)
            return;

        // Seconds count that the game slept through, too.
        int passed = now - (lastSecond ?? now);
        // Kept before Count runs, so seconds that pass while the season is unknown are dropped and
        // not added later. After 100, a tick at 107 counts 7.
        lastSecond = now;
        Count(curData, passed);
    }

    private void Count(ShopCompetitionData data, int passed)
    {
        var clock = new SeasonClock(data);
        if (!clock.IsKnown)
        {
            // The first text sends the player to the start button, because a start without a known
            // season asks the server for it again.
            Object.Write("TimeText", data.isUntold ? "没收到赛季信息，请点「开始挑战」再试" : ServerTexts.Waiting);
            Object.Write("Top/Image/Time", "--:--:--");
            return;
        }

        data.dtime += passed;
        Object.Write("TimeText", clock.Label);
        Object.Write("Top/Image/Time", clock.Remaining);
        // Just one of the two buttons is visible: the dead one while the season is settling, the
        // live one otherwise. An unknown season leaves both as they were.
        Object.Show("ButtonStart", !clock.IsSettling);
        Object.Show("ButtonStartUnEnable", clock.IsSettling);
        Announce(clock);
    }

    /// <summary>Reports once that the season is over, and once that the awards of the last one are waiting.</summary>
    private void Announce(SeasonClock clock)
    {
        // The flag follows IsNextKnown, so only a change gets in here. Turning true reports the
        // end once and allows a new offer of awards; turning false merely rearms the report, and
        // the awards are looked at a second later at the earliest.
        if (clock.IsNextKnown != hasAskedAnew)
        {
            hasAskedAnew = clock.IsNextKnown;
            if (!hasAskedAnew)
                return;

            hasOfferedAwards = false;
            TimeOutAction?.Invoke();
        }
        else if (!clock.IsSettling && !clock.IsOver && !hasOfferedAwards && !SeasonProxies.Saved.isShowSettment)
        {
            hasOfferedAwards = true;
            SettmentAction?.Invoke();
        }
    }

    private void ShowTickets(int count)
    {
        if (count == shownTickets)
            return;

        shownTickets = count;
        Object.Write("btn_goldenDriedFish/Text", MoneyCostOutput.ToText(count));
    }

    private void ShowHint(bool isShown)
    {
        var hint = Part("levelup");
        // Without this check, each update of the data would start the endless animations anew on a
        // hint that is already visible.
        if (hint.ActiveSelf == isShown)
            return;

        hint.ActiveSelf = isShown;
        if (!isShown)
            return;

        hint.ScaleTo(1.1f, 1).From(1).After(0.1f).Ease(Ease.InOutCubic).Loop(mode: LoopMode.PingPong);
        // Opposite signs tilt the two pictures to opposite sides.
        Swing("Image", -4);
        Swing("Image (2)", 4);

        void Swing(string picture, float degrees) => hint.Need(picture).TurnTo(new Vector3(0, 0, degrees), 1)
            .After(0.1f).Ease(Ease.OutExpo).Loop(mode: LoopMode.PingPong);
    }
}
