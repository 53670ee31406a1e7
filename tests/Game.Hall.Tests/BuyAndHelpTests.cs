/*
 * Checks the popup that sells materials and the three help cards by tapping their buttons and
 * reading their words. A purchase is judged by the saved player data, the callback and whether the
 * popup has closed; a card is judged against the tables from which its facts should come. Offer
 * opens the sales popup for one fixed article at a given price, without a callback.
 */
using Review;

namespace Game.Tests.Hall;

public sealed class BuyAndHelpTests : PopupStage
{
    /// <summary>
    /// Three pieces at 50 cost 150, so 149 coins fail and 150 just suffice. In the last row
    /// 4,500,000,000 does not fit an int: wrapped round it would be 205,032,704, and 300,000,000
    /// coins would seem enough.
    /// </summary>
    [Theory]
    [InlineData(50, 149, false, 149)]
    [InlineData(50, 150, true, 0)]
    [InlineData(1_500_000_000, 300_000_000, false, 300_000_000)]
    public void Materials_are_bought_only_with_enough_coins(int price, int coins, bool isBought, int left)
    {
        var heard = new List<bool>();
        Records.PlayerData!.allIncome = coins;
        Records.SavePlayerData();
        var popup = Offer(price);
        popup.SetCallBuy(heard.Add);
        // With a start of 1, the first subtract must leave the count there. Three adds make 4 and
        // the last subtract 3.
        foreach (string button in (string[])["btn_subtract", "btn_add", "btn_add", "btn_add", "btn_subtract"])
            Tap(popup, button);

        Assert.Equal("3", Words(popup.Object.Need("img_number")));
        Assert.Equal($"购买 {3L * price}", Words(popup.Object.Need("btn_buy")));
        Tap(popup, "btn_buy");

        // Loads the data again, so the checks below see what was really saved.
        Records.LoadPlayerData();
        int honey = Records.PlayerData.bag.ownedGoods.Find(goods => goods.id == "12")?.count ?? 0;
        Assert.Equal(left, Records.PlayerData.allIncome);
        Assert.Equal(isBought ? 3 : 0, honey);
        Assert.True(popup.IsDestroyed);
        Assert.Equal([isBought], heard);
    }

    [Fact]
    public void The_count_ends_at_999_and_nothing_is_bought_that_nobody_hears_of()
    {
        Records.PlayerData!.allIncome = 5000;
        var popup = Offer(1);
        for (int i = 0; i < 1001; i++)
            Tap(popup, "btn_add");

        Assert.Equal("999", Words(popup.Object.Need("img_number")));
        // 999 pieces at 1 coin are affordable, but no callback was set. The popup closes and the
        // coins stay.
        Tap(popup, "btn_buy");
        Assert.Equal(5000, Records.PlayerData.allIncome);
        Assert.True(popup.IsDestroyed);
    }

    [Fact]
    public void The_help_cards_say_what_the_tables_say()
    {
        // The expected facts are taken from these tables, so they must be loaded before the lists
        // are read.
        Records.LoadCatShit();
        Records.LoadCatSpecialToy();
        Records.LoadVegetableSeed();
        var toys = Records.CatSpecialToyEditData!.datas;
        var seeds = Records.VegetableSeedEditData!.datas;
        AssertSays(Popups.ShowExplainShitDialog(), Records.CatShitEditData!.datas.SelectMany(manure =>
            (string[])[$"{toys.Find(toy => toy.id == manure.sandBoxId)!.name}出{manure.name}", $"省{manure.speedUpTime}分钟"]));
        AssertSays(Popups.ShowExplainCookingDialog(),
            toys.Where(toy => toy is { type: 2, level: > 1 }).Select(pan => $"能做{pan.panMakeCount}份"));
        AssertSays(Popups.ShowExplainPlantDialog(), [$"猫草只要{seeds[0].time}", $"猫薄荷要等{seeds[^1].time}"]);

        void AssertSays(ExplainDialog card, IEnumerable<string> facts)
        {
            // Assert.All passes on an empty list, so a table without matching rows would otherwise
            // go unnoticed.
            Assert.NotEmpty(facts);
            Assert.All(facts, fact => Assert.Contains(fact, Words(card.Object)));
            Tap(card, "btn_close");
            Assert.True(card.IsDestroyed);
        }
    }

    private static MaterialBuyDialog Offer(int price)
    {
        var popup = Popups.ShowMaterialBuyDialog();
        popup.SetDialogData(new() { id = "12", name = "蜂蜜罐", price = price });
        return popup;
    }
}
