using QVFW;

namespace ShopCompetitionScene;

/// <summary>Picks a few opponents to choose from: a sure win is a small step up, and a greater one a greater risk.</summary>
internal static class Challenges
{
    /// <summary>The longest list that anybody is shown.</summary>
    public const int Most = 4;

    /// <summary>How many steps each card leads further up than the one before, or what part of the way that is left.</summary>
    private const double LeastMore = .25, LeastShare = .2;

    /// <param name="offered">Everybody who may be challenged, the lowest first.</param>
    /// <param name="own">What the player's best line-up is counted on to score.</param>
    /// <param name="isOther">Picks the second best of each kind, where there is one.</param>
    /// <returns>At most one for each number of paws, the surest first, and last whoever leads up a grade.</returns>
    public static List<OppoPlayer> WorthChoosing(List<OppoPlayer> offered, int grade, int place, long own, bool isOther = false)
    {
        int goal = SeasonWay.GoalOf(grade);
        double way = Math.Max(0, SeasonWay.StepsOf(place) - SeasonWay.StepsOf(goal));
        var choices = offered.ConvertAll(Judge);
        var known = choices.FindAll(choice => choice.Paws > 1);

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
            var kinds = fair.GroupBy(choice => (choice.LeadsUp, choice.Paws)).OrderBy(alike => (alike.Key.LeadsUp, -alike.Key.Paws));
            foreach (var alike in kinds)
            {
                List<Choice> best = [.. alike.OrderByDescending(choice => choice.Worth * choice.Chance)];
                if (isOther)
                    best = [.. best.Skip(1), best[0]];

                var longer = from list in lists.Where(list => list.Count < Most)
                             from choice in best
                             where IsFurther(choice, list)
                             select list.Append(choice).ToList();

                // Each list begins with somebody of the surest.
                lists = [.. longer, .. lists.Where(list => list.Count > 0)];
            }

            return lists;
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
