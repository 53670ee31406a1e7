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

    /// <summary>How long the present face has shown, in seconds.</summary>
    private float waitTime;

    /// <summary>By how much longer or shorter than usual it stays, so that cats don't blink in step.</summary>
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
        float lasts = state switch
        {
            EMOJI.close => closeTime,
            EMOJI.common => randomTime + commonTime,
            _ => randomTime + emojiTime,
        };
        waitTime += World.Time.Delta;
        if (waitTime > lasts)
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
