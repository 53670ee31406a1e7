namespace CookingScene;

/// <summary>What the kitchens say about the steps of a recipe.</summary>
public static class StepWords
{
    /// <summary>When another cup was put on the tray than the recipe's.</summary>
    public const string WrongCup = "图上是另一种杯子，这样做不成哦。\n点左上角绿箭头，换一个吧";

    /// <summary>When a thing was chosen for a dessert that isn't the recipe's.</summary>
    public const string Unlike = "和图上不一样哦。\n想重来，就点左上角绿箭头";

    /// <summary>When there is too little of a topping for its step, or only for the judge.</summary>
    public const string More = "再来一点就够啦";

    /// <summary>When something is in the dish that the recipe lacks.</summary>
    public static string Stray(string advice) => $"{advice}哦。\n想重来，就点左上角绿箭头";

    /// <summary>Of a thing that the recipe lacks.</summary>
    public static string NotInRecipe(string step) => $"这份餐品不用「{RecipeProgress.Name(step)}」哦";

    /// <summary>While a dish without a step is carried to where it can't be mended any more.</summary>
    public static string Missing(string step) => $"还差「{RecipeProgress.Name(step)}」，端走就补不上啦";

    /// <summary>While a dish is carried there that would fail as it is.</summary>
    public static string Unfit(string fault) => $"先别端走，{fault}哦";

    /// <summary>Of a step that the dish no longer takes.</summary>
    public static string TooLate(string step) => $"「{RecipeProgress.Name(step)}」已经来不及啦，点左上角绿箭头重来吧";
}
