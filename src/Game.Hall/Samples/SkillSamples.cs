using GameScene;
using KVX;
using static ClientDefine.Store;

namespace Gallery;

/// <summary>The skills of cats and the items, on a level's board.</summary>
public static class SkillSamples
{
    private static HexGrid Board => HexGrid.Instance;

    /// <summary>Starts a day with a skill cat that can use its skill several times, a talent cat, and items.</summary>
    public static void Bring(string skillCat, string talentCat, int uses)
    {
        LevelCatSamples.Bring(skillCat, talentCat);
        GameController.Instance.g_archiving!.catData[0].petSkill!.skillCount = uses;
        var bag = ResourceManager.Instance.PlayerData!.bag;
        bag.ownedGoods =
            [.. new[] { 3, 4, 150, 0, 2 }.Select((count, at) => new GoodsOwnedInfo { id = $"{at + 1}", count = count, isNew = false })];
        bag.ownedTemporaryGoods = [new() { id = "2", count = 2, isNew = false }];
        ResourceManager.Instance.PlayerData.temporaryGoodsTimestamp = TimeUtil.GetTimeStamp();
        GameController.Instance.TemporaryGoodsTimer.Start();
    }

    /// <summary>Taps the thing that the skill cat has laid on the board. A storage box takes in all materials like the first one.</summary>
    public static void UseOrgan()
    {
        var organ = Board.cells.Find(cell => cell.GetCellType(0) >= (int)MaterialEnum.RotatingOrgan)!;
        if (organ.GetCellType(0) == (int)MaterialEnum.StorageBox)
            Board.Tap(0);

        Board.Tap(organ.Index);
    }

    /// <summary>Moves the first material that can be moved.</summary>
    public static void Move()
    {
        int free = HexGridCommonMethod.GetRandomGridListIndex(
            Board.cells, isBlock: true, isIncludeNegativeEffect: false, isIncludeMapNegativeEffect: true, isIncludeNoClick: true)[0];
        var (x, y) = Board.GetCell(free).coordinates;
        Board.Tap(Board.cells.Find(cell => HexCellCommonMethod.IsCellCanMove(cell)
            && HexGridCommonMethod.GetPath(Board.cells, cell.coordinates.x, cell.coordinates.y, x, y, isCanCover: false).Count > 0)!.Index);
        Board.Tap(free);
    }

    /// <summary>Moves a material while a colour ball that shows a colour lies among others.</summary>
    public static void Colour()
    {
        Board.GetCell(36).InitCell((int)MaterialEnum.ColorBallMilk, 1, 0, 0);
        Move();
    }

    /// <summary>Lays one of each kind of obstacle.</summary>
    public static void Litter()
    {
        Board.GetCell(44).InitCell((int)MaterialEnum.Cheese, 0, 0, 0);
        Board.GetCell(45).InitCell((int)MaterialEnum.Cookie, 0, 0, 0);
        Board.GetCell(46).InitCell((int)MaterialEnum.Milk, 2, (int)NegativeEffectEnum.EggSkin, 1);
    }

    /// <summary>Lays a bomb among materials. It explodes with the next move.</summary>
    public static void Bomb() => Board.GetCell(36).InitCell((int)MaterialEnum.Bomb, 0, 0, 0);

    public static void TapTalentCat()
    {
        if (!Board.Clear1BadMaterial())
            Board.Add1GoodMaterial();
    }

    /// <summary>Lays a rotating organ among materials, and lets it turn them.</summary>
    public static void Turn()
    {
        Board.GetCell(16).RemoveMaterial();
        Board.GetCell(16).InitCell((int)MaterialEnum.RotatingOrgan, 1, 0, 0);
        Board.Tap(16);
    }

    public static void Factory() => Board.AddProcessFactorySkill(Board.GetHexGridCenter());

    public static void Spring()
    {
        Board.GetCell(24).InitCell((int)MaterialEnum.SpringBomb, 1, 0, 0);
        Board.Run(Board.UpdateCellsIfStartSpringBomb(Board.GetCell(24), 0));
    }
}
