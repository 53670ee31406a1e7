using System.Numerics;
using Engine;
using Gloabal;

namespace Davo3VScene;

/// <summary>Moves the camera over the wall between cafe and yard, and shows the arrows that point there.</summary>
public sealed partial class DragCameraScript
{
    private const float ArrowWay = 20;
    private const float ArrowTime = 1.4f;
    private const float GlideTime = 0.8f;

    private float mMiddlePositionX;
    private Tween? switchTween;
    private Tween? glide;

    /// <summary>Moves the camera to a place at once, without the way over the wall.</summary>
    private void GoTo(PlaceType target, float? x)
    {
        InitParam();
        switchTween?.Stop();
        Object.StopTweens();
        mSlideFlag = false;
        mEnableDrag = true;
        mStartPlaceType = target;
        mEndPlaceType = target;

        var place = ParamOf(target);
        Object.LocalPosition = new Vector3(x is { } wanted ? CorrectCameraPosition(wanted) : EdgeOf(target), place.y, place.z);
        Object.LocalAngles = new Vector3(place.angleX, 0, 0);
        mCamera.FieldOfView = place.cameraViewField;
        ShowUI(target, true);
        ShowUI(Other(target), false);
        CheckBorderArrow();
    }

    /// <summary>Carries a camera that was let go inside the wall or beyond it to the edge of the nearer place.</summary>
    private void _SlideCamera()
    {
        if (switchTween is { IsRunning: true })
            return;

        var target = mEndPosX >= middleWallX ? PlaceType.Yard : PlaceType.Zodizi;
        var place = ParamOf(target);
        float edge = EdgeOf(target);
        float time = MathF.Abs((edge - mEndPosX) * switchAnimTime / (yardParam.leftBorderX - zodiziParam.rightBorderX));
        switchTween = Object.MoveLocalTo(new Vector3(edge, place.y, place.z), time).Ease(Ease.Linear)
            .OnStep(_ => CheckBorderArrow()).Then(() => EndSwitch(target));
        ShowUI(Other(target), false);
        Object.TurnTo(new Vector3(place.angleX, 0, 0), time).Ease(Ease.Linear);
        World.Tweens.Value(mCamera.FieldOfView, place.cameraViewField, time, view => mCamera.FieldOfView = view, Object).Ease(Ease.Linear);
    }

    private void EndSwitch(PlaceType target)
    {
        ShowUI(target, true);
        mSlideFlag = false;
        mEnableDrag = true;
        CheckBorderArrow();
    }

    private static PlaceType Other(PlaceType place) => place == PlaceType.Yard ? PlaceType.Zodizi : PlaceType.Yard;

    /// <summary>The x at which a place ends and the wall begins.</summary>
    private float EdgeOf(PlaceType place) => place == PlaceType.Yard ? yardParam.leftBorderX : zodiziParam.rightBorderX;

    private static void ShowUI(PlaceType place, bool show)
    {
        if (place == PlaceType.Yard)
            KVX.MessageCenter.SendMessage<YardMediator>(YardMediator.MsgKey.ShowUIPanel, show);
        else
            KVX.MessageCenter.SendMessage<HouseMediator>(HouseMediator.MsgKey.ShowUIPanel, show);
    }

    private void InitBorderArrow()
    {
        if (zodiziParam.borderLineGroup.Alive() != null || MainView.sceneViewHolder.dragBorder is not { } border)
            return;

        zodiziParam.borderLineGroup = MakeArrow(border.Find("RightBorder"), PlaceType.Yard);
        yardParam.borderLineGroup = MakeArrow(border.Find("LeftBorder"), PlaceType.Zodizi);
        CheckBorderArrow();
    }

    private Group? MakeArrow(SceneObject? side, PlaceType target)
    {
        if (side?.Find("arrow") is not { } arrow)
            return null;

        arrow.Get<Button>()?.AddClickMethod(() =>
        {
            GoTo(target, null);
            GlideToWhatCalls(target);
        });

        if (arrow.Find("icon") is { } icon)
            icon.MoveXTo(icon.LocalPosition.X + ArrowWay, ArrowTime).Ease(Ease.InOutCubic).Loop(mode: LoopMode.PingPong);

        return side.GetOrAdd<Group>();
    }

    /// <summary>Shows what the arrow to a place has told of, as that may lie out of sight. A guide shows its own things.</summary>
    private void GlideToWhatCalls(PlaceType place)
    {
        if (GuideCommand.GetCurrentGuide() != GuideType.None)
            return;

        var things = YardGroundTool.Current?.DotsBehindArrowTo(place) ?? [];
        if (things.FirstOrDefault(thing => thing.Dot is { Active: true }).Dot is { } calling)
            GlideTo(calling.Position.X);
    }

    /// <summary>Moves the camera within its place. A drag stops it.</summary>
    public void GlideTo(float x) => glide = Object.MoveXTo(CorrectCameraPosition(x), GlideTime).Ease(Ease.InOutSine)
        .OnStep(_ => CheckBorderArrow());

    /// <summary>
    /// Shows the arrow to the other place. On the way over the wall it fades: it is gone half way to the wall's middle.
    /// </summary>
    private void CheckBorderArrow()
    {
        float x = X;
        float half = (mMiddlePositionX - zodiziParam.rightBorderX) / 2;
        ShowArrow(zodiziParam.borderLineGroup, x < mMiddlePositionX ? (mMiddlePositionX - half - x) / half : null);
        ShowArrow(yardParam.borderLineGroup, x >= mMiddlePositionX ? (x - mMiddlePositionX - half) / half : null);
    }

    private static void ShowArrow(Group? arrow, float? opacity)
    {
        if (arrow.Alive() == null)
            return;

        arrow!.Object.ActiveSelf = opacity != null;
        arrow.Alpha = Math.Clamp(opacity ?? 0, 0, 1);
    }
}
