/*
 * Turns the drag signals of an object's PointerListener into three callbacks without arguments,
 * each kept in a field of its own.
 */
using Engine;

/// <summary>Calls back while an object is dragged.</summary>
public sealed class SlideEvent : Component
{
    private Action? begin;
    private Action? end;
    private Action? drag;

    public static SlideEvent Get(SceneObject target) => target.GetOrAdd<SlideEvent>();

    /// <summary>
    /// A second call replaces the earlier callback instead of joining it, as with the other two
    /// setters.
    /// </summary>
    [PublicAPI]
    public void OnPressDragBegin(Action callback) => begin = callback;

    [PublicAPI]
    public void OnPressDragEnd(Action callback) => end = callback;

    [PublicAPI]
    public void OnPressDrag(Action callback) => drag = callback;

    protected override void Created()
    {
        var pointer = PointerListener.Of(Object);
        pointer.DragBegan += _ => begin?.Invoke();
        pointer.Dragged += _ => drag?.Invoke();
        pointer.DragEnded += _ => end?.Invoke();
    }
}
