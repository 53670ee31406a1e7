/*
 * Answers requests on this machine without a shop behind them. Answer posts an operation name and
 * a text to the main thread, where RequestManager.Tell passes them on, so a caller gets its return
 * value first and the reply later. The texts follow the forms that IChannel describes, because the
 * receiving components split and compare them. Adverts and purchases reply only once a dialog or a
 * report has come to its end.
 */
using System.Collections;
using Engine;
using QVFW;

namespace ChannelIF;

/// <summary>
/// Stands in for a shop on a machine of one's own. Guests are let in and count as grown up, other accounts are out of reach, nobody
/// pays, and nothing leaves the machine.
/// </summary>
public sealed class DesktopChannel : IChannel
{
    /// <summary>
    /// The room's replies take the same way through Answer, so they too arrive on the main thread.
    /// </summary>
    private readonly ServerRoom room = new((operation, text) => Answer(operation, text));

    public bool IsLocal => true;

    private static UIManager Forms => UIManager.GetInstance();

    public bool SendLoginRequest() => Answer("OnLoginResp", MadeUpAccounts.Guest);

    public bool SendWXLoginReq() => Answer("OnWXLoginResp", "-2|");

    public bool SendWXAuthRequest() => Answer("OnWechatAuthResp", "-2|");

    public bool SendQQLoginReq() => Answer("GetQQOpenID", "ERR");

    public bool SendQQLogoutReq() => true;

    public bool GetQQUserInfo() => Answer("GetQQUserInfo", "ERR");

    public void CallSDKLogout() => QuitGame();

    public bool SendCertificationRequest() => Answer("OnSendCertificationResp", "1|{}");

    public bool CheckDeviceRealName() => Answer("OnCheckDeviceRealNameResp", "0|");

    /// <summary>
    /// LoginIF.OnQueryAccountInfoResp cuts this at the first bar and reads the rest as JSON, so the
    /// record must follow the bar directly.
    /// </summary>
    public bool LGQueryAccountInfo()
    {
        var record = JsonTree.NewObject();
        record["app_name"] = "猫咪小馆";
        record["app_version"] = AppInfo.GetAppVersionName();
        return Answer("OnQueryAccountInfoResp", "0|" + ObjectJson.Write(record));
    }

    public string GetChannelId() => ((int)Channel.PC).ToString();

    /// <summary>
    /// Only "Purchase" does anything. Its reply hangs on the callback given to ReportPayment, while
    /// the 0 returned here tells nothing about the payment.
    /// </summary>
    public int CallFunction(string funcName, string args)
    {
        // The payment dialogs have told the player that it is free, and asked.
        if (funcName == "Purchase")
            OrderManager.ReportPayment(args, () => Answer("OnIAPayResp", "0|local"));

        return 0;
    }

    public bool LGAccountIsVisitor() => false;

    public bool LGAccountVisitorBindAccount() => true;

    public bool SendWXPayReq(string prepayid, string noncestr, string timestamp, string sign) => Answer("OnWechatPayResp", "-2");

    public void SendPay(string info) => Answer("OnAliPayResp", "6001");

    public void QueryPaySupport(int kind) { }

    public void SendOrderCompleted(string orderId) { }

    public void LoadVideoAdRequest() => Answer("OnHasADResp", "0");

    public bool HasVideoADRequest() => true;

    public void ShowVideoADRequest() => AdvertCard.Show(isSeen =>
    {
        // The result has to go before the close. AdvertiseIF.End drops its callback at the first
        // answer, so the close, which counts as skipped, then finds nobody waiting. The other way
        // round, a seen advert would count as skipped.
        Answer(isSeen ? "OnPlayBlackResp" : "OnPlaySkipResp", "0");
        Answer("OnADCloseResp", "0");
    });

    public void CallShareImage(int iType, string? img)
    {
        // Taken before the answer goes out, so that a popup which the answer opens can be told
        // from the one that was in front already.
        var asker = Forms.FrontPopup;
        string? kept = PhotoAlbum.Keep(img);
        Answer("OnShareImageResp", kept == null ? "1|ERROR" : "0|OK");

        // What the share is rewarded with opens meanwhile. The message would cover it, so it waits until that is closed.
        var mainThread = World.Current.Platform.Workers.MainThread;
        // The first post queues behind the answer above, the second behind work that the answer
        // posts in turn, so a reward can be in front before TellAfterReward looks.
        mainThread.Post(() => mainThread.Post(() => Forms.Run(TellAfterReward(asker, kept))));
    }

    private static IEnumerator TellAfterReward(BaseUIForm? asker, string? kept)
    {
        var reward = Forms.FrontPopup;
        // Without a new popup, reward equals asker and the wait ends at once. Otherwise it lasts
        // until something else, or nothing, is in front.
        yield return Wait.While(() => reward != asker && reward == Forms.FrontPopup);
        PhotoAlbum.Tell(kept);
    }

    public int CallRiroduZiduLogin(string userID, string roomID)
    {
        room.Enter(userID, roomID);
        return 0;
    }

    public int CallRiroduZiduLogout()
    {
        room.Leave();
        return 0;
    }

    public int CallRiroduZiduSendMsg(string msg)
    {
        room.Say(msg);
        return 0;
    }

    public bool SetAppLogHeader(string strJson) => true;

    public bool SendAppLogEvent(string eventName, string jsonData) => true;

    public int LGVerifySensitiveWords(string word) => 0;

    public void CallOpenMarket() { }

    public void QuitGame() => World.Current.Quit();

    /// <summary>
    /// True means only that the answer is queued, not that the request succeeded.
    /// </summary>
    private static bool Answer(string operation, string text)
    {
        World.Current.Platform.Workers.MainThread.Post(() => RequestManager.Tell(operation, text));
        return true;
    }
}
