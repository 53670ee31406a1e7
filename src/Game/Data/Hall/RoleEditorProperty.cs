using KVX.Define;

namespace ClientDefine.Editor;

/// <summary>A story character or a plain customer.</summary>
[Serializable]
public class RoleEditorProperty : BaseProperty
{
    public string name = "";
    public int gender;
    public int role_type;
    public int is_special_role;
    public string discription = "";
    public int character;
    public int like_basevalue;
    public string like_addition_drink = ""; // comma-separated
    public string like_addition_basevalue = "";
    public string drinking_difficulty = "";
    public float waiting_time;
    public string drinking_time = "";
    public int tip_value;
    public int tip_dialogue_ratio;
    public string tip_dialogue = "";
    public int urge_value;
    public string urge_dialogue = "";
    public string order_dialogue = "";
    public string zodizi_get_dialogue = "";
    public string leave_dialogue = "";
    public string high_dialogue = "";
    public string low_dialogue = "";
    public string failure_dialogue = "";
    public string failure_wrong_dialogue = "";
    public int visit_time;
    public string story_condition_pre = "";
    public string chapter_no_array = ""; // chapter numbers, comma-separated
    public int chapter_no;
    public string identity = "";
    public string nature = "";
    public string likeZodizi = "!00000";
    public string likeCupSize = "";
    public string likeTaste = "000000000"; // one digit a taste
    public int unlockLevel;
    public int isStoryRole = 1;
    public int goodwillLimit;
    public string helloIds = "143";
    public string byeIds = "";

    public bool IsValidRole() => id is not (null or "" or "0");

    public bool IsSpecial() => is_special_role == 1;
}
