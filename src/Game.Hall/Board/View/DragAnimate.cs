/*
 * Moves its object towards the finger during a drag that began on it. While enabled it listens to
 * the gestures, and OnDrag sorts each event by its phase. Moves count only after a beginning that
 * hit the object has set IsDraging, and any phase besides Began and Moved clears it.
 */
using System.Numerics;
using Engine;

namespace GameScene;

/// <summary>Lets an object of the level follow the finger that has touched it.</summary>
[PublicAPI]
public sealed class DragAnimate : Component
{
    /// <summary>The share of the way to the finger that the object covers in each step.</summary>
    public float speed { get; set; } = 0.01f;

    [NotASetting]
    public bool IsDraging { get; private set; }

    public void OnDragEvent(Vector2 position, DragPhase phase) => OnDrag(position, phase);

    public void OnDrag(Vector2 position, DragPhase phase)
    {
        var point = new Vector3(position, 0);
        if (phase == DragPhase.Began)
            OnDragBegin(point);
        else if (phase == DragPhase.Moved)
            OnDragUpdate(point);
        else
            OnDragEnd(point);
    }

    public void OnDragBegin(Vector3 newPosition)
    {
        if (!GameUtility.IsClicked(newPosition, Object))
            return;

        IsDraging = true;
        Log.Debug("Drag Started");
    }

    public void OnDragUpdate(Vector3 newPosition)
    {
        if (!IsDraging)
            return;

        // Z is dropped, so only the distance across the plane counts. The step comes with each
        // move event, not with time: at speed 0.01, a way of 2 gives 0.02.
        var way = (GameUtility.ScreenPoint2WorldPoint(newPosition) - Object.Position) with { Z = 0 };
        Object.LocalPosition += Vector3.Transform(way * speed, Object.LocalRotation);
    }

    public void OnDragEnd(Vector3 newPosition) => IsDraging = false;

    protected override void Enabled() => World.Gestures.Dragged += OnDragEvent;

    protected override void Disabled() => World.Gestures.Dragged -= OnDragEvent;

    public bool GetDragState() => IsDraging;
}
