/*
 * Plays small boards through the match-three rules without a view and checks what is left. A Table
 * builds the board from a string, a move goes in through Swap, Tap, Fire or Change, and the test
 * then reads pieces, goals and steps, or what a Ledger noted as the board's listener. Tests that
 * call the board directly tick or settle it themselves before they look. The class has no fields,
 * so no test depends on another. A few cases go straight to the level plan, the shortfall estimate
 * or the tile joins.
 */
using MatchBoard;

namespace Game.Level.Tests.Match;

/// <summary>
/// Boards are written top row first, so the last row is y = 0: in "2 3 0 4 / 0 0 1 0" cell (2, 1)
/// holds the 0 and (2, 0) the 1. The token of a plain piece is not its type: 0 becomes type 1, 1
/// type 13, 2 type 25 and 3 type 2. A leading M puts honey on the piece, and each * a layer of ice.
/// </summary>
public sealed class RulesTests
{
    /// <summary>
    /// The swaps make, in turn, a row of three, a row of four, a column of four, a square, a corner
    /// of two threes and a row of five. A -1 stands for no special piece.
    /// </summary>
    [Theory]
    [InlineData("0 0 1 0", 3, 0, 2, 0, -1)]
    [InlineData("2 3 0 4 / 0 0 1 0", 2, 1, 2, 0, Codes.ColumnClearer)]
    [InlineData("0 2 / 0 3 / 1 0 / 0 2", 1, 1, 0, 1, Codes.RowClearer)]
    [InlineData("0 1 0 / 0 0 2", 2, 1, 1, 1, Codes.Flyer)]
    [InlineData("2 0 3 4 / 3 0 4 2 / 0 1 0 0", 0, 0, 1, 0, Codes.Bomb)]
    [InlineData("2 3 0 4 2 / 0 0 1 0 0", 2, 1, 2, 0, Codes.ColourBomb)]
    public void The_shape_of_a_match_decides_what_it_leaves(string rows, int x, int y, int toX, int toY, int special)
    {
        var table = new Table(rows);
        // Counted before the swap, while the pieces are still there; each row is laid out so that
        // all its 0 tokens end up in the match.
        int matched = table.Board.Grid.Pieces.Count(piece => piece.type == 1);

        Assert.True(table.Swap(x, y, toX, toY));

        // Special pieces in the last column are not counted, only those the match can have made.
        Assert.Equal(special < 0 ? [] : [special], table.Board.Grid.Pieces.Where(piece => piece.isEffect && piece.x < 8)
            .Select(piece => piece.type));
        Assert.Equal(19, table.Board.Step);
        Assert.Equal(matched * Table.Worth, table.Board.Goals.Score);
        Assert.Equal(1000 - matched, table.Board.Goals.need[0]);
    }

    /// <summary>
    /// The reasons differ: no match arises, the obstacle 61 will not move, honey holds the dragged
    /// piece, honey breaks the run, and even a colour bomb cannot be swapped with a 71.
    /// </summary>
    [Theory]
    [InlineData("0 0 2 1")]
    [InlineData("0 0 61 0")]
    [InlineData("0 0 1 M0")]
    [InlineData("0 M0 1 0")]
    [InlineData("0 1 34 71")]
    public void A_swap_that_does_nothing_costs_nothing(string rows)
    {
        var table = new Table(rows);
        int left = table[2, 0].type;
        int right = table[3, 0].type;

        Assert.False(table.Swap(3, 0, 2, 0));

        Assert.Equal(20, table.Board.Step);
        Assert.Equal(left, table[2, 0].type);
        Assert.Equal(right, table[3, 0].type);
    }

    /// <summary>
    /// The piece at (0, 1) is imagined in (0, 0). In the first row that would give 0 M0 0, a match
    /// but for the honey at (1, 0); in the third only two would lie side by side, so no honey is to
    /// blame.
    /// </summary>
    [Theory]
    [InlineData("0 . / 2 M0 0", 1, 0)]
    [InlineData("0 0 / 2 M0 M0", 1, 0, 2, 0)]
    [InlineData("0 M0 . / 2 0 3")]
    [InlineData("M0 / 0 / 2")]
    [InlineData("0 / 2 M0 3")]
    [InlineData("71 / 2 M71 71")]
    public void Honey_is_blamed_only_for_a_match_that_it_alone_prevents(string rows, params int[] spoiling)
    {
        var table = new Table(rows);

        var found = StickyCells.Spoiling(table.Board.Grid, table[0, 1].Piece!, new Cell(0, 0));

        // Attributes cannot hold cells, so the numbers come flat and are paired here: 1, 0, 2, 0
        // means (1, 0) and (2, 0). Without numbers, nothing may be found.
        Assert.Equal(spoiling.Chunk(2).Select(at => new Cell(at[0], at[1])), found);
    }

    /// <summary>
    /// The counts fit a board of 9 by 9: a line takes 9, a row and a column 9 + 9 - 1 = 17, three
    /// of each 27 + 27 - 9 = 45, and the bomb 5 by 5.
    /// </summary>
    [Theory]
    [InlineData("31", ".", 9)]
    [InlineData("35", ".", 9)]
    [InlineData("33", ".", 25)]
    [InlineData("31", "35", 17)]
    [InlineData("33", "31", 45)]
    [InlineData("33", "33", 81)]
    [InlineData("34", "34", 81)]
    public void Special_pieces_clear_their_reach_around_the_cell_they_were_dragged_to(string dragged, string other, int cells)
    {
        var ledger = new Ledger();
        var table = new Table($". . . {dragged} {other} / . / . / . / .", rest: "", listener: ledger);

        Assert.True(table.Board.Moves.Change(new Cell(3, 4), new Cell(4, 4)));
        while (ledger.Cleared.Count < cells)
            table.Board.Tick();

        var (at, effect) = Assert.Single(ledger.Blasts);
        Assert.Equal(new Cell(4, 4), at);
        Assert.Equal(other == "." ? int.Parse(dragged) : Codes.Pair(int.Parse(dragged), int.Parse(other)), effect);
        // A little slack is allowed, as cells may be missed or noted twice: for 17, at least 15
        // different cells and at most 21 entries.
        Assert.True(ledger.Cleared.Distinct().Count() >= cells - 2 && ledger.Cleared.Count <= cells + 4);
    }

    /// <summary>
    /// Swapping the bomb with its own cell is the case without a partner. Token 0 is then the most
    /// frequent.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 13)]
    [InlineData(0, 0, 1)]
    public void A_colour_bomb_takes_the_colour_it_is_swapped_with_or_the_most_frequent(int toX, int toY, int colour)
    {
        var table = new Table("34 1 0 1 0 2 0 M0 M1");

        table.Swap(0, 0, toX, toY);

        Assert.All(table.Board.Grid.Pieces.Where(piece => piece.type == colour), piece => Assert.True(piece.x >= 7));
        // Both goals start at 1000, so this is the number collected. Three free 0 tokens go, or
        // two free 1 tokens; the ones in honey at x = 7 and 8 stay.
        Assert.Equal(colour == 1 ? 3 : 2, 2000 - table.Board.Goals.need[0] - table.Board.Goals.need[2]);
    }

    /// <summary>
    /// The top row holds three 0 tokens, hence three blasts. A line clearer may come out in either
    /// direction, so 31 and 35 both count.
    /// </summary>
    [Theory]
    [InlineData(31, new[] { 31, 35 })]
    [InlineData(32, new[] { 39 })]
    [InlineData(33, new[] { 38 })]
    public void A_colour_bomb_turns_a_colour_into_the_special_piece_it_is_swapped_with(int special, int[] effects)
    {
        var ledger = new Ledger();
        new Table($"0 1 0 2 0 3 / 54 / 34 {special}", listener: ledger).Swap(0, 0, 1, 0);

        Assert.Equal(3, ledger.Blasts.Count(blast => effects.Contains(blast.Effect)));
    }

    /// <summary>
    /// The match lands on cells 1 to 3, right beside the obstacle, while the blast runs along the
    /// row through it. So 42 ignores the match but drops to 41 under the blast, and 53 withstands
    /// both.
    /// </summary>
    [Theory]
    [InlineData("63", 62, 62)]
    [InlineData("61", -1, -1)]
    [InlineData("42", 42, 41)]
    [InlineData("55", 55, -1)]
    [InlineData("102", 101, 101)]
    [InlineData("121", -1, -1)]
    [InlineData("122", 122, -1)]
    [InlineData("53", 53, 53)]
    [InlineData("M3", 2, 2)]
    public void Obstacles_feel_a_match_beside_them_or_only_a_blast(string token, int afterMatch, int afterBlast)
    {
        var matched = new Table($"{token} 0 0 1 0");
        var blasted = new Table($"{token} 31");

        matched.Swap(4, 0, 3, 0);
        blasted.Tap(1, 0);

        Assert.Equal(afterMatch, matched[0, 0].type);
        Assert.Equal(afterBlast, blasted[0, 0].type);
        // Checked for every token, though it matters for M3: the honey must be gone while the
        // piece under it, type 2, stays.
        Assert.True(matched[0, 0].honey < 1 && blasted[0, 0].honey < 1);
    }

    /// <summary>
    /// The blast along the bottom row crosses two cells of the 2 by 2 obstacle. 1011 loses one step
    /// to 1010, but the box 1005 loses two and becomes 1003.
    /// </summary>
    [Theory]
    [InlineData("1011", 1010)]
    [InlineData("1005", 1003)]
    [InlineData("1023", 1022)]
    [InlineData("1045", 1044)]
    public void A_blast_through_a_large_obstacle_hits_it_once_but_an_open_storage_box_with_each_cell(string code, int after)
    {
        var table = new Table($"-1 -1 / {code} -1 31");

        table.Tap(2, 0);

        Assert.Equal(after, table[0, 0].type);
    }

    [Fact]
    public void A_spice_cabinet_gives_up_the_colour_of_a_match_and_any_colour_to_a_blast()
    {
        var table = new Table("-1 -1 31 31 / 1034 -1 1 1 2 1", "1034,1");
        var cabinet = table[0, 0].Piece!;

        table.Swap(5, 0, 4, 0);
        // The match was of token 1, so only the slot of type 13 is emptied.
        Assert.Equal([1, -1, 25, 2], cabinet.color);

        // The line clearer has fallen from (2, 1) into the gap that the match left, so it can be
        // set off here.
        table.Tap(2, 0);
        // Three colours were left, and the blast takes two of them.
        Assert.Equal(1, cabinet.color.Count(colour => colour > 0));
    }

    [Fact]
    public void An_ice_shaver_gives_way_cell_by_cell()
    {
        var table = new Table("35 54 35 / 1073 -1 -1", "1050,1");

        // A column blast at x = 2 meets only the rightmost of the three cells, and just that one
        // opens.
        table.Tap(2, 1);
        Assert.Equal(1072, table[0, 0].type);
        Assert.Equal(Codes.Part, table[1, 0].type);
        Assert.Equal(Codes.Empty, table[2, 0].type);

        table.Tap(0, 1);
        Assert.Equal(Codes.Empty, table[0, 0].type);
        Assert.Equal(Codes.Empty, table[1, 0].type);
        // The goal is counted under one code, 1050, whatever stage such as 1073 or 1072 the piece
        // on the board is in.
        Assert.Equal(0, table.Board.Goals.Left(Codes.IceShaver));
    }

    [Fact]
    public void Ice_wears_by_layers_but_not_under_an_obstacle_and_a_snowball_leaves_more()
    {
        var table = new Table("*0 **1 *42 31 54 131 2 3 54", "*,3");

        table.Tap(3, 0);

        // Column 0 loses its only layer and column 1 one of two; the ice under the 42 at column 2
        // is untouched. The snowball leaves two layers at columns 5 and 6, but none at 7.
        Assert.Equal([-1, 1, 1, -1, 2, 2, -1], new[] { 0, 1, 2, 3, 5, 6, 7 }.Select(x => table[x, 0].ice));
        // Three were asked for, one cell was cleared and two new ones were iced: 3 - 1 + 2 = 4.
        // The layer worn off column 1 does not count.
        Assert.Equal(4, table.Board.Goals.Left(Codes.Ice));
    }

    [Fact]
    public void Flyers_share_out_the_obstacles_and_a_carried_knife_goes_where_most_are()
    {
        // Two flyers swapped with each other must reach all three obstacles.
        var three = new Table("32 32 0 54 41 54 41 54 41", "41,3");
        // The flyer takes the line clearer along. It should choose the top row with three
        // obstacles, not the single one at (0, 0), which leaves 1 of 4.
        var carrier = new Table("41 41 41 / 54 / 54 / 41 54 32 31", "41,4");

        three.Swap(0, 0, 1, 0);
        carrier.Swap(2, 0, 3, 0);

        Assert.Equal(0, three.Board.Goals.Left(41));
        Assert.Equal(1, carrier.Board.Goals.Left(41));
    }

    [Fact]
    public void Honey_that_takes_the_hit_of_another_flyer_leaves_its_piece_whole()
    {
        // The far flyer aims at the honey, the near one at the piece in it, as a drop waits above, and is there first.
        var table = new Table("52 / M1 / 0 32 54 54 32", "86,1");
        // The far flyer gets a head start of twenty ticks, so that both are in the air together
        // and their targets overlap.
        table.Board.Moves.Fire(new Cell(8, 8));
        for (int tick = 0; tick < 20; tick++)
            table.Board.Tick();

        table.Board.Moves.Fire(new Cell(1, 0));
        table.Settle();

        Assert.Equal(0, table.Board.Goals.Left(Codes.Honey));
        // Once all is at rest, the hits planned for a piece and the layers it has must agree
        // again; a difference would be a hit that was booked but never landed.
        Assert.DoesNotContain(table.Board.Grid.Pieces, piece => piece.typeid >= 0 && piece.layer != piece.layerDel);
    }

    [Fact]
    public void A_box_that_outlives_a_hit_under_a_flyer_is_sought_by_the_next_one()
    {
        var box = new Cell(0, 0);
        // The extra hit is tried at sixty moments of the flight, each on a fresh board, since it
        // only matters at some of them.
        for (int ticks = 0; ticks < 60; ticks++)
        {
            var table = new Table("121 54 32 54 0 1 2", "120,1");
            table.Board.Moves.Fire(new Cell(2, 0));
            for (int tick = 0; tick < ticks; tick++)
                table.Board.Tick();

            table.Board.Clearing.delK([box], Codes.PlainMatch, Dtype: 13);
            table.Settle();

            // Either the box is gone or it is again what a flyer would look for.
            Assert.True(table[0, 0].Piece == null || table.Board.Flyers.GetHinder() == box, $"The box is left alone after {ticks} ticks");
        }
    }

    [Fact]
    public void Pieces_slide_past_what_is_fixed_pass_blockers_and_drops_leave_at_the_bottom()
    {
        var table = new Table("52 54 1 54 54 / 0 54 51 42 3 / 31 2 4 0 42", "52,1");

        table.Tap(0, 0);
        // Token 0 falls straight down, column 1 stays empty below the 54, token 1 passes through
        // the 51, and token 3 slides in diagonally from (4, 1) because a 42 blocks the way above.
        Assert.Equal([1, -1, 13, 2], Enumerable.Range(0, 4).Select(x => table[x, 0].type));

        var drop = new Table("52 / 0 / 35", "52,1");
        drop.Tap(0, 0);
        Assert.Equal(0, drop.Board.Goals.Left(Codes.Drop));
        Assert.Equal(Codes.Empty, drop[0, 0].type);
    }

    [Fact]
    public void A_hat_conjures_a_rabbit_with_every_third_knock_until_enough_are_there()
    {
        var table = new Table("31 / 31 / 31 143", "143,1");

        // After each tap the next line clearer falls to (0, 0) and can be tapped in turn.
        for (int knock = 0; knock < 3; knock++)
        {
            Assert.DoesNotContain(table.Board.Grid.Pieces, piece => piece.type == Codes.RabbitCandy);
            table.Tap(0, 0);
        }

        Assert.Single(table.Board.Grid.Pieces, piece => piece.type == Codes.RabbitCandy);
        // One rabbit was all that was wanted, so the hat itself gives way.
        Assert.Equal(Codes.Blank, table[1, 0].type);
    }

    /// <summary>
    /// Three 0 tokens can be shuffled into a match. Two cannot, so the second board needs another
    /// colour, and two cells have no room for any match.
    /// </summary>
    [Theory]
    [InlineData("0 1 2 / 3 4 0 / 1 0 2", 1)]
    [InlineData("0 1 2 / 3 4 0", 0)]
    [InlineData("0 1", 0)]
    public void A_board_without_a_move_is_reshuffled_recoloured_or_given_a_flyer(string rows, int shuffles)
    {
        var ledger = new Ledger();
        var table = new Table(rows, setup: Table.Setup, listener: ledger);

        Soundness.Check(table.Board, rows);
        Assert.False(table.Board.gameover);
        Assert.Equal(shuffles, ledger.Shuffles);
    }

    /// <summary>
    /// The counts are the matched cells plus the piece swapped away: 5 + 1 for the colour bomb, 4 +
    /// 1 for the square, 3 + 1 for a plain match. A pair of special pieces is just 2.
    /// </summary>
    [Theory]
    [InlineData("2 3 0 4 2 / 0 0 1 0 0", 6)]
    [InlineData("31 33", 2)]
    [InlineData("2 0 3 4 / 3 0 4 2 / 0 1 0 0", 6)]
    [InlineData("0 1 0 / 0 0 2", 5)]
    [InlineData("0 0 1 0", 4)]
    public void The_first_hint_is_the_best_move_and_names_all_its_cells(string rows, int cells)
    {
        var board = new Table(rows, setup: Table.Setup).Board;

        Assert.Empty(board.match3cal.ExistExchangeCellOnDisk(out var hints));

        Assert.Equal(cells, hints[0].Length);
        Assert.True(board.Moves.WouldCount(new Move(hints[0][0], hints[0][1])));
    }

    [Fact]
    public void Hints_of_one_kind_stand_in_the_order_of_the_cells_whatever_is_asked_for()
    {
        var ledger = new Ledger();

        _ = new Table("0 0 1 0 / 54 54 54 54 / 3 3 1 3", listener: ledger);

        // The lower row comes first, although it stands last in the string.
        Assert.Equal([new Cell(3, 0), new Cell(3, 2)], ledger.Hints.Select(hint => hint[0]));
    }

    [Theory]
    [InlineData("143,1", false)]
    [InlineData("", true)]
    public void A_rabbit_is_painted_over_only_when_no_hat_asks_for_it(string need, bool mayGo)
    {
        var board = new Table("0 26 2 / 3 4 0 / 1 0 26", need).Board;

        // The changes are only proposals: the board keeps its pieces, so their types can still be
        // read below. One run might miss the rabbits by chance, hence a hundred.
        var painted = Enumerable.Range(0, 100).SelectMany(_ => board.match3cal.ReSetToExchangeCellOnDisk()).ToList();

        Assert.NotEmpty(painted);
        Assert.Equal(mayGo, painted.Exists(change => board.Grid[change.At].type == Codes.RabbitCandy));
    }

    /// <summary>
    /// Sweets and boxes add up: 9 sweets or 2 boxes alone stay below values that pass, but together
    /// they are too many.
    /// </summary>
    [Theory]
    [InlineData(12, 0, true)]
    [InlineData(16, 0, false)]
    [InlineData(0, 4, true)]
    [InlineData(0, 12, false)]
    [InlineData(9, 2, false)]
    public void Five_steps_are_nearly_enough_for_a_dozen_sweets_but_not_for_a_dozen_boxes(int sweets, int boxes, bool isNear)
    {
        var shortfall = new Shortfall(sweets, boxes);

        Assert.Equal(isNear, shortfall.CanBeMadeUpIn(5));
    }

    [Fact]
    public void Where_only_a_special_piece_can_be_fired_there_is_no_hint()
    {
        var ledger = new Ledger();

        _ = new Table("0 1 2", listener: ledger);

        Assert.Empty(ledger.Hints);
    }

    [Fact]
    public void Hints_come_with_the_first_move_after_an_explanation()
    {
        var ledger = new Ledger();
        var table = new Table("0 0 1 0 / 54 54 54 54 / 3 3 1 3", level: Lesson.Introductions.Keys.First(), listener: ledger);
        Assert.True(table.Board.Lesson.isGuide);

        table.Board.Lesson.Dismiss();
        table.Settle();
        // The board offers two matches, yet no hint is given until the player has made a move.
        Assert.Empty(ledger.Hints);

        table.Swap(3, 0, 2, 0);
        Assert.Single(ledger.Hints);
    }

    [Fact]
    public void A_win_pays_unused_steps_and_sets_off_what_is_left()
    {
        var table = new Table("31 2 / 54 / 0 0 1 0",
            setup: Table.Setup with { Steps = 8, Amounts = [30, 0, 0, 0, 0, 0], Stars = [100, 170, 500] });

        table.Swap(3, 0, 2, 0);

        // Three matched pieces give 30, the seven steps left 20 each, and the line clearer takes
        // the 2 beside it. The sum passes the second star at 170 but not the third at 500.
        Assert.Equal(new BoardResult(Won: true, 30 + (7 * 20) + Table.Worth, Stars: 2), table.Board.Result);
    }

    /// <summary>
    /// A duel must be won outright: 130 points beat 129 but not 130, and then more steps are
    /// offered, as in an unfinished level.
    /// </summary>
    [Theory]
    [InlineData(BoardMode.Level, 0, null)]
    [InlineData(BoardMode.Duel, 129, true)]
    [InlineData(BoardMode.Duel, 130, null)]
    [InlineData(BoardMode.Harvest, 0, true)]
    [InlineData(BoardMode.Competition, 0, true)]
    public void The_last_step_ends_a_game_by_its_mode_or_brings_one_offer(BoardMode mode, int toBeat, bool? won)
    {
        var ledger = new Ledger();
        var setup = Table.Setup with { Mode = mode, Steps = 1, PKwinScore = toBeat, TargetId = 71 };
        var board = new Table("71 0 0 1 0 54 54 54 33", setup: setup, listener: ledger).Board;

        board.Moves.Change(new Cell(4, 0), new Cell(3, 0));
        for (int tick = 0; tick < 900; tick++)
            board.Tick();

        Assert.Equal(won, board.Result?.Won);
        Assert.Equal(won == null ? 1 : 0, ledger.Offers);
        // The match alone is worth 30; the other 100 come only in a duel or competition. A harvest
        // counts the 71 beside the match instead of points.
        Assert.Equal(mode == BoardMode.Harvest ? 0 : mode == BoardMode.Level ? 30 : 130, (int)board.Goals.Score);
        Assert.Equal(mode == BoardMode.Harvest ? 1 : 0, board.Goals.TargetSum);
        // Bought steps revive only a game that has no result yet.
        board.AddStep(5);
        Assert.Equal(won == null, board.TakesMoves);
    }

    [Fact]
    public void Amounts_become_pieces_and_a_colour_for_which_the_item_brings_nothing_is_waived()
    {
        var board = new Board(new Table("").Board.Plan, Table.Setup with { Amounts = [30, 0, 20, 10, 7, 0] });

        board.Start([7, 1, 3, 20, 0, 1], 1);

        // Amounts are divided by what a piece brings and rounded down, but not below 1: 30 / 7
        // gives 4, 20 / 3 gives 6, 10 / 20 gives 1. A divisor of 0 waives the goal.
        Assert.Equal([4, 0, 6, 1, 0, 0], board.Goals.need);
    }

    [Fact]
    public void Obstacles_fall_in_only_as_long_as_they_are_wanted()
    {
        var file = new MatchLevelData { level = "999", seed = "1", maps = "55$35", need = "55,2", newK = "0#0#1#2#3#4" };
        var board = new Board(new LevelPlan(file), Table.Setup);
        board.Start([1, 1, 1, 1, 1, 1], 1);

        board.Moves.Fire(new Cell(0, 0));
        while (!board.IsAtRest)
            board.Tick();

        // Those on the board and those already collected make exactly the two asked for, so no
        // third one has fallen in.
        Assert.Equal(2, board.Grid.Pieces.Count(piece => piece.type == Codes.Marshmallow) + 2 - board.Goals.Left(Codes.Marshmallow));
    }

    /// <summary>
    /// Among the refused: a large obstacle in the ninth column, where its right half has no room,
    /// one whose second cell is taken, a goal without an amount, and five goals at once.
    /// </summary>
    [Theory]
    [InlineData("x", "", "0#0")]
    [InlineData("6", "", "0#0")]
    [InlineData(",,,,,,,,1011", "", "0#0")]
    [InlineData("1011,2", "", "0#0")]
    [InlineData("", "61", "0#0")]
    [InlineData("", "41,1#61,1#71,1#55,1#52,1", "0#0")]
    [InlineData("", "", "0")]
    [InlineData("", "", "0#6")]
    [InlineData(null, "", "0#0")]
    public void A_file_that_cannot_be_played_is_refused(string? maps, string need, string newK) =>
        Assert.Throws<FormatException>(() =>
            new LevelPlan(new MatchLevelData { level = "1", seed = "0", maps = maps, need = need, newK = newK }));

    [Theory]
    [InlineData(0, 0, 3, 180, null)]
    [InlineData(8, 4, 2, -90, null)]
    [InlineData(4, 3, 2, 0, null)]
    [InlineData(3, 5, 1, 0, -90f)]
    public void Tiles_join_around_a_hole(int x, int y, int shape, float turn, float? cornerTurn)
    {
        // Cells off the board count as holes, so the tile at the right edge and the one below the
        // hole get the same shape, only turned. A hole that touches just diagonally gives an inner
        // corner.
        var joins = new TileJoins(new Cell(x, y), at => at.IsOnBoard && at != new Cell(4, 4));

        Assert.Equal(shape, joins.Shape.Id);
        Assert.Equal(turn, joins.Shape.Turn);
        Assert.Equal(cornerTurn, joins.InnerCorners?.Turn);
    }
}
