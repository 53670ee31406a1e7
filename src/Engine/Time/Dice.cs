namespace Engine;

/// <summary>A small generator for what only pleases eye and ear, so that effects never disturb the draws of the game.</summary>
public struct Dice(uint seed)
{
    private uint state = seed == 0 ? 0x9e3779b9 : seed;

    public static Dice New(World world) => new(unchecked(++world.DiceMade * 0x9e3779b1u));

    public uint Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        return state ^= state << 5;
    }

    /// <summary>0 to 1, without the 1.</summary>
    public float Share() => (Next() >> 8) * (1f / (1 << 24));

    public float Between(float low, float high) => low + (high - low) * Share();
}

public sealed partial class World
{
    internal uint DiceMade { get; set; }
}
