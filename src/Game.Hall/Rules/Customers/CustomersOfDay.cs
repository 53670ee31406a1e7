using ClientDefine.Editor;
using GameRuleSpace;
using KVX;
using QVFW;
using static CustomerManager;

/// <summary>Chooses the customers at the counter, how many cups each orders, and from which category of drinks.</summary>
public static class CustomersOfDay
{
    private const int FirstDayOfStories = 6; // from then on somebody may come only to tell a story
    private const int Unknown = -1;

    /// <summary>The kinds of customers, as their table has them: guests, those with stories, and those who order deliveries.</summary>
    internal const int Ordinary = 0, StoryRole = 1, DeliveryRole = 3;

    extension(CustomerManager manager)
    {
        /// <summary>Plans the customers of a day or level. Each text has one part for each customer, in their order.</summary>
        /// <param name="zodiziLvs">In: the cup levels of prescribed visitors. Out: those of the customers.</param>
        /// <param name="zodiziKinds">Out: the codes of the drinks' categories.</param>
        /// <param name="day">The day; for other than normal levels, the level's number.</param>
        /// <param name="noOrderCustomers">Roles that have a story to tell. If nobody else has, the first comes without an order.</param>
        /// <param name="cupComs">For each customer, the combination and number of the cups, as in "7,2".</param>
        public void CupToCustomers(
            ref string zodiziLvs, ref string zodiziKinds, int shopLevel, int day, List<string> noOrderCustomers,
            out string customersId, out string cupComs, GameTypeEnum levelCategory)
        {
            manager.customers = ResourceManager.Instance.RoleEditData!.datas;
            bool isStoryDay = levelCategory == GameTypeEnum.NormalLevel && !DayStories.IsPaused;
            var cupLevels = manager.CupLevelsOf(zodiziLvs, day, levelCategory);
            List<RoleEditorProperty> today = [];
            List<string> levels = [], kinds = [], cups = [];
            for (int i = 0; i < cupLevels.Count; i++)
            {
                int cupLevel = manager.LaidDownCup(day, i, levelCategory) ?? cupLevels[i];
                int category = manager.LaidDownCategory(day, i, levelCategory);
                var sizes = levelCategory is GameTypeEnum.NormalLevel or GameTypeEnum.HelpLevel
                    ? CustomerManager.CupLevelToCup(cupLevel, category, out int combination)
                    : CustomerManager.CupLevelToCup2(cupLevel, category, out combination);
                var role = manager.LaidDownRole(day, i, levelCategory) ?? (levelCategory == GameTypeEnum.CookingLevel
                    ? manager.GetRandomTakeway(today)
                    : manager.MakeCustomerWithSize(
                        sizes, category, shopLevel, [.. today.Select(guest => guest.id)], isStoryDay && i == cupLevels.Count - 1));
                if (role == null)
                    break;

                if (category == Unknown)
                    category = OrderCodes.Any(manager.CategoryInAccord(ServedTo(role), sizes, levelCategory));

                today.Add(role);
                levels.Add($"{cupLevel}");
                kinds.Add(manager.ZodiziToZodiziIndex2(category));
                cups.Add($"{combination},{sizes.Count}");
            }

            List<string> ids = [.. today.Select(role => role.id)];

            // Story characters who have told everything still come as customers. They don't count here, so that others get to tell theirs.
            bool needsTeller = isStoryDay && day >= FirstDayOfStories
                && ids.TrueForAll(id => GameRule_VisitCustomer._GetCustomerStory6(id) == null);
            if (needsTeller && noOrderCustomers.Find(id => !ids.Contains(id)) is { } teller)
            {
                ids.Add(teller);
                cups.Add("null");
            }

            customersId = string.Join(' ', ids);
            cupComs = string.Join(' ', cups);

            // The customers of a challenge are prescribed completely.
            if (levelCategory != GameTypeEnum.ChallengeLevel)
            {
                zodiziLvs = string.Join(' ', levels);
                zodiziKinds = string.Join(' ', kinds);
            }
        }

        /// <summary>
        /// Chooses a customer who likes such an order, if there is one. For the last customer of a day, somebody with a story is preferred.
        /// </summary>
        public RoleEditorProperty? MakeCustomerWithSize(
            List<CupSizeEnum> cupSizes, int category, int shopLevel, List<string> todayCustomers, bool canStory)
        {
            var others = manager.customers.FindAll(role => !todayCustomers.Contains(role.id));
            bool isStoryTold = manager.customers.Exists(role => role.isStoryRole == StoryRole && todayCustomers.Contains(role.id));
            if (canStory && !isStoryTold && !DayStories.IsPaused)
            {
                var tellers =
                    others.FindAll(role => role.isStoryRole == StoryRole && role.unlockLevel <= shopLevel && !DayStories.IsBarred(role.id));
                if (tellers.Count > 0)
                    return OrderCodes.Any(tellers);
            }

            var guests = others.FindAll(role => role.isStoryRole == Ordinary);
            var fitting = guests.FindAll(role => role.unlockLevel <= shopLevel
                && ThisFunction.IsExistInArrayString($"{(int)cupSizes[0]}", role.likeCupSize)
                && (category == Unknown || LikedBy(role).Contains(category)));
            return fitting.Count > 0 ? OrderCodes.Any(fitting)
                : guests.Count > 0 ? OrderCodes.Any(guests)
                : others.Find(role => role.id is "D25" or "D26" or "D27" or "D28");
        }

        /// <summary>A random customer of deliveries who hasn't ordered today.</summary>
        public RoleEditorProperty? GetRandomTakeway(List<RoleEditorProperty> todayCustomers)
        {
            var others = manager.customers.FindAll(role => role.isStoryRole == DeliveryRole && !todayCustomers.Contains(role));
            return others.Count > 0 ? OrderCodes.Any(others) : null;
        }

        /// <summary>
        /// The categories from which a customer may order. A drink that nobody has ordered yet comes first; otherwise a category is listed
        /// once for each of its drinks that the shop has.
        /// </summary>
        public List<int> CategoryInAccord(List<int> category, List<CupSizeEnum> cupSize, GameTypeEnum levelCategory)
        {
            List<int> liked = category.Count > 0 ? [.. category] : [.. Enumerable.Range(0, 10)];
            if (!manager.isHasFormulaTeaMilk())
                liked.Remove(OrderCodes.MilkTea);

            int[] unfit = cupSize[0] switch
            {
                CupSizeEnum.Small => [OrderCodes.BlackTea, OrderCodes.MilkTea, OrderCodes.Milkshake, OrderCodes.Milk],
                CupSizeEnum.Medium => [],
                _ => [0],
            };
            foreach (int drink in unfit)
            {
                while (liked.Count > 1 && liked.Remove(drink))
                { }
            }

            var offered = OrderMaking.Offered.FindAll(drink => liked.Contains(OrderCodes.Digit(drink.id, 0)));
            if (levelCategory is GameTypeEnum.NormalLevel or GameTypeEnum.HelpLevel
                && offered.Find(drink => drink.isNeverUsed) is { } latest)
            {
                return [OrderCodes.Digit(latest.id, 0)];
            }

            // A customer who finds nothing they like takes what there is.
            if (offered.Count == 0)
                offered = OrderMaking.Offered.FindAll(drink => !unfit.Contains(OrderCodes.Digit(drink.id, 0)));
            else if (liked.Count < 2)
                return liked;

            return offered.Count == 0 ? liked : [.. offered.Select(drink => OrderCodes.Digit(drink.id, 0))];
        }

        public bool isHasFormulaTeaMilk() => OrderMaking.Offered.Exists(drink => OrderCodes.Digit(drink.id, 0) == OrderCodes.MilkTea);

        /// <summary>
        /// Whether the customers of a day are prescribed, as on the first days. Lessons and challenges have numbers of their own, and
        /// takeout has none.
        /// </summary>
        internal bool IsGuideDay(int day, GameTypeEnum levelCategory) =>
            levelCategory is GameTypeEnum.NormalLevel or GameTypeEnum.HelpLevel && manager.guideDay.Contains(day);

        private int? LaidDownCup(int day, int index, GameTypeEnum levelCategory) =>
            manager.IsGuideDay(day, levelCategory)
                && Cell.Number(manager.GetGuideDayDate(day, index, manager.guideDayCup)) is > 0 and var level ? level : null;

        private int LaidDownCategory(int day, int index, GameTypeEnum levelCategory)
        {
            if (levelCategory == GameTypeEnum.UnlockZodiziLevel)
                return CustomerNumbers.LessonOf(day)?.category ?? 2;

            string drink = manager.IsGuideDay(day, levelCategory) ? manager.GetGuideDayDate(day, index, manager.guideDayZodizi) : "";
            return drink.Length > 0 ? OrderCodes.Digit(drink, 0) : Unknown;
        }

        private RoleEditorProperty? LaidDownRole(int day, int index, GameTypeEnum levelCategory)
        {
            string? id = levelCategory switch
            {
                GameTypeEnum.UnlockZodiziLevel => OrderCodes.OtherKeeper,
                GameTypeEnum.ChallengeLevel => ThisFunction.SplitComma(ChallengeOf(day)?.master_judges).ElementAtOrDefault(index),
                _ when manager.IsGuideDay(day, levelCategory) => manager.GetGuideDayDate(day, index, manager.guideDayCustomer),
                GameTypeEnum.NormalLevel => manager.expected.ElementAtOrDefault(index),
                _ => null,
            };
            return string.IsNullOrEmpty(id) ? null : ResourceManager.EditorCommon.GetRoleEditorDataByNo(id);
        }

        private List<int> CupLevelsOf(string visitors, int day, GameTypeEnum levelCategory)
        {
            string[] fixedLevels = ThisFunction.SplitTrim(visitors, ' ');
            if (levelCategory == GameTypeEnum.ChallengeLevel)
            {
                string[] cups = ThisFunction.SplitComma(ChallengeOf(day)?.master_cupTypes);
                return [.. fixedLevels.Select((level, i) => i < cups.Length ? Cell.Number(cups[i]) + 1 : Cell.Number(level))];
            }

            if (levelCategory == GameTypeEnum.NormalLevel && manager.IsGuideDay(day, levelCategory))
            {
                int number = Cell.Number(manager.GetGuideDayDate(day, 0, manager.guideDayCustomerNums));
                return [.. Enumerable.Range(0, number).Select(_ => Engine.World.Current.Random.Next(2, 6))];
            }

            return CustomerManager.GetZodiziLvs(out _, day, levelCategory, fixedLevels.Length);
        }
    }

    internal static LevelProperty? ChallengeOf(int level) => Util.GetListDataById(level, ResourceManager.Instance.LevelData!.datas);

    // The liked categories from which the shop has learned a drink without anything that the customer dislikes.
    private static List<int> ServedTo(RoleEditorProperty role)
    {
        var drinks = OrderMaking.OfferedRows.FindAll(drink => OrderMaking.IsFor(role, drink));
        return LikedBy(role).FindAll(category => drinks.Exists(drink => drink.category == category));
    }

    private static List<int> LikedBy(RoleEditorProperty role) =>
        [.. ThisFunction.SplitComma(role.likeZodizi.Split('!')[0]).Select(Cell.Number)];
}
