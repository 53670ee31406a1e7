/*
 * Checks the tile match from its map text up to whole games. The plain rules run on a Board, Hand,
 * Dealer or TileSolver built inside the test, while the tests of input and winning open a
 * GameStage and reach the running game through the shared GameMgr.Instance. A test that wants its
 * own map there sets DebugModel and mapData before it taps BtnStart, because the board is dealt
 * from them after that tap.
 */
using System.Numerics;
using Engine;
using MiniGames;
using MiniGames.Tools.MatchMaster;
using RedidAdidovOzara;

namespace Game.MiniGames.Tests;

public sealed class TileRulesTests
{
    /// <summary>
    /// The second number of the head is the tile count, and each later part is one layer. Among the
    /// refused are a count of 6 over three cells, a count of 4, which is no multiple of three, a
    /// cell named twice, a list without its closing comma, and cell 64 in a "0-" layer, whose 8 by
    /// 8 cells end at 63.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("1,0,2;1-;")]
    [InlineData("1,3,2;")]
    [InlineData("1,3,21;1-0,1,2,;")]
    [InlineData("1,6,2;1-0,1,2,;")]
    [InlineData("1,3,1;1-0,1,2;")]
    [InlineData("1,4,1;1-0,1,2,3,;")]
    [InlineData("1,3,1;0-0,1,64,;")]
    [InlineData("1,3,1;1-0,1,1,;")]
    [InlineData("1,3,1;1-0,x,2,;")]
    public void A_map_that_could_not_be_cleared_is_refused(string map) => Assert.Null(Board.readMapData(map));

    [Fact]
    public void Only_unpicked_tiles_of_the_next_layer_cover()
    {
        // A "1-" layer is nine cells wide and a "0-" layer eight, so cell 11 is column 2 of row 1
        // and its tile is named 2-1-0: column, row, layer. Tile 0-0-1 covers 0-0-0 and 1-1-0,
        // while 8-8-2 lies two layers above 8-8-0 and leaves it free.
        var board = Board.readMapData("1,6,2;1-0,10,11,80,;0-0,;1-80,;")!;
        Assert.Equal("2-1-0 8-8-0 0-0-1 8-8-2", Free());
        board.getKuaiByName("0-0-1")!.Move2Hand(0);
        Assert.Equal("0-0-0 1-1-0 2-1-0 8-8-0 8-8-2", Free());
        Assert.Null(board.getKuaiByName("0-0-7"));

        string Free()
        {
            // Refreshed before each reading, so that the answer takes in a tile that has just
            // moved to the hand.
            board.refreshKuaiState();
            return string.Join(' ', board.Tiles.Where(tile => tile is { isEnable: true, inHand: false }).Select(tile => tile.kuaiPos));
        }
    }

    /// <summary>
    /// "1122331" also comes to seven picks, but its three 1s vanish and 2233 stays, so it is no
    /// loss. "1122334" holds no triple and is lost.
    /// </summary>
    [Theory]
    [InlineData("121", "112", false)]
    [InlineData("1211", "2", false)]
    [InlineData("1122331", "2233", false)]
    [InlineData("1122334", "1122334", true)]
    public void The_hand_keeps_faces_together_and_overflows_at_seven(string picks, string left, bool isLost)
    {
        var hand = new Hand();
        int losses = 0;
        hand.Overflowed += () => losses++;
        foreach (char face in picks)
        {
            hand.AddKuai2Hand(new Kuai(new mVector3(), true) { kuaiType = face - '0' });
            hand.Update();
        }

        // Runs once more after the last pick, so that a loss reported twice would show in the
        // count.
        hand.Update();
        Assert.Equal(left, string.Concat(hand.handList.Select(tile => tile.kuaiType)));
        Assert.Equal(isLost ? 1 : 0, losses);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void A_tile_is_picked_when_it_is_let_go_but_not_by_a_release_in_another_window(bool isElsewhere, int picked)
    {
        using var stage = new GameStage("RedidAdidovOzara");
        stage.Hub.TapSeen("BtnStart", 1);
        var tile = GameMgr.Instance.Board.Tiles.First(tile => tile.isEnable);
        var at = stage.OnScreen(tile.obj!.Object.Position.AsVector2());
        stage.World.Input.Press(at.X, at.Y);
        stage.World.Tick();
        stage.World.Input.Add(new InputEvent.Release(at) { IsElsewhere = isElsewhere });
        stage.World.Advance(0.3);
        Assert.Equal(picked, GameMgr.Instance.hand.handList.Count);
    }

    [Theory]
    [InlineData(0.15, 1)]
    [InlineData(0.6, 2)]
    public void A_double_tap_picks_one_tile_and_not_also_the_one_below(double pause, int picked)
    {
        using var stage = new GameStage("RedidAdidovOzara");
        RedidAdidovOzara.Main.Instance.DebugModel = true;
        // Six layers of one tile each, wide and narrow in turns, so that only the top tile can be
        // picked.
        RedidAdidovOzara.Main.Instance.mapData = "1,6,2;" + string.Concat(Enumerable.Repeat("1-0,;0-0,;", 3));
        stage.Hub.TapSeen("BtnStart", 1);
        var top = GameMgr.Instance.Board.Tiles.Single(tile => tile.isEnable).obj!.Object;

        // Each tile lies half beside the next.
        var at = stage.OnScreen(top.Position.AsVector2() + new Vector2(-0.3f, 0.3f));
        // Once the top tile is taken, the next one lies under the same point. A second tap 0.15
        // seconds later must not reach it, but one 0.6 seconds later does.
        stage.World.Tap(at, pause);
        stage.World.Tap(at, 0.3);
        Assert.Equal(picked, GameMgr.Instance.hand.handList.Count);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_game_is_won_also_for_who_leaves_or_closes_it_while_the_last_tile_flies(bool closes)
    {
        using var stage = new GameStage("RedidAdidovOzara");
        var game = GameMgr.Instance;
        RedidAdidovOzara.Main.Instance.DebugModel = true;
        RedidAdidovOzara.Main.Instance.mapData = "1,6,2;1-0,2,4,6,8,18,;";
        stage.Hub.TapSeen("BtnStart", 1);

        // No time passes between the picks, so the count stays at six throughout: a picked tile
        // leaves it only as the game runs on. The win must therefore follow from tiles that are
        // still on their way.
        foreach (var tile in game.Board.Tiles.ToList())
        {
            Assert.Equal(6, game.Board.mapKuaiCount);
            game.PickupKuai($"{tile.kuaiPos}");
        }

        if (closes)
            stage.World.SetFocus(false);
        else
            GameForm.Leave();

        // Losing the focus keeps the game open and leaving closes it, yet both must have stored
        // the win by now.
        Assert.Equal(closes, stage.IsOpen);
        Assert.Equal(2, MiniGame.WithScene("RedidAdidovOzara")!.Progress.Level);
        Assert.Equal(9, Tickets.Owned);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_deal_is_whole_triples(bool bottomUp)
    {
        var board = Board.readMapData(Maps()[40])!;
        var dealer = new Dealer(board, new UtilityAlgorithm());
        int[] faces = dealer.DrawFaces();
        if (bottomUp)
            dealer.drawMap2(faces);
        else
            dealer.drawMap(faces);

        // The last six faces must be two triples: 4,7,4,7,7,4 gives the counts 3 and 3, while six
        // of one face would give a single 6 and fail.
        Assert.Equal([3, 3], faces[^6..].CountBy(face => face).Select(face => face.Value));
        Assert.Equal(faces.Order(), board.Tiles.Select(tile => tile.kuaiType).Order());
        Assert.All(faces.CountBy(face => face), face => Assert.Equal(0, face.Value % 3));
    }

    [Fact]
    public void Every_level_can_be_won_and_late_ones_are_harder()
    {
        string[] maps = Maps();
        Assert.Equal(Gloabal.ProConst.SmallGameTopLevel.MatchMaster, maps.Length);
        Assert.All(maps, map => Assert.True(TileTrial.Unsolved(map, 500, 3) == 0, map));
        Assert.True(maps[..20].Average(map => TileTrial.FairWins(map, 500, 10)) > 0.9);
        Assert.InRange(maps[^20..].Average(map => TileTrial.FairWins(map, 500, 10)), 0.4, 0.8);
    }

    [Fact]
    public void The_solver_finds_no_way_where_there_is_none()
    {
        // One tower of single tiles, with eight faces in turns.
        var board = Board.readMapData("1,24,8;" + string.Concat(Enumerable.Repeat("1-0,;0-0,;", 12)))!;
        // The faces run from 1 to 8 and start again, so from either end of the tower the first
        // seven tiles all differ. With one free tile at a time, the hand is full before any triple
        // can form.
        new Dealer(board, new UtilityAlgorithm()).drawMap([.. Enumerable.Range(0, 24).Select(i => (i % 8) + 1)]);
        var solver = new TileSolver(board);
        Assert.Null(solver.Solve());
        Assert.True(solver.IsHopeless);
    }

    [Fact]
    public void The_editor_prints_a_line_that_the_game_reads()
    {
        using var stage = new FormStage(GameContent.Index);
        stage.World.Scenes.LoadNow("TileMapEditor");
        stage.World.Advance(0.1);
        var editor = stage.World.FindAny<CreatNewMap>()!;
        // Paths name column and row. Cell 8,1 of the wide layer becomes 1*9+8 = 17, and cell 1,2
        // of the narrow layer below becomes 2*8+1 = 17 as well.
        Tap("map/Layer0/0,0", "map/Layer0/8,1");
        Assert.Equal("地图数据错误!!! 不是3的倍数", editor.printData());
        Tap("controls/card/buttons/addNarrow", "map/Layer1/1,2");
        Assert.Equal("1,3,3;1-0,17,;0-17,;", editor.printData());

        void Tap(params string[] paths) => Array.ForEach(paths, path => stage.Tap(stage.World.Find(path)!));
    }

    /// <summary>
    /// With two columns the third child starts a second row, one distanceY up. Zero columns make
    /// one row, 2*2 = 4 to the right, and a negative number makes one column downwards, 2*3 = 6
    /// below.
    /// </summary>
    [Theory]
    [InlineData(2, Axis.Horizontal, "<0, 3, 0>", "<0, -1, 0>")]
    [InlineData(0, Axis.Vertical, "<4, 0, 0>", "<1, 0, 0>")]
    [InlineData(-1, Axis.Vertical, "<0, -6, 0>", "<1, 0, 0>")]
    public void The_layout_helpers_place_the_third_child(int columns, Axis axis, string inGrid, string inObjGrid)
    {
        using var stage = new FormStage(GameContent.Index);
        var parent = new Engine.SceneObject("cells");
        var third = Enumerable.Range(0, 3).Select(_ => new Engine.SceneObject("cell", parent)).ToList()[2];
        var grid = parent.Add<RedidAdidovOzara.Grid>();
        var objGrid = parent.Add<mjtool_ObjGrid>();
        grid.col = columns;
        grid.distanceX = 2;
        grid.distanceY = 3;
        objGrid.StartAxis = axis;
        grid.grid();
        Assert.Equal(inGrid, $"{third.Position}");
        objGrid.Grid();
        Assert.Equal(inObjGrid, $"{third.Position}");
    }

    /// <summary>
    /// One map per line; the end is trimmed first, or a closing line break would add an empty map
    /// to the count.
    /// </summary>
    private static string[] Maps() => GameContent.Index.ReadText(GameMgr.MapTable)!.TrimEnd().Split('\n');
}
