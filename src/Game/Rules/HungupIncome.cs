namespace KVX.Rule;

/// <summary>The hub asks here when the player comes back to it.</summary>
public static class HungupIncome
{
    public static void CheckHangup2(CalculateIncome.UpdateIncomeMode state)
    {
        Engine.Log.Info("CheckHangup2 state:" + state);
        CalculateIncome.UpdateEarningsStampTime2(state);
    }
}
