/*
 * Keeps the player's record in memory and passes duel events on as notifications. The events share
 * one notification name and differ by type, so a listener must look at the type to know what
 * happened.
 */
using QVFW;
using static PinBallScene.ProConst.NotifyType;

namespace PinBallScene;

/// <summary>Holds the play record and announces the duel's events to the form.</summary>
public sealed class PinBallDataProxy() : BaseDataProxy(NAME, new PinBallData())
{
    public new const string NAME = nameof(PinBallDataProxy);

    public static PinBallDataProxy Current => Facade.GetInstance().InstanceProxy<PinBallDataProxy>();

    public PinBallData PinBall_Data => (PinBallData)Data!;

    public void UpdateRollDownData(PinBallData record)
    {
        // Swaps in a whole new record, so one fetched earlier is no longer current. It is sent
        // without a type, unlike the events.
        Data = record;
        SendNotification(ProConst.Notify.COMMAND_ShowMainUI, record);
    }

    /// <summary>
    /// The assignment runs before the call, so the record already holds the new name when listeners
    /// hear of it.
    /// </summary>
    public void UpDateLevelMap(string map) => Announce(COMMAND_UpdateLevelMap, PinBall_Data.map = map);

    public void PlayMatching() => Announce(COMMAND_ShowMatching);

    public void StopMatching() => Announce(COMMAND_StopMatching);

    public void PlayRoundAnimation() => Announce(COMMAND_PlayRoundAnimation);

    public void PlayTurnAnimation() => Announce(COMMAND_PlayTurnAnimation);

    public void UpdateLeftBall() => Announce(COMMAND_UpdateLeftBall);

    private void Announce(string type, object? body = null) => SendNotification(ProConst.Notify.COMMAND_ShowMainUI, body, type);
}
