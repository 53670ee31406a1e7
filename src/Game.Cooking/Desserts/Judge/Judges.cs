/*
 * Finds faults in ice cream and popsicles in two steps: PartOf maps an ingredient id to a part of
 * the dish, then Check takes the first arm that fits part and deviation. Each judge keeps its own
 * map, since the same id differs between dishes: 5 is a vessel in one and cream in the other.
 */
namespace CookingScene;

/// <summary>Judges ice cream, and knows which part of a dish each of its ingredients is.</summary>
public sealed class IcecreamJudge : DishJudge
{
    protected override string Dish => "冰淇淋";

    protected override Fault? Check(Portion p, Tasting dish) => PartOf(p.Id) switch
    {
        DishPart.Vessel when p.IsExtra => new Fault("餐具不符"),
        DishPart.Fruit or DishPart.Sprinkles when p.IsMissing => Missing(NameOf(p.Id)),
        DishPart.Fruit when p.IsExtra => Extra(NameOf(p.Id), 30) with { Note = null },
        DishPart.Fruit when p.Amount < p.Wanted - 1 => TooLittle(NameOf(p.Id), 40),
        DishPart.Fruit when p.Amount > p.Wanted + 1 => new Fault("成本超出"),
        DishPart.Sprinkles when p.IsExtra => Extra(NameOf(p.Id)),
        DishPart.Cream when p.IsMissing || p.IsExtra => WrongCream,
        _ => null,
    };

    /// <summary>
    /// Ids in the gaps, such as 7 to 19, become None, for which Check has no arm, so they bring no
    /// fault.
    /// </summary>
    internal static DishPart PartOf(int id) => id switch
    {
        <= 6 => DishPart.Vessel,
        >= 20 and <= 29 => DishPart.Fruit,
        >= 308 and <= 310 => DishPart.Sprinkles,
        >= 410 and <= 419 => DishPart.Cream,
        _ => DishPart.None,
    };
}

public sealed class PopsicleJudge : DishJudge
{
    protected override string Dish => "雪糕";

    /// <summary>
    /// Sprinkles are too few only below both limits: of 100 wanted, 25 passes although it is under
    /// 30, while 19 doesn't.
    /// </summary>
    protected override Fault? Check(Portion p, Tasting dish) => PartOf(p.Id) switch
    {
        DishPart.Cream when p.IsExtra => WrongCream,
        // A recipe made for takeout names no plate, but in any other run it can't be served without one.
        DishPart.Plate when p.IsExtra && dish.Wanted.Keys.Any(id => PartOf(id) == DishPart.Plate) => WrongPlate,
        DishPart.Sprinkles when p.IsMissing => Missing(NameOf(p.Id)),
        DishPart.Sprinkles when p.IsExtra => Extra(NameOf(p.Id)),
        DishPart.Sprinkles when p.Amount < 20 && p.Amount < 0.3f * p.Wanted => TooLittle(NameOf(p.Id)),
        DishPart.Paper when p.IsExtra => new Fault("垫纸不符", 10, SomethingOff, "纸杯错了"),
        _ => null,
    };

    /// <summary>
    /// The order matters: 70 to 73 are plates only because the arm above takes everything up to 69.
    /// </summary>
    private static DishPart PartOf(int id) => id switch
    {
        <= 69 => DishPart.Cream,
        <= 73 => DishPart.Plate,
        >= 308 and <= 310 => DishPart.Sprinkles,
        >= 311 and <= 316 => DishPart.Paper,
        _ => DishPart.None,
    };
}
