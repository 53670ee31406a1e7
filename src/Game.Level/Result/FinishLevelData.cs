using Engine;
using QVFW;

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
    public bool isShowNextLevel; // won for the first time, and not the chapter's last
}

public sealed class FinishLevelDataProxy() : BaseDataProxy(NAME, new FinishLevelData())
{
    public new const string NAME = nameof(FinishLevelDataProxy);

    public FinishLevelData FinishLevel_Data => (FinishLevelData)Data!;

    public void UpdateFinishLevelData(FinishLevelData data)
    {
        Data = data;
        SendNotification(ProConst.Notify.COMMAND_FinishLevel, data);
    }

    /// <summary>The result screen shows no count of plays.</summary>
    [PublicAPI]
    public void UpdateFinishLevelPlayTimes(int level, int plays) { }
}
