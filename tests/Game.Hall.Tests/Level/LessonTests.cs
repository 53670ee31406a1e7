/*
 * Checks the lessons inside levels and that they never lock a player out. Some tests build a plain
 * HexGrid from a level's map and tap it directly, without a scene; others load the level and act
 * through World.TapPlace and LevelPlayer. For the latter, Open loads the scene, Begin answers what
 * is asked beforehand, and LearnUpToFreePlay or LearnUpTo go on to a certain step, in that order.
 * The state of the lesson is read through Lesson, and the static HexCell.previousSelected tells
 * which material is selected.
 */
using System.Numerics;
using Engine;
using Gallery;
using GameScene;
using KVX;
using Levels;
using static GameTypeEnum;

namespace Game.Tests.Hall.Levels;

/// <summary>The lessons inside levels, and that none of them keeps a player from playing.</summary>
public sealed class LessonTests : PopupStage
{
    /// <summary>
    /// The test framework makes a new object for each test, so each one begins with the same seed
    /// whatever ran before it.
    /// </summary>
    public LessonTests() => World.Seed(5);

    private static GuideController Lesson => GuideController.Instance;

    /// <summary>
    /// The bar below the board. Its Alpha is 0 while a lesson keeps it hidden and 1 when the player
    /// may use it.
    /// </summary>
    private Group Items => World.Find("GameCanvas/BottomBar")!.Get<Group>()!;

    /// <summary>A taught move brings no new materials only if it composes, and those could lie where the next one goes.</summary>
    [Theory]
    [InlineData(NormalLevel, 2)]
    [InlineData(GameAdvancedLevel, 12)]
    public void Each_taught_move_composes(GameTypeEnum type, int levels)
    {
        for (int level = 1; level <= levels; level++)
        {
            HallLevelSamples.Level(type, level);
            var steps = new GameGuideHelper(level, null);
            string map = type == NormalLevel ? ResourceManager.LoadLevelMapText(level) : ResourceManager.LoadGameAdvancedMap(level);
            var around = new PlainLevel { StepsLeft = 25 };
            var grid = HexGrid.MakePlain(ObjectJson.Read<LevelMapData>(map)!, around);
            // Steps and board go forward together. The grid isn't laid anew between steps, so each
            // taught tap meets the board that the earlier ones have left.
            for (; !steps.IsGuideEnd(); steps.UpdateGuideStep())
            {
                var row = (GameGuideStepInfo)steps.GetGuideInfo(steps.GetGuideStep())!;
                Assert.Equal(steps.GetGuideStep(), row.step);
                Assert.NotEmpty(row.lines);
                // Only steps that ask for a tap touch the board. Of the others just the number and
                // the presence of lines are checked.
                if (row.needOprate != LessonTask.Tap)
                    continue;

                int before = grid.cells.Count(cell => cell.GetCellType(0) != 0);
                // Has to be read before the tap, which changes it. A material already selected
                // means that this tap is the second half of a move.
                bool isMove = HexCell.previousSelected != null;
                grid.Tap(row.clickPosition);
                // A first tap must select something. A second one must leave fewer places filled,
                // as when three portions become one and the count falls by two; a mere move would
                // leave the count as it was.
                Assert.True(isMove ? grid.cells.Count(cell => cell.GetCellType(0) != 0) < before : HexCell.previousSelected != null,
                    $"Step {row.step} of {type} {level} does nothing");
            }
        }
    }

    /// <summary>A composition that another one has set off brings a level more.</summary>
    [Theory]
    [InlineData(3, 4)]
    [InlineData(8, 6)]
    public void A_taught_chain_reaches_the_level_that_the_lesson_names(int lesson, int reached)
    {
        HallLevelSamples.Level(GameAdvancedLevel, lesson);
        var map = ObjectJson.Read<LevelMapData>(ResourceManager.LoadGameAdvancedMap(lesson))!;
        var grid = HexGrid.MakePlain(map, new PlainLevel { StepsLeft = 25 });
        // The first tap takes the material at 12 and the second puts it at 31, where the chain has
        // to end.
        grid.Tap(12);
        grid.Tap(31);
        Assert.Equal(reached, grid.cells[31].GetCellLevel(0));
        var steps = new GameGuideHelper(lesson, null);
        // The lines are joined before the search, so it doesn't matter which of them names the
        // level.
        Assert.Contains($"到了{reached}级", string.Concat(((GameGuideStepInfo)steps.GetGuideInfo(2)!).lines));
    }

    /// <summary>A new player can come upon it alone: the gap between two pairs of milk is where the last portion seems to belong.</summary>
    [Fact]
    public void The_first_day_has_a_surprise_for_who_tries_more_than_was_asked()
    {
        HallLevelSamples.Level(NormalLevel, 1);
        var map = ObjectJson.Read<LevelMapData>(ResourceManager.LoadLevelMapText(1))!;
        var grid = HexGrid.MakePlain(map, new PlainLevel { StepsLeft = 25 });
        grid.Tap(6);
        grid.Tap(17);
        // Place 17 is the gap between the pairs, and the portion from place 6 has to end there at
        // level 4.
        Assert.Equal(4, grid.cells[17].GetCellLevel(0));
    }

    /// <summary>Nothing falls that day, so great compositions must leave enough coffee for the guests who follow.</summary>
    [Fact]
    public void The_first_day_can_be_won_by_who_always_composes_as_much_as_possible()
    {
        Open(NormalLevel, 1);
        // The scene is opened only to learn what the guests really want. The play itself happens
        // on a plain grid, which is quicker and has no lesson in the way.
        var guests = VisitorsController.Instance.gameCustomerList.ConvertAll(guest => guest.visitorInfo);
        var level = new PlainLevel();
        var grid = HexGrid.MakePlain(ObjectJson.Read<LevelMapData>(ResourceManager.LoadLevelMapText(1))!, level);
        var player = new HexPlayer(grid, level);
        // Makes sure that the loop below has guests to serve and doesn't pass with an empty list.
        Assert.Equal(3, guests.Count);
        foreach (var guest in guests)
        {
            // A guest who waits 10 steps gives 11 here, and at least 1 must remain, so the player
            // may use 10 at most. The grid is kept from guest to guest, so coffee wasted on the
            // first is missing for the third.
            level.StepsLeft = guest.waitingTime + 1; // the last step may complete the drink
            Assert.True(player.Make(new Wish($"{guest.zodiziKind}", guest.zodiziLevel)) && level.StepsLeft > 0,
                $"Guest {guest.visitOrder} gets no drink");
        }
    }

    /// <summary>The keeper asks where it should go, and doesn't say again how to take it.</summary>
    [Fact]
    public void A_second_tap_on_the_first_taught_material_keeps_it_selected()
    {
        LearnUpToFreePlay(day: 1);
        // On day 1 the lesson reaches free play with the taught material already selected, and
        // this test relies on that.
        var taught = HexCell.previousSelected!;
        World.TapPlace(taught.Object.Position, 0.6);
        Assert.Same(taught, HexCell.previousSelected);
        World.TapPlace(HexGrid.Instance.cells[24].Object.Position, 3);
        // The move to 24 still composes, which shows that the second tap has done no harm to the
        // selection.
        Assert.Equal(2, HexGrid.Instance.cells[24].GetCellLevel(0));
    }

    [Fact]
    public void An_advanced_lesson_is_shown_first_and_then_played_alone_on_the_same_board()
    {
        Open(GameAdvancedLevel, 3);
        Begin();
        // Taken after Begin and before the first taught move, so it shows the board as the player
        // should get it back.
        int[] atFirst = Board();
        var player = new LevelPlayer(World);
        while (Lesson.GetCurrentOperate4Game() == LessonTask.Tap)
            player.TakeStep();

        Assert.Equal(3, Lesson.GetGameMapLevel());
        Assert.NotEqual(atFirst, Board());
        // The board is laid anew only a moment after the last taught move, so the check before
        // this sees the changed board and the one after it the first one.
        World.Advance(2);
        Assert.Equal(atFirst, Board());
        Assert.Null(HexCell.previousSelected);
        player.Play();
        Assert.Equal(ZodiziHouseScene.MainView.HouseScene, World.Scenes.Active.Name);

        // Puts type and level into one number, so type 2 at level 3 gives 23. Two boards are then
        // equal if each place holds the same.
        static int[] Board() => [.. HexGrid.Instance.cells.Select(cell => (10 * cell.GetCellType(0)) + cell.GetCellLevel(0))];
    }

    /// <summary>Who was served in an earlier try can be skipped, and the moves that are taught belong to them.</summary>
    [Fact]
    public void Skipping_the_first_visitor_of_an_advanced_lesson_ends_the_teaching()
    {
        for (int lesson = 1; lesson <= 12; lesson++)
        {
            HallLevelSamples.Level(GameAdvancedLevel, lesson);
            // Has to be saved before the level is opened. It marks the first visitor as served in
            // an earlier try, which is why one tap on the machine can finish them without a drink
            // being made.
            GameController.Instance.SaveAdvancedLevelData(lesson, visitOrder: 0);
            Open(GameAdvancedLevel, lesson);
            Begin();
            // The keeper's words are tapped away until the lesson lets the player act, as the
            // machine wouldn't count before.
            while (!Lesson.IsCanOperating())
                TapOn(World.FindAll<GameGuidePepoleController>()[0].Object.Need("People"), 0.5);

            World.TapPlace(MakeZodiziController.Instance.Object.Position, 5);
            Assert.Equal(VisitorGameStateEnum.Finish, VisitorsController.Instance.gameCustomerList[0].gameState);
            // The taught moves fit only the first visitor's board, so the lesson must end with
            // them and leave the map unlocked.
            Assert.False(Lesson.IsBeingGameGuide(), $"Lesson {lesson} begins again for the second visitor");
            Assert.False(HexGrid.Instance.IsMapLocked());
        }
    }

    [Fact]
    public void Taps_that_answer_the_last_words_of_a_lesson_select_nothing()
    {
        Open(GameAdvancedLevel, 1);
        Begin();
        var player = new LevelPlayer(World);
        while (Lesson.GetCurrentOperate4Game() == LessonTask.Tap)
            player.TakeStep();

        World.Advance(2);

        while (Lesson.IsBeingGameGuide())
        {
            // Looked at before each tap, so it judges the one before. The check after the loop
            // judges the tap that ends the lesson, which is the likeliest to slip through to the
            // board.
            Assert.Null(HexCell.previousSelected);
            TapOn(HexGrid.Instance.cells.First(cell => cell.GetCellType(0) != 0).Object, 0.6);
        }

        Assert.Null(HexCell.previousSelected);
    }

    /// <summary>The second half of a double tap would answer words that the player hasn't seen yet.</summary>
    [Fact]
    public void A_hasty_tap_that_ends_the_taught_moves_leaves_the_last_words_to_be_read()
    {
        Open(GameAdvancedLevel, 1);
        Begin();
        var player = new LevelPlayer(World);
        // Goes on until one taught tap has been made and the lesson waits for the next, so the
        // following tap completes a move.
        while (Lesson.GetLastClickCellIndex() < 0 || !Lesson.IsCanOperating())
            player.TakeStep();

        // Read before the tapping, because the first tap already moves the lesson to a step with
        // another position.
        var target = HexGrid.Instance.cells[((GameGuideStepInfo)Lesson.GetGameGuideStep()!).clickPosition].Object;
        World.TapPlace(target.Position, 0.05);
        // Only 0.05 seconds after the first. If this tap were taken as an answer, the first of the
        // last lines would be gone.
        World.TapPlace(target.Position, 1);
        Assert.True(Lesson.IsLastStep());
        Assert.Equal(((GameGuideStepInfo)Lesson.GetGameGuideStep()!).lines[0], Said());
    }

    [Theory]
    [InlineData(0.1)]
    [InlineData(8)]
    public void The_machine_takes_the_first_tap_after_the_keeper_has_asked_for_it(double after)
    {
        Open(NormalLevel, 1);
        Begin();
        var player = new LevelPlayer(World);
        // TakeStep adds what the keeper says to Lines, so the loop ends just after the machine has
        // been asked for.
        while (!player.Lines.Exists(line => line.Contains("点一下亮起来的咖啡机", StringComparison.Ordinal)))
            player.TakeStep();

        // Lays what the first visitor ordered, so that a refusal by the machine could only come
        // from the lesson.
        HexBoardSamples.LayOrder(0);
        World.Advance(after);
        World.TapPlace(MakeZodiziController.Instance.Object.Position, 0.5);
        World.Advance(4.5);
        Assert.Equal(VisitorGameStateEnum.Finish, VisitorsController.Instance.gameCustomerList[0].gameState);
    }

    /// <summary>Whoever wants to go on playing doesn't have to tap the words away first, and can read them meanwhile.</summary>
    [Fact]
    public void A_move_counts_while_the_keeper_speaks_and_the_words_stay_until_they_could_be_read()
    {
        LearnUpToFreePlay();
        World.Advance(1); // the first of two lines is being typed
        string[] lines = [.. ((GameGuideStepInfo)Lesson.GetGameGuideStep()!).lines];
        // Two lines are spoken. The third is the empty one that ends a step of free play.
        Assert.Equal(3, lines.Length);
        var material = HexGrid.Instance.cells.First(cell => cell.GetCellType(0) != 0);
        World.TapPlace(material.Object.Position, 0.6);
        Assert.Same(material, HexCell.previousSelected);
        Assert.Equal(lines[0], Said()); // not read yet
        World.TapPlace(HexGrid.Instance.cells.First(cell => cell.GetCellType(0) == 0).Object.Position, 0.6);
        Assert.Null(HexCell.previousSelected);
        // The move is complete by now, yet the line stays, because play must not hurry the words
        // away.
        Assert.Equal(lines[0], Said());
        // Waits in small steps to catch the moment when the second line begins, since the reading
        // time below is counted from there.
        while (Said() == lines[0])
            World.Advance(0.1);

        Assert.Equal(lines[1], Said());
        // Still there 0.3 seconds before its reading time is over, and gone 0.5 seconds later. The
        // words may thus end only in a narrow span around that time.
        World.Advance(BubbleTextVertical.GetReadTime(lines[1]) - 0.3);
        Assert.Equal(lines[1], Said());
        World.Advance(0.5);
        Assert.Empty(World.FindAll<GameGuidePepoleController>());
        Assert.Equal(1, Items.Alpha);
    }

    [Fact]
    public void Words_beside_the_play_wait_below_a_popup_and_end_with_a_lost_level()
    {
        LearnUpToFreePlay();
        World.Advance(1);
        var lines = ((GameGuideStepInfo)Lesson.GetGameGuideStep()!).lines;
        // This tap starts the play, after which the words go on by themselves. Without it they
        // would wait for a tap and the popup would prove nothing.
        World.TapPlace(HexGrid.Instance.cells.First(cell => cell.GetCellType(0) != 0).Object.Position, 0.6);
        PressBack();
        // Far longer than a line takes to read, so only the popup can have held it back.
        World.Advance(20);
        Assert.Equal(lines[0], Said());
        Shown<Zodizi.BaseDialog>().Dismiss();
        World.Advance(4);
        Assert.Equal(lines[1], Said());
        // The second line is still on show when the level is lost, and the keeper has to leave at
        // once.
        GameController.Instance.FailedGame(GameController.NoSteps);
        Assert.Empty(World.FindAll<GameGuidePepoleController>());
    }

    [Fact]
    public void Who_composes_nothing_is_told_again_how_and_loses_no_guest_by_it()
    {
        LearnUpToFreePlay(day: 1);
        var row = (GameGuideStepInfo)Lesson.GetGameGuideStep()!;

        // The taught coffee goes to and fro between two places without others beside them.
        const int Corner = 5;
        int place = HexCell.previousSelected!.Index;
        // Remembers where the taught coffee lay, so that the loop can send it there and back.
        int home = place;
        for (int wasted = 0; wasted < 3; wasted++)
        {
            // In the first round the lesson has already selected the coffee, and another tap isn't
            // needed.
            if (HexCell.previousSelected == null)
                World.TapPlace(HexGrid.Instance.cells[place].Object.Position, 1);

            // The three rounds go from home to the corner, back home and to the corner again. None
            // of these moves composes anything.
            place = place == home ? Corner : home;
            World.TapPlace(HexGrid.Instance.cells[place].Object.Position, 3);
            Assert.Equal(row.again, Said());
        }

        // Three moves were wasted and the level still goes on.
        Assert.Equal(GameStateEnum.Playing, GameController.Instance.GetGameState());

        World.TapPlace(HexGrid.Instance.cells[place].Object.Position, 1);
        // From the corner to 24 the coffee composes at last, and only that leads to the next line.
        World.TapPlace(HexGrid.Instance.cells[24].Object.Position, 3);
        Assert.Equal(row.lines[1], Said());
    }

    /// <summary>The next line speaks of what comes after the first composition.</summary>
    [Fact]
    public void No_tap_passes_over_the_words_that_say_how_to_compose()
    {
        LearnUpToFreePlay(day: 1);
        var row = (GameGuideStepInfo)Lesson.GetGameGuideStep()!;
        World.Advance(1);
        Assert.Equal(row.lines[0], Said());
        // More taps than the step has lines to say before a composition, and still the keeper only
        // repeats how it is done.
        for (int tap = 0; tap < 4; tap++)
            World.TapPlace(World.FindAll<GameGuidePepoleController>()[0].Object.Need("People").Position, 1);

        Assert.Equal(row.again, Said());
        World.TapPlace(HexGrid.Instance.cells[24].Object.Position, 3);
        Assert.Equal(2, HexGrid.Instance.cells[24].GetCellLevel(0));
        Assert.Equal(row.lines[1], Said());
    }

    /// <summary>While something moves the machine takes nothing, and a tap on it must not cost the player the words.</summary>
    [Fact]
    public void The_keeper_goes_on_speaking_when_the_machine_refuses_a_tap()
    {
        LearnUpToFreePlay();
        // With the order complete the machine would serve at any other time, so its refusal below
        // can only come from the moving board.
        HexBoardSamples.LayOrder(0);
        World.Advance(1);
        string said = Said();
        World.TapPlace(HexGrid.Instance.cells.First(cell => cell.GetCellType(0) != 0).Object.Position, 0.6);
        // The wait of 0.4 seconds is kept short so that the material is still on its way, which
        // the next line makes sure of.
        World.TapPlace(HexGrid.Instance.cells.First(cell => cell.GetCellType(0) == 0).Object.Position, 0.4);
        Assert.True(HexGrid.Instance.IsBusy);
        World.TapPlace(MakeZodiziController.Instance.Object.Position, 0.3);
        Assert.Equal(VisitorGameStateEnum.Doing, VisitorsController.Instance.gameCustomerList[0].gameState);
        Assert.Equal(said, Said());
    }

    [Fact]
    public void A_tap_beside_the_moves_leads_from_line_to_line()
    {
        LearnUpToFreePlay();
        World.Advance(1);
        int lines = ((GameGuideStepInfo)Lesson.GetGameGuideStep()!).lines.Count;
        // An empty place with nothing selected makes no move, so the tap can only be meant for the
        // words.
        var empty = HexGrid.Instance.cells.First(cell => cell.IsOnMap && cell.GetCellType(0) == 0).Object;
        // One tap fewer than there are lines: the last is empty, and on reaching it the keeper
        // goes without another tap.
        for (int line = 1; line < lines; line++)
        {
            Assert.Single(World.FindAll<BubbleTextVertical>());
            World.Advance(2);
            World.TapPlace(empty.Position, 1);
        }

        Assert.Empty(World.FindAll<GameGuidePepoleController>());
        Assert.False(HexGrid.Instance.IsMapLocked());
    }

    /// <summary>
    /// In a step of free play the teacher goes with the last line, which therefore has to be an empty one. The last step waits for a tap.
    /// </summary>
    [Theory]
    [InlineData(NormalLevel, 2)]
    [InlineData(GameAdvancedLevel, 12)]
    public void No_words_are_lost_when_the_keeper_goes(GameTypeEnum type, int levels)
    {
        for (int level = 1; level <= levels; level++)
        {
            HallLevelSamples.Level(type, level);
            var steps = new GameGuideHelper(level, null);
            // Needs only the helper and no board, since the lines are the same whether the moves
            // are made or not.
            for (; !steps.IsGuideEnd(); steps.UpdateGuideStep())
            {
                var row = (GameGuideStepInfo)steps.GetGuideInfo(steps.GetGuideStep())!;
                if (row.needOprate == LessonTask.FreePlay && !steps.IsLastStep())
                    Assert.Equal("", row.lines[^1]);
            }
        }
    }

    [Fact]
    public void The_shop_leads_into_a_lesson_and_the_lesson_home()
    {
        HouseSamples.House(12);
        QVFW.SysConfig.NetOn = false;
        World.Scenes.LoadNow(ZodiziHouseScene.MainView.HouseScene);
        World.Advance(5);
        Open(Popups.ShowShopDialog()).InitTab(2);
        // The button of the first lesson in the shop's list, which has to open advanced level 1
        // without a way through the house.
        TapOn(World.FindAll<Review.TeachItemController>()[0].Object.Need("Panel/BeginPanel/Button"), 5);
        Assert.Equal(GameAdvancedLevel, GameController.Instance.GetGameType());
        Assert.Equal(1, GameController.Instance.GetLevel());
        World.Seed(2); // By chance a board can be lost.
        var player = new LevelPlayer(World);
        player.Play();
        World.Advance(3);
        Assert.Equal(ZodiziHouseScene.MainView.HouseScene, World.Scenes.Active.Name);
        // A won lesson is noted in the bag under its number, here "1".
        Assert.Contains("1", Player.bag.ownedZodiziAdvanced);
    }

    [Fact]
    public void A_drink_that_was_lost_shows_its_help_for_nothing()
    {
        HallLevelSamples.Level(UnlockZodiziLevel, 3);
        // The loss is saved before the level opens, because only a drink that was lost before
        // brings the lesson about the help. No power is taken for it, which keeps the later
        // comparison simple.
        GameController.Instance.SaveFailedLevel(3, reducePower: false);
        Open(UnlockZodiziLevel, 3);
        int power = Player.power;
        Begin();
        Assert.True(Lesson.IsBeingGameGuide());
        while (!Lesson.IsCanOperating())
            TapOn(World.FindAll<GameGuidePepoleController>()[0].Object.Need("People"), 0.1);

        Assert.Equal(LessonTask.PressHelp, Lesson.GetCurrentOperate4Game());
        // The bar stays hidden while the lesson points at the help, so that nothing else can be
        // pressed.
        Assert.Equal(0, Items.Alpha);
        World.Advance(1);
        // Taps the pointer itself: it lies over the button and must let the tap through to it.
        TapOn(Assert.Single(World.FindAll<hand>()).Object, 1);
        var question = World.FindAll<ReducePowerConfirmDialog>().Single().Object;
        Assert.Contains("免费", Words(question));
        TapOn(question.FindDeep("btn_left")!, 1);
        Assert.Equal(power, Player.power);
        Assert.True(GameController.Instance.IsFailedLevel(3, 2));
        // The help has been used, so the level no longer counts as one that teaches it.
        Assert.False(GuideController.IsUnlockZodiziGuideLevel());
        Assert.Single(World.FindAll<UnLockZodiziHelpDialog>());
        var player = new LevelPlayer(World);
        // Ends after 50 rounds, so a lesson that is stuck fails at the next check and doesn't run
        // for good.
        for (int i = 0; i < 50 && Lesson.IsBeingGameGuide(); i++)
            if (!player.AnswerPopup() && !player.TakeStep())
                World.Advance(0.5);

        Assert.Equal(1, Items.Alpha);
        player.Play();
        Assert.Equal(ZodiziHouseScene.MainView.HouseScene, World.Scenes.Active.Name);
    }

    /// <summary>In a first try the help is offered when the steps run low. Paying for it must not turn the level into a lesson.</summary>
    [Fact]
    public void Help_with_a_drink_that_was_never_lost_is_asked_for_once_and_the_level_can_still_be_left()
    {
        // Unlike in the test before, no loss was saved, so the help isn't free and costs 2 power.
        Open(UnlockZodiziLevel, 3);
        Begin();
        int power = Player.power;
        GameCanvasController.Instance.OnUnLockHelpButtonClicked();
        World.Advance(1);
        TapOn(World.FindAll<ReducePowerConfirmDialog>().Single().Object.FindDeep("btn_left")!, 1);
        Assert.Equal(power - 2, Player.power);
        Assert.Single(World.FindAll<UnLockZodiziHelpDialog>()).OnReturn();
        World.Advance(1);
        // Asked for a second time, the help opens without a question, as it has been paid for in
        // this try.
        GameCanvasController.Instance.OnUnLockHelpButtonClicked();
        World.Advance(1);
        Assert.Empty(World.FindAll<ReducePowerConfirmDialog>());
        Assert.Single(World.FindAll<UnLockZodiziHelpDialog>());

        GameController.Instance.StartPlayGame(UnlockZodiziLevel, 3, matchTime: -1);
        // The level is taken up from its save, which a level treated as a lesson wouldn't be.
        Assert.True(GameController.Instance.IsPlayByArchiving);
    }

    /// <summary>Their levels have the same numbers as the days, of which the first is a lesson without cats.</summary>
    [Theory]
    [InlineData(ChallengeLevel)]
    [InlineData(GameMatchLevel)]
    public void Challenges_and_matches_begin_with_the_choice_of_cats_and_are_no_lessons(GameTypeEnum type)
    {
        // Number 1 is chosen because day 1 is a lesson, so a check that looked at the number and
        // not at the type would fail here.
        Open(type, 1);
        World.Advance(2);
        Assert.Single(World.FindAll<Review.CatSelectionDialog3>());
        Assert.False(GameController.IsTutorial);
    }

    /// <summary>Not all levels with a lesson's number have one, and a help that isn't offered can't be pressed.</summary>
    [Theory]
    [InlineData(ChallengeLevel, 1)]
    [InlineData(UnlockZodiziLevel, 1)]
    public void A_level_without_steps_is_played_at_once(GameTypeEnum type, int level)
    {
        Open(type, level);
        Begin();
        Assert.Equal(GameStateEnum.Playing, GameController.Instance.GetGameState());
        Assert.False(Lesson.IsBeingGameGuide());
        // No words come that could unlock the map later, so it has to be open as soon as play
        // begins.
        Assert.False(HexGrid.Instance.IsMapLocked());
        Assert.Equal(VisitorGameStateEnum.Doing, VisitorsController.Instance.gameCustomerList[0].gameState);
    }

    [Fact]
    public void The_counter_is_taught_tool_by_tool_and_cup_by_cup()
    {
        HallLevelSamples.Level(NormalLevel, 1);
        // Two cups with different extras: the first takes nine steps and the second seven, sixteen
        // in all. The first has IceCube and Straw in addition.
        var steps = new CookingGuideHelper(1,
            [new() { cupType = CookingToolEnum.PaperCup1, guideInfo = "acx" }, new() { cupType = CookingToolEnum.Cup2, guideInfo = "a" }]);
        List<object?> tools = [];
        for (; !steps.IsGuideEnd(); steps.UpdateGuideStep())
        {
            tools.Add(steps.GetGuideInfo(steps.GetGuideStep()));

            // With the money the visitor says what they think of the drink. Any other step without a line would never end.
            Assert.Equal(tools[^1] is CookingToolEnum.MoneyTip, steps.GetGuideLine((CookingToolEnum)tools[^1]!).Count == 0);
            // True at the sixteenth step and false at the fifteen before it, the end of the first
            // cup included.
            Assert.Equal(tools.Count == 16, steps.IsLastStep());
        }

        Assert.Equal("ZodiziPot PaperCup1Factory PapaerCupArea Zodizi IceCube Straw Formula PaperCup1 MoneyTip "
            + "ZodiziPot Cup2Factory PapaerCupArea Zodizi Formula Cup2 MoneyTip", string.Join(' ', tools));
        // Without a cup to make there is no step, and the lesson is over from the start.
        Assert.True(new CookingGuideHelper(1, []).IsGuideEnd());
    }

    [Fact]
    public void The_visitor_shows_the_pot_first_and_gives_time_to_read_that()
    {
        LearnUpTo(CookingToolEnum.ZodiziPot, NormalLevel);
        var counter = new CounterHand(World);
        // Waits until the pot is pointed out, since the time to read is counted from there.
        while (World.FindAll<GuideAnimate>().Count == 0)
            World.Advance(0.1);

        // This tap comes too early and must change nothing. The same tap about a second later
        // leads on to the cups.
        World.TapPlace(counter.At("OperatorStation/CupMat1").Position, 0.5);
        Assert.Equal((int)CookingToolEnum.ZodiziPot, Lesson.GetCookingGuideStep(GuideEnum.Cooking));
        World.Advance(0.5);
        World.TapPlace(counter.At("OperatorStation/CupMat1").Position, 0.5);
        Assert.Equal((int)CookingToolEnum.Cup1Factory, Lesson.GetCookingGuideStep(GuideEnum.Cooking));
    }

    [Theory]
    [InlineData("beside")]
    [InlineData("on it")]
    [InlineData("back key")]
    public void The_lesson_at_the_counter_goes_on_however_the_recipe_is_closed(string way)
    {
        LearnUpTo(CookingToolEnum.Formula, UnlockZodiziLevel);
        World.Advance(1);
        World.TapPlace(CookingController.Instance.FormulaButton!.Position, 1);
        var recipe = Assert.Single(World.FindAll<CookingFormulaDialogController>());
        // Each way has to close the recipe and lead on to the cup alike, or the lesson would wait
        // for a closing that has already happened.
        if (way == "back key")
            PressBack();
        else if (way == "on it")
            TapNow(recipe.Object.Need("ZodiziName"));
        else
            World.Tap(new Vector2(20, 20), 0);

        World.Advance(1);
        Assert.Empty(World.FindAll<CookingFormulaDialogController>());
        Assert.Equal((int)CookingToolEnum.Cup1, Lesson.GetCookingGuideStep(GuideEnum.Cooking));
        // A dialog left in the count would keep the game from going on, even if nothing is to be
        // seen.
        Assert.Equal(0, GameCanvasController.Instance.dialogTool.GetCount());
    }

    /// <summary>It would cover the count of what falls into the cup.</summary>
    [Fact]
    public void The_pointer_leaves_while_the_player_pours_and_comes_back_when_that_was_too_little()
    {
        LearnUpTo(CookingToolEnum.Zodizi, NormalLevel);
        // Gives the pointer time to appear before it is looked for.
        World.Advance(3);
        Assert.Single(World.FindAll<hand>());
        var counter = new CounterHand(World);
        // The drag holds the pot above the mat and doesn't let go, so the next check falls into
        // the time of pouring.
        counter.Drag(counter.At("Zodizi"), counter.At("OperatorStation/CupMat2").Position + new Vector3(0, 3.6f, 0), 0.6);
        Assert.Empty(World.FindAll<hand>());
        counter.LetGo();
        World.Advance(3);
        Assert.Single(World.FindAll<hand>());
        // Too little was poured in 0.6 seconds, so the lesson stays with the same tool and the
        // pointer has to return.
        Assert.Equal((int)CookingToolEnum.Zodizi, Lesson.GetCookingGuideStep(GuideEnum.Cooking));
    }

    [Fact]
    public void The_first_money_is_marked_until_the_player_takes_it()
    {
        var player = LearnUpTo(CookingToolEnum.MoneyTip, NormalLevel);
        World.Advance(2);
        Assert.Single(World.FindAll<GuideAnimate>());
        // The player goes on until the money is taken, which ends the lesson and must remove the
        // mark with it.
        while (Lesson.IsBeingCookingGuide())
            if (!player.TakeStep())
                World.Advance(0.5);

        Assert.Empty(World.FindAll<GuideAnimate>());
    }

    /// <summary>Goes through the lesson at the counter until it speaks of a tool.</summary>
    private LevelPlayer LearnUpTo(CookingToolEnum tool, GameTypeEnum type)
    {
        Open(type, 1);
        Begin();
        VisitorSamples.ToCounter();
        var player = new LevelPlayer(World);
        while (Lesson.GetCookingGuideStep(GuideEnum.Cooking) != (int)tool)
            if (!player.TakeStep())
                World.Advance(0.5);

        return player;
    }

    /// <summary>Plays a lesson until play is free. On the second day the keeper speaks meanwhile.</summary>
    private void LearnUpToFreePlay(int day = 2)
    {
        Open(NormalLevel, day);
        Begin();
        var player = new LevelPlayer(World);
        while (Lesson.GetCurrentOperate4Game() != LessonTask.FreePlay)
            player.TakeStep();
    }

    /// <summary>
    /// Gives the whole line even while it is still being typed, and fails if nobody speaks or two
    /// bubbles are open.
    /// </summary>
    private string Said() => Assert.Single(World.FindAll<BubbleTextVertical>()).showString;

    /// <summary>Answers what is asked before the level.</summary>
    private void Begin()
    {
        // Tries up to 20 times and stops early once the game is Playing. It doesn't fail by itself
        // if that never happens, so the caller's checks have to show it. The last four seconds let
        // the first words or moves begin.
        var player = new LevelPlayer(World);
        for (int i = 0; i < 20 && GameController.Instance.GetGameState() != GameStateEnum.Playing; i++)
            if (!player.AnswerPopup())
                World.Advance(0.5);

        World.Advance(4);
    }

    /// <summary>
    /// Only 0.1 seconds pass, so what is asked before the level is still unanswered. Tests that
    /// need a running game call Begin next.
    /// </summary>
    private void Open(GameTypeEnum type, int level)
    {
        HallLevelSamples.Level(type, level);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(0.1);
    }
}
