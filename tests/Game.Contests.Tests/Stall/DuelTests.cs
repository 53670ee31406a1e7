using Dialog3D;
using Game.Tests.Levels;
using Gloabal;

namespace Game.Tests.Contests;

public sealed class DuelTests
{
    [Fact]
    public void The_guide_leads_from_the_hub_to_the_first_duel_and_the_journey_wins_its_task()
    {
        using var stage = new StallStage(floor: 0, shopLevel: 10, guides: true, before: () =>
        {
            var guides = Facade.GetInstance().InstanceProxy<GuideArchiveProxy>();
            Enum.GetValues<GuideType>().Except([GuideType.StallMatch]).ToList().ForEach(
                guide => guides.UpdateGuideState(guide, GuideState.Finish));
            // What the main tasks have asked for by then.
            foreach (string dish in (string[])["5", "3", "4", "12", "23", "2"])
            {
                ProxyCollection.bagProxy.BuyFoodMenu(dish);
                ProxyCollection.bagProxy.DevelopFoodMenu(dish);
            }
        });
        Assert.Equal((60, 1), (LevelStage.Power, PKScript.Saved.PK_floor));

        ProxyCollection.taskProxy.data!.ownedShops.TakeWhile(task => task.id != "42").ToList().ForEach(
            task => task.state = TaskState.Received);
        KVX.Rule.Task.CheckNextBaseCount("");
        Journey.Finish(stage.Player, new StallMatchStep());
        Assert.Equal(2, PKScript.Saved.PK_floor);
    }
}
