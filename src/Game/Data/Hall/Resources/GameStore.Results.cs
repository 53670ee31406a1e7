using static Definition.Store;

namespace KVX;

public partial class ResourceManager
{
    // How the last day of each kind of level went, in the current chapter.
    public partial class GameStore
    {
        public DayCache? DayResult { get; private set; }

        public static string GetGameDayResultPath() => ChapterPath("cache/day_");

        public void LoadDayResult() => DayResult = ReadPersistentFile<DayCache>(GetGameDayResultPath());

        public void SaveDayResult() => WritePersistentFile(GetGameDayResultPath(), DayResult);

        public void SaveDayResult(DayCache pDayCache)
        {
            DayResult = Function.DeepCopy(pDayCache);
            SaveDayResult();
        }

        public DayCache? DayResult_Zodizi { get; private set; }

        public static string GetZodiziDayResultPath() => ChapterPath("cache/day_zodizi_");

        public void LoadZodiziDayResult() => DayResult_Zodizi = ReadPersistentFile<DayCache>(GetZodiziDayResultPath());

        public void SaveZodiziDayResult() => WritePersistentFile(GetZodiziDayResultPath(), DayResult_Zodizi);

        public void SaveZodiziDayResult(DayCache pDayCache)
        {
            DayResult_Zodizi = Function.DeepCopy(pDayCache);
            SaveZodiziDayResult();
        }

        public DayCache? DayResult_Master { get; private set; }

        public static string GetMasterDayResultPath() => ChapterPath("cache/day_master_");

        public void LoadMasterDayResult() => DayResult_Master = ReadPersistentFile<DayCache>(GetMasterDayResultPath());

        public void SaveMasterDayResult() => WritePersistentFile(GetMasterDayResultPath(), DayResult_Master);

        public void SaveMasterDayResult(DayCache pDayCache)
        {
            DayResult_Master = Function.DeepCopy(pDayCache);
            SaveMasterDayResult();
        }

        public DayCache? DayResult_Help { get; private set; }

        public static string GetHelpDayResultPath() => ChapterPath("cache/day_help_");

        public void LoadHelpDayResult() => DayResult_Help = ReadPersistentFile<DayCache>(GetHelpDayResultPath());

        public void SaveHelpDayResult() => WritePersistentFile(GetHelpDayResultPath(), DayResult_Help);

        public void SaveHelpDayResult(DayCache pDayCache)
        {
            DayResult_Help = Function.DeepCopy(pDayCache);
            SaveHelpDayResult();
        }

        public DayCache? DayResult_Takeout { get; private set; }

        public static string GetTakeoutResultPath() => ChapterPath("cache/day_takeout_");

        public void LoadTakeoutResult() => DayResult_Takeout = ReadPersistentFile<DayCache>(GetTakeoutResultPath());

        public void SaveTakeoutResult() => WritePersistentFile(GetTakeoutResultPath(), DayResult_Takeout);

        public void SaveTakeoutResult(DayCache pDayCache)
        {
            DayResult_Takeout = Function.DeepCopy(pDayCache);
            SaveTakeoutResult();
        }

        public DayCache? DayResult_Advanced { get; private set; }

        public static string GetAdvancedDayResultPath() => ChapterPath("cache/day_advanced_");

        public void LoadAdvancedDayResult() => DayResult_Advanced = ReadPersistentFile<DayCache>(GetAdvancedDayResultPath());

        public void SaveAdvancedDayResult() => WritePersistentFile(GetAdvancedDayResultPath(), DayResult_Advanced);

        public void SaveAdvancedDayResult(DayCache pDayCache)
        {
            DayResult_Advanced = Function.DeepCopy(pDayCache);
            SaveAdvancedDayResult();
        }

        public DayCache? DayResult_Match { get; private set; }

        public static string GetMatchDayResultPath() => ChapterPath("cache/day_match_");

        public void LoadMatchDayResult() => DayResult_Match = ReadPersistentFile<DayCache>(GetMatchDayResultPath());

        public void SaveMatchDayResult() => WritePersistentFile(GetMatchDayResultPath(), DayResult_Match);

        public void SaveMatchDayResult(DayCache pDayCache)
        {
            DayResult_Match = Function.DeepCopy(pDayCache);
            SaveMatchDayResult();
        }
    }
}
