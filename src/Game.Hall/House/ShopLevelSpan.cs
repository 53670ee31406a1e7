using KVX;

namespace Review;

/// <summary>
/// A level of the hall's shop, with its first day and the first day of the next level. At the top level both are the same.
/// </summary>
internal readonly record struct ShopLevelSpan(int Level, int Start, int End)
{
    public static ShopLevelSpan Current => Of(GameRule.Business.GetShopLevelByDay());

    public bool IsTop => End <= Start;

    public static ShopLevelSpan Of(int level)
    {
        var levels = ResourceManager.Instance.ZodiziShopEditData!.datas;
        return new(level, FirstDayOf(level), FirstDayOf(Math.Min(level + 1, levels[^1].level)));

        int FirstDayOf(int shopLevel) => levels.Find(row => row.level == shopLevel)?.unlockDay ?? 0;
    }

    public float ShareAt(int day) => IsTop ? 1 : (float)(day - Start) / (End - Start);
}
