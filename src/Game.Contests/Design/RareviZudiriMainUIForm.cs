using System.Globalization;
using System.Numerics;
using Gloabal;
using QVFW;
using static LevelScene.TemplateParts;

namespace RareviZudiriMatchScene;

/// <summary>The hall of the contest: who the player is as a designer, and the ways to themes, own designs, votes and rankings.</summary>
public sealed class RareviZudiriMainUIForm : PageForm
{
    private const double LowestScore = 3;
    private const float NarrowScreen = .45f; // width to height

    private readonly TicketCount tickets = new();
    private RareviZudiriMatchData? curData;

    public Action? VoteAction { get; set; }

    /// <summary>0 for the open themes, 1 for the player's designs.</summary>
    public Action<int>? UpDateListAction { get; set; }

    public Action? LeaveAction { get; set; }

    public Action? RankListAction { get; set; }

    public Action? GetTicketAction { get; set; }

    public Action? HelpAction { get; set; }

    private static RareviZudiriMatchArchiveProxy Archive => RareviZudiriMatchArchiveProxy.Current;

    /// <summary>The back key closes the designer's card, and leads back to the cafe when that isn't open.</summary>
    public override void OnReturnEvent()
    {
        if (Part("DesignerCard").ActiveSelf)
            CloseDesignerCard();
        else
            LeaveAction?.Invoke();
    }

    public void ShowAllMatch(RareviZudiriMatchData data)
    {
        curData = data;
        Object.Write("Nick", DesignParts.NameOf(data.nick));
        ShowTitle();
        Object.Paint("Top/CardInfo/BtnCard/viewport/icon", Rule.LoadPlayerHead(data.headid));
        Object.ShowTicketIcon("Top/btn_designTicket");
        UpdateMyDesinListRedDot();
    }

    public void UpdateDesignerScore(RareviZudiriMatchData data)
    {
        curData = data;
        Object.Write("Top/CardInfo/scorebg/score", ScoreText(data.designerScore));
        ShowTitle();
    }

    public void UpdateVoteButtonRedDot() => Object.Show("ButtonVote/reddot", Archive.HasVoteAwd());

    public void UpdateMyDesinListRedDot() => Object.Show("reddot1", Archive.HasMatchResult());

    public void ShowDesignCard()
    {
        var card = Part("DesignerCard");
        double score = Math.Max(LowestScore, Archive.GetDesignerScore());
        card.Write("joinednum", $"参与场次：{Archive.RareviZudiriMatch_Archive.joinNums}");
        card.Write("designscore", ScoreText(score));
        card.Write("designerTitle", ProConst.ConstValue.GetDesignerNick(score));

        if (curData != null)
        {
            card.Write("cardnick", DesignParts.NameOf(curData.nick));
            card.Paint("playericon", Rule.LoadPlayerHead(curData.headid));
        }

        SetStar(score);
        card.ActiveSelf = true;
        card.Get<Aniamte.PopupAniamte>()?.ShowAnimate();
    }

    public void SetStar(double score) => DesignParts.FillStars(Part("cardstar"), score);

    public void CloseDesignerCard() => Object.Show("DesignerCard", false);

    protected override void InitForm()
    {
        CurrentUIType = new UIType { UIForm_LucencyType = UIFormLucenyType.Lucency };
        HearBackKey();
        Own(new RareviZudiriMainUIFormMediator(this));
        AtEachHour(UpdateVoteButtonRedDot);
        AtEachHour(UpdateMyDesinListRedDot);
        CloseDesignerCard();
        ResolutionManager.OffsetUINotch(Part("Top"));

        if (ResolutionManager.Screen.X / ResolutionManager.Screen.Y <= NarrowScreen)
            Part("Top/CardInfo").Rect!.Offset *= new Vector2(1, 1.15f);
    }

    protected override void RegisterComponent()
    {
        OnClick("ButtonJoin", ClickSound, () => UpDateListAction?.Invoke(0));
        OnClick("ButtonMyDesign", ClickSound, () => UpDateListAction?.Invoke(1));
        OnClick("ButtonVote", ClickSound, () => VoteAction?.Invoke());
        OnClick("BtnBack", ClickSound, () => LeaveAction?.Invoke());
        OnClick("ButtonRank", ClickSound, () => RankListAction?.Invoke());
        OnClick("Top/CardInfo/BtnCard/Image", ClickSound, ShowDesignCard);
        OnClick("BtnCloseCard", ClickSound, CloseDesignerCard);
        OnClick("Top/btn_designTicket", ClickSound, () => GetTicketAction?.Invoke());
        OnClick("BtnHelp", ClickSound, () => HelpAction?.Invoke());
    }

    protected override void Tick() => tickets.Follow(curData, Object, "Top/btn_designTicket");

    private void ShowTitle() => Object.Write("Level", ProConst.ConstValue.GetDesignerNick(Archive.GetDesignerScore()));

    private static string ScoreText(double score) => Math.Max(LowestScore, score).ToString("f2", CultureInfo.InvariantCulture);
}
