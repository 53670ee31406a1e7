using System.Reflection;
using Xunit.Abstractions;

namespace Game.Tests;

public sealed class JourneyTests(ITestOutputHelper output)
{
    private const int Goal = 7;

    /// <summary>JOURNEY_LEVEL names another goal.</summary>
    [Fact]
    public void A_new_player_raises_the_shop_by_its_tasks()
    {
        int goal = int.TryParse(Environment.GetEnvironmentVariable("JOURNEY_LEVEL"), out int level) ? level : Goal;
        using var player = new JourneyPlayer();
        new Journey(player, [.. AllSteps()]) { Report = output.WriteLine }.PlayTo(goal);
        player.ComeBackAfter(TimeSpan.FromHours(5));
        Assert.Equal(goal, KVX.Rule.ShopUnlock.Level);
    }

    private static IEnumerable<TaskStep> AllSteps() =>
        from file in Directory.GetFiles(AppContext.BaseDirectory, "Game.*.Tests.dll").Order(StringComparer.Ordinal)
        from type in Assembly.Load(Path.GetFileNameWithoutExtension(file)).GetTypes()
        where type.IsSubclassOf(typeof(TaskStep)) && !type.IsAbstract
        select (TaskStep)Activator.CreateInstance(type)!;
}
