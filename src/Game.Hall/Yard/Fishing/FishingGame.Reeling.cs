using System.Collections;
using System.Numerics;
using Engine;
using KVX;

namespace Review;

// The pulls on the line. A mark swings to and fro, and a press counts by how near the mark is to its target.
public abstract partial class FishingGame
{
    protected const float Landed = 100, TargetReach = 2.65f;

    private const float Hooked = 20, LabelReach = 260;

    private static readonly (int Gain, string Sound)[] judgements =
    [
        (50, SoundAudioEnum.Fish_PerfectSound),
        (30, SoundAudioEnum.Fish_GoodSound),
        (10, SoundAudioEnum.Fish_BadSound),
        (-10, SoundAudioEnum.Fish_MissSound),
    ];

    private AudioManager? reel;
    private double? drainBegan;

    /// <summary>How far the fish is pulled in: at 0 it is lost, at 100 it is landed.</summary>
    public float fishingDeg { get; private set; }

    /// <summary>The object that swings. It stands still during a pull.</summary>
    protected abstract SceneObject Swinging { get; }

    /// <summary>The place where the word that grades a pull appears.</summary>
    protected abstract SceneObject EvaluationOfFishing { get; }

    /// <summary>The distances from the target that count for each grade of a pull, from the best grade to the lowest.</summary>
    public abstract float[] Reaches { get; }

    /// <summary>How much the fish wins back, and after how many seconds each time.</summary>
    protected abstract (float Loss, float Every) Drain { get; }

    /// <summary>The distance of the swinging object from its target.</summary>
    public abstract float Distance { get; }

    /// <summary>Pulls the fish in by some points, or lets it win some back. At either end the turn is over.</summary>
    public void FishDeg(float fishDeg)
    {
        fishingDeg = Math.Clamp(fishingDeg + fishDeg, 0, Landed);
        if (fishingDeg is <= 0 or >= Landed)
            fishing_state = FishingState.Busy;

        SetPercentageProgress();

        if (fishingDeg <= 0)
        {
            Scene.Hooked.Play(0, "away", loop: false);
            FishLost();
            Run(FishingFail());
        }
        else if (fishingDeg >= Landed)
        {
            Run(FishingSuccess());
        }
    }

    /// <summary>Moves the target on the straight track to a random place, and the label with it.</summary>
    public IEnumerator MakeTarget(float delay)
    {
        yield return Wait.Seconds(delay);
        var target = Scene.Root.Need("Target");
        target.ActiveSelf = true;
        EvaluationOfFishing.ActiveSelf = false;
        PlaceTarget((float)Function.RandomDoubleNum(-TargetReach, TargetReach));
    }

    /// <summary>Lets a fish swim past the target on the straight track.</summary>
    public IEnumerator MakeFishInTarget()
    {
        var fish = Scene.FishToGet;
        fish.Source = fishs[0];
        fish.Object.LocalPosition = new Vector3(-4, fish.Object.LocalPosition.Y, 0);
        fish.Object.LocalAngles = default;
        Run(MoveFishInTarget());
        yield return Wait.Seconds(0.1f);
        fishing_state = FishingState.Reeling;
        Scene.Wave.SetBool("GetFish", true);
    }

    public IEnumerator MoveFishInTarget()
    {
        if (fishing_state is not (FishingState.Bite or FishingState.Reeling))
            yield break;

        Scene.FishToGet.Object.MoveXTo(4, 1).Ease(Ease.Linear).Loop(-1, LoopMode.PingPong);
        yield return Wait.Seconds(1);
    }

    protected abstract void SetPercentageProgress();

    /// <summary>Shows target and track. A tenth of a second later the player can pull.</summary>
    protected abstract void MakeFishingInterface();

    /// <summary>Moves the target after a hit.</summary>
    protected abstract void MoveTargetOn();

    /// <summary>Shows the word that grades a pull.</summary>
    /// <param name="wenziNum">Its place in <see cref="wenzi"/>.</param>
    protected abstract IEnumerator SignTheFront2(int wenziNum);

    protected void Write(WorldText word, int wenziNum)
    {
        word.Text = wenzi[wenziNum];
        word.Outline = WordColors[wenziNum];
    }

    /// <summary>Called when the player has lost the fish.</summary>
    protected virtual void FishLost() { }

    protected void PlaceTarget(float x)
    {
        var target = Scene.Root.Need("Target");
        target.LocalPosition = new Vector3(x, target.LocalPosition.Y, 0);
        var label = FishingDegree.Object;
        label.LocalPosition = new Vector3(x * LabelReach / TargetReach, label.LocalPosition.Y, 0);
    }

    private void StartReeling()
    {
        EndBite();
        HoldButton();
        Play(SoundAudioEnum.Fish_OnePullSound);
        reel = Audio;
        reel.PlaySoundAsync(SoundAudioEnum.Fish_IsFishingSound, isPlayOneAtSametime: true, loop: true);
        MakeFishingInterface();
        fishingDeg = 0;
        FishDeg(Hooked);
        MakeSpriteFishingGod();
        Run(FloatAndRipplesMove());
        FishingScene.Switch(Scene.SprayLoop, true);
        Scene.Hooked.Object.ActiveSelf = true;
        Scene.Hooked.Play(0, "fight");
        Scene.wireMove = true;
    }

    private void MakeSpriteFishingGod()
    {
        Scene.float2FollowWire = false;
        Scene.FishGod.Play(0, FishingScene.HoldsFish);
        Scene.FishGod.TimeScale = 0.5f;
        Scene.Float1.LocalPosition = new Vector3(0, 2.02f, 0);
        Scene.Float2.Object.LocalPosition = new Vector3(0.11f, 0.9f, 0);
        Scene.Wire.ActiveSelf = true;
    }

    /// <summary>Lets the fish pull the float about.</summary>
    private IEnumerator FloatAndRipplesMove()
    {
        float time = (float)Function.RandomDoubleNum(2, 4);
        var to = new Vector3((float)Function.RandomDoubleNum(-2, 1), (float)Function.RandomDoubleNum(-2, 1), 0);
        Scene.SprayLoop.MoveLocalTo(to, time).Ease(Ease.Linear);
        Scene.Float1.SetParent(Scene.SprayLoop, keepPlace: true);
        yield return Wait.Seconds(time);
        if (fishing_state is FishingState.Reeling or FishingState.Pulling)
            Run(FloatAndRipplesMove());
    }

    // Lets the fish win back some of the line. Its clock goes on during a pull, so this can happen right after one.
    private void DrainLine()
    {
        double now = World.Time.Now;
        drainBegan ??= now;

        // Half a tick of tolerance, as sums of ticks aren't exact.
        if (now - drainBegan <= Drain.Every + (Clock.Step / 2))
            return;

        FishDeg(-Drain.Loss);
        drainBegan = null;
    }

    private void JudgeToInTarget()
    {
        fishing_state = FishingState.Pulling;
        Button_0.Object.LocalScale = Vector3.One;
        HoldButton();
        float distance = Distance;
        int word = Array.FindIndex(Reaches, reach => distance < reach);
        if (word < 0)
            word = Reaches.Length;

        FishDeg(judgements[word].Gain);
        Play(judgements[word].Sound);
        Run(SignTheFront());
        Run(SignTheFront2(word));
        if (word < Reaches.Length && fishingDeg is > 0 and < Landed)
            MoveTargetOn();
    }

    private IEnumerator SignTheFront()
    {
        var angler = Scene.FishGod;
        var lean = new Vector3(0, 0, 0.04f * 360);
        var bobber = Scene.Float2.Object;
        World.Tweens.Pause(Swinging, true);
        Play(SoundAudioEnum.Fish_OnePullSound);
        angler.Play(0, FishingScene.Pulls, loop: false);
        bobber.MoveYTo(1, 0.25f).Ease(Ease.Linear);
        Scene.FishGod0.TurnTo(-lean, 0.25f).Relative().Ease(Ease.OutCubic);
        yield return Wait.Seconds(0.25f);
        angler.Play(0, FishingScene.GivesWay, loop: false);
        bobber.MoveYTo(0.9f, 0.25f).Ease(Ease.Linear);
        Scene.FishGod0.TurnTo(lean, 0.25f).Relative().Ease(Ease.Linear);
        yield return Wait.Seconds(0.255f);
        World.Tweens.Pause(Swinging, false);
        if (fishingDeg is <= 0 or >= Landed)
            yield break;

        angler.Play(0, FishingScene.HoldsFish);
        fishing_state = FishingState.Reeling;
    }

    private void StopReel()
    {
        reel.Alive()?.StopSound();
        reel = null;
    }
}
