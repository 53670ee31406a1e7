using TaskRecord = ClientDefine.Store.Task;

public static partial class ClientDefineFunction
{
    /// <summary>Only saves the record: the day's tasks stay until the next day.</summary>
    [PublicAPI]
    public static void ClearDailyTask(TaskRecord record) => Records.SaveTaskData();
}
