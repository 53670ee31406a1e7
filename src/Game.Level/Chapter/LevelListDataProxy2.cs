using QVFW;
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

/// <summary>The levels of a chapter and their stars. Each change is told to the chapter's form.</summary>
public sealed class LevelListDataProxy2() : BaseDataProxy(NAME, new LevelListData2())
{
    public new const string NAME = nameof(LevelListDataProxy2);

    public LevelListData2 LevelList_Data => (LevelListData2)Data!;

    public void UpdateLevelData(LevelListData2 data)
    {
        Data = data;
        SendNotification(COMMAND_ShowLevelList, data);
    }

    public void UpdateLevelData(int smallLevel, ChallengeState state, int starCount)
    {
        var data = LevelList_Data;
        var (stars, openedNext) = ChapterProgress.Apply(data.itemDatas, smallLevel, state, starCount);
        data.owenStar += stars;
        data.needShowLevelAniamte = openedNext ?? data.needShowLevelAniamte;
        foreach (var type in StarBoxes.All)
            data.BoxOf(type)!.getStarRewardState = type.StateAt(data.owenStar, GetStarRewardStateMethod(type));

        SendNotification(COMMAND_ShowLevelList, data, COMMAND_FinishPlayLevel);
    }

    public void UpdateStarRewardState(RewardStarType type, GetStarRewardState state)
    {
        LevelList_Data.BoxOf(type)?.getStarRewardState = state;
        SendNotification(COMMAND_ShowLevelList, Data, COMMAND_OpenStarBox);
    }

    public GetStarRewardState GetStarRewardStateMethod(RewardStarType type) =>
        LevelList_Data.BoxOf(type)?.getStarRewardState ?? GetStarRewardState.Unlock;

    /// <summary>Lets the marker walk on from a level that was won. It does so once for each level opened.</summary>
    public void UpdatePlayer(int smallLevel)
    {
        LevelList_Data.needShowLevelAniamte = false;
        SendNotification(COMMAND_ShowLevelList, smallLevel, COMMAND_ShowUpdateLevelAnimate);
    }
}
