using KVX.Define;

namespace ClientDefine.Editor;

/// <summary>A cat of the hall, as the table describes it.</summary>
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
