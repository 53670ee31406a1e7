using System.Numerics;
using Engine;

namespace Davo3VScene;

/// <summary>Places the happy face over a guest, so that it covers nobody's words. Its parent follows the guest.</summary>
public sealed class FacePlacer : PlacedBubble
{
    protected override void LateTick()
    {
        var guest = Object.Parent!.Rect!.Offset;
        var size = Object.Rect!.Size * CustomerMessageBlock.FaceScale;
        var found = Settle(guest, guest - new Vector2(size.X / 2, 0), size);
        Get<Image>()!.IsOn = found != null;
        Object.Rect.Offset = found ?? default;
    }
}
