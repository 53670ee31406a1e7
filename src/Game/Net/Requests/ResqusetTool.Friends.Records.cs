/// <summary>What is sent for friends, and what comes back.</summary>
public sealed partial class ResqusetTool
{
    public struct _FriendsDataBean
    {
        public List<_FriendDataBean>? STE;
    }

    /// <summary>
    /// The inbox. Messages are friend and time, joined by vertical bars, and calls for help also have the level: "1021,1767193200,35".
    /// </summary>
    public struct _FriendDataBean
    {
        /// <summary>Not read here.</summary>
        public string? fall;

        /// <summary>Applications, gifts of power, and calls for help.</summary>
        public string? Fapply;
        public string? physicals;
        public string? helps;

        /// <summary>Not read here. RequestHelpResult asks for them.</summary>
        public string? helpgk;
        public string? successname;
        public string? successtime;
    }

    public struct _FriendsDataBean2
    {
        /// <summary>The friends, as the JSON of a list of UserFriend.</summary>
        public string? friends_list;

        /// <summary>How many messages wait, whatever the name says.</summary>
        public int Fapply_time;
    }

    public struct _RecommendFriendRequestBean
    {
        public int uid;

        /// <summary>The player's day in the hall.</summary>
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
        /// <summary>Joined by vertical bars.</summary>
        public string? ids;
    }

    public struct _FriendDetailResponseBean
    {
        /// <summary>The players, as the JSON of a list of UserFriend.</summary>
        public string? friends_list;
    }

    public struct _SearchFriendRequestBean
    {
        public string? uid;

        /// <summary>The player who is looked for.</summary>
        public string? fid;
    }

    public struct _SearchFriendResponseBean
    {
        /// <summary>What they are to the player: the number of a FriendType.</summary>
        public int friendType;
    }

    /// <summary>An answer, whatever its name says.</summary>
    public struct _NewFriendMessageRequestBean
    {
        public List<_NewFriendDataBean>? STE;
    }

    public struct _NewFriendDataBean
    {
        /// <summary>When the newest friend and the newest message came, in seconds; empty for none.</summary>
        public string? time1;
        public string? time2;
    }
}
