namespace CookingScene;

/// <summary>
/// Compares what the player does with the recipe. A step is ticked when it is done well. Whatever would cost the dish is asked about first,
/// and who then does the same again means it.
/// </summary>
public sealed class RecipeCheck(DessertKitchen kitchen)
{
    /// <summary>Whether the latest press has been answered by a question, so that nothing else is to be said to it.</summary>
    public bool HasAsked { get; private set; }

    private StepList Steps => kitchen.Steps;

    public void BeginTouch() => HasAsked = false;

    /// <summary>
    /// Asks before a thing is taken for a step that the recipe lacks, or for one that ends another which isn't done.
    /// </summary>
    /// <param name="about">The ingredient, where the step can be done with several.</param>
    /// <returns>Whether the thing stays where it is.</returns>
    public bool AsksBefore(string step, int about = 0)
    {
        if (!kitchen.IsGraded)
            return false;
        if (!Steps.ListStr.Contains(step))
            return Asks(StepWords.Unwanted(step), about);
        if (EndedBy(step) is not { } open)
            return false;

        string question = kitchen.Groundwork is { } first ? StepWords.ComesFirst(first, step) : StepWords.Ends(open, step);
        if (Asks(question))
        {
            Steps.ShowOpenSteps();
            return true;
        }

        kitchen.Say(question);
        return false;
    }

    /// <summary>The first open step that can still be done, but no more after this one.</summary>
    private string? EndedBy(string step) => kitchen.Setup.Order.TakeWhile(group => !group.Steps.Contains(step))
        .SelectMany(group => group.Steps).FirstOrDefault(one => Steps.IsOpen(one) && !kitchen.IsTooLateFor(one));

    /// <summary>Asks before a cup, a sauce or the like is chosen by which the dish would fail.</summary>
    /// <param name="thing">The thing with its measure word.</param>
    public bool AsksAboutChoice(string thing, int ingredient) => IsMistake(ingredient) && Asks(StepWords.Unlike(thing), ingredient);

    private bool Asks(string question, int about = 0)
    {
        HasAsked = kitchen.Asks(question, about);
        return HasAsked;
    }

    /// <summary>Whether the dish fails by a plate, a sauce or the like that isn't the recipe's.</summary>
    public bool IsMistake(int ingredient) => kitchen.IsGraded && kitchen.Setup.Judge.IsMistake(ingredient, kitchen.Wanted);

    public void Record(string step) => Steps.EditStep(step);

    /// <summary>Ticks the step of a topping once there is enough of it on the dish.</summary>
    public void RecordTopping(string step, int ingredient, float amount, int wanted)
    {
        if (kitchen.Setup.Judge.IsEnough(new Portion(ingredient, amount, wanted), kitchen.Help.CompelHelp))
            TryRecord(step, ingredient);
    }

    /// <summary>
    /// Ticks the step for which a cup, a sauce or the like was chosen. With a wrong one it stays open, so that the player is led to the
    /// right one, and asked before that is too late.
    /// </summary>
    public void RecordChoice(string step, int ingredient)
    {
        if (!TryRecord(step, ingredient))
            kitchen.Say(StepWords.Replaceable);
    }

    /// <summary>Ticks the step unless it was done with a wrong thing.</summary>
    private bool TryRecord(string step, int ingredient)
    {
        bool isWrong = Steps.ListStr.Contains(step) && IsMistake(ingredient);
        if (!isWrong)
            Record(step);

        return !isWrong;
    }

    /// <summary>Says what can't be made up for once the dish lies on the cloth.</summary>
    public void WarnBeforeServing()
    {
        if (!kitchen.IsBurnt && !Steps.CookingErr && Steps.ShowOpenSteps() is { } missing)
            kitchen.Say(kitchen.LostStep is { } lost ? StepWords.TooLate(lost) : StepWords.Missing(missing));
    }

    /// <summary>Asks before a dish is served that can't be won as it is.</summary>
    public bool AsksBeforeServing()
    {
        if (kitchen.IsBurnt)
            return kitchen.Asks("它已经糊啦，\n点左上角绿箭头重来吧");

        return kitchen.AsksBeforeServing();
    }
}
