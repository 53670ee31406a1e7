using System.Numerics;
using Engine;

/// <summary>An animation in which an object takes several sizes, one after another.</summary>
internal readonly record struct Bounce(params Vector2[] Sizes)
{
    // When each size begins, and how long it takes.
    private static readonly (float Delay, float Time)[] quick =
    [
        (0, 5f / 60), (5f / 60, 7f / 60), (0.2f, 7f / 60), (19f / 60, 0.15f), (28f / 60, 0.15f), (37f / 60, 10f / 60), (47f / 60, 10f / 60),
    ];

    private static readonly (float Delay, float Time)[] calm = [(0, 0.25f), (0.25f, 0.25f), (0.5f, 1f / 3)];

    /// <summary>Plays seven sizes. With six, the first step is left out.</summary>
    public void Play(SceneObject on, float unit = 1) => Play(on, unit, quick.AsSpan(quick.Length - Sizes.Length));

    /// <summary>Plays three sizes more slowly.</summary>
    public void PlayCalmly(SceneObject on, float unit = 1) => Play(on, unit, calm);

    private void Play(SceneObject on, float unit, ReadOnlySpan<(float Delay, float Time)> beats)
    {
        for (int i = 0; i < Sizes.Length; i++)
            on.ScaleTo(new Vector3(Sizes[i] * unit, 1), beats[i].Time).After(beats[i].Delay).Ease(Ease.InOutSine);
    }
}
