using Davo3VScene;
using Gloabal;
using QVFW;

namespace Dialog3D;

/// <summary>Sends what the shop has earned while the player was away to the dialog.</summary>
public sealed class HangupCommand2 : LoggedCommand
{
    private static YardProxy Yard => ProxyCollection.yardProxy;

    public static bool HasEarnings => Yard.data is { hangupMoney1: > 0 } or { hangupMoney2: > 0 };

    protected override string LogLine => "HangupCommand";

    protected override void Run(INotification notification)
    {
        var yard = Yard.data;
        var away = TimeSpan.FromSeconds(yard.offlineSumLength);
        SendNotification(Define.Notify.Hangup_SetView, new HangupUIOutput2(
            $"{(long)away.TotalHours}小时{away.Minutes}分钟",
            [Earned(MoneyType.Gold, yard.hangupMoney1, "hangupmoney1"), Earned(MoneyType.Heart, yard.hangupMoney2, "hangupmoney2")],
            AdFreeCards.LeftText,
            AdFreeCards.Left,
            ProxyCollection.userProxy.isVip,
            yard.hangupMoney2 == 0));
    }

    private static BigRewardOutput Earned(MoneyType type, long amount, string field)
    {
        if (amount < 0)
            Engine.Log.Error($"HangupCommand2 reward {field}:{amount}");

        return new BigRewardOutput { type = GoodsBigType.Money, id = type.ToString("D"), num = Math.Max(0, amount) };
    }
}
