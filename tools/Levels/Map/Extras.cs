namespace Levels;

/// <summary>What a row of the master sheet adds to its drawing.</summary>
/// <param name="Colours">How many colours are in play.</param>
/// <param name="Columns">By column from 1 on: all that falls in there, a colour from 1 on or a piece's code.</param>
/// <param name="Falls">What else falls in anywhere, and how many of it to <see cref="ColoursPerFall"/> sweets.</param>
/// <param name="Needs">Pieces that the level wants, even if most others are more: how many, or null for as many as lie there.</param>
/// <param name="Outline">What is cut off at the edge of the drawing.</param>
internal sealed record Extras(
    int Colours, IReadOnlyDictionary<int, string> Columns, IReadOnlyDictionary<string, int> Falls, IReadOnlyDictionary<string, int?> Needs,
    Outline? Outline)
{
    public const int ColoursPerFall = 20;

    /// <summary>With four, lines go on making lines.</summary>
    private const int UsualColours = 5;

    public static Extras Read(int level, string text)
    {
        int colours = UsualColours;
        var columns = new Dictionary<int, string>();
        var falls = new Dictionary<string, int>();
        var needs = new Dictionary<string, int?>();
        Outline? outline = null;
        foreach (string extra in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            switch (extra.Split('=', ':'))
            {
                case ["colours", var count]:
                    colours = Number(count);
                    break;
                case ["column", var column, var piece]:
                    columns[Number(column)] = piece;
                    break;
                case ["falls", var piece]:
                    falls[piece] = 1;
                    break;
                case ["falls", var piece, var count]:
                    falls[piece] = Number(count);
                    break;
                case ["need", var piece]:
                    needs[piece] = null;
                    break;
                case ["need", var piece, var count]:
                    needs[piece] = Number(count);
                    break;
                case ["outline", var name]:
                    outline = Outline.Read(name);
                    break;
                default:
                    throw new FormatException($"level {level}: nobody knows what \"{extra}\" means");
            }
        }

        return new Extras(colours, columns, falls, needs, outline);

        int Number(string word) =>
            int.TryParse(word, out int number) ? number : throw new FormatException($"level {level}: \"{word}\" is no number");
    }
}
