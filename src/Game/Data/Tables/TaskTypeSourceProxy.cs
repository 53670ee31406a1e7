using Dialog3D;
using QVFW;

namespace Gloabal;

/// <summary>The table of the types of tasks: which of them begin anew, and when.</summary>
public class TaskTypeSourceProxy : TableProxy<TaskTypeSourceData>
{
    public const string FILE_PATH = @"Dialog\Config\task_type";

    public TaskTypeSourceProxy() : base(FILE_PATH)
    {
        foreach (var row in data.datas)
            resetTypeDic[(TaskType)Cell.Number(row.id)] = row.resetType;
    }

    public Dictionary<TaskType, TaskResetType> resetTypeDic { get; } = [];

    /// <summary>1 for types that count, 2 for those that note different things, 0 for what the player owns.</summary>
    [PublicAPI]
    public int GetClassifyType(int pTaskType)
    {
        string name = ((TaskType)pTaskType).ToString();
        return name.StartsWith("Count_", StringComparison.Ordinal) ? 1
            : name.StartsWith("History_", StringComparison.Ordinal) ? 2
            : 0;
    }

    public bool IsNeedResetBase(int pTaskStyle, int pTaskType) =>
        (TaskStyle)pTaskStyle is TaskStyle.Daily or TaskStyle.TotalConsume
        || resetTypeDic.GetValueOrDefault((TaskType)pTaskType) != TaskResetType.Normal;
}
