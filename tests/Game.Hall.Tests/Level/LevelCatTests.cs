/*
 * Plays levels in a simulated world and checks what the cats do there: who is shown, how power
 * turns into uses of a skill, how rounds and talents run out, and when explanations open. Most
 * tests begin with Enter, which puts two cats and an empty bar into the saved game and loads the
 * scene. They then drive the controllers directly or tap the board, and let time pass with
 * World.Advance, since figures, bars and dialogs follow later than the numbers. Controllers and
 * saved records are reached through static members, so what a test needs has to be set before the
 * scene is loaded.
 */
using Engine;
using Gallery;
using GameScene;

namespace Game.Tests.Hall.Levels;

/// <summary>The cats in a level's scene: who comes, what they gather, and when they help.</summary>
public sealed class LevelCatTests : PopupStage
{
    private const string ColourBalls = "1", OneMoreStep = "2", Universal = "5", TwoRescues = "22", GoodThings = "19";

    /// <summary>
    /// Read anew at each use, so that after another scene has been loaded the tests speak to the
    /// present instance and not to one kept from before.
    /// </summary>
    private static CatsController Cats => CatsController.Instance;

    private static GameController Session => GameController.Instance;

    private static VisitorsController Visitors => VisitorsController.Instance;

    /// <summary>
    /// The first cat in the list is the one that brings the skill, so Enter has to name the skill
    /// cat first.
    /// </summary>
    private static PetSkill Skill => Cats.cats[0].petSkill!;

    [Fact]
    public void The_chosen_cats_sit_down_and_go_along_to_the_counter()
    {
        MatchSamples.Adopt(ColourBalls, OneMoreStep, Universal);
        HallLevelSamples.Level(GameTypeEnum.NormalLevel, 12);
        // The empty entry between the two commas must be skipped: three cats are expected below,
        // in the order of this text.
        Records.GameCache!.DayVisit!.barCats = $"{ColourBalls},,{OneMoreStep},{Universal}";
        World.Scenes.LoadNow("GameScene");
        Cats.LoadCats();
        Cats.ShowCat();
        World.Advance(0.5);
        Assert.Equal([ColourBalls, OneMoreStep, Universal], Cats.cats.Select(cat => cat.petId));
        Assert.Equal(ColourBalls, Cats.GetCurrentSkillCatId());
        Assert.Equal(OneMoreStep, Cats.GetCurrentTalentCatId());
        Assert.Equal(Cats.CatPosition[0], Cats.catSkill!.Object.LocalPosition);
        Assert.Equal(Cats.CatPosition[1], Cats.catTalent!.Object.LocalPosition);
        // The third cat is loaded and has its figure, but only the skill cat and the talent cat
        // are visible.
        Assert.Equal([true, true, false], Cats.cats.Select(cat => Cats.catDic[cat.petId]!.Object.Active));

        Cats.ChangeScene();
        Assert.Equal(Cats.CatPosition2[0], Cats.catSkill.Object.LocalPosition);
        Assert.Equal(Cats.CatPosition2[1], Cats.catTalent.Object.LocalPosition);
        Assert.False(Cats.catSkill.Cat!.qipao.Active);
    }

    [Fact]
    public void The_cat_of_the_house_naps_where_no_other_cat_helps()
    {
        Enter(ColourBalls, OneMoreStep);
        Assert.False(Cats.Napping!.Active);

        HallLevelSamples.Level(GameTypeEnum.NormalLevel, 1); // no cats are offered
        World.Scenes.LoadNow("GameScene");
        World.Advance(1);
        Assert.True(Cats.Napping!.Active);

        HallLevelSamples.Level(GameTypeEnum.NormalLevel, 12);
        World.Scenes.LoadNow("GameScene");
        // Emptied only after the scene has loaded, so the cats are loaded and shown again by hand;
        // with nobody chosen the napping cat has to come back.
        Records.GameCache!.DayVisit!.barCats = "";
        Cats.LoadCats();
        Cats.ShowCat();
        Assert.True(Cats.Napping!.Active);

        HexBoardSamples.Left(12, 30);
        World.Scenes.LoadNow("GameScene");
        World.Advance(1);
        Assert.True(Cats.Napping!.Active);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_touched_cat_stretches_and_is_as_large_as_before_however_often_it_is_touched(bool isHelper)
    {
        if (isHelper)
            Enter(ColourBalls, OneMoreStep);
        else
        {
            HallLevelSamples.Level(GameTypeEnum.NormalLevel, 1);
            World.Scenes.LoadNow("GameScene");
            World.Advance(1);
        }

        var cat = isHelper ? Cats.catSkill!.Object : Cats.Napping!;
        var atRest = cat.LocalScale;
        // After 0.4 the stretch is still under way, so the scale must differ from the one at rest.
        TapOn(cat, wait: 0.4); // a second tap might follow
        Assert.NotEqual(atRest, cat.LocalScale);

        // These taps fall into a running stretch. If one of them took the scale of that moment for
        // the one at rest, the cat would end up with a different size.
        for (int tap = 0; tap < 9; tap++)
            TapNow(cat);

        World.Advance(2);
        Assert.Equal(atRest, cat.LocalScale);
    }

    [Fact]
    public void A_full_bar_becomes_one_use_and_the_rest_is_lost()
    {
        Enter(ColourBalls, OneMoreStep);
        int full = Skill.skillPower;
        Assert.True(Cats.UpdatePower(full - 1, default, false));
        Assert.Equal(full - 1, Cats.GetPower());
        Assert.Equal(0, Skill.skillCount);
        Assert.False(Cats.IsFullPower);
        // With a bar of 10 this would be 9 + 15 = 24, enough for two uses. Still only one is
        // gained, and the bar starts again from 0 instead of keeping the rest.
        Assert.True(Cats.UpdatePower(full + 5, default, false));
        Assert.Equal(0, Cats.GetPower());
        Assert.Equal(1, Skill.skillCount);
        Assert.True(Cats.IsFullPower);
        // As a property even an amount of 0 gives a whole use, and the bar stays as it was.
        Assert.True(Cats.UpdatePower(0, default, isProperty: true));
        Assert.Equal(0, Cats.GetPower());
        Assert.Equal(2, Skill.skillCount);

        // At 99 uses no more are gained: the call answers false, and the bar stays full instead of
        // being emptied.
        Skill.skillCount = 99;
        Assert.False(Cats.UpdatePower(full, default, false));
        Assert.Equal(full, Cats.GetPower());
        Assert.Equal(99, Skill.skillCount);
        // Only one of these two calls may take a use. The count goes from 99 to 98, and the next
        // full bar brings it back to 99; had both counted, it would end at 98.
        Cats.UpdatePetSkillCountInfo(PetSkillEnum.Leap);
        Cats.UpdatePetSkillCountInfo(PetSkillEnum.ColorBall);
        Assert.True(Cats.UpdatePower(full, default, false));
        Assert.Equal(0, Cats.GetPower());
        Assert.Equal(99, Skill.skillCount);
    }

    [Fact]
    public void The_bar_shows_the_power_when_the_stars_have_come()
    {
        Enter(ColourBalls, OneMoreStep);
        var figure = Cats.catSkill!.Cat!;
        // The number changes at once but the bar follows later: nothing is shown after 0.5, all
        // three after 1.
        Cats.UpdatePower(3, default, false);
        World.Advance(0.5);
        Assert.Equal(0, Shown());
        World.Advance(0.5);
        Assert.Equal(3, Shown());
        // More than the bar holds: it is first shown full and only then turns back to empty, with
        // one use gained.
        Cats.UpdatePower(99, default, false);
        World.Advance(1.1);
        Assert.Equal(Skill.skillPower, Shown());
        World.Advance(1);
        Assert.Equal(0, Shown());
        Assert.Equal(1, figure.GetSkill());

        // A sign counts as lit when it is turned to within one degree of 0 about the Y axis.
        int Shown() => figure.power_spr.Count(sign => Math.Abs(sign.LocalAngles.Y) < 1);
    }

    [Fact]
    public void A_cat_also_keeps_the_rounds_of_skills_that_it_does_not_have()
    {
        Enter(ColourBalls, OneMoreStep);
        const PetSkillEnum pause = PetSkillEnum.PauseOrgan;
        // With needMatchCat the call changes nothing, as this cat lacks the skill. The unmatched
        // answer 2 below is the same one that comes when the rounds have just run out.
        Cats.UpdatePetSkillRoundValue(pause, 2, needMatchCat: true);
        Assert.Equal(0, Cats.IsCanStartSkillByRound(pause, true));
        Assert.Equal(2, Cats.IsCanStartSkillByRound(pause, false));
        List<int> left = [];
        Cats.UpdatePetSkillRoundValue(pause, 2, false);

        for (int round = 0; round < 4; round++)
        {
            left.Add(Cats.IsCanStartSkillByRound(pause, false));
            Cats.UpdatePetSkillRoundValue(pause, -1, false);
        }

        // The answers for 2, 1, 0 and then one round less: 1 while rounds are left, 2 once at the
        // end, and 0 from then on.
        Assert.Equal([1, 1, 2, 0], left);
        Cats.UpdateCatExternInfo(PetTypeEnum.Skill, (int)pause, "12,13", false);
        Assert.Equal("12,13", Cats.GetCatExternInfo(PetTypeEnum.Skill, (int)pause, false));
        Assert.Equal("", Cats.GetCatExternInfo(PetTypeEnum.Skill, (int)PetSkillEnum.ColorBall, true));
    }

    [Fact]
    public void A_talent_that_counts_down_helps_as_often_as_its_table_says()
    {
        Enter(ColourBalls, TwoRescues);
        int rescues = 0;
        // Ends only because each use lowers the value; if UpdateTalentValue stopped doing so, this
        // loop would run forever.
        for (; Cats.IsCanStartTalent(PetTalentEnum.ClearIfFull); rescues++)
            Cats.UpdateTalentValue(PetTalentEnum.ClearIfFull, -1);

        Assert.Equal(2, rescues);
        Assert.False(Cats.IsCanStartTalent(PetTalentEnum.AddGoodMaterial));
    }

    [Fact]
    public void Each_visitor_waits_one_step_longer_once_also_when_the_level_is_left_between()
    {
        Enter(ColourBalls, OneMoreStep);
        Cats.ResetCatSkillAndTalent4NewRound();
        // Read after the reset and before the first new round, so that the added step is not yet
        // in it. The second round must not add another.
        int steps = Visitors.GetGameVisitorStep();
        Cats.UpdateCatSkillAndTalent4NewRound();
        Cats.UpdateCatSkillAndTalent4NewRound();
        Assert.Equal(steps + 1, Visitors.GetGameVisitorStep());

        // Saves the running level and starts it again. The talent has to remember that it has
        // already helped, or the visitor would wait steps + 2.
        Session.SaveArchiving(ArchivingEnum.All);
        Session.SaveArchiving2Config(false);
        Session.StartPlayGame(GameTypeEnum.NormalLevel, 12, -1);
        World.Scenes.LoadNow("GameScene");
        World.Advance(3);
        Assert.Equal(OneMoreStep, Cats.GetCurrentTalentCatId());
        Assert.Equal(steps + 1, Visitors.GetGameVisitorStep());
    }

    [Fact]
    public void A_talent_that_waits_for_a_tap_is_thought_of_until_it_is_used()
    {
        Enter(ColourBalls, GoodThings);
        var thought = Cats.catTalent!.Cat!.TalentObj.Object;
        Assert.True(thought.Active);
        Assert.True(Cats.catTalent.IsCanStartTanlent());
        Cats.DoAnimate4StartTanlent(HexGrid.Instance.GetCell(20).Object.Position);
        Assert.False(thought.Active);

        // The thought returns with the new round, but with a delay: it is still hidden after 0.9
        // and visible after 1.4.
        Cats.ResetCatSkillAndTalent4NewRound();
        Cats.UpdateCatSkillAndTalent4NewRound();
        World.Advance(0.9);
        Assert.False(thought.Active);
        World.Advance(0.5);
        Assert.True(thought.Active);
    }

    [Fact]
    public void Power_that_comes_while_the_full_bar_is_emptied_is_shown()
    {
        Enter(ColourBalls, OneMoreStep);
        var figure = Cats.catSkill!.Cat!;
        // No time passes between the two calls, so the 2 arrives while the bar is still turning to
        // empty and must not be swallowed by it.
        figure.SetMp(0);
        figure.SetMp(2);
        World.Advance(3);
        Assert.Equal(2, figure.power_spr.Count(sign => Math.Abs(sign.LocalAngles.Y) < 1));
    }

    [Fact]
    public void What_is_new_is_explained_once_and_nothing_of_it_is_forgotten()
    {
        Enter(ColourBalls, OneMoreStep);
        CatsController.SaveFinished(1, "7");
        // Showing the explanation also records it, which puts "16" between the two entries saved
        // by hand; asking again therefore answers false.
        Assert.True(Cats.ShowIntroductionIfNeeded(1));
        CatsController.SaveFinished(1, "9");
        Assert.Equal(["7", "16", "9"], CatsController.GetFinished(1)!);
        Assert.False(Cats.ShowIntroductionIfNeeded(1));
        Assert.False(Cats.ShowIntroductionIfNeeded(2));
    }

    [Fact]
    public void A_skill_is_explained_when_it_has_been_seen_and_the_board_is_at_rest()
    {
        Enter(Universal, OneMoreStep);
        var board = HexGrid.Instance;
        board.cells.ForEach(cell => cell.ClearCell(true, true));
        foreach (int place in (int[])[0, 7, 15])
            board.GetCell(place).InitCell((int)MaterialEnum.Milk, 1, 0, 0);

        // One short of full, so that the power from the merge which the two taps set off completes
        // the bar.
        Cats.UpdatePower(Skill.skillPower - 1, default, false);
        board.Tap(15);
        board.Tap(14);
        bool wasCharged = false;
        // Looks every 0.05, for at most 10 in all, until the dialog opens. The charge has to be
        // noted on the way, because the use is already spent when the dialog is there.
        for (int step = 0; step < 200 && World.FindAll<IntroductionDialogController>().Count == 0; step++)
        {
            World.Advance(0.05);
            wasCharged |= Skill.skillCount == 1;
        }

        Assert.True(wasCharged);
        Assert.Single(World.FindAll<IntroductionDialogController>());
        Assert.False(board.IsMapLocked());
        Assert.Equal(0, Skill.skillCount);
    }

    [Fact]
    public void No_explanation_takes_the_tap_of_who_plays_on()
    {
        Enter(ColourBalls, OneMoreStep);
        var material = HexGrid.Instance.cells.Find(cell => HexCellCommonMethod.IsCanClicked(cell, HexCellCommonMethod.DoubleTap))!;
        Cats.UpdatePower(Skill.skillPower, default, false);
        World.Advance(0.5);
        // While a material is selected the explanation waits, even though the skill is ready. The
        // second tap lets the material go, and only then does the dialog open.
        World.TapPlace(material.Object.Position, 3);
        Assert.Same(material, HexCell.previousSelected);
        Assert.Empty(World.FindAll<IntroductionDialogController>());

        World.TapPlace(material.Object.Position, 2);
        Assert.Null(HexCell.previousSelected);
        Assert.Single(World.FindAll<IntroductionDialogController>());
    }

    [Fact]
    public void A_skill_that_the_losing_move_has_charged_is_explained_in_the_next_level()
    {
        Enter(ColourBalls, OneMoreStep);
        Cats.UpdatePower(Skill.skillPower, default, false);
        // The level is lost before any time has passed since the charge. Only the dialog of the
        // lost game may open, and nothing may be recorded, so that the explanation is still due
        // later.
        Session.FailedGame(GameController.NoSteps);
        World.Advance(4);
        Assert.Empty(World.FindAll<IntroductionDialogController>());
        Assert.Single(World.FindAll<FailedGameDialogController>());
        Assert.Null(CatsController.GetFinished(CatsController.SkillIntroduction));
    }

    [Theory]
    [InlineData(MaterialEnum.Water)]
    [InlineData(MaterialEnum.Milk)] // The order wants two of a kind, and one of them is there.
    public void A_hint_helps_with_what_the_order_still_misses(MaterialEnum there)
    {
        Enter(ColourBalls, OneMoreStep);
        var board = HexGrid.Instance;
        foreach (var cell in board.cells)
            cell.ClearCell(true, true);

        board.GetCell(20).InitCell((int)there, 2, 0, 0);
        foreach (int place in (int[])[7, 8, 40])
            board.GetCell(place).InitCell((int)MaterialEnum.Milk, 1, 0, 0);

        var machine = MakeZodiziController.Instance;
        // With Water there, Milk is the other half of the order. With Milk there, the order names
        // it twice and one is still missing, so the expected answer is a single Milk in both
        // cases.
        machine.InitMakeZodiziPanel([(int)there, (int)MaterialEnum.Milk], 2);
        World.Advance(0.1);
        Assert.Equal([(int)MaterialEnum.Milk], machine.Missing!.Types);
        // The first number is the place to move from: 40, to join the two at 7 and 8.
        Assert.Equal(40, HexGridCommonMethod.GetNextStep(board.CopyCells(), 2, null, machine.Missing)[0]);
    }

    /// <summary>Goes on with a day on which two cats have come along.</summary>
    private void Enter(string skillCat, string talentCat)
    {
        LevelCatSamples.Bring(skillCat, talentCat);
        // Without this, an explanation recorded by an earlier test would count as seen and its
        // dialog would not open.
        QVFW.ZRK_Files.DeleteFile(PlayGameResourceAsset.GameData_Path + PlayGameResourceAsset.GameData_IntroductionSkillFinished_File);
        // Has to come before the scene is loaded; the tests count the power from 0, and a rest in
        // the bar would fill it too early.
        Session.g_archiving!.catData[0].petSkill!.currentSkillPower = 0;
        World.Scenes.LoadNow("GameScene");
        World.Advance(3);
    }
}
