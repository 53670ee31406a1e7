/*
 * The tests play the steps of guides in the cafe and look at who is on the stage, where the
 * resting cats are, and what is left when a scene ends. Play calls a step by its name and gives it
 * time; steps called directly are those where the time between them matters. Each test has a
 * HubStage of its own, whose first two cats are given ids that the guides also use.
 */
using System.Numerics;
using Davo3VScene;
using Engine;

namespace Game.Tests.Hub;

/// <summary>The small scenes that guides stage in the cafe.</summary>
public sealed class FeatureSceneTests : IDisposable
{
    /// <summary>
    /// The names stand in the order in which the actors are found, since the whole line is
    /// compared. An empty cast marks a scene without actors, during which the cats stay.
    /// </summary>
    private static readonly (string Feature, string Cast)[] scenes =
    [
        ("DeskChair", "clerk2"), ("GetCat", "clerk2 clerk1 guide_cat_4"), ("CatFood", "guide_cat_2"),
        ("CatDesign", ""), ("CatWord", "guide_cat_5"),
        ("Level", "clerk2"), ("Cooking", "guide_cat_2"), ("Purchase", "clerk2"), ("FoodMenu", "clerk2"), ("CatToy", "clerk2 guide_cat_12"),
        ("Takeout", "clerk2"), ("Buy", ""), ("LittleGame", "clerk2 clerk1"), ("Daily", "clerk2 boss"),
        ("CatCloths", "clerk2 cust_9 guide_cat_5"),
        ("Sweet", "clerk2"), ("PurchaseCard", "clerk2 cust_24"), ("Match", "clerk2 dessert"), ("NoVIP", "clerk2 boss"), ("VIP", "boss"),
        ("Wheel", "clerk2 guide_cat_12"),
    ];

    /// <summary>
    /// The ids are set before the hub is built, so its cats appear with them. The tests on cat 5
    /// need the player to own it.
    /// </summary>
    private readonly HubStage hub = new(before: () =>
    {
        var cats = ProxyCollection.bagProxy.data.ownedCat.datas;
        cats[0].id = "2";
        cats[1].id = "5";
    });

    private CustomerCyc3D Cafe => hub.World.Find("House/store")!.Get<CustomerCyc3D>()!;

    /// <summary>
    /// Only walkers below Frame_Guide count, so guests and staff of the cafe itself don't show up
    /// here.
    /// </summary>
    private string Cast => string.Join(" ", Cafe.Object.Need("Frame_Guide").GetAllBelow<NavigationAgent>().Select(actor => actor.Name));

    private int RestingCats => hub.World.Find("ground/Frame_Cat")!.Children.Count;

    public void Dispose() => hub.Dispose();

    [Fact]
    public void Each_scene_has_its_cast_and_leaves_the_cafe_as_it_was()
    {
        int cats = RestingCats;
        foreach (var (feature, cast) in scenes)
        {
            Play(feature + "_StartGuide");
            // Anonymous objects are equal by value, so one check covers all and a failure names
            // the feature. The resting cats make way when a scene has a cast.
            Assert.Equal(
                new { feature, Cast = cast, RestingCats = cast == "" ? cats : 0 },
                new { feature, Cast, RestingCats });
            Play(feature + "_OverGuide");
            // RestingCats is compared with the count from before the first scene, so a cat lost in
            // one scene is noticed there.
            Assert.Equal(
                new { feature, Cast = "", RestingCats = cats, OpenUI = false },
                new { feature, Cast, RestingCats, Cafe.OpenUI });
        }
    }

    [Fact]
    public void The_cat_of_a_guide_eats_and_then_comes_in_to_work()
    {
        Play("CatFood_StartGuide");
        var cat = hub.World.Find("Frame_Guide/guide_cat_2")!.Get<YardCat3D>()!;
        Play("CatFood_CatEatGuide");
        Assert.Equal("eat", cat.Poses.catAni.State);
        Assert.InRange(Vector3.Distance(cat.Object.Position, hub.World.Find("cat_food/food")!.FindDeep("bowl2")!.Position), 0, 2);

        new Davo3V4GuideCommand().CatDesign_PutCatWork();
        hub.World.Advance(1);
        // The cat is still outside after a second and inside by the ninth, so it walks in and
        // isn't simply moved.
        Assert.True(cat.IsInYard);
        hub.World.Advance(8);
        Assert.False(cat.IsInYard);
    }

    [Fact]
    public void The_cat_of_a_guide_takes_the_place_of_the_players_own()
    {
        Play("CatDesign_CreatCatGuide");
        // Single fails on two as well as on none: the guide's cat and the player's own must not
        // both be there.
        Assert.Single(hub.World.FindAll<YardCat3D>(), cat => cat.catID == 5);
        Play("CatDesign_OverGuide");
        Assert.Single(hub.World.FindAll<YardCat3D>(), cat => cat.catID == 5);
    }

    [Fact]
    public void The_players_own_cat_stays_where_the_guide_has_shown_it()
    {
        Play("CatWord_StartGuide");
        // Kept before the scene is over, as the guide's cat is cleared away with it.
        var shownAt = hub.World.Find("Frame_Guide/guide_cat_5")!.Position;
        Play("CatWord_OverGuide");
        var own = Assert.Single(hub.World.FindAll<YardCat3D>(), cat => cat.catID == 5);
        Assert.InRange(Vector3.Distance(shownAt, own.Object.Position), 0, 1);
    }

    [Fact]
    public void What_waits_when_the_cafe_is_cleared_does_not_happen()
    {
        // Called without Play, so no time passes before the next scene clears the cafe. What this
        // step left waiting would show in the 3 seconds that Play then lets go by.
        Cafe.Sweet_CustLeaveGuide();
        Play("Level_StartGuide");
        Assert.Equal("clerk2", Cast);
    }

    [Fact]
    public void The_way_to_the_television_outlasts_the_clearing_and_is_not_seen()
    {
        new Davo3V4GuideCommand().Daily_StartGuide();
        hub.World.Advance(1.5);
        // The screen must be fully dark while the hub moves to its new place, which is checked
        // only afterwards.
        Assert.Equal(1, hub.Find("interlude/Dark").Get<Group>()!.Alpha);
        hub.World.Advance(3);
        Assert.Equal(-1.617f, hub.X, 0.01f);
    }

    [Fact]
    public void The_lucky_box_of_the_guide_is_the_one_with_cats()
    {
        var facade = ProxyCollection.GetFacade();
        facade.InstanceProxy<OwnedLuckyBoxDataProxy>().data.foodLastGetTime = "1000";
        var boxes = facade.InstanceProxy<LuckyBoxViewDataProxy>().data.boxList;
        // The box last opened at 1000 is free again a day later, 1000 + 86400 = 87400.
        Assert.Equal([("1", 0), ("2", 87400)], boxes.Select(box => (box.boxType, box.freeTime)));
    }

    /// <summary>
    /// The step must be a public method of CustomerCyc3D with a single form, or the lookup fails.
    /// One that takes a parameter is given an empty string.
    /// </summary>
    private void Play(string step)
    {
        var method = typeof(CustomerCyc3D).GetMethod(step)!;
        method.Invoke(Cafe, method.GetParameters().Length == 0 ? [] : [""]);
        hub.World.Advance(3);
    }
}
