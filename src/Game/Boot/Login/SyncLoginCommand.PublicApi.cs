using System.Collections;
using KVX;

namespace LoginScene;

public sealed partial class SyncLoginCommand
{
    /// <summary>Logs in as a temporary player. A server without such accounts doesn't answer.</summary>
    [PublicAPI]
    public IEnumerator ReSendLoginRequest()
    {
        yield return null;
        string strUID = User.userId, cnonce = HttpEntity.Regular.Instance.NonceString;
        Server.Request_TemporaryUserlogin(
            DescribeLogin(cnonce, yard: 1), reply => Begin(OnUserLoginSuccess(reply, strUID, cnonce)), Fail);
    }
}
