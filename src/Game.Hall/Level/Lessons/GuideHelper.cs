using Engine;

/// <summary>The steps of a lesson, and the present one. This base class has none.</summary>
public class GuideHelper
{
    protected int m_guideStep;

    public GuideHelper() { }

    public GuideHelper(int level, object? param) { }

    public int GetGuideStep() => m_guideStep;

    public virtual void UpdateGuideStep() => m_guideStep++;

    /// <summary>Skips the rest of the lesson for the present visitor. Always returns false.</summary>
    public virtual bool SkipCurrentVisitor() => false;

    /// <summary>The text of a level's table of steps.</summary>
    public virtual string GetGuideData(int level) => "";

    public virtual bool IsGuideEnd() => true;

    public virtual bool IsLastStep() => true;

    public virtual object? GetGuideInfo(int step) => null;

    /// <summary>What the present step at the board points at, and the lines that are said.</summary>
    public virtual void GetGameGuideShow(out SceneObject? startObject, out List<string>? guideLines)
    {
        startObject = null;
        guideLines = null;
    }

    /// <summary>
    /// The object that the present step at the counter wants moved, and its target. For a step that only points at something, both are the
    /// same.
    /// </summary>
    public virtual void GetCookingGuideShow(out SceneObject? startObject, out SceneObject? endObject, out List<string>? guideLines)
    {
        startObject = null;
        endObject = null;
        guideLines = null;
    }
}
