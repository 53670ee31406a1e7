using System.Globalization;
using Dialog3D;
using Engine;
using Gloabal;
using QVFW;

namespace KVX.Rule;

/// <summary>
/// Makes the rows that the task lists show, of a row of the table and what the player has of that task. What it asks for stands in two
/// parameters of the table. Its text calls param1 X, which mostly is how much, and param2 Y, which is of what, or of which level:
/// <code>
/// "4"        param1: so many, or so many times. param2: the least level or number of stars
/// "2,8,5"    either: certain goods, by the mark 2, their kind and their id
/// </code>
/// </summary>
public static partial class Task
{
    private const string GoodsMark = "2";

    private static WaiterSourceDataProxy WaiterTable => ProxyCollection.waiterSourceProxy;
    private static CustomerSourceDataProxy CustomerTable => ProxyCollection.customerSourceProxy;

    /// <summary>
    /// Draws what a task gives, once and before it is first shown. Returns whether it did, so that the caller saves it.
    /// </summary>
    internal static bool SettleRewards(TaskProperty row, TaskOwnedInfo owned)
    {
        if (owned.rewards.Count > 0 || row.reward.Length == 0)
            return false;

        owned.rewards = ParseRewards(row.reward);
        return true;
    }

    internal static TaskOutput RowOf(TaskStyle style, TaskProperty row, TaskOwnedInfo owned)
    {
        var value = GetTaskValue(style, row, owned);
        return new TaskOutput
        {
            taskStyle = style,
            taskType = row.type,
            id = row.id,
            description = row.description,
            thanks = row.thanks,
            content = row.alias.Length > 0 ? row.alias : Fill(row),
            needNum = value.needNum,
            currentNum = value.currentNum,
            state = StateOf(owned, value),
            redirectInfo = RedirectOf(style, row, owned),
            unlockShopLevel = row.unlockShopLevel,
            extraType = row.extraType,
            rewards = [.. owned.rewards.Select(Copy)],
        };
    }

    /// <summary>Puts the parameters in place of "X" and "Y", all at once: the name of a cat may have these letters, too.</summary>
    private static string Fill(TaskProperty row) => string.Concat(row.content.Select(letter => letter switch
    {
        'X' => NameOf(row.param1),
        'Y' => NameOf(row.param2),
        _ => letter.ToString(),
    }));

    /// <summary>The player looks for a cat by the name that they have given it.</summary>
    private static string NameOf(string param) => ThisFunction.SplitComma(param) switch
    {
        [GoodsMark, var type, var id, ..] when Cell.Number(type) == (int)GoodsBigType.Cat => ProxyCollection.bagProxy.NameOfCat(id) ?? "",
        [GoodsMark, var type, var id, ..] => global::Gloabal.Rule.GetGoodsDetailInfo(Cell.Number(type), id).name,
        _ => TaskTable.GetParamValue(param),
    };

    private static TaskState StateOf(TaskOwnedInfo owned, TaskValueOutput value) =>
        owned.state == TaskState.Received ? TaskState.Received
        : value.needNum >= 1 && value.currentNum >= value.needNum ? TaskState.Completed
        : TaskState.None;

    private static RedirectInfo RedirectOf(TaskStyle style, TaskProperty row, TaskOwnedInfo owned)
    {
        bool isWay = int.TryParse(row.redirectType.Split('#')[0], CultureInfo.InvariantCulture, out _);
        if (!isWay)
        {
            string fault = row.redirectType.Length == 0 ? " is empty" : row.redirectType;
            Log.Error($"TaskStyle:{style} |  id:{row.id} | type:{row.type} | redirectType:{fault}");
            return new RedirectInfo();
        }

        // Whoever has emptied the pond already looks for the flower box.
        bool isHalfHarvested = row.type == (int)TaskType.History_Harvest && IsPondHarvested(owned);
        return isHalfHarvested ? new RedirectInfo(RedirectionType.Yard_FlowerBox) : ParseRedirect(row.redirectType);
    }

    /// <summary>Parses where a task leads: a kind and perhaps places, as in "6#3,4".</summary>
    public static RedirectInfo ParseRedirect(string redirectType)
    {
        string[] parts = ThisFunction.SplitTrim(redirectType, '#');
        return new RedirectInfo((RedirectionType)Cell.NumberAt(parts, 0))
        {
            placeType = parts.Length > 1 ? [.. ThisFunction.SplitComma(parts[1]).Select(Cell.Number)] : [],
        };
    }

    private static BigRewardOutput Copy(BigRewardOutput reward) =>
        new() { type = reward.type, id = reward.id, num = reward.num, orgInfo = reward.orgInfo };

    /// <summary>Shows a completed task with full progress, whatever the counter says now.</summary>
    private static void FillUp(TaskOutput task)
    {
        if (task.state != TaskState.None)
            task.currentNum = task.needNum;
    }

    /// <summary>Parses the person or cat of a main task: "6,2" is the second cat.</summary>
    public static MainTaskHeadOutput ParseHeadSprite(string sprite)
    {
        var head = new MainTaskHeadOutput();
        if (ThisFunction.SplitComma(sprite) is not [var type, var id])
            return head;

        head.type = (GoodsBigType)Cell.Number(type);
        head.id = id;
        var waiter = head.type == GoodsBigType.Waiter ? WaiterTable.GetData(id) : null;
        head.waiterType = waiter?.waiterType ?? head.waiterType;
        head.name = head.type switch
        {
            GoodsBigType.Cat => ProxyCollection.bagProxy.NameOfCat(id),
            GoodsBigType.Customer => CustomerTable.GetData(id)?.name,
            _ => waiter?.name,
        } ?? "";
        return head;
    }

    /// <summary>Sorts completed tasks first and received ones last.</summary>
    public static void SortList(List<TaskOutput> tasks) =>
        tasks.Sort((a, b) => (OrderOf(a), Cell.Number(a.id)).CompareTo((OrderOf(b), Cell.Number(b.id))));

    private static int OrderOf(TaskOutput task) => task.state switch { TaskState.Completed => 0, TaskState.None => 1, _ => 2 };

    /// <summary>What a shown task asks for: the dish or the furniture that it names, otherwise the picture of its kind.</summary>
    public static Picture? PictureOf(TaskOutput task)
    {
        bool isForPlace = (TaskType)task.taskType is TaskType.History_Reset_PutFurniturePlace_DeskAndChair
            or TaskType.History_Reset_PutFurniturePlace_WithoutDeskAndChair;
        if (isForPlace && task.redirectInfo.placeType is [var place] && global::Gloabal.Rule.LoadPlaceTaskSprite(place) is { } furniture)
            return furniture;

        string subject = task.taskStyle == TaskStyle.Shop ? TaskTable.GetShopTask(task.id)?.param2 ?? "" : "";
        return ThisFunction.SplitComma(subject) is [GoodsMark, var type, var id, ..]
            ? global::Gloabal.Rule.LoadGoodsSpriteById((GoodsBigType)Cell.Number(type), id)
            : global::Gloabal.Rule.LoadTaskSprite(task.taskType);
    }

    /// <summary>The player's cat that a shown task wants to see dressed. Null when any cat will do, or that one has yet to come.</summary>
    public static string? CatToDress(TaskOutput task)
    {
        bool isAboutClothes = task is { taskStyle: TaskStyle.Shop, taskType: (int)TaskType.Owned_Cat_DressClothes };
        return isAboutClothes ? Bag.ownedCat.GetData(TaskTable.GetParamValue(TaskTable.GetShopTask(task.id)?.param1))?.id : null;
    }

    /// <summary>The level that a shown task wants some cats, dishes or members of staff to have.</summary>
    public static int LevelAskedFor(TaskOutput task)
    {
        var rows = task.taskStyle switch
        {
            TaskStyle.Shop => ShopRows,
            TaskStyle.Open7Day => ProxyCollection.task7DaySourceProxy.data.open7Day,
            _ => TaskTable.data.daily,
        };
        return Cell.Number(rows.Find(row => row.id == task.id)?.param2 ?? "");
    }
}
