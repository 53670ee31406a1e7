/*
 * Runs the countdown and the order count of a CookingLevel. StartTimer4CookingLevel clears
 * isTimeout and lets a new TimerTool call OnTimerDown, which writes the seconds left into the bar.
 * At zero it sets isTimeout again, which callers read through IsTimeout4CookingLevel.
 */
using System.Globalization;
using System.Numerics;
using Engine;

namespace GameScene;

// The clock and the orders of a level that has only the counter.
public sealed partial class GameCanvasController
{
    private const int UsualTime = 180;
    private const int LongTime = 240;
    private const float LastOrderSeconds = 4;

    // Beside the order, which hangs at the left.
    private static readonly Vector3 belowClock = new(180, 740, 0);

    private TimerTool? mTimerTool;
    /// <summary>
    /// Starts as true, so a clock that was never started counts as run out. Only
    /// StartTimer4CookingLevel sets it to false.
    /// </summary>
    private bool isTimeout = true;

    private static int CookingTime => CatsController.IsCanStartWork((int)PetTalentEnum.AddCookingLevel60s) ? LongTime : UsualTime;

    private SceneObject? CookingBar => Object.Find("Topbar/CookingInfomation");

    public void StartTimer4CookingLevel()
    {
        // An earlier timer has to stop first, or both would tick into OnTimerDown.
        StopTimer4CookingLevel();
        isTimeout = false;
        mTimerTool = new TimerTool();
        mTimerTool.OnTick(OnTimerDown);
        mTimerTool.StartTimer(CookingTime, thisUpdate: true);
    }

    /// <summary>
    /// Leaves isTimeout as it is, so a clock stopped early doesn't count as run out.
    /// </summary>
    public void StopTimer4CookingLevel() => mTimerTool?.StopTimer();

    /// <summary>Whether the countdown is over, or was never started.</summary>
    public bool IsTimeout4CookingLevel() => isTimeout;

    public void InitCookVisitorInfomation(int ordersCount)
    {
        if (LevelType != GameTypeEnum.CookingLevel)
            return;

        UpdateCookVisitorInfomation(ordersCount);
        CookingBar?.Find("Time/OrdersCount")?.Get<Timeline>()?.Replay();
    }

    public void UpdateCookVisitorInfomation(int ordersCount)
    {
        if (LevelType != GameTypeEnum.CookingLevel)
            return;

        CookingBar?.Find("Time/OrdersCount/Text")?.Get<Text>()?.Text = ordersCount.ToString(CultureInfo.InvariantCulture);
    }

    private void OnTimerDown(int seconds)
    {
        ShowTime(Math.Max(seconds, 0));
        if (seconds > 0)
            return;

        // Read before the flag is set, so that a further tick at zero or below doesn't repeat the
        // message.
        bool isJustOver = !isTimeout;
        isTimeout = true;
        StopTimer4CookingLevel();
        if (isJustOver)
            ToastAnimTool2.ShowTip(Object, "时间到！做完这一单就收工", belowClock, useDarkBg: true, LastOrderSeconds);
    }

    private void ShowTime(int seconds) => CookingBar?.Find("Time/Image/Text")?.Get<Text>()?.Text = $"{seconds}s";
}
