namespace MatchBoard;

/// <summary>One cell: its piece and what lies under and over it.</summary>
public sealed class Celldata
{
    public KAni? Piece { get; internal set; }

    public int type => Piece?.type ?? Codes.Empty;

    public int kid => Piece?.id ?? -1;

    /// <summary>Empty, and nothing can fall into it.</summary>
    public bool Undrop { get => field && Piece == null; internal set; }

    /// <summary>New pieces appear here as they do in the top row.</summary>
    public bool isEntrance { get; internal set; }

    /// <summary>
    /// Hits that the ice has yet to be dealt; -1 without ice. It runs ahead of <see cref="iceDel"/> while a flyer aims here.
    /// </summary>
    public int ice { get; internal set; } = -1;

    /// <summary>Layers of ice that are shown.</summary>
    public int iceDel { get; internal set; } = -1;

    /// <summary>1 under honey, 2 when a flyer aims at it, 0 when cleared, -1 without.</summary>
    public int honey { get; internal set; } = -1;

    /// <summary>1 while the honey is shown.</summary>
    public int honeyDel { get; internal set; } = -1;

    /// <summary>Nothing comes out of this cell to fill the one below.</summary>
    internal bool IsBlocked => Piece is { } piece ? piece.isFix : Undrop;
}
