/*
 * Finds the reward row for a floor of the tower. The base constructor reads the record from PATH,
 * and byLevel matches the level against the row's id taken as a number.
 */
using QVFW;

namespace Gloabal;

/// <summary>The table of the rewards for the tower's floors.</summary>
public class StallMatchRewardSourceDataProxy(string? proxyName, object? data)
    : SceneTableProxy<StallMatchRewardSourceData>(proxyName, data, PATH)
{
    public new const string NAME = "StallMatchRewardSourceDataProxy";
    public const string PATH = @"StallMatchScene\Config\StallMatchReward";

    private readonly RowIndex<int, StallMatchRewardSourceInfo> byLevel = new(row => Cell.Number(row.id));

    public StallMatchRewardSourceData? StallMatchRewardSource_Data => Record;

    public StallMatchRewardSourceInfo? GetStallMatchRewardSourceInfo(int level)
    {
        int index = byLevel.IndexOf(StallMatchRewardSource_Data?.datas, level);
        if (index < 0)
            return null;

        var row = StallMatchRewardSource_Data!.datas[index];
        // The position is noted only on rows that are asked for here, so one read straight from
        // the record may lack it.
        row.index = index;
        return row;
    }
}
