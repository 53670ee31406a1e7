/*
 * Drives the hub's camera by drags, arrows and messages, and checks where it comes to rest. The
 * ground is one x axis with the cafe on the left, the yard on the right and a wall between them,
 * in which the camera may pass but not stay. xUnit makes a new instance for each test, so each has
 * its own stage, which the constructor sends to the cafe and Dispose ends. Dragging the finger to
 * the right moves the camera to lower x.
 */
using System.Numerics;
using Davo3VScene;
using Engine;
using KVX;

namespace Game.Tests.Hub;

public sealed class HubCameraTests : IDisposable
{
    /// <summary>
    /// The wall is the gap from -37.5 to -18.9, with its middle at -28.2. The cases below fit a
    /// rule that the nearer edge wins: -30 goes to HouseRight, -27 to YardLeft.
    /// </summary>
    private const float HouseLeft = -86, HouseRight = -37.5f, YardLeft = -18.9f, YardRight = 16;

    /// <summary>
    /// A point on the screen where a press reaches the ground and not a button, which would keep
    /// the camera still.
    /// </summary>
    private static readonly Vector2 floor = new(540, 900);

    private readonly HubStage hub = new();

    public HubCameraTests()
    {
        Assert.Equal(DragCameraScript.OpeningX, hub.X);
        MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToHouse);
    }

    public void Dispose() => hub.Dispose();

    [Fact]
    public void The_cafe_follows_the_finger_and_glides_on()
    {
        float start = hub.X;
        hub.Drag(floor, 400);
        float released = hub.X;
        // A drag of 400 to the right takes the camera 6 to 8 units to the left.
        Assert.InRange(released, start - 8, start - 6);

        hub.World.Advance(0.2);
        float gliding = hub.X;
        Assert.True(gliding < released - 1);
        hub.World.Advance(3);
        float resting = hub.X;
        Assert.InRange(resting, released - 12, gliding);
        hub.World.Advance(1);
        // Compared without tolerance: the glide has to end fully, not just become slow.
        Assert.Equal(resting, hub.X);
    }

    [Fact]
    public void A_flick_ends_at_the_border_and_a_touch_stops_it()
    {
        // Nine drags of 500 make 4500, some 79 units at the 7 per 400 of a slow drag, while the
        // cafe is only 48.5 wide.
        for (int i = 0; i < 9; i++)
            hub.Drag(floor, 500, 10);

        hub.World.Advance(2);
        Assert.Equal(HouseLeft, hub.X);

        hub.Drag(floor, -300, 10);
        // The finger stays down from here on, so the position after one tick must hold for the
        // whole second.
        hub.World.Input.Press(floor.X, floor.Y);
        hub.World.Tick();
        float stopped = hub.X;
        hub.World.Advance(1);
        Assert.Equal(stopped, hub.X);
    }

    [Fact]
    public void The_cafes_left_wall_reaches_beyond_the_screen_at_the_border()
    {
        MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToHouse, HouseLeft);
        var camera = MainView.sceneViewHolder.camera3D!;
        var walls = MainView.sceneViewHolder.house!.Need("walls").Get<ModelView>()!.Follow()!.Bounds;

        Assert.True(camera.WorldToScreen(walls.Min).X < 0);
        // Keeps the far y and z but takes the left x, which gives the corner diagonally opposite
        // on the left face. Both corners have to be off the screen.
        Assert.True(camera.WorldToScreen(walls.Max with { X = walls.Min.X }).X < 0);
    }

    [Fact]
    public void A_camera_on_its_way_out_of_the_wall_arrives_when_toys_are_placed_at_once()
    {
        MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToYard);
        hub.Drag(floor, 420);
        // Makes sure that the camera really is inside the wall before the button interrupts its
        // way back.
        Assert.InRange(hub.X, HouseRight, YardLeft - 1);
        hub.Tap("btn_toy", 0.05);
        hub.World.Advance(1);
        Assert.True(hub.Find("Bottom_Set").Active);
        Assert.Equal(YardLeft, hub.X);
    }

    /// <summary>The camera is let go at some x, and goes on to the place that the x belongs to.</summary>
    [Theory]
    [InlineData(-32, HouseRight, 25, 20)]
    [InlineData(-27, YardLeft, 10, 12)]
    [InlineData(-12, YardLeft, 10, 12)]
    public void Beyond_the_wall_the_other_place_begins(float letGo, float goal, float pitch, float opening)
    {
        Assert.Equal(1, ArrowOf("RightBorder"));
        hub.World.Input.Press(floor.X, floor.Y);
        hub.World.Tick();

        // Moves the finger 4 to the left per tick until the camera reaches the wanted x. Even at
        // -12, well inside the yard, the camera returns to YardLeft when let go.
        for (float at = floor.X; hub.X < letGo; at -= 4)
        {
            hub.World.Input.Move(at, floor.Y);
            hub.World.Tick();
        }

        hub.World.Input.Release(floor.X, floor.Y);
        hub.World.Tick();
        bool isYard = goal == YardLeft;
        // The panel changes one tick after the release, before the camera has arrived.
        Assert.Equal(!isYard, hub.Find("ZodiziPanel").ActiveSelf);
        hub.World.Advance(0.6);

        Assert.Equal(goal, hub.X);
        Assert.Equal(pitch, hub.Camera.LocalAngles.X);
        Assert.Equal(opening, hub.Camera.Get<Camera>()!.FieldOfView);
        Assert.Equal(isYard, hub.Find("LeftBorder").ActiveSelf);
        // Drags away from the wall, to higher x in the yard and lower x in the cafe, to show that
        // the camera obeys the finger again.
        hub.Drag(floor, isYard ? -50 : 50);
        Assert.True(isYard ? hub.X > goal : hub.X < goal);
    }

    /// <summary>The picture was so slow that the next drag began in the same tick.</summary>
    [Fact]
    public void The_yard_never_has_the_view_of_the_cafe()
    {
        hub.World.Input.Press(floor.X, floor.Y);
        hub.World.Tick();

        for (float at = floor.X; hub.X < YardLeft + 2; at -= 4)
        {
            hub.World.Input.Move(at, floor.Y);
            hub.World.Tick();
        }

        hub.World.Input.Release(floor.X, floor.Y);
        // Release and press reach the same tick, so no tick without a finger lies between the
        // drags.
        hub.World.Input.Press(floor.X, floor.Y);
        hub.World.Tick();
        hub.World.Input.Release(floor.X, floor.Y);
        hub.World.Advance(1);
        Assert.Equal((YardLeft, 12), (hub.X, hub.Camera.Get<Camera>()!.FieldOfView));
    }

    [Fact]
    public void The_arrow_at_the_wall_leads_to_the_yard_and_back()
    {
        Assert.Equal(0, ArrowOf("LeftBorder"));
        Assert.Equal(1, ArrowOf("RightBorder"));
        hub.Tap("RightBorder/arrow");
        Assert.Equal(YardLeft, hub.X);
        Assert.Equal(17.97f, hub.Camera.LocalPosition.Y);
        Assert.Equal(1, ArrowOf("LeftBorder"));
        Assert.Equal(0, ArrowOf("RightBorder"));
        hub.Tap("LeftBorder/arrow");
        Assert.Equal(HouseRight, hub.X);
        Assert.Equal(49f, hub.Camera.LocalPosition.Y);
    }

    /// <summary>A task leads anywhere, and the player is to see from there how to come back.</summary>
    [Fact]
    public void The_way_to_the_other_place_is_always_in_sight()
    {
        MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToHouse, -60f);
        Assert.Equal(0, ArrowOf("LeftBorder"));
        Assert.Equal(1, ArrowOf("RightBorder"));
        MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToYard, 5f);
        Assert.Equal(1, ArrowOf("LeftBorder"));
        Assert.Equal(0, ArrowOf("RightBorder"));
        // The way back leads to the edge at the wall, not to the -60 where the camera was before.
        hub.Tap("LeftBorder/arrow");
        Assert.Equal(HouseRight, hub.X);
    }

    [Fact]
    public void While_things_are_placed_the_camera_stays_in_the_cafe()
    {
        DragCameraScript.Enable_SwitchGround = false;
        // Three drags of 500 would carry the camera past the wall if switching were allowed.
        for (int i = 0; i < 3; i++)
            hub.Drag(floor, -500, 10);

        hub.World.Advance(2);
        Assert.Equal(HouseRight, hub.X);
    }

    [Theory]
    [InlineData(DragCameraScript.MsgKey.ToHouse, HouseRight, 1)]
    [InlineData(DragCameraScript.MsgKey.ToYard, YardLeft, -1)]
    public void A_carried_cat_takes_the_camera_along_but_not_into_the_wall(DragCameraScript.MsgKey place, float edge, int toWall)
    {
        MessageCenter.SendMessage<DragCameraScript>(place);
        DragCameraScript.DragCat = true;
        HoldAtEdge(toWall);
        Assert.Equal(edge, hub.X);
        HoldAtEdge(-toWall);
        // The sign makes one range serve both places: x = -47.5 in the cafe and x = -8.9 in the
        // yard both give 10.
        Assert.InRange((edge - hub.X) * toWall, 5, 15);
        HoldAtEdge(toWall);
        // Held a second time so that the camera surely gets back to the edge, and does not go
        // beyond it.
        HoldAtEdge(toWall);
        Assert.Equal(edge, hub.X);

        void HoldAtEdge(int side)
        {
            // 15% or 85% of the screen's width, near enough to the side to move the camera without
            // any drag.
            var at = new Vector2(World.Screen.X * (side < 0 ? 0.15f : 0.85f), 1250);
            hub.World.Input.Press(at.X, at.Y);
            hub.World.Advance(4);
            hub.World.Input.Release(at.X, at.Y);
            hub.World.Tick();
        }
    }

    [Fact]
    public void A_press_on_a_button_moves_nothing()
    {
        float start = hub.X;
        var button = hub.World.DrawOrder.CenterOnScreen(hub.Find("btn_Food"))!.Value;
        hub.Drag(button, 300);
        Assert.Equal(start, hub.X);
    }

    [Theory]
    [InlineData(-100, HouseLeft)]
    [InlineData(-50, -50)]
    [InlineData(-30, HouseRight)]
    [InlineData(-25, YardLeft)]
    [InlineData(99, YardRight)]
    public void No_position_lies_inside_the_wall(float wanted, float found)
    {
        // Outside the borders x is held at the nearest one, inside a place it is kept, and in the
        // wall it goes to an edge.
        MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToPositionX, wanted);
        Assert.Equal(found, hub.X);
    }

    [Fact]
    public void The_street_stops_in_front_of_a_shop()
    {
        hub.World.FindAny<MainView>()!.ShowSwitchCamera(true);
        hub.World.Tick();
        var camera = MainView.sceneViewHolder.camera3D_switch!.Object;
        Assert.Equal(-77.7f, camera.LocalPosition.X);
        hub.Drag(floor, -120, 6);
        hub.World.Advance(0.5);
        // A drag of 120 goes on to the next stop, 24 units further; the drag of 2 below is too
        // small and falls back to the same one.
        Assert.Equal(-53.7f, camera.LocalPosition.X);
        hub.Drag(floor, -2, 2);
        hub.World.Advance(0.5);
        Assert.Equal(-53.7f, camera.LocalPosition.X);
    }

    /// <summary>
    /// An inactive arrow counts as 0, just like one that is active but fully transparent.
    /// </summary>
    private float ArrowOf(string side) => hub.Find(side) is { ActiveSelf: true } arrow ? arrow.Get<Group>()!.Alpha : 0;
}
