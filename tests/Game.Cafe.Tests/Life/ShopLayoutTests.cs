/*
 * Checks how a shop is furnished and what that means for its people and cats: opening and changing
 * shops, a floor free of obstacles, phones held the right way, the staged table, and scenery that
 * yields to a tried tree. Tests of life in the cafe run on a LifeStage and move time on; those
 * that look at the built scene use a HubStage. CornersAtHips supplies the points that the test of
 * the floor measures.
 */
using System.Numerics;
using Davo3VScene;
using Dialog3D;
using Engine;
using Gallery;
using Gloabal;

namespace Game.Tests.Hub;

public sealed class ShopLayoutTests
{
    [Theory]
    [InlineData(ShopType.MilkTea, 22, 4)]
    [InlineData(ShopType.Pizza, 0, 0)]
    public void A_shop_without_furniture_opens_and_stays_empty(ShopType shop, int chairs, int pastimes)
    {
        using var stage = new LifeStage();
        LifeStage.OpenShop(shop);
        // Time enough for guests to come if any would, so that an empty cafe isn't merely a young
        // one.
        stage.World.Advance(65);
        var cafe = stage.Cafe;
        Assert.Equal(chairs, cafe.StoreChairs.Count);
        Assert.Equal(pastimes, cafe.CustEventPro.Kinds.Count());
        Assert.Equal(0, cafe.tables_num);
        Assert.Equal(0, cafe.customers_num);
        LifeStage.OpenShop(ShopType.Zodizi);
        Assert.NotEqual(0, cafe.customers_num);
    }

    /// <summary>
    /// Between the change of shop and the coming of its people, one of three things happens:
    /// nothing, another change at once, or a clearing and refilling of the cats after one tick.
    /// None may leave the cafe empty or change the number of cats.
    /// </summary>
    [Fact]
    public void Those_of_a_shop_come_soon_after_it_opens_whatever_happens_meanwhile()
    {
        using var stage = new LifeStage();
        int cats = stage.Cats.Cats.Count();
        Action[] meanwhile =
        [
            () => { },
            () => stage.Cafe.ChangeStore((int)ShopType.Zodizi),
            () =>
            {
                stage.World.Tick();
                stage.Cats.Clear(guestsReturn: true);
                stage.Cats.Fill(guestsReturn: true);
            },
        ];
        foreach (var deed in meanwhile)
        {
            stage.Cafe.ChangeStore((int)ShopType.Cold);
            Assert.Equal(0, stage.Cafe.customers_num);
            deed();
            LifeStage.LetAllIn();
            Assert.NotEqual(0, stage.Cafe.customers_num);
            Assert.Equal(cats, stage.Cats.Cats.Count());
            // Counts the objects in the scene as well as the list, so a cat that was left behind
            // or made twice shows up.
            Assert.Equal(cats, stage.Cats.CatFrame.Children.Count);
        }

        // Whoever is sent to a cat of the other shop is shown one as soon as it is there.
        KVX.MessageCenter.SendMessage<MainViewMediator>(MainViewMediator.MsgKey.ClickShop, ShopType.Cold);
        KVX.Broadcast.Send(DialogBroadcast.Redirect,
            new RedirectInfo(RedirectionType.ZodiziHouse) { placeType = [RedirectInfo.SpeakingCat] });
        LifeStage.LetAllIn();
        Assert.Equal((int)ShopType.Zodizi, stage.Cafe.StoreID);
        Assert.NotNull(stage.World.FindAny<PointingHand>()!.Thing);
    }

    [Theory]
    [InlineData(ShopType.Zodizi, 1)]
    [InlineData(ShopType.Zodizi, 2)]
    [InlineData(ShopType.Zodizi, 3)]
    [InlineData(ShopType.Zodizi, 4)]
    [InlineData(ShopType.Zodizi, FurnitureSourceProxy.GrandSeries)]
    [InlineData(ShopType.Cold, 1)]
    [InlineData(ShopType.Cold, 2)]
    [InlineData(ShopType.Cold, 3)]
    [InlineData(ShopType.Cold, 4)]
    [InlineData(ShopType.Cold, FurnitureSourceProxy.GrandSeries)]
    public void Nobody_can_walk_into_what_stands_in_a_shop(ShopType shop, int series)
    {
        // Shop and furniture are chosen in `before`, so that they are settled when the hub builds
        // the scene that is measured below.
        using var hub = new HubStage(before: () =>
        {
            Samples.OpenShop((int)shop);
            CafePlayer.Furnish(series);
        });
        var map = hub.World.Navigation;
        uint floor = map.AreasOf("people");

        // Guests come and go, and so do the coins that they leave on the tables.
        var scenery = hub.World.Find("House")!.GetAllBelow<ModelView>()
            .Where(view => view.Object.Active && view.Object.GetAbove<Person>() == null && view.Object.GetAbove<CoinPile>() == null);
        // One corner amid the floor is enough to report a model. Comparing paths rather than a
        // count makes the failure say which things stand in the way.
        Assert.Empty(scenery.Where(view => CornersAtHips(view).Any(IsAmidFloor)).Select(view => view.Object.FullPath));

        // Who passes along the edge of a thing may brush against it.
        bool IsAmidFloor(Vector3 place)
        {
            const float Brush = 1;
            Vector3[] around = [default, new(Brush, 0, 0), new(-Brush, 0, 0), new(0, 0, Brush), new(0, 0, -Brush)];
            // A corner counts only when it and the four points one unit around it are on the
            // floor. One that is 0.8 from the floor's edge has a neighbour beyond it and is let
            // off.
            return Array.TrueForAll(around, step => map.IsOnFloor(place + step, floor));
        }
    }

    [Fact]
    public void Who_reads_on_a_seat_holds_the_phone_before_the_chest_with_the_screen_to_the_face()
    {
        using var stage = new LifeStage();
        CafeLifeSamples.Readers();
        stage.World.Advance(1);
        // Whoever holds something in the left hand counts as a reader. As many readers as seats
        // means that each way a seat can face is tested.
        var guests = stage.World.FindAll<BarCustomer3D>().Where(guest => guest.Hands.LeftObj1 != null).ToList();
        Assert.Equal(stage.Cafe.Layout.Seats.Count, guests.Count);
        Assert.All(guests, guest =>
        {
            var phone = guest.Hands.LeftObj1!.GetAllBelow<ModelView>().Single().Object;
            // Undoing the guest's rotation gives places in the guest's own axes, so the same
            // ranges hold however the seat is turned: X is sideways, Z is forwards.
            var toGuest = Quaternion.Inverse(guest.Object.Rotation);
            var place = Vector3.Transform(phone.Position - guest.Object.Position, toGuest);
            Assert.InRange(place.X, -0.6f, 0.6f);
            Assert.InRange(place.Z, 1, 2.5f);

            // The screen looks along the phone's negative Z. Turned into the guest's axes it must
            // point backwards, to the reader, hence a Z below -0.5.
            var screen = Vector3.Transform(Vector3.Transform(-Vector3.UnitZ, phone.Rotation), toGuest);
            Assert.InRange(screen.X, -0.2f, 0.2f);
            Assert.True(screen.Z < -0.5f, "The screen faces away.");
        });
    }

    [Fact]
    public void The_staged_table_takes_the_place_of_the_cafe_and_gives_it_back()
    {
        using var stage = new LifeStage();
        var staging = stage.Cafe.Staging;
        var tree = stage.World.Find("House/Zodizi/Furniture/3_maomishu1")!;
        CafeLifeSamples.StageTable();
        staging.SetStoreTOMode2();
        staging.CreatPlateOnMode2(3, "1");
        var staged = stage.Cafe.Object.Need("furnitureExtra");
        Assert.Equal(["zhuoyi", "cust", "cat", "cof", "bread"], staged.Children.Select(child => child.Name));
        Assert.False(tree.Active);
        // The cats' liking for the tree goes with the tree: -50 while the staged table hides it,
        // and 50 again once the staging is over.
        Assert.Equal(-50, stage.Cats.catClimberPro);

        staging.VectoryOnMode2();
        stage.World.Advance(1);
        var guest = Assert.Single(stage.World.FindAll<BarCustomer3D>());
        Assert.Equal("cheerOnChair", guest.Body.State);
        Assert.Equal("joy", guest.Poses.custAni_face!.State);
        Assert.StartsWith("win", staged.Need<YardCat3D>("cat").Poses.catAni.State);

        staging.SetCameraMode2To1();
        staging.SetStoreTOMode2To1();
        Assert.True(tree.Active);
        Assert.Equal(50, stage.Cats.catClimberPro);
        Assert.Empty(staged.Children);
        // Guests come back over time, so this polls for up to 45 seconds instead of looking once.
        stage.Until(() => stage.Cafe.customers_num > 0, most: 45);
    }

    /// <summary>The number of the sign stands in the table and in the name of the place.</summary>
    [Fact]
    public void Each_place_has_the_sign_of_its_table()
    {
        using var hub = new HubStage();
        foreach (var (shop, rows) in ProxyCollection.furniturePlaceProxy.data)
        {
            var places = hub.World.Find($"House/{shop}/position/FurnitruePlace")!.Children.Select(place => place.Name);
            // A row with place 3 and spriteType 2 needs an object called "3_2". Both sides are
            // sorted, so order is free, but a missing or surplus place fails.
            Assert.Equal(rows.Select(row => $"{row.place}_{row.spriteType}").Order(), places.Order());
        }
    }

    [Fact]
    public void The_scenery_of_the_cats_corner_makes_room_for_a_tree_that_is_tried()
    {
        using var hub = new HubStage();
        var scenery = hub.World.Find("House/Zodizi/standIns/3")!;
        var tool = new FurnitureTool(hub.World.FindAny<MainView>()!, ShopType.Zodizi);
        // Clicking the icon leaves the scenery as it is. PrePut hides it, and RollBackPut has to
        // bring it back.
        tool.OnFurnitureIconClick(3);
        Assert.True(scenery.Active);
        tool.PrePut(ProxyCollection.furnitureSourceProxy.shopDic[ShopType.Zodizi].First(row => row.place == 3).id);
        Assert.False(scenery.Active);
        tool.RollBackPut();
        Assert.True(scenery.Active);
    }

    /// <summary>The corners of a model at the height at which somebody who walks there would be seen to pass through it.</summary>
    private static IEnumerable<Vector3> CornersAtHips(ModelView view)
    {
        const float Lowest = 2.6f, Highest = 4.2f;
        // The low byte of Joints picks the matrix that moves a corner: 0x0203 gives mover 3.
        // Without it, corners would stay where the mesh defines them and not where the model shows
        // them.
        var model = view.Follow()!;
        return model.Model.Surfaces.SelectMany(surface => surface.Mesh.Vertices)
            .Select(corner => Vector3.Transform(corner.Position, model.Movers[(int)(corner.Joints & byte.MaxValue)]))
            .Where(corner => corner.Y is > Lowest and < Highest);
    }
}
