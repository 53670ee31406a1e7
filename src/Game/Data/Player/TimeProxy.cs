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
public partial class TimeProxy() : FileDataProxy<TimeData>(FILE_PATH)
{
    public const string FILE_PATH = "data/Time3D.json";

    private OnlineTimeCount? Find(string timestamp) => data?.onlineCountList.Find(counter => counter.timestamp == timestamp);
}
