namespace KVX.Rule;

/// <summary>
/// Decides how much is taken at a time from each part of the income box: all but what the box keeps back, or a helping that is larger the
/// fuller the box is. Its fill is measured by the rate, which is what the cafe earns in a minute.
/// </summary>
[PublicAPI]
public static class IncomeBox
{
    public static long TakeGold(ref long box, long rate, long count, bool isAll)
    {
        bool isLow = !isAll && count >= 1 && box <= rate / 10;
        if (isLow)
            Engine.Log.Info("<color=#ff8400>价格收益超过界限</color>");

        long wanted = isAll ? box - rate
            : count < 1 || isLow ? 1
            : count;
        return TakeSome(ref box, wanted);
    }

    public static long TakeExtraGold(ref long box, long rate, long count, bool isAll)
    {
        if (isAll)
            return TakeSome(ref box, box - (rate / 2));
        if (count < 1)
            return TakeSome(ref box, 0);

        return TakeSome(ref box, box > 2 * rate ? Share(rate, 0.4, 0.55) : SmallHelping(box, rate));
    }

    public static long TakeHearts(ref long box, long rate, long count, bool isAll)
    {
        if (isAll)
            return TakeSome(ref box, box - (rate / 2));

        return TakeSome(ref box, count < 1 ? 1 : Math.Max(HelpingOfHearts(box, rate), 1));
    }

    public static long TakeFish(ref long box, long rate, long count, bool isAll)
    {
        long taken = isAll ? Math.Max(box - (rate / 2), 0) : count;
        box -= taken;
        return taken;
    }

    /// <summary>Takes the wanted amount, or 2 where that is below 1. So every tap brings something, even from an empty box.</summary>
    private static long TakeSome(ref long box, long wanted)
    {
        long taken = wanted < 1 ? 2 : wanted;
        box -= taken;
        return taken;
    }

    private static long HelpingOfHearts(long box, long rate) =>
        box > 5 * rate ? box - (5 * rate)
        : box > 3 * rate ? Share(rate, 0.9, 1.1)
        : box > 2 * rate ? Share(rate, 0.45, 0.55)
        : SmallHelping(box, rate);

    private static long SmallHelping(long box, long rate) =>
        box > rate ? Share(rate, 0.18, 0.22)
        : box > 2 * rate / 3 ? Share(rate, 0.08, 0.12)
        : box > rate / 2 ? Share(rate, 0.06, 0.08)
        : 0;

    /// <summary>A random part of a minute's earnings.</summary>
    private static long Share(long rate, double least, double most) => (long)(rate * Function.RandomDoubleNum(least, most));
}
