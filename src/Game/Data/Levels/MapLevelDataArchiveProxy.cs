using KVX.Rule;

namespace LevelScene;

/// <summary>Saves which maps, chapters and star boxes the player has reached, and the day's adverts of the level game.</summary>
public partial class MapLevelDataArchiveProxy : Davo3VScene.OwnedDataProxy<MapLevelDataArchive>
{
    public MapLevelDataArchiveProxy() : base("GameData//Level//Level.json") => PlayerChange.Follow(() =>
    {
        if (data?.mapBigLevelList == null)
            SetDefault();
    });

    public MapLevelDataArchive MapLevel_DataArchive => data;

    private static MapLevelDataArchiveProxy Instance => global::Facade.GetInstance().InstanceProxy<MapLevelDataArchiveProxy>();

    private List<MapBigLevelInfo> Maps => data.mapBigLevelList;

    /// <summary>The boxes that wait to be opened, as map, chapter and stars: "1-2-10".</summary>
    public static List<string> GetNewBoxWait(int? map = null) =>
    [
        .. from reached in Instance.Maps
           where reached.state != MapState.Lock && (map == null || reached.map == map)
           from chapter in reached.bigLevelList
           from box in StarBoxes.All
           where chapter.StateOf(box) == GetStarRewardState.No
           select $"{reached.map}-{chapter.bigLevel}-{box.Stars()}",
    ];

    /// <summary>Whether a star box waits to be opened. The hub's red dot asks this all the time, so the answer allocates nothing.</summary>
    public static bool HasBoxWaiting() =>
        Instance.Maps.Exists(static map => map.state != MapState.Lock
            && map.bigLevelList.Exists(static chapter => chapter.HasBoxWaiting()));

    public static int GetNewestMapLv() => Instance.Maps.FindLast(map => map.state != MapState.Lock)?.map ?? 0;

    public static int GetNewestBigLv(int map) =>
        Instance.FindMap(map)?.bigLevelList.FindLast(chapter => chapter.state != BigLevelState.Lock)?.bigLevel ?? 0;

    public static int GetNewestSmallLv(int map, int bigLevel) =>
        LevelDataArchiveProxy.LoadArchive(map, bigLevel)?.levelList?.FindLast(
            level => level.challengState != ChallengeState.Lock)?.smallLevel ?? 0;

    /// <summary>Map, chapter and level, such as "2-3-7".</summary>
    public static string GetNewestLevelInfo()
    {
        int map = GetNewestMapLv(), chapter = GetNewestBigLv(map);
        return $"{map}-{chapter}-{GetNewestSmallLv(map, chapter)}";
    }

    public void SetDefault()
    {
        data = new MapLevelDataArchive();
        UpdateBigLevel(1, 1, BigLevelState.New);
    }

    public int GetLastPlayMap() => Math.Max(1, data.lastMap);

    public void UpdateLastPlayMap(int map)
    {
        data.lastMap = map;
        Save();
    }

    public BigLevelArchiveInfo? GetBigLevelInfo(int map, int bigLevel) =>
        FindMap(map)?.bigLevelList.Find(chapter => chapter.bigLevel == bigLevel);

    public GetStarRewardState GetBoxState(int map, int bigLevel, RewardStarType box) =>
        GetBigLevelInfo(map, bigLevel)?.StateOf(box) ?? GetStarRewardState.Unlock;

    public void UpdateMap(int map, MapState state)
    {
        ReachMap(map).state = state;
        Save();
    }

    public void UpdateBigLevel(int map, int bigLevel, BigLevelState state)
    {
        data.lastMap = map;
        if (GetBigLevelInfo(map, bigLevel)?.state == state)
            return;

        ReachChapter(map, bigLevel).state = state;
        Save();
    }

    /// <summary>Makes the boxes ready that a chapter's stars reach.</summary>
    public void UpdateStarRewardState(int map, int bigLevel, int stars)
    {
        var chapter = ReachChapter(map, bigLevel);
        Array.ForEach(StarBoxes.All, box => chapter.StateOf(box) = box.StateAt(stars, chapter.StateOf(box)));
        SaveBoxes();
    }

    public void UpdateStarRewardState(int map, int bigLevel, RewardStarType box, GetStarRewardState state)
    {
        var chapter = ReachChapter(map, bigLevel);
        if (Enum.IsDefined(box))
            chapter.StateOf(box) = state;

        SaveBoxes();
    }

    /// <summary>The adverts that were watched today for more steps. Midnight may have passed since the map was opened.</summary>
    public int StepAdvertsToday => Time.CountOfToday(data.levelNoStepAdPlayTimes, data.levelNoStepAdDayTimestamp);

    /// <summary>The same for those that start a level with a bonus.</summary>
    public int StartAdvertsToday => Time.CountOfToday(data.levelStartAdPlayTimes, data.levelStartAdDayTimestamp);

    public void SaveLevelNoStepADPlayTimesArchive() => CountAdvert(ref data.levelNoStepAdPlayTimes, ref data.levelNoStepAdDayTimestamp);

    public void SaveLevelStartADPlayTimesArchive() => CountAdvert(ref data.levelStartAdPlayTimes, ref data.levelStartAdDayTimestamp);

    /// <summary>Sets the count back on a new day. The time stamp stays: it changes when an advert is counted.</summary>
    public void SaveLevelNoStepADTimestampArchive() => ResetOnNewDay(ref data.levelNoStepAdPlayTimes, data.levelNoStepAdDayTimestamp);

    /// <summary>The same for adverts that start a level with a bonus.</summary>
    public void SaveLevelStartADTimestampArchive() => ResetOnNewDay(ref data.levelStartAdPlayTimes, data.levelStartAdDayTimestamp);

    private MapBigLevelInfo? FindMap(int map) => Maps.Find(known => known.map == map);

    private MapBigLevelInfo ReachMap(int map)
    {
        if (FindMap(map) == null)
            Maps.Add(new MapBigLevelInfo { map = map });

        return FindMap(map)!;
    }

    private BigLevelArchiveInfo ReachChapter(int map, int bigLevel)
    {
        if (GetBigLevelInfo(map, bigLevel) == null)
            ReachMap(map).bigLevelList.Add(new BigLevelArchiveInfo { bigLevel = bigLevel, state = BigLevelState.New });

        return GetBigLevelInfo(map, bigLevel)!;
    }

    private void SaveBoxes()
    {
        Save();
        SendNotification(Gloabal.ProConst.Notify.Notify_UpdateEntranceLevel);
    }

    private void CountAdvert(ref int times, ref string day)
    {
        times = Time.CountOfToday(times, day) + 1;
        day = Time.currentStamp;
        Save();
    }

    private void ResetOnNewDay(ref int times, string day)
    {
        times = Time.CountOfToday(times, day);
        Save();
    }
}
