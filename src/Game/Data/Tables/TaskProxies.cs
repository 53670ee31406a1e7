using QVFW;

namespace Gloabal;

public class TaskSourceProxy : BaseProxy
{
    private readonly RowIndex<string, TaskProperty> shopById = new(row => row.id);

    public TaskSourceProxy()
    {
        var tasks = new TaskSourceData
        {
            shop = ReadTable<TaskProperty>(@"Dialog\Config\task_main"),
            daily = ReadTable<TaskProperty>(@"Dialog\Config\task_daily"),
        };
        tasks.shop.Sort();
        tasks.daily.Sort();
        Data = tasks;
    }

    /// <summary>The tables are read when the proxy is made, so nothing is left to do.</summary>
    public void Init() { }

    public TaskSourceData data => (TaskSourceData)Data!;

    public TaskProperty? GetShopTask(string id) => shopById.Find(data.shop, id);

    /// <summary>The entry of a parameter list that counts: the last.</summary>
    public string GetParamValue(string? param) => ThisFunction.SplitComma(param).LastOrDefault("");
}

public class TaskTypeSourceProxy : TableProxy<TaskTypeSourceData>
{
    public const string FILE_PATH = @"Dialog\Config\task_type";

    public TaskTypeSourceProxy() : base(FILE_PATH)
    {
        foreach (var row in data!.datas)
        {
            resetTypeDic[(TaskType)Cell.Number(row.id)] = row.resetType;
        }
    }

    public Dictionary<TaskType, TaskResetType> resetTypeDic { get; } = [];

    /// <summary>1 for types that count, 2 for those that note different things, 0 for what the player owns.</summary>
    public int GetClassifyType(int pTaskType)
    {
        string name = ((TaskType)pTaskType).ToString();
        return name.StartsWith("Count_", StringComparison.Ordinal) ? 1 : name.StartsWith("History_", StringComparison.Ordinal) ? 2 : 0;
    }

    public bool IsNeedResetBase(int pTaskStyle, int pTaskType) =>
        pTaskStyle is 1 or 3 || resetTypeDic.GetValueOrDefault((TaskType)pTaskType) != TaskResetType.Normal;
}

public class DailyTaskBoxRewardSourceProxy() : TableProxy<DailyTaskBoxRewardSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Dialog\Config\task_daily_BoxReward";

    private readonly RowIndex<int, DailyTaskBoxRewardSourceData> byPoints = new(row => row.Requireds);

    public string GetRewardSource(int point) => byPoints.Find(data?.datas, point)?.reward ?? "";
}

public class Open7DayTaskSourceProxy : BaseProxy
{
    public Open7DayTaskSourceProxy() => Data = new Open7DayTaskSourceData
    {
        open7Day = ReadTable<TaskProperty>(@"Dialog\Config\open7day"),
        bigRewards = ReadTable<Open7DayBigData>(@"Dialog\Config\open7day_big"),
    };

    public Open7DayTaskSourceData data => (Open7DayTaskSourceData)Data!;
}

public class TotalConsumeSourceProxy() : TableProxy<TotalConsumeSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Dialog\Config\totalConsume";
}

public class TotalConsumeSourceProxy2() : TableProxy<TotalConsumeSourceData2>(FILE_PATH)
{
    public const string FILE_PATH = @"Dialog\Config\totalConsume2";
}

public class SignInSourceDataProxy() : RowTableProxy<SignInSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\SignInSource";
}

public class LoveActivityGiftDataProxy() : RowTableProxy<LoveActivityGiftData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\LoveActivityGiftSource";
}

public class TakeoutActivityGiftSourceDataProxy() : RowTableProxy<TakeoutActivityGiftSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\TakeoutActivityGiftSource";
}

public class ActivitystoreSourceDataProxy() : RowTableProxy<ActivitystoreSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\Activitystore";
}
