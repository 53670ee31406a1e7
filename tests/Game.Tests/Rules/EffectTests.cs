/*
 * Compares the percentages and amounts shown on pages with what the game pays out. Each test
 * measures a plain result, puts a single effect into force, measures again and removes the effect
 * before the next, so that effects never add up unless a test wants them to. Thanks of guests are
 * measured by Take and judged by AssertRaises, gold and hearts of a nap by AssertNapsBring.
 * Effects are written straight into the bag's lists or the list of talents, which the calculations
 * read.
 */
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

    /// <summary>
    /// The lowest and highest level and two between them. ClerksWith leaves out those above the
    /// shop's level.
    /// </summary>
    private static readonly int[] levels = [1, 10, 25, Top];

    private readonly PlayerStage stage = new();

    public EffectTests()
    {
        // A high level and a dear dish make the sums large, which keeps the rounding to whole
        // coins small beside the percentages.
        PlayerStage.Archive.shopLevel = Top;
        PlayerStage.Bag.BuyFoodMenu($"{Dish}");
    }

    private static BagData Bag => PlayerStage.Bag.data;

    private static OwnedWaiterTagDataProxy Talents => ProxyCollection.GetFacade().InstanceProxy<OwnedWaiterTagDataProxy>();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Guests_leave_as_much_more_as_each_piece_of_furniture_promises()
    {
        // Furniture the player already has would raise the plain value and make each promise look
        // smaller.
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

                // The talents for one type of dish follow each other, so the distance from the
                // first gives the type: Add_Food_Price1 is 1, the next one 2. The talent for all
                // dishes can be tried on any type and takes 1.
                int type = talent == WaiterTag.Add_AllFood_Price ? 1 : talent - WaiterTag.Add_Food_Price1 + 1;
                string dish = ProxyCollection.foodSourceProxy.data.datas.First(row => row.type == type).id;
                PlayerStage.Bag.BuyFoodMenu(dish);
                foreach (int level in levels)
                {
                    Hire();
                    // Measured again for each clerk and dish, because the plain thanks depend on
                    // the dish.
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
            // The staff was changed behind the back of the talents, which are kept in a list of
            // their own. Without this call the clerk just hired would have no effect, or the last
            // one would still have his.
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
        var income = ProxyCollection.GetFacade().InstanceProxy<IncomeDataProxy>().data;
        income.UpdateCoincome(1, 1);
        AssertNapsBring(WaiterTag.Add_Income_Output, IdleIncome.NapGoldOfTalent, Gold);

        // A nap's gold can go to the purse or stay in the store, so both are added up.
        long Gold() => PlayerStage.Bag.GetMoney(MoneyType.Gold) + income.GetStoreSurplusOfStoreId((int)ShopType.Zodizi);
    }

    /// <summary>Also in a cafe with a single regular, who has come once.</summary>
    [Fact]
    public void A_nap_brings_all_the_hearts_that_each_clerk_for_hearts_promises()
    {
        PlayerStage.Bag.BuyCustomer($"{Guest}");
        AssertNapsBring(WaiterTag.Add_Heart_Output, IdleIncome.NapHeartsOfTalent, () => PlayerStage.Bag.GetMoney(MoneyType.Heart));
    }

    /// <summary>Also with the first ones, who are worth little.</summary>
    [Fact]
    public void A_nap_brings_more_with_each_regular()
    {
        foreach (var row in ProxyCollection.customerSourceProxy.data.datas)
        {
            // The regulars stay in the bag, so each is compared with all before him. The gain must
            // be at least one whole heart, or it would be lost in rounding.
            long without = IdleIncome.HeartsOfNap(1);
            PlayerStage.Bag.BuyCustomer(row.id);
            Assert.True(IdleIncome.HeartsOfNap(1) > without, row.name);
        }
    }

    [Fact]
    public void The_shop_is_famed_for_its_staff_as_much_more_as_each_clerk_for_scores_promises()
    {
        foreach (var clerk in ProxyCollection.waiterSourceProxy.data.datas)
            PlayerStage.Bag.BuyWaiter(clerk.id);

        // Buying the clerks can bring talents with it, and those would already be part of the
        // plain score.
        Talents.data.tagList.Clear();
        long plain = Calculate.GetShopScore();
        double staff = Bag.ownedWaiter.datas.Sum(clerk => clerk.score);
        foreach (var (clerk, level, percent) in ClerksWith(WaiterTag.Add_Waiter_Score))
        {
            Talents.data.tagList.Add(new OwnedWaiterTagInfo { tagId = (int)WaiterTag.Add_Waiter_Score, addPercent = percent });
            // The promise applies to the scores of the staff and not to the whole shop, so the
            // gain is divided by their sum alone. If the staff is worth 2000, a gain of 100 means
            // 5 percent. The tolerance leaves room for whole scores.
            double raised = (Calculate.GetShopScore() - plain) / staff * 100;
            Assert.True(Math.Abs(raised - percent) < 0.2, $"{clerk} {level} promises {percent} % and brings {raised}");
            Talents.data.tagList.Clear();
        }
    }

    /// <summary>A regular's tip counts in a nap as well, where it's most of the gold.</summary>
    [Fact]
    public void Regulars_tip_as_much_more_as_each_page_of_dolls_promises()
    {
        // One percent of this is 100 coins, so a whole percentage comes out exactly in the first
        // check below.
        const long Tip = 10_000;
        PlayerStage.Bag.BuyCustomer($"{Guest}");
        Bag.ownedCustomer.datas[0].tip = Tip;
        // Sales of dishes would join the idle income and blur the share that the tips have in it.
        Bag.ownedFoodMenu.datas.Clear();
        long plain = Calculate.GetHungupCoinIncome();
        foreach (var page in ProxyCollection.collectionsSkillSourceProxy.data.datas.GroupBy(skill => skill.group))
        {
            var dolls = ProxyCollection.collectionsSourceProxy.data.datas.Where(doll => doll.page == page.Key);
            Bag.ownedCollections.datas.AddRange(dolls.Select(doll => new OwnedProperty { id = doll.id }));
            // The promise is read from the text that the player sees. All digits of a text are
            // joined, so this works only while it holds a single number: 5 and 10 would be read as
            // 510.
            int promised = page.Where(skill => skill.content.Contains("小费"))
                .Sum(skill => int.Parse(skill.content.Where(char.IsDigit).ToArray()));
            Assert.True(promised > 0, $"Page {page.Key} promises no tips");
            Assert.Equal(promised, (Dolls.RaiseTip(Tip) - Tip) * 100.0 / Tip);
            // Idle income is paid in whole coins, so the ratio can miss the promise by a fraction,
            // unlike the tip itself.
            Assert.Equal(promised, ((Calculate.GetHungupCoinIncome() / (double)plain) - 1) * 100, 0.1);
            Bag.ownedCollections.datas.Clear();
        }
    }

    /// <param name="promise">What the page of a clerk shows for a percentage.</param>
    private static void AssertNapsBring(WaiterTag talent, Func<int, long> promise, Func<long> purse)
    {
        // Measured once for all clerks. This holds because the list of talents is emptied after
        // each one and a nap must bring the same every time.
        long plain = Nap();
        foreach (var (clerk, level, percent) in ClerksWith(talent))
        {
            long promised = promise(percent);
            Talents.data.tagList.Add(new OwnedWaiterTagInfo { tagId = (int)talent, addPercent = percent });
            Assert.True(promised > 0, $"{clerk} {level} brings nothing");
            // Compared as an amount and without tolerance: the page shows whole coins or hearts,
            // and the nap must bring exactly those.
            Assert.Equal(promised, Nap() - plain);
            Talents.data.tagList.Clear();
        }

        long Nap()
        {
            long before = purse();
            // The ticket takes effect when it is bought, so the change of the purse is the yield
            // of one nap.
            PlayerStage.Bag.BuyGoods(GoodsType.Hangup_Tickect);
            return purse() - before;
        }
    }

    /// <summary>All clerks with a talent, at several levels that the shop has reached, with the percentage that their page shows.</summary>
    private static IEnumerable<(string Clerk, int Level, int Percent)> ClerksWith(WaiterTag talent)
    {
        var rows = ProxyCollection.GetFacade().InstanceProxy<WaiterLevelSourceDataProxy>();
        var clerks = ProxyCollection.waiterSourceProxy.data.datas.FindAll(clerk => clerk.tag.Split('#').Contains($"{talent:D}"));
        // Runs at the call, while the query below runs only as the caller walks through it.
        // Without this check, a talent that no clerk has would let a test pass with nothing tried.
        Assert.NotEmpty(clerks);
        return
            from clerk in clerks
            from level in levels
            where level <= ShopUnlock.Level
            select (clerk.name, level, QVFW.Cell.Number(rows.GetInfoByWaiterIdLevel(clerk.id, level)!.value));
    }

    /// <summary>What a guest leaves after the cafe was missed for long enough.</summary>
    private long Take(int dish = Dish)
    {
        // Three days go by before each visit, so that every measurement starts from the same long
        // absence and an earlier visit does not lessen the next.
        stage.Pass(3 * 86400);
        return GuestThanks.Take(Guest, dish);
    }

    private void AssertRaises(double plain, double percent, string name, int dish = Dish)
    {
        // With 10000 coins before and 10500 after, this gives 5. One coin shifts the result by 100
        // / plain, so the plain sum must exceed 5000 for a coin to stay within the precision of
        // 0.02.
        double raised = ((Take(dish) / plain) - 1) * 100;
        Assert.True(percent > 0 && Math.Abs(raised - percent) < Precision, $"{name} promises {percent} % and brings {raised}");
    }
}
