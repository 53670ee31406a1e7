/*
 * Gives the dialogs a common life cycle: setters only remember place, size and background, and
 * Started applies them before it calls OnSubStart. Subclasses join in through the OnSub methods,
 * as the engine's own are sealed here. A dialog doesn't destroy itself; Dismiss hands its object
 * to the registered callback, which has to do that. BaseDialog adds an optional close button.
 */
using System.Numerics;
using Engine;
using KVX;
using SkiaSharp;

namespace Editors;

/// <summary>A dialog of the tools. What it is given before it starts takes effect when it starts.</summary>
public abstract partial class CDialog : Component
{
    private Vector2? fromCorner;
    private Vector2? fromMiddle;
    private Vector2? size;
    private Picture? picture;
    private SKColorF? colour;
    private CallDismiss? dismissed;

    /// <summary>The middle of the dialog in design pixels, from the lower left corner of the screen.</summary>
    [NotASetting]
    public Vector2 Position
    {
        set
        {
            // The two ways to give a place exclude each other, so the one set last counts.
            fromCorner = value;
            fromMiddle = null;
        }
    }

    /// <summary>The same in the measures of the layer, from its middle.</summary>
    [NotASetting]
    public Vector2 LocalPosition
    {
        set
        {
            fromCorner = null;
            fromMiddle = value;
        }
    }

    [NotASetting]
    public Dialog.Position PositionType { get; set; }

    [NotASetting]
    public Vector2 Size
    {
        set => size = value;
    }

    [NotASetting]
    public Picture? BackgroundSprite
    {
        set
        {
            // Picture and colour exclude each other in the same way.
            picture = value;
            colour = null;
        }
    }

    [NotASetting]
    public SKColorF BackgroundColor
    {
        set
        {
            picture = null;
            colour = value;
        }
    }

    /// <summary>
    /// Becomes the z of the object at the start, but only if a place is set as well.
    /// </summary>
    [NotASetting]
    public int Depth { get; set; }

    public void SetSize(float width, float height) => Size = new Vector2(width, height);

    /// <summary>Each part goes up to 255.</summary>
    public void SetBackgroundColor(float r, float g, float b, float a) =>
        BackgroundColor = new SKColorF(r / 255, g / 255, b / 255, a / 255);

    /// <summary>
    /// Holds one callback, so a second call replaces the first. Without one, Dismiss does nothing.
    /// </summary>
    public void OnDismiss(CallDismiss? callback) => dismissed = callback;

    protected void Dismiss() => dismissed?.Invoke(Object);

    protected abstract void OnSubAwake();

    protected abstract void OnSubStart();

    protected abstract void OnSubDestroy();

    protected sealed override void Created() => OnSubAwake();

    protected sealed override void Started()
    {
        // When no place was given, or a corner was given but no DialogCanvas lies above, the
        // object stays where its template put it.
        if ((fromMiddle ?? PlaceOnLayer()) is { } place)
            Object.LocalPosition = new Vector3(place, Depth);
        if (size is { } wanted)
            Object.MakeRect().SetSize(wanted);

        if (Get<Image>() is { } image)
        {
            if (picture != null)
                image.Picture = picture;
            else if (colour is { } tint)
                image.Tint = (SKColor)tint;
        }

        // Comes last, so a subclass finds place, size and background applied and may still change
        // them.
        OnSubStart();
    }

    protected sealed override void Destroyed() => OnSubDestroy();

    /// <summary>
    /// Converted only at the start, because the canvas is sought among the parents and the dialog
    /// must hang below it by then.
    /// </summary>
    private Vector2? PlaceOnLayer() => fromCorner is { } corner ? Object.GetAbove<DialogCanvas>()?.PlaceOf(corner) : null;
}

public class BaseDialog : CDialog
{
    public void OnClose() => Dismiss();

    protected override void OnSubAwake()
    {
        if (Object.FindDeep("btn_close")?.Get<Button>() is { } close)
            close.Clicked.Add(OnClose);
    }

    protected override void OnSubStart() { }

    protected override void OnSubDestroy() { }
}
