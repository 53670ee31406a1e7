using System.Numerics;
using SkiaSharp;

namespace Engine;

public enum FrameMotion { None, Grow, Fade }

/// <summary>
/// Holds a dialog above everything else of its canvas: an overlay over the whole screen, which keeps taps from what lies below,
/// and the content on top of it.
/// </summary>
public sealed class ModalFrame : Component, INeedsRect
{
    private const float FadeTime = 0.15f;
    private const float GrowTime = 0.3f;
    private const float RestsAfter = 0.4f;

    private Image overlay = null!;

    /// <summary>The dialog inside.</summary>
    public SceneObject? Content { get; private set; }

    [NotASetting]
    public SKColor OverlayColor { get => overlay.Tint; set => overlay.Tint = value; }

    [NotASetting]
    public bool ShowsOverlay { get => overlay.Object.ActiveSelf; set => overlay.Object.ActiveSelf = value; }

    /// <summary>Closes at a tap beside the dialog.</summary>
    public bool ClosesOnOverlay { get; set; }

    /// <summary>Closes at a tap on the dialog that none of its controls takes.</summary>
    public bool ClosesOnClick { get; set; }

    /// <summary>Closes when a button of the dialog has done its work, which the dialog reports by <see cref="ButtonDone"/>.</summary>
    public bool ClosesOnButton { get; set; }

    /// <summary>It was closed, and is only there until its motion or the tick ends.</summary>
    public bool IsClosing { get; private set; }

    public FrameMotion Opening { get; set; } = FrameMotion.Grow;

    public FrameMotion Closing { get; set; } = FrameMotion.None;

    /// <summary>Tells what the pointer does on the overlay.</summary>
    public PointerListener Overlay => PointerListener.Of(overlay.Object);

    public Signal Closed { get; } = new();

    /// <summary>Makes a frame as the last child of a canvas or of another full-screen object.</summary>
    public static ModalFrame Make(SceneObject under, SceneObject? content = null)
    {
        var made = new SceneObject("Frame", under) { Layer = under.Layer };
        made.MakeRect().Stretch();
        var frame = made.Add<ModalFrame>();
        if (content != null)
            frame.Take(content);

        return frame;
    }

    /// <summary>Moves a dialog in, placed in the frame as it was placed before, and takes its name.</summary>
    public void Take(SceneObject content)
    {
        content.SetParent(Object, keepPlace: false);
        content.LocalScale = Vector3.One;
        content.ActiveSelf = true;
        Object.Name = content.Name;
        Content = content;
    }

    /// <summary>Shows the frame with its motion.</summary>
    public void Open()
    {
        Object.ActiveSelf = true;
        if (Content is not { } dialog)
            return;

        // Making a popup and drawing it for the first time are together too much for one picture, so it is seen from the next.
        const float Unseen = 1.5f * Clock.Step;
        dialog.GetOrAdd<Group>().Alpha = 0;
        dialog.FadeTo(1, Opening == FrameMotion.None ? 0 : FadeTime).After(Unseen).RealTime();
        if (Opening == FrameMotion.None)
            return;

        var color = overlay.Tint;
        overlay.Tint = color.WithAlpha(0);
        overlay.FadeTo(color.Alpha / 255f, 0.18f).RealTime();
        if (Opening != FrameMotion.Grow)
            return;

        dialog.ScaleTo(Vector3.One, GrowTime).From(new Vector3(0.7f)).Ease(Ease.OutBack).RealTime();
        Settling.For(Object, RestsAfter);
    }

    /// <summary>Plays the closing motion, raises the event and removes the frame.</summary>
    public void Close()
    {
        if (IsDestroyed || IsClosing)
            return;

        IsClosing = true;

        if (Closing == FrameMotion.None || Content is not { } dialog)
        {
            Leave();
            return;
        }

        overlay.FadeTo(0, 0.15f).RealTime();
        if (Closing == FrameMotion.Grow)
            dialog.ScaleTo(0.7f, 0.16f).Ease(Ease.InQuad).RealTime();

        dialog.GetOrAdd<Group>().Alpha = 1;
        dialog.FadeTo(0, FadeTime).RealTime().Then(Leave);
    }

    // The frame doesn't listen to the buttons itself: a click that the dialog drops would close it without an answer.
    public void ButtonDone()
    {
        if (ClosesOnButton)
            Close();
    }

    /// <summary>Lets the dialog be moved by a part of it, such as its title. It stays on the screen.</summary>
    public void DragBy(SceneObject handle)
    {
        var dialog = Content!.Rect!;
        var listener = PointerListener.Of(handle);
        var grip = Vector2.Zero;
        listener.Pressed += press => grip = dialog.Offset - press.On(Object);
        listener.Dragged += drag =>
        {
            var room = Vector2.Max(Object.Rect!.Size - dialog.Size, Vector2.Zero) / 2;
            dialog.Offset = Vector2.Clamp(drag.On(Object) + grip, -room, room);
        };
    }

    protected override void Created()
    {
        var made = new SceneObject("Overlay", Object) { Index = 0, Layer = Object.Layer };
        made.MakeRect().Stretch();
        overlay = made.Add<Image>();
        overlay.Tint = new SKColor(0xb03a2418);
        Overlay.Clicked += _ =>
        {
            if (ClosesOnOverlay)
                Close();
        };
        PointerListener.Of(Object).Clicked += click =>
        {
            if (ClosesOnClick)
                Close();
            else
                click.PassOn();
        };
    }

    private void Leave()
    {
        Closed.Call();
        Object.Destroy();
    }
}
