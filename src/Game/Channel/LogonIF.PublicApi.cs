using System.Collections;
using Engine;

namespace ChannelIF;

public sealed partial class LogonIF
{
    [PublicAPI]
    public int CallFunctionRequest(RequestCallback callback, string funcName, string args)
    {
        cb_callFunc = callback;
        return Channel.CallFunction(funcName, args);
    }

    /// <inheritdoc cref="LoginIF.FakeLoginRespond"/>
    [PublicAPI]
    public IEnumerator SendFakeLogin()
    {
        yield return Wait.Seconds(0.2f);
        cb_Func?.Invoke(MadeUpAccounts.Customer);
    }

    [PublicAPI]
    public void OnCallFunctionResp(string code) => cb_callFunc?.Invoke(code);
}
