using System.Numerics;
using Engine;

namespace MiniGames.Merge;

public abstract partial class MergeBoard<TSelf, TRules>
{
    /// <summary>The collider under a pointer on a picture that shows what another camera sees.</summary>
    [PublicAPI]
    public Collider2D? RawImageMapping(Camera canvasCamera, Vector2 pointer, Image preview, Camera previewCamera)
    {
        var area = preview.Object.Rect!;
        var share = (canvasCamera.PointOn(preview.Object, pointer) - area.Min) / area.Size;
        return World.Physics.FirstAt(previewCamera.ViewportToWorld(share).AsVector2());
    }
}
