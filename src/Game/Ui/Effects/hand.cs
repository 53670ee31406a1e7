using System.Numerics;
using Engine;

#pragma warning disable CS8981 // Templates name it so.
/// <summary>The hand that shows a player what to do.</summary>
public sealed class hand : Component
{
    private const string Tap = "单击";
    private const string Hold = "按住";

    private static readonly Vector3 away = new(999999, 0, 0);

    private Timeline gesture => Object.Need<Timeline>("img");

    /// <summary>Taps where the hand stands.</summary>
    public void click() => Show(Tap);

    /// <summary>Presses and stays down.</summary>
    public void hold() => Show(Hold);

    public void hide()
    {
        gesture.Stop();
        Object.Position = away;
    }

    private void Show(string motion)
    {
        Object.LocalScale = Vector3.One;
        gesture.Play(motion);
    }
}
