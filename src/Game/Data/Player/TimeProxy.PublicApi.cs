namespace Gloabal;

public partial class TimeProxy
{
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
}
