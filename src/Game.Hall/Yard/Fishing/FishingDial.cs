/*
 * Runs the track for both ways of fishing: a needle that swings for the rod, or fish that pass a
 * hoop for the net. ShowForRod and ShowForNet set the target and empty the gauge through Show, and
 * Hide ends the round. Positions are not stored apart but read from the angles of the arms, so
 * Target and Needle can be compared directly.
 */
using System.Numerics;
using Engine;
using QVFW;
using SkiaSharp;

namespace Review;

/// <summary>The curved track on which a needle or the fish pass a target. Places on it are degrees, which fall from left to right.</summary>
public sealed class FishingDial : Component
{
    private const float NeedleFrom = 58, NeedleTo = 32;
    private const float FishFrom = 62, FishTo = 29, FishTime = 2;

    private Tween? swing, filling;

    public float Target
    {
        get => AngleOf(Object.Need("Center/CenterOfTarget"));
        set => Object.Need("Center/CenterOfTarget").LocalAngles = Turn(value);
    }

    public float Needle => AngleOf(Sign);

    private SceneObject Sign => Object.Need("Center/CenterOfSign");

    private Image Gauge => Object.Need<Image>("CenterOfPercentage");

    public static float AngleOf(SceneObject arm) => arm.LocalAngles.Z;

    public void ShowForRod(float target)
    {
        Show(target, isNet: false);
        Sign.LocalAngles = Turn(NeedleFrom);
        // The needle starts at 58 and swings to 32 and back, one second each way, until Hide stops
        // it.
        swing = Sign.TurnTo(Turn(NeedleTo), 1).Ease(Ease.Linear).Loop(-1, LoopMode.PingPong);
    }

    public void ShowForNet(float target) => Show(target, isNet: true);

    public void Hide()
    {
        swing?.Stop();
        Object.ActiveSelf = false;
    }

    /// <summary>
    /// Pauses the swing without losing its place. Before the first ShowForRod there is no swing and
    /// nothing happens.
    /// </summary>
    public void HoldNeedle(bool isHeld) => swing?.IsPaused = isHeld;

    public void Fill(float share, float seconds)
    {
        var gauge = Gauge;
        // Stops the last fill, as two tweens would both write the gauge. The new one goes on from
        // the amount reached.
        filling?.Stop();
        filling = World.Tweens.Value(gauge.FillAmount, share, seconds, value => gauge.FillAmount = value, Object).Ease(Ease.Linear);
    }

    public void ShowRoom(int fishes) => Object.Write("FishingNetCount/Text", $"{fishes}");

    public void ShowWord(string word, SKColor edge)
    {
        var made = World.Templates.Make("Prefabs/Yard/Fishing/Word", Object.FindDeep("EvaluationOfFishing"));
        // It stays where it was earned when the target moves on.
        made.SetParent(Object, keepPlace: true);
        var text = made.Need<Text>("img");
        (text.Text, text.Outline) = (word, edge);
    }

    /// <summary>Sends a fish along the track, at whose end it is gone. Answers the arm that carries it.</summary>
    public SceneObject Release(Picture? fish)
    {
        var arm = Object.Need("Center/CenterOfFish").Clone(Object.Need("Center/CenterOfFishs"));
        (arm.ActiveSelf, arm.LocalAngles, arm.Need<Image>("fish").Picture) = (true, Turn(FishFrom), fish);
        // The arm destroys itself after 2 seconds, so whoever keeps it must expect it to be gone.
        arm.TurnTo(Turn(FishTo), FishTime).Ease(Ease.Linear).Then(arm.Destroy);
        return arm;
    }

    private static Vector3 Turn(float degrees) => new(0, 0, degrees);

    private void Show(float target, bool isNet)
    {
        Object.ActiveSelf = true;
        Sign.ActiveSelf = Object.Need("Center/CenterOfTarget/TargetOfFloat").ActiveSelf = !isNet;
        Object.Need("FishingNetCount").ActiveSelf = Object.Need("Center/CenterOfTarget/hoop").ActiveSelf = isNet;
        // A fill that is still running would overwrite the 0 set below.
        filling?.Stop();
        (Target, Gauge.FillAmount) = (target, 0);
    }
}
