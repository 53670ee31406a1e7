using Gloabal;
using Task = KVX.Rule.Task;

namespace Game.Tests.Hub;

public sealed class YardTaskTests
{
    /// <summary>A task's button leads into the yard, its guide starts where it has one, and the player's taps finish it.</summary>
    [Theory]
    [InlineData("10", typeof(FillBasinStep), GuideType.CatFood_F)]
    [InlineData("18", typeof(CookSnacksStep), GuideType.Cooking_F)]
    [InlineData("37", typeof(PlaceToyStep), GuideType.CatToy_F)]
    [InlineData("58", typeof(CookSnacksStep), GuideType.None)]
    [InlineData("66", typeof(UpgradeBuildingStep), GuideType.None)]
    [InlineData("70", typeof(HarvestStep), GuideType.None)]
    [InlineData("88", typeof(PlaceToyStep), GuideType.None)]
    [InlineData("93", typeof(FillBasinStep), GuideType.None)]
    public void The_yard_s_tasks_can_be_done(string id, Type kind, GuideType guide)
    {
        using var hub = Begin(id);
        var (player, step) = (new JourneyPlayer(hub.World), (TaskStep)Activator.CreateInstance(kind)!);
        Assert.True(step.Does(Task.GetFirstMainTask()));
        for (int round = 0; !IsDone(id); round++)
        {
            if (round > 40) throw player.Stuck("got nowhere");
            step.Work(player, Task.GetFirstMainTask());
            if (round == 0) Assert.Equal(guide, GuideCommand.GetCurrentGuide());
            player.Settle();
        }
    }

    [Theory]
    [InlineData("10", "cat_food/food", GuideType.CatFood)]
    [InlineData("18", "Pan/pan", GuideType.Cooking)]
    [InlineData("37", null, GuideType.CatToy)]
    public void A_guide_also_starts_for_a_player_who_finds_the_way_alone(string id, string? thing, GuideType guide)
    {
        using var hub = Begin(id);
        hub.LookAt(0);
        if (thing == null) hub.TapSeen("btn_toy");
        else hub.TapInYard(thing);
        Assert.Equal(guide, GuideCommand.GetCurrentGuide());
        new JourneyPlayer(hub.World).Settle();
        Assert.True(IsDone(id));
    }
}
