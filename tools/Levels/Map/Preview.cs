/*
 * Prints a table of figures for a range of levels and draws their boards into one picture.
 * SheetCheck first makes every board of the sheet and gives its faults; the levels are then tried
 * in parallel, each with its own LevelPlan. Try settles wishes and steps for one level and plays
 * it again under other conditions to show how the result shifts. Text and pictures go into arrays
 * by the level's place and are put out only after all are done, so they come in level order.
 */
using MatchBoard;

namespace Levels;

/// <summary>
/// Shows a designer what his rows come to: makes the boards of some levels, settles them on few games, and draws them side by side.
/// Tables and boards of the game stay as they are.
/// </summary>
internal sealed class Preview(MasterSheet sheet)
{
    private const int CourseGames = 40, Games = 80, OtherGames = 40;

    /// <summary>
    /// Both ends count: 12 to 15 gives four lines. All faults of the sheet are printed, even those
    /// outside the range.
    /// </summary>
    public void Show(int from, int to, string picture)
    {
        var check = new SheetCheck(sheet);
        foreach (string fault in check.Faults)
            Console.WriteLine(fault);
        foreach (int[] alike in check.Alike.Where(group => group.Any(level => level >= from && level <= to)))
            Console.WriteLine($"The levels {string.Join(", ", alike)} have the same outline and the same kinds of obstacles");

        Console.WriteLine();
        Console.WriteLine(
            "level | drawing          | steps | pieces take | wishes      | won (aim)   "
            + "| lost lack pieces, wish | careful | random | items half, twice as good "
            + "| most of the lost leave something in");
        string[] lines = new string[to - from + 1];
        // An entry stays null where a level has no row or no playable board; OfType drops these
        // before drawing.
        var tried = new (string, string, LevelPlan)?[lines.Length];
        // Each run writes only to its own place, so no lock is needed.
        Parallel.For(0, lines.Length, new ParallelOptions { MaxDegreeOfParallelism = 2 }, place =>
        {
            int level = from + place;
            if (sheet[level] is not { } row)
            {
                lines[place] = $"{level}: the sheet has no row";
                return;
            }

            try
            {
                if (!check.Boards.TryGetValue(level, out var board))
                {
                    lines[place] = $"{level,5} | {row.Drawing,-16} | can't be played, as said above";
                    return;
                }

                var plan = new LevelPlan(board);
                string figures = Try(row, plan, out string notes);
                lines[place] = $"{level,5} | {row.Drawing,-16} | {figures}";
                tried[place] = ($"{level} {row.Drawing}", notes, plan);
            }
            catch (FormatException fault)
            {
                lines[place] = $"{row.Source}: level {level} can't be played: {fault.Message}";
            }
        });

        foreach (string line in lines)
            Console.WriteLine(line);

        BoardSheet.Draw([.. tried.OfType<(string, string, LevelPlan)>()], picture);
        Console.WriteLine($"Pictures of the boards: {Path.GetFullPath(picture)}");
    }

    private static string Try(SheetRow row, LevelPlan plan, out string notes)
    {
        double aim = Difficulty.ShareToWin(row.Level, row.Hardness);
        var terms = Terms.Find(plan, GuestWishes.ColoursOf(row.Level, plan.Goals.Length), aim, row.Decides, row.Level, CourseGames);
        var demand = Demand.Of(terms.Wishes);
        var trial = new Trial(plan, demand, Games);
        // If no number of steps reaches the aim, Patience stands in; short levels are raised to
        // FewestSteps.
        int steps = Math.Max(Terms.FewestSteps, trial.StepsFor(aim) ?? Trial.Patience);

        // Plays with the steps already settled, so only the player's care or the items' strength
        // differs from the main trial.
        double With(double? carelessness = null, double strength = 1) =>
            new Trial(plan, demand, OtherGames, strength, carelessness, steps).ShareWon(steps);

        double won = trial.ShareWon(steps);
        notes = $"{steps} steps, {won:P0}";
        string wishes = string.Join(' ', terms.Wishes.Where(wish => wish > 0));
        return $"{steps,5} | {terms.PieceSteps,11} | {wishes,-11} | {won * 100,3:0} % ({aim * 100:0} %)"
            + $" | {trial.LostPieces(steps) * 100,3:0}, {trial.LostWishes(steps) * 100,3:0} ({row.Decides}) ".PadRight(25)
            + $"| {With(carelessness: 0) * 100,7:0} | {With(Game.RandomMoves) * 100,6:0} "
            + $"| {With(strength: .5) * 100:0}, {With(strength: 2) * 100:0} | {LastCells.Find(plan, demand, steps)}";
    }
}
