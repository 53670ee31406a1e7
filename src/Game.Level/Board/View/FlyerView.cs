/*
 * Animates a flyer's way to its target. Fly starts all tweens in one go and returns at once; their
 * delays alone put take-off, flight and landing in order.
 */
using System.Numerics;
using Engine;

namespace MatchBoard;

/// <summary>A bee in the air, maybe with a special piece swinging under it.</summary>
public sealed class FlyerView : Component, ILayeredView
{
    private const float Tilt = 20, TakeOffSeconds = .2f;

    public void Show(KAni piece) => Get<PieceView>()!.img.Order = BoardPlaces.FlightOrder + 1;

    /// <param name="time">Seconds of the way, without the take-off.</param>
    public void Fly(int carried, Cell target, float time)
    {
        var to = target.Place();
        var view = Get<PieceView>()!;
        // Ends whatever still moves or scales the piece, which would otherwise pull against the
        // tweens below.
        Object.StopTweens();
        Object.ScaleTo(1.5f, TakeOffSeconds);
        // With a time of 1, it grows until .2 and shrinks from 1 to 1.2, just when the moves below
        // arrive.
        Object.ScaleTo(1, TakeOffSeconds).After(time);
        Object.TurnTo(new Vector3(0, 0, to.X < Object.LocalPosition.X ? Tilt : -Tilt), time * .4f);
        Object.TurnTo(Vector3.Zero, time * .6f).After(time * .4f);
        // Sideways it starts fast and upright slowly, which bends the path into a curve.
        Object.MoveXTo(to.X, time + TakeOffSeconds).Ease(Ease.OutSine);
        Object.MoveYTo(to.Y, time + TakeOffSeconds).Ease(Ease.InSine);
        view.Shadow.Tint = SkiaSharp.SKColors.Black.WithAlpha(60);
        view.Shadow.Object.MoveLocalTo(new Vector3(.4f, -.5f, 0), TakeOffSeconds);
        view.Shadow.Object.MoveLocalTo(Vector3.Zero, TakeOffSeconds).After(time);
        if (carried != Codes.Flyer)
            Play32R(Object.Need<Sprite>("外挂"), carried);
    }

    private static void Play32R(Sprite load, int code)
    {
        load.Source = PiecePictures.PathOf(code);
        load.Object.MoveXTo(.35f, .4f).From(-.35f).Ease(Ease.InOutSine).Loop(-1, LoopMode.PingPong);
        load.Object.TurnTo(new Vector3(0, 0, 14), .4f).From(new Vector3(0, 0, -14)).Ease(Ease.InOutSine).Loop(-1, LoopMode.PingPong);
    }
}
