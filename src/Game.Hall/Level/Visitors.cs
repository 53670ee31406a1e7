/// <summary>The state of a visitor at the board.</summary>
public enum VisitorGameStateEnum
{
    Doing = 1,

    /// <summary>Next in turn. This value and <see cref="Failed"/> only serve to show the visitors; archives have neither.</summary>
    Ready = 2,
    Finish = 3,

    /// <summary>Not in turn yet. The row of visitors hides the wish, unless one of the player's cats reveals it.</summary>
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

        /// <summary>Has a story to tell, and waits for a tap.</summary>
        WillStory = 4,

        /// <summary>Not used: a visitor who tells a story is <see cref="Leaving"/> already.</summary>
        Storying = 5,

        /// <summary>Has been served.</summary>
        Leaving = 6,

        /// <summary>Is gone, or turns to go.</summary>
        Finish = 7,
    }

    /// <summary>A visitor whose drink is made on the board.</summary>
    [Serializable]
    public class GameVisitorInfo
    {
        public LevelVisitorInfo visitorInfo = new();
        public VisitorGameStateEnum gameState;

        /// <summary>The steps that the visitor still waits.</summary>
        public int currentStep;

        /// <summary>The level of each material that the visitor was given.</summary>
        public List<int> getFoodLevel = [];

        /// <summary>Always "": the machine takes all materials at once, and has nothing to remember.</summary>
        public string makeZodiziInfo = "";

        /// <summary>
        /// By how many per cent the visitor's materials have raised all tips of the day: ten for each level above the order.
        /// </summary>
        public int quality;

        /// <summary>
        /// The day's cost so far, a decimal number. Each of the visitor's last steps raises it by a fifth. The account at the counter
        /// begins with it.
        /// </summary>
        public string tipStepCost = "0";
        public string tipStepCostBasic = "0"; // the cost when the visitor's turn came, and again after steps were added
    }

    /// <summary>What a visitor wants from the board, as the level's file has it.</summary>
    [Serializable]
    public class LevelVisitorInfo
    {
        /// <summary>The place in the day, from 0 on.</summary>
        public int visitOrder;
        public string roleId = "";

        /// <summary>The level that each material must have.</summary>
        public int zodiziLevel;

        /// <summary>
        /// The materials as a digit each, see <see cref="MaterialEnum"/>: 112 is coffee twice and water. 0 for a visitor who wants nothing.
        /// </summary>
        public int zodiziKind;

        /// <summary>For how many steps the visitor waits.</summary>
        public int waitingTime;

        /// <summary>How many of these steps, the last ones, raise the day's cost.</summary>
        public int tipStep;
    }

    /// <summary>The cups that a visitor at the counter has been given.</summary>
    [Serializable]
    public class ReceiveFoodInfo
    {
        public List<CookingCupInfo> cupInfos = [];

        /// <summary>Always 0, and so is the next one.</summary>
        public int step;
        public int tipStep;
    }

    /// <summary>A cup on the counter, or one that was handed over.</summary>
    [Serializable]
    public class CookingCupInfo
    {
        /// <summary>The number of the mat on which it stands, from 1 to 3.</summary>
        public int index;

        /// <summary>A <see cref="CookingToolEnum"/> from Cup1 to PaperCup4.</summary>
        public int cupType;

        /// <summary>
        /// The contents, see <see cref="CupContents"/>: "18,6#1.5,0.3" is coffee and a little sugar. "" for an empty cup.
        /// </summary>
        public string cupInfo = "";
    }

    /// <summary>The most visitors of an advanced level that the player has served.</summary>
    [Serializable]
    public class AdvanceGameLevel
    {
        public int level;

        /// <summary>The highest <see cref="LevelVisitorInfo.visitOrder"/> of those served.</summary>
        public int winIndex;
    }
}
