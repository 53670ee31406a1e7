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
        ["1"] = 12, ["11"] = 12, ["5"] = 10, ["3"] = 14, ["4"] = 17, ["12"] = 9, ["23"] = 10, ["2"] = 10, ["13"] = 11, ["24"] = 12,
        ["6"] = 12, ["73"] = 14, ["14"] = 14, ["7"] = 15, ["25"] = 15, ["8"] = 14,
    };

    private static readonly Dictionary<string, int> cats =
        new() { ["2"] = 1, ["5"] = 6, ["4"] = 1, ["1"] = 1, ["3"] = 11, ["7"] = 1, ["9"] = 1 };

    /// <summary>Picks whom to challenge. What is fielded is always the best: the three cards on top.</summary>
    private delegate OppoPlayer Way(List<OppoPlayer> rivals, long ownScore, Random dice);

    [Fact]
    public void Who_looks_at_the_opponents_before_choosing_one_wins_and_climbs_more()
    {
        var (blindWins, blindHeight) = Play("anybody", (rivals, _, dice) => rivals[dice.Next(rivals.Count)]);
        string[] places = ["the nearest", "always the second", "always the third", "always the fourth", "the highest"];
        double habit = places.Select((name, place) => Play(name, (rivals, _, _) => rivals[place]).Height).Max();
        var (safeWins, safeHeight) = Play("the highest green one", (rivals, own, _) => FindHighest(rivals, 0.9 * own));
        var (_, height) = Play("the highest green or orange one", (rivals, own, _) => FindHighest(rivals, own));
        Assert.True(safeWins >= 1.25 * blindWins, $"{safeWins} matches won with care, {blindWins} without");
        Assert.True(safeHeight > blindHeight, $"{safeHeight} grades climbed with care, {blindHeight} without");
        Assert.True(height >= 1.3 * habit, $"{height} grades climbed by who looks each time, {habit} by who always takes the same place");
    }

    /// <summary>The highest rival whose usual score is within a limit, or else the nearest.</summary>
    private static OppoPlayer FindHighest(List<OppoPlayer> rivals, double limit) =>
        rivals.FindLast(rival => Cell.Long(rival.ability) <= limit) ?? rivals[0];

    private (double Wins, double Height) Play(string name, Way choose)
    {
        using var stage = new SeasonStage(shopLevel: 20);
        Bag.data.ownedFoodMenu.datas.RemoveAll(dish => !dishes.ContainsKey(dish.id));
        Bag.data.ownedFoodMenu.datas.ForEach(dish => SeasonSamples.Train(dish, dishes[dish.id], stars: 0));
        Bag.data.ownedCat.datas.RemoveAll(cat => !cats.ContainsKey(cat.id));
        Bag.data.ownedCat.datas.ForEach(cat => SeasonSamples.Train(cat, cats[cat.id]));
        stage.BeginSeason();
        var dice = new Random(1);
        double wins = 0;
        double height = 0;
        for (int season = 0; season < Seasons; season++)
        {
            for (int match = 0; match < Tickets; match++)
                wins += stage.Settle(Choose) ? 1 : 0;

            var (grade, rank) = stage.Standing;
            height += grade - (Math.Log(rank) / Math.Log(ShopCompetitionData.Unplaced));
            stage.SkipToNextSeason();
        }

        output.WriteLine($"{name}: {wins / Seasons:F1} of {Tickets} won, {height / Seasons:F1} grades climbed");
        return (wins / Seasons, height / Seasons);

        (OppoPlayer Rival, OwnedInfo[] Fielded) Choose(List<OppoPlayer> rivals, List<OwnedInfo>[] own)
        {
            OwnedInfo[] best = [.. own.Select(items => items[0])];
            return (choose(rivals, best.Sum(item => item.totalExperience), dice), best);
        }
    }
}
