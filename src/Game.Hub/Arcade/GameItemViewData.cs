using Engine;
using Gloabal;

namespace Davo3VScene;

/// <summary>One game in the machine's list or on its detail page.</summary>
public sealed class GameItemViewData(GameSourceData row)
{
    /// <summary>The record type of games that count scores in place of levels.</summary>
    public const int ScoreGame = 1;

    public readonly string id = row.id;
    public readonly string name = row.name;
    public readonly Picture? imgSprite = Rule.LoadGameSprite(row.id);
    public readonly string screenSource = "Arcade/Screen/" + row.id;

    /// <summary><see cref="ScoreGame"/>, or another number for a game with levels.</summary>
    public readonly int recordType = row.recordType;

    /// <summary>The tickets that a run costs.</summary>
    public readonly int cost = row.cost;

    public readonly int unlockLevel = KVX.Rule.ShopUnlock.LevelOf(row);
    public bool isClick;
    public bool isNew;
    public int shopLevel;

    /// <summary>The player's best score in one run.</summary>
    public ulong singleScore;

    public ulong totalScore;
    public int currentLevel;

    /// <summary>Seconds for which the player has played the game so far.</summary>
    public int totalTime;
}
