using Dialog3D;
using KVX.Rule;
using QVFW;
using Task = KVX.Rule.Task;

namespace Davo3VScene;

public sealed class ShopUpgradeViewDataProxy : ViewDataProxy<ShopUpgradeViewData>
{
    public void UpdateShopUpgradeViewData(ShopUpgradeViewData shown, string notification) => Show(shown, notification);
}

/// <summary>Collects the tasks and unlocks of the level in the body for the upgrade dialog. Tasks of later levels stay hidden.</summary>
public sealed class ShopTaskAndLockCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        var proxy = Facade.InstanceProxy<ShopUpgradeViewDataProxy>();
        if (notification.Body is not int level || proxy.data is not { } shown)
            return;

        shown.taskViewDataList = level > ShopUnlock.Level
            ? Task.GetTaskForShopUpgrade(level).ConvertAll(_ => new TaskViewData("??????", 0, 0, TaskState.None))
            : Task.GetShopTask(level).ConvertAll(task => level < ShopUnlock.Level
                ? new TaskViewData(task.content, task.needNum, task.needNum, TaskState.Received)
                : new TaskViewData(task.content, task.currentNum, task.needNum, task.state)
                {
                    Open = task.state == TaskState.Received ? null : task,
                });
        shown.unlockViewDataList = ShopUnlock.GetUnlockByLevel(level).ConvertAll(UnlockViewData.Of);
        proxy.UpdateShopUpgradeViewData(shown, Define.Notify.ShopUpgrade_TaskAndLock);
    }
}
