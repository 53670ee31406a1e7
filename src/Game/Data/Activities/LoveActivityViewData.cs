using Gloabal;

namespace Davo3VScene;

/// <summary>What the love activity's screen shows. A time is the end of a wait, 0 when there is none.</summary>
public class LoveActivityViewData
{
    public int freeCount;
    public long freeTime;
    public int adCount;
    public long adTime;
    public int payCount;
    public long payTime;
    public int rank;
    public int heart;
    public long totalHeart;
    public ActivityType activityType;
    public long time;
    public string activityContent = "";
    public RewardViewData reward1 = new();
    public RewardViewData reward2 = new();
    public RewardViewData reward3 = new();
    public int type; // of the draw that was just made
    public int diamond;
}
