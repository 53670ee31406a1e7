using System.Globalization;
using Engine;
using KVX;

/// <summary>The records of the requests that the game's account rests on.</summary>
public static class HttpEntity
{
    /// <summary>The paths of the reports.</summary>
    public static class WebServices
    {
        public const string UserReg = "index/Report/register.html";
        public const string UserLogin = "index/Report/login.html";
        public const string NewEvent = "index/Report/event.html";
        public const string NewOrder = "index/Report/order.html";
        public const string ReportCheckpoint = "index/Report/checkpoint.html";
    }

    /// <summary>A new player's machine.</summary>
    public struct GameUserBean
    {
        public int uid;
        public string? p_model;
        public string? channels;
        public string? phone;
        public string? p_ver;
        public int t_point;
        public string? openid;

        internal static GameUserBean OfThisDevice() => new()
        {
            p_model = AppInfo.GetPhoneModel(),
            channels = AppInfo.GetChannel(),
            phone = AppInfo.GetPhoneID(),
            p_ver = AppInfo.GetAppVersionName(),
        };
    }

    public struct GameLoginBean
    {
        public string? uid;
        public string? non;
        public int day;
        public int yard;
        public string? p_ver;
        public string? channels;
    }

    /// <summary>How a level of the hall went.</summary>
    public struct CheckpointBean
    {
        public int id;
        public int uid;
        public int nums;
        public string? times;
        public int usetimes;
        public int skills;
        public int talents;
        public int prop1;
        public int prop2;
        public int prop3;
        public int prop4;
        public int prop5;
        public int prop6;
        public int prop7;
        public int prop8;
        public int prop9;
        public int prop10;
        public int success;
        public int fails;
        public int failednode;
        public int pstep1;
        public int pstep2;
        public int pstep3;
        public int pstep4;
        public int pstep5;
        public string? p_ver;
        public string? p_code;
        public string? p_chn;
    }

    /// <summary>How long a story was read.</summary>
    public struct ZodiziStoryDataBean
    {
        public int uid;
        public string? storyId;
        public string? timeLength;
        public int skipped;
    }

    public struct OrderBean
    {
        public int id;
        public string? uid;
        public string? channel;
        public int pay_channel;
        public int product;
        public string? productID;
        public string? productName;
        public string? trade_no;
        public int price;
        public int status;
        public string? times;
        public string? noncestr;
        public string? sign;
        public int day;
    }

    public struct UnifiedOrderReturn
    {
        public string? prepayid;
        public string? noncestr;
        public string? timestamp;
        public string? sign;
        public string? catsign;
    }

    /// <summary>A player's whole save on its way: its three folders, packed and coded.</summary>
    public class GameDataBean
    {
        public int uid;
        public int t_point;
        public string? f_name;
        public string? game_ver;
        public string? data_zip;
        public string? game_zip;
        public string? guide_zip;
        public string? sign;
        public int number;
        public string? noncestr;
        public string? token;
    }

    /// <summary>
    /// Proves that an answer belongs to its request: the request sends a nonce, and the answer carries a signature made with it. The
    /// patterns are what is signed; they are filled with the nonce, and for the login with the user id before it.
    /// </summary>
    public sealed class Regular
    {
        private static readonly PerWorld<Regular> Known = new(() => new Regular());

        private Regular()
        {
        }

        public static Regular Instance => Known.Value;

        /// <summary>Eight digits that change with the second.</summary>
        public string NonceString
        {
            get
            {
                var draw = new Random((int)Crc(TimeUtil.GetTimeStamp()));
                return draw.Next(int.MinValue, int.MaxValue).ToString("X8", CultureInfo.InvariantCulture);
            }
        }

        public string Signature_Login => Pattern(NetSettings.Current.LoginWords, "{0}+{1}");

        public string Signature_ServerTime => Pattern(NetSettings.Current.TimeWords);

        public string Signature_Record => Pattern(NetSettings.Current.RecordWords);

        internal string SignLogin(string userId, string nonce) => Sign(Signature_Login, userId, nonce);

        internal string SignServerTime(string nonce) => Sign(Signature_ServerTime, nonce);

        internal string SignRecord(string nonce) => Sign(Signature_Record, nonce);

        private static string Sign(string pattern, params object[] values) =>
            Common.Md5Sum(string.Format(CultureInfo.InvariantCulture, pattern, values));

        private static string Pattern(string[] words, string filling = "{0}") => $"{words[0]}+{filling}+{words[1]}";

        private static uint Crc(string text) => (uint)QVFW.EncodingExtensions.GetCRC32Str(text);
    }
}
