/*
 * Follows the ways on which tasks and the hub's panel send the player, and checks that each ends
 * at something to do: a dialog, a tip, or a thing that is marked and in sight. TaskWay.Go or a
 * broadcast starts a way, the world advances, and IsMarked, ShownInWorld and FromRing then read
 * where the hand, the piles and the cats stand. Cover puts an obstacle before a thing, to prove
 * that a tap still reaches what is pointed at. Other tests empty the task list and leave coins on
 * a table before the hub is shown, and then read which step the panel names.
 */
using System.Numerics;
using Davo3VScene;
using Dialog3D;
using Engine;
using Gloabal;

namespace Game.Tests.Hub;

/// <summary>Whoever is led on sees at once what to do there, and is led to something new each time.</summary>
public sealed class WayEndTests
{
    /// <summary>In pixels. Low things, such as a bowl, have their middle a little above their place.</summary>
    private const float FarFromRing = 40;

    /// <summary>
    /// Left out of the walk through all tasks, whose checks look for a dialog, a tip or a mark in
    /// the hub.
    /// </summary>
    private static readonly RedirectionType[] otherScenes =
    [
        RedirectionType.Level, RedirectionType.Level_B, RedirectionType.StallMatch, RedirectionType.GradeGame,
        RedirectionType.Match_SweetDesign,
    ];

    /// <summary>
    /// The same tasks are walked from three views, because a way must also work from another shop,
    /// or from the yard.
    /// </summary>
    [Theory]
    [InlineData(ShopType.Zodizi, "ToHouse", -80)]
    [InlineData(ShopType.Cold, "ToHouse", -40)]
    [InlineData(ShopType.Zodizi, "ToYard", 10)]
    public void Every_task_leads_to_a_page_or_to_a_thing_that_is_marked(ShopType shop, string side, float x)
    {
        using var hub = new HubStage(shopLevel: 45, before: () =>
        {
            var income = Facade.GetInstance().InstanceProxy<IncomeDataProxy>().data;
            ProxyCollection.bagProxy.data.ownedCat.datas.ForEach(cat => income.UpdateHeartcome(int.Parse(cat.id), 20));
        });
        var tables = ProxyCollection.taskSourceProxy.data;
        var tasks = TasksOf(tables.shop, TaskStyle.Shop).Concat(TasksOf(tables.daily, TaskStyle.Daily))
            .Concat(TasksOf(ProxyCollection.task7DaySourceProxy.data.open7Day, TaskStyle.Open7Day))
            .Where(task => task.redirectInfo.type != RedirectionType.Furniture && !otherScenes.Contains(task.redirectInfo.type))
            .DistinctBy(task => (task.taskType, task.redirectInfo.type, string.Join(',', task.redirectInfo.placeType)));

        // One hub serves all tasks, so each turn first closes the dialogs and goes back to the
        // starting view. Assert.All runs through every task and reports all failures together.
        Assert.All(tasks, task =>
        {
            CloseDialogCommand.CloseAll();
            KVX.MessageCenter.SendMessage<MainViewMediator>(MainViewMediator.MsgKey.ClickShop, shop);
            KVX.MessageCenter.SendMessage<DragCameraScript>(Enum.Parse<DragCameraScript.MsgKey>(side), x);
            hub.World.Advance(1);
            TaskWay.Go(task);
            hub.World.Advance(0.5);
            bool showsDeed = hub.Dialogs.Length > 0 || ToastAnimTool2.IsTipShown || IsMarked(hub);
            Assert.True(showsDeed, $"{(TaskType)task.taskType} shows nothing to do");
            // Only a hand that holds a thing is measured; a way that ends with a tip or a marked
            // pile may have none.
            if (hub.World.FindAny<PointingHand>() is { Thing: { } held } hand)
            {
                float way = FromRing(hand.Hand, held);
                Assert.True(way < FarFromRing, $"{(TaskType)task.taskType}: the ring lies {way} beside {held.FullPath}");
            }

            if (hub.Dialogs.Length == 0 && ShownInWorld(hub) is { } shown)
                Assert.Equal($"{(TaskType)task.taskType}: {shown.FullPath}", $"{(TaskType)task.taskType}: {Touched(hub, shown)}");
        });
    }

    /// <summary>The thing of cafe or yard to which a hand points: what takes the taps, of which the hand may show a part.</summary>
    private static SceneObject? ShownInWorld(HubStage hub) => hub.World.FindAny<PointingHand>()?.Thing is { } thing
        ? thing.GetAbove<Canvas>() == null ? thing.GetAbove<Collider>()?.Object : null
        : hub.World.FindAll<CoinPile>().FirstOrDefault(pile => pile.IsPointedAt && IsInSight(pile.Object.Position))?.Object;

    /// <summary>How far a thing's middle lies from that of the ring around it, on the screen.</summary>
    private static float FromRing(hand hand, SceneObject thing)
    {
        var order = World.Current.DrawOrder;
        // Things on a canvas and things in the world reach the screen by different ways: the draw
        // order knows the first, the 3D camera projects the others.
        var middle = thing.GetAbove<Canvas>() != null ? order.CenterOnScreen(thing)!.Value : MiddleOf(thing);
        return Vector2.Distance(order.CenterOnScreen(hand.Object.Need("img/ring"))!.Value, middle);
    }

    /// <summary>What a tap in the middle of a thing meets, while something else floats before it.</summary>
    private static string Touched(HubStage hub, SceneObject thing)
    {
        // Taken before the cover exists, so that the ray goes through the thing's own middle.
        var middle = MiddleOf(thing);
        var before = Cover(thing);
        hub.World.Advance(0.1);
        var hits = new List<PointerHit>();
        hub.World.Pointer.HitsAt(middle, hits);
        // Makes sure that the cover really lies in the way; otherwise the first hit would prove
        // nothing.
        Assert.Contains(hits, hit => hit.Object == before);
        // Removed at once, as the next task is walked in the same hub.
        before.Destroy();
        return hits[0].Object.FullPath;
    }

    /// <summary>
    /// Puts a box on the line from the camera to the thing, at 0.8 of the way: for a thing 10 away
    /// it stands at 8, so a ray meets it first. It shares the thing's parent and layer, so that it
    /// is met under the same conditions.
    /// </summary>
    private static SceneObject Cover(SceneObject thing)
    {
        var cover = new SceneObject("cover", thing.Parent)
        {
            Layer = thing.Layer, Position = Vector3.Lerp(MainView.sceneViewHolder.camera3D!.Object.Position, CentreOf(thing), 0.8f),
        };
        cover.Add<BoxCollider>().Size = new Vector3(2);
        return cover;
    }

    private static Vector2 MiddleOf(SceneObject thing) => MainView.sceneViewHolder.camera3D!.WorldToScreen(CentreOf(thing)).AsVector2();

    /// <summary>
    /// The place of a thing may be its foot, so the centre of its box or else its sphere is added;
    /// with neither, the place itself counts.
    /// </summary>
    private static Vector3 CentreOf(SceneObject thing) =>
        thing.Position + (thing.Get<BoxCollider>()?.Centre ?? thing.Get<SphereCollider>()?.Centre ?? default);

    /// <summary>Toys and the bubbles of cats may lie before what the player looks for.</summary>
    [Fact]
    public void The_first_tap_opens_what_the_hand_points_at_and_the_next_one_is_free()
    {
        using var hub = new HubStage();
        KVX.Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(RedirectionType.Yard_Pan));
        hub.World.Advance(1);
        var stove = ShownInWorld(hub)!;
        int taps = 0;
        // Counts the taps that reach the obstacle. The single tap expected at the end must be the
        // second one, since the first has to go to the stove.
        Cover(stove).Add<BaseSpriteClickScript>().OnSpriteClick = () => taps++;
        hub.World.Advance(0.1);
        hub.World.Tap(MiddleOf(stove), 1);
        Assert.Equal([Davo3VScene.Define.UI.CookingDialog], hub.Dialogs);

        hub.PressBack();
        hub.World.Advance(1);
        hub.World.Tap(MiddleOf(stove), 1);
        Assert.Equal(1, taps);
        Assert.Empty(hub.Dialogs);
    }

    [Fact]
    public void A_task_to_talk_with_cats_or_train_them_leads_to_training_while_none_speaks()
    {
        using var hub = new HubStage(shopLevel: 35);
        // Takes the word from every cat, as a speaking one would be a goal for the task.
        foreach (var cat in hub.World.FindAny<CatCyc3D>()!.Cats)
        {
            YardGroundTool.Current!.Cat.ClearInteract($"{cat.catID}");
            cat.Get<CatDrag>()!.RefreshCatWord(cat, $"{cat.catID}");
        }

        // Only a task whose single place is a speaking cat will do; First throws if the table has
        // none.
        var talk = TasksOf(ProxyCollection.taskSourceProxy.data.shop, TaskStyle.Shop).First(task =>
            (TaskType)task.taskType == TaskType.Count_Cat_Interact && task.redirectInfo.placeType is [RedirectInfo.SpeakingCat]);
        TaskWay.Go(talk);
        hub.World.Advance(1);
        Assert.Equal([Davo3VScene.Define.UI.CatDetailDialog], hub.Dialogs);
    }

    [Theory]
    [InlineData(5, "每日任务还能赚")]
    [InlineData(15, "桌上的3.45M还没收")]
    public void Coins_on_the_tables_are_named_where_they_are_a_fair_part_of_what_is_missing(int percent, string named)
    {
        // With every shop task received, the panel has to name a next step instead. The next level
        // costs 23M here: 15 percent is 3.45M and worth naming, 5 percent is 1.15M and gives way
        // to the daily tasks.
        using var hub = new HubStage(34, () =>
        {
            KVX.Rule.Task.ReCollectMainTask();
            ProxyCollection.taskProxy.data.ownedShops.ForEach(task => task.state = TaskState.Received);
            long lying = KVX.Rule.ShopUnlock.PriceOfNextLevel * percent / 100;
            Facade.GetInstance().InstanceProxy<IncomeDataProxy>().data.UpdateCoincome(tableID: 1, lying);
        });
        Assert.Contains(named, hub.Find("btn_task/Empty").Get<Text>()!.Text);
    }

    /// <summary>
    /// Turns rows of a table into the form that TaskWay takes, with the redirect text parsed. The
    /// rows are made anew at each pass.
    /// </summary>
    private static IEnumerable<TaskOutput> TasksOf(List<TaskProperty> rows, TaskStyle style) => rows.Select(row => new TaskOutput
    {
        taskStyle = style, taskType = row.type, id = row.id, redirectInfo = KVX.Rule.Task.ParseRedirect(row.redirectType),
    });

    private static bool IsMarked(HubStage hub)
    {
        // A game that has opened over the cafe hides all of it.
        if (hub.World.FindAny<CatCyc3D>() is not { } director || hub.World.FindAny<PointingHand>() is not { } hand)
            return true;

        // The hand's thing may be null, and OfType drops it. What lies on a canvas counts as it
        // is, while things in the world must also be in sight.
        var marked = hub.World.FindAll<CoinPile>().Where(pile => pile.IsPointedAt).Select(pile => pile.Object)
            .Concat(director.Cats.Where(cat => cat.Handling.IsCalled).Select(cat => cat.Object))
            .Append(hand.Thing).OfType<SceneObject>();
        return marked.Any(thing => thing.GetAbove<Canvas>() != null || IsInSight(thing.Position));
    }

    private static bool IsInSight(Vector3 point)
    {
        var seen = MainView.sceneViewHolder.camera3D!.WorldToViewport(point);
        // The view runs from 0 to 1, and a margin of 5 percent at the sides and 10 at top and
        // bottom doesn't count: a thing at X 0.97 is as good as unseen.
        return seen is { X: > 0.05f and < 0.95f, Y: > 0.1f and < 0.9f };
    }

    [Fact]
    public void The_panel_names_each_deed_once_before_any_comes_again()
    {
        using var hub = new HubStage(34, () =>
        {
            KVX.Rule.Task.ReCollectMainTask();
            ProxyCollection.taskProxy.data.ownedShops.ForEach(task => task.state = TaskState.Received);
            Facade.GetInstance().InstanceProxy<IncomeDataProxy>().data.UpdateCoincome(tableID: 1, KVX.Rule.ShopUnlock.PriceOfNextLevel);
        });
        var step = new NextStep();
        List<Deed> evening = [];
        var way = step.Find();
        // Note tells the panel which deed it has named, so that Find moves on. The loop ends with
        // the first deed that comes again, which is then in way but not added twice.
        while (!evening.Contains(way.Deed))
        {
            evening.Add(way.Deed);
            NextStep.Note(way.Deed);
            way = step.Find();
        }

        Assert.Equal(Deed.CoffeeCoins, evening[0]);
        Assert.Empty(new[] { Deed.Level, Deed.Stall, Deed.DailyTasks, Deed.Cat }.Except(evening));
        // The round closes at its beginning, so no deed was repeated while another still waited.
        Assert.Equal(evening[0], way.Deed);
    }

    /// <summary>The coins may be gone, or the next deed may come up, between two taps.</summary>
    [Fact]
    public void A_second_tap_on_the_panel_leads_to_the_same_place()
    {
        using var hub = new HubStage(34, () =>
        {
            KVX.Rule.Task.ReCollectMainTask();
            ProxyCollection.taskProxy.data.ownedShops.ForEach(task => task.state = TaskState.Received);
            Facade.GetInstance().InstanceProxy<IncomeDataProxy>().data.UpdateCoincome(tableID: 101, KVX.Rule.ShopUnlock.PriceOfNextLevel);
        });
        Assert.Contains("冷饮店的23M还没收", hub.Find("btn_task/Empty").Get<Text>()!.Text);
        // The second tap comes only 0.3 after the first, while the way may still be under way; the
        // longer wait then checks where it ends.
        foreach (float wait in (float[])[0.3f, 2])
        {
            hub.Tap("btn_task", wait);
            Assert.Equal(ShopType.Cold, ProxyCollection.yardProxy.data.shopType);
            Assert.True(IsMarked(hub));
            Assert.Empty(hub.Dialogs);
        }
    }
}
