using System.Globalization;
using ClientDefine;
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

        /// <summary>Counts a level as lost or passed, for the streak and its achievements.</summary>
        public static void CalculateFailureTimes(bool failed)
        {
            if (LevelCaches.Cheat!.fixedFailureTimes) return;
            int streak = Chapter.failureCount = ResourceManager.Instance.DebugConfigData.clear_failure_counter ? 0 : Streak(Chapter.failureCount, !failed);
            if (streak < 0)
            {
                Chapter.failureCountAll[^1] = -streak;
                Task.MakeMaxStatistics(AchievementType.Count_MAX_Game_One_Level_Fail, -streak);
                Task.MakeStatistics(AchievementType.Count_Game_Failure, 1);
            }
            else
            {
                Chapter.failureCountAll.Add(0);
                Task.MakeMaxStatistics(AchievementType.Count_MAX_Game_Success_continuity, streak);
            }
            ClientDefineFunction.Save(Chapter);
        }

        /// <summary>Prepares the visit of a lesson, and answers its day.</summary>
        public static int CalculateAdvanced(string mapLevelId)
        {
            var schedule = ResourceManager.Instance.LoadFixVisitor_Advanced(Cell.Number(mapLevelId));
            LevelCaches.SaveAdvancedVisit(VisitOf(schedule, barCats: ""));
            return schedule.day;
        }

        /// <summary>The same for a level of the match. The cats of the last one stay at the bar.</summary>
        public static int CalculateMatch(string mapLevelId)
        {
            var schedule = ResourceManager.Instance.LoadFixVisitor_GameMatch(Cell.Number(mapLevelId));
            LevelCaches.SaveMatchVisit(VisitOf(schedule, LevelCaches.DayVisit_Match?.barCats ?? ""));
            return schedule.day;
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

        private static VisitInfo VisitOf(ClientDefine.Editor.FixVisitorScheduleProperty schedule, string barCats) => new()
        {
            gameDay = schedule.day,
            zodiziLvs = string.Join(' ', schedule.roles.Select(visitor => visitor.zodiziLevel)),
            zodiziKinds = string.Join(' ', schedule.roles.Select(visitor => visitor.zodiziKind)),
            waitingTimes = string.Join(' ', schedule.roles.Select(visitor => visitor.waitingTime)),
            tipSteps = string.Join(' ', schedule.roles.Select(visitor => visitor.tipStep)),
            barCats = barCats,
        };

        private static void Seat(List<string>? cats, VisitInfo visit, Action save)
        {
            visit.barCats = string.Join(',', cats ?? []);
            save();
        }

        // Wins in a row count up from 1, losses down from -1.
        private static int Streak(int streak, bool won) => won ? Math.Max(streak, 0) + 1 : Math.Min(streak, 0) - 1;
    }
}
