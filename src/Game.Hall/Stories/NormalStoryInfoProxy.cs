using ClientDefine;
using KVX;
using static KVX.ResourceManager;

/// <summary>Collects from the tables and the save all data needed to play a story. Nothing is saved.</summary>
public sealed class NormalStoryInfoProxy() : Proxy(nameof(NormalStoryInfoProxy))
{
    /// <summary>The data of a story; null when it isn't told at the counter, or when the tables lack a part of it.</summary>
    public MessageInfo? GenerateNormalStoryInfo(string pRoleId, string pStoryId)
    {
        if (EditorCommon.GetStoryEditorDataByNo(pStoryId) is not { id.Length: > 0, show_position: (int)StoryShowPosition.Normal } row
            || EditorCommon.GetChapterEditorDataById(row.dialogues) is not { dialogues: [var first, ..] } dialogue
            || EditorCommon.GetRoleEditorDataByNo(pRoleId) is not { id.Length: > 0 } role)
            return null;

        Log.Debug($"------------pRoleId:{pRoleId}");
        Log.Debug($"------------pStoryid:{row.id}");
        Log.Debug($"------------:{dialogue.dialogues.Count}");

        var chapter = Instance.ChapterData!;
        var told = ClientDefineFunction.ReadTriggerdStories(chapter, pRoleId).Find(story => story.id == pStoryId);
        var story = told == null ? new Store.TriggeredStory { id = row.id, preStoryId = row.pre_story } : Function.DeepCopy(told);

        // Older saves may have heard the story before it asked for an answer.
        story.hasBranchStory = row.story_type == (int)StoryType.Branch;
        return new MessageInfo
        {
            userId = role.id,
            userName = role.name,
            userDescription = role.discription,
            lastMsgDescription = first.sentence ?? "",
            dialogue = dialogue,
            storyPosition = row.show_position,
            likeValue = GameStore.GetRoleLikableValue(role.id),
            story = story,
        };
    }

    /// <param name="pIdArray">The ids of the role and of the story, separated by a space.</param>
    public MessageInfo? ContinueTriggerNormalStoryInfo(string pIdArray) =>
        pIdArray.Trim().Split(' ') is [var role, var story, ..] ? GenerateNormalStoryInfo(role, story) : null;
}
