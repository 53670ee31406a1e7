using Engine;

/// <summary>Knows the steps of a lesson, and at which one it stands. This base class has none.</summary>
public class GuideHelper
{
    protected int m_guideStep;

    public GuideHelper() { }

    public GuideHelper(int level, object? param) { }

    public int GetGuideStep() => m_guideStep;

    public virtual void UpdateGuideStep() => m_guideStep++;

    /// <summary>Skips the rest of the lesson for the present visitor. Always returns false.</summary>
    public virtual bool SkipCurrentVisitor() => false;

    /// <summary>The table of a level, as it is written.</summary>
    public virtual string GetGuideData(int level) => "";

    public virtual bool IsGuideEnd() => true;

    public virtual bool IsLastStep() => true;

    public virtual object? GetGuideInfo(int step) => null;

    /// <summary>What the present step at the board points at, and what is said.</summary>
    public virtual void GetGameGuideShow(out SceneObject? startObject, out List<string>? guideLines)
    {
        startObject = null;
        guideLines = null;
    }

    /// <summary>
    /// What the present step at the counter wants moved, and to where. A step that only points has the same object twice.
    /// </summary>
    public virtual void GetCookingGuideShow(out SceneObject? startObject, out SceneObject? endObject, out List<string>? guideLines)
    {
        startObject = null;
        endObject = null;
        guideLines = null;
    }
}
