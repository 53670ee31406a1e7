using Engine;
using QVFW;
using static LevelScene.TemplateParts;
using static ShopCompetitionScene.ProConst.Notify;

namespace ShopCompetitionScene;

/// <summary>The ranking of a season, with the player's own row below it.</summary>
public sealed class RankListUIForm : SeasonPage
{
    private const int RowsThatFit = 7;
    private const int Unlisted = 101;

    public void ShowView(ShopCompetitionData data)
    {
        var rows = data.rankingResponse?.STE ?? [];
        var list = Part("ScrollView").Get<RowsView>()!;
        list.Draggable = rows.Count > RowsThatFit;
        list.Show(rows.Count, row => row.Get<RankingItem>()!.SetItemData(rows[row.Index], row.Index));
        int place = rows.FindLastIndex(row => row.uid == $"{data.uid}") + 1;
        if (place == 0)
            place = Unlisted;

        Object.Paint("mySelf/player/icon", Gloabal.Rule.LoadPlayerHead(data.headid));
        Object.Write("mySelf/player/nick", SeasonRows.Name(data.nick));
        Object.Write("mySelf/duanweiTxt", SeasonRows.GradeText(data.duanwei, data.rankNum));
        Object.Paint("mySelf/duanweiIcon", ProConst.CommonLoad.LoadDuanWeiIcon($"{data.duanwei}"));
        Object.Write("mySelf/rankicon/ranktxt", SeasonRows.PlaceText(place));
        Object.Paint("mySelf/rankicon", SeasonRows.MedalOf(place));
        Object.Write("mySelf/awdTxt", "0");
        Object.Write("titletext", SeasonRows.NameOf(data.duanwei));
    }

    protected override void InitForm()
    {
        StandAsPage();
        Own(new RankListUIFormMediator(this));
    }

    protected override void RegisterComponent() => OnClick("ButtonClose", ClickSound, Close);
}

public sealed class RankListUIFormMediator(RankListUIForm form) : SeasonMediator<RankListUIForm>(NAME, form)
{
    public new const string NAME = nameof(RankListUIFormMediator);

    public override Dictionary<string, Action<INotification>> ListNotification() =>
        new() { [COMMAND_ShowRankList] = note => Form.ShowView((ShopCompetitionData)note.Body!) };
}

public sealed class RankingItem : GridListViewChildItem
{
    public void SetItemData(RankingInfo player, int index)
    {
        int grade = Cell.Number(player.duanwei);
        Object.Write("player/nick", SeasonRows.Name(player.nick));
        Object.Paint("player/icon", Gloabal.Rule.LoadPlayerHead(player.headid));
        Object.Write("lvtxt", $"Lv.{player.levels}");
        Object.Write("duanweiTxt", $"{SeasonRows.NameOf(grade)}({player.ranknum})");
        Object.Paint("duanweiIcon", ProConst.CommonLoad.LoadDuanWeiIcon($"{grade}"));
        Object.Paint("rankicon", SeasonRows.MedalOf(index + 1));
        Object.Write("ranktxt", $"{index + 1}");
        Object.Show("Image1", index % 2 == 1);
        Object.Show("Image2", index % 2 == 0);
    }
}
