using System.Globalization;
using ClientDefine;
using KVX;
using Modules;
using static ClientDefine.Store;
using FriendHelpThank = Definition.Store.FriendHelpThank;

/// <summary>
/// What friends do for each other. They send bottles of power, and pass the level that one of them is stuck at: the player calls for help,
/// helps others, and thanks who has helped. All requests go through <see cref="AskHall"/>, as in the other files of the hall.
/// </summary>
public sealed partial class ResqusetTool
{
    private const string PowerBottle = "15";

    /// <summary>A friend's help to thank for; null when there is none.</summary>
    public delegate void CallRequestHelpMessage(FriendHelpThank? pHelpThank);

    public void ApplyGivePower(UserFriend friend, CallSimpleResponse? callback) => ApplyGivePower([friend], callback);

    public void ApplyGivePower(List<UserFriend> friends, CallSimpleResponse? callback)
    {
        int robots = friends.Count(friend => friend.isRobot == 1);
        List<string> real = [.. friends.Where(friend => friend.isRobot != 1).Select(friend => friend.id)];
        if (robots > 0)
            NoteGiven(robots);

        AskPlayers(real, RequestGivePower, callback);
    }

    public void RequestGivePower(string id, CallSimpleResponse? callback) => RequestGivePower([id], callback);

    public void RequestGivePower(List<string> ids, CallSimpleResponse? callback) =>
        Operate(Server.Request_GivePower, ids, showWaiting: true, callback, () => NoteGiven(ids.Count));

    private static void NoteGiven(int count)
    {
        Stamp((player, now) => player.giveFriendCountTimestamp = now);
        IHall.Instance.MakeStatistics(AchievementType.Count_Give_PowerBottle, count);
    }

    public void ReceivePower(string id, CallSimpleResponse? callback) => ReceivePower([id], callback);

    public void ReceivePower(List<string> ids, CallSimpleResponse? callback)
    {
        var real = ids.FindAll(id => !IsFromRobot(id));
        foreach (string gift in ids.FindAll(IsRobotGift))
        {
            DropRobotGift(gift);
            TakeBottles(1);
        }

        AskPlayers(real, RequestReceivePower, callback);
    }

    public void RequestReceivePower(string id, CallSimpleResponse? callback) => RequestReceivePower([id], callback);

    /// <summary>
    /// Collects friends' gifts of power. Each becomes a bottle. The gifts are written down before, as the server's answer may be lost: then
    /// their bottles come with the next look at the inbox.
    /// </summary>
    public void RequestReceivePower(List<string> ids, CallSimpleResponse? callback)
    {
        Hall.UserFriends!.askedGifts = [.. Hall.UserFriends.askedGifts.Union(ids)];
        Hall.SaveUserFriendsData();
        Operate(Server.Request_ReceivePower, ids, showWaiting: true, callback, () => TakeGifts(ids));
    }

    /// <summary>Takes the bottles of gifts that were collected without an answer.</summary>
    /// <param name="inbox">A gift that is still there has not been given, and can be asked for again.</param>
    private static void TakeAnswerlessGifts(List<FriendMessage> inbox) =>
        TakeGifts(Hall.UserFriends!.askedGifts.FindAll(id => !inbox.Exists(gift => gift.id == id)));

    private static void TakeGifts(List<string> ids)
    {
        int count = Hall.UserFriends!.askedGifts.RemoveAll(ids.Contains);
        if (count == 0)
            return;

        Hall.SaveUserFriendsData();
        TakeBottles(count);
        IHall.Instance.MakeStatistics(AchievementType.Count_Get_PowerBottle, count);
    }

    private static void TakeBottles(int count)
    {
        ResourceManager.GameStore.BuyPowerBottle(PowerBottle, count, pAutoSave: true);
        Stamp((player, now) => player.getFriendCountTimestamp = now);
    }

    public void LevelHelp(string id, CallSimpleResponse? callback) => LevelHelp([id], callback);

    public void LevelHelp(List<string> ids, CallSimpleResponse? callback)
    {
        var robots = ids.Select(FindRobot).OfType<UserFriend>().ToList();
        var real = ids.FindAll(id => !robots.Exists(robot => robot.id == id));

        foreach (var robot in robots)
        {
            IHall.Instance.Robots.RobotMessageOfHelp(robot);
            NoteAsked();
        }

        AskPlayers(real, RequestLevelHelp, callback);
    }

    public void RequestLevelHelp(string id, CallSimpleResponse? callback) => RequestLevelHelp([id], callback);

    /// <summary>
    /// Calls friends for help with the level. The call is written down before, as the server's answer may be lost: one that the game didn't
    /// know of would never be taken back once the player has passed the level alone, and would hide all later help.
    /// </summary>
    public void RequestLevelHelp(List<string> ids, CallSimpleResponse? callback)
    {
        int level = HallPlayer.day_progress;
        var asked = Hall.UserFriends!.askHelpLevelHistory;
        if (!asked.Contains(level))
        {
            asked.Add(level);
            Hall.SaveUserFriendsData();
        }

        var bean = new _LevelHelpRequestBean { uid = HallUser, fid = string.Join('|', ids), gk = level };
        AskHall<UserResponseBean>(Server.Request_LevelHelp, bean, showWaiting: true, _ =>
        {
            NoteAsked();
            callback?.Invoke(true);
        }, () => callback?.Invoke(false));
    }

    private static void NoteAsked() =>
        Stamp((player, now) =>
        {
            player.helpDay = player.day_progress;
            player.friendAskHelpTimestamp = now;
        });

    public void IgnoreAskHelp(FriendMessage message, CallSimpleResponse? callback)
    {
        if (FindRobot(message.friendId) == null)
        {
            RequestIgnoreAskHelp(message, callback);
            return;
        }

        IHall.Instance.Robots.ForgetCallForHelp(message);
        callback?.Invoke(true);
    }

    public void RequestIgnoreAskHelp(FriendMessage message, CallSimpleResponse? callback) =>
        Tell(Server.Request_IgnoreAskHelp, new _IgnoreAskHelpRequestBean { uid = HallUser, fid = NameOf(message) }, callback);

    private static string NameOf(FriendMessage message) =>
        string.Create(CultureInfo.InvariantCulture, $"{message.friendId},{message.timestamp},{message.level}");

    private static void Tell(HallRequest<UserResponseBean> request, object bean, CallSimpleResponse? callback) =>
        AskHall(request, bean, showWaiting: false, _ => callback?.Invoke(true), () => callback?.Invoke(false));

    /// <summary>Reports the levels that were passed for friends. A report that fails is sent again the next time.</summary>
    public void ApplyHelpSuccessRecord()
    {
        foreach (var help in Hall.UserFriends!.helpFriendHistory.ToArray())
        {
            RequestHelpPassLevel(help, isTold =>
            {
                if (isTold)
                    Forget(Hall.UserFriends!.helpFriendHistory, known => known.id == help.id);
            });
        }
    }

    private static void Forget<T>(List<T> history, Predicate<T> isReported)
    {
        int count = history.RemoveAll(isReported);
        if (count > 0)
            Hall.SaveUserFriendsData();
    }

    public void RequestHelpPassLevel(FriendMessage message, CallSimpleResponse? callback)
    {
        string? name = Hall.UserData?.nickname;
        var bean = new _HelpedLevelRequestBean { uid = HallUser, fid = NameOf(message), gk = message.level, names = name };
        Tell(Server.Request_HelpPassLevel, bean, callback);
    }

    /// <summary>Reports the levels that the player passed alone after asking for help.</summary>
    public void ApplyFriendHelpSelfPassed()
    {
        foreach (int level in Hall.UserFriends!.askHelpLevelHistory.Where(level => level < HallPlayer.day_progress).ToArray())
        {
            RequestHelpSelfPassed(level, isTold =>
            {
                if (isTold)
                    Forget(Hall.UserFriends!.askHelpLevelHistory, known => known == level);
            });
        }
    }

    public void RequestHelpSelfPassed(int level, CallSimpleResponse? callback) =>
        Tell(Server.Request_FriendHelp_SelfPassed, new _FriendHelpSelfPassRequestBean { uid = HallUserId, gk = level }, callback);

    /// <summary>Asks whether a friend has passed the level that the player is stuck at, or has just passed alone.</summary>
    public void RequestHelpResult(CallRequestHelpMessage? callback)
    {
        AskHall<_RequestHelpDataBean>(Server.Request_FriendHelp_Result, new UserRequestBean { uid = HallUser }, showWaiting: false, data =>
        {
            var help = data.STE?.FirstOrDefault() ?? default;
            int level = _ToInt32(help.helpgk);
            bool isHelped = _ToInt32(help.helpid) > 0 && level > 0;

            // Help with an earlier level comes too late for thanks.
            if (!isHelped || level < HallPlayer.day_progress - 1)
            {
                callback?.Invoke(null);
                return;
            }

            RequestFriendDetail(
                help.helpid!, found => callback?.Invoke(found!.friends is [var friend, ..] ? Thank(friend, help, level) : null));
        }, () => callback?.Invoke(null));
    }

    private static FriendHelpThank Thank(UserFriend friend, _RequestHelpResponseBean help, int level) => new()
    {
        friend = friend,
        thankMsg = new FriendMessage { friendId = friend.id, timestamp = StampOf(help.successtime), level = level },
    };

    public void RequestHelpThanksEnd(CallSimpleResponse? callback) =>
        Tell(Server.Request_HelpThanksEnd, new _HelpThanksEndRequestBean { uid = HallUser }, callback);

    public void RequestHelpThanksEndOfRobot(CallSimpleResponse? callback) =>
        Tell(Server.Request_HelpRobotPassLevel, new _RequestHelpRobotThanksEnd { fid = HallUser }, callback);

    public struct _LevelHelpRequestBean
    {
        public int uid;

        /// <summary>The friends who are asked, joined by vertical bars.</summary>
        public string? fid;

        /// <summary>The level.</summary>
        public int gk;
    }

    public struct _IgnoreAskHelpRequestBean
    {
        public int uid;

        /// <summary>The call for help: friend,time,level.</summary>
        public string? fid;
    }

    public struct _HelpedLevelRequestBean
    {
        public int uid;

        /// <summary>The call for help: friend,time,level.</summary>
        public string? fid;

        /// <summary>The level, and the name of the player who has passed it.</summary>
        public int gk;
        public string? names;
    }

    public struct _RequestHelpDataBean
    {
        public List<_RequestHelpResponseBean>? STE;
    }

    /// <summary>A friend who has passed a level for the player.</summary>
    public struct _RequestHelpResponseBean
    {
        /// <summary>The friend, the level, the friend's name, and when it was, in seconds.</summary>
        public string? helpid;
        public string? helpgk;
        public string? successname;
        public string? successtime;
    }

    public struct _FriendHelpSelfPassRequestBean
    {
        public string? uid;
        public int gk;
    }

    public struct _HelpThanksEndRequestBean
    {
        public int uid;
    }

    public struct _RequestHelpRobotThanksEnd
    {
        /// <summary>The player, whatever the name says.</summary>
        public int fid;
    }
}
