/*
 * Plays the placing of furniture through a simulated hub: trying a table, buying it by the small
 * price button or the large one, taking a try back, and the markers that open the lists. Most
 * cases start with Open, which builds a level 4 hub and sets the gold; Try then shows the markers
 * of place 5, taps the one at Marker and taps a row. Piece reads from the scene which table stands
 * there, and the tests compare it with the money in the bag, so that a piece on trial can be told
 * from one that is paid for. Hubs of one test share the files field, which lets a second hub load
 * what the first has saved.
 */
using System.Numerics;
using Davo3VScene;
using Engine;
using Gloabal;
using KVX;
using SkiaSharp;

namespace Game.Tests.Hub;

public sealed class FurnitureTests
{
    /// <summary>
    /// The name 5_3 begins with the number of the place, the same 5 that Try passes to
    /// ShowPuttingFrame. The path runs through Zodizi, so tests that use it need that shop to be
    /// the one on show.
    /// </summary>
    private const string Marker = "House/Zodizi/position/FurnitruePlace/5_3/FurniturePlaceItem/icon";

    /// <summary>
    /// xUnit creates a new instance of the class for each test, so these files outlive a hub within
    /// a test but do not leak into the next test.
    /// </summary>
    private readonly MemoryPlayerFiles files = new();

    /// <summary>
    /// Evaluated at each use instead of being stored, so it follows the archive that the proxy
    /// holds at that moment, even after another hub has started.
    /// </summary>
    private static PlayerDataArchive Player => ProxyCollection.playerProxy.Player_DataArchive!;

    [Fact]
    public void A_bought_table_stands_there_after_a_restart()
    {
        using (var hub = Open(gold: 500))
        {
            long score = Player.shopScore;
            Assert.Equal("5_zhuoyi1", Piece(hub));
            Try(hub, "item1");
            Assert.Equal("5_zhuoyi2", Piece(hub));
            // The row costs 40, so 500 gold falls to 460. No question comes first, unlike the
            // purchase of 400 out of 600 further down.
            hub.Tap("item1/buyBtn", 1);
            Assert.Equal(460, ProxyCollection.bagProxy.GetMoney(MoneyType.Gold));
            Assert.True(World.Current.Find(Marker)!.Active);
            hub.Tap("btn_back");
            Assert.True(hub.Find("btn_furniture").Active);
            Assert.True(Player.shopScore > score, "The shop is no better known for its new table.");
        }

        // Built directly and not with Open, which would set the gold again. The first hub is
        // already disposed here, so the table can come from nowhere but the shared files.
        using (var hub = new HubStage(files: files))
        {
            Assert.Equal("5_zhuoyi2", Piece(hub));
        }
    }

    [Fact]
    public void Hasty_taps_on_a_price_only_try_the_piece_and_diamonds_are_asked_for()
    {
        const int Price = 30;
        using var hub = Open(gold: 0);
        PlayerProgress.SetMoney(MoneyType.Diamond, Price);
        // A price is written as the number of the money type, a comma and the amount. Row 52 is
        // the table 5_zhuoyi2, and the price changes before the frame opens so that the list is
        // built with it.
        ProxyCollection.furnitureSourceProxy.GetData("52")!.price = $"{MoneyType.Diamond:D},{Price}";
        MessageCenter.SendMessage<HouseMediator>(HouseMediator.MsgKey.ShowPuttingFrame, 5);
        hub.World.Advance(0.5);
        hub.TapWorld(Marker);
        var price = hub.Find("item1/buyBtn");
        // Five quick taps, 0.2 apart, count as trying the piece: the table changes, but no
        // question with 吗？ appears and nothing is paid.
        for (int taps = 0; taps < 5; taps++)
            hub.TapAt(price, 0.2);

        Assert.Equal("5_zhuoyi2", Piece(hub));
        Assert.DoesNotContain("吗？", hub.Words);

        // The pause sets the next tap apart from the hasty ones, so it is taken as meant for the
        // price. It brings up the question while the 30 diamonds stay untouched; btn_right
        // confirms and takes them down to 0.
        hub.World.Advance(1);
        hub.TapAt(price);
        Assert.Equal(Price, ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond));
        hub.TapSeen("btn_right");
        Assert.Equal(0, ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond));
    }

    /// <summary>Whoever waits for a moment means the price.</summary>
    [Fact]
    public void A_price_answers_soon_and_gold_is_asked_for_if_little_would_be_left()
    {
        // Paying 400 out of 600 leaves 200, little enough for the hub to ask first and to name the
        // remainder in its question.
        const int Price = 400;
        using var hub = Open(gold: 600);
        ProxyCollection.furnitureSourceProxy.GetData("52")!.price = $"{MoneyType.Gold:D},{Price}";
        MessageCenter.SendMessage<HouseMediator>(HouseMediator.MsgKey.ShowPuttingFrame, 5);
        hub.World.Advance(0.5);
        hub.TapWorld(Marker);
        // A wait of 0.6 after the try is enough for the tap on the price to count, so this pins
        // the upper bound of the delay that the test of hasty taps needs.
        hub.Tap("item1", 0.6);
        hub.Tap("item1/buyBtn");
        Assert.Contains("买完还剩200金币", hub.Words);
        // The confirming button must carry the picture of gold. Assert.Same compares references,
        // so both lookups have to yield the same picture object.
        var coin = hub.World.Pictures.Find($"Gloabal/Textures/Goods/Money/{MoneyType.Gold:D}");
        Assert.Same(coin, hub.Seen("btn_right/Image").Get<Image>()!.Picture);
        Assert.Equal(600, ProxyCollection.bagProxy.GetMoney(MoneyType.Gold));
        hub.TapSeen("btn_right");
        Assert.Equal(200, ProxyCollection.bagProxy.GetMoney(MoneyType.Gold));
    }

    [Fact]
    public void The_large_button_buys_the_piece_that_is_tried()
    {
        using var hub = Open(gold: 500);
        Try(hub, "item1");
        // The large button names the price of the piece on trial, and the same 40 is then missing
        // from the purse: 500 - 40 = 460.
        Assert.Equal("40 买下", hub.Read("btn_ok/gray"));
        hub.TapSeen("btn_ok/gray");
        Assert.Equal(460, ProxyCollection.bagProxy.GetMoney(MoneyType.Gold));
        Assert.NotNull(ProxyCollection.bagProxy.data.ownedFurniture.GetData("52"));
    }

    [Fact]
    public void A_table_too_dear_goes_with_the_list_of_ways_to_more_money()
    {
        using var hub = Open(gold: 0);
        Player.shopLevel = 30;
        // With a probability of 100 for each gift tip, the list that appears does not depend on
        // chance.
        ProxyCollection.giftTipSourceProxy.data.datas.ForEach(gift => gift.probability = 100);
        Try(hub, "item1");
        // Without gold the large button is disabled, while the small price button still answers
        // and explains what is missing.
        Assert.False(hub.Find("Frame_Putting/Content/btn_ok").Get<Button>()!.Interactive);
        hub.Tap("item1/buyBtn", 1);
        Assert.Contains("金币不足", hub.Words);
        Assert.Null(ProxyCollection.bagProxy.data.ownedFurniture.GetData("52"));

        // The table on trial stays in the room behind the list of offers. Closing that list also
        // takes the try back, so the owned table returns.
        Assert.Equal("5_zhuoyi2", Piece(hub));
        hub.Tap("closeButton", 1);
        Assert.Equal("5_zhuoyi1", Piece(hub));
    }

    [Fact]
    public void The_lowered_view_rises_again_even_if_the_floor_is_touched()
    {
        using var hub = Open(gold: 500);
        // Measured before the try lowers the camera, because the last assertion demands exactly
        // this height again.
        float height = hub.Camera.LocalPosition.Y;
        Try(hub, "item1");
        Assert.True(hub.Camera.LocalPosition.Y < height);
        // The finger touches the floor 0.05 after the purchase and is not lifted, so the touch
        // falls into the time in which the camera should rise.
        hub.Tap("item1/buyBtn", 0.05);
        hub.World.Input.Press(540, 900);
        hub.World.Advance(1);
        Assert.Equal(height, hub.Camera.LocalPosition.Y);
    }

    [Fact]
    public void A_piece_that_is_tried_stays_in_view_even_if_the_view_was_gliding()
    {
        using var hub = Open(gold: 500);
        Try(hub, "item1");
        // Where the camera stands for place 5. The drag then sets the view gliding, and trying
        // another piece has to bring it back to exactly this position.
        float place = hub.X;
        hub.Drag(new Vector2(540, 700), 300, 12);
        hub.Tap("item2", 1.5);
        Assert.Equal(place, hub.X);
    }

    [Fact]
    public void Tries_can_be_taken_back()
    {
        using var hub = Open(gold: 500);
        // Two pieces are tried in a row, and a single cancel must bring back the owned table, not
        // the one that was tried before.
        Try(hub, "item2");
        hub.Tap("item1");
        hub.Tap("btn_cancel");
        Assert.Equal("5_zhuoyi1", Piece(hub));
        Assert.Equal(500, ProxyCollection.bagProxy.GetMoney(MoneyType.Gold));
    }

    [Fact]
    public void Fish_from_a_gift_that_is_bought_over_the_list_can_be_spent_and_seen_there()
    {
        using var hub = Open(gold: 500);
        PlayerProgress.SetMoney(MoneyType.SmallDriedFish, 0);
        Try(hub, "item2");
        // The fish arrive while the list is open, so both its counter and its price buttons have
        // to notice them without being opened again. Starting from 0 makes the 150 on show the
        // gift alone.
        ProxyCollection.bagProxy.UpdateMoney(MoneyType.SmallDriedFish, 150);
        hub.World.Advance(1);
        Assert.Equal("150", hub.Find("Frame_Putting").Need<Text>("Content/fish/Text").Text);
        hub.Tap("item2/buyBtn", 1);
        Assert.Equal("5_zhuoyi3", Piece(hub));
    }

    [Fact]
    public void The_back_key_leaves_step_by_step()
    {
        using var hub = Open(gold: 500);
        Try(hub, "item1");
        // Three presses undo three layers: the first drops the try but keeps the markers, the
        // second ends the placing, and the third asks whether to quit.
        hub.PressBack();
        Assert.Equal("5_zhuoyi1", Piece(hub));
        Assert.True(World.Current.Find(Marker)!.Active);
        hub.PressBack();
        Assert.True(hub.Find("btn_furniture").Active);
        Assert.DoesNotContain("是否退出游戏", hub.Words);
        hub.PressBack();
        Assert.Contains("是否退出游戏", hub.Words);
    }

    [Fact]
    public void A_link_that_is_followed_from_the_shop_behind_the_money_ends_the_placing()
    {
        using var hub = Open(gold: 500);
        Try(hub, "item1");
        hub.Tap("btn_goldCoin", 1);
        // The shop lies over the placing frame when the link is followed. The redirect has to
        // clear what is underneath too: the try is dropped and the frame closed.
        KVX.Broadcast.Send(Dialog3D.DialogBroadcast.Redirect, new Dialog3D.RedirectInfo(Dialog3D.RedirectionType.HouseYard));
        hub.World.Advance(1);
        Assert.Equal("5_zhuoyi1", Piece(hub));
        Assert.False(hub.Find("Frame_Putting").Active);
    }

    /// <summary>With the camera before it, a marker lies clear of its neighbours, the money above and the hint below.</summary>
    [Theory]
    [InlineData(ShopType.Zodizi)]
    [InlineData(ShopType.Cold)]
    public void No_marker_is_covered(ShopType shop)
    {
        // Screen heights between which a marker must lie. They grow upwards, so the lower edge of
        // a marker is the Top of its SKRect and the upper edge its Bottom.
        const float Foot = 274, Head = 1840;
        using var hub = new HubStage(before: () => ProxyCollection.yardProxy.data.shopType = shop);
        var spots = MainView.sceneViewHolder.shopTrans!.Need("position/FurnitruePlace").Children;
        // Collects one line per conflict, so that a failure names the markers. A marker paired
        // with itself is checked against the edges: a Top of 270 lies under 274 and reports it at
        // its own name. Any other pair is checked for overlap.
        Assert.Empty(spots.SelectMany(spot =>
        {
            // The camera moves before anything is measured. The inner query is lazy, but
            // SelectMany drains it before it turns to the next spot, so the neighbours are
            // measured from this same camera position.
            MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToPositionX, spot.Position.X);
            var box = OnScreen(spot);
            return spots.Where(other => other == spot ? box.Top < Foot || box.Bottom > Head : OnScreen(other).IntersectsWith(box))
                .Select(other => $"{spot.Name} at {other.Name}");
        }));
    }

    [Theory]
    [InlineData(ShopType.Zodizi)]
    [InlineData(ShopType.Cold)]
    public void Each_marker_opens_the_list_of_its_place(ShopType shop)
    {
        using var hub = new HubStage(shopLevel: 50, before: () => ProxyCollection.yardProxy.data.shopType = shop);
        var spots = MainView.sceneViewHolder.shopTrans!.Need("position/FurnitruePlace").Children;
        Assert.All(spots, spot =>
        {
            int place = int.Parse(spot.Name.Split('_')[0]);
            MessageCenter.SendMessage<HouseMediator>(HouseMediator.MsgKey.ShowPuttingFrame, place);
            hub.TapWorld($"House/{shop}/position/FurnitruePlace/{spot.Name}/FurniturePlaceItem/icon");
            // Read before btn_cancel closes the list, and compared afterwards, so that the frame
            // is already left when the next marker gets its turn.
            string words = hub.Words;
            hub.Tap("btn_cancel");
            Assert.Contains(KVX.Rule.Yard.GetFurnitures(shop, place)[0].name, words);
        });
    }

    [Fact]
    public void Ice_stays_blue_when_the_lamps_are_lit()
    {
        using var hub = new HubStage(shopLevel: 50, hour: 17, before: () => ProxyCollection.yardProxy.data.shopType = ShopType.Cold);
        // Place and id are taken from the row that is found by its prefab, so the messages and the
        // path in TintOfIce agree. The piece must be put down before TintOfIce runs, as that
        // expects to find it in the scene.
        var ice = ProxyCollection.furnitureSourceProxy.shopDic[ShopType.Cold].First(row => row.prefabName == "zhuoyi4");
        MessageCenter.SendMessage<HouseMediator>(HouseMediator.MsgKey.ShowPuttingFrame, ice.place);
        MessageCenter.SendMessage<HouseMediator>(HouseMediator.MsgKey.OnClick_FurnitureIcon, ice.place);
        MessageCenter.SendMessage<HouseMediator>(HouseMediator.MsgKey.PrePutFurniture, ice.id);
        Assert.Equal(Vector4.One, TintOfIce());

        // The lamps come on with hour 18, and two more seconds let the tint change. Z is the blue
        // part and X the red one, so ice that stays blue needs Z above X.
        hub.Clock.PassUntil(hour: 18);
        hub.World.Advance(2);
        Assert.True(TintOfIce().Z > TintOfIce().X, "The lamps turn ice to sandstone.");

        // Finds the piece anew at each call, under the name made of its place and prefab, so the
        // second reading does not rely on an object from before the change of light.
        Vector4 TintOfIce() =>
            hub.World.Find($"House/Cold/Furniture/{ice.place}_{ice.prefabName}")!.GetAllBelow<ModelView>()[0].Material()!.Tint;
    }

    [Fact]
    public void After_the_last_level_the_hub_names_what_to_save_for_and_tries_it_in_the_room()
    {
        using var hub = new HubStage(50, files: files, before: Gallery.HubSamples.FinishTasks);
        // The rule itself says which piece is wished for, so the test holds whichever piece that
        // is. It is null when nothing is left to wish for, and then the test fails here or at the
        // next line.
        var wish = WishBar.FindWish()!;
        Assert.Contains($"{wish.name} 还差", hub.Words);
        hub.Tap("btn_wish", 2);
        Assert.NotNull(hub.World.Find($"House/Zodizi/Furniture/{wish.place}_{wish.prefabName}"));
        // The button has put the wish into the room as a try, but the purse does not reach yet, so
        // it cannot be bought and cancelling removes it from the scene.
        Assert.False(hub.Find("Frame_Putting/Content/btn_ok").Get<Button>()!.Interactive);
        hub.Tap("Frame_Putting/Content/btn_cancel", 1);
        Assert.Null(hub.World.Find($"House/Zodizi/Furniture/{wish.place}_{wish.prefabName}"));
        hub.Tap("btn_back", 1);

        // Ten times the price leaves nine tenths after the purchase, which keeps the question
        // about a nearly empty purse from coming between the tap and the sale.
        PlayerProgress.SetMoney(MoneyType.Gold, 10 * WishBar.PriceOf(wish).num);
        hub.World.Advance(1);
        Assert.Contains($"{wish.name} 买得起啦", hub.Words);
        hub.Tap("btn_wish", 2);
        // The row is fixed while the wish is looked up, so item4 has to be the row of the wish;
        // the check on wish.id below would fail otherwise.
        hub.Tap("item4/buyBtn", 1);
        hub.Tap("btn_back", 1);
        Assert.True(ProxyCollection.bagProxy.data.ownedFurniture.GetData(wish.id)!.isUsed);
        Assert.Contains(WishBar.FindWish()!.name, hub.Words);
    }

    /// <summary>Tasks also name cats or shelves of a shop by number, which have nothing to do with the place of that number.</summary>
    [Theory]
    [InlineData("11", 1, false)]
    [InlineData("13", 16, true)]
    public void A_hand_points_at_the_place_that_the_task_wants_furnished(string task, int place, bool isShown)
    {
        using var hub = Open(gold: 500);
        PlayerProgress.FinishTasksBefore(task);
        MessageCenter.SendMessage<HouseMediator>(HouseMediator.MsgKey.ShowPuttingFrame, place);
        // Compares the whole number before the underscore. A mere prefix would let place 1 match
        // the markers of place 16 too, and Single throws on a second match.
        var spot = hub.World.Find("House/Zodizi/position/FurnitruePlace")!.Children.Single(spot => spot.Name.Split('_')[0] == $"{place}");
        Assert.Equal(isShown, spot.Need("FurniturePlaceItem/label").ActiveSelf);
    }

    /// <summary>
    /// Projects a box of 2.8 by 2.4 world units around the first child of the spot. Two opposite
    /// corners are enough because the box has no depth: a middle at (10, 3) gives (8.6, 1.8) and
    /// (11.4, 4.2). The low corner goes first, since IntersectsWith needs left below right and top
    /// below bottom.
    /// </summary>
    private static SKRect OnScreen(SceneObject spot)
    {
        var camera = MainView.sceneViewHolder.camera3D!;
        var middle = spot.Children[0].Position;
        var half = new Vector3(1.4f, 1.2f, 0);
        var low = camera.WorldToScreen(middle - half);
        var high = camera.WorldToScreen(middle + half);
        return new SKRect(low.X, low.Y, high.X, high.Y);
    }

    /// <summary>
    /// Single throws when no table or two tables stand at place 5, so each call also checks that a
    /// new piece has replaced the old one.
    /// </summary>
    private static string Piece(HubStage hub) =>
        hub.World.Find("House/Zodizi/Furniture")!.Children.Single(piece => piece.Name.StartsWith("5_", StringComparison.Ordinal)).Name;

    /// <summary>
    /// The gold is set after the hub has started and overwrites whatever the files held. The caller
    /// owns the hub and must dispose it.
    /// </summary>
    private HubStage Open(int gold)
    {
        var hub = new HubStage(shopLevel: 4, files: files);
        PlayerProgress.SetMoney(MoneyType.Gold, gold);
        return hub;
    }

    /// <summary>
    /// Leaves the list open with the given row on trial and nothing paid. The frame gets 0.5 to
    /// appear before its marker is tapped, and the 1.3 after the row lets a following tap on the
    /// price count as a purchase, not as a hasty one.
    /// </summary>
    private static void Try(HubStage hub, string row)
    {
        MessageCenter.SendMessage<HouseMediator>(HouseMediator.MsgKey.ShowPuttingFrame, 5);
        hub.World.Advance(0.5);
        hub.TapWorld(Marker);
        hub.Tap(row, 1.3);
    }
}
