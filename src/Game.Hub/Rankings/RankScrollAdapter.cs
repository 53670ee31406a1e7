using System.Globalization;
using Engine;
using KVX;
using QVFW;

namespace Dialog3D;

/// <summary>The rows of a ranking. Each ranking writes its scores in its own way.</summary>
public sealed class RankScrollAdapter : Adapter<RankItem>
{
    private const long ShortenedFrom = 100_000_000;

    public RankTab curTab { get; set; } = RankTab.Shop;

    public static string ScoreText(string score, RankTab tab) => tab switch
    {
        RankTab.Rank => "",
        RankTab.Design => Math.Clamp(RankItem.ValueOf(score), ContestStanding.LowestDesignerScore, ShortenedFrom)
            .ToString("F2", CultureInfo.InvariantCulture),
        _ => Cell.Long(score) is var amount && amount >= ShortenedFrom ? MoneyCostOutput.ToText(amount) : $"{amount}",
    };

    /// <param name="placeInGrade">The place within the player's grade, shown in place of the row's own number.</param>
    public static void SetViewData(SceneObject row, RankItem item, RankTab tab, string? placeInGrade = null)
    {
        RankRow.Fill(row, item, ScoreText(item.score, tab));
        foreach (var icon in row.Need("scoreIcon").Children)
            icon.ActiveSelf = icon.Name == $"{tab}";

        var grade = row.Need("player/layout/chenghao");
        var designer = row.Need("player/layout/designchenghao");
        grade.ActiveSelf = tab == RankTab.Rank;
        designer.ActiveSelf = tab == RankTab.Design;
        designer.Need<Text>("designTxt").Text = ContestStanding.GetDesignerNick(RankItem.ValueOf(item.score));
        if (tab != RankTab.Rank)
            return;

        int number = Math.Clamp(Cell.Number(item.duanwei), 1, ContestStanding.DIC_DUANWEI_TAG_NAME.Count);
        placeInGrade ??= $"{Cell.Number(item.duanweiRank)}";
        grade.Need<Text>("duanweiTxt").Text = $"{ContestStanding.DIC_DUANWEI_TAG_NAME[number]}({placeInGrade})";
        grade.Need<Image>("duanweiIcon").Picture = ContestStanding.LoadDuanWeiIcon($"{number}");
    }

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        SetViewData(itemView, dataList![position], curTab);
        RankRow.FillListed(itemView, dataList[position], position);
        return itemView;
    }
}
