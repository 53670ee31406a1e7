using System.Collections;
using Dialog3D;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;

namespace LoginScene;

/// <summary>
/// Keeps true what the login has fetched while the game stays open: activities begin and end with the days, and offers and the player's
/// card grow with the shop.
/// </summary>
internal static class LaterRequests
{
    /// <summary>May be called with each login.</summary>
    public static void Begin()
    {
        TimerManager2.Instance.HourBegan -= FollowTheClock;
        TimerManager2.Instance.HourBegan += FollowTheClock;
        Broadcast.Remove(FollowTheShop);
        Broadcast.Register(FollowTheShop);
    }

    /// <summary>Each hour and not only at midnight, as an answer may be lost.</summary>
    private static void FollowTheClock()
    {
        KVX.Rule.Task.NotifyTaskChange();
        if (SysConfig.NetOn) VantorFunction.Instance.Run(new FollowUpRequests().FetchActivities());
    }

    private static void FollowTheShop(MsgEvent told)
    {
        if (told.what == ShopUnlock.ShopChanged && SysConfig.NetOn) VantorFunction.Instance.Run(TellLevel());
    }

    /// <summary>The server fits its offers to the level that it knows.</summary>
    private static IEnumerator TellLevel()
    {
        var requests = new FollowUpRequests();
        yield return requests.TellSummary();
        RMB.Offers.Value.Clear();
        yield return requests.FetchShop();
    }
}
