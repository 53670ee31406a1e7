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
        Object.Write("name", "勋章");
        Object.Write("redNum/Text", $"{SeasonProxies.ResultAwards.GetAwardNum(season.duanwei, season.vsResult)}");
        Object.Write("btmrank", $"{season.rankNum}");
        Object.Write("grade", SeasonRows.NameOf(season.duanwei));
        Object.Paint("gradeIcon", ProConst.CommonLoad.LoadDuanWeiIcon($"{season.duanwei}"));
        Part("btminfo").MoveYTo(InfoHeight, SlideTime).After(SlideDelay);
        if (isWon)
            World.Templates.Make("Effects/Confetti", Part("Burst"));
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

    protected override void RegisterComponent() => OnClick("UI", ClickSound, OnReturnEvent);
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
