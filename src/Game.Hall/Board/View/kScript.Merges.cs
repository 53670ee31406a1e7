using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;
using GameScene;
using SkiaSharp;

// The animations of compositions, in which materials merge into one of a higher level, and of materials that burst, crumble or appear.
//
// A composition begins with playh on the material that stays. It swells (play_b) while the others go one after another (play_d): each
// shrinks on its place, and only the mark of its level flies over. Then the material that stays gets its new mark, and bounces. Meanwhile
// a text announces extra levels, stars fly to the cat, and the neighbours are pushed aside.
//
// The others free their places on the board when they have gone (destroyk). So what the board does next has to wait for the seconds that
// playh returns, and these are never less than MergedGone.
public sealed partial class kScript
{
    private const float MergeStep = 0.03f, MergeEnd = 0.6f, MergedGone = 0.35f, Shrinking = 0.12f, HopTime = 0.05f;

    /// <summary>Materials that are closer to each other than this lie side by side.</summary>
    private const float Near = 2;

    private const string MarkName = "ss", NextMarkName = "st";

    private const string Numbers = "零一两三四五六七八";
    private const float RibbonWidth = 450;

    private static readonly Bounce risen =
        new(new(0.95f), new(1.2f, 1.1f), new(0.97f), new(1.05f), new(0.99f), new(1.03f, 1.02f), new(1));
    private static readonly Bounce risenMark =
        new(new(0.8f), new(1.5f, 1.4f), new(0.9f), new(1.3f), new(0.98f), new(1.2f, 1.1f), new(MarkScale));
    private static readonly Bounce copied = new(new(1.2f, 1.1f), new(0.95f), new(1.05f), new(0.97f), new(1.03f, 1.02f), new(1));
    private static readonly Bounce copiedMark = new(new(1.2f), new(0.7f), new(1.1f), new(0.8f), new(1.05f), new(MarkScale));

    /// <summary>The words that appear when four or more materials are composed.</summary>
    public string[] hj_img { get; set; } = [];

    /// <summary>The pictures of a bomb's burst. Only the first is shown.</summary>
    public string[] skinimg { get; set; } = [];

    /// <summary>Merges materials into this one, which rises to the level L, and pushes those beside them.</summary>
    public float playh(IReadOnlyList<ICellView> ks, int L, IReadOnlyList<ICellView> added, int power)
    {
        var merged = ks.OfType<kScript>().ToList();
        int rise = L - Content.Level;
        float seconds = TakeIn(merged, L, rise - 1, power);
        Sound(SoundAudioEnum.Material_ComposeSound);
        if (rise >= 2)
            Praise(merged.Count, rise - 1);

        PushNeighbours(merged);
        return seconds;
    }

    /// <summary>The same as <see cref="playh"/>: the type changes nothing.</summary>
    public float playh2(IReadOnlyList<ICellView> ks, int L, IReadOnlyList<ICellView> added, int type, int power) =>
        playh(ks, L, added, power);

    /// <summary>Plays a composition without its effects on the rest of the board.</summary>
    /// <param name="more">The number of extra levels, which a text announces.</param>
    internal float TakeIn(List<kScript> merged, int level, int more, int power)
    {
        PlayDefault();
        foreach (var view in merged)
            view.Content.IsPlaying = true;
        if (more > 0)
            AC_Added(more);
        if (power > 0)
            SendStars(power);

        Show(nextMark, sprites, Type == MaterialEnum.WhiteEgg ? 0 : level);
        nextMark.LocalScale = new Vector3(0.001f, 0.001f, 1);
        Run(play_b(merged));
        Flash(0.1f, SplashOf(Type) ?? SplashOf(MaterialEnum.Water));
        Content.SetLevel(level);
        return (merged.Count * MergeStep) + MergeEnd;
    }

    // Announces the extra levels.
    private void AC_Added(int count)
    {
        var at = Object.Position;
        var shadow = Make("added_pfb", Board, at + new Vector3(0.2f, 0.1f, -1.4f));
        var label = Make("added_pfb", Board, at + new Vector3(0, 0.3f, -1.5f));

        // The sparkles are made before the label shrinks. Otherwise growing back would move them far away.
        Make("added_p", label, at - new Vector3(0, 0, 1.4f));
        EditAlpha(shadow, SKColors.Black.WithAlpha(38));

        foreach (var text in (ReadOnlySpan<SceneObject>)[shadow, label])
        {
            text.Get<WorldText>()!.Text = $"+{count}";
            text.LocalScale = new Vector3(0.1f, 0.1f, 1);
            text.ScaleTo(new Vector3(1.2f, 1.2f, 1), 0.6f).Ease(Ease.OutElastic);
            text.MoveYTo(0.5f, 0.8f).Relative().Ease(Ease.OutQuad);
            text.ScaleTo(new Vector3(0.001f, 0.001f, 1), 0.2f).After(0.7f).Ease(Ease.OutCirc);
            text.Destroy(1);
        }
    }

    // Lets stars fly to the cat's bar, for the power that the composition gives.
    private void SendStars(int power)
    {
        if (Cell?.Grid.Cats.GetSkillCatGameObject() is not { } cat)
            return;

        int energy = Cell.Grid.Cats.GetPower();
        var from = Object.Position;
        for (int i = 0; i < power; i++)
        {
            var star = Make("du/particle/TrailingStars", Board, from);
            var to = cat.FindDeep(string.Create(CultureInfo.InvariantCulture, $"power_pg_spr{energy + i}"))?.Position
                ?? new Vector3(cat.Position.X - 1, cat.Position.Y + 1.5f, -0.1f);
            float bow = RandomMethod.getRandomNum(0, 300) / 100f;
            Vector3[] way = [from, new(to.X + bow, (to.Y + from.Y) / 2, 0), to];
            star.MoveAlong(Array.ConvertAll(way, point => Board.ToLocal(point with { Z = HexGrid.cellZ - 0.1f })), 0.7f, curved: true)
                .After(0.1f * i).Ease(Ease.OutQuad);
            star.GetOrAdd<suicide>().time = (0.1f * i) + 1;
        }
    }

    // Takes in one merged material after another, and then rises to the new level.
    private IEnumerator play_b(List<kScript> merged)
    {
        var places = merged.ConvertAll(view => view.Object.Position);
        for (int i = 0; i < merged.Count; i++)
        {
            if (i <= 5)
                body?.ScaleTo(new Vector3(1.2f, 1.2f, 1), 0.2f + (0.03f * i)).Ease(Ease.OutCirc);

            merged[i].play_d(Object, places);
            yield return Wait.Seconds(speed * MergeStep);
        }

        if (body == null)
            yield break;

        var glow = Make(string.Create(CultureInfo.InvariantCulture, $"du/k_ac/h_guang_{Content.Type}"), Object, Object.Position);
        glow.LocalPosition = new Vector3(0, 0, -1);
        ChangeMarks();
        ShowRichness();
        yield return Wait.Seconds(speed * 0.2f);
        risen.Play(body, kScale);
        risenMark.Play(levelMark);
        body.SlideLocalTo(default, 0.2f).Ease(Ease.OutSine);
        yield return Wait.Seconds(1);
        Show(nextMark, sprites, 0);
    }

    /// <summary>Lets the mark of the new level take the place of the old one.</summary>
    private void ChangeMarks()
    {
        PictureOf(levelMark).FadeTo(0, speed * 0.3f).Ease(Ease.Linear);
        levelMark.ScaleTo(new Vector3(1.5f, 1.5f, 1), speed * 0.3f).Ease(Ease.Linear);
        nextMark.ScaleTo(new Vector3(1.5f, 1.5f, 1), speed * 0.1f).After(0.1f).Ease(Ease.Linear);
        levelMark.Name = NextMarkName;
        nextMark.Name = MarkName;
        (levelMark, nextMark) = (nextMark, levelMark);
    }

    /// <summary>Plays how this material merges into another one.</summary>
    /// <param name="places">The positions of the materials that merge together with this one.</param>
    public void play_d(SceneObject result, IReadOnlyList<Vector3> places)
    {
        PlayDefault();
        if (body != null)
        {
            Flash(1, SplashOf(Type));
            var target = Flat(result.Position);
            float hop = HopNearer(target, places);
            Run(play_d_ac(target, hop));
            body.ScaleTo(new Vector3(0.1f, 0.1f, 1), Shrinking).After(MergedGone - Shrinking).Ease(Ease.InQuad);
        }

        After(MergedGone, destroyk);
    }

    /// <summary>Lets a material that isn't beside the target hop to the nearest place that is. Returns the seconds of the hop.</summary>
    private float HopNearer(Vector2 target, IReadOnlyList<Vector3> places)
    {
        var own = Flat(Object.Position);
        if (Vector2.Distance(own, target) < Near)
            return 0;

        var beside = places.Select(Flat).Where(place => Vector2.Distance(place, target) < Near).ToList();
        if (beside.Count == 0)
            return 0;

        Object.SlideTo(beside.MinBy(place => Vector2.Distance(place, own)), HopTime).Ease(Ease.Linear);
        return HopTime;
    }

    private static Vector2 Flat(Vector3 place) => new(place.X, place.Y);

    // Lets the level's mark fly into the result.
    private IEnumerator play_d_ac(Vector2 target, float delay)
    {
        yield return Wait.Seconds(delay);
        levelMark.SlideTo(target, 0.2f).Ease(Ease.OutSine);
        PictureOf(levelMark).FadeTo(0, 0.15f).Ease(Ease.Linear);
        levelMark.ScaleTo(new Vector3(0.001f, 0.001f, 1), 0.2f).Ease(Ease.OutSine);
    }

    // Frees the material's place.
    private void destroyk()
    {
        Cell?.ClearCell(isCleaerEffect: false, isClearMapEffect: false);
        Content.IsPlaying = false;
        PlayDefault();
    }

    private void Flash(float behind, SKColor? colour)
    {
        var flash = Make("baiguang", Board, Object.Position + new Vector3(0, 0, behind));
        if (colour != null)
            EditAlpha(flash, colour.Value);
    }

    private static SKColor? SplashOf(MaterialEnum type) => type switch
    {
        MaterialEnum.Zodizi => new(255, 115, 0),
        MaterialEnum.Water => new(0, 235, 255),
        MaterialEnum.Milk => new(255, 250, 153),
        _ => null,
    };

    // Two materials merged into this one are the usual three of a kind. The extra levels are told as well, as players wonder about them.
    // Eggs have no levels.
    private void Praise(int merged, int more)
    {
        string chain = Cell?.isContinuity == true ? "连击！" : "";
        string levels = Type == MaterialEnum.WhiteEgg ? "" : $"，多升{Numbers[more]}级";
        if (merged != 2)
            Shout("hj_pfb", chain + hj_img.ElementAtOrDefault(Math.Clamp(merged - 3, 0, 5)) + levels);
        else if (Type != MaterialEnum.WhiteEgg)
            Shout("lj_pfb", null);

        After(0.05f, ps);
    }

    private void Shout(string template, string? words)
    {
        // A chain composes again while the last words are still there. They make room, as nobody can read two banners in one place.
        foreach (var earlier in Board.Children.Where(child => child.Name is "hj_pfb(Clone)" or "lj_pfb(Clone)").ToList())
            earlier.Destroy();

        var banner = Make(template, Board, new Vector3(0, -1, -5));
        if (words == null)
            return;

        foreach (string part in (string[])["img", "yimg"])
        {
            var text = banner.Need<WorldText>(part);
            text.Text = words;
            text.FontSize = Math.Min(text.FontSize, RibbonWidth / words.Length);
        }
    }

    private void ps() => Sound(SoundAudioEnum.Material_ComposeContinueSound);

    private void PushNeighbours(List<kScript> merged)
    {
        var own = Flat(Object.Position);
        foreach (var cell in Cell?.Grid.cells ?? [])
        {
            if (cell.kuaiChild is not kScript { body: not null, Content.IsPlaying: false } view || view == this)
                continue;

            var place = Flat(view.Object.Position);
            var pusher = Vector2.Distance(place, own) < Near
                ? this
                : merged.Find(other => Vector2.Distance(place, Flat(other.Object.Position)) < Near);
            if (pusher == null)
                continue;

            view.Object.LocalPosition = default;
            view.Shake(GetAngle(view.Object.Position, pusher.Object.Position), 1, 1, 15);
        }
    }

    /// <summary>Shows the burst of a bomb.</summary>
    public float pop(IReadOnlyList<ICellView> cleared)
    {
        Show(explosion, skinimg, 1);
        explosion.StopTweens();
        explosion.LocalScale = new Vector3(0.4f, 0.4f, 1);
        explosion.FadeTo(1, 0);
        explosion.ScaleTo(new Vector3(1.2f, 1.2f, 1), 0.2f).Ease(Ease.OutCubic);
        explosion.FadeTo(0, 0.05f).After(0.15f).Ease(Ease.Linear);
        return 0.5f;
    }

    /// <summary>Lets a colour ball burst in its colour.</summary>
    public float blast()
    {
        string? burst = Type switch
        {
            MaterialEnum.ColorBallZodizi => "lz1",
            MaterialEnum.ColorBallWater => "lz2",
            MaterialEnum.ColorBallMilk => "lz3",
            _ => null,
        };
        if (burst != null && body?.Find(burst) is { } drops)
        {
            drops.SetParent(Object.Parent, keepPlace: true);
            drops.Get<Particles>()?.Play();
            DestroyObj(drops, 2);
        }

        return 0.8f;
    }

    /// <summary>Pushes a material away from a colour ball that bursts.</summary>
    public void BlastShake(Vector3 centre) => Shake(GetAngle((body ?? Object).Position, centre), 1, 2, 15);

    /// <summary>Lets a cookie crumble.</summary>
    public void AC_Biscuits()
    {
        var crumbs = Make("du/particle/Biscuits", Object.Parent!, Object.Position);
        crumbs.LocalPosition = new Vector3(0, 0, -1);
        int seed = RandomMethod.getRandomNum(1, 1000);
        foreach (var part in crumbs.Children)
            part.Get<Particles>()?.Seed = part.Name is "p1" or "p2" ? seed : seed + 13;

        crumbs.Get<Particles>()?.Play();
        DestroyObj(crumbs, 2);
    }

    public void BreakCover()
    {
        if (Content.Effect <= CellContent.LastWithoutMaterial)
            return;

        string pieces = string.Create(CultureInfo.InvariantCulture, $"break{Content.Effect}");
        DestroyObj(Make(pieces, Board, Object.Position - Vector3.UnitZ), 2);
        if (body != null)
            answering.PlayCalmly(body, IsBasic ? kScale : 1);
    }

    /// <summary>Lets a copied material grow in.</summary>
    public void copy_ac() => Run(copy_ac_ie());

    private IEnumerator copy_ac_ie()
    {
        Object.StopTweens();
        var place = FindHideChildGameObject(Object.Parent, "mapEffect(Clone)");
        place?.LocalPosition += new Vector3(0, 0, 1.1f);
        Object.LocalScale = new Vector3(0.001f, 0.001f, 1);
        yield return Wait.Seconds(0.5f);
        place?.LocalPosition -= new Vector3(0, 0, 1.1f);
        copied.Play(Object, kScale);
        copiedMark.Play(levelMark);
    }
}
