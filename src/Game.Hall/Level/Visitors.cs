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
}
