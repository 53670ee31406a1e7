using ClientDefine;
using Engine;
using KVX;
using QVFW;
using ZodiziHouseScene;

/// <summary>
/// Brings the hall's power back, a point every five minutes. It runs on while a level is played, and makes up for the time in which
/// the game was closed. While power is endless it counts nothing.
/// </summary>
public sealed class PowerTimerTool : TimerTool
{
    /// <summary>The seconds that a point of power takes, and the message that announces a new one.</summary>
    public const int Interval = 300;

    private const int Most = ClientDefine.Constant.ZODIZI_HOUSE_POWER_MAX;
    private const int LongestEndless = 43200;

    private static readonly PerWorld<List<CallUpdatePower>> Listeners = new(() => []);

    private CallUpdatePower? mCallUpdatePower;

    public delegate void CallUpdatePower(int time);

    public static event CallUpdatePower OnPowerTimerTickHandler_const
    {
        add => Listeners.Value.Add(value);
        remove => Listeners.Value.Remove(value);
    }

    public enum UserPowerState
    {
        Infinate_VIP = -4,
        Infinate_NewUser = -3,
        Infinate = -2,
        Normal_Max = -1,
        Normal = 0,
    }

    /// <summary>The last report: the seconds to the next point, or one of the states.</summary>
    public int PowerTime { get; private set; }

    /// <summary>The seconds that power stays endless.</summary>
    public int InfinatePowerTime { get; private set; }

    private static Store.Player Player => ResourceManager.Instance.PlayerData!;

    // Up to here time has been turned into power.
    private static string Reference
    {
        get => ResourceManager.Instance.GameCache!.TimerCacheData!.zodiziHouseTimestamp;
        set
        {
            ResourceManager.Instance.GameCache!.TimerCacheData!.zodiziHouseTimestamp = value;
            ResourceManager.Instance.GameCache.SaveTimerCache();
        }
    }

    /// <summary>Sets who receives the ticks, unless somebody does already.</summary>
    public void OnUpdatePower(CallUpdatePower pTick) => mCallUpdatePower ??= pTick;

    public void Start()
    {
        if (Reference.Length == 0)
        {
            Reference = GameRule.Time.currentStamp;
            StartTimer(Interval, thisUpdate: true);
        }
        else if (!isStarted) StartTimer(CheckOfflinePower(), thisUpdate: true);
        else
        {
            // Nobody took the points of the time outside the house. A whole interval would be reported as one more.
            tickCount = Math.Min(CheckOfflinePower(), Interval - 1);
            UpdateTime();
        }
    }

    /// <summary>Gives the point of an interval that has just ended, and notes that its time is used up.</summary>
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
            // Full or endless power needs no time, so what goes by then is never made up for.
            if (state == UserPowerState.Normal_Max && PowerTime != (int)state) Reference = GameRule.Time.currentStamp;
            tickCount = Interval;
        }
        if (state == UserPowerState.Normal && PowerTime < 0) Reference = GameRule.Time.currentStamp;
        PowerTime = state == UserPowerState.Normal ? tickCount : (int)state;
        mCallUpdatePower?.Invoke(PowerTime);
        var listeners = Listeners.Value;
        for (int i = listeners.Count - 1; i >= 0; i--) listeners[i](PowerTime);
        ResourceManager.Instance.GameCache!.TimerCacheData!.zodiziHouseTime = tickCount;
    }

    protected override void OnPausePassed(int passedTime)
    {
        Log.Info($"-- Power OnPausePassed-- TimerCount:{tickCount}");
        tickCount = CheckOfflinePower();
    }

    /// <summary>Gives the points of the time that went by unseen, and answers the seconds to the next one.</summary>
    private static int CheckOfflinePower()
    {
        long now = GameRule.Time.current, passed = now - Cell.Long(Reference);
        Log.Info($"--CheckOfflinePower-- currentTime:{now} zodiziHouseTimestamp:{Reference} passedTime:{passed}");
        if (passed < 1)
        {
            Reference = $"{now}";
            return Interval;
        }
        if (passed <= Interval) return Interval - (int)passed;
        var (points, rest) = Math.DivRem(passed, Interval);
        if (Player.infinateBeginTimestamp.Length > 0) Player.infinateOfflineTimeLength += (int)points * Interval;
        else ClientDefineFunction.AddPower(Player, (int)Math.Min(points, Most), autosave: false);
        ClientDefineFunction.Save(Player);
        Reference = $"{now - rest}";
        Log.Info($"leftPassedTime:{rest}");
        return Interval - (int)rest;
    }

    private UserPowerState UpdatePowerState()
    {
        if (Player.infinateBeginTimestamp.Length > 0)
        {
            int used = (int)Math.Min(GameRule.Time.current - Cell.Long(Player.infinateBeginTimestamp), LongestEndless);
            if (used >= 0 && used <= Player.infinateTimeLength)
            {
                StayFull(Player.infinateTimeLength - used + 1);
                return UserPowerState.Infinate;
            }
            if (used < 0) Log.Error("Error:infinate time  < 0");
            else PayEndlessTime();
            InfinatePowerTime = 0;
            EndEndlessTime();
        }
        return Player.power == Most ? UserPowerState.Normal_Max : UserPowerState.Normal;
    }

    private void StayFull(int left)
    {
        InfinatePowerTime = left;
        MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_TIME_POWER_INFINATE, left);
        if (Player.power == Most) return;
        Player.power = Most;
        ClientDefineFunction.Save(Player);
    }

    /// <summary>For a time of endless power that ran out while nobody looked.</summary>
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

    // The power of before, and what has come back since.
    private static void PayEndlessTime()
    {
        Log.Info($"infinateTimeLength:{Player.infinateTimeLength} infinateOfflineTimeLength:{Player.infinateOfflineTimeLength}");
        int before = Player.infinateBeforePower;
        int gain = before < Most ? Math.Max(Player.infinateTimeLength, Player.infinateOfflineTimeLength) / Interval : 0;
        Player.power = Math.Min(before + gain, Most);
    }
}

/// <summary>Counts down two hours of endless power.</summary>
public sealed class PowerInfinateTimerTool : TimerTool
{
    private const int Length = 7201;

    private PowerTimerTool.CallUpdatePower? mCallUpdatePower;

    private static int Left => GetUsedInfinateTime() is >= 0 and var used ? Length - used : 0;

    public static int GetUsedInfinateTime() =>
        (int)(GameRule.Time.current - Cell.Long(ResourceManager.Instance.PlayerData!.infinateBeginTimestamp));

    public void Start(PowerTimerTool.CallUpdatePower pTick)
    {
        if (isStarted) return;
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

public sealed partial class GameController
{
    public PowerTimerTool PowerTimerTool { get; } = new();
}

namespace ZodiziHouseScene
{
    /// <summary>Counts down the hour that the cats are at, then the next one.</summary>
    public sealed class HangupTimerTool : TimerTool
    {
        protected override void UpdateTime()
        {
            if (tickCount < 1) tickCount = CheckDataTool.GetHangupLeftTime(CheckDataTool.GetHangupPassedTime(), 0);
        }
    }
}
