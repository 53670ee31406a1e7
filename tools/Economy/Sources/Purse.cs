using Dialog3D;
using Gloabal;

namespace Economy.Sources;

/// <summary>Measures money by what reaches the player's bag, so that every rule on the way has its say.</summary>
internal static class Purse
{
    private static readonly MoneyType[] moneys = [.. Enum.GetValues<MoneyType>().Where(money => money != MoneyType.None)];

    private static BagProxy Bag => ProxyCollection.bagProxy;

    /// <param name="days">How many days the play stands for.</param>
    public static Dictionary<MoneyType, double> GainFrom(Action play, double days = 1)
    {
        var before = moneys.ToDictionary(money => money, Bag.GetMoney);
        play();
        return moneys.ToDictionary(money => money, money => (Bag.GetMoney(money) - before[money]) / days);
    }

    /// <inheritdoc cref="GainFrom"/>
    public static Dictionary<MoneyType, double> GainFrom(IEnumerable<BigRewardOutput> rewards, double days = 1) =>
        GainFrom(() => BigRewardCommand.GetReward([.. rewards.Select(KVX.Rule.Gift.OrComfort)], useUnlockMenu: true), days);
}
