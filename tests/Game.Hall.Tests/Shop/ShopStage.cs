using System.Reflection;
using ChannelIF;
using ClientDefine;
using ClientDefine.Editor;
using Engine;
using KVX;
using LocalServer;
using QVFW;
using Review;
using Zodizi;

namespace Game.Tests.Hall;

/// <summary>A player of the hall with 96 stars and 12800 coins, and a line to the local server.</summary>
public abstract class ShopStage : PopupStage
{
    private readonly PaymentStage.Line line;

    protected ShopStage() : this(new(new GameServer(GameContent.Index, new MemoryPlayerFiles(), new ManualClock())))
    {
    }

    private ShopStage(PaymentStage.Line line) : base(line)
    {
        this.line = line;
        (SysConfig.NetOn, SysConfig.SysChannel) = (true, ChannelIF.Channel.PC);
        Gallery.HallPlayer.Make();
        Records.UserData!.userId = "7";
    }

    protected static string Yesterday => $"{GameRule.Time.current - 86400}";

    protected static void Hold(UserType card) => ClientDefineFunction.SetUserType(Records.UserData!, card, autosave: false);

    protected int TimesAsked(string request) => line.Asked.Count(path => path == request + ".html");

    protected void Cut(Func<string, bool> request) => line.IsBroken = request;

    /// <summary>Answers the channel's question, and waits for all that follows.</summary>
    protected void Pay(string button = "btn_wechat", bool agree = true)
    {
        Tap(World.FindAll<BasePaymentDialog>().Single(), button);
        World.Advance(0.5);
        Assert.Contains("不会扣款", Words(Shown<MessagePopupDialog>().Object));
        Tap(Shown<MessagePopupDialog>(), agree ? "btn_right" : "btn_left");
        World.Advance(4);
    }

    protected void WatchAdvert(bool toItsEnd = true)
    {
        World.Advance(toItsEnd ? 6 : 1);
        Tap(Shown<AdvertCard>(), "btn_close");
        World.Advance(0.5);
    }

    /// <summary>A channel that isn't this machine. It only notes what it is asked for; the test answers.</summary>
    public class RemoteChannel : DispatchProxy
    {
        public List<string> Calls { get; } = [];

        public static RemoteChannel Install() => (RemoteChannel)(SysConfig.Jc_Help = Create<IChannel, RemoteChannel>());

        protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
        {
            if (!targetMethod!.IsSpecialName) Calls.Add($"{targetMethod.Name} {args?.FirstOrDefault()}");
            return targetMethod.ReturnType == typeof(void) ? null : Activator.CreateInstance(targetMethod.ReturnType);
        }
    }
}
