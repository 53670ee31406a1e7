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

    /// <summary>How much the cat's liking grows by a visit, before the toy and the food are counted in.</summary>
    public int baseLikable;
    public string likeFood = ""; // food ids, comma-separated
    public string likeToy = ""; // toy ids, comma-separated
    public int appearRate;

    /// <summary>The weight of this cat when one of several is drawn for a place.</summary>
    public int priority;
    public string toolId = ""; // the goods that the cat finds

    /// <summary>The chance in percent that it finds these goods, and not coins or power.</summary>
    public int toolRate;
    public string coinProduceRange = ""; // lowest and highest amount, comma-separated
    public string powerProduceRange = ""; // lowest and highest amount, comma-separated
    public string skillDescript = "";
    public string RequestMaterial = "";
    public string RandomGrade = "";
    public int Skill;
    public string skillName = "";
    public int SkillRound;

    /// <summary>The power that fills the bar for one use of the skill.</summary>
    public int skillPower;

    /// <summary>1 for a cat with a skill, 2 for one with a talent, 3 for one that works.</summary>
    public int petType;
    public int talent;

    /// <summary>The talent is ready when its counter is above this.</summary>
    public int talentValue;

    /// <summary>How the talent gets ready: 0 it always is, 1 the counter goes down, else it goes up.</summary>
    public int triggerType;

    /// <summary>When the skill is explained: 1 when its bar is full, 2 at its first use.</summary>
    public int showIntroduction;
    public int step;
    public string collections = ""; // collection ids, comma-separated

    /// <summary>The liking from which on a cat of the yard belongs to the family.</summary>
    public int likeLimit;

    /// <summary>
    /// How many interactions in the yard bring each piece of <see cref="collections"/>: "3,10" gives the first after 3, and the second
    /// after 10.
    /// </summary>
    public string interactNumber = "";
    public int likeSnacks;
    public int sort;

    /// <summary>Stars.</summary>
    public int price2;
    public int maxComfort;
    public int popular;

    /// <summary>0 for a cat that the shop shows, 1 for one that it hides.</summary>
    public int showInShop;

    /// <summary>The same as <see cref="interactNumber"/> for a cat that the player owns.</summary>
    public string feedSnacksNumber = "";

    /// <summary>The day whose gift the cat is; 0 for none.</summary>
    public int unlockDay;
    public int touchTime;
    public int rarity = 1;
}
