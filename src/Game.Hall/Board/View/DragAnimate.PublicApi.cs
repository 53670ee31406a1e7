/*
 * Tells callers whether a drag is under way, from IsDraging.
 */
namespace GameScene;

public sealed partial class DragAnimate
{
    [PublicAPI]
    public bool GetDragState() => IsDraging;
}
