using System.Collections;
using System.Numerics;
using ClientDefine;
using Engine;
using KVX;
using SkiaSharp;
using static KVX.ResourceManager;

namespace Review;

// A turn with the rod: cast, wait for the bite, then fill the gauge by pulling when the needle is on the target.
public sealed partial class FishingDialog
{
    private const float BiteAfter = 2, BiteLasts = 2;
    private const float Hooked = 20, Landed = 100;
    private const float Drain = 0.3f, DrainEvery = 8 / 60f;
    private const int RanFishStoleBait = 30; // of 99

    private static readonly (float Within, float Gain, string Word, SKColor Edge, string Sound)[] Judgements =
    [
        (0.5f, 50, "完美!", 0xffe5595f, SoundAudioEnum.Fish_PerfectSound),
        (1.35f, 30, "不错!", 0xffe08a2a, SoundAudioEnum.Fish_GoodSound),
        (2.5f, 10, "差一点", 0xff4f8a3a, SoundAudioEnum.Fish_BadSound),
        (float.MaxValue, -10, "没拉住", 0xff66707c, SoundAudioEnum.Fish_MissSound),
    ];

    private Routine? step;
    private AudioManager? reelSound;
    private double drainedAt;

    /// <summary>In how many of 100 catches the helping cat adds a second fish.</summary>
    public int mXiaoYangSkillPro { get; set; } = 20;

    /// <summary>How far the fish is reeled in: at 0 it is lost, at 100 landed.</summary>
    public float fishingDeg { get; private set; }

    /// <summary>Until then no bait is lost.</summary>
    private static bool HasLandedOne => !Instance.PlayerCatData4!.isFirstFishingSuccess;

    protected override void LateTick()
    {
        if (fishing_state != State.Reeling || World.Time.Now - drainedAt < DrainEvery - 0.001) return;
        drainedAt = World.Time.Now;
        FishDeg(-Drain);
    }

    /// <summary>Each step of the turn ends the one before.</summary>
    private void Begin(IEnumerator next)
    {
        step?.Stop();
        EndPulse();
        step = Run(next);
    }

    private IEnumerator WaitForGetFish()
    {
        fishing_state = State.Busy;
        Spend(AchievementType.Count_Fishing, SoundAudioEnum.Fish_SwingRodSound);
        Run(Pond.Cast());
        yield return Wait.Seconds(1.41f);
        // A bite that isn't answered costs nothing: the next fish comes by.
        while (true)
        {
            Pond.AwaitBite();
            yield return Wait.Seconds(0.42f);
            fishing_state = State.Waiting;
            yield return Wait.Seconds(BiteAfter);
            fishing_state = State.Bite;
            Play(SoundAudioEnum.Fish_FishBiteSound);
            Pond.Bite();
            MainButton.Parent!.ScaleTo(1.05f, 0.1f).Loop(-1, LoopMode.PingPong);
            yield return Wait.Seconds(BiteLasts);
            fishing_state = State.Busy;
            EndPulse();
        }
    }

    private void EndPulse()
    {
        MainButton.Parent!.StopTweens();
        MainButton.Parent!.LocalScale = Vector3.One;
    }

    private void PullEarly() => Begin(FishingFail(isBaitStolen: HasLandedOne && Function.GetRandomNum(0, 98) < RanFishStoleBait));

    private IEnumerator StartReeling()
    {
        (fishing_state, fishingDeg) = (State.Pulling, 0);
        Play(SoundAudioEnum.Fish_OnePullSound);
        reelSound = AudioManager.Instance;
        reelSound.PlaySoundAsync(SoundAudioEnum.Fish_IsFishingSound, isPlayOneAtSametime: true, loop: true);
        Pond.Hook();
        Dial.ShowForRod(35);
        FishDeg(Hooked);
        yield return Wait.Seconds(0.1f);
        (fishing_state, drainedAt) = (State.Reeling, World.Time.Now);
    }

    private void JudgeToInTarget()
    {
        float off = MathF.Abs(Dial.Needle - Dial.Target);
        var judgement = Judgements.First(row => off < row.Within);
        Play(judgement.Sound);
        Dial.ShowWord(judgement.Word, judgement.Edge);
        Begin(SignTheFront(isHit: judgement.Gain > 0));
        FishDeg(judgement.Gain);
    }

    private IEnumerator SignTheFront(bool isHit)
    {
        fishing_state = State.Pulling;
        Play(SoundAudioEnum.Fish_OnePullSound);
        Dial.HoldNeedle(true);
        Pond.Pull();
        yield return Wait.Seconds(0.5f);
        if (isHit) Dial.Target = (float)Function.RandomDoubleNum(34, 56);
        Dial.HoldNeedle(false);
        fishing_state = State.Reeling;
    }

    private void FishDeg(float fishDeg)
    {
        fishingDeg = Math.Clamp(fishingDeg + fishDeg, 0, Landed);
        Dial.Fill(fishingDeg / Landed, 0.3f);
        if (fishingDeg <= 0) Begin(FishingFail(isBaitStolen: HasLandedOne));
        else if (fishingDeg >= Landed) Begin(FishingSuccess());
    }

    private IEnumerator FishingFail(bool isBaitStolen)
    {
        if (isBaitStolen) After(1.5f, () => Notice.Say("鱼儿偷走了你的鱼饵!"));
        else GameStore.BuyFishFood($"{BaitNow}", 1, true);
        return FishingFinish(SoundAudioEnum.Fish_DefeatMiaoSound);
    }

    // The fish is the player's at once, so that leaving while it is shown loses nothing.
    private IEnumerator FishingSuccess()
    {
        int fish = GetRandomFish(BaitNow), count = Owns(HelpingCat) && Function.IsInRate(mXiaoYangSkillPro) ? 2 : 1;
        Instance.PlayerCatData4!.isFirstFishingSuccess = false;
        Instance.SavePlayerCat4Data();
        GameStore.BuyFish($"{fish}", count, true);
        if ((BaitNow, fish) == (2, 5)) GameRule.Task.MakeStatistics(AchievementType.Count_Fishing_1, 1);
        if ((BaitNow, fish) == (4, 10)) GameRule.Task.MakeStatistics(AchievementType.Count_Fishing_2, 1);
        Run(GetFish(fish, count));
        return FishingFinish(SoundAudioEnum.Fish_SuccessMiaoSound);
    }

    private IEnumerator GetFish(int fish, int count)
    {
        yield return Wait.Seconds(1.25f);
        var picture = Pond.Dangle(Ware.Fish.PictureOf($"{fish}"));
        yield return Wait.Seconds(0.75f);
        Play(SoundAudioEnum.Fish_FishMoveingInWaterSound);
        yield return Wait.Seconds(1.5f);
        Play(SoundAudioEnum.Fish_FishEnteringWarehouseSound);
        Run(FishInBag(picture, fish, count));
    }

    private IEnumerator FishingFinish(string miao)
    {
        fishing_state = State.Busy;
        Pond.DrawIn(0.5f);
        yield return Wait.Seconds(0.5f);
        EndReelSound();
        Play(SoundAudioEnum.Fish_PullRodSound);
        Run(Pond.LiftOut());
        yield return Wait.Seconds(0.3f);
        Dial.Hide();
        yield return Wait.Seconds(0.7f);
        Play(miao);
        yield return Wait.Seconds(2.6f);
        BaitsNumDisplay();
        fishing_state = Ready;
    }

    private void EndReelSound()
    {
        reelSound.Alive()?.StopSound();
        reelSound = null;
    }
}
