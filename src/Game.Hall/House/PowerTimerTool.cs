using ClientDefine;
using Engine;
using KVX;
using QVFW;
using ZodiziHouseScene;

/// <summary>
/// Restores the hall's power, a point every five minutes. The timer also runs during levels, and makes up for the time in which the game
/// was closed. While power is endless it counts nothing.
/// </summary>
public sealed class PowerTimerTool : TimerTool
{
    /// <summary>The seconds until power rises by a point. Also the message that announces a new point.</summary>
    public const int Interval = 300;

    private const int Most = ClientDefine.Constant.ZODIZI_HOUSE_POWER_MAX;

    private static readonly PerWorld<List<CallUpdatePower>> allListeners = new(() => []);

    private CallUpdatePower? mCallUpdatePower;

    private static ResourceManager Records => ResourceManager.Instance;

    /// <param name="time">The seconds to the next point, or a <see cref="UserPowerState"/> below 0. <see cref="PowerInfinateTimerTool"/>
    /// reports the seconds for which power is still endless.</param>
    public delegate void CallUpdatePower(int time);

    public static event CallUpdatePower OnPowerTimerTickHandler_const
    {
        add => allListeners.Value.Add(value);
        remove => allListeners.Value.Remove(value);
    }

    public enum UserPowerState
    {
        /// <summary>
        /// Power is endless. Only <see cref="Infinate"/> is reported; the other two are kept for listeners that compare with them.
        /// </summary>
        Infinate_VIP = -4,
        Infinate_NewUser = -3,
        Infinate = -2,

        /// <summary>Power is full.</summary>
        Normal_Max = -1,

        /// <summary>The seconds to the next point are reported in place of this value.</summary>
        Normal = 0,
    }

    /// <summary>The last value reported to the listener: the seconds to the next point, or one of the states.</summary>
    public int PowerTime { get; private set; }

    /// <summary>For how many seconds power is still endless.</summary>
    public int InfinatePowerTime { get; private set; }

    private static Store.Player Player => Records.PlayerData!;

    // The time up to which power has been given. Later seconds still count for the next points.
    private static string Reference
    {
        get => Records.GameCache!.TimerCacheData!.zodiziHouseTimestamp;
        set
        {
            Records.GameCache!.TimerCacheData!.zodiziHouseTimestamp = value;
            Records.GameCache.SaveTimerCache();
        }
    }

    /// <summary>Sets the listener for the ticks, unless there is one already.</summary>
    public void OnUpdatePower(CallUpdatePower pTick) => mCallUpdatePower ??= pTick;

    public void Start()
    {
        if (Reference.Length == 0)
        {
            Reference = GameRule.Time.currentStamp;
            StartTimer(Interval, thisUpdate: true);
        }
        else
        {
            // The points for the time without a listener are given here. The timer would report a whole interval as one more.
            int left = Math.Min(CheckOfflinePower(), Interval - 1);
            if (!isStarted)
            {
                StartTimer(left, thisUpdate: true);
                return;
            }

            tickCount = left;
            UpdateTime();
        }
    }

    /// <summary>Gives the point for an interval that has just ended, and marks that time as used.</summary>
    public void Credit()
    {
        ClientDefineFunction.AddPower(Player, 1, autosave: true);
        Reference = $"{Math.Min(Cell.Long(Reference) + Interval, GameRule.Time.current)}";
    }

    protected override void UpdateTime()
    {
        var state = UpdatePowerState();
        if (state != UserPowerState.Normal || tickCount < 1)
        {
            // While power is full or endless, time gives no points, and isn't made up for later either. The reference follows while power
            // stays full, as the program may end in the same second in which a level takes some.
            if (state == UserPowerState.Normal_Max
                && (PowerTime != (int)state || GameRule.Time.current - Cell.Long(Reference) >= Interval))
                Reference = GameRule.Time.currentStamp;

            tickCount = Interval;
        }

        if (state == UserPowerState.Normal && PowerTime < 0)
            Reference = GameRule.Time.currentStamp;

        PowerTime = state == UserPowerState.Normal ? tickCount : (int)state;
        mCallUpdatePower?.Invoke(PowerTime);
        var listeners = allListeners.Value;
        for (int i = listeners.Count - 1; i >= 0; i--)
            listeners[i](PowerTime);

        Records.GameCache!.TimerCacheData!.zodiziHouseTime = tickCount;
    }

    protected override void OnPausePassed(int passedTime)
    {
        Log.Info($"-- Power OnPausePassed-- TimerCount:{tickCount}");
        tickCount = CheckOfflinePower();

        // Other countdowns read it before the next second.
        Records.GameCache!.TimerCacheData!.zodiziHouseTime = tickCount;
    }

    /// <summary>Gives the points for the time in which no timer ran, and returns the seconds to the next one.</summary>
    private static int CheckOfflinePower()
    {
        long now = GameRule.Time.current;
        long passed = now - Cell.Long(Reference);
        Log.Info($"--CheckOfflinePower-- currentTime:{now} zodiziHouseTimestamp:{Reference} passedTime:{passed}");

        if (passed < 1)
        {
            Reference = $"{now}";
            return Interval;
        }

        if (passed <= Interval)
            return Interval - (int)passed;

        var (points, rest) = Math.DivRem(passed, Interval);
        if (Player.infinateBeginTimestamp.Length > 0)
            Player.infinateOfflineTimeLength += (int)points * Interval;
        else
            ClientDefineFunction.AddPower(Player, (int)Math.Min(points, Most), autosave: false);

        ClientDefineFunction.Save(Player);
        Reference = $"{now - rest}";
        Log.Info($"leftPassedTime:{rest}");
        return Interval - (int)rest;
    }

    private UserPowerState UpdatePowerState()
    {
        if (Player.infinateBeginTimestamp.Length > 0)
        {
            long used = GameRule.Time.current - Cell.Long(Player.infinateBeginTimestamp);
            if (used >= 0 && used <= Player.infinateTimeLength)
            {
                StayFull(Player.infinateTimeLength - (int)used + 1);
                return UserPowerState.Infinate;
            }

            if (used < 0)
                Log.Error("Error:infinate time  < 0");
            else
                PayEndlessTime();

            InfinatePowerTime = 0;
            EndEndlessTime();
        }

        return Player.power == Most ? UserPowerState.Normal_Max : UserPowerState.Normal;
    }

    private void StayFull(int left)
    {
        InfinatePowerTime = left;
        MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_TIME_POWER_INFINATE, left);
        if (Player.power == Most)
            return;

        Player.power = Most;
        ClientDefineFunction.Save(Player);
    }

    /// <summary>Ends a time of endless power that ran out while the game was closed.</summary>
    public static void SettleEndlessTime()
    {
        PayEndlessTime();
        EndEndlessTime();
    }

    private static void EndEndlessTime()
    {
        Player.ResetInifiate();
        ClientDefineFunction.Save(Player);
    }

    // Sets the power to what it was before the endless time, plus the points that would have come back since.
    private static void PayEndlessTime()
    {
        Log.Info($"infinateTimeLength:{Player.infinateTimeLength} infinateOfflineTimeLength:{Player.infinateOfflineTimeLength}");
        int before = Player.infinateBeforePower;
        int gain = before < Most ? Math.Max(Player.infinateTimeLength, Player.infinateOfflineTimeLength) / Interval : 0;
        Player.power = Math.Min(before + gain, Most);
    }
}

public sealed partial class GameController
{
    public PowerTimerTool PowerTimerTool { get; } = new();
}
