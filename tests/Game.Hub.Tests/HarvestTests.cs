/*
 * Follows a harvest from its flight to the bag, both played to the end and cut short by switching
 * the flight off, and checks that the MaskDialog goes away in either case.
 */
using Gloabal;
using QVFW;

namespace Game.Tests.Hub;

public sealed class HarvestTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_harvest_flies_into_the_bag_and_sets_the_player_free(bool isCutShort)
    {
        using var hub = new HubStage();
        string id = ProxyCollection.cookingMaterialSourceProxy.data.datas[0].id;
        string name = ProxyCollection.cookingMaterialSourceProxy.data.datas[0].name;
        var flight = KVX.Rule.Yard.GetPlayHarvest(GuideType.Plant);
        Assert.True(UIManager.GetInstance().IsExsitUIForm("MaskDialog"));

        // The same id given twice is shown as one gain of +2.
        flight.playHarvest(hub.World.Find("QVFWCanvas")!.Position, $"{id},{id}");
        hub.World.Advance(0.4);
        Assert.Contains(name + "+2", hub.Words);
        Assert.NotNull(hub.World.DrawOrder.CenterOnScreen(flight.Object.Find("box")!));

        if (isCutShort)
            flight.Object.ActiveSelf = false;

        hub.World.Advance(isCutShort ? 0.5 : 2);
        Assert.False(UIManager.GetInstance().IsExsitUIForm("MaskDialog"));
        Assert.DoesNotContain(name + "+2", hub.Words);
        // Only the three lasting children may remain, so nothing added for the flight is left
        // behind.
        Assert.Equal(["box", "item", "gain"], flight.Object.Children.Select(child => child.Name));
    }
}
