using Engine;
using QVFW;

namespace Gloabal;

/// <summary>
/// A form of the hub, with what its dialog was opened with. It can also listen to objects that have a flat collider in place of a
/// button; a handler takes the place of an earlier one of its kind.
/// </summary>
public abstract partial class UIContext : BaseUIForm
{
    [NotASetting]
    public IMediator? mediator { get; set; }

    [NotASetting]
    public object? initData { get; set; }

    /// <summary>The name that the dialog was opened by.</summary>
    [NotASetting]
    public string? uiDefineName { get; set; }

    /// <summary>Also when something lies over the object.</summary>
    public void AttachPressDownListener_Aniway(SceneObject target, Action callback)
    {
        var handlers = GetClickProperty(target);
        handlers.PressDown = callback;
        handlers.IsAnyway = true;
    }

    /// <summary>Called with true when the press counts: the object has not moved, and it was no long press.</summary>
    public void AttachPressUpListener(SceneObject target, Action<bool> callback) =>
        GetClickProperty(target).PressUp = callback;

    public void AttachPressUpListener(SceneObject target, Action<IReadOnlyList<Collider2D>, bool> callback) =>
        GetClickProperty(target).PressUpWithHits = callback;

    private static ClickProperty GetClickProperty(SceneObject target) => ColliderClicks.Of(target);
}
