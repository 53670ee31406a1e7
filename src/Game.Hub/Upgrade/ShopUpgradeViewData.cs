using Dialog3D;

namespace Davo3VScene;

/// <summary>What the upgrade dialog shows.</summary>
public sealed class ShopUpgradeViewData
{
    public int level = 1;
    public long score;
    public List<ShopLevelViewData> shopLevelViewDataList = [];
    public List<TaskViewData> taskViewDataList = []; // of the level that the player looks at, like the unlocks
    public List<UnlockViewData> unlockViewDataList = [];
    public string coin = "0";
    public string headUrl = "0";
    public string nickName = "0";
}

/// <param name="starCount">The stars beyond the first.</param>
/// <param name="grade">Their colour.</param>
public sealed record ShopLevelViewData(int level, int starCount, int grade, int shopType);

/// <summary>A task of a level. One that is still hidden has 0 for both counts.</summary>
public sealed record TaskViewData(string name, long count, long maxCount, TaskState state)
{
    /// <summary>The task itself, if it still waits for something that the player can do.</summary>
    public TaskOutput? Open { get; init; }
}
