using ClientDefine.Editor;

/// <summary>Who comes on a day or to a level, in the order of their visits. Lists in texts are joined by blanks.</summary>
[Serializable]
public class VisitInfo
{
    public int gameDay;
    public ClientDefine.Store.FriendMessage? helpInfo; // the request that a friend's help answers
    public List<VisitCustomerInfo> customers = [];
    public string zodiziLvs = "";
    public string zodiziKinds = "";
    public string waitingTimes = "";
    public string barCats = ""; // comma-separated
    public string tipSteps = "";
    public List<string> firstWords = []; // two for each visitor
    public List<CustomerManager.OrderOfZodizi?> orders = [];
}

[Serializable]
public class VisitCustomerInfo
{
    public RoleEditorProperty? role;
    public List<StoryEditorProperty>? stories;
    public int visitOrder;
}

public partial class CustomerManager
{
    public enum CupSizeEnum
    {
        None = 0,
        Small = 1,
        Medium = 2,
        Large = 3,
        Venti = 4,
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
