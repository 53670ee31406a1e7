/*
 * Start derives the seconds left from the player's stored begin timestamp, and UpdateTime hands
 * the count to the callback. After a pause the clock is read again.
 */
using KVX;
using QVFW;

/// <summary>Counts down two hours of endless power.</summary>
public sealed class PowerInfinateTimerTool : TimerTool
{
    // A second more than the two hours.
    private const int Length = 7201;

    private PowerTimerTool.CallUpdatePower? mCallUpdatePower;

    /// <summary>
    /// 100 seconds used leave 7101; a begin time ahead of the clock gives 0.
    /// </summary>
    private static int Left => GetUsedInfinateTime() is >= 0 and var used ? Length - used : 0;

    public static int GetUsedInfinateTime() =>
        (int)(GameRule.Time.current - Cell.Long(ResourceManager.Instance.PlayerData!.infinateBeginTimestamp));

    public void Start(PowerTimerTool.CallUpdatePower pTick)
    {
        // A running timer keeps its first callback.
        if (isStarted)
            return;

        mCallUpdatePower = pTick;
        StartTimer(Left, thisUpdate: true);
    }

    protected override void UpdateTime() => mCallUpdatePower?.Invoke(tickCount);

    protected override void OnPausePassed(int passedTime)
    {
        Log.Info($"-- InfinatePower OnPausePassed-- TimerCount:{tickCount}");
        tickCount = Left;
    }
}
