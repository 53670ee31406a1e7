namespace Gloabal;

public partial class TaskTypeSourceProxy
{
    /// <summary>1 for types that count, 2 for those that note different things, 0 for what the player owns.</summary>
    [PublicAPI]
    public int GetClassifyType(int pTaskType)
    {
        string name = ((TaskType)pTaskType).ToString();
        return name.StartsWith("Count_", StringComparison.Ordinal) ? 1
            : name.StartsWith("History_", StringComparison.Ordinal) ? 2
            : 0;
    }
}
