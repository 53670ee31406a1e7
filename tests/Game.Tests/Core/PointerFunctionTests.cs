/*
 * Checks how pointer and world positions are turned into hits on the interface, canvas coordinates
 * and dragged movement, along with two small widget helpers. Each test builds its objects in a
 * strict world that has a main camera, feeds input and ticks the world so that it takes effect.
 * Tests that depend on the pointer go through the Point helper or press and release it themselves.
 */
using System.Numerics;
using Engine;
using KVX;
using QVFW;

namespace Game.Tests.Core;

public sealed class PointerFunctionTests : IDisposable
{
    /// <summary>
    /// Must stay above the camera: field initializers run from top to bottom, and the camera's
    /// scene object needs a world to live in.
    /// </summary>
    private readonly World world = new() { Strict = true };
    private readonly Camera camera = new SceneObject("camera") { Tag = "MainCamera", LocalPosition = new Vector3(0, 0, -10) }.Add<Camera>();

    public void Dispose() => world.Dispose();

    [Fact]
    public void Only_what_lies_over_the_full_screen_graphics_counts_as_touched()
    {
        var canvas = new SceneObject("canvas").Add<Canvas>();
        var background = new SceneObject("background", canvas.Object).Add<Image>();
        background.Object.Rect!.Stretch();
        new SceneObject("button", canvas.Object).Add<Image>();

        Point(10, 10);
        // The number is a count of hits to be exceeded. The stretched background alone gives one
        // hit, which passes 0 but not 1; at the button there are two, which pass 1 but not 2.
        Assert.True(VantorFunction.IsUIRaycast(0));
        Assert.False(VantorFunction.IsUIRaycast(1));
        Point(540, 960);
        Assert.True(VantorFunction.IsUIRaycast(canvas.Object, 1));
        Assert.False(VantorFunction.IsUIRaycast(canvas.Object, 2));
        // The topmost hit comes first in the list.
        Assert.Equal("button", VantorFunction.GetUIRaycastResult()[0].Object.Name);
    }

    [Fact]
    public void Points_of_the_world_are_found_on_a_canvas()
    {
        var canvas = new SceneObject("canvas").Add<Canvas>();
        var point = new Vector3(5.4f, 9.6f, 0);
        // One world unit is 100 canvas units here, and the origin is the canvas centre: 5.4 and
        // 9.6 become 540 and 960, while the middle of the screen becomes zero.
        AssertNear(new Vector2(540, 960), VantorFunction.WorldToUGUIPosition(canvas.Object, camera, point));
        AssertNear(new Vector2(540, 960), VantorHelper.WorldPointToLocalPoint(camera, point, canvas));
        AssertNear(Vector2.Zero, VantorHelper.ScreenPointToLocalPoint(canvas, World.Screen / 2));
    }

    /// <summary>
    /// The flag chooses the axis. With true the cup follows x: 700 pixels would be 7 units, but the
    /// border holds it at 5. With false it follows y: 200 pixels are 2 units, within the border.
    /// </summary>
    [Theory]
    [InlineData(true, 5, 0)]
    [InlineData(false, 0, 2)]
    public void A_dragged_object_keeps_to_its_borders(bool oneAxis, float x, float y)
    {
        var cup = new SceneObject("cup");
        // The press has to be taken in by a tick before the routine starts, as the drag is
        // measured from there.
        world.Input.Press(540, 960);
        world.Tick();
        var drag = world.Routines.Run(Function.Vantor.DragMove(cup, oneAxis, true, 5, 5, null));
        Point(540 + 700, 960 + 200);
        AssertNear(new Vector2(x, y), new Vector2(cup.Position.X, cup.Position.Y));
        world.Input.Release(540, 960);
        world.Tick();
        Assert.True(drag.IsDone);
    }

    [Fact]
    public void A_locked_object_stays_unclickable_until_it_is_unlocked()
    {
        var pond = new SceneObject("pond").Add<BoxCollider>();
        VantorFunction.Widget.EnableClick(pond.Object, false, 1);
        // Switching on with -1 has no effect after switching off with 1.
        VantorFunction.Widget.EnableClick(pond.Object, true, -1);
        Assert.False(pond.IsOn);
        VantorFunction.Widget.EnableClick(pond.Object, true, 0);
        VantorFunction.Widget.EnableClick(pond.Object, false, -1);
        Assert.False(pond.IsOn);
    }

    [Fact]
    public void A_dropdown_can_stand_on_its_first_option_without_showing_it()
    {
        var dropdown = new SceneObject("kind").Add<Dropdown>();
        var label = new SceneObject("label", dropdown.Object).Add<Text>();
        dropdown.Options = ["橘猫", "狸花猫"];
        var shown = new List<(int, string)>();
        // The order matters: -1 already sets the value to 0, so the final 0 must bring the label
        // back although the value does not change.
        foreach (int index in new[] { 1, -1, 0 })
        {
            Function.Vantor.SetDropdown(dropdown, index);
            shown.Add((dropdown.Value, label.Text));
        }

        Assert.Equal([(1, "狸花猫"), (0, ""), (0, "橘猫")], shown);
    }

    /// <summary>
    /// Allows for rounding in the float conversions.
    /// </summary>
    private static void AssertNear(Vector2 expected, Vector2 actual) =>
        Assert.True(Vector2.Distance(expected, actual) < 0.01f, $"{actual}");

    private void Point(float x, float y)
    {
        world.Input.Move(x, y);
        world.Tick();
    }
}
