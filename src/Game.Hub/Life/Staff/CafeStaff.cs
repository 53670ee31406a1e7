using System.Collections;
using Engine;
using Gloabal;
using KVX;
using QVFW;
using static CustomerCyc3D;

namespace Davo3VScene;

/// <summary>
/// The three clerks of the open shop, one at the door and two behind the bar, and the orders that wait for them. An order goes from
/// <see cref="TakeOrder"/> to a cook who is free, and comes back as a dish with <see cref="Serve"/>.
/// </summary>
public sealed class CafeStaff(CustomerCyc3D cafe)
{
    private const int SeatOfFirstGuest = 15;

    /// <summary>The guests whose orders no cook has begun, the oldest first.</summary>
    private readonly List<BarCustomer3D> waiting = [];

    private bool isCookWaiting;

    private static WaiterSourceDataProxy WaiterTable => ProxyCollection.waiterSourceProxy;

    /// <summary>The clerk at the door, and the two cooks.</summary>
    public ClerkData[] Jobs { get; } = [new(1), new(2), new(3)];

    /// <summary>The clerk at the door; null while nobody has that job.</summary>
    public BarClerk3D? Greeter => Jobs[0].obj;

    public bool HasSecondCook => Jobs[2].obj != null;

    private bool IsFirstGuide => cafe.guiding == GuideType.BeginGame;

    /// <summary>The player's members of staff who work in a shop.</summary>
    public static IEnumerable<WaiterSourceInfo> Of(ShopType shop) => ProxyCollection.bagProxy.data.ownedWaiter.datas
        .Where(owned => owned.isUsed).Select(owned => WaiterTable.GetData(owned.id)).OfType<WaiterSourceInfo>()
        .Where(row => row.shopType == shop);

    /// <summary>Reads who has which job in the open shop.</summary>
    public void ReadJobs()
    {
        foreach (var job in Jobs)
            job.id = 0;

        foreach (var row in Of(cafe.Shop))
        {
            int job = row.waiterType switch { WaiterType.Sale => 0, WaiterType.Deploy => 1, _ => 2 };
            Jobs[job].id = Cell.Number(row.id);
        }
    }

    /// <summary>Puts those clerks into the shop who have a job and aren't there yet.</summary>
    public void ComeIn()
    {
        foreach (var job in Jobs)
        {
            BadgeOf(job.ClerkJob).Object.ActiveSelf = job.id != 0;
            bool hasPlace = cafe.Layout.Clerks.Count > 0;
            if (job.id != 0 && hasPlace)
                job.obj ??= MakeClerk(job.id, job.ClerkJob);
        }
    }

    internal BarClerk3D MakeClerk(int id, int job)
    {
        var clerk = BarClerk3D.Make(id, job, cafe, cafe.Object.Need("Frame_Clerk"));
        var badge = BadgeOf(job);
        clerk.OnTap(Define.UI.WaiterDetailDialog, new WaiterDetailInputData { waiterId = id.ToString() });
        clerk.Wear(badge);
        badge.InitClerkRateData(job, id);
        if (job == BarClerk3D.Waiter)
            clerk.Greeting.Begin();

        return clerk;
    }

    private static ClerkRate BadgeOf(int job) => MainView.sceneViewHolder.clerk!.Need<ClerkRate>("clerkRate_" + job);

    public void TakeOrder(BarCustomer3D guest)
    {
        waiting.Add(guest);
        BeginNextOrder();
    }

    /// <summary>Gives the oldest order to a cook who is free. The cook chooses the kind of food.</summary>
    public void BeginNextOrder()
    {
        waiting.RemoveAll(guest => guest.Alive() == null);
        BarClerk3D?[] cooks = cafe.guiding == GuideType.None
            ? [Jobs[1].obj, Jobs[2].obj]
            : [cafe.Guides.Actor<BarClerk3D>(GuideStage.Cook)];
        var free = cooks.Where(cook => cook is { workingForCustomer: null }).ToList();
        if (waiting is not [var first, ..] || free.Count == 0)
            return;

        waiting.RemoveAt(0);
        var chosen = Function.AnyOf(free)!;
        int foodType = chosen.Cooking.Clerk2ToWork(first);
        first.Orderfood = cafe.Guests.ChooseDish(first.customerID, foodType);
    }

    /// <summary>Called when a cook has put a dish on the bar. After a moment its guest takes it to a table.</summary>
    public void Serve(BarCustomer3D guest, int plateNo) => cafe.Run(HandOver(guest, plateNo));

    private IEnumerator HandOver(BarCustomer3D guest, int plateNo)
    {
        int seat = IsFirstGuide ? SeatOfFirstGuest : 0;
        if (IsFirstGuide)
            cafe.BeginGame_guidingCondition_onOrOff1();

        var dish = cafe.Tables.Serve(plateNo, guest.DishNo);
        yield return Wait.Seconds(1);
        dish.Destroy();
        if (guest.Alive() == null)
        {
            Log.Info("<color=#ff8400>custObj丢失</color>");
            yield break;
        }

        guest.TakeOrder(plateNo, seat);
        if (cafe.Shop == ShopType.Zodizi)
            KVX.Rule.Task.MakeStatistics(TaskType.Count_Reset_Receive_Customer_Zodizi, 1);
        if (cafe.Shop == ShopType.Cold)
            KVX.Rule.Task.MakeStatistics(TaskType.Count_Reset_Receive_Customer_Cold, 1);
    }

    /// <summary>Makes the clerk at the door bow in a few seconds.</summary>
    public void BowToLeaving()
    {
        if (Greeter is { m_state: ClerkState.Welcome })
            Greeter.Greeting.BowLater();
    }

    /// <summary>Replaces clerks after a change of the staff. The order of a cook who leaves waits behind the others.</summary>
    public void Reload()
    {
        ReadJobs();
        foreach (var job in Jobs.Where(job => job.obj != null && job.obj.clerkID != job.id))
        {
            if (job.obj!.workingForCustomer is { } guest)
                waiting.Add(guest);

            Remove(job);
        }

        if (cafe.IsCleared)
            return;

        ComeIn();
        BeginNextOrder();
        BeginNextOrder();
    }

    /// <summary>Takes all clerks out of the scene, and forgets the orders.</summary>
    public void Remove()
    {
        Array.ForEach(Jobs, Remove);
        waiting.Clear();
    }

    private static void Remove(ClerkData job)
    {
        job.obj?.CookingRateOver();
        job.obj?.Object.DestroyNow();
        job.obj = null;
    }

    /// <summary>Shows the player how to hurry a clerk, if possible one who is busy.</summary>
    internal void ShowHowToHelp()
    {
        ClerkRate[] badges = [BadgeOf(BarClerk3D.Cook), BadgeOf(BarClerk3D.Cook + 1), BadgeOf(BarClerk3D.Waiter)];
        (Array.Find(badges, badge => badge is { cooking: true, Object.Active: true }) ?? badges[0]).ShowHowToHelp();
    }

    /// <summary>For the guide that teaches the player to help: keeps the cook making a coffee until the player has helped.</summary>
    public void LetCookWaitForHelp(bool isWaiting)
    {
        bool wasWaiting = isCookWaiting;
        isCookWaiting = isWaiting;
        BadgeOf(BarClerk3D.Cook).speed_normal = isWaiting ? 0 : 1;
        if (isWaiting && !wasWaiting)
            cafe.Run(KeepCookBusy());
    }

    private IEnumerator KeepCookBusy()
    {
        while (isCookWaiting)
        {
            if (Jobs[1].obj.Alive() is { workingForCustomer: null, IsWalking: false, CookingRate.cooking: false } cook)
                cook.Cooking.Clerk2ToWork(ClerkState.MakeZodizi, 0);

            yield return Wait.Seconds(1);
        }
    }

    /// <summary>For the guide that introduces the clerk at the door: keeps them there until the player has helped.</summary>
    public void LetGreeterWaitForHelp(bool isWaiting)
    {
        BadgeOf(BarClerk3D.Waiter).speed_normal = isWaiting ? 0 : 1;
        if (isWaiting)
            Greeter.Alive()?.Greeting.CallBack();
    }
}
