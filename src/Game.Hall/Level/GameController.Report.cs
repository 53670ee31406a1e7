using KVX;
using QVFW;

// What is reported to the server about a level.
public sealed partial class GameController
{
    private static ResourceManager Records => ResourceManager.Instance;

    /// <summary>The row of the levels' table for this level.</summary>
    internal ClientDefine.Editor.LevelProperty? LevelRow => Util.GetListDataById(Text(level), Records.LevelData?.datas);

    /// <summary>Reports the end of the level to the server, without waiting for an answer.</summary>
    /// <param name="info">The cause of a failure; 0 for a win.</param>
    public void SaveGameOverData2Server(int info)
    {
        if (!SysConfig.NetOn || gameType is GameTypeEnum.HelpLevel or GameTypeEnum.CookingLevel)
            return;

        Log.Info($"SaveGameOverData2Server {Records.UserData?.userId}");
        Server.Request_ReportCheckpoints(Report(info), reply => Log.Info($"Level report: {reply}"),
            failure => Log.Info($"The level report did not arrive: {failure}"));
    }

    // The server has an order of its own for the items: prop3 and prop4 stand the other way round than in PropertyEnum.
    private HttpEntity.CheckpointBean Report(int cause)
    {
        var cats = Cats;
        var visitors = g_archiving?.gameVisitors ?? [];
        return new()
        {
            uid = Cell.Number(Records.UserData?.userId),
            nums = level,
            times = "",
            usetimes = PlayGameTime,
            skills = cats.GetSkill(cats.GetCurrentSkillCatId()),
            talents = cats.GetTalent(cats.GetCurrentTalentCatId()),
            prop1 = UsesOf(PropertyEnum.AddStep),
            prop2 = UsesOf(PropertyEnum.FullPower),
            prop3 = UsesOf(PropertyEnum.ClearCell),
            prop4 = UsesOf(PropertyEnum.Upgrade1Level),
            prop5 = UsesOf(PropertyEnum.Swap2Cell),
            success = cause == NoCause ? 1 : 0,
            fails = cause,
            failednode = visitors.FindIndex(visitor => visitor.gameState == VisitorGameStateEnum.Doing) is >= 0 and var index
                ? index + 1
                : -1,
            pstep1 = StepsOf(0),
            pstep2 = StepsOf(1),
            pstep3 = StepsOf(2),
            pstep4 = StepsOf(3),
            pstep5 = StepsOf(4),
            p_ver = AppInfo.GetAppVersionName(),
            p_code = "",
            p_chn = "",
        };

        int UsesOf(PropertyEnum item) => g_archiving?.propertyUseInfo.Find(use => use.id == (int)item)?.count ?? 0;

        int StepsOf(int visitor) => visitors.ElementAtOrDefault(visitor)?.currentStep ?? 0;
    }
}
