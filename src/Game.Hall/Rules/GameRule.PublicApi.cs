using System.Globalization;
using ClientDefine;
using Gloabal;
using KVX;
using KVX.Define;
using KVX.Rule;
using static ClientDefine.Constant;
using static ClientDefine.Store;
using Constant = ClientDefine.Constant;

public static partial class GameRule
{
    public static partial class Business
    {
        [PublicAPI]
        public static void CalculateWinNumber(bool won)
        {
            Chapter.win = Streak(Chapter.win, won);
            ClientDefineFunction.Save(Chapter);
        }

        /// <summary>
        /// The level to which a shop rises with some experience, and the experience that is left then. Both are -1 for an unknown level.
        /// </summary>
        [PublicAPI]
        public static KeyValue<int, int> UpgradeShopLevel(int level, int experience)
        {
            var row = Util.GetListDataById(level.ToString(CultureInfo.InvariantCulture),
                ResourceManager.Instance.ZodiziShopEditData!.datas);
            if (row == null)
                return new() { Key = -1, Value = -1 };

            return experience >= row.lvExp && UpgradeShopLevel(level + 1, experience - row.lvExp) is { Key: > 0 } higher
                ? higher
                : new() { Key = level, Value = experience };
        }
    }

    public static partial class Cat
    {
        private const float CoinsPerPopularityAndHour = 0.5f;

        // The food for each sum of the materials' levels. Above the best one, the dish falls apart and becomes the simplest food.
        private static readonly (int MostLevels, string Food)[] foodOfLevels =
        [
            (5, "1"), (9, "2"), (12, "3"), (15, "4"), (int.MaxValue, "1")
        ];

        /// <summary>How many portions of food last for some seconds, counting a portion that was begun.</summary>
        [PublicAPI]
        public static int CountFoodNumber(int remainingSeconds) =>
            remainingSeconds < 1 ? 0 : (int)Math.Ceiling((double)remainingSeconds / Constant.CAT_TIME_HOUR);

        /// <summary>How many more portions fit into the basin.</summary>
        [PublicAPI]
        public static int CountAvailablePutFoodNumber(int remainingSeconds) =>
            ResourceManager.Instance.PlayerData!.GetMaxCatFood() - CountFoodNumber(remainingSeconds);

        [PublicAPI]
        public static int CalculateAllPopular() => ResourceManager.Instance.PlayerData!.bag.ownedCats.Sum(CalculateCatPopular);

        [PublicAPI]
        public static int CalculateHungupMoney(float passedSeconds) =>
            (int)(passedSeconds / 60 * (CalculateAllPopular() * CoinsPerPopularityAndHour / 60));

        /// <summary>The food that two materials make without a recipe, by their levels alone.</summary>
        [PublicAPI]
        public static CatPanOwnedInfo _CalculateCookingCatFoodData(CookingMaterialData first, CookingMaterialData second, int count)
        {
            CookingMaterialData[] materials = [first, second];
            if (!Array.TrueForAll(materials, material => material.type is CookingVegetable or CookingFish))
                return new() { foodId1 = "1" };

            int levels = first.level + second.level;
            if (Array.TrueForAll(materials, material => material.type == CookingFish))
                levels = (levels + 1) / 2;

            return new() { foodId1 = foodOfLevels.First(food => levels <= food.MostLevels).Food, foodCount1 = count * WeightOf(materials) };
        }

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
    }

    public static partial class Common
    {
        private const int RatingDay = 10;

        [PublicAPI]
        public static bool IsNeedRateApp() =>
            ProxyCollection.userProxy.data.rateAppState == 0 && HallPlayer.appRateCloseCount <= 1 && HasReachedDay(RatingDay);

        /// <summary>The text of a save file, decoded if it is protected.</summary>
        /// <exception cref="InvalidDataException">Its checksum is wrong.</exception>
        [PublicAPI]
        public static string DecodeGameFile(string fileName) => QVFW.ZRK_Files.ReadDecoded(fileName).TrimEnd('\0').Trim();

        /// <summary>The shop level that opens a feature.</summary>
        [PublicAPI]
        public static int GetEntranceLevel(int entranceType) => ShopUnlock.GetEntranceLevel((UnlockEntranceType)entranceType);

        public static partial class Day
        {
            [PublicAPI]
            public static bool IsSpecialLevel() =>
                LevelCaches.DayResult is { } result && result.day == HallPlayer.day_progress
                    && HallPlayer.day_progress_display < result.day_Display;
        }
    }

    public static partial class Friend
    {
        private const int DaysAround = 5;

        /// <summary>Completes robots that have only a name, with a day and a level near the player's.</summary>
        [PublicAPI]
        public static void GenerateRobotFriends(ref List<Store.UserFriend> robots)
        {
            int day = HallPlayer.day_progress;
            int level = HallPlayer.shopLevel;
            int latest = Math.Abs(day - Constant.ZODIZI_HOUSE_MAX_DAY) < DaysAround ? Constant.ZODIZI_HOUSE_MAX_DAY : day + DaysAround;
            foreach (var robot in robots)
            {
                robot.shopLevel = Function.GetRandomNum(Math.Max(level - 1, 1), level + 1);
                robot.sex = Function.GetRandomNum(0, 1);
                robot.headUrl = "";
                robot.day = Function.GetRandomNum(Math.Max(day - DaysAround, 1), latest);
                robot.type = (int)FriendType.Stranger;
                robot.isRobot = 1;
            }
        }
    }

    public static partial class Time
    {
        private const int Minute = 60;

        [PublicAPI]
        public static bool IsNewMinute(string? stamp) => HavePassed(stamp, Minute);

        [PublicAPI]
        public static bool IsNewFiveMinute(string? stamp) => HavePassed(stamp, 5 * Minute);
    }

    [PublicAPI]
    public static partial class Shelter
    {
        public static bool IsEnabled => HasReachedDay(SHELTER_ENABLE_DAY);
    }

    [PublicAPI]
    public static partial class ShopZodizi
    {
        public static bool IsAdvancedEnabled => HasReachedDay(ZODIZI_ADVANCE_ENABLE_DAY);
    }
}
