namespace KVX;

public partial class ResourceManager
{
    // The visitors of each kind of level. What is saved is kept as a copy, so that callers can go on with their own.
    public partial class GameStore
    {
        public VisitInfo? DayVisit { get; private set; }

        public void LoadDayVisit(int num) => DayVisit = VisitPath(num) is { } path ? ReadPersistentFile<VisitInfo>(path) : new VisitInfo();

        public void SaveDayVisit(int num)
        {
            if (VisitPath(num) is { } path)
            {
                WritePersistentFile(path, DayVisit);
            }
        }

        public void SaveDayVisit(VisitInfo pDayVisit, int num)
        {
            DayVisit = Function.DeepCopy(pDayVisit);
            SaveDayVisit(num);
        }

        public static string GetGameDayVisitPath() => "data/visit_customer.json";

        public static string GetGameDayVisitPath2() => "data/visit_customer_2.json";

        public VisitInfo? DayVisit_Zodizi { get; private set; }

        public void LoadZodiziDayVisit() => DayVisit_Zodizi = ReadPersistentFile<VisitInfo>("data/visit_customer_zodizi.json");

        public void SaveZodiziDayVisit() => WritePersistentFile("data/visit_customer_zodizi.json", DayVisit_Zodizi);

        public void SaveZodiziDayVisit(VisitInfo pDayVisit)
        {
            DayVisit_Zodizi = Function.DeepCopy(pDayVisit);
            SaveZodiziDayVisit();
        }

        public VisitInfo? DayVisit_Master { get; private set; }

        public void LoadMasterDayVisit() => DayVisit_Master = ReadPersistentFile<VisitInfo>("data/visit_customer_master.json");

        public void SaveMasterDayVisit() => WritePersistentFile("data/visit_customer_master.json", DayVisit_Master);

        public void SaveMasterDayVisit(VisitInfo pDayVisit)
        {
            DayVisit_Master = Function.DeepCopy(pDayVisit);
            SaveMasterDayVisit();
        }

        public VisitInfo? DayVisit_Help { get; private set; }

        public void LoadHelpDayVisit() => DayVisit_Help = ReadPersistentFile<VisitInfo>("data/visit_customer_friend_help.json");

        public void SaveHelpDayVisit() => WritePersistentFile("data/visit_customer_friend_help.json", DayVisit_Help);

        public void SaveHelpDayVisit(VisitInfo pDayVisit)
        {
            DayVisit_Help = Function.DeepCopy(pDayVisit);
            SaveHelpDayVisit();
        }

        public VisitInfo? DayVisit_Takeout { get; private set; }

        public void LoadTakeoutVisit() => DayVisit_Takeout = ReadPersistentFile<VisitInfo>("data/visit_customer_takeout.json");

        public void SaveTakeoutVisit() => WritePersistentFile("data/visit_customer_takeout.json", DayVisit_Takeout);

        public void SaveTakeoutVisit(VisitInfo pDayVisit)
        {
            DayVisit_Takeout = Function.DeepCopy(pDayVisit);
            SaveTakeoutVisit();
        }

        public VisitInfo? DayVisit_Advanced { get; private set; }

        public void LoadAdvancedVisit() => DayVisit_Advanced = ReadPersistentFile<VisitInfo>("data/visit_customer_advanced.json");

        public void SaveAdvancedVisit() => WritePersistentFile("data/visit_customer_advanced.json", DayVisit_Advanced);

        public void SaveAdvancedVisit(VisitInfo pDayVisit)
        {
            DayVisit_Advanced = Function.DeepCopy(pDayVisit);
            SaveAdvancedVisit();
        }

        public VisitInfo? DayVisit_Match { get; private set; }

        public void LoadMatchVisit() => DayVisit_Match = ReadPersistentFile<VisitInfo>("data/visit_customer_match.json");

        public void SaveMatchVisit() => WritePersistentFile("data/visit_customer_match.json", DayVisit_Match);

        public void SaveMatchVisit(VisitInfo pDayVisit)
        {
            DayVisit_Match = Function.DeepCopy(pDayVisit);
            SaveMatchVisit();
        }

        private static string? VisitPath(int num) => num switch
        {
            1 => GetGameDayVisitPath(),
            2 => GetGameDayVisitPath2(),
            _ => null,
        };
    }
}
