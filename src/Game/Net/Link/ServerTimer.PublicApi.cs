/*
 * Runs a one-second timer that counts TickTime up, tells OnTick, and corrects the count from the
 * link's server. StartTimer resets the count and renews the timestamp in the phone data; StopTimer
 * ends the ticking and may be called repeatedly.
 */
using KVX;

public sealed partial class ServerTimer
{
    /// <summary>
    /// Tested before the count goes up, so the first request goes out on the first tick, at 0, and
    /// the next at 60.
    /// </summary>
    private const int SyncEvery = 60;
    private uint task;

    [PublicAPI]
    public void StartTimer()
    {
        // A second start would otherwise leave the old timer running and count double.
        StopTimer();
        TickTime = 0;
        Time = new() { timestamp = "" };
        task = TimeTaskManager.AddTimer(1000, 1000, UpdateTime);
        KeepLatestTime();
    }

    [PublicAPI]
    public void StopTimer()
    {
        if (task != 0)
        {
            TimeTaskManager.DeleteTimer(task);
            task = 0;
        }
    }

    [PublicAPI]
    private static void KeepLatestTime()
    {
        var records = ResourceManager.Instance;
        records.LoadPhoneData();
        long now = TimeUtil.GetTimeStampNow();
        // A later timestamp is kept, so a clock set back doesn't lower it; an unreadable one is
        // replaced.
        if (records.PhoneData is { } phone && (!long.TryParse(phone.timestamp, out long known) || known < now))
        {
            phone.timestamp = TimeUtil.GetTimeStamp();
            records.SavePhoneData();
        }
    }

    [PublicAPI]
    private void UpdateTime()
    {
        if (TickTime % SyncEvery == 0)
            SyncServerTime();

        OnTick?.Invoke(++TickTime);
    }

    [PublicAPI]
    private void SyncServerTime() => HttpManager.Instance.SendRequest_SyncServerTime<NetEntity.TickTimeBean>(Time, reply =>
    {
        // Time holds the count of the last sync, to which the reply is added: 120 and a reply of
        // 60 give 180, whatever was counted locally since. Without a reply the local count runs
        // on.
        TickTime = Time.tickTime + reply.tickTime;
        Time = new() { timestamp = reply.timestamp, tickTime = (int)TickTime };
    }, null, null);
}
