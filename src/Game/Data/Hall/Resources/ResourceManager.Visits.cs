/*
 * Keeps the plan of visitors for each kind of level, in memory and in a file. The special levels
 * each have a Kept record with its own file, and their methods just pass loads and saves on to it.
 * The normal day is handled here instead, because one record, DayVisit, serves two files that are
 * chosen by number. VisitOf picks the record for a level, and gives what is in memory without
 * loading it.
 */
using static Definition.Constant;

namespace KVX;

public partial class ResourceManager
{
    // The visitors of each kind of level.
    public partial class GameStore
    {
        /// <summary>
        /// Each record gets a function that returns its file name, not the name itself. Two records
        /// must not share a file, or one would overwrite the other.
        /// </summary>
        private readonly Kept<VisitInfo> zodiziVisit = new(() => FILE_VISIT_CUSTOMER_ZODIZI);
        private readonly Kept<VisitInfo> masterVisit = new(() => FILE_VISIT_CUSTOMER_MASTER);
        private readonly Kept<VisitInfo> helpVisit = new(() => FILE_VISIT_CUSTOMER_FRINED_HELP);
        private readonly Kept<VisitInfo> takeoutVisit = new(() => FILE_VISIT_CUSTOMER_TAKEOUT);
        private readonly Kept<VisitInfo> advancedVisit = new(() => FILE_VISIT_CUSTOMER_ADVANCED);
        private readonly Kept<VisitInfo> matchVisit = new(() => FILE_VISIT_CUSTOMER_MATCH);

        /// <summary>
        /// The first and the second visit share this one record, so loading one replaces the other
        /// in memory. Save under the number that was loaded, or the plan lands in the other visit's
        /// file.
        /// </summary>
        public VisitInfo? DayVisit { get; private set; }

        /// <summary>
        /// A number other than 1 or 2 has no file and gives a new, empty plan.
        /// </summary>
        public void LoadDayVisit(int num) => DayVisit = VisitPath(num) is { } path ? ReadPersistentFile<VisitInfo>(path) : new VisitInfo();

        public void SaveDayVisit(int num)
        {
            // Without a path nothing is written and nothing is reported.
            if (VisitPath(num) is { } path)
                WritePersistentFile(path, DayVisit);
        }

        public void SaveDayVisit(VisitInfo pDayVisit, int num)
        {
            // The deep copy keeps later changes to the caller's plan out of the record. The record
            // is replaced for any number, but for one such as 3 the save that follows writes no
            // file.
            DayVisit = Function.DeepCopy(pDayVisit);
            SaveDayVisit(num);
        }

        public static string GetGameDayVisitPath() => FILE_VISIT_CUSTOMER;

        public static string GetGameDayVisitPath2() => FILE_VISIT_CUSTOMER_2;

        /// <summary>
        /// The record can be null, so check it before use. The same goes for the other kinds of
        /// level.
        /// </summary>
        public VisitInfo? DayVisit_Zodizi => zodiziVisit.Record;

        public void LoadZodiziDayVisit() => zodiziVisit.Load();

        public void SaveZodiziDayVisit() => zodiziVisit.Save();

        public void SaveZodiziDayVisit(VisitInfo pDayVisit) => zodiziVisit.Save(pDayVisit);

        public VisitInfo? DayVisit_Master => masterVisit.Record;

        public void LoadMasterDayVisit() => masterVisit.Load();

        public void SaveMasterDayVisit() => masterVisit.Save();

        public void SaveMasterDayVisit(VisitInfo pDayVisit) => masterVisit.Save(pDayVisit);

        public VisitInfo? DayVisit_Help => helpVisit.Record;

        public void LoadHelpDayVisit() => helpVisit.Load();

        public void SaveHelpDayVisit() => helpVisit.Save();

        public void SaveHelpDayVisit(VisitInfo pDayVisit) => helpVisit.Save(pDayVisit);

        /// <summary>
        /// VisitOf gives this record for CookingLevel, although the names differ.
        /// </summary>
        public VisitInfo? DayVisit_Takeout => takeoutVisit.Record;

        public void SaveTakeoutVisit(VisitInfo pDayVisit) => takeoutVisit.Save(pDayVisit);

        public VisitInfo? DayVisit_Advanced => advancedVisit.Record;

        public void LoadAdvancedVisit() => advancedVisit.Load();

        public void SaveAdvancedVisit() => advancedVisit.Save();

        public void SaveAdvancedVisit(VisitInfo pDayVisit) => advancedVisit.Save(pDayVisit);

        public VisitInfo? DayVisit_Match => matchVisit.Record;

        public void LoadMatchVisit() => matchVisit.Load();

        public void SaveMatchVisit() => matchVisit.Save();

        public void SaveMatchVisit(VisitInfo pDayVisit) => matchVisit.Save(pDayVisit);

        /// <summary>The plan of the day for a kind of level.</summary>
        public VisitInfo? VisitOf(GameTypeEnum type) => type switch
        {
            GameTypeEnum.UnlockZodiziLevel => DayVisit_Zodizi,
            GameTypeEnum.ChallengeLevel => DayVisit_Master,
            GameTypeEnum.HelpLevel => DayVisit_Help,
            GameTypeEnum.CookingLevel => DayVisit_Takeout,
            GameTypeEnum.GameAdvancedLevel => DayVisit_Advanced,
            GameTypeEnum.GameMatchLevel => DayVisit_Match,
            _ => DayVisit,
        };

        /// <summary>The file of the normal day's first or second visit, and null for any other.</summary>
        public static string? VisitPath(int num) => num switch
        {
            1 => GetGameDayVisitPath(),
            2 => GetGameDayVisitPath2(),
            _ => null,
        };
    }
}
