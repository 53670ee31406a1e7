using Engine;
using Gallery;
using GameRuleSpace;
using KVX;

namespace Levels;

/// <summary>Somebody who orders at the counter.</summary>
/// <param name="Kind">The drink's materials by their digits.</param>
/// <param name="Cup">The size of the cup, from 1 to 4.</param>
internal readonly record struct CounterGuest(string Role, string Kind, int Cup);

/// <summary>
/// Lets the game plan days for a player who has learned the drinks of that time, to see who comes to the counter and what they order.
/// </summary>
internal sealed class CounterPlans : IDisposable
{
    private const int PlansOfDay = 60;

    private readonly World world;

    /// <param name="sex">The player's keeper, to whom the stories are told.</param>
    public CounterPlans(int sex = 0)
    {
        var clock = new ManualClock();
        var files = new MemoryPlayerFiles();
        world = new World(ContentIndex.Locate(), clock)
        {
            Platform = new PlatformServices(files, new Device(files, () => (long)(clock.Elapsed * 1000))),
        };
        Samples.MakePlayer();
        ResourceManager.Instance.LoadPlayerData();
        HallPlayer.Make();
        GameRule.Common.CountStoryLine(sex);
    }

    public void Dispose() => world.Dispose();

    /// <summary>The guests of a day's counter, plan by plan.</summary>
    /// <param name="visitors">How many visitors its board has. All of them order.</param>
    public List<List<CounterGuest>> Of(int day, int visitors)
    {
        world.Seed(day);
        HallPlayer.Reach(day);
        return [.. Enumerable.Range(0, PlansOfDay).Select(_ => Plan(day, visitors))];
    }

    private static List<CounterGuest> Plan(int day, int visitors)
    {
        var counter = CustomerManager.Instance;
        string levels = string.Join(' ', Enumerable.Repeat(2, visitors));
        string kinds = "";
        int shopLevel = ResourceManager.Instance.PlayerData!.shopLevel;
        counter.CupToCustomers(ref levels, ref kinds, shopLevel, day, [], out string roles, out string cups, GameTypeEnum.NormalLevel);
        return [.. roles.Split(' ').Zip(kinds.Split(' '), cups.Split(' ')).Select(guest =>
            new CounterGuest(guest.First, guest.Second, (int)counter.GetCupSizeOCupComNum(int.Parse(guest.Third.Split(',')[0]))[0]))];
    }
}
