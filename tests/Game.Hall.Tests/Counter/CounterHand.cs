using System.Numerics;
using Engine;

namespace Game.Tests.Hall;

/// <summary>What a hand does at the counter of a level, by the pointer alone.</summary>
internal sealed class CounterHand(World world)
{
    public SceneObject At(string path) => world.Find("CookingArea/" + path)!;

    public void Tap(SceneObject what)
    {
        var at = GameUtility.WorldPoint2ScreenPoint(what.Position);
        world.Input.Press(at.X, at.Y);
        world.Advance(0.1);
        LetGo();
    }

    /// <summary>Presses something for long, drags it to a place of the world and holds it there.</summary>
    /// <param name="rest">How long it is pressed before it moves.</param>
    public void Drag(SceneObject what, Vector3 to, double hold, double rest = 0.6)
    {
        var from = GameUtility.WorldPoint2ScreenPoint(what.Position);
        var goal = GameUtility.WorldPoint2ScreenPoint(to);
        world.Input.Press(from.X, from.Y);
        world.Advance(rest);

        for (int step = 1; step <= 10; step++)
        {
            var at = Vector3.Lerp(from, goal, step / 10f);
            world.Input.Move(at.X, at.Y);
            world.Tick();
        }

        world.Advance(hold);
    }

    public void LetGo()
    {
        world.Input.Release(world.Input.Position.X, world.Input.Position.Y);
        world.Advance(1);
    }

    public void Put(SceneObject what, Vector3 to)
    {
        Drag(what, to + new Vector3(0, 0.3f, 0), 0.1);
        LetGo();
    }

    /// <summary>Holds a tool over the cup of a mat.</summary>
    public void Pour(SceneObject tool, SceneObject mat, double seconds)
    {
        // The mouth is where it pours, not where it is held.
        var mouth = tool.Find("Mouth")?.LocalPosition ?? Vector3.Zero;
        Drag(tool, mat.Position + new Vector3(-mouth.X, 3.6f, 0), seconds);
        LetGo();
    }
}
