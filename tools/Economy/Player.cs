namespace Economy;

internal enum Money { Diamond = 1, Fish = 2, Ticket = 5, Claw = 8, Gold = 9, Heart = 10 }

/// <summary>
/// A player of middling habits: four sittings a day, a few boards, the takeout orders, then time in the cafe. Incomes follow the game's
/// own formulas; what the player owns follows what the tables give at a shop level.
/// </summary>
internal sealed class Player
{
    private const double AwayLimit = 240; // minutes of idle income that the shop keeps

    private readonly Shop shop;
    private readonly Dictionary<Money, double> purse = [];
    private readonly Dictionary<Money, (double In, double Out)> flows = [];
    private double power = 60, dishExperience, catExperience, takeoutReady;

    public Player(Shop shop)
    {
        this.shop = shop;
        foreach (var money in Enum.GetValues<Money>()) (purse[money], flows[money]) = (0, default);
        Gain(Money.Gold, 80);
        Gain(Money.Diamond, 60);
        Gain(Money.Fish, 120);
    }

    public int Level { get; private set; } = 1;

    public double DishLevel { get; private set; } = 1;

    public double CatLevel { get; private set; } = 1;

    public double GuestLevel { get; private set; } = 1;

    public double Owned(Money money) => purse[money];

    public (double In, double Out) Flow(Money money) => flows[money];

    public double IdleGold => shop.IdleGold(Level, DishLevel, CatLevel, GuestLevel);

    public double GuestGold => shop.GuestGold(Level, DishLevel, GuestLevel);

    public void ComeBack(double awayMinutes)
    {
        Gain(Money.Gold, IdleGold * Math.Min(awayMinutes, AwayLimit));
        Gain(Money.Heart, shop.IdleHearts(Level, CatLevel, GuestLevel) * Math.Min(awayMinutes, AwayLimit));
        Gain(Money.Fish, shop.IdleFish(Level) * Math.Min(awayMinutes, AwayLimit));
        power = Math.Min(60, power + (awayMinutes / 5));
        takeoutReady += awayMinutes;
    }

    /// <summary>Plays some minutes: first what waits (takeout, boards), then the cafe.</summary>
    public void Play(double minutes)
    {
        if (Level >= 4 && takeoutReady >= 240 && minutes >= 6)
        {
            takeoutReady = 0;
            minutes -= 6;
            Gain(Money.Gold, 3 * Shop.Takeout(Level));
            Gain(Money.Diamond, 3 * (Level < 10 ? 5 : 8));
        }
        while (Level >= 6 && power >= 6 && minutes >= 4)
        {
            power -= 6;
            minutes -= 2;
            dishExperience += 25 + (2 * Level);
            Gain(Money.Fish, 15 + (2 * Level));
        }
        Gain(Money.Gold, GuestGold * minutes);
        Gain(Money.Heart, shop.IdleHearts(Level, CatLevel, GuestLevel) * minutes);
        Grow();
    }

    /// <summary>What a day brings besides: sign-in, tasks, chests, free draws; and the small wishes that it is spent on.</summary>
    public void EndDay()
    {
        if (Level < 7) return;
        Gain(Money.Diamond, 95);
        Gain(Money.Ticket, 4);
        Gain(Money.Fish, 250 + (20 * Level));
        Gain(Money.Claw, 14);
        Gain(Money.Gold, 5 * 40 * Math.Pow(1.2, Level));
        Spend(Money.Ticket, purse[Money.Ticket]);
        Spend(Money.Diamond, Math.Floor(purse[Money.Diamond] / 260) * 260); // five turns of the wheel, or a lucky box
        Spend(Money.Claw, Math.Floor(purse[Money.Claw] / 20) * 20);
    }

    public void TakeTask(double gold, double hearts, double fish, double diamonds)
    {
        Gain(Money.Gold, gold);
        Gain(Money.Heart, hearts);
        Gain(Money.Fish, fish);
        Gain(Money.Diamond, diamonds);
    }

    /// <summary>Furniture of the new places and the yard's buildings, before the next level is paid.</summary>
    public void Furnish() => Spend(Money.Gold, Math.Min(purse[Money.Gold] * .6, shop.Furnishing(Level)));

    public bool Upgrade(double price)
    {
        if (purse[Money.Gold] < price) return false;
        Spend(Money.Gold, price);
        Level++;
        return true;
    }

    private void Grow()
    {
        // lorries need tickets, which cost dried fish; each brings a bag of materials
        var lorries = Level < 7 ? 0 : Math.Min(shop.Lorries(Level), (int)(purse[Money.Fish] * .5 / 130));
        Spend(Money.Fish, lorries * 130);
        dishExperience += lorries * 13 * 17;
        var food = Math.Min(purse[Money.Fish] * .5, 15 + (2 * Level));
        Spend(Money.Fish, food);
        catExperience += Level < 5 ? 0 : shop.SnackExperience(Level);
        DishLevel = Climb(DishLevel, ref dishExperience, shop.DishNeeds, 5);
        CatLevel = Climb(CatLevel, ref catExperience, shop.CatNeeds, Math.Min(6, 1 + (Level / 5)));
        var hearts = purse[Money.Heart];
        GuestLevel = Climb(GuestLevel, ref hearts, shop.GuestNeeds, shop.Guests(Level));
        Spend(Money.Heart, purse[Money.Heart] - hearts);
    }

    /// <summary>Raises a group of goods together, never past the shop's level.</summary>
    private double Climb(double level, ref double experience, long[] needs, int count)
    {
        while (level < Level && needs[(int)level] * count is var need && experience >= need)
        {
            experience -= need;
            level++;
        }
        return level;
    }

    private void Gain(Money money, double amount)
    {
        purse[money] += amount;
        flows[money] = (flows[money].In + amount, flows[money].Out);
    }

    private void Spend(Money money, double amount)
    {
        purse[money] -= amount;
        flows[money] = (flows[money].In, flows[money].Out + amount);
    }
}
