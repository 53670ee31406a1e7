/*
 * Keeps the befriended story roles in a Communication record, with the list lookup by id
 * preventing a second entry for the same role. AddCustomerFriend checks a role, builds its entry
 * from the editor data and the current likability, and hands it to SaveCustomerFriend, which
 * replaces or inserts it, cleans the list and saves. The record's friendRoles must not be null.
 */
using ClientDefine;
using ClientDefine.Editor;
using static ClientDefine.Store;
using static KVX.ResourceManager;

// The roles of the stories as friends, the newest first.
public static partial class ClientDefineFunction
{
    public static void AddCustomerFriend(Communication record, string roleId)
    {
        if (_Communication_GetSameCustomerFriend(roleId, record.friendRoles!) >= 0)
            return;
        // An unknown id, another role type or a special role ends the call with nothing saved.
        if (EditorCommon.GetRoleEditorDataByNo(roleId) is not { role_type: (int)RoleType.Story } role || role.IsSpecial())
            return;

        SaveCustomerFriend(record, WithLikability(CustomerFriendOf(role)));
    }

    public static void SaveCustomerFriend(Communication record, CustomerFriendInfo friend)
    {
        var friends = record.friendRoles!;
        int index = _Communication_GetSameCustomerFriend(friend.id, friends);
        if (index >= 0)
            friends[index] = friend;
        else
        {
            // With friends a, b, saving c gives c, a, b. Saving b again keeps its place and the
            // caller's isNew.
            friend.isNew = true;
            friends.Insert(0, friend);
        }

        _Communication_ValidateCustomerFriendList(friends);
        Save(record);
    }

    /// <summary>The place of a role in the list, or -1.</summary>
    public static int _Communication_GetSameCustomerFriend(string roleId, List<CustomerFriendInfo> friends) =>
        friends.FindIndex(friend => friend.id == roleId);

    /// <summary>Removes the entries without an id, which a damaged save may contain.</summary>
    public static void _Communication_ValidateCustomerFriendList(List<CustomerFriendInfo> friends) =>
        friends.RemoveAll(friend => string.IsNullOrEmpty(friend.id));

    private static CustomerFriendInfo CustomerFriendOf(RoleEditorProperty role) =>
        new()
        {
            id = role.id,
            name = role.name,
            description = role.discription,
            likeFoods = ThisFunction.SplitComma(role.like_addition_drink)
        };

    private static CustomerFriendInfo WithLikability(CustomerFriendInfo friend)
    {
        // Sets the value on the friend passed in; nothing is saved here.
        friend.likability = GameStore.GetRoleLikableValue(friend.id);
        return friend;
    }
}
