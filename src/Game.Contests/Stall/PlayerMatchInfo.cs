namespace StallMatchScene;

/// <summary>Names one stall in messages.</summary>
public sealed class PlayerMatchInfo
{
    public int level;
    public int index;
}
