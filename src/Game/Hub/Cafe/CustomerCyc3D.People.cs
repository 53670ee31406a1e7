using System.Collections;
using System.Numerics;
using Engine;
using Gloabal;
using QVFW;

/// <summary>Who belongs to the open shop, where the cook works, and how the cafe is cleared and filled again.</summary>
public sealed partial class CustomerCyc3D
{
    /// <summary>Places of the first cook.</summary>
    public const int Waiting = 1, Machine = 2, Serving = 5;

    private const int OfGuests = 1, OfStaff = 2;

    private static readonly int[] girlGuests =
    [
        5, 9, 11, 12, 14, 16, 18, 19, 20, 31, 32, 33, 34, 35, 36, 39, 40, 41, 42, 43, 45, 46, 49, 50, 54, 55, 56, 57, 58, 60, 65, 66, 67, 68, 69, 70, 71,
        72, 74, 1019,
    ];

    private static readonly int[] girlClerks = [2, 5, 8, 11, 14, 15, 16, 17, 18, 19];

    private static readonly Vector3 pickUp = new(-43.8f, 4.75f, 12.8f);

    /// <summary>The player's guests of the open shop.</summary>
    public List<CustomerData> customer_list { get; } = [];

    /// <summary>Who is at the door, and the two cooks.</summary>
    public ClerkData[] clerk_list { get; } = new ClerkData[3];

    /// <summary>Whether something has cleared the cafe, so that nothing in it can be tapped.</summary>
    [NotASetting]
    public bool OpenUI { get; private set; }

    private static ShopType OpenShop => ProxyCollection.yardProxy.data!.shopType;

    public static int SetGender(int characterID, int characterMode) =>
        (characterMode == OfGuests ? girlGuests : girlClerks).Contains(characterID) ? Davo3VScene.Person.Girl : Davo3VScene.Person.Boy;

    public static (Vector3 Place, float Yaw) ClerkPlace(int key) => (OpenShop, key) switch
    {
        (ShopType.Cold, Machine) => (new(-73.8f, 0.55f, 16.2f), 0),
        (ShopType.Cold, Serving) => (new(-70.5f, 0.55f, 14), 120),
        (ShopType.Cold, _) => (new(-75.5f, 0.55f, 15), 180),
        (_, Machine) => (new(-41.3f, 0.55f, 16.6f), 0),
        (_, Serving) => (new(-43.1f, 0.55f, 16.2f), 240),
        _ => (new(-39.7f, 0.55f, 14.7f), 180),
    };

    /// <summary>Clears the cafe. What was still to happen in it doesn't.</summary>
    public void UIOpen()
    {
        OpenUI = true;
        StopRoutines();
        afterStaging = null;
        foreach (var guest in customer_list) guest.obj.Alive()?.Destroy();
        SetCustData();
        ClearTables();
    }

    public void UIClose()
    {
        OpenUI = false;
        SetCoinTipsOn();
    }

    public void SetClerkData()
    {
        Array.Clear(clerk_list);
        foreach (var owned in ProxyCollection.bagProxy.data!.ownedWaiter.datas.Where(owned => owned.isUsed))
        {
            if (ProxyCollection.waiterSourceProxy.GetData(owned.id) is not { } row || row.shopType != OpenShop) continue;
            int slot = row.waiterType switch { WaiterType.Sale => 0, WaiterType.Deploy => 1, _ => 2 };
            clerk_list[slot] = new ClerkData(Cell.Number(owned.id), ClerkJob: slot + 1);
        }
    }

    /// <summary>The cook gets the order of a guest at the bar.</summary>
    public void ClerkStartWork(BarCustomer3D guest) => Actor<BarClerk3D>("clerk2")?.Clerk2ToWork(guest);

    /// <summary>A dish stands on the bar for a moment, and then its guest takes it to a table.</summary>
    public IEnumerator CookingOver(BarCustomer3D guest, int plateNo)
    {
        BeginGame_guidingCondition_onOrOff1();
        var dish = PutDish(plateNo, "served", pickUp);
        yield return Wait.Seconds(1);
        dish.Alive()?.Destroy();
        if (guest.Alive() == null) yield break;
        guest.plateNo = plateNo;
        guest.PlayCustomerTotalAction(CustomerState.Seated, SeatOfFirst);
    }

    private void SetCustData()
    {
        customer_list.Clear();
        customer_list.AddRange(ProxyCollection.bagProxy.data!.ownedCustomer.datas
            .Where(owned => ProxyCollection.customerSourceProxy.GetData(owned.id)?.shopType == OpenShop)
            .Select(owned => new CustomerData(Cell.Number(owned.id), InShop: false, InBag: true)));
    }

    /// <summary>Lets the guest of a guide stand for the player's own with that number, if there is one.</summary>
    private BarCustomer3D? OnRoster(BarCustomer3D? guest)
    {
        if (guest != null && customer_list.FindIndex(known => known.id == guest.customerID) is >= 0 and var place)
        {
            customer_list[place] = new CustomerData(guest.customerID, InShop: true, InBag: true, guest.Object);
        }
        return guest;
    }

    public readonly record struct CustomerData(int id, bool InShop, bool InBag, SceneObject? obj = null);

    /// <param name="ClerkJob">0 for an empty place, 1 at the door, 2 and 3 the cooks.</param>
    public readonly record struct ClerkData(int id, int ClerkJob);
}
