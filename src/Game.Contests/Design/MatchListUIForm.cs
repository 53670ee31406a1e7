using Engine;
using QVFW;
using static LevelScene.TemplateParts;
using static RareviZudiriMatchScene.ProConst.MessageName;
using static RareviZudiriMatchScene.ProConst.MessageType;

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
        ResolutionManager.LowerUINotch(Object);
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
