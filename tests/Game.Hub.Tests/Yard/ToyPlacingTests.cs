/*
 * Checks how cat toys are put into the yard: choosing one in the bar, dragging, confirming or
 * taking it back, and keeping clear of walls, buildings and other toys. Most tests begin with
 * StartPlacing, which owns two pumpkins, turns the camera to x = 2 and opens the bar, so a chosen
 * toy appears at (2, 0, 0). The toy in the scene is named after its id and index, such as
 * Frame_Toy/8_0, and the same index finds its saved place. Positions on the screen depend on the
 * camera, so they are worked out shortly before each press or drag.
 */
using System.Numerics;
using Davo3VScene;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using static Game.Tests.Hub.YardStage;

namespace Game.Tests.Hub;

public sealed class ToyPlacingTests
{
    private const string Pumpkin = "8";

    /// <summary>
    /// Read from the bag at each use. It needs a save with pumpkins in it, since a missing id would
    /// give null here.
    /// </summary>
    private static CatToyOwnedInfo Pumpkins => Bag.data.ownedCatToy.GetData(Pumpkin)!;

    [Fact]
    public void Toys_are_placed_apart_and_taken_back()
    {
        using var hub = StartPlacing();
        hub.TapSeen("toy" + Pumpkin);
        // The second tap comes while the first pumpkin is still unconfirmed, and must not bring
        // out the other one.
        hub.TapSeen("toy" + Pumpkin);
        Assert.Single(hub.World.FindAll<GroundToy>());
        hub.TapWorld("Indicator/okButton");
        Assert.Equal(new Vector3(2, 0, 0), Pumpkins.GetPosition(0));

        hub.TapSeen("toy" + Pumpkin);
        hub.TapSeen("Set_Content/btn_ok");
        Assert.Contains("该位置已被占用", hub.Words);
        hub.TapSeen("btn_center");
        // A move by 0.3 leads to 2.3, which snaps to the half unit at 2.5. The six units towards
        // the front take the toy out of the way of the first pumpkin.
        Drag(hub, "8_1", new Vector3(0.3f, 0, -6));
        hub.TapSeen("Set_Content/btn_ok");
        Assert.Equal(new Vector3(2.5f, 0, -6), Pumpkins.GetPosition(1));

        hub.TapSeen("btn_toy");
        hub.TapWorld("Frame_Toy/8_1");
        // Cancelling a toy that already stood returns it to the bag: one of two is left in use,
        // and the object leaves the scene.
        hub.TapWorld("Indicator/cancelButton");
        Assert.Equal(1, Pumpkins.CountUsed());
        Assert.Equal("1/2", hub.Read("bg2"));
        Assert.Null(hub.World.Find("Frame_Toy/8_1"));
    }

    [Theory]
    [InlineData("1", "6")]
    [InlineData("2", "11")]
    [InlineData("15", "12")]
    public void Toys_of_all_kinds_notice_each_other(string first, string second)
    {
        using var hub = StartPlacing(() =>
        {
            Bag.BuyCatToy(first);
            Bag.BuyCatToy(second);
        });
        // Both toys appear at the same spot, so confirming the first one makes the second collide
        // without any drag.
        hub.TapSeen("toy" + first);
        hub.TapWorld("Indicator/okButton");
        hub.TapSeen("toy" + second);
        hub.TapSeen("Set_Content/btn_ok");
        Assert.Contains("该位置已被占用", hub.Words);
    }

    [Theory]
    [InlineData("1")]
    [InlineData("4")]
    [InlineData("8")]
    public void A_new_toy_stands_beside_a_bigger_one_that_would_hide_it(string small)
    {
        const string Castle = "12";
        using var hub = StartPlacing(() =>
        {
            Bag.BuyCatToy(Castle);
            // The castle is saved exactly where a new toy would appear. The small one has to step
            // aside, but by no more than three units, so that the player still sees it.
            Bag.data.ownedCatToy.GetData(Castle)!.SetPosition(0, new Vector3(2, 0, 0));
            Bag.data.ownedCatToy.GetData(Castle)!.SetUsed(0, true);
            if (small != Pumpkin)
                Bag.BuyCatToy(small);
        });
        hub.TapSeen("toy" + small);
        hub.World.Tick();
        var toy = hub.World.Find($"Frame_Toy/{small}_0")!;
        Assert.InRange(toy.Position.X, -1, 5);
        Assert.False(toy.Get<GroundToy>()!.isCollision);
        hub.TapWorld("Indicator/okButton");
        Assert.True(Bag.data.ownedCatToy.GetData(small)!.IsUsed(0));
    }

    [Fact]
    public void Toys_call_until_the_last_one_has_a_place()
    {
        using var hub = StartPlacing();
        hub.TapSeen("toy" + Pumpkin);
        hub.TapSeen("Set_Content/btn_ok");
        Assert.Equal(1, Pumpkins.CountUnused());
        Assert.True(RedDot.CheckReddot(RedDot.DesktopPlace.CatToy));
        // Removes the kinds that still have a toy in the bag, after which nothing is left to call
        // for.
        Bag.data.ownedCatToy.datas.RemoveAll(toy => toy.CountUnused() > 0);
        Assert.False(RedDot.CheckReddot(RedDot.DesktopPlace.CatToy));
    }

    [Fact]
    public void The_back_key_ends_the_placing_as_its_button_does()
    {
        using var hub = StartPlacing();
        hub.TapSeen("toy" + Pumpkin);
        hub.PressBack();
        Assert.False(hub.Find("Set_Content").Active);
        // The key confirms the toy, as the button would, and is used up by this, so it doesn't go
        // on to ask about leaving the game.
        Assert.Equal(1, Pumpkins.CountUsed());
        Assert.DoesNotContain("是否退出游戏", hub.Words);
    }

    [Fact]
    public void The_back_key_leaves_a_toy_in_the_hand_that_drags_it()
    {
        using var hub = StartPlacing();
        hub.TapSeen("toy" + Pumpkin);
        var foot = MainView.sceneViewHolder.camera3D!.WorldToScreen(hub.World.Find("Frame_Toy/8_0")!.Position);
        // There is no release, so the pumpkin is still held when the key is pressed. The key must
        // then neither confirm it nor end the placing.
        hub.World.Input.Press(foot.X, foot.Y);
        hub.World.Advance(0.1);
        hub.PressBack();
        Assert.True(hub.Find("Set_Content").Active);
        Assert.Equal(0, Pumpkins.CountUsed());
    }

    [Fact]
    public void A_toy_is_let_go_and_the_view_rests_when_another_window_gets_the_release()
    {
        const float RightEdge = 1070;
        using var hub = StartPlacing();
        // Starts at the left end of the camera's range, which leaves the view room to scroll when
        // the toy is held at the right edge.
        MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToPositionX, -18.9f);
        hub.TapSeen("toy" + Pumpkin);
        var foot = MainView.sceneViewHolder.camera3D!.WorldToScreen(hub.World.Find("Frame_Toy/8_0")!.Position);
        hub.World.Input.Press(foot.X, foot.Y);
        hub.World.Advance(0.1);
        hub.World.Input.Move(RightEdge, foot.Y);
        hub.World.Advance(1);
        // The release is marked as having happened elsewhere, but it still has to end the drag.
        // Otherwise the view would scroll on with nobody holding the toy.
        hub.World.Input.Add(new InputEvent.Release(new Vector2(RightEdge, foot.Y)) { IsElsewhere = true });
        hub.World.Tick();
        float rest = hub.X;
        // The range proves that the view did scroll from -18.9 before the release; without it,
        // standing still afterwards would prove nothing.
        Assert.InRange(rest, -16, -14);
        hub.World.Advance(1);
        Assert.Equal(rest, hub.X);
        Assert.False(hub.Find("LeftBorder").Active);
    }

    [Fact]
    public void Toys_stay_where_they_are_behind_the_help()
    {
        using var hub = StartPlacing();
        hub.TapSeen("toy" + Pumpkin);
        hub.TapWorld("Indicator/okButton");
        // The help window lies over the yard from here on, so the drag that follows must not reach
        // the toy.
        hub.TapAt(hub.World.FindAny<MainView>()!.viewHolder.yard.helpTrans.GetBelow<Button>()!.Object);
        Drag(hub, "8_0", new Vector3(2, 0, -5));
        Assert.Single(hub.Dialogs);
        Assert.Equal(new Vector3(2, 0, 0), hub.World.Find("Frame_Toy/8_0")!.Position);
        Assert.False(hub.World.Find("Frame_Toy/Indicator")!.Active);
    }

    [Theory]
    [InlineData("okButton", 6)]
    [InlineData("cancelButton", -2)]
    public void A_button_that_is_tapped_twice_in_haste_chooses_no_toy_behind_it(string button, float behind)
    {
        const string CatTree = "12";
        using var hub = StartPlacing(() =>
        {
            Bag.BuyCatToy(CatTree);
            // Puts the tree behind the button on the screen, to the right for okButton and to the
            // left for cancelButton.
            Bag.data.ownedCatToy.GetData(CatTree)!.SetPosition(0, new Vector3(behind, 0, 6));
            Bag.data.ownedCatToy.GetData(CatTree)!.SetUsed(0, true);
        });
        hub.TapSeen("toy" + Pumpkin);
        // The point is fixed before the first tap, because the indicator is gone by the second.
        // That tap then meets the tree at the same spot and must not choose it.
        var at = hub.World.DrawOrder.CenterOnScreen(hub.World.Find("Frame_Toy/Indicator/" + button)!)!.Value;
        hub.World.Tap(at, 0.2);
        hub.World.Tap(at, 0.2);
        Assert.False(hub.World.Find("Frame_Toy/Indicator")!.Active);
    }

    [Fact]
    public void A_toy_can_be_confirmed_from_wherever_the_camera_looks()
    {
        using var hub = StartPlacing();
        hub.TapSeen("toy" + Pumpkin);
        // Moves the view 14 units away from the toy. Its buttons have to remain within reach all
        // the same.
        hub.LookAt(-12);
        hub.TapWorld("Indicator/okButton");
        Assert.Equal(1, Pumpkins.CountUsed());
    }

    [Fact]
    public void The_bar_scrolls_a_toy_into_the_fifth_place()
    {
        using var hub = new HubStage(before: Gallery.BackyardSamples.Stock);
        hub.LookAt(2);
        hub.TapSeen("btn_toy");
        var items = hub.Seen("toy3").Parent!.Children;
        float fifth = items[4].Position.X;
        // Index 8 has to land where index 4 was before scrolling, which is the fifth place of the
        // bar.
        new YardSettingScrollTool(hub.World.FindAny<MainView>()!).ScrollTo(8);
        hub.World.Advance(2);
        Assert.Equal(fifth, items[8].Position.X, 0.01);
    }

    [Fact]
    public void A_toy_stops_at_walls_and_keeps_its_looks()
    {
        using var hub = StartPlacing();
        hub.TapSeen("toy" + Pumpkin);
        var toy = hub.World.Find("Frame_Toy/8_0")!;
        Drag(hub, "8_0", new Vector3(0, 0, 12));
        // The pumpkin would go to z = 12 but stops at 7. The next drag aims for 7 - 35 = -28 and
        // is held at -13.
        Assert.Equal(new Vector3(2, 0, 7), toy.Position);
        Drag(hub, "8_0", new Vector3(0, 0, -35));
        Assert.Equal(new Vector3(2, 0, -13), toy.Position);
        Assert.True(toy.Find("model")!.Active);
        Assert.False(toy.Find("eye1_geo")!.Active);
        // The toy's counterpart under _virtual takes part in the dragging, but nothing of it may
        // show.
        Assert.DoesNotContain(hub.World.Find("_virtual/8_0")!.Children, part => part.Active);
    }

    [Fact]
    public void Wild_drags_never_leave_a_toy_in_a_wall()
    {
        using var hub = StartPlacing();
        hub.TapSeen("toy" + Pumpkin);
        var toy = hub.World.Find("Frame_Toy/8_0")!;
        var player = new JourneyPlayer(hub.World);
        // A fixed seed repeats the same drags in each run, so a failure can be followed up.
        var random = new Random(3);
        var ground = new ToyGround(hub.World.Find("ground/walls")!.Parent!);
        var visited = new HashSet<Vector3>();
        for (int drags = 0; drags < 40; drags++)
        {
            // The camera follows the toy within its own limits, as the next drag has to find it on
            // the screen.
            hub.LookAt(Math.Clamp(toy.Position.X, -18.9f, 16));
            player.Drag(player.PlaceOf(toy), Anywhere(), Anywhere());
            hub.World.Tick();
            Assert.True(ground.IsFree(toy.Position, new Vector3(4)), $"{toy.Position}");
            visited.Add(toy.Position);
        }

        // Guards against a toy that was never grabbed: it would stay on free ground through all
        // forty drags.
        Assert.True(visited.Count > 20);

        Vector2 Anywhere() => new(random.Next(1080), random.Next(1920));
    }

    [Fact]
    public void A_toy_that_is_dragged_into_a_far_corner_or_was_saved_there_stays_in_sight()
    {
        const string Yarn = "1", Wand = "3";
        using var hub = StartPlacing(() =>
        {
            Bag.BuyCatToy(Yarn);
            Bag.BuyCatToy(Wand);
            // A save may hold a place this far back. It has to be visible once the camera looks
            // towards it.
            Bag.data.ownedCatToy.GetData(Wand)!.SetPosition(0, new Vector3(26.5f, 0, 48));
            Bag.data.ownedCatToy.GetData(Wand)!.SetUsed(0, true);
        });
        hub.LookAt(16);
        Assert.True(IsInSight(Wand));
        hub.TapSeen("toy" + Yarn);
        var player = new JourneyPlayer(hub.World);
        player.Drag(player.PlaceOf(hub.World.Find($"Frame_Toy/{Yarn}_0")!), new Vector2(1000, 1700));
        hub.World.Tick();
        Assert.True(IsInSight(Yarn));

        bool IsInSight(string toy) => hub.World.DrawOrder.CenterOnScreen(hub.World.Find($"Frame_Toy/{toy}_0")!) != null;
    }

    [Theory]
    [InlineData("Pan/pan", 30, 3.5f)]
    [InlineData("Fishing/fishTouch", 30, 5)]
    [InlineData("Plant/Box/cropTouch", 30, 3)]
    [InlineData("TV/tv", 30, 1.5f)]
    [InlineData("litterBox", 80, 2.6f)]
    public void A_toy_that_is_dragged_onto_a_building_comes_to_stand_before_or_beside_it(string building, float above, float halfWidth)
    {
        const string Yarn = "1";
        using var hub = StartPlacing(() => Bag.BuyCatToy(Yarn));
        var thing = hub.World.Find("ground/" + building)!;
        hub.LookAt(thing.Position.X);
        hub.TapSeen("toy" + Yarn);
        var toy = hub.World.Find($"Frame_Toy/{Yarn}_0")!;
        var player = new JourneyPlayer(hub.World);
        player.Drag(player.PlaceOf(toy), player.PlaceOf(thing) + new Vector2(0, above));
        hub.World.Tick();
        // A smaller z is nearer to the viewer. Behind the building is allowed only if the toy is
        // further to the side than halfWidth, where it isn't covered.
        bool isBefore = toy.Position.Z < thing.Position.Z;
        bool isBeside = MathF.Abs(toy.Position.X - thing.Position.X) > halfWidth;
        Assert.True(isBefore || isBeside, $"{toy.Position}");
    }

    [Fact]
    public void Saved_toys_leave_their_place_behind_the_pond_only_if_it_hides_them()
    {
        const string Yarn = "1", Castle = "12";
        // Both places are equally deep behind the pond. The small yarn would vanish there and has
        // to move, while the castle is seen above it and keeps its place.
        var yarnsPlace = new Vector3(-11, 0, 30);
        var castlesPlace = new Vector3(-6, 0, 30);
        using var hub = StartPlacing(() =>
        {
            Save(Yarn, yarnsPlace);
            Save(Castle, castlesPlace);
        });
        Assert.NotEqual(yarnsPlace, hub.World.Find($"Frame_Toy/{Yarn}_0")!.Position);
        Assert.Equal(castlesPlace, hub.World.Find($"Frame_Toy/{Castle}_0")!.Position);

        static void Save(string toy, Vector3 place)
        {
            Bag.BuyCatToy(toy);
            Bag.data.ownedCatToy.GetData(toy)!.SetPosition(0, place);
            Bag.data.ownedCatToy.GetData(toy)!.SetUsed(0, true);
        }
    }

    [Fact]
    public void A_small_toy_that_is_pushed_on_against_a_wall_lands_before_it()
    {
        const string Yarn = "1";
        using var hub = StartPlacing(() => Bag.BuyCatToy(Yarn));
        hub.LookAt(-6);
        hub.TapSeen("toy" + Yarn);
        var foot = OnScreen(0);
        hub.World.Input.Press(foot.X, foot.Y);

        // Small steps imitate a finger that pushes on slowly. The pointer passes well beyond the
        // wall, up to z = 14, and the toy must neither jump over it nor get caught inside.
        for (float z = 0; z <= 14; z += 0.25f)
        {
            var pointer = OnScreen(z);
            hub.World.Input.Move(pointer.X, pointer.Y);
            hub.World.Advance(0.05);
        }

        Assert.Equal(10, hub.World.Find($"_virtual/{Yarn}_0")!.Position.Z);

        static Vector3 OnScreen(float z) => MainView.sceneViewHolder.camera3D!.WorldToScreen(new Vector3(-6, 0, z));
    }

    [Fact]
    public void While_placing_the_yard_is_deaf_and_the_camera_stays_in_it()
    {
        using var hub = StartPlacing();
        hub.TapInYard("Pan/pan");
        hub.Drag(new Vector2(200, 1200), 800);
        hub.World.Advance(1);
        Assert.Empty(hub.Dialogs);
        // The long drag would carry the view past the yard's left end, where -18.9 is the limit
        // while placing.
        Assert.True(hub.X >= -18.9f);
        hub.TapSeen("Set_Content/btn_ok");
        // The same tap as above now opens the pan, which shows that the first one failed because
        // of the placing and not because it missed.
        hub.TapInYard("Pan/pan");
        Assert.Single(hub.Dialogs);
    }

    [Fact]
    public void Misplaced_toys_move_to_free_ground_and_unknown_ones_stay_in_the_save()
    {
        // Only (2, 0, 0) is good. Among the others, one lies far outside, one overlaps the good
        // place, and one isn't a number, which a plain comparison with limits doesn't catch.
        Vector3[] saved = [new(500, 0, 3), new(2, 0, 0), new(3, 0, 1), new(-8, 0, 13), new(float.NaN, 9, 0)];
        using var hub = new HubStage(before: () => Bag.data.ownedCatToy.datas =
        [
            new() { id = "777", eachList = [new() { isUsed = true }] },
            new() { id = Pumpkin, eachList = [.. saved.Select(at => new CatToyEachInfo { isUsed = true, position = at })] },
        ]);
        var ground = new ToyGround(hub.World.Find("ground/walls")!.Parent!);
        // The count also marks each toy's ground as occupied, so later toys are checked against
        // earlier ones and not only against the walls. Scene and save have to agree on the place
        // as well.
        Assert.Equal(saved.Length, hub.World.FindAll<GroundToy>().Count(toy =>
        {
            bool isFree = ground.IsFree(toy.Object.Position, toy.mToySize) && toy.Object.Position == Pumpkins.GetPosition(toy.toyIndex);
            ground.Occupy(toy.Object.Position, toy.mToySize);
            return isFree;
        }));
        Assert.Equal(saved[1], Pumpkins.GetPosition(1));
        // A toy with an id unknown to the game can't be shown, but it must not be dropped from the
        // player's save.
        Assert.True(Bag.data.ownedCatToy.GetData("777")!.IsUsed(0));
    }

    [Fact]
    public void A_carried_cat_is_aimed_at_the_toy_under_the_pointer()
    {
        using var hub = StartPlacing();
        hub.TapSeen("toy" + Pumpkin);
        hub.TapSeen("Set_Content/btn_ok");
        // Points 3.5 units above the toy's foot. A ray to the ground would pass over the toy and
        // land behind it, yet the cat has to be aimed at the foot itself.
        var roof = MainView.sceneViewHolder.camera3D!.WorldToScreen(new Vector3(2, 3.5f, 0));
        hub.World.Input.Move(roof.X, roof.Y);
        hub.World.Advance(2);
        Assert.Equal(new Vector3(2, 0, 0), hub.World.FindAll<YardCat3D>().First(cat => cat.IsInYard).Get<CatDrag>()!.DragCatPos());
    }

    [Fact]
    public void Fifty_toys_fit_and_no_more()
    {
        using var hub = StartPlacing(Gallery.BackyardSamples.MostToys);
        hub.TapSeen("toy" + Pumpkin);
        // The yard already holds the limit, so the tap only brings the message. Confirming
        // afterwards has no toy to place and must leave the count at 50.
        Assert.Contains("最多可放置50个玩具", hub.Words);
        hub.TapSeen("Set_Content/btn_ok");
        Assert.Empty(hub.Dialogs);
        Assert.Equal(50, hub.World.FindAll<GroundToy>().Count());
    }

    [Fact]
    public void The_arrows_page_the_bar_to_both_ends()
    {
        using var hub = StartPlacing(Gallery.BackyardSamples.Stock);
        var bar = hub.Find("Set_Content").Find("ScrollView")!.Get<ScrollView>()!;
        // More taps than the bar has pages, so the extra ones also show that the arrows stop at
        // the ends.
        for (int taps = 0; taps < 16; taps++)
            hub.TapSeen("btn_arrow_right");

        Assert.True(bar.Range.X > 0 && bar.Scrolled.X > bar.Range.X - 1, $"{bar.Scrolled} of {bar.Range}");
        for (int taps = 0; taps < 16; taps++)
            hub.TapSeen("btn_arrow_left");

        Assert.Equal(0, bar.Scrolled.X, 0.5);
    }

    /// <summary>
    /// Cells lie half a unit apart and the toy of size 2 reaches one unit to each side. For a wall
    /// at 10.2, the cell at 9 reaches only 10, so 9.5 is the first to touch it; at 10, the cell at
    /// 9 is enough. Backwards the same holds with the signs turned.
    /// </summary>
    [Theory]
    [InlineData(true, 10.2f, 9.5f)]
    [InlineData(true, 10f, 9f)]
    [InlineData(false, -10.2f, -9.5f)]
    public void The_bound_is_the_first_cell_that_reaches_the_wall(bool forward, float wall, float bound) =>
        Assert.Equal(bound, ToyWallBounds.CalculateBoundPosition(1, 2, forward, wall));

    private static HubStage StartPlacing(Action? prepare = null)
    {
        // The callback of a test runs last, so toys it buys are not cleared again, and a test that
        // replaces the whole stock has the final say.
        var hub = new HubStage(before: () =>
        {
            Bag.data.ownedCatToy.datas.Clear();
            Bag.BuyCatToy(Pumpkin, 2);
            prepare?.Invoke();
        });
        hub.LookAt(2);
        hub.TapSeen("btn_toy");
        return hub;
    }

    /// <summary>Grabs a toy at its foot, so that the way on the screen is the way on the ground.</summary>
    private static void Drag(HubStage hub, string toy, Vector3 way)
    {
        var from = hub.World.Find("Frame_Toy/" + toy)!.Position;
        // Both ends are projected before the gesture starts, so the way holds only as long as the
        // camera stands still during the drag.
        new JourneyPlayer(hub.World).Drag(OnScreen(from), OnScreen(from + way));
        hub.World.Advance(0.1);

        static Vector2 OnScreen(Vector3 point) => MainView.sceneViewHolder.camera3D!.WorldToScreen(point).AsVector2();
    }
}
