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

        /// <summary>The machine, the shop that handed the game out, the machine's own id, and the game's version.</summary>
        public string? p_model;
        public string? channels;
        public string? phone;
        public string? p_ver;

        /// <summary>Not in use.</summary>
        public int t_point;

        /// <summary>Only of a player who signs in with WeChat or QQ.</summary>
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

        /// <summary>The nonce that the answer is signed with.</summary>
        public string? non;

        /// <summary>The day of the hall; the hub sends 1.</summary>
        public int day;

        /// <summary>1 for a login as a temporary player, otherwise 0.</summary>
        public int yard;

        /// <summary>The game's version, and the shop that handed it out.</summary>
        public string? p_ver;
        public string? channels;
    }

    /// <summary>How a level of the hall went.</summary>
    public struct CheckpointBean
    {
        /// <summary>The server's own.</summary>
        public int id;

        public int uid;

        /// <summary>The level's number.</summary>
        public int nums;

        /// <summary>Always empty: the server knows the time.</summary>
        public string? times;

        /// <summary>Seconds of play.</summary>
        public int usetimes;

        /// <summary>The numbers of the skill and of the talent that the chosen cats have; 0 for none.</summary>
        public int skills;
        public int talents;

        /// <summary>
        /// How often each item was used: more moves, full power, clearing, raising and swapping pieces. The others are not in use.
        /// </summary>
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

        /// <summary>1 for a win.</summary>
        public int success;

        /// <summary>The cause of a failure; 0 for a win.</summary>
        public int fails;

        /// <summary>Which guest was being served at the end, the first being 1; -1 for none.</summary>
        public int failednode;

        /// <summary>The moves that were made for each of the first five guests.</summary>
        public int pstep1;
        public int pstep2;
        public int pstep3;
        public int pstep4;
        public int pstep5;

        /// <summary>The game's version. The other two are always empty.</summary>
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

    /// <summary>An order of the hall's shop. The server fills in what the game leaves out.</summary>
    public struct OrderBean
    {
        public long id;
        public string? uid;

        /// <summary>The shop that handed the game out, and by which way the player pays: a PayChannel.</summary>
        public string? channel;
        public int pay_channel;

        /// <summary>The offer's id, and its id in lists of a store.</summary>
        public int product;
        public string? productID;

        public string? productName;

        /// <summary>The number by which the order service knows the order.</summary>
        public string? trade_no;

        /// <summary>Whole yuan.</summary>
        public int price;

        public int status;
        public string? times;

        /// <summary>The nonce that the answer is signed with.</summary>
        public string? noncestr;

        public string? sign;

        /// <summary>The day of the hall.</summary>
        public int day;
    }

    /// <summary>An order that the server has prepared for a wallet. The wallet wants the first four.</summary>
    public struct UnifiedOrderReturn
    {
        public string? prepayid;
        public string? noncestr;
        public string? timestamp;
        public string? sign;

        /// <summary>Proves that the game's own server has prepared it.</summary>
        public string? catsign;
    }

    /// <summary>A player's whole save on its way: its three folders, packed and coded.</summary>
    public class GameDataBean
    {
        public int uid;

        /// <summary>The shop's level when it has just risen, the hall's level in the hall's own uploads, otherwise 1.</summary>
        public int t_point;

        /// <summary>The name of a copy for the support; empty for the player's own save.</summary>
        public string? f_name;

        /// <summary>The game's version. Copies that the player sends to the support have the log here.</summary>
        public string? game_ver;

        /// <summary>The folders data, GameData and GuideArchive; empty for one that isn't there.</summary>
        public string? data_zip;
        public string? game_zip;
        public string? guide_zip;

        /// <summary>
        /// Empty in the player's own uploads, and the server's signature when a save comes back. In copies for the support, this and the
        /// nonce are words that mark them.
        /// </summary>
        public string? sign;

        /// <summary>Grows with each upload. The server keeps its own save when this one lies behind.</summary>
        public int number;

        /// <summary>The nonce that the answer is signed with.</summary>
        public string? noncestr;

        /// <summary>The player's id at the channel.</summary>
        public string? token;
    }

    /// <summary>
    /// Proves that an answer belongs to its request: the request sends a nonce, and the answer carries a signature made with it. The
    /// patterns are what is signed; they are filled with the nonce, and for the login with the user id before it.
    /// </summary>
    public sealed class Regular
    {
        private static readonly PerWorld<Regular> known = new(() => new Regular());

        private Regular()
        {
        }

        public static Regular Instance => known.Value;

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
