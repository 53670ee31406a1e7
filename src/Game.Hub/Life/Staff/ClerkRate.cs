using System.Numerics;
using Davo3VScene;
using Engine;
using Gloabal;
using QVFW;
using SkiaSharp;

/// <summary>
/// The badge of a clerk on the screen, which shows how far the work is. The work is faster while the player holds it down.
/// </summary>
public sealed class ClerkRate : Component
{
    private const string Icons = @"Davo3V\Textures\task\waiter\";
    private const float Pressed = 0.92f;
    private const int LevelOfAdverts = 8;
    private const float LongestTap = 0.35f;
    private const float ToastTime = 4;

    /// <summary>Who has helped so often needs no words for it any more, unless they tap again after they have seen the hand.</summary>
    private const int HelpsOfPractised = 10;

    private const float TimeToTapAgain = 5;

    private static readonly SKColor faded = new(255, 255, 255, 150);

    private SceneObject? clickHand;
    private AudioComponent? humming;

    /// <summary>Seconds of work that the job takes. <see cref="done"/> counts those that are behind it.</summary>
    private float limit = 20;

    private float done;
    private bool isPressed;
    private double pressedAt;
    private double shownHowAt = double.NegativeInfinity;
    private bool isHeld;
    private float slid;

    public enum ClerkRateMode { RateOff = 1, RateOn = 2, PressDown = 3, PressDownAndRateOver = PressDown }

    [NotASetting]
    public BarClerk3D? clerk { get; set; }

    /// <summary>Whether work is going on.</summary>
    [NotASetting]
    public bool cooking { get; private set; }

    /// <summary>
    /// Seconds of work that are done in a second. <see cref="speed_accelerating"/> holds while the player presses the badge.
    /// </summary>
    public float speed_normal { get; set; } = 1;

    public float speed_accelerating { get; set; } = 5;

    /// <summary>How far the badge slides away from the left edge of the screen while work is going on.</summary>
    public float slide { get; set; } = 20;

    // These are looked up only once, because they change in each frame.
    private Image Rate => field ??= Object.Need<Image>("rate");

    private SceneObject animation1 => field ??= Object.Need("animation1");

    private SceneObject animation2 => field ??= Object.Need("animation2");

    public void InitClerkRateData(int clerkType, int id)
    {
        SetClerkiconBG(id);
        if (clerkType == BarClerk3D.Waiter)
            SetClick1();
        else
            SetClick2();

        // So fast that the player needn't hold the badge for longer than about a second.
        speed_accelerating = clerkType == BarClerk3D.Waiter ? 30 : 5;
        Stop();
    }

    public void SetClerkiconBG(int id) =>
        Object.Need<Image>("clerkicon").Picture = GameFactory.GetAssetFactory().LoadSpriteResource(Icons, id.ToString());

    public void StartCooking(float seconds)
    {
        limit = seconds;
        done = 0;
        cooking = true;
        PanelOnClerkRateMode(ClerkRateMode.RateOn);

        // A player who pressed the badge before the work began needn't press it again.
        if (isPressed)
            Hold(true);
    }

    public void Stop()
    {
        if (isHeld)
            Hold(false);

        cooking = false;
        done = 0;
        PanelOnClerkRateMode(ClerkRateMode.RateOff);
    }

    /// <summary>Lets the player help the clerk at the door by holding the badge.</summary>
    public void SetClick1() => Bind(PressDown1, PressUp1);

    /// <summary>Lets the player help a cook by holding the badge, on which a guide may show a hand.</summary>
    public void SetClick2() => Bind(PressDown2, PressUp2);

    public void PanelOnClerkRateMode(ClerkRateMode mode)
    {
        bool isOn = mode != ClerkRateMode.RateOff;
        Object.Need("BG/rateBG").ActiveSelf = Object.Need("rate").ActiveSelf = isOn;

        // Faces have their full colour as long as they can be pressed, so that the player sees whom to help. The press itself shows in
        // their size and in sparks.
        Object.Need<Image>("clerkicon").Tint = Object.Need<Image>("BG/iconBg").Tint = isOn ? SKColors.White : faded;
        Object.Need("BG").LocalScale = Object.Need("clerkicon").LocalScale = new Vector3(mode == ClerkRateMode.PressDown ? Pressed : 1);
        float to = isOn ? slide : 0;
        Object.Rect!.Offset += new Vector2(to - slid, 0);
        slid = to;
    }

    /// <summary>Shows a hand that holds the badge, as a hint for the player.</summary>
    public void ClickHandOn()
    {
        clickHand = Object.Find("click");
        if (clickHand is { ActiveSelf: false })
        {
            clickHand.ActiveSelf = true;
            clickHand.Get<hand>()?.hold();
            clickHand.Get<hand>()?.Surround(Object.Need("clerkicon").Rect!.Size);
        }
    }

    public void ClickHandOff() => clickHand?.ActiveSelf = false;

    /// <summary>Advances the bar by a frame. While the player holds the badge, a full bar ends the work only when they let go.</summary>
    public void ClerkRateUpdate()
    {
        if (!cooking)
            return;

        done += World.Time.Delta * (isHeld ? speed_accelerating : speed_normal);
        if (done >= limit && !isHeld)
            RateOver(accelerated: false);

        ShowProgress();
    }

    protected override void Disabled()
    {
        isPressed = false;
        if (isHeld)
            Hold(false);
    }

    private static void PopUpAds()
    {
        if (KVX.Rule.ShopUnlock.Level >= LevelOfAdverts)
            KVX.Rule.Yard.CheckBusiness();
    }

    private void Bind(Action down, Action up)
    {
        var touches = PointerListener.Of(Object.Need("BG/iconBg"));
        touches.Clear();
        touches.Pressed += _ => down();
        touches.Released += _ => up();
    }

    private void PressDown1()
    {
        isPressed = true;
        pressedAt = World.Time.Real;
        if (cooking)
            Hold(true);
    }

    private void PressDown2()
    {
        PressDown1();
        if (isHeld)
            ClickHandOff();
    }

    private void PressUp1()
    {
        bool isTap = isPressed && World.Time.Real - pressedAt < LongestTap;
        isPressed = false;
        if (isTap && !CoinPile.TakeBeneath(World))
            ShowHowToHelp();
        if (!isHeld)
            return;

        Hold(false);
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Waiter_SpeedUpOver);
        if (done < limit)
            return;

        Object.Need<Particles>("animation3").Play();
        RateOver(accelerated: true);
        PopUpAds();
    }

    private void PressUp2()
    {
        if (isHeld && clickHand != null)
            ClickHandOn();

        PressUp1();
    }

    /// <summary>Shows that the badge has to be held. Beginners are also told, and so is who goes on tapping.</summary>
    internal void ShowHowToHelp()
    {
        PointingHand.PointAt(Object.Need("BG/iconBg"), isHeld: true);
        bool isPractised = ProxyCollection.taskProxy.GetStatisticsData(TaskType.Count_Reset_Waiter_SpeedUp).count >= HelpsOfPractised;
        bool isTappedAgain = World.Time.Real - shownHowAt < TimeToTapAgain;
        shownHowAt = World.Time.Real;
        if ((isTappedAgain || !isPractised) && !ToastAnimTool2.IsTipShown)
            ToastAnimTool2.ShowTip(UIManager.GetInstance().UICanvas.Object, "店员忙的时候，按住头像帮一把", ToastTime);
    }

    private void Hold(bool isOn)
    {
        isHeld = isOn;
        humming?.Stop();
        humming = isOn ? AudioComponent.PlayAudio(Object, SoundAudio3DEnum.Waiter_SpeedUpBegin, AudioLoopEnum.Loop) : null;
        clerk.Alive()?.SpeedUp(isOn);
        if (Object.Alive() == null)
            return;

        PanelOnClerkRateMode(isOn ? ClerkRateMode.PressDown : ClerkRateMode.RateOn);
        ShowProgress();
    }

    private void ShowProgress()
    {
        Rate.FillAmount = Math.Min(done / limit, 1);
        animation1.ActiveSelf = isHeld;
        bool isFull = isHeld && done >= limit;
        if (isFull && !animation2.ActiveSelf)
            AnimationUtil.Swell(animation2, by: 0.5f);

        animation2.ActiveSelf = isFull;
    }

    private void RateOver(bool accelerated)
    {
        Stop();
        ClickHandOff();
        clerk.Alive()?.RateOver(accelerated);
    }
}
