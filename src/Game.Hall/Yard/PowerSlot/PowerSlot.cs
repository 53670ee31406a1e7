using System.Collections;
using System.Numerics;
using Engine;
using KVX;

/// <summary>
/// The prototype of the fishing game. A mark moves along a slot while a fish is on the hook, and each press counts by how near the mark is
/// to the target. It needs neither dialog nor save: everything is in its scene.
/// </summary>
public sealed partial class PowerSlot : Component
{
    private const int Hooked = 20, Landed = 100, Kinds = 9;

    private Vector3 powerLeft, powerRight;
    private SceneObject? secondRipple;
    private float fishingDeg;
    private bool isSecondOver = true;

    [NotASetting]
    public bool isFishing { get; private set; }

    /// <summary>Whether the rod can be cast.</summary>
    [NotASetting]
    public bool canFish { get; set; }

    /// <summary>The difficulty. The higher it is, the smaller is the target.</summary>
    [NotASetting]
    public float level { get; set; }

    /// <summary>Shows how far the fish is pulled in.</summary>
    public Text FishingDegree { get; set; } = null!;

    public Text laGan { get; set; } = null!;

    /// <summary>Moves along with <see cref="Floats"/>.</summary>
    public SceneObject Ripples { get; set; } = null!;

    public SceneObject Ripple { get; set; } = null!;

    public SceneObject Floats { get; set; } = null!;

    public SceneObject Float { get; set; } = null!;

    public SceneObject FrontSight { get; set; } = null!;

    public SceneObject Target { get; set; } = null!;

    /// <summary>The bubble around <see cref="FishingDegree"/>.</summary>
    public SceneObject FishingDegree2 { get; set; } = null!;

    public SceneObject FishingRod { get; set; } = null!;

    public SceneObject FishingLine { get; set; } = null!;

    /// <summary>Shows the catches.</summary>
    public SceneObject Fishs { get; set; } = null!;

    /// <summary>The start of the second after which the fish wins something back.</summary>
    [NotASetting]
    public float TimeStart { get; private set; }

    /// <summary>How much of that second has passed.</summary>
    [NotASetting]
    public float timeOne { get; private set; }

    private float TargetWidth => 3 / level;

    private Fishs Catches => Fishs.Get<Fishs>()!;

    /// <summary>Casts the rod, or pulls on the line.</summary>
    public void OnClick()
    {
        if (isFishing)
        {
            Judge();
        }
        else if (canFish)
        {
            canFish = canNet = false;
            ShowDegree(Hooked);
            Run(WaitForFishing());
        }
    }

    protected override void Started()
    {
        isFishing = false;
        isNet = false;
        canFish = true;
        canNet = true;
        powerLeft = new Vector3(-3, -4, 0);
        powerRight = new Vector3(4.25f, -4, 0);
        level = 2;
        ShowSlot(false);
        Float.ActiveSelf = FishingLine.ActiveSelf = false;
    }

    protected override void Tick()
    {
        if (!isFishing)
            return;

        float now = (float)World.Time.Now;
        if (isSecondOver)
        {
            TimeStart = now;
            isSecondOver = false;
        }

        timeOne = now - TimeStart;
        if (timeOne <= 1 + (Clock.Step / 2))
            return;

        FishDeg(-3);
        isSecondOver = true;
    }

    private static void Cue(SceneObject actor, string trigger) => actor.Get<Animator>()!.SetTrigger(trigger);

    private static void Switch(SceneObject actor, string parameter, bool isOn) => actor.Get<Animator>()!.SetBool(parameter, isOn);

    private void Judge()
    {
        float distance = MathF.Abs(FrontSight.LocalPosition.X - Target.LocalPosition.X);
        float width = Target.LocalScale.X;
        Run(SignTheFront());
        if (distance < 0.4f * width)
        {
            Run(MakeTarget(0));
            FishDeg(70);
            return;
        }

        FishDeg(distance < 0.7f * width ? 10 : -10);
    }

    private void FishDeg(int change)
    {
        ShowDegree(Math.Clamp(fishingDeg + change, 0, Landed));
        if (fishingDeg <= 0)
            FishingFail();
        else if (fishingDeg >= Landed)
            FishingSuccess();
    }

    private void ShowDegree(float degree)
    {
        fishingDeg = degree;
        FishingDegree.Text = $"{degree}%";
    }

    private void FishingFail()
    {
        Run(FishingFinish());
        canNet = true;
    }

    private void FishingSuccess()
    {
        Run(FishingFinish());
        GetFish();
    }

    private void GetFish()
    {
        Catches.GetFish();
        Fishs.Get<Sprite>()!.Source = Catches.fishs[Catches.getFish];
    }

    private IEnumerator WaitForFishing()
    {
        laGan.Text = "拉 杆";
        Float.ActiveSelf = FishingLine.ActiveSelf = true;
        Float.LocalPosition = Float.LocalPosition with { X = 0 };
        Switch(FishingRod, "Fishing", true);
        Cue(Float, "drop");
        yield return Wait.Seconds(0.8f);
        Cue(Float, "dropFinish");

        float bite = (float)Function.RandomDoubleNum(2, 5);
        MoveFloats(new Vector3(-1, 1, 0), bite);
        yield return Wait.Seconds(bite);
        Switch(FishingRod, "Fishing", false);
        Switch(FishingRod, "FishingRodGetFish", true);
        Cue(Float, "getFish");
        yield return Wait.Seconds(0.2f);
        isFishing = true;
        Cue(Float, "getFishFinish");
        Switch(Ripple, "Fishing", true);
        yield return Wait.Seconds(0.5f);

        // The fish may have been lost or landed by now.
        if (!isFishing)
            yield break;

        ShowSlot(true);
        secondRipple = Ripple.Clone(Ripples);
        secondRipple.LocalPosition = default;
        Switch(secondRipple, "Fishing", true);
        Run(PowerSlotMove());
        Run(FloatAndRipplesMove());
    }

    private void ShowSlot(bool isShown) => FrontSight.ActiveSelf = Target.ActiveSelf = FishingDegree2.ActiveSelf = isShown;

    private void MoveFloats(Vector3 to, float seconds)
    {
        foreach (var group in (SceneObject[])[Ripples, Floats])
            group.MoveLocalTo(to, seconds).Ease(Ease.Linear);
    }

    private IEnumerator PowerSlotMove()
    {
        yield return Wait.Seconds(0);
        FrontSight.LocalPosition = powerLeft;
        FrontSight.MoveLocalTo(powerRight, 1).Ease(Ease.Linear).Loop(-1, LoopMode.PingPong);
        Float.MoveXTo(powerRight.X, 1).Ease(Ease.Linear).Loop(-1, LoopMode.PingPong);
    }

    private IEnumerator FloatAndRipplesMove()
    {
        while (isFishing)
        {
            float seconds = (float)Function.RandomDoubleNum(2, 4);
            MoveFloats(new Vector3((float)Function.RandomDoubleNum(-3, 3), (float)Function.RandomDoubleNum(-2, 1), 0), seconds);
            yield return Wait.Seconds(seconds);
        }
    }

    /// <summary>Stops all movement for a moment after a press.</summary>
    private IEnumerator SignTheFront()
    {
        var ground = Object.Root.FindDeep("FrontSightBG")!.Get<Sprite>()!;
        ground.Order = 4;
        World.Tweens.PauseAll(true);
        yield return Wait.Seconds(0.3f);
        World.Tweens.PauseAll(false);
        ground.Order = 1;
    }

    /// <param name="place">0 for a random place, 1 for the place where the net catches.</param>
    private IEnumerator MakeTarget(int place)
    {
        yield return Wait.Seconds(0.3f);
        float margin = TargetWidth * 0.7f;
        float x = place switch { 0 => (float)Function.RandomDoubleNum(powerLeft.X + margin, powerRight.X - margin), 1 => 3, _ => 0 };
        Target.LocalScale = new Vector3(TargetWidth, 1, 1);
        Target.LocalPosition = new Vector3(x, powerLeft.Y, 0);
    }

    private IEnumerator FishingFinish()
    {
        // The float's own movement is stopped too, or it would go on between the turns.
        foreach (var moving in (SceneObject[])[Ripples, FrontSight, Floats, Float])
            moving.StopTweens();

        FrontSight.LocalPosition = new Vector3(0, powerLeft.Y, 0);
        isFishing = false;
        fishingDeg = Hooked;
        Switch(FishingRod, "FishingRodGetFish", false);
        Switch(Ripple, "Fishing", false);
        secondRipple?.Destroy();
        Cue(Float, "fishingFinish");
        yield return Wait.Seconds(2);
        canFish = true;
        Cue(Float, "over");
        Fishs.Get<Sprite>()!.Source = "";
    }
}
