/// <summary>The state of a visitor at the board.</summary>
public enum VisitorGameStateEnum
{
    Doing = 1,
    Ready = 2,
    Finish = 3,
    Unknow = 4,
    Failed = 5,
}

namespace GameScene
{
    /// <summary>The state of a visitor at the counter.</summary>
    public enum VisitorStateEnum
    {
        None = 0,
        Ordering = 1,
        MakingZodizi = 2,
        Drinking = 3,
        WillStory = 4,
        Storying = 5,
        Leaving = 6,
        Finish = 7,
    }

    /// <summary>A visitor whose drink is made on the board.</summary>
    [Serializable]
    public class GameVisitorInfo
    {
        public LevelVisitorInfo visitorInfo = new();
        public VisitorGameStateEnum gameState;
        public int currentStep;
        public List<int> getFoodLevel = [];
        public string makeZodiziInfo = "";
        public int quality;
        public string tipStepCost = "0"; // what one more step costs now
        public string tipStepCostBasic = "0"; // what it costs at first, and again after steps were added
    }

    /// <summary>The visitors of a level's board, in their order.</summary>
    [Serializable]
    public class LevelVisitorData
    {
        public List<LevelVisitorInfo> datas = [];
    }

    [Serializable]
    public class LevelVisitorInfo
    {
        public int visitOrder;
        public string roleId = "";
        public int zodiziLevel;
        public int zodiziKind;
        public int waitingTime;
        public int tipStep;
    }

    /// <summary>A visitor who is served at the counter.</summary>
    [Serializable]
    public class CookVisitorInfo
    {
        public CustomerInfo visitorInfo = new();
        public VisitorStateEnum gameState;
        public ReceiveFoodInfo? receiveFoodInfo = new();
        public CookingData cookingData = new();
        public int getPrice;
        public int getTip;
        public int like;
    }

    [Serializable]
    public class CustomerInfo
    {
        public string customerId = "";
        public int customerType;
        public string custormerName = "";
        public string customerId1 = "";
        public int visitOrder;
        public string food = "";
        public int foodType;
        public int foodLevel;
        public int foodCount;
        public string foodName = "";
        public int likeValue;
        public int likeBaseValue;
        public int likeMaxValue;
        public string orderLines = "";
        public string animateOrder = "";
        public string cookingZodiziLines = "";
        public string animateCookingZodizi = "";
        public int price;
        public int isMultiStory;
        public int isOnlyStory;
        public Story? story;
    }

    [Serializable]
    public class ReceiveFoodInfo
    {
        public List<CookingCupInfo> cupInfos = [];
        public int step;
        public int tipStep;
    }

    [Serializable]
    public class CookingCupInfo
    {
        public int index;
        public int cupType;
        public string cupInfo = "";
    }

    [Serializable]
    public class CookingData
    {
        public string currentIncome = "";
        public string currentCost = "";
        public string totalIncome = "";
        public string totalCost = "";
        public string zodiziPotInfo = "";
        public List<CookingCupInfo> cupsInfo = [];
    }

    /// <summary>The most visitors of an advanced level that the player has served.</summary>
    [Serializable]
    public class AdvanceGameLevel
    {
        public int level;
        public int winIndex;
    }

    /// <summary>How one visitor of a day was served.</summary>
    [Serializable]
    public class CustomerGetFoodData
    {
        public string customerId = "";
        public string currentCost = "";
        public List<CookingCupInfo> cupInfos = [];
        public string zodiziPot = "";
    }

    [Serializable]
    public class CustomerGetFoodArchiving
    {
        public int day;
        public List<CustomerGetFoodData> datas = [];
    }

    /// <summary>A simple record of a visitor. Not used by the game.</summary>
    public class Visitor
    {
        public LevelVisitorInfo? visitorInfo;
        public VisitorStateEnum currentState;
        public int currentStep;
    }

    /// <inheritdoc cref="Visitor"/>
    public class VisitorsData
    {
        public CustomerInfo visitorInfo = new();
        public int index;
        public int currentGetFoodLevelTotal;
        public ReceiveFoodInfo receiveFoodInfo = new();
    }
}
