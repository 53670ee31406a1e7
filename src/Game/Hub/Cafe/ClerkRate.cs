/*
 * Counts the work on a dish and shows it as a filling bar, with a press on the badge making it go
 * faster. StartCooking sets the length and turns the bar on, and each call of Advance adds time to
 * done. Unheld work finishes inside Advance; held work waits for PressUp, so the two paths report
 * different values to the clerk's CookingOver. Created must have run first, because the other
 * methods use the parts it looks up.
 */
using Engine;
using Gloabal;
using QVFW;
using SkiaSharp;

/// <summary>The badge of a cook on the screen: how far the dish is. Held down, it speeds the work up.</summary>
public sealed class ClerkRate : Component
{
    private const string Icons = @"Davo3V\Textures\task\waiter\";
    private const float Out = -80;
    private const float In = -60;

    private static readonly SKColor faded = new(255, 255, 255, 150);

    private SceneObject Rate = null!;
    private SceneObject rateBg = null!;
    private Image icon = null!;
    private Image back = null!;
    private SceneObject? clickHand;
    private AudioComponent? humming;
    private float limit = 20;
    private float done;
    private bool isHeld;

    public enum ClerkRateMode { RateOff = 1, RateOn = 2, PressDown = 3 }

    [NotASetting]
    public BarClerk3D? clerk { get; set; }

    /// <summary>Whether something is being made.</summary>
    [NotASetting]
    public bool cooking { get; set; }

    /// <summary>Seconds of work a second, while nobody helps.</summary>
    public float speed_normal { get; set; } = 1;

    /// <summary>
    /// Replaces speed_normal while held, it isn't added to it. With the defaults, a dish of 20
    /// takes 20 seconds alone, 4 seconds held, or 10 alone and then 2 held.
    /// </summary>
    public float speed_accelerating { get; set; } = 5;

    public void SetClerkiconBG(int id) => icon.Picture = GameFactory.GetAssetFactory().LoadSpriteResource(Icons, id.ToString());

    public void StartCooking(float seconds)
    {
        (limit, done, cooking) = (seconds, 0, true);
        PanelOnClerkRateMode(ClerkRateMode.RateOn);
    }

    /// <summary>Lets the player help by holding the badge.</summary>
    public void SetClick2()
    {
        var touches = PointerListener.Of(Object.Need("BG/iconBg"));
        // Cleared first so that a second call doesn't stack a second pair of handlers on the same
        // badge.
        touches.Clear();
        touches.Pressed += _ => PressDown();
        touches.Released += _ => PressUp();
    }

    public void PanelOnClerkRateMode(ClerkRateMode mode)
    {
        bool isOn = mode != ClerkRateMode.RateOff;
        rateBg.ActiveSelf = Rate.ActiveSelf = isOn;
        icon.Tint = back.Tint = mode == ClerkRateMode.PressDown ? SKColors.White : faded;
        var rect = Object.Rect!;
        // The badge moves to X -80 while its bar shows and back to -60 when it is off; Y is kept.
        rect.Offset = rect.Offset with { X = isOn ? Out : In };
    }

    /// <summary>Shows how the badge is held.</summary>
    public void ClickHandOn()
    {
        clickHand = Object.Find("click");
        if (clickHand is { ActiveSelf: false })
        {
            clickHand.ActiveSelf = true;
            clickHand.Get<hand>()?.hold();
        }
    }

    /// <summary>Goes on by a tick. What is held becomes ready when it is let go.</summary>
    public void Advance()
    {
        if (cooking)
        {
            done += World.Time.Delta * (isHeld ? speed_accelerating : speed_normal);
            // While the badge is held, done may run past limit without finishing; PressUp settles
            // it.
            if (done >= limit && !isHeld)
            {
                Finish(accelerated: false);
            }
        }
        // Capped at 1 because a held dish goes on counting. After Finish, done is 0 and the bar is
        // empty.
        Rate.Get<Image>()!.FillAmount = Math.Min(done / limit, 1);
    }

    protected override void Created()
    {
        Rate = Object.Need("rate");
        rateBg = Object.Need("BG/rateBG");
        icon = Object.Need<Image>("clerkicon");
        back = Object.Need<Image>("BG/iconBg");
    }

    /// <summary>
    /// A disabled badge may get no release, so the hold and its looping sound end here. The dish
    /// itself stays unfinished.
    /// </summary>
    protected override void Disabled() => Release();

    private void PressDown()
    {
        if (!cooking) return;
        isHeld = true;
        humming = AudioComponent.PlayAudio(Object, SoundAudio3DEnum.Waiter_SpeedUpBegin, AudioLoopEnum.Loop);
        PanelOnClerkRateMode(ClerkRateMode.PressDown);
        clickHand?.ActiveSelf = false;
    }

    private void PressUp()
    {
        // A press while nothing cooks sets no hold, so its release must end here without a sound
        // or a mode change.
        if (!isHeld) return;
        Release();
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Waiter_SpeedUpOver);
        if (done >= limit)
        {
            Finish(accelerated: true);
            return;
        }
        PanelOnClerkRateMode(ClerkRateMode.RateOn);
        // clickHand is set once ClickHandOn has found it, so the hint returns only where it was
        // asked for before.
        if (clickHand != null)
        {
            ClickHandOn();
        }
    }

    private void Release()
    {
        isHeld = false;
        humming?.Stop();
        humming = null;
    }

    /// <summary>
    /// The state is reset before the clerk is told, so a dish started from within CookingOver would
    /// keep its own values.
    /// </summary>
    private void Finish(bool accelerated)
    {
        (cooking, done) = (false, 0);
        PanelOnClerkRateMode(ClerkRateMode.RateOff);
        clerk.Alive()?.CookingOver(accelerated);
    }
}
