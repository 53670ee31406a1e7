using Engine;

namespace LevelScene;

/// <summary>Who orders, and what.</summary>
public class LevelRequireInfo
{
    /// <summary>The guest's id in the table of customers.</summary>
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
    /// <summary>The plain start: the first button stands alone, the second one beside an offer.</summary>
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

    /// <summary>The chapter, and the level's number within it.</summary>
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

    /// <summary>How many starts with a bonus adverts bring in a day, and how many they have brought today.</summary>
    public int maxADPlayTimes;
    public int adPlayTimes;
}
