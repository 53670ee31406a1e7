using QVFW;

namespace Gloabal;

/// <summary>The table of the cards that shops sell.</summary>
public partial class ShoppingCardSourceDataProxy() : TableProxy<ShoppingCardSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"PurchaseScene\Config\ShoppingCardSource";

    /// <summary>The cards that a shop sells for one kind of goods, in the order in which they are shown.</summary>
    /// <param name="cardType">Not asked for, as all cards are of one type.</param>
    public List<ShoppingCardSourceInfo> GetSmallTypeShoppingCardSourceList(int sellPlaceType, int cardType, int goodsSmallType)
    {
        var cards = data.datas.Where(card => card.outputType == goodsSmallType && IndexOf(sellPlaceType, card.sellPlace) >= 0).ToList();
        SortByShowOrder(cards, sortByMin: true);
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
            return -1;

        string[] parts = prices[place].Split(',');
        moneyType = Cell.Number(parts[0]);
        price = Cell.NumberAt(parts, 1);
        return place;
    }

    /// <summary>A random count from the first entry to the last, both included; getRandomNum never draws its upper end.</summary>
    public static int GetOutputCount(string countStr)
    {
        string[] entries = countStr.Split(',');
        int least = Cell.Number(entries[0]), greatest = Cell.Number(entries[^1]);
        return greatest > least ? RandomMethod.getRandomNum(least, greatest + 1) : least;
    }

    private static int IndexOf(int sellPlaceType, string places) =>
        Array.FindIndex(places.Split(','), place => int.TryParse(place, out int number) && number == sellPlaceType);
}
