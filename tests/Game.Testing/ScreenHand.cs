using System.Numerics;
using Engine;
using Gloabal;

namespace Game.Testing;

/// <summary>What a player does to the screen of a world, and reads there.</summary>
public static class ScreenHand
{
    public static void Tap(this World world, Vector2 at, double wait)
    {
        world.Input.Press(at.X, at.Y);
        world.Tick();
        world.Input.Release(at.X, at.Y);
        world.Advance(wait);
    }

    /// <summary>Taps the first thing of this name or path.</summary>
    public static void Tap(this World world, string name, double wait) =>
        world.Tap(
            world.DrawOrder.CenterOnScreen(world.Find(name) ?? throw new InvalidOperationException($"There is no {name}"))!.Value, wait);

    /// <summary>Opens the drawer in which an entrance of the hub waits, if it does.</summary>
    public static void OpenDrawerOf(this World world, SceneObject thing)
    {
        if (thing.Active || !thing.ActiveSelf || thing.GetAbove<EntranceDrawer>() is not { IsOpen: false } drawer)
            return;

        world.Tap(world.DrawOrder.CenterOnScreen(drawer.Object.Need("btn_drawer"))!.Value, 0.5);
    }

    /// <summary>Taps what stands at a place of the scene.</summary>
    public static void TapPlace(this World world, Vector3 place, double wait) =>
        world.Tap(GameUtility.WorldPoint2ScreenPoint(place).AsVector2(), wait);

    /// <summary>Drags at an even pace and lets go in full swing.</summary>
    public static void Drag(this World world, Vector2 from, Vector2 way, int ticks)
    {
        world.Input.Press(from.X, from.Y);
        world.Tick();

        for (int i = 1; i <= ticks; i++)
        {
            var at = from + (way * i / ticks);
            world.Input.Move(at.X, at.Y);
            world.Tick();
        }

        world.Input.Release(from.X + way.X, from.Y + way.Y);
        world.Tick();
    }

    /// <summary>All words on the screen.</summary>
    public static string ReadScreen(this World world) =>
        string.Join('\n', world.FindAll<Text>().Where(text => text.Object.Active).Select(text => text.Text));
}
