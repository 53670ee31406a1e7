using QVFW;

namespace Gloabal;

/// <summary>The table of the shops' redraws: what new offers cost.</summary>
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
            return;

        costMoneyType = shop.moneyType;
        string[] prices = ThisFunction.SplitVerticalLineAntway(shop.price);
        if (prices[Math.Clamp(refreshCount, 0, prices.Length - 1)].Split(',') is [var type, var money])
        {
            refreshMoneyType = Cell.Number(type);
            refreshMoney = Cell.Number(money);
        }
    }
}
