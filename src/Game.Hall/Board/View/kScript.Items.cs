/*
 * Plays what an item does to a material, how an organ's sign leaves its place, and how a tapped
 * ball changes colour. The Tool methods only start a routine and return its seconds at once, so a
 * caller has to wait that long before it builds on the result. Each routine makes its effect first
 * and lets ItemTime pass before its last changes. The steps share body, lid and levelMark, and
 * body and lid can be null.
 */
using System.Collections;
using System.Numerics;
using Engine;
using GameScene;

// The animations of items that are used on a material, and of organs and colour balls that are tapped.
public sealed partial class kScript
{
    private const float ItemTime = 1, SwapTime = 1.7f, PauseTime = 0.5f, EffectDepth = -4;

    private static readonly Bounce upgraded = new(new(1.2f, 1.1f), new(0.95f), new(1));
    /// <summary>
    /// Both mark bounces end on MarkScale, so the mark is left at its resting size.
    /// </summary>
    private static readonly Bounce upgradedMark = new(new(1.9f, 1.8f), new(0.7f), new(MarkScale));
    private static readonly Bounce swappedMark = new(new(1.3f), new(0.7f), new(MarkScale));

    // The picture of each colour on the ball's lid, and the colour before it.
    private static readonly Dictionary<MaterialEnum, (string Front, string Fading)> ballColours = new()
    {
        [MaterialEnum.ColorBall] = ("img1", "img4"),
        [MaterialEnum.ColorBallZodizi] = ("img2", "img1"),
        [MaterialEnum.ColorBallWater] = ("img3", "img2"),
        [MaterialEnum.ColorBallMilk] = ("img4", "img3"),
    };

    public float Tool_upgrade()
    {
        Run(Tool_upgrade_ac());
        return ItemTime;
    }

    public float Tool_clean()
    {
        Run(Tool_clean_ac());
        return ItemTime;
    }

    /// <summary>
    /// The 0.7 seconds beyond ItemTime leave room for the bounces that start when the routine's
    /// wait ends. Without a partner of this class, only this material is animated.
    /// </summary>
    public float Tool_swap(ICellView? other)
    {
        Run(Tool_swap_ac(other as kScript));
        return SwapTime;
    }

    /// <summary>Moves the organ's sign to the middle of the board, and removes the organ.</summary>
    public float click_Pause(Vector3 target)
    {
        // A second call finds no body and changes nothing, but still returns the usual seconds.
        if (body is not { } organ)
            return PauseTime;

        organ.SetParent(Board, keepPlace: true);
        organ.GetOrAdd<suicide>().time = 2;
        organ.Get<Timeline>()?.Play();
        Show(levelMark, sprites, 0);
        organ.Find("gg")?.SlideTo(new Vector2(target.X, target.Y), PauseTime).Ease(Ease.Linear);
        body = null;
        lid = null;
        return PauseTime;
    }

    public void Edit_type(int type)
    {
        Content.SetType(type);
        CloseFullBox();
        if (!ballColours.TryGetValue(Type, out var colour) || lid == null)
            return;

        // All four pictures go to the back and get their tint again, because an earlier change
        // left one of them faded out.
        foreach (var (front, _) in ballColours.Values)
        {
            var image = lid.Need(front);
            image.StopTweens();
            image.LocalPosition = new Vector3(0, 0, 20);
            PictureOf(image).Tint = plain;
        }

        // The old colour lies just in front of the new one and fades, which uncovers it. For
        // ColorBallWater, img3 lies at -0.1 and img2 fades at -0.2.
        var now = lid.Need(colour.Front);
        var before = lid.Need(colour.Fading);
        now.LocalPosition = new Vector3(0, 0, -0.1f);
        before.LocalPosition = new Vector3(0, 0, -0.2f);
        PictureOf(before).FadeTo(0, 0.5f).Ease(Ease.Linear);
        Pulse(Type != MaterialEnum.ColorBall);
        lid.LocalAngles = default;
        lid.TurnTo(new Vector3(0, 0, -720), 0.5f).Ease(Ease.OutCubic);
    }

    private IEnumerator Tool_upgrade_ac()
    {
        var effect = MakeTool(0, EffectDepth);
        yield return Wait.Seconds(ItemTime);
        // The level rises when the seconds returned by Tool_upgrade are over; the effect stays
        // half a second longer.
        SetCellLevel(Content.Level + 1);
        if (body != null)
            upgraded.PlayCalmly(body, kScale);

        upgradedMark.PlayCalmly(levelMark);
        yield return Wait.Seconds(0.5f);
        effect.Destroy();
    }

    private IEnumerator Tool_clean_ac()
    {
        MakeTool(1, EffectDepth).GetOrAdd<suicide>().time = 2;
        yield return Wait.Seconds(ItemTime);
        // This only shrinks the view out of sight. Content isn't touched here.
        Object.LocalScale = new Vector3(0.001f, 0.001f, 1);
    }

    private IEnumerator Tool_swap_ac(kScript? other)
    {
        MakeTool(2, EffectDepth / 2).GetOrAdd<suicide>().time = 2;
        // The shrinking ends after 27/60 = 0.45 seconds, well before the wait is over.
        Object.ScaleTo(new Vector3(0.001f, 0.001f, 1), 17f / 60).After(10f / 60).Ease(Ease.InQuad);
        yield return Wait.Seconds(ItemTime);
        // The partner's whole object bounces back to full size here, not this one's. It may have
        // gone during the wait, so it is checked only now.
        if (other.Alive() is { } comes)
            upgraded.PlayCalmly(comes.Object);

        swappedMark.PlayCalmly(levelMark);
    }

    /// <summary>
    /// The effect hangs on the parent, so it doesn't shrink with Object. Object must have a parent.
    /// </summary>
    private SceneObject MakeTool(int tool, float depth) => Make($"ToolPfb{tool}", Object.Parent!, Object.Position with { Z = depth });

    /// <summary>
    /// Needs a body. Switching off leaves both parts still at full size.
    /// </summary>
    private void Pulse(bool isOn)
    {
        // A ball that was tapped while it landed is put down.
        Object.LocalPosition = default;
        Object.LocalAngles = default;
        foreach (var (part, size) in ((SceneObject?, float)[])[(Object, 1), (body!.Find("y"), 1.05f)])
        {
            if (part == null)
                continue;

            // Ends the earlier endless loop, which would otherwise go on beside the new one.
            part.StopTweens();
            part.LocalScale = Vector3.One;
            if (!isOn)
                continue;

            part.LocalScale = new Vector3(0.95f, 0.95f, 1);
            part.ScaleTo(new Vector3(size, size, 1), 0.3f).Ease(Ease.Linear).Loop(mode: LoopMode.PingPong);
        }
    }
}
