using System.Globalization;
using ClientDefine;
using Engine;
using KVX;

/// <summary>What the pet shop offers today, and what fragments make.</summary>
public static partial class GameRule
{
    public static partial class Cat
    {
        /// <summary>Fragments have the id of the thing that they make, raised by this number.</summary>
        private const int FragmentsAfterGoods = 17;

        /// <summary>The id of the thing that fragments of this id make.</summary>
        public static string FragIdToGoodId(string fragId) =>
            (QVFW.Cell.Number(fragId) - FragmentsAfterGoods).ToString(CultureInfo.InvariantCulture);

        /// <summary>Begins a new day of the pet shop, unless it has begun. Returns whether it did.</summary>
        /// <param name="refresh">Whether to begin a new day in any case.</param>
        public static bool InitPetShopData(bool refresh)
        {
            string today = World.Current.Time.Date.ToString("yyyyMMdd", CultureInfo.InvariantCulture);
            if (!refresh && ResourceManager.Instance.PlayerPetShopData?.timeStr == today)
                return false;

            ResourceManager.Instance.SavePlayerPetShopData(new Store.PlayerPetShop { timeStr = today }, pNeedReload: true);
            return true;
        }

        /// <summary>How many hours of the cats' work are to be paid. At present none.</summary>
        public static int ValidHangupPower(int hours) => 0;

        /// <summary>Clears the power that the cats have earned. The given number doesn't matter.</summary>
        [PublicAPI]
        public static bool ResetHangupPower(int number, bool save)
        {
            ResourceManager.Instance.PlayerData!.hungupPowerNumber = 0;
            if (save)
                ResourceManager.Instance.SavePlayerData();

            return true;
        }

        /// <summary>Records the highest number of hearts that the player has had in each chapter. Toys are unlocked by it.</summary>
        [PublicAPI]
        public static void CheckUnlockCatToyMaxHeart()
        {
            var player = ResourceManager.Instance.PlayerData!;
            var most = player.heartMaxProgress;
            int place = most.FindIndex(entry => entry.Key == player.curChapterNo);
            if (place < 0)
                most.Add(new(player.curChapterNo, player.heart));
            else if (most[place].Value < player.heart)
                most[place] = new(player.curChapterNo, player.heart);
            else
                return;

            ResourceManager.Instance.SavePlayerData();
        }

        /// <summary>A discount from a range such as "7,9.5", in steps of a half; ten is the full price.</summary>
        [PublicAPI]
        public static double RandomDiscount(string range)
        {
            if (ThisFunction.SplitComma(range) is not [var low, var high])
                return 0;

            int[] bounds = [.. new[] { low, high }.Select(bound => (int)(decimal.Parse(bound, CultureInfo.InvariantCulture) * 10))];

            // A range that contains no half step gives its lower end.
            int[] steps = [.. Enumerable.Range(bounds[0], Math.Max(1, bounds[1] - bounds[0] + 1))
                .Where(step => step % 5 == 0).DefaultIfEmpty(bounds[0])];
            return Function.AnyOf(steps) / 10.0;
        }

        /// <summary>The ids of the player's cats that can do a certain work.</summary>
        [PublicAPI]
        public static List<string> GetOwnedWorkCat(CatWorkType work) =>
            [.. ClientDefine.Constant.CAT_WORK_FUNCTION[work].Where(id => GetOwnedCat(id) != null)];

        public static List<ClientDefine.Editor.CatProperty> GetCatByType(GameScene.PetTypeEnum petType, bool ownedOnly)
        {
            var saves = ResourceManager.Instance;
            return saves.CatEditData?.datas.FindAll(cat => cat.petType == (int)petType && (!ownedOnly || GetOwnedCat(cat.id) != null))
                ?? [];
        }
    }
}
