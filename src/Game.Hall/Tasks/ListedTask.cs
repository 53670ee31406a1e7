/*
 * Pairs a task with its type and place, and derives from them the picture and reward that a row
 * draws. Both are worked out at each read, since a row may put the next main task into Task.
 */
using ClientDefine;
using Engine;
using KVX;
using static Definition.Store;

namespace Review;

/// <param name="type">As in <see cref="StatisticsParseType"/>.</param>
/// <param name="index">Its place among those of its type, from 1.</param>
internal sealed class ListedTask(TaskOutput task, int type, int index)
{
    public TaskOutput Task { get; set; } = task;

    public int Type => type;

    public int Index => index;

    public bool IsDaily => Type == StatisticsParseType.DailyTask;

    public Picture? Picture
    {
        get
        {
            // Task 7 is looked up as 7 if main, D7 if daily and M7 if of a level.
            string mark = Type switch { StatisticsParseType.MainTask => "", StatisticsParseType.DailyTask => "D", _ => "M" };
            string icon = ClientDefine.Constant.TASK_IMAGE_ID.GetValueOrDefault(mark + Task.id, "");
            return mark == "M" ? ResourceManager.GameStore.LoadNewTaskPicture(icon) : ResourceManager.GameStore.LoadTaskPicture(icon);
        }
    }

    public Reward Reward => new(IsDaily ? Ware.Goods : Ware.Star, Task.dailyRewardId, Task.reward);
}
