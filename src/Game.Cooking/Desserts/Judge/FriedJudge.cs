namespace CookingScene;

/// <summary>Judges a doughnut: its time in the oil, the sauces, the plate and the paper below it.</summary>
public sealed class FriedJudge : DishJudge
{
    /// <summary>The seconds from which on a doughnut isn't raw any more.</summary>
    public const float Done = 2;

    /// <summary>The seconds after which nothing saves it.</summary>
    public const float Burnt = 5;

    /// <summary>The seconds between which nothing is to be said against it.</summary>
    public const float BestFrom = 2.8f, BestTo = 4.2f;

    private static readonly string[] toppings = ["", "", "糖", "白巧克力", "黑巧克力", "蜂蜜", "彩糖", "椰蓉", "杏仁", "MM豆"];

    /// <summary>A doughnut's own units are smaller than those of the other dishes.</summary>
    public override FaceLayout Faces { get; } = new(1, 0.1f, 20);

    public static bool IsTooLittle(float topping, float wanted) => topping < 0.6f * wanted;

    protected override string Dish => "甜甜圈";

    protected override (int Praise, int Shrug) Marks => (91, 86);

    protected override int PointsForUgly(int faceScore) => 100 - faceScore;

    protected override Fault? CheckTime(float seconds) => seconds switch
    {
        < Done => new Fault("半生不熟", 50, "这甜甜圈根本没熟啊"),
        < BestFrom => new Fault(null, (int)((BestFrom - seconds) * 50), "如果能再多炸一会就好了", "炸的时间太短"),
        > Burnt => new Fault("炸糊啦", 50, "都炸糊了，根本没法吃啊"),
        > BestTo => new Fault(null, (int)((seconds - BestTo) * 50), "甜甜圈有点焦焦的味道，这口味有点怪呀", "炸的时间太长"),
        _ => null,
    };

    protected override Fault? Check(Portion p, Tasting dish) => PartOf(p.Id) switch
    {
        DishPart.Topping when p.IsMissing => Missing(toppings[p.Id]),
        DishPart.Topping when p.IsExtra => Extra(toppings[p.Id]) with { ErrText = "多了" + toppings[p.Id] },
        DishPart.Topping when !dish.IsFirstTry && IsTooLittle(p.Amount, p.Wanted) => TooLittle(toppings[p.Id]),
        DishPart.Plate when p.IsMissing => WrongPlate,
        DishPart.Paper when p.IsMissing => new Fault("垫纸不符"),
        DishPart.Sauce when p.IsMissing && p.Id > cooking_Fried.SauceOffset => new Fault("酱料错误", 10, SomethingOff, "垫纸错了"),
        DishPart.Sauce when p.IsExtra => new Fault("酱料错误", 40, WrongFlavour, "蘸错了酱料"),
        _ => null,
    };

    private static DishPart PartOf(int id) => id switch
    {
        <= 9 => DishPart.Topping,
        <= 13 => DishPart.Plate,
        <= 20 => DishPart.Paper,
        >= cooking_Fried.SauceOffset => DishPart.Sauce,
        _ => DishPart.None,
    };
}
