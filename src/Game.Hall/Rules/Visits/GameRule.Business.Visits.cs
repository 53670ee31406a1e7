using ClientDefine.Editor;
using GameRuleSpace;
using KVX;
using QVFW;
using static ClientDefine.Store;

// The visitors of each kind of level, and the cats at the bar.
public static partial class GameRule
{
    public static partial class Business
    {
        /// <summary>Plans the visitors of the next normal day, and saves them to a slot.</summary>
        /// <param name="roles">The ids of roles that have to come. The first days, whose customers are laid down, ignore them.</param>
        public static VisitInfo CheckDayBegin(int slot, bool isNew = false, List<string>? roles = null)
        {
            CustomerManager.Instance.expected = roles ?? [];
            LevelCaches.SaveDayVisit(
                GameRule_VisitCustomer.CalculateVisitInfo6((int)GameTypeEnum.NormalLevel, Common.Day.GetNextDay()), slot);
            return LevelCaches.DayVisit!;
        }

        /// <summary>Plans the lesson of a drink, unless it is planned already. Returns the lesson's number.</summary>
        public static int CalculateZodiziLevel(string zodiziId)
        {
            int day = Cell.Number(Util.GetListDataById(zodiziId, ResourceManager.Instance.ZodiziMenuEditData!.datas)?.unlockBarrier);
            if (LevelCaches.DayVisit_Zodizi?.gameDay != day)
            {
                LevelCaches.SaveZodiziDayVisit(
                    VisitOf(ResourceManager.Instance.LoadFixVisitor_Zodizi(day), GameTypeEnum.UnlockZodiziLevel));
            }

            return day;
        }

        /// <summary>Clears the planned lesson, so that it is planned anew.</summary>
        public static void ForgetZodiziLevel() => LevelCaches.SaveZodiziDayVisit(new());

        /// <summary>Plans a challenge, unless it is planned already. Returns its number.</summary>
        public static int CalculateMasterLevel(string masterLevelId)
        {
            int day = Cell.Number(masterLevelId);
            if (LevelCaches.DayVisit_Master?.gameDay != day)
                LevelCaches.SaveMasterDayVisit(VisitOf(ResourceManager.Instance.LoadFixVisitor_Master(day), GameTypeEnum.ChallengeLevel));

            return day;
        }

        public static int CalculateFriendHelpLevel(FriendMessage help)
        {
            var visit = GameRule_VisitCustomer.CalculateVisitInfo6((int)GameTypeEnum.HelpLevel, help.level);
            visit.helpInfo = help;
            LevelCaches.SaveHelpDayVisit(visit);
            return help.level;
        }

        public static void CalculateTakeout() =>
            LevelCaches.SaveTakeoutVisit(GameRule_VisitCustomer.CalculateVisitInfo6((int)GameTypeEnum.CookingLevel, -1));

        public static int CalculateAdvanced(string mapLevelId)
        {
            var schedule = ResourceManager.Instance.LoadFixVisitor_Advanced(Cell.Number(mapLevelId));
            LevelCaches.SaveAdvancedVisit(VisitOf(schedule, GameTypeEnum.GameAdvancedLevel));
            return schedule.day;
        }

        /// <summary>Plans a level of the match. The cats of the last match stay at the bar.</summary>
        public static int CalculateMatch(string mapLevelId)
        {
            var schedule = ResourceManager.Instance.LoadFixVisitor_GameMatch(Cell.Number(mapLevelId));
            var visit = VisitOf(schedule, GameTypeEnum.GameMatchLevel);
            visit.barCats = LevelCaches.DayVisit_Match?.barCats ?? "";
            LevelCaches.SaveMatchVisit(visit);
            return schedule.day;
        }

        /// <summary>Called after a won day: marks its stories as told.</summary>
        public static void SettleVisitInfo() => GameRule_VisitCustomer.Settle6();

        /// <summary>Seats the player's own choice of cats at the bar of the normal day.</summary>
        public static void ResetVisitCats()
        {
            LevelCaches.DayVisit!.barCats = ResourceManager.Instance.PlayerCatData4!.zodiziBarCats;
            LevelCaches.SaveDayVisit(1);
        }

        public static void SetZodiziVisitBarCats(List<string>? cats) =>
            Seat(cats, LevelCaches.DayVisit_Zodizi!, LevelCaches.SaveZodiziDayVisit);

        public static void SetMasterVisitBarCats(List<string>? cats) =>
            Seat(cats, LevelCaches.DayVisit_Master!, LevelCaches.SaveMasterDayVisit);

        public static void SetHelpVisitBarCats(List<string>? cats) => Seat(cats, LevelCaches.DayVisit_Help!, LevelCaches.SaveHelpDayVisit);

        public static void SetAdvancedVisitBarCats(List<string>? cats) =>
            Seat(cats, LevelCaches.DayVisit_Advanced!, LevelCaches.SaveAdvancedVisit);

        public static void SetMatchVisitBarCats(List<string>? cats) => Seat(cats, LevelCaches.DayVisit_Match!, LevelCaches.SaveMatchVisit);

        private static VisitInfo VisitOf(FixVisitorScheduleProperty schedule, GameTypeEnum type) =>
            GameRule_VisitCustomer.CalculateVisitInfomation(schedule.day, schedule, (int)type);

        private static void Seat(List<string>? cats, VisitInfo visit, Action save)
        {
            visit.barCats = string.Join(',', cats ?? []);
            save();
        }
    }
}
