using KVX.Define;

namespace ClientDefine.Editor;

/// <summary>A level of the hall, as the table describes it. The fields of master challenges begin with "master".</summary>
[Serializable]
public class LevelProperty : BaseProperty
{
    public int gameType = 1;
    public string recommendSkillCat = ""; // cat ids, comma-separated
    public int levelDifficulty;

    /// <summary>The stars that winning the day brings.</summary>
    public int passLevelStar;

    /// <summary>The id of the advice after a failure. Whoever lacked a recommended cat is advised to take that one instead.</summary>
    public int suggest;

    /// <summary>Ids of the judges' orders, comma-separated, one for each judge. The next three lists follow the same order.</summary>
    public string master_beginWords = "";
    public string master_middleWords = "";

    /// <summary>Role ids.</summary>
    public string master_judges = "";

    /// <summary>Ids of the drinks that the judges order.</summary>
    public string master_zodizis = "";

    /// <summary>Ids of the drinks that the player must have learned first, comma-separated.</summary>
    public string master_zodizis_unlockCheck = "";

    /// <summary>The day from which on the challenge is open.</summary>
    public int master_unlockDay;

    /// <summary>What each judge's order holds, as in <see cref="ZodiziMenu.commonCupType"/>.</summary>
    public string master_cupTypes = "";

    public int master_passScore;

    /// <summary>"1_260,2_1_3": kind, id where there is one, and count, with the kinds of <see cref="MasterChallengeRewardType"/>.</summary>
    public string master_rewards = "";

    /// <summary>
    /// With the next two, the place of the challenge on the ladder: <see cref="MasterChallengeGrade"/>, level from 5 down to 1, and number
    /// of the pass, from 1.
    /// </summary>
    public int master_grade = 1;
    public int master_level = 5;
    public int master_passnum = 1;
    public int match_passScore;
    public string match_debuff = "";
}
