using System.Globalization;
using ClientDefine;
using KVX;
using Review;
using static ClientDefine.Store;

/// <summary>Friends that the game itself plays. What they do waits as messages in the friends' save until it is due.</summary>
public sealed partial class FriendRobot : SingletonMonoScene<FriendRobot>, Modules.IRobotFriends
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
    private const int QuickestHelp = 300, SlowestHelp = 599;

    private static UserFriends Record => FriendBook.Record;

    private static int PlayerDay => FriendBook.Player.day_progress;

    private static long Now => GameRule.Time.current;

    /// <summary>Lets the robots catch up with the clock: they accept, plan their day, and do what is due.</summary>
    public void RobotFUpdate()
    {
        if (GameRule.Time.IsNewDay(FriendBook.Player.robotUpdateTimestamp))
        {
            Record.friends.ForEach(friend => friend.robotIsUpdate = friend.robotisGiven = friend.robotisAskedHelp = 0);
        }
        PerformRobotMessageOfAddRobotFriend();
        UpdateRobotMessageOfDay();
        PerformRobotMessage();
        FriendBook.Save();
    }

    /// <summary>Puts what has come from robots into the inbox.</summary>
    public void PerformRobotMessage2(FriendMessages pFriendMessages)
    {
        pFriendMessages.getPower.AddRange(Due(RobotMessageType.GivePower).Select(gift => Friends_NewMsgs(gift, FriendMessageType.GivePower)));
        pFriendMessages.help.AddRange(Due(RobotMessageType.ApplyHelp).Select(call => Friends_NewMsgs(call, FriendMessageType.Help)));
    }

    /// <summary>The robots that have passed the player's day for them.</summary>
    /// <param name="onlyLooks">Else a day that is passed needs no more help, and all that is under way is dropped.</param>
    public List<FriendMessage> PerformRobotMessage3(bool onlyLooks)
    {
        List<FriendMessage> helps = [.. Due(RobotMessageType.Help).Where(help => help.level == PlayerDay)
            .Select(help => new FriendMessage { timestamp = help.timestamp, friendId = help.robotId, level = help.level })];
        if (!onlyLooks && helps.Count > 0) Forget(message => message.messageType == (int)RobotMessageType.Help);
        return helps;
    }

    /// <summary>A robot of a kind that the player has enough of never answers.</summary>
    public void RobotMessageOfApplyFriend(UserFriend pRobot)
    {
        if (!HasPlaceFor(pRobot)) return;
        Queue(RobotMessageType.AgreeToFriend, pRobot, Now + applyFriendOfWaitTime + Function.GetRandomNum(0, LongestThinking));
        Record.robots.Add(pRobot);
        FriendBook.Save();
    }

    public void RobotMessageOfHelp(UserFriend pRobot)
    {
        Queue(RobotMessageType.Help, pRobot, Now + Function.GetRandomNum(QuickestHelp, SlowestHelp), PlayerDay);
        FriendBook.Save();
    }

    /// <summary>Its entry among the friends stays, so that no other robot gets its id.</summary>
    public void DelFriendRobot(UserFriend pRobot)
    {
        Record.robots.RemoveAll(robot => robot.id == pRobot.id);
        Forget(message => message.robotId == pRobot.id);
    }

    public void DelRobotMessage(FriendMessage rMessage, int robotMessageType) => Forget(message => message.id == $"{robotMessageType},{rMessage.id}");

    public bool HasGift(string id) => ResourceManager.Instance.UserFriends!.robotMessage
        .Exists(message => message.id == $"{(int)RobotMessageType.GivePower},{id}" && message.robotId.Length > 0);

    public void ForgetGift(string id) => DelRobotMessage(new FriendMessage { id = id }, (int)RobotMessageType.GivePower);

    public void ForgetCallForHelp(FriendMessage message) => DelRobotMessage(message, (int)RobotMessageType.ApplyHelp);

    private static FriendMessage Friends_NewMsgs(RobotMessage message, FriendMessageType type) => new()
    {
        id = $"{message.robotId},{message.timestamp}",
        type = (int)type,
        friendId = message.robotId,
        timestamp = message.timestamp,
        level = message.level,
    };

    private static List<RobotMessage> Due(RobotMessageType type) =>
        Record.robotMessage.FindAll(message => message.messageType == (int)type && GameRule.Time.IsExpire(message.timestamp));

    private static void Drop(List<RobotMessage> messages) => Record.robotMessage.RemoveAll(messages.Contains);

    private static void Forget(Predicate<RobotMessage> which)
    {
        Record.robotMessage.RemoveAll(which);
        FriendBook.Save();
    }

    private static void Queue(RobotMessageType type, UserFriend robot, long due, int level = 0)
    {
        string time = due.ToString(CultureInfo.InvariantCulture);
        Record.robotMessage.Add(new() { id = $"{type:D},{robot.id},{time}", messageType = (int)type, timestamp = time, robotId = robot.id, level = level });
    }

    private static UserFriend? GetRobotInFriend(string id) => Util.GetListDataById(id, Record.friends);

    private void PerformRobotMessageOfAddRobotFriend()
    {
        var answers = Due(RobotMessageType.AgreeToFriend);
        Drop([.. answers, .. Due(RobotMessageType.None)]);
        foreach (var answer in answers)
        {
            if (Util.GetListDataById(answer.robotId, Record.robots) is not { } robot) continue;
            if (HasPlaceFor(robot)) Befriend(robot, QVFW.Cell.Long(answer.timestamp));
            else DelFriendRobot(robot);
        }
    }

    private static void PerformRobotMessage()
    {
        var steps = Due(RobotMessageType.LevelUp);
        foreach (var robot in steps.Select(step => GetRobotInFriend(step.robotId)).OfType<UserFriend>()) Grow(robot, 1);
        Drop(steps);

        // Help is for one day only, the player's or the robot's.
        Drop(Due(RobotMessageType.Help).FindAll(help => help.level != PlayerDay));
        Drop(Due(RobotMessageType.ApplyHelp).FindAll(call => call.level != GetRobotInFriend(call.robotId)?.day));

        if (Due(RobotMessageType.GivePower) is { Count: > 0 } gifts)
        {
            Record.newRobotMessageTimestamp = gifts.Concat(Due(RobotMessageType.ApplyHelp)).MaxBy(news => QVFW.Cell.Long(news.timestamp))!.timestamp;
        }
    }
}
