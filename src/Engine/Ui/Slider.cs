/*
 * Keeps the number asked for apart from the one it gives out, which is rounded and limited on each
 * reading. Pointer events and setters all go through Set, which stores the setting, redraws handle
 * and fill, and reports a change only if the resulting value differs.
 */
using System.Numerics;

namespace Engine;

/// <summary>Chooses a number by dragging. Its child "Fill" grows with the value, "Handle" moves along.</summary>
public sealed class Slider : Control
{
    // What was asked for; the bounds may come later.
    private float wanted;
    private float min;
    private float max = 1;
    private bool wholeSteps;

    public float Min { get => min; set => Set(ref min, value); }

    public float Max { get => max; set => Set(ref max, value); }

    /// <summary>Takes whole numbers only.</summary>
    public bool WholeSteps { get => wholeSteps; set => Set(ref wholeSteps, value); }

    public bool Vertical { get; set; }

    public float Value
    {
        // Rounds before limiting, so a bound that isn't whole can still be the result. The larger
        // of both bounds is the upper one, because Math.Clamp throws if min exceeds max.
        get => Math.Clamp(wholeSteps ? MathF.Round(wanted) : wanted, min, MathF.Max(min, max));
        set => Set(ref wanted, value);
    }

    public Signal<float> Changed { get; } = new();

    public override PointerKinds Wants => PointerKinds.Down | PointerKinds.DragBegin | PointerKinds.Drag | PointerKinds.DragEnd;

    public override void Handle(PointerEvent happening)
    {
        if (!Answers || happening.Kind == PointerKinds.DragEnd)
            return;

        if (happening.Kind == PointerKinds.Down)
            PlaySound();

        var rect = Object.Rect!;
        // At least one pixel of size keeps an empty rect from dividing by zero.
        var share = (happening.On(Object) - rect.Min) / Vector2.Max(rect.Size, Vector2.One);
        Value = min + (max - min) * Math.Clamp(Vertical ? share.Y : share.X, 0, 1);
    }

    protected override void Enabled()
    {
        base.Enabled();
        Show();
    }

    private void Set<T>(ref T setting, T to)
    {
        // Changed bounds can move the value too. With whole steps, going from 2.1 to 2.4 stays at
        // 2 and calls nobody.
        float before = Value;
        setting = to;
        Show();
        if (Value != before)
            Changed.Call(Value);
    }

    private void Show()
    {
        // Also true without an object; Enabled shows the value later.
        if (Object is not { IsTemplate: false })
            return;

        // 15 between 10 and 20 gives 0.5; bounds without a span give 0 instead of a division by
        // zero.
        float share = max > min ? (Value - min) / (max - min) : 0;
        if (Object.FindDeep("Handle")?.Rect is { } handle)
        {
            int axis = Vertical ? 1 : 0;
            var low = handle.AnchorMin;
            var high = handle.AnchorMax;
            var offset = handle.Offset;
            low[axis] = share;
            high[axis] = share;
            offset[axis] = 0;
            handle.SetAnchors(low, high);
            handle.Offset = offset;
        }

        if (Object.FindDeep("Fill")?.Get<Image>() is { } fill)
            fill.FillAmount = share;
    }
}
