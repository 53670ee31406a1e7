/*
 * Each test builds its own HubStage and checks which of the hub's entrances stand outside, which
 * wait in the drawer, and when dots and the chat line call the player. The stage is changed
 * through taps, or straight through the rules' data followed by a broadcast or some time for the
 * views to catch up. Outside gives the names of the visible entrances, and several tests compare
 * it before and after a change.
 */
using System.Numerics;
using Davo3VScene;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;

namespace Game.Tests.Hub;

public sealed class EntranceDrawerTests
{
    [Fact]
    public void Entrances_wait_in_drawers_under_one_dot()
    {
        using var hub = new HubStage();
        // Nothing stands outside at the start: the entrance is hidden in the closed drawer, and
        // only the drawer's own dot tells that something waits.
        Assert.Empty(Outside(hub));
        Assert.False(hub.Find("btn_treasure").Active);
        Assert.True(hub.Find("More/btn_drawer/reddot").Active);

        // Offers and a match of the guild alone don't call the player.
        RedDot.ShowReddot(hub.Find("btn_treasure/reddot"), false);
        hub.Find("btn_union/reddot_icon_activity").ActiveSelf = true;
        // The dots were changed by hand, so the drawer is told to take stock again.
        hub.Find("More").Get<EntranceDrawer>()!.Arrange();
        Assert.False(hub.Find("More/btn_drawer/reddot").Active);
    }

    [Fact]
    public void A_drawer_closes_when_the_player_goes_on()
    {
        using var hub = new HubStage();
        var drawer = hub.Find("More").Get<EntranceDrawer>()!;
        hub.Tap("More/btn_drawer");
        Assert.True(hub.Find("btn_ranking").Active);
        hub.Tap("More/btn_drawer");
        Assert.False(drawer.IsOpen);

        // Each way of closing needs the drawer opened anew: its own button, the back key, and a
        // tap elsewhere.
        hub.Tap("More/btn_drawer");
        hub.PressBack();
        Assert.False(drawer.IsOpen);
        // The drawer uses up the back key, so no dialog may come up in answer to it.
        Assert.Empty(hub.Dialogs);

        hub.Tap("More/btn_drawer");
        hub.World.Tap(new Vector2(540, 700), 0.7);
        Assert.False(drawer.IsOpen);

        hub.Tap("btn_vip", 1);
        Assert.False(drawer.IsOpen);
        Assert.Equal([Dialog3D.Define.UIName.VIPCard], hub.Dialogs);
    }

    [Fact]
    public void A_new_entrance_stands_out_until_it_is_visited()
    {
        using var hub = new HubStage(shopLevel: 10);
        ProxyCollection.playerProxy.Player_DataArchive!.shopLevel = 30;
        // The level was written straight into the player's data, which tells nobody; the broadcast
        // makes the hub look at it.
        Broadcast.Send(ShopUnlock.ShopChanged);
        hub.World.Advance(0.2);
        Assert.Equal(["btn_masterMatch", "btn_union"], Outside(hub));
        Assert.True(hub.Find("btn_union/new").Active);

        EntranceDrawer.Visit(hub.Find("btn_union"));
        hub.World.Advance(1.2);
        // Once visited, the union goes back into the drawer and the ranking takes the free place.
        Assert.Equal(["btn_masterMatch", "btn_ranking"], Outside(hub));
    }

    [Fact]
    public void A_guide_opens_the_drawer_in_which_its_target_waits()
    {
        using var hub = new HubStage(shopLevel: 20);
        // Level 20 has the entrance, but it is hidden at first, so its later appearance is the
        // guide's doing.
        Assert.False(hub.Find("btn_masterMatch").Active);
        SysConfig.GuideOn = true;
        Facade.GetInstance().SendInstanceCommand<Davo3V4GuideCommand>(Davo3V4GuideCommand.CheckGuide, GuideType.Sweet);
        hub.World.Advance(5);
        // Two taps lead through the guide's talk to the words that name its target.
        hub.World.Tap(new Vector2(540, 960), 0.2);
        hub.World.Tap(new Vector2(540, 960), 2);
        Assert.Contains("点「大师赛」", hub.Words);
        Assert.True(hub.Find("btn_masterMatch").Active);

        // An impatient tap beside it leaves it there.
        hub.World.Tap(new Vector2(540, 300), 1);
        Assert.True(hub.Find("btn_masterMatch").Active);
    }

    [Fact]
    public void The_arrow_to_the_yard_tells_of_a_harvest()
    {
        // The harvest is dated a day back, 86400 seconds, before the hub is built, so the dot is
        // due from the first look.
        using var hub = new HubStage(before: () => YardStage.Box.harvestTimestamp = $"{Time.current - 86400}");
        var dot = hub.Find("RightBorder/arrow/reddot");
        Assert.True(dot.Active);
        YardStage.Box.rewards.Clear();
        // Box and pond both count towards the dot, so both are emptied before it may go out.
        YardStage.Pond.rewards.Clear();
        hub.World.Advance(1.2);
        Assert.False(dot.Active);
    }

    [Fact]
    public void The_chat_line_fades_and_comes_back_with_news()
    {
        using var hub = new HubStage();
        var line = hub.Find("ChatUIForm(Clone)/line").Get<Group>()!;
        Assert.Equal(1, line.Alpha);
        hub.World.Advance(9);
        // Left alone for 9 seconds the line is gone. A message brings it back to full, and the
        // same wait must then hide it a second time.
        Assert.Equal(0, line.Alpha);
        Facade.GetInstance().InstanceProxy<ChatProxy>().ReceiveMessages("5|罗盘|1|真羡慕你的客人");
        hub.World.Advance(1);
        Assert.Equal(1, line.Alpha);
        hub.World.Advance(9);
        Assert.Equal(0, line.Alpha);
    }

    /// <summary>
    /// Lists the left side before the right, each in the order of its children, and the tests
    /// compare that order too. The four names left out are no entrances that wait in a drawer, or
    /// are the drawer itself.
    /// </summary>
    private static string[] Outside(HubStage hub) =>
        [.. ((string[])["Left", "Right"]).SelectMany(side => hub.Find("Frame_Middle").Need(side).Children)
            .Where(entrance => entrance.Active && entrance.Name is not ("btn_task" or "btn_delivery" or "Contests" or "More"))
            .Select(entrance => entrance.Name)];
}
