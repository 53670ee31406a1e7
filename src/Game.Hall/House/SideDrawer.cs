using System.Numerics;
using Engine;
using Gloabal;

namespace ZodiziHouseScene;

/// <summary>Keeps buttons of the house together that aren't needed every day. They stand beside the handle while it is open.</summary>
public sealed class SideDrawer : Drawer
{
    private const float ButtonWidth = 150;

    private SceneObject[] kept = [];
    private float widthForAll;

    /// <summary>The names of the kept buttons, which stand beside the drawer.</summary>
    public string buttons { get; set; } = "";

    private SceneObject Dot => field ??= Handle.Need("RedDot");

    /// <summary>Whether a thing is part of a button that lies in the drawer.</summary>
    public bool Keeps(SceneObject thing) => Array.Exists(kept, thing.IsBelow);

    public override void Open()
    {
        // A button that isn't shown now would leave a gap at the end.
        Card.Rect!.SetWidth(widthForAll - (ButtonWidth * kept.Count(button => !button.ActiveSelf)));
        base.Open();
        Array.ForEach(kept, Grow);
    }

    // Whether a button is shown at all is decided elsewhere, so it only shrinks to nothing.
    public override void Close()
    {
        base.Close();
        foreach (var button in kept)
        {
            button.StopTweens();
            button.LocalScale = Vector3.Zero;
        }
    }

    protected override void Created()
    {
        base.Created();
        kept = Array.ConvertAll(buttons.Split(' '), name => Object.Parent!.Need(name));
        widthForAll = Card.Rect!.Width;
        Close();
    }

    /// <summary>A touch elsewhere ends the choice, and so does the popup that a button has opened.</summary>
    protected override void Tick()
    {
        Dot.ActiveSelf = !IsOpen && Array.Exists(kept, CallsPlayer);
        if (IsOpen && (Zodizi.BaseDialog.DialogCount > 0 || (World.Input.IsReleased && !IsTouched())))
            Close();
    }

    private static bool CallsPlayer(SceneObject button) =>
        button.ActiveSelf && button.Need("RedDot").ActiveSelf && button.Tag != OfferTag;

    private bool IsTouched() => World.Pointer.Hits is [var top, ..] && (top.Object.IsBelow(Object) || Keeps(top.Object));
}
