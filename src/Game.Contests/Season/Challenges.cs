using QVFW;

namespace ShopCompetitionScene;

/// <summary>Picks a few opponents to choose from: a sure win is a small step up, and a greater one a greater risk.</summary>
internal static class Challenges
{
    /// <summary>How many steps a win may lead up at most, for five paws, four, three and two. Nobody wants to see one.</summary>
    private static readonly double[] reach = [2, 2.8, 5.5, 10];

    /// <summary>The longest list that anybody is shown.</summary>
    public static int Most => reach.Length;

    /// <summary>How many steps each card leads further up than the one before, or what part of the way that is left.</summary>
    private const double LeastMore = .25, LeastShare = .2;

    /// <summary>What part of the way that is left in the grade a win may lead up at most, for five paws and for four.</summary>
    private static readonly double[] shares = [.45, .9, 1, 1];

    /// <summary>The best chance to go up a grade, from its top and from far below, and what each step on the way there adds.</summary>
    private const double NearRise = .8, FarRise = .34, EasierWithEachStep = .2;

    /// <summary>Up to so many times the first score, training makes all opponents easier. Beyond it, stronger ones are offered.</summary>
    private const double MostTrained = 1.2;

    /// <summary>
    /// The score by which opponents are chosen: what the player's best line-up was worth on coming to the grade. Chosen by today's score,
    /// they would be stronger after training, and the player's chances never better.
    /// </summary>
    /// <param name="own">What the player's best line-up scores now.</param>
    public static long ScoreOfChoice(long own)
    {
        var saved = SeasonProxies.Saved;
        if (saved.scoreOfChoice == 0)
        {
            saved.scoreOfChoice = own;
            SeasonProxies.Archive.Save();
        }

        return Math.Clamp(saved.scoreOfChoice, (long)(own / MostTrained), own);
    }

    /// <param name="offered">Everybody who may be challenged, the lowest first.</param>
    /// <param name="own">What the player's best line-up is counted on to score.</param>
    /// <param name="isOther">Picks the second best of each kind, where there is one.</param>
    /// <returns>At most one for each number of paws, the surest first.</returns>
    public static List<OppoPlayer> WorthChoosing(List<OppoPlayer> offered, int grade, int place, long own, bool isOther = false)
    {
        int goal = SeasonWay.GoalOf(grade);
        double way = Math.Max(0, SeasonWay.StepsOf(place) - SeasonWay.StepsOf(goal));
        double bestRise = Math.Max(FarRise, NearRise - (EasierWithEachStep * way));
        var choices = offered.ConvertAll(Judge);
        double hardestRise = choices.Where(choice => choice.LeadsUp).Select(choice => choice.Chance).DefaultIfEmpty().Min();
        var known = choices.FindAll(choice => choice.Paws > 1 && IsFair(choice));

        // Whoever is called like somebody else of the longest list makes room for the next one, in both lists.
        var lists = Combine(isOther: false);
        while (lists.MaxBy(list => list.Count)! is var longest && !lists.Exists(list => list.Count == longest.Count && HaveOwnNames(list)))
        {
            known.Remove(longest.Find(choice => longest.Exists(other => other != choice && choice.IsCalledLike(other)))!);
            lists = Combine(isOther: false);
        }

        // Of the longest lists the first has the best choices.
        var chosen = (isOther ? Combine(isOther) : lists).Where(HaveOwnNames).MaxBy(list => list.Count)!;

        // Somebody whom nearly all would beat.
        return chosen.Count > 0 ? chosen.ConvertAll(choice => choice.Rival) : [.. offered.Take(1)];

        List<List<Choice>> Combine(bool isOther)
        {
            // So neither list has anybody who is simply better than somebody of the other.
            var fair = known.FindAll(choice => !known.Exists(other => other.IsBetterThan(choice)));
            List<List<Choice>> lists = [[]];
            foreach (var alike in fair.GroupBy(choice => choice.Paws).OrderByDescending(alike => alike.Key))
            {
                List<Choice> best = [.. alike.OrderByDescending(choice => choice.Worth * choice.Chance)];
                if (isOther)
                    best = [.. best.Skip(1), best[0]];

                var longer = from list in lists from choice in best where IsFurther(choice, list) select list.Append(choice).ToList();
                lists = [.. longer, .. lists];
            }

            return lists;
        }

        // Going up gets easier on the way there. Whoever is too strong for everybody still goes up, from near the next grade.
        bool IsFair(Choice choice)
        {
            int risk = Odds.Levels - choice.Paws;
            return choice.LeadsUp
                ? choice.Chance <= bestRise || (choice.Chance <= hardestRise && choice.Steps <= reach[risk])
                : choice.Steps <= Math.Min(reach[risk], shares[risk] * way);
        }

        bool IsFurther(Choice choice, List<Choice> list) =>
            list.Count == 0 || choice.Worth >= list[^1].Worth + Math.Min(LeastMore, LeastShare * way);

        Choice Judge(OppoPlayer rival)
        {
            int next = Cell.Number(rival.ranknum);
            double steps = Math.Max(0, SeasonWay.StepsOf(place) - SeasonWay.StepsOf(Math.Max(goal, next)));
            return new Choice(rival, Odds.Against(rival, own), steps, CompetResultCommand.LeadsUp(grade, next));
        }
    }

    /// <summary>Names that begin or end alike look made up when they stand in one list.</summary>
    private static bool HaveOwnNames(List<Choice> list) =>
        !list.Exists(choice => list.Exists(other => other != choice && choice.IsCalledLike(other)));

    /// <param name="Steps">How far up a win leads.</param>
    private sealed record Choice(OppoPlayer Rival, double Chance, double Steps, bool LeadsUp)
    {
        public string Name { get; } = SeasonRows.Name(Rival.nick).PadRight(2);

        public int Paws => Odds.LevelOf(Chance);

        /// <summary>The next grade counts for more than all steps of this one.</summary>
        public double Worth => LeadsUp ? double.MaxValue : Steps;

        public bool IsCalledLike(Choice other) => Name[..2] == other.Name[..2] || Name[^2..] == other.Name[^2..];

        /// <summary>By what the player sees of them.</summary>
        public bool IsBetterThan(Choice other)
        {
            int surer = Odds.PercentOf(Chance).CompareTo(Odds.PercentOf(other.Chance));
            int higher = Worth.CompareTo(other.Worth);
            return surer >= 0 && higher >= 0 && surer + higher > 0;
        }
    }
}
