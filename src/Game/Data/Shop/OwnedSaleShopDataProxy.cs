/*
 * Finds the first sale shop of a type in shopList, as an entry or as its index; without a match
 * they give null and -1.
 */
namespace Davo3VScene;

public partial class OwnedSaleShopDataProxy() : OwnedDataProxy<OwnedSaleShopData>(FILE_PATH)
{
    public const string FILE_PATH = "data/ownedSaleShop.json";

    public OwnedGoodsShopData? GetOwnedSaleShopData(int shopType) => data.shopList.Find(shop => shop.shopType == shopType);

    public int GetOwnedSaleShopIndex(int shopType) => data.shopList.FindIndex(shop => shop.shopType == shopType);
}
