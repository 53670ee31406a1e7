using Economy;
using Engine;
using GameScene;

namespace Levels;

/// <summary>A board with what its visitors want, how many steps each of them waits, and how many of these steps cost more.</summary>
internal sealed record DayPlan(LevelMapData Board, Wish[] Wishes, int[] Waiting, int[] Costly)
{
    private const int FirstDayWithCats = 2;

    /// <summary>
    /// One of the hall's days as players have it. Everybody has a cat from the start that lets each visitor wait a step longer than the
    /// table says.
    /// </summary>
    public static DayPlan Read(Content content, int day)
    {
        var board = ObjectJson.Read<LevelMapData>(File.ReadAllText(Path.Combine(Content.Find(), $"Config/Level/Map/{day}.json")))!;
        var visitors = content.Read($"Config/Level/Visitor/{day}");
        Wish[] wishes = [.. visitors.Select(visitor => new Wish(visitor.Text("zodiziKind"), (int)visitor.Number("zodiziLevel")))];
        int stepsOfCat = day >= FirstDayWithCats ? 1 : 0;
        return new DayPlan(board, wishes, [.. Numbers("waitingTime").Select(steps => steps + stepsOfCat)], Numbers("tipStep"));

        int[] Numbers(string column) => [.. visitors.Select(visitor => (int)visitor.Number(column))];
    }

    /// <param name="games">The steps that the visitors' drinks took, game by game.</param>
    public double ShareWon(List<List<int>> games) => ShareWon(games, Waiting);

    /// <summary>The share of games in which each visitor was served within the steps that they wait.</summary>
    public static double ShareWon(List<List<int>> games, int[] waiting) => (double)games.Count(game => game.Count == waiting.Length
        && game.Zip(waiting).All(visitor => visitor.First <= visitor.Second)) / games.Count;

    /// <summary>How often a drink took no step, among those of all visitors but the first.</summary>
    public static double ShareReady(List<List<int>> games)
    {
        var later = games.SelectMany(game => game.Skip(1)).ToList();
        return later.Count == 0 ? 0 : (double)later.Count(steps => steps == 0) / later.Count;
    }

    /// <summary>The steps that each visitor takes in an ordinary one of these games.</summary>
    public int[] Needed(List<List<int>> games) => [.. Waiting.Select((steps, visitor) =>
    {
        int[] taken = HexTrial.StepsTaken(games, visitor);
        return taken.Length == 0 ? steps : taken[taken.Length / 2];
    })];
}
