using System.Numerics;
using Engine;

namespace CookingScene;

/// <summary>How things move in a kitchen: in the plane of the counter, slowing down at the end, and turning at an even pace.</summary>
public static class KitchenMoves
{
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

    /// <summary>Shows a hidden button, growing out of nothing.</summary>
    public static Tween PopIn(this SceneObject o)
    {
        o.ActiveSelf = true;
        o.LocalScale = new Vector3(0, 0, 1);
        return o.Grow(1, 0.3f);
    }
}
