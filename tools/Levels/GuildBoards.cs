using Economy;
using MatchBoard;

namespace Levels;

/// <summary>
/// Writes the boards of the guild's weeks, and what a play of them gathers on average, by which the server's neighbours go.
/// </summary>
internal sealed class GuildBoards(Content content, MasterSheet sheet)
{
    private const string Table = "Dialog/Config/MatchLevel", Weeks = "Server/GuildMatches";
    private const int Games = 100, Endless = 999_999;

    public bool Write()
    {
        var check = new SheetCheck(sheet);
        var plays = content.Read(Table);
        var faults = check.Faults.ToList();
        faults.AddRange(plays.Where(play => !check.Boards.ContainsKey((int)play.Number("Level")))
            .Select(play => $"the sheet has no board for the guild's level {play.Text("Level")}"));
        faults.ForEach(Console.Error.WriteLine);
        if (faults.Count > 0)
            return false;

        var weeks = content.Read(Weeks);
        foreach (var week in weeks)
        {
            int[] levels = [.. week.Members["Boards"]!.AsArray().Select(level => (int)level!)];
            foreach (int level in levels)
                content.WriteRecord($"MatchLevel/{level}", check.Boards[level]);

            week.Members["Harvest"] = (int)levels.Average(level => HarvestOf(
                new LevelPlan(check.Boards[level]), (int)plays.Find(play => play.Number("Level") == level)!.Number("step")));
            Console.WriteLine($"week {week.Text("Number")}: {week.Text("Harvest")} in a play");
        }

        content.Write(Weeks, weeks.Select(week => week.Members));
        return true;
    }

    private static double HarvestOf(LevelPlan plan, int steps) => Enumerable.Range(1, Games).Average(seed =>
    {
        var board = new Board(plan, new BoardSetup
        {
            Mode = BoardMode.Harvest, Steps = steps, Amounts = [Endless, 0, Endless, 0, Endless, 0], TargetId = plan.Goals[0].Code,
        });
        board.Start([1, 1, 1, 1, 1, 1], seed);
        new AutoPlayer(board, seed).PlayOut();
        return board.Goals.TargetSum;
    });
}
