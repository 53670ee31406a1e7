using Davo3VScene;
using Engine;
using KVX;

/// <param name="id">The guest's number.</param>
public sealed record CustomerStateionData(int id);

public sealed partial class CustomerCyc3D
{
    /// <summary>
    /// Modes of <see cref="UIOpen"/> and <see cref="UIClose"/>: whether new guests come afterwards, or the same ones go on.
    /// </summary>
    public const int Afresh = 1, AsItWas = 2;

    public bool OpenUI => IsCleared;

    public int CameraMode => Staging.CameraMode;

    public float OrderTime { get; set; } = 10;

    /// <summary>How many seconds each state of a visit may take. Only meals are ended by their time.</summary>
    public IReadOnlyDictionary<CustomerState, float> CustTimeData => SetCustActionTimeData();

    public List<CustomerData> customer_list => Guests.All;

    public int customers_num => Guests.Count;

    public ClerkData[] clerk_list => Staff.Jobs;

    public PastimeWeights CustEventPro => Places.Pastimes;

    public Places BarOrder => Places.Bar;

    public Places StoreChairs => Places.Seats;

    public Places StoreEvent => Places.Events;

    /// <summary>How many seats the shop has when it is fully furnished.</summary>
    public int Chairs_num => Layout.Seats.Count;

    public int tables_num => Places.Room;

    /// <summary>The object that this component sits on.</summary>
    [PublicAPI]
    public SceneObject? GetStore() => MainView.sceneViewHolder.store;

    /// <inheritdoc cref="Clear"/>
    /// <param name="mode"><see cref="Afresh"/> or <see cref="AsItWas"/>.</param>
    [PublicAPI]
    public void UIOpen(int mode) => Clear(guestsReturn: mode == AsItWas);

    /// <inheritdoc cref="Fill"/>
    /// <param name="mode"><see cref="Afresh"/> or <see cref="AsItWas"/>.</param>
    [PublicAPI]
    public void UIClose(int mode) => Fill(guestsReturn: mode == AsItWas);

    /// <summary>Lets new people into a cafe that is empty.</summary>
    [PublicAPI]
    public void LoadStoreInfoAndOpenStore()
    {
        Furnish();
        LetPeopleIn(guestsReturn: false);
    }

    /// <summary>The number of chairs follows from <see cref="Layout"/>, so there is nothing to set.</summary>
    [PublicAPI]
    public void SetStoreInfo() { }

    /// <summary>Guests keep their own state; see <see cref="GetActionData"/>.</summary>
    [PublicAPI]
    public void SetActionData(List<CustomerStateionData> data) { }

    /// <summary>Sofas look the same with and without guests.</summary>
    [PublicAPI]
    public void SetSofaOnOrOff() { }

    /// <summary>Unlike <see cref="HideCustomerAndCat"/> it leaves everybody where they are.</summary>
    [PublicAPI]
    public void HideCustomerAndCat2() { }

    /// <summary>For developers: replaces the player's guests and staff by a fixed set. They appear when the cafe is next filled.</summary>
    [PublicAPI]
    public void Test_SetCustClerkData()
    {
        customer_list.Clear();
        customer_list.AddRange(Enumerable.Range(31, 19).Select(id => new CustomerData(id, InBag: true)));
        clerk_list[0].id = 3;
        clerk_list[1].id = 1;
        clerk_list[2].id = 2;
    }

    public Dictionary<CustomerState, float> SetCustActionTimeData() => new()
    {
        [CustomerState.ComeIn] = 100,
        [CustomerState.Order] = OrderTime,
        [CustomerState.Seated] = 100,
        [CustomerState.Dining] = DiningTime,
        [CustomerState.Leave] = 100,
    };

    /// <summary>Lets a guest speak by chance, without an occasion. For 0 it is a random guest who is inside.</summary>
    [PublicAPI]
    public void RandomCustomerMessageOn(int customerID)
    {
        var asked = customer_list.FindAll(guest => customerID == 0 ? guest.InShop : guest.id == customerID);
        if (asked.Count > 0)
            Function.AnyOf(asked)!.obj?.RandomMessageOn(CustomerMessageBlock.CustMessageAction.None);
    }
}
