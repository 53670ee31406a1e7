/*
 * Checks how cats are shared out between cafe and yard, what they choose to do, and how they walk,
 * climb, jump, eat, play and work. Most cases build a CatStage, give orders through stage.Director
 * and its Planner, and let time run with Advance, Tick or Until before they look at cat states and
 * positions. Saved data is changed in the before callback where the stage has to start from it.
 * The director fills the cafe a tick after it is told to, so cases that clear and fill it must
 * tick before they look.
 */
using System.Numerics;
using Davo3VScene;
using Engine;
using Gallery;
using Gloabal;

namespace Game.Tests.Hub.Cats;

public sealed class CatDirectorTests
{
    /// <summary>
    /// With 20 cats and 8 seats, 4 go to the cafe and 15 of the other 16 to the yard, where the
    /// limit cuts one off. With 2 cats and 10 seats both go to the cafe and none is left over. Half
    /// of 5 seats would round down to 2, yet 3 are expected, as for 7 seats.
    /// </summary>
    [Theory]
    [InlineData(20, 8, 4, 15)]
    [InlineData(2, 10, 2, 0)]
    [InlineData(9, 5, 3, 6)]
    [InlineData(9, 7, 3, 6)]
    public void The_cafe_gets_a_cat_for_every_second_seat_and_the_yard_up_to_fifteen(int owned, int seats, int inStore, int inYard)
    {
        using var stage = new PlayerStage();
        var (store, yard) = CatData.GetHalfRandomNum(owned, seats);
        Assert.Equal(inStore, store.Length);
        Assert.Equal(inYard, yard.Length);
        // Union drops duplicates, so the sum is met only if no cat is drawn twice or sent to both
        // places.
        Assert.Equal(inStore + inYard, store.Union(yard).Count());
    }

    /// <summary>
    /// The rows pin the edges of the ranges: at level 4 a roll of 10 still means eating and 11
    /// playing, while 60 is the last roll that gives an action and 61 gives None. At level 3 a roll
    /// of 1 gives play instead of food.
    /// </summary>
    [Theory]
    [InlineData(3, 1, CatAct.Play)]
    [InlineData(3, 50, CatAct.Shit)]
    [InlineData(4, 10, CatAct.Eat)]
    [InlineData(4, 11, CatAct.Play)]
    [InlineData(4, 31, CatAct.Sleep)]
    [InlineData(4, 60, CatAct.Shit)]
    [InlineData(4, 61, CatAct.None)]
    public void Cats_in_the_yard_eat_from_the_fourth_level_on(int level, int roll, CatAct action) =>
        Assert.Equal(action, CatPlanner.YardActionOf(roll, level));

    [Fact]
    public void A_newcomers_cat_runs_out_of_the_cafe_to_the_filled_bowl()
    {
        using var stage = new CatStage(before: () =>
        {
            var cats = ProxyCollection.bagProxy.data.ownedCat.datas;
            // Leaves the first two owned cats. So few all find room in the cafe, which the check
            // after the set-up confirms, and whichever eats later must have come from there.
            cats.RemoveRange(2, cats.Count - 2);
        });
        Assert.All(stage.Director.Cats, cat => Assert.False(cat.IsInYard));
        stage.Director.Planner.CallToEat();
        stage.Until(() => stage.Director.Cats.Any(cat => cat.actionState == CatState.Eat), most: 15);
    }

    [Fact]
    public void A_cat_that_sits_before_the_empty_bowl_eats_as_soon_as_it_is_filled()
    {
        const string Food = "1";
        using var stage = new CatStage(before: () =>
        {
            // Starts with fresh feeding data and one portion in the bag, so the bowl has to be
            // filled by the command below.
            ProxyCollection.feedProxy.data = new CatFeedData();
            ProxyCollection.bagProxy.AddCount(GoodsBigType.CatFood, Food, 1);
        });
        stage.Director.Planner.MoveAndPlay(stage.Director.Cats.First(cat => cat.IsInYard), CatAct.Eat, 0);
        stage.Until(() => stage.Director.Cats.Any(cat => cat.actionState == CatState.Eat), most: 60);
        var cat = stage.Director.Cats.First(cat => cat.actionState == CatState.Eat);
        // Eat covers both sitting before an empty bowl and eating from a full one. What tells them
        // apart is ishungry, so the state stays the same below while the flag turns.
        Assert.True(cat.ishungry);
        // No time passes between this command and the checks, so it has to reach the waiting cat
        // at once.
        Facade.GetInstance().SendDisposableCommand<CatFeedEndCommand>(new Dictionary<string, int> { [Food] = 100 });
        Assert.False(cat.ishungry);
        Assert.Equal(CatState.Eat, cat.actionState);
    }

    [Fact]
    public void A_tap_on_a_cat_that_eats_is_meant_for_the_cat_and_not_for_its_bowl()
    {
        using var stage = new CatStage();
        HubCatSamples.Feed();
        stage.Until(() => stage.Director.Cats.Any(cat => cat.actionState == CatState.Eat), most: 60);
        var cat = stage.Director.Cats.First(cat => cat.actionState == CatState.Eat);
        // The view has to be brought to the cat first, because the point is looked up on the
        // screen through the main camera.
        KVX.MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToYard, cat.Object.Position.X);
        stage.World.Advance(1);
        // A point in the cat's own space, 1 up and 0.7 along its Z axis, so it follows the way the
        // cat faces.
        var chest = cat.Object.ToWorld(new Vector3(0, 1, 0.7f));
        var hits = new List<PointerHit>();
        stage.World.Pointer.HitsAt(MainView.sceneViewHolder.camera3D!.WorldToScreen(chest).AsVector2(), hits);
        // The first hit is what gets the tap, so it isn't enough for the cat to be somewhere in
        // the list.
        Assert.Equal(cat.Object, hits[0].Object);
    }

    [Theory]
    [InlineData(0.1)]
    [InlineData(0.5)]
    public void A_guide_that_ends_at_once_leaves_the_cafe_as_it_was(double seconds)
    {
        using var stage = new CatStage();
        int cats = stage.Director.Cats.Count();
        stage.Cafe.CatCloths_StartGuide();
        stage.World.Advance(seconds);
        stage.Cafe.CatCloths_OverGuide();
        // Leaves time for whatever the guide set going before it was cut short. A late step could
        // still hide the clerk or change the number of cats.
        stage.World.Advance(4);
        Assert.True(MainView.sceneViewHolder.clerk!.ActiveSelf);
        Assert.Equal(cats, stage.Director.Cats.Count());
    }

    [Fact]
    public void Both_first_views_hold_cats_and_what_the_game_does_not_know_is_left_out()
    {
        using var stage = new CatStage(before: () =>
        {
            // An id without a matching cat or toy in the game. It must not turn up on the stage,
            // yet the owned entry has to survive, as the last check shows.
            ProxyCollection.bagProxy.data.ownedCat.datas.Add(new CatOwnedInfo { id = "404" });
            ProxyCollection.bagProxy.data.ownedCatToy.datas.Add(new CatToyOwnedInfo { id = "404", eachList = [new() { isUsed = true }] });
        });
        // Each range of X stands for one view, and each needs two cats before any more are called.
        Assert.True(stage.Director.Cats.Count(cat => cat.Object.Position.X is > -44 and < -32) >= 2);
        Assert.True(stage.Director.Cats.Count(cat => cat.Object.Position.X is > -23 and < -15) >= 2);
        HubCatSamples.CallAll();
        Assert.Equal(Enumerable.Range(1, 27), stage.Director.Cats.Select(cat => cat.catID).Order());
        Assert.NotNull(ProxyCollection.bagProxy.data.ownedCat.GetData("404"));
    }

    [Fact]
    public void A_cat_uses_each_toy_and_nest_for_its_time_and_hands_it_back()
    {
        using var stage = new CatStage();
        HubCatSamples.CallAll();
        HubCatSamples.Play();
        var toys = stage.Director.Spots.toy_list.Concat(stage.Director.Spots.nest_list).ToList();
        // Groups by the hundreds of the id, so 302 would count under 3. ToDictionary throws on a
        // repeated key, so no two of the listed toys and nests may share their hundreds.
        var used = toys.ToDictionary(toy => toy.id / 100, _ => 0);
        // The condition also does the counting. A toy that is held but not yet in play just keeps
        // the wait going; one in play adds 1 to its entry as well. The wait ends once no toy or
        // nest has a cat.
        stage.Until(() => toys.Count(toy => toy.CatId != 0 && (!toy.obj!.IsPlay || ++used[toy.id / 100] > 0)) == 0, most: 60);
        Assert.Equal(18, used.Count);
        // Counts become seconds at 60 checks a second: 1230 counts are 20.5 seconds. Nests are
        // held for 30.5, toy 2 for 21.9 and the others for 20.5, give or take 0.2.
        Assert.All(used, toy => Assert.Equal(YardToy3D.IsNest(toy.Key) ? 30.5 : toy.Key == 2 ? 21.9 : 20.5, toy.Value / 60.0, 0.2));
        Assert.Equal([2, 2, 2, 3, 1, 1, 1, 1], stage.Director.Spots.toy_list.Select(toy => toy.obj!.gameMode));
    }

    [Fact]
    public void Cats_use_the_piece_of_a_toy_that_is_left_when_another_is_put_away()
    {
        using var stage = new CatStage();
        // The piece is put away in the saved data and taken out of the scene, since the spots are
        // built anew from what is left when the cafe is filled.
        ProxyCollection.bagProxy.data.ownedCatToy.GetData("3")!.SetUsed(0, false);
        stage.World.Find("Frame_Toy/3_0")!.DestroyNow();
        stage.Director.Clear(guestsReturn: true);
        stage.Director.Fill(guestsReturn: true);
        stage.World.Tick();
        Assert.Contains("3_1", stage.Director.Spots.toy_list.Select(toy => toy.obj?.Name));
    }

    [Fact]
    public void Cats_come_a_tick_after_the_guests_unless_the_cafe_is_covered_again()
    {
        using var stage = new CatStage();
        int cats = stage.Director.Cats.Count();
        stage.Director.Clear(guestsReturn: true);
        stage.Director.Fill(guestsReturn: true);
        // Comes before the tick in which the cats would arrive, so it has to call off the pending
        // filling.
        stage.Director.Clear(guestsReturn: true);
        stage.World.Advance(0.1);
        Assert.Empty(stage.World.FindAll<YardCat3D>());

        stage.Director.Fill(guestsReturn: true);
        // Filling twice within a tick must not bring the cats twice; the count below would be
        // doubled.
        stage.Director.Fill(guestsReturn: true);
        Assert.Empty(stage.World.FindAll<YardCat3D>());
        stage.World.Tick();
        Assert.Equal(cats, stage.World.FindAll<YardCat3D>().Count);
    }

    [Theory]
    [InlineData(ShopType.Zodizi, 1.5f, 2)]
    [InlineData(ShopType.Cold, 1, 1.2f)]
    public void A_cat_sits_before_whoever_opens_a_shop_and_another_one_follows(ShopType shop, float smallest, float largest)
    {
        using var stage = new CatStage(isStill: false);
        KVX.MessageCenter.SendMessage<MainViewMediator>(MainViewMediator.MsgKey.ClickShop, shop);
        stage.World.Advance(3);
        Assert.Equal((int)shop, stage.Director.StoreID);
        var first = InFront();
        Assert.NotNull(first);
        // The size in front depends on the shop: at least 1.5 in one, at most 1.2 in the other.
        Assert.InRange(first.Object.LocalScale.Y, smallest, largest);

        // InFront looks again at each check, so this waits until a different cat has sat down
        // there. The first must by then be back to a scale between 1 and 1.5.
        stage.Until(() => InFront() is { } next && next != first, most: 90);
        Assert.InRange(first.Object.LocalScale.Y, 1, 1.5f);

        YardCat3D? InFront() => stage.Director.Cats.FirstOrDefault(cat =>
            cat.action == CatAct.Sit && stage.Director.Ground.IsFirstPlace(cat.Object.Position));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Cats_settle_apart_behind_the_tables_of_the_ice_cream_shop(int series)
    {
        const float Body = 1.2f;
        using var stage = new CatStage(isStill: false, series: series);
        KVX.MessageCenter.SendMessage<MainViewMediator>(MainViewMediator.MsgKey.ClickShop, ShopType.Cold);
        stage.World.Advance(1);
        // Compares the places the cats are heading for, not where they are after one second.
        // Height is dropped and depth shrunk to 0.45, so two cats one behind the other need about
        // 2.7 between them, and two side by side 1.2.
        var places = stage.Director.Cats.Where(cat => !cat.IsInYard).Select(cat => cat.stopPos * new Vector3(1, 0, 0.45f)).ToList();
        Assert.True(places.Count > 4);
        // Each place is compared with those after it, so a pair is checked once and no place is
        // held against itself.
        foreach (var (i, place) in places.Index())
            Assert.All(places.Skip(i + 1), other => Assert.True(Vector3.Distance(place, other) > Body, $"{place} touches {other}"));
    }

    [Theory]
    [InlineData(ShopType.Zodizi, 0)]
    [InlineData(ShopType.Zodizi, 1)]
    [InlineData(ShopType.Cold, 0)]
    [InlineData(ShopType.Cold, 1)]
    public void The_cat_in_front_is_seen_whole_above_the_box_that_it_pulls_out(ShopType shop, int series)
    {
        using var stage = new CatStage(series: series);
        // Clicks the shop just when another one is open.
        if (stage.Director.StoreID != (int)shop)
            KVX.MessageCenter.SendMessage<MainViewMediator>(MainViewMediator.MsgKey.ClickShop, shop);

        stage.World.Advance(3);
        KVX.MessageCenter.SendMessage<MainViewMediator>(MainViewMediator.MsgKey.PullOutBox);
        stage.World.Advance(1);

        var box = stage.Hub.Find("Box");
        // The middle of the box's upper edge, taken to the screen so that it can be compared with
        // the paws.
        var boxTop = stage.World.DrawOrder.OnScreen(box, box.ToWorld(new Vector3(0, box.Rect!.Max.Y, 0)));
        var paws = MainView.sceneViewHolder.camera3D!.WorldToScreen(stage.Director.Ground.FirstPlace);
        // The paws must be no lower than the top of the box and no higher than half the screen.
        // This also fails if the box itself rises above the middle.
        Assert.InRange(paws.Y, boxTop!.Value.Y, World.Screen.Y / 2);
        Assert.InRange(paws.X, 0.2f * World.Screen.X, 0.9f * World.Screen.X);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Every_perch_of_every_climber_is_reached_and_left(int series)
    {
        using var stage = new CatStage(series: series);
        foreach (int shop in new[] { 1, 2 })
        {
            LifeStage.OpenShop((ShopType)shop);
            var director = stage.Director;
            // The second shop's climbers are numbered 20 higher: series 3 is 3 in the first shop
            // and 23 in the second.
            var perches = CatClimbers.PerchesOf(series + (20 * (shop - 1)));
            var cats = director.Cats.Take(perches.Count).ToList();
            // Leaves as many cats as there are perches, so that each gets one and no other cat is
            // in the way. The list is made first because dismissing changes the cats that are
            // being gone through.
            director.Cats.Skip(perches.Count).ToList().ForEach(cat => cat.Dismiss());
            foreach (var (spot, cat) in cats.Index())
                director.MoveAndAction(cat.catID, CatAct.PlayClimber, spot);

            // Filled by the perch a cat was sent to, and the last look wins. A perch that isn't
            // reached within the 25 seconds keeps a zero vector and shows up in the comparison.
            var rested = new Vector3[perches.Count];
            for (int second = 0; second < 25; second++)
            {
                stage.World.Advance(1);
                foreach (var cat in cats.Where(cat => cat.actionState == CatState.Climber))
                    rested[cat.targetid] = cat.Object.Position;
            }

            Assert.Equal(perches, rested);
            stage.Until(() => cats.TrueForAll(cat => cat.IsStrollState && cat.Object.Position.Y < 0.6f));
            // An entry that isn't 0 is a perch still held, which would keep later cats off it.
            Assert.DoesNotContain(director.Spots.catClimber_InUse, id => id != 0);
        }
    }

    /// <summary>It leaves out the perches on which others sit, down to the floor.</summary>
    [Fact]
    public void A_cat_at_the_top_of_a_full_tree_comes_down_in_a_leap_that_can_be_seen()
    {
        const int Top = 3;
        using var stage = new CatStage(series: 4);
        var cats = stage.Director.Cats.Take(CatClimbers.PerchesOf(4).Count).ToList();
        var high = cats[Top];
        stage.Director.MoveAndAction(high.catID, CatAct.PlayClimber, Top);
        // The cat has to be up there before the others are sent, so that they fill the perches
        // below it while it rests.
        stage.Until(() => high.actionState == CatState.Climber);

        // The index is taken before the high cat is filtered out, so the others keep their own
        // numbers and perch 3 isn't given twice.
        foreach (var (spot, cat) in cats.Index().Where(entry => entry.Item != high))
        {
            stage.Director.MoveAndAction(cat.catID, CatAct.PlayClimber, spot);
        }

        float longest = 0;
        var last = high.Object.Position;
        stage.Until(() =>
        {
            // Keeps the longest way covered between two checks. Above 0.7 the cat would seem to
            // vanish and reappear; below 0.4 there would be no leap.
            longest = Math.Max(longest, Vector3.Distance(last, high.Object.Position));
            last = high.Object.Position;
            return high.IsStrollState && last.Y < 0.6f;
        });
        Assert.InRange(longest, 0.4f, 0.7f);
    }

    /// <summary>The player can put a cat there. The third cat tree leaves a gap before the wall.</summary>
    [Theory]
    [InlineData(-36, 14)]
    [InlineData(-31, -7.7f)]
    public void A_cat_finds_its_way_out_of_a_corner_without_a_way(float x, float z)
    {
        using var stage = new CatStage(series: 3);
        var cat = stage.Alone(x, z);
        var floor = stage.World.Navigation;
        // Makes sure that the corner counts as cafe floor, so that what follows is about finding a
        // way out and not about standing off the floor.
        Assert.True(floor.IsOnFloor(cat.Object.Position, floor.AreasOf(CatGround.CafeArea)));
        stage.Director.MoveAndAction(cat.catID, CatAct.PlayWithCust, 0);
        stage.Until(() => cat.actionState == CatState.WaitPlay1);
    }

    [Fact]
    public void A_working_cat_takes_its_break_in_the_yard_and_comes_back()
    {
        using var stage = new CatStage();
        var cat = stage.Alone(-36, 2);
        cat.isWork = true;
        cat.StoreTime = 200;
        stage.Director.Planner.IfCatAction();
        // The first call must not send the cat off within the same tick. The second, a tick later,
        // does.
        Assert.NotEqual(CatState.ComeToChangeView, cat.actionState);
        stage.World.Tick();
        stage.Director.Planner.IfCatAction();
        stage.Until(() => cat.actionState == CatState.YardGuang);
        // Sets the rate of cat time to 1 for the break, as the next line measures how long it
        // lasts.
        stage.Director.catTimeRunR = 1;
        // Until returns the time it took, so the cat must come back after 100 at the earliest and
        // 180 at the latest.
        Assert.InRange(stage.Until(() => cat.actionState == CatState.StoreGuang, most: 180), 100, 180);
    }

    [Fact]
    public void From_a_new_cat_on_those_work_whom_the_player_has_chosen()
    {
        using var stage = new CatStage(before: () =>
        {
            var cats = ProxyCollection.bagProxy.data.ownedCat.datas;
            // Cat 27 must not be owned yet, or it couldn't be bought below. Of the rest just cat 3
            // is marked as used.
            cats.RemoveAll(cat => cat.id == "27");
            cats.ForEach(cat => cat.isUsed = cat.id == "3");
        });

        int[] Working() => [.. stage.Director.Cats.Where(cat => cat.isWork).Select(cat => cat.catID).Order()];

        ProxyCollection.bagProxy.BuyCat("27");
        // The bought cat shows up in the yard without a call to the director, and buying it
        // doesn't put it to work.
        Assert.Contains(stage.Director.Cats, cat => cat is { catID: 27, IsInYard: true });
        Assert.Equal([3], Working());

        ProxyCollection.bagProxy.UseDesignCat("27", ShopType.Zodizi, replacedId: "3");
        // The change of worker is in the saved data; the director is told to read it before its
        // cats are checked.
        stage.Director.FollowOwned();
        Assert.Equal([27], Working());
    }

    [Fact]
    public void A_cat_jumps_over_a_link_between_two_floors()
    {
        using var stage = new CatStage();
        var cat = stage.Alone(20, -13);
        // A second floor 3 higher, joined to the lower one by the link on the next line, so the
        // cat can get to its goal by a jump.
        stage.World.Navigation.AddFloor(CatGround.CafeArea, new GroundRectangle(new Vector3(20, 3, -22), new Vector2(4)));
        stage.World.Navigation.AddLink(CatGround.CafeArea, new Vector3(20, 0, -14), new Vector3(20, 3, -21));
        cat.actionState = CatState.None;
        cat.Move(new Vector3(20, 3, -23));
        // The pose is awaited before the arrival, because a cat that already sits is past its
        // jump.
        stage.Until(() => cat.Poses.catAni.State == "jump_2");
        stage.Until(() => cat.action == CatAct.Sit);
        Assert.InRange(Vector3.Distance(cat.Object.Position, new Vector3(20, 3, -23)), 0, 0.3f);
    }

    [Fact]
    public void Hearts_stay_with_their_cat_across_a_restart_until_they_are_collected_once()
    {
        // Both stages share these files, and the first is disposed of before the second is built.
        // That makes the restart.
        var files = new MemoryPlayerFiles();
        using (var first = new CatStage(files: files))
        {
            HubCatSamples.CallAll();
            first.Director.CatDesign_PutCatWork_Guide();
        }

        using var stage = new CatStage(files: files);
        var cat = stage.Alone(-40, 3);
        long before = CatStage.Hearts;
        stage.Until(() => cat.Bubbles.Heartobj != null);
        stage.Hub.TapAt(cat.Bubbles.Heartobj!.Object.Need("pop/bg"));
        // Sitting down again must neither bring back the bubble nor pay a second time, so the
        // balance is checked after it and must be up by exactly 20.
        cat.sitdown(navObstacleIsOn: true, force: true);
        Assert.Equal(before + 20, CatStage.Hearts);
        Assert.Null(cat.Bubbles.Heartobj);
    }

    [Fact]
    public void A_second_press_undoes_each_switch_of_the_developers()
    {
        using var stage = new CatStage();
        var cats = stage.Director.Cats.ToList();
        var ground = stage.Director.Object;
        CafeTestPanel.testCatyinchang();
        AssertSwitches(1, () => cats.TrueForAll(cat => cat.Object.ActiveSelf));
        AssertSwitches(2, () => cats.TrueForAll(cat => cat.Poses.CatCloth!.ActiveSelf));
        AssertSwitches(3, () => ground.ActiveSelf);
        // Button 5 has to come before button 4. The rate starts at 100000 or more, so the
        // condition is false at first, and the two presses bring it down. Button 4 expects a rate
        // below 10 from the start.
        AssertSwitches(5, () => stage.Director.catTimeRunR < 100000, before: false);
        AssertSwitches(4, () => stage.Director.catTimeRunR < 10);
        Press(6);
        // The TV is off after this and comes back with button 8, so these are separate buttons and
        // not a switch pressed twice.
        Press(7);
        Assert.False(ground.Find("TV")!.ActiveSelf);
        Press(8);
        Assert.True(ground.Find("TV")!.ActiveSelf);

        void Press(int button) => stage.Hub.TapWorld("blockCanvas/TestPanel/Button_" + button);

        // Checks the state before, after one press and after two. The first press must leave the
        // condition false and the second make it true, whatever it was before.
        void AssertSwitches(int button, Func<bool> isOn, bool before = true)
        {
            Assert.Equal(before, isOn());
            Press(button);
            Assert.False(isOn());
            Press(button);
            Assert.True(isOn());
        }
    }
}
