/*
 * Runs the hall's saves through ResourceManager and GameStore: starting goods, grants, support
 * commands, caches and the cats' places. The constructor writes small tables into a temporary
 * folder, opens a World over it and loads them, so expected numbers such as a durability of 9 come
 * from the rows written there. Bag reads the current PlayerData of the shared Store, so a test has
 * to call LoadPlayerData before it uses Bag. Several tests load again after a change, to compare
 * what was really saved.
 */
using Definition;
using Engine;
using KVX;
using QVFW;
using GameStore = KVX.ResourceManager.GameStore;

namespace Game.Tests.Saves;

public sealed class HallSaveTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;
    private readonly World world;

    public HallSaveTests()
    {
        Directory.CreateDirectory(Path.Combine(folder, "Config"));
        Write("cats", """{"datas":[{"id":"2","name":"年糕"},{"id":"5","name":"橘子","likeLimit":40}]}""");
        Write("cat_toy", """{"datas":[{"id":"2","durability":9}]}""");
        Write("cat_toy_special",
            """{"datas":[{"id":"14","level":1},{"id":"15","level":2},{"id":"18","level":3},{"id":"21"},{"id":"22"}]}""");
        // This row belongs to sandbox 18, which a new player owns; its speedUpTime of 2 comes out
        // as 120 in the bag.
        Write("cat_shit", """{"datas":[{"id":"1","sandBoxId":"18","speedUpTime":2}]}""");
        world = new World(new ContentIndex(folder));
        Store.LoadCat();
        Store.LoadCatToy4();
        Store.LoadCatSpecialToy();
        Store.LoadCatShit();
    }

    private static ResourceManager Store => ResourceManager.Instance;

    /// <summary>
    /// Looked up anew on each use, so after a load it gives the loaded bag. It fails while no
    /// player data is there.
    /// </summary>
    private static ClientDefine.Store.PlayerBag Bag => Store.PlayerData!.bag;

    public void Dispose()
    {
        world.Dispose();
        Directory.Delete(folder, true);
    }

    [Fact]
    public void A_new_player_starts_with_two_cats_and_all_they_need()
    {
        Store.LoadPlayerData();
        Store.LoadPlayerCatData();
        Store.LoadPlayerCat4Data();

        // A second load must find the saved player and not hand out the starting goods again.
        Store.LoadPlayerData();
        Assert.Equal("14", Bag.ownedCatBasin);
        Assert.Equal("18", Bag.ownedCatSandbox);
        Assert.Equal(9, Bag.ownedCatToys.Single().hp);
        Assert.Equal([("2", 1, "年糕"), ("5", 1, "橘子")], Bag.ownedCats.Select(cat => (cat.id, cat.count, cat.nickname)));
        Assert.Equal([("3", 5), ("1", 5)], Bag.ownedFishFoods.Select(food => (food.id, food.count)));
        Assert.Equal(6, Store.PlayerCatData!.places.Count);
        Assert.Equal(40, Store.PlayerCatData.appearCats.Single().likable);
        Assert.Equal(60, Store.PlayerCatData4!.basinFood.count);
        Assert.Equal("5,2", Store.PlayerCatData4.zodiziBarCats);
    }

    /// <summary>
    /// Power is held between 0 and 30, but 999 is exempt and comes back as it is; 998 shows that
    /// the value just below it is not.
    /// </summary>
    [Theory]
    [InlineData(35, 30)]
    [InlineData(-2, 0)]
    [InlineData(998, 30)]
    [InlineData(999, 999)]
    public void Power_stays_within_its_limits(int power, int saved)
    {
        Store.LoadPlayerData();
        Store.PlayerData!.power = power;
        Store.SavePlayerData();
        Store.LoadPlayerData();
        Assert.Equal(saved, Store.PlayerData.power);
    }

    [Fact]
    public void Grants_add_up_or_take_the_place_of_what_was_there()
    {
        Store.LoadPlayerData();
        Global.g_newCatToyOrHouse_Reddot = false;
        // The worn toy is at 3 of 9. Buying it again fills it up instead of adding a second, and
        // as nothing new is owned, the red dot stays off. Toy 3 further down is new and turns it
        // on.
        Bag.ownedCatToys[0].hp = 3;

        GameStore.BuyCatToy("2", false);
        GameStore.BuyGoods("7", 2, false);
        // Taking 3 from 2 stops at 0, and the entry stays in the list.
        GameStore.BuyGoods("7", -3, false);
        // The level of 3 checked below comes from the table row of the owned sandbox 18.
        GameStore.BuyShit(4, false);
        // 15 has level 2 and replaces 14, which has level 1; buying 14 afterwards must not bring
        // the lower one back.
        GameStore.BuyCatBasin("15", false);
        GameStore.BuyCatBasin("14", false);
        GameStore.BuyCatPlantbox("22", false);
        // "2" is part of the text "22", so whole ids have to be compared, or this box would pass
        // for owned.
        GameStore.BuyCatPlantbox("2", false);

        Assert.Equal(9, Bag.ownedCatToys.Single().hp);
        Assert.False(Global.g_newCatToyOrHouse_Reddot);
        Assert.Equal(0, Bag.ownedGoods.Single().count);
        Assert.Equal("15", Bag.ownedCatBasin);
        Assert.Equal("22,2", Bag.ownedCatPlantbox);
        Assert.Equal(4, Bag.ownedCatShit[0].count);
        Assert.Equal(3, Bag.ownedCatShit[0].level);
        Assert.Equal(120, Bag.ownedCatShit[0].speedUp);
        GameStore.BuyCatToy("3", false);
        Assert.True(Global.g_newCatToyOrHouse_Reddot);

        // The free ticket goes first, and the second call then takes one of the five others.
        Store.PlayerData!.takeoutFreeTicketCount = 1;
        Bag.ownedTakeoutTicket = 5;
        GameStore.ConsumeTickoutTicket(1, false);
        GameStore.ConsumeTickoutTicket(1, false);
        Assert.Equal(0, Store.PlayerData.takeoutFreeTicketCount);
        Assert.Equal(4, Bag.ownedTakeoutTicket);
    }

    [Fact]
    public void Support_changes_values_and_grants_goods()
    {
        ZRK_Files.Write("data/user.json", """{"record_number":4,"name":"小夏","half":2.5,"list":[1]}""");

        // A change is key, value and mode: mode 1 adds and mode 0 sets, so record_number goes 4,
        // 7, 8 and name becomes 5, still as text. The fraction and the list stay as they are.
        Assert.Equal(1,
            ResourceManager.ModifyLocalData("VAL#data/user.json#record_number|3|1#record_number|1|1#name|5|0#half|9|0#list|1|1#"));
        Assert.Equal("""{"record_number":8,"name":"5","half":2.5,"list":[1]}""", ZRK_Files.Read("data/user.json"));
        // A file that isn't there gives 0 and no error, but a path that climbs up with two dots
        // throws.
        Assert.Equal(0, ResourceManager.ModifyLocalData("VAL#data/none.json#a|1|0"));
        Assert.Throws<ArgumentException>(() => ResourceManager.ModifyLocalData("VAL#../user.json#a|1|0"));
        // name comes before the unknown key, yet its 7 must not be saved: one bad key drops the
        // whole command.
        Assert.Throws<KeyNotFoundException>(() => ResourceManager.ModifyLocalData("VAL#data/user.json#name|7|0#other|1|0"));
        Assert.Contains("\"name\":\"5\"", ZRK_Files.Read("data/user.json"));

        Store.LoadPlayerData();
        // A new player has 5 of both foods, so each ends at 10.
        ResourceManager.BuyItems("BUY#FISHFOOD#3|5#1|5");
        ResourceManager.BuyItems("BUY#CATTV#30");
        ResourceManager.BuyItems("BUY#CATSPECIALTOY#21");
        // A sandbox given this way is found among the special toys.
        ResourceManager.BuyItems("BUY#CATSANDBOX#15");
        // With its kind in small letters this command grants nothing, so the goods stay empty.
        ResourceManager.BuyItems("BUY#goods#1|1");
        Store.LoadPlayerData();
        Assert.All(Bag.ownedFishFoods, food => Assert.Equal(10, food.count));
        Assert.Equal("30", Bag.ownedTV);
        Assert.Contains("21", Bag.ownedCatSpecialToys);
        Assert.Contains("15", Bag.ownedCatSpecialToys);
        Assert.Empty(Bag.ownedGoods);
    }

    [Fact]
    public void Caches_follow_the_chapter()
    {
        ZRK_Files.Write("cache/t.cache", """{"zodiziHouseTimestamp":"77"}""");
        Store.LoadPlayerData();
        Store.PlayerData!.curChapterNo = 3;
        Store.LoadCaches();
        var cache = Store.GameCache!;
        Assert.Equal("77", ResourceManager.ReadPersistentFile<Definition.Store.TimerCache>("data/cache/t.cache").zodiziHouseTimestamp);

        // The three saves leave two caches, one for each customer. No branch is kept for null, and
        // the later y takes the place of x.
        cache.SaveTriggerStory(new() { storyId = "1", trigerCustomer = "A01" }, null);
        cache.SaveTriggerStory(new() { storyId = "1", trigerCustomer = "B01" }, "x");
        cache.SaveTriggerStory(new() { storyId = "1", trigerCustomer = "B01" }, "y");
        var visit = new VisitInfo { gameDay = 4, orders = [null, new()] };
        cache.SaveZodiziDayVisit(visit);
        // Changed after the save, so the 4 read below proves that the cache holds the state at the
        // time of saving.
        visit.gameDay = 5;

        Assert.Equal("GameData/3/cache/day_match_3.json", GameStore.GetMatchDayResultPath());
        cache.LoadTriggerStory();
        Assert.Equal(2, cache.TriggerStory!.caches.Count);
        Assert.Equal("1", cache.TriggerStory.branchPairs.Single().key);
        Assert.Equal("y", cache.TriggerStory.branchPairs[0].value);
        Assert.Equal(4, cache.DayVisit_Zodizi!.gameDay);
        // Chapter 7 falls back to folder 0 here, for the chapter and for its communication file.
        Store.PlayerData.curChapterNo = 7;
        Assert.Equal("GameData/0/chapter_0.json", Store.GetGameChapterPath(7));
        Assert.Equal("GameData/0/commu_0.json", Store.GetGameCommunicationPath());
    }

    [Fact]
    public void The_first_cat_at_a_place_of_the_yard_can_change()
    {
        Store.LoadPlayerCatData();
        // The place has no cat yet, so there is none to replace and this save has no effect.
        GameStore.SavePlaceCatPoint("2", new() { catId = "5" });
        Assert.Null(GameStore.GetPlaceCatPoint("2").catId);
        Store.PlayerCatData!.places[1].cats.Add(new() { catId = "2" });
        // Place 2 is at index 1. The copy keeps the cat's id and changes boxNum alone, and the
        // load below shows that both were saved.
        GameStore.SavePlaceCatPoint("2", GameStore.GetPlaceCatPoint("2") with { boxNum = 3 });
        GameStore.SaveCatBasin(["1", "4"]);
        Store.LoadPlayerCatData();
        Assert.Equal("2", GameStore.GetPlaceCatPoint("2").catId);
        Assert.Equal(3, GameStore.GetPlaceCatPoint("2").boxNum);
        Assert.Equal(["1", "4"], GameStore.GetCatBasin());
    }

    /// <summary>
    /// Spaces around the equals sign and Windows line ends are accepted. A line that starts with a
    /// semicolon is skipped, 2 doesn't count as on, and neither does a key under another section.
    /// </summary>
    [Theory]
    [InlineData("[Common]\r\nclear_failure_counter = 1\r\n", true)]
    [InlineData("; clear_failure_counter=0\n[Common]\nclear_failure_counter=2", false)]
    [InlineData("[Other]\nclear_failure_counter=1\n[Common]\nother=1", false)]
    public void Testers_can_switch_off_the_count_of_failures(string ini, bool isOn)
    {
        // Without the file the switch is off, so a later true can only come from the text written
        // next.
        Store.LoadConfigFile();
        Assert.False(Store.DebugConfigData.clear_failure_counter);
        World.Current.Platform.Files.WriteText("debug/debug_config.ini", ini);
        Store.LoadConfigFile();
        Assert.Equal(isOn, Store.DebugConfigData.clear_failure_counter);
    }

    private void Write(string name, string text) => File.WriteAllText(Path.Combine(folder, "Config", name + ".json"), text);
}
