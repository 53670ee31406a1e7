using System.Numerics;
using Engine;
using SkiaSharp;

namespace CookingScene;

/// <summary>The two sliders and the colour buttons, which act on the decoration that was touched last.</summary>
public sealed class AdornControls : Component
{
    private const float Reach = 2;
    private const float ButtonPlace = 1.234f;

    /// <summary>The handle for the size; its parent is the slider.</summary>
    public SceneObject Slidebar_98 { get; set; } = null!;

    /// <summary>The handle for the turn.</summary>
    public SceneObject Slidebar_99 { get; set; } = null!;

    /// <summary>Its children are the seven buttons.</summary>
    public SceneObject Colours { get; set; } = null!;

    /// <summary>Stands in the place of the sliders while there is nothing to change.</summary>
    public SceneObject Hint { get; set; } = null!;

    /// <summary>Shows the controls for the chosen decoration, or hides them for null.</summary>
    public void ShowSlidebar(Adornment? chosen)
    {
        Slidebar_98.Parent!.ActiveSelf = Slidebar_99.Parent!.ActiveSelf = chosen != null;
        Hint.ActiveSelf = chosen == null;
        Paint(chosen == null ? [] : AdornColors.Of(chosen.Id));
        if (chosen == null)
            return;

        Slidebar_98.LocalPosition = new Vector3(3 * (chosen.Size - 1), 0, -1);
        Slidebar_99.LocalPosition = new Vector3(chosen.Turn / 90, 0, -1);
    }

    public void Slide(SceneObject handle, float worldX, Adornment chosen)
    {
        float x = Math.Clamp(handle.Parent!.ToLocal(new Vector3(worldX, 0, 0)).X, -Reach, Reach);
        handle.LocalPosition = handle.LocalPosition with { X = x };
        if (handle == Slidebar_98)
            chosen.Size = x / 3 + 1;
        else
            chosen.Turn = 90 * x;
    }

    // From the first button that changes on, all slide in anew.
    private void Paint(SKColor[] colours)
    {
        bool isChanged = !Colours.ActiveSelf;
        Colours.ActiveSelf = colours.Length > 0;
        for (int i = 0; i < Colours.Children.Count; i++)
        {
            var button = Colours.Children[i];
            button.ActiveSelf = i < colours.Length;
            if (!button.ActiveSelf)
                continue;

            var sprite = button.Get<Sprite>()!;
            isChanged |= sprite.Tint != colours[i];
            if (!isChanged)
                continue;

            sprite.Tint = colours[i];
            button.StopTweens();
            button.LocalPosition = button.LocalPosition with { X = 2 };
            button.MoveXTo(ButtonPlace, 0.3f).Ease(Ease.OutBack).After(i * 0.05f);
        }
    }
}
