using ClientDefine.Editor;
using KVX;
using QVFW;
using static ClientDefine.Store;
using static CustomerManager;

/// <summary>Makes the orders of the planned customers: chooses a drink and a wish, fills the cups, and finds the words for it.</summary>
public static class OrderMaking
{
    private const string NoOrder = "null", NoWish = "0#";

    /// <summary>
    /// Greetings that suit everybody: one for customers whom no other suits, and one for when all that suit were said that day.
    /// </summary>
    private const string PlainGreeting = "4", SpareGreeting = "138";

    /// <summary>How a drink of the menu is served. Ice cream and foam are eaten with a spoon.</summary>
    private const int Cold = 1, Hot = 2, Spooned = 3;

    /// <summary>What is used with a drink. Those without coffee have a straw of their own.</summary>
    private const int Straw = 1, Stick = 2, Spoon = 3, StrawWithoutCoffee = 4;

    // Places in the list of drinks that suit a customer, each as often as its chance. The first drink is rare, the next eleven are common,
    // and those after the thirteenth are never chosen.
    private static readonly int[] chances = [0, .. Enumerable.Range(1, 11).SelectMany(place => new[] { place, place, place }), 12, 12];

    private static ResourceManager Records => ResourceManager.Instance;

    /// <summary>The drinks that the player has learned.</summary>
    internal static List<ZodiziOwnedInfo> Offered =>
        Records.PlayerData!.bag.ownedZodizi
            .FindAll(drink => !drink.isNew && CustomerManager.Instance.isHasZodizi(drink.id));

    /// <summary>The same drinks as the menu's table has them.</summary>
    internal static List<ZodiziMenu> OfferedRows => Offered.ConvertAll(drink => OrderCodes.RowOf(drink.id)!);

    extension(CustomerManager manager)
    {
        /// <summary>
        /// Makes the orders from the texts of <c>CupToCustomers</c>. For a customer without an order the order is null and both texts are
        /// "null".
        /// </summary>
        /// <param name="zodiziLvs">The cup levels of the customers, "3 2 4".</param>
        /// <param name="zodiziKinds">The categories of their drinks, "112 133 111", see <c>ZodiziToZodiziIndex2</c>.</param>
        /// <param name="customersId">Their roles, "D02 A05 D03".</param>
        /// <param name="cupComs">The combination and number of their cups, "7,2 1,1 2,1".</param>
        /// <param name="FirstWords">Two texts for each customer, see <see cref="OrderWords"/>.</param>
        public void GetOrder(
            string zodiziLvs, string zodiziKinds, string customersId, string cupComs, int shopLevel, int day,
            out List<string> FirstWords, out List<OrderOfZodizi?> orders, GameTypeEnum levelCategory)
        {
            manager.Begin();
            string[] levels = ThisFunction.SplitTrim(zodiziLvs, ' ');
            string[] kinds = zodiziKinds.Split(' ');
            string[] customers = ThisFunction.SplitTrim(customersId, ' ');
            string[] combinations = cupComs.Split(' ');
            FirstWords = [];
            orders = [];
            for (int i = 0; i < customers.Length; i++)
            {
                bool hasOrder = i < levels.Length && levels[i] is not (NoOrder or "0");
                if (!hasOrder || ResourceManager.EditorCommon.GetRoleEditorDataByNo(customers[i]) is not { } customer)
                {
                    FirstWords.AddRange([NoOrder, NoOrder]);
                    orders.Add(null);
                    continue;
                }

                int combination = Cell.Number(combinations[i].Split(',')[0]);
                int category = manager.ZodiziToZodiziIndex(kinds[i]);
                var order = manager.MakeOrderWithSizeAndCategory(
                    manager.GetCupSizeOCupComNum(combination), combination, category, customer, shopLevel, levelCategory, day, i);
                manager.AddDemandInOrder(order);
                order.orderID = $"{i + 1}";
                order.cupSizeDemand = $"{combination}";

                // The text of an order, from which it can be made again: "100011#1#1100000#0#300000000!12#201#2#1" is greeting 100011,
                // combination 1 of cups (a small one), drink 1100000, and more sugar in all cups. Behind the exclamation mark stand the
                // texts 12 and 201 that were drawn for order and wish, the cup level 2, and the category 1.
                string greeting = manager.GreetingOf(customer, order, day, i, levelCategory);
                order.AllString = $"{greeting}#{order.cupSizeDemand}#{order.zodiziCategory}#{order.DemandString}!";
                Engine.Log.Debug($"cupLevel{levels[i]} category{category} shopLevel{shopLevel} customersId{customersId} {order.AllString}");
                FirstWords.AddRange(manager.WordsOf(order, customer, day, i, levelCategory));
                if (levelCategory is GameTypeEnum.NormalLevel or GameTypeEnum.HelpLevel)
                    order.AllString += $"#{levels[i]}#{category}";

                orders.Add(order);
            }
        }

        /// <summary>Reads the tables and the player's drinks anew.</summary>
        internal void Begin()
        {
            var tables = ResourceManager.Instance;
            manager.demandCategory = tables.DemandCategoryEditData!.datas;
            manager.sayHellos = tables.SayHelloEditData!.datas;
            manager.approachId = [];
            manager.transitionId = [];
            manager.OwnCzodiziMenu = OfferedRows;
        }

        /// <summary>Makes an order without its greeting and texts.</summary>
        /// <param name="cusIdNum">The customer's place in the day, from 0.</param>
        public OrderOfZodizi MakeOrderWithSizeAndCategory(
            List<CupSizeEnum> cupSizes, int cupSizeCombinationNum, int category, RoleEditorProperty customer, int shopLevel,
            GameTypeEnum levelCategory, int day, int cusIdNum)
        {
            // On the first days the orders come from a table.
            bool isGuideDay = manager.IsGuideDay(day, levelCategory);
            string drink = isGuideDay ? manager.GetGuideDayDate(day, cusIdNum, manager.guideDayZodizi) : "";
            if (drink.Length == 0)
                drink = ChooseDrink() ?? FirstOf(category);

            var order = new OrderOfZodizi { customerID = customer.id, cupSizeNum = OrderCodes.DistinctSizesOf(cupSizeCombinationNum) };
            manager.Fill(order, cupSizes, [.. cupSizes.Select(_ => OrderCodes.Makeable(drink))]);
            order.DemandString = NoWish + (isGuideDay ? manager.GetGuideDayDate(day, cusIdNum, manager.guideDayDemand) : "");
            bool canWish = levelCategory == GameTypeEnum.CookingLevel
                || (levelCategory is GameTypeEnum.NormalLevel or GameTypeEnum.HelpLevel && day > manager.demandUnlockDay);
            if (canWish && order.DemandString == NoWish)
                order.DemandString = manager.MakeCustomerDemands(order.zodiziCategory, cupSizes, order, customer, shopLevel, levelCategory);

            return order;

            string? ChooseDrink()
            {
                switch (levelCategory)
                {
                    case GameTypeEnum.UnlockZodiziLevel:
                        return CustomerNumbers.LessonOf(day)?.id;
                    case GameTypeEnum.ChallengeLevel:
                        return ThisFunction.SplitComma(CustomersOfDay.ChallengeOf(day)?.master_zodizis).ElementAtOrDefault(cusIdNum);
                    case GameTypeEnum.CookingLevel:
                        var known = manager.KnownDrinks(category, shopLevel);
                        return known.Count > 0 ? OrderCodes.Any(known).id : null;
                    default:
                        return manager.MakeZodiziCategorys(cupSizes, category, customer, shopLevel)[0];
                }
            }
        }

        /// <summary>
        /// Chooses one drink for all cups of a customer. A drink that was never ordered comes first, and is marked as used.
        /// </summary>
        public List<string> MakeZodiziCategorys(List<CupSizeEnum> cupLevels, int category, RoleEditorProperty customer, int shopLevel)
        {
            var suited = manager.KnownDrinks(category, shopLevel).FindAll(drink => IsFor(customer, drink));
            var drawn = CustomerManager.ListRandom([.. chances.Where(place => place < suited.Count)]).ConvertAll(place => suited[place].id);
            string? neverOrdered = Offered.Find(drink => drink.isNeverUsed && drawn.Contains(drink.id))?.id;
            string chosen = neverOrdered ?? drawn.FirstOrDefault() ?? FirstOf(category);
            ClientDefineFunction.UsedZodizi(ResourceManager.Instance.PlayerData!.bag, chosen, autosave: true);
            return [.. cupLevels.Select(_ => chosen)];
        }

        private List<ZodiziMenu> KnownDrinks(int category, int shopLevel) =>
            manager.OwnCzodiziMenu.FindAll(drink => drink.category == category && drink.unlockLevel <= shopLevel);

        /// <summary>Makes the cups of an order. Its text names a drink once for cups of the same size in a row.</summary>
        internal void Fill(OrderOfZodizi order, List<CupSizeEnum> sizes, List<string> drinks)
        {
            order.zodiziCup = [.. sizes.Zip(drinks, CustomerManager.MakeZodiziWithSizeAndCategory)];
            order.zodiziCupNum = sizes.Count;
            order.zodiziCup1 = order.zodiziCup[0];
            if (sizes.Count > 1)
                order.zodiziCup2 = order.zodiziCup[1];
            if (sizes.Count > 2)
                order.zodiziCup3 = order.zodiziCup[2];

            order.zodiziCategory = string.Join(',', drinks.Where((_, i) => i == 0 || sizes[i] != sizes[i - 1]));
        }

        private string GreetingOf(RoleEditorProperty customer, OrderOfZodizi order, int day, int index, GameTypeEnum levelCategory)
        {
            if (levelCategory is not (GameTypeEnum.NormalLevel or GameTypeEnum.HelpLevel))
                return "";
            if (manager.GetGuideDayDate(day, index, manager.guideDayCustomerApproach) is { Length: > 0 } laidDown)
                return laidDown;

            var greetings = manager.MakeHello(customer, order.zodiziCategory);
            if (greetings.Count == 0)
            {
                Engine.Log.Debug("helloIds not enough");
                return PlainGreeting;
            }

            greetings.RemoveAll(manager.approachId.Contains);
            string drawn = greetings.Count > 0 ? OrderCodes.Any(greetings) : SpareGreeting;
            manager.approachId.Add(drawn);
            return drawn;
        }

        private List<string> WordsOf(OrderOfZodizi order, RoleEditorProperty customer, int day, int index, GameTypeEnum levelCategory)
        {
            switch (levelCategory)
            {
                case GameTypeEnum.UnlockZodiziLevel:
                    return manager.GetWord2(order.AllString);
                case GameTypeEnum.ChallengeLevel:
                    return manager.GetWord3(order.AllString, index, day, customer.id);
                case GameTypeEnum.CookingLevel:
                    order.customerName = manager.GetRandomCustomerName();
                    order.dinersID = $"WW{index}";
                    return manager.GetWord5(order.AllString, customer, out order.sayBye);
                default:
                    var words = manager.GetWord(order.AllString, customer, out string drawn, day, index);
                    order.AllString += drawn;
                    return words;
            }
        }
    }

    extension(CustomerManager)
    {
        /// <summary>Makes a cup of a size with a drink of the menu, and with the tableware that belongs to it.</summary>
        public static ZodiziCup MakeZodiziWithSizeAndCategory(CupSizeEnum cupSize, string zodiziCategory)
        {
            var drink = OrderCodes.RowOf(OrderCodes.Makeable(zodiziCategory))!;
            var cup = CustomerManager.Instance.MakeZodiziWithFormula(drink.formula, drink.id);
            cup.cupSize = cupSize;
            cup.cupMaterialNum = cupSize is CupSizeEnum.Small or CupSizeEnum.Large ? CupDescriptions.China : CupDescriptions.Glass;
            cup.tableware = drink.hotOrCold switch
            {
                Spooned => Spoon,
                _ when drink.category >= OrderCodes.BlackTea => StrawWithoutCoffee,
                Cold => Straw,
                Hot => Stick,
                _ => 0,
            };
            if (cup.tableware is Straw or StrawWithoutCoffee)
                cup.strawNum = 1;
            else if (cup.tableware == Stick)
                cup.stickNum = 1;
            else if (cup.tableware == Spoon)
                cup.spoonNum = 1;

            return cup;
        }
    }

    /// <summary>Whether a drink has nothing in it that a customer dislikes.</summary>
    internal static bool IsFor(RoleEditorProperty customer, ZodiziMenu drink)
    {
        string dislikes = customer.likeZodizi.Split('!').ElementAtOrDefault(1) ?? "";

        // The dislikes begin with ice, before which a formula has its category and the sugar.
        return !Enumerable.Range(0, 5).Any(k => OrderCodes.Digit(dislikes, k) == 1 && OrderCodes.Digit(drink.formula, k + 2) != 0);
    }

    /// <summary>The first drink of a category, which every player can make.</summary>
    private static string FirstOf(int category) => Records.ZodiziMenuEditData!.datas
        .Where(drink => drink.category == category && drink.formula.Length > 0).MinBy(drink => drink.unlockLevel)!.id;
}
