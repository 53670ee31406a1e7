using LevelScene;
using QVFW;
using static LevelScene.ProConst.Notify;

namespace StallMatchScene;

/// <summary>How a duel for a stall ended.</summary>
public class StallMatchFinishData
{
    public long gold; // taken from the rival; paid for a win only
    public FinishLevelState finishLevelState;
    public StallPlayerInfo playerInfo = new(); // the rival
    public StallPlayerInfo userInfo = new();
}

public sealed class StallMatchFinishDataProxy() : BaseDataProxy(NAME, new StallMatchFinishData())
{
    public new const string NAME = nameof(StallMatchFinishDataProxy);

    public StallMatchFinishData? StallMatchFinish_Data => Data as StallMatchFinishData;

    public void UpdateStallMatchFinishData(StallMatchFinishData data)
    {
        Data = data;
        SendNotification(COMMAND_FinishLevel, data);
    }
}
