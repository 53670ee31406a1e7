namespace MatchBoard;

/// <summary>How the analysis reads the codes of a disk.</summary>
public static class DiskCodes
{
    /// <summary>What lies beyond the edge: it neither matches nor moves.</summary>
    private const int Outside = -3;

    public static int At(this int[,] disk, Cell at) => at.IsOnBoard ? disk[at.X, at.Y] : Outside;

    public static bool IsBasicCell(int type) => type is >= 1 and <= 30;

    public static bool IsCanEliminateCell(int type) => type is >= 1 and <= 39;

    public static bool IsCanExchangeCell(int type) =>
        type is >= 1 and <= 39 or Codes.Empty or Codes.Drop or 71 or 101 or 102 or >= 111 and <= 113;

    /// <param name="mode">1 leaves the colour bomb out.</param>
    public static bool IsPropCell(int type, int mode = 0) => type is >= 31 and <= 35 && (mode != 1 || type != Codes.ColourBomb);

    public static bool IsCanProduceNew(int type) => type is > 0 and not (Codes.Blocker or Codes.Drop or Codes.Blank);

    public static bool IsEffectsCouldBeEliminated(int type, int ice, int honey) =>
        (type > 40 && IsCanProduceNew(type)) || type == 14 || ice > 0 || honey > 0;
}
