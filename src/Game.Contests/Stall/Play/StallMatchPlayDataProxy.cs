using QVFW;
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace StallMatchScene;

/// <summary>The duel that is being played: scores, moves, and the gold that has changed hands.</summary>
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
