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
    public List<DemandCategory> demandCategory = [];
    public List<SayHello> sayHellos = [];
    public List<string> approachId = [];
    public List<string> transitionId = [];

    /// <summary>The roles that have to come on the day that is planned now.</summary>
    public List<string> expected = [];

    // The first days are laid down: for each "day!first@second@third".
    public List<int> guideDay = [1, 2, 3, 4, 5, 7];
    public List<string> guideDayCustomerNums = ["1!3", "2!3", "3!3", "4!3", "5!3", "7!3"];
    public List<string> guideDayCustomer =
    [
        "1!C00@D03@D02", "2!C00@D04@D01", "3!D10@D08@D04", "4!D01@D03@D10", "5!D02@D04@D08", "7!A05@D03"
    ];
    public List<string> guideDayCup = ["1!2@3@4", "2!3@5@2", "3!4@2@5", "4!2@3@4", "5!5@3@2", "7!3@4@2"];
    public List<string> guideDayZodizi =
    [
        "1!1100000@4100000@2100000", "2!0000000@3000000@0000000", "3!2100000@1100000@5100000",
        "4!1100000@3000000@2100000", "5!2100000@6000000@4100000", "7!1100000@1100000",
    ];
    public List<string> guideDayDemand = ["7!300000000@300000000"];
    public List<string> guideDayCustomerApproach =
    [
        "1!100011@100012@100013", "2!100021@100022@100023", "3!100031@100032@100033",
        "4!100041@100042@100043", "5!100051@100052@100053", "7!100071",
    ];
    public List<string> guideDayCustomerTransition = ["2!100021", "7!100071"];
    public List<string> guideDayCustomerEvalution = ["1!1000011", "2!1000021"];

    public List<string> customerSurnames = ["赵", "李", "王", "刘", "陈", "杨", "黄", "周", "吴", "徐", "胡", "朱", "欧阳", "东方", "西门", "诸葛"];
    public List<string> zodiziEvaluationOfLevelCategory = ["", "", "", "", ""];
    public float aCupOfTime = 1.5f;
    public int demandUnlockDay = 7;
    public int packPro = 20; // percent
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

    public enum DayWeather
    {
        Daily = 0,
        Hot = 1,
        Rain = 2,
        Foggy = 3,
        Windy = 4,
        Comiket = 5,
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
        public string zodiziDemand = "";
        public int zodiziNum;
        public int waterNum;
        public int milkNum;
        public float sugarNum;
        public float teaNum;
        public float chocolateNum;
        public float iceNum;
        public float caramelNum;
        public float iceCreamNum;
        public int cupMaterialNum; // 1 cup, 2 glass, 3 paper cup
        public int tableware; // 1 straw, 2 stick, 3 spoon, 4 straw of a drink
        public int stickNum;
        public int spoonNum;
        public int strawNum;
        public bool packaged;
        public string? OrderOfEntering;
    }

    /// <summary>What one customer orders.</summary>
    [Serializable]
    public class OrderOfZodizi
    {
        public string customerID = "";
        public string customerName = "赵**";
        public string dinersID = "";
        public string orderID = "0";
        public List<ZodiziCup> zodiziCup = [];
        public ZodiziCup zodiziCup1 = new();
        public ZodiziCup zodiziCup2 = new();
        public ZodiziCup zodiziCup3 = new();
        public int zodiziCupNum;
        public int cupSizeNum;
        public string sayBye = "";
        public string sayHello = "";
        public string cupSizeDemand = "";
        public string zodiziCategory = ""; // drink ids, comma-separated
        public string DemandString = "";
        public string AllString = "";
    }
}
