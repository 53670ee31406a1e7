namespace CookingScene;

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
