using Engine;

namespace CafeCorner;

/// <summary>Opens the menu over the picture of the cafe corner.</summary>
public sealed class MenuBoard : Component
{
    protected override void Created() => Object.Get<Button>()!.Clicked.Add(() =>
    {
        var frame = ModalFrame.Make(Object.Parent!, World.Templates.Make("Interface/CafeMenu"));
        frame.Closing = FrameMotion.Grow;
        frame.ClosesOnOverlay = true;
        frame.Open();
    });
}
