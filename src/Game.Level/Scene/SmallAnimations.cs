/*
 * Moves, scales or fades the component's own object with tweens. The swaying markers, the dropping
 * panel, the star and the light start by themselves in Started or Created, while the button label
 * and the scroll view wait for a call of PlayAnimate. Where a tween ends at or swings about a
 * resting place or size, that is read from the object when the tween is made, so it has to be set
 * before.
 */
using System.Numerics;
using Engine;

namespace LevelScene;

/// <summary>Sways back and forth for ever, by a way in world units.</summary>
public abstract class SwayingMarker(float x, float y, float seconds, Ease ease) : Component
{
    /// <summary>
    /// Relative counts the way from where the object stands, so x = 0.1 sways it by a tenth of
    /// World.PixelsPerUnit.
    /// </summary>
    protected override void Started() => Object.MoveLocalTo(new Vector3(x, y, 0) * World.PixelsPerUnit, seconds)
        .Relative().Ease(ease).Loop(mode: LoopMode.PingPong);
}

public sealed class StartLevelAnimate() : SwayingMarker(0.1f, 0, 0.4f, Ease.InQuad);

public sealed class BigLevelNewAnimate() : SwayingMarker(0, 0.1f, 0.4f, Ease.InQuad);

public sealed class NewLevelAnimate() : SwayingMarker(0, 0.15f, 1, Ease.InOutCubic);

/// <summary>Drops into its place from above.</summary>
public sealed class PrepareLevelAnimate : Component
{
    protected override void Started()
    {
        var place = Object.LocalPosition;
        // Lifted at once, so that it spends the half second of delay above its place and not in
        // it.
        Object.LocalPosition = place with { Y = place.Y + 200 };
        Object.MoveYTo(place.Y, 0.75f).After(0.5f).Ease(Ease.OutQuint);
    }
}

public sealed class PlayItemLabelStarAnimate : Component
{
    protected override void Started() =>
        Object.ScaleTo(Object.LocalScale, 1).From(new Vector3(0.7f, 0.7f, 1)).Ease(Ease.Linear).Loop(mode: LoopMode.PingPong);
}

[PublicAPI]
public sealed class ProcessLightAnimate : Component
{
    protected override void Created() =>
        Object.ScaleTo(Object.LocalScale * new Vector3(1, 1.5f, 1), 0.8f).Ease(Ease.InOutQuad).Loop(mode: LoopMode.PingPong);
}

/// <summary>A label that grows out of its button.</summary>
public sealed class PlayButtonLabelAnimate : Component
{
    public void PlayAnimate()
    {
        // Ends a running tween first, since the next lines take the present position and scale as
        // their goals. A second call halfway would otherwise keep a half-grown label as the full
        // size.
        World.Tweens.Complete(Object);
        Object.MoveYTo(Object.LocalPosition.Y, 0.5f).From(0).Ease(Ease.InOutCubic);
        Object.ScaleTo(Object.LocalScale, 0.5f).From(new Vector3(0.1f, 0.1f, 1)).Ease(Ease.InOutCubic);
    }
}

[PublicAPI]
public sealed class PlayScrollViewAnimate : Component
{
    public void PlayAnimate() => Object.FadeTo(1, 0.22f).From(0).Ease(Ease.OutSine);
}
