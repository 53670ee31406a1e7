using Gloabal;

namespace Game.Testing;

/// <summary>Brings the records of the running game's player to the point at which a test begins.</summary>
public static class PlayerProgress
{
    /// <summary>Sets what the player owns of a money, whatever it was before.</summary>
    public static void SetMoney(MoneyType kind, long amount)
    {
        var bag = ProxyCollection.bagProxy;
        bag.UpdateMoney(kind, amount - bag.GetMoney(kind));
    }

    /// <summary>Sets the same amount of each kind of money.</summary>
    public static void SetAllMoney(long amount)
    {
        foreach (var kind in Enum.GetValues<MoneyType>().Where(kind => kind != MoneyType.None))
            SetMoney(kind, amount);
    }

    /// <summary>Marks all guides as seen, so that none begins.</summary>
    /// <param name="but">Guides that are still to come.</param>
    public static void FinishGuides(params GuideType[] but)
    {
        var guides = Facade.GetInstance().InstanceProxy<GuideArchiveProxy>();
        var seen = Enum.GetValues<GuideType>().Except([GuideType.None, .. but]);
        foreach (var guide in seen)
            guides.UpdateGuideState(guide, GuideState.Finish);
    }

    /// <summary>Marks the main tasks of lower levels as done and paid: without that no shop rises.</summary>
    public static void FinishTasksBelow(int shopLevel)
    {
        var tasks = ProxyCollection.taskProxy.data.ownedShops;
        foreach (var row in ProxyCollection.taskSourceProxy.data.shop.Where(row => row.unlockShopLevel < shopLevel))
        {
            var task = tasks.Find(known => known.id == row.id);
            if (task == null)
                tasks.Add(task = new Dialog3D.TaskOwnedInfo { id = row.id });

            task.state = Dialog3D.TaskState.Received;
        }
    }

    /// <summary>Marks the main tasks before this one as done and paid, so that it is the one that the hub shows.</summary>
    public static void FinishTasksBefore(string id)
    {
        var tasks = ProxyCollection.taskProxy.data.ownedShops;
        foreach (var task in tasks.TakeWhile(task => task.id != id))
            task.state = Dialog3D.TaskState.Received;

        // It may be one of a lower level.
        tasks.Find(task => task.id == id)?.state = Dialog3D.TaskState.None;
    }
}
