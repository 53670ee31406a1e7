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
