using ChannelIF;
using Engine;
using Gloabal;

namespace LoginScene;

public sealed partial class LoginCommand
{
    /// <summary>The save here goes on under the other account.</summary>
    [PublicAPI]
    public static void SyncOldUserData(LoginType loginType, JsonTree data, string iUID, string strTime)
    {
        Users.Load();
        User.userId = iUID;
        // From now on, the save here counts as newer than the server's, which has the lower number.
        User.record_number += 5;
        LoginSuccess(loginType, data);
        SaveRecovery.ReadAnew(strTime);
    }

    [PublicAPI]
    public static bool AlreadyCertificated() => mLoginType > LoginType.GUEST && User.isIDValidated;

    /// <summary>Does nothing: accounts of all channels are read alike.</summary>
    [PublicAPI]
    public void ChannelLoginRespond(LoginType loginType, string code) { }

    /// <summary>Forgets the player, but not that he has agreed.</summary>
    [PublicAPI]
    public void ClearUserInfo()
    {
        Users.data = new UserData { checkedUserAgreement = User.checkedUserAgreement };
        Users.Save();
    }
}
