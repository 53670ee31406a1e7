using Engine;

namespace Gloabal;

public abstract partial class UIContext
{
    [PublicAPI]
    public void AttachClickListener(SceneObject target, Action callback) => GetClickProperty(target).Click = callback;

    /// <summary>Two clicks within a fifth of a second.</summary>
    [PublicAPI]
    public void AttachDoubleClickListener(SceneObject target, Action callback) => GetClickProperty(target).DoubleClick = callback;

    [PublicAPI]
    public void AttachPressDownListener(SceneObject target, Action callback) => GetClickProperty(target).PressDown = callback;

    /// <summary>Hands over all colliders under the pointer.</summary>
    [PublicAPI]
    public void AttachPressDownListener(SceneObject target, Action<IReadOnlyList<Collider2D>> callback) =>
        GetClickProperty(target).PressDownWithHits = callback;

    [PublicAPI]
    public void AttachLongPressDownListener(SceneObject target, Action callback) => GetClickProperty(target).LongPressDown = callback;

    [PublicAPI]
    public void AttachLongPressUpListener(SceneObject target, Action callback) => GetClickProperty(target).LongPressUp = callback;
}
