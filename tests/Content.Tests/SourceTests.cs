/*
 * Checks by the tables alone that what can be collected can be had, that what is given has a use,
 * and that links lead to a place which gives the thing. Goods are compared as a kind and an id,
 * such as "6,12", cut from longer reward entries. The helpers at the end gather them from unlocks,
 * rewards, sign-in days and shops, and the tests hold single rows against those sets. Faults
 * collect in the shared TableSet until each test ends with Report.
 */
using Gloabal;
using static Game.Tests.Content.Relations;

namespace Game.Tests.Content;

/// <summary>Whatever can be collected has a source that every player can reach.</summary>
public class SourceTests
{
    /// <summary>
    /// The bound is inclusive, both for unlocks and for the tabs of shops: what first comes at
    /// level 51 counts as out of reach.
    /// </summary>
    private const int TopLevel = 50;
    /// <summary>
    /// This shop is not looked up among the shelves; ShopsWithShelvesFor adds it by hand for the
    /// kinds "6" and "8".
    /// </summary>
    private const string ExchangeShop = "4";
    private const string DrawWithoutAScreen = D + "WheelSource";

    /// <summary>These give prizes only on a schedule, for real money, or behind a door that the hub doesn't have.</summary>
    private static readonly string[] outOfReach =
    [
        D + "WheelSource", D + "LuckyBoxGoodsSource", D + "LuckyBoxGoodsSource1", D + "LuckyBoxGoodsSource2", D + "LoveActivityGiftSource",
        G + "totalConsume", G + "totalConsume2", "ChallengeScene/Config/EliteLevel", "Server/Offers", "Server/GiftCodes",
    ];

    /// <summary>Where the catalogues send players who miss a cat or a dish, by "sellType2", and the tables with its prizes.</summary>
    private static readonly Dictionary<string, string[]> ways = new()
    {
        ["1"] = [D + "FruitMachineSource"],
        ["4"] = [G + "open7day", G + "open7day_big"],
        ["6"] = ["StallMatchScene/Config/StallMatchReward"],
        ["10"] = [D + "LuckyBoxGoodsSource1", D + "LuckyBoxGoodsSource2"],
    };

    /// <summary>
    /// xUnit makes a new instance for each test case, so faults of one case don't reach the report
    /// of another.
    /// </summary>
    private readonly TableSet tables = new();

    [Theory]
    [InlineData("6", "sellType", "power")]
    [InlineData("7", "sellType", "power")]
    [InlineData("8", "sellType", "showWeight")]
    [InlineData("9", "sellType", "showWeight")]
    [InlineData("13", "saleShop", "appearWeight")]
    public void CatsClothesDishesStaffAndToysCanBeHad(string kind, string sellList, string weight)
    {
        var given = Given(kind).ToHashSet();
        var shops = ShopsWithShelvesFor(kind).ToHashSet();
        // A row passes if something gives its id, or if its weight is above zero and one of its
        // shops has shelves for this kind. A weight of 0 thus needs another source, whatever shops
        // the row names.
        foreach (var row in tables[Goods[int.Parse(kind)][0]])
            tables.Expect(given.Contains(row.Id) || (row.Number(weight) > 0 && row.List(sellList).Any(shops.Contains)), row, sellList,
                "no shop level, reward or shelf gives it");

        tables.Report();
    }

    /// <summary>Nothing is sold or given that the player could only keep.</summary>
    [Fact]
    public void UpgradeMaterialsOnOfferHelpStaffOrDishes()
    {
        var wanted = tables[D + "WaiterLevelSource"].SelectMany(step => step.List("materials", '#')).Select(entry => entry.Split(',')[0]);
        // Useful is what gives experience or what a staff level asks for. Either is enough.
        var useful = tables[G + "UpgradeMaterialSource"].Where(row => row.Number("experience") > 0).Select(row => row.Id)
            .Concat(wanted).ToHashSet();
        // Materials have kind "2". Tickets on sale name bare ids, so "2," is put before them to
        // let both sources run through the same split and filter: "2,17,5" and "2,17" both yield
        // "17".
        var given = Rewards.SelectMany(source => tables[source.Table].SelectMany(row => row.List(source.Field, source.Between)))
            .Concat(tables[P + "ShoppingCardSource"].Where(IsSold).SelectMany(ticket => ticket.List("goodsId")).Select(id => $"2,{id}"))
            .Select(entry => entry.Split(','))
            .Where(goods => goods is ["2", _, ..])
            .Select(goods => goods[1]).ToHashSet();
        foreach (var row in tables[G + "UpgradeMaterialSource"])
            tables.Expect(useful.Contains(row.Id) || !(IsSold(row) || given.Contains(row.Id)), row, "sellPlace", "nobody can use it");

        tables.Report();

        static bool IsSold(TableRow row) => row.Text("sellPlace") != "0";
    }

    /// <summary>No shop takes them, and their descriptions say so. Sunflowers are only drawn where finished tasks are counted.</summary>
    [Fact]
    public void MoneysAndGoodsWithoutAUseAreGivenByNobody()
    {
        (string Kind, string Id)[] useless =
        [
            ("5", $"{MoneyType.SilverDriedFish:D}"), ("5", $"{MoneyType.SunFlower:D}"), ("5", $"{MoneyType.SpeedBall:D}"),
            ("5", $"{MoneyType.BottleCap:D}"), ("12", $"{GoodsType.Discount_Tickect:D}"), ("12", $"{GoodsType.Poster:D}"),
        ];
        // Kind and id must match together, as the same id under another kind is a different thing.
        // The enum values above are formatted with "D" because the tables hold numbers, not names.
        foreach (var (table, field, between) in Rewards.Where(source => source.Table != DrawWithoutAScreen))
            foreach (var row in tables[table])
                tables.Expect(!row.List(field, between).Select(entry => entry.Split(',')).Any(goods =>
                    goods is [var kind, var id, ..] && useless.Contains((kind, id))), row, field, "the player could only keep it");

        tables.Report();
    }

    [Fact]
    public void UpgradeMaterialsBelongToTheFirstShopWithStaffThatNeedsThem()
    {
        var shopOfStaff = tables[D + "WaiterSource"].ToDictionary(row => row.Id, row => row.Number("shopType"));
        // Each group is one material with the shops of the staff who need it. A staff id that is
        // missing from WaiterSource throws here instead of being reported.
        var needed = tables[D + "WaiterLevelSource"]
            .SelectMany(step => step.List("materials", '#'), (step, entry) => (Id: entry.Split(',')[0], Staff: step.Text("waiterId")))
            .GroupBy(step => step.Id, step => shopOfStaff[step.Staff]);
        foreach (var material in needed)
        {
            var row = tables.Find(G + "UpgradeMaterialSource", material.Key)!;
            // The lowest shop number counts as the first. With staff in shops 3 and 2 the row must
            // say 2; where the lowest is 1, both 0 and 1 pass.
            tables.Expect(Math.Max(1, row.Number("shopType")) == material.Min(), row, "shopType", $"shop {material.Min()} needs it first");
        }

        tables.Report();
    }

    [Theory]
    [InlineData("6", "CatSource")]
    [InlineData("8", "FoodSource")]
    public void ALinkToACatOrDishLeadsToWhatGivesIt(string kind, string table)
    {
        foreach (var row in tables[D + table])
        {
            string way = row.Text("sellType2");
            // A way that is neither "2", "5" nor in the map passes unchecked. For the others, cat
            // 12 with way "1" needs "6,12" in FruitMachineSource. GivenBy reads only tables that
            // Rewards lists too, so a table new to the map must also stand there.
            bool isThere = way switch
            {
                "2" => SignIn.Any(goods => goods is [var type, var id, ..] && type == kind && id == row.Id),
                "5" => row.List("sellType").Contains(ExchangeShop),
                _ => !ways.TryGetValue(way, out string[]? sources) || GivenBy(sources).Contains($"{kind},{row.Id}"),
            };
            tables.Expect(isThere, row, "sellType2", "that way doesn't give it");
        }

        tables.Report();
    }

    [Fact]
    public void ALinkToGoodsLeadsToWhatGivesThem()
    {
        const int LastOnRestockPage = (int)GoodsSmallType.Other;
        var first = GivenBy(L + "Map1LevelSource", L + "StarRewardSource");
        var second = GivenBy(L + "Map2LevelSource");
        foreach (var row in tables[G + "UpgradeMaterialSource"].Concat(tables[D + "CatFoodSource"]).Concat(tables[P + "ShoppingCardSource"])
            .Where(row => row.Text("sellPlace") != "0"))
        {
            // Here an unknown or differently shaped link is a fault, unlike in the test above.
            // "17#3" leads to shop 3 and holds only if "sellPlace" names 3 as well.
            bool isThere = row.List("redirectType", '#') switch
            {
                ["5"] => first.Contains($"2,{row.Id}"),
                ["45"] => second.Contains($"2,{row.Id}"),
                ["8"] => row.Number("outputType") <= LastOnRestockPage,
                ["17", var shop] => row.List("sellPlace").Contains(shop),
                _ => false,
            };
            tables.Expect(isThere, row, "redirectType", "that way doesn't give it");
        }

        tables.Report();
    }

    /// <summary>
    /// A day gives two things, the usual and the special one. The type is put in front of the
    /// reward, so that type "6" with a reward starting with "12" reads like a split entry of the
    /// other tables.
    /// </summary>
    private IEnumerable<string[]> SignIn => tables[D + "SignInSource"].SelectMany(day => (string[][])
        [[day.Text("type"), .. day.List("reward")], [day.Text("specialtype"), .. day.List("specialReward")]]);

    /// <summary>Kind and id of all that these tables give.</summary>
    private HashSet<string> GivenBy(params string[] sources) =>
    [
        .. from source in Rewards
           where sources.Contains(source.Table)
           from row in tables[source.Table]
           from entry in row.List(source.Field, source.Between)
           select string.Join(',', entry.Split(',').Take(2)),
    ];

    private IEnumerable<string> Given(string kind)
    {
        // Entries starting with "1" carry kind and id behind it, so ["1", "6", "12"] becomes ["6",
        // "12"]. Those with "3" carry only a recipe, which gets the dishes' kind "8". Others
        // become empty.
        var unlocks = new Unlocks(tables).All.Where(unlock => unlock.Level <= TopLevel).Select(unlock => unlock.Entry switch
        {
            ["1", .. var goods] => goods,
            ["3", var recipe, ..] => ["8", recipe],
            _ => [],
        });
        // Gift boxes with "sellTypes" 0 are left out row by row, while the tables in outOfReach
        // drop out whole.
        var rewards = Rewards.Where(source => !outOfReach.Contains(source.Table))
            .SelectMany(source => tables[source.Table].Where(row => source.Table != D + "GiftBoxSource" || row.Text("sellTypes") != "0")
                .SelectMany(row => row.List(source.Field, source.Between)))
            .Select(entry => entry.Split(','));
        // The length is asked first, as the empty arrays from above have no first element to
        // compare.
        return unlocks.Concat(rewards).Concat(SignIn).Where(goods => goods.Length > 1 && goods[0] == kind).Select(goods => goods[1]);
    }

    /// <summary>
    /// A shop needs both a rate for the kind and a tab that unlocks from level 0 to 50; a negative
    /// level rules the tab out. A "goodsRate" of "6,30|8,70" makes shelves for "6" and "8".
    /// </summary>
    private IEnumerable<string> ShopsWithShelvesFor(string kind) => tables[D + "GoodsShopSource"]
        .Where(place => place.List("goodsRate", '|').Any(rate => rate.Split(',') is [var drawn, _] && drawn == kind))
        .Select(place => place.Text("shopType"))
        .Where(shop => tables[D + "GoodsShopProperty"]
            .Any(tab => tab.Text("shopType") == shop && tab.Number("unlockLevel") is >= 0 and <= TopLevel))
        .Concat(kind is "6" or "8" ? [ExchangeShop] : []);
}
