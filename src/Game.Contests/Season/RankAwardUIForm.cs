using Dialog3D;
using Engine;
using Gloabal;
using QVFW;
using static LevelScene.TemplateParts;

namespace ShopCompetitionScene;

/// <summary>How the last season ended, and what the player has won. Either button begins the new season for the player.</summary>
public sealed class RankAwardUIForm : SeasonPage
{
    private const int RowsThatFit = 7;
    private const int BeyondAwards = 101;
    private const float InfoHeight = -539;

    [NotASetting] public Action? awardAction { get; set; }

    [NotASetting] public Action? ConfirmAction { get; set; }

    private static ShopRankSourceDataProxy Awards => SeasonProxies.RankAwards;

    public void ShowView(ShopCompetitionData data)
    {
        var rows = data.rankAwdResponse?.STE ?? [];
        Object.Write("titletext", SeasonRows.NameOf(data.duanwei));
        Object.Show("nodatatip", rows.Count == 0);
        ShowOwn(data);

        var list = Part("ScrollView").Get<RowsView>()!;
        list.Draggable = rows.Count > RowsThatFit;
        list.Show(rows.Count, row =>
            row.Get<RankAwardItem>()!.SetItemData(rows[row.Index], Awards.Rows.ElementAtOrDefault(row.Index), row.Index));
        if (data.rankAwdResponse != null)
            Part("btminfo").MoveYTo(InfoHeight, 1).After(0.5f).Ease(Ease.OutExpo);
    }

    protected override void InitForm()
    {
        StandAsPage();
        Object.Show("mySelf", false);
        Object.Show("Btn_getAward", false);
        Own(new RankAwardUIFormMediator(this));
    }

    protected override void RegisterComponent()
    {
        OnClick("Btn_Confirm", ClickSound, () => CloseAnd(ConfirmAction));
        OnClick("Btn_getAward", ClickSound, () => CloseAnd(awardAction));
    }

    private void ShowOwn(ShopCompetitionData data)
    {
        bool isTold = data.rankAwdResponse != null;
        Object.Show("mySelf", isTold);
        if (!isTold)
            return;

        var me = data.rankAwdResponse!.me ?? new MyRank { ranknum = BeyondAwards, duanwei = 1, ranknum1 = ShopCompetitionData.Unplaced };
        int award = Awards.GetAwardNum(me.ranknum);
        Object.Paint("mySelf/player/icon", Rule.LoadPlayerHead(data.headid));
        Object.Write("mySelf/player/nick", SeasonRows.Name(data.nick));
        Object.Write("mySelf/duanweiTxt", SeasonRows.GradeText(me.duanwei, me.ranknum1));
        Object.Write("mySelf/coins/awdTxt", award > 0 ? $"x{MoneyCostOutput.ToCountText(award)}" : "0");
        Object.Paint("mySelf/rankicon", SeasonRows.MedalOf(me.ranknum));
        Object.Write("mySelf/rankicon/ranktxt", SeasonRows.PlaceText(me.ranknum));
        Object.Write("btmrank", SeasonRows.PlaceText(me.ranknum));
        Object.Write("titletext", SeasonRows.NameOf(me.duanwei));
        Object.Show("Btn_getAward", award > 0);
        Object.Show("Btn_Confirm", award == 0);
    }
}

public sealed class RankAwardItem : GridListViewChildItem
{
    /// <param name="award">The table's row for the same place, if there is one.</param>
    public void SetItemData(RankingInfo player, RankAwardInfo? award, int index)
    {
        int place = index + 1, grade = Cell.Number(player.duanwei);
        Object.Write("nick", SeasonRows.Name(player.nick));
        Object.Paint("icon", Rule.LoadPlayerHead(player.headid));
        Object.Write("duanweiTxt", SeasonRows.GradeText(grade, Cell.Number(player.ranknum)));
        Object.Paint("duanweiIcon", ProConst.CommonLoad.LoadDuanWeiIcon($"{grade}"));
        Object.Paint("rankicon", SeasonRows.MedalOf(place));
        Object.Write("ranktxt", SeasonRows.PlaceText(place));
        Object.Write("awdTxt", Cell.Number(award?.level) == place ? $"x{MoneyCostOutput.ToCountText(Cell.Number(award!.award))}" : "0");
        Object.Show("Image1", index % 2 == 1);
        Object.Show("Image2", index % 2 == 0);
    }
}
