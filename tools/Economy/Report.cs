/*
 * Replays a Journey over the stored level prices, printing a row for each level bought and then a
 * ledger of the currencies. The callback first furnishes, then tries to pay, and its result tells
 * whether a level was bought. The player keeps the totals, so the ledger is read after the run.
 */
namespace Economy;

/// <summary>Prints when a player reaches each shop level, and how the currencies fare on the way.</summary>
internal static class Report
{
    public static void Print(Content content, int days)
    {
        var prices = content.Read(Content.Hub + "ShopLevelSource").ToDictionary(row => (int)row.Number("id"), row => row.Number("coin"));
        var furnished = 0;
        Console.WriteLine("level    day  played     price  guests/min   idle/min  dish cat guest      fish   diamonds     hearts");
        var journey = new Journey(content);
        journey.Run(days, travel =>
        {
            var player = travel.Player;
            // Once a level, and only near the price, as furnishing may take up to 60% of the gold.
            if (furnished < player.Level && player.Owned(Money.Gold) > prices[player.Level] * .8)
            {
                furnished = player.Level;
                player.Furnish();
            }
            // Read before Upgrade raises Level, so the row shows the rates that earned the price.
            var (guests, idle) = (player.GuestGold, player.IdleGold);
            if (!player.Upgrade(prices[player.Level])) return false;
            Console.WriteLine($"{player.Level,5} {travel.Clock / 1440,6:0.0} {travel.Played / 60,6:0.0}h "
                + $"{Short(prices[player.Level - 1]),9} {Short(guests),11} {Short(idle),10} {player.DishLevel,5} {player.CatLevel,3} {player.GuestLevel,5} "
                + $"{Short(player.Owned(Money.Fish)),9} {Short(player.Owned(Money.Diamond)),10} {Short(player.Owned(Money.Heart)),10}");
            return true;
        });
        foreach (var money in Enum.GetValues<Money>())
        {
            // What the player starts with counts as earned, so the difference is what is left.
            var (income, spent) = journey.Player.Flow(money);
            Console.WriteLine($"{money,-8} earned {Short(income),8}  spent {Short(spent),8}  left {Short(income - spent),8}");
        }
    }

    private static string Short(double amount) => amount switch
    {
        >= 1e9 => $"{amount / 1e9:0.0}G",
        >= 1e6 => $"{amount / 1e6:0.0}M",
        >= 1e4 => $"{amount / 1e3:0.0}K",
        _ => $"{amount:0}",
    };
}
