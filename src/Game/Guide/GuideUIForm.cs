using System.Numerics;
using Engine;
using QVFW;
using SkiaSharp;

namespace Gloabal;

/// <summary>
/// Darkens the screen but for the things that a guide speaks of, and lets the player tap only that. What can't be found after a while
/// is left out, so that nobody gets stuck.
/// <para>
/// <see cref="GuideCommand"/> opens the form once for a whole guide. It shows one step after the other, and calls <see cref="Await"/>
/// wherever the game has to do something before the next one. Each tick goes on with the step where it stands:
/// </para>
/// <list type="number">
/// <item>It may have to wait until all dialogs are closed (<see cref="begin"/>).</item>
/// <item>It waits for its delay (<see cref="secondsDue"/> below 0), and then searches its target.</item>
/// <item>It appears (<see cref="isShown"/>), and from then on hand, frame and words follow what they are about.</item>
/// </list>
/// <para>
/// Whenever a dialog of somebody else lies on top, the form hides and gives way to that (<see cref="GivesWay"/>).
/// </para>
/// </summary>
public sealed class GuideUIForm : BaseUIForm
{
    /// <summary>Seconds for which the target of a step is searched before the step is shown without it.</summary>
    private const float LongestSearch = 4;

    /// <summary>Seconds after which the guide no longer waits for the game.</summary>
    private const float LongestWait = 25;

    /// <summary>How long a thing that was carried about may take to land, before the player is told again to lift it.</summary>
    private const float TimeToLand = 1;

    private const float LettersPerSecond = 30;
    private const float BubbleWay = 60;

    /// <summary>
    /// The popups in which this guide has pointed at something, and the one from which it began. All others are closed before it goes on.
    /// </summary>
    private readonly HashSet<SceneObject> ownPopups = [];

    private GuideMap map = null!;
    private GuideShade shade = null!;
    private Group group = null!;
    private hand pointer = null!;
    private Button skip = null!;
    private Vector2 usualPlaceOfSkip;

    // The words, with who speaks them.
    private SceneObject bubble = null!;
    private Text words = null!;
    private SceneObject hint = null!;
    private Tween? typing;
    private float usualHeight;
    private float usualWidth;

    /// <summary>Null while the guide waits for the game.</summary>
    private GuideStep? step;
    private Action tapped = () => { };
    private Action left = () => { };
    private Action waitedLong = () => { };
    private float secondsAwaited;

    /// <summary>What the step begins with, while it waits for dialogs to be closed.</summary>
    private Action? begin;

    /// <summary>Seconds since the step was due, or since the player has closed what lay before it. Below 0 until the step is due.</summary>
    private float secondsDue;
    private bool isShown;
    private bool isPointing;
    private float lastCarried;
    private SceneObject? target;
    private WorksInGuide? wayOut;

    /// <summary>What the step is about besides the target. Each is null until it is there.</summary>
    private SceneObject?[] subjects = [];
    private string[] subjectNames = [];
    private readonly List<SKRect> subjectAreas = [];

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
        map = new GuideMap(shade);
        group = Object.GetOrAdd<Group>();
        pointer = Object.Need<hand>("click");
        skip = Object.Need<Button>("btn_skip");
        usualPlaceOfSkip = skip.Object.Rect!.Offset;
        bubble = Object.Need("Bubble");
        words = Object.Need<Text>("Bubble/Text");
        hint = Object.Need("Bubble/hint");
        usualHeight = bubble.LocalPosition.Y;
        usualWidth = bubble.Rect!.Width;

        PointerListener.Of(shade.Object).Clicked += e => OnTap(e.On(shade.Object));
        skip.AddClickMethod(() => left());
        if (Forms.FrontPopup is { } origin)
            ownPopups.Add(origin.Object);

        Clear();
    }

    /// <summary>
    /// Shows a step, once its time has come. A step with <see cref="GuideStep.play"/> lets the player act in the game itself: no tap here
    /// ends it, but the deed that <see cref="GuideCommand.Note"/> tells of.
    /// </summary>
    /// <param name="onTap">The player has tapped the target, or anywhere in a step without one.</param>
    /// <param name="onLeave">The player wants no more of the guide.</param>
    public void Show(GuideStep step, Action onTap, Action onLeave)
    {
        Clear();
        this.step = step;
        tapped = onTap;
        left = onLeave;
        secondsDue = -step.delay;
        lastCarried = float.NegativeInfinity;
        subjectNames = step.about.Split(',', StringSplitOptions.RemoveEmptyEntries);
        subjects = new SceneObject?[subjectNames.Length];

        words.Text = step.text;
        bubble.Rect!.SetWidth(usualWidth - step.aside);
        bubble.LocalPosition = bubble.LocalPosition with { X = step.aside / 2 };
        Object.Need<Image>("Bubble/head").Picture = World.Pictures.Load(step.who.Length > 0 ? step.who : "People/Guide");
    }

    /// <summary>
    /// Lets the step that <see cref="Show"/> was just called for begin only when all dialogs are closed, also the one that was open when
    /// the guide began. A step may darken the screen or move the camera, and a dialog would be seen in the middle of that.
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
        secondsAwaited = 0;
    }

    private void Clear()
    {
        step = null;
        begin = null;
        target = null;
        subjects = [];
        subjectAreas.Clear();
        GiveWay(false);

        typing?.Stop();
        pointer.hide();
        isPointing = false;
        bubble.ActiveSelf = false;
        hint.ActiveSelf = false;
        skip.Object.ActiveSelf = false;

        isShown = false;
        shade.Tint = SKColors.Transparent;
        shade.Hole = default;
        shade.Lit = [];
        shade.Focus = null;
        shade.IsOpen = false;
        shade.WayOut = default;
    }

    protected override void Tick()
    {
        if (step == null)
        {
            AwaitGame();
        }
        else if (begin != null)
        {
            AwaitEndOfDialogs(step, begin);
        }
        else
        {
            secondsDue += World.Time.Delta;
            if (secondsDue >= 0)
                Lead(step);
        }
    }

    private void AwaitGame()
    {
        // What opens meanwhile, such as a message, can be answered.
        GiveWay(IsInterrupted());

        secondsAwaited += World.Time.Delta;
        if (secondsAwaited > LongestWait)
            waitedLong();
    }

    private void AwaitEndOfDialogs(GuideStep step, Action start)
    {
        GiveWay(IsInterrupted());
        if (GivesWay)
            return;

        begin = null;
        secondsDue = -step.delay;
        start();
    }

    /// <summary>Shows the step as soon as its target is there, and from then on follows the target with the hand and the words.</summary>
    private void Lead(GuideStep step)
    {
        if (step.target.Length > 0 && target.Alive() is not { Active: true })
            target = FindOrReveal(step.target);
        if (PopupOf(target) is { } popup)
            ownPopups.Add(popup);

        GiveWay(IsInterrupted());

        if (!isShown)
        {
            if (GivesWay)
            {
                // The search begins anew once the player has answered.
                secondsDue = 0;
                return;
            }

            bool isMissing = step.target.Length > 0 && target == null;
            if (isMissing && secondsDue <= LongestSearch)
                return;

            Appear(step);
        }

        LightSubjects();
        PointAt(map.AreaOf(target));
        shade.Focus = target?.Get<GuideFocus>() is { } focus
            ? [.. focus.Things.Select(spot => map.FrameAround(spot.Place, spot.Thing))]
            : null;
        OpenWayOut();

        // Things of the world, unlike buttons, are carried about.
        if (step.play && target is { Rect: null } && World.Input.IsDown)
            lastCarried = secondsDue;

        ShowHand(step);

        // Whoever carries a thing about wants to see where to.
        bubble.ActiveSelf = step.text.Length > 0 && !IsCarried;
    }

    /// <summary>An entrance that waits in a drawer is shown by opening that, and found in a later tick.</summary>
    private SceneObject? FindOrReveal(string path)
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
        isShown = true;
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

    private void LightSubjects()
    {
        subjectAreas.Clear();
        var lit = new List<(SKRect, float)>();
        for (int i = 0; i < subjects.Length; i++)
        {
            if (subjects[i].Alive() is not { Active: true })
                subjects[i] = FindOrReveal(subjectNames[i]);

            var area = map.AreaOf(subjects[i]);
            if (area.IsEmpty)
                continue;

            subjectAreas.Add(area);

            lit.Add(map.ShapeOf(subjects[i]!));
        }

        shade.Lit = lit;
    }

    /// <summary>The button gives way downwards to what the player is to look at.</summary>
    private void PlaceSkip()
    {
        var rect = skip.Object.Rect!;
        rect.Offset = usualPlaceOfSkip;
        foreach (var subject in subjectAreas)
        {
            // In these areas y runs up, so that the bottom is the upper edge.
            var place = map.AreaOf(skip.Object);
            if (place.IntersectsWith(subject))
                rect.Offset -= new Vector2(0, place.Bottom - GuideMap.Margin - subject.Top);
        }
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

    /// <summary>A step may name a height at which the words cover nothing that the player is to look at.</summary>
    private void PlaceWords() =>
        bubble.LocalPosition = bubble.LocalPosition with { Y = step!.height != 0 ? step.height : FindHeightOfWords(step) };

    /// <summary>
    /// The first of several heights at which the words keep clear of the thing to tap and, where there is room, of what they are about.
    /// </summary>
    private float FindHeightOfWords(GuideStep step)
    {
        float half = bubble.Rect!.Height / 2;
        var screen = shade.Object.Rect!;
        float upperEdge = skip.Object.ActiveSelf ? map.PointOf(skip.Object, skip.Object.Rect!.Min).Y : screen.Max.Y;
        float lowest = screen.Min.Y + half + GuideMap.Margin;
        float highest = upperEdge - half - GuideMap.Margin;
        float usual = step.high ? -usualHeight : usualHeight;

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

    /// <summary>One thing may work during each guide, such as the way back to the cafe.</summary>
    private void OpenWayOut()
    {
        bool isFree = Forms.FrontPopup == null && wayOut.Alive() is { Object.Active: true };
        shade.WayOut = isFree ? map.AreaOf(wayOut!.Object) : default;
    }

    private bool IsCarried => secondsDue - lastCarried < TimeToLand;

    /// <summary>Lets the hand tap, or press and hold where the player is to hold something.</summary>
    private void ShowHand(GuideStep step)
    {
        // While the player acts, the hand shows only a deed. It is hidden as soon as the player follows it.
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

        if (step.play)
            pointer.hold();
        else
            pointer.click();

        PlaceHand(shade.Hole);
    }

    private void PlaceHand(SKRect hole)
    {
        pointer.Object.LocalPosition = new Vector3(hole.MidX, hole.MidY, 0);
        pointer.Surround(new Vector2(hole.Width, hole.Height) - new Vector2(2 * GuideMap.Margin));
    }

    /// <summary>The first tap of an impatient reader shows the whole text, the next one goes on.</summary>
    private void OnTap(Vector2 at)
    {
        if (step == null || !isShown)
            return;

        bool isTyping = typing is { IsRunning: true };
        if (step.play)
        {
            PointAgain();
        }
        else if (shade.HoleHas(at) || (shade.Hole.IsEmpty && !isTyping))
        {
            AudioComponent.PlayClipAtPoint(SoundAudioEnum.System_ClickSound);
            tapped();
        }
        else if (isTyping)
        {
            typing!.Complete();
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
