using ClientDefine;
using Engine;
using KVX;
using QVFW;
using ZodiziHouseScene;
using static Definition.Store;
using TaskRecord = ClientDefine.Store.Task;

// Changes to the record of tasks when a day begins or a reward is taken. The caller pays stars and coins.
public static partial class ClientDefineFunction
{
    private const int DailyRewardKinds = 5;

    public static TaskOutput? NextMainTask(TaskRecord record)
    {
        record.mainProgress = $"{Cell.Number(record.mainProgress) + 1}";
        record.mainParamCount = GameRule.Task.GetTaskCurrentNumber(record.mainProgress, StatisticsParseType.MainTask);
        Records.SaveTaskData();
        return GameRule.Task.CheckMainTask();
    }

    public static void RandomGenerateDailyTask(TaskRecord record)
    {
        var saves = Records;
        int day = saves.PlayerData!.day_progress;
        var rows = saves.DailyTaskData!.datas.FindAll(row => row.show == 1 && row.level_unlockDay <= day);

        // After the last day there is none left to pass.
        if (day > ClientDefine.Constant.ZODIZI_HOUSE_MAX_DAY)
            rows.RemoveAll(row => row.redirectType == (int)TaskRedirectionType.PlayGame);
        if (rows.Count == 0)
            return;

        int[] drawn = Function.GetRandomNum(2, 0, rows.Count - 1);
        (record.daily1Progress, record.daily1State, record.daily1RewardId) = Begin(drawn[0]);
        (record.daily2Progress, record.daily2State, record.daily2RewardId) = Begin(drawn[1]);
        record.dailyReddot = true;
        record.dailyList.ForEach(counter => counter.Reset());
        record.dailyTimestamp = GameRule.Time.currentStamp;
        saves.SaveTaskData();

        (string, int, string) Begin(int row) => (rows[row].id, TaskOutput.Running, $"{Function.GetRandomNum(1, DailyRewardKinds)}");
    }

    /// <summary>Gives the goods for the first or second task of the day.</summary>
    public static void NextDailyTask(TaskRecord record, int which)
    {
        Log.Info("-- NextDailyTask --");
        Log.Info("task:" + RecordJson.Write(record));
        (which == 1 ? ref record.daily1State : ref record.daily2State) = TaskOutput.Rewarded;
        ResourceManager.GameStore.BuyTemporaryGoods(which == 1 ? record.daily1RewardId : record.daily2RewardId, 1, pAutoSave: true);
        Records.SaveTaskData();
    }

    public static void NextLevelTask(TaskRecord record, string id)
    {
        if (Util.GetListDataById(id, record.levelList) is not { } counter)
        {
            Log.Error("not exist LevelTask");
            return;
        }

        counter.levelState = TaskOutput.Rewarded;
        Records.SaveTaskData();
    }

    /// <summary>
    /// Moves an achievement on to its next level, and returns that level. After the last one that is the last again; null when it is
    /// hidden.
    /// </summary>
    public static AchievementOutput? NextAchievement(TaskRecord record, int type)
    {
        if (Util.GetListDataById(type, record.achievementList) is not { } counter)
        {
            Log.Error("not exist next achievement");
            return null;
        }

        counter.achievementTipProgress = Math.Max(counter.achievementTipProgress, ++counter.achievementProgress);
        Records.SaveTaskData();
        MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_COIN);
        return GameRule.Task.GetAchievementOutput(counter);
    }
}
