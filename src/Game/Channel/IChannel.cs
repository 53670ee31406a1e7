namespace ChannelIF;

/// <summary>
/// What the shop that hands the game out does for it: accounts, payments, adverts, chat. Requests only start something. Their answers
/// reach the components of the object "RequestManager" later, on the main thread: a text for the operation that the request names here.
/// </summary>
public interface IChannel
{
    /// <summary>Whether the channel is this machine alone, where nobody pays and no server has to confirm it.</summary>
    bool IsLocal { get; }

    /// <summary>Answered by OnLoginResp: "0|account", "1|error".</summary>
    bool SendLoginRequest();

    /// <summary>Answered by OnWXLoginResp: "0|code", "-2|" when cancelled.</summary>
    bool SendWXLoginReq();

    /// <summary>Answered by OnWechatAuthResp.</summary>
    bool SendWXAuthRequest();

    /// <summary>Answered by GetQQOpenID: a record, or a text with "ERR".</summary>
    bool SendQQLoginReq();

    bool SendQQLogoutReq();

    /// <summary>Answered by GetQQUserInfo.</summary>
    bool GetQQUserInfo();

    /// <summary>Signs the account out and ends the game.</summary>
    void CallSDKLogout();

    /// <summary>Answered by OnSendCertificationResp: "1|" for adults.</summary>
    bool SendCertificationRequest();

    /// <summary>Answered by OnCheckDeviceRealNameResp.</summary>
    bool CheckDeviceRealName();

    /// <summary>Answered by OnQueryAccountInfoResp: "0|record".</summary>
    bool LGQueryAccountInfo();

    string GetChannelId();

    /// <summary>"Purchase" is answered by OnIAPayResp: "0|receipt", or another number and a reason.</summary>
    int CallFunction(string funcName, string args);

    bool LGAccountIsVisitor();

    bool LGAccountVisitorBindAccount();

    /// <summary>Lets WeChat take a payment that the game's server has prepared. Answered by OnWechatPayResp.</summary>
    bool SendWXPayReq(string prepayid, string noncestr, string timestamp, string sign);

    /// <summary>The same with Alipay, which gets the whole order as one text. Answered by OnAliPayResp.</summary>
    void SendPay(string info);

    /// <summary>The game always asks for kind 100, and does nothing with the answer.</summary>
    void QueryPaySupport(int kind);

    void SendOrderCompleted(string orderId);

    void LoadVideoAdRequest();

    bool HasVideoADRequest();

    /// <summary>Answered by OnPlayBlackResp when the advert was seen, OnPlaySkipResp when not, and then by OnADCloseResp.</summary>
    void ShowVideoADRequest();

    /// <summary>Answered by OnShareImageResp: "0|OK" or "1|ERROR". Without a path the picture is "ShareImg/share.jpg".</summary>
    void CallShareImage(int iType, string? img);

    /// <summary>Answered by OnRoomLoginResp: "0" in the room. A link that breaks later is reported by OnLinkCloseResp: "-1".</summary>
    int CallRiroduZiduLogin(string userID, string roomID);

    /// <summary>Not answered: whoever leaves knows it.</summary>
    int CallRiroduZiduLogout();

    /// <summary>What is said in the room comes by OnRecieveMessageResp: "user id|text".</summary>
    int CallRiroduZiduSendMsg(string msg);

    bool SetAppLogHeader(string strJson);

    bool SendAppLogEvent(string eventName, string jsonData);

    int LGVerifySensitiveWords(string word);

    void CallOpenMarket();

    void QuitGame();
}
