using System.Numerics;
using Engine;
using QVFW;
using SkiaSharp;

namespace Gloabal;

/// <summary>
/// Darkens the screen but for the things that a guide speaks of, and lets the player tap only that. What can't be found after a while
/// is left out, so that nobody gets stuck.
/// </summary>
public sealed class GuideUIForm : BaseUIForm
{
    private const float Patience = 4;
    private const float LongestWait = 25;
    private const float Margin = 18;
    private const float SizeInWorld = 240;
    private const float EdgeOfScreen = 10;
    private const float LettersPerSecond = 30;
    private const float BubbleWay = 60;
    private const float HandLength = 200;

    /// <summary>How long a thing that was carried about may take to land, before the player is told again to lift it.</summary>
    private const float TimeToLand = 1;

    /// <summary>
    /// The popups in which this guide has pointed at something, and the one from which it began. All others are closed before it goes on.
    /// </summary>
    private readonly HashSet<SceneObject> ownPopups = [];
    private readonly List<SKRect> subjectAreas = [];
    private readonly List<SKRect> litAreas = [];

    private GuideShade shade = null!;
    private Group group = null!;
    private SceneObject bubble = null!;
    private SceneObject hint = null!;
    private Button skip = null!;
    private hand pointer = null!;
    private Text words = null!;
    private Tween? typing;
    private GuideStep? step;
    private SceneObject? target;
    private WorksInGuide? wayOut;

    /// <summary>What the step is about besides the target. Each is null until it is there.</summary>
    private SceneObject?[] subjects = [];
    private string[] subjectNames = [];
    private Action tapped = () => { };
    private Action left = () => { };
    private Action waitedLong = () => { };

    /// <summary>What the step begins with, while it waits for dialogs to be closed.</summary>
    private Action? begin;
    private bool isPointing;

    /// <summary>Seconds since the step was due, or since the form has waited for the game. Below 0 until the step is due.</summary>
    private float time;
    private float carriedAt;
    private float usualHeight;
    private float usualWidth;
    private Vector2 usualPlaceOfSkip;

    private static UIManager Forms => UIManager.GetInstance();

    /// <summary>Whether another dialog lies on top, which is to be answered first. The guide is hidden meanwhile.</summary>
    [NotASetting]
    public bool GivesWay { get; private set; }

    protected override void InitForm()
    {
        CurrentUIType.UIForms_Type = UIFormType.Tip;
        CurrentUIType.UIForms_ShowMode = UIFormShowMode.Normal;
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.Pentrate;
        shade = Object.Need<GuideShade>("Shade");
        group = Object.GetOrAdd<Group>();
        bubble = Object.Need("Bubble");
        words = Object.Need<Text>("Bubble/Text");
        usualHeight = bubble.LocalPosition.Y;
        usualWidth = bubble.Rect!.Width;
        hint = Object.Need("Bubble/hint");
        skip = Object.Need<Button>("btn_skip");
        usualPlaceOfSkip = skip.Object.Rect!.Offset;
        pointer = Object.Need<hand>("click");
        PointerListener.Of(shade.Object).Clicked += e => OnTap(e.On(shade.Object));
        skip.AddClickMethod(() => left());
        if (Forms.FrontPopup is { } origin)
            ownPopups.Add(origin.Object);

        Clear();
    }

    /// <summary>Shows a step, once its time has come.</summary>
    /// <param name="onTap">The player did what the step asks for.</param>
    /// <param name="onLeave">The player wants no more of the guide.</param>
    public void Show(GuideStep step, Action onTap, Action onLeave)
    {
        Clear();
        this.step = step;
        tapped = onTap;
        left = onLeave;
        time = -step.delay;
        carriedAt = float.NegativeInfinity;
        words.Text = step.text;
        bubble.Rect!.SetWidth(usualWidth - step.aside);
        bubble.LocalPosition = bubble.LocalPosition with { X = step.aside / 2 };
        subjectNames = step.about.Split(',', StringSplitOptions.RemoveEmptyEntries);
        subjects = new SceneObject?[subjectNames.Length];
        Object.Need<Image>("Bubble/head").Picture = World.Pictures.Load(step.who.Length > 0 ? step.who : "People/Guide");
    }

    /// <summary>
    /// Lets the step begin only when all dialogs are closed, also the one that was open when the guide began. A step may darken the screen
    /// or move the camera, and a dialog would be seen in the middle of that.
    /// </summary>
    public void BeginAfterDialogs(Action begin)
    {
        ownPopups.Clear();
        this.begin = begin;
    }

    /// <summary>Keeps the screen still until the game calls for the next step. One that forgets to is not waited for for ever.</summary>
    public void Await(Action onLongWait)
    {
        Clear();
        waitedLong = onLongWait;
        time = 0;
    }

    private void Clear()
    {
        step = null;
        begin = null;
        target = null;
        GiveWay(false);
        typing?.Stop();
        pointer.hide();
        isPointing = false;
        bubble.ActiveSelf = hint.ActiveSelf = skip.Object.ActiveSelf = false;
        subjects = [];
        subjectAreas.Clear();
        litAreas.Clear();
        shade.Hole = default;
        shade.Focus = null;
        shade.IsOpen = false;
        shade.WayOut = default;
        shade.Tint = SKColors.Transparent;
    }

    protected override void Tick()
    {
        time += World.Time.Delta;

        if (step == null)
            AwaitGame();
        else if (begin != null)
            AwaitEndOfDialogs(begin);
        else if (time >= 0)
            Lead(step);
    }

    private void AwaitGame()
    {
        // What opens meanwhile, such as a message, can be answered.
        GiveWay(IsInterrupted());
        if (time > LongestWait)
            waitedLong();
    }

    private void AwaitEndOfDialogs(Action start)
    {
        GiveWay(IsInterrupted());
        if (GivesWay)
            return;

        begin = null;
        time = -step!.delay;
        start();
    }

    /// <summary>Shows the step as soon as its target is there, and from then on follows the target with the hand and the words.</summary>
    private void Lead(GuideStep step)
    {
        if (step.target.Length > 0 && target.Alive() is not { Active: true })
            target = FindShown(step.target);
        if (PopupOf(target) is { } popup)
            ownPopups.Add(popup);

        GiveWay(IsInterrupted());

        if (!IsSeen)
        {
            if (GivesWay)
            {
                // The search begins anew once the player has answered.
                time = 0;
                return;
            }

            bool isMissing = step.target.Length > 0 && target == null;
            if (isMissing && time <= Patience)
                return;

            Appear(step);
        }

        LightSubjects();
        PointAt(AreaOf(target));
        shade.Focus = target?.Get<GuideFocus>() is { } focus ? [.. focus.Things.Select(FrameAround)] : null;
        OpenWayOut();

        // Things of the world, unlike buttons, are carried about.
        if (step.play && target is { Rect: null } && World.Input.IsDown)
            carriedAt = time;

        ShowHand(step);

        // Whoever carries a thing about wants to see where to.
        bubble.ActiveSelf = step.text.Length > 0 && !IsCarried;
    }

    private bool IsSeen => shade.Tint.Alpha > 0;

    private bool IsCarried => time - carriedAt < TimeToLand;

    /// <summary>An entrance that waits in a drawer is shown by opening that.</summary>
    private SceneObject? FindShown(string path)
    {
        if (World.Find(path) is { Active: true } found)
            return found;

        EntranceDrawer.Reveal(path);
        return null;
    }

    private static SceneObject? PopupOf(SceneObject? thing)
    {
        var layer = Forms.PopUpTrans;
        while (thing != null && thing.Parent != layer)
            thing = thing.Parent;

        return thing;
    }

    /// <summary>
    /// Whether a popup that the guide doesn't speak of lies on top, such as an offer or the question whether to leave. It is answered
    /// first.
    /// </summary>
    private bool IsInterrupted() => Forms.FrontPopup?.Object is { Active: true } front && !ownPopups.Contains(front);

    private void GiveWay(bool gives)
    {
        GivesWay = gives;
        group.Alpha = gives ? 0 : 1;
        group.CatchesPointer = !gives;
        group.Interactive = !gives;

        // The back key would close the dialog that the next step points at.
        WinTool.enableEsc = gives;
    }

    private void Appear(GuideStep step)
    {
        wayOut = World.FindAny<WorksInGuide>();

        // The stage stays in sight while somebody talks about it, or the player acts on it.
        byte darkness = target?.Get<GuideFocus>() != null || target == null ? (byte)0x14
            : step.play ? (byte)0x38
            : (byte)0x80;
        shade.Tint = new SKColor(0x3a, 0x24, 0x18, darkness);
        shade.IsOpen = step.play;
        skip.Object.ActiveSelf = step.skip.Length > 0;
        LightSubjects();
        PlaceSkip();
        if (step.text.Length == 0)
            return;

        bubble.ActiveSelf = true;
        PlaceWords();
        hint.ActiveSelf = target == null;
        typing = words.TypeOut(LettersPerSecond);
        bubble.LocalScale = new Vector3(0.8f);
        bubble.ScaleTo(1, 0.3f).Ease(Ease.OutBack);
    }

    /// <summary>Where a thing is on the shade, with some room around it. Empty when it isn't to be seen.</summary>
    private SKRect AreaOf(SceneObject? shown)
    {
        if (shown == null)
            return default;

        SKRect area;
        if (shown.Rect is { } rect)
        {
            var (low, high) = (ToShade(shown, rect.Min), ToShade(shown, rect.Max));
            area = new SKRect(low.X, low.Y, high.X, high.Y);
        }
        else if (shown.Get<Sprite>() is { } sprite && PointOnShade(sprite, sprite.Bounds.Left, sprite.Bounds.Bottom) is { } low
            && PointOnShade(sprite, sprite.Bounds.Right, sprite.Bounds.Top) is { } high)
        {
            area = new SKRect(low.X, low.Y, high.X, high.Y);
        }
        else if (MiddleOnScreen(shown) is { } middle)
        {
            var at = ToShade(middle);
            area = SKRect.Create(at.X, at.Y, 0, 0);
            area.Inflate(MathF.Max(SizeInWorld / 2, HalfWidthOnScreen(shown)), SizeInWorld / 2);
        }
        else
        {
            return default;
        }

        area.Inflate(Margin, Margin);
        return area;
    }

    /// <summary>A thing of the world has its middle where the player taps it; its own place may be the floor below.</summary>
    private Vector2? MiddleOnScreen(SceneObject thing) => thing.Get<BoxCollider>() is { } box
        ? World.DrawOrder.OnScreen(thing, thing.ToWorld(box.Centre))
        : World.DrawOrder.CenterOnScreen(thing);

    /// <summary>Of the box that takes the taps on a thing of the world; 0 without one.</summary>
    private float HalfWidthOnScreen(SceneObject thing) =>
        thing.Get<BoxCollider>() is { } box
            && World.DrawOrder.OnScreen(thing, thing.ToWorld(box.Centre + new Vector3(box.Size.X / 2, 0, 0))) is { } edge
            ? MathF.Abs(edge.X - MiddleOnScreen(thing)!.Value.X)
            : 0;

    /// <summary>Where a point of a picture in the world is on the shade; null outside the screen.</summary>
    private Vector2? PointOnShade(Sprite sprite, float x, float down)
    {
        var point = sprite.Object.ToWorld(new Vector3(x, -down, 0) / World.PixelsPerUnit);
        return World.DrawOrder.OnScreen(sprite.Object, point) is { } at ? ToShade(at) : null;
    }

    private Vector2 ToShade(Vector2 onScreen) =>
        (Object.GetAbove<Canvas>()?.Camera ?? World.DrawOrder.Overlay).PointOn(shade.Object, onScreen);

    private Vector3 ToShade(SceneObject from, Vector2 point) => shade.Object.ToLocal(from.ToWorld(new Vector3(point, 0)));

    private void LightSubjects()
    {
        subjectAreas.Clear();
        litAreas.Clear();
        for (int i = 0; i < subjects.Length; i++)
        {
            if (subjects[i].Alive() is not { Active: true })
                subjects[i] = FindShown(subjectNames[i]);

            var area = AreaOf(subjects[i]);
            if (area.IsEmpty)
                continue;

            subjectAreas.Add(area);

            // A light rim around a card would look like a sheet that lies behind it.
            area.Inflate(-Margin, -Margin);
            litAreas.Add(area);
        }

        shade.Lit = litAreas;
    }

    /// <summary>Lets the player tap an area, and moves the hand and the words to it.</summary>
    private void PointAt(SKRect hole)
    {
        if (hole == shade.Hole)
            return;

        shade.Hole = hole;
        if (hole.IsEmpty)
            return;

        if (isPointing)
            PlaceHand(hole);

        PlaceWords();
    }

    /// <summary>The button gives way downwards to what the player is to look at.</summary>
    private void PlaceSkip()
    {
        var rect = skip.Object.Rect!;
        rect.Offset = usualPlaceOfSkip;
        foreach (var subject in subjectAreas)
        {
            // In these areas y runs up, so that the bottom is the upper edge.
            var place = AreaOf(skip.Object);
            if (place.IntersectsWith(subject))
                rect.Offset -= new Vector2(0, place.Bottom - Margin - subject.Top);
        }
    }

    /// <summary>A step may name a height at which the words cover nothing that the player is to look at.</summary>
    private void PlaceWords() =>
        bubble.LocalPosition = bubble.LocalPosition with { Y = step!.height != 0 ? step.height : FindHeightOfWords() };

    /// <summary>
    /// The first of several heights at which the words keep clear of the thing to tap and, where there is room, of what they are about.
    /// </summary>
    private float FindHeightOfWords()
    {
        float half = bubble.Rect!.Height / 2;
        var screen = shade.Object.Rect!;
        float lowest = screen.Min.Y + half + Margin;
        float highest = (skip.Object.ActiveSelf ? ToShade(skip.Object, skip.Object.Rect!.Min).Y : screen.Max.Y) - half - Margin;
        float usual = step!.high ? -usualHeight : usualHeight;

        // In these areas y runs up, so that the bottom is the upper edge.
        var hole = shade.Hole;
        float aboveHole = hole.Bottom + half + BubbleWay;
        float belowHole = hole.Top - half - BubbleWay;
        float[] heights = hole.IsEmpty
            ? [usual, -usual, lowest, highest]
            : [usual, aboveHole, belowHole, -usual, lowest, highest];

        var subject = SKRect.Empty;
        foreach (var part in subjectAreas)
            subject = subject.IsEmpty ? part : SKRect.Union(subject, part);

        var clearOfHole = heights.Where(y => y >= lowest && y <= highest && IsClearOf(hole, y, BubbleWay));
        var clearOfBoth = clearOfHole.Where(y => IsClearOf(subject, y, 0));
        return clearOfBoth.Concat(clearOfHole).Append(aboveHole).First();

        bool IsClearOf(SKRect area, float y, float way) =>
            area.IsEmpty || MathF.Abs(area.MidY - y) >= (area.Height / 2) + half + way;
    }

    private SKRect FrameAround((Vector2 Place, SceneObject? Thing) spot)
    {
        float usual = SizeInWorld / World.PixelsPerUnit;
        var area = spot.Thing.Alive() is { } thing && Replica.AreaOf(thing) is { } seen
            ? seen
            : SKRect.Create(spot.Place.X - (usual / 2), spot.Place.Y - (usual / 2), usual, usual);

        var camera = World.DrawOrder.SortedCameras[0];
        var low = ToShade(camera.WorldToScreen(new Vector3(area.Left, area.Top, 0)).AsVector2());
        var high = ToShade(camera.WorldToScreen(new Vector3(area.Right, area.Bottom, 0)).AsVector2());
        var frame = new SKRect(low.X, low.Y, high.X, high.Y);
        frame.Inflate(Margin, Margin);

        var screen = shade.Object.Rect!;
        return SKRect.Intersect(frame, new SKRect(screen.Min.X + EdgeOfScreen, screen.Min.Y, screen.Max.X - EdgeOfScreen, screen.Max.Y));
    }

    private void OpenWayOut()
    {
        bool isFree = Forms.FrontPopup == null && wayOut.Alive() is { Object.Active: true };
        shade.WayOut = isFree ? AreaOf(wayOut!.Object) : default;
    }

    /// <summary>Lets the hand tap, or press and hold where the player is to hold something.</summary>
    private void ShowHand(GuideStep step)
    {
        // In a step that is played, the hand shows only a deed. It is hidden while the player follows it.
        bool isFollowed = World.Input.IsDown || IsCarried;
        bool isWanted = !shade.Hole.IsEmpty && (!step.play || (step.until.Length > 0 && !isFollowed));
        if (isWanted == isPointing)
            return;

        isPointing = isWanted;

        if (!isWanted)
        {
            pointer.hide();
            return;
        }

        PlaceHand(shade.Hole);

        if (step.play)
            pointer.hold();
        else
            pointer.click();
    }

    /// <summary>Off the middle, so that the hand doesn't hide what it shows; from above where there is no room below.</summary>
    private void PlaceHand(SKRect hole)
    {
        bool isLow = hole.MidY < shade.Object.Rect!.Min.Y + HandLength;
        var aside = new Vector3(hole.Width / 6, -hole.Height / 5, 0);

        // A hand from above leans to the left, and would leave the screen there.
        if (isLow && hole.MidX < shade.Object.Rect.Min.X + HandLength)
            aside.X *= -1;

        pointer.Object.LocalPosition = new Vector3(hole.MidX, hole.MidY, 0) + (isLow ? -aside : aside);
        pointer.Object.LocalAngles = new Vector3(0, 0, isLow ? 180 : 0);
    }

    /// <summary>The first tap of an impatient reader shows the whole text, the next one goes on.</summary>
    private void OnTap(Vector2 at)
    {
        if (step == null || !IsSeen)
            return;

        if (step.play)
        {
            PointAgain();
        }
        else if (shade.HoleHas(at) || (shade.Hole.IsEmpty && typing is not { IsRunning: true }))
        {
            AudioComponent.PlayClipAtPoint(SoundAudioEnum.System_ClickSound);
            tapped();
        }
        else if (typing is { IsRunning: true })
        {
            typing.Complete();
        }
        else
        {
            PointAgain();
        }
    }

    /// <summary>Answers a tap beside the thing that the player is to touch.</summary>
    private void PointAgain()
    {
        foreach (var sign in new[] { pointer.Object, bubble })
        {
            sign.StopTweens();
            sign.LocalScale = Vector3.One;
            sign.PunchScale(new Vector3(0.12f), 0.4f, 4);
        }
    }

    /// <summary>While it is hidden, the back key is free.</summary>
    public override void Hiding(bool isDestroy)
    {
        if (!isDestroy)
            GiveWay(true);

        base.Hiding(isDestroy);
    }

    /// <summary>
    /// The scene may end below a step, as when a dialog on top leads elsewhere. The rest makes no sense there. A guide that waits goes on
    /// in a later scene, and the back key is free until then.
    /// </summary>
    protected override void UnInitForm()
    {
        if (step != null)
            GuideCommand.Forget();

        WinTool.enableEsc = true;
    }
}
