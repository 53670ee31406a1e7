/*
 * Checks whether the link's server can be reached, and offers a typed method for each operation of
 * the link. A check sends a time request and ignores the record that comes back, as only the kind
 * of callback matters. OnlineCheckWithDefault wraps OnlineCheck with a guard against overlapping
 * checks and a question to retry. The other methods fix the operation, sub-operation and Get or
 * Set, then leave the rest to _ServerRequest.
 */
using static NetEntity;

public sealed partial class HttpManager
{
    /// <summary>
    /// True from the start of a check until its final result, or briefly until a retry sets it
    /// again.
    /// </summary>
    private bool _mIsOnlineChecking;

    private static PopupManager Popups => PopupManager.Instance;

    /// <summary>Asks the link's server for its time, to learn whether it can be reached.</summary>
    [PublicAPI]
    public void OnlineCheck(OnlineState? state, bool showWaitingUI)
    {
        var waiting = showWaitingUI ? Popups.ShowWaitingDialog() : null;
        // Without a peer the request waits up to five seconds in ServerEngine and then fails with
        // Error_Net, which arrives here as Answer(false).
        SendRequest_SyncServerTime<TickTimeBean>(ServerEngine.Instance.Time, _ => Answer(true), ShowRefusal, _ => Answer(false));

        void Answer(bool isOnline)
        {
            waiting?.Dismiss();
            state?.Invoke(isOnline);
        }

        // A refusal is an answer too, so the server can be reached.
        void ShowRefusal(string message)
        {
            waiting?.Dismiss();
            var popup = Popups.PopupMessageDialog(message, PopupManager.PopupMessageType.Ok);
            // The caller hears true only once the player confirms, so a check with default stays
            // under way while this popup is open.
            popup.OnConfirmButtonClick(() =>
            {
                popup.Dismiss();
                state?.Invoke(true);
            });
        }
    }

    /// <summary>The same, and lets the player try again. False while another check is under way.</summary>
    [PublicAPI]
    public bool OnlineCheckWithDefault(OnlineState? state, bool showWaitingUI)
    {
        if (_mIsOnlineChecking)
            return false;

        // Set before the request goes out, so that its callback can't clear the flag first and
        // leave it stuck at true.
        _mIsOnlineChecking = true;
        OnlineCheck(isOnline =>
        {
            if (isOnline)
                End(true);
            else
                Popups.AskToRetry(PopupManager.PopupMessageType.Retry_Ok, Retry, () => End(false));
        }, showWaitingUI);
        // Means only that a check has begun; whether the server was reached comes through state.
        return true;

        void End(bool isOnline)
        {
            // Cleared before state is called, so that state may start the next check at once.
            _mIsOnlineChecking = false;
            state?.Invoke(isOnline);
        }

        void Retry()
        {
            // Without this the nested call would find the flag set and return false, and state
            // would never be called. Over a failure, a retry and a success, state is called once,
            // with true.
            _mIsOnlineChecking = false;
            OnlineCheckWithDefault(state, showWaitingUI);
        }
    }

    [PublicAPI]
    public void SendRequest_PowerTickTime<T>(object data, CallSuccess<T>? success, CallFailure? failure, CallNetError? error) =>
        _ServerRequest(Operate.TickTime_Power, data, success, failure, error);

    [PublicAPI]
    public void SendRequest_YardTickTime<T>(object data, CallSuccess<T>? success, CallFailure? failure, CallNetError? error) =>
        _ServerRequest(Operate.TickTime_Yard, data, success, failure, error);

    [PublicAPI]
    public void SendRequest_SyncServerTime<T>(object data, CallSuccess<T>? success, CallFailure? failure, CallNetError? error) =>
        _ServerRequest(Operate.SyncServerTime, data, success, failure, error);

    /// <summary>
    /// Set, as the client hands over its own value; the short form of _ServerRequest would send Get
    /// and no sub-operation.
    /// </summary>
    [PublicAPI]
    public void SendRequest_SyncOwnedCatFood<T>(object data, CallSuccess<T>? success, CallFailure? failure, CallNetError? error) =>
        _ServerRequest(Operate.STORE, (int)SubOperate.Store.Player_SyncOwnedCatFood, SubOperate.Method.Set, data, success, failure, error);

    [PublicAPI]
    public void SendRequest_SaveYardScene<T>(object data, CallSuccess<T>? success, CallFailure? failure, CallNetError? error) =>
        _ServerRequest(Operate.SCENE, (int)SubOperate.Scene.Yard, SubOperate.Method.Set, data, success, failure, error);

    /// <summary>
    /// Shares Operate.SCENE with saving the yard, but goes out as Get, as Yard_CorrectTimestamp
    /// does.
    /// </summary>
    [PublicAPI]
    public void SendRequest_YardAddTickTime<T>(object data, CallSuccess<T>? success, CallFailure? failure, CallNetError? error) =>
        _ServerRequest(Operate.SCENE, (int)SubOperate.Scene.Yard_AddTickTime, SubOperate.Method.Get, data, success, failure, error);

    [PublicAPI]
    public void SendRequest_CorrectYardTimestamp<T>(object data, CallSuccess<T>? success, CallFailure? failure, CallNetError? error) =>
        _ServerRequest(Operate.SCENE, (int)SubOperate.Scene.Yard_CorrectTimestamp, SubOperate.Method.Get, data, success, failure, error);

    /// <summary>
    /// EnterLevel, WinLevel and FailedLevel share Operate.PlayGame and so one counter in
    /// ServerEngine. If entering a level is number 1, winning it is number 2, and each answer finds
    /// its callback by that number, not by the sub-operation.
    /// </summary>
    [PublicAPI]
    public void SendRequest_EnterLevel<T>(object data, CallSuccess<T>? success, CallFailure? failure, CallNetError? error) =>
        _ServerRequest(Operate.PlayGame, (int)SubOperate.Game.EnterLevel, SubOperate.Method.Set, data, success, failure, error);

    [PublicAPI]
    public void SendRequest_WinGame<T>(object data, CallSuccess<T>? success, CallFailure? failure, CallNetError? error) =>
        _ServerRequest(Operate.PlayGame, (int)SubOperate.Game.WinLevel, SubOperate.Method.Set, data, success, failure, error);

    [PublicAPI]
    public void SendRequest_FailedGame<T>(object data, CallSuccess<T>? success, CallFailure? failure, CallNetError? error) =>
        _ServerRequest(Operate.PlayGame, (int)SubOperate.Game.FailedLevel, SubOperate.Method.Set, data, success, failure, error);

    [PublicAPI]
    public void SendRequest_ModifyDocument<T>(object data, CallSuccess<T>? success, CallFailure? failure, CallNetError? error) =>
        _ServerRequest(Operate.GetBackUpdateRecord, data, success, failure, error);

    /// <summary>The hall's old login, which is no more: nothing is sent, and nobody called back.</summary>
    [PublicAPI]
    public void SendRequest_Login<T>(object data, CallSuccess<T>? success, CallFailure? failure, CallNetError? error)
    {
    }
}
