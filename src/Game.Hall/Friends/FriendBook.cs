using ClientDefine;
using KVX;
using static ClientDefine.Store;
using Constant = ClientDefine.Constant;

namespace Review;

/// <summary>The player's friends, and how many gifts can still be sent and taken today.</summary>
internal static class FriendBook
{
    public const string NoGiftsLeft = "体力瓶赠送已达上限";
    public const string NoBottlesLeft = "体力瓶获得已达上限";
    public const string NoRoom = "您的好友数量已达上限";
    public const string NoRequestsLeft = "超过每日好友添加上线";

    private static ResourceManager Records => ResourceManager.Instance;

    public static UserFriends Record => Records.UserFriends!;

    public static Player Player => Records.PlayerData!;

    public static IEnumerable<UserFriend> Friends => Record.friends.Where(friend => friend is { type: (int)FriendType.Good, isDeleted: 0 });

    public static int Room => Constant.MAX_FRIEND_COUNT - Record.friends.Count(friend => friend.isDeleted == 0);

    public static int GiftsLeft => Constant.DAY_SEND_POWER_COUNT - Player.giveFriendCount;

    public static int BottlesLeft => Constant.DAY_GET_POWER_COUNT - Player.getFriendCount;

    public static int RequestsLeft => Constant.DAY_ADD_FRIEND_COUNT - Player.addFriendCount;

    /// <summary>Whether somebody may still answer that they want to be friends. Neighbours take up to a quarter of an hour.</summary>
    public static bool IsAwaitingAnswers => Player.addFriendCount > 0
        || Record.robotMessage.Exists(message => message.messageType == (int)FriendRobot.RobotMessageType.AgreeToFriend);

    /// <summary>The player with an id from a list. For one who isn't in the list, a record that holds only the id.</summary>
    public static UserFriend CardOf(string id, List<UserFriend> players) => Util.GetListDataById(id, players) ?? new UserFriend { id = id };

    /// <summary>Sends each of these friends today's bottle of power.</summary>
    /// <param name="sent">Runs before the record is saved, with the number of friends who got one, unless nobody did.</param>
    public static void SendBottles(List<UserFriend> receivers, Action<int> sent) =>
        ResqusetTool.Instance.ApplyGivePower(receivers, isSent =>
        {
            // Robots have got theirs even when the server couldn't be reached for the others.
            var served = isSent ? receivers : receivers.FindAll(friend => friend.isRobot == 1);
            if (served.Count == 0)
                return;

            served.ForEach(friend => friend.isGiven = 1);
            sent(served.Count);
            Save();
            ClientDefineFunction.CountGiveFriendPower(Player, served.Count);
        });

    public static void Save() => ClientDefineFunction.Save(Record);
}
