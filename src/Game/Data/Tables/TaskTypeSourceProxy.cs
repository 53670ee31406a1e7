using Dialog3D;
using QVFW;

namespace Gloabal;

/// <summary>The table of the types of tasks: which of them begin anew, and when.</summary>
public partial class TaskTypeSourceProxy : TableProxy<TaskTypeSourceData>
{
    public const string FILE_PATH = @"Dialog\Config\task_type";

    public TaskTypeSourceProxy() : base(FILE_PATH)
    {
        foreach (var row in data.datas)
            resetTypeDic[(TaskType)Cell.Number(row.id)] = row.resetType;
    }

    public Dictionary<TaskType, TaskResetType> resetTypeDic { get; } = [];

    public bool IsNeedResetBase(int pTaskStyle, int pTaskType) =>
        (TaskStyle)pTaskStyle is TaskStyle.Daily or TaskStyle.TotalConsume
        || resetTypeDic.GetValueOrDefault((TaskType)pTaskType) != TaskResetType.Normal;
}
