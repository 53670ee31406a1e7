using Dialog3D;
using Gloabal;
using KVX.Rule;

namespace LevelScene;

/// <summary>What the result of one play changes in the saves. The level's chapter must be the bound one.</summary>
internal sealed class Settlement(LevelSelectData selected)
{
    private readonly int map = selected.mapLv;
    private readonly int chapter = selected.bigLv;
    private readonly int level = selected.smallLv;
    private readonly LevelDataInfo before = Results.GetSmallLevelArchive(selected.smallLv) is { } best
        ? new LevelDataInfo { maxStar = best.maxStar, finishState = best.finishState }
        : new LevelDataInfo();

    private static BagProxy Bag => ProxyCollection.bagProxy;

    /// <summary>The stars that have been paid for; 0 until the play is won.</summary>
    public int Stars { get; private set; }

    /// <summary>What the win has put into the bag.</summary>
    public List<RewardInfo> Rewards { get; } = [];

    /// <summary>The id of the customer that the win gave, or "".</summary>
    public string Customer { get; private set; } = "";

    public bool LeadsOn => before.finishState != FinishLevelState.Win && !IsLastOfChapter;

    public LevelDataInfo Best => Results.GetSmallLevelArchive(level) ?? new LevelDataInfo();

    public bool IsLastOfMap => IsLastOfChapter && chapter >= LevelProxies.Chapters.GetTotalBigLevel(map);

    public bool IsLastOfChapter => level >= LevelProxies.Levels.GetTotalSmallLevel(map, chapter);

    private static LevelDataArchiveProxy Results => LevelProxies.ChapterArchive;

    private static MapLevelDataArchiveProxy Maps => LevelProxies.MapArchive;

    private LevelSourceInfo Row => LevelProxies.Levels.GetSmallLevelSource(map, chapter, level);

    public static void CountWin()
    {
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Reset_Level_PassScuccess, 1);
        KVX.Rule.Task.MakeStatistics(TaskType.Owned_Level, 1);
    }

    public static void RefreshMaterials() => Facade.GetInstance().SendCommand(Davo3VScene.Define.Notify.UpgradeMaterial_Refresh);

    /// <summary>Saves a win. Called again with a better result, it adds only what that brings on top.</summary>
    public void Win(FinishLevelInfo result)
    {
        if (Best.finishState != FinishLevelState.Win || result.score > Best.maxScore || result.starCount > Best.maxStar)
            Results.SaveScoreArchive(chapter, level, result, ChallengeState.Unlock);

        Maps.UpdateStarRewardState(map, chapter, Results.GetAllStar());

        if (Stars == 0)
        {
            Customer = GainCustomer();
            Pay(Row.rewards);
            if (IsLastOfChapter)
                FinishChapter();

            CountWin();
        }

        if (result.starCount == StarComponent.Most && Stars < StarComponent.Most)
            Pay(Row.Star3Rewards);

        Stars = Math.Max(Stars, Math.Max(1, result.starCount));
    }

    /// <summary>Brings the screens beneath the board up to date with the saved win.</summary>
    public void ShowWin()
    {
        if (Stars > before.maxStar)
        {
            LevelProxies.Need<LevelListDataProxy2>().UpdateLevelData(level, ChallengeState.Unlock, Stars);
            LevelProxies.Find<LevelListDataProxy>()?.UpdateLevelData(level, ChallengeState.Unlock, Stars);
        }

        LevelProxies.Need<LevelMainDataProxy>().UpdateBigLevelRedDotState(chapter, Maps.GetBigLevelInfo(map, chapter)!.HasBoxWaiting());
        Facade.GetInstance().SendCommand(ProConst.Notify.COMMAND_ShowLevelMain, map);
        RefreshMaterials();
    }

    /// <summary>A loss is kept only as the best try at a level that was never won.</summary>
    public void Lose(FinishLevelInfo result)
    {
        if (result.score > Best.maxScore && Best is { challengState: not ChallengeState.Unlock, finishState: not FinishLevelState.Win })
            Results.SaveScoreArchive(chapter, level, result, ChallengeState.Playing);
    }

    private void Pay(string rewards)
    {
        var drawn = Rule.ChangeRewardList(rewards).FindAll(reward => reward.goodId.Length > 0);
        drawn.ForEach(reward => reward.count *= LevelProxies.HasPlayCard ? 2 : 1);
        RewardInfo.Grant(drawn);
        Rewards.AddRange(drawn);
    }

    /// <summary>The id of the customer that the level gives, or "" when there is none or the player has them already.</summary>
    private string GainCustomer()
    {
        string id = Row.unlockVisitor;
        if (id is "" or "0" || Bag.GetCount(GoodsBigType.Customer, id) > 0)
            return "";

        Bag.BuyCustomer(id);
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Reset_Unlock_Customer, 1);
        return id;
    }

    private void FinishChapter()
    {
        Maps.UpdateBigLevel(map, chapter, BigLevelState.Unlock);
        if (IsLastOfMap)
            Maps.UpdateMap(map, MapState.Finish);
        else if (Maps.GetBigLevelInfo(map, chapter + 1) is null or { state: BigLevelState.Lock })
            Maps.UpdateBigLevel(map, chapter + 1, BigLevelState.New);
    }
}
