using KVX.Define;

namespace ClientDefine.Editor;

[Serializable]
public class CatProperty : BaseProperty
{
    public string name = "";
    public int age;
    public string character = "";
    public string description = "";
    public string typename = "";
    public int baseLikable;
    public string likeFood = ""; // food ids, comma-separated
    public string likeToy = ""; // toy ids, comma-separated
    public int appearRate;
    public int priority;
    public string toolId = ""; // the goods that the cat finds
    public int toolRate;
    public string coinProduceRange = ""; // lowest and highest amount, comma-separated
    public string powerProduceRange = ""; // lowest and highest amount, comma-separated
    public string skillDescript = "";
    public string RequestMaterial = "";
    public string RandomGrade = "";
    public int Skill;
    public string skillName = "";
    public int SkillRound;
    public int skillPower;
    public int petType;
    public int talent;
    public int talentValue;
    public int triggerType;
    public int showIntroduction;
    public int step;
    public string collections = ""; // collection ids, comma-separated
    public int likeLimit;
    public string interactNumber = "";
    public int likeSnacks;
    public int sort;
    public int price2;
    public int maxComfort;
    public int popular;
    public int showInShop;
    public string feedSnacksNumber = "";
    public int unlockDay;
    public int touchTime;
    public int rarity = 1;
}

[Serializable]
public class CatNotOpenProperty : BaseProperty
{
    public string name = "";
    public int petType;
    public int sort;
}

[Serializable]
public class CatLevelProperty : BaseProperty
{
    public int exp;
    public int star;
    public int popularAddedValue;
}

/// <summary>The levels of one cat, the lowest first.</summary>
[Serializable]
public class CatLevelProperty2 : BaseProperty
{
    public List<CatLevelSubData> levelDatas = [];
}

/// <summary>One level of a cat. The sums are worked out once the table is loaded.</summary>
[Serializable]
public class CatLevelSubData : BaseProperty
{
    public string name = "";
    public int exp; // needed within this level
    public int star;
    public int popularAddedValue;
    public int baseSkillPower;
    public int sumExp; // of all levels below
    public int sumCurrentStar;
    public int sumCurrentPopularAddedValue;
    public int sumCurrentSkillPower;

    public bool IsLevel(int pExp) => sumExp <= pExp && pExp < sumExp + exp;
}

[Serializable]
public class CatCollectionsProperty : BaseProperty
{
    public string name = "";
    public string description = "";
    public int sort;
    public int group;
}

[Serializable]
public class CatCollectionsGroupProperty : BaseProperty
{
    public string name = "";
    public int reward;
}

[Serializable]
public class CatInteractWordProperty : BaseProperty
{
    public CatInteractType interactType = CatInteractType.SpeakFreely;
    public int characterType;
    public string word = "";
    public string rightAnswer = "";
    public string wrongAnswer = "";
    public string wrongAnswer2 = "";
}

[Serializable]
public class CatDiaryProperty : BaseProperty
{
    public string catId = "";
    public string title = "";
    public string content = "";
    public string condition = ""; // comma-separated
    public int priority;
    public int show = 1;
}

[Serializable]
public class CatDiaryTaskProperty : BaseProperty
{
    public string content = "";
    public int show = 1;
}

[Serializable]
public class Cloth : BaseProperty
{
    public string name = "";
    public string cloth1Type = "";
    public string cloth2Type = "";
}
