using ClientDefine.Editor;
using KVX;

/// <summary>
/// Plans who comes to the counter on a day, and writes their orders. Saves contain these orders, so the class is declared here, beside the
/// other saved records. What it does stands in the hall's own assembly.
/// </summary>
public sealed partial class CustomerManager : SingletonMonoScene<CustomerManager>
{
    // What the present plan works with: all of it is set anew for each.
    public List<ZodiziMenu> OwnCzodiziMenu = [];
    public List<RoleEditorProperty> customers = [];

    /// <summary>The wishes that customers may have, from the table.</summary>
    public List<DemandCategory> demandCategory = [];
    public List<SayHello> sayHellos = [];

    /// <summary>Ids of the greetings that were said in this plan, so that no two customers greet alike.</summary>
    public List<string> approachId = [];

    /// <summary>Emptied for each plan. Nothing adds to it.</summary>
    public List<string> transitionId = [];

    /// <summary>The roles that have to come on the day that is planned now.</summary>
    public List<string> expected = [];

    // The first days are laid down: for each "day!first@second@third".
    public List<int> guideDay = [1, 2, 3, 4, 5, 7];

    /// <summary>How many customers come: "1!3" means three on day 1.</summary>
    public List<string> guideDayCustomerNums = ["1!3", "2!3", "3!3", "4!3", "5!3", "7!3"];

    /// <summary>Their roles. C00 stands for the keeper whom the player hasn't chosen. Day 7 leaves the third customer to chance.</summary>
    public List<string> guideDayCustomer =
    [
        "1!C00@D03@D02", "2!C00@D04@D01", "3!D10@D08@D04", "4!D01@D03@D10", "5!D02@D04@D08", "7!A05@D03"
    ];

    /// <summary>Their cup levels, which say how large an order is, from 2 for one small cup.</summary>
    public List<string> guideDayCup = ["1!2@3@4", "2!3@5@2", "3!4@2@5", "4!2@3@4", "5!5@3@2", "7!3@4@2"];

    /// <summary>Their drinks, by the ids of the menu: "1100000" is a drink of category 1 with sugar.</summary>
    public List<string> guideDayZodizi =
    [
        "1!1100000@4100000@2100000", "2!0000000@3000000@0000000", "3!2100000@1100000@5100000",
        "4!1100000@3000000@2100000", "5!2100000@6000000@4100000", "7!1100000@1100000",
    ];

    /// <summary>Their special wishes, by the ids of the table: "300000000" asks for more sugar.</summary>
    public List<string> guideDayDemand = ["7!300000000@300000000"];

    /// <summary>The ids of their greetings.</summary>
    public List<string> guideDayCustomerApproach =
    [
        "1!100011@100012@100013", "2!100021@100022@100023", "3!100031@100032@100033",
        "4!100041@100042@100043", "5!100051@100052@100053", "7!100071",
    ];

    /// <summary>The ids of what they say while the drink is made.</summary>
    public List<string> guideDayCustomerTransition = ["2!100021", "7!100071"];

    /// <summary>The ids of their comments, which they give whatever the cup was like.</summary>
    public List<string> guideDayCustomerEvalution = ["1!1000011", "2!1000021"];

    /// <summary>Customers of deliveries are called by a surname and one or two stars.</summary>
    public List<string> customerSurnames = ["赵", "李", "王", "刘", "陈", "杨", "黄", "周", "吴", "徐", "胡", "朱", "欧阳", "东方", "西门", "诸葛"];
    public List<string> zodiziEvaluationOfLevelCategory = ["", "", "", "", ""];

    /// <summary>The amount that fills a cup. All amounts of ingredients are measured like it.</summary>
    public float aCupOfTime = 1.5f;

    /// <summary>Customers have special wishes after this day.</summary>
    public int demandUnlockDay = 7;

    /// <summary>How many customers in a hundred want to take their drink away, of those who have no other wish.</summary>
    public int packPro = 20; // percent

    /// <summary>
    /// How many customers in a hundred have a special wish. Orders set it to 50 before they draw, so that this first value is never used.
    /// </summary>
    public int demandPro = 30; // percent

    public enum CupSizeEnum
    {
        None = 0,
        Small = 1,
        Medium = 2,
        Large = 3,
        Venti = 4,
    }

    public enum Ingredient
    {
        None = 0,
        Liquid = 1,
        Suger = 2,
        Ice = 3,
        Tea = 4,
        Chocolate = 5,
        IceCream = 6,
        Caramel = 7,
    }

    public enum TipsNature
    {
        None = 0,
        CalmAndSteady = 1,
        Extroversion = 2,
        Lively = 3,
        Loquacious = 4,
        ArtisticYouth = 5,
        Talking = 6,
        Funny = 7,
        Tsundere = 8,
        NegativeEnergy = 9,
        Special = 10,
    }

    public enum Identity
    {
        None = 0,
        WhiteCollar = 1,
        CollegeStudent = 2,
        Boss = 3,
        Child = 4,
        TheOld = 5,
    }

    /// <summary>What a customer wants in one cup.</summary>
    [Serializable]
    public class ZodiziCup
    {
        public CupSizeEnum cupSize;
        public string? zodiziName; // the drink's id

        /// <summary>The name of the customer's wish, as the order at the counter shows it; "" without one.</summary>
        public string zodiziDemand = "";

        /// <summary>
        /// This and the next two are the digits of the category's code, such as 1, 1 and 2. Each digit names a material, so these aren't
        /// amounts of coffee, water and milk, whatever the names say. Nothing reads them.
        /// </summary>
        public int zodiziNum;
        public int waterNum;
        public int milkNum;

        /// <summary>
        /// Portions of sugar as the customer wishes it, like the next five for other ingredients. Five portions make a full cup.
        /// </summary>
        public float sugarNum;
        public float teaNum;
        public float chocolateNum;
        public float iceNum;
        public float caramelNum;
        public float iceCreamNum;
        public int cupMaterialNum; // 1 cup, 2 glass, 3 paper cup
        public int tableware; // 1 straw, 2 stick, 3 spoon, 4 straw of a drink

        /// <summary>1 for a tool that the drink needs, 2 for one that the customer asks for.</summary>
        public int stickNum;
        public int spoonNum;
        public int strawNum;

        /// <summary>Whether the drink is taken away, in a paper cup.</summary>
        public bool packaged;

        /// <summary>Not filled in.</summary>
        public string? OrderOfEntering;
    }

    /// <summary>What one customer orders, and the texts from which a saved order is made again.</summary>
    [Serializable]
    public class OrderOfZodizi
    {
        /// <summary>The id of the role.</summary>
        public string customerID = "";

        /// <summary>The name on a delivery: a surname and stars.</summary>
        public string customerName = "赵**";

        /// <summary>Only of deliveries: "WW" and the order's place in the day, from 0.</summary>
        public string dinersID = "";

        /// <summary>The place in the day, from 1.</summary>
        public string orderID = "0";
        public List<ZodiziCup> zodiziCup = [];

        /// <summary>The same cups one by one, for up to three. Those that weren't ordered are empty.</summary>
        public ZodiziCup zodiziCup1 = new();
        public ZodiziCup zodiziCup2 = new();
        public ZodiziCup zodiziCup3 = new();

        /// <summary>How many cups are ordered.</summary>
        public int zodiziCupNum;

        /// <summary>How many different sizes the cups have. Three medium ones count as 2.</summary>
        public int cupSizeNum;

        /// <summary>What the customer of a delivery says on leaving; "" at the counter.</summary>
        public string sayBye = "";

        /// <summary>The id of the greeting. Only an order that was read from a save has it.</summary>
        public string sayHello = "";

        /// <summary>The combination of cups, from 1 to 20: "7" is two medium ones.</summary>
        public string cupSizeDemand = "";
        public string zodiziCategory = ""; // drink ids, comma-separated

        /// <summary>The cups that are meant, and the wishes for them: "0#300000000" asks for more sugar in all cups.</summary>
        public string DemandString = "";

        /// <summary>
        /// The whole order as a save keeps it. In "11#2#1100000#0#300000000!21#213#3#1" these are greeting, combination of cups, drinks,
        /// cups that are meant, wishes, then the ids of the words that were drawn for the order and the wish, cup level and category of the
        /// drink.
        /// </summary>
        public string AllString = "";
    }
}
