/// <summary>
/// Calls for platforms whose shop works without the channel. Here the channel does all of this, so they do nothing and return fixed
/// answers.
/// </summary>
public static partial class AppInfo
{
    public static bool SendiOSWXLoginReq() => true;

    public static bool SendiOSQQLoginReq() => true;

    public static bool GetiOSQQUserInfo() => true;

    public static bool IsWXAppInstalled() => false;

    public static bool IsSupportShareToQQ() => false;

    public static bool VerifySensitiveWords(string word) => true;

    public static void InitChatRoom() { }

    public static int ChatRoomDoLogin(string userId, string roomId) => 0;

    public static void ChatRoomDoLogout() { }

    public static int ChatRoomDoSendMsg(string message) => 0;

    public static void QueryAccountInfo() { }

    public static void CheckPermission() { }

    public static void CallSDKLogout() { }

    public static void CallShareImage() { }

    public static void SetAppLogHeader(string json) { }

    public static void SendVelmoraLogEvent(string eventName, string json) { }

    public static void LoadVideoAdRequest(string userId) { }

    public static bool HasVideoADRequest() => false;

    public static void ShowVideoADRequest() { }

    public static void StarIAPRequest(string json) { }
}
