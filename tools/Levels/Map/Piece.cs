using System.Globalization;
using MatchBoard;

namespace Levels;

/// <summary>
/// A piece as the master sheet names it: by the code of the board's file, or "*" for ice and "M" for honey. A special piece may lie under
/// honey, as "M32".
/// </summary>
internal sealed record Piece(string Code)
{
    private const string Ice = "*", Honey = "M";
    private const int BeansOfJar = 5, RabbitsOfHat = 4, MostLayers = 4;

    /// <summary>In the sheet, shavers are named by the way in which they reach out; the drawing tells how far.</summary>
    private static readonly int[] shavers = [1050, 1060, 1070, 1080];

    private readonly int number = int.TryParse(Code.TrimStart('M'), CultureInfo.InvariantCulture, out int code) ? code : 0;

    public bool IsCover => Code is Ice or Honey or "**";

    public bool IsShaver => shavers.Contains(number) || Codes.IsShaver(number);

    /// <summary>Whether it is a special piece that can't be set off before a match beside it breaks the honey over it.</summary>
    private bool IsSleeping => Code[0] == 'M' && Drawing.Specials.Values.Contains(number);

    /// <summary>Whether it takes a square of four cells.</summary>
    public bool IsLarge => Codes.IsLarge(number) && !IsShaver;

    /// <summary>Whether the board's rules know it.</summary>
    public bool IsKnown => IsCover || IsSleeping || shavers.Contains(number)
        || (Code[0] != 'M' && !Codes.IsPart(number) && !Codes.IsShaver(number) && number >= Codes.RowClearer
        && Codes.KindOf(number) is not (PieceKind.None or PieceKind.Blank) && number is not (36 or 37 or 38 or 39));

    /// <summary>The sign under which a level's wishes count it; null for what can't be wished for.</summary>
    public string? Sign => Code[0] == '*' ? Ice : Code[0] == 'M' ? Honey : IsShaver ? $"{Codes.IceShaver}" : Codes.KindOf(number) switch
    {
        PieceKind.Special or PieceKind.Blocker => null,
        PieceKind.Chocolate => $"{Codes.Chocolate}",
        PieceKind.PackingBox => $"{Codes.PackingBox}",
        PieceKind.Strawberry => $"{Codes.Strawberry}",
        PieceKind.PassionFruit => $"{Codes.PassionFruit}",
        PieceKind.Watermelon => $"{Codes.Watermelon}",
        PieceKind.FoodBox => $"{Codes.FoodBoxes}",
        PieceKind.Snowball => $"{Codes.Snowball}",
        PieceKind.Hat => $"{Codes.Hat}",
        PieceKind.StorageBox => $"{Codes.StorageBox}",
        PieceKind.CandyBox => $"{Codes.CandyBox}",
        PieceKind.Lolly => $"{Codes.Lolly}",
        _ => Code,
    };

    /// <summary>How many of its sign one of them gives.</summary>
    public int Yield => number switch { Codes.BeanJar => BeansOfJar, Codes.Hat => RabbitsOfHat, _ => 1 };

    /// <summary>What a capital letter makes of it: one more layer, or ice below it. Null for what has no harder form.</summary>
    public string? Harder => Codes.KindOf(number) switch
    {
        PieceKind.PackingBox or PieceKind.Chocolate or PieceKind.PassionFruit or PieceKind.Watermelon or PieceKind.Snowball
            or PieceKind.CandyBox => number % 10 < MostLayers ? $"{number + 1}" : null,
        PieceKind.Lolly => number % 10 < 9 ? $"{number + 1}" : null,
        PieceKind.StorageBox => number < Codes.ShutStorageBox - 1 ? $"{number + 1}" : null,
        PieceKind.Cabinet or PieceKind.BeanJar or PieceKind.Hat or PieceKind.Blocker => null,
        _ => IsShaver ? null : Ice + Code,
    };

    /// <summary>The piece that the board's rules know by a code.</summary>
    public static Piece Of(int code) => new(code switch { Codes.Ice => Ice, Codes.Honey => Honey, _ => $"{code}" });

    /// <summary>The code of a shaver that takes so many cells.</summary>
    public string OfLength(int cells) => $"{number + cells}";

    /// <summary>The way in which a shaver reaches out.</summary>
    public Cell Reach => Codes.ShaverStep(number);
}
