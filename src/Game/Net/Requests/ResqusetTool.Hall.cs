using Engine;
using KVX;
using QVFW;
using Player = ClientDefine.Store.Player;

/// <summary>
/// What the requests about friends, help, matches and the town share, which all belong to the hall. Without networking they fail, so that
/// nobody waits for them.
/// </summary>
public sealed partial class ResqusetTool
{
    private const float ToastSeconds = 2;

    private delegate void HallRequest<T>(object? bean, HttpManager.CallSuccess<T>? success, HttpManager.CallNetError? error);

    private static ResourceManager Hall => ResourceManager.Instance;

    private static Player HallPlayer => Hall.PlayerData!;

    private static string HallUserId => Hall.UserData?.userId ?? "";

    private static string Now => KVX.Rule.Time.currentStamp;

    /// <summary>Sends a request, and runs one of the two actions when it is over.</summary>
    /// <param name="showWaiting">
    /// Whether the player has asked for this, and waits: the hall's waiting popup is shown until the answer, and a failure is told.
    /// </param>
    private static void AskHall<T>(HallRequest<T> request, object? bean, bool showWaiting, Action<T?> succeed, Action fail)
    {
        if (!SysConfig.NetOn)
        {
            World.Current.Platform.Workers.MainThread.Post(Fail);
            return;
        }

        var waiting = showWaiting ? ShowWaiting() : null;
        request(bean, data =>
        {
            waiting?.Dismiss();
            succeed(data);
        }, _ =>
        {
            waiting?.Dismiss();
            Fail();
        });

        void Fail()
        {
            fail();
            if (showWaiting)
                Popups.ShowTipToastDialog().InitData("无法连接服务器，请稍后再试", ToastSeconds);
        }
    }

    /// <summary>An operation on some players or messages, whose answer carries nothing.</summary>
    private static void Operate(
        HallRequest<UserResponseBean> request, IEnumerable<string> ids, bool showWaiting, CallSimpleResponse? callback,
        Action? succeeded = null)
    {
        var bean = new _Operate_MultiFriendRequestBean { uid = HallUser, fid = string.Join('|', ids) };
        AskHall(request, bean, showWaiting, _ =>
        {
            succeeded?.Invoke();
            callback?.Invoke(true);
        }, () => callback?.Invoke(false));
    }

    /// <summary>Entries between vertical bars, each of two parts or more.</summary>
    private static IEnumerable<string[]> SplitEntries(string? text) =>
        ThisFunction.SplitVerticalLine(text).Select(ThisFunction.SplitComma).Where(parts => parts.Length > 1);

    /// <summary>Sets a time of the player's record to now.</summary>
    private static void Stamp(Action<Player, string> set)
    {
        set(HallPlayer, Now);
        Hall.SavePlayerData();
    }

    public struct UserRequestBean
    {
        public int uid;
    }

    public struct _Operate_MultiFriendRequestBean
    {
        public int uid;

        /// <summary>The players or messages, joined by vertical bars.</summary>
        public string? fid;
    }

    /// <summary>With nobody but robots there is nothing to ask the server.</summary>
    private static void AskPlayers(List<string> real, Action<List<string>, CallSimpleResponse?> request, CallSimpleResponse? callback)
    {
        if (real.Count == 0)
            callback?.Invoke(true);
        else
            request(real, callback);
    }
}
