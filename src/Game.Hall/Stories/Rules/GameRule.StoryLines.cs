using ClientDefine.Editor;
using KVX;
using static ClientDefine.Store;
using static Definition.Store;
using static KVX.ResourceManager;

public static partial class GameRule
{
    // Each story names the one before it. Most are there twice: the id of the one for a male keeper ends in "B".
    public static partial class Common
    {
        private const char MaleVariant = 'B';

        /// <summary>Sorts the stories for a keeper of that sex into one line for each role.</summary>
        public static void CountStoryLine(int sex)
        {
            Instance.StoryLines.Clear();
            Instance.StoryRoleMapping.Clear();
            foreach (var group in Instance.StoryEditData!.datas.GroupBy(story => story.story_line_is))
            {
                if (group.Key.Length == 0) Log.Warn("story role is empty!");
                else CountLineOf(group.Key, [.. group], sex);
            }
        }

        /// <summary>Changes the stories that were seen, and those of the planned day, to the ones for the keeper's sex.</summary>
        public static void ModifyTriggerStorySex()
        {
            // Saves of earlier versions may hold stories of both, so each is looked at.
            foreach (var story in Instance.ChapterData!.triggeredRoles.SelectMany(role => role.triggeredStories))
            {
                // What leads to a story and away from it changes with it, or the line would break there.
                story.id = ForKeeper(story.id);
                story.preStoryId = ForKeeper(story.preStoryId);
                story.branchStoryId = ForKeeper(story.branchStoryId);
            }
            ClientDefineFunction.Save(Instance.ChapterData);
            ModifyPlannedStories();
        }

        /// <summary>A role's stories in their order: first those that were seen, then what follows as far as the next choice.</summary>
        public static void CompileStoryLine(string roleId, out List<List<StoryLinkInfo>> lines)
        {
            lines = SeenLines([.. ClientDefineFunction.ReadTriggerdStories(Instance.ChapterData!, roleId)]);
            var linked = lines.SelectMany(line => line).Select(link => link.storyId).ToHashSet();
            var unlinked = Instance.StoryEditData!.datas.FindAll(row => row.IsBelongedStoryLine(roleId) && !linked.Contains(row.id));
            if (lines.Count == 0) lines.Add([]);
            foreach (var line in lines.Where(line => line is not [.., { story.hasBranchStory: true }])) Continue(line, unlinked);
        }

        /// <summary>Whether a role is there from the start of a story; the others come when they first speak.</summary>
        public static bool IsRoleAppearOnGameBar(string storyId, string roleId) =>
            ThisFunction.SplitComma(EditorCommon.GetStoryEditorDataByNo(storyId)?.role_contains)
                .Select(entry => entry.Trim().Split(':'))
                .FirstOrDefault(parts => parts[0] == roleId) is [_] or [_, "1"];

        private static bool IsForKeeper(string id) => id.EndsWith(MaleVariant) == (Instance.UserData!.sex == 1);

        /// <summary>The same story as the keeper hears it. "" and "0" stand for none.</summary>
        private static string ForKeeper(string id)
        {
            if (id is "" or "0" || IsForKeeper(id)) return id;
            return id.EndsWith(MaleVariant) ? id.TrimEnd(MaleVariant) : id + MaleVariant;
        }

        /// <summary>A guest who told the other keeper's story would end their line, as nothing follows on that.</summary>
        private static void ModifyPlannedStories()
        {
            var visitors = Instance.GameCache?.DayVisit?.customers ?? [];
            bool isChanged = false;
            foreach (var stories in visitors.Select(visitor => visitor.stories).OfType<List<StoryEditorProperty>>())
            {
                for (int i = 0; i < stories.Count; i++)
                {
                    if (IsForKeeper(stories[i].id)) continue;
                    if (EditorCommon.GetStoryEditorDataByNo(ForKeeper(stories[i].id)) is not { } story) continue;
                    stories[i] = Function.DeepCopy(story);
                    isChanged = true;
                }
            }
            if (isChanged) Instance.GameCache!.SaveDayVisit(1);
        }

        private static void CountLineOf(string roleId, List<StoryEditorProperty> rows, int sex)
        {
            var story = rows.FindLast(row => !row.HasPreStory() && sex == (row.id.EndsWith(MaleVariant) ? 1 : 0));
            if (story == null)
            {
                Log.Warn("story line has no first story!");
                return;
            }
            var line = Instance.StoryLines[roleId] = [];
            for (; story != null; story = rows.FindLast(row => row.pre_story == line[^1].id))
            {
                rows.Remove(story);
                line.Add(story);
                foreach (string role in ThisFunction.SplitComma(story.GetAllJoinedRoles())) Instance.StoryRoleMapping.TryAdd(role, roleId);
            }
        }

        private static List<List<StoryLinkInfo>> SeenLines(List<TriggeredStory> seen)
        {
            List<List<StoryLinkInfo>> lines = [];
            seen.RemoveAll(story => EditorCommon.GetStoryEditorDataByNo(story.id) == null);
            while ((TakeAfter("") ?? TakeAfter("0")) is { } first) lines.Add([first]);
            foreach (var line in lines)
            {
                while (TakeAfter(line[^1].storyId) is { } next) line.Add(next);
            }
            return lines;

            StoryLinkInfo? TakeAfter(string id)
            {
                int index = EditorCommon.GetTriggeredStoryListIndexByPreId(id, seen);
                if (index < 0) return null;
                var story = seen[index];
                seen.RemoveAt(index);
                return LinkOf(EditorCommon.GetStoryEditorDataByNo(story.id)!, story.IsTriggered(), Function.DeepCopy(story));
            }
        }

        private static void Continue(List<StoryLinkInfo> line, List<StoryEditorProperty> unlinked)
        {
            var row = line.Count == 0
                ? unlinked.Find(first => !first.HasPreStory())
                : EditorCommon.GetStoryPropertyByPreId(line[^1].storyId, unlinked);
            for (; row != null; row = EditorCommon.GetStoryPropertyByPreId(row.id, unlinked))
            {
                var link = LinkOf(row, false, ClientDefineFunction.NewTriggerStory(Instance.ChapterData!, row));
                if (row.story_line_is.Length > 0) line.Add(link);
                unlinked.Remove(row);
                if (link.story.hasBranchStory) return;
            }
        }

        private static StoryLinkInfo LinkOf(StoryEditorProperty row, bool isTriggered, TriggeredStory story) =>
            new(row.id, row.story_title, row.pre_story, [.. row.branches], isTriggered, story);
    }
}

public static class GameRule_Editor
{
    /// <summary>The role behind a label of a dialogue; empty for a label that it doesn't explain.</summary>
    public static string GetRoleIdByXmlRoleSide(string side, ChapterEditorProperty dialogue) =>
        side is "X" or "Y" ? side : dialogue.idLabelDic.GetValueOrDefault(side, "");
}
