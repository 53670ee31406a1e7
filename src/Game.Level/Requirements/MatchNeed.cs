using System.Collections;
using System.Numerics;
using Engine;
using LevelScene;
using SkiaSharp;

/// <summary>
/// The three requirements before the play. Each amount is divided by what the chosen item brings, which leaves the pieces to collect.
/// After the third, icons and counts fly into the tags above the board.
/// </summary>
public sealed partial class MatchNeed : Component
{
    private const int Slots = 3;
    private const int Competition = 3;

    /// <summary>Seven tags hang in their places before the first move is made.</summary>
    private const float SecondsBetweenTags = 0.07f;

    private const string Shadow = "影子";

    /// <summary>For each slot the amount that the guest asks for.</summary>
    [NotASetting]
    public long[] needs { get; set; } = new long[Slots];

    /// <summary>For each slot what a single piece brings of that amount, which depends on the chosen item.</summary>
    [NotASetting]
    public long[] num { get; set; } = new long[Slots];

    public WorldText[] title { get; set; } = [];

    public SceneObject[] needsUI { get; set; } = [];

    public SceneObject[] numUI { get; set; } = [];

    public SceneObject[] ProgressUi { get; set; } = [];

    public SceneObject[] degreeUI { get; set; } = [];

    /// <summary>The division signs.</summary>
    public SceneObject[] chuUI { get; set; } = [];

    /// <summary>The banner that carries the tags.</summary>
    public SceneObject tiao { get; set; } = null!;

    /// <summary>The tags.</summary>
    public SceneObject[] qian { get; set; } = [];

    public SceneObject[] img { get; set; } = [];

    public SceneObject[] imgpos { get; set; } = [];

    public SceneObject[] numpos { get; set; } = [];

    /// <summary>Carries icons and counts in flight, as the panel collapses before they land.</summary>
    public SceneObject mask { get; set; } = null!;

    public Sprite[] maskimg { get; set; } = [];

    /// <summary>The tag that takes over from each slot. A guest who wishes for two traits of one dish moves the later ones on.</summary>
    [NotASetting]
    public int[] TagOf { get; set; } = [0, 1, 2];

    /// <param name="s">The amount that the guest asks for.</param>
    public void SetNeed(int index, long s, Picture? sp, string? str)
    {
        if (index >= Slots)
            return;

        needs[index] = s;
        Write(needsUI[index], s);
        img[index].Get<Sprite>()!.Picture = sp;
        title[index].Text = str ?? "";
    }

    /// <summary>The icon of a slot that flies to this tag. Null once the tag has taken over, and for tags without a slot.</summary>
    public SceneObject? IconOf(int tag) => Array.IndexOf(TagOf, tag) is >= 0 and var index && img[index].ActiveSelf ? img[index] : null;

    /// <param name="s">What the chosen item brings.</param>
    /// <param name="kNum">The count of pieces up to which the requirement is easy.</param>
    /// <param name="GameMode">One of <see cref="MatchBoard.BoardMode"/>.</param>
    public void SetNum(int index, long s, long kNum, int GameMode) => Run(SetNumIE(index, s, kNum, GameMode));

    public IEnumerator SetNumIE(int index, long s, long kNum, int GameMode)
    {
        yield return Wait.Seconds(0.2f);
        if (GameMode == Competition)
        {
            Write(needsUI[index], s);
        }
        else
        {
            yield return Divide(index, s);
            ShowCount(index, Difficulty.Of(needs[index], s, kNum));
        }

        if (index < Slots - 1)
            yield break;

        yield return Wait.Seconds(0.6f);

        if (GameMode != Competition)
        {
            Run(TiaoAc());
            Object.Parent?.Get<Timeline>()?.Stop();
            yield return FlyToTags();
        }

        Object.LocalScale = Vector3.Zero;
        Array.ForEach(maskimg, cover => cover.FadeTo(0, 0.2f));
    }

    /// <summary>The tag's own icon and count take over from those that flew in.</summary>
    public IEnumerator replace(int index)
    {
        var tag = qian[TagOf[index]];
        var icon = tag.Need("img");
        var count = tag.Need("num");
        yield return Wait.Seconds(0.8f);
        img[index].ActiveSelf = false;
        icon.ScaleTo(0.7f, 0.8f).From(Vector3.One).Ease(Ease.OutElastic);
        yield return Wait.Seconds(0.1f);
        needsUI[index].ActiveSelf = false;
        count.ScaleTo(1, 0.8f).From(new Vector3(1.2f, 1.2f, 1)).Ease(Ease.OutElastic);

        if (count.Get<WorldText>()!.Text == "x0")
            TagEffects.MarkDone(tag);
    }

    /// <summary>Slides the banner in and lets its tags swing into their places.</summary>
    public IEnumerator TiaoAc()
    {
        tiao.LocalPosition = new Vector3(15, 0, 0);
        tiao.MoveXTo(-0.05f, 0.5f).Ease(Ease.OutSine);
        tiao.MoveXTo(0, 0.8f).After(0.5f).Ease(Ease.OutElastic);
        yield return Wait.Seconds(0.42f);

        for (int i = 0; i < qian.Length; i++)
        {
            if (TagOf.Contains(i))
                qian[i].Need("img").LocalScale = qian[i].Need("num").LocalScale = Vector3.Zero;

            TagEffects.SwingIn(qian[i], i);
            yield return Wait.Seconds(SecondsBetweenTags);
        }
    }

    public IEnumerator TextAc(long start, long end, SceneObject tf, float time) =>
        Change(time, share => Write(tf, start + (long)((end - start) * (double)share)));

    public IEnumerator ColorAc(SKColor end, WorldText text, float time)
    {
        yield return text.TintTo(end, time).Ease(Ease.OutSine);
    }

    public IEnumerator ProgressAc(float end, Sprite sp, float time) =>
        Change(time, share => sp.Size = new Vector2(float.Lerp(0.2f, end, share), 0.39f) * World.PixelsPerUnit);

    protected override void Started() => mask.MoveYTo(7.7f, 0.4f).After(0.2f).Ease(Ease.OutBack);

    private static void Write(SceneObject text, long number)
    {
        text.Get<WorldText>()!.Text = $"{number}";
        text.Find(Shadow)?.Get<WorldText>()?.Text = $"{number}";
    }

    /// <summary>The places are those of the first three tags, from which the others go on at the same distance.</summary>
    private Vector3 PlaceOnTag(SceneObject[] places, int index) =>
        places[index].Position + ((TagOf[index] - index) * (places[1].Position - places[0].Position));

    private IEnumerator Change(float time, Action<float> apply)
    {
        yield return World.Tweens.Value(0, 1, time, apply, Object).Ease(Ease.OutSine);
    }

    /// <summary>The item's amount appears below the required one, and the two run into each other.</summary>
    private IEnumerator Divide(int index, long amount)
    {
        num[index] = amount;
        Run(TextAc(0, amount, numUI[index], 0.01f));
        chuUI[index].ScaleTo(1, 0.5f).Ease(Ease.OutBack);
        yield return Wait.Seconds(1);
        chuUI[index].ScaleTo(3, 0.5f);
        chuUI[index].Get<Sprite>()!.FadeTo(0, 0.3f).After(0.2f);
        yield return Wait.Seconds(0.5f);
        needsUI[index].MoveYTo(-0.12f, 0.2f);
        needsUI[index].ScaleTo(1.2f, 0.2f);
        numUI[index].MoveYTo(-0.12f, 0.2f);
        numUI[index].ScaleTo(0, 0.01f).After(0.2f);
        yield return Wait.Seconds(0.2f);
    }

    private void ShowCount(int index, Difficulty difficulty)
    {
        var count = needsUI[index];
        Write(count, difficulty.Count);
        count.ScaleTo(2, 0.2f);
        count.MoveYTo(-0.086f, 0.2f).After(0.2f);
        count.ScaleTo(1, 1.2f).After(0.2f).Ease(Ease.OutElastic);
        Run(ColorAc(SKColors.White, count.Get<WorldText>()!, 1.4f));
        Run(ProgressAc(0.2f + (1.18f * (float)difficulty.Ease), ProgressUi[index].Get<Sprite>()!, 1.6f));

        var word = degreeUI[index].Get<WorldText>()!;
        (word.Text, word.Tint) = difficulty.Rating;
        degreeUI[index].ScaleTo(1, 1.2f).After(0.3f).Ease(Ease.OutElastic);
    }

    private IEnumerator FlyToTags()
    {
        for (int i = 0; i < Slots; i++)
        {
            var icon = img[i];
            var count = needsUI[i];
            var shadow = icon.Need(Shadow);
            icon.Get<Sprite>()!.Order = 49;
            shadow.Get<Sprite>()!.Order = 48;
            count.Get<WorldText>()!.Order = 50;
            maskimg[i].FadeTo(1, 0.3f);
            TagEffects.Fly(icon, PlaceOnTag(imgpos, i), dipTo: -1, largest: 1, last: 0.7f);
            shadow.MoveLocalTo(new Vector3(0.5f, -1, 0), 0.2f);
            shadow.MoveLocalTo(Vector3.Zero, 0.15f).After(0.8f);
            Run(replace(i));
            yield return Wait.Seconds(0.1f);
            count.Get<WorldText>()!.Align = TextAlign.Right;
            count.Need(Shadow).LocalScale = Vector3.Zero;
            TagEffects.Fly(count, PlaceOnTag(numpos, i), dipTo: -1.5f, largest: 1.4f, last: 1);
            yield return Wait.Seconds(0.1f);
            count.Parent = icon.Parent = mask;
        }

        yield return Wait.Seconds(0.1f);
    }
}
