/*
 * Keeps the scrolling page's chapter data and sends COMMAND_ShowLevelList after a change, which
 * LevelListUIFormMediator turns into a redraw.
 */
using QVFW;
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

/// <summary>The levels of the earlier chapter page, whose levels scroll.</summary>
public sealed class LevelListDataProxy() : BaseDataProxy(NAME, new LevelListData())
{
    public new const string NAME = nameof(LevelListDataProxy);

    public LevelListData LevelList_Data => (LevelListData)Data!;

    public void UpdateLevelData(LevelListData data)
    {
        Data = data;
        SendNotification(COMMAND_ShowLevelList, data);
    }

    public void UpdateLevelData(int smallLevel, ChallengeState state, int starCount)
    {
        var data = LevelList_Data;
        // Apply changes the levels in place and returns the difference in stars, so going from 2
        // to 3 adds 1. The next line works out the boxes from the new total, so this comes first.
        data.owenStar += ChapterProgress.Apply(data.itemDatas, smallLevel, state, starCount).Stars;
        Array.ForEach(StarBoxes.All, box => data.StateOf(box) = box.StateAt(data.owenStar, data.StateOf(box)));
        UpdateLevelData(data);
    }

    public void UpdateStarRewardState(RewardStarType type, GetStarRewardState state)
    {
        // A value outside the enum changes no state, but the notification still goes out.
        if (Enum.IsDefined(type))
            LevelList_Data.StateOf(type) = state;

        SendNotification(COMMAND_ShowLevelList, Data, COMMAND_OpenStarBox);
    }
}
