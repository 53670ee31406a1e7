using Engine;

namespace CatGameScene;

public enum EMOJI { common, emoji, close }

/// <summary>A cat's face: it blinks now and then, and looks frightened for a while after <see cref="playEmoji"/>.</summary>
public sealed class spriteAnimation : Component
{
    /// <summary>The picture of each <see cref="EMOJI"/>.</summary>
    public string[] sprites = [];
    public float commonTime = 3;
    public float closeTime = 0.1f;
    public float emojiTime = 2;

    private float waitTime;
    private float randomTime = 2;

    public EMOJI state { get; private set; }

    public void playEmoji()
    {
        if (state != EMOJI.emoji)
            Show(EMOJI.emoji);
    }

    public void Refresh() => Get<Sprite>()!.Source = sprites[(int)state];

    protected override void Tick()
    {
        float lasts = state == EMOJI.close ? closeTime : randomTime + (state == EMOJI.common ? commonTime : emojiTime);
        if ((waitTime += World.Time.Delta) > lasts)
            Show(state == EMOJI.common ? EMOJI.close : EMOJI.common);
    }

    private void Show(EMOJI face)
    {
        state = face;
        waitTime = 0;
        randomTime = World.Random.NextSingle() * 4 - 2;
        Refresh();
    }
}
