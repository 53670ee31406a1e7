using Engine;
using QVFW;
using static LevelScene.TemplateParts;
using static RareviZudiriMatchScene.ProConst.MessageName;
using static RareviZudiriMatchScene.ProConst.MessageType;
using static RareviZudiriMatchScene.ProConst.Notify;

namespace RareviZudiriMatchScene;

/// <summary>The themes that take designs.</summary>
public sealed class MatchListUIForm : PageForm
{
    private RareviZudiriMatchData? curData;
    private List<DesignThemeData> itemDatasAll = [];

    public Action<DesignMatch>? GoDesignAction { get; set; }

    public Action? GetTicketAction { get; set; }

    public Action? ReloadAction { get; set; }

    /// <summary>A theme as the contest that the player cooks for.</summary>
    public static DesignMatch MatchOf(DesignThemeData theme) => new()
    {
        matchId = theme.id,
        mathcName = theme.labelname,
        matchTip = theme.contents,
        nTicket = theme.ticket,
        maketype = theme.maketype,
        imgPath = "",
        joinedPrize = theme.ppa,
        vtEndTime = theme.date2,
    };

    public void ShowMain(RareviZudiriMatchData data)
    {
        curData = data;
        itemDatasAll = data.designThemeResponse?.STE ?? [];
        Object.ShowTickets("btn_designTicket", data);
        var list = Part("ScrollViewRunning").Get<RowsView>()!;
        list.Draggable = itemDatasAll.Count > 1;
        list.Show(itemDatasAll.Count, OnGetItemByIndex);
        Object.Show("NoMatchTip", itemDatasAll.Count == 0);
    }

    public void OnGetItemByIndex(ListRow row) =>
        row.Get<DesignerItem>()!.SetItemData(itemDatasAll[row.Index], row.Index, curData!.shopLevel);

    public void OnHandleSelectInfo(DesignThemeData theme) => GoDesignAction?.Invoke(MatchOf(theme));

    public void ExitForm() => CloseUIForm();

    protected override void InitForm()
    {
        StandAsPage();
        Own(new MatchListUIFormMediator(this));
        // Themes end and begin at midnight.
        AtEachDay(() => ReloadAction?.Invoke());
        Listen<DesignThemeData>(MESSAGE_JoindMatch, OnHandleSelectInfo, MESSAGE_ItemButtonClick);
    }

    protected override void RegisterComponent()
    {
        OnClick("BtnBack", ClickSound, ExitForm);
        OnClick("btn_designTicket", ClickSound, () => GetTicketAction?.Invoke());
    }
}

/// <summary>Registered under the form's name.</summary>
public sealed class MatchListUIFormMediator(MatchListUIForm form) : DesignMediator<MatchListUIForm>(nameof(MatchListUIForm), form)
{
    public override Dictionary<string, Action<INotification>> ListNotification() =>
        new() { [COMMAND_ShowAllMatch] = note => Form.ShowMain((RareviZudiriMatchData)note.Body!) };

    public override void OnRegister()
    {
        Form.GoDesignAction = Join;
        Form.ReloadAction = () => Contest.GetAllDesignThemeInfo(isUpdate: true);
    }

    public override void OnRemove() => Form.GoDesignAction = null;

    /// <summary>The tickets are taken when the server has the design.</summary>
    private void Join(DesignMatch match)
    {
        if (Contest.data.designTicket >= VoteResult.Number(match.nTicket))
        {
            Contest.Cook(match);
            return;
        }
        RareviZudiriMatchDataProxy.ShowBox("您的设计之证不足了！作为评委给其他作品投票可以获得设计之证哟", "前往", () =>
        {
            Form.ExitForm();
            SendCommand(COMMAND_ShowZodiziVote, null, ProConst.NotifyType.COMMAND_ZodiziVoteMain);
        }, SoundAudio3DEnum.Material_Not_Enough);
    }
}

/// <summary>A theme: what it asks for, until when, and what can be won.</summary>
public sealed class DesignerItem : PrizeItem
{
    private DesignThemeData? curItemData;
    private Countdown? leftSeconds;

    public Text title { get; set; } = null!;

    public Text describ { get; set; } = null!;

    public Text leftTime { get; set; } = null!;

    public Text designTicket { get; set; } = null!;

    public Text m_joinAwdid { get; set; } = null!;

    public Text m_3StarAwdid { get; set; } = null!;

    public Text m_4StarAwdid { get; set; } = null!;

    public Text m_5StarAwdid { get; set; } = null!;

    public SceneObject btnjoin { get; set; } = null!;

    public SceneObject transLock { get; set; } = null!;

    public void SetItemData(DesignThemeData theme, int index, int shopLevel)
    {
        curItemData = theme;
        leftSeconds = new Countdown(theme.date1, theme.date2, theme.Told);
        title.Text = theme.labelname ?? "";
        describ.Text = theme.contents ?? "";
        leftTime.Text = leftSeconds.Text;
        int level = VoteResult.Number(theme.grades);
        transLock.ActiveSelf = shopLevel < level;
        transLock.Write("Text", $"店铺{level}级解锁");
        btnjoin.ActiveSelf = shopLevel >= level;
        designTicket.Text = "x" + theme.ticket;
        Object.ShowTicketIcon("BtnJoin/ticket");
        m_joinAwdid.Text = theme.ppa ?? "";
        m_3StarAwdid.Text = theme.prizes3 ?? "";
        m_4StarAwdid.Text = theme.prizes4 ?? "";
        m_5StarAwdid.Text = theme.prizes5 ?? "";
        Object.ShowGround(theme.maketype);
        reward?.ActiveSelf = false;
    }

    public void ButtonOnClick() => SendMessage(MESSAGE_ItemButtonClick, MESSAGE_JoindMatch, curItemData);

    protected override void RegisterComponent()
    {
        RegisterGameObjectEvent("BtnJoin", PointerKinds.Click, _ => ButtonOnClick(), SoundAudio3DEnum.System_ClickSound);
        for (int k = 0; k < 4; k++)
            RegisterGameObjectEvent($"BtnBox{k}", PointerKinds.Click, ShowBoxAwd, SoundAudio3DEnum.System_ClickSound);
    }

    protected override void Tick()
    {
        if (leftSeconds?.HasMoved() == true) leftTime.Text = leftSeconds.Text;
    }
}
