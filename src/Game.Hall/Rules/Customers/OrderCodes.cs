using ClientDefine.Editor;
using GameScene;
using KVX;
using QVFW;
using static CustomerManager;

/// <summary>
/// The codes in which orders are written, with one digit for each thing. A drink's code is its category, and whether it has sugar, ice,
/// tea, chocolate, ice cream and caramel; its formula has the amounts instead. There are twenty combinations of cups.
/// </summary>
public static partial class OrderCodes
{
    /// <summary>The categories without coffee. All below them are coffees.</summary>
    internal const int BlackTea = 6, MilkTea = 7, Milkshake = 8, Milk = 9;

    internal static readonly string[] IngredientWords = ["", "糖", "冰", "茶粉", "巧克力", "冰激凌", "焦糖"];

    private static readonly string[] combinations =
    [
        "1", "2", "3", "1+1", "4", "2+1", "2+2", "3+1", "1+1+1", "4+1",
        "3+2", "2+1+1", "3+3", "4+2", "2+2+1", "3+1+1", "4+3", "3+2+1", "2+2+2", "4+1+1",
    ];

    private static readonly int[] distinctSizes = [1, 1, 1, 1, 1, 2, 1, 2, 1, 2, 2, 2, 1, 2, 2, 2, 2, 3, 2, 2];

    // The possible combinations for each cup level, beginning with level 2.
    private static readonly int[][] oneCup = [[1], [2], [3], [5]];
    private static readonly int[][] oneOrTwoCups = [.. oneCup, [7, 8], [10, 11], [13, 14], [17]];

    private static readonly string[] kinds = ["111", "112", "113", "122", "123", "133", "222", "223", "233", "333"];

    private static ResourceManager Records => ResourceManager.Instance;
    private static CustomerManager Customers => CustomerManager.Instance;

    private static Random Random => Engine.World.Current.Random;

    extension(CustomerManager)
    {
        /// <summary>Draws the size for an order of one cup.</summary>
        /// <param name="category">Is not used.</param>
        /// <param name="cupSizeCombinationNum">Which of the twenty combinations was drawn, from 1.</param>
        public static List<CupSizeEnum> CupLevelToCup(int cupLevel, int category, out int cupSizeCombinationNum) =>
            Draw(oneCup, cupLevel is >= 2 and <= 5 ? cupLevel : 3, out cupSizeCombinationNum);

        /// <summary>Draws the sizes for an order of up to two cups, for cup levels up to 9.</summary>
        /// <param name="category">Is not used.</param>
        /// <param name="cupSizeCombinationNum">Which of the twenty combinations was drawn, from 1.</param>
        public static List<CupSizeEnum> CupLevelToCup2(int cupLevel, int category, out int cupSizeCombinationNum) =>
            Draw(oneOrTwoCups, Math.Clamp(cupLevel, 2, 9), out cupSizeCombinationNum);

        /// <summary>Shuffles a list in place, and returns it.</summary>
        public static List<int> ListRandom(List<int> myList)
        {
            for (int i = 0; i < myList.Count; i++)
            {
                int other = Random.Next(myList.Count);
                (myList[i], myList[other]) = (myList[other], myList[i]);
            }

            return myList;
        }
    }

    extension(CustomerManager manager)
    {
        /// <summary>The entry of a table for a customer of one of the first days, or "".</summary>
        public string GetGuideDayDate(int day, int index, List<string> table)
        {
            var days = table.Select(entry => entry.Split('!')).Where(entry => Cell.Number(entry[0]) == day);
            string found = days.Select(entry => entry[1].Split('@').ElementAtOrDefault(index)).FirstOrDefault(value => value != null) ?? "";
            return found == "C00" ? OtherKeeper : found;
        }

        /// <summary>The sizes of the cups in a combination. Combinations count from 1.</summary>
        public List<CupSizeEnum> GetCupSizeOCupComNum(int cupComNum) =>
            [.. combinations[cupComNum - 1].Split('+').Select(size => (CupSizeEnum)Cell.Number(size))];

        /// <summary>The code of a category of drinks: how much coffee, water and milk it has.</summary>
        public string ZodiziToZodiziIndex2(int zodiziKind) => kinds[zodiziKind];

        /// <summary>The category of such a code. Its digits may stand in any order; a wrong code gives 0.</summary>
        public int ZodiziToZodiziIndex(string zodiziKind) => Math.Max(0, Array.IndexOf(kinds, string.Concat(zodiziKind.Order())));

        /// <summary>Whether the menu has a recipe for a drink.</summary>
        public bool isHasZodizi(string zodiziId) => RowOf(zodiziId) is { formula.Length: > 0 };
    }

    /// <summary>The keeper whom the player hasn't chosen. This keeper comes as a customer, and to learn.</summary>
    internal static string OtherKeeper => Records.UserData?.sex is null or 0 ? "C02" : "C01";

    internal static int DistinctSizesOf(int combination) => distinctSizes[combination - 1];

    internal static int Digit(string code, int place) => place < code.Length ? code[place] - '0' : 0;

    /// <summary>How many portions of an ingredient a formula has.</summary>
    internal static int PortionsOf(CookingToolEnum tool, string formula) => tool switch
    {
        CookingToolEnum.WhiteSugar => Digit(formula, 1),
        CookingToolEnum.IceCube => Digit(formula, 2),
        CookingToolEnum.Tea => Digit(formula, 3),
        CookingToolEnum.Chocolate => Digit(formula, 4),
        CookingToolEnum.Icecream => Digit(formula, 5),
        CookingToolEnum.Caramel => Digit(formula, 6),
        _ => 0,
    };

    /// <summary>How many portions of an ingredient a customer wants in a cup. A wish can ask for half a portion.</summary>
    internal static float PortionsOf(CookingToolEnum tool, ZodiziCup cup) => tool switch
    {
        CookingToolEnum.WhiteSugar => cup.sugarNum,
        CookingToolEnum.IceCube => cup.iceNum,
        CookingToolEnum.Tea => cup.teaNum,
        CookingToolEnum.Chocolate => cup.chocolateNum,
        CookingToolEnum.Icecream => cup.iceCreamNum,
        CookingToolEnum.Caramel => cup.caramelNum,
        _ => 0,
    };

    internal static ZodiziMenu? RowOf(string drinkId) => Util.GetListDataById(drinkId, Records.ZodiziMenuEditData!.datas);

    internal static string NameOf(string drinkId) => RowOf(drinkId)?.name ?? "";

    /// <summary>The drink itself, or its version without sugar if the menu has no recipe for it.</summary>
    internal static string Makeable(string drinkId) =>
        drinkId.Length < 2 || Customers.isHasZodizi(drinkId) ? drinkId : $"{drinkId[0]}0{drinkId[2..]}";

    internal static T Any<T>(IReadOnlyList<T> from) => from[Random.Next(from.Count)];

    /// <summary>
    /// A random entry of a list. The last one is only chosen when it is the only one. It is meant so: the lists of descriptions end with
    /// their first text once more.
    /// </summary>
    internal static T AnyButLast<T>(IReadOnlyList<T> from) => from[Random.Next(Math.Max(from.Count - 1, 1))];

    private static List<CupSizeEnum> Draw(int[][] levels, int cupLevel, out int combination)
    {
        Engine.Log.Debug($"cupLevel:{cupLevel}");
        combination = Any(levels[cupLevel - 2]);
        return Customers.GetCupSizeOCupComNum(combination);
    }
}
