/*
 * Taps on things in the shop and the yard and checks what answers: words, a dialog, an animation
 * or a sound. Every test builds its own HubStage, which it must do before it touches the static
 * MessageCenter or proxies. Where a tap is needed, a message first sends the camera to the thing,
 * the world advances so that the camera gets there, and only then comes the tap. The outcome is
 * read from the stage's words and open dialogs, or from components found in the world by their
 * path.
 */
using Davo3VScene;
using Gloabal;
using KVX;

namespace Game.Tests.Hub;

/// <summary>Things that stand in the shop and the yard, and lead to a feature when they are tapped.</summary>
public sealed class TappableThingsTests
{
    private const string Takeout = "House/Zodizi/waimai";
    private const string Crates = "House/Zodizi/jinhuo";
    private const string Stand = "House/store/Frame_Zhantai";

    /// <summary>
    /// The shop level picks the kind of answer: at level 1 the pond and the stove only say at which
    /// level they open, while at level 30 a tap reaches the feature itself.
    /// </summary>
    [Theory]
    [InlineData("ground/TV", 30, "喵喵电视")]
    [InlineData("ground/Fishing/fishTouch", 1, "鱼塘将在店铺4级时开放")]
    [InlineData("ground/cat_food/food", 30, "添猫粮")]
    [InlineData("ground/Plant/Box/cropTouch", 30, "花箱收获")]
    [InlineData("ground/Pan/label", 1, "灶台将在店铺7级时开放")]
    [InlineData("ground/Fishing/label", 30, "升级鱼塘")]
    [InlineData("ground/Pan/pan", 1, "烹饪将在店铺7级时开放")]
    public void The_yard_answers(string thing, int shopLevel, string words)
    {
        using var hub = new HubStage(shopLevel);
        MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToYard, hub.World.Find(thing)!.Position.X);
        hub.World.Advance(1);
        hub.TapWorld(thing);
        Assert.Contains(words, hub.Words);
    }

    [Fact]
    public void The_duck_dives_when_it_is_tapped_and_comes_to_rest()
    {
        using var hub = new HubStage();
        var clips = hub.World.Find("ground/puddle")!.Get<Engine.ClipPlayer>()!;
        MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToYard, clips.Object.Position.X);
        hub.World.Advance(1);
        hub.TapWorld("ground/puddle");
        Assert.Equal("dive", clips.Play);
        Assert.Empty(hub.Dialogs);
        // Three seconds on, the clip player must be off, which a looping dive would fail.
        hub.World.Advance(3);
        Assert.False(clips.IsOn);
    }

    [Fact]
    public void What_answers_a_tap_can_be_heard()
    {
        using var hub = new HubStage();
        var things = hub.World.FindAll<TapAnswer>();
        // Assert.All passes on an empty list, so this line keeps the test from succeeding when
        // nothing was found.
        Assert.NotEmpty(things);
        Assert.All(things, thing => Assert.NotNull(QVFW.AudioMgr.GetInstance().GetAudio(thing.Sound)));
    }

    [Fact]
    public void The_yard_explains_its_sand_box()
    {
        using var hub = new HubStage();
        MessageCenter.SendMessage<YardMediator>(YardMediator.MsgKey.Show_Dialog_Discription_SandBox);
        Assert.Contains("猫砂盆", hub.Words);
    }

    [Fact]
    public void The_shop_answers_unless_its_furniture_is_moved()
    {
        using var hub = new HubStage();
        MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToPositionX, hub.World.Find(Takeout)!.Position.X);
        hub.World.Advance(1);
        hub.TapWorld(Takeout);
        Assert.Equal([Define.UI.TakeoutDialog], hub.Dialogs);

        // The dialog of the first tap has to be gone before the second one; left open, it would
        // fail the last check even if that tap did nothing.
        hub.PressBack();
        hub.World.Advance(4);
        MessageCenter.SendMessage<HouseMediator>(HouseMediator.MsgKey.ShowPuttingFrame);
        hub.TapWorld(Takeout);
        Assert.DoesNotContain(Define.UI.TakeoutDialog, hub.Dialogs);
    }

    [Fact]
    public void The_bell_of_the_crates_hangs_free_where_the_player_comes_in()
    {
        using var hub = new HubStage(shopLevel: 21);
        var dot = hub.World.Find(Crates)!.Need("redpoint");
        // Turned on by hand, so the test doesn't depend on whether the crates have anything to
        // report.
        dot.ActiveSelf = true;
        var bell = hub.World.DrawOrder.CenterOnScreen(dot)!.Value;
        var hits = new List<Engine.PointerHit>();
        hub.World.Pointer.HitsAt(bell, hits);
        Assert.DoesNotContain(hits, hit => hit.Object.Name == "arrow");
    }

    [Fact]
    public void The_stand_shows_the_dishes_of_the_open_shop()
    {
        using var hub = new HubStage(before: () =>
        {
            // Dish 1 isn't bought here and yet is expected below, so it belongs to the player from
            // the start.
            foreach (string dish in (string[])["2", "3", "58"])
                ProxyCollection.bagProxy.BuyFoodMenu(dish);
        });
        var stand = hub.World.Find(Stand)!.Get<ZodiziHouseZhantai>()!;
        Assert.Equal([1, 2, 3], stand.GetOutFood(1));
        Assert.Equal(3, Shown("sale"));
        Assert.Equal([58], stand.GetOutFood(4));

        // Bought while the stand is already in place: it has to take in the new dish by itself,
        // going from three filled slots to four.
        ProxyCollection.bagProxy.BuyFoodMenu("5");
        Assert.Equal([1, 2, 3, 5], stand.GetOutFood(1));
        Assert.Equal(4, Shown("sale"));

        MessageCenter.SendMessage<MainViewMediator>(MainViewMediator.MsgKey.ClickShop, ShopType.Cold);
        Assert.Equal(1, Shown("unlock"));

        // Counts a slot only if it is active and has exactly one child, so both an empty slot and
        // one with two pictures piled up lower the number.
        int Shown(string row) => stand.Object.Find(row)!.Children.Count(slot => slot.Active && slot.Children.Count == 1);
    }
}
