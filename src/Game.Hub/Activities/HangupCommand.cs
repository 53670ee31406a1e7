using Davo3VScene;
using KVX.Rule;
using QVFW;

namespace Dialog3D;

/// <summary>
/// Books the income of an absence that <see cref="HungupIncome.CheckHangup"/> has noted, and shows it with all earnings that still wait.
/// The hub books idle income in other places, and uses neither this command nor <see cref="UnlockTipCommand"/>.
/// </summary>
public class HangupCommand : LoggedCommand
{
    private static YardProxy Yard => ProxyCollection.yardProxy;

    protected override void Run(INotification notification)
    {
        var yard = Yard.data;

        // A negative value is the time for which the cats have had no food.
        long[] earned = yard.remainCatFoodTime < 1
            ? CalculateIncome.UpdateEarningsStampTime(CalculateIncome.FoodRanOut, (int)(yard.offlineCurrentLength + yard.remainCatFoodTime))
            : CalculateIncome.UpdateEarningsStampTime(CalculateIncome.Fed, 0);
        yard.hangupMoney1 += earned[0];
        yard.hangupMoney2 += earned[1];
        Yard.Save();
        SendDisposableCommand<HangupCommand2>();
    }
}

/// <summary>Does the same as its base, for the banner that announces an unlock.</summary>
[PublicAPI]
public sealed class UnlockTipCommand : HangupCommand;
