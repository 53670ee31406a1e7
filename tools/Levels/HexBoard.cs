using GameScene;

namespace Levels;

/// <summary>Draws a board of the hall: its outline, what lies on it at first, and what each step adds.</summary>
internal sealed class HexBoard(int level, Random random)
{
    private const int Count = HexGrid.width * HexGrid.height;

    /// <summary>Places that are no part of a board, for each outline.</summary>
    private static readonly int[][] outlines =
    [
        [], [0, 6, 49, 55], [0, 1, 5, 6, 49, 55], [3, 52], [0, 6, 28, 34, 49, 55], [31], [21, 27, 28, 34], [0, 2, 4, 6], [24, 38],
        [49, 51, 53, 55],
    ];

    /// <summary>What may lie around a material, and the level that brings it first.</summary>
    private static readonly (int Level, int Effect)[] wraps = [(20, 102), (45, 104), (75, 103), (110, 105), (150, 106), (200, 107)];

    private readonly int[] types = new int[Count], levels = new int[Count], effects = new int[Count];

    /// <param name="groups">Adds a written order of materials in place of drawn ones.</param>
    public LevelMapData Draw(bool groups)
    {
        int[] gaps = level <= 5 ? outlines[0] : outlines[random.Next(outlines.Length)];
        int[] free = Enumerable.Range(0, Count).Except(gaps).ToArray();
        random.Shuffle(free);
        foreach (int place in free.Take(12 + random.Next(6)))
            PutCalm(place);
        foreach (int place in free.Where(place => types[place] > 0).Take(Math.Min(5, level / 20)))
            effects[place] = Wrap();

        return new LevelMapData
        {
            maps = Join(place => gaps.Contains(place) ? 0 : 1),
            mapsEffect = Join(_ => 0),
            tiles = Join(place => types[place]),
            tileLevels = Join(place => levels[place]),
            effects = Join(place => effects[place]),
            effectLevels = Join(place => effects[place] > 0 ? 1 : 0),
            tilesWeight = groups ? "NB$" + Groups() : Weights(),
            levelsWeight = "1111122",
            nextStepAddCellCount = level < 30 ? "3" : level < 150 ? "4" : "5",
            EffectAddCellCount = Extras(),
            mapType = level % 3,
        };
    }

    private static string Join(Func<int, int> value) => string.Join(',', Enumerable.Range(0, Count).Select(value));

    /// <summary>Three alike that touch would merge by themselves, so no two may.</summary>
    private void PutCalm(int place)
    {
        levels[place] = random.Next(4) == 0 ? 2 : 1;
        int[] open = Enumerable.Range(1, 3)
            .Where(type => !HexGridCommonMethod.GetCellAroundIndex(place).Exists(beside => types[beside] == type
                && levels[beside] == levels[place])).ToArray();
        if (open.Length == 0)
            levels[place] = 0;
        else
            types[place] = open[random.Next(open.Length)];
    }

    private int Wrap()
    {
        var known = wraps.Where(wrap => wrap.Level <= level).ToArray();
        return known[random.Next(known.Length)].Effect;
    }

    private string Weights() => (level % 3) switch { 0 => "112233", 1 => "1112233", _ => "1122333" };

    private string Extras()
    {
        if (level < 25)
            return "";

        string cubes = level % 4 == 0 ? "5-0.2-1" : "";
        return cubes + (level >= 60 ? $"#{Wrap()}-0.{1 + (level % 3)}-1-1" : "");
    }

    /// <summary>An order of materials that the steps of a challenge bring, over and over.</summary>
    public string Groups() => string.Join('#', Enumerable.Range(0, 10).Select(_ =>
    {
        int first = random.Next(1, 4);
        return $"{first}-1-2,{(first % 3) + 1}-{random.Next(1, 3)}-1" + (level >= 60 && random.Next(4) == 0 ? $"@{Wrap()}-1" : "");
    }));
}
