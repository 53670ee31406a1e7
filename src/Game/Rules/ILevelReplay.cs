using Engine;

namespace KVX.Rule;

/// <summary>What the hub needs of the levels to offer them again for what they drop.</summary>
public interface ILevelReplay
{
    /// <summary>The levels of a chapter that the player has won.</summary>
    IReadOnlyList<WonLevel> WonIn(int map, int chapter);

    /// <summary>How often this player may play a level a day, given the limit in its row.</summary>
    int PlaysADay(int limit);

    /// <summary>Opens a level's preparation over the hub.</summary>
    void Start(SceneObject button, int map, int chapter, int level);
}

public sealed record WonLevel(int Level, int Stars, int PlaysToday);
