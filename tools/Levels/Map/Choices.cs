using Economy;
using MatchBoard;

namespace Levels;

/// <summary>
/// Finds boards that leave a player nothing to choose, or whose end depends on how the pieces fall.
/// </summary>
internal sealed class Choices(Content content)
{
    private const int Games = 60, Beginning = 10, Few = 2;

    private readonly LevelTables tables = new(content);

    public void Print(int from, int to)
    {
        var demands = Enumerable.Range(from, to - from + 1).Select(level => Demand.For(tables, level)).ToList();
        string[] lines = new string[demands.Count];
        var cores = new ParallelOptions { MaxDegreeOfParallelism = 4 };
        Parallel.For(0, lines.Length, cores, place => lines[place] = Measure(from + place, demands[place]));
        Console.WriteLine("level | steps | choices in the first ten moves | moves with at most two | empty cells then "
            + "| quick games need | slow ones | moves that clear no obstacle asked for | moves that bring nothing nearer "
            + "| won games that end with sweets | moves without the obstacles then | bees a game | of these to what nobody wants "
            + "| games that get stuck and are shuffled");
        Console.WriteLine(string.Join('\n', lines));
    }

    private string Measure(int level, Demand demand)
    {
        int steps = (int)tables.Rows[level - 1].Number("step");
        var plan = new LevelPlan(MapBoards.Read(level));
        List<int> counts = [], needed = [];
        int blind = 0, idle = 0, moves = 0, empty = 0;
        var ends = new Ending();
        var watch = new Watch();
        for (int game = 0; game < Games; game++)
        {
            int last = -1;
            var before = new Ahead(0, 0, 0);
            int seed = (level * 1000) + game;
            var start = demand.Start(plan, Trial.Patience, [0, 0, 0], seed, listener: watch);
            watch.Begin(start, steps);
            var played = Game.Play(start, seed, note: board =>
            {
                int made = board.startStep - board.Step;
                if (made == last || !board.TakesMoves || made >= steps)
                    return;

                last = made;
                var now = Ahead.Of(board);
                if (made > 0)
                {
                    moves++;
                    blind += now.Obstacles == before.Obstacles && now.Obstacles > 0 ? 1 : 0;
                    idle += now == before ? 1 : 0;
                }

                before = now;
                if (made >= Beginning)
                    return;

                counts.Add(board.Moves.Possible().Count(move => !move.IsTap));
                empty += Cell.All.Count(at => board.Grid[at].Piece == null);
            });
            needed.Add(Math.Min(played.Steps, Trial.Patience));
            if (played.Steps <= steps)
                ends.Count(played);
        }

        needed.Sort();
        return $"{level} | {steps} | {counts.Average():F1} | {counts.Count(count => count <= Few) / (double)counts.Count:P0} "
            + $"| {empty / (double)counts.Count:F1} | {needed[Games / 10]} | {needed[Games * 9 / 10]} "
            + $"| {blind / (double)Math.Max(1, moves):P0} | {idle / (double)Math.Max(1, moves):P0} | {ends} | {watch.ToString(Games)}";
    }

    /// <summary>What lies ahead of the player until the level is won.</summary>
    /// <param name="Obstacles">Those that are asked for and still to clear.</param>
    /// <param name="Sweets">Those that the guest still wants.</param>
    /// <param name="Work">The layers of such obstacles, and the rows that drops still have to fall.</param>
    private readonly record struct Ahead(int Obstacles, long Sweets, int Work)
    {
        public static Ahead Of(Board board) => new(
            board.Goals.need2count.Sum(left => Math.Max(0, left)),
            board.Goals.need.Sum(left => Math.Max(0, left)),
            board.Grid.Pieces.Where(piece => board.Goals.AskFor(piece.Kind))
                .Sum(piece => piece.Kind == PieceKind.Drop ? piece.y : piece.layerDel));
    }

    /// <summary>
    /// How won games end. What a board is about are its obstacles, so its idea is over where only sweets are left to gather.
    /// </summary>
    private sealed class Ending
    {
        private int games, withSweets, movesAfter;

        public void Count(Game won)
        {
            games++;
            if (won.WishSteps <= won.PieceSteps)
                return;

            withSweets++;
            movesAfter += won.WishSteps - won.PieceSteps;
        }

        public override string ToString() =>
            $"{withSweets / (double)Math.Max(1, games):P0} | {movesAfter / (double)Math.Max(1, withSweets):F1}";
    }

    /// <summary>
    /// Where bees fly, and which games come to a board without a move. Bees choose by chance among all that hinders, so a board that asks
    /// for little of that sends them astray.
    /// </summary>
    private sealed class Watch : BoardListener
    {
        private int flights, astray, shuffled, steps;
        private bool isShuffled;
        private Board? board;

        /// <param name="given">The steps that the level gives. What comes later no player sees.</param>
        public void Begin(Board started, int given)
        {
            board = started;
            steps = given;
            isShuffled = false;
        }

        public override void Shuffled(bool isStart)
        {
            if (isStart || isShuffled || board is not { Result: null } || board.Goals.AreMet || board.startStep - board.Step >= steps)
                return;

            isShuffled = true;
            shuffled++;
        }

        public override void FlyerAimed(KAni flyer, int carried, Cell target, float time)
        {
            if (carried != Codes.Flyer || board is not { Result: null } || board.Goals.AreMet)
                return;

            flights++;
            astray += IsWanted(board, target) ? 0 : 1;
        }

        public string ToString(int games) => $"{flights / (double)games:F1} | {astray / (double)Math.Max(1, flights):P0} "
            + $"| {shuffled / (double)games:P0}";

        private static bool IsWanted(Board board, Cell target)
        {
            var cell = board.Grid[target];
            if (cell.honey > 0)
                return board.Goals.Left(Codes.Honey) > 0;
            if (cell.iceDel > cell.ice)
                return board.Goals.Left(Codes.Ice) > 0;

            return cell.Piece is not { type: >= Codes.FirstObstacle } piece || board.Goals.AskFor(board.Grid.AnchorOf(piece).Kind);
        }
    }
}
