/*
 * Fills ResourceManager in two stages: LoadPresetResource reads a small set of records, and
 * LoadResource reads the rest. LoadResource keeps a fixed order: user data, then the tables, then
 * the saves, and the focus times last. Both lists hold delegates bound to the ResourceManager that
 * is passed in, so building a list reads nothing; the loads happen one by one as LoadResource runs
 * through it.
 */
using KVX;

/// <summary>Reads the tables and saves of the hall.</summary>
public sealed class LoginTool
{
    /// <summary>What belongs to the device, and is needed before anybody has logged in.</summary>
    public void LoadPresetResource()
    {
        var records = ResourceManager.Instance;
        records.LoadDirtyData();
        records.LoadPhoneData();
        records.LoadUserData();
        records.LoadTimeData();
    }

    /// <summary>
    /// User data is read here again, even if LoadPresetResource has read it before; time data also
    /// comes a second time, as one of the tables. An exception in one load ends the whole run, and
    /// what follows in the order stays unread.
    /// </summary>
    public void LoadResource()
    {
        var records = ResourceManager.Instance;
        records.LoadUserData();
        Array.ForEach(Tables(records), load => load());
        Array.ForEach(Saves(records), load => load());
        records.LoadFocusTimeData();
    }

    /// <summary>
    /// A table that a save is checked against belongs in this list, since the whole of it runs
    /// before the first save is read.
    /// </summary>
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

    // After the tables, against which they are checked.
    private static Action[] Saves(ResourceManager s) =>
    [
        s.LoadPlayerData, s.LoadChapterData, s.LoadPlayerCatData, s.LoadPlayerCat4Data, s.LoadPlayerCatRefreshData,
        s.LoadPlayerPetShopData, s.LoadShelterData, s.LoadZodiziMatchData, s.LoadCatLogData, s.LoadOrderData,
        s.LoadLimitGoodsData, s.LoadUserFriendsData, s.LoadTaskData, s.LoadSystemMessageData, s.LoadCaches,
    ];
}
