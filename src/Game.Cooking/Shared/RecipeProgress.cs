namespace CookingScene;

/// <summary>Which steps of a recipe are done. They count in any order; one that the recipe lacks spoils the dish.</summary>
public sealed class RecipeProgress(string[] steps)
{
    public const int Perfect = 100;
    public const int WrongCup = 10;
    public const int NoLatteArt = 5;
    public const string LatteArt = "拉花";
    public const string Finish = "完成";

    private readonly bool[] done = new bool[steps.Length];

    public string[] Steps => steps;

    /// <summary>The place of the first step that is still to do.</summary>
    public int Index { get; private set; }

    /// <summary>The first step that was done though the recipe lacks it.</summary>
    public string? Stray { get; private set; }

    public bool IsSpoilt => Stray != null;

    /// <summary>What to do better: what was too much, else what is missing.</summary>
    public string Advice =>
        Stray != null ? $"不用「{Name(Stray)}」"
        : Next != null ? $"还差「{Name(Next)}」"
        : "";

    public string? Next => Index < steps.Length ? steps[Index] : null;

    public bool IsDone(int place) => done[place];

    public void Mark(string step)
    {
        if (!steps.Contains(step))
            Stray ??= step;

        for (int i = 0; i < steps.Length; i++)
            done[i] |= steps[i] == step;
        while (Index < steps.Length && done[Index])
            Index++;
    }

    /// <summary>A step as the player reads it, without the mark of a second use.</summary>
    public static string Name(string step) => step.Replace("#", "");

    /// <param name="all">Whether steps that are still to do count as faults.</param>
    public int Score(bool all) =>
        !IsSpoilt && (!all || Next == null) ? Perfect
        : Next == LatteArt ? NoLatteArt
        : 0;
}
