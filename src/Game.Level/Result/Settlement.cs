using Gloabal;

namespace LevelScene;

/// <summary>What a result changes in the saves. The level's chapter must be the bound one.</summary>
internal sealed class Settlement(LevelSelectData selected)
{
    private readonly int map = selected.mapLv;
    private readonly int chapter = selected.bigLv;
    private readonly int level = selected.smallLv;

    public LevelDataInfo Best => Results.GetSmallLevelArchive(level) ?? new LevelDataInfo();

    public bool IsLastOfChapter => level >= LevelProxies.Levels.GetTotalSmallLevel(map, chapter);

    private static LevelDataArchiveProxy Results => LevelProxies.ChapterArchive;

    private static MapLevelDataArchiveProxy Maps => LevelProxies.MapArchive;

    private LevelSourceInfo Row => LevelProxies.Levels.GetSmallLevelSource(map, chapter, level);

    public static void CountWin()
    {
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Reset_Level_PassScuccess, 1);
        KVX.Rule.Task.MakeStatistics(TaskType.Owned_Level, 1);
        Facade.GetInstance().SendCommand("UpgradeMaterial_Refresh");
    }

    public List<RewardInfo> DrawRewards(int stars)
    {
        var rewards = Rule.ChangeRewardList(stars == StarComponent.Most ? $"{Row.rewards}#{Row.Star3Rewards}" : Row.rewards);
        rewards.ForEach(reward => reward.count *= LevelProxies.HasPlayCard ? 2 : 1);
        return rewards;
    }

    public void Win(FinishLevelData data)
    {
        var result = data.finishLevelInfo;
        int starsBefore = Best.maxStar;
        if (Best.finishState != FinishLevelState.Win || result.score > Best.maxScore || result.starCount > starsBefore)
        {
            Results.SaveScoreArchive(chapter, level, result, ChallengeState.Unlock);
        }
        Maps.UpdateStarRewardState(map, chapter, Results.GetAllStar());
        if (result.starCount > starsBefore)
        {
            LevelProxies.Need<LevelListDataProxy2>().UpdateLevelData(level, ChallengeState.Unlock, result.starCount);
            LevelProxies.Find<LevelListDataProxy>()?.UpdateLevelData(level, ChallengeState.Unlock, result.starCount);
        }
        LevelProxies.Need<LevelMainDataProxy>().UpdateBigLevelRedDotState(chapter, Maps.GetBigLevelInfo(map, chapter)!.HasBoxWaiting());
        data.unlockCustomerId = GainCustomer();
        RewardInfo.Grant(data.rewardList);
        if (IsLastOfChapter) FinishChapter();
        Facade.GetInstance().SendCommand(ProConst.Notify.COMMAND_ShowLevelMain, map);
        CountWin();
    }

    /// <summary>A loss is kept only as the best try at a level that was never won.</summary>
    public void Lose(FinishLevelInfo result)
    {
        if (result.score > Best.maxScore && Best is { challengState: not ChallengeState.Unlock, finishState: not FinishLevelState.Win })
        {
            Results.SaveScoreArchive(chapter, level, result, ChallengeState.Playing);
        }
    }

    /// <summary>The id of the customer that the level gives, or "" when there is none or the player has them already.</summary>
    private string GainCustomer()
    {
        string id = Row.unlockVisitor;
        if (id is "" or "0" || ProxyCollection.bagProxy.GetCount(GoodsBigType.Customer, id) > 0) return "";
        ProxyCollection.bagProxy.BuyCustomer(id);
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Reset_Unlock_Customer, 1);
        return id;
    }

    private void FinishChapter()
    {
        Maps.UpdateBigLevel(map, chapter, BigLevelState.Unlock);
        if (chapter >= LevelProxies.Chapters.GetTotalBigLevel(map))
        {
            Maps.UpdateMap(map, MapState.Finish);
        }
        else if (Maps.GetBigLevelInfo(map, chapter + 1) is null or { state: BigLevelState.Lock })
        {
            Maps.UpdateBigLevel(map, chapter + 1, BigLevelState.New);
        }
    }
}
