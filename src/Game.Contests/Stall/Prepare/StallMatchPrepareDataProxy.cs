using QVFW;

namespace StallMatchScene;

/// <summary>What the page shows on which player and rival line up for a duel.</summary>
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
