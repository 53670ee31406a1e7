using ClientDefine;
using ClientDefine.Editor;
using KVX;
using QVFW;
using static ClientDefine.Store;

// The cats' levels, their places at the bar, their basin and their sandbox.
public static partial class ClientDefineFunction
{
    /// <summary>The seconds for which one unit of food feeds a cat.</summary>
    public const int SecondsPerBasinUnit = 240;

    /// <summary>In earlier versions only each third level of a cat brought stars.</summary>
    private const int LevelsPerStarOnce = 3;

    /// <summary>Saves the cats at the bar. Unlike with <see cref="SaveBarCats"/>, they sit there at once, also during the day.</summary>
    public static void SaveBarCats2(PlayerCat4 record, List<string> cats)
    {
        record.zodiziBarCats = string.Join(',', cats);
        Save(record);
    }

    /// <summary>Adds portions to the basin. The caller saves the record.</summary>
    public static void AddFood(PlayerCat4 record, int count)
    {
        // The cats have eaten only of what was there before. Counted later, that time would empty the basin of the new food.
        GameRule.Cat.EatFromBasin();
        var bag = Records.PlayerData!.bag;
        int amount = GameRule.Cat.ConvertToBasinFoodValue(count);
        record.basinFood.count += amount;
        if (bag.ownedCats.Count > 0)
            GameRule.Cat.AddCatFoodContinueTime((float)amount * SecondsPerBasinUnit / bag.ownedCats.Count);

        GameRule.Task.MakeStatistics(AchievementType.Count_Add_CatFood, count);
        if (record.GetFoodCount() >= CapacityOf(bag.ownedCatBasin))
            GameRule.Task.MakeStatistics(AchievementType.Count_Full_CatFood, 1);
    }

    /// <summary>The level that belongs to a cat's likability. For a cat that isn't in the table, the level's row is null.</summary>
    public static CatLevelInfo GetLevelInfo(CatOwnedInfo cat)
    {
        var levels = GameRule.Cat.GetLevels(cat.id);
        if (levels.Count == 0)
            return default;

        int place = PlaceOf(cat.likable, levels);
        var level = Function.DeepCopy(levels[place]);
        return new CatLevelInfo
        {
            level = level,
            leftExp = Math.Min(level.exp, cat.likable - level.sumExp),
            isMaxLevel = place == levels.Count - 1
        };
    }

    /// <summary>Raises a cat's likability, and records each level that the cat reaches by that.</summary>
    public static void AddExp(CatOwnedInfo cat, int value, bool autosave)
    {
        var saves = Records;
        var levels = GameRule.Cat.GetLevels(cat.id);
        if (value < 1 || levels.Count == 0)
            return;

        int from = PlaceOf(cat.likable, levels);
        cat.likable = (int)Math.Min((long)cat.likable + value, levels[^1].sumExp + levels[^1].exp);
        var reached = levels[(from + 1)..(PlaceOf(cat.likable, levels) + 1)];
        cat.productStarNum += reached.Sum(level => level.star);
        if (reached.Count > 0)
        {
            saves.PlayerCatData4!.catUpgradeRecord.AddRange(reached.Select(level => new CatUpgradeHistoryRecord
            {
                id = cat.id,
                level = Cell.Number(level.id),
                rewardStar = level.star,
                popularAddedValue = level.popularAddedValue,
                baseSkillPower = level.baseSkillPower,
            }));
            saves.SavePlayerCat4Data();
        }

        var owned = saves.PlayerData!.bag.ownedCats;
        if (autosave && Util.GetListIndexById(cat.id, owned) is >= 0 and var place)
        {
            owned[place] = cat;
            saves.SavePlayerData();
        }
    }

    /// <summary>
    /// Credits the cats of an old save once with the stars of levels that brought none when they were reached. They are paid with the cat's
    /// next treat.
    /// </summary>
    public static void CreditPastLevels(Player player)
    {
        if (player.hasStarsOfPastCatLevels)
            return;

        player.hasStarsOfPastCatLevels = true;
        foreach (var cat in player.bag.ownedCats)
        {
            var levels = GameRule.Cat.GetLevels(cat.id);
            var passed = levels.Take(PlaceOf(cat.likable, levels) + 1);
            cat.productStarNum += passed.Where(level => Cell.Number(level.id) % LevelsPerStarOnce != 0).Sum(level => level.star);
        }

        Save(player);
    }

    private static int PlaceOf(int likable, List<CatLevelSubData> levels) =>
        Math.Max(0, levels.FindLastIndex(level => level.sumExp <= likable));

    /// <summary>How much a basin or a sandbox holds.</summary>
    internal static int CapacityOf(string specialToyId) =>
        Util.GetListDataById(specialToyId, Records.CatSpecialToyEditData?.datas)?.levelNum ?? 0;
}
