/*
 * Compares the board's pictures, sizes, positions and banners with the state that the rules
 * compute. Show builds a scene board with cleared cells, Put or InitCell lays materials, and the
 * manually advanced world lets the animations run. AssertAtRest then checks that every view
 * matches its cell and nothing is left over. One test plays the same moves on a board without a
 * scene and demands equal results after each, while others stop halfway to look at what is shown
 * only during an animation.
 */
using System.Numerics;
using Engine;
using GameScene;

namespace Game.Tests.Hall.Board;

/// <summary>What the player sees of the board, against what the rules say lies there.</summary>
public sealed class CellViewTests : IDisposable
{
    /// <summary>
    /// Seconds after which the animations of a move or a chain are expected to be over.
    /// </summary>
    private const float Rest = 4;

    /// <summary>
    /// The clock moves only when a test advances it, so halfway states are met at the same moment
    /// in every run.
    /// </summary>
    private readonly World world = new(GameContent.Index, new ManualClock()) { Strict = true };

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_played_board_shows_what_the_rules_say()
    {
        // The seed fixes materials and moves, so a failure can be repeated.
        var random = new Random(3);
        var shown = Show();
        var plain = PlainBoard.Lay("");
        // Four games of 15 moves each. Both boards are cleared first, since the last game leaves
        // its materials behind.
        for (int game = 0; game < 4; game++)
        {
            foreach (var grid in (HexGrid[])[shown, plain])
                foreach (var cell in grid.cells)
                    cell.ClearCell(true, true);

            // Thirty different places of the 56 are filled, so there are both materials to move
            // and empty places to move to.
            foreach (int place in Enumerable.Range(0, 56).OrderBy(_ => random.Next()).Take(30))
            {
                // The upper bound is exclusive: types 1 to 3 here, and levels 1 or 2 below.
                int type = random.Next(1, 4);
                int level = random.Next(1, 3);
                foreach (var grid in (HexGrid[])[shown, plain])
                    grid.cells[place].InitCell(type, level, 0, 0);
            }

            for (int move = 0; move < 15; move++)
            {
                // Both choices are made on the plain board and used for both, which works because
                // the boards were found equal after the move before.
                int from = Any(cell => cell.GetCellType(0) != 0);
                int to = Any(cell => cell.GetCellType(0) == 0);
                // Kept for the failure message, which shows the state before the move and then
                // both results.
                string before = plain.Show();

                // The chosen cell is kept in a static field, so one board finishes both clicks
                // before the other begins. Only the shown board needs time: a short wait after the
                // choice and a full rest after the move.
                foreach (var grid in (HexGrid[])[plain, shown])
                {
                    foreach (int place in (int[])[from, to])
                    {
                        grid.cells[place].OnClicked();
                        if (grid == shown)
                            world.Advance(place == from ? 0.3 : Rest);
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

    /// <summary>
    /// Four c1 compose to c2 and one level more, so c3. This meets the two c3 beside it and becomes
    /// c4, with another level for the chain: c5.
    /// </summary>
    [Fact]
    public void A_chain_of_compositions_leaves_nothing_over_the_board()
    {
        var grid = Show();
        foreach (var (place, material) in ((int, string)[])[(24, "c1"), (17, "c1"), (16, "c1"), (23, "c1"), (31, "c3"), (25, "c3")])
            grid.Put(place, material);

        world.Advance(1);
        grid.Run(grid.cells[24], grid.cells[24].DoClearAsync(0));
        world.Advance(Rest);
        Assert.Equal("24 c5", grid.Show());
        AssertAtRest(grid);
    }

    [Fact]
    public void Only_what_can_join_the_chosen_one_glows_around_its_edge()
    {
        var grid = Show();
        grid.Put(24, "c1");
        grid.Put(27, "c1");
        // Places 27 and 30 hold the same material as the chosen 24, and only the ice on 30 makes
        // the difference.
        grid.Put(30, "c1", NegativeEffectEnum.IceCubeAround);
        world.Advance(1);
        grid.cells[24].OnClicked();
        world.Advance(0.3);
        Assert.Equal("Hex/Board/Glow/1", GlowAt(27));
        Assert.Equal("Hex/Board/Glow/shut", GlowAt(30));

        string GlowAt(int place) => grid.cells[place].Object.FindDeep("hex")!.Get<Sprite>()!.Source;
    }

    /// <summary>
    /// Three c1 first make c2 at the centre. With two c2 beside it that gives c3 and one level for
    /// the chain, so c4. With three beside it four compose, which adds a further level, so c5.
    /// </summary>
    [Theory]
    [InlineData(2, "24 c4", "连击，多升一级")]
    [InlineData(3, "24 c5", "连击！好香，多升两级")]
    public void Who_gets_one_more_level_from_a_chain_is_told_why(int beside, string result, string words)
    {
        var grid = Show();
        grid.Put(24, "c1");
        // The first two neighbours take part in the first composition; the others wait for its
        // result.
        foreach (var (i, place) in HexGridCommonMethod.GetCellAroundIndex(24).Take(2 + beside).Index())
            grid.Put(place, i < 2 ? "c1" : "c2");

        world.Advance(1);
        grid.Run(grid.cells[24], grid.cells[24].DoClearAsync(0));
        world.Advance(0.5);
        // The first composition is no chain yet, so the banner may only appear with the second,
        // between 0.5 and 1.2 seconds.
        Assert.Empty(Banners());
        world.Advance(0.7);
        Assert.Equal(words, Assert.Single(Banners()));
        world.Advance(Rest);
        Assert.Equal(result, grid.Show());

        // Equal texts count once, so the single banner is checked by its words.
        IEnumerable<string> Banners() => grid.Object.GetAllBelow<WorldText>().Select(text => text.Text)
            .Where(text => text.Contains("连击", StringComparison.Ordinal)).Distinct();
    }

    [Fact]
    public void The_second_banner_of_a_chain_takes_the_place_of_the_first()
    {
        var grid = Show();
        foreach (var (place, material) in ((int, string)[])[(24, "c1"), (17, "c1"), (16, "c1"), (23, "c1"), (31, "c3"), (25, "c3")])
            grid.Put(place, material);

        world.Advance(1);
        grid.Run(grid.cells[24], grid.cells[24].DoClearAsync(0));
        HashSet<string> seen = [];
        // Looking after every single tick catches even a brief overlap of the two banners, which a
        // check at the end would miss.
        for (int tick = 0; tick < 240; tick++)
        {
            world.Tick();
            var banners = grid.Object.Children.Where(child => child.Name.EndsWith("j_pfb(Clone)", StringComparison.Ordinal)).ToList();
            Assert.InRange(banners.Count, 0, 1);
            seen.UnionWith(banners.Select(banner => banner.Name));
        }

        // A set has no order to rely on, so the names are sorted before they are compared.
        Assert.Equal(["hj_pfb(Clone)", "lj_pfb(Clone)"], seen.Order());
    }

    [Fact]
    public void A_composition_is_praised_in_words_also_when_covered_materials_only_counted()
    {
        var grid = Show();
        // The three covered c1 count towards the composition but stay where they lie. Together
        // with u1 that makes four, so 24 becomes c3 instead of c2, and the banner has to mention
        // the extra level.
        grid.Put(24, "u1");
        foreach (int place in (int[])[0, 6, 50])
            grid.Put(place, "c1", NegativeEffectEnum.ChocolateAround, 1);

        grid.Run(grid.cells[24], grid.UpdateCellsIfStartSuckOrgan(grid.cells[24], 0));
        world.Advance(1.2);
        Assert.Equal("0 c1, 6 c1, 24 c3, 50 c1", grid.Show());
        Assert.Equal("好香，多升一级", grid.Object.FindDeep("img")?.Get<WorldText>()!.Text);
    }

    [Fact]
    public void Ice_flies_apart_layer_by_layer_and_leaves_what_was_frozen()
    {
        var grid = Show();
        var frozen = grid.cells[24];
        grid.Put(24, "c1", NegativeEffectEnum.IceCubeAround, 1);
        world.Advance(1);
        // Starts with the picture of the full ice; each layer adds the next one, down to the empty
        // source when no ice is left.
        HashSet<string> seen = [Ice()];
        for (int layer = 1; layer >= 0; layer--)
        {
            int things = grid.Object.Children.Count;
            // Only the removal of the last layer answers true.
            Assert.Equal(layer == 0, CoverReactions.TakeLayerOff(frozen));
            // The burst is one extra child of the grid, which must be gone again after the rest.
            Assert.Equal(things + 1, grid.Object.Children.Count);
            seen.Add(Ice());
            world.Advance(Rest);
            Assert.Equal(things, grid.Object.Children.Count);
        }

        Assert.Equal(3, seen.Count);
        Assert.Contains("", seen);
        Assert.Equal("24 c1", grid.Show());
        AssertAtRest(grid);

        string Ice() => frozen.Object.FindDeep("bf")!.Get<Sprite>()!.Source;
    }

    [Fact]
    public void Eggs_have_no_levels_that_could_be_praised()
    {
        var grid = Show();
        // Four eggs compose, a number that earns other materials an extra level; here the praise
        // comes without the words about levels.
        foreach (int place in (int[])[24, .. HexGridCommonMethod.GetCellAroundIndex(24).Take(3)])
            grid.Put(place, "e");

        grid.Run(grid.cells[24], grid.cells[24].DoClearAsync(0));
        world.Advance(0.5);
        Assert.Equal("好香", grid.Object.FindDeep("img")?.Get<WorldText>()!.Text);
    }

    [Fact]
    public void Items_take_the_time_that_they_answer()
    {
        var grid = Show();
        foreach (var (place, material) in ((int, string)[])[(10, "c1"), (30, "w2"), (50, "m3"), (52, "c4")])
            grid.Put(place, material);

        world.Advance(1);
        // The calls start the animations and answer their length in seconds. The material on 10 is
        // still c1 right after the call and becomes c2 when that second is over.
        float upgrade = grid.cells[10].UpgradeWithProperty(), clean = grid.cells[30].ClearWithProperty();
        var one = grid.cells[50];
        var other = grid.cells[52];
        float swap = one.SwapEndWithProperty(other.kuaiChild);
        Assert.Equal(1, upgrade);
        Assert.Equal(1, clean);
        Assert.Equal(1.7f, swap);
        Assert.Equal(1.7f, other.SwapEndWithProperty(one.kuaiChild));
        Assert.Equal("c1", grid.At(10));
        world.Advance(1.05);
        Assert.Equal("c2", grid.At(10));
        // The caller clears the place itself once the time is over. Laying a new material at once
        // shows that the finished animation does not disturb it.
        grid.cells[30].ClearCell(true, true);
        grid.Put(30, "U");
        // 1.05 and 0.65 seconds add up to the 1.7 that the swap answered; only then are the two
        // materials exchanged.
        world.Advance(0.65);
        HexCellCommonMethod.SwapSprite(one, other, true);
        world.Advance(Rest);
        Assert.Equal("10 c2, 30 U, 50 c4, 52 m3", grid.Show());
        AssertAtRest(grid);
    }

    /// <summary>The materials grow again before the board exchanges them.</summary>
    [Fact]
    public void A_sign_covers_two_materials_until_they_have_changed_places()
    {
        // Seconds from the start of the swap between which the sign must hide the materials.
        const float Shrunk = 0.45f, Exchanged = 1.2f;
        var grid = Show();
        grid.Put(50, "m3");
        grid.Put(52, "c4");
        world.Advance(1);
        HexCell[] cells = [grid.cells[50], grid.cells[52]];
        // Each cell is told the view of the other, so both sides play their half of the swap.
        cells[0].SwapEndWithProperty(cells[1].kuaiChild);
        cells[1].SwapEndWithProperty(cells[0].kuaiChild);
        double start = world.Time.Now;
        world.Advance(Shrunk);

        // Checked on every tick, since a material larger than its arrows would be seen even for
        // one frame.
        for (; world.Time.Now < start + Exchanged; world.Tick())
            Assert.All(cells, cell =>
                Assert.True(cell.Object.FindDeep("arrows")!.LocalScale.X >= ((kScript)cell.kuaiChild!).Object.LocalScale.X));
    }

    [Fact]
    public void A_cat_that_lets_materials_leap_lifts_them_in_a_bubble()
    {
        var grid = Show();
        grid.Cats = new MoveTests.Cat(PetSkillEnum.Leap);
        // The walls at 1, 7 and 8 shut in the corner place 0, so 30 can be reached only by a leap.
        foreach (int wall in (int[])[1, 7, 8])
            grid.Put(wall, "h");

        grid.Put(0, "c1");
        world.Advance(1);
        grid.cells[0].OnClicked();
        world.Advance(1.5);
        var view = ((kScript)grid.cells[0].kuaiChild!).Object;
        // While the material is chosen, its level mark hangs below the lifted picture and so moves
        // along with it.
        Assert.Equal("img", view.FindDeep("ss")!.Parent!.Name);
        grid.cells[30].OnClicked();
        world.Advance(Rest);
        Assert.Equal("1 h, 7 h, 8 h, 30 c1", grid.Show());
        AssertAtRest(grid);
    }

    [Fact]
    public void What_is_carried_off_or_tapped_while_it_lands_takes_its_size_and_place()
    {
        var grid = Show();
        grid.Put(17, "c1");
        grid.cells[40].InitCell((int)MaterialEnum.ColorBall, 1, 0, 0);
        // After 0.05 seconds both materials are still growing or falling into place, which is the
        // moment to disturb them.
        world.Advance(0.05);
        var carried = (kScript)grid.cells[17].kuaiChild!;
        grid.Wind.TakeOff(grid.cells[17]);
        grid.MoveAllCellsOneTime([new() { cell = grid.cells[17], kuaiChild = carried, newCellIndex = 18 }]);
        grid.UpdateCell4Click(grid.cells[40], 0);
        world.Advance(Rest);
        // The ball on 40 is listed too, so only the first entry is compared.
        Assert.Equal("18 c1", grid.Show().Split(',')[0]);
        // The interrupted landing must not leave the carried view small or the tapped one beside
        // its place.
        Assert.Equal(Vector3.One, carried.Object.LocalScale);
        Assert.Equal(Vector3.Zero, ((kScript)grid.cells[40].kuaiChild!).Object.LocalPosition);
    }

    [Theory]
    [InlineData(1, "lz1")]
    [InlineData(2, "lz2")]
    [InlineData(3, "lz3")]
    public void A_bursting_ball_sprays_drops_of_the_colour_to_which_it_was_tapped(int taps, string drops)
    {
        var grid = Show();
        var ball = grid.cells[40];
        ball.InitCell((int)MaterialEnum.ColorBall, 1, 0, 0);
        world.Advance(1);
        for (int tap = 0; tap < taps; tap++)
            grid.UpdateCell4Click(ball, 0);

        // One step of the iterator is enough to start the burst; the drops hang on the ball's cell
        // and must be gone after the rest.
        grid.GetNeedClearCells4CatsOrgan(ball, 0).MoveNext();
        Assert.NotNull(ball.Object.Find(drops));
        world.Advance(Rest);
        AssertAtRest(grid);
    }

    /// <summary>
    /// Six directions share the circle, and the sign of x decides near the vertical: -0.1 gives 3
    /// and 0.1 gives 4. Two equal points still get a valid direction, 3.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 3)]
    [InlineData(0, -1, 1)]
    [InlineData(-1, -0.1f, 2)]
    [InlineData(-0.1f, 1, 3)]
    [InlineData(0.1f, 1, 4)]
    [InlineData(1, 0, 5)]
    [InlineData(0.1f, -1, 6)]
    public void A_push_goes_away_from_where_it_comes(float x, float y, int direction)
    {
        Assert.Equal(direction, kScript.GetAngle(default, new Vector3(x, y, 0)));
        // A product of zero or less means that the push never points towards its source.
        Assert.True(Vector3.Dot(kScript.GetMovePx(direction), new Vector3(x, y, 0)) <= 0);
    }

    [Fact]
    public void The_row_shows_what_comes_next_in_place_of_what_came()
    {
        var board = world.Templates.Get("GameScene/Prefabs/Board")!.Find("Coming")!.Clone();
        var row = board.Find("NextStepAddMaterial")!;
        var preview = row.Get<NextStepAddMaterial>()!;
        preview.SetNextStep([Material(1, 3, 102), Material(5, 3), Material(1002, 0)]);
        world.Advance(1);
        Assert.Equal(-2.8f, row.Position.X);
        // The first icon is kind 1 at level 3 with its level mark and the mask from effect 102;
        // the other two show only their kind.
        Assert.Equal(["1/3 3 Mask", "5", "1002"], Icons());
        Assert.Equal([0, 1.29f, 2.58f], row.Children.Select(icon => icon.LocalPosition.X), (a, b) => MathF.Abs(a - b) < 1e-4f);

        // The row begins further left now. What leaves it fades where it stood.
        var leaving = row.Children[2];
        // The place in the world is compared, because the row itself shifts when its number of
        // icons changes.
        float place = leaving.Position.X;
        preview.SetNextStep([.. Enumerable.Repeat(Material(3, 1), 10)]);
        world.Advance(0.25);
        Assert.True(leaving.Active);
        Assert.Equal(place, leaving.Position.X, 0.001f);
        world.Advance(2);
        // Of the ten materials given, eight are shown.
        Assert.Equal(Enumerable.Repeat("3 1", 8), Icons());
        preview.SetNextStep([Material(1, 1)]);
        world.Advance(0.1);
        // The second call comes while the first change is still running, and only its material may
        // remain.
        preview.SetNextStep([Material(2, 2)]);
        world.Advance(2);
        Assert.Equal(["2/2 2"], Icons());
        preview.SetNextStep([]);
        world.Advance(2);
        Assert.Empty(Icons());
        Assert.Equal("不会出现新材料", board.Find("NoMaterial/Text") is { Active: true } sign ? sign.Get<WorldText>()!.Text : "");

        // Reads the row from left to right, each icon as the names of its running pictures;
        // inactive icons are left out.
        IEnumerable<string> Icons() => row.Children.Where(icon => icon.Active).OrderBy(icon => icon.LocalPosition.X)
            .Select(icon => string.Join(' ', icon.Find("Material")!.GetAllBelow<Sprite>().Where(part => part.IsRunning)
                .Select(part => NameOf(part.Source))));

        // A material's picture is named by its kind and its level.
        static string NameOf(string picture) => picture.Split("Hex/Board/") is [_, var name] && char.IsDigit(name[0]) ? name
            : picture[(picture.LastIndexOfAny(['/', '_']) + 1)..];
    }

    [Fact]
    public void However_many_materials_come_they_stand_side_by_side()
    {
        var row = world.Templates.Get("GameScene/Prefabs/Board")!.Find("Coming")!.Clone().Find("NextStepAddMaterial")!;
        // A gap needs two icons, so the count starts at 2.
        for (int count = 2; count <= NextStepAddMaterial.MaxCount; count++)
        {
            row.Get<NextStepAddMaterial>()!.SetNextStep([.. Enumerable.Repeat(Material(1, 1), count)]);
            world.Advance(2);
            var icons = row.Children.Where(icon => icon.Active).OrderBy(icon => icon.LocalPosition.X).ToList();
            // The picture's width in pixels is turned into world units at 100 to one and then
            // scaled like the icon.
            float width = icons[0].Find("Material/Type")!.Get<Sprite>()!.Picture!.Width / 100f * icons[0].LocalScale.X;
            // At a distance of 1.29, for instance, an icon may be up to about 1.35 wide, but in no
            // row narrower than 0.7.
            Assert.InRange(width, 0.7f, (icons[1].LocalPosition.X - icons[0].LocalPosition.X) * 1.05f); // its rim may touch the next one
        }
    }

    private static EffectCellInfo Material(int type, int level, int effect = 0) =>
        new() { cellInfo = new() { type = type, level = level }, effetType = effect };

    /// <summary>
    /// Demands a board on which nothing moves or lingers: 56 cells, no banner, and in each cell one
    /// view that matches its state. It holds only after enough time has been advanced.
    /// </summary>
    private static void AssertAtRest(HexGrid grid)
    {
        Assert.Equal(56, grid.Object.Children.Count(child => child.Get<HexCell>() != null));
        Assert.DoesNotContain(grid.Object.Children, child => child.Get<WorldText>() != null);
        Assert.All(grid.cells, cell =>
        {
            var view = (kScript)cell.kuaiChild!;
            // Anything else below the cell, such as drops, arrows or a second view, fails here.
            Assert.Equal([view.Object], cell.Object.Children);

            // What is empty may stand anywhere.
            if (cell.GetCellType(0) != 0)
                Assert.InRange(view.Object.LocalPosition.Length() + Vector3.Distance(view.Object.LocalScale, Vector3.One), 0, 1e-4f);

            int level = cell.GetCellLevel(0);
            // Level 0 has no mark, so its picture is the empty source; other levels name the
            // picture by their number.
            Assert.Equal(level == 0 ? "" : $"Hex/Board/Mark/{level}", view.Object.Find("ss")!.Get<Sprite>()!.Source);
            // Particles belong to materials only, so an empty cell must have none.
            Assert.Equal(cell.GetCellType(0) != 0, view.Object.GetBelow<Particles>() != null);
        });
    }

    /// <summary>
    /// Gives an empty scene board whose views are made from the game's own template.
    /// </summary>
    private HexGrid Show()
    {
        var grid = PlainBoard.InScene();
        var template = world.Templates.Get("GameScene/Prefabs/Board")!.Find("Templates/k");
        foreach (var cell in grid.cells)
        {
            // The template is set before the child is reset and the cell cleared, so the cell
            // works with the scene's prefab from then on.
            cell.kuaiPrefab = template;
            cell.SetCellChild(null);
            cell.ClearCell(true, true);
        }

        grid.Level = new PlainLevel();
        return grid;
    }
}
