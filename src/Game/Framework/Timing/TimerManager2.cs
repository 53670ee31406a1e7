using Engine;
using KVX;

/// <summary>The focus timer of the game.</summary>
public sealed class TimerManager2 : BaseApplicationFocusTimer<TimerManager2>
{
    private bool isFirst = true;

    /// <summary>The player is back.</summary>
    public event Action? OnAppShow;

    /// <summary>The player leaves.</summary>
    public event Action? OnAppHide;

    /// <summary>True when it is first asked, so that the hub settles the income since the last run once.</summary>
    public bool isFirstInGame
    {
        get
        {
            bool first = isFirst;
            isFirst = false;
            return first;
        }
    }

    protected override double GetRealTime() => TimeHelper.realtimeSinceStartup;

    protected override void OnUpdateVantorTime(int pVantorTime) { }

    protected override void OnShowGame(double pOfflineTimeLength) => OnAppShow?.Invoke();

    protected override void OnHideGame(double pOnlineTimeLength) => OnAppHide?.Invoke();
}
