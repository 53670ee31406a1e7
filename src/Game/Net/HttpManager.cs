using Dialog3D;
using Engine;
using KVX;
using KVX.Rule;
using QVFW;

/// <summary>
/// The game's requests to its server, a method each. With networking off nothing is sent and no callback runs, so callers that must go on
/// without the server check <see cref="SysConfig.NetOn"/> first.
/// </summary>
public sealed partial class HttpManager
{
    private static readonly PerWorld<HttpManager> known = new(() => new HttpManager());

    private HttpManager()
    {
    }

    /// <summary>Gets the answer. One that can't be used goes to the error callback instead.</summary>
    public delegate void CallSuccess<T>(T? data);

    public delegate void CallSuccess(object? data);

    public delegate void CallFailure(string message);

    public delegate void CallNetError(string message);

    public delegate void CallNetDetailError(NetErrorCode errorCode);

    public static HttpManager Instance => known.Value;

    /// <summary>Asks the server. The requests with an operation in place of an address go through a link that nobody opens.</summary>
    public void _ServerRequest2<T>(string subUrl, object? pData, CallSuccess<T>? callSuccess, CallNetError? callNetError, bool showWaitDlg)
    {
        // Any answer closes the waiting dialog here, whoever opened it.
        Request(subUrl, pData, callSuccess, showWaitDlg, closeWaitDlg: true, error =>
        {
            callNetError?.Invoke(error);
            Log.Error($"{subUrl} : {error}");
        });
    }

    public void _ServerRequest2<T>(
        string subUrl, object? pData, CallSuccess<T>? callSuccess, CallNetDetailError? callNetError, bool showWaitDlg)
    {
        Request(subUrl, pData, callSuccess, showWaitDlg, closeWaitDlg: showWaitDlg, error =>
        {
            Log.Error($"{subUrl} : {error}");
            int code = ReadErrorCode(error);
            if (code == 500)
                Log.Error("_ServerRequest2 服务器内部错误");

            callNetError?.Invoke(code is 400 or 404 ? NetErrorCode.Unsteady : NetErrorCode.ServerInernal);
        });
    }

    /// <summary>Sends a report. Nobody learns whether it arrived.</summary>
    public void _ServerRequest(string subUrl, object? pData)
    {
        if (SysConfig.NetOn)
            HttpUtil.ZadiduZido(URL_ZODIZI_SERVER + subUrl, TextOf(pData), null, null);
    }

    /// <summary>
    /// Sends a signed request for the player who plays now. An answer that comes after a change of player is dropped, as what it brings
    /// would go into the save of the other one.
    /// </summary>
    /// <param name="ended">Runs before each answer, also before one that is dropped.</param>
    internal static void SendForPlayer(
        string url, string text, HttpUtil.CallNetScucess? success, HttpUtil.CallNetError? error, Action? ended = null)
    {
        int player = PlayerChange.Count;
        HttpUtil.ZadiduZido(
            url, text, reply => Take(() => success?.Invoke(reply)), error == null ? null : fault => Take(() => error(fault)));

        void Take(Action answer)
        {
            ended?.Invoke();
            if (player == PlayerChange.Count)
                answer();
        }
    }

    private static void Request<T>(
        string subUrl, object? pData, CallSuccess<T>? callSuccess, bool showWaitDlg, bool closeWaitDlg, Action<string> fail)
    {
        if (!SysConfig.NetOn)
            return;

        string json = TextOf(pData);
        Log.Info("Request url:" + subUrl);
        Log.Info("Request json:" + json);

        if (showWaitDlg)
            Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(Define.UIName.Waiting);

        SendForPlayer(URL_ZODIZI_SERVER + subUrl, json, text =>
        {
            bool isRead = TryRead<T>(text, out var data);
            if (isRead)
                Log.Info("Response json:" + text);

            // Where nothing of the answer is read, any will do.
            bool isUsable = (isRead && RecordCheck.Mend(data) == null) || typeof(T).IsAssignableTo(typeof(ResqusetTool.UserResponseBean));
            if (isUsable)
                callSuccess?.Invoke(data);
            else
                fail(HttpUtil.Unusable);
        }, error => fail(error), Close);

        void Close()
        {
            if (closeWaitDlg)
                Facade.GetInstance().SendInstanceCommand<CloseDialogCommand>(Define.UIName.Waiting);
        }
    }

    private static string TextOf(object? record) => record == null ? "" : ObjectJson.Write(record);

    /// <summary>Reads the record that an answer holds. One that is asked for as a text is that already.</summary>
    internal static bool TryRead<T>(string? text, out T? data)
    {
        if (text is T same)
        {
            data = same;
            return true;
        }

        data = default;
        if (string.IsNullOrEmpty(text))
            return false;

        try
        {
            data = ObjectJson.Read<T>(text);
            return data != null;
        }
        catch (JsonTextException)
        {
            return false;
        }
    }

    private static int ReadErrorCode(string error)
    {
        TryRead<_NetDetailErrorData>(error, out var fault);
        return Cell.Number(fault.ERR);
    }

    public struct _NetDetailErrorData
    {
        public string? ERR;
        public string? MSG;
    }
}
