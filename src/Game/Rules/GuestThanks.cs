using Davo3VScene;
using Gloabal;

namespace KVX.Rule;

/// <summary>
/// What guests leave besides the price of their dish and a regular's tip, because they like it in the cafe. It grows with the shop's level
/// as prices do, so that the coins on the tables are always worth fetching. A cafe that is well kept gets more.
///
/// Each guest leaves a part of what has gathered while they missed the cafe. So a player who comes once a day finds no less of it than one
/// who plays all day long, and a cafe that is left open over night brings no more either.
/// </summary>
public static class GuestThanks
{
    /// <summary>So many guests would take all of it, if each left as much as the first.</summary>
    private const double Guests = 50;

    /// <summary>How long the cafe must be closed until it is missed, and how long it takes from then on until all has gathered.</summary>
    private const double HoursToMiss = 2, HoursToGather = 34;

    private const double SecondsOfHour = 3600;

    /// <summary>
    /// What makes up the whole amount. Half of it needs no more than a guest. The rest needs a dish and a friendship that have grown as far
    /// as the shop.
    /// </summary>
    private const double ForComing = 0.5, ForDish = 0.3, ForFriendship = 0.2;

    /// <summary>So many guests leave what needs no more than their coming while the player naps for an hour.</summary>
    private const int GuestsOfNap = 8;

    /// <summary>What each cat at work adds, and what it adds when it is trained as far as the shop has come.</summary>
    private const double ForCat = 0.01, ForTraining = 0.03;

    /// <summary>Furniture raises the thanks by this part of what it adds to the tips.</summary>
    private const double ForFurniture = 0.125;

    /// <summary>A talent for idle income raises the thanks of a nap by this part of what it adds to the sales.</summary>
    private const double ForTalent = 0.125;

    private static BagData Bag => ProxyCollection.bagProxy.data;

    private static IncomeData Income => ProxyCollection.GetFacade().InstanceProxy<IncomeDataProxy>().data;

    /// <summary>What the first guest leaves when everything has grown with the shop.</summary>
    private static long Most => (long)(ShopUnlock.RowOfLevel?.thanks * Comfort ?? 0);

    private static double Comfort => 1 + ((PercentForFurniture(IdleIncome.TipsForFurniture)
        + Bag.ownedCat.datas.Where(cat => cat.isUsed).Sum(cat => PercentForCat(cat.level))) / 100);

    /// <summary>Takes what a guest leaves who has had this dish. Its stars count, and so does staff that makes it dearer.</summary>
    public static long Take(int guestId, int dishId)
    {
        string id = dishId.ToString();
        if (Bag.ownedFoodMenu.GetData(id) is not { } dish || ProxyCollection.foodSourceProxy.GetData(id) is not { } row)
            return 0;

        int friendship = Bag.ownedCustomer.GetData(guestId.ToString())?.level ?? 0;
        long thanks = For(row, dish.level, dish.star, friendship, Gathered);
        Income.ThanksTaken = 1 - (Gathered * (1 - (1 / Guests)));
        Income.ThanksTimestamp = Time.current;
        return thanks;
    }

    /// <summary>What lies on the tables after a nap. It takes nothing from what other guests leave.</summary>
    public static long OfNap(int hours) => OfNap(hours, IdleIncome.Bonuses.Now);

    internal static long OfNap(int hours, IdleIncome.Bonuses bonuses) =>
        Raise((long)(hours * GuestsOfNap * ForComing * Most * (1 + (ForTalent * bonuses.Talent / 100))), bonuses.Cabinet);

    /// <summary>Adds to all that a guest leaves what the dishes on show in the cabinet promise.</summary>
    public static long RaiseForCabinet(long coins) => Raise(coins, IdleIncome.BonusOfCabinet);

    private static long Raise(long coins, int thousandths) => coins + (coins * thousandths / 1000);

    /// <summary>Whether guests of this shop leave any thanks. Those of beginners pay the price and a tip.</summary>
    public static bool AreLeft => ShopUnlock.RowOfLevel?.thanks > 0;

    /// <summary>By how many percent furniture raises the thanks.</summary>
    /// <param name="tips">By how many percent it raises tips.</param>
    public static double PercentForFurniture(double tips) => ForFurniture * tips;

    /// <summary>By how many percent a cat at work raises the thanks.</summary>
    public static double PercentForCat(int level) => 100 * (ForCat + (ForTraining * PartOfShopLevel(level)));

    /// <summary>
    /// The most that anybody leaves who has had a dish of this level: what the first guest leaves once all has gathered. Players compare
    /// dishes by it, so it doesn't shrink with each guest.
    /// </summary>
    public static long AtMost(FoodSourceInfo row, int level, int star) => For(row, level, star, friendship: 0, gathered: 1);

    /// <summary>The most that a regular's friendship adds to their thanks for a plain dish.</summary>
    public static long AtMostForFriend(int level) => (long)(Most * ForFriendship * PartOfShopLevel(level));

    /// <param name="friendship">The level of a regular; 0 for anybody else.</param>
    private static long For(FoodSourceInfo row, int level, int star, int friendship, double gathered)
    {
        double care = ForComing + (ForDish * PartOfShopLevel(level)) + (ForFriendship * PartOfShopLevel(friendship));
        return Calculate.GetFoodPrice(row.type, (long)(Most * care * gathered), star);
    }

    /// <summary>How much of all that can gather is there.</summary>
    private static double Gathered
    {
        get
        {
            double closed = (Time.current - Income.ThanksTimestamp) / SecondsOfHour;
            double gathered = Math.Max(0, closed - HoursToMiss) / HoursToGather;
            return 1 - Math.Clamp(Income.ThanksTaken - gathered, 0, 1);
        }
    }

    private static double PartOfShopLevel(int level) => Math.Min(1, (double)level / ShopUnlock.Level);
}
