using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>The draws of a day that are paid by watching an advert.</summary>
/// <param name="adTime">When the next advert can be watched, in Unix seconds; 0 when that is now.</param>
/// <param name="adCount">The draws that are left today, out of <paramref name="all"/>.</param>
public readonly record struct AdvertDraws(int adCount, int all, long adTime)
{
    /// <summary>The next midnight, which brings new adverts.</summary>
    private static long NextDay => Time.current + Time.todayRemainTime;

    /// <summary>Works out when the next advert can be watched: some minutes after the last one, but at midnight at the latest.</summary>
    public static AdvertDraws Of(int left, int all, string lastAdTime, int waitMins)
    {
        long ready = left < 1 ? NextDay
            : left < all ? Math.Min(NextDay, Cell.Long(lastAdTime) + (waitMins * 60))
            : 0;
        return new AdvertDraws(left, all, ready > Time.current ? ready : 0);
    }
}
