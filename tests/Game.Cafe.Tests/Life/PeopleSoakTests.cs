/*
 * Runs the cafe for minutes of simulated time while a PeopleWatch looks at the people after each
 * watched tick. In the large test, stretches of ticks alternate with upsets from a fixed list: a
 * covered view, a hurried clerk, a change of shop, a guide or an opened dialog. The watch forgets
 * what it knew before an upset, and the staff is counted after it. At the end the states that were
 * seen must include the ones that matter, so a run in which nothing happened can't pass.
 */
using Davo3VScene;
using Gallery;
using Gloabal;
using KVX;
using Xunit.Abstractions;

namespace Game.Tests.Hub;

/// <summary>Guests and staff among all cats and toys. <c>SOAK_MINUTES=60</c> makes it an hour.</summary>
public sealed class PeopleSoakTests(ITestOutputHelper output)
{
    /// <summary>
    /// Falls back to 7 when the variable is missing or isn't a whole number.
    /// </summary>
    private static readonly int minutes = int.TryParse(Environment.GetEnvironmentVariable("SOAK_MINUTES"), out int asked) ? asked : 7;

    [Fact]
    public void Nobody_sticks_jumps_stands_in_furniture_or_keeps_a_place()
    {
        using var stage = new Cats.CatStage(isStill: false, series: 3);
        var hub = stage.Hub;
        var watch = new PeopleWatch(stage.Cafe);
        Action[] upsets =
        [
            () => Cover(hub), () => Hurry(hub), () => Switch(ShopType.Cold), () => Cover(hub), () => Guide(hub, stage.Cafe),
            () => Browse(hub), () => Switch(ShopType.Cold), () => Hurry(hub), () => Switch(ShopType.Zodizi),
        ];

        // A long stretch lets the shop fill and the first guests go; the short ones break in at all kinds of moments.
        for (int part = 0, left = minutes * 3600; left > 0; part++)
        {
            HubCatSamples.CallAll();
            // Part 0 and then every seventh part last 14000 ticks, the others 1013 to 1912; part 1
            // takes 1110. A part runs to its end even when the time is up, so 7 minutes, 25200
            // ticks, become 36115.
            for (int ticks = part % 7 == 0 ? 14000 : 1013 + (part * 97 % 900); ticks > 0; ticks--, left--)
            {
                stage.World.Tick();
                watch.Look();
            }

            // An upset moves or replaces people abruptly, which the watch would otherwise take for
            // jumps.
            watch.Forget();
            upsets[part % upsets.Length]();
            LifeStage.LetAllIn();
            // Checked after a few ticks, since the clerks come in only then. More than three would
            // mean that old ones were left behind.
            Assert.Equal(3, stage.World.FindAll<BarClerk3D>().Count);
        }

        output.WriteLine(string.Join(" ", watch.Seen));
        Assert.Superset(new SortedSet<string> { "Order", "Dining", "Leave", "AttractCustomer", "Serving", "MakePopsicle" }, watch.Seen);
    }

    [Fact]
    public void Nor_in_a_shop_that_is_too_small_for_its_guests()
    {
        using var hub = new HubStage(shopLevel: 3, before: CafePlayer.Invite);
        var watch = new PeopleWatch(MainView.sceneViewHolder.cafe!);
        for (int tick = 0; tick < minutes * 3600; tick++)
        {
            hub.World.Tick();
            watch.Look();
        }

        output.WriteLine(string.Join(" ", watch.Seen));
        // Without these states the shop was never too full, and the run would have proved nothing
        // about it.
        Assert.Superset(new SortedSet<string> { "ComeInAndNoPlace", "SeatedAndNoPlace" }, watch.Seen);
    }

    private static void Switch(ShopType shop) => MessageCenter.SendMessage<MainViewMediator>(MainViewMediator.MsgKey.ClickShop, shop);

    private static void Cover(HubStage hub)
    {
        MessageCenter.SendMessage<HouseMediator>(HouseMediator.MsgKey.ShowPutting, true);
        hub.World.Advance(1);
        // While the view is covered nobody may be left in the world; the second message brings
        // them back.
        Assert.Empty(hub.World.FindAll<Person>());
        MessageCenter.SendMessage<HouseMediator>(HouseMediator.MsgKey.ShowPutting, false);
    }

    private static void Browse(HubStage hub)
    {
        hub.Open(Define.UI.CustomerDetailDialog, "14");
        hub.PressBack();
    }

    private static void Hurry(HubStage hub)
    {
        foreach (int job in (int[])[1, 2, 3])
        {
            var at = hub.World.DrawOrder.CenterOnScreen(hub.Find($"clerkRate_{job}/clerkicon"))!.Value;
            hub.World.Input.Press(at.X, at.Y);
            // Held down for 1.1 seconds, because it is the long press that hurries a clerk.
            hub.World.Advance(1.1);
            hub.World.Input.Release(at.X, at.Y);
            // Lets the release take effect before the next clerk is pressed.
            hub.World.Tick();
        }
    }

    private static void Guide(HubStage hub, CustomerCyc3D cafe)
    {
        cafe.CatCloths_StartGuide();
        // Leaves the guide running for a while, so that ending it breaks into something under way.
        hub.World.Advance(6);
        cafe.CatCloths_OverGuide();
        hub.World.Advance(3);
    }
}
