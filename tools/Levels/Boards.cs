using System.Collections.Concurrent;
using Economy;
using MatchBoard;

namespace Levels;

/// <summary>
/// Writes the boards of the master sheet, and settles wishes, steps and stars in the level map's tables by playing each. The boards of the
/// first lessons are made by hand and always stay.
/// </summary>
internal sealed class Boards(Content content, MasterSheet sheet)
{
    private const double ShareOfElite = .55;
    private const int Glance = 24, ShortestElite = 10, LongestElite = 26;
    private const string Elite = "ChallengeScene/Config/EliteLevel";

    private readonly ConcurrentBag<string> faults = [];

    /// <summary>Works on some levels, or on all, and on the hard levels of the clubs that use the same boards.</summary>
    /// <returns>False when some levels can't be written, which are named then. The content stays as it is.</returns>
    public bool Write(IReadOnlyCollection<int> some)
    {
        var check = new SheetCheck(sheet);
        if (!Announce(check.Faults))
            return false;

        var tables = new LevelTables(content);
        var wishes = new GuestWishes(content);
        List<int> levels = some.Count > 0 ? [.. some] : [.. Enumerable.Range(1, tables.Rows.Count)];
        var figures = InParallel([.. levels.Select(level =>
            Prepare(tables, sheet[level]!, new LevelPlan(check.Boards[level]), wishes))]);
        if (!Announce(faults.Order()))
            return false;

        foreach (var (level, board) in check.Boards.Where(board => levels.Contains(board.Key)))
            content.WriteRecord($"MatchLevel/{level}", board);

        tables.Save();
        var report = new Report();
        foreach (var (level, one) in levels.Zip(figures))
            report.Note(level, one);

        var clubs = WriteElite(levels, tables.Rows.Count, wishes);
        if (levels.Count == tables.Rows.Count)
            report.NoteClubs(clubs);

        report.Write();
        return Announce(faults);
    }

    private static bool Announce(IEnumerable<string> faults)
    {
        bool isSound = true;
        foreach (string fault in faults)
        {
            Console.Error.WriteLine(fault);
            isSound = false;
        }

        return isSound;
    }

    private Figures[] InParallel(List<Func<Figures>> settle)
    {
        var figures = new Figures[settle.Count];
        var cores = new ParallelOptions { MaxDegreeOfParallelism = Math.Min(4, Environment.ProcessorCount) };
        Parallel.For(0, settle.Count, cores, place =>
        {
            try
            {
                figures[place] = settle[place]();
            }
            catch (FormatException fault)
            {
                faults.Add(fault.Message);
            }
        });
        return figures;
    }

    /// <summary>Looks up the player's items, which only one thread may do, and leaves the games for later.</summary>
    private static Func<Figures> Prepare(LevelTables tables, SheetRow idea, LevelPlan plan, GuestWishes wishes)
    {
        var row = tables.Rows[idea.Level - 1];
        int[] colours = GuestWishes.ColoursOf(idea.Level, plan.Goals.Length);
        string[] names = wishes.NamesFor(idea.Level, tables.ShopLevelOf(idea.Level), NamesOf(row), colours);
        foreach (var (slot, name) in names.Index())
            row.Members[$"Label{slot + 1}"] = name;

        long[] worth = LevelSettler.WorthOf(names, tables.PlayersLevelAt(idea.Level));
        double share = Difficulty.ShareToWin(idea.Level, idea.Hardness);
        return () =>
        {
            var figures = LevelSettler.Settle(row, plan, colours, worth, share, idea.Decides, idea.Level <= Difficulty.FirstLevels);
            Console.WriteLine(
                $"level {idea.Level}: {figures.Steps} steps, won {figures.Won:P0}, {figures.LostWishes:P0} of the lost lack a wish");
            return figures;
        };
    }

    /// <summary>Settles the hard levels of the clubs that use one of these boards.</summary>
    private Figures[] WriteElite(List<int> levels, int boards, GuestWishes wishes)
    {
        var elite = content.Read(Elite);
        var affected = elite.FindAll(row => levels.Contains((int)row.Number("Level")));
        foreach (var row in affected)
            row.Members["Label3"] = wishes.OrCommon(row.Text("Label3"), (int)row.Number("ShopLevel"), (int)row.Number("id"));

        var figures = InParallel([.. affected.Select(row => PrepareElite(row, boards))]);
        content.Write(Elite, elite.Select(row => row.Members));
        return figures;
    }

    private static string[] NamesOf(Row row) => [row.Text("Label1"), row.Text("Label2"), row.Text("Label3")];

    /// <summary>
    /// The hard levels of the clubs use boards of the map: from the given one on, the first that explains nothing and is neither too long
    /// nor too short.
    /// </summary>
    private static Func<Figures> PrepareElite(Row row, int boards)
    {
        int[] colours = GuestWishes.ColoursOf(level: 1, goals: 0);
        long[] worth = LevelSettler.WorthOf(NamesOf(row), (int)row.Number("ShopLevel"));
        return () =>
        {
            for (int turn = 0; turn < boards; turn++)
            {
                int level = (((int)row.Number("Level") + turn - 1) % boards) + 1;
                if (level <= Difficulty.FirstLevels || Lesson.Introductions.ContainsKey(level))
                    continue;

                var plan = new LevelPlan(MapBoards.Read(level));
                if (plan.Goals.Length == 0 || Terms.PieceStepsOf(plan, colours, Glance) is < ShortestElite or > LongestElite)
                    continue;

                row.Members["Level"] = level;
                return LevelSettler.Settle(row, plan, colours, worth, ShareOfElite, Decides.Both, isFirst: false);
            }

            throw new FormatException($"No board fits the hard level {row.Text("id")}.");
        };
    }
}
