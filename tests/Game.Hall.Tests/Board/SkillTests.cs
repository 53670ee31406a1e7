/*
 * Plays cats' skills, organs, items and talents on small boards and checks what lies there
 * afterwards. Lay joins a written board to the shared cat, item bar and level, and the tests then
 * tap places or run a skill's steps to the end with Play. The nested Cat and ItemBar are plain
 * records of state: tests set uses, pause, note or picked item before acting and read them back
 * afterwards. A second Lay within a test gives a new board but keeps that state. The last test
 * taps at random and checks that the board comes to rest each time.
 */
using System.Numerics;
using Engine;
using GameScene;

namespace Game.Tests.Hall.Board;

/// <summary>What cats and items do on a board.</summary>
public sealed class SkillTests : IDisposable
{
    private readonly World world = new(GameContent.Index, new ManualClock());
    private readonly Cat cat = new();
    private readonly ItemBar bar = new();
    /// <summary>
    /// Ten steps are the yardstick for free actions: a test that still finds 10 has shown that no
    /// step was charged.
    /// </summary>
    private readonly PlainLevel level = new() { StepsLeft = 10 };

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(PetSkillEnum.RotatingOrgan, "r1")]
    [InlineData(PetSkillEnum.SuckOrgan, "u1")]
    [InlineData(PetSkillEnum.ColorBall, "a")]
    [InlineData(PetSkillEnum.PauseOrgan, "p1")]
    [InlineData(PetSkillEnum.SpringBomb, "S1")]
    [InlineData(PetSkillEnum.StorageBox, "o3")]
    [InlineData(PetSkillEnum.Universal, "U")]
    public void A_charged_cat_brings_one_thing_after_a_move_and_keeps_its_use_without_room(PetSkillEnum skill, string brought)
    {
        string full = string.Join(", ", Enumerable.Range(0, 55).Select(place => $"{place} h"));
        var grid = Lay(full);
        cat.Skill = skill;
        cat.Uses = 2;
        // Only 55 is free, so the place of the new thing is certain and ActedAt can be compared
        // with it.
        Play(grid.UpdatePetsSkillAsync(0, true));
        Assert.Equal(brought, grid.At(55));
        Assert.Equal(1, cat.Uses);
        Assert.Equal(grid.cells[55].Place, cat.ActedAt);
        // Cleared so that a second act would show. The board is now full, and the skill must
        // neither act nor use up its charge.
        cat.ActedAt = null;
        Play(grid.UpdatePetsSkillAsync(0, true));
        Assert.Equal(1, cat.Uses);
        Assert.Null(cat.ActedAt);

        // In a level that is taken up again, only what lies and waits may come before the first move.
        grid = Lay(full);
        grid.cells[54].ClearCell(true, false);
        // The charge left over from the first part is used here. False stands for a run that does
        // not follow a move: PauseOrgan and Universal bring nothing then.
        Play(grid.UpdatePetsSkillAsync(0, false));
        // Either of the two free places may be chosen, so their contents are joined; this also
        // fails if both are filled.
        Assert.Equal(skill is PetSkillEnum.PauseOrgan or PetSkillEnum.Universal ? "" : brought, grid.At(54) + grid.At(55));
    }

    [Fact]
    public void A_universal_composes_at_once_but_waits_while_all_pause()
    {
        // Place 31 is the only free one and lies between 24 and 38, so the Universal must land
        // there and complete three m2.
        string around = string.Join(", ",
            Enumerable.Range(0, 56).Except([31]).Select(place => $"{place} {(place is 24 or 38 ? "m2" : "h")}"));
        cat.Skill = PetSkillEnum.Universal;
        cat.Uses = 2;
        var grid = Lay(around);
        Play(grid.UpdatePetsSkillAsync(0, true));
        Assert.Equal("m3", grid.At(31));
        Assert.Equal("", grid.At(24));
        Assert.Equal("", grid.At(38));
        cat.Pause = 1;
        grid = Lay(around);
        Play(grid.UpdatePetsSkillAsync(0, true));
        Assert.Equal("U", grid.At(31));
        Assert.Equal("m2", grid.At(24));
        // During a pause the place is written into the cat's note instead of composing, so that it
        // can be taken up when the pause ends.
        Assert.Equal("31", cat.Note);
    }

    [Fact]
    public void Tidying_begins_with_the_worst()
    {
        var grid = Lay("3 k, 9 h");
        grid.Put(20, "m1", NegativeEffectEnum.EggSkin, 2);
        cat.Skill = PetSkillEnum.RemoveNegativeEffect;
        cat.Uses = 9;
        var seen = new List<string>();
        for (int i = 0; i < 5; i++)
        {
            Play(grid.UpdatePetsSkillAsync(0, true));
            // Each entry holds the board and then the effect and its level on 20, where EggSkin
            // reads as 107.
            seen.Add($"{grid.Show()}; {grid.cells[20].GetCellEffectType()}-{grid.cells[20].GetCellEffectfLevel()}");
        }

        // The order is cheese, then the shell level by level, then the cookie. The fifth run finds
        // nothing to do and costs nothing: 9 - 4 = 5.
        Assert.Equal(["3 k, 20 m1; 107-2", "3 k, 20 m1; 107-1", "3 k, 20 m1; 0-0", "20 m1; 0-0", "20 m1; 0-0"], seen);
        Assert.Equal(5, cat.Uses);

        grid = Lay("17 w1, 31 w1");
        grid.Put(24, "w1", NegativeEffectEnum.EggSkin, 1);
        // The shell goes in one run, and the freed w1 composes at once with its neighbours on 17
        // and 31.
        Play(grid.UpdatePetsSkillAsync(0, true));
        Assert.Equal("24 w2", grid.Show());

        // Ice is left to the player.
        grid.Put(24, "w2", NegativeEffectEnum.IceCubeAround, 1);
        int uses = cat.Uses;
        Play(grid.UpdatePetsSkillAsync(0, true));
        Assert.Equal((int)NegativeEffectEnum.IceCubeAround, grid.cells[24].GetCellEffectType());
        Assert.Equal(uses, cat.Uses);
    }

    [Theory]
    // The ring around 24 is 17, 16, 23, 31, 25, 18.
    [InlineData("24 r1, 17 c1, 23 w2", "", "16 c1, 24 r1, 31 w2")]
    [InlineData("24 r1, 17 c1, 22 c1, 16 c1", "", "16 c2, 24 r1")]
    [InlineData("24 u1, 0 c1, 6 c1, 10 w1, 55 w1, 40 m2", "", "10 w1, 24 c2, 40 m2, 55 w1")]
    [InlineData("24 u1, 0 c1, 6 m2, 40 m2", "", "0 c1, 6 m2, 24 u1, 40 m2")]
    [InlineData("24 o3, 0 w2, 6 w5, 40 m2", "0", "24 x3, 40 m2")]
    [InlineData("24 o3, 0 w2, 6 w5", "", "0 w2, 6 w5, 24 o3")]
    [InlineData("24 S1, 23 w1", "", "23 w1, 24 S1")]
    public void Organs_work_when_they_are_tapped(string materials, string selected, string after)
    {
        // In the second rotating case c1 moves from 17 to 16 and from 16 to 23; with 22 that makes
        // three in touch, which become c2 on 16. The sucking organ draws in the pair of c1 and
        // becomes c2 itself, but a pair of m2 leaves it unchanged. A storage box takes every
        // water, whatever its level, only if one was selected first.
        var grid = Lay(materials);
        if (selected != "")
            grid.Tap(int.Parse(selected));

        grid.Tap(24);
        Assert.Equal(after, grid.Show());
        Assert.False(grid.IsMapLocked());
        // The selection is static, so one left behind would outlive this board.
        Assert.Null(HexCell.previousSelected);
    }

    [Fact]
    public void A_full_box_gives_back_what_it_took()
    {
        var grid = Lay("24 o3, 0 w2, 6 w5, 40 m2");
        grid.Tap(0);
        grid.Tap(24);
        // The first tap on 24 packs both waters into the box; this one unpacks them and the box
        // disappears.
        grid.Tap(24);
        Assert.Equal(["m2", "w2", "w5"], grid.cells.Where(cell => cell.GetCellType(0) != 0).Select(cell => grid.At(cell.Index)).Order());
    }

    [Fact]
    public void The_bell_lets_all_pause_and_another_one_prolongs_that()
    {
        var grid = Lay("0 p1, 6 p1, 30 c1");
        grid.Tap(0);
        // The bell takes the pause from -1, which is none, to 2 and is used up; the second bell
        // adds 1.
        Assert.Equal(2, cat.Pause);
        Assert.Equal("6 p1, 30 c1", grid.Show());
        grid.Tap(6);
        Assert.Equal(3, cat.Pause);
        Assert.Equal("30 c1", grid.Show());
    }

    [Theory]
    [InlineData("h", 0)]
    [InlineData("i", 1)]
    public void A_bell_saves_a_full_board_unless_ice_keeps_it_from_being_tapped(string besideBell, int failedCause)
    {
        // Only place 1 is free. The move from 0 to 1 opens 0 again, and the coming m2 fills it, so
        // the board is full when the end is decided.
        var grid = Lay("0 c1, 24 p1, 31 " + besideBell);
        for (int place = 2; place < 56; place++)
            if (place is not (24 or 31))
                grid.Put(place, "h");

        grid.nextStepAddMaterials.Add(Coming(3, 2));
        grid.Tap(0);
        grid.Tap(1);
        Assert.DoesNotContain(grid.cells, cell => cell.GetCellType(0) == 0);
        // Ice beside the bell freezes it, so it can no longer be tapped and the level fails with
        // cause 1. Beside cheese it stays usable and the level goes on.
        Assert.Equal(failedCause, level.FailedCause);
    }

    [Fact]
    public void What_was_held_back_composes_after_the_pause_also_when_its_last_move_is_free()
    {
        // 17, 24 and 31 form a row of three c1 that has not composed, and the note names 31 as the
        // place to take up again.
        var grid = Lay("0 w1, 17 c1, 24 c1");
        grid.Put(31, "c1");
        cat.Skill = PetSkillEnum.StopTime;
        cat.Uses = 1;
        // One round of pause is left, so the coming move ends it.
        cat.Pause = 1;
        cat.Note = "31";
        grid.Tap(0);
        grid.Tap(1);
        Assert.Equal("1 w1, 31 c2", grid.Show());
        Assert.Equal("", cat.Note);
        // The single use of StopTime makes the move free, yet the pause still runs out with it.
        Assert.Equal(10, level.StepsLeft);
        Assert.False(grid.IsMapLocked());
    }

    [Fact]
    public void A_coloured_ball_colours_its_neighbours_after_the_next_move()
    {
        var grid = Lay("24 a, 17 w1, 23 m1, 25 c3, 55 c9");
        grid.Put(31, "w1", NegativeEffectEnum.EggSkin, 1);
        // The tap only gives the ball its colour; the neighbours change after the next move, from
        // 55 to 54.
        grid.Tap(24);
        Assert.Equal("A", grid.At(24));
        grid.Tap(55);
        grid.Tap(54);
        Assert.Equal("", grid.At(24));
        Assert.Equal("c1", grid.At(17));
        Assert.Equal("c1", grid.At(23));
        // A neighbour that already has the colour keeps its level 3. The shell keeps w1 on 31 from
        // being coloured.
        Assert.Equal("c3", grid.At(25));
        Assert.Equal("w1", grid.At(31));
    }

    [Fact]
    public void A_bomb_lifts_its_neighbours_and_frees_them_and_a_spring_throws_them_away()
    {
        var grid = Lay("24 b, 17 w9, 0 h");
        grid.Put(23, "m1", NegativeEffectEnum.IceCreamAround);
        grid.GetAndUpdateCells4Clear(grid.cells, MaterialEnum.Bomb, true);
        // m1 rises to m2 and loses its effect, while w9 is at the highest level and stays.
        Assert.Equal("0 h, 17 w9, 23 m2", grid.Show());
        Assert.Equal(0, grid.cells[23].GetCellEffectType());

        grid = Lay("24 S1, 17 w9, 31 m1, 45 k");
        Play(grid.UpdateCellsIfStartSpringBomb(grid.cells[24], 0));
        // Things fly straight away from the spring: w9 goes from 17 past 10 to the edge at 3, and
        // m1 stops on 38 because the cookie lies on 45.
        Assert.Equal("3 w9, 38 m1, 45 k", grid.Show());
    }

    [Fact]
    public void What_a_bomb_makes_alike_composes_only_with_a_move()
    {
        var grid = Lay("24 b, 16 m1, 23 m1, 9 m2, 0 h");
        grid.Tap(0);
        grid.Tap(6);
        // The bomb makes m2 of 16 and 23, which lie in a row with the m2 on 9. They stay three
        // until one of them is moved.
        Assert.Equal("6 h, 9 m2, 16 m2, 23 m2", grid.Show());
        grid.Tap(23);
        grid.Tap(17);
        Assert.Equal("6 h, 17 m3", grid.Show());
    }

    [Fact]
    public void The_factory_composes_the_commonest_kind_and_drops_what_finds_no_place()
    {
        // The numbers fit level + count - 2. Four of level 1 give 1 + 2 = 3, with both 2s left
        // over, and five of level 2 give 5. Ten of level 8 would pass the limit of 9, so the eight
        // gained levels come back as eight 9s.
        Assert.Equal([2, 2, 3], HexGrid.GetProcessedSpriteList([1, 1, 1, 1, 2, 2]));
        Assert.Equal([5], HexGrid.GetProcessedSpriteList([2, 2, 2, 2, 2]));
        Assert.Equal(Enumerable.Repeat(9, 8), HexGrid.GetProcessedSpriteList([.. Enumerable.Repeat(8, 10)]));
        var grid = Lay("0 c1, 6 c1, 20 c1, 30 w1, 40 w1");
        grid.AddProcessFactorySkill(default);
        // Three c1 outnumber two w1, so only they compose. The new places are not fixed, hence the
        // sorting.
        Assert.Equal(["c2", "w1", "w1"], grid.cells.Where(cell => cell.GetCellType(0) != 0).Select(cell => grid.At(cell.Index)).Order());
    }

    [Fact]
    public void The_talent_cat_tidies_up_on_a_tap()
    {
        var grid = Lay("6 c1");
        // Without a bad material the call returns false, and c1 is left alone.
        Assert.False(grid.Clear1BadMaterial());
        grid.Put(0, "q");
        Assert.True(grid.Clear1BadMaterial());
        Assert.Equal("6 c1", grid.Show());
        Assert.Equal(3, cat.Power);
        // The talent's value drops from 1 to 0. IsCanStartTalent of this cat does not look at it,
        // so the taps below can still act.
        Assert.Equal(0, cat.TalentValue);

        // A shell goes with its last tap, and what was in it composes.
        grid = Lay("17 w1, 31 w1");
        grid.Put(24, "w1", NegativeEffectEnum.EggSkin, 1);
        Assert.True(grid.Clear1BadMaterial());
        // A shell of level 1 needs two taps here, whereas one run of the cat's skill removes it.
        // Until it is gone, w1 cannot compose.
        Assert.Equal("w1", grid.At(24));
        Assert.True(grid.Clear1BadMaterial());
        Assert.Equal("24 w2", grid.Show());
    }

    [Fact]
    public void A_level_is_lost_when_the_talent_cat_removes_the_last_material_that_could_move()
    {
        // Place 1 is free and only the cookie can move there. Once it is removed, a free place
        // remains but nothing that could use it.
        var grid = Lay("0 k, " + string.Join(", ", Enumerable.Range(2, 54).Select(place => $"{place} r")));
        // This level hides the field of the same name and replaces it on the board, so the failure
        // is read from here.
        var level = new PlainLevel();
        grid.Level = level;
        Assert.True(grid.Clear1BadMaterial());
        Assert.Equal(1, level.FailedCause);
    }

    [Fact]
    public void The_talent_cat_keeps_a_useful_coming_material_until_it_is_placed()
    {
        cat.Talent = PetTalentEnum.Add1CurrentAddMaterial;
        var grid = Lay("6 c1");
        grid.nextStepAddMaterials.AddRange([Coming(1002, 0), Coming(3, 2), Coming(1003, 0)]);
        Play(grid.UpdatePetsTalentAsync(0));
        // Of the three coming materials only the middle one is noted, with type and level in
        // front.
        Assert.Equal("3-2-0-0", cat.Note);
        Assert.True(grid.Add1CurrentAddMaterial(Coming(3, 2)));
        // Placing the noted material empties the note, so it cannot be placed twice from it.
        Assert.Equal("", cat.Note);
        Assert.Equal(2, grid.cells.Count(cell => cell.GetCellType(0) != 0));
        Assert.Equal(1, grid.cells.Count(cell => grid.At(cell.Index) == "m2"));
        grid.nextStepAddMaterials.Clear();
        // With nothing coming, the talent must not write a new note.
        Play(grid.UpdatePetsTalentAsync(0));
        Assert.Equal("", cat.Note);
    }

    [Fact]
    public void A_full_board_is_cleared_from_its_middle()
    {
        var grid = Lay(string.Join(", ", Enumerable.Range(0, 56).Select(place => $"{place} h")));
        Assert.True(grid.Clear1CellArround());
        // Five places are emptied, 31 among them; an empty board gives false because there is
        // nothing to clear.
        Assert.Equal(5, grid.cells.Count(cell => cell.GetCellType(0) == 0));
        Assert.Equal("", grid.At(31));
        Assert.False(Lay("").Clear1CellArround());
    }

    [Theory]
    [InlineData(PropertyEnum.ClearCell, "0 k, 6 c1", "0", "6 c1", true)]
    [InlineData(PropertyEnum.ClearCell, "0 p1, 6 c1", "0", "0 p1, 6 c1", false)]
    [InlineData(PropertyEnum.Upgrade1Level, "0 m8, 6 c1", "0", "0 m9, 6 c1", true)]
    [InlineData(PropertyEnum.Upgrade1Level, "0 m9, 6 c1", "0", "0 m9, 6 c1", false)]
    [InlineData(PropertyEnum.Upgrade1Level, "0 e, 6 c1", "0", "0 e1, 6 c1", false)]
    [InlineData(PropertyEnum.Upgrade1Level, "17 c2, 24 c1, 31 c2", "24", "24 c3", true)]
    [InlineData(PropertyEnum.Swap2Cell, "17 c2, 24 w1, 31 c2, 55 c2", "55 24", "24 c3, 55 w1", true)]
    [InlineData(PropertyEnum.Swap2Cell, "0 c2, 55 w1", "0 30", "30 c2, 55 w1", true)]
    [InlineData(PropertyEnum.Swap2Cell, "0 c2, 55 w1", "0 0", "0 c2, 55 w1", false)]
    public void An_item_is_spent_only_when_it_does_something(PropertyEnum item, string materials, string taps, string after, bool isSpent)
    {
        // An item at its limit (m9), on a bell or swapped with its own place stays picked. The egg
        // rises to e1 and yet the item is kept. An upgrade or a swap that completes three alike
        // composes at once, so c2 on 24 becomes c3.
        var grid = Lay(materials);
        bar.Picked = item;
        foreach (string tap in taps.Split(' '))
            grid.Tap(int.Parse(tap));

        Assert.Equal(after, grid.Show());
        // The bar sets Picked to None when the board reports the item as used, which is how
        // spending shows.
        Assert.Equal(isSpent, bar.Picked == PropertyEnum.None);
        Assert.Equal(-1, bar.SwapCellIndex);
        Assert.False(grid.IsMapLocked());
        // Items cost no step.
        Assert.Equal(10, level.StepsLeft);
    }

    [Theory]
    [InlineData(PropertyEnum.Swap2Cell, "h", "55 0")]
    [InlineData(PropertyEnum.None, "u1", "55")]
    public void Free_places_that_no_material_can_reach_bring_the_next_materials_or_the_end(PropertyEnum item, string last, string taps)
    {
        var grid = Lay($"55 {last}");
        // The swap case keeps 0 free as the target; its neighbours 1, 7 and 8 are iced, so the
        // cheese brought there is shut in.
        for (int place = item == 0 ? 0 : 1; place < 55; place++)
            grid.Put(place, "h", NegativeEffectEnum.IceCubeAround, 1);

        if (item == 0)
            foreach (int place in (int[])[3, 20])
                grid.Put(place, "c1");

        bar.Picked = item;
        foreach (string tap in taps.Split(' '))
            grid.Tap(int.Parse(tap));

        Assert.Equal(1, level.FailedCause);
    }

    [Fact]
    public void A_free_leap_after_which_nothing_can_move_ends_the_level()
    {
        var grid = Lay("0 c1");
        grid.Cats = new MoveTests.Cat(PetSkillEnum.Leap, PetSkillEnum.StopTime);
        // Every place but 30 is iced, so c1 can reach it only by leaping and has no neighbour to
        // go to afterwards.
        for (int place = 1; place < 56; place++)
        {
            if (place != 30)
                grid.Put(place, "h", NegativeEffectEnum.IceCubeAround, 1);
        }

        grid.Tap(0);
        grid.Tap(30);
        Assert.Equal("c1", grid.At(30));
        Assert.Equal(1, level.FailedCause);
    }

    [Fact]
    public void The_spoon_is_kept_when_the_cat_has_cleared_the_chosen_material_meanwhile()
    {
        var grid = Lay("0 k, 6 c1");
        bar.Picked = PropertyEnum.Swap2Cell;
        grid.Tap(0);
        Assert.True(grid.Clear1BadMaterial());
        // The first choice is empty by now, so this tap makes 6 the new first choice instead of
        // swapping; the next tap carries it out.
        grid.Tap(6);
        Assert.Equal(PropertyEnum.Swap2Cell, bar.Picked);
        Assert.Equal(6, bar.SwapCellIndex);
        grid.Tap(30);
        Assert.Equal("30 c1", grid.Show());
    }

    [Theory]
    [InlineData(PetSkillEnum.Universal)]
    [InlineData(PetSkillEnum.RemoveNegativeEffect)]
    [InlineData(PetSkillEnum.RotatingOrgan)]
    [InlineData(PetSkillEnum.SuckOrgan)]
    [InlineData(PetSkillEnum.ColorBall)]
    [InlineData(PetSkillEnum.PauseOrgan)]
    [InlineData(PetSkillEnum.StorageBox)]
    public void Whatever_is_tapped_the_board_comes_to_rest(PetSkillEnum skill)
    {
        // A fixed seed for each skill makes a failing run repeatable.
        var random = new Random((int)skill);
        // Five of the eight entries are none, so on average three picks in eight choose an item.
        PropertyEnum[] items = [0, 0, 0, 0, 0, PropertyEnum.Upgrade1Level, PropertyEnum.ClearCell, PropertyEnum.Swap2Cell];
        for (int day = 20; day < 32; day++)
        {
            var level = new PlainLevel { StepsLeft = 30, Number = day };
            var grid = HexGrid.MakePlain(ObjectJson.Read<LevelMapData>(GameContent.Index.ReadText($"Config/Level/Map/{day}")!)!, level);
            grid.Cats = cat;
            grid.Items = bar;
            cat.Skill = skill;
            cat.Pause = -1;
            cat.Note = "";
            for (int tap = 0; tap < 120 && level.FailedCause == 0; tap++)
            {
                // The skill is charged again before each tap, so it gets as many chances to act as
                // possible.
                cat.Uses = 1;
                // While a swap waits for its second place, the picked item must stay the same.
                if (bar.SwapCellIndex < 0)
                    bar.Picked = items[random.Next(items.Length)];
                // The second talent is tried only when the first finds nothing to clear.
                if (random.Next(20) == 0)
                    _ = grid.Clear1BadMaterial() || grid.Add1GoodMaterial();

                grid.Tap(random.Next(56));
                Assert.False(grid.IsMapLocked());
                // No cell may keep a hold, a running animation or a swap mark, as these belong to
                // a tap that is still being worked on.
                Assert.DoesNotContain(grid.cells, cell => cell.IsHoldOn4Clear() || cell.IsHoldOn4Move() || cell.IsPlaying() || cell.isSwap);
                Assert.All(grid.cells, cell => Assert.Equal(cell, cell.kuaiChild!.Cell));
            }
        }
    }

    private static EffectCellInfo Coming(int type, int level) => new() { cellInfo = new() { type = type, level = level } };

    /// <summary>
    /// Runs the steps to their end at once, so results can be checked right after the call.
    /// </summary>
    private static void Play(System.Collections.IEnumerator steps) => HexGrid.PlayOut(steps);

    /// <summary>
    /// Level, cat and bar are the same objects for every board of a test, so uses, notes and steps
    /// carry over to a second one.
    /// </summary>
    private HexGrid Lay(string materials)
    {
        var grid = PlainBoard.Lay(materials);
        grid.Level = level;
        grid.Cats = cat;
        grid.Items = bar;
        grid.SetMapLock(false);
        return grid;
    }

    private sealed class ItemBar : IBoardItems
    {
        public PropertyEnum Picked { get; set; }

        /// <summary>
        /// -1 means that no first place has been chosen for a swap.
        /// </summary>
        public int SwapCellIndex { get; set; } = -1;

        /// <summary>
        /// Ignores which item is reported and simply empties the choice.
        /// </summary>
        public void UpdateProperty(PropertyEnum property) => Picked = PropertyEnum.None;
    }

    private sealed class Cat : ILevelCats
    {
        public PetSkillEnum Skill { get; set; }

        public int Uses { get; set; }

        /// <summary>
        /// Above 0 a pause is running, 0 marks its end and -1 means there is none.
        /// </summary>
        public int Pause { get; set; } = -1;

        public int Power { get; private set; }

        /// <summary>
        /// One text serves all kinds and abilities, so a later write replaces whatever another
        /// feature had noted.
        /// </summary>
        public string Note { get; set; } = "";

        public Vector3? ActedAt { get; set; }

        public PetTalentEnum Talent { get; set; }

        public int TalentValue { get; private set; } = 1;

        public int GetPower() => Power;

        /// <summary>
        /// Stores the power it is given, without adding to the old one, and accepts every change.
        /// </summary>
        public bool UpdatePower(int power, Vector3 position, bool isProperty)
        {
            Power = power;
            return true;
        }

        public bool IsCanStartSkill(PetSkillEnum skill) => skill == Skill && Uses > 0;

        public void UpdatePetSkillCountInfo(PetSkillEnum skill) => Uses--;

        /// <summary>
        /// Gives 1 while the pause runs, 2 when it has just reached 0 and 0 without one, whatever
        /// skill is asked for.
        /// </summary>
        public int IsCanStartSkillByRound(PetSkillEnum skill, bool needMatchCat) => Pause > 0 ? 1 : Pause == 0 ? 2 : 0;

        public int GetCanStartSkillByRoundValue(PetSkillEnum skill, bool needMatchCat) => Pause;

        /// <summary>
        /// The value -1 is an order to count down by one, not below -1: 1 becomes 0, then -1. Any
        /// other value is set as it is.
        /// </summary>
        public void UpdatePetSkillRoundValue(PetSkillEnum skill, int value, bool needMatchCat) =>
            Pause = value == -1 ? Math.Max(Pause - 1, -1) : value;

        public void DoAnimate4StartSkill(Vector3? param) => ActedAt = param;

        public bool IsCanStartTalent(PetTalentEnum talent) => talent == Talent;

        public void UpdateTalentValue(PetTalentEnum talent, int value) => TalentValue = value;

        public string GetCatExternInfo(PetTypeEnum kind, int ability, bool needMatchCat) => Note;

        public void UpdateCatExternInfo(PetTypeEnum kind, int ability, string info, bool needMatchCat) => Note = info;
    }
}
