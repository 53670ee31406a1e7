using Davo3VScene;
using Engine;
using Gloabal;
using QVFW;

namespace KVX.Rule;

/// <summary>Who orders what, and what it earns.</summary>
public static partial class Takeout
{
    private const int FirstNumber = 100000;
    private const int LastNumber = 1000000;

    /// <summary>The moneys in which an order pays.</summary>
    private const int InGold = 1, InDiamonds = 3;

    /// <summary>The orders of a new player.</summary>
    private static readonly int[] firstFoods = [1005, 2002, 1112];

    private static readonly FoodExhibitType[] allKinds =
        [FoodExhibitType.Zodizi, FoodExhibitType.Donut, FoodExhibitType.CupCake, FoodExhibitType.IceCream, FoodExhibitType.Snow];

    private static readonly PerWorld<HashSet<string>> excludedDishes = new(() => []);
    private static readonly PerWorld<Dictionary<(FoodExhibitType Kind, int Star), List<TakeoutFoodData>>> foodPools = new(() => []);

    private static TakeoutFoodDataProxy TakeoutFood => ProxyCollection.GetFacade().InstanceProxy<TakeoutFoodDataProxy>();
    private static FoodSourceDataProxy FoodTable => ProxyCollection.foodSourceProxy;

    /// <summary>
    /// The dishes that new orders may not ask for, because another order of the board asks for
    /// them already. Empty except while single orders are replaced.
    /// </summary>
    private static HashSet<string> Excluded => excludedDishes.Value;

    private static Dictionary<(FoodExhibitType Kind, int Star), List<TakeoutFoodData>> Pools => foodPools.Value;

    private static List<TakeoutFoodData> Foods => TakeoutFood.datas;

    private static TakeoutBuyerDataProxy Buyers => ProxyCollection.GetFacade().InstanceProxy<TakeoutBuyerDataProxy>();

    public static OwnedTakeoutData MakeDefaultTakeoutData(int randomCount)
    {
        int number = FirstOrderNumber(randomCount);
        return NewBoard([.. GetDefaultTakeoutFood().Select((food, i) => NewOrder(food, number + i, Buyers.datas[i % Buyers.datas.Count]))]);
    }

    public static OwnedTakeoutData MakeTakeoutListData(int randomCount) => NewBoard(MakeTakeoutData(randomCount));

    public static List<OwnedTakeoutInfo> MakeTakeoutData(int randomCount)
    {
        GetTakeoutFood();
        int number = FirstOrderNumber(randomCount);
        var kinds = ShuffleKinds();
        var orders = new List<OwnedTakeoutInfo>();
        foreach (var (i, star) in GetLevelList(ShopUnlock.Level, randomCount).Index())
        {
            if (RandomFoodInfo(star, kinds[i % kinds.Length]) is { } food)
                orders.Add(NewOrder(food, number + i, RandomBuyer(food.cookingId, ShopUnlock.Level)));
        }

        return orders;
    }

    /// <summary>Makes an order of the same kind and star in place of another one, or returns that if there is no other dish.</summary>
    public static OwnedTakeoutInfo MakeTakeoutOneData(OwnedTakeoutInfo order)
    {
        GetTakeoutFood();
        return RandomFoodInfo(order.foodStar, order.exhibitType) is { } food
            ? NewOrder(food, FirstOrderNumber(1) + 1, RandomBuyer(food.cookingId, ShopUnlock.Level))
            : order;
    }

    /// <summary>Groups the dishes that can be ordered by kind and star.</summary>
    public static void GetTakeoutFood()
    {
        Pools.Clear();
        foreach (var food in Foods.Where(food => !Excluded.Contains(food.cookingId.ToString())))
        {
            if (FoodTable.GetData(food.cookingId.ToString()) is { } dish)
            {
                var pool = Pools.GetValueOrDefault((dish.exhibitType, food.level), []);
                pool.Add(food);
                Pools[(dish.exhibitType, food.level)] = pool;
            }
        }
    }

    public static List<TakeoutFoodData> GetDefaultTakeoutFood() =>
        [.. firstFoods.Select(id => Foods.Find(food => food.id == id)).OfType<TakeoutFoodData>()];

    /// <summary>
    /// Draws a dish of a kind, and takes it out of its group so that no other order gets
    /// it. From an empty group it goes on to the other kinds.
    /// </summary>
    public static TakeoutFoodData? RandomFoodInfo(int level, FoodExhibitType type)
    {
        var pool = allKinds.Prepend(type).Select(kind => Pools.GetValueOrDefault((kind, level))).FirstOrDefault(pool => pool?.Count > 0);
        if (pool == null)
            return null;

        var food = Pick(pool);
        pool.Remove(food);
        return food;
    }

    public static TakeoutBuyerData RandomBuyer(int cookingId, int shopLevel) => Pick(Buyers.GetTakeoutBuyerList(cookingId, shopLevel));

    /// <summary>
    /// How many stars the dishes of a board have. The first order grows with the shop, the second asks for any, and the rest vary within
    /// what suits the shop.
    /// </summary>
    public static int[] GetLevelList(int shopLevel, int length)
    {
        const int MostStars = 3;
        int level = Math.Max(shopLevel, 6);
        int step = level / 5;
        int least = level < 10 ? 1 : Math.Min(step - 1, 2);
        int most = Math.Min(step + 1, MostStars);
        return [.. Enumerable.Range(0, length).Select(i => i switch
        {
            0 => Math.Min(step, MostStars),
            1 => Function.GetRandomNum(1, MostStars),
            _ => Function.GetRandomNum(least, most),
        })];
    }

    /// <summary>The reward of an order for a dish with full marks.</summary>
    /// <param name="moneyType"><see cref="InGold"/> or <see cref="InDiamonds"/>.</param>
    public static long GetCount(int star, int shopLevel, int moneyType) => (moneyType, star) switch
    {
        (InGold, >= 1 and <= 3) => (long)Math.Round(200 * star * Math.Pow(1.2, shopLevel)),
        (InDiamonds, 1) => Function.GetRandomNum(3, 6),
        (InDiamonds, 2) => Function.GetRandomNum(6, 10),
        (InDiamonds, 3) => Function.GetRandomNum(10, 15),
        _ => 0,
    };

    /// <summary>Makes a new board that keeps the counters and boxes of the old one.</summary>
    private static OwnedTakeoutData NewBoard(List<OwnedTakeoutInfo> orders)
    {
        var old = Board.data;
        return new OwnedTakeoutData
        {
            isNew = true,
            refreshCount = old.refreshCount,
            resetCountTime = old.resetCountTime,
            makeCount = old.makeCount,
            rewardStatusArray = old.rewardStatusArray,
            goodsList = orders,
        };
    }

    /// <summary>Draws another order for a place of the board. The orders that are drawn after it won't ask for its dish.</summary>
    private static OwnedTakeoutInfo Replace(OwnedTakeoutInfo order)
    {
        var other = MakeTakeoutOneData(order);
        Excluded.Add(other.foodId);
        return other;
    }

    private static OwnedTakeoutInfo NewOrder(TakeoutFoodData food, int number, TakeoutBuyerData buyer) => new()
    {
        orderId = number.ToString(),
        childFoodId = food.id.ToString(),
        foodId = food.cookingId.ToString(),
        foodSprite = food.cookingId.ToString(),
        foodName = food.name,
        foodStar = food.level,
        exhibitType = (FoodExhibitType)food.cookType,
        buyerId = buyer.id.ToString(),
        buyername = buyer.name,
        sendTime = buyer.time * 60,
        orderMoney1 = GetCount(food.level, ShopUnlock.Level, InGold),
        orderMoney2 = GetCount(food.level, ShopUnlock.Level, InDiamonds),
    };

    private static int FirstOrderNumber(int orders) => Function.GetRandomNum(FirstNumber, LastNumber - orders);

    /// <summary>Shuffles the kinds of dishes. Without the cold shop the kinds of ice come last and aren't ordered.</summary>
    private static FoodExhibitType[] ShuffleKinds()
    {
        FoodExhibitType[] kinds = [.. allKinds];
        int last = ShopUnlock.GetShopTypeByLevel(ShopUnlock.Level) == ShopType.Zodizi ? 2 : kinds.Length - 1;
        Lot.Mix(kinds, last, kinds.Length);
        return kinds;
    }

    /// <summary>The first of a list comes twice as often as the others.</summary>
    private static T Pick<T>(List<T> list) => list[Math.Max(0, Function.GetRandomNum(0, list.Count) - 1)];
}
