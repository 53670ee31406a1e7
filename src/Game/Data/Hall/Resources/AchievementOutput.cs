using ClientDefine;

namespace Definition;

public static partial class Store
{
    /// <summary>One level of an achievement, and how far the player is with it.</summary>
    public class AchievementOutput
    {
        public AchievementType type = AchievementType.Count_OpenBox;
        public string id = "";
        public string name = "";
        public string description = "";
        public int needNum;
        public int currentNum;
        public int reward;
        public bool isTheLast;
        public bool isAllComplete;
    }
}
