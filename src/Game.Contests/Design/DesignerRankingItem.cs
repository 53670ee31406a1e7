using System.Globalization;
using QVFW;
using static LevelScene.TemplateParts;

namespace RareviZudiriMatchScene;

/// <summary>A row in the ranking of the contest's designers. The best three have medals.</summary>
public sealed class DesignerRankingItem : GridListViewChildItem
{
    private const string ScoreAtFirst = "3.00";

    /// <summary>The first place without a medal.</summary>
    private const int PlainPlace = 4;
    private const float HeightOnPlainPlace = -2;
    private const float HeightOnMedal = 4;

    public void SetItemData(RankListData designer, int index)
    {
        string score = ScoreOf(designer);
        _ = double.TryParse(score, CultureInfo.InvariantCulture, out double value);
        Object.Show("Image2", index % 2 == 0);
        Object.Show("Image1", index % 2 == 1);
        Object.Write("player/nick", Dialog3D.ServerTexts.Name(designer.names));
        Object.Paint("rankicon", ShopCompetitionScene.ProConst.CommonLoad.LoadRankNumSprite($"{Math.Min(index + 1, PlainPlace)}"));
        Object.Write("ranktxt", $"{index + 1}");

        var place = Object.Part("ranktxt").Rect!;
        place.Offset = place.Offset with { Y = index + 1 >= PlainPlace ? HeightOnPlainPlace : HeightOnMedal };
        Object.Write("score", score);
        Object.Write("duanweiTxt", ProConst.ConstValue.GetDesignerNick(value));
    }

    /// <summary>The player's own score is that of the save, whatever the list says.</summary>
    private static string ScoreOf(RankListData designer)
    {
        if (designer.uid == ProxyCollection.userProxy.data.userId)
            return RareviZudiriMatchArchiveProxy.Current.GetDesignerScore().ToString("G15", CultureInfo.InvariantCulture);

        return designer.success is null or "" or "0" ? ScoreAtFirst : designer.success;
    }
}
