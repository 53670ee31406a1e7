/*
 * Passes further requests on to the channel and takes two of its answers. CallFunctionRequest
 * keeps a callback that OnCallFunctionResp calls, and AntiAddictionGlobalCallback hands a play
 * time to the certification rules.
 */
using System.Globalization;

namespace ChannelIF;

public sealed partial class LoginIF
{
    [PublicAPI]
    public static int VerifySensitiveWords(string word) => Channel.LGVerifySensitiveWords(word);

    [PublicAPI]
    public bool GetQQLoginInfo() => Channel.GetQQUserInfo();

    [PublicAPI]
    public string GetChannelId() => Channel.GetChannelId();

    [PublicAPI]
    public bool CheckDeviceRealName() => Channel.CheckDeviceRealName();

    [PublicAPI]
    public int CallFunctionRequest(RequestCallback callback, string funcName, string args)
    {
        // Stored before the call, so an immediate answer would find it. A second request replaces
        // it, and the first caller then hears nothing.
        cb_callFunc = callback;
        return Channel.CallFunction(funcName, args);
    }

    [PublicAPI]
    public void CallOpenMarket() => Channel.CallOpenMarket();

    [PublicAPI]
    public void OnCallFunctionResp(string code) => cb_callFunc?.Invoke(code);

    /// <summary>How long somebody who is not grown up may still play.</summary>
    [PublicAPI]
    public void AntiAddictionGlobalCallback(string code)
    {
        string[] parts = ThisFunction.SplitVerticalLine(code);
        // "30|text" passes on 30 and "text"; "30" alone passes an empty text. Without a leading
        // whole number the answer is dropped.
        if (parts.Length > 0 && int.TryParse(parts[0], CultureInfo.InvariantCulture, out int result))
            KVX.Rule.Certification.TreatChannelAntiAddiction_TimeLength(result, parts.ElementAtOrDefault(1) ?? "");
    }
}
