/*
 * Turns the rows of the task tables and the saved record into the TaskOutput objects that describe
 * the main, daily and level tasks. Each check looks up the row, builds the output with
 * _SetOutputData and adds the current number from the player's counters. For daily and level
 * tasks, _CheckTaskState then moves a running task to completed, in the output and in the record,
 * and the red dot is set and saved. UnlockLevelTask has to run before CheckLevelTask can list a
 * newly due task, since that list is made from the counters in the record. Both a new day's draw
 * and newly unlocked tasks also save what must appear on the yard's ground.
 */
using ClientDefine;
using ClientDefine.Editor;
using KVX;
using static ClientDefine.AchievementReplaceType;
using static ClientDefine.StatisticsParseType;
using TaskCount = ClientDefine.Store.TaskCount;
using TaskOutput = Definition.Store.TaskOutput;

public static partial class GameRule
{
    // The lists of tasks: the main task, two for each day, and those that come on certain game days. Hidden tasks are null, unknown ones
    // have no id.
    public static partial class Task
    {
        public static TaskOutput? CheckMainTask()
        {
            // An empty progress means that no main task was begun yet, so the first one is set; it
            // is not saved here.
            if (string.IsNullOrEmpty(Record.mainProgress))
                Record.mainProgress = "1";
            // Also reached when NextMainTask has counted past the last row of the table.
            if (Util.GetListDataById(Record.mainProgress, Records.MainTaskData?.datas) is not { } row)
                return new();

            var task = _SetOutputData(row, AchievementType.None);
            // For such a row, mainParamCount holds the count from when NextMainTask began the
            // task, and only what came later is shown: 40 at the beginning and 43 now give 3.
            // Other rows show the whole count.
            bool countsFromItsBeginning = row.type == 1;
            task.currentNum = GetTaskCurrentNumber(row.id, MainTask) - (countsFromItsBeginning ? Record.mainParamCount : 0);
            return row.show == 0 ? null : task;
        }

        /// <summary>The two tasks of the day. A new day draws others, and rewards that nobody has taken are gone.</summary>
        public static TaskOutput?[] CheckDailyTask()
        {
            // Asked once and kept, because drawing new tasks stamps the record with the current
            // time, after which the same question would be answered with no.
            bool isNewDay = Time.IsNewDay(Record.dailyTimestamp);
            if (isNewDay)
                ClientDefineFunction.RandomGenerateDailyTask(Record);

            TaskOutput?[] tasks =
            [
                DailyOutput(Record.daily1Progress, Record.daily1RewardId, ref Record.daily1State),
                DailyOutput(Record.daily2Progress, Record.daily2RewardId, ref Record.daily2State),
            ];
            // With nothing to show for the day, the red dot must not stay lit.
            if (tasks.All(task => string.IsNullOrEmpty(task?.id)))
            {
                Record.dailyReddot = false;
                Records.SaveTaskData();
            }

            if (isNewDay)
            {
                // Hidden tasks are null and drop out here; the others ask for as many things as
                // they need.
                var wishes = tasks.OfType<TaskOutput>().Select(task => (_DailyTask_Special_GroundProduct(task.id), task.needNum));
                _Special_GroundProduct_Compose(wishes);
            }

            return tasks;
        }

        /// <summary>Starts the level tasks whose day has come.</summary>
        public static void UnlockLevelTask()
        {
            int day = Common.Day.GetNextDay();
            // A task that already has a counter is left out, so repeated calls neither reset its
            // progress nor light the red dot again.
            var due = Records.LevelTaskData!.datas.FindAll(row => row.level_unlockDay <= day && CounterOf(row.id, LevelTask) == null);
            if (due.Count == 0)
                return;

            // From here on CounterOf finds these tasks, so their statistics are counted.
            due.ForEach(row => Record.AddTaskData(row.id, ref Record.levelList));
            _Special_GroundProduct_Compose(due.Select(row => (_LevelTask_Special_GroundProduct(row.id), 1)));
            Record.levelReddot = true;
            Records.SaveTaskData();
        }

        public static List<TaskOutput> CheckLevelTask()
        {
            List<TaskOutput> tasks = [];
            bool isNews = false;
            foreach (var counter in Record.levelList)
            {
                var row = Util.GetListDataById(counter.id, Records.LevelTaskData?.datas);
                // A counter whose row is gone from the table is logged and skipped, while a hidden
                // task is skipped silently.
                if (row == null)
                    Log.Error("leveltask not exist:" + counter.id);
                if (row == null || row.show == 0)
                    continue;

                tasks.Add(LevelOutput(row, counter));
                // The operator |= evaluates its right side even when isNews is already true. A
                // short-circuiting || would leave the later tasks without their state update.
                isNews |= _CheckTaskState(tasks[^1], ref counter.levelState);
            }

            // Without news the red dot stays as it is, so an earlier one is not lost; only an
            // empty list turns it off.
            if (isNews || Record.levelList.Count == 0)
            {
                Record.levelReddot = isNews;
                Records.SaveTaskData();
            }

            return tasks;
        }

        /// <param name="kind">Main or daily, as in <see cref="StatisticsParseType"/>.</param>
        public static int GetTaskCurrentNumber(string id, int kind) =>
            GetTaskCurrentValueByType(GetTaskTypeById(id, kind), CounterOf(id, kind), "");

        /// <summary>
        /// The state is passed by reference so that one method can update either of the day's two
        /// state fields in the record.
        /// </summary>
        private static TaskOutput? DailyOutput(string id, string rewardId, ref int state)
        {
            if (Util.GetListDataById(id, Records.DailyTaskData?.datas) is not { } row)
                return new();

            var task = _SetOutputData(row, AchievementType.None);
            // Replaces the stars from the row: a daily task gives one piece of the goods in
            // dailyRewardId.
            task.reward = 1;
            task.dailyRewardId = rewardId;
            task.currentNum = GetTaskCurrentNumber(id, DailyTask);
            if (_CheckTaskState(task, ref state))
            {
                Record.dailyReddot = true;
                Records.SaveTaskData();
            }

            return row.show == 0 ? null : task;
        }

        /// <summary>
        /// Unlike main and daily tasks, a level task passes param1 on as text, since some types
        /// compare it with the id of a thing: a param1 of 7 looks for "7".
        /// </summary>
        private static TaskOutput LevelOutput(TaskProperty row, TaskCount counter)
        {
            var type = GetTaskTypeById(row.id, LevelTask);
            var task = _SetOutputData(row, type);
            task.currentNum = GetTaskCurrentValueByType(type, counter, $"{row.param1}");
            return task;
        }

        /// <summary>
        /// The placeholder Name in the content decides what param1 means. With it, param1 is the id
        /// of a thing and one is needed; without it, param1 is the number needed.
        /// </summary>
        private static TaskOutput _SetOutputData(TaskProperty row, AchievementType type) => new()
        {
            id = row.id,
            iconType = row.iconType,
            reward = row.rewardStar,
            redirectType = (TaskRedirectionType)row.redirectType,
            thing = row.content.Contains(Name) ? $"{row.param1}" : "",
            needNum = _GetTaskNeedNumber(row),
            content = _CompleteTaskDiscription(row.content, row.param1, type),
        };

        /// <summary>How many are needed; what is named is needed once.</summary>
        private static int _GetTaskNeedNumber(TaskProperty row) => row.content.Contains(Name) ? 1 : row.param1;

        /// <summary>Updates a task's state. Returns whether it has just been completed.</summary>
        private static bool _CheckTaskState(TaskOutput task, ref int state)
        {
            // True only on the step from running to completed, so each completion is news once: 5
            // of 5 returns true, and the next call false. A rewarded task is never set back. A
            // need of 0 does not complete a task, although any count would reach it.
            bool isNews = state == TaskOutput.Running && task.needNum > 0 && task.currentNum >= task.needNum;
            task.state = state = isNews ? TaskOutput.Completed : state;
            return isNews;
        }

        /// <summary>
        /// When NameOf returns null, the placeholder is put back and the text stays as it was.
        /// </summary>
        private static string _CompleteTaskDiscription(string content, int number, AchievementType type) =>
            content.Contains(Name) ? content.Replace(Name, NameOf(number, type) ?? Name) : content.Replace(Number, $"{number}");

        /// <summary>
        /// The type decides which table the id belongs to, as the same number can stand for
        /// different things. An unknown grade gives an empty name, which removes the placeholder; a
        /// type without a case logs a warning and gives null.
        /// </summary>
        private static string? NameOf(int id, AchievementType type)
        {
            switch (type)
            {
                case AchievementType.MasterChallenge_Grade:
                    return ClientDefine.Constant.MASTER_CHALLENGE_GRADE_NAME.GetValueOrDefault((MasterChallengeGrade)id, "");
                case AchievementType.Count_Use_Cat_Translator
                    or AchievementType.Yard_Owned_CatHouse_And_Put or AchievementType.Owned_Cat_SpecialToy:
                    return Util.GetListDataById(id, Records.CatSpecialToyEditData?.datas)?.name;
                case AchievementType.Zodizi_Unlocked:
                    return Util.GetListDataById(id, Records.ZodiziMenuEditData?.datas)?.name;
                case AchievementType.Owned_Cat_Appointed:
                    return Cat.GetCatName($"{id}");
                case AchievementType.Yard_Owned_Toy_And_Put:
                    return Util.GetListDataById(id, Records.CatToyEditData?.datas)?.name;
                default:
                    Log.Warn("type fll in error");
                    return null;
            }
        }

        /// <summary>What has to lie on the yard's ground for a daily task.</summary>
        private static GroundProductType _DailyTask_Special_GroundProduct(string id) =>
            (GroundProductType)(Array.IndexOf(ClientDefine.Constant.GroundProduct_ForceAppare_Task[DailyTask], id) + 1);

        /// <summary>The same for a level task.</summary>
        private static GroundProductType _LevelTask_Special_GroundProduct(string id) => id switch
        {
            "13" => GroundProductType.mushroom,
            "6" => (GroundProductType)Function.GetRandomNum((int)GroundProductType.earthworm, (int)GroundProductType.locust),
            _ => GroundProductType.none,
        };

        /// <summary>Saves which things have to appear on the yard's ground, so that no task depends on luck.</summary>
        private static void _Special_GroundProduct_Compose(IEnumerable<(GroundProductType Product, int Count)> wishes)
        {
            // Written as product,count pairs split by semicolons: two of product 3 and one of
            // product 5 give "3,2;5,1". The text replaces the former one as a whole.
            string wanted = string.Join(';', wishes.Where(wish => wish.Product != GroundProductType.none)
                .Select(wish => $"{(int)wish.Product},{wish.Count}"));
            // Equal text needs no write to the save.
            if (Records.PlayerCatData4!.forceAppearGroundProduct == wanted)
                return;

            Records.PlayerCatData4.forceAppearGroundProduct = wanted;
            Records.SavePlayerCat4Data();
        }
    }
}
