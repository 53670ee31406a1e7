using ClientDefine;
using KVX;
using QVFW;

namespace ZodiziHouseScene;

/// <summary>Counts down the hour that the cats are at, and stops at its end.</summary>
public sealed class HangupTimerTool : TimerTool
{
    protected override void UpdateTime()
    {
        if (tickCount < 1) StopTimer();
    }
}

/// <summary>How long the hall's cats have minded the shop since they were last paid.</summary>
public static class IdleTime
{
    public const int Hour = 3600;

    private const int MAX_POWER_NORMAL = 3, MAX_POWER_VIP = 6;

    /// <summary>The hours that count at most.</summary>
    public static int MaxDotCount => ResourceManager.Instance.UserData!.userType == UserType.normal ? MAX_POWER_NORMAL : MAX_POWER_VIP;

    /// <summary>In seconds; -1 when they never began.</summary>
    public static long GetHangupPassedTime() =>
        ResourceManager.Instance.PlayerData!.hungupTimestamp is { Length: > 0 } start ? GameRule.Time.current - Cell.Long(start) : -1;

    /// <summary>The seconds to the next full hour.</summary>
    public static int GetHangupLeftTime() => Hour - (int)(GetHangupPassedTime() % Hour);
}
