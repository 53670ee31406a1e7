using QVFW;

namespace Gloabal;

[Serializable]
public class TimeData
{
    public List<OnlineTimeCount> onlineCountList = [];

    /// <summary>When the server was last asked whether today is a holiday, and its answer. The hall keeps them in its own record.</summary>
    public string holidayTimestamp = "0";
    public bool isHoliday;
}

/// <summary>Counts the time that the player has spent in the game.</summary>
public class TimeProxy() : FileDataProxy<TimeData>(FILE_PATH)
{
    public const string FILE_PATH = "data/Time3D.json";

    /// <param name="clear">Whether a counter that is there begins anew.</param>
    [PublicAPI]
    public void AddOnlineTimeStatistics(string timestamp, bool clear, bool autosave)
    {
        if (Find(timestamp) is not { } counter)
            data.onlineCountList.Add(new OnlineTimeCount { timestamp = timestamp });
        else if (clear)
            counter.count = 0;
        else
            return;

        SaveIf(autosave);
    }

    [PublicAPI]
    public void DeleteOnlineTimeStatistics(string timestamp, bool autosave)
    {
        if (Find(timestamp) is { } counter)
        {
            data.onlineCountList.Remove(counter);
            SaveIf(autosave);
        }
    }

    [PublicAPI]
    public float GetOnlineTimeStatistics(string timestamp) => Find(timestamp)?.count ?? 0;

    private OnlineTimeCount? Find(string timestamp) => data?.onlineCountList.Find(counter => counter.timestamp == timestamp);
}
