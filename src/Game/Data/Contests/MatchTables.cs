using KVX.Define;
using QVFW;

namespace Dialog3D
{
    /// <summary>A board of the guild's match.</summary>
    [Serializable]
    public class GuildActiveLevelData : BaseProperty
    {
        public int Level;

        /// <summary>How many moves a play has.</summary>
        public int step;
        public string gameVisitor = "";
    }

    public class GuildActiveLevelSouceProxy() : TableProxy<GuildActiveLevelData>(FILE_PATH)
    {
        public const string FILE_PATH = @"Dialog\Config\MatchLevel";
    }
}

namespace RareviZudiriMatchScene
{
    /// <summary>A reward for judging designs.</summary>
    [Serializable]
    public class VoteConfig : BaseProperty
    {
        public int num; // good votes of the day
        public string reward = ""; // kind,id,count, joined by "#"
    }

    public class RareviZudiriMatchSouceProxy() : TableProxy<VoteConfig>(FILE_PATH)
    {
        public const string FILE_PATH = @"RareviZudiriMatchScene\Config\VoteReward";
    }
}
