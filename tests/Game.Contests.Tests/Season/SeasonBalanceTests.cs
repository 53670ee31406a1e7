/*
 * Measures whether the season's matches reward thought, by playing them in bulk on a SeasonStage
 * and comparing coins, chances and final places. Open prepares a shop from the stocks, and Settle
 * hands the rivals and the owned cards to a callback that returns the rival and the line-up. Judge
 * turns the rivals into choices with a chance and a number of steps, from which a Way or Look
 * picks one. The bag and the season are reached through static members, so a stage has to be open
 * while they are read. Standings are read before the skip to the next season.
 */
using Engine;
using Gallery;
using QVFW;
using ShopCompetitionScene;
using static Game.Tests.Seasons.SeasonStage;
using static LevelScene.TemplateParts;

namespace Game.Tests.Seasons;

/// <summary>Plays whole seasons in different ways, with the dishes and cats that an evening player has.</summary>
public sealed class SeasonBalanceTests(Xunit.Abstractions.ITestOutputHelper output)
{
    /// <summary>
    /// A way is played for 24 seasons of 20 matches in each of two shops, 960 matches in all.
    /// </summary>
    private const int Seasons = 24, Tickets = 20;

    /// <summary>The coins that a step up is worth to a player who looks: for each ticket left, and in the highest grade.</summary>
    private const double WorthOfStep = .5, AwardOfStep = 12;

    private const double NextGrade = 4; // in steps, besides those on the way there

    /// <summary>
    /// Each level here needs an entry in the stocks, or Open fails at the lookup.
    /// </summary>
    private static readonly int[] shopLevels = [20, 50];

    /// <summary>What an evening player has at some shop levels: the dishes, and the cats, each with its level.</summary>
    private static readonly Dictionary<int, (string Dishes, string Cats)> stocks = new()
    {
        [15] = (
            "1:12 11:14 5:6 3:8 4:9 12:9 23:10 2:10 13:11 24:11 6:12 73:13 14:14",
            "2:1 5:6 4:1 1:1 3:6 7:1"),
        [20] = (
            "1:12 11:14 5:16 3:16 4:16 12:13 23:10 2:10 13:11 24:11 6:12 73:13 14:14 7:15 25:16 8:14",
            "2:1 5:6 4:1 1:1 3:10 7:1 9:1"),
        [35] = (
            "1:18 11:17 5:16 3:16 4:16 12:18 23:20 2:17 13:18 24:21 6:17 73:21 14:22 7:19 25:16 8:19 15:21 26:16 9:19 "
            + "40:17 18:21 27:18 10:21 44:19 37:22 21:21",
            "2:1 5:10 4:1 1:1 3:17 7:1 9:1 20:17 16:1 10:1"),
        [50] = (
            "1:22 11:23 5:27 3:26 4:22 12:25 23:29 2:29 13:24 24:27 6:29 73:21 14:22 7:25 25:24 8:25 15:21 26:26 9:24 "
            + "40:25 18:21 27:26 10:21 44:25 37:22 21:21 29:23 34:23 38:24 43:27 71:24 74:26 84:28 86:27",
            "2:1 5:10 4:1 1:1 3:23 7:1 9:1 20:23 16:1 10:1 13:1"),
    };

    /// <summary>Picks whom to challenge. What is fielded is always the best: the three cards on top.</summary>
    private delegate Choice Way(List<Choice> rivals, int tickets, int grade);

    [Fact]
    public void No_habit_earns_as_much_as_looking_at_the_chances_at_the_way_up_and_at_the_tickets_left()
    {
        double[] habits =
        [
            Play("always the first, who is the safest", (rivals, _, _) => rivals[0]),
            Play("always the second", (rivals, _, _) => rivals[Math.Min(1, rivals.Count - 1)]),
            Play("always the third", (rivals, _, _) => rivals[Math.Min(2, rivals.Count - 1)]),
            Play("always the last", (rivals, _, _) => rivals[^1]),
            Play("the highest with four or five paws", (rivals, _, _) => Highest(rivals, 4)),
            Play("the highest with three or more", (rivals, _, _) => Highest(rivals, 3)),
            Play("whoever leads up a grade, else the safest", (rivals, _, grade) => Safest(Leaps(rivals, grade) ?? rivals)),
        ];
        double looking = Play("looking", Look);
        // Looking has to beat the best of the habits by a tenth: if that one earns 200 coins a
        // season, looking must earn 220.
        Assert.True(looking >= 1.1 * habits.Max(), $"{looking} coins by looking, {habits.Max()} by a habit");
    }

    [Theory]
    [InlineData(15)]
    [InlineData(20)]
    [InlineData(35)]
    [InlineData(50)]
    public void Each_list_leads_from_a_sure_small_step_to_a_bold_one(int shopLevel)
    {
        using var stage = Open(shopLevel);
        const int Matches = 60, Listed = 4;
        double[] chances = new double[Listed];
        for (int match = 0; match < Matches; match++)
        {
            // Matches 5, 11 and so on up to 59 begin after a skip, so the averages cover eleven
            // seasons and not just the climb of one.
            if (match % 6 == 5)
                stage.SkipToNextSeason();

            stage.Settle((rivals, own) =>
            {
                var (choices, best) = Judge(rivals, own);
                Assert.Equal(Listed, choices.Count);
                // A larger rank number is a lower place, so the list runs from the lowest rival to
                // the highest.
                Assert.Equal(choices.OrderByDescending(choice => choice.Rank), choices);
                string[] names = [.. rivals.Select(rival => SeasonRows.Name(rival.nick))];
                Assert.Distinct(names.Select(name => name[..2]));
                Assert.Distinct(names.Select(name => name[^2..]));
                foreach (var (place, choice) in choices.Index())
                    chances[place] += choice.Chance / Matches;

                // The least number of paws goes round from 2 to 5, so that bold and careful picks
                // both shape the standings that later lists are made for.
                return (Highest(choices, 2 + (match % 4)).Rival, best);
            });
        }

        output.WriteLine($"Chances: {string.Join(", ", chances.Select(chance => $"{chance:P0}"))}");
        Assert.Equal(chances.OrderDescending(), chances);
        Assert.True(chances[0] > 0.95);
        Assert.InRange(chances[^1], 0.1, 0.5);
    }

    [Theory]
    [InlineData(15)]
    [InlineData(20)]
    [InlineData(35)]
    [InlineData(50)]
    public void Training_helps_as_much_before_the_first_look_at_the_opponents_as_after_it(int shopLevel)
    {
        // The first run trains without looking, and its 0 is only a filler. The second looks,
        // trains four levels and looks again. Each has a stage of its own, so neither sees the
        // other's training.
        int[][] chances = [.. new[] { false, true }.Select(looksFirst =>
        {
            using var stage = Open(shopLevel);
            int untrained = looksFirst ? ChanceToRise(stage) : 0;
            Bag.data.ownedFoodMenu.datas.ForEach(dish => SeasonSamples.Train(dish, dish.level + 4, stars: 0));
            Bag.data.ownedCat.datas.ForEach(cat => SeasonSamples.Train(cat, cat.level + 4));
            return new[] { untrained, ChanceToRise(stage) };
        })];
        output.WriteLine($"{chances[1][0]} % to rise, {chances[1][1]} % after training, {chances[0][1]} % for who has trained first");
        Assert.True(chances[1][1] > chances[1][0]);
        // Whoever trains before the first look must not be worse off than whoever looks first, or
        // it would pay to put off training.
        Assert.True(chances[0][1] >= chances[1][1]);
    }

    /// <summary>A shop that has trained nearly everything once won each season with 20 of 20 matches.</summary>
    [Fact]
    public void After_some_won_seasons_first_place_is_rare_and_training_still_leads_higher()
    {
        const int Known = 6;
        var good = PlayOn(trained: 30).Skip(Known).ToList();
        var perfect = PlayOn(trained: 50).Skip(Known).ToList();
        // The first six seasons are skipped, which leaves 18 of 24. By then both shops must end in
        // grade 4 or 5.
        Assert.All(good.Concat(perfect), place => Assert.InRange(place.Grade, 4, 5));
        // The division is between integers: 18 / 4 allows at most 4 seasons won.
        Assert.True(perfect.Count(place => place == (5, 1)) <= perfect.Count / 4, "The season is won too often");
        Assert.True(perfect.Average(Overall) < good.Average(Overall), "Training doesn't pay");

        // Makes one number of grade and rank, where less is better. Each grade below the highest
        // adds Unplaced, so first place one grade down counts Unplaced + 1.
        static int Overall((int Grade, int Rank) place) =>
            ((CompetResultCommand.HighestGrade - place.Grade) * ShopCompetitionData.Unplaced) + place.Rank;
    }

    /// <returns>How each season ends for who looks at the chances, with all dishes and cats at a level.</returns>
    private List<(int Grade, int Rank)> PlayOn(int trained)
    {
        using var stage = new SeasonStage(shopLevel: 50, trained, stars: 5);
        stage.BeginSeason();
        List<(int Grade, int Rank)> places = [];
        for (int season = 0; season < Seasons; season++)
        {
            // The tickets passed on include the one being played, so they count down from 20 to 1.
            for (int match = 0; match < Tickets; match++)
                stage.Settle((rivals, own) => Choose(rivals, own, Tickets - match));

            places.Add(stage.Standing);
            stage.SkipToNextSeason();
        }

        output.WriteLine($"All at level {trained}: {string.Join(", ", places.Select(place => $"{place.Grade}/{place.Rank}"))}");
        return places;

        (OppoPlayer Rival, OwnedInfo[] Fielded) Choose(List<OppoPlayer> rivals, List<OwnedInfo>[] own, int tickets)
        {
            var (choices, best) = Judge(rivals, own);
            return (Look(choices, tickets, stage.Standing.Grade).Rival, best);
        }
    }

    /// <summary>
    /// Weighs the chance against what a win brings: its coins, and the way to more of them, which is worth the more the more tickets are
    /// left. In the highest grade the way leads to the season's award.
    /// </summary>
    private static Choice Look(List<Choice> rivals, int tickets, int grade)
    {
        double worthOfStep = grade == CompetResultCommand.HighestGrade ? AwardOfStep : tickets * WorthOfStep;
        // Suppose a win pays 2, and one rival has a chance of 0.9 for 1 step, another 0.4 for 4
        // steps. With 10 tickets a step is worth 5, and the bold one leads with 8.8 to 6.3. With
        // the last ticket it is worth 0.5, and the safe one leads with 2.25 to 1.6.
        return rivals.MaxBy(rival => rival.Chance * (SeasonWay.PayIn(grade) + (rival.Steps * worthOfStep)))!;
    }

    /// <summary>
    /// Among equal chances MaxBy keeps the first in the list.
    /// </summary>
    private static Choice Safest(List<Choice> rivals) => rivals.MaxBy(rival => rival.Chance)!;

    /// <summary>
    /// Falls back to the safest when nobody has enough paws, so a list with rivals in it gives a
    /// choice.
    /// </summary>
    private static Choice Highest(List<Choice> rivals, int paws) =>
        rivals.Where(rival => rival.Paws >= paws).MinBy(rival => rival.Rank) ?? Safest(rivals);

    /// <summary>
    /// Gives null rather than an empty list when nobody qualifies, so that the caller's ?? can go
    /// back to all rivals.
    /// </summary>
    private static List<Choice>? Leaps(List<Choice> rivals, int grade) =>
        grade < 5 && rivals.FindAll(rival => rival.Rank <= 20) is { Count: > 0 } leaps ? leaps : null;

    private static SeasonStage Open(int shopLevel)
    {
        var stage = new SeasonStage(shopLevel);
        // An entry is an id and a level, as in 11:14, parted by single spaces. An id given twice
        // throws, and one that the stage doesn't own has no effect.
        var (dishes, cats) = (LevelsIn(stocks[shopLevel].Dishes), LevelsIn(stocks[shopLevel].Cats));
        // What isn't in the stock has to go before the training, which looks up the level of each
        // dish that is left and would throw for a missing one.
        Bag.data.ownedFoodMenu.datas.RemoveAll(dish => !dishes.ContainsKey(dish.id));
        Bag.data.ownedFoodMenu.datas.ForEach(dish => SeasonSamples.Train(dish, dishes[dish.id], stars: 0));
        Bag.data.ownedCat.datas.RemoveAll(cat => !cats.ContainsKey(cat.id));
        Bag.data.ownedCat.datas.ForEach(cat => SeasonSamples.Train(cat, cats[cat.id]));
        stage.BeginSeason();
        return stage;

        static Dictionary<string, int> LevelsIn(string stock) =>
            stock.Split(' ').Select(entry => entry.Split(':')).ToDictionary(entry => entry[0], entry => int.Parse(entry[1]));
    }

    /// <summary>Looks at the page of opponents for whoever leads up a grade.</summary>
    private static int ChanceToRise(SeasonStage stage)
    {
        stage.Player.Tap("ButtonStart", 2);
        // Places where no item is seen give null, which OfType drops.
        var items = Enumerable.Range(0, 4).Select(place => stage.Player.Seen($"oppoitem{place}")).OfType<SceneObject>();
        var rising = items.Where(item => Read(item, "win/gain").StartsWith("升到"));
        // Trim takes the characters around the number away, so 胜算35% becomes 35. If no rival leads
        // up, DefaultIfEmpty makes the result 0.
        int chance = rising.Select(item => int.Parse(Read(item, "chance").Trim('胜', '算', '%'))).DefaultIfEmpty().Max();
        stage.Player.Tap("ButtonClose", 1);
        return chance;

        static string Read(SceneObject item, string part) => item.Part(part).Get<Text>()!.Text;
    }

    /// <returns>The coins of a season, on average of the shops.</returns>
    private double Play(string name, Way choose)
    {
        List<Total> totals = [.. shopLevels.Select(shopLevel => Play(choose, shopLevel))];
        output.WriteLine($"| {name} | {string.Join(" | ", totals)} |");

        // What the paws promise comes true.
        double matches = shopLevels.Length * Seasons * Tickets;
        // Expected holds the sum of the chances taken, so divided by the matches it is the share
        // of wins to be expected. The band of 0.06 allows about 58 wins more or fewer in 960.
        double expected = totals.Sum(total => total.Expected) / matches;
        Assert.InRange(totals.Sum(total => total.Wins) / matches, expected - 0.06, expected + 0.06);
        return totals.Average(total => total.Coins / Seasons);
    }

    private static Total Play(Way choose, int shopLevel)
    {
        using var stage = Open(shopLevel);
        var total = new Total();
        for (int season = 0; season < Seasons; season++)
        {
            for (int match = 0; match < Tickets; match++)
            {
                bool isWon = stage.Settle((rivals, own) => Choose(rivals, own, Tickets - match));
                total.Wins += isWon ? 1 : 0;
                // The standing is read after the match, so the award is that of the grade the
                // match has left the player in.
                total.Coins += SeasonProxies.ResultAwards.GetAwardNum(stage.Standing.Grade, isWon ? 1 : 2);
            }

            var (grade, rank) = stage.Standing;
            // First place counts as the full grade and a rank of Unplaced as one grade less, with
            // a logarithm between them: grade 4 gives 4 at rank 1 and 3 at Unplaced.
            total.Height += grade - (Math.Log(rank) / Math.Log(ShopCompetitionData.Unplaced));
            // Only a season that ends in grade 5 brings the award for its rank.
            total.Coins += grade == 5 ? SeasonProxies.RankAwards.GetAwardNum(rank) : 0;
            stage.SkipToNextSeason();
        }

        return total;

        (OppoPlayer Rival, OwnedInfo[] Fielded) Choose(List<OppoPlayer> rivals, List<OwnedInfo>[] own, int tickets)
        {
            var (choices, best) = Judge(rivals, own);
            var choice = choose(choices, tickets, stage.Standing.Grade);
            // Added up for the chosen rival alone, to be held against the wins in the end.
            total.Expected += choice.Chance;
            return (choice.Rival, best);
        }
    }

    /// <returns>What the player sees of the opponents, and the best line-up.</returns>
    private static (List<Choice> Choices, OwnedInfo[] Best) Judge(List<OppoPlayer> rivals, List<OwnedInfo>[] own)
    {
        // The first card of each list is fielded, so no list may be empty.
        OwnedInfo[] best = [.. own.Select(items => items[0])];
        return (Judge(rivals, best.Sum(item => item.totalExperience)), best);
    }

    private static List<Choice> Judge(List<OppoPlayer> rivals, long score) =>
        rivals.ConvertAll(rival => new Choice(rival, Cell.Number(rival.ranknum), Odds.Against(rival, score), StepsTo(rival)));

    /// <summary>How much further up a win leads.</summary>
    private static double StepsTo(OppoPlayer rival)
    {
        int place = Cell.Number(rival.ranknum), goal = SeasonWay.GoalOf(Season.duanwei);
        // A place beyond the goal counts only as far as the goal: with a goal of 20, a rival at 10
        // is worth the steps to 20. What lies beyond is covered by NextGrade, if the win leads up.
        double steps = SeasonWay.StepsOf(Season.rankNum) - SeasonWay.StepsOf(Math.Max(goal, place));
        // A rival below the own place would give negative steps, which count as 0.
        return Math.Max(0, steps) + (CompetResultCommand.LeadsUp(Season.duanwei, place) ? NextGrade : 0);
    }

    private sealed record Total
    {
        public double Wins { get; set; }
        public double Expected { get; set; }

        /// <summary>How far up the seasons ended, in grades.</summary>
        public double Height { get; set; }
        public double Coins { get; set; }

        /// <summary>
        /// The sums cover all seasons of a shop and are shown for one: 360 wins in 24 seasons print
        /// as 15.0.
        /// </summary>
        public override string ToString() => $"{Wins / Seasons:F1} | {Height / Seasons:F1} | {Coins / Seasons:F0}";
    }

    private sealed record Choice(OppoPlayer Rival, int Rank, double Chance, double Steps)
    {
        public int Paws => Odds.LevelOf(Chance);
    }
}
