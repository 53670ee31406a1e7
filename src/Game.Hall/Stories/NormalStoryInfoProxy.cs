using ClientDefine;
using ClientDefine.Editor;
using static KVX.ResourceManager;

/// <summary>One story of one visitor, ready to be played.</summary>
public sealed record MessageInfo(Store.TriggeredStory story, ChapterEditorProperty dialogue);

public sealed class NormalStoryInfoProxy() : Proxy(nameof(NormalStoryInfoProxy))
{
    /// <summary>Null for a story that isn't told at the counter, or that the tables don't hold whole.</summary>
    public MessageInfo? GenerateNormalStoryInfo(string pRoleId, string pStoryId)
    {
        if (EditorCommon.GetStoryEditorDataByNo(pStoryId) is not { show_position: (int)StoryShowPosition.Normal } row
            || EditorCommon.GetChapterEditorDataById(row.dialogues) is not { dialogues.Count: > 0 } dialogue
            || EditorCommon.GetRoleEditorDataByNo(pRoleId) == null) return null;
        var chapter = Instance.ChapterData!;
        var told = ClientDefineFunction.ReadTriggerdStories(chapter, pRoleId).Find(story => story.id == pStoryId);
        return new(told ?? ClientDefineFunction.NewTriggerStory(chapter, row), dialogue);
    }
}
