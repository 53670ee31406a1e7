using System.Globalization;
using System.Text.RegularExpressions;
using GameScene;

namespace Levels;

/// <summary>
/// The board of an earlier day as it comes again: with other materials and pieces that play alike, now and then seen in a mirror, and with
/// something that falls there besides.
/// </summary>
/// <param name="materials">What coffee, water and milk turn into.</param>
/// <param name="instead">What the other pieces and covers turn into.</param>
internal sealed partial class LaterBoard(LevelMapData earlier, int[] materials, Func<int, int> instead)
{
    private const int FirstSugar = (int)MaterialEnum.ZodiziUniversal, LastSugar = (int)MaterialEnum.MilkUniversal;

    /// <summary>All that lies and falls there besides materials.</summary>
    public IEnumerable<int> Pieces => new[] { earlier.tiles!, earlier.effects! }.SelectMany(places => places.Split(',')).Select(Number)
        .Concat(Fall().Matches(earlier.EffectAddCellCount!).Select(piece => Number(piece.Value))).Where(piece => piece > materials.Length)
        .Distinct().Select(Turned);

    /// <summary>Tea drinks water only, so water stays what it is beside it.</summary>
    public bool KeepsItsIdea =>
        materials[(int)MaterialEnum.Water - 1] == (int)MaterialEnum.Water || !Pieces.Contains((int)MaterialEnum.Tea);

    /// <param name="theme">What falls there besides, unless it does so anyway.</param>
    public LevelMapData Draw(int day, bool isMirrored, DayFall theme)
    {
        return new LevelMapData
        {
            maps = Turn(earlier.maps!),
            mapsEffect = earlier.mapsEffect,
            tiles = Turn(earlier.tiles!, piece => piece is > 0 and <= 3 ? materials[piece - 1] : Turned(piece)),
            tileLevels = Turn(earlier.tileLevels!),
            effects = Turn(earlier.effects!, Turned),
            effectLevels = Turn(earlier.effectLevels!),
            tilesWeight = Exchange(earlier.tilesWeight!),
            levelsWeight = earlier.levelsWeight,
            nextStepAddCellCount = earlier.nextStepAddCellCount,
            EffectAddCellCount = WithTheme(Fall().Replace(earlier.EffectAddCellCount!, piece => $"{Turned(Number(piece.Value))}")),
            mapType = day % 3,
        };

        string WithTheme(string falls)
        {
            if (Fall().Matches(falls).Any(piece => Number(piece.Value) == theme.Piece.Number))
                return falls;

            string[] kinds = [.. falls.Split('#'), ""];
            int kind = theme.Piece.IsCover ? 1 : 0;
            kinds[kind] = kinds[kind].Length > 0 ? $"{kinds[kind]},{theme}" : $"{theme}";
            return kinds[1].Length > 0 ? $"{kinds[0]}#{kinds[1]}" : kinds[0];
        }

        string Turn(string places, Func<int, int>? change = null)
        {
            int[] numbers = [.. places.Split(',').Select(Number)];
            var rows = numbers.Select(change ?? (number => number)).Chunk(HexGrid.width);
            return string.Join(',', rows.SelectMany(row => isMirrored ? row.Reverse() : row));
        }
    }

    /// <summary>A drink, or another text of materials by their digits.</summary>
    public string Exchange(string digits) => string.Concat(digits.Select(digit => materials[digit - '1']).Order());

    /// <summary>A sugar that goes with one material stays with it.</summary>
    private int Turned(int piece) =>
        piece is >= FirstSugar and <= LastSugar ? FirstSugar + materials[piece - FirstSugar] - 1 : instead(piece);

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"(?<=^|[,#])\d+")]
    private static partial Regex Fall();
}
