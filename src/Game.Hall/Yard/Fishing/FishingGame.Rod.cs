using System.Collections;
using System.Numerics;
using ClientDefine;
using Engine;

namespace Review;

// Fishing with the rod, up to the pulls on the line: the cast, the wait and the bite.
public abstract partial class FishingGame
{
    private const float BiteLasts = 2, Beat = 0.1f;

    private static readonly Vector3[] flight = [new(-0.53f, 2.5f, 0), new(0, 4.62f, 0), new(0, 4.32f, 0), new(0.22f, 3.52f, 0)];

    private double? biteBegan;
    private double beatBegan;

    /// <summary>Whether a fish is biting and the player hasn't pulled yet.</summary>
    private bool IsBiting => biteBegan != null;

    protected enum Water { Struck, Settling, Calm, Wild, Still }

    /// <summary>Seconds until a fish bites.</summary>
    protected abstract float TimeToBite { get; }

    /// <summary>Shows how the water moves around the float.</summary>
    protected abstract void Stir(Water water);

    /// <summary>Whether the player reads something that covers the pond, or works in another window. The fish wait meanwhile.</summary>
    protected virtual bool IsInterrupted => !World.Input.IsAttended;

    protected override void LateTick()
    {
        if (IsInterrupted)
        {
            biteBegan += World.Time.Delta;
            drainBegan = null;
        }
        else if (fishing_state == FishingState.Reeling)
        {
            DrainLine();
        }
        else if (fishing_state == FishingState.Bite && IsBiting)
        {
            BeatButton();
        }

        Scene.Follow();
    }

    private void CastRod()
    {
        Play(SoundAudioEnum.Fish_SwingRodSound);
        fishing_state = FishingState.Busy;
        Spend(AchievementType.Count_Fishing);
        Run(WaitForGetFish());
    }

    private IEnumerator WaitForGetFish()
    {
        var bobber = Scene.Float2.Object;
        Scene.FishGod.Object.ActiveSelf = bobber.ActiveSelf = true;
        Scene.FishGod2.ActiveSelf = false;
        bobber.LocalAngles = new Vector3(0, 0, -10);
        Scene.FishGod.Play(0, FishingScene.Casts, loop: false);
        yield return Wait.Seconds(0.05f);
        Scene.float2FollowWire = true;
        yield return Wait.Seconds(0.02f);
        Play(SoundAudioEnum.Fish_FloatInWaterSound);
        Scene.SplashOnce();
        Stir(Water.Struck);
        yield return Wait.Seconds(0.24f);
        Scene.float2FollowWire = false;
        bobber.LocalAngles = default;
        bobber.Position = flight[0];
        bobber.MoveAlong([.. flight.Skip(1).Select(bobber.Parent!.ToLocal)], 0.09f, curved: true).Ease(Ease.Linear);
        Stir(Water.Settling);
        yield return Wait.Seconds(0.3f);
        bobber.SlideTo(new Vector2(0.22f, 3.94f), 1.2f).Ease(Ease.OutBounce);
        yield return Wait.Seconds(0.8f);
        Run(WaitForGetFish2());
        yield return Wait.Seconds(0.4f);
        Scene.float2FollowWire = true;
    }

    private IEnumerator WaitForGetFish2()
    {
        Stir(Water.Calm);
        FishingScene.Switch(Scene.SprayLoop, false);
        Scene.FishGod.Play(0, FishingScene.Waits);
        yield return Wait.Seconds(0.42f);
        fishing_state = FishingState.Waiting;
        yield return Wait.Seconds(TimeToBite);
        if (fishing_state != FishingState.Waiting)
            yield break;

        fishing_state = FishingState.Bite;
        Play(SoundAudioEnum.Fish_FishBiteSound);
        Stir(Water.Wild);
        Scene.FishGod.Play(0, FishingScene.HasBite);
        biteBegan = World.Time.Now;
        beatBegan = World.Time.Now;
        Scene.SprayLoop.LocalPosition = default;
    }

    /// <summary>
    /// Lets the main button pulse while a fish is biting. If the player doesn't pull, nothing is lost and the next fish comes.
    /// </summary>
    private void BeatButton()
    {
        double now = World.Time.Now;
        double beat = now - beatBegan;
        if (beat is > 0 and < Beat)
            Button_0.Object.LocalScale = new Vector3(1.05f);
        else if (beat is > Beat and < 2 * Beat)
            Button_0.Object.LocalScale = Vector3.One;
        else if (beat > 2 * Beat)
            beatBegan = now;

        if (now - biteBegan <= BiteLasts)
            return;

        fishing_state = FishingState.Busy;
        EndBite();
        Run(WaitForGetFish2());
    }

    private void EndBite()
    {
        biteBegan = null;
        Button_0.Object.LocalScale = Vector3.One;
    }
}
