/// <summary>What is sent for friends, and what comes back.</summary>
public sealed partial class ResqusetTool
{
    public struct _FriendsDataBean
    {
        public List<_FriendDataBean>? STE;
    }

    /// <summary>Messages as friend and time, joined by vertical bars.</summary>
    public struct _FriendDataBean
    {
        public string? fall;
        public string? Fapply;
        public string? physicals;
        public string? helps;
        public string? helpgk;
        public string? successname;
        public string? successtime;
    }

    public struct _FriendsDataBean2
    {
        public string? friends_list;
        public int Fapply_time;
    }

    public struct _RecommendFriendRequestBean
    {
        public int uid;
        public int gk;
    }

    public struct _RecommendFriendDataFatherBean
    {
        public List<_RecommendFriendDataBean>? STE;
    }

    public struct _RecommendFriendDataBean
    {
        public string? id;
    }

    public struct _FriendDetailRequestBean
    {
        public string? ids;
    }

    public struct _FriendDetailResponseBean
    {
        public string? friends_list;
    }

    public struct _SearchFriendRequestBean
    {
        public string? uid;
        public string? fid;
    }

    public struct _SearchFriendResponseBean
    {
        public int friendType;
    }

    /// <summary>An answer, whatever its name says.</summary>
    public struct _NewFriendMessageRequestBean
    {
        public List<_NewFriendDataBean>? STE;
    }

    public struct _NewFriendDataBean
    {
        public string? time1;
        public string? time2;
    }
}
