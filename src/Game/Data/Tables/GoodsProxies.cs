using QVFW;

namespace Gloabal;

public class ShoppingCardSourceDataProxy() : TableProxy<ShoppingCardSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"PurchaseScene\Config\ShoppingCardSource";

    /// <summary>The cards that a shop sells for one kind of goods, in the order in which they are shown.</summary>
    public List<ShoppingCardSourceInfo> GetSmallTypeShoppingCardSourceList(int sellPlaceType, int cardType, int goodsSmallType)
    {
        var cards = data!.datas.Where(card => card.outputType == goodsSmallType && IndexOf(sellPlaceType, card.sellPlace) >= 0).ToList();
        SortByShowOrder(cards, true);
        return cards;
    }

    public static void SortByShowOrder(List<ShoppingCardSourceInfo> list, bool sortByMin)
    {
        ShoppingCardSourceInfo[] sorted = [.. list.OrderBy(card => card.showOrder)];
        list.Clear();
        list.AddRange(sortByMin ? sorted : sorted.Reverse());
    }

    /// <summary>What a card costs at one of the places that sell it. Returns the place's position in its list, or -1.</summary>
    public static int GetMoneyTypeAndPrice(int sellPlaceType, string sellPalceString, string priceString, ref int moneyType, ref int price)
    {
        int place = IndexOf(sellPlaceType, sellPalceString);
        string[] prices = ThisFunction.SplitVerticalLineAntway(priceString);
        if (place < 0 || place >= prices.Length)
        {
            return -1;
        }
        string[] parts = prices[place].Split(',');
        moneyType = Cell.Number(parts[0]);
        price = Cell.NumberAt(parts, 1);
        return place;
    }

    /// <summary>A random count from the first entry to the last.</summary>
    public static int GetOutputCount(string countStr)
    {
        string[] entries = countStr.Split(',');
        int least = Cell.Number(entries[0]), greatest = Cell.Number(entries[^1]);
        return greatest > least ? RandomMethod.getRandomNum(least, greatest + 1) : least;
    }

    /// <summary>The id of a row drawn by weight; "" when none has any.</summary>
    public static string GetOutputGoodsId(List<MaterialSourceInfo> materials) => Cell.Draw(materials, row => row.outputWeight)?.id ?? "";

    /// <inheritdoc cref="GetOutputGoodsId(List{MaterialSourceInfo})"/>
    public static string GetOutputGoodsId(List<UpgradeMaterialSourceData> materials) =>
        Cell.Draw(materials, row => row.outputWeight)?.id ?? "";

    private static int IndexOf(int sellPlaceType, string places) =>
        Array.FindIndex(places.Split(','), place => int.TryParse(place, out int number) && number == sellPlaceType);
}

public class MaterialSourceDataProxy() : TableProxy<MaterialSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"PurchaseScene\Config\MaterialSource";

    public List<MaterialSourceInfo> GetMaterials(int goodsType, int qualityType) =>
        [.. data!.datas.Where(row => row.type == goodsType && row.quality == qualityType)];
}

public class UpgradeMaterialSourceDataProxy() : TableProxy<UpgradeMaterialSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Dialog\Config\UpgradeMaterialSource";

    public List<UpgradeMaterialSourceData> GetMaterials(int goodsType, int qualityType) =>
        [.. data!.datas.Where(row => row.type == goodsType && row.quality == qualityType)];
}

public class MoneySourceDataProxy() : TableProxy<MoneySourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"PurchaseScene\Config\MoneySource";
}

public class GoodsSourceProxy() : TableProxy<GoodsSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\GoodsSource";
}

public class GoodsShopSourceDataProxy() : RowTableProxy<GoodsShopSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\GoodsShopSource";
}

public class GoodsShopPropertyDataProxy() : RowTableProxy<GoodsShopPropertyData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\GoodsShopProperty";

    private readonly RowIndex<int, GoodsShopPropertyData> byShop = new(row => row.shopType);

    /// <summary>The price of a shop's next redraw after a number of them, and the money that its goods cost.</summary>
    public void GetRefreshMoneyByType(int shopType, int refreshCount, out int refreshMoneyType, out int refreshMoney, out int costMoneyType)
    {
        refreshMoneyType = 0;
        refreshMoney = 0;
        costMoneyType = 0;
        if (byShop.Find(datas, shopType) is not { } shop)
        {
            return;
        }
        costMoneyType = shop.moneyType;
        string[] prices = ThisFunction.SplitVerticalLineAntway(shop.price);
        if (prices[Math.Clamp(refreshCount, 0, prices.Length - 1)].Split(',') is [var type, var money])
        {
            refreshMoneyType = Cell.Number(type);
            refreshMoney = Cell.Number(money);
        }
    }
}

public class GiftBoxSourceProxy() : TableProxy<GiftBoxSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\GiftBoxSource";
}

public class GiftTipSourceProxy() : TableProxy<GiftTipSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\GiftTipSource";
}

public class AdornSourceProxy() : TableProxy<AdornSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\AdornSource";

    private const int UsualType = 1;

    /// <summary>Gives the player one of each decoration that everybody has.</summary>
    public void BuyDefaultAdorn()
    {
        foreach (var row in data!.datas.Where(row => row.type == UsualType))
        {
            ProxyCollection.bagProxy.AddCount(GoodsBigType.Adorn, row.id, 1, false);
        }
        ProxyCollection.bagProxy.Save(GoodsBigType.Adorn);
    }
}

public class AdornRuleSourceProxy() : TableProxy<AdornRuleSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\AdornRuleSource";
}

public class CookingMaterialSourceProxy() : TableProxy<CookingMaterialSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\CookingMaterialSource";
}

public class EmailGoodsSourceProxy() : TableProxy<EmailGoodsSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Dialog\Config\email_goods";
}

public class CoinFundSourceProxy() : TableProxy<CoinFundSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\coinsfund";
}

public class AdSourceProxy() : TableProxy<AdSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Dialog\Config\ad";
}

/// <summary>The restock routes.</summary>
public class PurchaseSourceDataProxy(string? proxyName, object? data)
    : SceneTableProxy<PurchaseSourceData>(proxyName, data, @"PurchaseScene\Config\PurchaseSource")
{
    public new const string NAME = "PurchaseSourceDataProxy";

    public PurchaseSourceDataProxy() : this(null, null)
    {
    }

    public PurchaseSourceData? PurchaseSource_Data => Record;
}
