/*
 * Relays the drag signals of an object's PointerListener to three callbacks without arguments.
 */
using Engine;

/// <summary>Calls back while an object is dragged.</summary>
public sealed partial class SlideEvent : Component
{
    private Action? begin;
    private Action? end;
    private Action? drag;

    public static SlideEvent Get(SceneObject target) => target.GetOrAdd<SlideEvent>();

    protected override void Created()
    {
        // The lambdas read the fields at each signal, and skip a callback that is null then.
        var pointer = PointerListener.Of(Object);
        pointer.DragBegan += _ => begin?.Invoke();
        pointer.Dragged += _ => drag?.Invoke();
        pointer.DragEnded += _ => end?.Invoke();
    }
}
