namespace CookingScene.Coffee;

/// <summary>The verdict on a drink.</summary>
/// <param name="errtext">Why it failed; empty when it passed.</param>
/// <param name="score">10 to 100.</param>
public sealed record CoffeeGrade(string errtext, int score)
{
    /// <summary>The least similarity at which latte art counts as its pattern.</summary>
    public const float Alike = 0.7f;

    public const string UnlikeArt = "拉花不符";
    public const string WrongCup = "杯子错误";

    public bool Passed => errtext.Length == 0;

    public string Comment => score switch
    {
        > 90 => "这是我这辈子喝到的最美味的咖啡，没有之一",
        > 70 => "一般吧，希望下次能做的更好",
        > 50 => "打开包装我仿佛看到了车祸现场",
        _ => "这杯咖啡的味道怪怪的",
    };

    /// <param name="steps">The score of <see cref="RecipeProgress"/>.</param>
    /// <param name="similarity">That of the latte art; 1 where none is judged.</param>
    public static CoffeeGrade Of(int steps, float similarity)
    {
        string fault = similarity < Alike ? UnlikeArt : steps switch
        {
            RecipeProgress.Perfect => "",
            RecipeProgress.NoLatteArt => "没有拉花",
            RecipeProgress.WrongCup => WrongCup,
            _ => "调配错误",
        };
        int deduction = (int)Math.Clamp(((similarity - 0.5f) * -200) + 40, 0, 40);
        int score = (steps == RecipeProgress.Perfect ? 100 : 50) - deduction;
        Log.Debug($"==========拉花得分：{similarity}");
        if (steps != RecipeProgress.Perfect)
            Log.Debug("调配错误 -50");
        if (deduction > 0)
            Log.Debug($"拉花错误 -{deduction}");

        Log.Debug($"===================================    最终得分{score}      ===================================");
        return new(fault, score);
    }
}
