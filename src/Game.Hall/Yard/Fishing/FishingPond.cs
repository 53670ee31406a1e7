/*
 * Plays the stages of a fishing turn through clips, tweens and particles. The shared state is
 * place: FlyFloat sets it to InAir, the end of the flight sets where the float has arrived, and
 * LateTick positions the float by it before stretching the line. In the water the float follows
 * the ripples, so Wander and DrawIn move it by moving them. Cast, LiftOut and ThrowNet wait
 * between their steps, so they take effect only when run as routines.
 */
using System.Collections;
using System.Numerics;
using Engine;
using KVX;
using QVFW;

namespace Review;

/// <summary>Acts out the turns with rod, line, float and net. It decides nothing.</summary>
public sealed class FishingPond : Component
{
    private static readonly Vector3 Spot = new(230, 30, 0), Hanging = new(0, -170, 0);

    private SceneObject ripples = null!, bobber = null!, wire = null!, rodTip = null!, wireEnd = null!;
    private Skeleton rod = null!;
    private Place place;

    /// <summary>
    /// OnRod comes first and is thus the starting value, so the float hangs from the rod before any
    /// cast.
    /// </summary>
    private enum Place { OnRod, InAir, InWater }

    private enum Water { Still, Calm, Wild }

    public void ShowCat(string catId) => Object.Need<Image>("m").Source = $"Cat/Sitting/{catId}";

    public void ShowRod(bool isShown) => rod.Object.ActiveSelf = bobber.ActiveSelf = wire.ActiveSelf = isShown;

    public IEnumerator Cast()
    {
        rod.Play(0, "6.5", loop: false);
        yield return Wait.Seconds(0.31f);
        // Once in the water the float takes its position from the ripples, so it would jump on
        // landing if they were not at Spot.
        FlyFloat(Spot, 0.4f, Place.InWater);
        yield return Wait.Seconds(0.4f);
        Splash(SoundAudioEnum.Fish_FloatInWaterSound);
    }

    public void AwaitBite()
    {
        rod.Play(0, "2");
        Stir(Water.Calm);
    }

    public void Bite()
    {
        rod.Play(0, "3");
        Stir(Water.Wild);
        // Has to follow Stir, which hides this mark.
        bobber.Need("bite").ActiveSelf = true;
        bobber.ShakeTurn(new Vector3(0, 0, 18), 2);
    }

    /// <summary>The fish is on the hook, and drags the float about.</summary>
    public void Hook()
    {
        rod.Play(0, "4c");
        bobber.Need("bite").ActiveSelf = false;
        Wander();
    }

    public void Pull()
    {
        rod.Play(0, "4a", loop: false);
        // The queued clips lead back to 4c, the one that Hook started.
        rod.Queue(0, "4b", loop: false);
        rod.Queue(0, "4c");
        Object.Need("m").PunchScale(new Vector3(0.06f, -0.06f, 0), 0.4f);
    }

    public void DrawIn(float seconds) => ripples.MoveLocalTo(Spot, seconds).Ease(Ease.Linear);

    /// <summary>Lifts the float out of the water; it hangs from the rod again after a second.</summary>
    public IEnumerator LiftOut()
    {
        rod.Play(0, "5", loop: false);
        rod.Queue(0, "1");
        yield return Wait.Seconds(0.7f);
        Stir(Water.Still);
        Splash(SoundAudioEnum.Fish_FloatOrFishOutWaterSound);
        // The target is fixed when the flight starts, 0.7 seconds in, and the routine ends there,
        // 0.3 seconds before the float arrives. If the tip moves meanwhile, LateTick closes the
        // gap.
        FlyFloat(Object.ToLocal(rodTip.Position) + Hanging, 0.3f, Place.OnRod);
    }

    /// <summary>A fish hangs below the float and flaps. Answers its picture, which the caller takes over.</summary>
    public SceneObject Dangle(Picture? picture)
    {
        var fish = Object.Need("FishToGet").Clone(bobber);
        (fish.ActiveSelf, fish.Get<Image>()!.Picture) = (true, picture);
        (fish.LocalPosition, fish.LocalAngles) = (new Vector3(0, -140, 0), new Vector3(0, 0, -105));
        fish.ScaleTo(2.2f, 0.5f).Ease(Ease.OutBack);
        // Swings 15 degrees to either side of -90, with no end of its own.
        fish.TurnTo(new Vector3(0, 0, -75), 0.14f).Ease(Ease.InOutSine).Loop(-1, LoopMode.PingPong);
        return fish;
    }

    public IEnumerator ThrowNet()
    {
        var net = Object.Need<Skeleton>("FishingNet");
        net.Object.ActiveSelf = true;
        net.Play(0, "1", loop: false);
        net.Queue(0, "2", loop: false);
        yield return Wait.Seconds(0.6f);
        Splash(SoundAudioEnum.Fish_FloatInWaterSound);
    }

    public void HaulNet() => Object.Need("FishingNet").ActiveSelf = false;

    protected override void Created()
    {
        (ripples, bobber, wire) = (Object.Need("Float1"), Object.Need("Float2"), Object.Need("Wire"));
        (rod, rodTip, wireEnd) = (Object.Need<Skeleton>("FishGod"), Object.Need("FishGod/bone18/WirePos3"), bobber.Need("WirePos1"));
    }

    protected override void LateTick()
    {
        var tip = Object.ToLocal(rodTip.Position);
        // Covers a quarter of the remaining way per tick, so the float lags softly behind the tip.
        // In the air neither case applies, and the tween alone moves it.
        if (place == Place.OnRod) bobber.LocalPosition = Vector3.Lerp(bobber.LocalPosition, tip + Hanging, 0.25f);
        if (place == Place.InWater) bobber.LocalPosition = ripples.LocalPosition + new Vector3(0, 4 * MathF.Sin((float)World.Time.Now * 3), 0);
        // Measured after the float is placed, because wireEnd belongs to it. A line of (0, -170)
        // gives an angle of -90 degrees and a width of 170.
        var line = Object.ToLocal(wireEnd.Position) - tip;
        (wire.LocalPosition, wire.LocalAngles) = (tip, new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(line.Y, line.X))));
        wire.Rect!.SetWidth(line.Length());
    }

    /// <summary>
    /// Each leg starts the next. Targets are offsets from Spot, not from the last position, so the
    /// float can't drift off: x stays roughly between 30 and 330.
    /// </summary>
    private void Wander() => ripples
        .MoveLocalTo(Spot + new Vector3(Function.GetRandomNum(-200, 100), Function.GetRandomNum(-200, 100), 0), (float)Function.RandomDoubleNum(2, 4))
        .Ease(Ease.InOutSine).Then(Wander);

    private void FlyFloat(Vector3 to, float seconds, Place then)
    {
        Put(Place.InAir);
        // The peak lies 160 above the point at 60% of the way: from (130, 130) to (230, 30) it is
        // (190, 230).
        var top = Vector3.Lerp(bobber.LocalPosition, to, 0.6f) + new Vector3(0, 160, 0);
        bobber.MoveAlong([bobber.LocalPosition, top, to], seconds, curved: true).Ease(Ease.Linear).Then(() => Put(then));
    }

    private void Put(Place now)
    {
        place = now;
        bobber.Get<Image>()!.Source = now == Place.InWater ? "Hall/Yard/Pond/afloat" : "Hall/Yard/Pond/bobber";
    }

    private void Splash(string sound)
    {
        ripples.Need<Particles>("SprayOnce").Play();
        ripples.Need<Particles>("FishingLY/wild").Emit();
        AudioManager.Instance.PlaySoundAsync(sound);
    }

    private void Stir(Water water)
    {
        bobber.Need("bite").ActiveSelf = false;
        Switch("FishingLY/calm", water == Water.Calm);
        Switch("FishingLY/wild", water == Water.Wild);
        Switch("SprayLoop", water == Water.Wild);

        void Switch(string name, bool isOn)
        {
            var particles = ripples.Need<Particles>(name);
            if (isOn) particles.Play();
            else particles.Stop();
        }
    }
}
