namespace Davo3VScene;

/// <summary>The takeout activity as its dialog shows it: its times, and what its money buys.</summary>
public sealed class TakeoutActivityViewData
{
    public ActivityType type;
    public long openTime;
    public long settlementTime;
    public long endTime;
    public long freeTime; // of the next free claim; 0 while one waits
    public List<TakeoutActivityGiftViewData> giftList = [];
}
