using System.Collections;
using Engine;

/// <summary>Closes over the finished dish and opens on it again after two seconds, in which the game sets the stage.</summary>
public sealed class Curtain : Component
{
    private const float Closed = 2;

    /// <summary>The two halves, which move by themselves once they are shown.</summary>
    public SceneObject sp1 { get; set; } = null!;

    public SceneObject sp2 { get; set; } = null!;

    /// <summary>The title that drops in.</summary>
    public SceneObject img { get; set; } = null!;

    /// <summary>What is gone when the curtain opens.</summary>
    public SceneObject? topobj { get; set; }

    /// <summary>The words that were said last. They hang before the curtain, and don't belong to the show.</summary>
    public SceneObject? message { get; set; }

    public void Play(float delay) => Run(IEPlay(delay));

    private IEnumerator IEPlay(float delay)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);

        sp1.ActiveSelf = sp2.ActiveSelf = img.ActiveSelf = true;
        message?.ScaleTo(0, 0.15f);
        img.MoveYTo(0, 0.6f).Ease(Ease.OutBack).After(0.6f);
        img.ScaleTo(2, 0.3f).Ease(Ease.OutSine).After(Closed);
        img.FadeTo(0, 0.3f).Ease(Ease.Linear).After(Closed);
        yield return Wait.Seconds(Closed);
        topobj?.ActiveSelf = false;
    }
}
