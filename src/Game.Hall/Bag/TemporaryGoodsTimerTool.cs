using KVX;

/// <summary>Temporary goods last until four in the morning after the latest of them came.</summary>
public sealed class TemporaryGoodsTimerTool : TimerTool
{
    private const int EndHour = 4;

    private CallUpdateRemainTime? remainTimeChanged;

    public delegate void CallUpdateRemainTime(int pRemainTime);

    /// <summary>Takes the goods away if their time is over, and answers the seconds that they have left.</summary>
    public static int CheckTemporaryGoods()
    {
        var player = ResourceManager.Instance.PlayerData!;
        var bought = TimeUtil.GetTime(QVFW.Cell.Long(player.temporaryGoodsTimestamp));
        var end = bought.Date.AddDays(bought.Hour < EndHour ? 0 : 1).AddHours(EndHour);
        int left = int.CreateSaturating(Math.Floor((end - KVX.Rule.Time.currentTime).TotalSeconds));
        if (left < 1) ClientDefineFunction.ClearTemporaryGoods(player.bag, autosave: true);
        return left;
    }

    /// <summary>From then on it ticks until the game ends.</summary>
    public void Start() => StartTimer(0, thisUpdate: false);

    /// <summary>Calls one listener each second with the time that is left, or -1 without such goods.</summary>
    public void OnUpdateRemainTime(CallUpdateRemainTime? pCallback) => remainTimeChanged = pCallback;

    protected override void UpdateTime() =>
        remainTimeChanged?.Invoke(string.IsNullOrEmpty(ResourceManager.Instance.PlayerData?.temporaryGoodsTimestamp)
            ? -1
            : CheckTemporaryGoods());
}

public sealed partial class GameController
{
    public TemporaryGoodsTimerTool TemporaryGoodsTimer { get; } = new();
}
