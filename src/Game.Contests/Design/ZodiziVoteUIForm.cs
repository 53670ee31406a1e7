using System.Globalization;
using Davo3VScene;
using Engine;
using Gloabal;
using QVFW;
using static LevelScene.TemplateParts;

namespace RareviZudiriMatchScene;

/// <summary>
/// Where the player judges others. It shows the theme with the day's rewards, then one pair after another, and after each vote how both
/// designs stand. To agree with most of the others is a good vote.
/// </summary>
public sealed partial class ZodiziVoteUIForm : PageForm
{
    private const string ThemePage = "UI1";

    /// <summary>The pair to judge. It lies over the theme.</summary>
    private const string PairPage = "UI2";

    /// <summary>What has come of a vote. It lies over the pair.</summary>
    private const string ResultPage = "UI3";

    private const float TimeOfResult = 3;
    private const float TimeToGrow = .3f;
    private const float ScaleLength = 800;
    private const float HeartRise = 200;

    private RareviZudiriMatchData? curData;
    private Countdown? untilResult;

    /// <summary>The designs to whose result the countdown leads.</summary>
    private VoteInfo? awaited;
    private VotePair pair;

    /// <summary>Leads on to the next pair, when the result has been shown long enough.</summary>
    private Routine? leadOn;

    public Action? OpenVoteAction { get; set; }

    public Action<UpdateVoteReqest>? VoteUp { get; set; }

    public Action<UpdateVoteReqest>? VoteDown { get; set; }

    public Action? VoteStarAction { get; set; }

    /// <summary>Fetches other designs, and then comes back with <see cref="ShowMain"/>.</summary>
    public Action? ReloadVoteData { get; set; }

    public Action? UpdateVoteRedDot { get; set; }

    /// <summary>Gets the design, its picture and its room.</summary>
    public Action<string, string, string>? reportSubmit { get; set; }

    private static RareviZudiriMatchArchiveProxy Archive => RareviZudiriMatchArchiveProxy.Current;

    private static RareviZudiriMatchDataProxy Contest =>
        (RareviZudiriMatchDataProxy)Facade.GetInstance().RetrieveProxy(RareviZudiriMatchDataProxy.NAME)!;

    private VoteInfo? Batch => curData?.voteInfoResponse?.STE;

    /// <summary>
    /// Whether the result of the designs is out, so that votes on them no longer count. Designs may also come without a time of their own.
    /// </summary>
    private bool IsJudged => awaited is { date1: var told, date2: var due } && due > told && untilResult!.IsOver;

    private string[] Pairs => (Batch?.team ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries);

    protected override void InitForm()
    {
        StandAsPage();
        ResolutionManager.LowerUINotch(Object);
        Own(new ZodiziVoteUIFormMediator(this));
        AtEachDay(() =>
        {
            if (curData != null)
                ShowMain(curData);
        });
        Contest.voteInfoIdx = 0;
        foreach (string panel in (string[])[ThemePage, PairPage, ResultPage, "themetip"])
            Object.Show(panel, false);
    }

    protected override void RegisterComponent()
    {
        OnClick("ButtonClose", ClickSound, Leave);
        OnClick("ButtonVote", ClickSound, () => OpenVoteAction?.Invoke());
        OnClick("work1", "Match_Vote", () => Vote(0));
        OnClick("work2", "Match_Vote", () => Vote(1));
        SelfFunction.AddClickListener(Part("_UIMasbg").Get<Button>(), AutoNextDesigin, ClickSound);
        OnClick("BtnBack", ClickSound, LeaveVotes);
        OnClick("BtnTip", ClickSound, ShowThemeContent);
        OnClick("UI2/works/BtnSubmitUp", ClickSound, () => Report(pair.UpperId));
        OnClick("UI2/works/BtnSubmitDown", ClickSound, () => Report(pair.LowerId));

        for (int k = 0; k < VoteRewards.Count; k++)
        {
            int index = k;
            OnClick(BoxOf(k) + "/btnbox", ClickSound, () => GetVoteReward(index));
            OnClick(BoxOf(k) + "/boxawd", ClickSound, () => ShowVoteAwd(index, Part(BoxOf(index))));
        }
    }

    private static string BoxOf(int index) => $"UI1/awd/star/Image{index + 1}/box{index + 1}";

    public void ShowMain(RareviZudiriMatchData data)
    {
        curData = data;
        if (Batch != awaited)
            FollowBatch();

        Object.Show(ThemePage, true);
        ShowTheme();
        ShowRewards();
    }

    private void FollowBatch()
    {
        awaited = Batch;
        untilResult = awaited == null ? null : new Countdown(awaited.date1, awaited.date2);

        // Others have taken the place of designs that were being judged at midnight.
        if (Part(PairPage).ActiveSelf)
            ShowNextPair();
    }

    private void ShowTheme()
    {
        Object.Write("ui1Title", Batch?.labels ?? "今天的作品都评完啦");
        Object.Write("ui1des", Batch?.labelcontent ?? "");
        if (Batch == null)
            Object.Write("ui1TitleTime", "");

        // The more tickets a design for this theme costs, the more stars.
        int tickets = VoteResult.Number(Batch?.ticket);
        Object.Show("Level2", tickets > 20);
        Object.Show("Level3", tickets > 40);
        ShowKitchen(Batch?.maketype);
    }

    /// <summary>Doughnuts and cakes have pictures of their own. Coffee, popsicles and ice cream share one place.</summary>
    private void ShowKitchen(string? maketype)
    {
        string shown = maketype is "2" or "3" ? maketype : "1";
        foreach (string kind in (string[])["1", "2", "3"])
            Object.Show("TypeImg" + kind, kind == shown);

        Part("TypeImg1").Get<Image>()!.Source = maketype switch { "4" => "Dish/59", "5" => "Dish/icecream", _ => "Dish/73" };
    }

    private void ShowRewards()
    {
        Archive.FollowDay();
        int stars = Archive.RareviZudiriMatch_Archive.voteStars;
        Object.Write("ui1voteCount", $"今日优秀投票:{stars}");
        Part("progress").Get<Slider>()!.Value = stars / (float)Math.Max(1, Archive.GetVoteMaxNum());

        for (int k = 0; k < VoteRewards.Count; k++)
            ShowBox(k, stars);
    }

    private void ShowBox(int index, int stars)
    {
        var box = Part(BoxOf(index));
        bool isReached = stars >= Archive.GetVoteAwdNum(index);
        bool waits = isReached && VoteRewards.IsWaiting(index);
        box.Show("btnbox", waits);
        box.Show("boxawd", !waits);
        box.Show("btnGeted", isReached && !waits);

        if (waits)
        {
            box.Part("btnbox").Get<Timeline>()?.Play();
            UpdateVoteRedDot?.Invoke();
        }

        if (ProxyCollection.cfDataProxy.data?.datas.ElementAtOrDefault(index) is not { } row)
            return;

        int most = Archive.GetVoteMaxNum();
        var place = box.Parent!;
        place.Rect!.Offset = new(most == 0 ? 0 : (int)(row.num * 100 / most * ScaleLength) / 100, 0);
        place.Write("Text", $"{row.num}");
    }

    protected override void Tick()
    {
        if (untilResult?.HasMoved() != true)
            return;

        Object.Write("ui1TitleTime", "距离结果发布：" + untilResult.Text);
        if (IsJudged && untilResult.HasJustEnded())
            ReloadVoteData?.Invoke();
    }

    /// <summary>Shows what a box holds, on the page of the theme: the player may go on to the votes meanwhile.</summary>
    public void ShowVoteAwd(int index, SceneObject clicked)
    {
        var goods = Prizes.Read(VoteRewards.PrizeOf(index), curData!.shopLevel);
        if (goods.Count == 0)
            return;

        var view = new RewardViewData { title = "投票奖励", list = Prizes.ToView(goods) };
        ShowRewardTool.ShowTip(Part(ThemePage), view, clicked, index == VoteRewards.Count - 1 ? -100 : 0, 2);
    }

    /// <summary>Takes the reward of a box.</summary>
    public void GetVoteReward(int index)
    {
        if (!VoteRewards.Has(index) || !VoteRewards.IsWaiting(index))
            return;

        Archive.SaveVoteAwdProgress(VoteRewards.VotesOf(index));
        ShowMain(curData!);
        Contest.SetAndShowReward(VoteRewards.PrizeOf(index));
        UpdateVoteRedDot?.Invoke();
    }

    /// <summary>Shows the next pair of designs to judge.</summary>
    public void ShowDesignInfo(RareviZudiriMatchData data)
    {
        curData = data;
        if (Contest.voteInfoIdx >= Pairs.Length)
        {
            // The next batch didn't come when the last one was done.
            ReloadVoteData?.Invoke();
            return;
        }

        Object.Show(PairPage, true);
        ShowNextPair();
    }

    private void ShowNextPair()
    {
        string[] pairs = Pairs;
        if (Contest.voteInfoIdx >= pairs.Length)
            return;

        pair = VotePair.Read(pairs[Contest.voteInfoIdx], Batch?.list);
        Object.Write("votenum", $"{Contest.voteInfoIdx}/{pairs.Length}");
        Object.Write("themetip/desc", Batch!.labelcontent ?? "");
        Object.Write("titleText", Batch.labels ?? "");
        foreach (string text in (string[])["upid", "reupid"])
            Object.Write(text, pair.UpperId);
        foreach (string text in (string[])["downid", "redownid"])
            Object.Write(text, pair.LowerId);

        ShowWork("work1", pair.Upper);
        ShowWork("work2", pair.Lower);
    }

    private void ShowWork(string image, VoteData design) =>
        DesignParts.ShowDesign(Part(image), Part(image + "load"), design.imgs);

    /// <summary>Shows the theme's description for a moment.</summary>
    public void ShowThemeContent()
    {
        var tip = Part("themetip");
        tip.StopTweens();
        tip.ActiveSelf = true;
        tip.LocalScale = new(.001f);
        tip.ScaleTo(1, .3f);
        tip.ScaleTo(.001f, .3f).After(2.3f).Then(() => tip.ActiveSelf = false);
    }

    /// <param name="side">0 for the upper design, 1 for the lower.</param>
    public void Vote(int side)
    {
        string[] pairs = Pairs;
        if (Part(ResultPage).ActiveSelf || curData == null || Contest.voteInfoIdx >= pairs.Length)
            return;

        if (IsJudged)
        {
            ReloadVoteData?.Invoke();
            return;
        }

        Contest.voteInfoIdx++;
        Object.Write("votenum", $"{Contest.voteInfoIdx}/{pairs.Length}");
        bool isForUpper = side == 0;
        FlyHeart(isForUpper ? "upid" : "downid");

        var vote = new UpdateVoteReqest
        {
            uid = curData.uid,
            sid = curData.serverid,
            roomid = VoteResult.Number(Batch!.roomid),
            succesid = VoteResult.Number(isForUpper ? pair.UpperId : pair.LowerId),
            failid = VoteResult.Number(isForUpper ? pair.LowerId : pair.UpperId),
        };
        (isForUpper ? VoteUp : VoteDown)?.Invoke(vote);
        ShowScore(isForUpper);
        leadOn = After(TimeOfResult, AutoNextDesigin);
    }

    /// <summary>A heart rises from the design that was chosen.</summary>
    private void FlyHeart(string idText)
    {
        var heart = Part("UI2/works/BtnUp/Image").Clone(Part(idText).Parent!);
        heart.ActiveSelf = true;
        heart.Rect!.Offset = default;
        heart.LocalScale = new(1);
        heart.ScaleTo(1.3f, .3f);
        heart.MoveYTo(heart.LocalPosition.Y + HeartRise, .3f).After(.05f);
        heart.FadeTo(0, .3f);
        heart.Destroy(.36f);
    }

    /// <summary>Shows how both stand, the vote that was just given included.</summary>
    private void ShowScore(bool isForUpper)
    {
        Object.Show(ResultPage, true);
        double upper = ShowDesigner("p1", "scoreup", pair.Upper, isChosen: isForUpper);
        double lower = ShowDesigner("p2", "scoredown", pair.Lower, isChosen: !isForUpper);
        Part("Toggleup").Get<Toggle>()!.SetQuietly(isForUpper);
        Part("Toggledown").Get<Toggle>()!.SetQuietly(!isForUpper);

        bool isGood = isForUpper ? upper >= lower : lower >= upper;
        Object.Show("nice1", isGood && isForUpper);
        Object.Show("nice2", isGood && !isForUpper);
        foreach (var part in Part(ResultPage).GetAllBelow<Aniamte.PopupAniamte>())
            part.ShowAnimate(TimeToGrow);
        if (isGood)
            VoteStarAction?.Invoke();
    }

    private double ShowDesigner(string place, string scoreText, VoteData design, bool isChosen)
    {
        int wins = VoteResult.Number(design.success) + (isChosen ? 1 : 0);
        int losses = VoteResult.Number(design.fails) + (isChosen ? 0 : 1);
        double score = VoteResult.GetVoteScore(wins + losses, wins);
        var shown = Part(place);
        shown.Write("nick", DesignParts.NameOf(design.names));
        shown.Paint("player/viewport/icon", Rule.LoadPlayerHead(design.headid));
        shown.Write("Hot/Text", $"人气 {wins}");
        shown.Show("voteResult/sucess", isChosen);
        shown.Show("voteResult/fail", !isChosen);
        DesignParts.FillStars(shown.Part("star"), score);
        Object.Write(scoreText, score.ToString("f2", CultureInfo.InvariantCulture));
        return score;
    }

    public void AutoNextDesigin()
    {
        leadOn?.Stop();
        leadOn = null;
        if (!Part(ResultPage).ActiveSelf)
            return;

        Object.Show(ResultPage, false);

        if (Contest.voteInfoIdx < Pairs.Length)
        {
            ShowNextPair();
            return;
        }

        ReturnToTheme();
        if (IsGuided)
            Davo3V4GuideCommand.StartGuide(GuideType.Sweet1);
    }

    /// <summary>Leads back to the theme, and fetches other designs if all of these are judged.</summary>
    private void ReturnToTheme()
    {
        Object.Show(PairPage, false);
        ShowMain(curData!);
        if (Contest.voteInfoIdx >= Pairs.Length)
            ReloadVoteData?.Invoke();
    }

    // A guide that was cut off must not keep the player here.
    private static bool IsGuided => GuideCommand.GetCurrentGuide() == GuideType.Sweet1;

    private void Report(string id) => reportSubmit?.Invoke(id, Batch?.list?.GetValueOrDefault(id)?.imgs ?? "", Batch?.roomid ?? "");

    /// <summary>From the votes the back key leads to the theme, as the arrow there does.</summary>
    public override void OnReturnEvent()
    {
        if (Part(PairPage).ActiveSelf)
            LeaveVotes();
        else
            Leave();
    }

    private void LeaveVotes()
    {
        if (IsGuided)
        {
            var tip = new TipData("正在引导中，请不要退出", BgColorEnum.Light, LineEnum.SingleLine);
            Facade.GetInstance().SendDisposableCommand<ShowTipCommand>(tip);
            return;
        }

        leadOn?.Stop();
        Object.Show(ResultPage, false);
        ReturnToTheme();
    }

    private void Leave()
    {
        UpdateVoteRedDot?.Invoke();
        CloseUIForm();
    }

    /// <summary>The ids of two designs, and what is known of them.</summary>
    private readonly record struct VotePair(string UpperId, string LowerId, VoteData Upper, VoteData Lower)
    {
        public static VotePair Read(string text, Dictionary<string, VoteData>? designs)
        {
            string[] ids = text.Split(':');
            string upper = ids[0];
            string lower = ids.ElementAtOrDefault(1) ?? "";
            return new VotePair(upper, lower, Find(upper), Find(lower));

            VoteData Find(string id) => designs?.GetValueOrDefault(id) ?? new();
        }
    }
}
