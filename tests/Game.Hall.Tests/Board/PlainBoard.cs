using Engine;
using GameScene;
using static GameScene.MaterialEnum;

namespace Game.Tests.Hall.Board;

/// <summary>Boards without a scene. A material is written as its sign and level: "c2" is coffee of level 2.</summary>
internal static class PlainBoard
{
    private static readonly Dictionary<char, MaterialEnum> signs = new()
    {
        ['c'] = MaterialEnum.Zodizi, ['w'] = Water, ['m'] = Milk, ['e'] = WhiteEgg, ['t'] = Tea, ['k'] = Cookie, ['h'] = Cheese,
        ['U'] = Universal, ['C'] = ZodiziUniversal, ['W'] = WaterUniversal, ['M'] = MilkUniversal, ['s'] = SwapBall, ['p'] = PauseOrgan,
        ['b'] = Bomb, ['B'] = BombA, ['i'] = IceCube, ['f'] = MilkFoam, ['x'] = StorageBoxFull, ['q'] = CaramelCookies,
        ['r'] = RotatingOrgan, ['u'] = SuckOrgan, ['o'] = StorageBox, ['S'] = SpringBomb, ['a'] = ColorBall, ['A'] = ColorBallZodizi,
    };

    /// <param name="materials">Places with what lies there: "8 c2, 15 m1".</param>
    public static HexGrid Lay(string materials)
    {
        HexCell.InitStaticParam();
        var grid = HexGrid.MakePlain();
        foreach (string[] item in materials.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
            .Select(item => item.Split(' ')))
            grid.Put(int.Parse(item[0]), item[1]);

        return grid;
    }

    /// <summary>An empty board of scene objects, whose holes show something.</summary>
    public static HexGrid InScene()
    {
        HexCell.InitStaticParam();
        var grid = new SceneObject("board").Add<HexGrid>();
        for (int index = 0; index < 56; index++)
        {
            var cell = new SceneObject("Hex Cell(Clone)", grid.Object).Add<HexCell>();
            cell.coordinates = new(index % 7, index / 7);
            cell.Grid = grid;
            cell.Object.LocalPosition = cell.coordinates.ToPosition(HexGrid.cellZ);
            grid.cells.Add(cell);
        }

        grid.GridBG = new SceneObject("GridBG");
        grid.HexCellMapBGPrefab = new SceneObject("hole");
        grid.hexMesh = new SceneObject("floor", grid.Object).Add<HexMesh>();
        return grid;
    }

    public static void Put(this HexGrid grid, int place, string material, NegativeEffectEnum effect = 0, int effectLevel = 0)
    {
        var (type, level) = Read(material);
        grid.cells[place].InitCell(type, level, (int)effect, effectLevel);
    }

    public static (int Type, int Level) Read(string material) => ((int)signs[material[0]], material.Length > 1 ? material[1] - '0' : 0);

    /// <summary>What lies on a place, in the same writing; empty when nothing does.</summary>
    public static string At(this HexGrid grid, int place) => Name(grid.cells[place].GetCellType(0), grid.cells[place].GetCellLevel(0));

    public static string Name(int type, int level) =>
        type == 0 ? "" : $"{signs.First(sign => (int)sign.Value == type).Key}{(level == 0 ? "" : level)}";

    /// <summary>All that lies on the board.</summary>
    public static string Show(this HexGrid grid) =>
        string.Join(", ", Enumerable.Range(0, grid.cells.Count).Where(place => grid.At(place) != "")
            .Select(place => $"{place} {grid.At(place)}"));

    /// <summary>An empty level.</summary>
    /// <param name="types">What its steps bring: weights, or written groups.</param>
    /// <param name="extras">What they bring besides, at its rates.</param>
    public static LevelMapData LevelOf(string types, string? extras = null)
    {
        string zeros = string.Join(',', Enumerable.Repeat(0, 56)), ones = string.Join(',', Enumerable.Repeat(1, 56));
        return new LevelMapData
        {
            maps = ones, mapsEffect = zeros, tiles = zeros, tileLevels = zeros, effects = zeros, effectLevels = zeros,
            tilesWeight = types, levelsWeight = "1", nextStepAddCellCount = "2", EffectAddCellCount = extras,
        };
    }

    /// <summary>A board on which nothing composes by itself.</summary>
    public static HexGrid Random(Random random, int materials)
    {
        var grid = Lay("");
        foreach (int place in random.GetItems(Enumerable.Range(0, grid.cells.Count).ToArray(), materials))
            grid.cells[place].InitCell(random.Next(1, 4), random.Next(1, 4), 0, 0);

        HexGrid.PlayOut(grid.ClearMatchesAsync([.. grid.cells], 0));
        return grid;
    }
}
