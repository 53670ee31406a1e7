using Gloabal;

namespace LevelScene;

/// <summary>Passes the level in the body for a task: the normal rewards, but no stars and no screen.</summary>
public sealed class TaskFinishLevelCommand : LevelCommand
{
    protected override void Run(INotification notification)
    {
        var level = (LevelSelectData)notification.Body!;
        LevelProxies.BindChapter(level.mapLv, level.bigLv);
        LevelProxies.ChapterArchive.SavePlayTimeArchive(level.bigLv, level.smallLv);
        RewardInfo.Grant(Rule.ChangeRewardList(LevelProxies.Levels.GetSmallLevelSource(level.mapLv, level.bigLv, level.smallLv).rewards));
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Level_QuickPassScuccess, 1);
        Settlement.CountWin();
        Settlement.RefreshMaterials();
    }
}
