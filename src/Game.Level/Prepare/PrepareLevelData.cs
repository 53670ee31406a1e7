using Engine;

namespace LevelScene;

/// <summary>Who orders, and what.</summary>
public class LevelRequireInfo
{
    public string gameVisitor = "";
    public Picture? gameVisitorImage;
    public string gameVisitorName = "";
    public GameRequireInfo require1 = new();
    public GameRequireInfo require2 = new();
    public GameRequireInfo require3 = new();
    public bool isShowHistoryScore;

    public GameRequireInfo[] All => [require1, require2, require3];
}

public class PrepareButtonState
{
    public bool showStart1Button;
    public bool showStart2Button;
    public bool showADStartButton;
    public bool showBuyPlayCardButton;
    public bool showPlayCardStartButton;
}

/// <summary>The level that was prepared last. The play and its settlement read it after the screen has closed.</summary>
public class PrepareLevelData
{
    public int power; // the cost of a start
    public int bigLevel;
    public int smallLevel;
    public string levelTitle = "";
    public int maxPlayTimes;
    public FinishLevelInfo finishLevelInfo = new(); // the best so far
    public LevelRequireInfo levelRequireInfo = new();
    public List<RewardInfo> rewardList = []; // the normal ones, then those for three stars
    public int normalRewardCount;
    public int star3RewardCount;
    public bool closeForm; // when the play starts
    public PrepareButtonState prepareButtonState = new();
    public int maxADPlayTimes;
    public int adPlayTimes;
}
