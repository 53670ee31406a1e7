namespace CookingScene;

/// <summary>Judges a cupcake: its time in the oven, the cream, the paper cup and the toppings.</summary>
public sealed class BakingJudge : DishJudge
{
    /// <summary>The seconds from which on a cake isn't raw any more.</summary>
    public const float Done = 2.5f;

    /// <summary>The seconds after which nothing saves it.</summary>
    public const float Burnt = 5.5f;

    /// <summary>The seconds between which nothing is to be said against it.</summary>
    public const float BestFrom = 3.2f, BestTo = 4.7f;

    private const string Unlike = "这个看起来跟照片不太像呀";

    protected override string Dish => "纸杯蛋糕";

    protected override Fault? CheckTime(float seconds) => seconds switch
    {
        < Done => new Fault("半生不熟", 50, "这纸杯蛋糕根本没熟啊"),
        < BestFrom => new Fault(null, (int)((BestFrom - seconds) * 50), "如果能再多烤一会就好了", "烘焙时间太短"),
        > Burnt => new Fault("烤糊啦", 50, "都烤糊了，根本没法吃啊"),
        > BestTo => new Fault(null, (int)((seconds - BestTo) * 50), "纸杯蛋糕有点焦焦的味道，这口味有点怪呀", "烘焙时间太长"),
        _ => null,
    };

    protected override Fault? Check(Portion p, Tasting dish) => PartOf(p.Id) switch
    {
        // Cream of another colour is booked at its own id.
        DishPart.Cream when p.IsMissing => dish.volume[1..7].Sum() == 0 ? Missing("奶油") : null,
        DishPart.Cream when p.IsExtra => WrongCream,
        DishPart.Cream when p.Amount < 350 && p.Amount < 0.6f * p.Wanted => TooLittle("奶油") with { Note = "奶油放的太少" },
        DishPart.Vessel when p.IsExtra => new Fault("纸杯不符", 10, SomethingOff, "纸杯错了"),
        DishPart.Fruit or DishPart.Sprinkles when p.IsMissing => Missing(NameOf(p.Id)),
        DishPart.Fruit or DishPart.Sprinkles when p.IsExtra => Extra(NameOf(p.Id)),
        DishPart.Fruit when p.Amount < p.Wanted - 1 => TooLittle(NameOf(p.Id), 40),
        DishPart.Sprinkles when p.Amount < 30 && p.Amount < 0.5f * p.Wanted => TooLittle(NameOf(p.Id)),
        DishPart.Pressing when p.IsMissing => new Fault("没有压平", 30, Unlike),
        DishPart.Pressing when p.IsExtra => new Fault("压平了", 30, Unlike),
        DishPart.Plate when p.IsExtra => WrongPlate,
        _ => null,
    };

    private static DishPart PartOf(int id) => id switch
    {
        <= 6 => DishPart.Cream,
        >= 10 and <= 19 => DishPart.Vessel,
        >= 20 and <= 29 => DishPart.Fruit,
        >= 30 and <= 32 => DishPart.Sprinkles,
        35 => DishPart.Pressing,
        >= 70 => DishPart.Plate,
        _ => DishPart.None,
    };
}
