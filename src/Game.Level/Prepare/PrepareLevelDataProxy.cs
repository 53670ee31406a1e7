/*
 * Holds the level about to be played and announces each change as COMMAND_PrepareLevel, with the
 * whole level as body and the kind of change as type. Listeners tell by that type what to redraw.
 */
using QVFW;
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

/// <summary>The level that the player is about to start. Each change is told to its form.</summary>
public sealed partial class PrepareLevelDataProxy() : BaseDataProxy(NAME, new PrepareLevelData())
{
    public new const string NAME = nameof(PrepareLevelDataProxy);

    public PrepareLevelData? PrepareLevel_Data => Data as PrepareLevelData;

    /// <summary>
    /// Throws on use if Data isn't a PrepareLevelData, as the cast above then gives null.
    /// </summary>
    private PrepareLevelData Level => PrepareLevel_Data!;

    public void UpdatePrepareLevelData(PrepareLevelData data)
    {
        Data = data;
        SendNotification(COMMAND_PrepareLevel, Data, COMMAND_InitPrepareLevel);
    }

    public void UpdateScore(long score, int star)
    {
        Level.finishLevelInfo.score = score;
        Level.finishLevelInfo.starCount = star;
        SendNotification(COMMAND_PrepareLevel, Data, COMMAND_UpdateScore);
    }

    public void UpdateButtonsState(PrepareButtonState state)
    {
        Level.prepareButtonState = state;
        SendNotification(COMMAND_PrepareLevel, Data, COMMAND_UpdatePrepareButtons);
    }
}
