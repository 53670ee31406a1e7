using Davo3VScene;
using Gloabal;

namespace KVX.Rule;

/// <summary>
/// Reads where a thing is sold. Its table row lists the shops, and in the same order the money and the price of each: "2,1" with
/// "2,200|1,16" costs 200 dried fish in shop 2, and 16 diamonds in shop 1.
/// </summary>
internal static class SellList
{
    /// <summary>How often a list names a shop.</summary>
    public static int Count(string sellList, int shopType) =>
        ThisFunction.SplitComma(sellList).Count(shop => QVFW.Cell.Number(shop) == shopType);

    /// <summary>The price in a shop; no money and 0 when the list doesn't name the shop.</summary>
    public static (MoneyType Money, int Price) PriceAt(int shopType, string sellList, string prices)
    {
        int money = 0, price = 0;
        ShoppingCardSourceDataProxy.GetMoneyTypeAndPrice(shopType, sellList, prices, ref money, ref price);
        return ((MoneyType)money, price);
    }

    /// <summary>Makes the offer of a table row for a place.</summary>
    public static OwnedGoodsShopInfo Offer(OwnedGoodsShopInfo place, string id, string sellList, string prices)
    {
        var (money, price) = PriceAt((int)place.shopType, sellList, prices);
        var shown = Gloabal.Rule.GetGoodsDetailInfo((int)place.goodsType, id);
        bool isCard = place.goodsType == GoodsBigType.ShoppingCard;
        int quality = isCard ? 0 : shown.quality;
        return new OwnedGoodsShopInfo
        {
            goodsType = place.goodsType,
            goodsId = id,
            count = place.count,
            shopType = place.shopType,
            place = place.place,
            name = shown.name,
            description = isCard ? shown.name : shown.description,
            spriteName = shown.spriteName,
            quality = quality,
            qualityStr = NamesOf(place.goodsType)?.GetValueOrDefault(quality) ?? "",
            moneyType = money,
            price = price * place.count,
        };
    }

    private static IReadOnlyDictionary<int, string>? NamesOf(GoodsBigType type) => type switch
    {
        GoodsBigType.FoodMaterial or GoodsBigType.UpgradeMaterial => ProConst.DIC_QUALITY_MATERIAL_NAME,
        GoodsBigType.Cat => ProConst.DIC_CAT_RARITY_NAME,
        GoodsBigType.CatCloth => ProConst.DIC_CAT_CLOTH_RARITY_NAME,
        GoodsBigType.FoodMenu => ProConst.DIC_FOOD_RARITY_NAME,
        GoodsBigType.Waiter => ProConst.DIC_WAITER_RARITY_NAME,
        _ => null,
    };
}
