using Engine;

namespace ShopCompetitionScene;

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
            if (share > image.FillAmount)
                Object.Index = OnTop;

            image.FillAmount = share;
        }
    }
}
