namespace CookingScene;

/// <summary>What the kitchens say about the steps of a recipe, and ask before a mistake.</summary>
public static class StepWords
{
    /// <summary>When another cup, sauce or the like was chosen than the recipe's, and the player has insisted on it.</summary>
    public const string Replaceable = "和图上不一样哦。\n想换，再拿对的来就行";

    /// <summary>When another cup was put on the tray than the recipe's.</summary>
    public const string WrongCup = "图上是另一种杯子哦。\n想换，就点左上角绿箭头";

    /// <summary>When something is in the dish that the recipe lacks.</summary>
    public static string Stray(string advice) => $"{advice}哦。\n想重来，就点左上角绿箭头";

    /// <summary>Of a thing that the recipe lacks.</summary>
    public static string NotInRecipe(string step) => $"这份餐品不用「{RecipeProgress.Name(step)}」哦";

    /// <summary>Before a thing is taken for a step that the recipe lacks.</summary>
    public static string Unwanted(string step) => $"这份餐品不用「{RecipeProgress.Name(step)}」哦。\n真要用，就再拿一次";

    /// <summary>Before another cup, sauce or the like is chosen than the recipe's.</summary>
    /// <param name="thing">The thing with its measure word.</param>
    public static string Unlike(string thing) => $"图上不是这{thing}哦。\n真要用，就再拿一次";

    /// <summary>Before a step that would end another one which isn't done.</summary>
    public static string Ends(string open, string step) =>
        $"「{RecipeProgress.Name(open)}」还没做好哦，\n放了「{RecipeProgress.Name(step)}」就补不上啦";

    /// <summary>Before a dish is served without a step, or with a wrong choice for it.</summary>
    public static string BeforeServing(string open) => $"先做好「{RecipeProgress.Name(open)}」吧。\n不想做，就再端一次";

    /// <summary>Before a dish is served that has too much of something.</summary>
    public static string Spoilt(string advice) => $"{advice}，做不成啦。\n点左上角绿箭头重来吧";

    /// <summary>While a dish without a step is carried to where it can't be mended any more.</summary>
    public static string Missing(string step) => $"还差「{RecipeProgress.Name(step)}」，端走就补不上啦";

    /// <summary>Of a step that the dish no longer takes.</summary>
    public static string TooLate(string step) => $"「{RecipeProgress.Name(step)}」已经来不及啦，点左上角绿箭头重来吧";
}
