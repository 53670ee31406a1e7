using Gallery;
using QVFW;
using ShopCompetitionScene;
using static Game.Tests.Seasons.SeasonStage;

namespace Game.Tests.Seasons;

/// <summary>Plays whole seasons in different ways, with the dishes and cats that an evening player has in a shop of level 20.</summary>
public sealed class SeasonBalanceTests(Xunit.Abstractions.ITestOutputHelper output)
{
    private const int Seasons = 10, Tickets = 20;

    /// <summary>Their levels by their numbers.</summary>
    private static readonly Dictionary<string, int> dishes = new()
    {
        ["1"] = 12, ["11"] = 12, ["5"] = 10, ["3"] = 14, ["4"] = 17, ["12"] = 9, ["23"] = 10, ["2"] = 10, ["13"] = 11, ["24"] = 12,
        ["6"] = 12, ["73"] = 14, ["14"] = 14, ["7"] = 15, ["25"] = 15, ["8"] = 14,
    };

    private static readonly Dictionary<string, int> cats =
        new() { ["2"] = 1, ["5"] = 6, ["4"] = 1, ["1"] = 1, ["3"] = 11, ["7"] = 1, ["9"] = 1 };

    /// <summary>A way to play: whom to challenge, and what to field.</summary>
    private delegate (OppoPlayer Rival, OwnedInfo[] Fielded) Way(List<OppoPlayer> rivals, List<OwnedInfo>[] own, Random dice);

    [Fact]
    public void Three_taps_on_the_best_cards_lead_nowhere_and_a_thoughtful_player_goes_far()
    {
        var (blindWins, blindHeight) = Play("any rival, best cards", (rivals, own, dice) => (rivals[dice.Next(rivals.Count)], Best(own)));
        Play("nearest rival, best cards", (rivals, own, _) => (rivals[0], Best(own)));
        var (highWins, highHeight) = Play("highest rival, best cards", (rivals, own, _) => (rivals[^1], Best(own)));
        Play("highest weaker rival, best cards", (rivals, own, _) => (FindBeatable(rivals, Best(own)) ?? rivals[0], Best(own)));
        var (wins, height) = Play("highest weaker rival, new faces", Think);
        Assert.True(wins >= 1.4 * Math.Max(blindWins, highWins), $"{wins} matches won with thought, {blindWins} and {highWins} without");
        Assert.True(height >= 1 + Math.Max(blindHeight, highHeight), $"{height} grades climbed with thought, {blindHeight} without");
    }

    private static OwnedInfo[] Best(List<OwnedInfo>[] own) => [.. own.Select(items => items[0])];

    private static long Score(OwnedInfo[] fielded) => fielded.Sum(item => item.totalExperience);

    /// <summary>The highest rival who usually scores a tenth less than the player will.</summary>
    private static OppoPlayer? FindBeatable(List<OppoPlayer> rivals, OwnedInfo[] fielded) =>
        rivals.FindLast(rival => Cell.Long(rival.ability) <= 0.9 * Score(fielded));

    /// <summary>
    /// Fields what wasn't on the stage last time. Where that is too weak for everybody, the best card comes back in the category that
    /// loses most without it, and then in all. Who can't win at all sends new faces, so that the next rivals are less prepared.
    /// </summary>
    private static (OppoPlayer Rival, OwnedInfo[] Fielded) Think(List<OppoPlayer> rivals, List<OwnedInfo>[] own, Random dice)
    {
        var best = Best(own);
        OwnedInfo[] fresh = [.. own.Select(items => items.Find(item => !item.isKnown) ?? items[0])];
        int dearest = Enumerable.Range(0, best.Length).MaxBy(kind => best[kind].totalExperience - fresh[kind].totalExperience);
        OwnedInfo[] mixed = [.. fresh];
        mixed[dearest] = best[dearest];
        foreach (var fielded in new[] { fresh, mixed, best })
        {
            if (FindBeatable(rivals, fielded) is { } rival)
                return (rival, fielded);
        }

        return (rivals[0], fresh);
    }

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

        (OppoPlayer Rival, OwnedInfo[] Fielded) Choose(List<OppoPlayer> rivals, List<OwnedInfo>[] own) => choose(rivals, own, dice);
    }
}
