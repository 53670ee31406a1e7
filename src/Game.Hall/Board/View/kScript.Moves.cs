using System.Collections;
using System.Numerics;
using Engine;
using GameScene;
using SkiaSharp;

// The animations of a material that the player selects and moves: over free places, or floating in a bubble by a cat's skill. The wind
// moves it too, and what lands beside it pushes it.
public sealed partial class kScript
{
    private const string NoWay = "xxx", Guide = "guide", GoldenGlow = "Hex/Board/Glow/held", WhiteLight = "Hex/Board/Held/white";
    private const float FloatingTime = 1.6f, WindTime = 0.8f, WindEndTime = 1, Touched = 0.86f, Held = 1.12f;
    private const float BarringTurn = 16, BarringTime = 1, ClosedAfter = 1.2f; // when the cross of the refused move fades
    private const float LightTime = 0.25f, LightDelay = 0.05f; // the delay for each unit of the way

    // In steps of s. After its way, the material still trembles.
    private const int StepsAPlace = 5, StepsToRest = 15;

    private static readonly Bounce tapped = new(new(0.8f), new(1.2f, 1.1f), new(0.95f), new(1.05f), new(0.97f), new(1.03f, 1.02f), new(1));
    private static readonly Bounce tappedMark =
        new(new(0.4f), new(1.9f, 1.8f), new(0.7f), new(1.4f), new(0.9f), new(1.2f, 1.1f), new(MarkScale));

    private static readonly SKColor swapRing = new(82, 195, 255), chosenGlow = new(255, 242, 255);
    private static readonly PerWorld<long> lastSetOut = new(() => -1);

    /// <summary>Carries a material that floats.</summary>
    private SceneObject? bubble;

    private bool IsFloating => bubble != null;

    /// <summary>Shows at once that the material was touched.</summary>
    public void GiveWay()
    {
        if (body == null || IsFloating)
            return;

        float size = IsBasic ? kScale : 1;
        body.ScaleTo(new Vector3(size * Touched, size * Touched, 1), 0.05f).Ease(Ease.OutQuad);
        body.ScaleTo(new Vector3(size, size, 1), 0.2f).After(0.05f).Ease(Ease.OutBack);
    }

    /// <summary>Lifts a material that the player has selected. With the skill for leaps it floats.</summary>
    public void click()
    {
        Object.LocalPosition = default;
        Object.LocalAngles = default;
        isSelected = true;
        if (body != null)
            tapped.Play(body, kScale);

        tappedMark.Play(levelMark);
        if (lid != null)
            Choose(lid);

        // It comes forward at once. After a while it breathes.
        Object.ScaleTo(Held, 0.2f).Ease(Ease.OutBack);

        Run(clickie());
        if (Cell?.Grid.Cats.IsCanStartSkill(PetSkillEnum.Leap) == true)
            Floating();
    }

    private void Choose(SceneObject chosen)
    {
        highlight = Make(GlowOf(Type), chosen, chosen.Position);
        highlight.Name = Highlight;
        PictureOf(highlight).Source = GoldenGlow; // in its own colour it would look like those that go with it
        highlight.LocalPosition = new Vector3(0, 0.02f, -0.03f);
        EditAlpha(highlight, chosenGlow);
        highlight.FadeTo(1, 0.5f).From(0.2f).Ease(Ease.Linear).Loop(mode: LoopMode.PingPong);
        PutRing(highlight.Position);
    }

    // Lets a selected material grow and shrink, as if it were breathing.
    private IEnumerator clickie()
    {
        yield return Wait.Seconds(1);
        if (!isSelected)
            yield break;

        if (IsFloating)
        {
            body?.ScaleTo(new Vector3(0.8f, 0.8f, 1), 0.5f).Ease(Ease.Linear);
            levelMark.ScaleTo(new Vector3(0.8f, 0.8f, 1), 0.5f).Ease(Ease.Linear);
        }
        else
        {
            Object.ScaleTo(new Vector3(1.11f, 1.03f, 1), 0.5f).Ease(Ease.Linear).Loop(mode: LoopMode.PingPong);
            levelMark.ScaleTo(new Vector3(1.11f, 1.05f, 1), 0.5f).Ease(Ease.Linear).Loop(mode: LoopMode.PingPong);
        }
    }

    /// <summary>Marks the first of two materials that an item will exchange.</summary>
    public void click_swap()
    {
        var ring = PutRing(Object.Position);
        PictureOf(ring).Source = WhiteLight; // or its own colour would mix with the tint
        EditAlpha(ring, swapRing);
        ring.FadeTo(0.5f, 1).Ease(Ease.Linear).Loop(mode: LoopMode.PingPong);
    }

    public void click_swap_del() => RemoveRing();

    private SceneObject PutRing(Vector3 at)
    {
        var ring = Make(Ring, Object.Parent!, at with { Z = 0.3f });
        ring.Name = Ring;
        return ring;
    }

    /// <summary>Carries the material along a way, and returns the seconds that this takes.</summary>
    public float movek(IReadOnlyList<Vector3> path)
    {
        float seconds = Travel(path);

        // When many materials start in the same tick, only one sound is played.
        if (lastSetOut.Value != World.Time.Ticks)
            Sound(Type switch
            {
                MaterialEnum.Cheese => SoundAudioEnum.Material_CheeseMoveSound,
                MaterialEnum.Cookie => SoundAudioEnum.Material_CookieMoveSound,
                _ => SoundAudioEnum.Material_MoveSound,
            });

        lastSetOut.Value = World.Time.Ticks;
        return seconds;
    }

    /// <summary>Moves the material along a way, without a sound.</summary>
    internal float Travel(IReadOnlyList<Vector3> path)
    {
        PlayDefault();
        HightLight(false);
        DelGuide();
        RemoveRing();
        Run(move_ac([.. path.Select(point => point with { Z = Object.Position.Z })]));
        return ((StepsAPlace * path.Count) + StepsToRest) / s;
    }

    /// <summary>Removes the hands of a hint.</summary>
    public void DelGuide()
    {
        foreach (var cell in Cell?.Grid.cells ?? [])
            cell.Object?.Find(Guide)?.DestroyNow();
    }

    private IEnumerator move_ac(Vector3[] path)
    {
        Log.Debug("move");
        ShowTrail(true);
        Object.StopTweens();

        var cell = Object.Parent!;
        Object.MoveAlong(Array.ConvertAll(path, cell.ToLocal), StepsAPlace * path.Length / s).Ease(Ease.OutQuad);
        yield return Wait.Seconds(1 / s);
        Shake(GetAngle(path[^1], path[^2]), 1, 0.3f, 10);
        yield return Wait.Seconds(1);
        ShowTrail(false);
    }

    private static void Sound(string name) => AudioManager.Instance.PlaySoundAsync(name);

    /// <summary>Pushes the material, its lid and its mark to one of the six sides. Movements that are under way go on.</summary>
    /// <param name="bs">The strength of the push.</param>
    /// <param name="move">How far the whole material moves, as a share of the lid's way.</param>
    /// <param name="ttime">The length of the push, in steps of <see cref="s"/>.</param>
    public void Shake(int direction, float bs, float move, float ttime)
    {
        var way = GetMovePx(direction) * bs;
        lid?.NudgePosition(way, ttime / s, 10 / s);
        levelMark.NudgePosition(1.5f * way, ttime / s, ttime / s);
        Object.NudgePosition(way * move, ttime / s, ttime / s);
    }

    /// <summary>The side to which a push from b moves something at a. The sides are counted clockwise, from 1 at the upper right.</summary>
    public static int GetAngle(Vector3 a, Vector3 b)
    {
        float bearing = MathF.Atan2(b.X - a.X, b.Y - a.Y) * 180 / MathF.PI;
        int sixth = (int)(bearing / 60);

        // A push from straight below gives 180 degrees, which would be a seventh side.
        if (sixth == 3)
            return 1;

        return bearing > 0 ? sixth + 4 : sixth + 3;
    }

    public static Vector3 GetMovePx(int direction) => direction switch
    {
        1 => new(0.03f, 0.05f, 0),
        2 => new(0.08f, 0, 0),
        3 => new(0.03f, -0.05f, 0),
        4 => new(-0.03f, -0.05f, 0),
        5 => new(-0.08f, 0, 0),
        6 => new(-0.03f, 0.05f, 0),
        _ => default,
    };

    /// <summary>Shows that a material can't move to a place.</summary>
    public void Unmove(Vector3 target)
    {
        if (Object.Parent is not { } cell || cell.Find(NoWay) != null)
            return;

        var mark = Make("prohibit", cell, target);
        mark.Name = NoWay;

        float angle = angle_360(target, Object.Position);
        float gap = MathF.Max(0, Vector3.Distance(Object.Position, target) - 2.4f); // from one rim to the other
        var cross = mark.Need("x");
        var line = mark.Need("img2");
        mark.LocalAngles = new Vector3(0, 0, angle);
        line.Need("line").LocalScale = new Vector3(gap * 0.124f, 1, 1);

        cross.LocalAngles = new Vector3(0, 0, -angle);
        cross.LocalScale = new Vector3(0.1f, 0.1f, 1);
        cross.ScaleTo(1, 0.8f * speed).Ease(Ease.OutBounce);
        cross.FadeTo(0, 0.2f).After(1.2f).Ease(Ease.Linear);

        line.FadeTo(1, 0.2f).From(0.1f).Ease(Ease.Linear);
        line.MoveXTo(0.3f, 0.25f).Relative().Ease(Ease.OutQuad).Loop(mode: LoopMode.PingPong);
        line.FadeTo(0, 0.2f).After(0.8f).Ease(Ease.Linear);
        DestroyObj(mark, 1.5f);
    }

    /// <summary>The direction of the line between two points, in degrees.</summary>
    public static float angle_360(Vector3 from, Vector3 to) => MathF.Atan2(from.Y - to.Y, from.X - to.X) * 180 / MathF.PI;

    /// <summary>Removes an object after some seconds.</summary>
    public static void DestroyObj(SceneObject? obj, float time) => obj.Alive()?.Destroy(time);

    /// <summary>Shows that the material lies in another one's way.</summary>
    public void BarTheWay()
    {
        Object.ShakeTurn(new Vector3(0, 0, BarringTurn), BarringTime);
        MarkPlace(Barring, after: 0);
    }

    public void Close() => MarkPlace(Closed, ClosedAfter);

    public void Reopen()
    {
        Object.Parent?.Find(Barring)?.DestroyNow();
        Object.Parent?.Find(Closed)?.DestroyNow();
    }

    public void LightUp(Vector3 from) => MarkPlace(Open, Vector3.Distance(from, Object.Parent?.Position ?? from) * LightDelay);

    /// <summary>Lets a mark appear on the place, below what lies there.</summary>
    private void MarkPlace(string mark, float after)
    {
        if (Object.Parent is not { } cell || cell.Find(mark) != null)
            return;

        var made = Make(mark, cell, cell.Position with { Z = 0.3f });
        made.Name = mark;
        made.Get<Visual>()!.FadeTo(1, LightTime).After(after);
    }

    /// <summary>Lets the material float in a bubble.</summary>
    public void Floating()
    {
        if (IsFloating || body == null)
            return;

        Sound(SoundAudioEnum.Material_LeapSkillStartSound);
        bubble = Make("kbubble", Object, Object.Position);
        bubble.LocalPosition = new Vector3(0, 0, -2);
        var inside = bubble.Need("img");
        Lay(body, inside, 0.1f);
        Lay(levelMark, inside, -0.1f);
        bubble.Get<Timeline>()?.Play();
    }

    private static void Lay(SceneObject part, SceneObject under, float depth)
    {
        part.SetParent(under, keepPlace: false);
        part.LocalPosition = new Vector3(0, 0, depth);
    }

    /// <summary>Lets a floating material glide over the others, and lands it.</summary>
    public float FloatingMove(Vector3 target)
    {
        RemoveRing();
        Object.StopTweens();
        StopRoutines();
        DelGuide();
        Object.Position -= new Vector3(0, 0, 2.1f);
        Object.SlideTo(new Vector2(target.X, target.Y), 1.2f).Ease(Ease.OutQuart);
        Object.ScaleTo(new Vector3(1.3f, 1.3f, 1), 0.2f).Ease(Ease.OutQuad);

        if (bubble?.Find("y") is { } shadow)
        {
            shadow.SlideLocalTo(new Vector2(0.4f, -0.4f), 0.3f).Ease(Ease.OutSine);
            shadow.SlideLocalTo(new Vector2(0.14f, -0.17f), 0.3f).After(0.8f).Ease(Ease.OutSine);
        }

        Run(FloatingMoveIE());
        return FloatingTime;
    }

    private IEnumerator FloatingMoveIE()
    {
        yield return Wait.Seconds(1);
        Sound(SoundAudioEnum.Material_LeapSkillEndSound);
        bubble?.Find("lz2")?.Get<Particles>()?.Play();
        LeaveBubble();
        foreach (string part in (string[])["img", "y"])
            bubble?.Find(part)?.ActiveSelf = false;

        Object.ScaleTo(new Vector3(0.6f, 0.6f, 1), 0.1f).Ease(Ease.Linear);
        Object.ScaleTo(1, 0.5f).After(0.1f).Ease(Ease.OutElastic);
    }

    private void LeaveBubble()
    {
        Leave(body, kScale, 0);
        Leave(levelMark, MarkScale, MarkDepth);

        void Leave(SceneObject? part, float size, float depth)
        {
            if (part == null)
                return;

            part.StopTweens();
            Lay(part, Object, depth);
            part.LocalScale = new Vector3(size, size, 1);
        }
    }

    public void DelFloating()
    {
        if (!IsFloating)
            return;

        LeaveBubble();

        // The floating material was drawn in front of the others.
        Object.LocalPosition = Object.LocalPosition with { Z = 0 };
        bubble!.Destroy();
        bubble = null;
    }

    public float WindMove(Vector3 target)
    {
        Object.StopTweens();
        Object.Angles = default;

        // A material that has just landed may still be growing to its size.
        Object.LocalScale = Vector3.One;
        ShowTrail(false);
        Object.SlideTo(new Vector2(target.X, target.Y), 0.7f).Ease(Ease.InOutQuad);
        return WindTime;
    }

    /// <summary>Blows the material off the board. Where a track leads off, the track carries it.</summary>
    public float Wind_Del(HexCell? from)
    {
        ShowTrail(false);
        Object.StopTweens();
        Object.Angles = default;
        if (from?.Object.FindDeep("track")?.Find("wc") is { } band && Type is not (MaterialEnum.ColorBall or MaterialEnum.PauseOrgan))
        {
            SetChildMask(Object);
            Object.SetParent(band.Need("k"), keepPlace: true);
            Log.Debug($"====================={band.LocalAngles.Z}");
            band.Get<Timeline>()?.Replay();
        }

        return WindEndTime;
    }
}
