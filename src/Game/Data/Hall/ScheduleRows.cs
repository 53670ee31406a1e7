using KVX.Define;

namespace ClientDefine.Editor;

/// <summary>A chapter of the story dialogues.</summary>
[Serializable]
public class ChapterEditorProperty : BaseProperty
{
    public string name = "";

    /// <summary>The roles behind labels: "A0" is "C01" or "C02", the keeper whom the player has chosen.</summary>
    public Dictionary<string, string> idLabelDic = new();
    public List<ChapterDialogue> dialogues = [];
}

/// <summary>One spoken line.</summary>
[Serializable]
public class ChapterDialogue
{
    public string? role_side; // the speaker's role or label; "Y" for an event
    public string? emotion; // "B01:6-1" lets a role make the face 6 and the gesture 1
    public int uitype; // 1 for what happens, 2 for a thought, 0 for speech
    public string? sentence;
}

[Serializable]
public class WordsEditorProperty : BaseProperty
{
    public List<KeyPair> words = [];
}

/// <summary>Who comes with which story.</summary>
[Serializable]
public class ScheduleStoryProperty : BaseProperty
{
    public List<string> roleIds = [];
    public string storyId = "";

    /// <summary>Roles that become passers-by: "A05:3" means three days later.</summary>
    public List<string> roleChange = [];
}

/// <summary>One day of the visit schedule.</summary>
[Serializable]
public class ScheduleProperty : BaseProperty
{
    public int day;
    public List<ScheduleStoryProperty> stories = [];
    public List<ScheduleStoryProperty> otherStories = [];
}

[Serializable]
public class ScheduleDataProperty
{
    /// <summary>The shop level that these visits need: the level of the drink that the role likes.</summary>
    public int lockProperty;
    public List<ScheduleProperty2> datas = [];
}

/// <summary>One visit of one role.</summary>
[Serializable]
public class ScheduleProperty2 : BaseProperty
{
    public string sRoleNo = "";
    public int day;
    public ScheduleStoryProperty story = new();
    public ScheduleStoryProperty otherStory = new();
}

[Serializable]
public class ScheduleDataProperty5
{
    /// <summary>The shop level that these visits need: the level of the drink that the role likes.</summary>
    public int lockProperty;
    public List<ScheduleProperty5> datas = [];
}

[Serializable]
public class ScheduleProperty5 : BaseProperty
{
    public string sRoleNo = "";
    public int day;
    public List<ScheduleStoryProperty> stories = [];
    public ScheduleStoryProperty otherStory = new();
}
