namespace PurchaseScene;

public sealed partial class FastPurchaseCommand
{
    /// <summary>Brings a lorry home after an advert, however much time is left.</summary>
    [PublicAPI]
    public void FastPurchaseWithAD_B(int route)
    {
        Archive.SavePlayTimesArchive();
        BringHome(route);
    }
}
