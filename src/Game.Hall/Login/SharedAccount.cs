using ClientDefine;
using Gloabal;
using KVX;
using KVX.Rule;
using LoginScene;

/// <summary>
/// Hub and hall lie in one folder, which goes to the server as one save. So they share the account and the count of its uploads, though
/// each has a record of its own.
/// </summary>
internal static class SharedAccount
{
    private static ResourceManager Hall => ResourceManager.Instance;

    private static UserProxy Hub => ProxyCollection.userProxy;

    public static void TakeFromHub(Store.User user)
    {
        if (Hub.data is not { } account) return;
        if (account.userId.Length > 0) user.userId = account.userId;
        if (user.registryTimestamp.Length == 0) user.registryTimestamp = account.registryTimestamp;
        if (user.nickname.Length == 0) user.nickname = account.nickname;
    }

    /// <summary>A player who has begun in the hall goes on under the same account in the hub.</summary>
    public static void GiveToHub(Store.User user)
    {
        if (Hub.data is not { userId.Length: 0 } account || user.userId.Length == 0) return;
        account.userId = user.userId;
        account.registryTimestamp = user.registryTimestamp;
        if (account.nickname.Length == 0) account.nickname = user.nickname.Length > 0 ? user.nickname : "玩家_" + user.userId;
        Hub.Save();
    }

    /// <summary>The save here goes on under another account.</summary>
    public static void Adopt(string userId)
    {
        Hall.UserData!.userId = userId;
        Hub.data!.userId = userId;
        Hall.SaveUserData();
        Hub.Save();
    }

    public static void CountUploads(int hall, int hub)
    {
        Hall.UserData!.record_number = hall;
        Hall.SaveUserData();
        Hub.data!.record_number = hub;
        Hub.Save();
    }

    /// <summary>
    /// Counts one upload more, or takes one back that the server has refused: otherwise the older save would replace the newer one after a
    /// few more tries.
    /// </summary>
    public static void CountUpload(int change = 1) =>
        CountUploads(Hall.UserData!.record_number + change, Hub.data!.record_number + change);

    /// <summary>After the files were replaced. What was read before would be written over them.</summary>
    public static void ReadAnew()
    {
        Logon.LoadPresetResource();
        StartupCommand.InitPlayerDataArchiveSetting();
        Hall.ReLoadUserData();
        Hall.LoadPhoneData();
    }

    /// <summary>Sets the clocks of both.</summary>
    public static void SyncTime(string? serverTime)
    {
        ProxyCollection.phoneProxy.SyncTime(serverTime, true);
        ClientDefineFunction.SyncTime(Hall.PhoneData!, serverTime, autosave: true);
    }
}
