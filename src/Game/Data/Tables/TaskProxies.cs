using QVFW;

namespace Gloabal;

/// <summary>The tables of tasks and their boxes, each with the questions that are asked of it.</summary>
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

/// <summary>The steps of <see cref="Dialog3D.TotalConsumeProxy"/>, which counts diamonds.</summary>
public class TotalConsumeSourceProxy() : TableProxy<TotalConsumeSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Dialog\Config\totalConsume";
}

/// <summary>The steps of <see cref="Dialog3D.TotalConsumeProxy2"/>, which counts money.</summary>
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
