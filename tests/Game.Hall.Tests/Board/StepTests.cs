/*
 * Plays single moves on the hex board and checks what they cost, what they bring and when they
 * lose the level. Lay builds a board from "place sign" entries, gives the level ten steps and
 * prepares what a step brings; Tap then sends places in pairs, source before target. The outcome
 * is read back through the grid, the level and the nested Cat, whose properties a test sets
 * beforehand and inspects afterwards. A cat has to be hung on the grid after Lay and before the
 * taps that it should influence.
 */
using System.Numerics;
using Engine;
using GameScene;

namespace Game.Tests.Hall.Board;

/// <summary>What a move sets off, and when the level is lost.</summary>
public sealed class StepTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance of the class for each test case, so each case has a World of its
    /// own and Dispose ends it.
    /// </summary>
    private readonly World world = new(GameContent.Index, new ManualClock());

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_move_takes_a_step_and_only_one_that_composes_nothing_brings_materials()
    {
        // The c1 from place 0 lands on 31 and joins those at 17 and 24 into a c2. That costs a
        // step, 10 to 9, yet no m appears, because a move that composes spares the board new
        // materials.
        var (grid, level) = Lay("0 c1, 17 c1, 24 c1, 55 w1", "m");
        Tap(grid, 0, 31);
        Assert.Equal("31 c2, 55 w1", grid.Show());
        Assert.Equal(9, level.StepsLeft);
        Tap(grid, 55, 54);
        // The w1 composes nothing at 54, so one m arrives: c2, w1 and the m make 3.
        Assert.Equal(3, Materials(grid));
        Assert.Equal("w1", grid.At(54));
        Assert.Equal(8, level.StepsLeft);
        Assert.False(grid.IsMapLocked());
    }

    [Fact]
    public void Cats_spare_the_board_its_new_materials_or_hold_it_for_some_moves()
    {
        var (grid, level) = Lay("0 c1, 17 c1, 24 c1, 55 w1", "m");
        var cat = new Cat { Ready = PetSkillEnum.UnaddMaterial };
        grid.Cats = cat;
        Tap(grid, 55, 54);
        // Still the four materials that were laid. The skill stops the new one from coming, but
        // the move costs its step, and the cat's readiness is used up.
        Assert.Equal(4, Materials(grid));
        Assert.Equal(9, level.StepsLeft);
        Assert.Equal(PetSkillEnum.None, cat.Ready);

        // The first move counts the pause down to 1, the second to 0.
        cat.Pause = 2;
        // Three c1 now lie together and stay c1, since the pause holds the composition back. The
        // step is not charged either, and the place where they wait, 31, is handed to the cat as
        // text.
        Tap(grid, 0, 31);
        Assert.Equal("17 c1, 24 c1, 31 c1, 54 w1", grid.Show());
        Assert.Equal(9, level.StepsLeft);
        Assert.Equal("31", cat.Kept);
        // With the pause at 0 the cat answers 2, so the held composition at 31 is carried out,
        // steps are charged again and the kept text is emptied.
        Tap(grid, 54, 55);
        Assert.Equal("c2", grid.At(31));
        Assert.Equal(8, level.StepsLeft);
        Assert.Equal("", cat.Kept);
    }

    [Fact]
    public void A_cat_that_new_materials_have_charged_keeps_its_use_for_the_next_step()
    {
        // The move leaves one place open. The milk that falls there joins the two beside it.
        int[] open = [24, 30, 31, 38];
        // Fills 52 of the 56 places with h. The entries for 30, 31 and 38 follow, so 24 is the one
        // empty place and 31 becomes the only one after the move.
        string others = string.Join(", ", Enumerable.Range(0, 56).Except(open).Select(place => $"{place} h"));
        var (grid, _) = Lay(others + ", 31 w1, 30 m1, 38 m1", "m");
        var cat = new Cat { Earns = PetSkillEnum.UnaddMaterial };
        grid.Cats = cat;
        Tap(grid, 31, 24);
        Assert.Equal("m2", grid.At(31));
        // The composition of the fallen milk charges the cat through UpdatePower during the same
        // step. Had that step asked for the skill afterwards, Ready would be None here.
        Assert.Equal(PetSkillEnum.UnaddMaterial, cat.Ready);
    }

    [Fact]
    public void The_level_is_lost_for_want_of_steps_or_room_unless_a_talent_helps()
    {
        var (grid, level) = Lay("0 c1, 55 w1", "");
        level.StepsLeft = 1;
        var cat = new Cat { Talent = PetTalentEnum.AddStepIfNoStep };
        grid.Cats = cat;
        // The move spends the last step, and the talent brings the count from 0 to 2, so no loss
        // is recorded. The talent is then gone, which lets the next two moves run the steps out
        // with cause 2.
        Tap(grid, 0, 1);
        Assert.Equal(2, level.StepsLeft);
        Assert.Equal(0, level.FailedCause);
        Assert.Equal(PetTalentEnum.None, cat.Talent);
        Tap(grid, 1, 2, 2, 3);
        Assert.Equal(0, level.StepsLeft);
        Assert.Equal(2, level.FailedCause);

        (grid, level) = Lay(string.Join(", ", Enumerable.Range(0, 55).Select(place => $"{place} h")), "m");
        // Places 0 to 54 are full. Moving the last h to 55 opens 54, the m falls there, and the
        // full board loses with cause 1.
        Tap(grid, 54, 55);
        Assert.Equal("m1", grid.At(54));
        Assert.Equal(1, level.FailedCause);

        // It could still make room.
        (grid, level) = Lay(string.Join(", ", Enumerable.Range(0, 55).Select(place => $"{place} h")), "m");
        // Put replaces the h at place 0, so the board ends just as full, with 56 of 56 places
        // taken. Only the p makes the difference between cause 1 and no loss.
        grid.Put(0, "p");
        Tap(grid, 54, 55);
        Assert.Equal(0, level.FailedCause);
        Assert.Equal(56, Materials(grid));
    }

    [Fact]
    public void A_stuck_board_gets_materials_until_something_can_move()
    {
        var level = new PlainLevel { StepsLeft = 10 };
        // Nothing is tapped here, so what is counted below was laid or added while the level was
        // being set up.
        var grid = HexGrid.MakePlain(PlainBoard.LevelOf("NB$1-1-1@107-1#3-1-2@107-1#2-1-1#2-1-5"), level);
        Assert.Equal(0, level.FailedCause);
        Assert.Equal(4, Materials(grid));
        Assert.False(grid.IsMapLocked());
    }

    [Fact]
    public void Extras_come_at_their_rates_among_the_drawn_materials()
    {
        var grid = HexGrid.MakePlain();
        grid.LoadLevelInfo(PlainBoard.LevelOf("1", "5-0.5-1,1003-0.1-2#107-1-1-3"));
        grid.InitHexGridNextStepAddMaterial(30, true);
        var steps = new List<string>();
        for (int step = 1; step <= 20; step++)
        {
            Assert.Equal((int)MaterialEnum.Zodizi, grid.nextStepAddMaterials[^1].cellInfo.type);
            // Only extras are noted: another type than 1, or a material with an effect, written
            // with "+" and its level. Sorting the names keeps the order of drawing out of the
            // comparison.
            steps.Add(string.Concat(grid.nextStepAddMaterials.Where(material => material.cellInfo.type != 1 || material.effetType != 0)
                .Select(material => PlainBoard.Name(material.cellInfo.type, 0) + (material.effetType > 0 ? $"+{material.effetLevel}" : ""))
                .Order()));
            // The drawn set has to be read before these calls, since they bring it to the board
            // and prepare the next one.
            grid.UpdateAddNewEffectCell();
            grid.UpdateAddNewCellList(grid.NextStepAddCellCount);
            grid.SyncNextStepAddMaterial(true);
        }

        Assert.Equal(["c+2", "c+2i", "c+2", "c+2i"], steps[..4]);
        // The rates turn into fixed intervals: at 0.5 an extra comes each second step, as i does
        // at 2 and 4, and at 0.1 each tenth, as the pair hh does. Index counts from 0, hence the +
        // 1.
        Assert.Equal([10, 20], steps.Index().Where(step => step.Item.Contains("hh")).Select(step => step.Index + 1));
    }

    [Fact]
    public void A_challenge_brings_its_groups_again_and_again_and_goes_on_from_the_one_that_was_left()
    {
        var data = PlainBoard.LevelOf("NB$1-1-1#2-1-1,3-1-1");
        var grid = HexGrid.MakePlain(data, new PlainLevel { StepsLeft = 10 });
        var sizes = new List<int>();
        for (int i = 0; i < 4; i++)
            sizes.Add(grid.AddNewCell().Count);

        // The first group has come already, as nothing lay on the board.
        Assert.Equal([2, 1, 2, 1], sizes);
        // Five groups have come by now, one while building and four in the loop, and the last had
        // 1 material. The restored grid must therefore have the group of 2 waiting, not start
        // over.
        var again = HexGrid.MakePlain(data, new PlainLevel { StepsLeft = 10, Left = grid.GetMapArchiving() });
        Assert.Equal(1, again.AddNewIndex);
        Assert.Equal(2, again.nextStepAddMaterials.Count);
    }

    /// <summary>
    /// A streak below zero stands for losses. At level 5 the rate is 56 after one and 70 after two,
    /// and it shrinks at higher levels, to 8 at level 200. A streak of 0 or more gives 0, even with
    /// recent at 9.
    /// </summary>
    [Theory]
    [InlineData(5, 0, 0, 0)]
    [InlineData(5, -1, 1, 56)]
    [InlineData(5, -2, 2, 70)]
    [InlineData(30, -1, 3, 34)]
    [InlineData(200, -1, 5, 8)]
    [InlineData(200, 3, 9, 0)]
    public void Who_lost_lately_gets_helpful_materials_more_often(int level, int streak, int recent, int rate) =>
        Assert.Equal(rate, Refill.HelpRate(level, streak, recent));

    [Fact]
    public void Colour_balls_turn_through_their_colours()
    {
        var (grid, _) = Lay("", "");
        grid.cells[0].InitCell((int)MaterialEnum.ColorBall, 1, 0, 0);
        var seen = new List<int>();
        for (int i = 0; i < 4; i++)
        {
            grid.UpdateCell4Click(grid.cells[0], 0);
            seen.Add(grid.cells[0].GetCellType(0));
        }

        // After 1023 comes 1016, so the next colour cannot be found by adding 1 to the type.
        Assert.Equal([1021, 1022, 1023, 1016], seen);
    }

    /// <param name="next">What each step brings: a sign, or nothing.</param>
    private static (HexGrid Grid, PlainLevel Level) Lay(string materials, string next)
    {
        var grid = PlainBoard.Lay(materials);
        var level = new PlainLevel { StepsLeft = 10 };
        grid.Level = level;
        // An empty sign skips the level data, and then a step brings nothing. Otherwise the sign
        // is turned into its type and written into the level text as the one material to draw.
        if (next != "")
            grid.LoadLevelInfo(PlainBoard.LevelOf($"NB${PlainBoard.Read(next).Type}-1-1"));
        if (next != "")
            grid.InitHexGridNextStepAddMaterial(10, true);

        // Tests tap as soon as they have the grid, so the lock is cleared on both paths.
        grid.SetMapLock(false);
        return (grid, level);
    }

    /// <summary>
    /// Whatever has a type above 0 counts, h and p included. On a full board the result is 56.
    /// </summary>
    private static int Materials(HexGrid grid) => grid.cells.Count(cell => cell.GetCellType(0) > 0);

    /// <summary>
    /// Places go in pairs, the one to take from and the one to move to: 1, 2, 2, 3 is two moves,
    /// from 1 to 2 and on to 3.
    /// </summary>
    private static void Tap(HexGrid grid, params int[] places)
    {
        foreach (int place in places)
            grid.Tap(place);
    }

    /// <summary>
    /// Answers the grid's questions about cats from a handful of properties: one skill, one talent,
    /// one pause and one kept text. The arguments for the kind of cat, the ability and the need for
    /// a match are ignored.
    /// </summary>
    private sealed class Cat : ILevelCats
    {
        public PetSkillEnum Ready { get; set; }

        /// <summary>What a composition makes ready.</summary>
        public PetSkillEnum Earns { get; init; }

        public PetTalentEnum Talent { get; set; }

        /// <summary>
        /// Above 0 it is the number of moves still held, 0 marks the move that releases them, and
        /// -1 means no pause.
        /// </summary>
        public int Pause { get; set; } = -1;

        public string Kept { get; private set; } = "";

        /// <summary>
        /// Ready is None once a skill is used, so without the second condition a question about
        /// None would be answered with yes.
        /// </summary>
        public bool IsCanStartSkill(PetSkillEnum skill) => skill == Ready && skill != PetSkillEnum.None;

        public void UpdatePetSkillCountInfo(PetSkillEnum skill)
        {
            if (skill == Ready)
                Ready = PetSkillEnum.None;
        }

        public bool UpdatePower(int power, Vector3 position, bool isProperty)
        {
            // Overwrites whatever was ready, so a cat without Earns set falls back to the enum's
            // default.
            Ready = Earns;
            return true;
        }

        /// <summary>
        /// 1 holds the board, 2 releases it, 0 means no pause. From a Pause of 2, the first move
        /// counts down to 1 and gets 1, the second counts down to 0 and gets 2.
        /// </summary>
        public int IsCanStartSkillByRound(PetSkillEnum skill, bool needMatchCat) => Pause > 0 ? 1 : Pause == 0 ? 2 : 0;

        /// <summary>
        /// Stops at -1, so a cat without a pause can be counted down any number of times and stays
        /// without one.
        /// </summary>
        public void UpdatePetSkillRoundValue(PetSkillEnum skill, int value, bool needMatchCat) => Pause = Math.Max(Pause - 1, -1);

        public bool IsCanStartTalent(PetTalentEnum talent) => talent == Talent;

        public void UpdateTalentValue(PetTalentEnum talent, int value)
        {
            if (talent == Talent)
                Talent = PetTalentEnum.None;
        }

        public string GetCatExternInfo(PetTypeEnum kind, int ability, bool needMatchCat) => Kept;

        public void UpdateCatExternInfo(PetTypeEnum kind, int ability, string info, bool needMatchCat) => Kept = info;
    }
}
