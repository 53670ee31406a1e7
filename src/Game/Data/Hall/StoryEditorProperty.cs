using KVX.Define;

namespace ClientDefine.Editor;

[Serializable]
public class StoryBranch
{
    public string name = "";
    public string content = "";

    /// <summary>The id of the story that this choice leads to.</summary>
    public string branch_no = "";
}

/// <summary>A story of the hall's visitors: what it needs to begin, and what is said.</summary>
[Serializable]
public partial class StoryEditorProperty : BaseProperty
{
    /// <summary>A <see cref="StoryType"/>.</summary>
    public int story_type;

    /// <summary>A <see cref="StoryShowPosition"/>.</summary>
    public int show_position;

    /// <summary>1 for a story that is told if its role happens to come. For any other the role comes.</summary>
    public int trigger_type = 1;
    public int story_emotion = 1;
    public string role_condition = "";
    public string role_contains = ""; // role id ":" flag, comma-separated

    /// <summary>The id of the chapter with the lines.</summary>
    public string dialogues = "";
    public string zodizi_type = "";
    public string order_dialogue = "";
    public string story_title = "";
    public string role_is = ""; // role id ":" flag, comma-separated
    public string story_line_is = ""; // role ids, comma-separated
    public int story_unit;
    public string pre_story = ""; // empty or "0" for none

    /// <summary>How much roles have to like the player first: "D01:15,A02:5".</summary>
    public string likability = "";
    public string unlock_cg = "";

    /// <summary>Roles that come differently afterwards, each with a <see cref="RoleChangeStatus"/>: "A01:2".</summary>
    public string custom_status = "";
    public string unlock_role = "";
    public string unlock_special_story = "";
    public string modify_next_visit_time = "";

    /// <summary>"s:3" lets the next story wait for three days.</summary>
    public string trigger_condition = "";
    public List<StoryBranch> branches = [];

    public bool HasPreStory() => pre_story is not (null or "" or "0");

    public string GetJoinedStoryRoles() => _ParseRolesOfStory(role_is);

    public string GetAllJoinedRoles() => _ParseRolesOfStory(role_contains);

    /// <summary>The role ids of a list, without their flags.</summary>
    public string _ParseRolesOfStory(string pRoles) => string.Join(',', Items(pRoles.Trim()).Select(item => item.Trim().Split(':')[0]));

    public bool IsBelongedStoryLine(string pRoleId)
    {
        string line = story_line_is.Length > 0 ? story_line_is : GetJoinedStoryRoles();
        return pRoleId.Length > 0 && Items(line).Contains(pRoleId.Trim());
    }

    /// <summary>Whether the story's roles differ from those of its story line.</summary>
    public bool IsBystanderMode()
    {
        string[] line = Items(story_line_is);
        string[] roles = Items(GetJoinedStoryRoles());
        return line.Length != roles.Length || line.Except(roles).Any();
    }

    private static string[] Items(string list) => list.Split(',', StringSplitOptions.RemoveEmptyEntries);
}
