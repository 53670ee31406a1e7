using Engine;
using QVFW;
using static LevelScene.TemplateParts;
using static RareviZudiriMatchScene.ProConst.MessageName;
using static RareviZudiriMatchScene.ProConst.MessageType;

namespace RareviZudiriMatchScene;

/// <summary>The player's designs. One that isn't judged yet opens here, the result of the others on a screen of its own.</summary>
public sealed class JoinedListUIForm : PageForm
{
    private readonly TicketCount tickets = new();
    private RareviZudiriMatchData? curData;
    private List<JoinedPartsData> designs = [];

    /// <summary>The design that is open, or was open last.</summary>
    private JoinedPartsData? opened;

    /// <summary>Leads to the end of the design's phase.</summary>
    private Countdown? untilNextPhase;

    public Action? CloseAction { get; set; }

    public Action? GetTicketAction { get; set; }

    public Action<DesignMatch>? GoModifyAction { get; set; }

    public Action? ReloadAction { get; set; }

    public Action<JoinedPartsData>? ShareAction { get; set; }

    public Action<JoinedPartsData>? ResultAction { get; set; }

    private RowsView List => Part("ScrollViewJoined").Get<RowsView>()!;

    protected override void InitForm()
    {
        StandAsPage();
        ResolutionManager.LowerUINotch(Object);
        Own(new JoinedListUIFormMediator(this));
        AtEachDay(() => ReloadAction?.Invoke());
        Listen<JoinedPartsData>(MESSAGE_ShowMyDesign, OnHandleSelectInfo, MESSAGE_ItemButtonClick);
        Listen<JoinedPartsData>(MESSAGE_ShowMatchResult, OnHandleSelectInfo, MESSAGE_ItemButtonClick);
        Object.Show("MyDesign", false);
        Object.Show("ButtonUpdate", false);
    }

    protected override void RegisterComponent()
    {
        OnClick("BtnBack", ClickSound, Leave);
        OnClick("btn_designTicket", ClickSound, () => GetTicketAction?.Invoke());
        OnClick("BtndesignBack", ClickSound, () => Object.Show("MyDesign", false));
        OnClick("ButtonShare", ClickSound, () =>
        {
            SetBtnShareState(false);
            ShareAction?.Invoke(opened!);
        });
        OnClick("ButtonUpdate", ClickSound, () => GoModifyAction?.Invoke(ContestOf(opened!)));
    }

    private static DesignMatch ContestOf(JoinedPartsData design) => new()
    {
        matchId = design.labelid,
        mathcName = design.labels,
        matchTip = design.contents,
        imgPath = design.imgs,
        maketype = design.maketype,
        joinedPrize = design.ppa,
        vtEndTime = design.date2,
    };

    public void ShowMain(RareviZudiriMatchData data)
    {
        curData = data;
        designs = data.joinedPartsResponse?.STE ?? [];
        Object.ShowTickets("btn_designTicket", data);
        List.Draggable = designs.Count > 1;
        List.Show(designs.Count, OnGetJoinedItemByIndex);
        Object.Show("NoMatchTip", designs.Count == 0);
        if (untilNextPhase?.IsOver == true)
            ShowNextPhase();
    }

    public void OnGetJoinedItemByIndex(ListRow row)
    {
        if (row.Index < designs.Count)
            row.Get<MatchCellItem>()!.SetItemData(designs[row.Index]);
    }

    /// <summary>Shows what has changed on the designs, such as a prize that was taken, and leaves the list where it is.</summary>
    public void UpdateJoinedMatch(RareviZudiriMatchData data)
    {
        curData = data;
        if (data.joinedPartsResponse?.STE is not { } changed)
            return;

        designs = changed;
        List.Refresh();
    }

    public void OnHandleSelectInfo(JoinedPartsData part)
    {
        if (part.types <= DesignPhase.Over)
            ResultAction?.Invoke(part);
        else
            ShowMyDesin(part);
    }

    public void ShowMyDesin(JoinedPartsData? part)
    {
        if (part == null)
            return;

        opened = part;
        untilNextPhase = new Countdown(part.date1, part.date2, part.Told);
        Object.Show("MyDesign", true);
        Object.Write("LeftTimes", "");
        ShowLeftTime();
        DesignParts.ShowDesign(Part("desgin"), Part("work1load"), part.imgs);
        SetBtnShareState(false);
        DesignShare.Offer(part.imgs, () => OfferShare(part));
    }

    /// <summary>Shows the share button, unless the player looks at another design by now.</summary>
    public void OfferShare(JoinedPartsData part)
    {
        if (opened == part)
            SetBtnShareState(true);
    }

    public void SetBtnShareState(bool isShown)
    {
        if (!IsDestroyed)
            Object.Show("ButtonShare", isShown);
    }

    private void ShowLeftTime()
    {
        Object.Show("ButtonUpdate", opened!.types == DesignPhase.Design && !untilNextPhase!.IsOver);
        if (DesignPhase.Next(opened.types, "距离结果发布：") is { } next)
            Object.Write("LeftTimes", next + untilNextPhase!.Text);
    }

    protected override void Tick()
    {
        if (untilNextPhase?.HasMoved() == true)
        {
            ShowLeftTime();
            if (untilNextPhase.HasJustEnded())
                ReloadAction?.Invoke();
        }

        tickets.Follow(curData, Object, "btn_designTicket");
    }

    /// <summary>An open design goes from the time for changes to that for votes. One that is judged has a screen of its own.</summary>
    private void ShowNextPhase()
    {
        if (!Part("MyDesign").ActiveSelf)
            return;

        var now = designs.Find(part => part.labelid == opened!.labelid);
        if (now == null || now.types == opened!.types)
            return;

        if (now.types > DesignPhase.Over)
            ShowMyDesin(now);
        else
            Object.Show("MyDesign", false);
    }

    /// <summary>From a single design the back key leads to the list, as the arrow there does.</summary>
    public override void OnReturnEvent()
    {
        if (Part("MyDesign").ActiveSelf)
            Object.Show("MyDesign", false);
        else
            Leave();
    }

    private void Leave()
    {
        CloseAction?.Invoke();
        CloseUIForm();
    }
}
