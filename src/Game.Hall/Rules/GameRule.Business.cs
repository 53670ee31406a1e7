using ClientDefine;
using KVX;
using QVFW;

/// <summary>How the hall's business goes: days won and lost in a row, and what they bring.</summary>
public static partial class GameRule
{
    public static partial class Business
    {
        private static ClientDefine.Store.Chapter Chapter => ResourceManager.Instance.ChapterData!;

        /// <summary>The number of levels won in a row, or as a negative number, lost in a row.</summary>
        public static int GetFailureTimes() => ResourceManager.Instance.ChapterData?.failureCount ?? 0;

        /// <summary>How often each level was lost before it was passed. The last is the present one.</summary>
        public static List<int> GetFailureTimesAll() => Chapter.failureCountAll;

        /// <summary>Counts a level as lost or passed, for the streak and its achievements.</summary>
        public static void CalculateFailureTimes(bool failed)
        {
            if (LevelCaches.Cheat!.fixedFailureTimes)
                return;

            int streak = Chapter.failureCount = ResourceManager.Instance.DebugConfigData.clear_failure_counter
                ? 0
                : Streak(Chapter.failureCount, !failed);
            if (streak < 0)
            {
                NoteFailures(-streak);
                Task.MakeMaxStatistics(AchievementType.Count_MAX_Game_One_Level_Fail, -streak);
                Task.MakeStatistics(AchievementType.Count_Game_Failure, 1);
            }
            else
            {
                Chapter.failureCountAll.Add(0);
                Task.MakeMaxStatistics(AchievementType.Count_MAX_Game_Success_continuity, streak);
            }

            ClientDefineFunction.Save(Chapter);
            Log.Info("Blist=" + string.Join(' ', Chapter.failureCountAll));
        }

        /// <summary>For developers: sets how often the present level was lost.</summary>
        public static void SetFailureTimes(int times)
        {
            Chapter.failureCount = -times;
            NoteFailures(times);
            ClientDefineFunction.Save(Chapter);
        }

        /// <summary>The shop level that belongs to the player's day, or -1.</summary>
        public static int GetShopLevelByDay() => GetShopLevelByDay(HallPlayer.day_progress);

        public static int GetShopLevelByDay(int day)
        {
            var levels = ResourceManager.Instance.ZodiziShopEditData!.datas;
            if (levels.TakeWhile(row => row.unlockDay <= day).LastOrDefault() is { } reached)
                return reached.level;

            Log.Error("Game day converted to level is error");
            return -1;
        }

        /// <summary>The drink that a level unlocks, or "".</summary>
        public static string GetZodiziIdByLevel(int level) => ResourceManager.Instance.ZodiziMenuEditData!.datas
            .Find(drink => !string.IsNullOrEmpty(drink.unlockBarrier) && Cell.Number(drink.unlockBarrier) == level)?.id ?? "";

        private static void NoteFailures(int times)
        {
            // The list may be missing in a damaged save.
            if (Chapter.failureCountAll.Count == 0)
                Chapter.failureCountAll.Add(0);

            Chapter.failureCountAll[^1] = times;
        }

        // Wins in a row count up from 1, losses down from -1.
        private static int Streak(int streak, bool won) => won ? Math.Max(streak, 0) + 1 : Math.Min(streak, 0) - 1;
    }
}
