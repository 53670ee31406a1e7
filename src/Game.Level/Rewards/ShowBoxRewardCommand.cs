using Dialog3D;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

public class BoxRewardData
{
    public RewardStarType starType = RewardStarType.Star10;
    public List<RewardInfo> rewardList = [];
}

/// <summary>Opens a star box of the open chapter. One that isn't ready only shows what it holds.</summary>
public sealed class ShowBoxRewardCommand : LevelCommand
{
    protected override void Run(INotification notification)
    {
        if (notification is { Type: COMMAND_OpenStarBox, Body: RewardStarType type })
            Open(type);
        else if (notification.Type == COMMAND_Small5LevelBox)
            GetReward(Rule.GetBoxSourceData(LevelProxies.Selected.mapLv, LevelProxies.Selected.bigLv));
    }

    private void Open(RewardStarType type)
    {
        int map = LevelProxies.Selected.mapLv;
        int chapter = LevelProxies.Selected.bigLv;
        var rewards = Rule.GetStarRewardSourceData(map, chapter, type);

        // The archive decides, so that either kind of chapter list can ask.
        if (LevelProxies.MapArchive.GetBoxState(map, chapter, type) != GetStarRewardState.No)
        {
            SendNotification(
                ProConst.Notify.COMMAND_ShowLevelList, new BoxRewardData { starType = type, rewardList = rewards }, COMMAND_ShowStarBox);
            return;
        }

        LevelProxies.MapArchive.UpdateStarRewardState(map, chapter, type, GetStarRewardState.Yes);
        LevelProxies.Need<LevelListDataProxy2>().UpdateStarRewardState(type, GetStarRewardState.Yes);
        LevelProxies.Find<LevelListDataProxy>()?.UpdateStarRewardState(type, GetStarRewardState.Yes);
        UpdateRedDot(map, chapter);
        GetReward(rewards);
    }

    private static void UpdateRedDot(int map, int chapter)
    {
        bool isWaiting = LevelProxies.MapArchive.GetBigLevelInfo(map, chapter)!.HasBoxWaiting();
        LevelProxies.Need<LevelMainDataProxy>().UpdateBigLevelRedDotState(chapter, isWaiting);
        LevelProxies.Find<MapSelectDataProxy>()?.Refresh();
    }

    private void GetReward(List<RewardInfo> rewards)
    {
        RewardInfo.Grant(rewards);
        SendInstanceCommand<ShowDialogCommand>(Gloabal.ProConst.UIForm.GetReward_Form, RewardInfo.ViewOf(rewards));
    }
}
