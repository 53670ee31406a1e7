using System.Numerics;
using Engine;
using SkiaSharp;

namespace Davo3VScene;

/// <summary>
/// Lets cafe, yard and street lie in the light of the player's own hour. In the evening the lamps shine, and it is darker outside than in.
/// </summary>
internal static class Daylight
{
    private const int NightBegins = 20;
    private const int MorningBegins = 6;

    /// <summary>What the models of a furniture series of ice are asked for by.</summary>
    private const string OfIce = "series=ice";

    private static readonly Air day = new(new(0xbf, 0xe6, 0xf4), Roofs: Vector4.One, Clouds: Vector4.One);
    private static readonly Air dusk = new(new(0xf0, 0xb8, 0x9c), Roofs: new(.78f, .58f, .66f, 1), Clouds: new(1, .86f, .8f, 1));
    private static readonly Air night = new(new(0x5a, 0x57, 0x92), Roofs: new(.44f, .38f, .6f, 1), Clouds: new(.78f, .6f, .72f, 1));

    /// <summary>What the colours before the cafe's door are multiplied with in the evening.</summary>
    private static readonly Vector4 duskGround = new(.44f, .43f, .68f, 1);

    /// <summary>The same for furniture of ice, which the warm lamps would turn to sandstone.</summary>
    private static readonly Vector4 iceInLamplight = new(.9f, 1.1f, 1.36f, 1);

    /// <summary>The same for the windows of the far houses, behind which the lamps are lit.</summary>
    private static readonly Vector4 lamplight = new(1, .84f, .56f, 1);

    /// <summary>The shops shine at each other across the street.</summary>
    private static readonly Light streetLight = EveningLight.Outside with
    {
        Sky = new Vector3(.37f, .38f, .57f),
        Floor = new Vector3(.64f, .49f, .45f),
    };

    public static void Show(MainView.SceneView scene)
    {
        int hour = KVX.Rule.Time.currentTime.Hour;
        bool isEvening = KVX.Rule.Time.IsEvening;
        bool isNight = hour is >= NightBegins or < MorningBegins;
        var air = isNight ? night : isEvening ? dusk : day;

        Show(scene.camera3D, air, isEvening ? Light.Evening : Light.Day);
        Show(scene.camera3D_switch, air, isEvening ? streetLight : Light.Day);
        scene.camera3D?.Object.GetOrAdd<EveningLight>().IsOn = isEvening;

        foreach (var place in (SceneObject?[])[scene.zodizi, scene.cold, scene.ground, scene.outdoor])
        {
            place?.Find("evening")?.ActiveSelf = isEvening;
            place?.Find("doorLight")?.ActiveSelf = !isEvening;
        }

        scene.outdoor?.Find("night")?.ActiveSelf = isNight;

        foreach (var view in scene.house?.Find("outside")?.GetAllBelow<ModelView>() ?? [])
        {
            // The cafe's lamps don't reach out there, so its walls mustn't throw shadows there either.
            view.Material("")?.Unlit = isEvening;
            view.Material("")?.Tint = isEvening ? duskGround : Vector4.One;
        }

        if (scene.cold?.Find("Furniture") is { } furniture)
            ShowOn(furniture);

        if (scene.outdoor?.Find("sky")?.Get<ModelView>() is { } sky)
        {
            sky.Material("far")?.Tint = air.Roofs;
            sky.Material("cloud")?.Tint = air.Clouds;
            sky.Material("pane")?.Tint = isEvening ? lamplight : Vector4.One;
        }
    }

    /// <summary>Lets furniture keep its colours in the light of the hour.</summary>
    public static void ShowOn(SceneObject furniture)
    {
        var tint = KVX.Rule.Time.IsEvening ? iceInLamplight : Vector4.One;
        foreach (var view in furniture.GetAllBelow<ModelView>().Where(view => view.Model.Contains(OfIce)))
            view.Material("")?.Tint = tint;
    }

    private static void Show(Camera? camera, Air air, Light light)
    {
        if (camera == null)
            return;

        camera.Background = air.Sky;
        camera.Light = light;
    }

    /// <summary>The sky's colour, and what the colours of far roofs and clouds are multiplied with, as no light falls on these.</summary>
    private sealed record Air(SKColor Sky, Vector4 Roofs, Vector4 Clouds);
}
