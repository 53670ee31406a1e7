using GameScene;
using KVX;
using QVFW;
using static GameController;

/// <summary>Tells the server how a level has ended.</summary>
internal static class LevelReport
{
    /// <summary>Sends the report, without waiting for an answer.</summary>
    /// <param name="cause">Why the level was lost, or <see cref="NoCause"/>.</param>
    public static void Send(GameController session, int cause)
    {
        if (!SysConfig.NetOn || session.GetGameType() is GameTypeEnum.HelpLevel or GameTypeEnum.CookingLevel)
            return;

        string? user = ResourceManager.Instance.UserData?.userId;
        Log.Info($"SaveGameOverData2Server {user}");
        HttpManager.Instance.Request_ReportCheckpoints(
            ReportOf(session, cause, Cell.Number(user)),
            reply => Log.Info($"Level report: {reply}"),
            failure => Log.Info($"The level report did not arrive: {failure}"));
    }

    // The server has an order of its own for the items: prop3 and prop4 stand the other way round than in PropertyEnum.
    private static HttpEntity.CheckpointBean ReportOf(GameController session, int cause, int user)
    {
        var cats = CatsController.Instance;
        var visitors = session.g_archiving?.gameVisitors ?? [];
        return new()
        {
            uid = user,
            nums = session.GetLevel(),
            times = "",
            usetimes = session.PlayGameTime,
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

        int UsesOf(PropertyEnum item) => session.g_archiving?.propertyUseInfo.Find(use => use.id == (int)item)?.count ?? 0;

        int StepsOf(int visitor) => visitors.ElementAtOrDefault(visitor)?.currentStep ?? 0;
    }
}
