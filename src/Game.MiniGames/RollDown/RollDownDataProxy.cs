/*
 * Holds the record behind the form's caption and sends it on, either whole or as the level's name
 * alone, with a type that tells the two apart.
 */
using QVFW;

namespace RollDownScene;

/// <summary>The running level of the roll-down. Each change is told to its form.</summary>
public sealed class RollDownDataProxy() : BaseDataProxy(NAME, new RollDownData())
{
    public new const string NAME = nameof(RollDownDataProxy);

    public static RollDownDataProxy Current => global::Facade.GetInstance().InstanceProxy<RollDownDataProxy>();

    public RollDownData RollDown_Data => (RollDownData)Data!;

    public void UpdateRollDownData(RollDownData record) => SendNotification(ProConst.Notify.COMMAND_ShowMainUI, Data = record);

    /// <summary>
    /// The assignment is also the body, so the record has changed before the form hears of it.
    /// </summary>
    public void UpDateLevelMap(string map) =>
        SendNotification(ProConst.Notify.COMMAND_ShowMainUI, RollDown_Data.map = map, ProConst.NotifyType.COMMAND_UpdateLevelMap);

    /// <summary>
    /// Copies the outcome without a notification. It needs a current level.
    /// </summary>
    public void UpDataFinish()
    {
        var run = RollDownMgr.Instance;
        RollDown_Data.isWinner = run.isSucess;
        RollDown_Data.map = run.CurrentLevel!.name;
        RollDown_Data.totalPlay = run.playCount;
    }
}
