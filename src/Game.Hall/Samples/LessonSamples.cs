using GameScene;

namespace Gallery;

/// <summary>Takes the lesson of the open level on.</summary>
public static class LessonSamples
{
    /// <summary>At the board: as if the player had done what the step asks.</summary>
    public static void Board() => GuideController.Instance.UpdateGameGuideStep();

    /// <summary>At the counter: up to a tool, a <see cref="CookingToolEnum"/>, that the order needs.</summary>
    public static void Counter(string tool)
    {
        var lesson = GuideController.Instance;
        while (lesson.IsBeingCookingGuide() && lesson.GetCookingGuideStep(GuideEnum.Cooking) != (int)Enum.Parse<CookingToolEnum>(tool))
            lesson.UpdateCookingGuideStep();
    }

    /// <summary>A drink that was lost before, for which the help is offered.</summary>
    public static void Lost(int drink)
    {
        HallLevelSamples.Level(GameTypeEnum.UnlockZodiziLevel, drink);
        GameController.Instance.SaveFailedLevel(drink, reducePower: false);
    }
}
