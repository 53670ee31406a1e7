using static ClientDefine.Store;

/// <summary>The ranking of the player's region, and names for friends that the game plays.</summary>
public sealed partial class ResqusetTool
{
    /// <summary>Players in their order, with what they are ranked by as their day.</summary>
    public delegate void CallRequestRegionalRanking(List<UserFriend> pRankingList);

    public delegate void CallRequestRandomRobotName2(List<UserFriend> robots);

    public void RequestRegionalRanking(CallRequestRegionalRanking? callback)
    {
        var bean = new _RegionalRankingRequestBean { uid = HallUser, citys = Hall.UserData?.citys };
        AskHall<_RegionalRankingDataFatherBean>(Server.Request_RegionalRanking, bean, showWaiting: false, data =>
        {
            if (data.STE is not [var region, ..])
            {
                callback?.Invoke([]);
                return;
            }

            if (Hall.UserData is { citys.Length: 0 } user)
            {
                user.citys = region.citys ?? "";
                Hall.SaveUserData();
            }

            var ranks = SplitEntries(region.ranks).ToList();
            string ids = string.Join('|', ranks.Select(parts => parts[0]));
            RequestRankingFriendDetail(ids, [.. ranks.Select(parts => _ToInt32(parts[1]))], callback);
        }, () => callback?.Invoke([]));
    }

    public void RequestRankingFriendDetail(string ids, List<int> values, CallRequestRegionalRanking? callback) =>
        RequestFriendDetail(ids, found =>
        {
            foreach (var (friend, value) in found!.friends.Zip(values))
                friend.day = value;

            callback?.Invoke(found.friends);
        });

    /// <summary>Asks for new names, and leaves the store as it is.</summary>
    public void RequestRandomRobotName2(int count, CallRequestRandomRobotName2? callback) =>
        AskHall<_RobotNameDataBean>(
            Server.Request_RandomRobotName, new RobotNameRequestBean { sum = count }, showWaiting: false,
            data => callback?.Invoke([.. (data.STE ?? []).Select(robot => ReadRobot(robot, null))]), () => callback?.Invoke([]));

    private static UserFriend ReadRobot(_RobotNameBean robot, string? head) => new()
    {
        id = robot.id ?? "",
        nickname = robot.names ?? "",
        sex = _ToInt32(robot.sexs),
        headUrl = head ?? "",
    };

    public struct _RegionalRankingRequestBean
    {
        public int uid;
        public string? citys;
    }

    public struct _RegionalRankingDataFatherBean
    {
        public List<_RegionalRankingDataBean>? STE;
    }

    public struct _RegionalRankingDataBean
    {
        public string? citys;

        /// <summary>Player and value, joined by vertical bars: "1021,35|1007,31".</summary>
        public string? ranks;

        /// <summary>Not in use.</summary>
        public string? times;
    }

    public struct RobotNameRequestBean
    {
        /// <summary>How many names are wanted.</summary>
        public int sum;
    }

    public struct _RobotNameDataBean
    {
        public List<_RobotNameBean>? STE;
    }

    public struct _RobotNameBean
    {
        public string? id;
        public string? names;
        public string? sexs;
        public string? imgs;
    }
}
