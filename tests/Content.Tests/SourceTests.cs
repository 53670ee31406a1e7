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
