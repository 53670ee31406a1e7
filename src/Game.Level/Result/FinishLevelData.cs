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
    public string finishedPlace = ""; // the chapter whose last level was won
    public int finishedMap; // the map whose last level was won, or 0
    public bool isShowNextLevel; // won for the first time, and not the chapter's last
}
