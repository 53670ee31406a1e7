using GameScene;
using KVX;
using static ClientDefine.Store;

namespace Gallery;

/// <summary>What cats and items do on a level's board.</summary>
public static class SkillSamples
{
    private static HexGrid Board => HexGrid.Instance;

    /// <summary>A day with a skill cat that has earned some uses, a talent cat, and items.</summary>
    public static void Bring(string skillCat, string talentCat, int uses)
    {
        LevelCatSamples.Bring(skillCat, talentCat);
        GameController.Instance.g_archiving!.catData[0].petSkill!.skillCount = uses;
        var bag = ResourceManager.Instance.PlayerData!.bag;
        bag.ownedGoods = [.. new[] { 3, 0, 150, 7, 2 }.Select((count, at) => new GoodsOwnedInfo { id = $"{at + 1}", count = count, isNew = false })];
        bag.ownedTemporaryGoods = [new() { id = "2", count = 2, isNew = false }];
        ResourceManager.Instance.PlayerData.temporaryGoodsTimestamp = TimeUtil.GetTimeStamp();
    }

    /// <summary>Lays one material or organ on a place.</summary>
    public static void Lay(int place, int type, int level) => Board.GetCell(place).InitCell(type, level, 0, 0);

    public static void Tap(int place) => Board.Tap(place);

    public static void TapCat() => Board.Clear1BadMaterial();
}
