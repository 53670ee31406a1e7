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

    /// <summary>Tells what a cat's values are for, and which ones it has yet to learn.</summary>
    public static string UseOf(List<CatTagViewData> tags, int level)
    {
        string best = string.Join('、', tags.Where(tag => tag.isMain == 1).Select(tag => $"「{tag.tagName}」"));
        string use = $"点单挑战里，客人想要{best}就派它。";
        var later = tags.Where(tag => tag.unlockLevel > level).OrderBy(tag => tag.unlockLevel)
            .Select(tag => $"{tag.unlockLevel}级学会「{tag.tagName}」").ToList();
        if (later.Count > 0)
            use += $"\n{string.Join("，", later)}。";

        return use;
    }

    public static List<CatTagViewData> Of(CatOwnedInfo cat) => cat.tagList.ConvertAll(tag =>
    {
        if (cat.level < tag.unlockLevel)
            return new CatTagViewData { id = tag.id, tagName = NameOf(tag.id), isMain = tag.isMain, unlockLevel = tag.unlockLevel };

        long value = Calculate.GetCatTagValue(tag.id, tag.baseValue, tag.addPercent);
        long added = Calculate.GetCatTagAddValue(tag.addPercent, tag.baseValue); // a product, so their order doesn't matter
        return Unlocked(tag.id, tag.isMain, value, added);
    });

    /// <summary>
    /// The tags of a cat that is not owned. They are sorted as texts, while what belongs to them keeps the order of the table: the first
    /// value goes to the first tag of the sorted list.
    /// </summary>
    public static List<CatTagViewData> Of(CatSourceInfo row)
    {
        string[] mains = row.mainTag.Split(',');
        string[] values = row.basePower.Split(',');
        string[] levels = row.unlockLevel.Split(',');
        var tags = row.tag.Split(',').Order(StringComparer.Ordinal).Select(tag => Cell.Number(tag));
        return [.. tags.Select((tag, i) =>
            Unlocked(tag, Cell.NumberAt(mains, i), Cell.NumberAt(values, i), added: 0, Cell.NumberAt(levels, i)))];
    }

    private static CatTagViewData Unlocked(int id, int isMain, long value, long added, int unlockLevel = 0) => new()
    {
        id = id, tagName = NameOf(id), isMain = isMain, islock = 1, currentValue = value, addValue = added, unlockLevel = unlockLevel,
    };
}
