using GameScene;

namespace Gallery;

/// <summary>Moves on in the lesson of the open level.</summary>
public static class LessonSamples
{
    /// <summary>Takes the next step of a lesson at the board, as if the player had done what it asks.</summary>
    public static void Board() => GuideController.Instance.UpdateGameGuideStep();

    /// <summary>Moves on in a lesson at the counter up to a tool that the order needs, a <see cref="CookingToolEnum"/>.</summary>
    public static void Counter(string tool)
    {
        var lesson = GuideController.Instance;
        while (lesson.IsBeingCookingGuide() && lesson.GetCookingGuideStep(GuideEnum.Cooking) != (int)Enum.Parse<CookingToolEnum>(tool))
            lesson.UpdateCookingGuideStep();
    }

    /// <summary>Starts the level of a drink that was lost before, so that help is offered.</summary>
    public static void Lost(int drink)
    {
        HallLevelSamples.Level(GameTypeEnum.UnlockZodiziLevel, drink);
        LevelRecords.NoteLoss(drink);
    }
}
