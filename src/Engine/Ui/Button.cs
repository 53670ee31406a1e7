/*
 * Passes each tap that TapControl reports through Tap on to Clicked's listeners.
 */
namespace Engine;

public sealed class Button : TapControl
{
    public Signal Clicked { get; } = new();

    protected override void Tap() => Clicked.Call();
}
