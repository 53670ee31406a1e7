namespace HrdCatScene;

public enum Dirction { Horizontal, Vertical }

/// <summary>A block as a level places it; X and Y are its left or top cell.</summary>
public readonly record struct BlockPlace(int Id, KuaiType Type, int X, int Y)
{
    public Dirction Dirction => Type is KuaiType.kuai2_H or KuaiType.kuai3_H ? Dirction.Horizontal : Dirction.Vertical;

    public int Length => Type is KuaiType.kuai3_H or KuaiType.kuai3_V ? 3 : 2;

    public bool IsHome => Type == KuaiType.kaiguan && (X, Y) == SlideGrid.Goal;

    /// <summary>The cell that many steps along the block from its first one.</summary>
    public (int X, int Y) Cell(int step) => Dirction == Dirction.Horizontal ? (X + step, Y) : (X, Y + step);
}
