using System.Globalization;
using KVX.Rule;
using QVFW;

namespace Dialog3D;

/// <summary>The festival of a new shop: seven days of tasks, and three more to finish them.</summary>
public class OpenActivityProxy() : FileDataProxy<OpenActivityData>(FILE_PATH)
{
    public const string FILE_PATH = "data/activity_open7Day.json";
    public const int MAX_DAY = 10;

    /// <summary>In seconds. So is <see cref="Time.TIME_ONE_DAY_HOURS"/>, in spite of its name.</summary>
    public const int MAX_TIME = MAX_DAY * Time.TIME_ONE_DAY_HOURS;
    public const int MAX_LABEL = 7;

    private long Begin => Cell.Long(data.timestamp);

    private long End => Time.AddDays(Begin, MAX_DAY);

    /// <summary>The activity begins with the player's first day.</summary>
    public void CheckFirstTime()
    {
        if (data.timestamp.Length == 0)
        {
            data.timestamp = Time.zeroTime.ToString(CultureInfo.InvariantCulture);
            Save();
        }
    }

    /// <summary>
    /// The whole days since the activity began. <paramref name="pTime"/> gives the seconds
    /// that remain of it; below 0 they are taken from the clock.
    /// </summary>
    public int GetPastDay(int pTime)
    {
        int left = Math.Max(0, pTime < 0 ? GetRemainTime() : pTime);
        return Time.DaysBetween(Begin, End - left);
    }

    public int GetDefualtLabel() => Math.Min(GetPastDay(-1) + 1, MAX_LABEL);

    public int GetRemainTime()
    {
        CheckFirstTime();
        return (int)(End - Time.current);
    }

    public void CompleteTask(TaskStyle style, string id)
    {
        if (style == TaskStyle.Open7Day && data.taskList.Find(task => task.id == id) is { } found)
        {
            found.state = TaskState.Received;
            Save();
            SendNotification("Update_Task", style, id);
        }
    }
}
