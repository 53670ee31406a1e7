using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>One of a cat's values. It counts once the cat has reached its level.</summary>
public sealed class CatTagViewData
{
    public int id;
    public string tagName = "";

    /// <summary>1 for the talent in which the cat is best by nature, else 0.</summary>
    public int isMain;

    public int islock; // 1 once the cat's level has unlocked it
    public int unlockLevel; // the cat's level that unlocks it
    public long currentValue;
    public long addValue; // the part of it that comes from the cloth

    public static string NameOf(int tagId) => ProConst.DIC_CAT_TAG_NAME.GetValueOrDefault(tagId, "");

    public static List<CatTagViewData> Of(CatOwnedInfo cat) => cat.tagList.ConvertAll(tag => cat.level < tag.unlockLevel
        ? new CatTagViewData { id = tag.id, tagName = NameOf(tag.id), isMain = tag.isMain, unlockLevel = tag.unlockLevel }
        : Unlocked(tag.id, tag.isMain, Calculate.GetCatTagValue(tag.id, tag.baseValue, tag.addPercent),
            Calculate.GetCatTagAddValue(tag.addPercent, tag.baseValue)));

    /// <summary>The tags of a cat that is not owned: sorted as texts, while their values keep the order of the table.</summary>
    public static List<CatTagViewData> Of(CatSourceInfo row) => [.. row.tag.Split(',').Order(StringComparer.Ordinal).Select((tag, i) =>
        Unlocked(Cell.Number(tag), Cell.NumberAt(row.mainTag.Split(','), i), Cell.NumberAt(row.basePower.Split(','), i), 0,
            Cell.NumberAt(row.unlockLevel.Split(','), i)))];

    private static CatTagViewData Unlocked(int id, int isMain, long value, long added, int unlockLevel = 0) => new()
    {
        id = id, tagName = NameOf(id), isMain = isMain, islock = 1, currentValue = value, addValue = added, unlockLevel = unlockLevel,
    };
}
