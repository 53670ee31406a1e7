using Engine;
using QVFW;
using static RareviZudiriMatchScene.ProConst.Notify;

namespace RareviZudiriMatchScene;

/// <summary>The best designers. The main screen leads to the town's leaderboards instead.</summary>
public sealed class DesignerRankListUIForm : PageForm
{
    private const int RowsThatFit = 10;

    private List<RankListData> itemDatas = [];

    public void ShowView(RareviZudiriMatchData? data)
    {
        itemDatas = data?.ranlistResponse?.STE ?? [];
        var list = Part("ScrollView").Get<RowsView>()!;
        list.Draggable = itemDatas.Count > RowsThatFit;
        list.Show(itemDatas.Count, OnGetItemByIndex);
    }

    public void OnGetItemByIndex(ListRow row) => row.Get<DesignerRankingItem>()!.SetItemData(itemDatas[row.Index], row.Index);

    protected override void InitForm()
    {
        StandAsPage();
        CurrentUIType.UIForms_ShowMode = UIFormShowMode.Normal;
        Own(new DesignerRankListUIFormMediator(this));
    }

    protected override void RegisterComponent() => OnClick("ButtonClose", ClickSound, () => CloseUIForm());
}

public sealed class DesignerRankListUIFormMediator(DesignerRankListUIForm form) : DesignMediator<DesignerRankListUIForm>(NAME, form)
{
    public new const string NAME = nameof(DesignerRankListUIFormMediator);

    public override Dictionary<string, Action<INotification>> ListNotification() =>
        new() { [COMMAND_ShowRankList] = note => Form.ShowView(note.Body as RareviZudiriMatchData) };
}
