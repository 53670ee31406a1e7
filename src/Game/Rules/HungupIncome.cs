namespace KVX.Rule;

/// <summary>What the cafe earns while nobody looks.</summary>
public static partial class CalculateIncome
{
    /// <summary>The occasions on which a new period of earnings begins.</summary>
    public enum UpdateIncomeMode
    {
        StartGame = 1,
        MinimizeBack = 2,
        SwitchSence = 3,
        HangUp = 4,
        UpdatePer = 5,
    }

    /// <summary>Earnings count from now on. What came before was paid out where it was earned.</summary>
    public static void UpdateEarningsStampTime2(UpdateIncomeMode mode)
    {
        var yard = ProxyCollection.yardProxy;
        (yard.data!.earningsTimestamp, yard.data.food_earningsTime) = (Time.currentStamp, ProxyCollection.feedProxy.GetRemainTime());
        yard.Save();
    }
}

/// <summary>The hub asks here when the player comes back to it.</summary>
public static class HungupIncome
{
    public static void CheckHangup2(CalculateIncome.UpdateIncomeMode state)
    {
        Engine.Log.Info("CheckHangup2 state:" + state);
        CalculateIncome.UpdateEarningsStampTime2(state);
    }
}
