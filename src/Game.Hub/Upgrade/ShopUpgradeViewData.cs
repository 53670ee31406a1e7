using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;
using Task = KVX.Rule.Task;

namespace Davo3VScene;

public sealed class ShopUpgradeViewData
{
    public int level = 1;
    public long score;
    public List<ShopLevelViewData> shopLevelViewDataList = [];
    public List<TaskViewData> taskViewDataList = []; // of the level that the player looks at, like the unlocks
    public List<UnlockViewData> unlockViewDataList = [];
    public string coin = "0";
    public string headUrl = "0";
    public string nickName = "0";
}

/// <param name="starCount">The stars beyond the first.</param>
/// <param name="grade">Their colour.</param>
public sealed record ShopLevelViewData(int level, int starCount, int grade, int shopType);

/// <summary>A task of a level. One that is still hidden has 0 for both counts.</summary>
public sealed record TaskViewData(string name, long count, long maxCount, TaskState state);

public sealed record UnlockViewData(string name, string lockId, Picture? img)
{
    /// <summary>"餐品：美式咖啡" has a line for the kind and one for the name.</summary>
    public string nameInLines => name.Replace('：', '\n');

    public static UnlockViewData Of(ShopUnlockProperty unlock) =>
        new(unlock.description, unlock.id, Rule.Load(@"Gloabal\Textures\Goods\Unlock\", unlock.sprite));
}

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
                : new TaskViewData(task.content, task.currentNum, task.needNum, task.state));
        shown.unlockViewDataList = ShopUnlock.GetUnlockByLevel(level).ConvertAll(UnlockViewData.Of);
        proxy.UpdateShopUpgradeViewData(shown, Define.Notify.ShopUpgrade_TaskAndLock);
    }
}
