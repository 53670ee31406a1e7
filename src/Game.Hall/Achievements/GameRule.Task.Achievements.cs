using ClientDefine;
using ClientDefine.Editor;
using Definition;
using KVX;
using QVFW;
using AchievementOutput = Definition.Store.AchievementOutput;
using TaskCount = ClientDefine.Store.TaskCount;

public static partial class GameRule
{
    // Achievements. Each has several levels; its counter records how many of them were paid, and how many were announced.
    public static partial class Task
    {
        // Values of the column "show". Some achievements can't be reached any more, but players who have them keep them.
        private const int Hidden = 0, OnlyOnceReached = 2;

        public static List<AchievementOutput> CheckAchievement() =>
            [.. Record.achievementList.Select(GetAchievementOutput).OfType<AchievementOutput>()];

        public static AchievementOutput? GetAchievementOutput(string id) =>
            CounterOf(id, StatisticsParseType.Achievement) is { } counter ? GetAchievementOutput(counter) : null;

        /// <summary>The first level whose reward isn't taken yet, or else the last level; null when it is hidden.</summary>
        public static AchievementOutput? GetAchievementOutput(TaskCount counter)
        {
            var levels = LevelsOf(counter);
            if (levels.Count == 0)
                Log.Warn("GetAchievementOutput:unknow id");
            if (OutputAt(Math.Min(counter.achievementProgress, levels.Count - 1), counter) is not { } output)
                return null;

            output.isAllComplete = counter.achievementProgress >= levels.Count;
            return output;
        }

        private static List<AchievementProperty> LevelsOf(TaskCount counter) =>
            Records.AchievementDicData.GetValueOrDefault(Cell.Number(counter.id)) ?? [];

        private static AchievementOutput? OutputAt(int index, TaskCount counter)
        {
            var levels = LevelsOf(counter);
            if (levels.ElementAtOrDefault(index) is not { show: not Hidden } level)
                return null;

            var output = new AchievementOutput
            {
                type = (AchievementType)level.type,
                id = level.id,
                name = level.name,
                description = level.CompleteDescription(),
                needNum = level.param1,
                currentNum = GetTaskCurrentValueByType((AchievementType)level.type, counter, level.description),
                reward = level.rewardCoin,
                isTheLast = index == levels.Count - 1,
            };
            return level.show == OnlyOnceReached && output.currentNum < output.needNum ? null : output;
        }

        private static void _CheckAchievementReach(AchievementType type)
        {
            var reached = Field(type, StatisticsParseType.Achievement).SelectMany(_GetTipAchievementOutput).ToList();
            var news = reached.FindAll(level => !Record.achievementReachAwardList.Contains(level.id));
            Record.achievementReachAwardList.AddRange(news.Select(level => level.id));
            Global.g_achievementReachAwardList.AddRange(news);
            if (reached.Count > 0)
                Records.SaveTaskData();
            if (news.Count > 0)
                Broadcast.Send(BroadcastMessage.MSG_KEY_ACHIEVEMENT_REACH_TIP);
        }

        /// <summary>Finds the levels that are reached and weren't announced yet, and marks them as announced.</summary>
        private static IEnumerable<AchievementOutput> _GetTipAchievementOutput(string id)
        {
            if (CounterOf(id, StatisticsParseType.Achievement) is not { } counter)
                yield break;

            while (OutputAt(counter.achievementTipProgress, counter) is { } level && level.currentNum >= level.needNum)
            {
                counter.achievementTipProgress++;
                yield return level;
            }
        }
    }
}
