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

    /// <summary>Each clerk is hired before and after each other one, as a beginner and fully trained.</summary>
    [Fact]
    public void A_second_clerk_lowers_nothing_and_is_felt()
    {
        int[] levels = [1, 10, 25, Top];
        var faults = new List<string>();
        foreach (var (first, second) in PairsAtWork())
        {
            foreach (int level in levels)
            {
                var alone = Worth((first, level));
                foreach (int other in levels)
                {
                    var both = Worth((first, level), (second, other));
                    var lowered = alone.Keys.Where(what => both[what] < alone[what]).ToList();
                    string pair = $"{first.name} {level}, then {second.name} {other}";
                    if (lowered.Count > 0)
                        faults.Add($"{pair}: lowers {string.Join(", ", lowered)}");
                    if (alone.Keys.All(what => both[what] == alone[what]))
                        faults.Add($"{pair}: the second one adds nothing");
                }
            }
        }

        Assert.Empty(faults);
    }

    [Fact]
    public void Each_level_of_a_clerk_raises_the_bonus()
    {
        var levels = ProxyCollection.GetFacade().InstanceProxy<WaiterLevelSourceDataProxy>();
        foreach (var clerk in Clerks)
        {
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
        Bonuses.data.tagList.Clear();
        Bonuses.Save();
        Logon.LoadResource();
        Assert.Equal(1020, price);
        Assert.Equal(price, Calculate.GetFoodPrice(1, 1000, 0));
    }

    /// <summary>Two clerks can work at the same time unless they have the same job in the same shop.</summary>
    private static IEnumerable<(WaiterSourceInfo First, WaiterSourceInfo Second)> PairsAtWork() =>
        from first in Clerks
        from second in Clerks
        where (first.waiterType, first.shopType) != (second.waiterType, second.shopType)
        select (first, second);

    /// <summary>All that the staff's bonuses change, by its name.</summary>
    private static Dictionary<string, long> Worth(params (WaiterSourceInfo Clerk, int Level)[] staff)
    {
        Staff.Clear();
        Staff.AddRange(staff.Select(hired => new WaiterOwnedInfo { id = hired.Clerk.id, level = hired.Level, isUsed = true }));
        Bonuses.CheckData();
        Dictionary<string, long> worth = new()
        {
            ["nap gold"] = Calculate.GetHungupCoinIncome(),
            ["hearts"] = Calculate.GetHungupHeartIncome(),
            ["scores"] = Calculate.GetWaiterScore(1000),
            ["pond"] = Calculate.GetOutputAddPercent(WaiterTag.Add_Fish_Output),
            ["flower box"] = Calculate.GetOutputAddPercent(WaiterTag.Add_Plant_Output),
        };
        for (int kind = 1; kind <= 6; kind++)
        {
            worth[$"price of dishes {kind}"] = Calculate.GetFoodPrice(kind, 1000, 0);
            worth[$"cats' property {kind}"] = Calculate.GetCatTagValue(kind, 0, 0);
            worth[$"coffees' property {kind}"] = Calculate.GetFoodTagValue(FoodExhibitType.Zodizi, kind, 0, 0);
            worth[$"desserts' property {kind}"] = Calculate.GetFoodTagValue(FoodExhibitType.IceCream, kind, 0, 0);
        }

        return worth;
    }
}
