using System.Globalization;
using Definition;
using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using QVFW;
using HallTime = ClientDefine.Store.Time;
using PopupType = PopupManager.PopupMessageType;

/// <summary>The server's time, and what the law wants to know of the player.</summary>
public sealed partial class ResqusetTool
{
    private static PopupManager Popups => PopupManager.Instance;
    private static PhoneProxy Phone => ProxyCollection.phoneProxy;

    private static int HallUser => _ToInt32(Hall.UserData?.userId);

    /// <summary>
    /// Sets the game's clock, if the answer proves to be for this request. The callback gets true for a success, and false when the player
    /// wants to try again.
    /// </summary>
    public void SyncServerTime(CallSimpleResponse? callback, bool showWaitingDlg)
    {
        if (showWaitingDlg)
            ProxyCollection.GetFacade().SendInstanceCommand<ShowDialogCommand>(Define.UIName.Waiting);

        string nonce = HttpEntity.Regular.Instance.NonceString;
        Server.Request_GeServerTimestamp(ObjectJson.Write(new Dictionary<string, string> { ["NONCE"] = nonce }), text =>
        {
            CloseWaiting();
            string proof = HttpEntity.Regular.Instance.SignServerTime(nonce);
            bool isRead = HttpManager.TryRead<JsonTree>(text, out var data);
            if (!isRead || data?["SIN"]?.AsText() != proof || data["TIME"]?.AsText() is not { Length: > 0 } time)
            {
                Log.Error("Server Time is error!");
                return;
            }

            Phone.SyncTime(time, autosave: true);
            callback?.Invoke(true);
        }, _ =>
        {
            CloseWaiting();
            if (showWaitingDlg)
            {
                KVX.Rule.Base.PopupMessage(
                    PopupManager.NoConnection, "返回", "重试", null, () => callback?.Invoke(false), isBadNews: true);
            }
        });

        void CloseWaiting()
        {
            if (showWaitingDlg)
                ProxyCollection.GetFacade().SendInstanceCommand<CloseDialogCommand>(Define.UIName.Waiting);
        }
    }

    /// <summary>Sets the game's clock, and learns once a day whether it is a holiday.</summary>
    /// <param name="givenUp">Runs when the player doesn't want to try again.</param>
    public void SyncServerTimeEx(CallSimpleResponse? callback, Action? givenUp = null)
    {
        Log.Info(" -- SyncServerTimeEx --");
        var waiting = ShowWaiting();
        Server.Request_TimeAndHoliday<_HolidayResponseDataBean>(new _HolidayRequestBean(), data =>
        {
            waiting?.Dismiss();
            if (data.times > 0)
                KeepTime(data);

            callback?.Invoke(true);
        }, _ =>
        {
            waiting?.Dismiss();
            Popups.AskToRetry(PopupType.Retry_Return, () => callback?.Invoke(false), givenUp, showBackground: false);
        });
    }

    /// <summary>Answers with 1 for a person who exists, 0 for one who doesn't, and 2 after too many of these.</summary>
    public void RequestIdCardCertification(string name, string cardId, CallResultResponse? callback)
    {
        var waiting = ShowWaiting();
        var bean = new _IdCardCertificationRequestBean
        {
            cardid = cardId,
            name = name,
            uid = HallUser,
            noncestr = NetSettings.Current.SignCard(cardId),
        };
        Server.Request_IdCardCertification<_IdCardCertificationResponseDataBean>(bean, data =>
        {
            waiting?.Dismiss();
            callback?.Invoke(data?.STE ?? 0);
        }, _ =>
        {
            waiting?.Dismiss();
            Popups.PopupMessageDialog(PopupManager.NoConnection, PopupType.Ok);
        });
    }

    /// <summary>Asks whether the limits for minors are for this player.</summary>
    public void RequestIdCardChildTimeControl(CallSimpleResponse? callback, bool showWaiting)
    {
        Log.Info(" -- RequestIdCardChildTimeControl --");
        var waiting = showWaiting ? ShowWaiting() : null;
        var bean = new _IdCardCertificationChildTimeControlRequestBean { uid = HallUser, pver = Version };
        Server.Request_ChildIdCardTime<_IdCardCertificationChildTimeControlResponseDataBean>(bean, data =>
        {
            waiting?.Dismiss();
            if (data != null)
            {
                Global.g_idCardCertification_child_timePointAndLength_Ignore = data.STE == 0;
                Log.Info($"g_idCardCertification_child_timePointAndLength_Ignore:{data.STE == 0}");
            }

            callback?.Invoke(data != null);
        }, _ =>
        {
            waiting?.Dismiss();
            callback?.Invoke(false);
        });
    }

    /// <summary>The hall's waiting popup. None without networking, as no answer would close it.</summary>
    private static Review.WaitingDialog? ShowWaiting() => SysConfig.NetOn ? Popups.ShowWaitingDialog() : null;

    private static void KeepTime(_HolidayResponseDataBean data)
    {
        string time = data.times.ToString(CultureInfo.InvariantCulture);
        Phone.SyncTime(time, autosave: true);

        if (Hall.TimeData is HallTime known && KVX.Rule.Time.IsNewDay(known.holidayTimestamp))
        {
            known.holidayTimestamp = time;
            known.isHoliday = data.types == 1;
            Hall.SaveTimeData();
        }
    }

    public struct _HolidayRequestBean;

    public struct _HolidayResponseDataBean
    {
        /// <summary>1 for a holiday.</summary>
        public int types;

        /// <summary>The server's time, in seconds.</summary>
        public long times;
    }

    public struct _IdCardCertificationRequestBean
    {
        public string? cardid;
        public string? name;
        public int uid;

        /// <summary>No nonce: the signature of the card's number.</summary>
        public string? noncestr;
    }

    public class _IdCardCertificationResponseDataBean : StateBean;

    public struct _IdCardCertificationChildTimeControlRequestBean
    {
        public int uid;
        public string? pver;
    }

    public class _IdCardCertificationChildTimeControlResponseDataBean : StateBean;
}
