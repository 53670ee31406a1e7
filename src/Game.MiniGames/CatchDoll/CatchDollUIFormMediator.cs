/*
 * Links the form to the claw machine's commands and data. OnRegister gives the form its handlers,
 * which send one command whose type names the action and whose body holds the house, if any.
 * Results return as notifications that carry the record, and HandleNotification picks the drawing
 * method by their type. While the machine is busy, some actions are dropped with a notice and
 * others are sent all the same.
 */
using Dialog3D;
using Gloabal;
using MiniGames;
using QVFW;
using static CatchDollScene.ProConst.NotifyType;

namespace CatchDollScene;

/// <summary>Connects the form of the claw machine with its eggs: catching, ripening, opening.</summary>
public sealed class CatchDollUIFormMediator(CatchDollUIForm form) : BaseMediator(NAME, form)
{
    public new const string NAME = nameof(CatchDollUIFormMediator);

    /// <summary>
    /// Has to equal the name under which the bag announces a change, or the diamonds shown would
    /// not follow it.
    /// </summary>
    private const string MoneyChanged = "Update_Bag_Money";

    public override IList<string> ListNotificationInterests() => [ProConst.Notify.COMMAND_ShowMainUI, MoneyChanged];

    public override void OnRegister()
    {
        form.CatchingAction = ShowCatchingToast;
        form.LeaveAction = LeaveActionHandle;
        form.OpenEggAction = openEgg;
        form.HandResetEggsPoolAction = handResetEggspool;
        form.TimeupEggPoolAction = timeUpResetEggPool;
        form.UnLockEggHouseAction = handUnLockEggHouse;
        form.SpeedUpOpenEggAction = speedUpOpenEgg;
        form.OpenCollectionPageAction = openCollectionsPage;
    }

    public override void HandleNotification(INotification notification)
    {
        switch (notification.Type, notification.Body)
        {
            case (COMMAND_ShowUI, CatchDollData record):
                form.ShowView(record);
                break;
            case (COMMAND_CatchAnEgg, CatchDollData record):
                form.AddAnEgg2House(record);
                break;
            case (COMMAND_UnLockResult, CatchDollData record):
                form.UnLockAnEggHouse(record);
                break;
            case (COMMAND_ResetEggspool, _):
                form.ResetEggspool();
                break;
            // Here the type is the currency's number as text and the body is the amount to show.
            // Other currencies match no case.
            case var (money, count) when notification.Name == MoneyChanged && money == $"{(int)MoneyType.Diamond}":
                form.DiamondText.Text = $"{count}";
                break;
        }
    }

    private static void LeaveActionHandle()
    {
        Log.Info("Leave----------");
        GameForm.Leave();
    }

    /// <summary>
    /// Needs no idle check, as the form has made it before letting the egg hatch.
    /// </summary>
    private void openEgg(int house) => Send(COMMAND_OpenEgg, house);

    private void speedUpOpenEgg(int house) => WhenIdle(() => Send(COMMAND_HandSpeedUpOpenEgg, house));

    /// <summary>
    /// A house can be unlocked while the claw is busy: the notice appears, and the question is
    /// asked as well.
    /// </summary>
    private void handUnLockEggHouse(int house) => WarnAndSend(COMMAND_UnLockEgghouse, house);

    /// <summary>
    /// While the machine is busy the command refuses this, so the player sees only the notice.
    /// </summary>
    private void handResetEggspool() => WarnAndSend(COMMAND_HandResetEggspool);

    /// <summary>
    /// Has to be sent even when the machine is busy; the refill then waits for its turn.
    /// </summary>
    private void timeUpResetEggPool() => WarnAndSend(COMMAND_EggspoolTimeup);

    private void openCollectionsPage()
    {
        Log.Info("打开收藏品页面");
        WhenIdle(() => SendInstanceCommand<ShowDialogCommand>("CollectionsDialog"));
    }

    /// <summary>
    /// The machine is busy either because the claw is catching or because eggs are still falling
    /// in, and the text tells which.
    /// </summary>
    private void ShowCatchingToast() =>
        SendCommand(Gloabal.ProConst.Notify.COMMAND_ShowTip, new TipData(
            ShakingZhuaZi.Instance.IsCatching ? "正在抓娃娃请稍后..." : "扭蛋正在落进来，请稍等...", BgColorEnum.Light, LineEnum.SingleLine));

    /// <summary>
    /// Picks one of the two delegates and calls it at once. An action refused here is not repeated
    /// later.
    /// </summary>
    private void WhenIdle(Action action) => (CatchDollSceneMain.Instance.canClaw ? action : ShowCatchingToast)();

    private void WarnAndSend(string type, object? house = null)
    {
        if (!CatchDollSceneMain.Instance.canClaw)
            ShowCatchingToast();

        Send(type, house);
    }

    /// <summary>
    /// The house is null for actions on the pool, whose cases in the command accept any body.
    /// </summary>
    private void Send(string type, object? house) => SendCommand(ProConst.Notify.COMMAND_CatchDoll, house, type);
}
