using System.Collections;
using System.Numerics;
using Engine;
using KVX;

namespace Davo3VScene;

/// <summary>Moves a wide ground sideways below a camera that stands still, and brings things on it to the middle.</summary>
public sealed partial class DragAndMoveScript : Component
{
    public const string MSG_YARD_DRAG_MOVE = "YardScene4.DragAndMoveScript";
    public const int MSG_KEY_MOUSE_DOWN = 1;
    public const int MSG_KEY_AUTODMOVE_CENTER = 2;
    public const int MSG_KEY_AUTODMOVE_LAST_CENTER = 3;
    public const int MSG_KEY_ENABLE_DRAG = 4;

    private const float Flick = 10 / 0.48f;
    private const float MoveDistance = 0.18f;
    private const float Near = 0.01f;

    private static readonly PerWorld<float> border = new(() => 0);
    private static readonly PerWorld<bool> armed = new(() => false);

    private readonly DragSlide slide = new(Flick);
    private readonly DragUtil drag = new();
    private readonly Stack<float> centers = [];
    private bool isDraggable = true;
    private Routine? moving;

    public static bool Enable_GroundDrag
    {
        get => armed.Value;
        set => armed.Value = value;
    }

    /// <summary>How far the ground can move to each side: half of the width by which it exceeds the screen.</summary>
    private static float mBorder => border.Value;

    private float X
    {
        get => Object.LocalPosition.X;
        set => Object.LocalPosition = Object.LocalPosition with { X = value };
    }

    /// <summary>
    /// Whether the ground is at its border and can't move farther to bring something at this x to the middle of the screen.
    /// </summary>
    public static bool IsBorder(float disX) => disX < 0 ? GroundX >= mBorder : disX > 0 && GroundX <= -mBorder;

    /// <summary>
    /// The ground's position that brings something at this x to the middle of the screen, or as near to it as the border allows.
    /// </summary>
    public static float GetEndX(float disX) => disX == 0 ? 0 : Math.Clamp(GroundX - disX, -mBorder, mBorder);

    protected override void Created()
    {
        if (Object.Find("terrain")?.Get<Terrain>() is { } terrain)
            border.Value = CalculateBorder(terrain.size);

        drag.use3DCamera = MainView.sceneViewHolder.camera3D;
        KVX.MessageCenter.AddMessageListener(MSG_YARD_DRAG_MOVE, OnMessage);
    }

    protected override void Destroyed() => KVX.MessageCenter.RemoveMessageListener(MSG_YARD_DRAG_MOVE, OnMessage);

    protected override void Tick()
    {
        var touch = TouchUtil.GetTouchState();
        if (isDraggable && touch != TouchUtil.TouchState.None && !VantorFunction.IsUIRaycast(BaseDragCamera.FixedUiObjects))
            Follow(touch);

        if (slide.IsSliding)
            X = slide.Slide(X, -mBorder, mBorder);
    }

    private static float GroundX => MainView.sceneViewHolder.ground?.Position.X ?? 0;

    /// <summary>Half of the width that is left outside the screen by a ground that fills the screen's height.</summary>
    private static float CalculateBorder(Vector2 size)
    {
        float aspect = World.Screen.X / World.Screen.Y;
        float height = aspect < size.X / size.Y ? size.Y : size.X / aspect;
        return (size.X - (height * aspect)) / 2;
    }

    private void OnMessage(MsgEvent message)
    {
        switch (message.what)
        {
            case MSG_KEY_MOUSE_DOWN when isDraggable && !VantorFunction.IsPointerOverUIObject():
                Run(drag.DragMove(Object, pAxis_X: true, mBorder, to => Object.Position = to, elastic: false));
                break;
            case MSG_KEY_AUTODMOVE_CENTER when message.obj is SceneObject target:
                CenterPlace(target.Position.X);
                break;
            case MSG_KEY_AUTODMOVE_LAST_CENTER when centers.Count > 1:
                RestoreLastCenterPlace();
                break;
            case MSG_KEY_ENABLE_DRAG when message.obj is bool enable:
                isDraggable = enable;
                break;
        }
    }

    private void Follow(TouchUtil.TouchState touch)
    {
        switch (touch)
        {
            case TouchUtil.TouchState.Begin:
                Object.StopTweens();
                slide.Begin(X);
                break;
            case TouchUtil.TouchState.Moved when Enable_GroundDrag:
                Object.StopTweens();
                float way = TouchUtil.GetAxisX();
                float step = DragSlide.Bounded(X, way * MoveDistance, -mBorder, mBorder);
                X += step;
                slide.Follow(way, step, X);
                break;
            case TouchUtil.TouchState.Moved:
                Object.StopTweens();
                slide.Measure(X);
                break;
            case TouchUtil.TouchState.Ended when Enable_GroundDrag:
                Enable_GroundDrag = false;
                slide.Release(X);
                break;
        }
    }

    private void CenterPlace(float x)
    {
        if (x == 0 || IsBorder(x))
            return;

        float end = GetEndX(x);
        centers.Push(end);
        _CenterMove(end);
    }

    private void RestoreLastCenterPlace()
    {
        centers.Pop();
        _CenterMove(centers.Peek());
    }

    private void _CenterMove(float end)
    {
        moving?.Stop();
        moving = Run(_Move(end));
    }

    /// <summary>Moves the ground to a position, by half of the remaining way in each step.</summary>
    private IEnumerator _Move(float end)
    {
        while (X != end)
        {
            yield return CoroutineConst.waitForFixedUpdate;
            float next = float.Lerp(X, end, 0.5f);
            X = MathF.Abs(end - next) < Near ? end : next;
        }
    }
}
