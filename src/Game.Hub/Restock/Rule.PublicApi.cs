namespace PurchaseScene;

public static partial class Rule
{
    [PublicAPI]
    public static int GetTicketPurchaseTime(int time) => time;
}
