/*
 * Finds a floor of the stall tower by its number and reads the tag out of a floor's label.
 */
using QVFW;

namespace Gloabal;

public class StallMatchSourceDataProxy(string? proxyName, object? data)
    : SceneTableProxy<StallMatchSourceData>(proxyName, data, PATH)
{
    public new const string NAME = "StallMatchSourceDataProxy";
    public const string PATH = @"StallMatchScene\Config\StallMatchSource";

    /// <summary>
    /// The id is text in the table and is turned into a number for the key.
    /// </summary>
    private readonly RowIndex<int, StallMatchSourceInfo> byLevel = new(row => Cell.Number(row.id));

    public StallMatchSourceData? StallMatchSource_Data => Record;

    public StallMatchSourceInfo? GetStallMatchSourceInfo(int level) => byLevel.Find(StallMatchSource_Data?.datas, level);

    /// <summary>
    /// Takes what follows the first "#": "1#2" gives 2. Without a "#", IndexOf gives -1 and the
    /// whole text is read.
    /// </summary>
    public static int GetRequireLabel(string label) => Cell.Number(label[(label.IndexOf('#') + 1)..]);
}
