using Davo3VScene;
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using UI = Davo3VScene.Define.UI;

namespace Gallery;

/// <summary>The dialogs of staff and guests.</summary>
public static class PeopleSamples
{
    private static BagProxy Bag => ProxyCollection.bagProxy;

    public static void Clerk(int shopLevel, string id, int level)
    {
        Begin(shopLevel);
        Bag.BuyWaiter(id);
        while (Bag.data!.ownedWaiter.GetData(id)!.level < level)
        {
            Bag.UpgradeWaiter(id);
        }
        ShopSamples.Open(UI.WaiterDetailDialog, new WaiterDetailInputData { waiterId = id });
    }

    public static void ClerkOffer(string id)
    {
        Begin(12);
        var offer = new BuyGoodsInput { goodsType = GoodsBigType.Waiter, id = id, money = new(MoneyType.Diamond, 300) };
        ShopSamples.Open(UI.WaiterDetailDialog, new WaiterDetailInputData { waiterId = id, buyInput = offer });
    }

    public static void Material(int chaptersWon)
    {
        Begin(30);
        Calculate.GetShopScore();
        SceneNews.LevelReplay = new FirstChapters(chaptersWon);
        ShopSamples.Open(UI.UpgradeMaterialDialog, "2001");
    }

    public static void Guests(int shopLevel, bool knowsAll)
    {
        Begin(shopLevel);
        if (knowsAll)
        {
            ProxyCollection.customerSourceProxy.data!.datas.ForEach(row => Bag.BuyCustomer(row.id));
            Bag.data!.ownedCustomer.datas.ForEach(guest => guest.level = 1 + (QVFW.Cell.Number(guest.id) * 7 % shopLevel));
        }
        ShopSamples.Open(UI.CustomerListDialog);
    }

    public static void Guest(int shopLevel, string id)
    {
        Begin(shopLevel);
        Bag.CustomerEatAddLikable(id);
        ShopSamples.Open(UI.CustomerDetailDialog, id);
    }

    public static void Introduce(string id)
    {
        Samples.MakePlayer();
        var row = ProxyCollection.customerSourceProxy.GetData(id)!;
        var picture = Gloabal.Rule.LoadGoodsSpriteById(GoodsBigType.Customer, id);
        ShopSamples.Open(
            UI.PersonIntroduceDialog, new PersonIntroduceViewData { name = row.name, description = row.description, imgSprite = picture });
    }

    private static void Begin(int shopLevel)
    {
        Samples.MakePlayer(shopLevel);
        ShopUnlock.CheckUnlock(false);
        Bag.UpdateMoney(MoneyType.Heart, 1200);
    }

    /// <summary>All levels of the first chapters have three stars, and every third has no plays left.</summary>
    private sealed class FirstChapters(int count) : ILevelReplay
    {
        public IReadOnlyList<WonLevel> WonIn(int map, int chapter) =>
            map == 1 && chapter <= count ? [.. Enumerable.Range(1, 10).Select(level => new WonLevel(level, 3, chapter % 3 == 0 ? 99 : 0))] : [];

        public int PlaysADay(int limit) => limit;

        public void Start(SceneObject button, int map, int chapter, int level) => Log.Info($"Chosen: {chapter}-{level}");
    }
}
