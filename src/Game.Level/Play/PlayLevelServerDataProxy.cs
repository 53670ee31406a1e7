using QVFW;

namespace LevelScene;

/// <summary>Collects the report of a play, and posts it when the play ends or is started again.</summary>
public sealed class PlayLevelServerDataProxy() : BaseDataProxy(NAME, new PlayLevelServerData())
{
    public new const string NAME = nameof(PlayLevelServerDataProxy);

    public PlayLevelServerData? PlayLevelServer_Data => Data as PlayLevelServerData;

    private PlayLevelServerData Report => PlayLevelServer_Data!;

    public void UpdateServerDataLevel(int level) => Report.level = level;

    public void UpdateServerDataSelectRequire1(string id, int level)
    {
        Report.zodiziId = id;
        Report.zodiziLv = level;
    }

    public void UpdateServerDataSelectRequire2(string id, int level)
    {
        Report.foodId = id;
        Report.foodLv = level;
    }

    public void UpdateServerDataSelectRequire3(string id, int level)
    {
        Report.catId = id;
        Report.catLv = level;
    }

    public void UpdateServerDataLeftStep(int leftStep) => Report.leftStep = leftStep;

    /// <param name="leftCount">
    /// What was still missing at the end, such as "1,3|2,0|53,4": three pieces for the first tag, none for the second, and four obstacles
    /// with the code 53. Empty places, and all of them after a win, are "-1,-1".
    /// </param>
    public void UpdateServerDataLeftCount(string leftCount) => Report.leftCount = leftCount;

    /// <param name="isFinishLevel">1 after a win, 0 after a loss.</param>
    public void UpdateServerDataIsFinishLevel(int isFinishLevel)
    {
        Report.isFinishLevel = isFinishLevel;
        Post();
    }

    /// <param name="isReplay">1 when the player gives up and begins anew.</param>
    public void UpdateServerDataIsReplay(int isReplay)
    {
        Report.isReplay = isReplay;
        Post();
    }

    private void Post() => ResqusetTool.Instance.RequestLevelPlayData(Report, (isSuccess, _) =>
        QVFW.Log.ShowDebugLog(isSuccess ? "RequestLevelPlayData 请求成功" : "RequestLevelPlayData 请求失败", DebugLevel.Info, GetType()));
}
