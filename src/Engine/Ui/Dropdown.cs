using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Chooses one of several texts from a list that opens on a tap. The child "label" shows the choice; the child "Options" is the
/// list, a <see cref="RowsView"/> whose rows show their text.
/// </summary>
public sealed class Dropdown : TapControl
{
    private int value;
    private string[] options = [];
    private ModalFrame? open;
    private float longest;

    public string[] Options
    {
        get => options;
        set
        {
            options = value;
            Show();
        }
    }

    public int Value
    {
        get => value;
        set
        {
            if (this.value == value)
                return;

            this.value = value;
            Show();
            Changed.Call(value);
        }
    }

    public Signal<int> Changed { get; } = new();

    public bool IsOpen => open.Alive() != null;

    public void Close() => open.Alive()?.Close();

    // Only once: what somebody writes on it later stays while it is hidden.
    protected override void Created() => Show();

    protected override void Enabled()
    {
        base.Enabled();
        if (Object.Find("Options") is { } list)
            list.ActiveSelf = false;
    }

    protected override void Disabled()
    {
        base.Disabled();
        Close();
    }

    // The list must lie over everything and outside of all masks, so it moves to the top while it is open.
    protected override void Tap()
    {
        if (IsOpen || Object.Find("Options") is not { } list || list.Get<RowsView>() is not { } rows)
            return;

        open = ModalFrame.Make(Object.GetAbove<Canvas>()?.Object ?? Object.Root);
        open.OverlayColor = SKColors.Transparent;
        open.ClosesOnOverlay = true;
        list.Parent = open.Object;
        list.ActiveSelf = true;
        rows.Show(options.Length, Fill);
        FitLength(list, rows.Length);
        rows.GoTo(value, 0.5f);
        open.Closed.Add(() =>
        {
            if (Object.IsDestroyed)
                return;

            list.ActiveSelf = false;
            list.Parent = Object;
        });
    }

    /// <summary>Makes the list no longer than its rows. The edge next to the dropdown stays.</summary>
    private void FitLength(SceneObject list, float rows)
    {
        var rect = list.Rect!;
        longest = MathF.Max(longest, rect.Height);
        float shorter = rect.Height - MathF.Min(longest, rows);
        rect.SetHeight(rect.Height - shorter);
        int staying = Object.ToLocal(list.Position).Y > 0 ? 0 : 1;
        rect.Offset += new Vector2(0, shorter * (staying - rect.Pivot.Y));
    }

    private void Fill(ListRow row)
    {
        if (row.Object.GetBelow<Text>() is { } text)
            text.Text = options[row.Index];
        if (!row.IsNew)
            return;

        row.Object.GetOrAdd<Button>().Clicked.Add(() =>
        {
            Value = row.Index;
            Close();
        });
    }

    private void Show()
    {
        if (Object is { IsTemplate: false } && Object.Find("label")?.Get<Text>() is { } label)
            label.Text = value >= 0 && value < options.Length ? options[value] : "";
    }
}
