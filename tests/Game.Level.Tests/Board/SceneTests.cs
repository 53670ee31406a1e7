/*
 * Runs the board together with its picture, sounds, messages and onlookers, and checks that they
 * follow the rules. BoardStage starts a level, feeds pointer strokes or moves into its world and
 * advances the clock, as nothing happens unless time is moved on. Tests therefore start, usually
 * settle, act, advance and only then look. Rules are read from Board.Rules and the cells, the
 * picture from the scene objects, and what would go to the rest of the game from stage.Sent.
 * CheckPicture compares the two sides cell by cell and expects a resting board.
 */
using System.Numerics;
using Engine;
using LevelScene;
using MatchBoard;

namespace Game.Level.Tests.Match;

/// <summary>The board with its view, played with the pointer.</summary>
public sealed class SceneTests : IDisposable
{
    /// <summary>
    /// Numbers of levels, passed to Start. Tests name fixed cells of them, such as (3, 6) or (8,
    /// 5), so a change to these boards can break the tests.
    /// </summary>
    private const int Specials = 900, Obstacles = 901, Plain = 11, ShutBoxes = 13;

    /// <summary>
    /// xUnit creates the class anew for every test case, so each gets its own stage, which Dispose
    /// then takes down.
    /// </summary>
    private readonly BoardStage stage = new();

    /// <summary>
    /// Read from the stage at each use, so it never holds on to the board of an earlier Start.
    /// </summary>
    private Match3 Board => stage.Board;

    public void Dispose() => stage.Dispose();

    /// <summary>Every twelfth board, and those with all kinds of pieces; with BOARD_ROUNDS above 1, all boards.</summary>
    [Fact]
    public void Picture_and_rules_agree_after_random_and_hasty_play()
    {
        // Levels with a scripted lesson are left out.
        var levels = RandomPlayTests.Levels.Where(level => level > MatchBoard.Lesson.Scripts.Count
            && (level % 12 == 9 || RandomPlayTests.Rounds > 1));
        foreach (var (round, level) in levels.Concat([Specials, Specials, Specials, Obstacles, Obstacles]).Index())
        {
            // The round seeds the moves, the world and the player alike, so a failure comes back
            // in the same way.
            var random = new Random(round);
            stage.World.Seed(round);
            Assert.True(stage.Start(level, steps: 100, extra: round % 4 == 0 ? "33" : ""));
            var player = new AutoPlayer(Board.Rules, round);
            stage.Settle();

            for (int turn = 0; turn < 40; turn++)
            {
                var at = Cell.All[random.Next(Cell.All.Length)];
                // One in five is a move from a cell to itself, which is a tap. The others go to a
                // side and may lead off the board, which must do no harm either.
                var wild = new Move(at, random.Next(5) == 0 ? at : at + Cell.Sides[random.Next(4)]);
                // About half the turns ask for a sensible move; when the player finds none, the
                // wild one is made.
                stage.Make(random.Next(2) == 0 && player.Choose() is { } good ? good : wild);
                // Between 0 and 11 thirtieths of a second pass, so many moves come while pieces
                // are still on their way.
                stage.World.Advance(random.Next(12) / 30.0);
            }

            stage.Settle();
            stage.World.Advance(1.5);
            Soundness.Check(Board.Rules, $"level {level}");
            Assert.True(Board.Step < 100, $"Level {level} took no move");
            // The three colour goals start at 1000 each, so 3000 less what remains is the number
            // of pieces collected, and each must have paid once.
            Assert.Equal((3000 - Board.need[0] - Board.need[2] - Board.need[4]) * BoardStage.Worth, Board.Score);
            CheckPicture();
        }
    }

    /// <summary>
    /// The longer direction decides: .6 against .59 goes sideways, .6 against .61 goes up. Three
    /// cells still move the piece by one, and .45 is too short.
    /// </summary>
    [Theory]
    [InlineData(.6f, .59f, 1, 0)]
    [InlineData(.6f, .61f, 0, 1)]
    [InlineData(-3, 0, -1, 0)]
    [InlineData(.45f, 0, 0, 0)]
    public void A_drag_of_more_than_half_a_cell_swaps_with_one_neighbour(float dx, float dy, int stepX, int stepY)
    {
        stage.Start(Specials);
        stage.Settle();
        var from = new Cell(3, 6);
        // The piece itself is kept, not its cell, as the swap is seen from where it lies
        // afterwards.
        var bee = Board.cell[from].Piece!;
        float side = Board.ScreenPointOf(from.Plus(1, 0)).X - Board.ScreenPointOf(from).X;

        stage.Stroke(Board.ScreenPointOf(from), new Vector2(dx, dy) * side);

        Assert.Equal(from.Plus(stepX, stepY), bee.At);
    }

    [Fact]
    public void A_stuck_piece_answers_a_drag_with_a_knock()
    {
        stage.Start(Obstacles);
        stage.Settle();
        // The sounds playing are counted before and after the drag, so those of the opening should
        // have died away.
        stage.World.Advance(3);
        var stuck = Cell.All.First(Board.Rules.Moves.IsStuck);
        float side = Board.ScreenPointOf(stuck.Plus(1, 0)).X - Board.ScreenPointOf(stuck).X;
        int before = stage.World.Mixer.Playing;

        stage.Stroke(Board.ScreenPointOf(stuck), new Vector2(side, 0));

        Assert.Equal(before + 1, stage.World.Mixer.Playing);
    }

    /// <summary>
    /// The limit for a double tap lies between .3 and .6 seconds; a slow second tap costs no step.
    /// </summary>
    [Theory]
    [InlineData(.3, 19)]
    [InlineData(.6, 20)]
    public void Two_taps_set_a_special_piece_off_when_they_are_quick(double pause, int steps)
    {
        stage.Start(Specials);
        stage.Settle();
        var at = Board.ScreenPointOf(new Cell(0, 6));

        stage.Stroke(at, Vector2.Zero);
        stage.World.Advance(pause);
        stage.Stroke(at, Vector2.Zero);

        Assert.Equal(steps, Board.Step);
    }

    [Theory]
    [InlineData(.4f)]
    [InlineData(0)]
    public void A_special_piece_is_swapped_by_a_drag_that_follows_at_once_on_a_tap_or_a_shorter_drag(float firstWay)
    {
        stage.Start(Specials);
        stage.Settle();
        var from = new Cell(3, 6);
        var bee = Board.cell[from].Piece!;
        var at = Board.ScreenPointOf(from);
        var side = Board.ScreenPointOf(from.Plus(1, 0)) - at;

        stage.Stroke(at, side * firstWay);
        stage.World.Advance(.1);
        stage.Stroke(at, side * .7f);

        // Firing the piece by a double tap would also cost one step, so its new place is what
        // proves the swap.
        Assert.Equal(from.Plus(1, 0), bee.At);
        Assert.Equal(19, Board.Step);
    }

    [Fact]
    public void A_question_that_opens_while_a_piece_is_in_hand_ends_the_drag()
    {
        stage.Start(Specials);
        stage.Settle();
        var at = Board.ScreenPointOf(new Cell(3, 6));
        // The tick lets the board take in the press before the question opens.
        stage.World.Input.Press(at.X, at.Y);
        stage.World.Tick();

        Gloabal.PopuInitDataCommand.Show("？");
        stage.World.Advance(.1);
        // The pointer ends well to the side, where the drag would otherwise have swapped the
        // piece.
        stage.World.Input.Release(at.X + 200, at.Y);
        stage.World.Advance(.5);

        Assert.Equal(20, Board.Step);
    }

    /// <summary>
    /// The press belongs to the cell, not to the piece that lay there: pressed before the fall or
    /// while the cell is empty, the drag moves the colour bomb that came in later.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)] // Its cell is still empty.
    public void A_drag_swaps_what_has_followed_into_the_pressed_cell(bool hasLeft)
    {
        stage.Start(Specials);
        stage.Settle();

        // A colour bomb lies above it.
        var held = new Cell(8, 5);
        var at = Board.ScreenPointOf(held);
        var beside = Board.ScreenPointOf(held.Plus(-1, 0));

        if (!hasLeft)
            Press();

        // Removing the piece below makes the whole column sink by one, which brings the bomb into
        // the held cell.
        Board.Rules.Clearing.delK([held.Plus(0, -1)], Codes.Bomb);

        if (hasLeft)
        {
            // Ticks singly, as the cell is empty only for a short while between the two pieces.
            while (Board.cell[held].Piece != null)
                stage.World.Tick();

            Press();
        }

        stage.World.Advance(1.5);
        // Makes sure that the bomb really lies there before the release; otherwise the step
        // counted below would prove nothing.
        Assert.Equal(Codes.ColourBomb, Board.cell[held].type);
        stage.World.Input.Release(beside.X, beside.Y);
        stage.World.Advance(.5);

        Assert.Equal(19, Board.Step);

        void Press()
        {
            stage.World.Input.Press(at.X, at.Y);
            stage.World.Tick();
        }
    }

    [Fact]
    public void A_second_tap_spares_the_special_piece_that_has_fallen_into_the_place_since_the_first()
    {
        stage.Start(Specials);
        stage.Settle();

        // A colour bomb lies above it.
        var tapped = new Cell(8, 5);
        var at = Board.ScreenPointOf(tapped);
        var first = Board.cell[tapped].Piece!;
        Board.Rules.Clearing.delK([tapped.Plus(0, -1)], Codes.Bomb);
        stage.World.Advance(.4);
        // The former piece has already come to rest one cell lower, so the first tap does not
        // catch it in motion.
        Assert.Equal(PieceState.Resting, first.RunAC);

        stage.Stroke(at, Vector2.Zero);
        // A pause of .3 is quick enough for a double tap, so only the change of piece can keep the
        // bomb from going off.
        stage.World.Advance(.3);
        Assert.Equal(PieceState.Resting, Board.cell[tapped].Piece!.RunAC);
        Assert.Equal(Codes.ColourBomb, Board.cell[tapped].type);
        stage.Stroke(at, Vector2.Zero);

        Assert.Equal(20, Board.Step);
    }

    [Fact]
    public void A_won_level_is_charged_once_and_reported_once()
    {
        stage.Start(Specials, wanted: 5);

        stage.PlayUntil(() => Board.Rules.Result != null);
        // Time for a second message to be sent, which Assert.Single would then catch.
        stage.World.Advance(3);

        Assert.Single(stage.Sent, message => message.Type == "PlayMoveStep");
        var result = (FinishLevelCommand.PlayGameScore)Assert.Single(stage.Sent, message => message.Name == "FinishLevel").Body!;
        Assert.Equal(FinishLevelState.Win, result.state);
        Assert.Equal(Board.Score, result.score);
        Assert.Equal(2, result.starCount);
        Assert.Equal("cheer", Board.levelcyc3d.LevelCust!.GetBelow<Animator>()!.State);
    }

    [Fact]
    public void Wanted_pieces_fly_to_a_place_on_the_screen_also_before_the_tags_have_come_in()
    {
        stage.Start(Plain);
        // One cell of margin on each side of the board is allowed.
        float left = Board.ScreenPointOf(new Cell(-1, 0)).X;
        float right = Board.ScreenPointOf(new Cell(Cell.Side, 0)).X;
        // Five seconds from the very start are sampled, so the places are also asked for while the
        // tags are still moving in.
        for (int moment = 0; moment < 50; moment++)
        {
            stage.World.Advance(.1);
            Assert.All([0, 2, 4], colour =>
            {
                var target = Board.View.Hud.Collect(colour, seconds: 1)!.Value;
                Assert.InRange(Board.camera_main.WorldToScreen(target).X, left, right);
            });
        }
    }

    [Theory]
    [InlineData(16)]
    [InlineData(91)]
    [InlineData(Obstacles)]
    public void A_goal_only_counts_down_and_ends_on_what_is_left(int level)
    {
        stage.Start(level, steps: 12);
        var tags = Board.requre1.requre.Children.Where(tag => tag is { ActiveSelf: true, Name: not "rail" })
            .Select(tag => tag.Need<WorldText>("num")).ToList();

        // The first character is a sign before the number and is cut off.
        long Shown(WorldText text) => long.Parse(text.Text[1..]);

        var last = tags.ConvertAll(Shown);

        stage.PlayUntil(() =>
        {
            var now = tags.ConvertAll(Shown);
            // Compared with the previous look, not with the start, so that a count that falls and
            // rises again is caught.
            Assert.All(now.Zip(last), count => Assert.True(count.First <= count.Second, $"{count.Second} became {count.First}"));
            last = now;
            return Board.Step == 0;
        });
        stage.Settle();
        // Pieces may still be flying to their tags after the board has settled.
        stage.World.Advance(2);

        // The colour goals come first and then the other goals in use, in the order in which the
        // tags hang.
        long[] left = [Board.need[0], Board.need[2], Board.need[4], .. Board.need2type.Zip(Board.need2count)
            .Where(goal => goal.First > 0).Select(goal => (long)goal.Second)];
        Assert.Equal(left, tags.ConvertAll(Shown));
    }

    [Fact]
    public void Out_of_steps_it_asks_once_goes_on_with_what_is_bought_and_reports_what_is_lacking()
    {
        var record = new PlayLevelServerDataProxy();
        // Registered before the game begins, so that the report at its end can be read from it.
        Facade.GetInstance().RegisterProxy(record);

        int Offers() => stage.Sent.Count(message => message.Name == "NoStep");

        stage.Start(Obstacles, steps: 1);
        stage.PlayUntil(() => Offers() == 1);
        stage.World.Advance(2);

        // The extra piece is named before the steps are added and must be on the board once play
        // goes on.
        Board.SetExtraReq("34");
        Board.AddStep(1);
        stage.Settle();
        Assert.Contains(Board.cell.Pieces, piece => piece.type == Codes.ColourBomb);
        stage.PlayUntil(() => Offers() == 2);
        // Zero steps mean that the offer is declined, which ends the game as lost.
        Board.AddStep(0);
        stage.World.Advance(3.2);

        var result = (FinishLevelCommand.PlayGameScore)Assert.Single(stage.Sent, message => message.Name == "FinishLevel").Body!;
        Assert.Equal(FinishLevelState.Failed, result.state);
        Assert.Equal(0, result.starCount);
        Assert.Equal(Board.need[2], result.label2LackCount);
        // The colours are reported as 1, 2 and 3, though their goals sit at 0, 2 and 4.
        Assert.StartsWith($"1,{Board.need[0]}|2,{Board.need[2]}|3,{Board.need[4]}|53,", record.PlayLevelServer_Data!.leftCount);
    }

    [Fact]
    public void A_harvest_ends_on_its_sheet_with_the_multiplied_count()
    {
        stage.Start(505, steps: 3, wanted: 0, mode: (int)BoardMode.Harvest);

        stage.PlayUntil(() => Board.ActivitieUIobj.ActiveSelf);
        stage.World.Advance(2.2);

        Assert.True(Board.TargetSum > 0);
        // The count is multiplied by 1.5 and rounded half up: 3 gives 4.5, shown as 5.
        Assert.Equal($"{(int)((Board.TargetSum * 1.5) + .5)}", Board.ActivitieUIobj.Need<Text>("结算单/sum").Text);
        // A harvest shows its own sheet and reports nothing through the usual messages.
        Assert.Empty(stage.Sent);
    }

    [Fact]
    public void Visitor_and_cat_applaud_a_pair_of_special_pieces_and_go_back_to_waiting()
    {
        stage.Start(Specials);
        stage.Settle();

        string? VisitorState() => Board.levelcyc3d.LevelCust_ani!.State;

        string? CatState() => Board.levelcyc3d.LevelCat!.GetBelow<Animator>()!.State;

        stage.Make(new Move(new Cell(0, 4), new Cell(1, 4)));
        stage.World.Advance(.5);
        Assert.Equal("applaud", VisitorState());
        Assert.Equal("kaixin", CatState());

        // No fixed time is set for the way back; the test waits until both are in their idle
        // states.
        stage.RunUntil(() => VisitorState() == "sit" && CatState() == "sit_1");
    }

    [Fact]
    public void Visitor_and_cat_fret_over_the_last_steps_and_mourn_a_lost_game()
    {
        stage.Start(Plain, steps: 6);
        var visitor = Board.levelcyc3d.LevelCust_ani!;
        var cat = Board.levelcyc3d.LevelCat!.GetBelow<Animator>()!;

        stage.Settle();
        // Six steps are not yet few, five are, so this pins the limit from both sides.
        Assert.NotEqual("fret", visitor.State);

        stage.PlayUntil(() => Board.Step == 5);
        stage.RunUntil(() => visitor.State == "fret" && cat.State == "fret");

        // Applause must not lift the worry while steps are short.
        Board.levelcyc3d.Applaud();
        stage.World.Advance(.5);
        Assert.Equal("fret", visitor.State);
        Assert.Equal("fret", cat.State);

        stage.PlayUntil(() => stage.Sent.Exists(message => message.Name == "NoStep"));
        // With ten more steps the game is no longer close and both calm down; running out a second
        // time and declining leads to the sad end.
        Board.AddStep(10);
        stage.RunUntil(() => visitor.State == "sit" && cat.State == "sit_1");

        stage.PlayUntil(() => stage.Sent.Count(message => message.Name == "NoStep") == 2);
        Board.AddStep(0);
        stage.RunUntil(() => visitor.State == "sad" && cat.State.StartsWith("lose"));
    }

    [Fact]
    public void Visitor_is_glad_as_soon_as_a_close_game_is_won()
    {
        stage.Start(Specials, steps: 5, wanted: 1);
        var visitor = Board.levelcyc3d.LevelCust_ani!;

        stage.PlayUntil(() => Board.gameover);
        // The order matters: applause has to be seen first, and only then the cheering.
        stage.RunUntil(() => visitor.State == "applaud");
        stage.RunUntil(() => visitor.State == "cheer");
    }

    [Theory]
    [InlineData(1, "5")]
    [InlineData(1, "2")]
    [InlineData(2, "5")]
    [InlineData(2, "2")]
    public void A_waiting_visitor_holds_the_phone_in_just_the_poses_that_use_it(int mode, string visitor)
    {
        // The director is made from its template, without a board, so the poses can be changed by
        // hand.
        var director = stage.World.Templates.Make("3d/Camera2").GetBelow<LevelCyc3D>()!;
        director.mode = mode;
        director.CreatCustOnMode2(visitor);
        var customer = director.LevelCust!.Get<LevelCustomer3D>()!;
        // Forty changes give the poses with and without the phone a chance to come up.
        for (int turn = 0; turn < 40; turn++)
        {
            customer.ChangeSitMode();
            stage.World.Advance(.4);
            // Holds in both directions: the phone is there in these three poses and gone in all
            // others.
            Assert.Equal(director.LevelCust_ani!.State is "browse" or "call" or "callLaugh", customer.LeftObj1 != null);
        }
    }

    [Fact]
    public void A_board_that_fills_makes_no_garbage()
    {
        stage.Start(Plain);
        stage.World.Advance(8);
        // Empties the board, so the measured time falls into the refill.
        Board.Get<Match3Record>()!.Clear();
        // What is allocated only at the start of the refill is kept out of the measurement.
        stage.World.Advance(.2);

        long before = GC.GetAllocatedBytesForCurrentThread();
        stage.World.Advance(.4);

        // Only this thread is counted, and the world is advanced on it. A single object made per
        // frame is enough to fail.
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void A_level_without_a_file_is_refused_with_a_notice()
    {
        using var log = Log.Capture();

        Assert.False(stage.Start(8888));
        // Even when the game is told to play after the refusal, it must show the notice and not
        // start.
        Board.GamePlay(null, null, null);
        stage.World.Advance(.3);

        Assert.Contains(stage.World.FindAll<Text>(), text => text.Text.Contains("关卡数据有误"));
        Assert.False(Board.startok);
    }

    [Fact]
    public void The_scene_below_is_not_drawn_while_the_board_covers_it()
    {
        var below = new SceneObject("camera").Add<Camera>();

        stage.Start(Plain);
        Assert.DoesNotContain(below, stage.World.DrawOrder.SortedCameras);

        // Removing the board must give the covered camera back, not just drop its own.
        Board.Object.Root.DestroyNow();
        Assert.Contains(below, stage.World.DrawOrder.SortedCameras);
    }

    [Fact]
    public void Storage_boxes_are_asked_for_by_the_picture_of_their_requirement_whatever_their_doors()
    {
        stage.Start(ShutBoxes);

        var box = Board.Object.GetAllBelow<StorageBoxView>(hidden: false)[0];
        // Confirms that this box is shut, so the picture asked for below cannot simply be that of
        // an open one.
        Assert.True(box.Object.Need("门1").ActiveSelf);
        Assert.Contains(
            Board.NeedUINode.GetAllBelow<Sprite>(hidden: false), tag => tag.Picture == Board.kImg[Codes.ShownAs(Codes.StorageBox)]);
    }

    [Fact]
    public void A_resting_board_shows_hints_until_a_press_and_again_after_the_next_move()
    {
        stage.Start(Plain);
        stage.Settle();

        // A hint shows as a piece grown beyond its normal size; pieces without an object of their
        // own are skipped.
        bool Pulses() => Board.cell.Pieces.Any(piece => Board.Object.Find($"{piece.id}")?.LocalScale.X > 1.05f);

        // The hints begin between 1.8 and 2.2 seconds of rest.
        stage.World.Advance(1.8);
        Assert.False(Pulses());
        stage.World.Advance(.4);
        Assert.True(Pulses());

        stage.Stroke(new Vector2(540, 1500), Vector2.Zero);
        // The pulsing pieces must be back at scale 1 at once, which CheckPicture tests.
        CheckPicture();
        // Far longer than the wait above, so the hints are really off and not just put back.
        stage.World.Advance(6);
        Assert.False(Pulses());

        stage.Make(new AutoPlayer(Board.Rules, seed: 1).Choose()!.Value);
        stage.Settle();
        stage.World.Advance(2.2);
        Assert.True(Pulses());
    }

    [Fact]
    public void An_explanation_is_closed_by_a_tap_but_not_by_one_that_came_before_it_could_be_read()
    {
        const int FirstIce = 9;
        stage.Start(FirstIce);

        bool IsExplained() => Board.Object.GetBelow<Match3Guide>() is { ActiveCount: > 0 };

        stage.RunUntil(IsExplained);
        var at = Board.ScreenPointOf(new Cell(4, 4));

        // Comes as soon as the explanation opens, so it must be ignored; the same tap closes it
        // after 1.5 seconds.
        stage.Stroke(at, Vector2.Zero);
        Assert.True(IsExplained());

        stage.World.Advance(1.5);
        stage.Stroke(at, Vector2.Zero);
        Assert.False(IsExplained());
    }

    [Fact]
    public void The_hand_of_a_lesson_shows_the_two_pieces_as_they_lie_after_the_move()
    {
        stage.Start(1);
        stage.RunUntil(() => Board.Object.GetBelow<handsp>() is { Object.Active: true });
        var hand = Board.Object.GetBelow<handsp>()!.Object;
        var (from, to) = MatchBoard.Lesson.Scripts[0][0];
        var dragged = hand.Need<Replica>("img/tip/lens/thing");
        var other = hand.Need<Replica>("img/other/thing");
        // The replicas must show the very objects on the board, not others of the same kind.
        Assert.Equal(PieceAt(from), dragged.Of);
        Assert.Equal(PieceAt(to), other.Of);

        // The hand presses, drags and rests.
        stage.World.Advance(0.9);
        // Each replica now lies where the other piece is, as after the swap; the pieces themselves
        // have not moved.
        Assert.InRange(Distance(dragged, PieceAt(to)), 0, 0.05f);
        Assert.InRange(Distance(other, PieceAt(from)), 0, 0.05f);

        SceneObject PieceAt(Cell cell) => Board.Object.Need($"{Board.cell[cell].Piece!.id}");
        static float Distance(Replica shown, SceneObject piece) =>
            Vector2.Distance(shown.Object.Position.AsVector2(), piece.Position.AsVector2());
    }

    [Fact]
    public void A_developer_can_go_back_a_step_and_load_a_saved_board()
    {
        stage.Start(Obstacles);
        stage.Settle();
        var record = Board.Get<Match3Record>()!;

        string Picture() => string.Join(' ', Cell.All.Select(at => (Board.cell[at].type, Board.cell[at].ice, Board.cell[at].honey)));

        string before = Picture();
        record.SetRecord();

        // The second round loads what Save stored at the end of the first, so the order of the two
        // matters.
        foreach (var goBack in (Action[])[record.LastStep, record.Load])
        {
            stage.Make(new AutoPlayer(Board.Rules, 1).Choose()!.Value);

            // Too early: the board moves, and the snapshot must be kept for later.
            record.LastStep();
            stage.Settle();
            // Without a changed board, the comparison after going back would pass even if nothing
            // had been restored.
            Assert.NotEqual(before, Picture());
            goBack();
            stage.World.Advance(1.6);
            Assert.Equal(before, Picture());
            CheckPicture();
            record.Save();
        }
    }

    [Fact]
    public void The_floor_of_a_gap_stays_dark_while_covers_change_around_it()
    {
        // Not long enough for new pieces to fall to the lowest row.
        const float Moment = .3f;
        stage.Start(Specials);
        stage.Settle();
        Board.Get<Match3Record>()!.Clear();
        var gap = new Cell(4, 0);
        var floor = Board.matchtool.Object.Need<Sprite>($"BG{gap.X}{gap.Y}");
        Board.matchtool.ShadeIfEmpty(gap);
        // Shading takes time, so the dark colour is read only after a moment.
        stage.World.Advance(Moment);
        var dark = floor.Tint;
        // White is the untinted floor; the check makes sure that there is a shade to lose.
        Assert.NotEqual(SkiaSharp.SKColors.White, dark);

        Board.matchtool.RedrawAround(gap);
        stage.World.Advance(Moment);
        // The gap must still be empty, since a piece in it would be a good reason for the floor to
        // turn light.
        Assert.Null(Board.cell[gap].Piece);
        Assert.Equal(dark, floor.Tint);
    }

    private void CheckPicture()
    {
        // Call this only when the board rests: a piece that is moving, shrinking or fading fails
        // the checks below. Hidden views are not counted.
        var views = Board.Object.GetAllBelow<PieceView>(hidden: false);
        var pieces = Board.cell.Pieces.Where(piece => !Codes.IsPart(piece.type) && piece.type != Codes.Blank).ToList();
        // Sorted numbers are compared, so a missing view, a leftover one and a double one all show
        // up. Parts of large obstacles and blanks have no picture to compare.
        Assert.Equal(pieces.Select(piece => piece.id).Order(), views.Where(view => view.Piece!.type != Codes.Blank)
            .Select(view => view.Piece!.id).Order());

        foreach (var piece in pieces)
        {
            var view = Board.Object.Need<PieceView>($"{piece.id}");
            string where = $"Level {Board.level}, {piece.type} at {piece.At}";
            // A view must stand at its cell times the spacing, with a tolerance for rounding.
            Assert.True(Vector2.Distance(view.Object.LocalPosition.AsVector2(), new Vector2(piece.x, piece.y) * Cell.Spacing) < .01f,
                where);
            Assert.True(Vector3.Distance(view.Object.LocalScale, Vector3.One) < .01f && view.img.Tint.Alpha == 255, where);
            // Types further up draw themselves in other ways and are not checked for a picture of
            // their own number.
            Assert.True(piece.type > Codes.Snowball + 8 || view.img.Source == $"Match/{piece.type}", where);
        }

        foreach (var at in Cell.All)
        {
            // A cover that was never made counts as hidden, so a cell without ice may have no
            // object at all.
            Assert.Equal(Board.cell[at].ice > 0, Board.cellobj[at.X, at.Y]?.ActiveSelf ?? false);
            Assert.Equal(Board.cell[at].honey > 0, Board.cellobj2[at.X, at.Y]?.ActiveSelf ?? false);
        }
    }
}
