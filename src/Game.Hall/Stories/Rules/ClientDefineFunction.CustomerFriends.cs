using ClientDefine;
using ClientDefine.Editor;
using static ClientDefine.Store;
using static KVX.ResourceManager;

// The roles of the stories as friends, the newest first.
public static partial class ClientDefineFunction
{
    public static void AddCustomerFriend(Communication record, string roleId)
    {
        if (record.friendRoles!.Exists(friend => friend.id == roleId)) return;
        if (EditorCommon.GetRoleEditorDataByNo(roleId) is not { role_type: (int)RoleType.Story } role || role.IsSpecial()) return;
        SaveCustomerFriend(record, WithLikability(CustomerFriendOf(role)));
    }

    public static void SaveCustomerFriend(Communication record, CustomerFriendInfo friend)
    {
        var friends = record.friendRoles!;
        int index = friends.FindIndex(other => other.id == friend.id);
        if (index >= 0) friends[index] = friend;
        else
        {
            friend.isNew = true;
            friends.Insert(0, friend);
        }
        friends.RemoveAll(other => string.IsNullOrEmpty(other.id));
        Save(record);
    }

    public static List<CustomerFriendInfo> GetCustomerFriends(Communication record) => record.friendRoles!.ConvertAll(WithLikability);

    /// <summary>The details of a role, also when it is no friend yet.</summary>
    public static CustomerFriendInfo GetCustomerDetail(Communication record, string roleId)
    {
        if (record.friendRoles!.Find(friend => friend.id == roleId) is { } known) return WithLikability(known);
        if (EditorCommon.GetRoleEditorDataByNo(roleId) is { } role) return WithLikability(CustomerFriendOf(role));
        Engine.Log.Error($"GetRoleDetail: RoleId-{roleId} not exist");
        return new CustomerFriendInfo();
    }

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
        friend.likability = GameStore.GetRoleLikableValue(friend.id);
        return friend;
    }
}
