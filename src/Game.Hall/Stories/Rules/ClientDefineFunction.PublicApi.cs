/*
 * Answers queries about friends and records changes to a chapter: met roles, replaced or read
 * stories and the seen message count. The friend queries refresh likability but save nothing,
 * while the chapter methods change the object in memory and then call Save. Both ways of marking a
 * story as read end in MarkRead.
 */
using static ClientDefine.Store;
using static KVX.ResourceManager;

public static partial class ClientDefineFunction
{
    [PublicAPI]
    public static List<CustomerFriendInfo> GetCustomerFriends(Communication record) => record.friendRoles!.ConvertAll(WithLikability);

    /// <summary>The details of a role, also when it is no friend yet.</summary>
    [PublicAPI]
    public static CustomerFriendInfo GetCustomerDetail(Communication record, string roleId)
    {
        if (record.friendRoles!.Find(friend => friend.id == roleId) is { } known)
            return WithLikability(known);
        // Built for this answer only; the role isn't added to the friends.
        if (EditorCommon.GetRoleEditorDataByNo(roleId) is { } role)
            return WithLikability(CustomerFriendOf(role));

        Engine.Log.Error($"GetRoleDetail: RoleId-{roleId} not exist");
        // An unknown id gives a blank entry, not null, so a null check won't detect it.
        return new CustomerFriendInfo();
    }

    [PublicAPI]
    public static void AddTriggerRole(Chapter chapter, string roleId)
    {
        // A known role is left as it is, so repeated calls add no duplicate.
        MeetRole(chapter, roleId);
        Save(chapter);
    }

    /// <summary>Replaces recorded stories by new ones with the same ids. Returns the roles to which they belong.</summary>
    [PublicAPI]
    public static List<string> SaveTriggerdSameMessageStoryRead(Chapter chapter, TriggeredStory[] stories)
    {
        List<string> roles = [];
        foreach (var role in chapter.triggeredRoles)
        {
            foreach (var story in stories)
            {
                // ReplaceStory must stand first: behind the Contains check, a second story of a
                // role already listed would not be replaced.
                if (ReplaceStory(role, story) && !roles.Contains(role.id))
                    roles.Add(role.id);
            }
        }

        Save(chapter);
        return roles;
    }

    /// <summary>Marks a story of a role as read.</summary>
    [PublicAPI]
    public static void SaveTriggerdDiscoverStoryRead(Chapter chapter, string roleId, string storyId)
    {
        if (roleId.Length > 0)
            MarkRead(chapter, chapter.triggeredRoles.Where(role => role.id == roleId), storyId);
    }

    /// <summary>Marks a story as read for every role that has it.</summary>
    [PublicAPI]
    public static void SaveTriggerdDiscoverStoryRead2(Chapter chapter, string storyId) =>
        MarkRead(chapter, chapter.triggeredRoles, storyId);

    /// <summary>
    /// With 3 stored, a count of 3 gives false and 4 gives true.
    /// </summary>
    [PublicAPI]
    public static bool CheckCommunicationMessageRedDot(Chapter chapter, int count) =>
        count >= 1 && count > chapter.communicationMessageRedDotNum;

    [PublicAPI]
    public static void SaveCommunicationMessageDot(Chapter chapter, int count)
    {
        chapter.communicationMessageRedDotNum = count;
        Save(chapter);
    }

    [PublicAPI]
    private static void MarkRead(Chapter chapter, IEnumerable<TriggeredRole> roles, string storyId)
    {
        if (storyId.Length == 0)
            return;

        // Roles without the story are skipped, yet the chapter is saved even if none has it.
        foreach (var role in roles)
            role.triggeredStories.Find(story => story.id == storyId)?.isNew = false;

        Save(chapter);
    }
}
