/*
 * Places the level's ground, then gives both layer cameras one size and position, derived from the
 * first; without that camera, the bottom bar stays untouched too.
 */
using System.Numerics;
using Engine;
using KVX;

namespace GameScene;

/// <summary>Fits the cameras of a level to the screen.</summary>
internal static class LevelScreen
{
    private const int TallestDesign = 2436;
    private const float UsualRatio = 0.5625f, Lift = 1.16f, BottomBarY = 210;

    private static readonly Vector3 ground = new(0, 0.3f, 0);

    public static void Fit(World world)
    {
        world.Find("GameArae/BG")?.Position = ground;
        if (world.Find("Layer1Camera") is not { } first)
            return;

        ResolutionManager.Instance.AddCamera(first);
        // Read only after AddCamera, so any size set there reaches both cameras.
        float size = first.Get<Camera>()!.Size;
        // A screen of 1080 by 2436 gives 0.44, below 0.5625, so it counts as tall and gets no
        // Lift.
        bool isTall = World.Screen.X / World.Screen.Y < UsualRatio;
        float y = size - Function.Vantor.GetWorldSizeByPx(TallestDesign) + (isTall ? 0 : Lift);
        foreach (var camera in (SceneObject?[])[first, world.Find("Layer2Camera")])
        {
            if (camera == null)
                continue;

            camera.Get<Camera>()!.Size = size;
            camera.Position = new Vector3(first.Position.X, y, first.Position.Z);
        }

        if (isTall && world.Find("GameCanvas/BottomBar")?.Rect is { } bar)
            bar.Offset = new Vector2(0, BottomBarY);
    }
}
