using ClientDefine;
using ClientDefine.Editor;
using KVX;
using QVFW;
using static ClientDefine.Store;

// The roles that the player has met, and which of their stories were told and read.
public static partial class ClientDefineFunction
{
    /// <summary>The recorded stories of a role, the latest last.</summary>
    public static List<TriggeredStory> ReadTriggerdStories(Chapter chapter, string roleId) =>
        chapter.triggeredRoles.Find(role => role.id == roleId)?.triggeredStories ?? [];

    public static void SaveTriggerdStory(Chapter chapter, string roleId, TriggeredStory story)
    {
        var role = MeetRole(chapter, roleId);
        if (!ReplaceStory(role, story))
            role.triggeredStories.Add(story);

        Save(chapter);
    }

    /// <summary>Records a story as told now, for its role and in its unit.</summary>
    public static TriggeredStory AddTriggerStory(Chapter chapter, string roleId, StoryEditorProperty row)
    {
        var story = NewTriggerStory(chapter, row);
        SaveTriggerdStory(chapter, roleId, story);
        AddTriggerdStoryUnit(chapter, story.id);
        return story;
    }

    /// <summary>Makes the record of a story that is told now. Nothing is saved.</summary>
    public static TriggeredStory NewTriggerStory(Chapter chapter, StoryEditorProperty row) => new()
    {
        id = row.id,
        hasBranchStory = row.story_type == (int)StoryType.Branch,
        preStoryId = row.pre_story,
        showPositionType = row.show_position,
        otherCondition = GameRule.Common.ParseStoryOtherTriggerCondition(row.trigger_condition, (StoryShowPosition)row.show_position),
        isNew = row.show_position != (int)StoryShowPosition.Normal,
        readTimestamp = TimeUtil.GetTimeStamp(),
    };

    /// <summary>Records a story in its unit, if one of the lines has reached that unit.</summary>
    public static void AddTriggerdStoryUnit(Chapter chapter, string storyId)
    {
        if (ResourceManager.EditorCommon.GetStoryEditorDataByNo(storyId) is not { story_unit: > 0 } row)
            return;

        var unit = chapter.triggeredUnitLines.Select(line => line.units.LastOrDefault())
            .FirstOrDefault(last => Cell.Number(last?.id) == row.story_unit);
        if (unit == null || unit.stories.Contains(storyId))
            return;

        unit.stories.Add(storyId);
        Save(chapter);
    }

    private static TriggeredRole MeetRole(Chapter chapter, string roleId)
    {
        if (chapter.triggeredRoles.Find(role => role.id == roleId) is { } known)
            return known;

        chapter.triggeredRoles.Insert(0, new TriggeredRole { id = roleId });
        return chapter.triggeredRoles[0];
    }

    private static bool ReplaceStory(TriggeredRole role, TriggeredStory story)
    {
        int index = role.triggeredStories.FindIndex(stored => stored.id == story.id);
        if (index >= 0)
            role.triggeredStories[index] = story;

        return index >= 0;
    }
}
