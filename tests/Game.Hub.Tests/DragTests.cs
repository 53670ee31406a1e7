/*
 * These tests check how the yard's ground and a centring list move, by sending messages and
 * pointer input to a bare World and reading positions after time has passed. Scenes are built by
 * hand with just the parts that the scripts need, so the expected numbers follow from the sizes
 * given in each test. Input takes effect as the world ticks, which is why each press, move or
 * release is followed by Tick or Advance before anything is asserted.
 */
using System.Numerics;
using Davo3VScene;
using Engine;
using KVX;

namespace Game.Tests.Hub;

public sealed class DragTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so no test sees another's world.
    /// </summary>
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_ground_brings_things_to_the_middle_as_far_as_it_goes()
    {
        var ground = new SceneObject("ground");
        new SceneObject("terrain", ground).Add<Terrain>().size = new Vector2(80, 40);
        ground.Add<DragAndMoveScript>();
        var near = new SceneObject("near", ground) { LocalPosition = new Vector3(10, 0, 0) };
        var far = new SceneObject("far", ground) { LocalPosition = new Vector3(-50, 0, 0) };

        // The ground moves opposite to the thing: one at 10 comes to the middle when the ground
        // stands at -10.
        Assert.Equal(-10, Center(near));
        // Bringing -50 to the middle would take the ground to 50, but the border holds it at
        // 28.75.
        Assert.Equal(28.75f, Center(far));
        Assert.True(DragAndMoveScript.IsBorder(-1));
        Assert.Equal(-10, Send(DragAndMoveScript.MSG_KEY_AUTODMOVE_LAST_CENTER, null));
        // The first message went back from 28.75 to -10. A second must leave the ground there and
        // not swing it over again.
        Assert.Equal(-10, Send(DragAndMoveScript.MSG_KEY_AUTODMOVE_LAST_CENTER, null));

        DragAndMoveScript.Enable_GroundDrag = true;
        world.Drag(new Vector2(300, 900), new Vector2(200, 0), 10);
        world.Advance(2);
        // The ground started at -10, so the lower bound shows that the drag moved it by at least
        // half a unit.
        Assert.InRange(ground.LocalPosition.X, -9.5f, 28.75f);
        Assert.False(DragAndMoveScript.Enable_GroundDrag);

        float Center(SceneObject thing) => Send(DragAndMoveScript.MSG_KEY_AUTODMOVE_CENTER, thing);

        // Lets the move finish before reading, so callers compare resting places and not a point
        // on the way.
        float Send(int what, object? body)
        {
            MessageCenter.SendMessage(DragAndMoveScript.MSG_YARD_DRAG_MOVE, what, body);
            world.Advance(1);
            return ground.LocalPosition.X;
        }
    }

    [Fact]
    public void A_pressed_ground_follows_the_pointer_and_glides_on_up_to_its_border()
    {
        new SceneObject("Main Camera 3D") { LocalPosition = new Vector3(0, 0, -80) }.Add<Camera>().Orthographic = false;
        var ground = new SceneObject("ground");
        new SceneObject("terrain", ground).Add<Terrain>().size = new Vector2(80, 40);
        ground.Add<DragAndMoveScript>();
        world.Tick();
        world.Input.Press(300, 900);
        world.Tick();
        // The ground learns of the press by message, sent once the pointer is already down.
        MessageCenter.SendMessage(DragAndMoveScript.MSG_YARD_DRAG_MOVE, DragAndMoveScript.MSG_KEY_MOUSE_DOWN, null);

        // Ten moves of 20 pixels, a tick for each, so the ground sees a steady pull and has speed
        // left at the release.
        for (int x = 320; x <= 500; x += 20)
        {
            world.Input.Move(x, 900);
            world.Tick();
        }

        world.Tick();
        // Read before the release, to tell the way made under the pointer from the glide after it,
        // which must add at least one unit.
        float held = ground.LocalPosition.X;
        Assert.InRange(held, 8, 10);
        world.Input.Release(500, 900);
        world.Advance(3);
        Assert.InRange(ground.LocalPosition.X, held + 1, 28.75f);
        Assert.Equal(0, ground.LocalPosition.Y);
    }

    [Fact]
    public void A_list_comes_to_rest_with_an_item_in_its_middle()
    {
        var canvas = new SceneObject("canvas").Add<Canvas>().Object;
        var list = new SceneObject("list", canvas);
        list.MakeRect().SetSize(new Vector2(600, 200));
        var view = list.Add<ScrollView>();
        view.Horizontal = true;
        view.Content.Add<HorizontalLayout>().Spacing = 10;
        for (int i = 0; i < 3; i++)
        {
            new SceneObject("item" + i, view.Content).MakeRect().SetSize(new Vector2(200, 200));
        }

        var center = list.Add<CenterOnChild>();
        int number = 0;
        center.SetCallBackRefresh(chosen => number = chosen);
        center.SetCurrentIndex(0);
        Assert.Equal(1, number);
        // In a view 600 wide the middle is at 300. The first item, 200 wide, has its centre at
        // 100, so the content shifts by 200. The callback counts from 1, though the index set was
        // 0.
        Assert.Equal(200f, view.Content.Rect!.Offset.X);

        var at = world.DrawOrder.CenterOnScreen(list)!.Value;
        world.Input.Press(at.X, at.Y);
        world.Tick();
        // Pulling 300 to the left takes the shift from 200 to about -100, which is nearer to the
        // second item's rest at -10 than to the third's at -220.
        world.Input.Move(at.X - 300, at.Y);
        world.Tick();
        world.Input.Release(at.X - 300, at.Y);
        world.Advance(2);
        Assert.Equal(2, number);
        // The second item's centre lies at 200 + 10 + 100 = 310, and 300 - 310 gives -10.
        Assert.Equal(-10, view.Content.Rect.Offset.X, 0.02f);
        Assert.Equal("item1", center.CurCenterChildItem!.Name);
        // An item out of the middle is drawn smaller.
        Assert.Equal(0.9f, view.Content.Children[0].LocalScale.X);

        // The pointer returns to the list's middle first, so that the wheel turns over the list.
        world.Input.Move(at.X, at.Y);
        world.Input.Add(new InputEvent.Scroll(new Vector2(0, -1)));
        world.Advance(2);
        Assert.Equal(3, number);
    }
}
