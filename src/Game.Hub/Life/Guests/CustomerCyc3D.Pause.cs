using Davo3VScene;
using Engine;
using Gloabal;

/// <summary>How guests are taken away while something else needs the cafe, and how they come back.</summary>
public sealed partial class CustomerCyc3D
{
    /// <summary>When this player was last in each of the shops.</summary>
    private static readonly KVX.Rule.PerPlayer<Dictionary<ShopType, long>> lastVisits = new(() => []);

    private List<CustomerActionData> customerActions = [];

    /// <summary>What a guest was doing when the cafe was last cleared; empty for one who wasn't there.</summary>
    public CustomerActionData GetActionData(int custId) => customerActions.Find(action => action.id == custId);

    private List<CustomerActionData> GetCustomerActions() =>
        [.. customer_list.Where(guest => guest.InShop).Select(guest => guest.obj!.Snapshot())];

    private void RemoveCustomers(int mode)
    {
        foreach (var guest in customer_list)
        {
            guest.obj.Alive()?.Object.DestroyNow();
            guest.obj = null;
            guest.InShop = guest.InShop && mode == AsItWas;
        }

        customer_list.RemoveAll(guest => !guest.InShop && !guest.InBag);
    }

    private void CreatCustomersInRestaurant(int mode)
    {
        var returning = customer_list.Where(guest => guest.InShop).Select(guest => GetActionData(guest.id)).Where(action => action.id != 0);

        // Guests who had a seat get it back before others look for a free one.
        foreach (var action in returning.OrderBy(action => action.state == CustomerState.SeatedAndNoPlace))
            Customer_ComeIn(action);
        if (mode == AsItWas)
            return;

        // Half of the places are taken already: by one guest who orders, and by others who are eating.
        int unpaid = CountNewSinceLeft();
        for (int i = 0; i < tables_num / 2; i++)
        {
            int id = GetNestCustomerComeIn();
            if (id == 0)
                return;

            if (i == 0)
                Customer_ComeIn(new(id, CustomerState.Order));
            else if (i <= unpaid)
                Customer_ComeIn(new(id, CustomerState.Dining));
            else
                Customer_ComeIn(new(id, CustomerState.Dining, targetId2: Dishes.GetRandomFoodTypeToPlateNo(OpenShop)));
        }
    }

    private void NoteLeaving() => lastVisits.Value[OpenShop] = KVX.Rule.Time.current;

    /// <summary>
    /// How many guests can have come since the player was last in this shop. Any others who sit there have paid already. Otherwise a player
    /// who goes to and fro between the shops would earn more than one who stays.
    /// </summary>
    private int CountNewSinceLeft() => lastVisits.Value.TryGetValue(OpenShop, out long left)
        ? (int)Math.Clamp((KVX.Rule.Time.current - left) / LongestPauseBetweenGuests, 0, tables_num)
        : tables_num;

    /// <summary>What a guest was doing when the cafe was cleared.</summary>
    /// <param name="targetId">The number of the guest's place at the bar or of their seat; 0 for one who still looks for it.</param>
    /// <param name="targetId2">The kind of the guest's plate. A guest who dines without one hasn't paid yet.</param>
    /// <param name="pos">Where the guest was; null for one who comes in from the street.</param>
    /// <param name="Order">Empty for a guest who hasn't ordered yet.</param>
    /// <param name="Laps">How many cats were put on the guest's lap.</param>
    public readonly record struct CustomerActionData(
        int id, CustomerState state, int targetId = 0, int targetId2 = 0, Spot? pos = null, OrderData Order = default, int Laps = 0);
}
