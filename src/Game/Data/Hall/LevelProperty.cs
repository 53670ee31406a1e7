using KVX.Define;

namespace ClientDefine.Editor;

/// <summary>A level of the hall, as the table describes it. The fields of master challenges begin with "master".</summary>
[Serializable]
public class LevelProperty : BaseProperty
{
    public int gameType = 1;
    public string recommendSkillCat = ""; // cat ids, comma-separated
    public int levelDifficulty;
    public int passLevelStar;
    public int suggest;
    public string master_beginWords = "";
    public string master_middleWords = "";
    public string master_judges = "";
    public string master_zodizis = "";
    public string master_zodizis_unlockCheck = "";
    public int master_unlockDay;
    public string master_cupTypes = "";
    public int master_passScore;
    public string master_rewards = "";
    public int master_grade = 1;
    public int master_level = 5;
    public int master_passnum = 1;
    public int match_passScore;
    public string match_debuff = "";
}
