using GameScene;

namespace Gallery;

/// <summary>The board of a level without the rest of the level, and everything that can lie on it.</summary>
public static class HexBoardSamples
{
    /// <summary>Saves an unfinished day with many materials on its board.</summary>
    public static void Left(int day, int materials)
    {
        HallLevelSamples.Level(GameTypeEnum.NormalLevel, day);
        var board = HexGrid.MakePlain();
        for (int place = 0; place < materials; place++)
            board.cells[place].InitCell(1 + (place / 3 % 3), 1 + (place % 9), 0, 0);

        LevelFiles.Write(LevelFiles.ArchiveOf(GameTypeEnum.NormalLevel), new GameArchiving { day = day, map = board.GetMapArchiving() });
        GameController.Instance.StartPlayGame(GameTypeEnum.NormalLevel, day, -1);
    }

    /// <summary>Makes the board of the open scene playable, without a visitor and with unlimited moves.</summary>
    public static void Play()
    {
        HexGrid.Instance.Level = new PlainLevel();
        HexGrid.Instance.SetMapLock(false);
    }

    /// <summary>Lays the board of a day into the open scene.</summary>
    public static void Lay(int day)
    {
        var board = HexGrid.Instance;
        board.LoadMapInfo(board.LoadLevelInfo(day));
    }

    /// <summary>Lays one of each special material, and each cover both with a material and without one.</summary>
    public static void LayAll()
    {
        var cells = HexGrid.Instance.cells;
        foreach (var cell in cells)
            cell.RemoveAll();

        var special = Enum.GetValues<MaterialEnum>().Where(type => type is > MaterialEnum.Milk and <= MaterialEnum.LevelUniversal);
        foreach (var (place, type) in special.Index())
            cells[place].InitCell((int)type, 0, 0, 0);
        for (int cover = 0; cover < 8; cover++)
            cells[35 + cover].InitCell(1 + (cover % 3), 1 + cover, (int)NegativeEffectEnum.IceCreamAround + cover, cover % 3);
        for (int cover = 1; cover <= 6; cover++)
            cells[48 + cover].InitCell(0, 0, cover, 0);
    }

    /// <summary>Lays only what the visitor at the board wants.</summary>
    /// <param name="above">How many levels the first material is above the order.</param>
    public static void LayOrder(int above)
    {
        var free = Clear();
        string food = VisitorsController.Instance.GetGameVisitorFood(out int level);
        foreach (var (i, kind) in Common.GetIntegerArray(food).Index())
            free[i * free.Count / food.Length].InitCell(kind, level + (i == 0 ? above : 0), 0, 0);
    }

    /// <summary>Composes three materials beside others of the next level, with which the new one composes at once.</summary>
    /// <param name="beside">How many of these there are.</param>
    public static void Chain(int beside)
    {
        Clear();
        var grid = HexGrid.Instance;
        const int Middle = 24;
        foreach (var (i, near) in HexGridCommonMethod.GetCellAroundIndex(Middle).Take(2 + beside).Index())
            grid.cells[near].InitCell((int)MaterialEnum.Milk, i < 2 ? 1 : 2, 0, 0);

        grid.cells[Middle].InitCell((int)MaterialEnum.Milk, 1, 0, 0);
        grid.Run(grid.ClearMatchesAsync([grid.cells[Middle]], 1));
    }

    /// <summary>Composes three materials among others that are covered, by one layer and by more in turns.</summary>
    public static void Break(int cover)
    {
        Clear();
        var grid = HexGrid.Instance;
        int[] composed = [24, 17, 31];
        foreach (var (i, near) in composed.SelectMany(HexGridCommonMethod.GetCellAroundIndex).Distinct().Except(composed).Index())
            grid.cells[near].InitCell(1 + (i % 3), 1 + (i % 4), cover, i % 2);

        foreach (int place in composed)
            grid.cells[place].InitCell((int)MaterialEnum.Milk, 1, 0, 0);

        grid.Run(grid.ClearMatchesAsync([grid.cells[composed[0]]], 1));
    }

    /// <summary>Lays a material in the middle, an empty place that others shut in, and one more outside that can be moved.</summary>
    public static void ShutIn(int place)
    {
        Clear();
        var cells = HexGrid.Instance.cells;
        foreach (var (i, near) in HexGridCommonMethod.GetCellAroundIndex(place).Index())
            cells[near].InitCell(1 + (i % 3), 1 + i, 0, 0);

        cells[0].InitCell((int)MaterialEnum.Milk, 1, 0, 0);
    }

    private static List<HexCell> Clear()
    {
        var cells = HexGrid.Instance.cells;
        cells.ForEach(cell => cell.ClearCell(true, true));
        return cells.FindAll(HexCellCommonMethod.IsCellActive);
    }
}
