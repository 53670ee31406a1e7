using System.Numerics;
using Engine;

namespace Davo3VScene;

/// <summary>Places a person's speech bubble. Its parent follows the speaker.</summary>
public sealed class BubblePlacer : PlacedBubble
{
    private const float TailMargin = 56;

    private SceneObject Bubble => field ??= Object.Need("customerBubble");

    private SceneObject Tail => field ??= Object.Need("customerBubbleA");

    protected override void LateTick()
    {
        var speaker = Object.Parent!.Rect!.Offset;
        var size = Bubble.Rect!.Size;
        var found = Settle(speaker, speaker + Bubble.Rect.Offset - new Vector2(size.X / 2, 0), size);
        Bubble.LocalScale = Tail.LocalScale = found != null ? Vector3.One : Vector3.Zero;
        if (found is not { } shift)
            return;

        Object.Rect!.Offset = shift;
        float reach = MathF.Max((size.X / 2) - TailMargin, 0);
        Tail.Rect!.Offset = Tail.Rect.Offset with { X = Math.Clamp(-shift.X, -reach, reach) };
    }
}
