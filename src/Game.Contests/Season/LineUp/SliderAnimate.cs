using Engine;

namespace ShopCompetitionScene;

/// <summary>A step of the tug of war.</summary>
/// <param name="index">How many pairs have been compared, up to 3. The last one takes longest.</param>
/// <param name="score">This side's points so far.</param>
/// <param name="total">The points of both sides.</param>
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
        if (!isPlay)
            Next();
    }

    private void Next()
    {
        if (!quene.TryDequeue(out var step))
            return;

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
        if (leads)
            Object.Index = OnTop;
    }
}
