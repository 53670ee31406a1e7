/*
 * Turns rows of the level table into the CatLevelRet that callers use, and sums the likable needed
 * over a range of levels.
 */
using QVFW;

namespace Gloabal;

/// <summary>The table of the cats' levels.</summary>
public class CatLevelSourceDataProxy() : RecordTableProxy<CatLevelSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\CatLevelSource";

    private readonly RowIndex<int, CatLevelSourceInfo> byLevel = new(row => row.id);

    /// <summary>A level above the last one of the table gets the last one.</summary>
    public CatLevelRet GetLevelDataById(int level)
    {
        var rows = data.datas;
        var last = rows.LastOrDefault();
        // If the table ends at 30, level 31 gets row 30. A level missing below that, or an empty
        // table, leaves null and so a blank result with id 0.
        var row = byLevel.Find(rows, level) ?? (level > last?.id ? last : null);
        if (row == null)
            return new CatLevelRet();

        return row == last
            ? new CatLevelRet { id = row.id, name = row.name, isMax = true }
            : new CatLevelRet { id = row.id, name = row.name, likable = row.likable, heart = row.heart };
    }

    /// <summary>
    /// Both ends count: from 3 to 5 adds the likable of rows 3, 4 and 5. A currentlevel above
    /// shopLevel gives 0.
    /// </summary>
    public int GetExpByLevel(int currentlevel, int shopLevel) =>
        data.datas.Where(row => row.id >= currentlevel && row.id <= shopLevel).Sum(row => row.likable);
}
