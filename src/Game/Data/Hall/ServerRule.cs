namespace KVX;

/// <summary>Formulas that the game and its server share: who visits, what they order, how long they wait, which cats appear.</summary>
public static partial class ServerRule
{
    public enum RuleEnum
    {
        Customer_All = 101,
        Customer_Story = 102,
        ZodiziLevel = 103,
        WaitingRound = 201,
        CatAppearRate = 301,
    }
    /// <summary>Distinct numbers of a range. The highest comes only when no other is left.</summary>
    public static int[] GetRandomNum(int num, int minValue, int maxValue) => Function.GetNoRepeatRandomNum(num, minValue, maxValue);
}
