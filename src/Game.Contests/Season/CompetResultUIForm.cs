using Engine;
using QVFW;
using static LevelScene.TemplateParts;
using static ShopCompetitionScene.ProConst.Notify;
using static ShopCompetitionScene.ProConst.NotifyType;

namespace ShopCompetitionScene;

/// <summary>Shows how a match ended. A tap anywhere goes on.</summary>
public sealed class CompetResultUIForm : SeasonPage
{
    private const float SlideTime = 1;
    private const float SlideDelay = 0.5f;
    private const float InfoHeight = -135;

    /// <summary>The old badge is seen for a moment before the new one takes its place.</summary>
    private const float RiseDelay = 0.9f;

    private const float ClimbDelay = SlideDelay + SlideTime;
    private const float ClimbTime = 0.9f;

    /// <summary>By what share of the winner's points a match is lost at most that was close.</summary>
    private const double CloseMatch = 0.1;

    private OppoPlayer? winner; // who has beaten the player
    private Practice? lesson;

    [NotASetting]
    public Action? ConfirmAction { get; set; }

    public void ShowView(ShopCompetitionData season)
    {
        bool isWon = season.vsResult == 1;
        Object.Show("rank0", !season.isRankChanged);
        Object.Show("rank1", season.isRankChanged);
        Object.Show("Win", isWon);
        Object.Show("Failed", !isWon);
        AudioComponent.PlayClipAtPoint(isWon ? "Level_Win" : "Level_Fail", SoundTypeEnum.Sound);
        Object.Write("award/name", "勋章");
        Object.Write("redNum/Text", $"{SeasonProxies.ResultAwards.GetAwardNum(season.duanwei, season.vsResult)}");
        Object.Write("btmrank", $"{season.rankNum}");
        Object.Write("grade", SeasonRows.NameOf(season.duanwei));
        Object.Paint("gradeIcon", ProConst.CommonLoad.LoadDuanWeiIcon($"{season.duanwei}"));
        ShowClimb(season);
        if (season.HasRisen)
            ShowRise(season.duanwei);

        winner = isWon ? null : SeasonProxies.Season.GetSelectOppoPlayer();
        ShowLesson();

        Part("btminfo").MoveYTo(InfoHeight, SlideTime).After(SlideDelay);
        if (isWon)
            World.Templates.Make("Effects/Confetti", Part("Burst"));
    }

    private void ShowRise(int grade)
    {
        Object.Write("Win/words", $"晋级{SeasonRows.NameOf(grade)}");
        if (SeasonTheme.TellChange(grade) is { Length: > 0 } change)
            Object.Write("prospect", change);

        Object.Show("cup", false);
        var badge = Part("badge");
        badge.ActiveSelf = true;
        badge.Get<matchdoll>()!.SetDoll(grade - 1, up: false);
        After(RiseDelay, () =>
        {
            badge.Get<matchdoll>()!.SetDoll(grade, up: true);
            AudioComponent.PlayClipAtPoint("Get_Reward");
        });
    }

    private void ShowClimb(ShopCompetitionData season)
    {
        if (season is { duanwei: CompetResultCommand.HighestGrade, rankNum: 1, isRankChanged: true })
            Object.Write("Win/words", "登上榜首");

        // The way through a new grade begins at its foot.
        int before = season.HasRisen ? season.rankNum : season.placeBefore;
        SeasonWay.Show(Part("road"), season.duanwei, before, season.rankNum);
        Object.Write("prospect", SeasonWay.ProspectOf(season.duanwei, season.rankNum));

        // What was gained grows when it has come into sight.
        var gained = Part("road/Fill").Get<Image>()!;
        float share = gained.FillAmount;
        gained.FillAmount = Part("road/own").Get<Image>()!.FillAmount;
        World.Tweens.Value(gained.FillAmount, share, ClimbTime, now => gained.FillAmount = now, gained.Object).After(ClimbDelay);
    }

    /// <summary>Tells whoever has lost by how much, and what would have helped most.</summary>
    private void ShowLesson()
    {
        if (winner == null)
            return;

        var season = SeasonProxies.Season;
        long lack = winner.Score - season.ShopCompetition_Data!.Score;
        bool wouldWin = LineUpOffer.BestScore(season) > winner.Score;
        lesson = wouldWin ? null : Practice.All().MaxBy(practice => (practice.Use, -practice.Best.level));
        Object.Show("road", false);
        Object.Show("lack", true);
        Object.Write("Failed/words", lack > winner.Score * CloseMatch ? "挑战失败" : "惜败");
        Object.Write("lack", lack > 0 ? $"差了{lack}分" : "打成平手，算对手赢");
        Object.Show("prospect", lesson is not { Gain: > 0 });
        Object.Write("prospect", wouldWin ? "用现在最好的三样，就能赢这一场" : lesson?.TellLack() ?? "");
        Object.Show("lesson", lesson is { Gain: > 0 });
        Object.Write("lesson/label", $"{lesson?.Advice}，多得{lesson?.Gain}分");
    }

    /// <summary>Whoever comes back from training sees what it has changed.</summary>
    public override void Redisplay()
    {
        base.Redisplay();
        ShowLesson();
    }

    /// <summary>The back key goes on as well: the line-up below has nothing left to do.</summary>
    public override void OnReturnEvent()
    {
        ConfirmAction?.Invoke();
        Close();
    }

    protected override void InitForm()
    {
        StandAsPage();
        Object.Show("Win", false);
        Object.Show("Failed", false);
        Own(new CompetResultUIFormMediator(this));
    }

    protected override void RegisterComponent()
    {
        OnClick("UI", ClickSound, OnReturnEvent);
        OnClick("lesson", ClickSound, () => lesson?.Begin());
    }
}

public sealed class CompetResultUIFormMediator(CompetResultUIForm form) : SeasonMediator<CompetResultUIForm>(NAME, form)
{
    public new const string NAME = nameof(CompetResultUIFormMediator);

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [COMMAND_ShowCompetResultUI] = note =>
        {
            if (note.Type == COMMAND_UpdateCompetResult)
                Form.ShowView((ShopCompetitionData)note.Body!);
        },
    };

    public override void OnRegister() => Form.ConfirmAction = () =>
    {
        SendCommand(COMMAND_ShowChallengSetUI, null, COMMAND_CloseChallengSet);
        Season.UpdateMainView();
    };
}
