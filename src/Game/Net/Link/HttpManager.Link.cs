using Engine;
using static NetEntity;

/// <summary>The operations of the second link, <see cref="ServerEngine"/>.</summary>
public sealed partial class HttpManager
{
    public delegate void OnlineState(bool isOnline);

    public void _ServerRequest<T>(
        Operate operate, int subOperate, SubOperate.Method subOperateMethod, object data,
        CallSuccess<T>? callSuccess, CallFailure? callFailure, CallNetError? callNetError) =>
        ServerEngine.Instance.Send(operate, subOperate, subOperateMethod, ObjectJson.Write(data), answer =>
        {
            switch (answer.result)
            {
                case NetResultEnum.Success:
                    TryRead<T>(answer.jsonData, out var record);
                    callSuccess?.Invoke(record);
                    break;
                case NetResultEnum.Error:
                    callFailure?.Invoke(answer.message ?? "");
                    break;
                default:
                    callNetError?.Invoke(answer.message ?? "");
                    break;
            }
        });

    public void _ServerRequest<T>(
        Operate operate, object data, CallSuccess<T>? callSuccess, CallFailure? callFailure, CallNetError? callNetError) =>
        _ServerRequest(operate, -1, SubOperate.Method.Get, data, callSuccess, callFailure, callNetError);

    public void SendRequest_PowerTickTime<T>(object data, CallSuccess<T>? success, CallFailure? failure, CallNetError? error) =>
        _ServerRequest(Operate.TickTime_Power, data, success, failure, error);

    public void SendRequest_YardTickTime<T>(object data, CallSuccess<T>? success, CallFailure? failure, CallNetError? error) =>
        _ServerRequest(Operate.TickTime_Yard, data, success, failure, error);

    public void SendRequest_SyncServerTime<T>(object data, CallSuccess<T>? success, CallFailure? failure, CallNetError? error) =>
        _ServerRequest(Operate.SyncServerTime, data, success, failure, error);

    public void SendRequest_SyncOwnedCatFood<T>(object data, CallSuccess<T>? success, CallFailure? failure, CallNetError? error) =>
        _ServerRequest(Operate.STORE, (int)SubOperate.Store.Player_SyncOwnedCatFood, SubOperate.Method.Set, data, success, failure, error);

    public void SendRequest_SaveYardScene<T>(object data, CallSuccess<T>? success, CallFailure? failure, CallNetError? error) =>
        _ServerRequest(Operate.SCENE, (int)SubOperate.Scene.Yard, SubOperate.Method.Set, data, success, failure, error);

    public void SendRequest_YardAddTickTime<T>(object data, CallSuccess<T>? success, CallFailure? failure, CallNetError? error) =>
        _ServerRequest(Operate.SCENE, (int)SubOperate.Scene.Yard_AddTickTime, SubOperate.Method.Get, data, success, failure, error);

    public void SendRequest_CorrectYardTimestamp<T>(object data, CallSuccess<T>? success, CallFailure? failure, CallNetError? error) =>
        _ServerRequest(Operate.SCENE, (int)SubOperate.Scene.Yard_CorrectTimestamp, SubOperate.Method.Get, data, success, failure, error);

    public void SendRequest_EnterLevel<T>(object data, CallSuccess<T>? success, CallFailure? failure, CallNetError? error) =>
        _ServerRequest(Operate.PlayGame, (int)SubOperate.Game.EnterLevel, SubOperate.Method.Set, data, success, failure, error);

    public void SendRequest_WinGame<T>(object data, CallSuccess<T>? success, CallFailure? failure, CallNetError? error) =>
        _ServerRequest(Operate.PlayGame, (int)SubOperate.Game.WinLevel, SubOperate.Method.Set, data, success, failure, error);

    public void SendRequest_FailedGame<T>(object data, CallSuccess<T>? success, CallFailure? failure, CallNetError? error) =>
        _ServerRequest(Operate.PlayGame, (int)SubOperate.Game.FailedLevel, SubOperate.Method.Set, data, success, failure, error);

    public void SendRequest_KillTest<T>(object data, CallSuccess<T>? success, CallFailure? failure, CallNetError? error) =>
        _ServerRequest(Operate.Client_Kill, data, success, failure, error);

    public void SendRequest_ModifyDocument<T>(object data, CallSuccess<T>? success, CallFailure? failure, CallNetError? error) =>
        _ServerRequest(Operate.GetBackUpdateRecord, data, success, failure, error);

    /// <summary>The hall's old login, which is no more: nothing is sent, and nobody called back.</summary>
    public void SendRequest_Login<T>(object data, CallSuccess<T>? success, CallFailure? failure, CallNetError? error)
    {
    }
}
