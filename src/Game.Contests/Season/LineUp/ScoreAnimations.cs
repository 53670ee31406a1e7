using Engine;
using QVFW;

namespace ShopCompetitionScene;

public readonly record struct SliderInfo(int index, int score, int total);

/// <summary>One side of a tug of war. Its share grows from score to score, and the leading side lies on top with its handle.</summary>
public sealed class SliderAnimate : Component
{
    private const float Delay = 0.1f;
    private const float Lead = 0.5f;
    private const int OnTop = 2;

    private readonly Queue<SliderInfo> quene = [];
    private bool isPlay;
    private Action? updateEnd;

    private Slider Bar => Get<Slider>()!;

    public void Play(int index, int score, int total, Action? end = null)
    {
        updateEnd = end ?? updateEnd;
        quene.Enqueue(new SliderInfo(index, score, total));
        if (!isPlay) Next();
    }

    private void Next()
    {
        if (!quene.TryDequeue(out var step)) return;
        isPlay = true;
        // Without any points nobody leads.
        float share = step.total > 0 ? (float)step.score / step.total : Lead;
        World.Tweens.Value(Bar.Value, share, step.index < 3 ? 1 : 4, Follow, Object).After(Delay).Ease(Ease.InCubic).Then(() =>
        {
            isPlay = false;
            Next();
            updateEnd?.Invoke();
        });
    }

    private void Follow(float value)
    {
        Bar.Value = value;
        bool leads = value > Lead;
        Object.FindDeep("Handle")?.ActiveSelf = leads;
        if (leads) Object.Index = OnTop;
    }
}

/// <summary>A number that counts to its new value.</summary>
public sealed class TextProgress : Component
{
    public void Play(int score)
    {
        var text = Get<Text>()!;
        int shown = Cell.Number(text.Text);
        World.Tweens.Value(shown, score, 2, now => text.Text = $"{(long)MathF.Round(now)}", Object).After(0.1f).Ease(Ease.InCubic)
            .Then(() => text.Text = $"{score}");
    }
}

/// <summary>As <see cref="SliderAnimate"/>, for a picture that fills.</summary>
public sealed class ImageProgress : Component
{
    private const int OnTop = 2;

    [NotASetting]
    public Action? updateEnd { get; set; }

    public void Play(int score, int total)
    {
        var image = Get<Image>()!;
        float before = image.FillAmount;
        World.Tweens.Value(before, total > 0 ? (float)score / total : 0, 2, Follow, Object).After(0.1f).Ease(Ease.InCubic)
            .Then(() => updateEnd?.Invoke());

        void Follow(float share)
        {
            if (share > image.FillAmount) Object.Index = OnTop;
            image.FillAmount = share;
        }
    }
}
