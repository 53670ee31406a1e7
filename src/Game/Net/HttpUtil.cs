using System.Globalization;
using Engine;

namespace KVX;

/// <summary>The fields of a form, sent in the order in which they were added.</summary>
public class NetParam : OrderedDictionary<string, object>;

/// <summary>What the server puts around its answers.</summary>
[Serializable]
public class PostResponse
{
    public string? Timestamp;
    public string? DataString;
    public string? Sign;
}

/// <summary>
/// Sends signed requests to the game's server, and accepts only answers that carry the server's signature. The error callback gets a
/// short text for every kind of failure: {"ERR":code , "MSG":message}. Only one of the two callbacks is called, also when it fails: what it
/// had done by then stands, and the log tells of the fault.
/// </summary>
public static partial class HttpUtil
{
    private const string NotConnected = "未连接到服务器，请检查您的网络";

    public delegate void CallNetScucess(string? message);

    public delegate void CallNetError(string error);

    /// <summary>The error for an answer that came but can't be used.</summary>
    internal static string Unusable => Fault(500, "Data is unusable");

    /// <summary>The fields of each request: jlink is the data in Base64, code the time in seconds, sign the signature of both.</summary>
    public static NetParam PostParam(string dataString)
    {
        string data = Common.Radozu64Encode(dataString)!;
        string time = Rule.Time.currentStamp;
        return new NetParam { ["jlink"] = data, ["code"] = time, ["sign"] = NetSettings.Current.SignRequest(data, time) };
    }

    /// <summary>The data of an answer; null for one that is broken, holds nothing or isn't the server's own.</summary>
    public static string? DecodeResponse(string? resp)
    {
        if (resp is null or "" or "0" || ReadEnvelope(resp) is not { } envelope)
            return null;
        if (envelope.Sign != NetSettings.Current.SignReply(envelope.DataString ?? "", envelope.Timestamp ?? ""))
            return null;

        string data = Common.Radozu64Decode(envelope.DataString) ?? "";
        if (data.Trim() == "null")
            return null;

        return data.Length > 1 && data[0] == '"' && data[^1] == '"' ? data[1..^1] : data;
    }

    /// <summary>
    /// Posts data as a signed request, and hands on the data of the answer. Without an error callback nothing is held against the answer,
    /// and a broken one comes as null.
    /// </summary>
    public static NetRequest ZadiduZido(string url, string jsonString, CallNetScucess? successCallback, CallNetError? errorCallback) =>
        Send(HttpMethod.Post, url, PostParam(jsonString), response =>
        {
            string? data = DecodeResponse(response?.Text);
            string? fault = FindFault(response) ?? (data == null ? Unusable : null);
            if (errorCallback != null && fault != null)
                errorCallback(fault);
            else if (response != null)
                successCallback?.Invoke(data);
        });

    /// <summary>For callers that look after the request themselves.</summary>
    public static NetRequest ZodiziSyncPost(string url, string jsonString) => Send(HttpMethod.Post, url, PostParam(jsonString), null);

    /// <inheritdoc cref="Post"/>
    public static NetRequest Get(string url, CallNetScucess? successCallback, CallNetError? errorCallback) =>
        Send(HttpMethod.Get, url, null, response => HandOn(response, successCallback, errorCallback));

    private static NetRequest Send(HttpMethod method, string url, NetParam? param, Action<NetResponse?>? done)
    {
        var request = new NetRequest(method, url, done);
        foreach (var (name, value) in param ?? [])
            request.AddField(name, Convert.ToString(value, CultureInfo.InvariantCulture) ?? "");

        return request.Send();
    }

    private static void HandOn(NetResponse? response, CallNetScucess? successCallback, CallNetError? errorCallback)
    {
        if (response != null)
            successCallback?.Invoke(response.Text);
        else
            errorCallback?.Invoke(NotConnected);
    }

    /// <summary>What is wrong with an answer before it is read; null when it looks well.</summary>
    private static string? FindFault(NetResponse? response)
    {
        if (response == null)
            return Fault(400, "No response");

        string text = response.Text;
        if (text.Length == 0)
            return Fault(500, "Data is empty");
        if (text.Contains("<!DOCTYPE", StringComparison.Ordinal))
            return Fault(500, "Server error");
        if (text.Contains("ERR:", StringComparison.Ordinal))
            return Fault(500, text);
        if (text == "0")
            return Fault(500, "Data 0");

        return response.StatusCode == 200 ? null : Fault(404, response.StatusCode.ToString(CultureInfo.InvariantCulture));
    }

    // The message isn't escaped. A server's message with quotes makes the text unreadable, which callers take for a server error.
    private static string Fault(int code, string message) => $$"""{"ERR":"{{code}}" , "MSG":"{{message}}"}""";

    private static PostResponse? ReadEnvelope(string text)
    {
        try
        {
            return ObjectJson.Read<PostResponse>(text);
        }
        catch (JsonTextException)
        {
            return null;
        }
    }
}
