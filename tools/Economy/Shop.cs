/*
 * Turns the tables into rates for a shop level and the average levels of dishes, cats and guests.
 * The constructor reads everything once; after that nothing here changes, and Player holds the
 * progress and passes it in with each call. Gold, hearts and fish are per minute, as Player
 * multiplies them by minutes. Menu and Guests both rest on Given, which gathers what the levels so
 * far have unlocked.
 */
namespace Economy;

/// <summary>What a shop earns at a level, by the game's formulas over the tables.</summary>
internal sealed class Shop
{
    private readonly List<Row> dishes, cats, guests, furniture, toys, places, snacks, buildings;
    /// <summary>
    /// Unlock entries by the shop level that gives them, each split into its fields.
    /// </summary>
    private readonly ILookup<int, string[]> given;
    private readonly int[] routes;

    public Shop(Content content)
    {
        dishes = content.Read(Content.Hub + "FoodSource");
        cats = content.Read(Content.Hub + "CatSource");
        guests = content.Read(Content.Hub + "CustomerSource");
        furniture = [.. content.Read(Content.Hub + "furniture"), .. content.Read(Content.Hub + "furniture2")];
        places = [.. content.Read(Content.Hub + "furniturePlace"), .. content.Read(Content.Hub + "furniturePlace_cold")];
        toys = [.. content.Read(Content.Hub + "cat_toy").Where(toy => toy.Number("productType") == 1)];
        snacks = content.Read(Content.Hub + "SnacksSource");
        buildings = content.Read(Content.Hub + "BuildingLevelSource");
        routes = [.. content.Read("PurchaseScene/Config/PurchaseSource").Select(row => (int)row.Number("unlockLevel"))];
        // A cell "1,10,5#3,12" becomes two entries under its level. A lookup yields nothing for a
        // level without a row, so Given can ask for each level in turn.
        given = content.Read(Content.Dialog + "shop_unlock")
            .SelectMany(row => row.Text("type").Split('#').Select(entry => ((int)row.Number("shopLevel"), Entry: entry.Split(','))))
            .ToLookup(pair => pair.Item1, pair => pair.Entry);
        DishNeeds = Needs(content, "FoodLevelSource", "likable");
        CatNeeds = Needs(content, "CatLevelSource", "likable");
        GuestNeeds = Needs(content, "CustomerLevelSource", "heart");
    }

    /// <summary>
    /// Indexed by the level a dish has now: the entry is the experience one dish needs to leave it.
    /// </summary>
    public long[] DishNeeds { get; }

    public long[] CatNeeds { get; }

    public long[] GuestNeeds { get; }

    public int Lorries(int level) => routes.Count(route => route <= level);

    /// <summary>
    /// Past level 6 three more come every two levels, rounded down: level 9 adds 9 / 2 = 4. The
    /// table's length is the cap.
    /// </summary>
    public int Guests(int level) => Math.Min(guests.Count, Given(level, "1", "10").Count() + (Math.Max(0, level - 6) * 3 / 2));

    public double GuestGold(int level, double dishLevel, double guestLevel)
    {
        // The menu must not be empty, as Average and Min throw on no dishes.
        var menu = Menu(level).ToList();
        var price = menu.Average(dish => Price(dish, dishLevel));
        var seats = 2 * places.Count(place => place.Number("mainTaskDeskChair") == 1 && place.Number("unlockShopLevel") <= level
            && place.Number("place") < 200);
        // Twelve seats serve 12 * 60 / 165 = 4.4 guests a minute; from fourteen on the cap of 5
        // holds.
        return Math.Min(5, seats * 60 / 165.0) * 1.15 * (price + Tip(guestLevel)); // a guest stays a bit under three minutes
    }

    public double IdleGold(int level, double dishLevel, double catLevel, double guestLevel)
    {
        var tips = Guests(level) * Tip(guestLevel) * (1 + (Comfort(level) / 100));
        // One cat works at first and one more every five levels, up to six from level 25. Gold
        // gets .6 of them; IdleHearts counts the other .4.
        var working = Math.Min(6, 1 + (level / 5)) * .6;
        var cat = cats.Where(row => row.Number("outputType") == 1)
            .Average(row => row.Number("outputValue") * Math.Pow(row.Decimal("outputGrowUpNum"), catLevel - 1));
        // The divisor shrinks with the level, from 4.96 at level 1 to 3 at level 50, and never
        // falls below 1.
        return (tips + (working * cat) + (1.2 * Menu(level).Min(dish => Price(dish, dishLevel)))) / (5 - Math.Min(level * .04, 4));
    }

    public double IdleHearts(int level, double catLevel, double guestLevel)
    {
        var people = Guests(level) * guests.Average(row => row.Number("baseHeart") * Math.Pow(row.Decimal("groupUpHeart"), guestLevel - 1));
        var cat = cats.Where(row => row.Number("outputType") == 2)
            .Average(row => row.Number("outputValue") * Math.Pow(row.Decimal("outputGrowUpNum"), catLevel - 1));
        return (people + (Math.Min(6, 1 + (level / 5)) * .4 * cat)) * (1 + (Comfort(level) * 1.5 / 100)) / 10;
    }

    /// <summary>
    /// From level 9 on, the first level / 6 toys in table order count: one at level 9, two at 12.
    /// </summary>
    public double IdleFish(int level) => level < 9 ? 1 : toys.Take(level / 6).Sum(toy => toy.Number("productValue")) / 7.0;

    /// <summary>One order of two stars, cooked well.</summary>
    public static double Takeout(int level) => 200 * 2 * Math.Pow(1.2, level) * .9;

    /// <summary>Snacks of one sitting: the pond and the box bring the fish and the greens for about a dozen.</summary>
    public double SnackExperience(int level)
    {
        // The stove is taken to lag at 80% of the shop's level, so at shop level 10 its rows up to
        // 8 count. At level 1 none do, and the fallbacks below apply.
        var pan = buildings.Where(row => row.Text("buildingId") == "1" && row.Number("level") <= level * .8).ToList();
        // Not each row unlocks a snack, so the last one that does names the best, while the bonus
        // comes from the last row of all.
        var best = pan.LastOrDefault(row => row.Text("lockIds") != "")?.Text("lockIds") ?? "1";
        var bonus = pan.LastOrDefault()?.Number("addProp") ?? 0;
        return (6 + (level / 5)) * snacks.First(snack => snack.Text("id") == best).Number("exp") * (1 + (bonus / 100.0));
    }

    public double Furnishing(int level)
    {
        // Only places that open at exactly this level, so each is paid for once.
        var opened = places.Where(place => place.Number("unlockShopLevel") == level).Select(place => place.Text("place")).ToHashSet();
        // The prefix is the number of Money.Gold; pieces sold for other currencies are left out.
        // "9,500" counts as 500.
        var pieces = furniture.Where(piece => opened.Contains(piece.Text("place")) && piece.Text("price").StartsWith("9,"));
        return pieces.Sum(piece => double.Parse(piece.Text("price")[2..]))
            + buildings.Where(row => row.Number("level") == level).Sum(row => row.Number("money") * .8);
    }

    private IEnumerable<Row> Menu(int level)
    {
        // The dish's id is the second field in one kind of entry and the third in the other; the
        // set drops doubles.
        var ids = Given(level, "3").Select(entry => entry[1]).Concat(Given(level, "1", "8").Select(entry => entry[2])).ToHashSet();
        return dishes.Where(dish => ids.Contains(dish.Text("id")) && dish.Number("shopType") == 1);
    }

    /// <summary>
    /// Adds up levels 1 to the given one. The leading fields must equal the wanted ones as whole
    /// texts, so "1" does not match "10".
    /// </summary>
    private IEnumerable<string[]> Given(int level, params string[] start) =>
        Enumerable.Range(1, level).SelectMany(at => given[at]).Where(entry => entry.Take(start.Length).SequenceEqual(start));

    private double Tip(double guestLevel) =>
        guests.Average(row => row.Number("baseTip") * Math.Pow(row.Decimal("groupUpTip"), guestLevel - 1));

    /// <summary>Percent that furniture adds: a piece of the second look on every open place.</summary>
    private double Comfort(int level) => places.Count(place => place.Number("unlockShopLevel") <= level) * 1.6;

    /// <summary>
    /// Level 1 sells at the base price; level 2 jumps to 2.5 * 1.16 = 2.9 times it, then each level
    /// adds 16%.
    /// </summary>
    private static double Price(Row dish, double level) => dish.Number("baseSellCoin") * (level < 2 ? 1 : 2.5 * Math.Pow(1.16, level - 1));

    /// <summary>
    /// The leading 0 fills index 0, so the first row lands at level 1. Rows must stand in level
    /// order.
    /// </summary>
    private static long[] Needs(Content content, string table, string member) =>
        [0, .. content.Read(Content.Hub + table).Select(row => row.Number(member))];
}
