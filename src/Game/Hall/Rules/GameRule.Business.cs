using System.Globalization;
using KVX;
using KVX.Define;
using QVFW;

public static partial class GameRule
{
    public static partial class Business
    {
        private static ClientDefine.Store.Chapter Chapter => ResourceManager.Instance.ChapterData!;

        /// <summary>The levels won in a row, or below 0 those lost in a row.</summary>
        public static int GetFailureTimes() => ResourceManager.Instance.ChapterData?.failureCount ?? 0;

        /// <summary>How often each level was lost before it was passed. The last is the present one.</summary>
        public static List<int> GetFailureTimesAll() => Chapter.failureCountAll;

        public static void CalculateWinNumber(bool won)
        {
            Chapter.win = Streak(Chapter.win, won);
            ClientDefineFunction.Save(Chapter);
        }

        /// <summary>The shop level that the player's day stands for, or -1.</summary>
        public static int GetShopLevelByDay() => GetShopLevelByDay(HallPlayer.day_progress);

        public static int GetShopLevelByDay(int day)
        {
            var levels = ResourceManager.Instance.ZodiziShopEditData!.datas;
            if (levels.TakeWhile(row => row.unlockDay <= day).LastOrDefault() is { } reached) return reached.level;
            Log.Error("Game day converted to level is error");
            return -1;
        }

        /// <summary>The level that the experience lifts a shop to, and what is left of it. Both are -1 for an unknown level.</summary>
        public static KeyValue<int, int> UpgradeShopLevel(int level, int experience)
        {
            var row = Util.GetListDataById(level.ToString(CultureInfo.InvariantCulture), ResourceManager.Instance.ZodiziShopEditData!.datas);
            if (row == null) return new() { Key = -1, Value = -1 };
            return experience >= row.lvExp && UpgradeShopLevel(level + 1, experience - row.lvExp) is { Key: > 0 } higher
                ? higher
                : new() { Key = level, Value = experience };
        }

        /// <summary>The drink that a level unlocks, or "".</summary>
        public static string GetZodiziIdByLevel(int level) => ResourceManager.Instance.ZodiziMenuEditData!.datas
            .Find(drink => !string.IsNullOrEmpty(drink.unlockBarrier) && Cell.Number(drink.unlockBarrier) == level)?.id ?? "";

        /// <summary>Seats the player's own choice of cats at the bar of the normal day.</summary>
        public static void ResetVisitCats()
        {
            LevelCaches.DayVisit!.barCats = ResourceManager.Instance.PlayerCatData4!.zodiziBarCats;
            LevelCaches.SaveDayVisit(1);
        }

        public static void SetZodiziVisitBarCats(List<string>? cats) => Seat(cats, LevelCaches.DayVisit_Zodizi!, LevelCaches.SaveZodiziDayVisit);

        public static void SetMasterVisitBarCats(List<string>? cats) => Seat(cats, LevelCaches.DayVisit_Master!, LevelCaches.SaveMasterDayVisit);

        public static void SetHelpVisitBarCats(List<string>? cats) => Seat(cats, LevelCaches.DayVisit_Help!, LevelCaches.SaveHelpDayVisit);

        public static void SetAdvancedVisitBarCats(List<string>? cats) => Seat(cats, LevelCaches.DayVisit_Advanced!, LevelCaches.SaveAdvancedVisit);

        public static void SetMatchVisitBarCats(List<string>? cats) => Seat(cats, LevelCaches.DayVisit_Match!, LevelCaches.SaveMatchVisit);

        private static void Seat(List<string>? cats, VisitInfo visit, Action save)
        {
            visit.barCats = string.Join(',', cats ?? []);
            save();
        }

        // Wins in a row count up from 1, losses down from -1.
        private static int Streak(int streak, bool won) => won ? Math.Max(streak, 0) + 1 : Math.Min(streak, 0) - 1;
    }
}
