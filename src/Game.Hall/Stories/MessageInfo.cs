using ClientDefine;
using ClientDefine.Editor;

/// <summary>One visitor's story, with all data needed to play it.</summary>
[Serializable]
public sealed class MessageInfo
{
    /// <summary>The id of the visitor's role.</summary>
    public string userId = "";
    public string userName = "";
    public string userDescription = "";

    /// <summary>The first line of the dialogue, as a preview.</summary>
    public string lastMsgDescription = "";

    /// <summary>The player's record of the story.</summary>
    public Store.TriggeredStory story = new();

    /// <summary>What is said, with the labels of the speakers.</summary>
    public ChapterEditorProperty dialogue = new();

    /// <summary>Always 0: nothing counts new messages.</summary>
    public int newMsgNum;

    /// <summary>How much the visitor likes the shop.</summary>
    public int likeValue;

    /// <summary>Where the story is told, a <see cref="StoryShowPosition"/>.</summary>
    public int storyPosition;
}
