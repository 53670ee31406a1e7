using KVX;

/// <summary>Counts down to the end of the temporary goods: four in the morning after the latest of them was bought.</summary>
public sealed class TemporaryGoodsTimerTool : TimerTool
{
    private const int EndHour = 4;

    private CallUpdateRemainTime? remainTimeChanged;

    private static ResourceManager Records => ResourceManager.Instance;

    public delegate void CallUpdateRemainTime(int pRemainTime);

    /// <summary>Returns the seconds that the temporary goods have left, and removes them from the bag when there are none.</summary>
    public static int CheckTemporaryGoods()
    {
        var player = Records.PlayerData!;
        var bought = TimeUtil.GetTime(QVFW.Cell.Long(player.temporaryGoodsTimestamp));
        var end = bought.Date.AddDays(bought.Hour < EndHour ? 0 : 1).AddHours(EndHour);
        int left = int.CreateSaturating(TimeUtil.ConvertDateTimeToSeconds(end) - KVX.Rule.Time.current);
        if (left < 1)
            ClientDefineFunction.ClearTemporaryGoods(player.bag, autosave: true);

        return left;
    }

    /// <summary>Starts the countdown, which ticks until the game ends.</summary>
    public void Start() => StartTimer(0, thisUpdate: false);

    /// <summary>Sets what is called each second with the seconds left, or with -1 when there are no temporary goods.</summary>
    public void OnUpdateRemainTime(CallUpdateRemainTime? pCallback) => remainTimeChanged = pCallback;

    protected override void UpdateTime() =>
        remainTimeChanged?.Invoke(string.IsNullOrEmpty(Records.PlayerData?.temporaryGoodsTimestamp)
            ? -1
            : CheckTemporaryGoods());
}

public sealed partial class GameController
{
    public TemporaryGoodsTimerTool TemporaryGoodsTimer { get; } = new();
}
