/*
 * Plays taps on small boards and compares where the materials end up. The first tap selects a
 * cell, held in the static HexCell.previousSelected, and a later tap moves it, swaps it or is
 * refused, so the order of taps matters and a selection outlives a refused move. On a plain board
 * a move is finished when the tap returns, while in a scene the world's clock has to advance
 * first. Cat stands for the skills that allow swaps and leaps, and the random games use Add to
 * bring new materials until no move is left.
 */
using Engine;
using GameScene;

namespace Game.Tests.Hall.Board;

public sealed class MoveTests
{
    [Fact]
    public void The_second_tap_moves_the_selected_material_which_composes()
    {
        var grid = PlainBoard.Lay("0 c1, 24 c1, 17 c1, 55 w1");
        Tap(grid, 0);
        Assert.Equal(grid.cells[0], HexCell.previousSelected);
        // Tapping the selected material again lets go of it, and the tap on empty place 30 that
        // follows selects nothing.
        Tap(grid, 0);
        Assert.Null(HexCell.previousSelected);
        Tap(grid, 30);
        Assert.Null(HexCell.previousSelected);

        // The tap on 0 takes the selection over from 55, so it's the c1 that goes to 31. There it
        // joins 24, which touches 17, and the three become one c2 on the place moved to.
        Tap(grid, 55, 0, 31);
        Assert.Equal("31 c2, 55 w1", grid.Show());
        Assert.Null(HexCell.previousSelected);
        Assert.False(HexCell.IsAnyCellMoving());
        Assert.DoesNotContain(grid.cells, cell => cell.isSwap || cell.isHoldOn4Move || cell.isComposed4Swap);
    }

    [Fact]
    public void What_no_way_reaches_keeps_the_selection_and_what_covers_a_material_keeps_it_in_place()
    {
        // 0 touches 7, 8 and 1.
        var grid = PlainBoard.Lay("0 c1, 7 h, 8 h, 1 h, 55 s");
        // The three h close off 0, so the tap on 30 is refused and 0 stays selected. The swap ball
        // on 55 can't be reached either and changes nothing, but a tap on the h at 7 moves the
        // selection there.
        Tap(grid, 0, 30);
        Assert.Equal(grid.cells[0], HexCell.previousSelected);
        Assert.Equal("c1", grid.At(0));
        Assert.Equal([1, 7, 8], Between(0, 30));
        Tap(grid, 55);
        Assert.Equal(grid.cells[0], HexCell.previousSelected);
        Tap(grid, 7);
        Assert.Equal(grid.cells[7], HexCell.previousSelected);

        grid = PlainBoard.Lay("");
        grid.Put(0, "c1", NegativeEffectEnum.CheeseAround);
        Tap(grid, 0, 30);
        Assert.Equal("0 c1", grid.Show());
        // At level 1 the cover no longer holds the material. It's still selected from the refused
        // move, so a single tap on 30 is enough.
        grid.cells[0].SetCellEffectLevel(1);
        Tap(grid, 30);
        Assert.Equal("30 c1", grid.Show());

        // Of a wall with two rows those are shown that lie around the place.
        grid = PlainBoard.Lay("0 c1, 48 h, 47 h, 54 h, 40 h, 41 h, 46 h, 53 h, 39 h, 33 h, 34 h");
        Assert.Equal([48, 54], Between(0, 55));

        IEnumerable<int> Between(int from, int to) =>
            HexGridCommonMethod.Blocking(grid.cells, grid.cells[from], grid.cells[to]).Select(cell => cell.Index);
    }

    [Fact]
    public void A_swap_ball_changes_places_and_skills_go_where_no_way_leads()
    {
        var grid = PlainBoard.Lay("0 c1, 30 s, 55 w1");
        // The ball trades places by itself, before any cat is set.
        Tap(grid, 0, 30);
        Assert.Equal("0 s, 30 c1, 55 w1", grid.Show());

        var cat = new Cat(PetSkillEnum.Swap);
        grid.Cats = cat;
        // Both places hold ordinary materials, so this swap uses the cat's skill once. The move
        // from 30 to the empty 31 after it needs no skill, and Used stays at 1.
        Tap(grid, 30, 55);
        Assert.Equal("0 s, 30 w1, 55 c1", grid.Show());
        Assert.Equal(1, cat.Used);
        Tap(grid, 30, 31);
        Assert.Equal(1, cat.Used);

        // 24 touches 17 and 31. Only what the player moves composes, not what comes back for it.
        grid = PlainBoard.Lay("17 c1, 31 c1, 24 w1, 55 c1");
        grid.Cats = cat;
        // The c1 from 55 lands between 17 and 31 and makes three alike, yet they must stay: it
        // only came back in exchange for the w1.
        Tap(grid, 24, 55);
        Assert.Equal("17 c1, 24 c1, 31 c1, 55 w1", grid.Show());

        grid = PlainBoard.Lay("0 c1, 7 h, 8 h, 1 h");

        // A leap counts for the player's tasks, which a plain board leaves alone.
        grid.Cats = cat = new Cat(PetSkillEnum.Leap);
        // The same wall as in the test of blocked ways, but the leap carries the c1 over it.
        Tap(grid, 0, 30);
        Assert.Equal("1 h, 7 h, 8 h, 30 c1", grid.Show());
        Assert.Equal(1, cat.Used);
    }

    /// <summary>In a scene the same steps take their time, and the places stand where taps look for them.</summary>
    [Fact]
    public void A_move_takes_its_time_in_a_scene()
    {
        using var world = new World(GameContent.Index, new ManualClock());
        var grid = PlainBoard.InScene();
        foreach (int place in (int[])[0, 17, 24])
            grid.Put(place, "c1");

        // Taps in a scene are found by position, so the position of a cell must lead back to its
        // index.
        Assert.Equal(31, grid.GetCellIndexFromArray(grid.cells[31].Object.Position));
        Tap(grid, 0, 31);
        Assert.True(HexCell.IsAnyCellMoving());
        // Until the clock advances the material is still on its way; after this both the move and
        // the composition are over.
        world.Advance(1);
        Assert.Equal("31 c2", grid.Show());
        Assert.False(HexCell.IsAnyCellMoving() || HexCell.IsAnyCellComposing());
    }

    /// <summary>Plays games with new materials after each move that composes nothing.</summary>
    [Fact]
    public void Random_play_always_comes_to_rest()
    {
        using var world = new World(GameContent.Index, new ManualClock());
        using var log = Log.Capture();
        var random = new Random(5);
        int moves = 0;
        for (int game = 0; game < 20; game++)
        {
            var grid = PlainBoard.Random(random, 15);
            // The count rises only while a move is possible. Reaching the limit ends the loop with
            // 4001, which the range at the end refuses, so endless play fails the test.
            while (!HexGridCommonMethod.IsAllCellsNoMoving(grid.cells, true) && moves++ < 4000)
            {
                var materials = grid.cells.FindAll(HexCellCommonMethod.IsCellCanMove);
                var free = HexGridCommonMethod.GetRandomGridListIndex(grid.cells, true, true, true, true);
                int before = materials.Count;
                Tap(grid, materials[random.Next(materials.Count)].Index, free[random.Next(free.Count)]);
                if (HexCell.previousSelected is { } refused)
                    refused.Deselect(false);
                // As many materials as before means that nothing composed, which also holds for a
                // refused move. New ones then fill the board, and without them a game might never
                // end.
                if (grid.cells.Count(cell => cell.GetCellType(0) > 0) == before)
                    Add(grid, random);

                // No two places may share a child, and each child must point back to its own
                // place; a move that exchanged only one side would break this.
                Assert.Equal(56, grid.cells.Select(cell => cell.kuaiChild).Distinct().Count());
                Assert.All(grid.cells, cell => Assert.Equal(cell, cell.kuaiChild!.Cell));
                Assert.Empty(HexGridCommonMethod.GetAllAboveTwoCells(grid.cells, [.. Enumerable.Range(0, 56)]));
            }

            Assert.True(HexGridCommonMethod.IsHexGridFull(grid.cells, true) || moves >= 4000);
        }

        Assert.InRange(moves, 200, 4000);
    }

    private static void Add(HexGrid grid, Random random)
    {
        // The upper bounds are exclusive: types 1 to 3 at levels 1 and 2. The index is -1 because
        // GetNewCells chooses the place.
        List<EffectCellInfo> next = [.. Enumerable.Range(0, 4).Select(_ => NewCell.Of(-1, random.Next(1, 4), random.Next(1, 3)).eCellInfo)];
        var free = HexGridCommonMethod.GetRandomGridListIndex(grid.cells, true, true, true, true);
        var placed = HexGridCommonMethod.GetNewCells(grid.cells, free, next);
        Assert.Equal(placed.Count, placed.Select(cell => cell.index).Distinct().Count());

        foreach (var cell in placed)
        {
            // Checked before InitCell, which would otherwise overwrite a material that already
            // lies there.
            Assert.Equal("", grid.At(cell.index));
            grid.cells[cell.index].InitCell(cell.eCellInfo.cellInfo.type, cell.eCellInfo.cellInfo.level, 0, 0);
        }

        // New materials can complete a group by chance. It has to be cleared here, or the caller's
        // search for matches would find it.
        HexGrid.PlayOut(grid.ClearMatchesAsync([.. placed.Select(cell => grid.cells[cell.index])], 0));
    }

    private static void Tap(HexGrid grid, params int[] places)
    {
        foreach (int place in places)
            grid.cells[place].OnClicked();
    }

    /// <summary>
    /// Allows the given skills without limit and counts only their uses, so a test can tell a
    /// skilled move from a plain one.
    /// </summary>
    internal sealed class Cat(params PetSkillEnum[] skills) : ILevelCats
    {
        public int Used { get; private set; }

        public bool IsCanStartSkill(PetSkillEnum asked) => skills.Contains(asked);

        public void UpdatePetSkillCountInfo(PetSkillEnum used)
        {
            if (skills.Contains(used))
                Used++;
        }
    }
}
