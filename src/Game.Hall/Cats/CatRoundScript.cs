using System.Numerics;
using Engine;
using KVX;

namespace Review;

/// <summary>Logs the touches on a cat that is shown, for finding out why it doesn't react.</summary>
public sealed partial class CatRoundScript : Component
{
    private const float LongTouch = 1.5f;

    private Vector2 lastPosition;
    private double touchStationaryBeginTime;

    public delegate void UpdateRound(float round);

    public UpdateRound? mUpdateRound { get; private set; }

    protected override void Tick()
    {
        if (World.Input is { IsDown: true } or { IsReleased: true })
            CheckTouchDrag(World.Input);

        lastPosition = World.Input.Position;
    }

    private static bool CheckBorder(Vector3 at) => at is { X: > -10 and < 10, Y: >= 2.5f and <= 15 };

    private void CheckTouchDrag(Input touch)
    {
        var at = VantorFunction.MainCamera.ScreenToWorld(touch.Position);
        string place = $"{at.X}     {at.Y}";
        if (touch.IsPressed && CheckBorder(at))
            Log.Warn("beginbeginbeginbegin : " + place);

        // A quick tap can begin and end within one frame. One whose end another window got is cancelled.
        if (touch.IsReleasedElsewhere)
            Log.Warn("CanceledCanceledCanceledCanceledCanceled : ");
        else if (touch.IsReleased)
            Log.Warn("EndedEndedEndedEndedEnded结束下降 : ");
        if (touch.IsPressed || touch.IsReleased)
            return;

        if (touch.Position != lastPosition)
        {
            if (!CheckBorder(at))
                Log.Warn("movemovemovemove不在范围 : " + place);
        }
        else
        {
            if (touchStationaryBeginTime == 0)
                touchStationaryBeginTime = TimeHelper.realtimeSinceStartup;
            if (TimeHelper.realtimeSinceStartup - touchStationaryBeginTime > LongTouch)
                Log.Warn("StationaryStationaryStationaryStationary停止下降 : ");
        }
    }
}
