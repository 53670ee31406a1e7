/*
 * Checks when a red dot lights up, goes out or takes the lead in the hub. Each test builds its own
 * HubStage, whose before callback sets up the player's data, then changes data through the proxies
 * or taps the hub, and reads the dots back from the scene tree. Where a dot may follow with some
 * delay, the test first lets the world run with Advance; where no Advance stands between change
 * and check, the dot has to follow within the call itself. A child called "first" below a dot
 * marks the one that leads the player.
 */
using Davo3VScene;
using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using PurchaseScene;
using Names = Dialog3D.Define.UIName;
using Task = KVX.Rule.Task;
using Time = KVX.Rule.Time;

namespace Game.Tests.Hub;

/// <summary>Red dots that must follow while the player only looks at the hub.</summary>
public sealed class HubDotTests
{
    /// <summary>
    /// Key of the row in shoppingCardSourceProxy whose time says how long a route is under way. The
    /// test gives this card to the routes and later passes that same time.
    /// </summary>
    private const string Ticket = "402";
    /// <summary>
    /// Any entry in isNewList will do for the test: the dot of the small games is expected while
    /// the list has one and gone once it is cleared.
    /// </summary>
    private const int SmallGameLevel = 13;

    private static BagProxy Bag => ProxyCollection.bagProxy;

    /// <summary>
    /// Looked up at each use and not kept in a field, so a test asks for the proxy only after its
    /// own stage has begun to set up the data.
    /// </summary>
    private static OwnedGameDataProxy Games => Facade.GetInstance().InstanceProxy<OwnedGameDataProxy>();

    private static List<PurchaseTimeInfo> Routes => PurchaseDataArchiveProxy.Instance.data.purchaseTimeInfoList;

    [Fact]
    public void A_building_and_a_lorry_call_once_the_gold_and_the_time_are_there()
    {
        using var hub = new HubStage(before: () =>
        {
            // Taking away exactly what is there leaves zero gold, whatever the stage gave the
            // player, so the fishing ground can't be affordable yet.
            Bag.UpdateMoney(MoneyType.Gold, -Bag.GetMoney(MoneyType.Gold));
            foreach (var route in Routes)
            {
                // The route is set off at this very moment, so its whole travelling time still
                // lies ahead and the lorry must not call before the clock has passed it.
                route.purchaseState = PurchaseState.Transport;
                route.unLockState = UnLockState.UnLock;
                route.cardId = Ticket;
                route.starTimeStamp = Time.current;
            }
        });

        bool Calls(string thing) => hub.World.Find(thing + "/redpoint")!.Active;

        Assert.False(Calls("ground/Fishing"));
        Bag.UpdateMoney(MoneyType.Gold, 99_999_999);
        hub.World.Advance(2);
        Assert.True(Calls("ground/Fishing"));

        Assert.False(Calls("House/Zodizi/jinhuo"));
        // Passes just the time in the card's row, so the route is due at its earliest moment. The
        // Advance after it lets the scene notice.
        hub.Clock.Pass(ProxyCollection.shoppingCardSourceProxy.GetData(Ticket)!.time);
        hub.World.Advance(2);
        Assert.True(Calls("House/Zodizi/jinhuo"));
    }

    [Fact]
    public void The_open_list_of_activities_calls_once_a_task_of_the_day_is_done()
    {
        using var hub = new HubStage();
        hub.Open(Names.Activity);
        var dot = hub.Find("DailyTask").Need("reddot");
        Assert.False(dot.ActiveSelf);
        // A count of 1000 at once is meant to be enough for the first daily task, whatever number
        // its row asks for. No Advance follows, so the open list must react to the count itself.
        Task.MakeStatistics((TaskType)ProxyCollection.taskSourceProxy.data.daily[0].type, 1000);
        Assert.True(dot.ActiveSelf);
    }

    [Fact]
    public void A_recipe_of_the_cold_shop_lights_only_its_tab()
    {
        // Recipes that the player already has could light a tab by themselves, so the menu starts
        // empty and only the one unlocked below counts.
        using var hub = new HubStage(before: () => Bag.data.ownedFoodMenu.datas.Clear());
        string recipe = ProxyCollection.foodSourceProxy.data.datas.Find(dish => dish.shopType == ShopType.Cold)!.id;

        bool IsLit(string button) => hub.Find(button).Need("reddot").ActiveSelf;

        Bag.UnlockFoodMenu(recipe);
        // The hub's own button stays dark for a recipe of the cold shop. One of the other shop
        // lights it, as the next test shows.
        Assert.False(IsLit("btn_Food"));

        hub.Open(Names.MenuDesign2);
        Assert.True(IsLit("shopToggleGroup/Cold"));
        Assert.False(IsLit("shopToggleGroup/Zodizi"));
        Bag.BuyFoodMenu(recipe);
        Assert.False(IsLit("shopToggleGroup/Cold"));
    }

    /// <summary>Looking at what waits doesn't put its dot out. Only using it does.</summary>
    [Fact]
    public void What_was_only_looked_at_goes_on_calling()
    {
        using var hub = new HubStage(before: () =>
        {
            // Both sources are set to a known state: no recipe, and one small game that is new.
            // Each dot then has a single cause, which the end of the test removes.
            Bag.data.ownedFoodMenu.datas.Clear();
            Games.data.isNewList = [SmallGameLevel];
        });
        string recipe = ProxyCollection.foodSourceProxy.data.datas.Find(dish => dish.shopType == ShopType.Zodizi)!.id;
        Bag.UnlockFoodMenu(recipe);
        hub.Tap("btn_Food", 1);
        hub.PressBack();
        hub.Open(Davo3VScene.Define.UI.GameDialog);
        hub.PressBack();
        // Gives a delayed refresh the chance to put the dots out wrongly. Checked at once, a dot
        // that dies a moment after the look would pass.
        hub.World.Advance(1.2);
        Assert.True(hub.Find("btn_Food/reddot").ActiveSelf);
        Assert.True(RedDot.CheckReddot(RedDot.DesktopPlace.LittleGame));

        // Now the causes themselves go: the recipe is bought and the list of new games emptied.
        // Only then may the dots be out.
        Bag.BuyFoodMenu(recipe);
        Games.data.isNewList.Clear();
        hub.World.Advance(1.2);
        Assert.False(hub.Find("btn_Food/reddot").ActiveSelf);
        Assert.False(RedDot.CheckReddot(RedDot.DesktopPlace.LittleGame));
    }

    /// <summary>Where all dots are alike, none says anything.</summary>
    [Fact]
    public void One_dot_at_a_time_leads_the_eye()
    {
        using var hub = new HubStage();
        // Climbs from an active "first" over its dot to the button: btn_delivery/reddot/first
        // gives "btn_delivery". The names are joined, so a second leading dot would make
        // "btn_delivery btn_activity" and fail the comparison.
        string Leading() => string.Join(' ', hub.World.FindAll<Image>().Select(image => image.Object)
            .Where(mark => mark is { Name: "first", Active: true }).Select(mark => mark.Parent!.Parent!.Name));

        Assert.Equal("btn_delivery", Leading());
        // The deliveries are no longer new, so their dot gives up the lead, which must pass to the
        // activities.
        ProxyCollection.GetFacade().InstanceProxy<OwnedTakeoutDataProxy>().data.isNew = false;
        hub.World.Advance(1.2);
        Assert.Equal("btn_activity", Leading());
    }

    /// <summary>A dot on nearly every button would say as little as none.</summary>
    [Fact]
    public void Few_of_many_lit_dots_are_plainly_seen_and_the_next_wakes_when_one_goes_out()
    {
        using var hub = new HubStage(50, before: Gallery.BackyardSamples.Ripen);
        // Names the owners of the lit dots that have a "first" child and don't lie in the closed
        // box. The comparison reads from left to right: full alpha (255) or not, and that must
        // equal isAwake. So an alpha of 255 counts as awake and any lower one as asleep.
        string[] Seen(bool isAwake) => [.. hub.World.FindAll<Image>()
            .FindAll(dot => dot.Object is { Name: "reddot", Active: true } && dot.Object.Find("first") != null
                && !dot.Object.FullPath.Contains("/Box/Panel/", StringComparison.Ordinal) // closed
                && dot.Tint.Alpha == byte.MaxValue == isAwake)
            .ConvertAll(dot => dot.Object.Parent!.Name)];

        string[] awake = Seen(isAwake: true);
        Assert.InRange(awake.Length, 1, 3);
        Assert.NotEmpty(Seen(isAwake: false));

        // This dot has to be among the awake ones, which the check of btn_delivery below makes
        // sure of. If a sleeping dot went out instead, no place would fall free and the test would
        // prove nothing.
        ProxyCollection.GetFacade().InstanceProxy<OwnedTakeoutDataProxy>().data.isNew = false;
        hub.World.Advance(1.2);
        Assert.Contains("btn_delivery", awake);
        // Except leaves the buttons that were not awake before, so a dot that merely stayed awake
        // doesn't count as the next one.
        Assert.NotEmpty(Seen(isAwake: true).Except(awake));
    }

    /// <summary>A call that nobody finds again sends the player to and fro.</summary>
    [Fact]
    public void Who_follows_the_red_dot_to_the_yard_is_led_to_the_harvest()
    {
        using var hub = new HubStage(before: Gallery.BackyardSamples.Ripen);
        var camera = hub.World.FindAll<DragCameraScript>().Single().Object;
        bool Leads(string dot) => hub.World.Find(dot + "/first")!.Active;

        // Starts from the house, where the harvest can't be the leading dot yet and the arrow to
        // the yard has to lead instead.
        MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToHouse);
        hub.World.Advance(1.2);
        Assert.True(hub.Find("RightBorder/arrow/reddot/first").Active);
        Assert.False(Leads("ground/Fishing/ripe/pop/redpoint"));

        hub.Tap("RightBorder/arrow", 2);
        Assert.True(Leads("ground/Fishing/ripe/pop/redpoint"));
        Assert.False(hub.Find("btn_delivery/reddot/first").Active);
        // Arriving in the yard isn't enough: the camera has to stand within one unit of the ripe
        // fishing ground.
        Assert.Equal(hub.World.Find("ground/Fishing/ripe")!.Position.X, camera.Position.X, 1f);

        // Harvests through the yard's own tool and without a tap. The sign over the water must
        // vanish and the lead pass to the flower box.
        YardGroundTool.Current!.Fishing.GetReward(["101"], isDouble: false);
        hub.World.Advance(1.2);
        Assert.False(hub.World.Find("ground/Fishing/ripe")!.Active);
        Assert.True(Leads("ground/Plant/ripe/pop/redpoint"));

        // The flower box lies beyond the edge of the screen, which leads there.
        hub.Tap("Onward/right", 2);
        Assert.Equal(hub.World.Find("ground/Plant/ripe")!.Position.X, camera.Position.X, 1f);
        Assert.False(hub.Find("Onward/right").Active);
        // Asks for a place as far to the right as a float can say. The flower box then lies on the
        // other side, so the hint must change from the right edge to the left.
        MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToYard, float.MaxValue);
        hub.World.Tick();
        Assert.True(hub.Find("Onward/left").Active);
    }

    /// <summary>
    /// Four units of movement still belong to a tap and must not stop the glide, while sixty are a
    /// drag, after which the camera stays with the player.
    /// </summary>
    [Theory]
    [InlineData(4, true)]
    [InlineData(60, false)]
    public void The_camera_glides_to_a_harvest_also_after_a_double_tap_but_not_against_a_drag(float moved, bool arrives)
    {
        using var hub = new HubStage(before: Gallery.BackyardSamples.Ripen);
        var camera = hub.World.FindAll<DragCameraScript>().Single().Object;
        MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToHouse);
        hub.World.Advance(1.2);
        // Only 0.3 seconds pass, so the camera is still on its way. The check for more than 3
        // units to go proves that there is a glide left to disturb.
        hub.Tap("RightBorder/arrow", 0.3);
        float goal = hub.World.Find("ground/Fishing/ripe")!.Position.X;
        Assert.True(MathF.Abs(goal - camera.Position.X) > 3);

        hub.World.Drag(new(540, 900), new(moved, 0), ticks: 3);
        hub.World.Advance(1);
        Assert.Equal(arrives, MathF.Abs(goal - camera.Position.X) < 1);
    }
}
