namespace MatchBoard;

/// <summary>How the analysis reads the codes of a disk.</summary>
public static class DiskCodes
{
    /// <summary>What lies beyond the edge: it neither matches nor moves.</summary>
    private const int Outside = -3;

    /// <summary>The one colour that counts among the obstacles when effects look for what they can clear.</summary>
    private const int Blue = 14;

    public static int At(this int[,] disk, Cell at) => at.IsOnBoard ? disk[at.X, at.Y] : Outside;

    /// <summary>A sweet of any colour.</summary>
    public static bool IsBasicCell(int type) => type is >= 1 and < Codes.RowClearer;

    /// <summary>A sweet or a special piece.</summary>
    public static bool IsCanEliminateCell(int type) => type is >= 1 and <= Codes.LoneFlyer;

    /// <summary>Whatever can be moved by a swap, an empty cell included.</summary>
    public static bool IsCanExchangeCell(int type) =>
        IsCanEliminateCell(type) || type is Codes.Empty or Codes.Drop or Codes.Strawberry
            or Codes.PassionFruit or Codes.WholePassionFruit or >= Codes.Watermelon and <= Codes.WholeWatermelon;

    /// <param name="mode">1 leaves the colour bomb out.</param>
    public static bool IsPropCell(int type, int mode = 0) =>
        type is >= Codes.RowClearer and <= Codes.ColumnClearer && (mode != 1 || type != Codes.ColourBomb);

    /// <summary>Whatever a hit does something to: no empty or closed cell, no blocker, and no drop.</summary>
    public static bool IsCanProduceNew(int type) => type is > 0 and not (Codes.Blocker or Codes.Drop or Codes.Blank);

    public static bool IsEffectsCouldBeEliminated(int type, int ice, int honey) =>
        (type >= Codes.FirstObstacle && IsCanProduceNew(type)) || type == Blue || ice > 0 || honey > 0;
}
