using ClientDefine;
using Engine;
using Modules;
using QVFW;
using static ClientDefine.Store;

/// <summary>
/// Friends: their list, the inbox, the search for new ones, and how a friendship begins and ends. Robots can be friends, too. What concerns
/// them is carried out on this machine at once, even when the server can't be reached for the others: DeleteFriends takes both, and
/// RequestDeleteFriends only players. All requests go through <see cref="AskHall"/>.
/// </summary>
public sealed partial class ResqusetTool
{
    private const int MostGifts = 100;

    public delegate void CallRequestFriendDetail(UserFriends? friends);

    public delegate void CallRequestFriendsMessage(FriendMessages pFriendMessages);

    /// <summary>Brings the list of friends up to date. Whoever is gone from the server's list stays, marked as deleted.</summary>
    public void RequestFriends2(CallSimpleResponse? callback)
    {
        IHall.Instance.Robots.RobotFUpdate();
        var user = Hall.UserData!;
        var self = new UserFriend
        {
            id = HallUserId,
            shopLevel = HallPlayer.shopLevel,
            nickname = user.nickname,
            sex = user.sex,
            headUrl = user.headUrl,
            day = HallPlayer.day_progress,
        };
        AskHall<_FriendsDataBean2>(Server.Request_FriendsList2, self, showWaiting: false, data =>
        {
            if (ReadFriends(data.friends_list) is not { } friends)
            {
                Log.Error("The list of friends can't be read");
                callback?.Invoke(false);
                return;
            }

            int newMessages = data.friends_list == null ? 0 : data.Fapply_time;
            _CheckLocalFriends(friends, newMessages);
            callback?.Invoke(true);
        }, () => callback?.Invoke(false));
    }

    /// <summary>The players of an answer: none for an empty text, and null for a text that can't be read.</summary>
    private static List<UserFriend>? ReadFriends(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return [];
        if (!HttpManager.TryRead<List<UserFriend>>(text, out var friends))
            return null;

        RecordCheck.Mend(friends);
        return [.. friends!.OfType<UserFriend>()];
    }

    private static void _CheckLocalFriends(List<UserFriend> server, int newMessages)
    {
        var local = Hall.UserFriends!;
        foreach (var friend in local.friends.Where(friend => friend.isRobot != 1))
        {
            var update = server.Find(other => other.id == friend.id);
            friend.isDeleted = update == null ? 1 : 0;
            if (update != null)
            {
                friend.CopyServerData(update);
                server.Remove(update);
            }
        }

        foreach (var friend in server.Where(friend => !local.friends.Exists(known => known.id == friend.id)))
            local.friends.Add(friend);

        local.newMsgCount = newMessages;
        Hall.SaveUserFriendsData();
    }

    /// <summary>The inbox: applications, gifts and calls for help. Of more gifts than fit, the oldest go.</summary>
    public void RequestFriendsMessage(CallRequestFriendsMessage? callback)
    {
        var inbox = new FriendMessages();
        AskHall<_FriendsDataBean>(Server.Request_FriendsList, new UserRequestBean { uid = HallUser }, showWaiting: false, data =>
        {
            if (data.STE is not [var first, ..])
            {
                Log.Info("no data");
                callback?.Invoke(inbox);
                return;
            }

            _Friends_ParseMsg(first.Fapply, FriendMessageType.AddFriend, inbox.friendApply);
            _Friends_ParseMsg(first.physicals, FriendMessageType.GivePower, inbox.getPower);
            _Friends_ParseMsg(first.helps, FriendMessageType.Help, inbox.help);
            TakeAnswerlessGifts(inbox.getPower);
            IHall.Instance.Robots.PerformRobotMessage2(inbox);
            Log.Info($"------------------msgs.getPower.Count：{inbox.getPower.Count}");
            DropOldGifts(inbox.getPower);
            callback?.Invoke(inbox);
        }, () => callback?.Invoke(inbox));
    }

    /// <summary>Entries of friend, time and, for a call for help, level. One without a time is none.</summary>
    private static void _Friends_ParseMsg(string? text, FriendMessageType type, List<FriendMessage> messages) =>
        messages.AddRange(SplitEntries(text).Select(parts => new FriendMessage
        {
            id = $"{parts[0]},{parts[1]}",
            type = (int)type,
            friendId = parts[0],
            timestamp = StampOf(parts[1]),
            level = _ToInt32(parts.ElementAtOrDefault(2)),
        }));

    private void DropOldGifts(List<FriendMessage> gifts)
    {
        if (gifts.Count <= MostGifts)
            return;

        gifts.Sort((a, b) => _ToInt64(b.timestamp).CompareTo(_ToInt64(a.timestamp)));
        List<string> old = [.. gifts.Skip(MostGifts).Select(gift => gift.id)];

        // At once, as the player may take gifts out of the list before the server has answered.
        gifts.RemoveRange(MostGifts, old.Count);
        DeletePowerMessage(old, null);
    }

    public void DeletePowerMessage(List<string> ids, CallSimpleResponse? callback)
    {
        var real = ids.FindAll(id => !IsFromRobot(id));
        ids.FindAll(IsRobotGift).ForEach(DropRobotGift);
        AskPlayers(real, RequestDeletePowerMessage, callback);
    }

    public void RequestDeletePowerMessage(List<string> ids, CallSimpleResponse? callback) =>
        Operate(Server.Request_ReceivePower, ids, showWaiting: false, callback);

    /// <summary>Raises the marks for news of friends and for messages.</summary>
    public void RequestNewFriendMessage(CallHttpResponse? callback)
    {
        var bean = new UserRequestBean { uid = _ToInt32(User.userId) };
        AskHall<_NewFriendMessageRequestBean>(Server.Request_NewFriend, bean, showWaiting: false, data =>
        {
            if (data.STE is [var times, ..])
                NoteNews(times);

            callback?.Invoke();
        }, () => callback?.Invoke());
    }

    /// <summary>The newest friend or message, from a player or a robot, is news unless it is the same as last time.</summary>
    private static void NoteNews(_NewFriendDataBean times)
    {
        var local = Hall.UserFriends!;
        bool hadFriend = local.hasNewFriend;
        bool hadMessage = local.hasNewMessage;

        string newestFriend = Later(times.time1, local.newRobotFriendTimestamp);
        if (newestFriend.Length > 0 && newestFriend != local.newFriendTimestamp)
        {
            local.hasNewFriend = true;
            local.newFriendTimestamp = StampOf(newestFriend);
        }

        string newestMessage = Later(times.time2, local.newRobotMessageTimestamp);
        if (newestMessage.Length > 0 && newestMessage != local.newMessageTimestamp)
        {
            local.hasNewMessage = true;
            local.newMessageTimestamp = StampOf(newestMessage);
        }

        if (local.hasNewFriend != hadFriend || local.hasNewMessage != hadMessage)
            Hall.SaveUserFriendsData();

        static string Later(string? server, string robots) =>
            robots.Length > 0 && _ToInt64(server) < _ToInt64(robots) ? robots : server ?? "";
    }

    public void RequestFriendDetail(IEnumerable<string> ids, CallRequestFriendDetail? callback) =>
        RequestFriendDetail(string.Join('|', ids), callback);

    public void RequestFriendDetail(string ids, CallRequestFriendDetail? callback)
    {
        var found = new UserFriends();
        var bean = new _FriendDetailRequestBean { ids = ids };
        AskHall<_FriendDetailResponseBean>(Server.Request_FriendsDetail, bean, showWaiting: false, data =>
        {
            found.friends = _ParseFriendResponseData(data.friends_list);
            callback?.Invoke(found);
        }, () => callback?.Invoke(found));
    }

    private static List<UserFriend> _ParseFriendResponseData(string? text) => ReadFriends(text) ?? [];

    public void RequestSearchFriend(string id, CallRequestFriendDetail? callback)
    {
        var waiting = ShowWaiting();
        var bean = new _SearchFriendRequestBean { uid = HallUserId, fid = id };
        AskHall<_SearchFriendResponseBean>(Server.Request_Search, bean, showWaiting: false, data => RequestFriendDetail(id, found =>
        {
            found!.friends.ForEach(friend => friend.type = data.friendType);
            Answer(found);
        }), () => Answer(null));

        void Answer(UserFriends? found)
        {
            waiting.Alive()?.Dismiss();
            callback?.Invoke(found);
        }
    }

    public void RequestRecommendFriends(CallRequestFriendDetail? callback)
    {
        var bean = new _RecommendFriendRequestBean { uid = HallUser, gk = HallPlayer.day_progress };
        AskHall<_RecommendFriendDataFatherBean>(Server.Request_RecommendFriendsList, bean, showWaiting: false, data =>
        {
            if (data.STE is not { Count: > 0 } players)
            {
                Log.Info("no data");
                callback?.Invoke(new UserFriends());
                return;
            }

            RequestFriendDetail(players.Select(player => player.id ?? ""), callback);
        }, () => callback?.Invoke(null));
    }

    public void ApplyFriends(UserFriend friend, CallSimpleResponse? callback) => ApplyFriends([friend], callback);

    public void ApplyFriends(List<UserFriend> friends, CallSimpleResponse? callback)
    {
        foreach (var robot in friends.Where(friend => friend.isRobot == 1))
        {
            IHall.Instance.Robots.RobotMessageOfApplyFriend(robot);
            NoteApplied(1);
        }

        AskPlayers([.. friends.Where(friend => friend.isRobot != 1).Select(friend => friend.id)], RequestApplyFriends, callback);
    }

    private static void NoteApplied(int count)
    {
        Stamp((player, now) => player.addFriendCountTimestamp = now);
        IHall.Instance.MakeStatistics(AchievementType.Count_Friend_Ask, count);
    }

    public void RequestApplyFriends(string id, CallSimpleResponse? callback) => RequestApplyFriends([id], callback);

    public void RequestApplyFriends(List<string> ids, CallSimpleResponse? callback) =>
        Operate(Server.Request_ApplyFriends, ids, showWaiting: true, callback, () => NoteApplied(ids.Count));

    public void RequestAgreeFriendApplay(string id, CallSimpleResponse? callback) => RequestAgreeFriendApplay([id], callback);

    public void RequestAgreeFriendApplay(List<string> ids, CallSimpleResponse? callback) =>
        Operate(Server.Request_AgreeFriendApplay, ids, showWaiting: true, callback);

    public void RequestDisagreeFriendApplay(string id, CallSimpleResponse? callback) => RequestDisagreeFriendApplay([id], callback);

    public void RequestDisagreeFriendApplay(List<string> ids, CallSimpleResponse? callback) =>
        Operate(Server.Request_DisagreeFriendApplay, ids, showWaiting: true, callback);

    public void DeleteFriends(List<string> ids, CallSimpleResponse? callback)
    {
        var robots = ids.Select(FindRobot).OfType<UserFriend>().ToList();
        var real = ids.FindAll(id => !robots.Exists(robot => robot.id == id));
        robots.ForEach(IHall.Instance.Robots.DelFriendRobot);
        AskPlayers(real, RequestDeleteFriends, callback);
    }

    public void RequestDeleteFriends(List<string> ids, CallSimpleResponse? callback) =>
        Operate(Server.Request_DeleteFriends, ids, showWaiting: true, callback);

    private static UserFriend? FindRobot(string id) => Hall.UserFriends!.friends.Find(friend => friend.id == id && friend.isRobot == 1);

    private static bool IsRobotGift(string id) => IHall.Instance.Robots.HasGift(id);

    /// <summary>
    /// Also true for a robot's gift that was taken before: it is asked for again when the request for the rest of its list has failed, and
    /// the server knows nothing of it.
    /// </summary>
    private static bool IsFromRobot(string gift) => IsRobotGift(gift) || FindRobot(gift.Split(',')[0]) != null;

    private static void DropRobotGift(string id) => IHall.Instance.Robots.ForgetGift(id);
}
