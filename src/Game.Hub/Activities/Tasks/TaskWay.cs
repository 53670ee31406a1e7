using Davo3VScene;
using Definition;
using Gloabal;
using KVX;
using QVFW;

namespace Dialog3D;

/// <summary>Leads from a task in a list to where it is done or paid.</summary>
internal static class TaskWay
{
    private static Facade Messages => ProxyCollection.GetFacade();

    /// <summary>Leads on, or to the page of tasks when the reward waits there.</summary>
    public static void Follow(TaskOutput task)
    {
        if (task.state == TaskState.None)
            Go(task);
        else
            Messages.SendInstanceCommand<ShowDialogCommand>(Define.UIName.Task);
    }

    public static void Go(TaskOutput task)
    {
        int level = Math.Max(Global.g_UnlockRedirection.GetValueOrDefault(task.redirectInfo.type), LevelOfDeed((TaskType)task.taskType));
        if (level > KVX.Rule.ShopUnlock.Level)
        {
            KVX.Rule.Base.PopupMessage(level + "级解锁，快去升级店铺吧", null, "", autopopup: true);
            return;
        }

        Messages.SendNotification(Define.Notify.Task_Close);
        CloseDialogCommand.CloseAll();
        Broadcast.Send(DialogBroadcast.Redirect, task.redirectInfo);

        ShowDeed(task);

        // The list of cats says nothing of clothes, the cat's own page does.
        if (KVX.Rule.Task.CatToDress(task) is { } cat)
            CatRows.ShowDetail(cat);

        if ((TaskType)task.taskType == TaskType.Count_LevelUp_DeplyWaiter && BaristaToTrain() is { } barista)
            EmployeeDesignScrollAdapter.ShowDetail(barista.id);

        if (task.extraType != 0)
            Davo3V4GuideCommand.StartGuide(GuideCommand.CheckGuide((GuideType)task.extraType));
    }

    /// <summary>Shows what the player can do where the camera alone would say: wait.</summary>
    private static void ShowDeed(TaskOutput task)
    {
        if (task.redirectInfo.type == RedirectionType.Yard_FishPool)
            HarvestKind.Pond.Tool?.ShowPause();
        else if (task.redirectInfo.type == RedirectionType.Yard_FlowerBox)
            HarvestKind.FlowerBox.Tool?.ShowPause();
        else if ((TaskType)task.taskType is TaskType.Count_Reset_Receive_Customer_Zodizi or TaskType.Count_Reset_Receive_Customer_Cold)
            MainView.sceneViewHolder.cafe?.ShowHowToHelp();
    }

    /// <summary>The barista at work, or another one if that one has reached the shop's level.</summary>
    private static WaiterOwnedInfo? BaristaToTrain() => ProxyCollection.bagProxy.data.ownedWaiter.datas
        .Where(waiter => ProxyCollection.waiterSourceProxy.GetData(waiter.id)?.waiterType == WaiterType.Deploy)
        .MaxBy(waiter => (GrowthLabel.MayGrow(waiter.level), waiter.isUsed));

    /// <summary>The shop level from which on a task can be done whose place is open sooner.</summary>
    private static int LevelOfDeed(TaskType kind) => kind switch
    {
        TaskType.Put_Toy or TaskType.Owned_Toy_Used or TaskType.Count_Harvest_DryFish =>
            KVX.Rule.ShopUnlock.GetEntranceLevel(UnlockEntranceType.CatToy),
        TaskType.Owned_ShopWaiter_Level or TaskType.Count_LevelUp_DeplyWaiter =>
            KVX.Rule.ShopUnlock.GetEntranceLevel(UnlockEntranceType.LevelUpButton_Waiter),
        _ => 0,
    };
}
