using System.Numerics;
using Engine;

namespace CookingScene;

/// <summary>How things move in a kitchen: in the plane of the counter, slowing down at the end, and turning at an even pace.</summary>
public static class KitchenMoves
{
    /// <summary>A press that goes no further than this is a tap, in world units.</summary>
    public const float LongestTap = 0.25f;

    /// <summary>Seconds in which a tool that was let go is back in its place.</summary>
    public const float TimeToPutBack = 0.4f;

    public const float HopTime = HopOut + HopBack;

    private const float HopOut = 0.18f;
    private const float HopBack = 0.35f;
    private const float HopLength = 0.6f;

    /// <summary>Moves the object to a place given in its parent's space.</summary>
    public static Tween Glide(this SceneObject o, Vector2 to, float seconds) => o.SlideLocalTo(to, seconds).Ease(Ease.OutSine);

    public static Tween GlideInWorld(this SceneObject o, Vector2 to, float seconds) => o.SlideTo(to, seconds).Ease(Ease.OutSine);

    public static Tween GlideX(this SceneObject o, float to, float seconds) => o.MoveXTo(to, seconds).Ease(Ease.OutSine);

    public static Tween GlideY(this SceneObject o, float to, float seconds) => o.MoveYTo(to, seconds).Ease(Ease.OutSine);

    public static Tween Grow(this SceneObject o, float to, float seconds) => o.Grow(new Vector2(to), seconds);

    public static Tween Grow(this SceneObject o, Vector2 to, float seconds) =>
        o.ScaleTo(new Vector3(to, o.LocalScale.Z), seconds).Ease(Ease.OutSine);

    public static Tween TiltTo(this SceneObject o, float degrees, float seconds) =>
        o.TurnTo(o.LocalAngles with { Z = degrees }, seconds).Ease(Ease.Linear);

    public static Tween TiltBy(this SceneObject o, float degrees, float seconds) =>
        o.TurnTo(new Vector3(0, 0, degrees), seconds).Relative().Ease(Ease.Linear);

    /// <summary>Lets a thing that was only tapped hop a little towards the place to which it has to be dragged.</summary>
    public static void HopTowards(this SceneObject o, Vector2 place)
    {
        if (o.World.Tweens.IsRunning(o))
            return;

        var home = o.LocalPosition.AsVector2();
        var way = Vector2.Normalize(place - o.Position.AsVector2()) * HopLength;
        o.SlideLocalTo(home + way, HopOut).Ease(Ease.OutQuad)
            .Then(() => o.SlideLocalTo(home, HopBack).Ease(Ease.OutBounce));
    }

    /// <summary>Shows a hidden button, growing out of nothing.</summary>
    public static Tween PopIn(this SceneObject o)
    {
        o.ActiveSelf = true;
        o.LocalScale = new Vector3(0, 0, 1);
        return o.Grow(1, 0.3f);
    }
}
