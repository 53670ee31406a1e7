using QVFW;
using static LevelScene.ProConst.Notify;

namespace LevelScene;

/// <summary>What the question says that comes before a level is given up.</summary>
public class PlayReturnData
{
    public int powerCount; // lost by giving up
}

public sealed class PlayReturnDataProxy() : BaseDataProxy(NAME, new PlayReturnData())
{
    public new const string NAME = nameof(PlayReturnDataProxy);

    public void UpdatePlayReturnData(PlayReturnData data)
    {
        Data = data;
        SendNotification(COMMAND_PlayReturn, data);
    }
}
