using System.Numerics;

namespace Engine;

/// <summary>The tweens of an object's place, turn and size. <see cref="Tween.Relative"/> makes a way of each target.</summary>
public static class ObjectTweens
{
    private const ulong X = 1, Y = 2, Z = 4, Turn = 8, Size = 16;

    private static readonly Channel localPosition = Of(X | Y | Z, static o => o.LocalPosition, static (o, v) => o.LocalPosition = v);
    private static readonly Channel position = Of(X | Y | Z, static o => o.Position, static (o, v) => o.Position = v);
    private static readonly Channel scale = Of(Size, static o => o.LocalScale, static (o, v) => o.LocalScale = v);
    private static readonly Channel turn = Of(Turn, static o => o.LocalAngles, static (o, v) => o.LocalAngles = v);
    private static readonly Channel x = Of(X, static o => o.LocalPosition,
        static (o, v) => o.LocalPosition = o.LocalPosition with { X = v.X });
    private static readonly Channel y = Of(Y, static o => o.LocalPosition,
        static (o, v) => o.LocalPosition = o.LocalPosition with { Y = v.Y });
    private static readonly Channel z =
        Of(Z, static o => o.LocalPosition, static (o, v) => o.LocalPosition = o.LocalPosition with { Z = v.Z });
    private static readonly Channel localPlane =
        Of(X | Y, static o => o.LocalPosition, static (o, v) => o.LocalPosition = v with { Z = o.LocalPosition.Z });
    private static readonly Channel plane = Of(X | Y, static o => o.Position, static (o, v) => o.Position = v with { Z = o.Position.Z });

    public static Tween MoveLocalTo(this SceneObject o, Vector3 to, float seconds) => Start(o, localPosition, to, seconds);

    public static Tween MoveTo(this SceneObject o, Vector3 to, float seconds) => Start(o, position, to, seconds);

    public static Tween MoveXTo(this SceneObject o, float to, float seconds) => Start(o, x, new Vector3(to, 0, 0), seconds);

    public static Tween MoveYTo(this SceneObject o, float to, float seconds) => Start(o, y, new Vector3(0, to, 0), seconds);

    public static Tween MoveZTo(this SceneObject o, float to, float seconds) => Start(o, z, new Vector3(0, 0, to), seconds);

    /// <summary>Moves along x and y of the parent, and leaves the depth to others.</summary>
    public static Tween SlideLocalTo(this SceneObject o, Vector2 to, float seconds) => Start(o, localPlane, new Vector3(to, 0), seconds);

    /// <summary>Moves along x and y of the world, and leaves the depth to others.</summary>
    public static Tween SlideTo(this SceneObject o, Vector2 to, float seconds) => Start(o, plane, new Vector3(to, 0), seconds);

    public static Tween ScaleTo(this SceneObject o, Vector3 to, float seconds) => Start(o, scale, to, seconds);

    public static Tween ScaleTo(this SceneObject o, float to, float seconds) => Start(o, scale, new Vector3(to), seconds);

    /// <summary>Turns to angles in degrees, by way of the numbers between: 0 to 360 is a whole turn.</summary>
    public static Tween TurnTo(this SceneObject o, Vector3 to, float seconds) => Start(o, turn, to, seconds);

    /// <summary>Goes through points of the parent's coordinates at an even pace.</summary>
    public static Tween MoveAlong(this SceneObject o, IReadOnlyList<Vector3> points, float seconds, bool curved = false) =>
        o.World.Tweens.Start(new PathTween(o, localPosition, points, seconds, curved));

    /// <summary>Shakes the place around where the object is, whatever else moves it.</summary>
    public static Tween ShakePosition(this SceneObject o, Vector3 strength, float seconds, ShakeStyle? style = null) =>
        o.World.Tweens.Start(new Shake(o, SwayChannel.Position, strength, seconds, style ?? new ShakeStyle()));

    /// <summary>Shakes the turn, in degrees.</summary>
    public static Tween ShakeTurn(this SceneObject o, Vector3 strength, float seconds, ShakeStyle? style = null) =>
        o.World.Tweens.Start(new Shake(o, SwayChannel.Turn, strength, seconds, style ?? new ShakeStyle()));

    /// <summary>Pushes the size, from where it swings back.</summary>
    public static Tween PunchScale(this SceneObject o, Vector3 strength, float seconds, float vibrato = 10) =>
        o.World.Tweens.Start(new Punch(o, SwayChannel.Scale, strength, seconds, vibrato));

    /// <summary>Pushes the place to one side and half as far to the other, whatever else moves it.</summary>
    /// <param name="leg">The seconds of each of the two ways.</param>
    /// <param name="homeward">The seconds of the way home.</param>
    public static Tween NudgePosition(this SceneObject o, Vector3 way, float leg, float homeward) =>
        o.World.Tweens.Start(new Nudge(o, way, leg, homeward));

    public static void StopTweens(this SceneObject o) => o.World.Tweens.Stop(o);

    private static Tween Start(SceneObject o, Channel channel, Vector3 to, float seconds) =>
        o.World.Tweens.Start(o, o, channel, new Vector4(to, 0), seconds);

    private static Channel Of(ulong bits, Func<SceneObject, Vector3> read, Action<SceneObject, Vector3> write) =>
        new(bits, s => new Vector4(read((SceneObject)s), 0), (s, v) => write((SceneObject)s, new Vector3(v.X, v.Y, v.Z)));
}
