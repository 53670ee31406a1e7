using System.Collections;
using System.Numerics;
using Engine;
using KVX;

namespace Davo3VScene;

/// <summary>
/// The hub's camera, which slides along the cafe, the wall and the yard. Each place has its own view. A drag from one place into the other
/// carries the camera over the wall.
/// </summary>
public sealed partial class DragCameraScript : BaseDragCamera
{
    public const float MoveDistance_House = 0.14f;
    public const float MoveDistance_Wall = 0.18f;
    public const float MoveDistance_Yard = 0.1f;

    /// <summary>From here the door, guests at their tables, the counter and playing cats are seen at once.</summary>
    public const float OpeningX = -53.5f;

    /// <summary>The same in the cold shop.</summary>
    public const float ColdOpeningX = -57;

    public static readonly Vector3 CameraPosition_House = new(-41.4f, 49, -89.5f);
    public static readonly Vector3 CameraPosition_Yard = new(0, 17.97f, -84.19f);

    /// <summary>How far the camera can go: to this x in the cafe, and to this distance from the yard's right edge.</summary>
    private const float HouseLeft = -86, YardMargin = 12;

    /// <summary>The degrees that the camera sees of the yard from top to bottom.</summary>
    private const float YardView = 12;

    /// <summary>The camera's height while a guide shows the cafe, and the seconds in which it glides to what a guide speaks of.</summary>
    private const float GuideHeight = 22, GuideTime = 0.5f;

    /// <summary>A pointer that has moved by fewer pixels than this may still be tapping.</summary>
    private const float LongestTap = 20;

    private static readonly PerWorld<bool> switching = new(() => true);
    private static readonly PerWorld<bool> draggingCat = new(() => false);

    /// <summary>Where the present drag, or else the last one, has begun, and where the camera was let go.</summary>
    private PlaceType mStartPlaceType = PlaceType.Wall;
    private PlaceType mEndPlaceType = PlaceType.Wall;
    private Vector2 touchedAt;

    public enum PlaceType { Zodizi, Wall, Yard }

    public enum MsgKey { ToHouse, ToYard, ToPositionX, ToGuide1, BeginGameGuide1, Guide2 }

    /// <summary>Whether a drag may lead from cafe to yard or back. False while furniture or toys are being placed.</summary>
    public static bool Enable_SwitchGround
    {
        get => switching.Value;
        set => switching.Value = value;
    }

    public static bool DragCat
    {
        get => draggingCat.Value;
        set => draggingCat.Value = value;
    }

    public DragParam yardParam { get; } = new();

    public DragParam zodiziParam { get; } = new();

    /// <summary>Seconds from one edge of the wall to the other.</summary>
    public float switchAnimTime { get; set; } = 0.34f;

    /// <summary>Where the yard begins for a camera that is let go.</summary>
    public float middleWallX => -29;

    public PlaceType currentPlace => GetPlaceType(X);

    private static float YardLeft => GetRealBorderX(-18.9f, -16);

    protected override void SubStart() => InitParam();

    private void InitParam()
    {
        SetBorder();
        SetView(yardParam, angle: 10, YardView, CameraPosition_Yard);
        SetView(zodiziParam, angle: 25, viewField: 20, Camera3DPosition);
        InitBorderArrow();
    }

    private void SetBorder()
    {
        yardParam.leftBorderX = Preset(yardParam.leftBorderX, YardLeft);
        if (yardParam.rightBorderX == 0 && MainView.sceneViewHolder.ground?.Find("terrain")?.Get<Terrain>() is { } terrain)
            yardParam.rightBorderX = YardRight(terrain);

        zodiziParam.leftBorderX = Preset(zodiziParam.leftBorderX, HouseLeft);
        zodiziParam.rightBorderX = Preset(zodiziParam.rightBorderX, GetRealBorderX(-37.5f, -40));
        mMiddlePositionX = (yardParam.leftBorderX + zodiziParam.rightBorderX) / 2;
    }

    /// <summary>The border for the present shape of the screen, worked out from the borders for 9 to 16 and for 3 to 4.</summary>
    private static float GetRealBorderX(float design, float pad)
    {
        const float OfDesign = 9f / 16, OfPad = 3f / 4;
        float shape = World.Screen.X / World.Screen.Y;
        return design + ((design - pad) * (OfDesign - shape) / (OfPad - OfDesign));
    }

    private static float YardRight(Terrain terrain) => terrain.size.X + terrain.Object.LocalPosition.X - YardMargin;

    private static void SetView(DragParam place, float angle, float viewField, Vector3 position)
    {
        place.angleX = Preset(place.angleX, angle);
        place.cameraViewField = Preset(place.cameraViewField, viewField);
        place.y = Preset(place.y, position.Y);
        place.z = Preset(place.z, position.Z);
    }

    /// <summary>A value that was set beforehand, or else the usual one.</summary>
    private static float Preset(float value, float usual) => value == 0 ? usual : value;

    protected override void OnMessage(MsgEvent message)
    {
        float? x = message.obj as float?;
        switch ((MsgKey)message.what)
        {
            case MsgKey.ToHouse:
                GoTo(PlaceType.Zodizi, x);
                break;
            case MsgKey.ToYard:
                GoTo(PlaceType.Yard, x);
                break;
            case MsgKey.ToPositionX when x != null:
                MessageMove(x.Value);
                break;
            case MsgKey.ToGuide1:
                GoTo(PlaceType.Zodizi, x);
                Object.LocalPosition = Object.LocalPosition with { Y = GuideHeight };
                Object.LocalAngles = new Vector3(yardParam.angleX, 0, 0);
                mCamera.FieldOfView = yardParam.cameraViewField;
                break;
            case MsgKey.BeginGameGuide1 when x != null:
                Run(BeginGameGuide_SlideCamera(x.Value, null));
                break;
            case MsgKey.Guide2 when x != null:
                Run(BeginGameGuide_SlideCamera(x.Value, CameraPosition_Yard.Y));
                break;
        }
    }

    private IEnumerator BeginGameGuide_SlideCamera(float x, float? height)
    {
        mEnableDrag = false;
        Object.MoveXTo(x, GuideTime).Ease(Ease.Linear);

        if (height != null)
            Object.MoveYTo(height.Value, GuideTime).Ease(Ease.Linear);

        yield return Wait.Seconds(GuideTime);
        mEnableDrag = true;
    }

    public override void MessageMove(float x)
    {
        base.MessageMove(x);
        CheckBorderArrow();
    }

    /// <summary>Moves a position out of the wall, where the camera must not rest.</summary>
    protected override float CorrectCameraPosition(float x)
    {
        x = Math.Clamp(x, zodiziParam.leftBorderX, yardParam.rightBorderX);
        if (GetPlaceType(x) != PlaceType.Wall)
            return x;

        return x < mMiddlePositionX ? zodiziParam.rightBorderX : yardParam.leftBorderX;
    }

    protected override void OnUpdateTouch()
    {
        if (mEnableDrag && DragCat)
            _TouchDragCatMove2();

        base.OnUpdateTouch();
    }

    /// <summary>A cat that is held near the edge of the screen takes the camera along.</summary>
    private void _TouchDragCatMove2()
    {
        float share = World.Input.Position.X / World.Screen.X;
        if (share is < 0.2f or > 0.8f)
            MoveInside(GetMoveDistance() * (share < 0.5f ? -0.3f : 0.3f));
    }

    protected override void CheckTouchDragState_Begin()
    {
        mStartPlaceType = currentPlace;
        mEndPlaceType = mStartPlaceType;
        touchedAt = World.Input.Position;
    }

    /// <summary>
    /// Drags lead sideways only, so a camera that was stopped on its way up or down would stay at that height. A glide only leads sideways,
    /// too, and stops where it is. The second half of a double tap on the arrow doesn't stop it.
    /// </summary>
    protected override void StopWays()
    {
        bool isTap = Vector2.Distance(World.Input.Position, touchedAt) < LongestTap;
        if (isTap && glide is { IsRunning: true })
            return;

        glide?.Stop();
        World.Tweens.Complete(Object);
    }

    protected override void TouchDragMove()
    {
        base.TouchDragMove();
        CheckBorderArrow();
    }

    protected override float GetMoveDistance() => currentPlace switch
    {
        PlaceType.Zodizi => MoveDistance_House,
        PlaceType.Yard => MoveDistance_Yard,
        _ => MoveDistance_Wall,
    };

    protected override float GetBorderLeft() =>
        MaySwitch || mStartPlaceType != PlaceType.Yard ? zodiziParam.leftBorderX : yardParam.leftBorderX;

    protected override float GetBorderRight() =>
        MaySwitch || mStartPlaceType == PlaceType.Yard ? yardParam.rightBorderX : zodiziParam.rightBorderX;

    /// <summary>
    /// Whether this drag may lead over the wall. While a cat is carried it may not, because cats must be let go on their own side.
    /// </summary>
    private static bool MaySwitch => Enable_SwitchGround && !DragCat;

    protected override void TouchEndSlideMove()
    {
        base.TouchEndSlideMove();
        mEndPlaceType = GetPlaceType(mEndPosX);
    }

    protected override void Slide()
    {
        if (mStartPlaceType != mEndPlaceType)
        {
            if (Enable_SwitchGround)
            {
                _SlideCamera();
                return;
            }

            mSlideFlag = false;
        }

        mEnableDrag = true;

        if (mSlideFlag && mStartPlaceType != PlaceType.Wall)
        {
            var place = ParamOf(mStartPlaceType);
            SlideMove(place.leftBorderX, place.rightBorderX);
            CheckBorderArrow();
        }
    }

    private DragParam ParamOf(PlaceType place) => place == PlaceType.Yard ? yardParam : zodiziParam;

    private PlaceType GetPlaceType(float x) =>
        x >= yardParam.leftBorderX && x <= yardParam.rightBorderX ? PlaceType.Yard
        : x >= zodiziParam.leftBorderX && x <= zodiziParam.rightBorderX ? PlaceType.Zodizi
        : PlaceType.Wall;

    /// <summary>From where the camera looks at a point of the yard as straight as it can.</summary>
    public static Vector3 ViewOf(Vector3 point) =>
        CameraPosition_Yard with { X = Math.Clamp(point.X, YardLeft, YardRight(YardGroundTool.terrain!)) };

    /// <summary>Whether the camera can be moved to where it shows a point of the yard.</summary>
    public static bool CanShow(Vector3 point)
    {
        float halfHeight = MathF.Tan(float.DegreesToRadians(YardView / 2)) * (point.Z - CameraPosition_Yard.Z);
        return MathF.Abs(point.X - ViewOf(point).X) < halfHeight * World.Screen.X / World.Screen.Y;
    }
}
