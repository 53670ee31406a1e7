using Gloabal;
using QVFW;

namespace KVX.Rule;

/// <summary>Keeps minors from playing at night, and players without a certified name from paying. It binds the editions of shops.</summary>
public static class Certification
{
    private const int NightBegins = 22;
    private const int NightEnds = 8;
    private const int QuarterBeforeNight = 45;

    [Flags]
    public enum CheckPoint
    {
        Scene = 2,
        Recharge = 4,
        StartGame = 16,
    }

    private static bool IsBinding => SysConfig.AntiAddictionOn && Logon.IsChannelMod();

    /// <summary>Whether the player is stopped at one of the points, and told so.</summary>
    public static bool Check(CheckPoint point) => IsBinding && Find(point, true) != null;

    /// <summary>The message for a player who is stopped, to be shown later.</summary>
    public static PopuMessageViewData? CheckOnlyData(CheckPoint point)
    {
        Engine.Log.Warn("--CheckOnlyData--");
        return IsBinding ? Find(point, false) : null;
    }

    /// <summary>1 in the last quarter of an hour before the night, 2 in the night.</summary>
    public static int GetLimitTimePointState()
    {
        var now = Time.currentTime;
        return now.Hour is < NightEnds or >= NightBegins ? 2 : now is { Hour: NightBegins - 1, Minute: >= QuarterBeforeNight } ? 1 : 0;
    }

    /// <summary>What the channel says of the time played.</summary>
    /// <param name="result">0 when time is left, 1 when it is up.</param>
    /// <param name="msg">The minutes left; or 1 when the game has to end at once.</param>
    public static void TreatChannelAntiAddiction_TimeLength(int result, string msg)
    {
        bool isNumber = int.TryParse(msg, out int number);
        if (result == 1 && number == 1)
        {
            Quit();
        }
        else if (result == 1)
        {
            Base.PopupMessage("当前用户在线时长已达上线", Quit, "", true);
        }
        else if (result == 0 && isNumber)
        {
            Base.PopupMessage($"游戏时长还剩{number}min", null, "", true);
        }
    }

    private static PopuMessageViewData? Find(CheckPoint points, bool isShown)
    {
        var user = ProxyCollection.userProxy.data!;
        if (!user.isIDValidated)
        {
            return points.HasFlag(CheckPoint.Recharge)
                ? Base.PopupMessage("支付失败，提示：请在游戏首页先完成实名认证", null, "", isShown)
                : null;
        }
        bool isPlaying = (points & (CheckPoint.Scene | CheckPoint.StartGame)) != 0;
        return !user.isAdult && isPlaying && GetLimitTimePointState() == 2 ? Base.PopupMessage("当前时段禁止游戏", Quit, "", isShown) : null;
    }

    private static void Quit() => ProxyCollection.GetFacade().SendInstanceCommand<QuiteGameCommand>();
}
