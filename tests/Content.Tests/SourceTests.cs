using static Game.Tests.Content.Relations;

namespace Game.Tests.Content;

/// <summary>Whatever can be collected has a source that every player can reach.</summary>
public class SourceTests
{
    private const int TopLevel = 50;
    private const string ExchangeShop = "4";

    /// <summary>These give prizes only on a schedule, for real money, or behind a door that the hub doesn't have.</summary>
    private static readonly string[] OutOfReach =
    [
        D + "WheelSource", D + "LuckyBoxGoodsSource", D + "LuckyBoxGoodsSource1", D + "LuckyBoxGoodsSource2", D + "LoveActivityGiftSource",
        G + "totalConsume", G + "totalConsume2", "ChallengeScene/Config/EliteLevel", "Server/Offers", "Server/GiftCodes",
    ];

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
        var useful = tables[G + "UpgradeMaterialSource"].Where(row => row.Number("experience") > 0).Select(row => row.Id)
            .Concat(wanted).ToHashSet();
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

    private IEnumerable<string> Given(string kind)
    {
        var unlocks = new Unlocks(tables).All.Where(unlock => unlock.Level <= TopLevel).Select(unlock => unlock.Entry switch
        {
            ["1", .. var goods] => goods,
            ["3", var recipe, ..] => ["8", recipe],
            _ => [],
        });
        var rewards = Rewards.Where(source => !OutOfReach.Contains(source.Table))
            .SelectMany(source => tables[source.Table].Where(row => source.Table != D + "GiftBoxSource" || row.Text("sellTypes") != "0")
                .SelectMany(row => row.List(source.Field, source.Between)))
            .Select(entry => entry.Split(','));
        var signIn = tables[D + "SignInSource"].SelectMany(day => (string[][])
            [[day.Text("type"), .. day.List("reward")], [day.Text("specialtype"), .. day.List("specialReward")]]);
        return unlocks.Concat(rewards).Concat(signIn).Where(goods => goods.Length > 1 && goods[0] == kind).Select(goods => goods[1]);
    }

    private IEnumerable<string> ShopsWithShelvesFor(string kind) => tables[D + "GoodsShopSource"]
        .Where(place => place.List("goodsRate", '|').Any(rate => rate.Split(',') is [var drawn, _] && drawn == kind))
        .Select(place => place.Text("shopType"))
        .Where(shop => tables[D + "GoodsShopProperty"]
            .Any(tab => tab.Text("shopType") == shop && tab.Number("unlockLevel") is >= 0 and <= TopLevel))
        .Concat(kind is "6" or "8" ? [ExchangeShop] : []);
}
