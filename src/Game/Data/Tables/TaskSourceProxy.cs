using QVFW;

namespace Gloabal;

/// <summary>The tables of the tasks.</summary>
public partial class TaskSourceProxy : BaseProxy
{
    private readonly RowIndex<string, TaskProperty> shopById = new(row => row.id);

    public TaskSourceProxy()
    {
        var tasks = new TaskSourceData
        {
            shop = ReadTable<TaskProperty>(@"Dialog\Config\task_main"),
            daily = ReadTable<TaskProperty>(@"Dialog\Config\task_daily"),
        };

        // Saves know the main tasks by their ids, so an update moves them within their level by their turn.
        tasks.shop = [.. tasks.shop.OrderBy(row => row.unlockShopLevel).ThenBy(row => row.turn > 0 ? row.turn : Cell.Number(row.id))];
        tasks.daily.Sort();
        Data = tasks;
    }

    public TaskSourceData data => (TaskSourceData)Data!;

    public TaskProperty? GetShopTask(string id) => shopById.Find(data.shop, id);

    /// <summary>The entry of a parameter list that counts: the last.</summary>
    public string GetParamValue(string? param) => ThisFunction.SplitComma(param).LastOrDefault("");
}
