using ClientDefine.Editor;
using KVX;
using static ClientDefine.Store;
using static Definition.Store;
using static KVX.ResourceManager;

public static partial class GameRule
{
    // Lines of stories. Each story names the one before it. Most have two versions, one for each keeper; the id of the one for the male
    // keeper ends in "B".
    public static partial class Common
    {
        private const char MaleVariant = 'B';

        /// <summary>Sorts the stories for the chosen keeper into one line for each role.</summary>
        public static void CountStoryLine(int sex)
        {
            Instance.StoryLines.Clear();
            Instance.StoryRoleMapping.Clear();

            foreach (var group in Instance.StoryEditData!.datas.GroupBy(story => story.story_line_is))
            {
                if (group.Key.Length == 0)
                    Log.Warn("story role is empty!");
                else
                    CountLineOf(group.Key, [.. group], sex);
            }
        }

        /// <summary>Replaces the told stories, and what is planned, by the versions for the chosen keeper.</summary>
        public static void ModifyTriggerStorySex()
        {
            // Older saves may contain versions for both keepers, so each story is checked.
            foreach (var story in Instance.ChapterData!.triggeredRoles.SelectMany(role => role.triggeredStories))
            {
                // The ids of the stories before and after have to change too, or the line would break here.
                story.id = ForKeeper(story.id);
                story.preStoryId = ForKeeper(story.preStoryId);
                story.branchStoryId = ForKeeper(story.branchStoryId);
            }

            ClientDefineFunction.Save(Instance.ChapterData);
            ModifyPlannedStories();
            ModifyPlannedGuests();
        }

        /// <summary>Lists a role's stories in order: first those that were told, then the following ones up to the next choice.</summary>
        public static void CompileStoryLine(string roleId, out List<List<StoryLinkInfo>> lines)
        {
            lines = SeenLines([.. ClientDefineFunction.ReadTriggerdStories(Instance.ChapterData!, roleId)]);
            var linked = lines.SelectMany(line => line).Select(link => link.storyId).ToHashSet();
            var unlinked = Instance.StoryEditData!.datas.FindAll(row => row.IsBelongedStoryLine(roleId) && !linked.Contains(row.id));
            if (lines.Count == 0)
                lines.Add([]);
            foreach (var line in lines.Where(line => line is not [.., { story.hasBranchStory: true }]))
                Continue(line, unlinked);
        }

        /// <summary>Whether a role is present from the start of a story. The others come when they first speak.</summary>
        public static bool IsRoleAppearOnGameBar(string storyId, string roleId) =>
            ThisFunction.SplitComma(EditorCommon.GetStoryEditorDataByNo(storyId)?.role_contains)
                .Select(entry => entry.Trim().Split(':'))
                .FirstOrDefault(parts => parts[0] == roleId) is [_] or [_, "1"];

        private static bool IsForKeeper(string id) => id.EndsWith(MaleVariant) == (Instance.UserData!.sex == 1);

        /// <summary>The id of a story's version for the chosen keeper. "" and "0" mean no story.</summary>
        private static string ForKeeper(string id)
        {
            if (id is "" or "0" || IsForKeeper(id))
                return id;

            return id.EndsWith(MaleVariant) ? id.TrimEnd(MaleVariant) : id + MaleVariant;
        }

        /// <summary>
        /// Replaces the stories of the planned day. No story follows the version for the other keeper, so telling it would end the line.
        /// </summary>
        private static void ModifyPlannedStories()
        {
            var visitors = Instance.GameCache?.DayVisit?.customers ?? [];
            bool isChanged = false;
            foreach (var stories in visitors.Select(visitor => visitor.stories).OfType<List<StoryEditorProperty>>())
            {
                for (int i = 0; i < stories.Count; i++)
                {
                    if (IsForKeeper(stories[i].id))
                        continue;
                    if (EditorCommon.GetStoryEditorDataByNo(ForKeeper(stories[i].id)) is not { } story)
                        continue;

                    stories[i] = Function.DeepCopy(story);
                    isChanged = true;
                }
            }

            if (isChanged)
                Instance.GameCache!.SaveDayVisit(1);
        }

        /// <summary>
        /// Replaces the keeper who is planned as a guest, as on the first days and in lessons. Otherwise players would serve themselves.
        /// </summary>
        private static void ModifyPlannedGuests()
        {
            if (Instance.GameCache is not { } plans)
                return;

            // What the guest of a lesson says depends on the keeper, too.
            if (plans.DayVisit_Zodizi?.customers.Exists(IsChosenKeeper) == true)
                Business.ForgetZodiziLevel();
            if (plans.DayVisit is not { } day || day.customers.Find(IsChosenKeeper) is not { } guest)
                return;

            string other = OrderCodes.OtherKeeper;
            if (day.orders.Find(order => order?.customerID == guest.role!.id) is { } ordered)
                ordered.customerID = other;

            guest.role = EditorCommon.GetRoleEditorDataByNo(other);
            plans.SaveDayVisit(1);
        }

        private static bool IsChosenKeeper(VisitCustomerInfo guest) => guest.role is { } role
            && ClientDefine.Constant.XML_LABEL_ROLESIDE_PLAYERS.ContainsKey(role.id) && role.id != OrderCodes.OtherKeeper;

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
                foreach (string role in ThisFunction.SplitComma(story.GetAllJoinedRoles()))
                    Instance.StoryRoleMapping.TryAdd(role, roleId);
            }
        }

        private static List<List<StoryLinkInfo>> SeenLines(List<TriggeredStory> seen)
        {
            List<List<StoryLinkInfo>> lines = [];
            seen.RemoveAll(story => EditorCommon.GetStoryEditorDataByNo(story.id) == null);
            while ((TakeAfter("") ?? TakeAfter("0")) is { } first)
                lines.Add([first]);

            foreach (var line in lines)
            {
                while (TakeAfter(line[^1].storyId) is { } next)
                    line.Add(next);
            }

            return lines;

            StoryLinkInfo? TakeAfter(string id)
            {
                int index = EditorCommon.GetTriggeredStoryListIndexByPreId(id, seen);
                if (index < 0)
                    return null;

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
                var link = LinkOf(row, isTriggered: false, ClientDefineFunction.NewTriggerStory(Instance.ChapterData!, row));
                if (row.story_line_is.Length > 0)
                    line.Add(link);

                unlinked.Remove(row);
                if (link.story.hasBranchStory)
                    return;
            }
        }

        private static StoryLinkInfo LinkOf(StoryEditorProperty row, bool isTriggered, TriggeredStory story) =>
            new(row.id, row.story_title, row.pre_story, [.. row.branches], isTriggered, story);
    }
}
