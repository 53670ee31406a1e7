using System.Numerics;
using Engine;

namespace Davo3VScene;

/// <summary>
/// Lets it get darker as the camera leaves the cafe with its lamps for the yard. Both are seen at once at the wall between them, so the
/// light changes on the way.
/// </summary>
internal sealed class EveningLight : Component
{
    /// <summary>How far on both sides of the wall the light changes.</summary>
    private const float HalfWay = 8;

    /// <summary>Lanterns in a blue night. They stand lower than the lamps in the cafe.</summary>
    public static readonly Light Outside = new(
        Vector3.Normalize(new Vector3(.2f, .9f, -.7f)),
        Sun: new Vector3(.52f, .39f, .25f), Sky: new Vector3(.30f, .35f, .59f), Floor: new Vector3(.37f, .33f, .47f));

    private float shown;
    private Light? light;

    protected override void LateTick()
    {
        float outside = Math.Clamp((Object.Position.X - CatGround.WallX + HalfWay) / (2 * HalfWay), 0, 1);
        var camera = Get<Camera>()!;
        if (outside == shown && ReferenceEquals(camera.Light, light))
            return;

        shown = outside;
        camera.Light = light = new Light(
            Vector3.Normalize(Vector3.Lerp(Light.Evening.ToSun, Outside.ToSun, outside)),
            Sun: Vector3.Lerp(Light.Evening.Sun, Outside.Sun, outside),
            Sky: Vector3.Lerp(Light.Evening.Sky, Outside.Sky, outside),
            Floor: Vector3.Lerp(Light.Evening.Floor, Outside.Floor, outside));
    }
}
