namespace LevelScene
{
    /// <summary>How a level was played and what was taken along, for the server.</summary>
    [Serializable]
    public class PlayLevelServerData
    {
        public int uid;
        public string channel = "";
        public string version = "";
        public int level;

        /// <summary>1 when it was won.</summary>
        public int isFinishLevel;

        /// <summary>Moves that were left after a win; 0 after a failure.</summary>
        public int leftStep;

        /// <summary>1 when the player began it once more.</summary>
        public int isReplay;

        /// <summary>What was lacking after a failure: "1,12|2,3" lists tags with what was left of each. "-1,-1" is no tag.</summary>
        public string leftCount = "-1,-1|-1,-1|-1,-1|-1,-1|-1,-1|-1,-1|-1,-1"; // a pair for each tag

        /// <summary>The drink, the sweet and the cat that were chosen, each with its level.</summary>
        public string zodiziId = "";
        public int zodiziLv;
        public string foodId = "";
        public int foodLv;
        public string catId = "";
        public int catLv;
    }
}

namespace CompetitionScene
{
    [Serializable]
    public class PlayerInfo
    {
        public string? id;
        public string? headImage;
        public string? name;
        public int score;
        public int level;
        public int isVip;
        public string? Label1;
        public string? Label2;
        public string? Label3;
    }
}

namespace ChallengeScene
{
    /// <summary>The players that the challenge honours.</summary>
    [Serializable]
    public class ChallengeServerPlayerListRecData
    {
        public List<PlayerInfo>? STE;
    }

    [Serializable]
    public class PlayerInfo
    {
        public string? uid;
        public string? headImage;
        public string? name;
        public int shopLv;
        public int isVip;
        public string? timestamp;
        public int totalLv;
    }
}
