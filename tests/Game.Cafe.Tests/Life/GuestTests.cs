/*
 * Checks guests through a whole visit to the simulated cafe: coming in, ordering, sitting, eating,
 * chatting, playing the piano and leaving. Most tests open a LifeStage, get one guest from Alone,
 * and either walk the guest to a seat with TakeOrder or put the guest there at once with Resume.
 * World ticks then pass until n_state or action changes, and only afterwards are position, hands,
 * plate and taken places compared. Seats and the piano are shared between guests, so several tests
 * end by checking that the place is free again. TapGuest serves the tests that reach a guest
 * through the screen.
 */
using System.Numerics;
using Davo3VScene;
using Engine;
using Gloabal;
using static CustomerState;

namespace Game.Tests.Hub;

public sealed class GuestTests
{
    /// <summary>
    /// A last pose rules out its whole class, not just itself. The first row offers 1 2 3 4 to a
    /// girl with coffee, but after pose 2 both 1 and 2 are gone and 3 4 21 23 24 remain. Likewise
    /// neither 13 nor 14 is offered after 13.
    /// </summary>
    [Theory]
    [InlineData(Person.Girl, Dishes.Coffee, 0, "1 2 3 4 21 23 24")]
    [InlineData(Person.Boy, Dishes.Bread, 0, "11 12 13 14 32")]
    [InlineData(Person.Boy, Dishes.Coffee, 13, "11 12 31 33")]
    [InlineData(Person.Girl, Dishes.Coffee, 2, "3 4 21 23 24")]
    [InlineData(Person.Girl, Dishes.Popsicle, 25, "1 2 3 4")]
    public void No_two_poses_of_a_class_follow_each_other(int gender, int food, int last, string expected)
    {
        using var world = new World();
        var poses = new SeatedPoses(gender) { sitModes = [last] };
        // A last pose of 0 means that nobody has sat yet: no pose is chosen beforehand, and OnSeat
        // below is false.
        if (last != 0)
            poses.ChooseSitMode(SeatedPoses.Eating);

        Assert.Equal(expected, string.Join(' ', poses.GetSitModes(food, OnSeat: last != 0)));
    }

    [Fact]
    public void Every_dish_of_the_menu_has_a_look_of_its_own()
    {
        using var stage = new LifeStage(ShopType.Zodizi);
        Assert.All(ProxyCollection.foodSourceProxy.data.datas,
            dish => Assert.True(stage.World.Templates.Exists(Dishes.Folder + "dish" + dish.id)));
    }

    /// <summary>Coins lie in the middle of the table, and would cover what reaches over the rim.</summary>
    [Fact]
    public void Every_dish_lies_wholly_on_its_plate()
    {
        // The farthest a dish may reach from its own origin, in the dish's local units.
        const float Rim = 0.95f;
        using var stage = new LifeStage(ShopType.Cold);
        foreach (var dish in ProxyCollection.foodSourceProxy.data.datas)
        {
            var served = stage.World.Templates.Make(Dishes.Folder + "dish" + dish.id, stage.Cafe.Object);
            foreach (var view in served.GetAllBelow<ModelView>())
            {
                // The bounds go from the model to the world and from there into the space of the
                // served dish, so where the dish stands in the cafe doesn't affect the result.
                var bounds = view.Instance!.Model.Bounds.Transform(view.Object.Matrix);
                var from = served.ToLocal(bounds.Min);
                var to = served.ToLocal(bounds.Max);
                // Negating the minimum turns all four sides into distances from the middle: a
                // minimum X of -0.97 becomes a reach of 0.97 and fails. Height is left out, as a
                // dish may be tall.
                Assert.All([-from.X, -from.Z, to.X, to.Z], reach => Assert.True(reach < Rim, $"{dish.id} reaches {reach:0.00}"));
            }

            // Removed before the next dish is made, so that they don't pile up in the cafe.
            served.Destroy();
        }
    }

    [Fact]
    public void A_stranger_who_becomes_a_regular_comes_back_from_then_on()
    {
        using var stage = new LifeStage();
        var bag = ProxyCollection.bagProxy;
        var entry = stage.Cafe.customer_list.Find(known => known.InShop)!;
        // Both marks of a regular have to go, the flag on the entry and the record in the bag, so
        // that only the purchase below can make the guest one again.
        entry.InBag = false;
        bag.data.ownedCustomer.datas.RemoveAll(owned => owned.id == $"{entry.id}");
        bag.BuyCustomer($"{entry.id}");
        entry.obj!.CustomerLeaveDoor();
        // Checked after the guest has gone out of the door: the entry has to outlive the visit.
        Assert.Contains(entry, stage.Cafe.customer_list);
    }

    [Fact]
    public void A_guest_who_has_been_silent_outside_speaks_at_the_door()
    {
        using var stage = new LifeStage();
        stage.Cafe.MessagePro = CustomerMessageBlock.Certain;
        var guest = stage.Alone();
        guest.StandAt(new Spot(-77, 35));
        stage.World.Advance(26);
        guest.PlayCustomerTotalAction(ComeIn);
        // Waits until the guest has come in from the street as far as the door, since the words
        // are due there and not outside.
        stage.Until(() => guest.Object.LocalPosition.Z < 16);
        Assert.True(guest.MessageBlock!.Object.Need("words").ActiveSelf);
    }

    [Fact]
    public void A_guest_also_has_words_for_their_favourite_dish()
    {
        using var stage = new LifeStage();
        stage.Cafe.MessagePro = CustomerMessageBlock.Certain;
        var guest = stage.Alone();
        stage.World.Advance(26);
        // The order is marked as the favourite, which is the case under test; the guest is to
        // speak as soon as it is taken.
        guest.Orderfood = new OrderData(34, isLikeOrder: true, Price: 24);
        guest.TakeOrder(plate: 5, seat: 15);
        Assert.True(guest.MessageBlock!.Object.Need("words").ActiveSelf);
    }

    /// <summary>
    /// The two points lie 0.9 to either side of the middle of the head, so a target that covers
    /// only the middle or one side fails.
    /// </summary>
    [Theory]
    [InlineData(-0.9f)]
    [InlineData(0.9f)]
    public void A_tap_on_either_cheek_opens_a_guests_page(float cheek)
    {
        const float HeadHeight = 5.2f;
        using var stage = new LifeStage();
        TapGuest(stage, new Spot(-62, -12), new Vector3(cheek, HeadHeight, 0));
        Assert.Contains(Define.UI.CustomerDetailDialog, stage.Hub.Dialogs);
    }

    /// <summary>
    /// The same two places give opposite answers in the two shops: -65 is seen in Zodizi and hidden
    /// in Cold, -47 the other way round. Ignoring the walls, or using one shop's window for both,
    /// would fail.
    /// </summary>
    [Theory]
    [InlineData(ShopType.Zodizi, -65, true)]
    [InlineData(ShopType.Zodizi, -47, false)]
    [InlineData(ShopType.Cold, -47, true)]
    [InlineData(ShopType.Cold, -65, false)]
    public void Who_walks_by_outside_is_reached_through_the_window_and_not_through_the_wall(ShopType shop, float x, bool isSeen)
    {
        using var stage = new LifeStage(shop);
        TapGuest(stage, new Spot(x, 32), new Vector3(0, 5, 0));
        Assert.Equal(isSeen, stage.Hub.Dialogs.Contains(Define.UI.CustomerDetailDialog));
    }

    /// <summary>A dialog over the cafe takes the guests out of it for a while.</summary>
    [Fact]
    public void A_guest_goes_on_eating_what_was_ordered_after_a_dialog()
    {
        using var stage = new LifeStage(ShopType.Zodizi);
        var guest = stage.Alone();
        guest.Orderfood = new OrderData(34, isLikeOrder: false, Price: 24);
        guest.TakeOrder(plate: 5, seat: 15);
        stage.Until(() => guest.n_state == Dining);
        // The order is checked in the snapshot and again after Resume, so a loss shows on which
        // side it happened.
        var saved = guest.Snapshot();
        Assert.Equal(34, saved.Order.orderId);
        guest.Resume(saved);
        Assert.Equal(34, guest.Orderfood.orderId);
    }

    [Theory]
    [InlineData(ShopType.Zodizi, 15, 2, 135)]
    [InlineData(ShopType.Zodizi, 3, 1, 45)]
    [InlineData(ShopType.Zodizi, 22, 4, -10)]
    [InlineData(ShopType.Cold, 20, 4, 45)]
    public void A_guest_gets_onto_the_seat_from_its_side_and_off_it_again(ShopType shop, int seatID, int seatMode, float yaw)
    {
        using var stage = new LifeStage(shop);
        var guest = stage.Alone();
        // Seats are numbered from 1 but stored from 0: seat 15 is Seats[14].
        var seat = stage.Cafe.Layout.Seats[seatID - 1];
        guest.OnTap("", "");
        guest.TakeOrder(plate: 5, seatID);
        stage.Until(() => guest.n_state == Dining);
        Assert.Equal(seatMode, guest.seatMode);
        // Compares directions regardless of full turns: an angle of 350 against a yaw of -10
        // differs by 360, which leaves a remainder of 0.
        Assert.Equal(0, MathF.IEEERemainder(guest.Object.LocalAngles.Y - yaw, 360), 0.1f);
        // Dining begins while the guest is still getting onto the seat, so the exact place is
        // compared only after the act has become Sit.
        stage.Until(() => guest.action == CustomerAct.Sit, most: 3);
        Assert.Equal(seat.Spot.Place, guest.Object.LocalPosition);
        // The box to tap is 4 high for a seated guest and must be back at 7 after getting up.
        Assert.Equal(4, guest.Get<BoxCollider>()!.Size.Y);
        stage.Until(() => guest.n_state == Leave, most: 122);
        // The guest has to get off on the seat's own side, within 1 of the point beside it, and
        // not at some other edge of the table.
        Assert.InRange(Vector3.Distance(guest.Object.LocalPosition, seat.Beside), 0, 1);
        Assert.Equal(7, guest.Get<BoxCollider>()!.Size.Y);
        Assert.False(stage.Cafe.StoreChairs.IsTaken(seatID));
    }

    [Theory]
    [InlineData(14, 5, "bei", "Grass")]
    [InlineData(1, 8, "xuegao", "Popsicle")]
    public void What_is_in_the_hand_is_not_on_the_plate_and_every_pose_is_shown(int id, int plate, string portion, string thing)
    {
        using var stage = new LifeStage();
        var guest = stage.Alone(id);
        // Puts the guest on seat 15 as a diner straight away, without the walk or the order.
        guest.Resume(new(id, Dining, 15, plate));
        var onPlate = stage.Cafe.Tables.PlateOf(15)!.Need("taocha/" + portion);
        var seen = new HashSet<bool>();
        for (int round = 0; round < 50; round++)
        {
            // Rounds 0, 5, 10 and so on change the chat pose and the others the sitting pose: 10
            // and 40 of the 50 rounds.
            if (round % 5 == 0)
                guest.Meal.ChangeChatMode();
            else
                guest.Meal.ChangeSitMode();

            // The clip's name ends with the number of the pose, as in "eat14" for 14, so this
            // shows that the body really plays the chosen pose.
            Assert.EndsWith(guest.Meal.Poses.sitMode.ToString(), guest.Body.State);
            stage.World.Advance(1);
            // The portion is in exactly one place: on the plate whenever the right hand doesn't
            // hold it, and off the plate whenever it does.
            Assert.Equal(guest.Hands.RightObj1?.Name != thing, onPlate.Active);
            Assert.Equal(guest.Meal.Poses.sitMode is 3 or 13 or 14 or 114, guest.Hands.LeftObj1 != null);
            seen.Add(onPlate.Active);
        }

        // Both cases must have come up, or the comparison above would have been tested in one
        // direction only.
        Assert.Equal(2, seen.Count);
    }

    /// <summary>The head turns towards the viewer meanwhile, but the hand doesn't.</summary>
    [Theory]
    [InlineData("eat14")]
    [InlineData("eat114")]
    public void Whoever_calls_keeps_the_phone_at_the_ear(string pose)
    {
        using var stage = new LifeStage();
        var guest = stage.Alone(id: 2);
        guest.StandAt(stage.Cafe.Layout.Seats[15].Spot);
        guest.Act(pose);
        guest.CreatHandObj(PersonHands.Phone, PersonHands.AtEar, PersonHands.Left);
        var phone = guest.Hands.LeftObj1!.GetBelow<ModelView>()!.Object;
        // Where the ear is, measured in the space of the head's Gaze object.
        var ear = new Vector3(-1.15f, 0.6f, 0.25f);

        for (int i = 0; i < 40; i++)
        {
            stage.World.Advance(0.25);
            // Takes a point 0.3 up the phone through world space into the space of Gaze, so the
            // distance tells whether the phone stays with the ear, wherever the body moves.
            var middle = guest.HeadPos.Need("Gaze").ToLocal(phone.ToWorld(new Vector3(0, 0.3f, 0)));
            Assert.InRange(Vector3.Distance(ear, middle), 0, 0.35f);
        }
    }

    [Fact]
    public void A_diner_chats_with_whoever_sits_at_the_table_and_not_with_an_empty_chair()
    {
        using var stage = new LifeStage();
        var diner = stage.Alone();
        diner.Resume(new(14, Dining, 15, 5));
        var late = stage.Cafe.CreatGuideCust(10, new Vector3(-60, Spot.Floor, 5));
        // The newcomer has to be in the list as a guest inside the shop, with a body, to count as
        // company for the diner.
        stage.Cafe.customer_list.Add(new(10, InBag: false) { obj = late, InShop = true });
        late.TakeOrder(plate: 5, CafePlaces.Opposite(15));
        // The opposite seat is already given to the newcomer, who is still on the way. Thirty
        // calls make sure that a reserved chair doesn't start a chat by luck.
        for (int i = 0; i < 30; i++)
            stage.Cafe.SeatOn(diner);

        Assert.Equal(0, diner.Meal.ChatNums);
        stage.Until(() => late.action == CustomerAct.Sit);
        for (int i = 0; i < 30; i++)
            stage.Cafe.SeatOn(diner);

        // Thirty further calls with company at the table must add up to one chat, not thirty.
        Assert.Equal(1, diner.Meal.ChatNums);
    }

    [Fact]
    public void A_diner_whose_clips_raise_no_events_leaves_all_the_same()
    {
        using var stage = new LifeStage();
        var guest = stage.Alone();
        guest.Resume(new(14, Dining, 15, 2));
        // Switches the body's animation off, so no clip can report its end, and the meal has to
        // finish by time alone.
        guest.Body.IsOn = false;
        stage.Until(() => guest.n_state == Leave, most: 126);
        Assert.False(stage.Cafe.StoreChairs.IsTaken(15));
    }

    [Fact]
    public void The_pianist_sits_down_for_nothing_and_then_goes_on_to_the_bar()
    {
        using var stage = new LifeStage();
        var guest = stage.Alone();
        // Read before the visit, so that the comparison at the end shows that the piano brought no
        // income.
        long coins = LifeStage.Income.GetStoreSurplusOfStoreId(1);
        guest.PlayCustomerTotalAction(ComeIn);
        Assert.True(guest.Pastimes.CustomerEvent(PlayPiano));
        // The first guest holds the piano from the moment of the event, not from sitting down, so
        // a second one is refused at once.
        Assert.False(stage.Cafe.CreatGuideCust(1, guest.Object.Position).Pastimes.CustomerEvent(PlayPiano));
        stage.Until(() => guest.action == CustomerAct.PlayPiano);
        stage.World.Advance(10);
        Assert.True(stage.Cafe.CustEventPro.IsPianoHeard);
        Assert.Equal("playPiano_girl", guest.Body.State);
        stage.Until(() => guest.n_state == Order, most: 60);
        // Playing may lift the guest onto the stool; by the time of ordering the feet must be on
        // the floor again.
        Assert.Equal(Spot.Floor, guest.Object.Position.Y, 0.1f);
        Assert.Equal(coins, LifeStage.Income.GetStoreSurplusOfStoreId(1));
        Assert.False(stage.Cafe.StoreEvent.IsTaken(1));
    }

    [Fact]
    public void A_place_that_cannot_be_reached_is_given_up_and_a_lost_walker_is_not_left_standing()
    {
        using var stage = new LifeStage();
        var guest = stage.Alone();
        // Blocks the ground around the piano after the stage is built. The guest still claims the
        // place, and must give it back on finding no way there.
        stage.World.Navigation.AddBlock(new GroundRectangle(new Vector3(-86, 0, 15), new Vector2(20, 20)));
        guest.PlayCustomerTotalAction(ComeIn);
        guest.Pastimes.CustomerEvent(PlayPiano);
        stage.Until(() => guest.n_state == Order, most: 40);
        Assert.False(stage.Cafe.StoreEvent.IsTaken(1));

        guest.StandAt(new Spot(-60, -60));
        guest.PlayCustomerTotalAction(ComeIn);
        // A lost walker isn't moved on at once: after one second the state is still ComeIn, and
        // within the next five it must become Order.
        stage.World.Advance(1);
        Assert.Equal(ComeIn, guest.n_state);
        stage.Until(() => guest.n_state == Order, most: 5);
    }

    /// <summary>
    /// Places the first guest found in the shop and taps a point given relative to that guest's
    /// position. Somebody must be in the shop, or this throws.
    /// </summary>
    private static void TapGuest(LifeStage stage, Spot place, Vector3 point)
    {
        var guest = stage.Cafe.customer_list.Find(known => known.InShop)!.obj!;
        guest.StandAt(place);
        // The camera has to move before the point is projected, as the screen position depends on
        // where it looks.
        KVX.MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToPositionX, guest.Object.Position.X);
        var at = MainView.sceneViewHolder.camera3D!.WorldToScreen(guest.Object.Position + point);
        stage.World.Tap(at.AsVector2(), 0.7);
    }
}
