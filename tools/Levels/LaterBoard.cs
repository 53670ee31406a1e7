using System.Globalization;
using System.Text.RegularExpressions;
using GameScene;

namespace Levels;

/// <summary>
/// The board of an earlier day as it comes again: with other materials and pieces that play alike, and now and then seen in a mirror. So it
/// is about as hard as it was.
/// </summary>
/// <param name="materials">What coffee, water and milk turn into.</param>
/// <param name="instead">What the other pieces and covers turn into.</param>
internal sealed partial class LaterBoard(LevelMapData earlier, int[] materials, Func<int, int> instead)
{
    public LevelMapData Draw(int day, bool isMirrored)
    {
        return new LevelMapData
        {
            maps = Turn(earlier.maps!),
            mapsEffect = earlier.mapsEffect,
            tiles = Turn(earlier.tiles!, piece => piece is > 0 and <= 3 ? materials[piece - 1] : instead(piece)),
            tileLevels = Turn(earlier.tileLevels!),
            effects = Turn(earlier.effects!, instead),
            effectLevels = Turn(earlier.effectLevels!),
            tilesWeight = Exchange(earlier.tilesWeight!),
            levelsWeight = earlier.levelsWeight,
            nextStepAddCellCount = earlier.nextStepAddCellCount,
            EffectAddCellCount = Fall().Replace(earlier.EffectAddCellCount!, piece => $"{instead(Number(piece.Value))}"),
            mapType = day % 3,
        };

        string Turn(string places, Func<int, int>? change = null)
        {
            int[] numbers = [.. places.Split(',').Select(Number)];
            var rows = numbers.Select(change ?? (number => number)).Chunk(HexGrid.width);
            return string.Join(',', rows.SelectMany(row => isMirrored ? row.Reverse() : row));
        }
    }

    /// <summary>A drink, or another text of materials by their digits.</summary>
    public string Exchange(string digits) => string.Concat(digits.Select(digit => materials[digit - '1']).Order());

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"(?<=^|[,#])\d+")]
    private static partial Regex Fall();
}
