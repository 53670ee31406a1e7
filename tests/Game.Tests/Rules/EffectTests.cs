using Davo3VScene;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Rules;

/// <summary>What pages promise in percent or for an hour is what the purse gets, for all rows of the tables.</summary>
public sealed class EffectTests : IDisposable
{
    private const int Top = 50, Dish = 50, Guest = 1;

    /// <summary>In percent. Coins are whole, and pages round to a tenth.</summary>
    private const double Precision = 0.02;

    private static readonly int[] levels = [1, 10, 25, Top];

    private readonly PlayerStage stage = new();

    public EffectTests()
    {
        PlayerStage.Archive.shopLevel = Top;
        PlayerStage.Bag.BuyFoodMenu($"{Dish}");
    }

    private static BagData Bag => PlayerStage.Bag.data;

    private static OwnedWaiterTagDataProxy Talents => ProxyCollection.GetFacade().InstanceProxy<OwnedWaiterTagDataProxy>();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Guests_leave_as_much_more_as_each_piece_of_furniture_promises()
    {
        Bag.ownedFurniture.datas.Clear();
        double plain = Take();
        foreach (var piece in ProxyCollection.furnitureSourceProxy.data.datas)
        {
            Bag.ownedFurniture.datas.Add(new FurnitureOwnedInfo { id = piece.id, isUsed = true });
            AssertRaises(plain, GuestThanks.PercentForFurniture(double.Parse(piece.extraValue)), piece.name);
            Bag.ownedFurniture.datas.Clear();
        }
    }

    [Fact]
    public void Guests_leave_as_much_more_as_each_cat_at_work_promises()
    {
        Bag.ownedCat.datas.Clear();
        double plain = Take();
        foreach (var cat in ProxyCollection.catSourceProxy.data.datas)
        {
            foreach (int level in levels)
            {
                Bag.ownedCat.datas.Add(new CatOwnedInfo { id = cat.id, level = level, isUsed = true });
                AssertRaises(plain, GuestThanks.PercentForCat(level), $"{cat.name} {level}");
                Bag.ownedCat.datas.Clear();
            }
        }
    }

    /// <summary>The price of a dish and the thanks for it grow alike.</summary>
    [Fact]
    public void Guests_leave_as_much_more_as_each_clerk_who_makes_dishes_dearer_promises()
    {
        var rows = ProxyCollection.GetFacade().InstanceProxy<WaiterLevelSourceDataProxy>();
        foreach (var clerk in ProxyCollection.waiterSourceProxy.data.datas)
        {
            foreach (var talent in clerk.tag.Split('#').Select(tag => (WaiterTag)QVFW.Cell.Number(tag)))
            {
                if (talent is < WaiterTag.Add_Food_Price1 or > WaiterTag.Add_AllFood_Price)
                    continue;

                int type = talent == WaiterTag.Add_AllFood_Price ? 1 : talent - WaiterTag.Add_Food_Price1 + 1;
                string dish = ProxyCollection.foodSourceProxy.data.datas.First(row => row.type == type).id;
                PlayerStage.Bag.BuyFoodMenu(dish);
                foreach (int level in levels)
                {
                    Hire();
                    double plain = Take(int.Parse(dish));
                    Hire(new WaiterOwnedInfo { id = clerk.id, level = level, isUsed = true });
                    double promised = QVFW.Cell.Number(rows.GetInfoByWaiterIdLevel(clerk.id, level)!.value);
                    AssertRaises(plain, promised, $"{clerk.name} {level}", int.Parse(dish));
                }
            }
        }

        static void Hire(params WaiterOwnedInfo[] staff)
        {
            Bag.ownedWaiter.datas.Clear();
            Bag.ownedWaiter.datas.AddRange(staff);
            Talents.CheckData();
        }
    }

    /// <summary>Such talents come when the first thanks do. In a small shop, idle income alone is too little to show them.</summary>
    [Theory]
    [InlineData(11)]
    [InlineData(25)]
    [InlineData(Top)]
    public void A_nap_brings_all_that_each_clerk_for_idle_income_promises(int shopLevel)
    {
        PlayerStage.Archive.shopLevel = shopLevel;
        var rows = ProxyCollection.GetFacade().InstanceProxy<WaiterLevelSourceDataProxy>();
        var income = ProxyCollection.GetFacade().InstanceProxy<IncomeDataProxy>().data;
        income.UpdateCoincome(1, 1);
        long plain = Nap();
        int asked = 0;
        foreach (var clerk in ProxyCollection.waiterSourceProxy.data.datas)
        {
            if (!clerk.tag.Split('#').Contains($"{WaiterTag.Add_Income_Output:D}"))
                continue;

            foreach (int level in levels.Where(level => level <= shopLevel))
            {
                int percent = QVFW.Cell.Number(rows.GetInfoByWaiterIdLevel(clerk.id, level)!.value);
                long promised = Calculate.NapGoldOfTalent(percent);
                Talents.data.tagList.Add(new OwnedWaiterTagInfo { tagId = (int)WaiterTag.Add_Income_Output, addPercent = percent });
                Assert.True(promised > 0, $"{clerk.name} {level} brings nothing");
                Assert.Equal(promised, Nap() - plain);
                Talents.data.tagList.Clear();
                asked++;
            }
        }

        Assert.True(asked > 0);

        long Nap()
        {
            long before = Gold();
            PlayerStage.Bag.BuyGoods(GoodsType.Hangup_Tickect);
            return Gold() - before;
        }

        long Gold() => PlayerStage.Bag.GetMoney(MoneyType.Gold) + income.GetStoreSurplusOfStoreId((int)ShopType.Zodizi);
    }

    /// <summary>What a guest leaves after the cafe was missed for long enough.</summary>
    private long Take(int dish = Dish)
    {
        stage.Pass(3 * 86400);
        return GuestThanks.Take(Guest, dish);
    }

    private void AssertRaises(double plain, double percent, string name, int dish = Dish)
    {
        double raised = ((Take(dish) / plain) - 1) * 100;
        Assert.True(percent > 0 && Math.Abs(raised - percent) < Precision, $"{name} promises {percent} % and brings {raised}");
    }
}
