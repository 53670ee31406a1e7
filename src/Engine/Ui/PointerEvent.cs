using System.Numerics;

namespace Engine;

/// <summary>What the pointer can do to an object.</summary>
[Flags]
public enum PointerKinds
{
    None = 0, Enter = 1, Exit = 2, Down = 4, Up = 8, Click = 16, DragBegin = 32,
    Drag = 64, DragEnd = 128, Scroll = 256, Select = 512, Deselect = 1024,

    /// <summary>A press on it or on something below it, which may become a drag of it.</summary>
    Touch = 2048,

    /// <summary>Sent each tick while it is selected.</summary>
    StaySelected = 4096,
}

/// <summary>A component that the pointer talks to. Of all objects above the one hit, the nearest that wants an event gets it.</summary>
public interface IPointerHandler
{
    PointerKinds Wants { get; }

    void Handle(PointerEvent happening);
}

/// <summary>A thing of the world that reads presses from the input itself, so that the pointer can't see whether it takes any.</summary>
public interface IPressable
{
    bool TakesPresses { get; }
}

/// <summary>Decides for the visuals of its object whether they catch the pointer at a point; a mask with a hole is one.</summary>
public interface IHitFilter
{
    bool Catches(Vector2 screenPoint, Camera camera);
}

/// <summary>Finds further things under the pointer: objects with colliders.</summary>
public interface IHitProvider
{
    /// <summary>Adds what a camera sees at a point of the virtual screen, the nearest first.</summary>
    void AddHits(Camera camera, Vector2 point, List<PointerHit> hits);
}

/// <summary>An object under the pointer. Interface objects have a canvas.</summary>
public readonly record struct PointerHit(SceneObject Object, Camera Camera, Canvas? Canvas = null, Vector3 Point = default);

public sealed class PointerEvent(PointerKinds kind, Vector2 position, PointerHit hit)
{
    public PointerKinds Kind => kind;

    /// <summary>On the virtual screen, from its lower left corner.</summary>
    public Vector2 Position => position;

    /// <summary>The topmost thing that was hit; for drags and releases, where the press hit.</summary>
    public PointerHit Hit => hit;

    public Vector2 PressedAt { get; init; }

    /// <summary>The way since the last event of this press, or how far the wheel turned.</summary>
    public Vector2 Moved { get; init; }

    /// <summary>2 for the second click of a quick pair.</summary>
    public int Clicks { get; init; }

    /// <summary>
    /// For a release: whether its press can be a click. It can't when it became a drag, when it only stopped something that moved, and
    /// when it was the second half of a double tap and met something new.
    /// </summary>
    public bool CanClick { get; init; }

    /// <summary>The object that is being notified.</summary>
    public SceneObject Target { get; internal set; } = hit.Object;

    /// <summary>Whether no object above this one would take the event.</summary>
    public bool IsLast { get; internal set; }

    internal bool IsPassedOn { get; set; }

    internal bool IsClickCancelled { get; private set; }

    /// <summary>Leaves the event to the next object above that wants it.</summary>
    public void PassOn() => IsPassedOn = true;

    /// <summary>Makes a touch no click, as when it only stops something that moves.</summary>
    public void CancelClick() => IsClickCancelled = true;

    /// <summary>The pointer's place in the plane of an object, in the object's own coordinates.</summary>
    public Vector2 On(SceneObject o) => hit.Camera.PointOn(o, position);
}
