using Engine;
using Gloabal;
using QVFW;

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

public sealed class GameViewData
{
    public Picture? moneySprite;
    public string ownedMoney = "";
    public GameItemViewData? clickItem;
    public List<GameItemViewData> gameList = [];
}

public sealed class GameViewDataProxy : BaseProxy
{
    public GameViewData data { get; private set; } = new();

    public void UpdateGameViewData(GameViewData viewData, string notification) => SendNotification(notification, data = viewData, "TypeUI");
}

public enum GameRewardStatus { Unreached, Reached, Claimed }

public sealed class GameRewardItemViewData
{
    public string id = "";
    public Picture? imgSprite;
    public GoodsBigType goodsType;
    public string rewardId = "";
    public long count;
    public int recordType;
    public string score = "";
    public string level = "";
    public GameRewardStatus status;
}

public sealed class GameRewardViewData
{
    /// <summary>The share of the game's rewards that the player has reached, claimed or not.</summary>
    public float fillmoument;
    public List<GameRewardItemViewData> rewardList = [];
}

public sealed class GameRewardViewDataProxy : BaseProxy
{
    public GameRewardViewData data { get; private set; } = new();

    public void UpdateGameRewardViewData(GameRewardViewData viewData, string notification) =>
        SendNotification(notification, data = viewData, "TypeUI");
}
