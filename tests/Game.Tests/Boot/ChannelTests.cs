/*
 * Checks what passes between the game and the channel it runs on: shared pictures, logins, chat,
 * adverts and money. The constructor starts a login stage and sends both chat commands to an Ear,
 * which puts the body of each notification into one list; the tests add the answers of listeners
 * and callbacks to the same list and compare it in order. Game time moves only when a test
 * advances or ticks the world, so a test has to do so before it looks for an answer.
 */
using System.Net;
using System.Net.Sockets;
using System.Reflection;
using ChannelIF;
using Engine;
using QVFW;

namespace Game.Tests.Boot;

public sealed class ChannelTests : IDisposable
{
    private readonly MemoryPlayerFiles files = new();
    private readonly LoginStage stage;
    /// <summary>
    /// Answers in the order they came. xUnit makes a new instance for each test, so it starts
    /// empty.
    /// </summary>
    private readonly List<object?> heard = [];

    public ChannelTests()
    {
        stage = new LoginStage(files);
        Facade.GetInstance().RegisterCommand("Gloabal.ChatLoginCommand", () => new Ear(heard));
        Facade.GetInstance().RegisterCommand("Gloabal.ChatMsgCommand", () => new Ear(heard));
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Shared_pictures_are_kept_side_by_side_and_the_player_hears_where_or_that_it_failed()
    {
        stage.OpenDialog();
        KVX.MessageCenter.AddMessageListener("shareCooking", answer => heard.Add(answer.obj));
        // There is no picture to share yet, so the first attempt must fail.
        Share("照片没能保存");
        files.Write("ShareImg/share.jpg", [1, 2, 3]);
        Share("photos\n");
        // The second picture gets a name of its own instead of replacing the first.
        Share("-2.jpg");
        files.Failure = PlayerFilesProblem.DiskFull;
        Share("照片没能保存");

        Assert.Equal(["1|ERROR", "0|OK", "0|OK", "1|ERROR"], heard);
        // Two copies for four attempts: neither failure leaves a file behind.
        Assert.Equal([[1, 2, 3], [1, 2, 3]], files.List("photos").Select(files.Read));

        void Share(string told)
        {
            RequestManager.Find<LoginIF>()!.SendCallShareImage(1, null);
            stage.World.Advance(0.5);
            Assert.Contains(told, stage.Read());
            stage.Tap("btn_confirm");
            // The message has to be gone, or the next call could find the old one and pass by
            // mistake.
            Assert.DoesNotContain(told, stage.Read());
        }
    }

    [Fact]
    public void The_reward_of_a_share_is_seen_before_the_place_of_the_picture_is_told()
    {
        stage.OpenDialog();
        KVX.MessageCenter.AddMessageListener("shareCooking", _ => KVX.Rule.Base.PopupMessage("二十颗喵星石", null, "", true));
        files.Write("ShareImg/share.jpg", [1, 2, 3]);
        RequestManager.Find<LoginIF>()!.SendCallShareImage(1, null);
        stage.World.Advance(1);
        Assert.Contains("二十颗喵星石", stage.Read());
        Assert.DoesNotContain("photos\n", stage.Read());

        // Closing the reward is what lets the waiting message about the picture come up.
        stage.World.Input.Add(new InputEvent.KeyDown(Key.Escape));
        stage.World.Advance(1);
        Assert.DoesNotContain("二十颗喵星石", stage.Read());
        Assert.Contains("photos\n", stage.Read());
    }

    [Fact]
    public void An_answer_is_for_whoever_has_asked_last()
    {
        var hub = RequestManager.Find<LoginIF>()!;
        var hall = RequestManager.Find<LogonIF>()!;
        hall.SendWXLoginRequest(_ => heard.Add("the hall's login"));
        stage.World.Advance(0.1);
        // The hub passes no callback here, so a second "the hall's login" in the list would mean
        // that its answer went to the earlier asker.
        hub.LoginRequest(LoginType.WEIXIN);
        stage.World.Advance(0.1);
        Assert.Equal(["the hall's login"], heard);

        hub.GetQQLoginInfo(_ => heard.Add("the hub's profile"));
        stage.World.Advance(0.1);
        hall.GetQQLoginInfo(_ => heard.Add("the hall's profile"));
        stage.World.Advance(0.1);
        Assert.Equal(["the hub's profile", "the hall's profile"], heard[1..]);
    }

    [Fact]
    public void What_is_said_in_a_room_comes_back_with_the_speaker_before_it_until_the_player_leaves()
    {
        LoginStage.User.userId = "12";
        var room = RiroduZiduIF.Instance;
        // Said before the login, so it must be lost: the first thing heard is the "0" that answers
        // the login.
        room.doSendMsg("不在房间里");
        room.doLogin("12", "1");
        stage.World.Advance(1);
        Assert.Equal("0", heard[0]);
        room.doSendMsg("团子|1|喵");
        stage.World.Advance(3);
        Assert.Contains("12|团子|1|喵", heard);
        room.doLogout();
        int known = heard.Count;
        // A minute of game time in which a room that was still open would have been heard.
        stage.World.Advance(60);
        Assert.Equal(known, heard.Count);
    }

    [Fact]
    public void A_room_that_cannot_be_reached_any_more_says_so_once()
    {
        LoginStage.User.userId = "12";
        RiroduZiduIF.Instance.doLogin("12", "1");
        stage.World.Advance(1);
        // Drops the answer to the login, so that the list holds only what follows the loss of the
        // network.
        heard.Clear();
        SysConfig.NetOn = false;
        stage.World.Advance(10);
        Assert.Equal(["-1"], heard);
    }

    [Fact]
    public void Only_the_publishers_channels_tell_what_becomes_of_adverts_and_money()
    {
        // DispatchProxy derives a class from Eavesdropper at run time, so that class must stay
        // unsealed and keep a parameterless constructor. The result is both an IChannel and an
        // Eavesdropper, which the cast below relies on.
        var publisher = DispatchProxy.Create<IChannel, Eavesdropper>();
        KVX.Rule.Logon.LoadResource();
        SysConfig.Jc_Help = publisher;
        // Played before the channel is changed, and must not be told of: only one round of adverts
        // is in the list below.
        PlayAdvert();
        SysConfig.SysChannel = ChannelIF.Channel.CORVANE;
        PlayAdvert();
        // More than an int can hold (2147483647), so an amount that is narrowed on its way would
        // show.
        ProxyCollection.bagProxy.UpdateMoney(Gloabal.MoneyType.Diamond, 3_000_000_000);

        string[] told = [.. ((Eavesdropper)publisher).Told];
        // Each entry is the name of the event and its data, joined by a bar. The part before the
        // first bar is taken, and the prefix that the names share is cut off.
        Assert.Equal(
            ["request", "button_show", "send", "button_click", "show", "show_end", "moneyflow"],
            told.Select(happening => happening.Split('|')[0]["velmora_game_".Length..]));
        Assert.All(told, happening => Assert.Contains("\"lev\"", happening));
        // The first six entries are about the advert; the seventh, about money, has no such field.
        Assert.All(told[..6], happening => Assert.Contains("\"rit_id\":\"11\"", happening));
        Assert.Contains("跳过", told[5]);
        Assert.Contains("\"mchange\":3000000000", told[6]);

        static void PlayAdvert()
        {
            foreach (string type in (string[])["LoadADRequest", "HasADRequest", "PlayADRequest"])
            {
                Facade.GetInstance().SendInstanceCommand<Gloabal.ADCommand>(type, ClientDefine.AdPlace.FastPurchase);
            }

            RequestManager.Tell(nameof(AdvertiseIF.OnPlaySkipResp), "0");
        }
    }

    [Fact]
    public void The_chat_can_be_tried_against_a_server_on_this_machine()
    {
        // Port 0 lets the system choose a free one, which can be read only after the start.
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        var client = IMClientManager.Instance;
        int port = ((IPEndPoint)server.LocalEndpoint).Port;
        Assert.True(client.InitClient(port));

        using (var peer = server.AcceptSocket())
        {
            client.SendIMMessage("喵");
            // The character sent takes three bytes in UTF-8, and ReadExactly waits until all three
            // are there.
            byte[] said = new byte[3];
            new NetworkStream(peer).ReadExactly(said);
            peer.Send([.. "12|"u8, .. said]);
            // A real socket answers in real time, which advancing the game's clock does not wait
            // for.
            PlayUntil(() => heard.Count == 2);
            Assert.Equal(["0", "12|喵"], heard);
            Assert.Equal(0, RiroduZiduIF.Instance.connected);
        }

        // The end of the using block has closed the server's side, and the client has to notice
        // that by itself.
        PlayUntil(() => RiroduZiduIF.Instance.connected == -1);
        server.Stop();
        Assert.False(client.InitClient(port));
        Assert.False(client.isConnected);
    }

    /// <summary>
    /// Ticks the world until the condition holds, at least once, and fails after thirty seconds of
    /// real time.
    /// </summary>
    private void PlayUntil(Func<bool> isDone) => Assert.True(SpinWait.SpinUntil(() =>
    {
        stage.World.Tick();
        return isDone();
    }, TimeSpan.FromSeconds(30)));

    private sealed class Ear(List<object?> heard) : BaseCommand
    {
        public override void Execute(INotification notification) => heard.Add(notification.Body);
    }

    /// <summary>A channel that notes which events it is told of.</summary>
    public class Eavesdropper : DispatchProxy
    {
        public List<string> Told { get; } = [];

        protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
        {
            if (targetMethod!.Name == nameof(IChannel.SendAppLogEvent))
                Told.Add(string.Join('|', args!));

            // A proxy has to return something that fits the method: null for void, else a new
            // instance, such as false for bool. Types returned here therefore need a parameterless
            // constructor, as value types have.
            return targetMethod.ReturnType == typeof(void) ? null : Activator.CreateInstance(targetMethod.ReturnType);
        }
    }
}
