using QVFW;
using static CustomerManager;

/// <summary>Reads a day's orders from their saved texts, so that the customers say the same words again.</summary>
public static partial class OrderRebuilding
{
    extension(CustomerManager manager)
    {
        private OrderOfZodizi Read(string text, out bool isChanged)
        {
            string[] fields = text.Split('#');
            int combination = Cell.Number(fields[1]);
            var sizes = manager.GetCupSizeOCupComNum(combination);
            string[] stored = fields[2].Split(',');
            string[] drinks = [.. stored.Select(OrderCodes.Makeable)];
            isChanged = !stored.SequenceEqual(drinks);

            var order = new OrderOfZodizi
            {
                sayHello = fields[0],
                cupSizeDemand = fields[1],
                cupSizeNum = OrderCodes.DistinctSizesOf(combination),
                DemandString = $"{fields[3]}#{fields[4]}",
            };

            // The texts name the first drink, and a second one for cups of another size.
            string other = drinks.ElementAtOrDefault(1) ?? drinks[0];
            manager.Fill(order, sizes, [.. sizes.Select(size => size == sizes[0] ? drinks[0] : other)]);
            if (!isChanged)
                order.zodiziCategory = fields[2];

            manager.AddDemandInOrder(order);
            return order;
        }
    }
}
