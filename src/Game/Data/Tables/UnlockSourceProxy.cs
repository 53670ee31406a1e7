using Dialog3D;
using Engine;
using Gloabal;
using QVFW;

namespace Definition
{
    /// <summary>The shop levels that open the things of the cafe.</summary>
    public static partial class Global
    {
        private static readonly PerWorld<Dictionary<UnlockShopType, List<int>>> cells = new(() => []);
        private static readonly PerWorld<Dictionary<string, int>> entrances = new(() => []);
        private static readonly PerWorld<Dictionary<string, int>> foodMenus = new(() => []);
        private static readonly PerWorld<Dictionary<ShopType, int>> shops = new(() => []);
        private static readonly PerWorld<Dictionary<RedirectionType, int>> redirections = new(() => []);

        /// <summary>For each kind of design cell the levels at which one of them opens, in order.</summary>
        public static Dictionary<UnlockShopType, List<int>> g_UnlockShopLevel => cells.Value;

        public static Dictionary<string, int> g_UnlockShopLevel_Entrance => entrances.Value;

        public static Dictionary<string, int> g_UnlockFoodMenu => foodMenus.Value;

        public static Dictionary<ShopType, int> g_UnlockCellShop => shops.Value;

        public static Dictionary<RedirectionType, int> g_UnlockRedirection => redirections.Value;
    }
}

namespace Gloabal
{
    using static Definition.Global;

    /// <summary>What each shop level opens.</summary>
    public partial class UnlockSourceProxy() : TableProxy<UnlockSourceData>(FILE_PATH)
    {
        public const string FILE_PATH = @"Dialog\Config\shop_unlock";

        private static readonly PerWorld<int> keptLevel = new(() => 0);

        /// <summary>By shop level and kind of unlock; null until <see cref="InitUnlock"/>.</summary>
        public Dictionary<int, Dictionary<int, List<ShopUnlockProperty>>>? UnlockDic { get; private set; }

        public void InitUnlock()
        {
            UnlockDic = [];
            foreach (var row in data.datas)
            {
                var level = FindOrAdd(UnlockDic, LevelOf(row));
                foreach (var (type, unlock) in UnlocksOf(row))
                    FindOrAdd(level, type).Add(unlock);
            }

            if (g_UnlockShopLevel.Count > 0)
                return;

            g_UnlockShopLevel_Entrance.Clear();

            foreach (var (type, unlocks) in UnlockDic.Values.SelectMany(level => level))
                unlocks.ForEach(unlock => Publish((UnlockShopType)type, unlock));
        }

        /// <summary>
        /// Leaves everything that a save had by this level where it was, though the table has moved it. What is open stays so, and nothing
        /// is given or announced a second time.
        /// </summary>
        public void KeepUpTo(int level)
        {
            if (keptLevel.Value == level)
                return;

            keptLevel.Value = level;
            g_UnlockShopLevel.Clear();
            g_UnlockFoodMenu.Clear();
            g_UnlockCellShop.Clear();
            g_UnlockRedirection.Clear();
            InitUnlock();
        }

        /// <summary>What a save lacks that had reached this level before the table moved it there, or to a level below.</summary>
        public List<(int Type, ShopUnlockProperty Unlock)> MovedBelow(int level) =>
            [.. data.datas.Where(row => row.formerLevel > level && row.shopLevel <= level).SelectMany(UnlocksOf)];

        private static int LevelOf(UnlockSourceData row) =>
            row.formerLevel > 0 && row.formerLevel <= keptLevel.Value ? row.formerLevel : row.shopLevel;

        private static IEnumerable<(int Type, ShopUnlockProperty Unlock)> UnlocksOf(UnlockSourceData row)
        {
            foreach (string entry in ThisFunction.SplitTrim(row.type, '#'))
            {
                if (Parse(entry, row) is { } unlock)
                    yield return unlock;
            }
        }

        /// <summary>An entry is kind, goods kind, id and count, or kind[, id[, count]]. One without a kind is left out.</summary>
        private static (int Type, ShopUnlockProperty Unlock)? Parse(string entry, UnlockSourceData row)
        {
            string[] fields = ThisFunction.SplitComma(entry);
            if (fields.Length == 0 || !int.TryParse(fields[0], out int type))
                return null;

            bool isGoods = fields.Length == 4;
            int id = isGoods ? 2 : 1;
            return (type, new ShopUnlockProperty
            {
                id = fields.ElementAtOrDefault(id) ?? "",
                count = fields.Length > id + 1 ? Cell.Number(fields[id + 1]) : 1,
                bigType = isGoods ? (GoodsBigType)Cell.Number(fields[1]) : GoodsBigType.None,
                show = row.show == 1,
                description = row.description,
                unlockLevel = LevelOf(row),
                sprite = row.sprite,
            });
        }

        private static void Publish(UnlockShopType type, ShopUnlockProperty unlock)
        {
            switch (type)
            {
                case UnlockShopType.Cell_Zodizi or UnlockShopType.Cell_Sweet or UnlockShopType.Cell_Cat or UnlockShopType.Cell_Exhibit
                    or UnlockShopType.Cell_Delivery or UnlockShopType.Cell_Waiter:
                    var levels = FindOrAdd(g_UnlockShopLevel, type);
                    levels.Add(unlock.unlockLevel);
                    levels.Sort();
                    break;
                case UnlockShopType.Entrance:
                    g_UnlockShopLevel_Entrance.TryAdd(unlock.id, unlock.unlockLevel);
                    break;
                case UnlockShopType.FoodMenu:
                    g_UnlockFoodMenu.TryAdd(unlock.id, unlock.unlockLevel);
                    break;
                case UnlockShopType.OpenDesignShop:
                    g_UnlockCellShop.TryAdd((ShopType)Cell.Number(unlock.id), unlock.unlockLevel);
                    break;
                case UnlockShopType.Redirection:
                    g_UnlockRedirection.TryAdd((RedirectionType)Cell.Number(unlock.id), unlock.unlockLevel);
                    break;
            }
        }

        private static TValue FindOrAdd<TKey, TValue>(Dictionary<TKey, TValue> items, TKey key) where TKey : notnull where TValue : new()
        {
            if (!items.TryGetValue(key, out var found))
                items[key] = found = new TValue();

            return found;
        }
    }
}
