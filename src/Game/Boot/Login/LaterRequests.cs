using System.Collections;
using Dialog3D;
using KVX;
using KVX.Rule;
using QVFW;

namespace LoginScene;

/// <summary>
/// Brings up to date what the login has fetched of the activities, which begin and end with the days, while the game stays open.
/// </summary>
internal static class LaterRequests
{
    private static TimerManager2 Timers => TimerManager2.Instance;

    /// <summary>May be called with each login.</summary>
    public static void Begin()
    {
        Timers.HourBegan -= FollowTheClock;
        Timers.HourBegan += FollowTheClock;
    }

    private static void FollowTheClock() => VantorFunction.Instance.Run(BeginHour());

    /// <summary>
    /// Updates open screens twice: at once, as most of what they show needs no server, and again when the server has answered. It is asked
    /// each hour and not only at midnight, as an answer may be lost.
    /// </summary>
    private static IEnumerator BeginHour()
    {
        TellHour();
        if (!SysConfig.NetOn)
            yield break;

        yield return new FollowUpRequests().FetchAllActivities();
        TellHour();
    }

    private static void TellHour()
    {
        KVX.Rule.Task.NotifyTaskChange();
        var game = ProxyCollection.GetFacade();
        game.SendNotification(Gloabal.ProConst.Notify.Notify_UpdateReddot);
        game.SendNotification(Gloabal.ProConst.Notify.Notify_UpdateFunctionState);
        Broadcast.Send(DialogBroadcast.HourBegan);
    }
}
