using System.Globalization;
using Davo3VScene;
using Gloabal;
using QVFW;

namespace KVX.Rule;

/// <summary>
/// What the cafe is worth in itself, whoever comes to eat:
/// <code>
/// gold a minute   = (tips + (cats + menu) × bonuses) / minutes to earn them, where the menu is the price of one of each dish on it
/// hearts a minute = (regulars + cats) × bonuses / 10
/// fish a minute   = (toys + cats + talent) / 7
/// </code>
/// A nap ticket pays an hour of the gold and the hearts at once, and no fish. That hour isn't rounded minute by minute, or the first cats
/// and small talents would add nothing to it.
/// </summary>
public static class IdleIncome
{
    /// <summary>What a cat at work brings.</summary>
    private const int GoldCats = 1, HeartCats = 2, FishCats = 3;

    private const int MinutesOfHour = 60, MinutesForHearts = 10, MinutesForFish = 7;

    private static BagData Bag => ProxyCollection.bagProxy.data;
    private static FurnitureSourceProxy FurnitureTable => ProxyCollection.furnitureSourceProxy;
    private static CustomerSourceDataProxy CustomerTable => ProxyCollection.customerSourceProxy;
    private static CatToySourceProxy ToyTable => ProxyCollection.catToySourceProxy;
    private static OwnedDisplayCabinetDataProxy Cabinet => ProxyCollection.GetFacade().InstanceProxy<OwnedDisplayCabinetDataProxy>();

    public static long GoldOfMinute => Round((Tips / MinutesForGold) + (EarningsOfCatsAndMenu(Bonuses.Now) / MinutesForGold));

    public static long HeartsOfMinute =>
        Round(PlainHearts * ((HeartsForFurniture / 100) + 1 + (TalentForHearts / 100f)) / MinutesForHearts);

    public static int FishOfMinute
    {
        get
        {
            const int DriedFish = 1;
            long toys = Bag.ownedCatToy.datas.Select(toy => ToyTable.GetData(toy.id))
                .Sum(row => row?.productType == DriedFish ? row.productValue : 0);
            float all = toys + OutputOfCats(FishCats) + Calculate.GetOutputAddPercent(WaiterTag.Add_SmallDriedFish_Output);
            return (int)Math.Round(all / (double)MinutesForFish);
        }
    }

    public static long GoldOfNap(int hours) => GoldOfNap(hours, Bonuses.Now);

    private static long GoldOfNap(int hours, Bonuses bonuses) =>
        (long)((Tips + EarningsOfCatsAndMenu(bonuses)) * hours * MinutesOfHour / (double)MinutesForGold);

    public static long HeartsOfNap(int hours) => HeartsOfNap(hours, TalentForHearts);

    private static long HeartsOfNap(int hours, int talent) =>
        (long)(PlainHearts * (1 + ((HeartsForFurniture + talent) / 100.0)) * hours * MinutesOfHour / MinutesForHearts);

    /// <summary>What the parts of the shop add to <see cref="GoldOfNap(int)"/>.</summary>
    public static CoinShares ShareGoldOfNap(int hours)
    {
        var withoutStaff = Bonuses.Now with { Talent = 0, HasStaff = false };
        long ofStaff = EarningsOfCatsAndMenu(Bonuses.Now) - EarningsOfCatsAndMenu(withoutStaff);
        double times = hours * MinutesOfHour / (double)MinutesForGold;
        return new CoinShares(
            All: GoldOfNap(hours),
            Furniture: (long)(PlainTips * TipsForDolls * TipsForFurniture / 100 * times),
            Cats: (long)(OutputOfCats(GoldCats) * times),
            Staff: (long)(ofStaff * times));
    }

    /// <summary>Whether nap tickets come by now. Before that no page says what a nap brings.</summary>
    public static bool KnowsNaps => ShopUnlock.IsEntrancenOpened(UnlockEntranceType.DailyTaskDesign);

    public static long NapHeartsOfTalent(int percent) => HeartsOfNap(1, percent) - HeartsOfNap(1, talent: 0);

    /// <summary>The gold that a talent for idle income adds to an hour's nap, with what it adds to the thanks on the tables.</summary>
    public static long NapGoldOfTalent(int percent) =>
        GoldAndThanksOfHour(Bonuses.Now with { Talent = percent }) - GoldAndThanksOfHour(Bonuses.Now with { Talent = 0 });

    /// <summary>The gold that dishes on show add to an hour's nap, with what they add to the thanks on the tables.</summary>
    /// <param name="thousandths">The sum of their bonuses.</param>
    public static long NapGoldOfCabinet(int thousandths) =>
        GoldAndThanksOfHour(Bonuses.Now with { Cabinet = thousandths }) - GoldAndThanksOfHour(Bonuses.Now with { Cabinet = 0 });

    private static long GoldAndThanksOfHour(Bonuses bonuses) => GoldOfNap(1, bonuses) + GuestThanks.OfNap(1, bonuses);

    /// <summary>A new shop takes almost five minutes to earn the gold that its parts are worth, and one of the last level three.</summary>
    private static float MinutesForGold => Math.Max(1, 5 - (ShopUnlock.Level * 0.04f));

    private static long Tips => (long)Math.Round(PlainTips * ((TipsForFurniture / 100.0) + 1) * TipsForDolls);

    private static long PlainTips => Bag.ownedCustomer.datas.Sum(customer => customer.tip);

    private static double TipsForDolls => 1 + (Dolls.PercentOf(Dolls.Skill.Tips) / 100.0);

    /// <summary>By how many percent the furniture in use raises tips.</summary>
    public static float TipsForFurniture => BonusOfFurniture(Bag.ownedFurniture.datas.Where(piece => piece.isUsed));

    private static float BonusOfFurniture(IEnumerable<FurnitureOwnedInfo> furniture)
    {
        const int RaisesIncome = 2;
        return furniture.Select(piece => FurnitureTable.GetData(piece.id))
            .Sum(row => row?.extraAttribute == RaisesIncome && float.TryParse(row.extraValue, CultureInfo.InvariantCulture, out float value)
                ? value
                : 0);
    }

    private static long EarningsOfCatsAndMenu(Bonuses bonuses)
    {
        var menu = Bag.ownedFoodMenu.datas.FindAll(dish => dish.isUsed);
        float forCombinations = (BonusOfCombinations(menu) / 100f) + 1;
        return Round((OutputOfCats(GoldCats) + PriceOfMenu(menu, bonuses)) * (forCombinations + (bonuses.Talent / 100f)));
    }

    private static long OutputOfCats(int outputType) =>
        Bag.ownedCat.datas.Sum(cat => cat.isUsed && cat.outputType == outputType ? (long)Math.Floor(cat.outputValue) : 0);

    /// <summary>By how many percent dishes that go well together raise the income.</summary>
    private static int BonusOfCombinations(List<FoodOwnedInfo> menu)
    {
        var dishes = menu.Select(dish => dish.id).ToHashSet();
        return ProxyCollection.foodRuleSourceProxy.data.datas
            .Where(rule => ThisFunction.SplitComma(rule.foods).All(dishes.Contains)).Sum(rule => rule.expAdd);
    }

    /// <summary>Dishes cost more while the player has the favourite of a regular, and while some are on show in the cabinet.</summary>
    private static long PriceOfMenu(List<FoodOwnedInfo> menu, Bonuses bonuses)
    {
        const float ForFavourite = 0.2f;
        float forCabinet = bonuses.Cabinet / 1000f;
        float extra = (IsAnyFavouriteOwned() ? ForFavourite : 0) + forCabinet;
        return menu.Sum(dish => Round(extra * dish.price) + Calculate.PriceOf(dish, bonuses.HasStaff));
    }

    /// <summary>The sum of the bonuses of the dishes on show in the cabinet, in thousandths.</summary>
    public static int BonusOfCabinet => Cabinet.data.placeData
        .Sum(place => place is { status: DisplayCabinet.OnShow } && Cell.Long(place.beginTimestamp) + place.time >= Time.current
            ? place.coin
            : 0);

    /// <summary>Whether the player owns the favourite drink or cake of any regular.</summary>
    private static bool IsAnyFavouriteOwned() =>
        Bag.ownedCustomer.datas.Select(customer => CustomerTable.GetData(customer.id))
            .Any(row => row != null && (Bag.ownedFoodMenu.GetData(row.cakeId) ?? Bag.ownedFoodMenu.GetData(row.drinkId)) != null);

    /// <summary>The hearts that regulars and cats at work are worth.</summary>
    private static long PlainHearts => Bag.ownedCustomer.datas.Sum(customer => customer.heart) + OutputOfCats(HeartCats);

    /// <summary>By how many percent furniture raises hearts, also what isn't in use.</summary>
    private static float HeartsForFurniture => BonusOfFurniture(Bag.ownedFurniture.datas);

    private static int TalentForHearts => Calculate.GetOutputAddPercent(WaiterTag.Add_Heart_Output);

    private static long Round(float value) => (long)MathF.Round(value);

    /// <summary>What raises the earnings of cats and menu, as it is now or as it would be without a part of it.</summary>
    /// <param name="Talent">By how many percent the staff raises idle income.</param>
    /// <param name="Cabinet">As in <see cref="BonusOfCabinet"/>.</param>
    /// <param name="HasStaff">Whether the staff's talents for dishes count.</param>
    internal readonly record struct Bonuses(int Talent, int Cabinet, bool HasStaff)
    {
        public static Bonuses Now => new(Calculate.GetOutputAddPercent(WaiterTag.Add_Income_Output), BonusOfCabinet, HasStaff: true);
    }

    /// <summary>Gold of a nap.</summary>
    /// <param name="All">Also what guests pay and leave as tips.</param>
    /// <param name="Furniture">By how much more the guests tip for it.</param>
    /// <param name="Staff">What talents for idle income and for the prices of dishes add.</param>
    public readonly record struct CoinShares(long All, long Furniture, long Cats, long Staff)
    {
        public long Guests => Math.Max(0, All - Furniture - Cats - Staff);
    }
}
