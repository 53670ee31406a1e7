using ClientDefine;
using KVX;
using static ClientDefine.StatisticsParseType;
using TaskCount = ClientDefine.Store.TaskCount;

public static partial class GameRule
{
    /// <summary>The hall's tasks and achievements. Actions of the player are reported here, counted and saved.</summary>
    public static partial class Task
    {
        // How a statistic is kept, the first field of its entry in ACHIEVEMENT_TASK.
        private const string OfState = "0";
        private const string OfCount = "1";
        private const string OfHistory = "2";

        private static ResourceManager Records => ResourceManager.Instance;

        private static ClientDefine.Store.Task Record => Records.Task!;

        public static void MakeStatistics(AchievementType type, int num)
        {
            if (!IsRecorded(type, OfCount))
                return;

            var counters = CountersOf(type, MainTask);
            foreach (var counter in counters)
            {
                counter.count = (int)Math.Min(int.MaxValue, (long)counter.count + num);
                Log.Info($"成就数量：{counter.count}");
            }

            _CheckAchievementReach(type);
            if (num > 0 && counters.Count > 0)
                Records.SaveTaskData();
        }

        /// <summary>Records a value of which only the highest counts.</summary>
        public static void MakeMaxStatistics(AchievementType type, int num)
        {
            if (!IsRecorded(type, OfCount))
                return;

            var beaten = CountersOf(type, MainTask).FindAll(counter => counter.count < num);
            beaten.ForEach(counter => counter.count = num);
            _CheckAchievementReach(type);
            if (beaten.Count > 0)
                Records.SaveTaskData();
        }

        /// <param name="num">Is added to the value's count. Below 1 the value is only recorded.</param>
        /// <param name="value">What is recorded, such as the id of a cat, or "3-12" for a cat and its snack.</param>
        public static void MakeHistoryStatistics(AchievementType type, string value, int num)
        {
            if (!IsRecorded(type, OfHistory))
                return;

            var counters = CountersOf(type, DailyTask);
            counters.ForEach(counter => counter.AddHistory(value, num));
            if (value.Length > 0 && counters.Count > 0)
                Records.SaveTaskData();
        }

        /// <summary>Checks the achievements for things that the player owns. To be called when these have changed.</summary>
        public static void CheckAchievementReach_NoCount(AchievementType type)
        {
            if (IsRecorded(type, OfState))
                _CheckAchievementReach(type);
        }

        /// <param name="position">The kind of task, one of <see cref="StatisticsParseType"/>.</param>
        public static AchievementType GetTaskTypeById(string id, int position) =>
            ClientDefine.Constant.ACHIEVEMENT_TASK.Keys.FirstOrDefault(
                type => Field(type, position).Contains(id.Trim()), AchievementType.None);

        /// <summary>One field of a statistic's entry: how it is kept, or the ids of the tasks of one kind that it counts for.</summary>
        private static string[] Field(AchievementType type, int position) =>
            ThisFunction.SplitComma(
                ClientDefine.Constant.ACHIEVEMENT_TASK.GetValueOrDefault(type)?.Split('|').ElementAtOrDefault(position));

        private static bool IsRecorded(AchievementType type, string way)
        {
            if (Records.Task != null)
                return Field(type, StatisticsType).Contains(way);

            Log.Info("MakeStatistics before load task!");
            return false;
        }

        /// <summary>
        /// The counters that a statistic changes, beginning with one kind of task. A level task has no counter until its day has come.
        /// </summary>
        private static List<TaskCount> CountersOf(AchievementType type, int firstKind)
        {
            List<TaskCount> counters = [];
            for (int kind = firstKind; kind <= StatisticsParseType.CatDiary; kind++)
            {
                foreach (string id in Field(type, kind))
                {
                    if (kind == Achievement && Records.AchievementNoStatisticsDicData.Contains(id))
                        continue;

                    if (CounterOf(id, kind) is { } counter)
                        counters.Add(counter);
                    else
                        Log.Warn("no task:" + id);
                }
            }

            return counters;
        }

        private static TaskCount? CounterOf(string id, int kind) => Util.GetListDataById(id, kind switch
        {
            MainTask => Record.mainList,
            DailyTask => Record.dailyList,
            LevelTask => Record.levelList,
            Achievement => Record.achievementList,
            _ => Record.catDiaryList,
        });
    }
}
