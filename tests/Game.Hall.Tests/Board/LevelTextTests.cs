/*
 * Checks the level files and the text formats and value rules that levels are played by. The first
 * two tests lay each board from its file, passing what LoadLevelInfo returns to LoadMapInfo, and
 * look at the state before any move. The next ones feed short written levels through
 * PlainBoard.LevelOf to pin down how groups, rates and places are read. The last ones call Rule
 * directly and compare its results with fixed numbers.
 */
using Engine;
using GameScene;

namespace Game.Tests.Hall.Board;

/// <summary>What the levels' files say, and the values by which a level is played.</summary>
public sealed class LevelTextTests
{
    [Theory]
    [InlineData("Level")]
    [InlineData("ZodiziLevel")]
    [InlineData("MasterLevel")]
    [InlineData("GameAdvancedLevel")]
    [InlineData("GameMatchLevel")]
    public void Every_board_can_be_laid_and_begins_at_rest(string kind)
    {
        string[] files = Directory.GetFiles(Path.Combine(GameContent.Index.Folder, "Config", kind, "Map"));
        Assert.NotEmpty(files);

        foreach (string file in files)
        {
            var grid = HexGrid.MakePlain();
            var data = ObjectJson.Read<LevelMapData>(File.ReadAllText(file))!;
            grid.LoadMapInfo(grid.LoadLevelInfo(data));
            Assert.False(HexGridCommonMethod.IsAllCellsNoMoving(grid.cells, true), file);
            // Starting with three or more alike together would mean a match before the player has
            // moved, so the search over all 56 places must find nothing.
            Assert.Empty(HexGridCommonMethod.GetAllAboveTwoCells(grid.cells, [.. Enumerable.Range(0, 56)]));
            // A place is active just where the file's comma-separated maps text says "1", so the
            // two counts must agree.
            Assert.Equal(data.maps!.Split(',').Count(map => map == "1"), grid.cells.Count(HexCellCommonMethod.IsCellActive));

            if (grid.isChallenge)
                Assert.All(grid.nextStepAddMaterialsList, Assert.NotEmpty);
            else
            {
                // On the first day nothing falls, so that nothing spoils what a new player prepares. Days 10 and 16 leave nothing to luck.
                bool isCalm = kind == "Level" && Path.GetFileName(file) is ("1.json" or "10.json" or "16.json");
                // The comparison binds before the inequality: a calm day must bring 0 materials
                // per step, any other board more than 0, and both need types to draw from.
                Assert.True(grid.OriginalAddNewCellTypes.Length > 0 && grid.NextStepAddCellCount > 0 != isCalm, file);
            }
        }
    }

    [Fact]
    public void The_days_show_beforehand_all_that_a_step_brings_and_how_long_each_bomb_takes()
    {
        const int Steps = 30, LastNumber = 9;
        using var world = new World(GameContent.Index, new ManualClock());
        foreach (string file in Directory.GetFiles(Path.Combine(GameContent.Index.Folder, "Config/Level/Map")))
        {
            var grid = HexGrid.MakePlain();
            grid.LoadMapInfo(grid.LoadLevelInfo(ObjectJson.Read<LevelMapData>(File.ReadAllText(file))!));
            // LastNumber is the first bomb level that is refused, so a bomb may begin at 8 but not
            // at 9.
            Assert.DoesNotContain(grid.cells, cell => cell.GetCellType(0) == (int)MaterialEnum.Bomb && cell.GetCellLevel(0) >= LastNumber);

            for (int step = 0; step < Steps; step++)
            {
                // Has to run before the sum, since the list of effect cells is refreshed for each
                // step. Ordinary materials and effect cells share the same preview, so together
                // they must stay within MaxCount.
                grid.UpdateAddNewEffectCell();
                int coming = grid.NextStepAddCellCount + grid.AddNewEffectCellList.Count;
                Assert.True(coming <= NextStepAddMaterial.MaxCount, $"{file} brings {coming} at once");
            }
        }
    }

    [Fact]
    public void A_challenge_brings_written_groups()
    {
        var grid = HexGrid.MakePlain();
        // After the prefix, # parts the groups and a comma the materials in a group. Each material
        // is type, level and count, so 1-2-3 gives three c2; what follows @ is an effect and its
        // level, so 2-1-1@102-1 gives one w1 with effect 102 at level 1.
        grid.LoadLevelInfo(PlainBoard.LevelOf("NB$1-2-3,2-1-1@102-1#3-1-2"));
        Assert.True(grid.isChallenge);
        Assert.Equal(["c2 c2 c2 w1+102.1", "m1 m1"], grid.nextStepAddMaterialsList.Select(group => string.Join(' ', group.Select(item =>
            PlainBoard.Name(item.cellInfo.type, item.cellInfo.level)
            + (item.effetType > 0 ? $"+{item.effetType}.{item.effetLevel}" : "")))));

        grid = HexGrid.MakePlain();
        // The prefix with no group behind it makes no challenge, and the text is then kept as the
        // ordinary types.
        grid.LoadLevelInfo(PlainBoard.LevelOf("NB$"));
        Assert.False(grid.isChallenge);
        Assert.Equal("NB$", grid.OriginalAddNewCellTypes);
    }

    [Fact]
    public void Extra_materials_come_at_their_rates()
    {
        var grid = HexGrid.MakePlain();
        // The part before the first # holds material, rate and count, and the empty entry between
        // two commas is skipped. In the second part the fourth number is an effect level that
        // comes out one lower: 3 gives 2, while a missing one and 0 both give 0. The third part
        // adds to neither list.
        grid.LoadLevelInfo(PlainBoard.LevelOf("1123", "5-0.25-1,,8-1-2#102-0.5-2-3,102-0.5-2,102-0.5-2-0#9-9-9"));
        Assert.Equal([(5, "0.25", 1), (8, "1", 2)], grid.mapAddCellInfos.Select(rate => (rate.material, rate.occurValue, rate.count)));
        Assert.Equal([2, 0, 0], grid.mapAddCellAdditionalInfos.Select(rate => rate.addCellEffectLevel));
        // The word null counts as no rates, and loading again on the same grid must drop the two
        // rates read before.
        grid.LoadLevelInfo(PlainBoard.LevelOf("1123", "null"));
        Assert.Empty(grid.mapAddCellInfos);
    }

    [Fact]
    public void A_place_can_become_a_hole_and_a_place_again()
    {
        var grid = PlainBoard.Lay("3 c1");
        // An empty MapInfo turns place 0 into a hole. The list covers only that place, so the c1
        // on place 3 stays as it was.
        grid.LoadMapInfo([new MapInfo()]);
        Assert.False(HexCellCommonMethod.IsCellActive(grid.cells[0]));
        grid.LoadMapInfo([new MapInfo { map = 1, tile = 1, tileLevel = 12 }]);
        Assert.True(HexCellCommonMethod.IsCellActive(grid.cells[0]));
        // The place was loaded with level 12 and is set to 12 again, yet it shows as c9: 9 is the
        // highest level a material reaches.
        grid.cells[0].SetCellLevel(12);
        Assert.Equal("0 c9, 3 c1", grid.Show());
    }

    [Fact]
    public void Drawn_materials_keep_their_shares()
    {
        using var world = new World(GameContent.Index, new ManualClock());
        string drawn = Rule.GetAddNewCellTypes("1123", 8, 20, random: true);
        // Shares follow how often a type is written: 1 fills two of the four letters and gets 110
        // of 220, 2 fills one and gets 55. Drawing at random may change the order but not these
        // counts.
        Assert.Equal(220, drawn.Length);
        Assert.Equal(110, drawn.Count(type => type == '1'));
        Assert.Equal(55, drawn.Count(type => type == '2'));
        Assert.Equal("", Rule.GetAddNewCellLevels("", 8, 20, upset: false));
        // In "1223" the 2 occurs twice and weighs 2; the 9 doesn't occur and adds nothing.
        Assert.Equal(2, Rule.GetWeightWithDictionary(Rule.GetWeightDictionary("1223"), [2, 9]));
        Assert.Equal("一杯拿铁", Rule.Lines("一杯XX", "133"));
    }

    [Theory]
    [InlineData(false, 2, 1, 2, 1)]
    [InlineData(false, 3, 1, 1, 2)]
    [InlineData(false, 4, 1, 1, 3)]
    [InlineData(true, 3, 3, 1, 5)]
    [InlineData(false, 10, 8, 8, 9)]
    [InlineData(false, 5, 9, 5, 9)]
    public void A_composition_raises_the_level(bool follows, int count, int level, int made, int newLevel)
    {
        // Two of a kind stay as they are, three become one a level higher, and four become one two
        // levels higher. A composition that follows another gains a level more, so three of level
        // 3 reach 5. Level 9 is the top: ten of level 8 leave eight pieces at 9, and five of level
        // 9 don't change.
        Rule.GetSpriteAndCount4Compose(follows, count, level, out int composed, out int reached);
        Assert.Equal(made, composed);
        Assert.Equal(newLevel, reached);
    }

    [Fact]
    public void Values_follow_their_tables()
    {
        Assert.Equal([1, 5, 23], new[] { 3, 5, 20 }.Select(Rule.PowerValue));
        Assert.Equal([0, 30, 310], new[] { 0, 1, 12 }.Select(Rule.PriceValue));
        Assert.Equal([0.7f, 5, 3.3f, 0],
            new[] { CookingToolEnum.IceCube, CookingToolEnum.GlassCup1, CookingToolEnum.Cup2, CookingToolEnum.Zodizi }
            .Select(tool => Rule.MaterialCostValue(tool, 1)));
        // Compared within 0.001 because the sum is built from floats.
        Assert.Equal(3.2f, Rule.BasicCostValue("123", 1), 0.001f);
        Assert.Equal([30, 24, 1], [Rule.TipValue(30, 2, 10, 5), Rule.TipValue(30, 2, 10, 10), Rule.TipValue(30, 2, 2, 10)]);
        Assert.Equal([3, 1, -1, 4], [Rule.HeatValue(60), Rule.StartValue(19.9f), Rule.LikeValue(9.9f), Rule.LikeValue(45f)]);
        // The second to fourth numbers, 2, 5 and 8, are the types of the slots. The next three, 2,
        // 0 and 8, repeat a type where had is 1, so 5 comes out with 0.
        Assert.Equal([(2, 3, 1), (5, 3, 0), (8, 3, 1)],
            Rule.ZodiziList("3,2,5,8,2,0,8,0,0,0,0")!.Select(slot => (slot.type, slot.level, slot.had)));
        Assert.Equal(4, Rule.CatShowWightValue(4, [5, 6, 7]));
        Assert.Equal(CookingToolEnum.PaperCup3, Rule.CupSize2CookingToolEnum(3, true));
    }
}
