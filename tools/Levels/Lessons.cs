namespace Levels;

/// <summary>
/// The boards of levels 1 to 5. There the game names each move and what it makes, so the board must give just that: the pieces, and
/// those that fall in after each move, are chosen one lesson step after the other.
/// </summary>
internal static class Lessons
{
    private const int Colours = 5, Proofs = 100;

    /// <summary>
    /// A move, the special piece that lies in a cell once all rests, and the cells that must hold one colour before it.
    /// </summary>
    private sealed record Step(string Move, int Makes = 0, string At = "", string Same = "");

    private static readonly Step[][] plans =
    [
        [new("54 44", Same: "54 43 45")],
        [
            new("45 44", Pieces.ColumnClearer, "44", "45 24 34 54"), new("44 34"),
            new("35 45", Pieces.RowClearer, "44", "35 44 46 47"), new("44 44"),
        ],
        [
            new("64 54", Pieces.Bomb, "54", "64 55 56 44 34"), new("54 44"),
            new("47 46", Pieces.Bomb, "44", "47 45 44 36 56"), new("44 44"),
        ],
        [
            new("55 45", Pieces.Bee, "44", "55 35 34 44"), new("44 34"),
            new("54 53", Pieces.Bee, "52", "54 63 52 62"), new("52 52"),
        ],
        [new("45 44", Pieces.Rainbow, "44", "45 24 34 54 64"), new("44 54")],
    ];

    /// <summary>Later steps that use pieces which lie there from the start, where these pieces lie then.</summary>
    private static readonly string[] early = ["", "35 46 47", "", "54 63 52 62", ""];

    public static LevelFile Find(int level, int[] wishes)
    {
        for (var seed = 1; seed < 200_000; seed++)
            if (Compose(level, wishes, new Random(seed)) is { } file && Proves(file, level, wishes))
                return file with { seed = seed.ToString() };
        throw new InvalidOperationException($"No board teaches level {level}.");
    }

    private static LevelFile? Compose(int level, int[] wishes, Random random)
    {
        var steps = plans[level - 1];
        var heads = Enumerable.Range(0, Board.Size).Select(_ => new List<int>()).ToArray();
        var file = new LevelFile(level.ToString(), "1", string.Join(',', Enumerable.Repeat(Pieces.Open, Board.Count)), "",
            "0#" + string.Join('#', Enumerable.Range(0, Colours)));
        for (var step = 0; step <= steps.Length; step++)
        {
            var board = new Board(file, wishes, random) { IsDraft = true };
            for (var done = 0; done < step; done++)
                if (!Take(board, steps[done])) return null;
            string[] groups = [step < steps.Length ? steps[step].Same : "", step == 0 ? early[level - 1] : ""];
            var open = Enumerable.Range(0, Board.Count).Where(cell => board.TypeAt(cell) == Pieces.Open).ToList();
            if (!Fill(board, open, groups, level == 4, random)) return null;
            if (step == 0) file = file with { maps = string.Join(',', Enumerable.Range(0, Board.Count).Select(board.TypeAt)) };
            else foreach (var cell in open) heads[cell % Board.Size].Add(board.TypeAt(cell));
            file = file with { newKlist = string.Join('#', heads.Select(head => string.Join(',', head))) };
        }
        return file;
    }

    private static bool Take(Board board, Step step)
    {
        var cells = Cells(step.Move);
        if (!board.Play(cells[0], cells[1])) return false;
        board.Settle();
        return step.Makes == 0 || board.TypeAt(Cells(step.At)[0]) == step.Makes;
    }

    /// <summary>Chooses the open pieces so that each group has one colour and no line is ready.</summary>
    private static bool Fill(Board board, List<int> open, string[] groups, bool firstAtTheSides, Random random)
    {
        var used = new HashSet<int>();
        foreach (var group in groups.Where(group => group.Length > 0).Select(Cells))
        {
            var given = group.Select(board.TypeAt).Where(type => type != Pieces.Open).Distinct().ToList();
            var free = Enumerable.Range(1, Colours - 1).Where(colour => !used.Contains(colour)).ToArray();
            if (given.Count > 1 || free.Length == 0) return false;
            var colour = given.Count == 1 ? given[0] : free[random.Next(free.Length)];
            used.Add(colour);
            foreach (var cell in group) board.Choose(cell, colour);
        }
        foreach (var cell in open.Where(cell => board.TypeAt(cell) == Pieces.Open))
        {
            // flyers seek the first colour there, so it lies where the lesson goes on undisturbed
            var least = firstAtTheSides && cell % Board.Size is > 0 and < Board.Size - 1 ? 1 : 0;
            var colours = Enumerable.Range(least, Colours - least).ToArray();
            random.Shuffle(colours);
            if (!colours.Any(colour => IsCalm(board, cell, colour))) return false;
        }
        return Enumerable.Range(0, Board.Count).All(cell => board.Match(cell).Count < 3);
    }

    private static bool IsCalm(Board board, int cell, int colour)
    {
        board.Choose(cell, colour);
        return board.Match(cell).Count < 3;
    }

    /// <summary>Plays the lesson with many turns of luck: each step must make its piece, and nothing else.</summary>
    private static bool Proves(LevelFile file, int level, int[] wishes) => Enumerable.Range(0, Proofs).All(seed =>
    {
        var board = new Board(file, wishes, new Random(seed));
        return plans[level - 1].All(step => !board.Won && Take(board, step)) && (board.Cascades == 0 || level == 4);
    });

    /// <summary>Cells by column and row: "54" is column 5, row 4.</summary>
    private static int[] Cells(string text) => [.. text.Split(' ').Select(cell => Board.At(cell[0] - '0', cell[1] - '0'))];
}
