/*
 * Measures what one nap ticket pays and compares it with shop prices, with the forecasts of
 * IdleIncome and with the thanks of guests. OpenShop and Furnish build a shop of a given level,
 * and HourOf buys a ticket and returns the change in the balance. Tests that need a clean
 * comparison empty the staff bonus list first, since those bonuses raise the result. Two further
 * tests spoil the stored output of cats and regulars and check that renewing restores it.
 */
using Davo3VScene;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Rules;

/// <summary>A nap ticket pays an hour of what furniture, cats and staff bring, so this is where furnishing well is felt.</summary>
public sealed class NapTests : IDisposable
{
    /// <summary>Money is whole.</summary>
    private const int RoundedInAnHour = 1;

    private readonly PlayerStage stage = new();

    private static BagProxy Bag => PlayerStage.Bag;

    public void Dispose() => stage.Dispose();

    /// <summary>The aim is a twelfth. Prices and dishes are tuned elsewhere, so the test leaves room for them.</summary>
    [Theory]
    [InlineData(10)]
    [InlineData(20)]
    [InlineData(30)]
    [InlineData(40)]
    [InlineData(50)]
    public void An_hour_of_a_well_kept_shop_is_worth_a_part_of_the_next_level(int level)
    {
        OpenShop(level);
        long bare = HourOf();
        Furnish(level);
        // The furniture is paid for between the two measurements, so its price falls into neither.
        long furnished = HourOf();
        long price = ProxyCollection.GetFacade().InstanceProxy<ShopLevelSourceDataProxy>().datas.Find(row => row.id == level)!.coin;
        // A twelfth means twelve hours for one level, and the range allows a factor of three
        // either way: 12 / 3 = 4 and 12 * 3 = 36. The cast keeps the fraction that whole division
        // would drop.
        Assert.InRange(price / (double)furnished, 4, 36);
        Assert.True(furnished > bare * 1.1, $"furniture adds only {furnished - bare} to {bare}");
    }

    /// <summary>Idle income falls far behind the prices in a shop whose cats and regulars have hardly grown.</summary>
    [Theory]
    [InlineData(12)]
    [InlineData(25)]
    [InlineData(50)]
    public void Guests_of_a_plain_shop_leave_a_fair_thanks_on_its_tables_meanwhile(int level)
    {
        const int Tables = 4;
        PlayerStage.Archive.shopLevel = level;
        var income = ProxyCollection.GetFacade().InstanceProxy<IncomeDataProxy>().data;
        // Puts one coin on each table beforehand. These four coins are taken off again below, so
        // that what remains is what the guests left.
        for (int table = 1; table <= Tables; table++)
            income.UpdateCoincome(table, 1);

        // Called for the nap itself; the gold it returns is not what this test looks at.
        HourOf();
        long left = income.GetStoreSurplusOfStoreId((int)ShopType.Zodizi) - Tables;
        // Allows one coin per table to be lost in rounding: thanks of 103 may show up as anything
        // from 99 to 103.
        Assert.InRange(left, GuestThanks.OfNap(1) - Tables, GuestThanks.OfNap(1));
        long price = ProxyCollection.GetFacade().InstanceProxy<ShopLevelSourceDataProxy>().datas.Find(row => row.id == level)!.coin;
        Assert.InRange(price / (double)left, 20, 100);
    }

    /// <summary>Who raises the prices of dishes brings gold as well as who raises idle income.</summary>
    [Theory]
    [InlineData(WaiterTag.Add_Income_Output)]
    [InlineData(WaiterTag.Add_AllFood_Price)]
    public void The_shares_of_an_hour_make_up_all_of_it(WaiterTag talent)
    {
        OpenShop(30);
        Furnish(30);
        var bonuses = ProxyCollection.GetFacade().InstanceProxy<OwnedWaiterTagDataProxy>().data.tagList;
        bonuses.Clear();
        // The hour without staff is taken as the base, so that the share of the staff can be
        // checked against the growth of the whole once the bonus is added.
        var alone = IdleIncome.ShareGoldOfNap(1);
        Assert.Equal(0, alone.Staff);
        bonuses.Add(new OwnedWaiterTagInfo { tagId = (int)talent, addPercent = 50 });

        var shares = IdleIncome.ShareGoldOfNap(1);
        Assert.True(shares.Furniture > 0);
        Assert.True(shares.Cats > 0);
        Assert.True(shares.Guests > 0);
        Assert.True(shares.Staff > RoundedInAnHour);
        Assert.InRange(shares.Staff, shares.All - alone.All - RoundedInAnHour, shares.All - alone.All + RoundedInAnHour);
        // The parts must add up exactly, with no room for rounding, and the forecast must equal
        // what a ticket really pays.
        Assert.Equal(shares.All, shares.Furniture + shares.Cats + shares.Staff + shares.Guests);
        Assert.Equal(shares.All, HourOf());
        Assert.Equal(IdleIncome.HeartsOfNap(1), HourOf(MoneyType.Heart));
    }

    /// <summary>Gold is asked of each clerk in <see cref="EffectTests"/>.</summary>
    [Fact]
    public void A_nap_brings_the_hearts_that_a_clerk_promises()
    {
        const int Percent = 60;
        OpenShop(30);
        Furnish(30);
        var bonuses = ProxyCollection.GetFacade().InstanceProxy<OwnedWaiterTagDataProxy>().data.tagList;
        bonuses.Clear();
        long before = HourOf(MoneyType.Heart);
        // Asked before the bonus joins the list, so the promise is made for the same shop that
        // gave the first measurement.
        long promised = IdleIncome.NapHeartsOfTalent(Percent);
        bonuses.Add(new OwnedWaiterTagInfo { tagId = (int)WaiterTag.Add_Heart_Output, addPercent = Percent });
        Assert.InRange(HourOf(MoneyType.Heart) - before, promised - RoundedInAnHour, promised + RoundedInAnHour);
        // Keeps the range above meaningful: a promise of 1 would give a range from 0 to 2, and a
        // bonus without effect would pass.
        Assert.True(promised > RoundedInAnHour);
    }

    [Theory]
    [InlineData(MoneyType.Gold)]
    [InlineData(MoneyType.Heart)]
    public void A_nap_brings_more_with_a_cat_at_work(MoneyType money)
    {
        OpenShop(30);
        Furnish(30);
        ProxyCollection.GetFacade().InstanceProxy<OwnedWaiterTagDataProxy>().data.tagList.Clear();
        // Picks by output type, where 1 stands for gold and 2 for hearts. The cat is then sent off
        // and back to work, so that it is the one difference between the two naps.
        var cat = Bag.data.ownedCat.datas.First(cat => cat.outputType == (money == MoneyType.Gold ? 1 : 2));
        cat.isUsed = false;
        long before = HourOf(money);
        cat.isUsed = true;
        Assert.True(HourOf(money) > before + RoundedInAnHour);
    }

    [Fact]
    public void Cats_of_old_saves_bring_what_their_table_says_now()
    {
        Bag.BuyCat("1");
        Bag.BuyCat("7");

        for (int level = 2; level <= 10; level++)
        {
            Bag.UpgradeCat("1", level);
            Bag.UpgradeCat("7", level);
        }

        // Copied into an array at once. A query left unread would run after the values are
        // overwritten and compare the cats with themselves.
        double[] now = [.. Bag.data.ownedCat.datas.Select(cat => cat.outputValue)];

        foreach (var cat in Bag.data.ownedCat.datas)
        {
            // Stale values that the renewal must replace. Type 3 is looked for again at the end,
            // to show that no cat kept it.
            cat.outputType = 3;
            cat.outputGrowUpNum = 1.15;
            cat.outputValue = 12.5;
        }

        Bag.RenewOutputOfCats();
        Assert.Equal(now, Bag.data.ownedCat.datas.Select(cat => cat.outputValue));
        Assert.DoesNotContain(Bag.data.ownedCat.datas, cat => cat.outputType == 3);
    }

    [Fact]
    public void Regulars_of_old_saves_tip_what_their_level_is_worth_now()
    {
        Bag.BuyCustomer("1");
        // Sixteen upgrades, one for each level from 2 to 17.
        for (int level = 2; level <= 17; level++)
            Bag.UpgradeCustomer("1");

        var regular = Bag.data.ownedCustomer.GetData("1")!;
        long now = regular.tip;
        regular.tip = now / 2;
        Bag.RenewTipsOfCustomers();
        Assert.Equal(now, regular.tip);
    }

    private static long HourOf(MoneyType money = MoneyType.Gold)
    {
        // Each call really buys a ticket and leaves the money in the bag, so results are
        // differences and never balances.
        long before = Bag.GetMoney(money);
        Bag.BuyGoods(GoodsType.Hangup_Tickect);
        return Bag.GetMoney(money) - before;
    }

    /// <summary>What the shop's levels have given, and three more cats, grown as far as a diligent player gets.</summary>
    private static void OpenShop(int shopLevel)
    {
        // Four fifths of the shop's level in whole numbers: 24 for a shop of level 30.
        int grown = shopLevel * 4 / 5;
        PlayerStage.Archive.shopLevel = shopLevel;
        // A level that opens nothing has no entry and gives null, which the queries below treat as
        // empty.
        var unlocked = Enumerable.Range(1, shopLevel)
            .Select(level => ProxyCollection.unlockProxy.UnlockDic!.GetValueOrDefault(level)).ToList();
        foreach (var goods in unlocked.SelectMany(entries => entries?.GetValueOrDefault((int)UnlockShopType.BigType) ?? []))
        {
            Bag.Give(goods.bigType, goods.id, 1);
        }

        foreach (string cat in (string[])["8", "11", "14"])
            Bag.BuyCat(cat);

        foreach (var guest in Bag.data.ownedCustomer.datas)
        {
            // Ends because each upgrade raises the level of this same guest object; an upgrade
            // that did nothing would loop forever.
            while (guest.level < grown)
                Bag.UpgradeCustomer(guest.id);
        }

        int places = unlocked.Sum(entries => entries?.GetValueOrDefault((int)UnlockShopType.Cell_Cat)?.Count ?? 0);
        // Sorting by output type gives gold cats the first claim on the places. Cats beyond the
        // number of places are neither upgraded nor put to work.
        foreach (var cat in Bag.data.ownedCat.datas.OrderBy(cat => cat.outputType).Take(places))
        {
            while (cat.level < grown)
                Bag.UpgradeCat(cat.id, cat.level + 1);

            cat.isUsed = true;
        }
    }

    /// <summary>Puts the third look of everything into both shops.</summary>
    private static void Furnish(int level)
    {
        const int Look = 3;
        // Gathers the places already open at this level in both shops, so that nothing is bought
        // for a place still locked.
        var places = ((ShopType[])[ShopType.Zodizi, ShopType.Cold]).SelectMany(shop => ProxyCollection.furniturePlaceProxy[shop])
            .Where(place => place.unlockShopLevel <= level).Select(place => place.place).ToHashSet();
        var pieces = ProxyCollection.furnitureSourceProxy.data.datas;
        foreach (var piece in pieces.Where(piece => piece.sort == Look && places.Contains(piece.place)))
        {
            Bag.BuyFurniture(piece.id);
            Bag.UseFurniture(piece.id);
        }
    }
}
