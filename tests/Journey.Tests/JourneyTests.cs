using Xunit.Abstractions;

namespace Game.Tests;

public sealed class JourneyTests(ITestOutputHelper output)
{
    private const int Goal = 12;

    [Fact]
    public void A_new_player_raises_the_shop_by_its_tasks()
    {
        using var player = new JourneyPlayer();

        // Orders and tasks pay so well that short sittings get there with the least waiting; yet each start of the game takes time, too.
        player.PlayInSittings(Sittings.FourADay with { Usual = TimeSpan.FromMinutes(3) }, Finder.All<Habit>());
        new Journey(player, Finder.All<TaskStep>()) { Report = output.WriteLine }.PlayTo(Goal);
        Assert.Equal(Goal, KVX.Rule.ShopUnlock.Level);
        GuideTests.AssertJourney(player);
    }
}
