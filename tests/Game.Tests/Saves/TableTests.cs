/*
 * Checks that the table proxies read their JSON tables into rows and answer questions about them:
 * lookups, levels, unlocks, prices. The first test makes every proxy over the real content of the
 * game; the others write small tables with Use, which makes a World over a temporary folder, and
 * then create the proxies they need. A proxy finds its table through the current world, so Use has
 * to come first. Problems in a table don't throw; they go to the log, and the proxy works on with
 * what it has.
 */
using Definition;
using Dialog3D;
using Engine;
using Gloabal;
using QVFW;

namespace Game.Tests.Saves;

public sealed class TableTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;
    private World? world;

    public void Dispose()
    {
        world?.Dispose();
        Directory.Delete(folder, true);
    }

    [Fact]
    public void The_tables_of_the_game_fit_their_rows()
    {
        using var log = Log.Capture();
        world = new World(GameContent.Index);
        Type[] kinds = [typeof(TableProxy<>), typeof(RowTableProxy<>), typeof(RecordTableProxy<>), typeof(SceneTableProxy<>)];
        // Takes the types that derive directly from one of the four kinds. A new table is covered
        // without being listed here, but one that derives through a class in between isn't found.
        var tables = typeof(CatSourceDataProxy).Assembly.GetTypes()
            .Where(type => type.BaseType is { IsGenericType: true } parent && kinds.Contains(parent.GetGenericTypeDefinition())).ToList();

        // Guards the search itself: with no types found, the check below would pass without
        // testing anything.
        Assert.True(tables.Count >= 80);
        // Making a proxy reads its table. Those without an empty constructor get their name and no
        // data.
        Assert.All(tables, type => Activator.CreateInstance(type, type.GetConstructor([]) == null ? [type.Name, null] : []));
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void A_missing_or_broken_table_is_told_and_empty()
    {
        using var log = Log.Capture();
        // The wrong value stands in the third line of the text, which the error has to name. The
        // good row before it is dropped with the rest of the table.
        Use(("Davo3V/Config/CatSource",
            "{\"datas\": [\n{\"id\": \"1\", \"name\": \"橘子\"},\n{\"id\": \"2\", \"rarityLevel\": \"many\"}\n]}"),
            ("Davo3V/Config/furniture2", """{"datas": [{"id": "7"}]}"""), ("Davo3V/Config/GoodsSource", ""));

        Assert.Empty(new CatSourceDataProxy().data.datas);
        Assert.Null(new GoodsSourceProxy().GetData("1"));
        // The row comes from furniture2, although furniture itself is missing and reported as
        // such.
        Assert.Equal("7", Assert.Single(new FurnitureSourceProxy().data.datas).id);

        Assert.Equal(3, log.Errors.Count());
        Assert.StartsWith("Davo3V/Config/CatSource.json:3: ", log.Errors.First());
        Assert.Contains("Davo3V/Config/GoodsSource.json: The table is empty", log.Errors);
        Assert.Equal("Davo3V/Config/furniture.json: The table is missing", log.Errors.Last());
        Assert.Equal(log.Errors, world!.Content.Problems.Select(problem => problem.ToString()));
    }

    [Fact]
    public void Rows_are_found_by_id_also_after_the_table_was_shuffled()
    {
        Use(("Davo3V/Config/LoadingTipSource",
            """{"datas": [{"id":"7","weight":0,"reward":"a"}, {"id":"8","weight":3,"reward":"b"}, {"id":"7"}]}"""));
        var tips = new TipsSourceProxy();
        var seven = tips.data.datas[0];

        // Two rows have the id 7, and the first counts. Ids are compared as text, so "07" finds
        // nothing.
        Assert.Equal(seven, tips.GetData("7"));
        Assert.Null(tips.GetData("07"));
        Assert.Equal(1, tips.GetIndex("8"));
        Assert.Equal(-1, tips.GetIndex("9"));
        tips.data.datas.Reverse();
        Assert.Equal(2, tips.data.datas.IndexOf(seven));
        // Row 8 is in the middle of three and keeps its place when the list is turned around.
        // Putting a row in front moves it to 2, so a remembered index must not be trusted without
        // looking at the list.
        Assert.Equal(1, tips.GetIndex("8"));
        tips.data.datas.Insert(0, new TipsSourceData { id = "9" });
        Assert.Equal(0, tips.GetIndex("9"));
        Assert.Equal(2, tips.GetIndex("8"));
        // Only row 8 has a weight above 0, so the draw can give nothing but b.
        Assert.Equal("b", new LoadingTipSourceDataProxy().GetTip());
    }

    [Fact]
    public void Tags_grow_with_the_level()
    {
        Use(("Davo3V/Config/CatSource", """
            {"datas": [
            {"id":"1","rarityLevel":1,"tag":"2,5,8","mainTag":"0,1,0","basePower":"46,20,46"},
            {"id":"2","rarityLevel":0,"tag":"3","mainTag":"1","basePower":"5","shopType":2}
            ]}
            """));
        var cats = new CatSourceDataProxy();

        // The three texts of a row belong together by position: tag 5 is the main one and starts
        // from 20. At level 3 it has grown to 28 and the others from 46 to 66; at level 0 they are
        // as written. The row with shopType 2 is left out for Zodizi but listed for Cold.
        var tags = Assert.Single(cats.GetCatListByLevel(3, ShopType.Zodizi)).tagList;
        Assert.Equal([(2, 0, 66), (5, 1, 28), (8, 0, 66)], tags.Select(tag => (tag.id, tag.isMain, tag.baseValue)));
        Assert.Equal([46.0, 5.0], cats.GetCatListByLevel(0, ShopType.Cold).Select(cat => cat.tagList[0].baseValue));
        Assert.Equal("乖巧", cats.GetMainProperty(cats.GetCatInfoLevel("1")!));
    }

    [Fact]
    public void Shop_levels_open_what_the_table_names_first()
    {
        Use(("Dialog/Config/shop_unlock", """
            {"datas": [
            {"id":"1","shopLevel":5,"show":1,"type":"36#15,32,5#54,2"},
            {"id":"2","shopLevel":2,"show":2,"type":"##36#2,6,1001,3## "},
            {"id":"3","shopLevel":9,"type":"36#15,32#35,7#57,4#x"}
            ]}
            """));
        var unlocks = new UnlockSourceProxy();
        unlocks.InitUnlock();
        // A second call must not enter the levels twice.
        unlocks.InitUnlock();

        // Each part between # signs is one unlock, with its kind first. Kind 36 is in all three
        // rows, and its levels are sorted, not in row order.
        Assert.Equal([2, 5, 9], Global.g_UnlockShopLevel[UnlockShopType.Cell_Cat]);
        // Rows 1 and 3 both name 15,32; the lower level, 5, counts.
        Assert.Equal(5, Global.g_UnlockShopLevel_Entrance["32"]);
        Assert.Equal(9, Global.g_UnlockFoodMenu["7"]);
        Assert.Equal(5, Global.g_UnlockCellShop[ShopType.Cold]);
        Assert.Equal(9, Global.g_UnlockRedirection[(RedirectionType)4]);
        // Found by shop level, then by kind. The part 2,6,1001,3 gives kind, big type, id and
        // count, and the empty parts around it are skipped.
        var goods = Assert.Single(unlocks.UnlockDic![2][2]);
        Assert.Equal("1001", goods.id);
        Assert.Equal(3, goods.count);
        Assert.Equal((GoodsBigType)6, goods.bigType);
        Assert.False(goods.show);
        Assert.Equal(2, goods.unlockLevel);
        // A bare 36 has no id and counts as one. It is shown because show is 1 in its row, where
        // row 2 has 2.
        Assert.Equal("", unlocks.UnlockDic[5][36][0].id);
        Assert.Equal(1, unlocks.UnlockDic[5][36][0].count);
        Assert.True(unlocks.UnlockDic[5][36][0].show);
    }

    [Fact]
    public void Levels_are_counted_on_over_all_maps()
    {
        // Writes one row for each level: sizes 3 and 2 give levels 1 to 3 of chapter 1 and 1 to 2
        // of chapter 2.
        static string Levels(int map, params int[] sizes) => "{\"datas\":[" + string.Join(",", sizes.SelectMany((size, chapter) =>
            Enumerable.Range(1, size).Select(level => $$"""{"map":{{map}},"bigLevel":{{chapter + 1}},"smallLevel":{{level}}}"""))) + "]}";

        Use(("LevelScene/Config/MapSource", """{"datas":[{"map":1,"mapName":"一"},{"map":2},{"map":3}]}"""),
            ("LevelScene/Config/MapBigLevel",
            """{"datas":[{"map":1,"bigLevel":1},{"map":1,"bigLevel":2},{"map":2,"bigLevel":1,"unlockIndex":9}]}"""),
            ("LevelScene/Config/Map1LevelSource", Levels(1, 3, 2)), ("LevelScene/Config/Map2LevelSource", Levels(2, 4)),
            ("LevelScene/Config/Map3LevelSource", Levels(3, 2, 2, 6)));
        // The static functions below are handed no proxy, so the proxies have to be registered
        // before.
        Facade.GetInstance().RegisterProxy(new MapSourceDataProxy(MapSourceDataProxy.NAME, new MapSourceData()));
        Facade.GetInstance().RegisterProxy(new MapBigLevelSourceDataProxy(MapBigLevelSourceDataProxy.NAME, null));
        Facade.GetInstance().RegisterProxy(new LevelSourceDataProxy(LevelSourceDataProxy.NAME, null));
        var levels = (LevelSourceDataProxy)Facade.GetInstance().RetrieveProxy(LevelSourceDataProxy.NAME)!;

        // Three levels of chapter 1 and two of chapter 2. The next is 5 + 4 for the first two
        // maps, 2 + 2 for the chapters before, and 4, which makes 17.
        Assert.Equal(5, LevelSourceDataProxy.GetEditGameLevel(1, 2, 2));
        Assert.Equal(17, LevelSourceDataProxy.GetEditGameLevel(3, 3, 4));
        // There is no map 4, so the result is the number of all levels: 5 + 4 + 10.
        Assert.Equal(19, LevelSourceDataProxy.GetEditGameLevel(4, 1, 1));
        Assert.Equal(2, MapBigLevelSourceDataProxy.GetEditBigLevel(1, 2));
        // Two chapters of map 1 and one of map 2 come before it.
        Assert.Equal(4, MapBigLevelSourceDataProxy.GetEditBigLevel(3, 1));
        Assert.Equal(6, levels.GetTotalSmallLevel(3, 3));
        Assert.Equal(0, levels.GetTotalSmallLevel(3, 4));
        // A level that doesn't exist gives an empty row and not null.
        Assert.Equal(0, levels.GetSmallLevelSource(1, 1, 9).map);
        Assert.Equal([12, 9], LevelSourceDataProxy.GetRequireLabels("Zodizi#9,12"));
        // The kind may be a name in any case or a number; an unknown name gives None.
        Assert.Equal([RequireType.Zodizi, RequireType.Food, RequireType.None],
            new[] { "zodizi#1", "2#5", "Tea#1" }.Select(LevelSourceDataProxy.GetRequireType));
    }

    [Fact]
    public void Prices_and_cards_are_read_for_the_place_that_asks()
    {
        Use(("PurchaseScene/Config/ShoppingCardSource", """
            {"datas": [
            {"id":"1","outputType":1,"sellPlace":"1,7","showOrder":3}, {"id":"2","outputType":1,"sellPlace":"17","showOrder":1},
            {"id":"3","outputType":1,"sellPlace":"7","showOrder":3}, {"id":"4","outputType":1,"sellPlace":"7","showOrder":2}
            ]}
            """), ("Davo3V/Config/GoodsShopProperty",
                """{"datas":[{"id":"1","shopType":3,"price":"1,10|1,20|2,50","moneyType":4},{"id":"2","shopType":5,"price":"9"}]}"""));
        var cards = new ShoppingCardSourceDataProxy().GetSmallTypeShoppingCardSourceList(7, 2, 1);
        // Card 2 is sold at 17, which must not pass for 7. Cards 1 and 3 share an order and stay
        // as in the table.
        Assert.Equal(["4", "1", "3"], cards.Select(card => card.id));
        ShoppingCardSourceDataProxy.SortByShowOrder(cards, false);
        // The exact reverse, also for the two cards with the same order.
        Assert.Equal(["3", "1", "4"], cards.Select(card => card.id));

        int money = 0;
        int price = 0;
        Assert.Equal(-1, ShoppingCardSourceDataProxy.GetMoneyTypeAndPrice(5, "2,7", "1,100|3,20", ref money, ref price));
        // Place 7 is second in the list of places, so the second price, 3,20, applies; the result
        // is that index, or -1 for a place not listed.
        Assert.Equal(1, ShoppingCardSourceDataProxy.GetMoneyTypeAndPrice(7, "2,7", "1,100|3,20", ref money, ref price));
        Assert.Equal(3, money);
        Assert.Equal(20, price);

        var shops = new GoodsShopPropertyDataProxy();
        (int Shop, int Times, int Type, int Amount, int Cost)[] refreshes =
            [(3, 0, 1, 10, 4), (3, 8, 2, 50, 4), (5, 0, 0, 0, 0), (6, 0, 0, 0, 0)];
        foreach (var refresh in refreshes)
        {
            shops.GetRefreshMoneyByType(refresh.Shop, refresh.Times, out int type, out int amount, out int cost);
            Assert.Equal(refresh.Type, type);
            Assert.Equal(refresh.Amount, amount);
            Assert.Equal(refresh.Cost, cost);
        }
    }

    private void Use(params (string Path, string Text)[] tables)
    {
        foreach (var (path, text) in tables)
        {
            string file = Path.Combine(folder, path + ".json");
            // Tables lie in different folders, so each file makes its own.
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, text);
        }

        world = new World(new ContentIndex(folder));
    }
}
