/*
 * Runs the rod side of the dialog as a swing of angles and settles the bait and the catch of a
 * turn. MakeFishingInterface resets target and gauge and starts the endless swing, and the state
 * becomes Reeling 0.1 seconds later. Distance compares the two angles, while SetPercentageProgress
 * turns the gauge by the shared fishingDeg. PullEarly, FishLost and GiveBack split the failures
 * between them. A success clears the first-catch flag and then books the fish.
 */
using System.Collections;
using System.Numerics;
using ClientDefine;
using Engine;
using KVX;
using static KVX.ResourceManager;

namespace Review;

// Fishing with the rod: a mark swings past its target on a curved track, where positions are degrees. Also decides what happens to bait and
// fish.
public sealed partial class FishingDialog
{
    /// <summary>
    /// Degrees. The mark swings between SignFrom and SignTo, and MoveTarget2 draws from 34 to 56,
    /// so the target stays inside the swing.
    /// </summary>
    private const float TargetAtStart = 35, SignFrom = 58, SignTo = 32, GaugeSpan = 32.4f;
    private const int RanFishStoleBait = 30; // of 99
    private const int Carp = 5, Sturgeon = 10;

    /// <summary>The template of the word that grades a pull. It disappears by itself.</summary>
    public Template wz_pfb { get; set; } = null!;

    /// <summary>The chance, in percent, that the helping cat adds a second fish.</summary>
    public int mXiaoYangSkillPro { get; set; } = 20;

    protected override float TimeToBite => 2;

    protected override (float Loss, float Every) Drain => (0.3f, 0.1f);

    public override float[] Reaches { get; } = [0.5f, 1.35f, 2.5f];

    /// <summary>
    /// A plain difference without wrap-around is enough, as both angles stay between 32 and 58. At
    /// the start, 58 and 35 give 23.
    /// </summary>
    public override float Distance => MathF.Abs(Swinging.LocalAngles.Z - Target.LocalAngles.Z);

    protected override SceneObject Swinging => Instrument.Need("CenterOfSign");

    protected override SceneObject EvaluationOfFishing => Target.Need("TargetOfFloat/EvaluationOfFishing");

    private SceneObject Instrument => Scene.Root.Need("CenterOfRiseToFish");

    private SceneObject Target => Instrument.Need("CenterOfTarget");

    private SceneObject Gauge => Instrument.Need("MaskOfPercentage/CenterOfPercentage");

    /// <summary>Whether the player has ever landed a fish. Before that, no bait is lost.</summary>
    private static bool HasLandedOne => !Instance.PlayerCatData4!.isFirstFishingSuccess;

    /// <summary>Draws a fish that bites on one or several baits, by the weights in the table.</summary>
    public static int GetRandomFish(int Bait, int[]? Baits = null) => Draw(Baits ?? [Bait]);

    /// <summary>
    /// Settling and Calm play the first rings, Struck and Wild the second. Rings that don't match
    /// only stop playing and keep their object active, until Still switches both off.
    /// </summary>
    protected override void Stir(Water water)
    {
        var calm = Scene.Root.Need("FishingLY").Children[0];
        var wild = Scene.Root.Need("FishingLY").Children[1];
        Show(calm, water is Water.Settling or Water.Calm);
        Show(wild, water is Water.Struck or Water.Wild);

        void Show(SceneObject rings, bool isOn)
        {
            if (isOn)
                rings.ActiveSelf = true;
            else if (water == Water.Still)
                rings.ActiveSelf = false;

            if (isOn)
                rings.Get<Particles>()!.Play();
            else
                rings.Get<Particles>()!.Stop();
        }
    }

    protected override void MakeFishingInterface()
    {
        Instrument.ActiveSelf = true;
        Target.LocalAngles = Turn(TargetAtStart);
        Gauge.LocalAngles = Turn(GaugeSpan);
        Run(MakeSign());
    }

    protected override void HideFishingInterface() => Instrument.ActiveSelf = false;

    protected override void SetPercentageProgress()
    {
        // Falls from GaugeSpan to 0 as fishingDeg nears Landed. Half of Landed gives 32.4 * 0.5 =
        // 16.2.
        var turn = Turn(GaugeSpan * (1 - (fishingDeg / Landed)));
        Gauge.TurnTo(turn, 0.3f).Ease(Ease.Linear);
    }

    /// <summary>
    /// SignTheFront2 takes the same half second. Its word hangs below the target and would jump
    /// along with an earlier move.
    /// </summary>
    protected override void MoveTargetOn() => Run(MoveTarget2(0.5f));

    protected override IEnumerator SignTheFront2(int wenziNum)
    {
        EvaluationOfFishing.ActiveSelf = true;
        var word = wz_pfb.Make(EvaluationOfFishing);
        VantorFunction.ResetAllChildLayer(word, SceneCamera.Layer);
        Write(word.Need<WorldText>("img"), wenziNum);
        yield return Wait.Seconds(0.5f);
    }

    /// <summary>
    /// After the first catch, 30 of 99 lots lose the bait and the others return it here. Before it,
    /// base.PullEarly runs FishingFail, whose GiveBack returns the bait. The conditions exclude
    /// each other, so no bait comes back twice.
    /// </summary>
    protected override void PullEarly()
    {
        if (HasLandedOne)
        {
            if (Function.GetRandomNum(0, 98) < RanFishStoleBait)
                Run(FishStoleBait());
            else
                ReturnBait();
        }

        base.PullEarly();
    }

    protected override void FishLost()
    {
        if (HasLandedOne)
            Run(FishStoleBait());
    }

    protected override void GiveBack()
    {
        if (!HasLandedOne)
            ReturnBait();
    }

    /// <summary>
    /// Not an iterator itself, so the flag falls at the call, before the base iterator takes its
    /// first step.
    /// </summary>
    protected override IEnumerator FishingSuccess()
    {
        Instance.PlayerCatData4!.isFirstFishingSuccess = false;
        return base.FishingSuccess();
    }

    protected override (int Fish, int Count) BookCatch()
    {
        int fish = GetRandomFish(BaitNow);
        // With the cat, lots 1 to 20 win a second fish at the default skill. Without it the lot is
        // 100, out of reach for a skill below 100.
        int lot = Owns(HelpingCat) ? Function.GetRandomNum(1, 100) : 100;
        int count = mXiaoYangSkillPro >= lot ? 2 : 1;
        GameStore.BuyFish($"{fish}", count, pAutoSave: true);
        for (int landed = 0; landed < count; landed++)
        {
            // Inside the loop, so a double catch counts twice.
            if ((BaitNow, fish) == (RedWorms, Carp))
                Count(AchievementType.Count_Fishing_1);
            if ((BaitNow, fish) == (SecretBait, Sturgeon))
                Count(AchievementType.Count_Fishing_2);
        }

        return (fish, count);
    }

    protected override void TellCatch(int fish, int count) => Run(FishingTipsOn(fish, WithRod, count));

    private void ReturnBait() => GameStore.BuyFishFood($"{BaitNow}", 1, pAutoSave: true);

    private static Vector3 Turn(float degrees) => new(0, 0, degrees);

    /// <summary>
    /// Expects the state Bite: SignMove gives up unless the state is Bite or Reeling, and Reeling
    /// is only set at the end.
    /// </summary>
    private IEnumerator MakeSign()
    {
        // The last turn's movement is endless, so it has to be stopped.
        Swinging.StopTweens();
        Swinging.LocalAngles = Turn(SignFrom);
        Run(SignMove());
        yield return Wait.Seconds(0.1f);
        fishing_state = FishingState.Reeling;
    }

    private IEnumerator SignMove()
    {
        if (fishing_state is not (FishingState.Bite or FishingState.Reeling))
            yield break;

        // Covers 26 degrees per second, one second each way.
        Swinging.TurnTo(Turn(SignTo), 1).Ease(Ease.Linear).Loop(-1, LoopMode.PingPong);
        yield return Wait.Seconds(1);
        Stir(Water.Still);
    }

    private IEnumerator MoveTarget2(float delay)
    {
        yield return Wait.Seconds(delay);
        Target.LocalAngles = Turn((float)Function.RandomDoubleNum(34, 56));
    }
}
