/// <summary>
/// Calls for platforms whose shop works without the channel. Here the channel does all of this, so they do nothing and return fixed
/// answers.
/// </summary>
public static partial class AppInfo
{
    [PublicAPI]
    public static bool SendiOSWXLoginReq() => true;

    [PublicAPI]
    public static bool SendiOSQQLoginReq() => true;

    [PublicAPI]
    public static bool GetiOSQQUserInfo() => true;

    [PublicAPI]
    public static bool IsWXAppInstalled() => false;

    [PublicAPI]
    public static bool IsSupportShareToQQ() => false;

    [PublicAPI]
    public static bool VerifySensitiveWords(string word) => true;

    [PublicAPI]
    public static void InitChatRoom() { }

    [PublicAPI]
    public static int ChatRoomDoLogin(string userId, string roomId) => 0;

    [PublicAPI]
    public static void ChatRoomDoLogout() { }

    [PublicAPI]
    public static int ChatRoomDoSendMsg(string message) => 0;

    [PublicAPI]
    public static void QueryAccountInfo() { }

    [PublicAPI]
    public static void CheckPermission() { }

    [PublicAPI]
    public static void CallSDKLogout() { }

    [PublicAPI]
    public static void CallShareImage() { }

    [PublicAPI]
    public static void SetAppLogHeader(string json) { }

    [PublicAPI]
    public static void SendVelmoraLogEvent(string eventName, string json) { }

    [PublicAPI]
    public static void LoadVideoAdRequest(string userId) { }

    [PublicAPI]
    public static bool HasVideoADRequest() => false;

    [PublicAPI]
    public static void ShowVideoADRequest() { }

    [PublicAPI]
    public static void StarIAPRequest(string json) { }
}
