namespace Engine;

/// <summary>What the interface adds to a world: pointer, gestures and layouts.</summary>
public sealed partial class World
{
    /// <summary>Finds what lies under the pointer and sends it the pointer's events.</summary>
    public Pointer Pointer => field ??= new Pointer(this);

    /// <summary>Taps, long presses and drags anywhere on the screen.</summary>
    public Gestures Gestures => field ??= new Gestures(this);

    /// <summary>What will be arranged anew at the end of this tick.</summary>
    public IReadOnlyList<LayoutPart> WaitingLayouts => Layouts.Waiting;

    internal Layouts Layouts => field ??= new Layouts(this);

    partial void InputStep()
    {
        Pointer.Step();
        try
        {
            Gestures.Step();
        }
        catch (Exception e) when (CatchFailure(e))
        {
            Report("A gesture", e);
        }
    }
}
