using ClientDefine;
using ClientDefine.Editor;

/// <summary>One story of one visitor, ready to be played.</summary>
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
