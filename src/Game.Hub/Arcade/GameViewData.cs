using Engine;
using Gloabal;
using QVFW;

namespace Davo3VScene;

/// <summary>What the page of the game machine shows: its games, and what their scores bring.</summary>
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

    public void UpdateGameViewData(GameViewData viewData, string notification)
    {
        data = viewData;
        SendNotification(notification, data, "TypeUI");
    }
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

    /// <summary>What the reward asks for in a game for scores; "" in others, which ask for a <see cref="level"/>.</summary>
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

    public void UpdateGameRewardViewData(GameRewardViewData viewData, string notification)
    {
        data = viewData;
        SendNotification(notification, data, "TypeUI");
    }
}
