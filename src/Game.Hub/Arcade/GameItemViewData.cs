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
    public readonly int recordType = row.recordType;
    public readonly int cost = row.cost;
    public readonly int unlockLevel = KVX.Rule.ShopUnlock.LevelOf(row);
    public bool isClick;
    public bool isNew;
    public int shopLevel;
    public ulong singleScore;
    public ulong totalScore;
    public int currentLevel;
    public int totalTime;
}
