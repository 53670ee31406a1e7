/*
 * Exercises the DecodeTool scene against the local server of ServerStage: uploading a save,
 * fetching it by user or by name, decoding and encoding it, and converting folders on disk.
 * Uploads take their files from data and GuideArchive/data, while downloads land in data2 and
 * GuideArchive2/data, so source and result can be compared. Press clicks a button and checks the
 * start of the status text; the folder conversions report through notices instead.
 */
using QVFW;

namespace Game.Tools.Tests;

public sealed class DecodeToolTests : IDisposable
{
    /// <summary>
    /// Save and Changed differ in one character, which shows which version came back. Note is not
    /// JSON, so it shows that plain text survives coding as well.
    /// </summary>
    private const string Save = """{"name":"小满"}""", Changed = """{"name":"大满"}""", Note = "没有括号的文字";

    private readonly ServerStage stage = new("DecodeTool", () => { });

    private string Status => stage.TextOf("Canvas/txtMsgbox");

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_save_is_sent_fetched_decoded_changed_and_sent_back()
    {
        Write("data/user3D.json", Save);
        Write("GuideArchive/data/user3D.json", Save);
        Press("btn_save_upload", "请输入完整信息");
        stage.Type("Canvas/LocalPanel/InputFieldUID", "20001");
        stage.Type("Canvas/LocalPanel/InputFieldVersion", "1.0");
        stage.Type("Canvas/LocalPanel/InputFieldRecordNum", "3");
        Press("btn_save_upload", "上传成功");
        // Record number 3 has just been accepted, and a 2 for the same user and version is
        // refused.
        stage.Type("Canvas/LocalPanel/InputFieldRecordNum", "2");
        Press("btn_save_upload", "上传失败 : ");

        Press("btn_download", "存档名不能为空");
        Press("btn_decode", "存档不存在");
        // The blanks around the name are deliberate: the download has to work in spite of them.
        stage.Type("Canvas/PathInput", " newest ");
        stage.Type("Canvas/IDInput", "20001");
        Press("btn_download", "下载成功");
        Assert.Equal(Save, Read("data2/user3D.json"));
        Assert.Equal(Save, Read("GuideArchive2/data/user3D.json"));

        Write("data2/user3D.json", Changed);
        Write("data2/note.txt", Note);
        stage.Type("Canvas/PathInput", "changed");
        Press("btn_encode", "上传成功 ");
        string stored = Read("data2/user3D.json"), note = Read("data2/note.txt");
        Assert.DoesNotContain("name", stored);
        // The files are encoded already. Equal contents after a second press show that nothing is
        // encoded twice.
        Press("btn_encode", "上传成功 ");
        Assert.Equal(stored, Read("data2/user3D.json"));
        Assert.Equal(note, Read("data2/note.txt"));

        // With the local copy deleted and no user id, the save can only come from the server under
        // the name "changed", and it arrives still encoded.
        stage.Files.Delete("data2");
        stage.Type("Canvas/IDInput", "");
        Press("btn_download", "下载成功");
        Assert.Equal(stored, Read("data2/user3D.json"));
        Press("btn_decode", "解码成功");
        // The second press meets plain files, reports success again and must leave them as they
        // are.
        Press("btn_decode", "解码成功");
        Assert.Equal(Changed, Read("data2/user3D.json"));
        Assert.Equal(Note, Read("data2/note.txt"));
        Assert.Equal(Save, Read("data/user3D.json"));
        Assert.Empty(stage.Errors);
    }

    [Fact]
    public void A_fetched_save_keeps_nothing_of_another_players()
    {
        Write("data/user3D.json", Save);
        Write("data/mail.json", Save);
        Send("20001");
        stage.Files.Delete("data/mail.json");
        Send("20002");
        stage.Type("Canvas/PathInput", "newest");
        Fetch("20001");
        Assert.True(stage.Files.Exists("data2/mail.json"));
        Fetch("20002");
        // The second user never sent mail.json, so the copy fetched for the first must be gone. A
        // download that merely wrote over data2 would leave it there.
        Assert.False(stage.Files.Exists("data2/mail.json"));
        Assert.True(stage.Files.Exists("data2/user3D.json"));

        void Send(string user)
        {
            stage.Type("Canvas/LocalPanel/InputFieldUID", user);
            stage.Type("Canvas/LocalPanel/InputFieldVersion", "1.0");
            stage.Type("Canvas/LocalPanel/InputFieldRecordNum", "3");
            Press("btn_save_upload", "上传成功");
        }

        void Fetch(string user)
        {
            stage.Type("Canvas/IDInput", user);
            Press("btn_download", "下载成功");
        }
    }

    [Fact]
    public void What_cannot_be_read_stays_and_is_told()
    {
        Write("data2/user3D.json", Save);
        // These bytes are not valid UTF-8, so the file can't be handled as text and must come
        // through unchanged.
        byte[] binary = [0xFF, 0x00, 0xC3, 0x28];
        stage.Files.Write("data2/thing.cache", binary);
        stage.Type("Canvas/PathInput", "mine");
        Press("btn_encode", "加密失败 : 1");
        Assert.Equal(binary, stage.Files.Read("data2/thing.cache"));

        // One character in front is enough to spoil the encoded text.
        string damaged = "x" + Read("data2/user3D.json");
        Write("data2/other.json", damaged);
        // The binary file is still in data2, yet only 1 failure is told: decoding counts the
        // damaged file and not the one that was never encoded.
        Press("btn_decode", "解码失败 : 1");
        Assert.Equal(Save, Read("data2/user3D.json"));
        Assert.Equal(damaged, Read("data2/other.json"));

        stage.Type("Canvas/PathInput", "unknown");
        Press("btn_download", "DB Error");
        stage.Type("Canvas/IDInput", "me");
        Press("btn_upload", "用户ID必须是数字");
        // The switch is static, so it is thrown last, after the requests that need an answer. The
        // constructor of the next ServerStage turns it on again.
        SysConfig.NetOn = false;
        Press("btn_download", "下载失败 : ");
    }

    [Fact]
    public void Folders_of_this_machine_are_converted_beside_themselves()
    {
        string root = Directory.CreateTempSubdirectory("saves").FullName;
        // The result goes into a folder beside the source, named after it with -Encode or -Decode
        // added.
        string source = Path.Combine(root, "mine"), coded = source + "-Encode";
        try
        {
            Directory.CreateDirectory(Path.Combine(source, "bag"));
            Directory.CreateDirectory(coded);
            // A leftover of an earlier run, which the next conversion must clear away.
            File.WriteAllText(Path.Combine(coded, "old.json"), "");
            File.WriteAllText(Path.Combine(source, "user.json"), Save);
            File.WriteAllText(Path.Combine(source, "word.json"), "1");
            File.WriteAllText(Path.Combine(source, "bag", "cats.cache"), Note);

            // The closing slash must not count as part of the name, or the result would land in
            // mine/-Encode instead of mine-Encode.
            Convert(source + "/", "btn_local_encode", "提示: 加密完成");
            Assert.Equal(["bag/cats.cache", "user.json"], FilesIn(coded));
            // Everything in this folder is encoded already, so the result is a folder that exists
            // but holds no file.
            Convert(coded, "btn_local_encode", "提示: 加密完成");
            Assert.Empty(FilesIn(coded + "-Encode"));
            Convert(coded, "btn_local_decode", "提示: 解密完成");
            Assert.Equal(Save, File.ReadAllText(Path.Combine(coded + "-Decode", "user.json")));
            Assert.Equal(Note, File.ReadAllText(Path.Combine(coded + "-Decode", "bag", "cats.cache")));

            // The source is missing now. The two files of the earlier result must survive, so the
            // old output may not be cleared before the source is found.
            Directory.Delete(source, recursive: true);
            Convert(source, "btn_local_encode", "提示: 加密失败");
            Assert.Equal(2, FilesIn(coded).Length);
        }
        finally
        {
            Directory.Delete(root, recursive: true);
        }

        void Convert(string folder, string button, string notice)
        {
            stage.Type("Canvas/LocalPanel/InputField", folder);
            stage.Press(button);
            Assert.Equal(notice, stage.Notices[^1]);
        }
    }

    [Fact]
    public void The_newest_saves_of_all_players_in_a_list_are_fetched_and_decoded()
    {
        string root = Directory.CreateTempSubdirectory("saves").FullName;
        try
        {
            ToolSettings.Current = new ToolSettings { DownloadFolder = root };
            // The keys are user ids that also name the folders of the downloads; "../x" would lead
            // out of root and has to be refused.
            File.WriteAllText(Path.Combine(root, "plist.json"), """{"20001": 0, "20002": 0, "../x": 0}""");
            SysConfig.EnableEncrypt = true;
            ZRK_Files.Write("data/user3D.json", Save);
            var tool = stage.World.FindAny<DecodeTool>()!;
            // Only 20001 gets a save, so the request for 20002 ends in a DB Error.
            tool.Upload("20001", "1.0", 1, null, null);
            stage.World.Advance(0.2);
            tool.DownDecodeTT();
            stage.World.Advance(0.2);
            Assert.Equal(Save, File.ReadAllText(Path.Combine(root, "20001", "data", "user3D.json")));
            // Successes are logged as errors too, hence the OK line. The refused id comes first
            // although it is last in the list, since the other two lines follow from the server's
            // answers.
            Assert.Equal(["../x : 用户ID必须是数字", "OK  ===> 20001", "20002DB Error"], stage.Errors);
        }
        finally
        {
            Directory.Delete(root, recursive: true);
        }
    }

    /// <summary>
    /// GetFiles promises no order and Windows uses backslashes, so the paths are sorted and brought
    /// to one form before they are compared.
    /// </summary>
    private static string[] FilesIn(string folder) =>
        [.. Directory.GetFiles(folder, "*", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(folder, file).Replace('\\', '/')).Order()];

    private void Write(string file, string text) => stage.Files.WriteText(file, text);

    private string Read(string file) => stage.Files.ReadText(file)!;

    /// <summary>
    /// Only the beginning is compared, because some statuses go on with details after the colon.
    /// </summary>
    private void Press(string button, string status)
    {
        stage.Press(button);
        Assert.StartsWith(status, Status);
    }
}
