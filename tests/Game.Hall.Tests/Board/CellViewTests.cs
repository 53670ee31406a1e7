using System.Numerics;
using Engine;
using GameScene;

namespace Game.Tests.Hall.Board;

/// <summary>What the player sees of the board, against what the rules say lies there.</summary>
public sealed class CellViewTests : IDisposable
{
    private const float Rest = 4;

    private readonly World world = new(GameContent.Index, new ManualClock()) { Strict = true };

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_played_board_shows_what_the_rules_say()
    {
        var random = new Random(3);
        var (shown, plain) = (Show(), PlainBoard.Lay(""));
        for (int game = 0; game < 4; game++)
        {
            foreach (var grid in (HexGrid[])[shown, plain])
                foreach (var cell in grid.cells) cell.ClearCell(true, true);
            foreach (int place in Enumerable.Range(0, 56).OrderBy(_ => random.Next()).Take(30))
            {
                var (type, level) = (random.Next(1, 4), random.Next(1, 3));
                foreach (var grid in (HexGrid[])[shown, plain]) grid.cells[place].InitCell(type, level, 0, 0);
            }
            for (int move = 0; move < 15; move++)
            {
                var (from, to) = (Any(cell => cell.GetCellType(0) != 0), Any(cell => cell.GetCellType(0) == 0));
                string before = plain.Show();
                foreach (var grid in (HexGrid[])[plain, shown])
                {
                    foreach (int place in (int[])[from, to])
                    {
                        grid.cells[place].OnClicked();
                        if (grid == shown) world.Advance(place == from ? 0.3 : Rest);
                    }
                    grid.SetAllCellsNoHightLight(true);
                }
                Assert.True(plain.Show() == shown.Show(), $"{from} {to}: {before}\n{plain.Show()}\n{shown.Show()}");
                AssertAtRest(shown);
            }
        }

        int Any(Predicate<HexCell> suits)
        {
            var found = plain.cells.FindAll(suits);
            return found[random.Next(found.Count)].Index;
        }
    }

    private static void AssertAtRest(HexGrid grid)
    {
        Assert.Equal(56, grid.Object.Children.Count(child => child.Get<HexCell>() != null));
        Assert.All(grid.cells, cell =>
        {
            var view = (kScript)cell.kuaiChild!;
            Assert.Equal([view.Object], cell.Object.Children);
            // What is empty may stand anywhere.
            if (cell.GetCellType(0) != 0) Assert.InRange(view.Object.LocalPosition.Length() + Vector3.Distance(view.Object.LocalScale, Vector3.One), 0, 1e-4f);
            int level = cell.GetCellLevel(0);
            Assert.Equal(level == 0 ? "" : $"Hex/Board/Mark/{level}", view.Object.Find("ss")!.Get<Sprite>()!.Source);
            Assert.Equal(cell.GetCellType(0) != 0, view.Object.GetBelow<Particles>() != null);
        });
    }

    private HexGrid Show()
    {
        var grid = PlainBoard.InScene();
        var template = world.Templates.Get("GameScene/Prefabs/Board")!.Find("Templates/k");
        foreach (var cell in grid.cells)
        {
            cell.kuaiPrefab = template;
            cell.SetCellChild(null);
            cell.ClearCell(true, true);
        }
        grid.Level = new PlainLevel();
        return grid;
    }
}
