namespace Davo3VScene;

public sealed class TakeoutActivityViewData
{
    public ActivityType type;
    public long openTime;
    public long settlementTime;
    public long endTime;
    public long freeTime; // of the next free claim; 0 while one waits
    public List<TakeoutActivityGiftViewData> giftList = [];
}
