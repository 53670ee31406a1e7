/*
 * Plays single encounters between the pointer, a cat and a guest, and checks what is left of them:
 * the cat's state, its parent, the spots it held and the hearts it earned. Each test builds its
 * own CatStage, and many reduce it to one seated cat with Alone, then press, tap or carry through
 * the simulated input or call the cat's handlers directly. Time passes only when the test advances
 * the world, so every pause is exact. Screen positions hold only for the moment at which PlaceOf
 * computes them, so they are taken after Alone has moved the camera to the cat.
 */
using System.Numerics;
using Davo3VScene;
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Hub.Cats;

/// <summary>Cats with the player, and with guests.</summary>
public sealed class CatHandlingTests
{
    /// <summary>
    /// The order sends the cat to spot 0, and the tap a quarter of a second later must free that
    /// spot again: a holder of 0 means that nobody has it. The page is asked for once, with this
    /// cat's id.
    /// </summary>
    [Fact]
    public void A_petted_cat_gives_up_its_errand_and_a_tap_asks_for_its_page()
    {
        using var stage = new CatStage();
        var cat = stage.Alone(-19, 0);
        stage.Director.MoveAndAction(cat.catID, CatAct.Shit, 0);
        stage.World.Advance(0.25);
        cat.Bubbles.TalkDel();
        var pages = CatStage.WatchPages();
        var at = CatHands.PlaceOf(cat.Object);
        new JourneyPlayer(stage.World).Tap(at);
        Assert.Equal("kaixin", cat.Poses.catAni.State);
        Assert.Equal(0, stage.Director.Spots.wc_InUse[0]);
        Assert.Equal([(cat.catID.ToString(), 0)], pages.Select(page => (page.catId, page.status)));
        stage.Until(() => cat.isXianguang, most: 22);
    }

    /// <summary>
    /// The first tap takes the 20 hearts of AloneWithHearts and the second hits the same place.
    /// After 0.2 seconds it still counts as part of the first and opens nothing; after 0.7 seconds
    /// it is a tap of its own and opens the page.
    /// </summary>
    [Theory]
    [InlineData(0.2, 0)]
    [InlineData(0.7, 1)]
    public void The_second_half_of_a_double_tap_that_takes_a_cats_hearts_leaves_its_page_closed(double pause, int opened)
    {
        using var stage = new CatStage();
        var cat = AloneWithHearts(stage);
        var pages = CatStage.WatchPages();
        long hearts = CatStage.Hearts;
        var at = CatHands.PlaceOf(cat.Object);

        stage.World.Tap(at, pause);
        Assert.Equal(hearts + 20, CatStage.Hearts);
        stage.World.Tap(at, 0.2);

        Assert.Equal(opened, pages.Count);
    }

    [Theory]
    [InlineData(0.2, 0)]
    [InlineData(0.7, 1)]
    public void The_second_half_of_a_double_tap_on_a_cats_hearts_reaches_nothing_behind_them(double pause, int reached)
    {
        using var stage = new CatStage();
        var cat = AloneWithHearts(stage);
        // Kept in a variable because Heartobj is null once the first tap has taken the hearts.
        var hearts = cat.Bubbles.Heartobj!.Object.Need("pop");
        // Height 0 aims at the bubble itself; the default of 1 suits things that stand on the
        // floor.
        var at = CatHands.PlaceOf(hearts, 0);
        int taps = 0;
        PutBehind(hearts, () => taps++);

        stage.World.Tap(at, pause);
        // Shows that the first tap did hit the hearts, without which the count of taps behind them
        // would prove nothing.
        Assert.Null(cat.Bubbles.Heartobj);
        stage.World.Tap(at, 0.2);

        Assert.Equal(reached, taps);
    }

    [Fact]
    public void The_second_half_of_a_double_tap_on_golden_fish_reaches_nothing_behind_them()
    {
        using var stage = new CatStage();
        stage.Alone(-19, 0);
        var root = stage.World.FindAny<GoldenFishRoot>()!;
        root.CreatGoldenFish(new SceneObject("toy") { Position = new Vector3(-19, 0, 2) });
        var fish = root.Object.Children[0];
        // The fish is moved before PutBehind and PlaceOf, as both read its position once, when
        // they are called.
        fish.Position += new Vector3(0, 3, 0);
        PutBehind(fish, () => Assert.Fail("The player has tapped the fish"));

        var at = CatHands.PlaceOf(fish, 0);
        stage.World.Tap(at, 0.2);
        // With no fish left, only the box behind could take the second tap, and its handler fails
        // the test.
        Assert.Equal(0, root.fishNums);
        stage.World.Tap(at, 0.2);
    }

    /// <summary>
    /// The press comes 0.2 seconds after the tap on the hearts, a pause at which a second tap opens
    /// no page. Held for 1.2 seconds it must still lift the cat.
    /// </summary>
    [Fact]
    public void A_cat_can_be_lifted_as_soon_as_its_hearts_are_taken()
    {
        using var stage = new CatStage();
        var cat = AloneWithHearts(stage);
        var at = CatHands.PlaceOf(cat.Object);
        stage.World.Tap(at, 0.2);
        stage.World.Input.Press(at.X, at.Y);
        stage.World.Advance(1.2);
        Assert.True(cat.Get<CatDrag>()!.isDrag);
    }

    /// <summary>
    /// Other tests lift a cat with a press of 1.2 seconds. The question opens after 0.1 seconds, so
    /// a release 0.2 seconds later comes before a lift would be due, and one 2 seconds later comes
    /// after it. In both cases no drag may go on and the release may not count as a tap.
    /// </summary>
    [Theory]
    [InlineData(0.2)]
    [InlineData(2)]
    public void A_question_that_opens_over_a_pressed_cat_ends_the_press(double held)
    {
        using var stage = new CatStage();
        var cat = stage.Alone(-19, 0);
        cat.Bubbles.TalkDel();
        var pages = CatStage.WatchPages();
        var at = CatHands.PlaceOf(cat.Object);
        stage.World.Input.Press(at.X, at.Y);
        stage.World.Advance(0.1);
        // Proves that the press has reached the cat, as a press that missed would also leave the
        // page closed.
        Assert.Equal(CatState.Drag, cat.actionState);

        PopuInitDataCommand.Show("？");
        stage.World.Advance(held);
        Assert.False(DragCameraScript.DragCat);
        stage.World.Input.Release(at.X, at.Y);
        stage.World.Advance(0.1);

        Assert.Empty(pages);
    }

    [Fact]
    public void The_cape_of_a_running_cat_sinks_when_the_cat_is_petted()
    {
        const int Wizard = 11;
        using var stage = new CatStage();
        var cat = stage.Alone(-50, 4);
        cat.Poses.CatCloth!.Get<CatCloth>()!.SwtichCloth(Wizard, CatCloth.FromBag);
        var cape = cat.Object.GetAllBelow<ClothCape>().Single();
        // The goal is some 25 units away, which gives the cape time to rise while the cat is still
        // on its way.
        cat.Move(new Vector3(-75, 0.5f, 8));
        stage.Until(() => cape.IsFlying);
        // No tick passes between the press and the check, so the cape has to sink within this very
        // call.
        cat.Handling.OnCatPressDown();
        Assert.False(cape.IsFlying);
    }

    /// <summary>
    /// The suit has bones of its own with the same names as the cat's. After a second in each pose
    /// the two chest bones may be at most 0.05 apart, or the body would show through or leave the
    /// suit behind.
    /// </summary>
    [Fact]
    public void A_suit_stays_on_a_cat_that_is_stroked_or_runs_in_circles()
    {
        const int Captain = 9;
        const int FishLamp = 18;
        using var stage = new CatStage();
        var cat = stage.Alone(-50, 4);
        var cloth = cat.Poses.CatCloth!;
        cloth.Get<CatCloth>()!.SwtichCloth(Captain, CatCloth.FromBag);

        foreach (var pose in (Action[])[cat.Poses.ani_luCat1, () => cat.Poses.ani_playToy(FishLamp, 1, isStart: true)])
        {
            pose();
            stage.World.Advance(1);
            var chest = cat.Poses.catAni.Object.FindDeep("Spine3_M")!.Position;
            Assert.InRange(Vector3.Distance(chest, cloth.FindDeep("Spine3_M")!.Position), 0, 0.05f);
        }
    }

    /// <summary>
    /// A free toy takes the cat in, and the state depends on the toy: 11_0 is slept in, the others
    /// are played with. A toy that is marked as taken turns the cat away to stroll in the yard.
    /// </summary>
    [Theory]
    [InlineData("1_0", false, CatState.PlayToy)]
    [InlineData("2_0", false, CatState.PlayToy)]
    [InlineData("11_0", false, CatState.Sleep)]
    [InlineData("1_0", true, CatState.YardGuang)]
    public void A_cat_that_is_carried_to_a_free_toy_uses_it(string name, bool isTaken, CatState state)
    {
        using var stage = new CatStage();
        var cat = stage.Alone(-8, -11);
        var toy = stage.World.Find("Frame_Toy/" + name)!.Get<YardToy3D>()!;
        toy.IsPlay = isTaken;
        Assert.True(CatHands.Carry(new JourneyPlayer(stage.World), cat, toy.Object));
        Assert.Equal(state, cat.actionState);
        // True in both cases, either through this cat or because the toy was taken before.
        Assert.True(toy.IsPlay);
        Assert.False(DragCameraScript.DragCat);
        stage.Until(() => cat.action == CatAct.Walk, most: 35);
        // A cat that leaves frees the toy it used, but one that was turned away may not free a toy
        // that another holds.
        Assert.Equal(isTaken, toy.IsPlay);
    }

    [Fact]
    public void A_cat_on_the_lap_halts_the_meal_and_only_the_first_earns_hearts()
    {
        using var stage = new CatStage();

        // A diner further in front could catch the cat.
        var guest = stage.World.FindAll<BarCustomer3D>().Where(diner => diner.HasFreeLap)
            .OrderBy(diner => diner.Object.Position.Z).ThenByDescending(diner => diner.Object.Position.X).First();
        var cat = stage.Alone(-62, 3);
        // The first round pays a fifth of the idle income and the second nothing, although guest
        // and cat are new objects by then.
        foreach (long paid in new[] { Calculate.GetHungupHeartIncome() / 5, 0 })
        {
            long before = CatStage.Hearts;
            Assert.True(CatHands.Carry(new JourneyPlayer(stage.World), cat, guest.Object));
            Assert.Equal(CatState.PlayWithCust2, cat.actionState);
            Assert.Equal(CustomerState.SitPlayWithCat, guest.m_state);
            Assert.Equal(before + paid, CatStage.Hearts);
            // The meal goes on by itself once the cat has left the lap, and the cat is back on the
            // cafe floor, at height 0.5.
            stage.Until(() => guest.m_state == CustomerState.Dining, most: 12);
            Assert.Equal(CatState.StoreGuang, cat.actionState);
            Assert.Equal(0, cat.PlayWithCustomerID);
            Assert.Equal(0.5f, cat.Object.Position.Y);

            // Looking at the furniture makes all guests anew, but earns no hearts a second time.
            stage.Director.Clear(guestsReturn: true);
            stage.Director.Fill(guestsReturn: true);
            stage.World.Tick();
            // The old objects went with Clear. The guest is found again by id, so the second round
            // meets the same customer, and Alone sends away the other cats that Fill has brought
            // back.
            guest = stage.Cafe.GetCustObjOfcustomer_list(guest.customerID)!;
            cat = stage.Alone(-62, 3);
        }
    }

    /// <summary>
    /// The count is read afresh from the guests after each round. A round carries one cat at most,
    /// and the loop stops at the third lap or after 20 rounds.
    /// </summary>
    [Fact]
    public void The_journey_carries_cats_to_guests()
    {
        using var stage = new CatStage(isStill: false);
        var player = new JourneyPlayer(stage.World);
        int laps = 0;
        // Some cats run off before the hand is there: how many attempts it takes is chance.
        for (int round = 0; round < 20 && laps < 3; round++)
        {
            // An empty task will do, as this step's Work does not read it.
            new CarryCatStep().Work(player, new());
            player.Settle();
            laps = stage.World.FindAll<BarCustomer3D>().Sum(guest => guest.CatPlay.PlayNums_sit);
        }

        Assert.Equal(3, laps);
    }

    /// <summary>
    /// Each way of playing must end with the guest ordering and the cat handed back. Only way 5 is
    /// repeated, until it has led both to strolling and to the cat tree; the others run once.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    public void A_guest_plays_with_a_waiting_cat_and_then_goes_on_to_the_bar(int way)
    {
        using var stage = new CatStage();
        var ends = new HashSet<CatState>();

        // Picking up has three endings, of which two lead to the cat tree.
        do
        {
            var (cat, guest) = Meeting(stage, way);
            stage.Until(() => cat.actionState == CatState.PlayWithCust1);
            stage.World.Advance(3);
            // The cat hangs below the guest in the scene while they play, except in way 3, where
            // it keeps its own place.
            Assert.Equal(way != 3, cat.Object.IsBelow(guest.Object));
            stage.Until(() => guest.n_state == CustomerState.Order, most: 60);
            stage.Until(() => cat.actionState != CatState.PlayWithCust1);
            // A cat that stayed below the guest would be moved along with them, so its parent, its
            // customer and the three places from 11 to 13 must all be released.
            Assert.Equal(stage.Director.CatFrame, cat.Object.Parent);
            Assert.Equal(0, cat.PlayWithCustomerID);
            Assert.Equal(3, stage.Cafe.StoreEvent.CountFree(11, 13));
            ends.Add(cat.IsStrollState ? CatState.StoreGuang : CatState.Climber);
            stage.Until(() => cat.action == CatAct.Walk, most: 40);
            guest.PlayCustomerTotalAction(CustomerState.Seated);
        }
        while (way == 5 && ends.Count < 2);
    }

    [Fact]
    public void A_guest_whose_cat_is_gone_goes_on_and_one_who_is_called_away_lets_it_go()
    {
        using var stage = new CatStage();
        var (cat, guest) = Meeting(stage, 5);
        // The player takes the cat before the guest has it, so the guest has nothing to wait for
        // and must go on to order.
        cat.Handling.OnCatPressDown();
        stage.Until(() => guest.n_state == CustomerState.Order);
        (cat, guest) = Meeting(stage, 5);
        // The cafe floor is at 0.5, so a cat above 2.5 is in the guest's arms.
        stage.Until(() => cat.Object.Position.Y > 2.5f);
        guest.PlayCustomerTotalAction(CustomerState.Leave);
        stage.Until(() => cat.action == CatAct.Walk);
        Assert.Equal(stage.Director.CatFrame, cat.Object.Parent);
        Assert.Equal(0.5f, cat.Object.Position.Y);
    }

    /// <summary>A guide may call the first cat at any moment, and points at it until the player lifts it.</summary>
    [Fact]
    public void A_cat_that_is_called_out_of_a_guests_arms_waits_where_it_was_called()
    {
        using var stage = new CatStage();
        var (cat, guest) = Meeting(stage, 5);
        // Enters the guest made by Meeting into the cafe's list, in place of any entry with the
        // same id.
        stage.Cafe.customer_list.RemoveAll(known => known.id == guest.customerID);
        stage.Cafe.customer_list.Add(new(guest.customerID, InBag: true) { obj = guest });
        stage.Until(() => cat.Object.Position.Y > 2.5f);
        cat.Handling.Call(new Vector3(-43, 0, 4));
        stage.Until(() => guest.n_state == CustomerState.Order);
        // Elsewhere a cat that is let go walks off within 40 seconds, so one that still sits here
        // afterwards really waits for the player.
        stage.World.Advance(40);
        Assert.True(cat.Handling.IsCalled);
        Assert.Equal(CatAct.Sit, cat.action);
        Assert.Equal(stage.Director.CatFrame, cat.Object.Parent);
        Assert.InRange(Vector3.Distance(new Vector3(-43, 0.5f, 4), cat.Object.Position), 0, 1);
    }

    [Fact]
    public void A_guest_plays_with_their_favourite_if_it_waits()
    {
        using var stage = new CatStage();
        var waiting = stage.Director.Cats.ToList();
        waiting.ForEach(cat => cat.WaitToPlay());

        // Not every cat is about when the cafe opens.
        var free = waiting.FindAll(cat => cat.PlayWithCustomerID == 0).ConvertAll(cat => $"{cat.catID}");
        // Picks a customer whose favourite is among the cats nobody has reserved yet, as
        // ReserveFor could not give a cat that is taken.
        var guest = ProxyCollection.customerSourceProxy.data.datas.Find(row => free.Contains(row.catId))!;
        int id = int.Parse(guest.id);
        var favourite = stage.Director.ReserveFor(id)!;
        Assert.Equal(guest.catId, $"{favourite.catID}");
        // The favourite is now reserved, so a second request for the same guest may not return it
        // again.
        Assert.NotSame(favourite, stage.Director.ReserveFor(id));
    }

    /// <summary>
    /// The redirection must leave all that the player needs for the task: one called cat with its
    /// words, the hand that points at it, and a guest with a free lap in view.
    /// </summary>
    [Fact]
    public void The_cat_to_which_a_task_leads_waits_to_be_carried_and_says_how()
    {
        const int AnyCat = 2;
        using var stage = new CatStage();
        KVX.Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(RedirectionType.ZodiziHouse) { placeType = [AnyCat] });
        stage.World.Advance(3);

        var cat = Assert.Single(stage.Director.Cats, cat => cat.Handling.IsCalled);
        Assert.True(cat.Bubbles.IsTalk);
        Assert.Equal("按住再拖我", cat.Bubbles.Talkobj!.Need<WorldText>("pop/text").Text);
        Assert.Equal(cat.Object, stage.World.FindAny<PointingHand>()!.Thing);
        var view = MainView.sceneViewHolder.camera3D!;
        // The view runs from 0 to 1 both ways, so the guest has to stand at least a tenth of it
        // away from every edge.
        Assert.Contains(stage.World.FindAll<BarCustomer3D>(), guest => guest.HasFreeLap
            && view.WorldToViewport(guest.Object.Position) is { X: > 0.1f and < 0.9f, Y: > 0.1f and < 0.9f });

        var at = CatHands.PlaceOf(cat.Object);
        stage.World.Input.Press(at.X, at.Y);
        stage.World.Advance(1.2);
        Assert.True(cat.Get<CatDrag>()!.isDrag);
    }

    /// <summary>Cats have new words every ten minutes, however often the player looks for them.</summary>
    [Fact]
    public void A_way_to_cats_that_speak_gives_them_no_new_words()
    {
        using var stage = new CatStage();
        var cats = ProxyCollection.bagProxy.data.ownedCat.datas;
        // No cat has words from here on, so any that is found below can only come from the
        // redirection.
        cats.ForEach(cat => YardGroundTool.Current!.Cat.ClearInteract(cat.id));
        KVX.Broadcast.Send(
            DialogBroadcast.Redirect, new RedirectInfo(RedirectionType.HouseYard) { placeType = [RedirectInfo.SpeakingCat] });
        stage.World.Advance(3);
        Assert.DoesNotContain(cats, cat => cat.hasInteract);
    }

    /// <summary>A task leads to a cat that has something to say, also while it leaps from its bed.</summary>
    [Fact]
    public void A_cat_that_is_to_wait_for_the_player_lands_first()
    {
        using var stage = new CatStage();
        var cat = stage.Alone(-19, 0);
        // Three units above the floor, the cat has to leap down before it can stroll.
        cat.Object.Position += new Vector3(0, 3, 0);
        cat.Stroll(force: true);
        stage.Until(() => cat.Legs.IsJumping);
        // The cat is in mid-leap when it is told to wait; if it sat down at once, it would hang in
        // the air.
        stage.World.Advance(0.4);

        cat.Handling.BeHeard();
        stage.World.Advance(3);

        Assert.Equal(0, cat.Object.Position.Y, 0.1f);
        Assert.Equal(CatAct.Sit, cat.action);
        Assert.StartsWith("sit_", cat.Poses.catAni.State);
    }

    /// <summary>It sleeps before the toys, where the player would take it for one of their own that hangs in the air.</summary>
    [Fact]
    public void The_neighbours_cat_looks_like_none_of_the_players()
    {
        using var stage = new CatStage();
        Gallery.HubCatSamples.CallAll();
        string visitor = stage.World.FindAny<VisitorCat>()!.Get<ModelView>()!.Model;
        var own = stage.Director.Cats.Select(cat => cat.Poses.catAni.Get<ModelView>()!.Model).ToList();

        // Guards the check below, which an empty list would pass.
        Assert.Equal(27, own.Count);
        Assert.All(own, look => Assert.True(
            Word(look, "pattern") != Word(visitor, "pattern") || Distance(Word(look, "fur"), Word(visitor, "fur")) > 100, look));
    }

    /// <summary>
    /// A look is a row of name=value words with spaces between them: from "pattern=a fur=#102030"
    /// the name fur gives "#102030". A missing name gives an empty text.
    /// </summary>
    private static string Word(string look, string name) =>
        look.Split(' ').FirstOrDefault(word => word.StartsWith(name + "=", StringComparison.Ordinal))?[(name.Length + 1)..] ?? "";

    /// <summary>
    /// Adds up the differences of the colour bytes after the leading sign: #102030 and #202030 are
    /// 16 apart. Both need that first character, and it is only called when the patterns are equal.
    /// </summary>
    private static int Distance(string one, string other) =>
        Convert.FromHexString(one[1..]).Zip(Convert.FromHexString(other[1..]), (a, b) => Math.Abs(a - b)).Sum();

    /// <summary>
    /// The 20 hearts are the sum that the double-tap test expects to be paid. The second at the end
    /// lets their bubble appear before a test aims at it.
    /// </summary>
    private static YardCat3D AloneWithHearts(CatStage stage)
    {
        var cat = stage.Alone(-19, 0);
        cat.Bubbles.TalkDel();
        cat.Bubbles.HeartAdd(20, show: true, update: true);
        stage.World.Advance(1);
        return cat;
    }

    /// <summary>
    /// Returns before the two have met, so callers wait for the state they need. The cat must wait
    /// before ReserveFor is called, and as the only one left it is the cat that guest 9 gets.
    /// </summary>
    private static (YardCat3D, BarCustomer3D) Meeting(CatStage stage, int way)
    {
        var cat = stage.Alone(-50, 4);
        var guest = BarCustomer3D.Make(9, BarCustomer3D.Regular, stage.Cafe.Object.Need("Frame_Cust"));
        guest.customerCyc = stage.Cafe;
        guest.StandAt(new Spot(new Vector3(-58, 0.5f, 8)));
        guest.PlayCustomerTotalAction(CustomerState.ComeIn);
        cat.WaitToPlay();
        guest.CatPlay.EventOfPlayWithCat(stage.Director.ReserveFor(9)!, way);
        return (cat, guest);
    }

    /// <summary>
    /// Vector3.Lerp does not stop at 1, so 1.05 lies beyond the thing on the line from the camera:
    /// 20 units away, the box stands 1 unit behind. It covers the same point on the screen, but
    /// only as long as neither camera nor thing moves.
    /// </summary>
    private static void PutBehind(SceneObject thing, BaseSpriteClickScript.CallSpriteClicked tapped)
    {
        var behind = new SceneObject("behind")
        {
            Position = Vector3.Lerp(MainView.sceneViewHolder.camera3D!.Object.Position, thing.Position, 1.05f),
        };
        behind.Add<BoxCollider>().Size = new Vector3(2);
        behind.Add<BaseSpriteClickScript>().OnSpriteClick = tapped;
    }
}
