using KVX;

public sealed partial class CustomerCyc3D
{
    /// <summary>Lets a guest speak by chance, without an occasion. For 0 it is a random guest who is inside.</summary>
    [PublicAPI]
    public void RandomCustomerMessageOn(int customerID)
    {
        var asked = customer_list.FindAll(guest => customerID == 0 ? guest.InShop : guest.id == customerID);
        if (asked.Count > 0)
            Function.AnyOf(asked)!.obj?.RandomMessageOn(CustomerMessageBlock.CustMessageAction.None);
    }
}
