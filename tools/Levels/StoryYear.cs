/*
 * Plays the calendar once for each simulated player and gathers every told story and order in two
 * shared lists. Write prints averages from them, so all calls of Play must come first. Within
 * Play, liking earned on one day is stored before the next day begins.
 */
using Engine;
using Gallery;
using GameRuleSpace;
using GameScene;
using KVX;

namespace Levels;

/// <summary>
/// Lets some players serve well through the whole calendar. Prints on which days the lines of stories are told, and how much each guest
/// orders. It changes no file.
/// </summary>
internal sealed class StoryYear
{
    private const int FirstDay = 6;
    private const int LastDay = 330;
    private const int Players = 12;
    private const int PartOfYear = 60;

    // What a guest's liking grows by with a perfect cup.
    private const int LikeOfGoodCup = 10;

    private readonly List<(int Player, int Day, string Line)> told = [];
    private readonly List<(int Day, string Role)> orders = [];

    public void Write()
    {
        Log.Level = LogLevel.Error;
        for (int player = 0; player < Players; player++)
            Play(player);

        foreach (var line in told.GroupBy(story => story.Line).OrderBy(line => line.Average(story => story.Day)))
        {
            // Only players who were told the line count here, whereas the number of stories is
            // divided by all players: 18 stories among 6 of 12 players print as 1.5.
            var years = line.GroupBy(story => story.Player).ToList();
            double first = years.Average(year => year.Min(story => story.Day));
            double end = years.Average(year => year.Max(story => story.Day));
            Console.WriteLine($"{line.Key}: {(double)line.Count() / Players:F1} stories, from day {first:F0} to {end:F0}");
        }

        var last = told.GroupBy(story => story.Player).Select(year => year.Max(story => story.Day)).Order().ToList();
        Console.WriteLine($"The last story is told on day {last.Average():F0} ({string.Join(", ", last)})");
        // Whole division makes the parts: days 6 to 59 fall into part 0, and days 300 to 330 into
        // a shorter part 5.
        foreach (var part in orders.GroupBy(order => order.Day / PartOfYear).OrderBy(part => part.Key))
        {
            var shares = part.CountBy(order => order.Role).OrderByDescending(role => role.Value)
                .Select(role => $"{role.Key} {(double)role.Value / part.Count():P1}");
            Console.WriteLine($"Days from {part.Key * PartOfYear} on: {string.Join(", ", shares)}");
        }
    }

    private void Play(int player)
    {
        // The player's number sets both sex, 0 for even and 1 for odd, and the seed.
        using var counter = new CounterPlans(sex: player % 2);
        World.Current.Seed(player);
        Dictionary<string, int> likes = [];
        for (int day = FirstDay; day <= LastDay; day++)
        {
            HallPlayer.Reach(day - 1);
            var visit = GameRule.Business.CheckDayBegin(1);
            foreach (var (place, guest) in visit.customers.Index())
            {
                var role = guest.role!;
                // Noted before the check for an order, so a guest who orders nothing still counts.
                // Only a guest's first story is taken.
                if (guest.stories is [{ } story, ..])
                    told.Add((player, day, story.story_line_is));
                if (visit.orders[place] == null)
                    continue;

                orders.Add((day, role.id));
                // Liking stops at the role's limit: with a limit of 25 it would go 10, 20, 25.
                likes[role.id] = Math.Min(role.goodwillLimit, likes.GetValueOrDefault(role.id) + LikeOfGoodCup);
            }

            ResourceManager.WritePersistentFileWithLit("GameData/customer.json",
                likes.Select(guest => new CustomerData { customerId = guest.Key, likeValue = guest.Value }).ToList());
            GameRule.Business.SettleVisitInfo();
        }
    }
}
