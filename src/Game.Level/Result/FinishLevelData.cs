using Engine;
using Gloabal;

namespace LevelScene;

/// <summary>All that the result screen shows.</summary>
public class FinishLevelData
{
    public FinishLevelInfo finishLevelInfo = new();
    public List<RewardInfo> rewardList = [];
    public string unlockCustomerId = ""; // who has become a regular by this win
    public int shopLv;
    public Picture? shopLvBg;
    public Picture? shopIcon;
    public bool isQuickFinish;
    public MapSourceInfo? finishedMap; // the map whose last level was won
    public Picture? landscape; // where that was
    public bool isShowNextLevel; // won for the first time, and not the chapter's last

    /// <summary>Lets the screen end a map.</summary>
    public void SayFarewell(int map, int lastChapter)
    {
        finishedMap = LevelProxies.Maps.GetMapInfo(map);
        landscape = World.Current.Pictures.Find(ChapterProgress.LandscapeOf(map, lastChapter));
    }
}
