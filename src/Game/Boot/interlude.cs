using Engine;

#pragma warning disable CS8981 // Templates name it so.
/// <summary>Covers the screen by a picture with a hole that closes, and opens it again.</summary>
public sealed class interlude : Component
{
    private const float Open = 15;
    private const float DarkShare = 0.4f;

    private bool isClosed;

    /// <summary>The picture with the hole.</summary>
    public SceneObject Ring { get; set; } = null!;

    /// <summary>Fills the hole at the end.</summary>
    public SceneObject Dark { get; set; } = null!;

    public void playin(float time, float delay)
    {
        if (isClosed)
            return;

        isClosed = true;
        After(delay, () => Ring.ScaleTo(1, time));
        After(delay + (time * (1 - DarkShare)), () => Dark.FadeTo(1, time * DarkShare));
    }

    public void playout(float time, float delay)
    {
        if (!isClosed)
            return;

        isClosed = false;
        After(delay, () =>
        {
            Ring.ScaleTo(Open, time).Ease(Ease.InQuad);
            Dark.FadeTo(0, time * DarkShare);
        });
    }
}
