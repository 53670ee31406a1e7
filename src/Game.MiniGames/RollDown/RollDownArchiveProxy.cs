using MiniGames;

namespace RollDownScene;

/// <summary>What the player's file keeps of the tower of rolling balls.</summary>
[Serializable]
public sealed class RollDownArchive : LevelArchive
{
    /// <summary>The most floors so far. Nothing counts them, so a save keeps the number that it came with.</summary>
    public int histroyFloor;
}

public sealed partial class RollDownArchiveProxy() : LevelArchiveProxy<RollDownArchive>(NAME, PATH)
{
    public new const string NAME = nameof(RollDownArchiveProxy);
    public const string PATH = "GameData//RollDownLevel//Level.json";

    public RollDownArchive RollDown_Archive => Archive;
}
