using KVX;
using KVX.Rule;
using QVFW;
using Task = KVX.Rule.Task;

namespace Gloabal;

/// <summary>The player's staff and regulars: how they join and improve.</summary>
public partial class BagProxy
{
    /// <summary>The notification that the player has won a guest.</summary>
    public const string CustomersChanged = "Notify_UpdateCustomer";

    /// <summary>A regular has eaten in the cafe, and likes the shop better. The body is their record.</summary>
    public const string CustomerAte = nameof(CustomerAte);

    private static WaiterSourceDataProxy WaiterTable => ProxyCollection.waiterSourceProxy;
    private static CustomerSourceDataProxy CustomerTable => ProxyCollection.customerSourceProxy;
    private static PlayerDataArchiveProxy Player => ProxyCollection.playerProxy;
    private CustomerLevelSourceDataProxy CustomerLevels => Facade.InstanceProxy<CustomerLevelSourceDataProxy>();
    private WaiterLevelSourceDataProxy WaiterLevelTable => Facade.InstanceProxy<WaiterLevelSourceDataProxy>();

    public void BuyCustomer(string id)
    {
        var customers = Bag.ownedCustomer;
        if (customers.GetData(id) != null || CustomerTable.GetData(id) is not { } row)
            return;

        customers.datas.Add(new CustomerOwnedInfo
        {
            id = id,
            count = 1,
            shopType = row.shopType,
            tip = row.baseTip,
            heart = row.baseHeart,
            eatHeart = CustomerLevels.GetLevelDataById(1).eatHeart,
            buyTime = Time.current,
        });
        Save(GoodsBigType.Customer);
        SendNotification(CustomersChanged, id);

        if (row.shopType is ShopType.Zodizi or ShopType.Cold)
            Task.MakeStatistics(row.shopType == ShopType.Cold ? TaskType.Owned_Customer_Cold : TaskType.Owned_Customer_Zodizi, 1);
    }

    /// <summary>Null for a customer who isn't known, or has reached the last level.</summary>
    public CustomerOwnedInfo? UpgradeCustomer(string id)
    {
        if (Bag.ownedCustomer.GetData(id) is not { } customer
            || CustomerLevels.GetLevelDataById(customer.level + 1) is not { id: > 0 } next)
        {
            return null;
        }

        (customer.tip, customer.heart) = Grown(id, customer.tip, customer.heart);
        customer.likable = 0;
        customer.level = next.id;
        customer.eatHeart = next.eatHeart;
        Save(GoodsBigType.Customer);
        Task.MakeHistoryStatistics(TaskType.History_Reset_LevelUp_Customer, id, 1);
        SendNotification("Notify_CustomerUpgrade", customer);
        return customer;
    }

    /// <summary>What a customer's tip and heart become with the next level.</summary>
    private static (long Tip, long Heart) Grown(string id, long tip, long heart)
    {
        if (CustomerTable.GetData(id) is not { } row)
            return (tip, heart);

        return ((long)Math.Round(tip * Cell.Decimal(row.groupUpTip)), (long)Math.Round(heart * Cell.Decimal(row.groupUpHeart)));
    }

    /// <summary>
    /// A meal makes a customer fonder of the shop, whose level no customer can pass. One who has reached it grows no fonder,
    /// and a meal that would lead past it doesn't count.
    /// </summary>
    public void CustomerEatAddLikable(string id)
    {
        if (Bag.ownedCustomer.GetData(id) is not { } customer)
            return;

        var level = CustomerLevels.GetLevelDataById(customer.level);
        long likable = customer.likable + (long)Math.Ceiling(
            customer.eatHeart * (100 + Dolls.PercentOf(Dolls.Skill.CustomerExperience)) / 100.0);
        long tip = customer.tip;
        long heart = customer.heart;
        int reached = customer.level;

        while (level.heart > 0 && likable >= level.heart)
        {
            likable -= level.heart;
            (tip, heart) = Grown(id, tip, heart);
            level = CustomerLevels.GetLevelDataById(++reached);
        }

        int gained = reached - customer.level;
        int shopLevel = Player.Player_DataArchive!.shopLevel;
        bool isHeldBack = gained > 0 ? reached > shopLevel : reached == shopLevel;
        bool isPastLastLevel = level.id == 0;
        if (isHeldBack || isPastLastLevel)
            return;

        customer.likable = likable;
        if (gained > 0)
        {
            customer.tip = tip;
            customer.heart = heart;
            customer.level = reached;
            customer.eatHeart = level.eatHeart;
            Task.MakeHistoryStatistics(TaskType.History_Reset_LevelUp_Customer, id, gained);
        }

        Save(GoodsBigType.Customer);
        SendNotification(CustomerAte, customer);
    }

    /// <summary>Lets regulars tip what their level is worth now. The table once had tips grow more slowly.</summary>
    public void RenewTipsOfCustomers()
    {
        bool isChanged = false;
        foreach (var customer in Bag.ownedCustomer.datas)
        {
            long tip = CustomerTable.GetData(customer.id)?.baseTip ?? 0;
            for (int level = 1; level < customer.level && !ShopUnlock.IsTop(level); level++)
                tip = Grown(customer.id, tip, 0).Tip;
            if (tip <= customer.tip)
                continue;

            customer.tip = tip;
            isChanged = true;
        }

        SaveIf(isChanged, GoodsBigType.Customer);
    }

    public void BuyWaiter(string id)
    {
        var waiters = Bag.ownedWaiter;
        if (waiters.GetData(id) != null || WaiterTable.GetData(id) is not { } row)
            return;

        bool isUsed = Design.IsWaiterCellUnlocked(row.waiterType) && IsFirstWaiterWithType(row.waiterType, row.shopType);
        waiters.datas.Add(new WaiterOwnedInfo
        {
            id = id,
            count = 1,
            shopType = row.shopType,
            level = 1,
            score = row.score,
            buyTime = Time.current,
            isNew = true,
            isUsed = isUsed,
            useTime = isUsed ? Time.current : 0,
        });
        Save(GoodsBigType.Waiter);

        if (isUsed)
            Facade.InstanceProxy<Davo3VScene.OwnedWaiterTagDataProxy>().CheckData();

        SendNotification("EmployeeDesign_Update");
        RefreshDot(RedDot.DesktopPlace.EmployeeDesign);
    }

    /// <summary>Whether nobody does this work in the shop yet.</summary>
    public bool IsFirstWaiterWithType(WaiterType waiterType, ShopType shopType) => !Bag.ownedWaiter.datas.Exists(waiter => waiter.isUsed
        && WaiterTable.GetData(waiter.id) is { } row && row.waiterType == waiterType && row.shopType == shopType);

    private static void RefreshDot(RedDot.DesktopPlace place) => Broadcast.Send(RedDot.Refresh, place);

    /// <summary>Null for somebody who isn't on the staff, or has reached the last level.</summary>
    public WaiterOwnedInfo? UpgradeWaiter(string id)
    {
        if (Bag.ownedWaiter.GetData(id) is not { } waiter
            || WaiterLevelTable.GetInfoByWaiterIdLevel(id, waiter.level) is not { } step)
        {
            return null;
        }

        waiter.level++;
        waiter.score += step.addScore;
        Save(GoodsBigType.Waiter);

        if (WaiterTable.GetData(id)?.waiterType == WaiterType.Deploy)
            Task.MakeStatistics(TaskType.Count_LevelUp_DeplyWaiter, 1);

        Task.MakeStatistics(TaskType.Owned_ShopWaiter_Level, 1);
        SendNotification("Notify_WaiterUpgrade", waiter);
        return waiter;
    }
}
