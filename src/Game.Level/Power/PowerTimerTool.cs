using Engine;
using KVX.Rule;
using QVFW;
using static LevelScene.ProConst.ConstValue;
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

/// <summary>The countdown to the next point of power. There is one, and once started it runs as long as the player is signed in.</summary>
public sealed class PowerTimerTool : TimerTool
{
    private static readonly PerWorld<PowerTimerTool> instance = new(() => new PowerTimerTool());

    /// <summary>For another player the next widget starts it anew, and credits the time that this one was away.</summary>
    private PowerTimerTool() => PlayerChange.Follow(StopTimer);

    private static string StoredStart => LevelProxies.Player.playLevelPowerTimestamp;

    public static PowerTimerTool GetInstance() => instance.Value;

    /// <inheritdoc cref="SceneNews.CountPower"/>
    public static int CountPower()
    {
        Begin();
        return LevelProxies.Player.power;
    }

    /// <summary>Credits the time away and starts the countdown, unless it runs already.</summary>
    public static void Begin()
    {
        if (!GetInstance().isStarted)
            GetInstance().Start();
    }

    public void Start()
    {
        Engine.Log.Debug("playerProxy.Player_DataArchive.playLevelPowerTimestamp = " + StoredStart);
        if (string.IsNullOrEmpty(StoredStart))
        {
            StartTimer(PowerTimer, thisUpdate: true);
            SaveStart(Time.current);
        }
        else if (isStarted)
        {
            UpdateTime();
        }
        else
        {
            // To announce a whole interval is to say that one has just ended. That would bring a point for which nobody has waited.
            int left = CheckOfflinePower(Cell.Long(StoredStart));
            StartTimer(left, thisUpdate: left < PowerTimer);
        }
    }

    /// <summary>Credits the whole intervals since a start, and returns the seconds left of the running one.</summary>
    public int CheckOfflinePower(long lastStart)
    {
        long now = Time.current, passed = Math.Max(0, now - lastStart);
        QVFW.Log.Info($"--CheckOfflinePower-- currentTime:{now} zodiziHouseTimestamp:{lastStart} passedTime:{passed}");
        if (passed is > 0 and <= PowerTimer)
            return PowerTimer - (int)passed;

        var (credit, rest) = Math.DivRem(passed, PowerTimer);
        Engine.Log.Debug($"leftPassedTime:{rest}");

        if (credit > 0)
            Send(COMMAND_AddPower4Time, (int)Math.Min(credit, MaxPower));

        // The credit has stamped the present time, but the running interval began before.
        SaveStart(now - rest);
        return PowerTimer - (int)rest;
    }

    protected override void UpdateTime()
    {
        tickCount = tickCount < 1 ? PowerTimer : tickCount;
        Send(COMMAND_UpdatePowerTime, tickCount);
    }

    protected override void OnPausePassed(int passedTime)
    {
        int before = tickCount;
        tickCount = CheckOfflinePower(Cell.Long(StoredStart));
        QVFW.Log.Info($"-- Power OnPausePassed-- startTime:{StoredStart} TimerCount:{tickCount}, {before}");
    }

    /// <summary>Notes when the running interval has begun. Saved at once, as the next scene reads the saves anew.</summary>
    private static void SaveStart(long start)
    {
        Send(COMMAND_UpdatePowerTimestamp, $"{start}");
        ProxyCollection.playerProxy.SaveData();
    }

    private static void Send(string type, object body) => Facade.GetInstance().SendCommand(COMMAND_UpdatePower, body, type);
}
