using System.Numerics;

namespace MatchBoard;

public enum PieceState { Resting = 0, Swapping = 1, Falling = 2, Leaving = 3, Flying = 4, Arriving = 66 }

/// <summary>One piece of the board. The object belongs to its slot and serves one piece after another.</summary>
public sealed class KAni(int slot)
{
    private const int LongestLog = 16;

    private readonly List<string> log = new(LongestLog);
    private Traits traits;

    /// <summary>The slot's number in the table of pieces.</summary>
    public int id { get; } = slot;

    public int x { get; internal set; }

    public int y { get; internal set; }

    public Cell At => new(x, y);

    /// <summary>The code, see <see cref="Codes"/>.</summary>
    public int type { get; internal set; }

    public PieceKind Kind => Codes.KindOf(type);

    /// <summary>The colour index of a plain piece, else -1.</summary>
    public int typeid { get; internal set; }

    /// <summary>Hits that are still to be dealt out. A flyer takes one as soon as it aims.</summary>
    public int layer { get; internal set; }

    /// <summary>Layers that still stand.</summary>
    public int layerDel { get; internal set; }

    /// <summary>For a part of a large obstacle, the slot of its anchor; else -1.</summary>
    public int parentId { get; internal set; }

    /// <summary>The colours that a spice cabinet still wants; -1 for a place that is done.</summary>
    public int[] color { get; } = new int[4];

    public PieceState RunAC { get; internal set; }

    /// <summary>Neither falls nor can be swapped.</summary>
    public bool isFix => (traits & Traits.Fix) != 0;

    /// <summary>Is hit by a match beside it.</summary>
    public bool isSpread => (traits & Traits.Spread) != 0;

    public bool isNoMatch => (traits & Traits.NoMatch) != 0;

    /// <summary>Stays when a clearing reaches it.</summary>
    public bool isNoDel => (traits & Traits.NoDel) != 0;

    public bool isEffect => (traits & Traits.Effect) != 0;

    /// <summary>Marked by a clearing.</summary>
    public bool isDel { get; internal set; }

    /// <summary>Held in its cell by a flyer, a colour bomb or a hat.</summary>
    public bool isLock { get; internal set; }

    /// <summary>A flyer in the air: it has a slot but no cell.</summary>
    public bool isAnimation { get; internal set; }

    /// <summary>A special piece that has been set off.</summary>
    public bool EffectOver { get; internal set; }

    /// <summary>Slides into a new special piece.</summary>
    public bool EffMove { get; internal set; }

    /// <summary>Where it is while it falls, in the board's units.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>The first states that it went through, for debugging.</summary>
    public string logstr => string.Concat(log.Select(entry => entry + " | "));

    internal int TicksFallen { get; set; }

    internal int LandedAt { get; set; }

    /// <summary>The tick from which the slot may serve another piece.</summary>
    internal int FreeAt { get; set; }

    /// <summary>Neither spoken for by an effect nor on its way somewhere.</summary>
    internal bool IsFree => !isDel && !isLock && !EffectOver && RunAC <= PieceState.Swapping;

    public void logadd(string text)
    {
        if (log.Count < LongestLog && (log.Count == 0 || log[^1] != text))
            log.Add(text);
    }

    internal void Begin(Cell at, int code)
    {
        x = at.X;
        y = at.Y;
        parentId = -1;
        RunAC = PieceState.Resting;
        FreeAt = int.MaxValue;
        LandedAt = int.MinValue;
        isDel = isLock = isAnimation = EffectOver = EffMove = false;
        Become(code);
        Array.Clear(color);
        log.Clear();
    }

    internal void Become(int code)
    {
        (traits, layer) = Codes.NatureOf(code);
        type = code;
        typeid = Array.IndexOf(Codes.typelist, code);
        layerDel = layer;
    }
}
