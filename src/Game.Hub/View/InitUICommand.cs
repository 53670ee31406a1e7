/*
 * Sends notifications that the registered MainViewMediator answers by redrawing its panels, so the
 * hub's mediators must be registered before this runs.
 */
using Gloabal;
using QVFW;

namespace Davo3VScene;

/// <summary>Fills the interface of a hub that has just opened.</summary>
public sealed class InitUICommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        ProxyCollection.bagProxy.UpdateMoney();
        SendNotification(ProConst.Notify.Notify_UpdateShopInfo);
        SendNotification(ProConst.Notify.Notify_UpdateReddot);
        SendNotification(ProConst.Notify.Notify_UpdateTaskTip);
        // Ends by arranging the drawers again, once the dots above and the locks are both up to
        // date.
        SendNotification(ProConst.Notify.Notify_UpdateFunctionState);
    }
}
