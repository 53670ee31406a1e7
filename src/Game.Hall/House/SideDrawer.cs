using System.Numerics;
using Engine;

namespace ZodiziHouseScene;

/// <summary>
/// Keeps buttons of the house together that aren't needed every day, so that the room is seen. They stand beside the handle while the
/// drawer is open. All of them share the handle's dot.
/// </summary>
public sealed class SideDrawer : Component
{
    private const float OpeningTime = 0.2f;
    private const float SmallAtFirst = 0.7f;

    private SceneObject[] kept = [];
    private SceneObject card = null!;
    private SceneObject handle = null!;
    private SceneObject dot = null!;

    /// <summary>The names of the kept buttons, which stand beside the drawer.</summary>
    public string buttons { get; set; } = "";

    /// <summary>Names of those that only offer something. They don't light the handle.</summary>
    public string offers { get; set; } = "";

    public bool IsOpen => card.ActiveSelf;

    /// <summary>Whether a thing is part of a button that lies in the drawer.</summary>
    public bool Keeps(SceneObject thing) => Array.Exists(kept, thing.IsBelow);

    public void Open()
    {
        if (IsOpen)
            return;

        card.ActiveSelf = true;
        Grow(card);
        Array.ForEach(kept, Grow);
    }

    public void Close()
    {
        card.ActiveSelf = false;
        Array.ForEach(kept, Hide);
    }

    protected override void Created()
    {
        card = Object.Need("card");
        handle = Object.Need("handle");
        dot = handle.Need("RedDot");
        kept = Array.ConvertAll(buttons.Split(' '), name => Object.Parent!.Need(name));
        handle.Need<Button>("Button").Clicked.Add(() =>
        {
            if (IsOpen)
                Close();
            else
                Open();
        });
        Close();
    }

    /// <summary>A touch elsewhere ends the choice, and so does the popup that a button has opened.</summary>
    protected override void Tick()
    {
        dot.ActiveSelf = !IsOpen && CallsPlayer();
        if (IsOpen && (Zodizi.BaseDialog.DialogCount > 0 || (World.Input.IsReleased && !IsTouched())))
            Close();
    }

    private static void Grow(SceneObject thing)
    {
        thing.StopTweens();
        thing.LocalScale = new Vector3(SmallAtFirst, SmallAtFirst, 1);
        thing.ScaleTo(1, OpeningTime).Ease(Ease.OutBack);
    }

    // Whether a button is shown at all is decided elsewhere, so it only shrinks to nothing.
    private static void Hide(SceneObject button)
    {
        button.StopTweens();
        button.LocalScale = Vector3.Zero;
    }

    private bool CallsPlayer()
    {
        foreach (var button in kept)
        {
            if (button.ActiveSelf && button.Need("RedDot").ActiveSelf && !offers.Contains(button.Name, StringComparison.Ordinal))
                return true;
        }

        return false;
    }

    private bool IsTouched() => World.Pointer.Hits is [var top, ..] && (top.Object.IsBelow(Object) || Keeps(top.Object));
}
