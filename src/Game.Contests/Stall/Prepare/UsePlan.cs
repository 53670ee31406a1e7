using Engine;
using Gloabal;
using QVFW;

namespace StallMatchScene;

/// <summary>What one side fields in a duel: an item for each requirement of the floor.</summary>
public class UsePlan
{
    public UseGameData require1 = new();
    public UseGameData require2 = new();
    public UseGameData require3 = new();

    public UseGameData[] All => [require1, require2, require3];

    public static UsePlan Of(UseGameData first, UseGameData second, UseGameData third) =>
        new() { require1 = first, require2 = second, require3 = third };
}

public class UseGameData
{
    public int label;
    public string id = "";
    public Picture? icon;
    public int lv;
    public int rarityLevel;
    public Picture? rarityIcon;
    public int exp; // what it is worth for the label
    public bool isShowWinOrFail; // it is marked as better or worse than the rival's
    public bool isWin;
    public RequireType requireType;
}

public class StallMatchPrepareData
{
    public StallPlayerInfo holdPlayerInfo = new(); // the rival
    public UsePlan holdPlayerPlan = new();
    public UsePlan userPlan = new();
    public bool isHighLevel; // above the player, and so to be challenged
    public bool isOnTop; // the player has climbed the whole tower
    public int power;
}

public sealed class StallMatchPrepareDataProxy() : BaseDataProxy(NAME, new StallMatchPrepareData())
{
    public new const string NAME = nameof(StallMatchPrepareDataProxy);

    public StallMatchPrepareData? StallMatchPrepare_Data => Data as StallMatchPrepareData;

    public void UpdateStallMatchPrepareData(StallMatchPrepareData data)
    {
        Data = data;
        SendNotification(LevelScene.ProConst.Notify.COMMAND_PrepareLevel, data);
    }
}
