/*
 * Works out prices, cat properties and staff scores while chosen bonuses are in force, and
 * compares the results with numbers calculated by hand. The bonuses lie in the tagList of
 * OwnedWaiterTagDataProxy, which Calculate draws on, so a test either fills that list directly or
 * lets BuyWaiter and the login fill it. The order of the entries matters, because where several
 * fit only one of them counts.
 */
using Davo3VScene;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Rules;

/// <summary>What the staff at work add to prices, properties and incomes, also when several of them have the same bonus.</summary>
public sealed class StaffBonusTests : IDisposable
{
    private const int Top = 50;

    private readonly PlayerStage stage = new();

    public StaffBonusTests()
    {
        PlayerStage.Archive.shopLevel = Top;
        PlayerStage.Bag.BuyCustomer("1");
        PlayerStage.Bag.data.ownedCustomer.datas[0].heart = 100_000;
        PlayerStage.Bag.data.ownedFoodMenu.datas.Add(new FoodOwnedInfo { id = "50", price = 100_000, isUsed = true });
    }

    private static List<WaiterSourceInfo> Clerks => ProxyCollection.waiterSourceProxy.data.datas;

    private static List<WaiterOwnedInfo> Staff => PlayerStage.Bag.data.ownedWaiter.datas;

    private static OwnedWaiterTagDataProxy Bonuses => ProxyCollection.GetFacade().InstanceProxy<OwnedWaiterTagDataProxy>();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Of_several_clerks_with_a_bonus_the_first_counts_for_incomes_and_the_last_for_prices_and_properties()
    {
        Have(
            (WaiterTag.Add_Food_Price2, 10),
            (WaiterTag.Add_AllFood_Price, 20),
            (WaiterTag.Add_Food_Price3, 5),
            (WaiterTag.Add_Cat_Tag1, 90));
        // For kind 2 both 10 and 20 percent fit, and the later 20 gives 120 rather than 130. For
        // kind 3 the 5 comes after the 20 and gives 105. Three stars lift 120 to 150.
        Assert.Equal(120, Calculate.GetFoodPrice(2, 100, star: 0));
        Assert.Equal(105, Calculate.GetFoodPrice(3, 100, star: 0));
        Assert.Equal(150, Calculate.GetFoodPrice(2, 100, star: 3));

        Have(
            (WaiterTag.Add_Cat_Tag1, 7),
            (WaiterTag.Add_AllCat_Tag, 3),
            (WaiterTag.Add_Waiter_Score, 10),
            (WaiterTag.Add_Waiter_Score, 50));
        // The later bonus of 3 is added as points and not as a percentage: 10.5 + 3 is 13.5, and
        // the fraction is dropped. The score takes the first of its two entries, so 100 becomes
        // 110 and not 150.
        Assert.Equal(13, Calculate.GetCatTagValue(1, 10.5, addPercent: 0));
        Assert.Equal(110, Calculate.GetWaiterScore(100));

        static void Have(params (WaiterTag Talent, int Percent)[] talents)
        {
            Bonuses.data.tagList.Clear();
            Bonuses.data.tagList.AddRange(
                talents.Select(owned => new OwnedWaiterTagInfo { tagId = (int)owned.Talent, addPercent = owned.Percent }));
        }
    }

    [Fact]
    public void Each_level_of_a_clerk_raises_the_bonus()
    {
        var levels = ProxyCollection.GetFacade().InstanceProxy<WaiterLevelSourceDataProxy>();
        foreach (var clerk in Clerks)
        {
            // Starts at 2 because each level is compared with the one below it.
            for (int level = 2; level <= Top; level++)
            {
                int before = QVFW.Cell.Number(levels.GetInfoByWaiterIdLevel(clerk.id, level - 1)!.value);
                int now = QVFW.Cell.Number(levels.GetInfoByWaiterIdLevel(clerk.id, level)!.value);
                Assert.True(now > before, $"{clerk.name} adds {now} at level {level} and {before} before");
            }
        }
    }

    [Fact]
    public void The_staff_of_an_old_save_gives_what_the_table_says_now()
    {
        PlayerStage.Bag.BuyWaiter("1");
        long price = Calculate.GetFoodPrice(1, 1000, 0);
        // An empty list is saved, as if the clerk had been hired before bonuses were kept. The
        // login must build it again from the clerks owned, so that 1000 becomes 1020 once more.
        Bonuses.data.tagList.Clear();
        Bonuses.Save();
        Logon.LoadResource();
        Assert.Equal(1020, price);
        Assert.Equal(price, Calculate.GetFoodPrice(1, 1000, 0));
    }
}
