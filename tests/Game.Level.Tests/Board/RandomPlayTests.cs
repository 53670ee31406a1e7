/*
 * Tests the rules of the match board on the game's real level files. Some tests only read the
 * level plans and compare them with what the lessons explain; others build a Board, start it with
 * a seed and tick it until it rests. Play is the broadest: an AutoPlayer and a seeded Random act
 * on the board, Soundness checks it at each rest, and at the end a Ledger of collected colours is
 * held against the goals. As the seeds come from level and round, a failure that names its seed
 * can be repeated.
 */
using MatchBoard;

namespace Game.Level.Tests.Match;

/// <summary>Plays all boards of the game at random, without a view. BOARD_ROUNDS=50 makes a soak of it.</summary>
public sealed class RandomPlayTests
{
    private const int Steps = 14;
    private const int LastOfMap = 420;

    /// <summary>
    /// A missing or unreadable variable gives 1; a number is taken as it stands, so 0 would play
    /// nothing.
    /// </summary>
    public static int Rounds => int.TryParse(Environment.GetEnvironmentVariable("BOARD_ROUNDS"), out int rounds) ? rounds : 1;

    /// <summary>
    /// The file names themselves are the level numbers, so a file with another name in that folder
    /// makes the parse throw.
    /// </summary>
    public static IEnumerable<int> Levels =>
        GameContent.Index.List("MatchLevel", Engine.ContentKind.Text).Select(path => int.Parse(Path.GetFileName(path)));

    [Fact]
    public void Every_board_comes_to_rest_sound_and_its_counts_add_up_however_hastily_it_is_played()
    {
        // The first levels, one for each script, follow a fixed lesson and are played by their own
        // test below.
        foreach (int level in Levels.Where(level => level > Lesson.Scripts.Count))
        {
            var plan = LevelFiles.Read(GameContent.Index, level, out string fault);
            Assert.True(plan != null, $"{level}: {fault}");
            // Levels from 900 on get 40 games for each round. Level 901 in round 39 plays with
            // seed 901039.
            for (int round = 0; round < Rounds * (level >= 900 ? 40 : 1); round++)
                Play(plan, (level * 1000) + round);
        }
    }

    [Fact]
    public void No_cell_stays_empty_beneath_a_large_obstacle()
    {
        foreach (int level in Levels)
        {
            var shut = ShutCells.Of(LevelFiles.Read(GameContent.Index, level, out _)!);
            Assert.True(shut.Count == 0, $"Level {level}: nothing can fall into {string.Join(", ", shut)}");
        }
    }

    /// <summary>
    /// Else a special piece would have to go off before the player could bring it anywhere. Chance may have it so once in a long while.
    /// </summary>
    [Fact]
    public void Every_board_begins_with_a_match()
    {
        int rounds = Rounds * 4;
        foreach (int level in Levels.Where(level => level < 900))
        {
            var plan = LevelFiles.Read(GameContent.Index, level, out _)!;
            int without = Enumerable.Range(0, rounds).Count(round => !BeginsWithMatch(plan, (level * 1000) + round));
            // Whole division: with the usual 4 games none may begin without a match, with 200
            // games 5 may.
            Assert.True(without <= rounds / 40, $"Level {level} began without a match in {without} of {rounds} games");
        }
    }

    [Fact]
    public void An_obstacle_is_explained_before_the_player_needs_it()
    {
        var known = new HashSet<PieceKind>();
        // The order matters, as known grows from level to level; a kind explained in a level
        // already counts on that level's own board.
        foreach (int level in Levels.Where(level => level <= LastOfMap).Order())
        {
            int explained = Lesson.ExplainedIn(level);
            known.Add(explained == Codes.IceShaver ? PieceKind.IceShaver : Codes.KindOf(explained));
            var plan = LevelFiles.Read(GameContent.Index, level, out _)!;
            // Relies on the order of PieceKind: kinds before Chocolate are dropped and need no
            // explanation.
            var there = Cell.All.Select(at => Codes.KindOf(plan.Cells[at.X, at.Y].Value ?? 0)).Where(kind => kind >= PieceKind.Chocolate);
            var unknown = there.Except([PieceKind.Blank, PieceKind.Blocker, PieceKind.Part, .. known]);
            Assert.Empty(unknown.Select(kind => $"Level {level} doesn't explain {kind}"));
        }
    }

    [Fact]
    public void What_a_level_explains_stands_on_its_board()
    {
        foreach (int level in Levels.Where(level => level <= LastOfMap && Lesson.ExplainedIn(level) > 0))
        {
            int explained = Lesson.ExplainedIn(level);
            var plan = LevelFiles.Read(GameContent.Index, level, out _)!;
            Assert.True(Cell.All.Select(at => plan.Cells[at.X, at.Y]).Any(cell => Shows(cell, explained)),
                $"Level {level} explains {explained}, which its board lacks");
        }

        // Ice and honey are marks of the cell beside its value, so they are read from their own
        // fields; other codes are compared by kind.
        static bool Shows(CellPlan cell, int code) => code switch
        {
            Codes.Ice => cell.Ice > 0,
            Codes.Honey => cell.Honey,
            Codes.IceShaver => Codes.KindOf(cell.Value ?? 0) == PieceKind.IceShaver,
            _ => Codes.KindOf(cell.Value ?? 0) == Codes.KindOf(code),
        };
    }

    [Fact]
    public void The_lessons_go_as_they_are_written_whatever_the_items_are_worth()
    {
        foreach (var (place, script) in Lesson.Scripts.Index())
        {
            // Different amounts must not end or disturb a lesson, whose moves are fixed.
            foreach (long pieces in (long[])[12, 20, 500])
            {
                var board = new Board(LevelFiles.Read(GameContent.Index, place + 1, out _)!,
                    Table.Setup with { Amounts = [pieces, 0, pieces, 0, pieces, 0] });
                board.Start([1, 1, 1, 1, 1, 1], 1);

                foreach (var move in script)
                {
                    while (!board.IsAtRest)
                        board.Tick();

                    // Expected is only compared once the board rests, since the lesson has to have
                    // come to its next move by then.
                    Assert.True(board.Lesson.Expected == move, $"Level {place + 1} with {pieces} pieces doesn't come to {move}");
                    // While the lesson waits for its move, a swap with the next cell along y must
                    // be refused in columns 0 to 2.
                    Assert.DoesNotContain(Cell.All, at => at.X < 3 && board.Moves.Change(at, at.Plus(0, 1)));
                    Assert.True(board.Moves.Make(move));
                }

                while (!board.IsAtRest)
                    board.Tick();

                Assert.False(board.Lesson.isGuide);
            }
        }
    }

    [Fact]
    public void Refills_that_repeat_their_neighbours_match_more_and_those_that_avoid_them_less()
    {
        var plan = LevelFiles.Read(GameContent.Index, 8, out _)!;

        // Both variants of a comparison play the same 30 seeds, for the board and for the player,
        // which leaves the refill flags as the difference.
        long Score(bool repeats, bool avoids) => Enumerable.Range(1, 30).Sum(seed =>
        {
            var board = new Board(plan, Table.Setup with { Steps = Steps });
            board.Refills.YouHua = repeats;
            board.Refills.YouHua_F = avoids;
            board.Start([Table.Worth, 1, Table.Worth, 1, Table.Worth, 1], seed);
            return new AutoPlayer(board, seed).PlayOut().Score;
        });

        // The plain score must lie at least a tenth from both: if it is 1100, avoiding may reach
        // 1000 at most and repeating must reach 1210.
        Assert.InRange(Score(false, false), Score(false, true) * 1.1, Score(true, false) / 1.1);
    }

    private static bool BeginsWithMatch(LevelPlan plan, int seed)
    {
        var board = new Board(plan, Table.Setup);
        board.Start([1, 1, 1, 1, 1, 1], seed);
        while (!board.IsAtRest)
            board.Tick();

        // Read after the board has come to rest, so this is what the player first sees. Only a
        // coloured cell with a swap counts, not a special piece that could go off.
        int[,] disk = board.match3cal.SetTypeOnDisk();
        var swaps = new SwapFinder(disk);
        return Cell.All.Any(at => Codes.IsColour(disk[at.X, at.Y]) && swaps.HasSwap(at));
    }

    private static void Play(LevelPlan plan, int seed)
    {
        var ledger = new Ledger();
        var random = new Random(seed);
        var board = new Board(plan, Table.Setup with { Steps = Steps }, ledger);
        board.Start([Table.Worth, 1, Table.Worth, 1, Table.Worth, 1], seed);
        var player = new AutoPlayer(board, seed);
        // Runs on after the last step until the board rests, so that the final falls are counted
        // as well. hurry is the number of moves still allowed while pieces are moving.
        for (int tick = 0, hurry = 0; board.Step > 0 || !board.IsAtRest; tick++)
        {
            Assert.True(tick < 20_000, $"Seed {seed} doesn't come to rest");
            board.Tick();
            board.Lesson.Dismiss();

            if (board.IsAtRest)
            {
                Soundness.Check(board, $"seed {seed}");
                // Gives 0 to 3 hasty moves until the next rest.
                hurry = random.Next(4);

                // At about one rest in four, effects with a code from 31 to 35 are added in place
                // of a move; the upper bound 36 is exclusive.
                if (board.Step > 0 && random.Next(4) == 0)
                    board.AddStartEffects(random.Next(31, 36));
                else
                    player.TryMove();
            }
            else if (hurry > 0 && random.Next(12) == 0 && player.Choose() is { } move && board.Moves.Make(move))
            {
                // Only a move that the board accepted is used up; a refused one leaves the
                // allowance as it was.
                hurry--;
            }
        }

        Soundness.Check(board, $"seed {seed}");
        // The even places are the wanted colours, matching the places that got Table.Worth at the
        // start; the odd ones were given 1.
        int[] wanted = [ledger.Colours[0], ledger.Colours[2], ledger.Colours[4]];
        Assert.Equal(wanted.Sum() * Table.Worth, board.Goals.Score);
        // Need counts down in pieces from 1000: after 37 collected pieces, 963 must be left.
        Assert.Equal(wanted.Select(count => 1000L - count), [board.Goals.need[0], board.Goals.need[2], board.Goals.need[4]]);
        CheckGoals(board, seed);
    }

    /// <summary>What is still asked for must still be there, or be able to come.</summary>
    private static void CheckGoals(Board board, int seed)
    {
        foreach (var (goal, (code, _)) in board.Plan.Goals.Index())
        {
            int Count(int low, int high) => board.Grid.Pieces.Count(piece => piece.type >= low && piece.type <= high);

            // Counts what the board still holds in the goal's own unit. For ice, a piece of 1041
            // to 1049 stands for 16 and one of 131 to 139 for 9, so 5 iced cells with one of each
            // make 30. A jar or hat on the board covers whatever is left; without a hat, the
            // rabbit candies count. A code with no case of its own counts its whole group of ten,
            // 57 as 50 to 59.
            int left = board.Goals.need2count[goal], there = code switch
            {
                Codes.Ice => Cell.All.Count(at => board.Grid[at].ice > 0) + (16 * Count(1041, 1049)) + (9 * Count(131, 139)),
                Codes.Honey => Cell.All.Count(at => board.Grid[at].honey > 0),
                Codes.BeanJar or Codes.Hat when Count(code, code) > 0 => left,
                Codes.Hat => Count(Codes.RabbitCandy, Codes.RabbitCandy),
                Codes.Drop or Codes.Marshmallow or Codes.Cabinet => Count(code, code),
                Codes.StorageBox => Count(1001, 1019),
                Codes.IceShaver => Count(1051, 1089),
                _ => Count(code / 10 * 10, (code / 10 * 10) + 9),
            };
            // Pieces yet to be made count only if the level's pool holds a value of the same group
            // of ten, and an overdrawn count is taken as 0.
            int toCome = board.Plan.Pool.Any(value => value / 10 == code / 10) ? Math.Max(0, board.Goals.need2make[goal]) : 0;
            Assert.True(left <= there + toCome, $"Seed {seed}: {left} of {code} are wanted, but only {there} + {toCome} can be had");
        }
    }
}
