/*
 * Plays real level files to their end with random moves on boards that have no scene, and checks
 * the board after each move. The theory lays a level, then lets Move tap a material and a free
 * place until the level names a cause of failure. AssertAtRest follows each move, and halfway
 * through the steps AssertSameAfterLeaving writes the board out and rebuilds it from that text.
 * The world field lives as long as the test instance, which xUnit makes anew for each row.
 */
using Engine;
using GameScene;

namespace Game.Tests.Hall.Board;

/// <summary>Whole levels on boards without a scene: steps, new materials, loss, and boards that were left.</summary>
public sealed class LevelPlayTests : IDisposable
{
    private const int Steps = 25;

    private readonly World world = new(GameContent.Index, new ManualClock());

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData("Level", 8)]
    [InlineData("ZodiziLevel", 5)]
    [InlineData("MasterLevel", 1)]
    [InlineData("GameAdvancedLevel", 1)]
    [InlineData("GameMatchLevel", 2)]
    public void Random_play_comes_to_rest_after_each_move_and_ends_when_no_step_or_room_is_left(string kind, int each)
    {
        using var log = Log.Capture();
        // Seeded by the length of the name, so the picks made here repeat on each run: "Level"
        // seeds with 5.
        var random = new Random(kind.Length);
        string[] files = [.. Directory.GetFiles(Path.Combine(GameContent.Index.Folder, "Config", kind, "Map")).Order()];
        int moves = 0;
        for (int file = 0; file < files.Length; file += each)
        {
            var data = ObjectJson.Read<LevelMapData>(File.ReadAllText(files[file]))!;
            // Looks for the bomb's number as text anywhere in both values, so a longer number
            // containing those digits also switches off the check for matches below.
            bool hasBombs = $"{data.tiles},{data.EffectAddCellCount}".Contains($"{(int)MaterialEnum.Bomb}");
            var level = new PlainLevel { StepsLeft = Steps, Number = file, Failures = (-1, 1) };
            var grid = HexGrid.MakePlain(data, level);
            while (level.FailedCause == 0)
            {
                int before = level.StepsLeft;
                Move(grid, random);
                // A refused move leaves its material selected, and the next Move would then begin
                // with a selection it doesn't expect.
                if (HexCell.previousSelected is { } refused)
                    refused.Deselect(false);

                moves += before - level.StepsLeft;
                AssertAtRest(grid, files[file]);

                // What bombs have made alike waits for a move.
                if (!hasBombs)
                    Assert.Empty(HexGridCommonMethod.GetAllAboveTwoCells(grid.cells, [.. Enumerable.Range(0, HexGrid.Count)]));

                Assert.InRange(before - level.StepsLeft, 0, 1);
                // Integer division makes this 12 of 25 steps.
                if (level.StepsLeft == Steps / 2)
                    AssertSameAfterLeaving(grid, data);
            }

            bool isFull = HexGridCommonMethod.IsHexGridFull(grid.cells, isIncludeSkill: false);
            // A full board goes before spent steps: cause 2 needs no steps left and room on the
            // board, and all else must be cause 1.
            Assert.Equal(level.StepsLeft == 0 && !isFull ? 2 : 1, level.FailedCause);
        }

        // Guards against levels that end almost at once: with 40 files and each at 8, more than 25
        // moves are needed.
        Assert.True(moves > 5 * files.Length / each, $"{moves} moves");
    }

    private static void Move(HexGrid grid, Random random)
    {
        var movable = grid.cells.FindAll(HexCellCommonMethod.IsCellCanMove);
        var free = HexGridCommonMethod.GetRandomGridListIndex(grid.cells, true, true, true, true);

        // A bell makes room on a full board, so that one isn't lost yet.
        if (free.Count == 0)
        {
            // Find yields null when no bell lies on the full board, and the test then stops with
            // an exception here.
            grid.Tap(grid.cells.Find(cell => HexCellCommonMethod.TypeOf(cell) == MaterialEnum.PauseOrgan)!.Index);
            return;
        }

        grid.Tap(movable[random.Next(movable.Count)].Index);
        grid.Tap(free[random.Next(free.Count)]);
    }

    private static void AssertAtRest(HexGrid grid, string file)
    {
        Assert.False(grid.IsMapLocked() || HexGrid.IsAddMaterial, file);
        Assert.DoesNotContain(grid.cells, cell => cell.IsHoldOn4Clear() || cell.IsHoldOn4Move() || cell.IsPlaying() || cell.isSwap);
        Assert.All(grid.cells, cell => Assert.Equal(cell, cell.kuaiChild!.Cell));
    }

    private static void AssertSameAfterLeaving(HexGrid grid, LevelMapData data)
    {
        // Comparing the written text covers whatever the archive holds. The new grid gets its
        // level, with the left map, before anything is loaded into it.
        string kept = ObjectJson.Write(grid.GetMapArchiving());
        var left = ObjectJson.Read<Map>(kept)!;
        var again = HexGrid.MakePlain();
        again.Level = new PlainLevel { Left = left };
        again.LoadLevelInfo(data);
        again.LoadMapInfo(left.gridMaps);
        Assert.Equal(kept, ObjectJson.Write(again.GetMapArchiving()));
    }
}
