using System.Globalization;
using Engine;
using KVX;
using QVFW;
using Bean = HttpEntity.GameDataBean;

/// <summary>
/// Fetches players' saves from the server, decodes them to be read or changed, and sends them back. What is fetched lies in folders
/// of its own: the game's save here stays as it is.
/// </summary>
public sealed partial class DecodeTool : Component
{
    private const string NoName = "存档名不能为空", NoNumber = "用户ID必须是数字", NoSave = "存档不存在";

    /// <summary>In the order in which an answer is unpacked.</summary>
    private static readonly SaveFolder[] folders =
    [
        new("data", 'd', "user3D.json"),
        new("GameData", 'g', "Level/Level.json", "PlayerData.json", "1/chapter_1.json", "customer.json"),
        new("GuideArchive", 'u', "data/user3D.json"),
    ];

    private static HttpManager Server => HttpManager.Instance;

    /// <summary>The name of the save on the server.</summary>
    public string StrPath { get; private set; } = "";

    /// <summary>The player, if the name alone doesn't say it.</summary>
    public string StrID { get; private set; } = "";

    private static string Nonce => HttpEntity.Regular.Instance.NonceString;

    public void OnDownloadButtonClicked()
    {
        UpdateInput();
        string name = StrPath.Trim();
        if (name.Length == 0)
            ShowPopuMessage(NoName);
        else
            DownloadDB(StrID.Length == 0 ? $$"""{ "cmd":{{JsonText.Quote(name)}}}""" : SaveCopy.Ask(StrID, name, Nonce));
    }

    public void OnDecodeButtonClicked() => DecodeDB();

    /// <summary>Sends the copy as well, unless some of it could not be encoded.</summary>
    public void OnEncodeButtonClicked()
    {
        if (EncodeDB())
            OnUploadButtonClicked();
    }

    /// <summary>Sends the copy to the support, under the name that was typed.</summary>
    public void OnUploadButtonClicked()
    {
        UpdateInput();
        int user = 0;
        if (StrPath.Trim().Length == 0)
            ShowPopuMessage(NoName);
        else if (StrID.Length > 0 && !IsNumber(StrID, out user))
            ShowPopuMessage(NoNumber);
        else if (Pack("/data2/", "/log6d.log") is not { } data)
            ShowPopuMessage("存档错误");
        else
        {
            string[] words = NetSettings.Current.SupportWords;
            var record = new Bean
            {
                uid = user,
                f_name = StrPath,
                game_ver = "0",
                data_zip = data,
                game_zip = World.Platform.Files.FolderExists("GameData2") ? Pack("/GameData2/", "/log6g.log") : null,
                guide_zip = folders[2].IsIn("GuideArchive2") ? Pack("/GuideArchive2/", "/log6u.log") : null,
                sign = words[0],
                noncestr = words[1],
            };
            Server.Request_UploadGameData(
                record, reply => ShowPopuMessage(IsRefused(reply) ? "失败 : " + reply : "上传成功 "), error => ShowPopuMessage("失败 : " + error));
        }
    }

    /// <summary>Sends the save of this game as that of the player who was typed.</summary>
    public void EncodeUpload()
    {
        string user = LocalText("InputFieldUID"), version = LocalText("InputFieldVersion"), number = LocalText("InputFieldRecordNum");
        if (user.Length == 0 || version.Length == 0 || number.Length == 0)
            ShowPopuMessage("请输入完整信息");
        else if (!IsNumber(user, out _) || !IsNumber(number, out int count))
            ShowPopuMessage("用户ID和记录编号必须是数字");
        else if (!folders.Any(folder => folder.IsIn(folder.Name)))
            ShowPopuMessage(NoSave);
        else
            Upload(user, version, count, reply => ShowPopuMessage(IsRefused(reply) ? "上传失败 : " + reply : "上传成功"),
                _ => ShowPopuMessage("上传失败"));
    }

    /// <summary>Sends the save of this machine under a user id. When there is no save, neither callback is called.</summary>
    public void Upload(
        string uid, string game_ver, int record_number, HttpUtil.CallNetScucess? successCallback, HttpUtil.CallNetError? errorCallback)
    {
        if (!IsNumber(uid, out int user))
        {
            errorCallback?.Invoke(NoNumber);
            return;
        }

        string[] zips =
            [.. folders.Select(folder => folder.IsIn(folder.Name) ? Pack($"/{folder.Name}/", $"/log4{folder.Letter}.log") ?? "" : "")];
        if (zips.All(zip => zip.Length == 0))
            return;

        var record = new Bean
        {
            uid = user,
            t_point = 1,
            f_name = "",
            game_ver = game_ver,
            data_zip = zips[0],
            game_zip = zips[1],
            guide_zip = zips[2],
            sign = "",
            number = record_number,
            noncestr = Nonce,
        };
        Server.Request_SaveGameData(record, successCallback, errorCallback);
    }

    /// <summary>Also for answers that come when the screen has gone.</summary>
    public void ShowPopuMessage(string text) => World.Current.Find("Canvas/txtMsgbox")?.Get<Text>()?.Text = text;

    protected override void Created()
    {
        (string Name, Action Click)[] buttons =
        [
            ("btn_download", OnDownloadButtonClicked),
            ("btn_decode", OnDecodeButtonClicked),
            ("btn_encode", OnEncodeButtonClicked),
            ("btn_upload", OnUploadButtonClicked),
            ("btn_local_encode", LocalEncode),
            ("btn_local_decode", LocalDecode),
            ("btn_save_upload", EncodeUpload),
        ];
        foreach (var (name, click) in buttons)
            Object.FindDeep(name)?.Get<Button>()?.Clicked.Add(click);
    }

    private static string TextOf(SceneObject? input) => input?.Get<InputField>()?.Text ?? "";

    private static string LocalText(string name) => TextOf(VantorHelper.FindGameObject("Canvas/LocalPanel/" + name));

    private static bool IsNumber(string text, out int number) => int.TryParse(text, CultureInfo.InvariantCulture, out number);

    /// <summary>A server that has a newer save, or doesn't know the sender, answers without keeping anything.</summary>
    private static bool IsRefused(string? reply) => JsonText.ReadTree(reply)?["STE"]?.AsText() is "SYNC" or "NULL";

    private static string? Pack(string folder, string archive) =>
        SharpZipExtension.ZipDirWithPath(archive, folder) ? EncodingExtensions.ToBase62(FileUtil.ReadBytes(archive)) : null;

    private void UpdateInput()
    {
        StrPath = TextOf(World.Find("Canvas/PathInput"));
        StrID = TextOf(World.Find("Canvas/IDInput"));
        ShowPopuMessage("");
    }

    private void DownloadDB(string request) => Server.Request_DownGameData(
        request, reply => ShowPopuMessage(Unpack(reply)), error => ShowPopuMessage("下载失败 : " + error));

    private static string Unpack(string? reply)
    {
        if (JsonText.Read<Bean>(reply) is not { } save)
            return "DB Error";

        (SaveFolder Folder, string Code)[] parts = [.. folders.Zip([save.data_zip, save.game_zip, save.guide_zip])
            .Where(part => !string.IsNullOrEmpty(part.Second)).Select(part => (part.First, part.Second!))];
        if (parts.Length == 0)
            return "DB Error";

        bool isWhole = true;
        foreach (var (folder, code) in parts)
        {
            isWhole &= SharpZipExtension.Try("UnZip Error", () =>
            {
                string archive = $"/log5{folder.Letter}.log";
                string copy = folder.Name + "2";
                FileUtil.WriteBytes(archive, EncodingExtensions.FromBase62(code));
                var files = FolderArchive.ReadFile(archive);

                // What another player's save left there would be sent back as part of this one.
                World.Current.Platform.Files.Delete(copy);
                FolderArchive.Unpack(files, copy);
            });
        }

        return isWhole ? "下载成功" : "下载失败 : 存档已损坏";
    }

    /// <param name="Letter">Stands in the names of its archives.</param>
    /// <param name="Markers">One of these files is in every such folder that holds a save.</param>
    private sealed record SaveFolder(string Name, char Letter, params string[] Markers)
    {
        public bool IsIn(string folder) => Markers.Any(marker => World.Current.Platform.Files.Exists($"{folder}/{marker}"));
    }
}
