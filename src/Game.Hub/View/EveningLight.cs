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

    /// <summary>Lanterns in a blue night. They hang like the cafe's lamps, as shadows that turn would be drawn anew all the way.</summary>
    public static readonly Light Outside = Light.Evening with
    {
        Sun = new Vector3(.52f, .39f, .25f),
        Sky = new Vector3(.3f, .35f, .59f),
        Floor = new Vector3(.74f, .64f, .54f),
    };

    private float shown;
    private Light? light;

    protected override void LateTick()
    {
        float outside = Math.Clamp((Object.Position.X - CatGround.WallX + HalfWay) / (2 * HalfWay), 0, 1);
        var camera = Get<Camera>()!;
        if (outside == shown && ReferenceEquals(camera.Light, light))
            return;

        shown = outside;
        camera.Light = light = Light.Evening with
        {
            Sun = Vector3.Lerp(Light.Evening.Sun, Outside.Sun, outside),
            Sky = Vector3.Lerp(Light.Evening.Sky, Outside.Sky, outside),
            Floor = Vector3.Lerp(Light.Evening.Floor, Outside.Floor, outside),
        };
    }
}
