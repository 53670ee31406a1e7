using Gloabal;
using QVFW;

namespace KVX.Rule;

public partial class Pay
{
    private static readonly Dictionary<MoneyType, string> missing = new()
    {
        [MoneyType.Diamond] = "喵星石",
        [MoneyType.SmallDriedFish] = "小鱼干",
        [MoneyType.SilverDriedFish] = "银鱼干",
        [MoneyType.GoldenDriedFish] = "金鱼干",
        [MoneyType.LotteryTicket] = "摇奖券",
        [MoneyType.Redemptionticket] = "游戏筹码",
        [MoneyType.CommemorativeCoin] = "纪念币",
        [MoneyType.CatClawCoin] = "彩虹卡",
        [MoneyType.Gold] = "金币",
        [MoneyType.Heart] = "心",
    };

    /// <param name="callback">Leads on to more diamonds; for other moneys there is no such way.</param>
    [PublicAPI]
    public static void ShowMoneyNotEnough(MoneyType type, Action? callback)
    {
        if (missing.TryGetValue(type, out string? name))
            PopuMenoyNotEnoughMessage($"哎呀呀，荷包里的{name}不够了", type == MoneyType.Diamond ? callback : null);
    }

    [PublicAPI]
    public static void PopuMenoyNotEnoughMessage(string text, Action? callback) =>
        PopupMessage(text, callback, SoundAudio3DEnum.Money_Not_Enough, autopopup: true);
}
