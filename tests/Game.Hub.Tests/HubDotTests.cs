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
    private const string Ticket = "402";

    private static BagProxy Bag => ProxyCollection.bagProxy;

    private static OwnedGameDataProxy Games => Facade.GetInstance().InstanceProxy<OwnedGameDataProxy>();

    private static List<PurchaseTimeInfo> Routes => PurchaseDataArchiveProxy.Instance.data.purchaseTimeInfoList;

    [Fact]
    public void A_building_and_a_lorry_call_once_the_gold_and_the_time_are_there()
    {
        using var hub = new HubStage(before: () =>
        {
            Bag.UpdateMoney(MoneyType.Gold, -Bag.GetMoney(MoneyType.Gold));
            foreach (var route in Routes)
            {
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
        Task.MakeStatistics((TaskType)ProxyCollection.taskSourceProxy.data.daily[0].type, 1000);
        Assert.True(dot.ActiveSelf);
    }

    [Fact]
    public void A_recipe_of_the_cold_shop_lights_the_way_to_its_tab()
    {
        using var hub = new HubStage(before: () => Bag.data.ownedFoodMenu.datas.Clear());
        string recipe = ProxyCollection.foodSourceProxy.data.datas.Find(dish => dish.shopType == ShopType.Cold)!.id;

        bool IsLit(string button) => hub.Find(button).Need("reddot").ActiveSelf;

        Assert.False(IsLit("btn_Food"));
        Bag.UnlockFoodMenu(recipe);
        Assert.True(IsLit("btn_Food"));

        hub.Open(Names.MenuDesign2);
        Assert.True(IsLit("shopToggleGroup/Cold"));
        Assert.False(IsLit("shopToggleGroup/Zodizi"));
        Bag.BuyFoodMenu(recipe);
        Assert.False(IsLit("shopToggleGroup/Cold"));
        Assert.False(IsLit("btn_Food"));
    }

    /// <summary>They are lost at midnight.</summary>
    [Fact]
    public void A_box_of_the_day_calls_until_it_is_opened()
    {
        using var hub = new HubStage();
        foreach (var task in Task.GetDailyTask().Take(TaskProxy.DailyBoxRewardStep[0]))
        {
            ProxyCollection.taskProxy.GetTaskData(TaskStyle.Daily, task.id)!.state = TaskState.Received;
        }

        ProxyCollection.taskProxy.Save();
        Assert.Empty(Task.GetCompletedDailyTask());
        Assert.True(RedDot.CalculateChildReddot(RedDot.DesktopPlace.DailyTask));
        hub.Open(Names.Task, TaskStyle.Daily);
        Assert.True(hub.Find("daily/reddot").Active);
        hub.Tap("boxs/Task_DailyBox(Clone)");
        Assert.False(hub.Find("daily/reddot").Active);
        Assert.False(RedDot.CalculateChildReddot(RedDot.DesktopPlace.DailyTask));
    }

    /// <summary>Gifts call until they are taken; what can be left for weeks calls once.</summary>
    [Fact]
    public void A_recipe_that_was_looked_at_calls_again_only_with_another_one()
    {
        using var hub = new HubStage(before: () => Bag.data.ownedFoodMenu.datas.Clear());
        string[] recipes =
            [.. ProxyCollection.foodSourceProxy.data.datas.Where(dish => dish.shopType == ShopType.Zodizi).Select(dish => dish.id)];
        Bag.UnlockFoodMenu(recipes[0]);
        Assert.True(hub.Find("btn_Food/reddot").ActiveSelf);

        hub.Tap("btn_Food", 1);
        hub.PressBack();
        hub.World.Advance(1.2);
        Assert.False(hub.Find("btn_Food/reddot").ActiveSelf);

        // One that was developed meanwhile leaves its place to the next.
        Bag.BuyFoodMenu(recipes[0]);
        hub.World.Advance(1.2);
        Bag.UnlockFoodMenu(recipes[1]);
        Assert.True(hub.Find("btn_Food/reddot").ActiveSelf);
    }

    [Fact]
    public void The_game_machine_calls_for_new_games_until_somebody_has_looked_at_it()
    {
        using var hub = new HubStage(before: () => Games.data.isNewList = [12, 13]);
        Assert.True(RedDot.CheckReddot(RedDot.DesktopPlace.LittleGame));
        hub.Open(Davo3VScene.Define.UI.GameDialog);
        hub.PressBack();
        Assert.False(RedDot.CheckReddot(RedDot.DesktopPlace.LittleGame));
        Games.data.isNewList.Add(17);
        Assert.True(RedDot.CheckReddot(RedDot.DesktopPlace.LittleGame));

        var reward = new GameRewardSourceData { id = "any", gameId = "2", rewards = $"{GoodsBigType.Money:D},{MoneyType.Gold:D},5" };
        Facade.GetInstance().InstanceProxy<GameRewardSourceDataProxy>().datas.Add(reward);
        hub.Open(Davo3VScene.Define.UI.GameDialog);
        Assert.True(RedDot.CheckReddot(RedDot.DesktopPlace.LittleGame));
        Facade.GetInstance().SendInstanceCommand<Davo3VScene.GameRewardGetCommand>("", reward.id);
        Assert.False(RedDot.CheckReddot(RedDot.DesktopPlace.LittleGame));
    }

    [Fact]
    public void A_building_that_may_rise_calls_once_for_each_level_of_the_shop()
    {
        using var hub = new HubStage(before: () => Bag.UpdateMoney(MoneyType.Gold, 99_999_999));
        Assert.True(RedDot.CheckReddot(RedDot.DesktopPlace.Fishing));
        RedDot.Look(RedDot.DesktopPlace.Fishing);
        Assert.False(RedDot.CheckReddot(RedDot.DesktopPlace.Fishing));
        ProxyCollection.playerProxy.Player_DataArchive!.shopLevel++;
        Assert.True(RedDot.CheckReddot(RedDot.DesktopPlace.Fishing));
    }

    /// <summary>Where all dots are alike, none says anything.</summary>
    [Fact]
    public void One_dot_at_a_time_leads_the_eye()
    {
        using var hub = new HubStage();
        string Leading() => string.Join(' ', hub.World.FindAll<Image>().Select(image => image.Object)
            .Where(mark => mark is { Name: "first", Active: true }).Select(mark => mark.Parent!.Parent!.Name));

        Assert.Equal("btn_delivery", Leading());
        ProxyCollection.GetFacade().InstanceProxy<OwnedTakeoutDataProxy>().data.isNew = false;
        hub.World.Advance(1.2);
        Assert.Equal("btn_activity", Leading());
    }

    /// <summary>A dot on nearly every button would say as little as none.</summary>
    [Fact]
    public void Few_of_many_lit_dots_are_plainly_seen_and_the_next_wakes_when_one_goes_out()
    {
        using var hub = new HubStage(50, before: Gallery.BackyardSamples.Ripen);
        string[] Seen(bool isAwake) => [.. hub.World.FindAll<Image>()
            .FindAll(dot => dot.Object is { Name: "reddot", Active: true } && dot.Object.Find("first") != null
                && !dot.Object.FullPath.Contains("/Box/Panel/", StringComparison.Ordinal) // closed
                && dot.Tint.Alpha == byte.MaxValue == isAwake)
            .ConvertAll(dot => dot.Object.Parent!.Name)];

        string[] awake = Seen(isAwake: true);
        Assert.InRange(awake.Length, 1, 3);
        Assert.NotEmpty(Seen(isAwake: false));

        ProxyCollection.GetFacade().InstanceProxy<OwnedTakeoutDataProxy>().data.isNew = false;
        hub.World.Advance(1.2);
        Assert.Contains("btn_delivery", awake);
        Assert.NotEmpty(Seen(isAwake: true).Except(awake));
    }

    /// <summary>A call that nobody finds again sends the player to and fro.</summary>
    [Fact]
    public void Who_follows_the_red_dot_to_the_yard_is_led_to_the_harvest()
    {
        using var hub = new HubStage(before: Gallery.BackyardSamples.Ripen);
        var camera = hub.World.FindAll<DragCameraScript>().Single().Object;
        bool Leads(string dot) => hub.World.Find(dot + "/first")!.Active;

        MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToHouse);
        hub.World.Advance(1.2);
        Assert.True(hub.Find("RightBorder/arrow/reddot/first").Active);
        Assert.False(Leads("ground/Fishing/ripe/pop/redpoint"));

        hub.Tap("RightBorder/arrow", 2);
        Assert.True(Leads("ground/Fishing/ripe/pop/redpoint"));
        Assert.False(hub.Find("btn_delivery/reddot/first").Active);
        Assert.Equal(hub.World.Find("ground/Fishing/ripe")!.Position.X, camera.Position.X, 1f);

        YardGroundTool.Current!.Fishing.GetReward(["101"], isDouble: false);
        hub.World.Advance(1.2);
        Assert.False(hub.World.Find("ground/Fishing/ripe")!.Active);
        Assert.True(Leads("ground/Plant/ripe/pop/redpoint"));

        // The flower box lies beyond the edge of the screen, which leads there.
        hub.Tap("Onward/right", 2);
        Assert.Equal(hub.World.Find("ground/Plant/ripe")!.Position.X, camera.Position.X, 1f);
        Assert.False(hub.Find("Onward/right").Active);
        MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToYard, float.MaxValue);
        hub.World.Tick();
        Assert.True(hub.Find("Onward/left").Active);
    }

    [Theory]
    [InlineData(4, true)]
    [InlineData(60, false)]
    public void The_camera_glides_to_a_harvest_also_after_a_double_tap_but_not_against_a_drag(float moved, bool arrives)
    {
        using var hub = new HubStage(before: Gallery.BackyardSamples.Ripen);
        var camera = hub.World.FindAll<DragCameraScript>().Single().Object;
        MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToHouse);
        hub.World.Advance(1.2);
        hub.Tap("RightBorder/arrow", 0.3);
        float goal = hub.World.Find("ground/Fishing/ripe")!.Position.X;
        Assert.True(MathF.Abs(goal - camera.Position.X) > 3);

        hub.World.Drag(new(540, 900), new(moved, 0), ticks: 3);
        hub.World.Advance(1);
        Assert.Equal(arrives, MathF.Abs(goal - camera.Position.X) < 1);
    }
}
