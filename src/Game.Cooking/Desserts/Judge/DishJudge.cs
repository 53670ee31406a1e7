namespace CookingScene;

/// <summary>Something that is wrong with a dish.</summary>
/// <param name="ErrText">Null for a flaw that costs points but doesn't fail the dish.</param>
/// <param name="Points">What it costs, of 100.</param>
/// <param name="Complaint">What the customer says when nothing else on the dish is worse.</param>
/// <param name="Note">What the log calls it, where that differs from <paramref name="ErrText"/>.</param>
public sealed record Fault(string? ErrText, int Points = 0, string Complaint = "", string? Note = null);

/// <summary>One ingredient of a finished dish beside what the recipe wants of it.</summary>
public readonly record struct Portion(int Id, float Amount, float Wanted)
{
    public bool IsMissing => Wanted != 0 && Amount == 0;

    public bool IsExtra => Wanted == 0 && Amount != 0;
}

/// <summary>What the judge gets to see.</summary>
/// <param name="volume">The amounts by ingredient id; id 0 holds the seconds of baking or frying.</param>
/// <param name="Wanted">The recipe's amounts by ingredient id.</param>
/// <param name="FaceScore">How alike the decorations are to those of the recipe, see <see cref="Likeness.Score"/>.</param>
/// <param name="IsFirstTry">The player was led by the hand.</param>
public sealed record Tasting(float[] volume, IReadOnlyDictionary<int, int> Wanted, int FaceScore, bool IsFirstTry = false);

/// <summary>What the judge says about a dish.</summary>
/// <param name="ErrText">Names the last fault that failed the dish.</param>
/// <param name="CookingScore">From 0 to 100.</param>
/// <param name="Comment">What the customer says.</param>
public sealed record Verdict(bool win, string ErrText, int CookingScore, string Comment)
{
    /// <summary>All faults with their points, for the log.</summary>
    public string Details { get; init; } = "";
}

/// <summary>What an ingredient is. Each kitchen has numbers of its own for them.</summary>
public enum DishPart { None, Cream, Topping, Fruit, Sprinkles, Pressing, Sauce, Vessel, Plate, Paper }

/// <summary>Grades a dessert against its recipe. A dish is won when no fault fails it, whatever its score.</summary>
public abstract class DishJudge
{
    protected const string WrongFlavour = "老板你搞错了，这根本就不是我要的口味呀";

    protected static readonly Fault WrongCream = new("奶油放错了", 35, WrongFlavour);
    protected static readonly Fault WrongPlate = new("盘子不符");

    private const int FaceId = 99, Passable = 75;
    private const string Jumble = "差评，这里面加了什么乱七八糟的东西";
    private const string Ugly = "看到这个造型，我都没有吃的欲望了";

    public virtual FaceLayout Faces { get; } = new(0.5f, 0.025f, 120);

    /// <summary>What the customer calls the dish.</summary>
    protected abstract string Dish { get; }

    /// <summary>The lowest scores that earn praise and a shrug.</summary>
    protected virtual (int Praise, int Shrug) Marks => (86, 76);

    protected string SomethingOff => $"总感觉这个{Dish}有哪里不对";

    /// <summary>
    /// Reads pairs of id and amount, each field after a comma: ",21,3,30,150" is three of fruit 21, and 150 of the sprinkles 30.
    /// </summary>
    public static Dictionary<int, int> ReadAmounts(string? toolList)
    {
        var amounts = new Dictionary<int, int>();
        foreach (string[] pair in (toolList ?? "").Split(',').Skip(1).Chunk(2))
        {
            if (pair is [var id, var amount])
                amounts[int.Parse(id)] = int.Parse(amount);
        }

        return amounts;
    }

    public static string WriteAmounts(float[] volume) =>
        string.Concat(volume.Select((amount, id) => id > 0 && amount != 0 ? FormattableString.Invariant($",{id},{amount}") : ""));

    public Verdict Grade(Tasting dish)
    {
        var faults = FaultsOf(dish).Where(found => found.Fault != null).Select(found => (found.Id, Fault: found.Fault!)).ToList();
        int score = Math.Max(0, 100 - faults.Sum(found => found.Fault.Points));
        string? failure = faults.Select(found => found.Fault.ErrText).LastOrDefault(text => text != null);
        string comment = score >= Marks.Praise ? $"这是我这辈子吃到的最美味的{Dish}，没有之一"
            : score >= Marks.Shrug ? "一般吧，希望下次能做的更好"
            : faults.MinBy(found => (-found.Fault.Points, found.Id)).Fault.Complaint;
        return new Verdict(failure == null, failure ?? "", score, comment)
        {
            Details = string.Join("; ", faults.Select(found => $"{found.Fault.Note ?? found.Fault.ErrText} -{found.Fault.Points}")),
        };
    }

    protected static Fault Missing(string name) => new("缺少 " + name, 30, $"你们店里做这个都是不加{name}的吗？");

    protected static Fault Extra(string name, int points = 20) => new("多了 " + name, points, Jumble, "多放了 " + name);

    protected static Fault TooLittle(string name, int points = 25) =>
        new(name + "太少", points, $"最近{name} 涨价了吗？放的这么少", name + "  放的太少");

    /// <summary>The fruit and sprinkles that several kitchens have.</summary>
    protected static string NameOf(int id) => id switch
    {
        >= 20 and <= 25 => FruitBowl.Names[id - 20],
        26 => "柠檬",
        30 => "杏仁",
        308 => "坚果",
        31 or 309 => "彩糖",
        310 => "椰蓉",
        _ => "",
    };

    protected abstract Fault? Check(Portion portion, Tasting dish);

    protected virtual Fault? CheckTime(float seconds) => null;

    protected virtual int PointsForUgly(int faceScore) => 50;

    private IEnumerable<(int Id, Fault? Fault)> FaultsOf(Tasting dish)
    {
        yield return (0, CheckTime(dish.volume[0]));
        for (int id = 1; id < dish.volume.Length; id++)
        {
            var portion = new Portion(id, dish.volume[id], dish.Wanted.GetValueOrDefault(id));
            if (portion.Amount != 0 || portion.Wanted != 0)
                yield return (id, Check(portion, dish));
        }

        yield return (FaceId, dish.FaceScore switch
        {
            >= FaceLayout.GoodEnough => null,
            >= Passable => new Fault(null, 100 - dish.FaceScore, Ugly, "装饰摆的不太好看"),
            _ => new Fault("装饰不符", PointsForUgly(dish.FaceScore), Ugly, "装饰摆的太难看"),
        });
    }
}
