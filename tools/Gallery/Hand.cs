using System.Numerics;
using Engine;

namespace Gallery;

/// <summary>Works the pointer and the back key as a person does.</summary>
internal sealed class Hand(World world)
{
    private const float PixelsPerTick = 20;

    private Vector2? held;

    /// <summary>Drags sideways from the middle of the screen, in one second.</summary>
    public void Drag(float way)
    {
        MoveTo(World.Screen / 2);
        MoveTo(World.Screen / 2 + new Vector2(way, 0), World.TicksPerSecond);
        Release();
        world.Advance(Arguments.AfterTap);
    }

    public bool Press(string name, Deed kind)
    {
        if (world.Find(name) is not { } target || world.DrawOrder.CenterOnScreen(target) is not { } at)
            return false;

        Release();
        MoveTo(at);
        if (kind == Deed.Press)
            return true;

        world.Advance(kind == Deed.Hold ? 2 : 0);
        Release();
        return true;
    }

    /// <param name="points">x and y in turns.</param>
    public void Pull(float[] points)
    {
        foreach (var point in points.Chunk(2).Select(pair => new Vector2(pair[0], pair[^1])))
            MoveTo(point, (int)MathF.Ceiling(Vector2.Distance(held ?? point, point) / PixelsPerTick));
    }

    public void Release()
    {
        if (held is not { } at)
            return;

        held = null;
        world.Input.Release(at.X, at.Y);
        world.Tick();
    }

    public void PressBack()
    {
        world.Input.Add(new InputEvent.KeyDown(Key.Escape));
        world.Input.Add(new InputEvent.KeyUp(Key.Escape));
    }

    /// <summary>Presses at the goal if the pointer is up.</summary>
    private void MoveTo(Vector2 goal, int ticks = 1)
    {
        if (held is { } from)
        {
            for (int i = 1; i <= ticks; i++)
            {
                var at = Vector2.Lerp(from, goal, (float)i / ticks);
                world.Input.Move(at.X, at.Y);
                world.Tick();
            }
        }
        else
        {
            world.Input.Press(goal.X, goal.Y);
            world.Tick();
        }

        held = goal;
    }
}
