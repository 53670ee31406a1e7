using Engine;

/// <summary>Lets all flat figures below it play the same clip.</summary>
public sealed class mao_d : Component
{
    public void Play(string animation, bool loop, float timeScale)
    {
        foreach (var skeleton in Object.GetAllBelow<Skeleton>())
        {
            skeleton.TimeScale = timeScale;
            skeleton.Play(0, animation, loop);
        }
    }
}
