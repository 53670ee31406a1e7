using System.Globalization;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

/// <summary>Words, gift codes, orders and reports.</summary>
public sealed partial class ResqusetTool
{
    /// <summary>One player in so many reports which pages they open.</summary>
    private const int PageReporters = 10;

    public delegate void CallSensitiveWordsResponse(bool pIsSuccess, string wordsResult, NetErrorCode pErrorCode);

    /// <summary>What the server said, and the gift, which is empty without a success.</summary>
    public delegate void CallRequestGiftCode(string msg, EmailMessage pGiftData);

    /// <summary>Has a text checked that others will read. It comes back with its bad words covered.</summary>
    public void RequestCheckSensitiveWords(string words, CallSensitiveWordsResponse? callback)
    {
        // This store asks for a filter of our own before the server's.
        if (SysConfig.SysChannel == ChannelIF.Channel.Store11)
        {
            string filtered = InputFieldLength.FilterDirtyWord2(words);
            if (!InputFieldLength.PassDirtyWordNoTip(filtered))
            {
                callback?.Invoke(true, filtered, NetErrorCode.ServerInernal);
                return;
            }
        }

        var bean = new __SensitiveWordsRequestBean { uid = User.userId, text = words };
        Server.Request_CheckSensitiveWords<__SensitiveWordsResponseBean>(bean, data =>
        {
            Log.Info($"Request_CheckSensitiveWords {data.STE}");
            bool isChecked = data is { STE: 0, MSG: not null };
            callback?.Invoke(isChecked, isChecked ? data.MSG! : "", NetErrorCode.ServerInernal);
        }, code =>
        {
            Log.Error($"Request_CheckSensitiveWords {code}");
            callback?.Invoke(false, "", code);
        });
    }

    /// <summary>Without the network or an account a request about the player is dropped, and its callback never runs.</summary>
    public static bool CanAsk => QVFW.SysConfig.NetOn && TryGetAccount(out _, out _);

    public void RequestGiftCode(string codes, CallRequestGiftCode? callback)
    {
        if (!TryGetAccount(out long user, out _))
            return;

        var bean = new GiftCodeRequestBean
        {
            uid = (int)user,
            channel = Channel,
            version = Version,
            codes = Common.Radozu64Encode(codes),
            gk = ShopLevel,
        };
        Server.Request_Gift_Exchange<GiftCodeDataBean>(bean, data =>
        {
            string message = data.STE ?? "ERR";
            var gift = new EmailMessage();
            if (message.Contains("success#", StringComparison.Ordinal))
            {
                string[] parts = message.Split('#');
                message = parts[0];
                _ParseRewards(parts[1], gift.rewards);
            }

            callback?.Invoke(message, gift);
        }, _ => callback?.Invoke("ERR", new EmailMessage()));
    }

    /// <summary>Answers with 0 for an order that was never paid, 1 for one that waits for its goods, and 2 for one that is done.</summary>
    public void RequestGetOrder(string pTradeNo, Action<bool, int>? callback)
    {
        string text = $$"""{"orderNo":{{Quote(pTradeNo)}} , "noncestr":{{Quote(HttpEntity.Regular.Instance.NonceString)}}}""";
        Log.Info("RequestGetOrder " + text);
        OrderManager.Instance.Request_GetOrder(text, reply =>
        {
            // Only a number tells the state. Anything else must not count as "never paid", which drops the order.
            const int unreadable = -1;
            HttpManager.TryRead<JsonTree>(reply, out var data);
            int status = data?["status"]?.AsInt(unreadable) ?? unreadable;
            callback?.Invoke(status != unreadable, status == unreadable ? 0 : status);
        }, error =>
        {
            Log.Error("RequestGetOrder " + error);
            callback?.Invoke(false, 0);
        });
    }

    /// <summary>Reports that the goods of an order were handed out.</summary>
    public void RequestCompleteOrder(string pTradeNo, CallSimpleResponse? callback)
    {
        string text = $$"""{"orderNo":{{Quote(pTradeNo)}} , "shoplv":"{{ShopLevel}}"}""";
        OrderManager.Instance.Request_OrderCompleted(text, reply =>
        {
            Log.Info("RequestCompleteOrder " + reply);
            callback?.Invoke(true);
        }, error =>
        {
            Log.Error("RequestCompleteOrder " + error);
            callback?.Invoke(false);
        });
    }

    public void RequestAdStatistics(CallResponse? callback)
    {
        var adverts = ProxyCollection.adLocalProxy;
        string seats = adverts.GetAdStatisticsRecords();
        if (seats.Length == 0)
        {
            callback?.Invoke(true, NetErrorCode.ServerInernal);
            return;
        }

        if (!TryGetAccount(out long user, out int server))
            return;

        var bean = new AdStatisticsRequestBean { uid = user, pver = Version, channel = Channel, sid = server, seats = seats };
        Server.Request_AdStatistics<_AdStatisticsDataBean>(bean, data =>
        {
            if (data?.STE == 1)
                adverts.ClearAdStatisticsRecords();
            else
                Log.Error($"The advert statistics were not stored: {data?.STE}");

            callback?.Invoke(true, NetErrorCode.ServerInernal);
        }, code => callback?.Invoke(false, code));
    }

    public void RequestOpenPage(string pPageName, bool pIsOpen)
    {
        if (string.IsNullOrEmpty(pPageName))
        {
            Log.Error("RequestOpenPage pPageName is empty");
            return;
        }

        long user = 0;
        bool isKnown = User.userId.Length > 0;
        if (isKnown && (!long.TryParse(User.userId, CultureInfo.InvariantCulture, out user) || user % PageReporters != 0))
            return;

        string report = $"{Time.current},{pPageName},{ShopLevel},{(pIsOpen ? 0 : 1)}";
        Server.Request_OpenPage(new _OpenPageRequestBean { uid = user, concents = report });
    }

    public void RequestUploadTaskCompletion(string pTaskId)
    {
        if (string.IsNullOrEmpty(pTaskId))
        {
            Log.Error("TaskId is empty");
            return;
        }

        if (!TryGetAccount(out long user, out _))
            return;

        Server.Request_UploadTaskCompletion(
            new _UploadTaskCompletionRequestBean { uid = user, version = Version, channel = Channel, taskid = pTaskId });
    }

    private static string Quote(string text) => ObjectJson.Write(text);

    public struct __SensitiveWordsRequestBean
    {
        public string? uid;
        public string? text;
    }

    public struct __SensitiveWordsResponseBean
    {
        /// <summary>0 when the text was checked.</summary>
        public int STE;

        /// <summary>The text with its bad words covered.</summary>
        public string? MSG;
    }

    public struct GiftCodeRequestBean
    {
        public int uid;
        public string? channel;
        public string? version;

        /// <summary>The code, in Base64.</summary>
        public string? codes;

        /// <summary>The level of the player's shop.</summary>
        public int gk;
    }

    public struct GiftCodeDataBean
    {
        /// <summary>"success#5,1,50|3,1,2" brings a gift. Anything else says why there is none.</summary>
        public string? STE;
    }

    public struct AdStatisticsRequestBean
    {
        public long uid;
        public string? pver;
        public string? channel;
        public int sid;

        /// <summary>Nine numbers for each place of adverts, as AdLocalProxy writes them.</summary>
        public string? seats;
    }

    public class _AdStatisticsDataBean : StateBean;

    public struct _OpenPageRequestBean
    {
        public long uid;

        /// <summary>Time, page, shop level, and 0 for opened or 1 for closed: "1767193200,BagDialog,9,0".</summary>
        public string? concents;
    }

    public struct _UploadTaskCompletionRequestBean
    {
        public long uid;
        public string? version;
        public string? channel;
        public string? taskid;
    }
}
