using KVX.Define;

namespace ClientDefine.Editor;

/// <summary>A story character or a plain customer.</summary>
[Serializable]
public class RoleEditorProperty : BaseProperty
{
    public string name = "";

    /// <summary>1 for a man, 2 for a woman.</summary>
    public int gender;

    /// <summary>A <see cref="RoleType"/>.</summary>
    public int role_type;
    public int is_special_role;
    public string discription = "";
    public int character;

    /// <summary>Isn't read by the game.</summary>
    public int like_basevalue;

    /// <summary>Drinks by their materials, comma-separated: "112" is two coffees and a water.</summary>
    public string like_addition_drink = "";

    /// <summary>How much each of these drinks adds to the liking, in the same order.</summary>
    public string like_addition_basevalue = "";
    public string drinking_difficulty = "";

    /// <summary>A factor for the patience, where no table of the day lays it down. 0 counts as 1.</summary>
    public float waiting_time;
    public string drinking_time = "";

    // From here to story_condition_pre, only the editor of roles uses the fields.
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

    /// <summary>The only chapter, where the list above is empty.</summary>
    public int chapter_no;

    /// <summary>A number of <see cref="CustomerManager.Identity"/>.</summary>
    public string identity = "";

    /// <summary>Numbers of <see cref="CustomerManager.TipsNature"/>, comma-separated.</summary>
    public string nature = "";

    /// <summary>
    /// Liked categories of drinks, and after the mark a 1 for each dislike among ice, tea, chocolate, ice cream and caramel. "1,3!10010"
    /// likes the categories 1 and 3, and takes neither ice nor ice cream.
    /// </summary>
    public string likeZodizi = "!00000";

    /// <summary>Numbers of <see cref="CustomerManager.CupSizeEnum"/>, comma-separated.</summary>
    public string likeCupSize = "";

    /// <summary>
    /// The wishes that the role may have, in the order of the ids of <see cref="DemandCategory"/>. Sugar has 1 to 3 for less and 4 or 5 for
    /// more, the others have the digit of the wish.
    /// </summary>
    public string likeTaste = "000000000"; // one digit a taste

    /// <summary>The shop level from which on the role comes.</summary>
    public int unlockLevel;

    /// <summary>0 for an ordinary guest, 1 for one with stories, 2 for a judge, 3 for somebody who orders deliveries.</summary>
    public int isStoryRole = 1;

    /// <summary>The most that the role can like the player.</summary>
    public int goodwillLimit;

    /// <summary>Ids of <see cref="SayHello"/>, comma-separated.</summary>
    public string helloIds = "143";

    /// <summary>The same for what is said after a delivery.</summary>
    public string byeIds = "";

    public bool IsValidRole() => id is not (null or "" or "0");

    public bool IsSpecial() => is_special_role == 1;
}
