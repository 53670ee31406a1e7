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
    private static WaiterSourceDataProxy Staff => ProxyCollection.waiterSourceProxy;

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
        int level = Global.g_UnlockRedirection.GetValueOrDefault(task.redirectInfo.type);
        if (level > KVX.Rule.ShopUnlock.Level)
        {
            KVX.Rule.Base.PopupMessage(level + "级解锁，快去升级店铺吧", null, "", autopopup: true);
            return;
        }

        Messages.SendNotification(Define.Notify.Task_Close);
        CloseDialogCommand.CloseAll();
        Broadcast.Send(DialogBroadcast.Redirect, task.redirectInfo);

        ShowDeed(task);

        ShowSubject(task);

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
        else if ((TaskType)task.taskType is TaskType.Count_Reset_Receive_Customer_Zodizi or TaskType.Count_Reset_Receive_Customer_Cold
            or TaskType.Count_Reset_GatherCoin_FromCustomer)
            MainView.sceneViewHolder.cafe?.ShowHowToHelp();
        else if ((TaskType)task.taskType is TaskType.Put_Toy or TaskType.Owned_Toy_Used)
            ShowWhereToysGo();
    }

    /// <summary>The yard is open long before the first toys.</summary>
    private static void ShowWhereToysGo()
    {
        if (KVX.Rule.ShopUnlock.IsEntrancenOpened(UnlockEntranceType.CatToy))
            PointingHand.PointAt(Engine.World.Current.FindAny<MainView>()?.viewHolder.btnToy.Object);
        else
            ShowTipCommand.Show($"店铺{KVX.Rule.ShopUnlock.GetEntranceLevel(UnlockEntranceType.CatToy)}级起，这里能摆玩具");
    }

    /// <summary>
    /// Opens the page of the one with whom the task is finished soonest. The lists, to which such tasks lead, don't say who that is. The
    /// list of dishes doesn't lead to the shop's menu either.
    /// </summary>
    private static void ShowSubject(TaskOutput task)
    {
        var bag = ProxyCollection.bagProxy.data;
        switch ((TaskType)task.taskType)
        {
            case TaskType.Owned_Cat_DressClothes:
                Open(KVX.Rule.Task.CatToDress(task), ShowWardrobe);
                break;
            // A cat with something to say is pointed at. While none has, one can still be trained.
            case TaskType.Count_Cat_Interact when MainView.sceneViewHolder.ground?.Get<CatCyc3D>() is { HasSpeaker: false }:
            case TaskType.Count_TrainCat:
                Open(bag.ownedCat.datas.MinBy(cat => cat.level)?.id, CatRows.ShowDetail);
                break;
            case TaskType.Count_LevelUp_DeplyWaiter:
                var baristas = bag.ownedWaiter.datas.Where(waiter => Staff.GetData(waiter.id)?.waiterType == WaiterType.Deploy);
                Open(baristas.MinBy(waiter => (waiter.level, !waiter.isUsed))?.id, EmployeeDesignScrollAdapter.ShowDetail);
                break;
            case TaskType.Count_Reset_FoodDesign:
                Messages.SendInstanceCommand<ShowDialogCommand>(Define.UIName.MenuDesign);
                break;
            case TaskType.Owned_Cat_Level:
                Open(NearestToGoal(bag.ownedCat.datas, cat => cat.level)?.id, CatRows.ShowDetail);
                break;
            case TaskType.Owned_Food_Level:
                var dishes = bag.ownedFoodMenu.datas.Where(dish => dish.isDeveloped);
                Open(NearestToGoal(dishes, dish => dish.level)?.id, DishRows.ShowDetail);
                break;
            case TaskType.Owned_ShopWaiter_Level:
                Open(NearestToGoal(bag.ownedWaiter.datas, waiter => waiter.level)?.id, EmployeeDesignScrollAdapter.ShowDetail);
                break;
        }

        T? NearestToGoal<T>(IEnumerable<T> owned, Func<T, int> levelOf)
        {
            int goal = KVX.Rule.Task.LevelAskedFor(task);
            return owned.Where(one => levelOf(one) < goal).MaxBy(one => (GrowthLabel.MayGrow(levelOf(one)), levelOf(one)));
        }

        static void Open(string? id, Action<string> page)
        {
            if (id != null)
                page(id);
        }
    }

    /// <summary>Opens a cat's wardrobe. The way back leads to the cat's page, as for who has come from there.</summary>
    private static void ShowWardrobe(string cat)
    {
        CatRows.ShowDetail(cat);
        Messages.SendInstanceCommand<ShowDialogCommand>(Davo3VScene.Define.UI.CatChangeClothDialog, cat);
    }
}
