using System.Collections;
using Engine;
using GameScene;

public enum PeopleAnimateEnum
{
    None = 0,
    Come = 2,
    Leave = 3,
    Yes = 4,
    No = 5,
    Left = 6,
    Right = 7,
}

// What the visitor says, and the stories that they bring.
public sealed partial class VisitorController
{
    /// <param name="waitTime">Seconds until the bubble goes: -1 keeps it, -2 leaves the time to read it.</param>
    public IEnumerator ShowBubbleTextAsync(
        string text, float waitTime, float delayTime, bool showNext, bool textAnimate, Action? OKAction, Action? clickDestroyAction)
    {
        yield return Wait.Seconds(delayTime);
        ShowBubbleText(text, waitTime, showNext, textAnimate, OKAction, clickDestroyAction);
    }

    /// <inheritdoc cref="ShowBubbleTextAsync"/>
    public void ShowBubbleText(string text, float waitTime, bool showNext, bool textAnimate, Action? OKAction, Action? clickDestroyAction) { }

    public void ShowImageBubble(Action action) { }

    public IEnumerator ShowStoryBubbleAsync(float time)
    {
        yield return Wait.Seconds(time);
    }

    public void OnClickStoryBubble() { }

    public IEnumerator ShowStory(Story story, float delayTime)
    {
        yield return Wait.Seconds(delayTime);
    }

    /// <summary>Whether all is there for the visitor's story.</summary>
    public bool HasStory() => false;

    public IEnumerator ShowAnimateAsync(string animate, float delayTime)
    {
        yield return Wait.Seconds(delayTime);
    }

    public void DoPeopleAnimate(PeopleAnimateEnum animate) { }

    public void DestoryBubble() { }
}
