using System.Numerics;

namespace Davo3VScene;

/// <summary>
/// Where somebody stands, and the direction in which they look. Without a yaw they keep the direction in which they came.
/// </summary>
/// <param name="Yaw">In degrees: 0 looks away from the player, 180 towards them.</param>
public readonly record struct Spot(Vector3 Place, float? Yaw = null)
{
    /// <summary>The height at which people stand in the cafe.</summary>
    public const float Floor = 0.55f;

    public Spot(float x, float z, float? yaw = null) : this(new Vector3(x, Floor, z), yaw) { }

    public static Spot Facing(Vector3 place, Vector3 target) =>
        new(place, float.RadiansToDegrees(MathF.Atan2(target.X - place.X, target.Z - place.Z)));
}
