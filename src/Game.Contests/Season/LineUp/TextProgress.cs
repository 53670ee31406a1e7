using Engine;
using QVFW;

namespace ShopCompetitionScene;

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
