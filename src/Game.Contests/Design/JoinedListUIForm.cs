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
    private List<JoinedPartsData> itemDatasJoined = [];

    /// <summary>The design that is open, or was open last.</summary>
    private JoinedPartsData? myDesignData;

    /// <summary>Leads to the end of the design's phase.</summary>
    private Countdown? leftSeconds;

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
            ShareAction?.Invoke(myDesignData!);
        });
        OnClick("ButtonUpdate", ClickSound, () => GoModifyAction?.Invoke(new DesignMatch
        {
            matchId = myDesignData!.labelid,
            mathcName = myDesignData.labels,
            matchTip = myDesignData.contents,
            imgPath = myDesignData.imgs,
            maketype = myDesignData.maketype,
            joinedPrize = myDesignData.ppa,
            vtEndTime = myDesignData.date2,
        }));
    }

    public void ShowMain(RareviZudiriMatchData data)
    {
        curData = data;
        itemDatasJoined = data.joinedPartsResponse?.STE ?? [];
        Object.ShowTickets("btn_designTicket", data);
        List.Draggable = itemDatasJoined.Count > 1;
        List.Show(itemDatasJoined.Count, OnGetJoinedItemByIndex);
        Object.Show("NoMatchTip", itemDatasJoined.Count == 0);
        if (leftSeconds?.IsOver == true)
            ShowNextPhase();
    }

    public void OnGetJoinedItemByIndex(ListRow row)
    {
        if (row.Index < itemDatasJoined.Count)
            row.Get<MatchCellItem>()!.SetItemData(itemDatasJoined[row.Index]);
    }

    public void UpdateJoinedMatch(RareviZudiriMatchData data)
    {
        curData = data;
        if (data.joinedPartsResponse?.STE is not { } designs)
            return;

        itemDatasJoined = designs;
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

        myDesignData = part;
        leftSeconds = new Countdown(part.date1, part.date2, part.Told);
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
        if (myDesignData == part)
            SetBtnShareState(true);
    }

    public void SetBtnShareState(bool isShown)
    {
        if (!IsDestroyed)
            Object.Show("ButtonShare", isShown);
    }

    private void ShowLeftTime()
    {
        Object.Show("ButtonUpdate", myDesignData!.types == DesignPhase.Design && !leftSeconds!.IsOver);
        if (DesignPhase.Next(myDesignData.types, "距离结果发布：") is { } next)
            Object.Write("LeftTimes", next + leftSeconds!.Text);
    }

    protected override void Tick()
    {
        if (leftSeconds?.HasMoved() == true)
        {
            ShowLeftTime();
            if (leftSeconds.HasJustEnded())
                ReloadAction?.Invoke();
        }

        tickets.Follow(curData, Object, "btn_designTicket");
    }

    /// <summary>An open design goes from the time for changes to that for votes. One that is judged has a screen of its own.</summary>
    private void ShowNextPhase()
    {
        if (!Part("MyDesign").ActiveSelf || itemDatasJoined.Find(part => part.labelid == myDesignData!.labelid) is not { } now)
            return;
        if (now.types == myDesignData!.types)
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
