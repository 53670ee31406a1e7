/*
 * Posts a form without the jlink and code fields: whatever response arrives counts as success, and
 * a missing one gives error a plain sentence, not an ERR record.
 */
namespace KVX;

public static partial class HttpUtil
{
    [PublicAPI]
    public static NetParam GetParam() => new() { ["sign"] = Common.Md5Sum("") };

    /// <summary>Unsigned, and the answer comes as it is.</summary>
    [PublicAPI]
    public static NetRequest Post(string url, NetParam? param, CallNetScucess? successCallback, CallNetError? errorCallback) =>
        Send(HttpMethod.Post, url, param, response => HandOn(response, successCallback, errorCallback));
}
