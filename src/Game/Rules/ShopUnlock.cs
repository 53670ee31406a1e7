using Davo3VScene;
using Definition;
using Dialog3D;
using Gloabal;
using QVFW;

namespace KVX.Rule;

/// <summary>
/// What the levels of the shop open: goods, features and other shops. Gives the player what a new level brings, and an old save what an
/// update has moved, and tells what comes when.
/// </summary>
public static class ShopUnlock
{
    /// <summary>The broadcast that the shop's level has changed, and with it what is open.</summary>
    public const int ShopChanged = 5;

    private const int TopLevel = 50;

    /// <summary>The level of what this version doesn't hold. No shop reaches it.</summary>
    private const int Never = 999;

    private const string PictureOfGifts = "Entrance/48";

    private static PlayerDataArchiveProxy Player => ProxyCollection.playerProxy;
    private static BagProxy Bag => ProxyCollection.bagProxy;
    private static CatFeedProxy Feed => ProxyCollection.feedProxy;
    private static UnlockSourceProxy UnlockTable => ProxyCollection.unlockProxy;
    private static ShopLevelSourceDataProxy ShopLevelTable => ProxyCollection.GetFacade().InstanceProxy<ShopLevelSourceDataProxy>();
    private static CatSourceDataProxy CatTable => ProxyCollection.catSourceProxy;

    /// <summary>The level that the player's shop has.</summary>
    public static int Level => Player.Player_DataArchive!.shopLevel;

    /// <summary>The last level whose unlocks the player was given.</summary>
    private static int GivenLevel => Player.Player_DataArchive!.shopUnlockProgress;

    /// <summary>Whether the shop has one of these levels, the last one included.</summary>
    public static bool IsBetween(int first, int last) => Level >= first && Level <= last;

    /// <summary>Whether there is no further level to upgrade to.</summary>
    public static bool IsAtTop => IsTop(Level);

    /// <summary>Whether this is the last level of cats, dishes, staff and guests, too. None of them grows past the shop.</summary>
    public static bool IsTop(int level) => level >= TopLevel;

    /// <summary>What the table says about the level that the shop has.</summary>
    internal static ShopLevelSourceInfo? RowOfLevel => ShopLevelTable.datas.Find(row => row.id == Level);

    /// <summary>The gold that raises the shop from the level that it has.</summary>
    public static long PriceOfNextLevel => RowOfLevel?.coin ?? 0;

    /// <summary>How much gold the player still lacks for the shop's next level; 0 or less when there is enough.</summary>
    public static long MissingGold => PriceOfNextLevel - Bag.GetMoney(MoneyType.Gold);

    /// <summary>The shop level that opens a feature.</summary>
    public static int GetEntranceLevel(UnlockEntranceType entrance) => LevelOf(entrance) ?? Never;

    private static int? LevelOf(UnlockEntranceType entrance) =>
        Global.g_UnlockShopLevel_Entrance.TryGetValue(((int)entrance).ToString(), out int level) ? level : null;

    /// <summary>Whether a shop can ever have that level.</summary>
    public static bool IsReachable(int level) => level < Never;

    public static bool IsEntrancenOpened(UnlockEntranceType entrance) => Level >= GetEntranceLevel(entrance);

    /// <summary>The same for the entrance of another shop.</summary>
    public static bool IsShopOpen(UnlockEntranceType entrance) => IsEntrancenOpened(entrance);

    /// <summary>The newest shop that a level has opened. One that the table doesn't name counts as open.</summary>
    public static ShopType GetShopTypeByLevel(int shopLevel) => NewestShopAt(shopLevel, levelOfUnnamed: 0);

    /// <summary>The newest shop that a level has opened. One that the table doesn't name counts as closed.</summary>
    public static ShopType GetUnlockedShopType(int shopLevel) => NewestShopAt(shopLevel, levelOfUnnamed: int.MaxValue);

    private static ShopType NewestShopAt(int shopLevel, int levelOfUnnamed)
    {
        if (shopLevel < (LevelOf(UnlockEntranceType.ColdShop) ?? levelOfUnnamed))
            return ShopType.Zodizi;
        if (shopLevel < (LevelOf(UnlockEntranceType.MilkTeaShop) ?? levelOfUnnamed))
            return ShopType.Cold;

        return ShopType.MilkTea;
    }

    /// <summary>Gives what all levels bring that the shop has reached since the last call.</summary>
    /// <param name="isFromUpgradeButton">Whether the player has just raised the shop, and is told. Otherwise the list is empty.</param>
    public static List<ShopUnlockProperty> CheckUnlock(bool isFromUpgradeButton)
    {
        Engine.Log.Info("--CheckUnlock--");
        var given = GiveReachedLevels();
        return isFromUpgradeButton ? given : [];
    }

    private static List<ShopUnlockProperty> GiveReachedLevels()
    {
        var given = new List<ShopUnlockProperty>();
        for (int level = GivenLevel + 1; level <= Level; level++)
        {
            foreach (var (type, unlocks) in UnlocksOf(level))
            {
                var useful = unlocks.ConvertAll(OrComfort);
                DoUnlock((UnlockShopType)type, useful);
                given.AddRange(useful);
            }

            // Level by level, so that a cut-off costs the player nothing.
            Player.UpdateShopUnlockProgress(level);
        }

        return given;
    }

    /// <summary>What a level brings, by the number of its <see cref="UnlockShopType"/>.</summary>
    private static Dictionary<int, List<ShopUnlockProperty>> UnlocksOf(int level) => UnlockTable.UnlockDic?.GetValueOrDefault(level) ?? [];

    /// <summary>A cat of a coming level may have come by luck. Then the gift box comes that stands in for what the player has.</summary>
    private static ShopUnlockProperty OrComfort(ShopUnlockProperty unlock)
    {
        if (unlock.bigType != GoodsBigType.Cat || !Gift.IsOwned(unlock.bigType, unlock.id))
            return unlock;

        var comfort = Gift.OrComfort(new BigRewardOutput { type = unlock.bigType, id = unlock.id, num = unlock.count });
        string cat = CatTable.GetData(unlock.id)?.name ?? "";
        string box = ProxyCollection.giftBoxSourceProxy.GetData(comfort.id)?.name ?? "";
        return new ShopUnlockProperty
        {
            id = comfort.id,
            count = (int)comfort.num,
            bigType = comfort.type,
            show = unlock.show,
            description = $"{cat}早就来啦：{box}",
            unlockLevel = unlock.unlockLevel,
            sprite = PictureOfGifts,
        };
    }

    public static void DoUnlock(UnlockShopType type, List<ShopUnlockProperty> unlocks)
    {
        foreach (var unlock in unlocks)
        {
            switch (type)
            {
                case UnlockShopType.BigType: // goods, of the kind in unlock.bigType
                    GiveGoods(unlock);
                    break;
                case UnlockShopType.FoodUnlock:
                    Bag.UnlockFoodMenu(unlock.id);
                    break;
                case UnlockShopType.Entrance when Is(unlock, UnlockEntranceType.TV):
                    RedDot.HighLight(RedDot.DesktopPlace.TV);
                    break;
                case UnlockShopType.Entrance when Is(unlock, UnlockEntranceType.Consumption):
                    ProxyCollection.consumptionProxy.CheckFirstTime();
                    break;
            }
        }
    }

    private static bool Is(ShopUnlockProperty unlock, UnlockEntranceType entrance) => Cell.Number(unlock.id) == (int)entrance;

    private static void GiveGoods(ShopUnlockProperty unlock)
    {
        Bag.Buy(unlock.bigType, unlock.id, unlock.count);
        bool isFull = unlock.bigType == GoodsBigType.CatBasin && unlock.count > 0;
        if (isFull)
            FillBasin(unlock.count);
    }

    private static void FillBasin(int food)
    {
        // The cats begin to eat now. Without that moment the food would count as none.
        if (Feed.data.pointTimestamp.Length == 0)
            Feed.data.pointTimestamp = Time.currentStamp;

        Feed.AddFoodNum(food);
        Feed.Save();
    }

    /// <summary>
    /// Lets a save follow an update that has moved things to other levels. The save keeps the level that it had at the first start after
    /// the update. If that was 10, for instance:
    /// <code>
    /// moved from 8 to 12    stays open, as the player had it already. The table has to be told so at every start
    /// moved from 12 to 8    is given at that first start, as level 8 had come without it
    /// </code>
    /// </summary>
    public static void FollowTable()
    {
        int levelBeforeMoves = Player.Player_DataArchive!.levelBeforeMoves;
        bool isFirstStart = levelBeforeMoves < 0;
        if (isFirstStart)
            levelBeforeMoves = GivenLevel;

        UnlockTable.KeepUpTo(levelBeforeMoves);
        if (!isFirstStart)
            return;

        GiveMovedBelow(levelBeforeMoves);
        Player.UpdateLevelBeforeMoves(levelBeforeMoves);
    }

    private static void GiveMovedBelow(int level)
    {
        foreach (var (type, moved) in UnlockTable.MovedBelow(level))
        {
            var unlock = OrComfort(moved);
            DoUnlock((UnlockShopType)type, [unlock]);

            if (unlock.bigType != GoodsBigType.None)
                Player.Player_DataArchive!.lateGifts.Add(new BigRewardOutput { type = unlock.bigType, id = unlock.id, num = unlock.count });
        }
    }

    /// <summary>What <see cref="FollowTable"/> has given and the player hasn't been shown. It is told once.</summary>
    public static List<BigRewardOutput> TakeLateGifts()
    {
        var gifts = Player.Player_DataArchive!.lateGifts;
        if (gifts.Count > 0)
            Player.UpdateLateGifts([]);

        return gifts;
    }

    /// <summary>Teaches the dishes that an update has moved to levels which were given already. Tasks ask for some of them.</summary>
    public static void TeachMissedDishes()
    {
        for (int level = 1; level <= Math.Min(GivenLevel, TopLevel); level++)
            DoUnlock(UnlockShopType.FoodUnlock, UnlocksOf(level).GetValueOrDefault((int)UnlockShopType.FoodUnlock) ?? []);
    }

    /// <summary>What the preview of a level shows.</summary>
    public static List<ShopUnlockProperty> GetUnlockByLevel(int level)
    {
        var shown = UnlocksOf(level).SelectMany(kind => kind.Value).Where(unlock => unlock.show);
        bool isAhead = level > GivenLevel;
        return [.. isAhead ? shown.Select(OrComfort) : shown];
    }

    /// <summary>The coming shop level that brings a cat or a dish. Null for those that are won or bought.</summary>
    public static int? NextLevelWith(GoodsBigType type, string id)
    {
        for (int level = Level + 1; level <= TopLevel; level++)
        {
            bool bringsIt = UnlocksOf(level)
                .Any(kind => kind.Value.Exists(unlock => unlock.id == id && Brings((UnlockShopType)kind.Key, unlock) == type));
            if (bringsIt)
                return level;
        }

        return null;
    }

    private static GoodsBigType Brings(UnlockShopType kind, ShopUnlockProperty unlock) => kind switch
    {
        UnlockShopType.BigType => unlock.bigType,
        UnlockShopType.FoodUnlock => GoodsBigType.FoodMenu,
        _ => GoodsBigType.None,
    };

    /// <summary>The shop level that opens a mini-game.</summary>
    public static int LevelOf(GameSourceData game)
    {
        var unlocks = UnlockTable.UnlockDic?.Values.SelectMany(level => level.GetValueOrDefault((int)UnlockShopType.NewSmallGame) ?? []);
        return unlocks?.FirstOrDefault(unlock => unlock.id == game.id)?.unlockLevel ?? game.unlockLevel;
    }
}
