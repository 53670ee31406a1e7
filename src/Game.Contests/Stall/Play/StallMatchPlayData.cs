using QVFW;
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace StallMatchScene;

/// <summary>A running duel.</summary>
public class StallMatchPlayData
{
    public StallPlayerInfo playerInfo = new(); // the rival
    public StallPlayerInfo userInfo = new(); // the same as in the tower's list; holds the live score and the gold taken from the rival
    public UsePlan userPlan = new();
    public long userGetGold; // by the last change
    public long playerCurrentGold; // left to the rival
    public bool hadMoved; // the power has been charged

    public bool IsAhead => userInfo.score > playerInfo.score;
}

public sealed class StallMatchPlayDataProxy() : BaseDataProxy(NAME, new StallMatchPlayData())
{
    public new const string NAME = nameof(StallMatchPlayDataProxy);

    public StallMatchPlayData? StallMatchPlay_Data => Data as StallMatchPlayData;

    private StallMatchPlayData Play => StallMatchPlay_Data!;

    public void UpdateStallMatchPlayDataProxy(StallMatchPlayData data)
    {
        Data = data;
        SendNotification(COMMAND_PlayLevel, data);
    }

    public void UpdateUserScore(int score)
    {
        Play.userInfo.score = score;
        SendNotification(COMMAND_PlayLevel, score, COMMAND_UpdateScore);
    }

    public void UpdateUserGold(long gold)
    {
        Play.userGetGold = gold - Play.userInfo.income;
        Play.userInfo.income = gold;
        Play.playerCurrentGold = Play.playerInfo.income - gold;
        SendNotification(COMMAND_PlayLevel, null, ProConst.NotifyType.COMMAND_UpdateGlod);
    }

    public void UpdateMoveStep() => Play.hadMoved = true;
}
