using ChannelIF;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Game.Tests.Hub;

public sealed class SettingsTests
{
    private static UserData User => ProxyCollection.userProxy.data;

    [Fact]
    public void The_music_follows_its_slider_and_switch_at_once_and_after_a_restart()
    {
        var files = new MemoryPlayerFiles();
        using (var hub = new HubStage(files: files))
        {
            var music = GlobalAudioManager.Instance.Get<SoundSource>()!;
            Assert.True(music.IsPlaying);
            hub.TapSeen("Box/btn_arrow");
            hub.Tap("btn_setting", 0.7);
            hub.TapAt(hub.Find("musicPanel").Need("Slider"));
            Assert.Equal(0.5f, music.Volume);
            Assert.Equal("1", User.playerSetting.soundVolume);
            hub.TapSeen("musicPanel/Button");
            Assert.False(music.IsPlaying);
        }

        using var again = new HubStage(files: files);
        var later = GlobalAudioManager.Instance.Get<SoundSource>()!;
        Assert.False(later.IsPlaying);
        again.Open("SettingDialog");
        Assert.True(again.Find("musicPanel").Need("Button/Image").Active);
        Assert.Equal(5, again.Find("musicPanel").Need<Slider>("Slider").Value);
        again.TapSeen("musicPanel/Button");
        Assert.True(later.IsPlaying);
        Assert.Equal(0.5f, later.Volume);
    }

    [Fact]
    public void With_sounds_off_neither_a_button_nor_a_timeline_is_heard()
    {
        using var hub = new HubStage();
        hub.Open("SettingDialog");
        hub.TapSeen("soundPanel/Button", 5);
        int before = hub.World.Mixer.Playing;
        hub.World.PlayEffect(AudioMgr.GetInstance().GetAudio(SoundAudio3DEnum.Dialog_Open)!);
        hub.TapSeen("btn_close", 0.02);
        Assert.False(User.playerSetting.soundOn);
        Assert.Equal(before, hub.World.Mixer.Playing);
    }

    [Fact]
    public void The_hub_has_a_recording_for_each_of_its_sounds()
    {
        using var hub = new HubStage();
        var sounds = typeof(SoundAudio3DEnum).GetFields().Select(field => (string)field.GetValue(null)!).ToList();
        sounds.Remove(SoundAudio3DEnum.No_Sound);
        Assert.All(sounds, sound => Assert.NotNull(AudioMgr.GetInstance().GetAudio(sound)));
    }

    [Fact]
    public void Every_link_leads_to_something_to_read_and_back()
    {
        using var hub = new HubStage();
        hub.Open("SettingDialog");
        Visit("SettingDialog", "常见的问题", "官方QQ群", "监工的猫", "广告设置", "欢迎光临", "无法找回");
        hub.TapSeen("button4");
        Visit("PrivacySetting", "我们不收集", "认证机构", "开源程序库", "个性化广告", "用于名片", "猫咪小馆");

        void Visit(string menu, params string[] words)
        {
            string[] open = hub.Dialogs;
            foreach (var (i, word) in words.Index())
            {
                hub.TapSeen($"middlePanel/button{i + 1}");
                Assert.Contains(word, hub.Words);
                hub.PressBack();
                Assert.Equal(open, hub.Dialogs);
            }

            Assert.Contains(menu, open);
        }
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void Only_the_close_button_stores_the_advert_setting(bool byButton, int stored)
    {
        using var hub = new HubStage();
        hub.Open("ADSettingDialog");
        hub.Find("Slider").Get<Slider>()!.Value = 1;
        if (byButton)
            hub.TapSeen("btn_close");
        else
            hub.PressBack();

        Assert.Equal(stored, User.adSetting);
        Assert.Empty(hub.Dialogs);
    }

    [Fact]
    public void The_channel_tells_who_the_player_is_and_an_empty_answer_takes_nothing_back()
    {
        using var hub = new HubStage();
        hub.Open("PersonalDialog");
        var channel = RequestManager.Find<LoginIF>()!;
        channel.OnQueryAccountInfoResp("""0|{"third_party_nickname": "团子|奶盖", "mobile": "138****0000"}""");
        channel.OnQueryAccountInfoResp("0|");
        Assert.Contains("团子|奶盖", hub.Words);
        Assert.Contains("138****0000", hub.Words);
        Assert.Contains(User.userId, hub.Words);
    }

    [Fact]
    public void A_locked_entry_of_the_shop_settings_shows_no_dot_and_opens_nothing()
    {
        using var hub = new HubStage(shopLevel: 1);
        hub.Open("ShopSettingsDialog");
        Facade.GetInstance().SendNotification(ProConst.Notify.Notify_UnlockFoodMenu, "1");
        Assert.True(hub.Find("menuDevelop").Need("reddot").Active);
        RedDot.reddotDic[RedDot.DesktopPlace.CatDesign] = true;
        KVX.Broadcast.Send(RedDot.Hide, RedDot.DesktopPlace.CatDesign);
        hub.Tap("catDesign");
        Assert.False(hub.Find("catDesign").Need("reddot").Active);
        Assert.Equal(["ShopSettingsDialog"], hub.Dialogs);
    }

    [Fact]
    public void A_rating_needs_a_star_and_declining_is_counted_twice_at_most()
    {
        using var hub = new HubStage();
        for (int i = 0; i < 3; i++)
        {
            hub.Open("RateAppDialog");
            hub.TapSeen("btn_close");
        }

        hub.Open("RateAppDialog");
        var stars = hub.Seen("UI/description").Parent!.Need("Star").Children;
        Assert.False(hub.Find("btn_ok").Active);
        hub.TapAt(stars[4]);
        hub.TapAt(stars[1]);
        Assert.Equal([1f, 1, 0, 0, 0], stars.Select(star => star.Need("Image").LocalScale.X));
        hub.TapSeen("btn_ok");
        Assert.Equal(2, User.rateAppState);
        Assert.Equal(2, ProxyCollection.playerProxy.Player_DataArchive!.appRateCloseCount);
        Assert.Contains("感谢您的评价", hub.Words);
    }

    [Fact]
    public void The_yard_asks_for_a_rating_until_it_has_one()
    {
        using var hub = new HubStage();
        var yard = ProxyCollection.GetFacade().RetrieveMediator<Davo3VScene.YardMediator>()!;
        yard.PopupRateAppDialog();
        hub.World.Advance(0.7);
        hub.TapAt(hub.Seen("UI/description").Parent!.Need("Star").Children[4]);
        hub.TapSeen("btn_ok");
        hub.TapSeen("btn_center");
        yard.PopupRateAppDialog();
        Assert.Equal(5, User.rateAppState);
        Assert.Empty(hub.Dialogs);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("<html>")]
    [InlineData("""{"STE": "yes"}""")]
    public void A_report_that_failed_says_so_and_can_be_sent_again(string? reply)
    {
        using var log = Log.Capture();
        var server = new EditedServer();
        using var hub = new HubStage(online: true, server: server);

        if (reply == null)
            server.Edit("addreport", null);
        else
            server.Replacements["addreport"] = reply;

        Gallery.SettingSamples.Report();
        hub.World.Advance(0.7);
        hub.TapSeen("Toggle2");
        hub.TapSeen("btnsubmit");
        Assert.Matches("不太稳定|没有提交成功", hub.Words);
        if (hub.Words.Contains("不太稳定"))
            hub.TapSeen("btn_center");

        server.Replacements["addreport"] = """{"STE": 1}""";
        var proxy = Facade.GetInstance().InstanceProxy<Dialog3D.ReportProxy>();
        proxy.SubmitReport(new());
        proxy.SubmitReport(new());
        hub.World.Advance(0.7);
        Assert.Contains("已成功提交", hub.Words);
        hub.TapSeen("btn_center");
        Assert.DoesNotContain("已成功提交", hub.Words);
    }

    [Fact]
    public void A_late_answer_to_one_report_leaves_the_form_of_the_next_open()
    {
        var server = new SlowServer();
        using var hub = new HubStage(online: true, server: server);
        Gallery.SettingSamples.Report();
        hub.World.Advance(0.7);
        hub.TapSeen("Toggle2");
        hub.TapSeen("btnsubmit");
        hub.PressBack();
        Assert.Empty(hub.Dialogs);
        Gallery.SettingSamples.Report();
        hub.World.Advance(0.7);
        server.Reports.SetResult();

        // The answer goes through the machine's own threads, which take real time.
        bool isAnswered = SpinWait.SpinUntil(() =>
        {
            hub.World.Tick();
            return hub.Words.Contains("已成功提交", StringComparison.Ordinal);
        }, TimeSpan.FromSeconds(10));
        Assert.True(isAnswered);
        Assert.Contains("ReportUIForm", hub.Dialogs);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_comments_are_the_towns_and_each_tab_has_its_order(bool online)
    {
        using var hub = new HubStage(online: online);
        hub.Open("CommentDialog");
        string[] recommended = Times();
        hub.TapSeen("Toggle/new");
        Assert.Equal(online, !Times().SequenceEqual(recommended));
        Assert.Equal(!online, hub.Words.Contains("凯蒂穿上也很漂亮！"));
        Assert.NotEmpty(recommended);
        Facade.GetInstance().SendDisposableCommand<Dialog3D.CommentCommand>();
        Assert.Empty(Times());
        hub.PressBack();
        Assert.Empty(hub.Dialogs);

        string[] Times() =>
            [.. hub.World.FindAll<Text>().Where(text => text.Object.Active && text.Name == "publishTime").Select(text => text.Text)];
    }

    [Fact]
    public void A_report_is_checked_before_the_server_files_it()
    {
        var files = new MemoryPlayerFiles();
        using var hub = new HubStage(files: files, online: true);
        Gallery.SettingSamples.Report();
        hub.World.Advance(0.7);
        Submit("请至少选择一项");
        hub.TapSeen("Toggle1");
        hub.TapSeen("Toggle4");
        Submit("请填写举报理由");
        var field = hub.Seen("UI/InputField").Get<InputField>()!;
        field.Text = "a*";
        Submit("不能包含");
        field.Text = "abc";
        Submit("您的举报已成功提交");
        Assert.Contains("0#3#", files.ReadText("LocalServer/reports.json"));
        Assert.DoesNotContain("ReportUIForm", hub.Dialogs);

        void Submit(string answer)
        {
            hub.TapSeen("btnsubmit");
            Assert.Contains(answer, hub.Words);
        }
    }

    [Fact]
    public void Without_a_server_a_report_stays_open_and_says_why()
    {
        using var hub = new HubStage();
        Gallery.SettingSamples.Report();
        hub.World.Advance(0.7);
        hub.TapSeen("Toggle2");
        hub.TapSeen("btnsubmit");
        Assert.Contains("不太稳定", hub.Words);
        Assert.Contains("ReportUIForm", hub.Dialogs);
    }

    /// <summary>Answers reports only when it is told to.</summary>
    private sealed class SlowServer() : DelegatingHandler(new EditedServer())
    {
        public TaskCompletionSource Reports { get; } = new();

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
        {
            if (request.RequestUri!.AbsolutePath.Contains("addreport", StringComparison.Ordinal))
                await Reports.Task;

            return await base.SendAsync(request, stop);
        }
    }
}
