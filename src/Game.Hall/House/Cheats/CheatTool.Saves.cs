using Engine;
using KVX;
using QVFW;
using Bean = HttpEntity.GameDataBean;
using Failure = KVX.HttpUtil.CallNetError;
using Success = KVX.HttpUtil.CallNetScucess;

namespace ZodiziHouseScene;

// Sends and fetches whole saves, under any account. Fetched saves are put beside the game's own save, which doesn't change.
public sealed partial class CheatTool
{
    private const string DataZip = "/log4d.log", GameZip = "/log4g.log";

    /// <summary>
    /// The folders of the exchanged copies, with the game's folders that they belong to: encoded ones, and those sent as they are.
    /// </summary>
    private static readonly (string Data, string Game) coded = ("data2", "GameData2"), plain = ("data4", "GameData4");

    private static HttpManager Server => HttpManager.Instance;

    private static PlayerFiles Files => World.Current.Platform.Files;

    /// <summary>Sends this game's save to the server as that of an account, and goes on playing as that account.</summary>
    /// <param name="cmd">The account, a vertical bar, and a name for the save.</param>
    public void ParseCache_UploadCache(string? cmd)
    {
        if (Split(cmd) is not var (user, name) || !Files.Exists("data/player.json") || !Files.Exists("GameData/1/chapter_1.json"))
            return;

        if (Number(user) is not > 0)
        {
            Tell("加密上传失败");
            return;
        }

        // The save that is sent names the account that it goes to.
        string before = Records.UserData!.userId;
        SharedAccount.Adopt(user);

        if (!SharpZipExtension.Try("The save cannot be coded: ", EncodeSave))
        {
            SharedAccount.Adopt(before);
            Tell("加密上传失败");
            return;
        }

        Upload(coded, user, name, Server.Request_SaveGameData, reply =>
        {
            SharedAccount.CountOnFrom(JsonText.ReadTree(reply)?["number"]?.AsInt() ?? 0);
            Tell("加密上传成功");
        }, "加密上传失败");
    }

    /// <summary>Sends the copy that isn't encoded, for instance one that came from another player.</summary>
    public void ParseCache_UploadCacheDirect(string? cmd)
    {
        if (Split(cmd) is not var (user, name) || !Files.Exists("data4/user.json") || !Files.Exists("GameData4/1/chapter_1.json"))
            return;

        if (Number(user) is not > 0)
            Tell("上传失败");
        else
            Upload(plain, user, name, Server.Request_SaveGameDataNonumber, reply => Tell("上传成功=>" + reply), "上传失败");
    }

    /// <summary>Fetches an encoded save and decodes it.</summary>
    public void ParseCache_DownloadCache(string? cmd) =>
        Download(cmd, "解密下载失败", () => Tell(Unzip(coded) && Decode() ? "解密下载成功" : "解密下载失败"));

    /// <summary>Fetches a save without decoding it.</summary>
    public void ParseCache_DownloadCacheDirect(string? cmd) =>
        Download(cmd, "下载失败", () => Tell(Unzip(plain) ? "下载成功" : "下载失败 "));

    private static (string User, string Name)? Split(string? cmd) =>
        cmd?.IndexOf('|', StringComparison.Ordinal) is >= 0 and var bar ? (cmd[..bar], cmd[(bar + 1)..]) : null;

    // Files of an earlier exchange would mix with the next save.
    private static void Clear((string Data, string Game) copy)
    {
        FileUtil.DeleteDirectory(copy.Data);
        FileUtil.DeleteDirectory(copy.Game);
    }

    private static void EncodeSave()
    {
        ZRK_Files.Flush();
        Clear(coded);

        foreach (var (from, to) in new[] { ("data", coded.Data), ("GameData", coded.Game) })
        {
            foreach (string file in SaveCopy.FilesIn(from))
            {
                using var text = new ProtectedText(file, ZRK_Files.Read(file));
                Files.Write($"{to}/{Files.Below(from, file)}", text.Bytes);
            }
        }
    }

    /// <summary>Files that are damaged, or were never encoded, are left as they are.</summary>
    private static bool Decode() => SharpZipExtension.Try("The save cannot be decoded: ", () =>
    {
        foreach (string file in SaveCopy.FilesIn(coded.Data).Concat(SaveCopy.FilesIn(coded.Game)))
            SaveCopy.Decode(file);
    });

    private static bool Unzip((string Data, string Game) copy)
    {
        Clear(copy);
        return SharpZipExtension.UnzipDirWithPath(DataZip, copy.Data) && SharpZipExtension.UnzipDirWithPath(GameZip, copy.Game);
    }

    private void Upload(
        (string Data, string Game) copy, string user, string name,
        Action<Bean, Success, Failure> request, Action<string?> done, string failed)
    {
        if (!SharpZipExtension.ZipDirWithPath(DataZip, copy.Data) || !SharpZipExtension.ZipDirWithPath(GameZip, copy.Game))
            return;

        var record = new Bean
        {
            uid = Cell.Number(user),
            t_point = Records.UserData!.day_progress,
            game_ver = AppInfo.GetAppVersionName(),
            data_zip = EncodingExtensions.ToBase62(FileUtil.ReadBytes(DataZip)),
            game_zip = EncodingExtensions.ToBase62(FileUtil.ReadBytes(GameZip)),
            sign = "",
            f_name = name,
        };
        Send(isLastTry: false);

        // The server accepts a save only if its count is higher than that of the account's last save, and answers with that count.
        void Send(bool isLastTry) => request(record, reply =>
        {
            var answer = JsonText.ReadTree(reply);
            switch (answer?["STE"]?.AsText())
            {
                case "SYNC" when !isLastTry:
                    record.number = (answer["number"]?.AsInt() ?? 0) + 1;
                    Send(isLastTry: true);
                    break;
                case "SYNC" or "NULL":
                    Fail(reply);
                    break;
                default:
                    done(reply);
                    break;
            }
        }, Fail);

        void Fail(string? error)
        {
            Tell(failed);
            Log.Error($"{failed}: {error}");
        }
    }

    private void Download(string? cmd, string failed, Action unpack)
    {
        if (Split(cmd) is not var (user, name))
            return;

        string nonce = HttpEntity.Regular.Instance.NonceString;
        Server.Request_RecoverGameData(SaveCopy.Ask(user, name, nonce), Take, error => Tell($"{failed}: {error}"));

        void Take(string? reply)
        {
            if (string.IsNullOrEmpty(reply))
                Tell("服务器存档错误");
            else if (JsonText.Read<Bean>(reply) is not { } save
                || save.sign != HttpEntity.Regular.Instance.SignRecord(nonce) || !Keep(save))
                Tell(failed);
            else
                unpack();
        }
    }

    private static bool Keep(Bean save) => SharpZipExtension.Try("The save that came cannot be read: ", () =>
    {
        FileUtil.WriteBytes(DataZip, EncodingExtensions.FromBase62(save.data_zip ?? ""));
        FileUtil.WriteBytes(GameZip, EncodingExtensions.FromBase62(save.game_zip ?? ""));
    });

    private void Tell(string outcome)
    {
        if (!mView.IsDestroyed)
            mView.ShowToast(outcome);
    }
}
