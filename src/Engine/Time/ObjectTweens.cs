using System.Numerics;

namespace Engine;

/// <summary>The tweens of an object's place, turn and size.</summary>
public static class ObjectTweens
{
    private const ulong X = 1, Y = 2, Z = 4, Turn = 8, ScaleBits = 16;

    private static readonly Channel localPosition = Of(X | Y | Z, static o => o.LocalPosition, static (o, v) => o.LocalPosition = v);
    private static readonly Channel position = Of(X | Y | Z, static o => o.Position, static (o, v) => o.Position = v);
    private static readonly Channel scale = Of(ScaleBits, static o => o.LocalScale, static (o, v) => o.LocalScale = v);
    private static readonly Channel turn = Of(Turn, static o => o.LocalAngles, static (o, v) => o.LocalAngles = v);
    private static readonly Channel x = Of(X, static o => o.LocalPosition, static (o, v) => o.LocalPosition = o.LocalPosition with { X = v.X });
    private static readonly Channel y = Of(Y, static o => o.LocalPosition, static (o, v) => o.LocalPosition = o.LocalPosition with { Y = v.Y });
    private static readonly Channel z = Of(Z, static o => o.LocalPosition, static (o, v) => o.LocalPosition = o.LocalPosition with { Z = v.Z });

    public static Tween MoveLocalTo(this SceneObject o, Vector3 to, float seconds) => Start(o, localPosition, to, seconds);

    public static Tween MoveTo(this SceneObject o, Vector3 to, float seconds) => Start(o, position, to, seconds);

    public static Tween MoveXTo(this SceneObject o, float to, float seconds) => Start(o, x, new Vector3(to, 0, 0), seconds);

    public static Tween MoveYTo(this SceneObject o, float to, float seconds) => Start(o, y, new Vector3(0, to, 0), seconds);

    public static Tween MoveZTo(this SceneObject o, float to, float seconds) => Start(o, z, new Vector3(0, 0, to), seconds);

    public static Tween ScaleTo(this SceneObject o, Vector3 to, float seconds) => Start(o, scale, to, seconds);

    public static Tween ScaleTo(this SceneObject o, float to, float seconds) => Start(o, scale, new Vector3(to), seconds);

    /// <summary>Turns to angles in degrees, by way of the numbers between: 0 to 360 is a whole turn.</summary>
    public static Tween TurnTo(this SceneObject o, Vector3 to, float seconds) => Start(o, turn, to, seconds);

    public static void StopTweens(this SceneObject o) => o.World.Tweens.Stop(o);

    private static Tween Start(SceneObject o, Channel channel, Vector3 to, float seconds) =>
        o.World.Tweens.Start(o, o, channel, new Vector4(to, 0), seconds);

    private static Channel Of(ulong bits, Func<SceneObject, Vector3> read, Action<SceneObject, Vector3> write) =>
        new(bits, s => new Vector4(read((SceneObject)s), 0), (s, v) => write((SceneObject)s, new Vector3(v.X, v.Y, v.Z)));
}
