using System.Collections;
using System.Diagnostics;
using KVX;

/// <summary>Reads the tables and saves of the hall.</summary>
public sealed class LoginTool
{
    // Half of a frame's time, so that the loading screen keeps moving.
    private const double StepMilliseconds = 8;

    private static TimerManager2 Timers => TimerManager2.Instance;
    private static ResourceManager Records => ResourceManager.Instance;

    /// <summary>Reads the records of the device, which are needed before anybody has logged in.</summary>
    public void LoadPresetResource()
    {
        Records.LoadDirtyData();
        Records.LoadPhoneData();
        Records.LoadUserData();
        Records.LoadTimeData();
    }

    public void LoadResource()
    {
        foreach (var step in Steps())
            step();
    }

    /// <summary>Reads all tables and saves in small steps, while the loading screen shows.</summary>
    public IEnumerator LoadResourceInSteps()
    {
        long begin = Stopwatch.GetTimestamp();
        foreach (var step in Steps())
        {
            step();
            if (Stopwatch.GetElapsedTime(begin).TotalMilliseconds < StepMilliseconds)
                continue;

            yield return null;
            begin = Stopwatch.GetTimestamp();
        }
    }

    private static IEnumerable<Action> Steps()
    {
        var records = Records;
        return
        [
            () => Log.Info(" -- LoadResource -- "),
            GameRule.Common.CheckProfileVersion_Before,
            records.LoadUserData,
            .. Tables(records),
            .. Saves(records),
            records.LoadFocusTimeData,
            () => SharedAccount.TakeFromHub(records.UserData!),
            () => NoteReturn(records),
            () => BeginNewcomersPower(records),
            () => PullStampsBack(records),
            () => GameRule.Common.CountStoryLine(records.UserData!.sex),
            GameRule.Common.ModifyTriggerStorySex,
            () => FindRankedIssue(records.ZodiziMatchData!),
            GameRule.Common.CheckProfileVersion,
        ];
    }

    private static void NoteReturn(ResourceManager records)
    {
        Timers.RewriteOnlineTimestamp();
        Timers.HourBegan -= TellPopups;
        Timers.HourBegan += TellPopups;
        Log.Info($"current time:{GameRule.Time.current}");

        string seen = records.FocusTimeData!.offlineTimestamp;
        records.UserData!.lastOfflineTimestamp = seen.Length > 0 ? seen : GameRule.Time.currentStamp;
        records.SaveUserData();
        CertificationTool.CheckCertificationTime(clearChildData: false);
    }

    /// <summary>Tells open popups of the hour, wherever the player is. Once the hub is loaded, it does so itself.</summary>
    private static void TellPopups()
    {
        if (!KVX.Rule.Logon.isFromLogon)
            Broadcast.Send(Definition.BroadcastMessage.MSG_KEY_HOUR_BEGAN);
    }

    private static void BeginNewcomersPower(ResourceManager records)
    {
        if (records.PlayerData is not { infinatePower: true, infinateBeginTimestamp.Length: 0 } player)
            return;

        player.infinateBeginTimestamp = records.UserData!.registryTimestamp;
        player.infinateTimeLength = ClientDefine.Constant.ZODIZI_HOUSE_INFINATE_POWER_TIME_NEWUSER;
        records.SavePlayerData();
    }

    // A clock that was set back must not keep the player waiting for idle income and power.
    private static void PullStampsBack(ResourceManager records)
    {
        if (PullBack(ref records.PlayerData!.hungupTimestamp, "hangup time is over time:"))
            records.SavePlayerData();

        var cache = records.GameCache!;
        if (PullBack(ref cache.TimerCacheData!.zodiziHouseTimestamp, "Power hangup time is over time:"))
            cache.SaveTimerCache();
    }

    private static bool PullBack(ref string stamp, string complaint)
    {
        if (stamp.Length == 0 || (long.TryParse(stamp, out long seconds) && seconds <= GameRule.Time.current))
            return false;

        Log.Error(complaint + stamp);
        stamp = GameRule.Time.currentStamp;
        return true;
    }

    private static void FindRankedIssue(ClientDefine.Store.ZodiziMatch match)
    {
        if (match.rankIssueId != "0")
            return;

        match.rankIssueId = match.lastIssueId != "0" ? match.lastIssueId : match.issueId;
        ClientDefineFunction.Save(match);
    }

    private static Action[] Tables(ResourceManager s) =>
    [
        s.LoadRoles, s.LoadStories, s.LoadChapters, s.LoadWords2, s.LoadGoods, s.LoadCat, s.LoadCatNotOpen, s.LoadCatLevel2,
        s.LoadCatFood, s.LoadCatSnacks, s.LoadCatCollections, s.LoadCatCollectionsGroup, s.LoadCatToy, s.LoadCatToy4,
        s.LoadCatSpecialToy, s.LoadCatShit, s.LoadZodizi, s.LoadZodiziShop, s.LoadZodiziShopDayBox, s.LoadZodiziAdvance,
        s.LoadVegetableSeed, s.LoadVegetable, s.LoadFish, s.LoadFishFood, s.LoadCooking, s.LoadCatClean, s.LoadZodiziMenu,
        s.LoadCustomer, s.LoadSayHello, s.LoadNoDemandOfSayHello, s.LoadCupSizeDemand, s.LoadCupSizeDemandDescription,
        s.LoadDemandOrientation, s.LoadDemandCategory, s.LoadDemand, s.LoadEvaluationCategory, s.LoadEvaluation,
        s.LoadEvaluationCategoryOfTakeOut, s.LoadEvaluationOfTakeOut, s.LoadWordOfUnlockZodiziLevel,
        s.LoadEvaluationOfMasterChallenge, s.LoadMatchGradeUpgrade, s.LoadCatPositionD, s.LoadCatPosition, s.LoadWordSchedule,
        s.LoadLevel, s.LoadMasterBeginWords, s.LoadMasterMiddleWords, s.LoadAchievement, s.LoadMainTask, s.LoadDailyTask,
        s.LoadLevelTask, s.LoadEmailReward, s.LoadCatInteractWord, s.LoadShopAssistantWord, s.LoadCatDiary, s.LoadCatDiaryTask,
        s.LoadTimeData, s.LoadMatchLoadingWord,
    ];

    // The saves are read after the tables, against which they are checked.
    private static Action[] Saves(ResourceManager s) =>
    [
        s.ForgetTaskData, s.LoadPlayerData, s.LoadChapterData, s.LoadPlayerCatData, s.LoadPlayerCat4Data,
        s.LoadPlayerCatRefreshData, s.LoadPlayerPetShopData, s.LoadShelterData, s.LoadZodiziMatchData, s.LoadCatLogData,
        s.LoadOrderData, s.LoadLimitGoodsData, s.LoadUserFriendsData, s.LoadYardGroundData, s.LoadTaskData,
        s.LoadSystemMessageData, s.LoadCaches,
    ];
}
