using System.Reflection;
using ChannelIF;
using ClientDefine;
using Engine;
using QVFW;
using Review;

namespace Game.Tests.Hall;

/// <summary>A player of the hall with 96 stars and 12800 coins.</summary>
public abstract class ShopStage : OnlineStage
{
    protected ShopStage()
    {
        SysConfig.SysChannel = ChannelIF.Channel.PC;
        Records.UserData!.userId = "7";
    }

    protected static string Yesterday => $"{GameRule.Time.current - 86400}";

    protected static void Hold(UserType card) => ClientDefineFunction.SetUserType(Records.UserData!, card, autosave: false);

    /// <summary>Answers the only question of a purchase, and waits for all that follows.</summary>
    protected void Pay(string button = "btn_free")
    {
        var question = World.FindAll<BasePaymentDialog>().Single();
        Assert.Contains("不会扣款", Words(question.Object));
        Tap(question, button);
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
            if (!targetMethod!.IsSpecialName)
                Calls.Add($"{targetMethod.Name} {args?.FirstOrDefault()}");

            return targetMethod.ReturnType == typeof(void) ? null : Activator.CreateInstance(targetMethod.ReturnType);
        }
    }
}
