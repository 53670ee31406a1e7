using System.Collections;
using Engine;

// What the counter asks the lesson that runs at it. As it stands here there is none.
public sealed partial class GuideController
{
    /// <summary>The tool that the lesson waits for, as a number of <see cref="GameScene.CookingToolEnum"/>.</summary>
    public int GetCookingGuideStep(GuideEnum guide) => 0;

    public void UpdateCookingGuideStep() { }

    /// <summary>Shows or hides the lesson's pointer and its words.</summary>
    public IEnumerator ShowCookingGuideAsync(bool show, float time)
    {
        yield return Wait.Seconds(time);
    }
}
