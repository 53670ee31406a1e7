/*
 * Measures the extra money that GuestThanks.Take returns when a guest eats a dish. Each test opens
 * a shop at some level, serves guests through Take or Serve, and moves the stage's clock where the
 * time between guests matters. Takings carry over from call to call within a test, so the order of
 * serving and waiting is part of each measurement.
 */
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Rules;

public sealed class GuestThanksTests : IDisposable
{
    private const int Dish = 1, Guest = 1, GuestsOfEvening = 50;

    private readonly PlayerStage stage = new();

    public GuestThanksTests() => OpenShop(30);

    private static BagProxy Bag => PlayerStage.Bag;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Beginners_get_the_price_and_the_tip_alone()
    {
        OpenShop(5);
        Assert.Equal(0, Take());
    }

    /// <summary>Nothing has been done for this shop yet: one that is kept well gets up to four times as much.</summary>
    [Theory]
    [InlineData(12)]
    [InlineData(20)]
    [InlineData(30)]
    [InlineData(40)]
    [InlineData(49)]
    public void An_evening_of_guests_is_worth_a_part_of_the_next_level(int level)
    {
        OpenShop(level);
        // Fifty guests must bring 2 to 20 percent of the next level's price, so the thanks alone
        // would pay for it in 5 to 50 evenings. The cast keeps the division from cutting the share
        // to zero.
        Assert.InRange((double)Serve(GuestsOfEvening) / ShopUnlock.PriceOfNextLevel, 0.02, 0.2);
    }

    [Fact]
    public void Who_is_there_all_day_gets_little_more_than_who_comes_each_evening()
    {
        const int Days = 10, Sittings = 4, Hours = 24;
        long evenings = 0, all = 0;

        for (int day = 0; day < Days; day++)
        {
            evenings += Serve(GuestsOfEvening);
            stage.Pass(Hours * 3600);
        }

        for (int sitting = 0; sitting < Days * Sittings; sitting++)
        {
            // Four sittings of fifty a day are four times the guests of the first loop, 2000
            // against 500, yet the total may be at most 1.3 times as high.
            all += Serve(GuestsOfEvening);
            stage.Pass(Hours / Sittings * 3600);
        }

        Assert.InRange((double)all / evenings, 0.8, 1.3);
    }

    [Fact]
    public void Everything_that_is_looked_after_is_felt()
    {
        long before = Take();

        Feel(() => Bag.AddFoodMenuExp($"{Dish}", 1000));
        Feel(() => Bag.FoodMenuUpstar($"{Dish}"));
        Feel(() => Bag.BuyCustomer($"{Guest}"));
        Feel(() =>
        {
            for (int level = 2; level <= 10; level++)
                Bag.UpgradeCustomer($"{Guest}");
        });
        Feel(() =>
        {
            // The cat has to be in the bag before its entry can be marked as used, and the upgrade
            // in the next step needs this same cat.
            Bag.BuyCat("1");
            Bag.data.ownedCat.GetData("1")!.isUsed = true;
        });
        Feel(() => Bag.UpgradeCat("1", 10));
        Feel(() =>
        {
            var piece = ProxyCollection.furnitureSourceProxy.data.datas.Find(row => row is { sort: 3, extraAttribute: 2 })!;
            Bag.BuyFurniture(piece.id);
            Bag.UseFurniture(piece.id);
        });

        // Each step must beat the one before it, since the captured variable moves along. Three
        // days pass before each measurement, so that earlier takings weigh less on it.
        void Feel(Action care)
        {
            care();
            stage.Pass(3 * 86400);
            long now = Take();
            Assert.True(now > before, $"{now} after {before}");
            before = now;
        }
    }

    private static void OpenShop(int level)
    {
        PlayerStage.Archive.shopLevel = level;
        Bag.BuyFoodMenu($"{Dish}");
    }

    private static long Serve(int guests) => Enumerable.Range(0, guests).Sum(_ => Take());

    private static long Take() => GuestThanks.Take(Guest, Dish);
}
