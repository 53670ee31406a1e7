/*
 * Passes operations to ServerEngine as JSON and sorts each answer by its result onto one of three
 * callbacks: success, refusal by the server, or failure of the link. SysConfig.NetOn isn't
 * consulted, so with networking off a request still ends in a callback.
 */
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
                    // The outcome of TryRead is ignored: missing or unreadable jsonData still
                    // counts as success, with record at its default value.
                    TryRead<T>(answer.jsonData, out var record);
                    callSuccess?.Invoke(record);
                    break;
                case NetResultEnum.Error:
                    callFailure?.Invoke(answer.message ?? "");
                    break;
                // Takes Error_Net, Error_Net_Timeout and any return code that the enum doesn't
                // name, as OnOperationResponse casts the number unchecked.
                default:
                    callNetError?.Invoke(answer.message ?? "");
                    break;
            }
        });

    /// <summary>
    /// For operations without a sub-operation: -1 stands in its place, and the method is Get.
    /// </summary>
    public void _ServerRequest<T>(
        Operate operate, object data, CallSuccess<T>? callSuccess, CallFailure? callFailure, CallNetError? callNetError) =>
        _ServerRequest(operate, -1, SubOperate.Method.Get, data, callSuccess, callFailure, callNetError);

    public void SendRequest_KillTest<T>(object data, CallSuccess<T>? success, CallFailure? failure, CallNetError? error) =>
        _ServerRequest(Operate.Client_Kill, data, success, failure, error);
}

/// <summary>Marks an object as belonging to the link; it does nothing by itself.</summary>
[PublicAPI]
public sealed class IndexManager : Component;
