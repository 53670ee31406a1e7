using ClientDefine;

namespace Definition;

public static partial class Store
{
    /// <summary>A task of the hall, and how far the player is with it.</summary>
    public class TaskOutput
    {
        public const int Running = 0;
        public const int Completed = 1;
        public const int Rewarded = 2;

        public int iconType;
        public string id = "";
        public string content = "";
        public int needNum;
        public int currentNum;
        public int reward;
        public int state;
        public string dailyRewardId = "";
        public TaskRedirectionType redirectType;

        /// <summary>The id of the cat, drink, thing or grade that the task names. Empty when it names none.</summary>
        public string thing = "";
    }
}
