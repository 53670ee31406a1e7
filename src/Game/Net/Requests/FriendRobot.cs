using System.Globalization;
using ClientDefine;
using KVX;
using static ClientDefine.Store;

/// <summary>Friends that the game itself plays. What they do waits as messages in the friends' save until it is due.</summary>
public sealed class FriendRobot : SingletonMonoScene<FriendRobot>
{
    public enum RobotMessageType
    {
        None = 0,
        AgreeToFriend = 1,
        GivePower = 2,
        Help = 3,
        ApplyHelp = 4,
        LevelUp = 5,
    }

    public const int maxLevel = 330;
    public const int applyFriendOfWaitTime = 60;

    private const int LongestThinking = 900;
    private const int FirstLocalId = 100000;

    private static UserFriends Friends => ResourceManager.Instance.UserFriends!;

    /// <summary>Lets the robots be free for a new day, and those become friends whose time has come.</summary>
    public void RobotFUpdate()
    {
        var player = ResourceManager.Instance.PlayerData!;
        if (KVX.Rule.Time.IsNewDay(player.robotUpdateTimestamp))
        {
            player.robotUpdateTimestamp = KVX.Rule.Time.currentStamp;
            ResourceManager.Instance.SavePlayerData();
            Friends.friends.ForEach(friend => friend.robotIsUpdate = friend.robotisGiven = friend.robotisAskedHelp = 0);
        }
        foreach (var message in TakeDue(RobotMessageType.AgreeToFriend))
        {
            if (Friends.robots.Find(robot => robot.id == message.robotId) is { } robot)
            {
                Friends.robots.Remove(robot);
                Befriend(robot);
            }
        }
        Save();
    }

    /// <summary>Puts what has come from robots into the inbox.</summary>
    public void PerformRobotMessage2(FriendMessages pFriendMessages)
    {
        foreach (var message in Friends.robotMessage.Where(IsDue))
        {
            var (list, type) = (RobotMessageType)message.messageType switch
            {
                RobotMessageType.GivePower => (pFriendMessages.getPower, FriendMessageType.GivePower),
                RobotMessageType.ApplyHelp => (pFriendMessages.help, FriendMessageType.Help),
                _ => (null, default),
            };
            list?.Add(new FriendMessage
            {
                id = $"{message.robotId},{message.timestamp}",
                type = (int)type,
                friendId = message.robotId,
                timestamp = message.timestamp,
                level = message.level,
            });
        }
        Save();
    }

    public void RobotMessageOfApplyFriend(UserFriend pRobot)
    {
        if (pRobot.robotType == 0) return;
        Queue(RobotMessageType.AgreeToFriend, pRobot, applyFriendOfWaitTime + Function.GetRandomNum(0, LongestThinking), 0);
        Friends.robots.Add(pRobot);
        Save();
    }

    public void RobotMessageOfHelp(UserFriend pRobot)
    {
        Queue(RobotMessageType.Help, pRobot, Function.GetRandomNum(300, 600), ResourceManager.Instance.PlayerData!.day_progress);
        Save();
    }

    public void DelFriendRobot(UserFriend pRobot)
    {
        Friends.friends.RemoveAll(friend => friend.isRobot == 1 && friend.id == pRobot.id);
        Friends.robots.RemoveAll(robot => robot.id == pRobot.id);
        Friends.robotMessage.RemoveAll(message => message.robotId == pRobot.id);
        Save();
    }

    public void DelRobotMessage(FriendMessage rMessage, int robotMessageType)
    {
        Friends.robotMessage.RemoveAll(message => message.id == $"{robotMessageType},{rMessage.id}");
        Save();
    }

    private static void Save() => ResourceManager.Instance.SaveUserFriendsData();

    private static bool IsDue(RobotMessage message) => KVX.Rule.Time.IsExpire(message.timestamp);

    private static List<RobotMessage> TakeDue(RobotMessageType type)
    {
        var due = Friends.robotMessage.FindAll(message => message.messageType == (int)type && IsDue(message));
        Friends.robotMessage.RemoveAll(due.Contains);
        return due;
    }

    /// <summary>Gives a robot an id that no player has.</summary>
    private static void Befriend(UserFriend robot)
    {
        int highest = Friends.friends.Where(friend => friend.isRobot == 1)
            .Select(friend => QVFW.Cell.Number(friend.id))
            .Append(FirstLocalId).Max();
        (robot.robotServerId, robot.id) = (robot.id, (highest + 1).ToString(CultureInfo.InvariantCulture));
        (robot.isNew, robot.type, robot.isRobot) = (true, (int)FriendType.Good, 1);
        Friends.friends.Add(robot);
    }

    private static void Queue(RobotMessageType type, UserFriend robot, int wait, int level)
    {
        string time = (KVX.Rule.Time.current + wait).ToString(CultureInfo.InvariantCulture);
        Friends.robotMessage.Add(new RobotMessage
        {
            id = $"{type:D},{robot.id},{time}",
            messageType = (int)type,
            timestamp = time,
            robotId = robot.id,
            level = level,
        });
    }
}
