/*
 * Offers a GUI that is declared in code but drawn with lasting scene objects. In each LateTick the
 * counter goes back to zero, OnGUI calls Label and Button, and each of these takes the next object
 * of the list through Next. Objects that were not reached are then destroyed. Clicks arrive
 * between ticks and wait in a set until the Button call that gets the same object.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

/// <summary>How a label of a <see cref="DebugGui"/> looks.</summary>
public sealed class GUIStyle
{
    public int fontSize = 40;
    public SKColor textColor = SKColors.White;
}

/// <summary>
/// Draws labels and buttons over everything. <see cref="OnGUI"/> declares them anew in each tick; what it leaves out disappears.
/// Places count from the upper left corner of the screen.
/// </summary>
public abstract class DebugGui : Component
{
    private const int OnTop = 1000;

    private readonly List<SceneObject> drawn = [];
    private readonly HashSet<SceneObject> pressed = [];
    private SceneObject? canvas;
    private int next;

    protected abstract void OnGUI();

    protected void Label(SKRect place, string text, GUIStyle style)
    {
        var label = Next<Text>(place, () => new SceneObject("Label", canvas).Add<Text>().Object);
        label.Text = text;
        label.FontSize = style.fontSize;
        label.Tint = style.textColor;
        label.Align = TextAlign.TopLeft;
        label.Wrap = false;
        label.Shrink = 1;
        label.CatchesPointer = false;
    }

    /// <summary>Draws a button. Returns whether it was pressed since the last tick.</summary>
    protected bool Button(SKRect place, string caption)
    {
        var button = Next<Button>(place, () =>
        {
            var made = World.Templates.Make("Tools/DebugButton", canvas);
            made.Name = "Button";
            // Added once, when the object is made, so reusing the object doesn't add a second
            // handler.
            made.Get<Button>()!.Clicked.Add(() => pressed.Add(made));
            return made;
        });
        button.Object.GetBelow<Text>()!.Text = caption;
        // Remove answers and forgets in one step, so several clicks between two ticks count as one
        // press.
        return pressed.Remove(button.Object);
    }

    protected sealed override void LateTick()
    {
        if (canvas == null)
        {
            canvas = new SceneObject(GetType().Name + " GUI");
            canvas.Add<Canvas>().Order = OnTop;
        }

        next = 0;
        OnGUI();
        // With five objects from the last tick and three declared now, next is 3 and the last two
        // go.
        foreach (var left in drawn.Skip(next))
            left.Destroy();

        drawn.RemoveRange(next, drawn.Count - next);
    }

    protected override void Enabled() => canvas?.ActiveSelf = true;

    protected override void Disabled() => canvas.Alive()?.ActiveSelf = false;

    protected override void Destroyed() => canvas.Alive()?.Destroy();

    private T Next<T>(SKRect place, Func<SceneObject> make) where T : Component
    {
        // Widgets are matched by the order of the calls, not by their text. One of another kind is
        // replaced at its place; one of the same kind is reused and gets the new place.
        if (next == drawn.Count)
            drawn.Add(make());
        else if (drawn[next].Get<T>() == null)
        {
            drawn[next].Destroy();
            drawn[next] = make();
        }

        var widget = drawn[next++];
        var rect = widget.MakeRect();
        // Anchors and pivot are (0, 1), the upper left corner. A place counts downwards and the
        // offset upwards, so a Top of 10 becomes -10.
        rect.SetAnchors(Vector2.UnitY, Vector2.UnitY);
        rect.Pivot = Vector2.UnitY;
        rect.Offset = new Vector2(place.Left, -place.Top);
        rect.SetSize(new Vector2(place.Width, place.Height));
        return widget.Get<T>()!;
    }
}
