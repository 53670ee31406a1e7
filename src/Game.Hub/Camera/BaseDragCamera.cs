using System.Numerics;
using Engine;
using KVX;

namespace Davo3VScene;

/// <summary>
/// Slides its camera along x with the finger. When the finger lifts, the camera glides on, or moves to the nearest of four stops.
/// </summary>
public abstract class BaseDragCamera : Component
{
    public const float MoveDistance_Default = 0.5f;

    /// <summary>How many graphics of the interface may lie under a pointer that drags the scene, as some always fill the screen.</summary>
    internal const int FixedUiObjects = 1;

    private const float Flick = 62.5f;
    private const float SnapTime = 0.4f;

    private static readonly float[] stops = [-77.7f, -53.7f, -28.82f, -4.3f];
    private static readonly PerWorld<bool> armed = new(() => false);

    private readonly DragSlide slide = new(Flick);
    private bool isTouched;

    /// <summary>Whether the present touch may move the camera. The main view sets it when a touch begins outside the interface.</summary>
    public static bool Enable_GroundDrag
    {
        get => armed.Value;
        set => armed.Value = value;
    }

    public Vector3 Camera3DPosition { get; set; } = new(-41.4f, 49, -89.5f);

    public bool useSlide { get; set; } = true;

    protected Camera mCamera { get; private set; } = null!;

    /// <summary>Whether touches may move the camera. False while it switches between cafe and yard.</summary>
    protected bool mEnableDrag { get; set; } = true;

    /// <summary>Whether the camera still glides after it was let go.</summary>
    protected bool mSlideFlag
    {
        get => slide.IsSliding;
        set => slide.IsSliding = value;
    }

    /// <summary>Where the camera was let go.</summary>
    protected float mEndPosX { get; private set; }

    protected float X
    {
        get => Object.LocalPosition.X;
        set => Object.LocalPosition = Object.LocalPosition with { X = value };
    }

    /// <summary>Moves the camera to an x, or to the nearest x that is allowed. If it was gliding, the glide ends there.</summary>
    public virtual void MessageMove(float x)
    {
        mSlideFlag = false;
        X = CorrectCameraPosition(x);
    }

    protected abstract void CheckTouchDragState_Begin();

    protected abstract float GetBorderLeft();

    protected abstract float GetBorderRight();

    protected abstract void OnMessage(MsgEvent message);

    protected virtual void SubStart() { }

    /// <summary>How far the camera moves for the pointer's last step, in world units.</summary>
    protected virtual float GetMoveDistance() => MoveDistance_Default;

    protected virtual float CorrectCameraPosition(float x) => Math.Clamp(x, GetBorderLeft(), GetBorderRight());

    protected override void Created()
    {
        mCamera = Get<Camera>()!;
        Object.LocalPosition = Camera3DPosition;
        KVX.MessageCenter.AddMessageListener(GetType().FullName!, OnMessage);
    }

    protected override void Started() => SubStart();

    protected override void Destroyed() => KVX.MessageCenter.RemoveMessageListener(GetType().FullName!, OnMessage);

    protected override void PhysicsTick() => OnUpdateTouch();

    protected virtual void OnUpdateTouch()
    {
        if (mEnableDrag)
            CheckTouchDrag();

        if (useSlide && mSlideFlag)
            Slide();
        else
            mEnableDrag = true;
    }

    protected virtual void InitTouchStartDrag() => slide.Measure(X);

    protected virtual void TouchDragMove()
    {
        float way = -TouchUtil.GetAxisX();
        slide.Follow(way, MoveInside(way * GetMoveDistance()), X);
    }

    protected virtual void TouchEndSlideMove()
    {
        mEndPosX = X;
        if (useSlide)
            slide.Release(X);
        else
            SnapToStop();
    }

    protected virtual void Slide()
    {
        mEnableDrag = true;
        SlideMove(GetBorderLeft(), GetBorderRight());
    }

    protected void SlideMove(float left, float right) => X = slide.Slide(X, left, right);

    /// <summary>Moves the camera by a step, but not past the borders. Returns how far it has moved.</summary>
    protected float MoveInside(float step)
    {
        float allowed = DragSlide.Bounded(X, step, GetBorderLeft(), GetBorderRight());
        X += allowed;
        return allowed;
    }

    /// <summary>Ends what moves the camera by itself, as the player takes hold of it.</summary>
    protected virtual void StopWays() => Object.StopTweens();

    /// <summary>Called with the number of the stop that the camera goes to.</summary>
    protected virtual void Snapped(int stop) { }

    private void CheckTouchDrag()
    {
        var touch = TouchUtil.GetTouchState();
        if (touch == TouchUtil.TouchState.None)
            return;

        if (VantorFunction.IsUIRaycast(FixedUiObjects))
        {
            // A drag that ends above a button must be released, too. Otherwise the camera could come to rest inside the wall.
            EndTouch();
            Enable_GroundDrag = false;
            return;
        }

        switch (touch)
        {
            case TouchUtil.TouchState.Begin:
                BeginTouch();
                break;
            case TouchUtil.TouchState.Moved when isTouched:
                StopWays();
                if (Enable_GroundDrag)
                    TouchDragMove();
                else
                    InitTouchStartDrag();
                break;
            case TouchUtil.TouchState.Ended:
                EndTouch();
                break;
        }
    }

    private void BeginTouch()
    {
        isTouched = true;
        Enable_GroundDrag = false;
        slide.Begin(X);
        InitTouchStartDrag();
        CheckTouchDragState_Begin();
        StopWays();
    }

    private void EndTouch()
    {
        if (isTouched && Enable_GroundDrag)
        {
            Enable_GroundDrag = false;
            mEnableDrag = false;
            TouchEndSlideMove();
        }

        isTouched = false;
    }

    /// <summary>
    /// Moves the camera to the stop nearest to where a quick flick would end. After a tap it returns to the stop that it came from.
    /// </summary>
    private void SnapToStop()
    {
        // Units along x: a shorter way is a tap, a flick leads no farther than this, and stops farther from the start aren't considered.
        const float LongestTap = 1, LongestFlick = 25, Reach = 30;
        bool isTap = MathF.Abs(X - slide.StartX) < LongestTap;
        float ahead = isTap ? 0 : Math.Clamp(slide.Flick / 3, -LongestFlick, LongestFlick);
        int nearest = -1;
        for (int i = 0; i < stops.Length; i++)
        {
            bool isInReach = MathF.Abs(stops[i] - slide.StartX) < Reach;
            if (isInReach && (nearest < 0 || Way(i) < Way(nearest)))
                nearest = i;
        }

        if (nearest < 0)
            return;

        Snapped(nearest);
        Object.MoveXTo(stops[nearest], SnapTime).Ease(Ease.OutSine);

        float Way(int stop) => MathF.Abs(stops[stop] - mEndPosX - ahead);
    }

    /// <summary>How the camera sees one of its places. A border of 0 is worked out from the screen.</summary>
    public sealed class DragParam
    {
        public float leftBorderX { get; set; }

        public float rightBorderX { get; set; }

        /// <summary>How many degrees the camera looks down.</summary>
        public float angleX { get; set; }

        /// <summary>How many degrees it sees from the upper edge to the lower.</summary>
        public float cameraViewField { get; set; }

        public float y { get; set; }

        public float z { get; set; }

        /// <summary>The arrow that leads to the other place.</summary>
        public Group? borderLineGroup { get; set; }
    }
}
