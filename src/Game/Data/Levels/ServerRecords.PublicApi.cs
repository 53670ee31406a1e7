/*
 * Carries the competition's and the challenge's data to and from the server, with a base request,
 * a finished-level report and a reply for each. The types hold plain fields without logic or
 * checks. Strings start as null and numbers as 0, so a number that nobody has set can't be told
 * from a real 0.
 */
namespace CompetitionScene
{
    [PublicAPI]
    [Serializable]
    public class CompetitionServerReqBaseData
    {
        public string? uid;
        public string? channel;
        public string? version;
        public string? sid;
        public int types;

        /// <summary>The player's shop level.</summary>
        public int uidlv;
        public int playType;
    }

    [PublicAPI]
    [Serializable]
    public class CompetitionServerFinishLevelReqData
    {
        public string? uid;
        public string? channel;
        public string? version;
        /// <summary>
        /// Named serverId here but sid in CompetitionServerReqBaseData, so the two types can't be
        /// exchanged by field name.
        /// </summary>
        public string? serverId;
        public int types;
        public int uidlv;
        public string? gameLevel;
        public int scoreLevel;
        public int score;
        public string? Label1;
        public string? Label2;
        public string? Label3;
        public int group;
        public int playType;
    }

    [PublicAPI]
    [Serializable]
    public class CompetitionServerFinishRecDataWrapper
    {
        public int STE;
    }
}

namespace ChallengeScene
{
    [PublicAPI]
    [Serializable]
    public class ChallengeServerReqBaseData
    {
        public string? uid;
        public string? channel;
        public string? version;
        public string? sid;

        /// <summary>The player's shop level.</summary>
        public int uidlv;
    }

    [PublicAPI]
    [Serializable]
    public class ChallengeServerFinishLevelReqData
    {
        public string? uid;
        public string? channel;
        public string? version;
        public string? serverId;

        /// <summary>The player's shop level.</summary>
        public int uidlv;
        public int totalLv;
    }

    [PublicAPI]
    [Serializable]
    public class ChallengeServerFinishRecDataWrapper
    {
        /// <summary>
        /// A single number, whereas STE in ChallengeServerPlayerListRecData is a list of players,
        /// so the two reply types aren't interchangeable.
        /// </summary>
        public int STE;
    }
}
