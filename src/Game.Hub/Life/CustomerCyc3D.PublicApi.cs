using Davo3VScene;
using Engine;

public sealed partial class CustomerCyc3D
{
    /// <summary>The object that this component sits on.</summary>
    [PublicAPI]
    public SceneObject? GetStore() => MainView.sceneViewHolder.store;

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

    /// <inheritdoc cref="CafeTables.AddCoinsOnTable"/>
    [PublicAPI]
    public void AddCoinsOnTable(int seatID, long count, bool isShown) => Tables.AddCoinsOnTable(seatID, count, isShown);
}
