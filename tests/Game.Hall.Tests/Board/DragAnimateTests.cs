/*
 * Drags a pointer across a one-unit box at the origin, seen by a camera, and checks where
 * DragAnimate leaves it. Only a press that begins on the box may move it.
 */
using System.Numerics;
using Engine;
using GameScene;

namespace Game.Tests.Hall.Board;

public sealed class DragAnimateTests
{
    [Fact]
    public void A_thing_trails_the_finger_that_was_put_on_it_and_no_other()
    {
        using var world = new World(GameContent.Index, new ManualClock());
        var camera = new SceneObject("camera") { Tag = "MainCamera", LocalPosition = new Vector3(0, 0, -10) };
        camera.Add<Camera>();
        var thing = new SceneObject("thing");
        thing.Add<BoxCollider2D>().Size = Vector2.One;
        thing.Add<DragAnimate>().speed = 0.5f;
        world.Tick();

        // Starts beside the box and passes over its middle at (540, 960), which must not pick it
        // up.
        Drag(new(900, 960), new(540, 960), new(200, 960));
        Assert.Equal(Vector3.Zero, thing.Position);
        // Moves 200 pixels right and up from the middle, which is one unit each way.
        Drag(new(540, 960), new(640, 960), new(740, 1160));
        Assert.InRange(Vector3.Distance(new Vector3(1, 1, 0), thing.Position), 0, 1e-3f);
        Assert.False(thing.Get<DragAnimate>()!.GetDragState());

        void Drag(params Vector2[] way)
        {
            world.Input.Press(way[0].X, way[0].Y);
            // A tick after each input lets the components see every point of the way.
            world.Tick();

            foreach (var point in way[1..])
            {
                world.Input.Move(point.X, point.Y);
                world.Tick();
            }

            world.Input.Release(way[^1].X, way[^1].Y);
            world.Tick();
        }
    }
}
