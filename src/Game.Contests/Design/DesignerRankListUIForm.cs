using System.Globalization;
using Engine;
using QVFW;
using static LevelScene.TemplateParts;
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

public sealed class DesignerRankingItem : GridListViewChildItem
{
    private const int PlainPlace = 4;
    private const float HeightOnPlainPlace = -2;
    private const float HeightOnMedal = 4;

    public void SetItemData(RankListData designer, int index)
    {
        bool isPlayer = designer.uid == ProxyCollection.userProxy.data!.userId;
        string score = isPlayer
            ? RareviZudiriMatchArchiveProxy.Current.GetDesignerScore().ToString("G15", CultureInfo.InvariantCulture)
            : designer.success is null or "" or "0" ? "3.00" : designer.success;
        _ = double.TryParse(score, CultureInfo.InvariantCulture, out double value);
        Object.Show("Image2", index % 2 == 0);
        Object.Show("Image1", index % 2 == 1);
        Object.Write("player/nick", Dialog3D.ServerTexts.Name(designer.names, DesignParts.LongestName));
        Object.Paint("rankicon", ShopCompetitionScene.ProConst.CommonLoad.LoadRankNumSprite($"{Math.Min(index + 1, PlainPlace)}"));
        Object.Write("ranktxt", $"{index + 1}");
        var place = Object.Part("ranktxt").Rect!;
        place.Offset = place.Offset with { Y = index + 1 >= PlainPlace ? HeightOnPlainPlace : HeightOnMedal };
        Object.Write("score", score);
        Object.Write("duanweiTxt", ProConst.ConstValue.GetDesignerNick(value));
    }
}
