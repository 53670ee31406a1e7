/*
 * Holds the table rows of the hall's roles and stories, with lists packed into comma-separated
 * strings. The queries on a story unpack these at each call and change no field, so they can be
 * called in any order. Items splits a list, and _ParseRolesOfStory also cuts the flag off each
 * item. Of a story's own strings only pre_story is checked for null; the lists that the queries
 * read have to be at least empty.
 */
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

    /// <summary>
    /// A row whose id is "0" counts as no role, like one without an id.
    /// </summary>
    public bool IsValidRole() => id is not (null or "" or "0");

    public bool IsSpecial() => is_special_role == 1;
}

[Serializable]
public class StoryBranch
{
    public string name = "";
    public string content = "";
    public string branch_no = "";
}

[Serializable]
public class StoryEditorProperty : BaseProperty
{
    public int story_type;
    public int show_position;
    public int trigger_type = 1;
    public int story_emotion = 1;
    public string role_condition = "";
    public string role_contains = ""; // role id ":" flag, comma-separated
    public string dialogues = "";
    public string zodizi_type = "";
    public string order_dialogue = "";
    public string story_title = "";
    public string role_is = ""; // role id ":" flag, comma-separated
    public string story_line_is = ""; // role ids, comma-separated
    public int story_unit;
    public string pre_story = ""; // empty or "0" for none
    public string likability = "";
    public string unlock_cg = "";
    public string custom_status = "";
    public string unlock_role = "";
    public string unlock_special_story = "";
    public string modify_next_visit_time = "";
    public string trigger_condition = "";
    public List<StoryBranch> branches = [];

    public bool HasPreStory() => pre_story is not (null or "" or "0");

    public string GetBelongedToRoles() => story_line_is;

    /// <summary>
    /// "A01:0,B02:1" gives "A01,B02". An empty list gives an empty string, and a role that is
    /// listed twice stays twice.
    /// </summary>
    public string GetJoinedStoryRoles() => _ParseRolesOfStory(role_is);

    public string GetAllJoinedRoles() => _ParseRolesOfStory(role_contains);

    /// <summary>The role ids of a list, without their flags.</summary>
    public string _ParseRolesOfStory(string pRoles) => string.Join(',', Items(pRoles.Trim()).Select(item => item.Trim().Split(':')[0]));

    /// <summary>
    /// A story without a story line counts as belonging to the roles that take part in it. Only
    /// pRoleId is trimmed, so the ids in story_line_is have to stand without blanks.
    /// </summary>
    public bool IsBelongedStoryLine(string pRoleId)
    {
        string line = story_line_is.Length > 0 ? story_line_is : GetJoinedStoryRoles();
        return pRoleId.Length > 0 && Items(line).Contains(pRoleId.Trim());
    }

    /// <summary>Whether this is a discovery that belongs to no story line, and the one role that it belongs to.</summary>
    public bool Is3NonDiscovery(out string pOwnedRole)
    {
        bool isAlone = story_line_is.Length == 0 && show_position == (int)StoryShowPosition.Discovery;
        // The patterns want exactly one role with the flag 0: "A01:0" gives A01, while "A01",
        // "A01:1" and "A01:0,B02:0" give an empty string.
        pOwnedRole = isAlone && Items(role_is) is [var role] && role.Trim().Split(':') is [var roleId, var flag, ..] && flag.Trim() == "0"
            ? roleId
            : "";
        // Answers from the id that was found, so ":0", which has a flag but no id, is false too.
        return pOwnedRole.Length > 0;
    }

    /// <summary>Whether the story's roles differ from those of its story line.</summary>
    public bool IsBystanderMode()
    {
        string[] line = Items(story_line_is);
        string[] roles = Items(GetJoinedStoryRoles());
        // Except finds only ids of the line that are missing from the roles; the lengths catch the
        // opposite case. With the line "A01" and the roles "A01,B02" Except is empty, but 1
        // differs from 2. Order doesn't matter.
        return line.Length != roles.Length || line.Except(roles).Any();
    }

    /// <summary>
    /// Dropping empty entries makes an empty string a list of no items instead of one empty item.
    /// Blanks around an item stay.
    /// </summary>
    private static string[] Items(string list) => list.Split(',', StringSplitOptions.RemoveEmptyEntries);
}
