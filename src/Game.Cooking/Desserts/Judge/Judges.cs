namespace CookingScene;

public sealed class IcecreamJudge : DishJudge
{
    protected override string Dish => "冰淇淋";

    protected override Fault? Check(Portion p, Tasting dish) => p.Id switch
    {
        <= 6 when p.IsExtra => new Fault("餐具不符"),
        (>= 20 and <= 29) or (>= 308 and <= 310) when p.IsMissing => Missing(NameOf(p.Id)),
        >= 20 and <= 29 when p.IsExtra => Extra(NameOf(p.Id), 30),
        >= 20 and <= 29 when p.Amount < p.Wanted - 1 => TooLittle(NameOf(p.Id), 40),
        >= 20 and <= 29 when p.Amount > p.Wanted + 1 => new Fault("成本超出"),
        >= 308 and <= 310 when p.IsExtra => Extra(NameOf(p.Id)),
        >= 410 and <= 419 when p.IsMissing || p.IsExtra => WrongCream,
        _ => null,
    };
}

public sealed class PopsicleJudge : DishJudge
{
    protected override string Dish => "雪糕";

    protected override Fault? Check(Portion p, Tasting dish) => p.Id switch
    {
        <= 69 when p.IsExtra => WrongCream,
        // A recipe made for takeout names no plate, but in any other run it can't be served without one.
        >= 70 and <= 73 when p.IsExtra && dish.Wanted.Keys.Any(id => id is >= 70 and <= 73) => WrongPlate,
        >= 308 and <= 310 when p.IsMissing => Missing(NameOf(p.Id)),
        >= 308 and <= 310 when p.IsExtra => Extra(NameOf(p.Id)),
        >= 308 and <= 310 when p.Amount < 20 && p.Amount < 0.3f * p.Wanted => TooLittle(NameOf(p.Id)),
        >= 311 and <= 316 when p.IsExtra => new Fault("垫纸不符", 10, SomethingOff, "垫纸错了"),
        _ => null,
    };
}

public sealed class BakingJudge : DishJudge
{
    /// <summary>The seconds from which on a cake isn't raw any more.</summary>
    public const float Done = 2.5f;

    private const string Unlike = "这个看起来跟照片不太像呀";

    protected override string Dish => "纸杯蛋糕";

    protected override Fault? CheckTime(float seconds) => seconds switch
    {
        < Done => new Fault("半生不熟", 50, "这纸杯蛋糕根本没熟啊"),
        < 3.2f => new Fault(null, (int)((3.2f - seconds) * 50), "如果能再多烤一会就好了", "烘焙时间太短"),
        > 5.5f => new Fault("烤糊啦", 50, "都烤糊了，根本没法吃啊"),
        > 4.7f => new Fault(null, (int)((seconds - 4.7f) * 50), "纸杯蛋糕有点焦焦的味道，这口味有点怪呀", "烘焙时间太长"),
        _ => null,
    };

    protected override Fault? Check(Portion p, Tasting dish) => p.Id switch
    {
        // Cream of another colour is booked at its own id.
        <= 6 when p.IsMissing => dish.volume[1..7].Sum() == 0 ? Missing("奶油") : null,
        <= 6 when p.IsExtra => WrongCream,
        <= 6 when p.Amount < 350 && p.Amount < 0.6f * p.Wanted => TooLittle("奶油"),
        >= 10 and <= 19 when p.IsExtra => new Fault("纸杯不符", 10, SomethingOff, "纸杯错了"),
        >= 20 and <= 32 when p.IsMissing => Missing(NameOf(p.Id)),
        >= 20 and <= 32 when p.IsExtra => Extra(NameOf(p.Id)),
        >= 20 and <= 29 when p.Amount < p.Wanted - 1 => TooLittle(NameOf(p.Id), 40),
        >= 30 and <= 32 when p.Amount < 30 && p.Amount < 0.5f * p.Wanted => TooLittle(NameOf(p.Id)),
        35 when p.IsMissing => new Fault("没有压平", 30, Unlike),
        35 when p.IsExtra => new Fault("压平了", 30, Unlike),
        >= 70 when p.IsExtra => WrongPlate,
        _ => null,
    };
}

public sealed class FriedJudge : DishJudge
{
    /// <summary>The seconds from which on a doughnut isn't raw any more.</summary>
    public const float Done = 2;

    private static readonly string[] toppings = ["", "", "糖", "白巧克力", "黑巧克力", "蜂蜜", "彩糖", "椰蓉", "杏仁", "MM豆"];

    /// <summary>A doughnut's own units are smaller than those of the other dishes.</summary>
    public override FaceLayout Faces { get; } = new(1, 0.1f, 20);

    protected override string Dish => "甜甜圈";

    protected override (int Praise, int Shrug) Marks => (91, 86);

    protected override int PointsForUgly(int faceScore) => 100 - faceScore;

    protected override Fault? CheckTime(float seconds) => seconds switch
    {
        < Done => new Fault("半生不熟", 50, "这甜甜圈根本没熟啊"),
        < 2.8f => new Fault(null, (int)((2.8f - seconds) * 50), "如果能再多炸一会就好了", "炸的时间太短"),
        > 5 => new Fault("炸糊啦", 50, "都炸糊了，根本没法吃啊"),
        > 4.2f => new Fault(null, (int)((seconds - 4.2f) * 50), "甜甜圈有点焦焦的味道，这口味有点怪呀", "炸的时间太长"),
        _ => null,
    };

    protected override Fault? Check(Portion p, Tasting dish) => p.Id switch
    {
        <= 9 when p.IsMissing => Missing(toppings[p.Id]),
        <= 9 when p.IsExtra => new Fault("多了" + toppings[p.Id], 20, Jumble),
        <= 9 when !dish.IsFirstTry && p.Amount < 0.6f * p.Wanted => TooLittle(toppings[p.Id]),
        >= 10 and <= 13 when p.IsMissing => WrongPlate,
        >= 14 and <= 20 when p.IsMissing => new Fault("垫纸不符"),
        >= 80 when p.IsMissing => new Fault("酱料错误", 10, SomethingOff),
        >= 79 when p.IsExtra => new Fault("酱料错误", 40, WrongFlavour, "蘸错了酱料"),
        _ => null,
    };
}
