/*
 * Hands a whole OwnedSaleShopData record to the inherited Replace.
 */
namespace Davo3VScene;

public partial class OwnedSaleShopDataProxy
{
    [PublicAPI]
    public void UpdateOwnedSaleShopData(OwnedSaleShopData record) => Replace(record);
}
