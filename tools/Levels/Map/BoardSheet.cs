/*
 * Lays the boards out in a grid of equal places and writes them as one PNG file. Draw moves the
 * canvas to each place, and DrawBoard paints there in layers: heading, floors, pieces, refills.
 * The helpers share one paint and set its colour before they use it, and they count from the
 * board's upper left corner, below the heading.
 */
using Engine;
using MatchBoard;
using SkiaSharp;

namespace Levels;

/// <summary>Draws many boards side by side into one picture, with the pieces that lie there from the start.</summary>
internal static class BoardSheet
{
    private const int CellSize = 30, Margin = 16, Heading = 22, MostColumns = 10;
    /// <summary>
    /// Holds one margin, the gap to the next board; the picture adds one more at its left and top.
    /// </summary>
    private const int BoardSize = (CellSize * Cell.Side) + Margin;

    private static readonly SKColor paper = new(0xfffff6e6), ink = new(0xff6e4226), floor = new(0xfff3cf9f), otherFloor = new(0xfff8dcb4);
    /// <summary>
    /// The first two hex digits are the opacity, so what lies below ice and honey shines through.
    /// </summary>
    private static readonly SKColor ice = new(0xb08fd4f5), doubleIce = new(0xe04fa9e6), honey = new(0xa0ffb62e), entrance = new(0xff6ab04c);
    private static readonly SKColor[] colours = [.. Codes.typelist.Select(PiecePictures.TintOf)];

    public static void Draw(IReadOnlyList<(string Title, string Notes, LevelPlan Plan)> boards, string file)
    {
        // Without boards no file is written, and the division below would fail.
        if (boards.Count == 0)
            return;

        // Rounds the rows up: 23 boards take 10 columns and 3 rows.
        int columns = Math.Min(MostColumns, boards.Count), rows = (boards.Count + columns - 1) / columns;
        var pictures = ContentIndex.Locate().Pictures;
        using var surface = SKSurface.Create(
            new SKImageInfo((columns * BoardSize) + Margin, (rows * (BoardSize + Heading)) + Margin));
        surface.Canvas.Clear(paper);
        foreach (var (place, board) in boards.Index())
        {
            // DrawBoard moves the canvas further, so without saving and restoring, the offsets
            // would add up from board to board.
            surface.Canvas.Save();
            surface.Canvas.Translate(Margin + (place % columns * BoardSize), Margin + (place / columns * (BoardSize + Heading)));
            DrawBoard(surface.Canvas, pictures, board.Title, board.Notes, board.Plan);
            surface.Canvas.Restore();
        }

        using var image = surface.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 90);
        // The full path gives even a bare file name a folder.
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        File.WriteAllBytes(file, data.ToArray());
    }

    private static void DrawBoard(SKCanvas canvas, PictureLibrary pictures, string title, string notes, LevelPlan plan)
    {
        using var font = new SKFont(SKTypeface.Default, 14);
        using var paint = new SKPaint { IsAntialias = true, Color = ink };
        canvas.DrawText(title, 0, 14, SKTextAlign.Left, font, paint);
        canvas.DrawText(notes, CellSize * Cell.Side, 14, SKTextAlign.Right, font, paint);
        canvas.Translate(0, Heading);
        // All floors come before the first piece, or later floors would paint over pieces larger
        // than one cell.
        foreach (var at in Cell.All)
            DrawFloor(canvas, paint, at, plan.Cells[at.X, at.Y]);
        foreach (var at in Cell.All)
            DrawPiece(canvas, paint, pictures, at, plan.Cells[at.X, at.Y]);
        for (int column = 0; column < Cell.Side; column++)
            DrawRefill(canvas, paint, pictures, column, plan.FixedRefills[column]);
    }

    /// <summary>
    /// Rows count upwards on the board but downwards in the picture, so row 0 is drawn lowest.
    /// </summary>
    private static SKRect PlaceOf(Cell at) => SKRect.Create(at.X * CellSize, (Cell.Side - 1 - at.Y) * CellSize, CellSize, CellSize);

    private static void DrawFloor(SKCanvas canvas, SKPaint paint, Cell at, CellPlan cell)
    {
        if (cell.Value == Codes.Blank)
            return;

        var place = PlaceOf(at);
        paint.Color = (at.X + at.Y) % 2 == 0 ? floor : otherFloor;
        canvas.DrawRect(place, paint);
        paint.Color = cell.Ice > 1 ? doubleIce : ice;
        if (cell.Ice > 0)
            canvas.DrawRect(place, paint);

        paint.Color = entrance;
        if (cell.IsEntrance)
            canvas.DrawRect(SKRect.Create(place.Left + 6, place.Top, CellSize - 12, 3), paint);
    }

    private static void DrawPiece(SKCanvas canvas, SKPaint paint, PictureLibrary pictures, Cell at, CellPlan cell)
    {
        var place = PlaceOf(at);
        if (cell.Value is >= 0 and <= Codes.LastColourPlace and int colour)
        {
            // Turns a colour's place among those in play into its index in typelist: 0, 1, 2, 3, 4
            // give 0, 2, 4, 1, 3, as in BoardMaker.
            paint.Color = colours[(colour * 2 % 6) + (colour / 3)];
            canvas.DrawCircle(place.MidX, place.MidY, CellSize * .36f, paint);
        }
        else if (cell.Value is { } code and > Codes.LastColourPlace and not Codes.Blank)
        {
            // Widens the place to all cells of the piece, so that its picture fills them.
            foreach (var part in Codes.PartsOf(code, at).Where(part => part.IsOnBoard))
                place.Union(PlaceOf(part));

            bool isShaver = Codes.IsShaver(code);
            paint.Color = ink.WithAlpha(40);
            // A shaver's picture fills only its own cell; this pale plate shows how far it
            // reaches.
            if (isShaver)
                canvas.DrawRoundRect(place, 8, 8, paint);

            pictures.Load(PiecePictures.PathOf(isShaver ? Codes.IceShaver : code)).DrawShapes(canvas, isShaver ? PlaceOf(at) : place);
        }

        paint.Color = honey;
        // Honey goes over the piece, and only on this cell, even if the piece is larger.
        if (cell.Honey)
            canvas.DrawRect(PlaceOf(at), paint);
    }

    private static void DrawRefill(SKCanvas canvas, SKPaint paint, PictureLibrary pictures, int column, int refill)
    {
        if (refill < 0)
            return;

        // A column's colour is already an index into typelist, so it isn't converted as in
        // DrawPiece.
        int code = refill <= Codes.LastColourPlace ? Codes.typelist[refill] : refill;
        // Begins above the board, in the heading, and ends 2 pixels inside the top row, which is
        // why refills are drawn last.
        var place = SKRect.Create((column * CellSize) + 6, -16, CellSize - 12, CellSize - 12);
        pictures.Load(PiecePictures.PathOf(code)).DrawShapes(canvas, place);
    }
}
