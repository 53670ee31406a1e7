/*
 * Sorts the portions of an ice cream by id range and turns a deviation from the recipe into a
 * fault, or into null.
 */
namespace CookingScene;

public sealed class IcecreamJudge : DishJudge
{
    protected override string Dish => "冰淇淋";

    /// <summary>
    /// The first fitting arm wins, so a missing or extra portion never reaches the amount checks;
    /// of 3 wanted, 2 to 4 pass.
    /// </summary>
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
