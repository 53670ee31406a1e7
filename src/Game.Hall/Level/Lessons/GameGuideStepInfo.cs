namespace GameScene;

/// <summary>A step of a lesson in the hall's level: what is said, what lies on the board, and which action ends it.</summary>
[Serializable]
public class GameGuideStepInfo
{
    public int step;
    public List<string> lines = [];

    /// <summary>
    /// What the teacher says in a step of free play after a move that has composed nothing. Where it is given, the lines after the first
    /// one wait until something was composed.
    /// </summary>
    public string again = "";

    /// <summary>The board that is laid at the beginning of the step; 0 for none.</summary>
    public int mapLevel;

    /// <summary>The place to tap, or -1.</summary>
    public int clickPosition = -1;

    /// <summary>The action that ends the step, a <see cref="LessonTask"/>.</summary>
    public int needOprate;

    /// <summary>
    /// The state of the drink at the beginning of the step, in ten fields. The last three are the materials that it already has.
    /// </summary>
    public string zodiziArchiving = "";
}
