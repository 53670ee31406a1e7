/*
 * Pulses a bubble without end and waits for a tap on it. ShowBubble stores the action and starts
 * the pulse; OnTap runs the action and then destroys the bubble.
 */
using System.Collections;
using System.Numerics;
using Engine;

/// <summary>A bubble over a visitor who has a story to tell. It pulses until the player taps it.</summary>
public sealed class StoryBubbleController : Component
{
    /// <summary>
    /// While this is null, a tap is only logged and the bubble stays.
    /// </summary>
    private Action? ClickAction;

    public void ShowBubble(Action? Action)
    {
        ClickAction = Action;
        DoAnimate();
    }

    public void DoAnimate() => Run(Shake());

    public IEnumerator Shake()
    {
        var image = Object.Need("Image");
        while (true)
        {
            Object.StopTweens();
            Stretch(Object, Object.LocalScale with { X = 1.2f }, 0.8f, 0.6f);
            Stretch(image, image.LocalScale with { Y = 1.15f }, 0.6f, 0.8f);
            // Both stretches last 1.4 seconds, 0.8 + 0.6 and 0.6 + 0.8, so each round starts when
            // the last has ended.
            yield return Wait.Seconds(1.4f);
        }

        static void Stretch(SceneObject o, Vector3 to, float there, float back)
        {
            o.ScaleTo(to, there).Ease(Ease.InOutQuad);
            // Waits for the first tween, so the two don't pull at the scale together.
            o.ScaleTo(Vector3.One, back).Ease(Ease.InOutQuad).After(there);
        }
    }

    protected override void Enabled() => GestrueController.OnAnyTapEventHandler += OnTap;

    /// <summary>
    /// The event is static and would otherwise keep calling a disabled bubble.
    /// </summary>
    protected override void Disabled() => GestrueController.OnAnyTapEventHandler -= OnTap;

    private void OnTap(Vector2 screenPosition)
    {
        if (!GameUtility.IsClicked(new Vector3(screenPosition, 0), Object))
            return;

        Log.Info("ClickAction");
        if (ClickAction is not { } clicked)
            return;

        clicked();
        Object.Destroy();
    }
}
