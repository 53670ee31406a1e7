using Gloabal;
using KVX.Rule;

namespace Davo3VScene;

public abstract partial class InheritViewMediator
{
    /// <summary>Writes an amount on its counter. Does nothing for money that has no counter.</summary>
    [PublicAPI]
    public void UpdateMoneyText(MoneyType moneyType, string moneyCount) => Counters?.TextOf(moneyType)?.Text = moneyCount;

    /// <summary>Begins a new period of earnings.</summary>
    [PublicAPI]
    public static void CheckHangupDialog(CalculateIncome.UpdateIncomeMode mode) => HungupIncome.CheckHangup2(mode);
}
