/*
 * Uploads pack the three save folders into texts, put them into one record and hand it to the HTTP
 * manager. Downloads run through Fetch, whose reply Take checks for refusals and a signature
 * before Unpack writes the folders. Both directions hold the write lock while they work on the
 * folders, and Unpack ends by resetting the checksum log. The nonce made for a request must reach
 * Take unchanged, or the reply is turned down.
 */
using System.Globalization;
using Engine;
using KVX;
using QVFW;
using Bean = HttpEntity.GameDataBean;
using Failure = KVX.HttpUtil.CallNetError;
using Success = KVX.HttpUtil.CallNetScucess;

namespace Gloabal;

/// <summary>The way of the whole save to the server and back.</summary>
public static partial class RecordTool
{
    private const string Transfer = "log4";
    private const int FirstUploadedLevel = 8;

    private static UserData User => ProxyCollection.userProxy.data!;

    /// <summary>True when there was nothing to send; nobody is called back then.</summary>
    public static bool Record_Upload(string noncestr, Success? successCallback, Failure? errorCallback) =>
        Upload(1, noncestr, record => HttpManager.Instance.Request_SaveGameData(record, successCallback, errorCallback));

    /// <summary>The same after a step of the shop, from the eighth level on.</summary>
    public static bool Record_UploadWithLevel(string noncestr, Success? successCallback, Failure? errorCallback)
    {
        int level = ProxyCollection.playerProxy.Player_DataArchive!.shopLevel;
        // Below the eighth level the answer is the same true as for nothing to send: level 7 ends
        // here without a callback, level 8 goes on to upload with 8 as its point.
        return level < FirstUploadedLevel
            || Upload(level, noncestr, record => HttpManager.Instance.Request_SaveShopData(record, successCallback, errorCallback));
    }

    /// <summary>Fetches the account's save and puts it over the one here. The result is a word, "OK" when it was done.</summary>
    public static void Record_RecoverNow(string userid, string openid, string token, Success successCallback)
    {
        // Take needs this same nonce later, so it is made once and goes into the hash, the request
        // and the check of the reply.
        string nonce = HttpEntity.Regular.Instance.NonceString;
        var ask = JsonTree.NewObject();
        (ask["uid"], ask["non"], ask["sha"]) = (userid, nonce, Common.Md5Sum($"{userid}+{openid}+{nonce}"));
        ask["ken"] = ChannelIF.ChannelCommon.IsPublisher(SysConfig.SysChannel) ? token : openid;
        ask["cn"] = SysConfig.SysChannel.ToString();
        Fetch(userid, ask, nonce, HttpManager.Instance.Request_RecoverNow, successCallback);
    }

    /// <summary>The same for a save that support names by a code.</summary>
    public static void Record_Recover(string userid, string code, Success successCallback)
    {
        string nonce = HttpEntity.Regular.Instance.NonceString;
        var ask = JsonTree.NewObject();
        (ask["uid"], ask["cmd"], ask["non"], ask["qid"]) = (userid, code, nonce, User.userId);
        Fetch(userid, ask, nonce, HttpManager.Instance.Request_RecoverSyncData, successCallback);
    }

    private static bool Upload(int point, string nonce, Action<Bean> send)
    {
        var record = new Bean
        {
            uid = int.TryParse(User.userId, CultureInfo.InvariantCulture, out int uid) ? uid : 0,
            t_point = point,
            f_name = "",
            game_ver = AppInfo.GetAppVersionName(),
            sign = "",
            number = User.record_number,
            noncestr = nonce,
            token = User.login_openid,
        };
        // All three folders are packed under one lock, so that they show the same moment; the lock
        // is released even when packing throws, and before anything is sent.
        ZRK_Files.SetWriteLock(true);
        try
        {
            (record.data_zip, record.game_zip, record.guide_zip) = (PackPart(0), PackPart(1), PackPart(2));
        }
        finally
        {
            ZRK_Files.SetWriteLock(false);
        }
        if (record is { data_zip: "", game_zip: "", guide_zip: "" })
        {
            return true;
        }
        send(record);
        return false;
    }

    private static string PackPart(int part)
    {
        var (folder, letter, markers) = Parts[part];
        string archive = ArchiveOf(letter);
        // A folder without any of its marker files counts as empty. The archive is read only once
        // zipping has succeeded, so one left from an earlier transfer is not sent.
        return markers.Any(Files.Exists) && SharpZipExtension.ZipDirWithPath(archive, folder) && Files.Read(archive) is { } packed
            ? EncodingExtensions.ToBase62(packed)
            : "";
    }

    private static void Fetch(string userid, JsonTree ask, string nonce, Action<string, Success, Failure> request, Success done)
    {
        // For the user id "1" nothing is asked and the callback never runs.
        if (userid != "1")
        {
            // A network error reaches the caller through the same callback, with its own text in
            // place of a word.
            request(ObjectJson.Write(ask), reply => done(Take(reply, nonce)), error => done(error));
        }
    }

    private static string Take(string? reply, string nonce)
    {
        // A reply with this mark but no known refusal goes on and is read as a record.
        if (reply?.Contains("STE", StringComparison.Ordinal) == true && FindRefusal(reply) is { } refusal)
        {
            return refusal;
        }
        string proof = Common.Md5Sum(string.Format(CultureInfo.InvariantCulture, HttpEntity.Regular.Instance.Signature_Record, nonce));
        return JsonText.Read<Bean>(reply) is { } record && record.sign == proof && Unpack(record) ? "OK" : "NULL";
    }

    private static string? FindRefusal(string reply)
    {
        bool Has(string word) => reply.Contains(word, StringComparison.Ordinal);
        return Has("NULL") ? "NULL" : Has("ERRORNODATA!") ? "ERR" : Has("ERROROPENID!") ? "OPENID" : null;
    }

    /// <summary>Unpacks what came, and nothing that an earlier transfer left behind.</summary>
    private static bool Unpack(Bean record)
    {
        string?[] packed = [record.data_zip, record.game_zip, record.guide_zip];
        var isAny = false;
        ZRK_Files.SetWriteLock(true);
        try
        {
            for (int part = 0; part < packed.Length; part++)
            {
                if (string.IsNullOrEmpty(packed[part]))
                {
                    // A folder that did not come with the reply keeps its present files.
                    continue;
                }
                string archive = ArchiveOf(Parts[part].Letter);
                Files.Write(archive, EncodingExtensions.FromBase62(packed[part]!));
                isAny |= SharpZipExtension.UnzipDirWithPath(archive, Parts[part].Folder);
            }
        }
        finally
        {
            ZRK_Files.SetWriteLock(false);
        }
        // The log still holds the checksums of the replaced saves. Left there, they would let the
        // check at the next start take the new saves for damaged and put the backup over them.
        Facade.GetInstance().InstanceProxy<PlayerDataSourceProxy>().ResetCRCLogFile();
        return isAny;
    }

    private static string ArchiveOf(char letter) => $"{Transfer}{letter}.log";
}
