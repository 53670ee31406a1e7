using Gallery;
using QVFW;
using ShopCompetitionScene;
using static Game.Tests.Seasons.SeasonStage;

namespace Game.Tests.Seasons;

/// <summary>Plays whole seasons in different ways, with the dishes and cats that an evening player has in a shop of level 20.</summary>
public sealed class SeasonBalanceTests(Xunit.Abstractions.ITestOutputHelper output)
{
    private const int Seasons = 20, Tickets = 20;

    /// <summary>Their levels by their numbers.</summary>
    private static readonly Dictionary<string, int> dishes = new()
    {
        ["1"] = 12, ["11"] = 14, ["5"] = 16, ["3"] = 16, ["4"] = 16, ["12"] = 13, ["23"] = 10, ["2"] = 10, ["13"] = 11, ["24"] = 11,
        ["6"] = 12, ["73"] = 13, ["14"] = 14, ["7"] = 15, ["25"] = 16, ["8"] = 14,
    };

    private static readonly Dictionary<string, int> cats =
        new() { ["2"] = 1, ["5"] = 6, ["4"] = 1, ["1"] = 1, ["3"] = 10, ["7"] = 1, ["9"] = 1 };

    /// <summary>Picks whom to challenge. What is fielded is always the best: the three cards on top.</summary>
    private delegate Choice Way(List<Choice> rivals, int tickets, int grade);

    [Fact]
    public void No_habit_earns_as_much_as_looking_at_the_chances_at_the_way_up_and_at_the_tickets_left()
    {
        string[] places = ["always the first", "always the second", "always the third", "always the fourth", "always the last"];
        List<double> habits = [.. places.Select((name, place) => Play(name, (rivals, _, _) => rivals[place]))];
        habits.Add(Play("always the safest", (rivals, _, _) => Safest(rivals)));
        habits.Add(Play("the highest with five paws", (rivals, _, _) => Highest(rivals, 5)));
        habits.Add(Play("the highest with four or five", (rivals, _, _) => Highest(rivals, 4)));
        habits.Add(Play("the highest with three or more", (rivals, _, _) => Highest(rivals, 3)));
        habits.Add(Play("whoever leads up a grade, else the safest", (rivals, _, grade) => Safest(Leaps(rivals, grade) ?? rivals)));
        double looking = Play("looking", Look);
        Assert.True(looking >= 1.1 * habits.Max(), $"{looking} coins by looking, {habits.Max()} by a habit");
    }

    /// <summary>
    /// Goes up a grade where the odds allow it, and else by sure steps. The last tickets only go to sure wins, or in the highest grade to
    /// the final ranking.
    /// </summary>
    private static Choice Look(List<Choice> rivals, int tickets, int grade)
    {
        if (grade == 5)
            return Highest(rivals, tickets <= 4 ? 3 : 5);
        if (tickets > 2 && Leaps(rivals, grade) is { } leaps && Safest(leaps) is { Paws: >= 3 } leap)
            return leap;

        return Highest(rivals, 5);
    }

    private static Choice Safest(List<Choice> rivals) => rivals.MaxBy(rival => rival.Chance)!;

    private static Choice Highest(List<Choice> rivals, int paws) =>
        rivals.Where(rival => rival.Paws >= paws).MinBy(rival => rival.Rank) ?? Safest(rivals);

    private static List<Choice>? Leaps(List<Choice> rivals, int grade) =>
        grade < 5 && rivals.FindAll(rival => rival.Rank <= 20) is { Count: > 0 } leaps ? leaps : null;

    /// <returns>The coins of a season.</returns>
    private double Play(string name, Way choose)
    {
        using var stage = new SeasonStage(shopLevel: 20);
        Bag.data.ownedFoodMenu.datas.RemoveAll(dish => !dishes.ContainsKey(dish.id));
        Bag.data.ownedFoodMenu.datas.ForEach(dish => SeasonSamples.Train(dish, dishes[dish.id], stars: 0));
        Bag.data.ownedCat.datas.RemoveAll(cat => !cats.ContainsKey(cat.id));
        Bag.data.ownedCat.datas.ForEach(cat => SeasonSamples.Train(cat, cats[cat.id]));
        stage.BeginSeason();
        double wins = 0;
        double expected = 0;
        double height = 0;
        double coins = 0;
        for (int season = 0; season < Seasons; season++)
        {
            for (int match = 0; match < Tickets; match++)
            {
                bool isWon = stage.Settle((rivals, own) => Choose(rivals, own, Tickets - match));
                wins += isWon ? 1 : 0;
                coins += SeasonProxies.ResultAwards.GetAwardNum(stage.Standing.Grade, isWon ? 1 : 2);
            }

            var (grade, rank) = stage.Standing;
            height += grade - (Math.Log(rank) / Math.Log(ShopCompetitionData.Unplaced));
            coins += grade == 5 ? SeasonProxies.RankAwards.GetAwardNum(rank) : 0;
            stage.SkipToNextSeason();
        }

        output.WriteLine($"| {name} | {wins / Seasons:F1} | {height / Seasons:F1} | {coins / Seasons:F0} |");

        // What the paws promise comes true.
        Assert.InRange(wins / (Seasons * Tickets), (expected / (Seasons * Tickets)) - 0.06, (expected / (Seasons * Tickets)) + 0.06);
        return coins / Seasons;

        (OppoPlayer Rival, OwnedInfo[] Fielded) Choose(List<OppoPlayer> rivals, List<OwnedInfo>[] own, int tickets)
        {
            OwnedInfo[] best = [.. own.Select(items => items[0])];
            long score = best.Sum(item => item.totalExperience);
            var choices = rivals.ConvertAll(rival => new Choice(rival, Cell.Number(rival.ranknum), Odds.Against(rival, score)));
            var choice = choose(choices, tickets, stage.Standing.Grade);
            expected += choice.Chance;
            return (choice.Rival, best);
        }
    }

    private sealed record Choice(OppoPlayer Rival, int Rank, double Chance)
    {
        public int Paws => Odds.LevelOf(Chance);
    }
}
