using System.Reflection;
using ChannelIF;
using Dialog3D;
using Engine;
using Gloabal;
using QVFW;

namespace Game.Tests.Hub;

public sealed class AccountTests
{
    private const string QQProfile = """{"openid": "qq-1", "nickname": "阿橘"}""";

    public enum Way { Binding, Switch, Cancellation }

    private readonly record struct Account(string UserId, int ShopLevel);

    private readonly EditedServer server = new();
    private readonly MemoryPlayerFiles files = new();

    private static UserData User => ProxyCollection.userProxy.data;

    private static int ShopLevel => ProxyCollection.playerProxy.Player_DataArchive!.shopLevel;

    [Theory]
    [InlineData("{}", "退出游戏后复制整个文件夹", 1, 1)]
    [InlineData("""{"STE": "SYNC"}""", "已有更新的存档", 0, 0)]
    [InlineData("""{"STE": [1]}""", "不太稳定", 1, 0)]
    [InlineData(null, "不太稳定", 1, 0)]
    public void An_upload_succeeds_only_where_the_server_says_so(string? edit, string words, int number, int uploads)
    {
        using var hub = OpenSettings(server);
        server.Edit("save", edit);
        int before = User.record_number;
        hub.TapSeen("bottomPanel/Button");
        Assert.Contains(words, hub.Words);
        Assert.Equal(before + number, User.record_number);
        Assert.Equal(uploads, User.uploadRecordCount);
        Assert.DoesNotContain("WaitingDialog", hub.Dialogs);
    }

    [Theory]
    [InlineData("""{"STE": "ERR"}""", "注销失败")]
    [InlineData(null, "No response")]
    public void A_cancellation_that_the_server_does_not_confirm_deletes_nothing(string? edit, string words)
    {
        using var hub = OpenSettings(server);
        server.Edit("userrelieve", edit);
        Cancel(hub);
        Assert.Contains(words, hub.Words);
        Assert.True(files.Exists(UserProxy.FILE_PATH));
        Assert.False(hub.World.QuitRequested);
    }

    [Fact]
    public void A_cancellation_leaves_no_save_here_or_on_the_server()
    {
        using (var hub = OpenSettings(null))
        {
            RecordTool.Send(RecordTool.Record_Upload);
            RecordTool.Record_Local_Backup();
            hub.World.Advance(1);
            Assert.True(files.Exists("LocalServer/saves/7.json"));
            files.Write("ExhibitionImg/3.png", [1]);
            Cancel(hub);
            ProxyCollection.userProxy.Save();
            hub.World.Advance(5);
            Assert.True(hub.World.QuitRequested);
        }

        Assert.DoesNotContain((string[])["data", "GameData", "GuideArchive"], files.FolderExists);
        Assert.DoesNotContain(
            (string[])["LocalServer/saves/7.json", "log7d.log", "log7g.log", "log7z.log", "ExhibitionImg/3.png"], files.Exists);

        using var restarted = new HubStage(shopLevel: 1, files: files);
        Assert.Equal("", User.userId);
    }

    [Theory]
    [InlineData(LoginType.WEIXIN, "-2|", "取消登录")]
    [InlineData(LoginType.WEIXIN, "-4|", "授权失败")]
    [InlineData(LoginType.WEIXIN, "0", "授权失败")]
    [InlineData(LoginType.QQ, "ERR", "授权失败: ERR")]
    [InlineData(LoginType.QQ, "<html>", "授权失败")]
    public void A_refusal_of_the_channel_binds_nothing(LoginType type, string answer, string words)
    {
        using var hub = OpenSettings(server);
        Bind(hub, type, answer);
        Assert.Contains(words, hub.Words);
        Assert.Equal("", User.login_openid);
        Assert.Equal(0, User.login_type);
    }

    [Theory]
    [InlineData(LoginType.WEIXIN, "0|code", "{}", "绑定成功")]
    [InlineData(LoginType.QQ, QQProfile, "{}", "账号切换完成")]
    [InlineData(LoginType.WEIXIN, "0|code", null, "同步存档失败")]
    [InlineData(LoginType.QQ, QQProfile, """{"sign": "forged"}""", "同步存档失败")]
    public void A_second_device_gets_the_bound_save_whole_or_keeps_its_own(LoginType type, string answer, string? download, string words)
    {
        BindOnFirstDevice(type, answer);
        using var hub = OpenSettings(server, "8");
        server.Edit("syncinfo", download);
        Bind(hub, type, answer);
        Assert.Contains("秒的游戏存档，是否切换", hub.Words);
        server.Asked.Clear();
        hub.TapSeen("btn_right");
        Assert.Contains(words, hub.Words);

        // The first device has to hear of a raised number of uploads.
        Assert.Equal(words == "账号切换完成", server.Asked.Contains("save"));
        string switched = Describe(files);
        ProxyCollection.userProxy.data.nickname = "旧店";
        ProxyCollection.userProxy.Save();
        hub.World.Advance(20);
        Assert.Equal(download == "{}", switched == Describe(files));
        KVX.Rule.Logon.LoadPresetResource();
        KVX.Rule.Logon.LoadResource();
        Assert.Equal(download == "{}" ? "7" : "8", User.userId);
        Assert.Equal(download == "{}" ? 12 : 30, ShopLevel);
    }

    [Theory]
    [InlineData(LoginType.WEIXIN, "uinfo", null)]
    [InlineData(LoginType.WEIXIN, "uinfo", "<html>")]
    [InlineData(LoginType.WEIXIN, "uinfo", """{"uid": "../1", "openid": "x"}""")]
    [InlineData(LoginType.QQ, "qqGameuser", null)]
    [InlineData(LoginType.QQ, "qqGameuser", "[]")]
    [InlineData(LoginType.QQ, "qqGameuser", """{"STE": "COVER", "UID": {}}""")]
    public void A_server_that_is_silent_or_talks_nonsense_binds_nothing(LoginType type, string page, string? reply)
    {
        using var hub = OpenSettings(server);
        if (reply == null)
            server.Edit(page, null);
        else
            server.Replacements[page] = reply;

        Bind(hub, type, type == LoginType.QQ ? QQProfile : "0|code");
        Assert.Contains("失败", hub.Words);
        Assert.Equal("7", User.userId);
        Assert.Equal(["SettingDialog"], hub.Dialogs.Where(name => !name.Contains("Tip")));
    }

    [Fact]
    public void An_identity_whose_account_has_no_save_takes_over_the_one_here()
    {
        using var hub = OpenSettings(server);
        server.Replacements["uinfo"] = """{"uid": "9", "openid": "wx", "record": "0|0"}""";
        Bind(hub, LoginType.WEIXIN, "0|code");
        ProxyCollection.userProxy.Load();
        Assert.Equal("9", User.userId);
        Assert.Equal("wx", User.login_openid);
        Assert.Equal(30, ShopLevel);
        Assert.Equal("9", hub.Find("IDPanel").Need<Text>("Text").Text);
    }

    [Fact]
    public void A_QQ_account_without_a_save_takes_over_the_one_here_with_its_name()
    {
        using var hub = OpenSettings(server);
        User.nickname = "店长";
        ProxyCollection.userProxy.Save();
        server.Replacements["qqGameuser"] = """{"STE": "COVER", "UID": "9", "TIME": "1700000000", "day": "1", "record": "0|0"}""";
        Bind(hub, LoginType.QQ, QQProfile);
        hub.TapSeen("btn_right");
        Assert.Contains("账号切换完成", hub.Words);
        ProxyCollection.userProxy.Load();
        Assert.Equal("9", User.userId);
        Assert.Equal("店长", User.nickname);
        Assert.Equal(30, ShopLevel);
    }

    [Fact]
    public void Without_a_network_each_way_says_so()
    {
        using var hub = OpenSettings(server);
        SysConfig.NetOn = false;
        Bind(hub, LoginType.WEIXIN, "0|code");
        Assert.Contains("登录失败", hub.Words);
        int number = User.record_number;
        hub.TapSeen("bottomPanel/Button");
        Assert.Contains("不太稳定", hub.Words);
        Assert.Equal(number, User.record_number);
        hub.TapSeen("btn_center");
        Cancel(hub);
        Assert.Contains("不太稳定", hub.Words);
        Assert.DoesNotContain("WaitingDialog", hub.Dialogs);
        Assert.True(files.Exists(UserProxy.FILE_PATH));
    }

    [Theory]
    [InlineData(LoginType.QQ, QQProfile, "阿橘")]
    [InlineData(LoginType.WEIXIN, "0|code", "店长")]
    public void The_earlier_commands_bind_too_and_take_a_name_if_they_get_one(LoginType type, string answer, string name)
    {
        using var hub = OpenSettings(server);
        User.nickname = "店长";
        ProxyCollection.userProxy.Save();
        Answer(answer);

        if (type == LoginType.QQ)
            Facade.GetInstance().SendDisposableCommand<QQCommand>();
        else
            Facade.GetInstance().SendDisposableCommand<WechatCommand>();

        hub.World.Advance(0.7);
        Assert.Contains("绑定成功", hub.Words);
        Assert.Equal((int)type, User.login_type);
        Assert.Equal(name, User.nickname);
    }

    [Theory]
    [InlineData("log7d.log")]
    [InlineData("ExhibitionImg")]
    public void What_another_program_holds_is_not_passed_off_as_cancelled(string kept)
    {
        using var log = Log.Capture();
        var disk = new FaultyFiles(files, int.MaxValue, isFull: true) { Kept = kept };
        using var hub = OpenSettings(server, disk: disk);
        RecordTool.Record_Local_Backup();
        files.Write("ExhibitionImg/3.png", [1]);
        Cancel(hub);
        Assert.Contains("没能删除", hub.Words);
        Assert.True(files.Exists(UserProxy.FILE_PATH));
    }

    [Fact]
    public void A_full_disk_is_not_passed_off_as_a_cancellation()
    {
        using var log = Log.Capture();
        var disk = new FaultyFiles(files, int.MaxValue, isFull: true);
        using var hub = OpenSettings(server, disk: disk);

        // Only now, as the cafe saves, too, and its warning would lie over the question.
        AskToCancel(hub);
        disk.FailAfter(0);
        hub.TapSeen("btn_right");
        Assert.Contains("没能删除", hub.Words);
        Assert.False(hub.World.QuitRequested);
        Assert.True(files.Exists(UserProxy.FILE_PATH));
    }

    /// <summary>The steps grow, as the saves' own tests try every single one of an exchange.</summary>
    [Theory]
    [InlineData(Way.Binding, false)]
    [InlineData(Way.Binding, true)]
    [InlineData(Way.Switch, false)]
    [InlineData(Way.Switch, true)]
    [InlineData(Way.Cancellation, false)]
    [InlineData(Way.Cancellation, true)]
    public void A_disk_that_fails_at_any_step_leaves_the_old_state_or_the_new(Way way, bool isFull)
    {
        if (way != Way.Binding)
            BindOnFirstDevice(LoginType.QQ, QQProfile);

        var before = new Account("8", 30);
        var after = way switch { Way.Binding => before, Way.Switch => new Account("7", 12), _ => new Account("", 0) };
        var seen = new HashSet<Account>();
        for (int changes = 1; ; changes *= 4)
        {
            var disk = new MemoryPlayerFiles();
            var faulty = new FaultyFiles(disk, int.MaxValue, isFull);
            bool isToldDone = CutOff(faulty, changes, way);

            using var world = new World(GameContent.Index) { Platform = new PlatformServices(disk, new Device(disk)) };
            Facade.GetInstance().SendDisposableCommand<StartupCommand>();
            bool hasSave = disk.Exists("GameData/PlayerData.json");
            KVX.Rule.Logon.LoadResource();
            var state = new Account(User.userId, hasSave ? ShopLevel : 0);
            seen.Add(state);
            Assert.True(hasSave || !disk.Exists("log7d.log"));
            if (isToldDone)
                Assert.Equal(after, state);
            if (faulty.HasFailed)
                continue;

            Assert.True(isToldDone);
            break;
        }

        Assert.Equal(new HashSet<Account> { before, after }, seen);
    }

    [Fact]
    public void A_power_cut_during_an_upload_leaves_a_whole_save_here_and_on_the_server()
    {
        for (int changes = 0; ; changes++)
        {
            var disk = new MemoryPlayerFiles();
            var faulty = new FaultyFiles(disk, int.MaxValue, isFull: false);
            try
            {
                using var log = Log.Capture();
                using var hub = OpenSettings(null, disk: faulty);
                hub.TapSeen("bottomPanel/Button");
                hub.TapSeen("btn_center");
                faulty.FailAfter(changes);
                hub.TapSeen("bottomPanel/Button");
            }
            catch (Exception) when (faulty.HasFailed)
            {
            }

            using var next = new HubStage(files: disk, online: true);
            Assert.Equal("7", User.userId);
            string? fetched = null;
            RecordTool.Record_Recover("7", "newest", result => fetched = result);
            next.World.Advance(1);
            Assert.Equal("OK", fetched);
            if (!faulty.HasFailed)
                break;
        }
    }

    /// <summary>Whether the player was told that it is done.</summary>
    private bool CutOff(FaultyFiles disk, int changes, Way way)
    {
        using var log = Log.Capture();
        try
        {
            using var hub = OpenSettings(server, "8", disk);
            RecordTool.Record_Local_Backup();
            if (way == Way.Binding)
                disk.FailAfter(changes);

            if (way == Way.Cancellation)
                AskToCancel(hub);
            else
                Bind(hub, LoginType.QQ, QQProfile);

            if (way != Way.Binding)
            {
                disk.FailAfter(changes);
                hub.TapSeen("btn_right");
            }

            return hub.World.QuitRequested || hub.Words.Contains("绑定成功") || hub.Words.Contains("切换完成");
        }
        catch (Exception) when (disk.HasFailed)
        {
            return false;
        }
    }

    private void BindOnFirstDevice(LoginType type, string answer)
    {
        using var first = new HubStage(shopLevel: 12, online: true, server: server);
        first.Open("SettingDialog");
        ProxyCollection.playerProxy.UpdateAppRateCloseCount(1);
        Bind(first, type, answer);
        Assert.Contains("绑定成功", first.Words);
        Assert.Equal((int)type, User.login_type);
        RecordTool.Send(RecordTool.Record_UploadWithLevel);
        first.World.Advance(1);
    }

    private static string Describe(PlayerFiles disk) =>
        string.Concat(disk.List("data").Concat(disk.List("GameData")).Select(disk.ReadText));

    private static void Answer(string answer)
    {
        var channel = SysConfig.Jc_Help = DispatchProxy.Create<IChannel, AnsweringChannel>();
        ((AnsweringChannel)channel).Answer = answer;
    }

    private static void Bind(HubStage hub, LoginType type, string answer)
    {
        Answer(answer);
        Facade.GetInstance().SendCommand(BindingCommand.Name, type, BindingCommand.LoginRequest);
        hub.World.Advance(0.7);
    }

    private static void Cancel(HubStage hub)
    {
        AskToCancel(hub);
        hub.TapSeen("btn_right");
    }

    private static void AskToCancel(HubStage hub)
    {
        hub.TapSeen("button6");
        hub.TapSeen("button1", 5);
        Assert.DoesNotContain("自动退出", hub.Words);
        hub.TapSeen("button1");
    }

    private HubStage OpenSettings(EditedServer? answers, string userId = "7", PlayerFiles? disk = null)
    {
        var hub = new HubStage(files: disk ?? files, online: true, server: answers, before: () =>
        {
            User.userId = userId;
            ProxyCollection.userProxy.Save();
            ProxyCollection.playerProxy.UpdateAppRateCloseCount(0);
        });
        hub.Open("SettingDialog");
        return hub;
    }

    /// <summary>Gives one answer to every question about an identity.</summary>
    public class AnsweringChannel : DispatchProxy
    {
        private static readonly Dictionary<string, string> operations = new()
        {
            [nameof(IChannel.SendWXLoginReq)] = nameof(LoginIF.OnWXLoginResp),
            [nameof(IChannel.SendQQLoginReq)] = nameof(LoginIF.GetQQOpenID),
            [nameof(IChannel.GetQQUserInfo)] = nameof(LoginIF.GetQQUserInfo),
        };

        public string Answer { get; set; } = "";

        protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
        {
            if (operations.TryGetValue(targetMethod!.Name, out string? operation))
            {
                World.Current.Platform.Workers.MainThread.Post(() => RequestManager.Tell(operation, Answer));
            }

            return targetMethod.ReturnType == typeof(void) ? null : Activator.CreateInstance(targetMethod.ReturnType);
        }
    }
}
