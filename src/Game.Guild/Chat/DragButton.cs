using System.Numerics;
using Engine;

namespace Dialog3D;

/// <summary>Lets a button be dragged anywhere on the screen. Letting go of it is no click.</summary>
public sealed class DragButton : Component, IPointerHandler
{
    private Vector2 start;

    public PointerKinds Wants => PointerKinds.DragBegin | PointerKinds.Drag | PointerKinds.DragEnd;

    private Rect Button => Object.Rect!;

    /// <summary>Half of a button that was pushed over an edge of the screen stays to be seen.</summary>
    public static Vector2 CheckPos(Vector2 position, Vector2 size, Vector2 screen) =>
        new(Check(position.X, size.X, (int)screen.X / 2), Check(position.Y, size.Y, (int)screen.Y / 2));

    public void Handle(PointerEvent happening)
    {
        switch (happening.Kind)
        {
            case PointerKinds.DragBegin:
                OnBeginDrag(happening);
                break;
            case PointerKinds.Drag:
                OnDrag(happening);
                break;
            case PointerKinds.DragEnd:
                OnEndDrag(happening);
                break;
        }
    }

    public void OnDrag(PointerEvent happening) => Object.LocalPosition = new Vector3(happening.On(Object.Parent!), 0);

    public void OnEndDrag(PointerEvent happening)
    {
        OnDrag(happening);
        Button.Offset = CheckPos(Button.Offset, Button.Size, World.Screen);
        Log.Info($"DragButton {DragDistance()}");
        Get<QVFW.EventTriggerListener>()?.IsOn = true;
    }

    public void OnBeginDrag(PointerEvent happening)
    {
        start = Button.Offset;
        Get<QVFW.EventTriggerListener>()?.IsOn = false;
    }

    private static float Check(float at, float size, int half) =>
        at <= -half ? -half + (size / 2)
        : at >= half ? half - (size / 2)
        : at;

    private float DragDistance() => Vector2.Distance(start, Button.Offset);
}
