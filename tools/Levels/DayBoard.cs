using System.Globalization;
using GameScene;

namespace Levels;

/// <summary>Lays the board of a day by its idea: a figure of materials, with the day's pieces in it.</summary>
internal sealed class DayBoard(int day, DayIdea idea, Random random)
{
    private const int Count = HexGrid.width * HexGrid.height;
    private const int BasicMaterials = 3;
    private const string NewMaterials = "5";
    private const string NewLevels = "1112222";

    private static readonly BoardFigures figures = new();

    private readonly int[] types = new int[Count], levels = new int[Count];
    private readonly int[] covers = new int[Count], layers = new int[Count];

    /// <param name="drinks">What the day's visitors want.</param>
    public LevelMapData Draw(IEnumerable<string> drinks)
    {
        string signs = figures.Of(idea.Figure, random.Next(2) == 0);
        int[] letters = [.. Enumerable.Range(1, BasicMaterials)];
        random.Shuffle(letters);

        foreach (var (place, sign) in signs.Index())
        {
            if (sign is >= 'a' and <= 'c')
                (types[place], levels[place]) = (letters[sign - 'a'], 1);
            else if (sign is >= 'A' and <= 'C')
                (types[place], levels[place]) = (letters[sign - 'A'], 2);
            else if (idea.Pieces.TryGetValue(sign, out var piece) && !piece.IsCover && !WouldMerge(place, piece))
                (types[place], levels[place]) = (piece.Number, piece.Level);
        }

        // These come last, as no two alike may touch.
        foreach (var (place, sign) in signs.Index())
        {
            bool isCovered = idea.Pieces.TryGetValue(sign, out var cover) && cover.IsCover;
            if (sign != '*' && !isCovered)
                continue;

            PutCalm(place);
            if (isCovered)
                (covers[place], layers[place]) = (cover.Number, cover.Level);
        }

        KeepRoomForSugar();
        return new LevelMapData
        {
            maps = Join(place => signs[place] == '#' ? 0 : 1),
            mapsEffect = Join(_ => 0),
            tiles = Join(place => types[place]),
            tileLevels = Join(place => levels[place]),
            effects = Join(place => covers[place]),
            effectLevels = Join(place => layers[place]),
            tilesWeight = WeightsFor(drinks),
            levelsWeight = NewLevels,
            nextStepAddCellCount = NewMaterials,
            EffectAddCellCount = Falls(),
            mapType = day % 3,
        };
    }

    /// <summary>What the steps bring: all materials, and more of what the day's drinks need.</summary>
    public static string WeightsFor(IEnumerable<string> drinks) => "123" + string.Concat(drinks);

    private static string Join(Func<int, int> value) => string.Join(',', Enumerable.Range(0, Count).Select(value));

    /// <summary>Eggs are the only pieces that merge with each other, so a row of them has gaps.</summary>
    private bool WouldMerge(int place, DayPiece piece)
    {
        List<int> group = [place];
        for (int at = 0; at < group.Count && piece.Number == (int)MaterialEnum.WhiteEgg; at++)
        {
            var near = HexGridCommonMethod.GetCellAroundIndex(group[at]).FindAll(beside => types[beside] == piece.Number);
            group.AddRange(near.Except(group).ToList());
        }

        return group.Count > 2;
    }

    /// <summary>
    /// A sugar makes a pair with whatever lies beside it, so the next thing that falls there would use it up before the player can.
    /// </summary>
    private void KeepRoomForSugar()
    {
        foreach (int place in Enumerable.Range(0, Count).Where(place => HexCellCommonMethod.IsUniversal((MaterialEnum)types[place])))
        {
            var around = HexGridCommonMethod.GetCellAroundIndex(place);
            foreach (int near in around.Where(near => types[near] <= BasicMaterials && covers[near] == 0))
            {
                types[near] = 0;
                levels[near] = 0;
            }
        }
    }

    /// <summary>Three alike that touch would merge by themselves, so no two may.</summary>
    private void PutCalm(int place)
    {
        var near = HexGridCommonMethod.GetCellAroundIndex(place);
        int[] open = [.. Enumerable.Range(1, BasicMaterials).Where(type => !near.Exists(beside => types[beside] == type))];
        (types[place], levels[place]) = open.Length == 0 ? (0, 0) : (open[random.Next(open.Length)], 1);
    }

    private string Falls()
    {
        string covered = string.Join(',', idea.Falls.Where(fall => fall.Piece.IsCover));
        string plain = string.Join(',', idea.Falls.Where(fall => !fall.Piece.IsCover));
        return plain + (covered.Length > 0 ? "#" + covered : "");
    }
}
