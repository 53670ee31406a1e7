/*
 * Holds the last day result for each kind of level and keeps it in a file of the current chapter.
 * Each kind has a Kept, built with the method that gives its path, and the public members only
 * pass calls on to it. The path is worked out anew at each load and save, so after a change of
 * chapter the load must come before a save without arguments, or the old chapter's result goes
 * into the new chapter's file. A record is null until loaded or handed in, and saving null writes
 * nothing.
 */
using static Definition.Constant;
using static Definition.Store;

namespace KVX;

public partial class ResourceManager
{
    // How the last day of each kind of level went, in the current chapter.
    public partial class GameStore
    {
        /// <summary>
        /// Takes the method, not its result. A path worked out here would stay with the chapter
        /// that was current when the store was made.
        /// </summary>
        private readonly Kept<DayCache> day = new(GetGameDayResultPath);
        private readonly Kept<DayCache> zodiziDay = new(GetZodiziDayResultPath);
        private readonly Kept<DayCache> masterDay = new(GetMasterDayResultPath);
        private readonly Kept<DayCache> helpDay = new(GetHelpDayResultPath);
        private readonly Kept<DayCache> takeout = new(GetTakeoutResultPath);
        private readonly Kept<DayCache> advancedDay = new(GetAdvancedDayResultPath);
        private readonly Kept<DayCache> matchDay = new(GetMatchDayResultPath);

        /// <summary>
        /// This is the kept record itself, not a copy, so changes made to it are written by the
        /// next SaveDayResult without arguments.
        /// </summary>
        public DayCache? DayResult => day.Record;

        /// <summary>
        /// Static, because the field initializers above can't refer to instance members. Each kind
        /// has a prefix constant of its own, which sets its file apart.
        /// </summary>
        public static string GetGameDayResultPath() => ChapterPath(FILE_CACHE_DAY_TITLE_PREFIX);

        public void LoadDayResult() => day.Load();

        public void SaveDayResult() => day.Save();

        /// <summary>
        /// Replaces the kept result with a copy of the argument and writes it at once; no load is
        /// needed before.
        /// </summary>
        public void SaveDayResult(DayCache pDayCache) => day.Save(pDayCache);

        public DayCache? DayResult_Zodizi => zodiziDay.Record;

        public static string GetZodiziDayResultPath() => ChapterPath(FILE_CACHE_DAY_ZODIZI_TITLE_PREFIX);

        public void LoadZodiziDayResult() => zodiziDay.Load();

        public void SaveZodiziDayResult() => zodiziDay.Save();

        public void SaveZodiziDayResult(DayCache pDayCache) => zodiziDay.Save(pDayCache);

        public DayCache? DayResult_Master => masterDay.Record;

        public static string GetMasterDayResultPath() => ChapterPath(FILE_CACHE_DAY_MASTER_TITLE_PREFIX);

        public void LoadMasterDayResult() => masterDay.Load();

        public void SaveMasterDayResult() => masterDay.Save();

        public void SaveMasterDayResult(DayCache pDayCache) => masterDay.Save(pDayCache);

        public DayCache? DayResult_Help => helpDay.Record;

        public static string GetHelpDayResultPath() => ChapterPath(FILE_CACHE_DAY_HELP_TITLE_PREFIX);

        public void LoadHelpDayResult() => helpDay.Load();

        public void SaveHelpDayResult() => helpDay.Save();

        public void SaveHelpDayResult(DayCache pDayCache) => helpDay.Save(pDayCache);

        public DayCache? DayResult_Takeout => takeout.Record;

        public static string GetTakeoutResultPath() => ChapterPath(FILE_CACHE_DAY_TAKEOUT_TITLE_PREFIX);

        public void LoadTakeoutResult() => takeout.Load();

        public void SaveTakeoutResult() => takeout.Save();

        public void SaveTakeoutResult(DayCache pDayCache) => takeout.Save(pDayCache);

        public DayCache? DayResult_Advanced => advancedDay.Record;

        public static string GetAdvancedDayResultPath() => ChapterPath(FILE_CACHE_DAY_ADVANCED_TITLE_PREFIX);

        public void LoadAdvancedDayResult() => advancedDay.Load();

        public void SaveAdvancedDayResult() => advancedDay.Save();

        public void SaveAdvancedDayResult(DayCache pDayCache) => advancedDay.Save(pDayCache);

        public DayCache? DayResult_Match => matchDay.Record;

        public static string GetMatchDayResultPath() => ChapterPath(FILE_CACHE_DAY_MATCH_TITLE_PREFIX);

        public void LoadMatchDayResult() => matchDay.Load();

        public void SaveMatchDayResult() => matchDay.Save();

        public void SaveMatchDayResult(DayCache pDayCache) => matchDay.Save(pDayCache);

        /// <summary>A save of which a copy is kept, so that callers can go on with their own record.</summary>
        private sealed class Kept<T>(Func<string> path) where T : class, new()
        {
            /// <summary>
            /// Changed only by Load and by Save with a record, so outside code can alter the
            /// record's contents but not swap it.
            /// </summary>
            public T? Record { get; private set; }

            /// <summary>
            /// Replaces the record and with it any changes not saved yet.
            /// </summary>
            public void Load() => Record = ReadPersistentFile<T>(path());

            public void Save() => WritePersistentFile(path(), Record);

            public void Save(T record)
            {
                // The copy must be in place before Save runs, since that writes Record. Later
                // changes to the caller's record reach neither the copy nor the file.
                Record = Function.DeepCopy(record);
                Save();
            }
        }
    }
}
