/*
 * Turns the letters and signs of a drawing into one text per cell and joins these into the maps,
 * need and newK texts of a MatchLevelData. The steps in Make build on each other: CheckLetters
 * makes sure that letters can serve as indexes into row.Pieces, the Place methods fill marks and
 * count yields in placed, and Wishes turns those counts into goals. OpenBelowGaps and OpenShutCell
 * then put entrances before the marks until ShutCells finds nothing more. A misfit found on the
 * way throws, so no half-made board is returned.
 */
using System.Globalization;
using MatchBoard;
using static MatchBoard.Cell;

namespace Levels;

/// <summary>Makes a level's board from its row in the master sheet and the drawing that the row names.</summary>
internal sealed class BoardMaker
{
    /// <summary>
    /// Covered stands in the cells of a large piece or shaver that don't hold its code.
    /// OpenBelowGaps finds gaps by comparing with Closed.
    /// </summary>
    private const string Covered = "-1", Closed = "54";

    /// <summary>The colour indexes of the colours in play, those that the guest wishes for first.</summary>
    private static readonly int[] colourIndexes = [0, 2, 4, 1, 3];

    private readonly SheetRow row;
    private readonly Drawing drawing;
    /// <summary>
    /// One text per cell, at its IndexOf. Null means not placed yet, which Make and IsFree rely on;
    /// a plain cell gets an empty text instead.
    /// </summary>
    private readonly string[] marks = new string[All.Length];
    /// <summary>
    /// Counts go by a piece's sign, not its code, so forms with the same sign add up. Wishes later
    /// overwrites them with the amounts to clear.
    /// </summary>
    private readonly Dictionary<string, int> placed = [];
    private readonly Dictionary<char, int> turns = [];

    private BoardMaker(SheetRow row, Drawing drawing)
    {
        this.row = row;
        this.drawing = drawing;
    }

    /// <exception cref="FormatException">Row and drawing don't go together, or the board can't be played.</exception>
    public static MatchLevelData Make(SheetRow row, Drawing drawing) => new BoardMaker(row, drawing).Make();

    private static int IndexOf(int x, int y) => x + (y * Side);

    private static Exception Fault(string what) => new FormatException(what);

    private MatchLevelData Make()
    {
        CheckLetters();
        // Going from the top row down and from left to right, the first cell met of a large piece
        // is its upper left one, as PlaceLarge expects. The cells it covers are then skipped.
        foreach (var at in All.OrderByDescending(cell => cell.Y).ThenBy(cell => cell.X))
            if (marks[IndexOf(at.X, at.Y)] == null)
                Place(at);

        // This needs all marks to be filled, as it reads their texts.
        OpenBelowGaps();
        // LevelFile.Pool skips the first entry of newK, hence the leading 0: three colours without
        // falls give "0#0#1#2".
        var file = new MatchLevelData
        {
            level = $"{row.Level}", seed = "0", need = Wishes(), newK = "0#" + string.Join('#', Pool()),
        };

        // Opening one cell may let pieces slide on to the next.
        do
            file.maps = string.Join(',', marks.Select((mark, place) => Column(place) + mark));
        while (OpenShutCell(new LevelPlan(file)));

        return file;
    }

    /// <summary>
    /// An outline turns plain cells that it cuts into gaps, but may not swallow anything else that
    /// is drawn there.
    /// </summary>
    private char Sign(Cell at)
    {
        char sign = drawing.At(at.X, at.Y, row.IsUpsideDown);
        if (row.Extras.Outline is not { } outline || !outline.Cuts(at.X, at.Y))
            return sign;

        return sign is Drawing.Plain or Drawing.Gap
            ? Drawing.Gap
            : throw Fault($"the outline {outline} would cut off what lies at column {at.X + 1}, row {Side - at.Y}");
    }

    private void CheckLetters()
    {
        var letters = string.Concat(drawing.Rows).Where(Drawing.IsPiece).Select(char.ToLowerInvariant).Distinct().Order().ToList();
        // The letters must run from a without a hole: a, b, d are three, but d - a is 3 and not 2.
        // PlacePiece relies on this for its index.
        if (letters.Count != row.Pieces.Length || (letters.Count > 0 && letters[^1] - 'a' != letters.Count - 1))
            throw Fault($"the drawing \"{drawing.Name}\" has the letters {string.Join(" ", letters)}, the row {row.Pieces.Length} pieces");

        foreach (string code in row.Pieces.SelectMany(forms => forms).Concat(row.Extras.Falls.Keys).Concat(row.Extras.Needs.Keys))
            if (!new Piece(code).IsKnown)
                throw Fault($"there is no piece {code}");
    }

    /// <summary>
    /// Expects a cell without a mark. The digits 1 to 5 become the values 0 to 4, so '3' is written
    /// as "2".
    /// </summary>
    private void Place(Cell at)
    {
        char sign = Sign(at);
        if (Drawing.IsPiece(sign))
            PlacePiece(at, sign);
        else
            marks[IndexOf(at.X, at.Y)] = sign switch
            {
                Drawing.Gap => Closed,
                Drawing.Plain => "",
                Drawing.Entrance => "^",
                >= '1' and <= '5' => $"{sign - '1'}",
                _ => $"{Drawing.Specials[sign]}",
            };
    }

    private void PlacePiece(Cell at, char sign)
    {
        string[] forms = row.Pieces[char.ToLowerInvariant(sign) - 'a'];
        // Each letter takes its forms in turn: with two forms, its third piece has the first one
        // again. Small and capital letters are counted apart.
        int turn = turns.GetValueOrDefault(sign);
        turns[sign] = turn + 1;
        var piece = new Piece(forms[turn % forms.Length]);
        string code = char.IsLower(sign) ? piece.Code
            : piece.Harder ?? throw Fault($"{piece.Code} has no harder form for the letter {sign}");
        if (piece.IsShaver)
            PlaceShaver(at, sign, piece);
        else if (piece.IsLarge)
            PlaceLarge(at, sign, code);
        else
            marks[IndexOf(at.X, at.Y)] = code;

        if (piece.Sign is { } family)
            placed[family] = placed.GetValueOrDefault(family) + piece.Yield;
    }

    /// <param name="at">The upper left one of its four cells.</param>
    private void PlaceLarge(Cell at, char sign, string code)
    {
        // The lower left cell comes first in this list, and it is the one that gets the code once
        // all four are covered.
        Cell[] cells = [at.Plus(0, -1), at, at.Plus(1, 0), at.Plus(1, -1)];
        if (!Array.TrueForAll(cells, cell => IsFree(cell, sign)))
            throw Fault($"{code} takes a square of four letters {sign}, which isn't there at column {at.X + 1}, row {Side - at.Y}");

        foreach (var cell in cells)
            marks[IndexOf(cell.X, cell.Y)] = Covered;

        marks[IndexOf(at.X, at.Y - 1)] = code;
    }

    /// <summary>A shaver takes a line of letters. It stands at the end from which it reaches out.</summary>
    private void PlaceShaver(Cell at, char sign, Piece piece)
    {
        var step = piece.Reach;
        var anchor = at;
        // Walks against the reach to the far end of the line, since the cell met first may be any
        // of its cells. Three letters in a line thus make one shaver of length 3.
        while (IsFree(anchor + (-1 * step), sign))
            anchor += -1 * step;

        int cells = 0;
        for (var cell = anchor; IsFree(cell, sign); cell += step)
        {
            marks[IndexOf(cell.X, cell.Y)] = Covered;
            cells++;
        }

        if (cells < 2)
            throw Fault($"the shaver {piece.Code} wants a line of at least two letters {sign}");

        marks[IndexOf(anchor.X, anchor.Y)] = piece.OfLength(cells);
    }

    /// <summary>
    /// The test for the board comes first because it guards the index. Letters must match in case,
    /// too.
    /// </summary>
    private bool IsFree(Cell at, char sign) => at.IsOnBoard && marks[IndexOf(at.X, at.Y)] == null && Sign(at) == sign;

    /// <summary>Nothing falls past a gap, so pieces also come in below one.</summary>
    private void OpenBelowGaps()
    {
        // The cell above is Side places further on, so the top row, which has none, is left out.
        for (int cell = 0; cell < All.Length - Side; cell++)
            if (marks[cell] != Closed && marks[cell + Side] == Closed && !marks[cell].StartsWith('^'))
                marks[cell] = "^" + marks[cell];
    }

    /// <summary>Lets pieces in at the highest cell that none can reach; false when there is no such cell.</summary>
    private bool OpenShutCell(LevelPlan plan)
    {
        var shut = ShutCells.Of(plan);
        if (shut.Count == 0)
            return false;

        var highest = shut.MaxBy(cell => cell.Y);
        ref string mark = ref marks[IndexOf(highest.X, highest.Y)];
        // A cell that is already open and still shut can't be helped. As each other pass opens one
        // more cell, the loop in Make comes to an end.
        if (mark.StartsWith('^'))
            throw Fault($"nothing can fall into column {highest.X + 1}, row {Side - highest.Y}");

        mark = "^" + mark;
        return true;
    }

    /// <summary>
    /// Only the lowest row, the first Side places, carries refills, written before the mark.
    /// Extras.Columns counts from 1.
    /// </summary>
    private string Column(int place) =>
        place < Side && row.Extras.Columns.TryGetValue(place + 1, out string? piece) ? $"{RefillOf(piece)}$" : "";

    /// <summary>A column's colour is named by its index, not by its place among those in play.</summary>
    private static int RefillOf(string piece)
    {
        int code = int.Parse(piece, CultureInfo.InvariantCulture);
        // Code 2 gives index 2 and code 4 gives index 1; codes above 5 stay as they are.
        return code <= colourIndexes.Length ? colourIndexes[code - 1] : code;
    }

    /// <summary>Null for what can't be wished for, such as a colour.</summary>
    private static string? SignOf(string code) => new Piece(code) is { IsKnown: true } piece ? piece.Sign : null;

    private string Wishes()
    {
        // What also falls in is wished for beyond what lies there, unless the row sets a number:
        // 10 placed become 15, and 4 become 7. A code that comes in twice is raised twice.
        foreach (string code in row.Extras.Falls.Keys.Concat(row.Extras.Columns.Values))
            if (SignOf(code) is { } sign && row.Extras.Needs.GetValueOrDefault(code) == null)
                placed[sign] = placed.GetValueOrDefault(sign) + Math.Max(3, placed.GetValueOrDefault(sign) / 2);

        HashSet<string> named = [];
        foreach (var (code, count) in row.Extras.Needs)
        {
            string sign = new Piece(code).Sign ?? throw Fault($"{code} can't be wished for");
            bool fallsIn = row.Extras.Falls.Keys.Concat(row.Extras.Columns.Values).Any(other => SignOf(other) == sign);
            bool runsDry = new Piece(code).Yield == 1;
            int had = placed.GetValueOrDefault(sign);
            // Without a number, at least one piece must be there. Pieces that yield more than one,
            // or that fall in, have no such limit.
            if ((count ?? 1) > had && runsDry && !fallsIn)
                throw Fault($"{count ?? 1} of {code} are wanted, but only {had} can be had");

            placed[sign] = count ?? had;
            named.Add(sign);
        }

        int most = GuestWishes.MostGoals(row.Level);
        if (named.Count(sign => placed[sign] > 0) > most)
            throw Fault($"more kinds of pieces are named to be cleared than the {most} for which there is room");

        // Named kinds go first, then the largest counts: with room for two, a named 4 and an
        // unnamed 20 stay, and an unnamed 9 is dropped.
        var wanted = placed.Where(wish => wish.Value > 0).OrderByDescending(wish => named.Contains(wish.Key))
            .ThenByDescending(wish => wish.Value).Take(most).Select(wish => wish.Key).ToHashSet();
        return string.Join('#', placed.Where(wish => wanted.Contains(wish.Key)).Select(wish => $"{wish.Key},{wish.Value}"));
    }

    private IEnumerable<string> Pool()
    {
        var colours = Enumerable.Range(0, row.Extras.Colours).Select(colour => $"{colour}").ToList();
        // With falls, the colours are repeated to about ColoursPerFall entries, so that a fall's
        // share hardly depends on how many colours there are. This needs at least one colour.
        return row.Extras.Falls.Count == 0 ? colours
            : Enumerable.Repeat(colours, Extras.ColoursPerFall / colours.Count).SelectMany(all => all)
                .Concat(row.Extras.Falls.SelectMany(fall => Enumerable.Repeat(fall.Key, fall.Value)));
    }
}
