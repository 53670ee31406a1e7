using ClientDefine;
using ClientDefine.Editor;

/// <summary>One visitor's story, with all data needed to play it.</summary>
[Serializable]
public sealed class MessageInfo
{
    public string userId = "";
    public string userName = "";
    public string userDescription = "";
    public string lastMsgDescription = "";
    public Store.TriggeredStory story = new();
    public ChapterEditorProperty dialogue = new();
    public int newMsgNum;
    public int likeValue;
    public int storyPosition;
}
