using System.Numerics;
using Engine;
using SkiaSharp;

namespace Davo3VScene;

/// <summary>
/// Lets cafe, yard and street lie in the light of the player's own hour. In the evening the lamps shine, and it is darker outside than in.
/// </summary>
internal static class Daylight
{
    private const int EveningBegins = 18;
    private const int MorningBegins = 6;

    private static readonly SKColor daySky = new(0xbf, 0xe6, 0xf4);
    private static readonly SKColor duskSky = new(0xf0, 0xb8, 0x9c);

    /// <summary>What the colours before the cafe's door are multiplied with in the evening.</summary>
    private static readonly Vector4 duskGround = new(.6f, .53f, .72f, 1);

    /// <summary>The same for the far roofs and the clouds. Both have no light on them that could change.</summary>
    private static readonly Vector4 duskRoofs = new(.78f, .58f, .66f, 1);
    private static readonly Vector4 duskClouds = new(1, .86f, .8f, 1);

    public static void Show(MainView.SceneView scene)
    {
        bool isEvening = KVX.Rule.Time.currentTime.Hour is >= EveningBegins or < MorningBegins;
        foreach (var camera in (Camera?[])[scene.camera3D, scene.camera3D_switch])
        {
            if (camera == null)
                continue;

            camera.Light = isEvening ? Light.Evening : Light.Day;
            camera.Background = isEvening ? duskSky : daySky;
        }

        scene.camera3D?.Object.GetOrAdd<EveningLight>().IsOn = isEvening;

        foreach (var place in (SceneObject?[])[scene.zodizi, scene.cold, scene.ground, scene.outdoor])
        {
            place?.Find("evening")?.ActiveSelf = isEvening;
            place?.Find("doorLight")?.ActiveSelf = !isEvening;
        }

        foreach (var view in scene.house?.Find("outside")?.GetAllBelow<ModelView>() ?? [])
            Tint(view, "", isEvening, duskGround);

        if (scene.outdoor?.Find("sky")?.Get<ModelView>() is { } sky)
        {
            Tint(sky, "far", isEvening, duskRoofs);
            Tint(sky, "cloud", isEvening, duskClouds);
        }
    }

    private static void Tint(ModelView view, string material, bool isEvening, Vector4 dusk) =>
        view.Material(material)?.Tint = isEvening ? dusk : Vector4.One;
}
