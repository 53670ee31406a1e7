using System.Globalization;
using ClientDefine;
using KVX;
using Review;
using static ClientDefine.Store;

/// <summary>
/// Friends that the game itself plays, called robots. What they will do is stored as messages in the friends' save until it is due.
/// </summary>
public sealed partial class FriendRobot : SingletonMonoScene<FriendRobot>, Modules.IRobotFriends
{
    private const int LongestThinking = 900;
    private const int QuickestHelp = 300, SlowestHelp = 599;

    /// <summary>What a robot will do when its message is due.</summary>
    public enum RobotMessageType
    {
        None = 0,
        AgreeToFriend = 1,
        GivePower = 2,

        /// <summary>It passes a day for the player, who has asked for that.</summary>
        Help = 3,

        /// <summary>It asks the player for help with its own day.</summary>
        ApplyHelp = 4,

        /// <summary>It passes a level of its own.</summary>
        LevelUp = 5,
    }

    /// <summary>The least number of seconds until a robot accepts a request.</summary>
    public long applyFriendOfWaitTime { get; set; } = 60;

    /// <summary>The seconds until a robot gives the help that the player asked for last.</summary>
    public long applyFriendHelpOfWaitTime { get; set; } = QuickestHelp;

    private static UserFriends Record => FriendBook.Record;

    private static int PlayerDay => FriendBook.Player.day_progress;

    private static long Now => GameRule.Time.current;

    /// <summary>Puts the gifts and calls for help of robots that are due into the inbox.</summary>
    public void PerformRobotMessage2(FriendMessages pFriendMessages)
    {
        pFriendMessages.getPower.AddRange(Due(RobotMessageType.GivePower).Select(gift => Tell(gift, FriendMessageType.GivePower)));
        pFriendMessages.help.AddRange(Due(RobotMessageType.ApplyHelp).Select(call => Tell(call, FriendMessageType.Help)));

        FriendMessage Tell(RobotMessage message, FriendMessageType type) =>
            Friends_NewMsgs(message.robotId, message.timestamp, type, message.level);
    }

    /// <summary>Returns the robots' messages that they have passed the player's day for them.</summary>
    /// <param name="onlyLooks">Whether to leave the messages alone. Otherwise all other help is dropped when the day is passed.</param>
    public List<FriendMessage> PerformRobotMessage3(bool onlyLooks)
    {
        List<FriendMessage> helps = [.. Due(RobotMessageType.Help).Where(help => help.level == PlayerDay)
            .Select(help => new FriendMessage { timestamp = help.timestamp, friendId = help.robotId, level = help.level })];
        if (!onlyLooks && helps.Count > 0)
            Forget(message => message.messageType == (int)RobotMessageType.Help);

        return helps;
    }

    /// <summary>Asks a robot to become a friend. When the player has enough friends of its kind, it never answers.</summary>
    public void RobotMessageOfApplyFriend(UserFriend pRobot)
    {
        // A robot can be asked a second time, together with others who weren't asked yet.
        if (!HasPlaceFor(pRobot) || Util.GetListDataById(pRobot.id, Record.robots) != null)
            return;

        Record.robots.Add(pRobot);
        Queue(RobotMessageType.AgreeToFriend, pRobot, Now + applyFriendOfWaitTime + Function.GetRandomNum(0, LongestThinking));
    }

    /// <param name="changeTime">Whether the message comes at a random time of today, and not now.</param>
    /// <param name="dayBefore">2 for a gift of yesterday, 3 for one of the day before, and so on.</param>
    /// <param name="timestamp">The exact time of the message, or 0.</param>
    public void RobotMessageOfGivePower(UserFriend pRobot, bool changeTime, int dayBefore, long timestamp)
    {
        if (!changeTime && pRobot.robotisGiven == 1)
            return;

        long due = timestamp != 0 ? timestamp : DueToday(changeTime);
        if (timestamp == 0 && !changeTime)
            Log.Info($"currentTime{due}");

        Queue(RobotMessageType.GivePower, pRobot, due - (Math.Max(0, dayBefore - 1) * Day));
    }

    /// <summary>Lets a robot ask the player for help with its day, unless the player hasn't come that far.</summary>
    /// <inheritdoc cref="RobotMessageOfGivePower" path="/param[@name='changeTime']"/>
    public void RobotMessageOfApplyHelp(UserFriend pRobot, bool changeTime)
    {
        if (pRobot.robotisAskedHelp == 1 || pRobot.day > GameRule.Common.Day.GetNextDay())
            return;

        Queue(RobotMessageType.ApplyHelp, pRobot, DueToday(changeTime), pRobot.day);
    }

    /// <param name="num">The number of the level within the day. The levels are passed about ten minutes apart.</param>
    public void RobotMessageOfLevelUp(UserFriend pRobot, int num)
    {
        if (pRobot.day > maxLevel)
            return;

        Queue(RobotMessageType.LevelUp, pRobot, Now + (friendLevelUpOfWaitTime * num) + Function.GetRandomNum(0, 199));
    }

    public void RobotMessageOfHelp(UserFriend pRobot)
    {
        if (Record.robotMessage.Exists(help =>
            help.messageType == (int)RobotMessageType.Help && help.robotId == pRobot.id && help.level == PlayerDay))
        {
            return;
        }

        applyFriendHelpOfWaitTime = Function.GetRandomNum(QuickestHelp, SlowestHelp);
        Queue(RobotMessageType.Help, pRobot, Now + applyFriendHelpOfWaitTime, PlayerDay);
    }

    /// <summary>Forgets a robot and its messages. Its entry in the list of friends stays, so that no other robot gets its id.</summary>
    public void DelFriendRobot(UserFriend pRobot)
    {
        Log.Info("<color=#ff0000ff>删除</color>" + pRobot.id);
        var known = Util.GetListDataById(pRobot.id, Record.robots);
        if (known is { robotType: (int)RobotType.None })
            return;

        // A robot that isn't known any more may still have planned a day, as long as it stood in the list of friends.
        if (known != null)
            Record.robots.Remove(known);

        Log.Info("<color=#ff0000ff>robot删除</color>" + pRobot.id);
        Forget(message => message.robotId == pRobot.id);
    }

    public void DelRobotMessage(FriendMessage rMessage, RobotMessageType type) => DelRobotMessage([rMessage.id], type);

    public void DelRobotMessage(RobotMessage rMessage, RobotMessageType type) => DelRobotMessage([rMessage.id[2..]], type);

    /// <param name="keys">The robot's id and the time at which the message is due, as in "100001,1700000000".</param>
    /// <param name="type">Only messages of this kind are removed.</param>
    public void DelRobotMessage(List<string> keys, RobotMessageType type) =>
        Forget(message => keys.Exists(key => message.id == $"{type:D},{key}"));

    public FriendMessage Friends_NewMsgs(string friendId, string time, FriendMessageType type, int level) => new()
    {
        id = $"{friendId},{time}",
        type = (int)type,
        friendId = friendId,
        timestamp = time,
        level = level,
    };

    public bool HasGift(string id) => ResourceManager.Instance.UserFriends!.robotMessage
        .Exists(message => message.id == $"{RobotMessageType.GivePower:D},{id}" && message.robotId.Length > 0);

    public void ForgetGift(string id) => DelRobotMessage([id], RobotMessageType.GivePower);

    public void ForgetCallForHelp(FriendMessage message) => DelRobotMessage(message, RobotMessageType.ApplyHelp);

    /// <summary>Makes friends of the robots that accept a request by now.</summary>
    public void PerformRobotMessageOfAddRobotFriend()
    {
        var answers = Due(RobotMessageType.AgreeToFriend);
        Drop([.. answers, .. Due(RobotMessageType.None)]);

        foreach (var answer in answers)
        {
            if (Util.GetListDataById(answer.robotId, Record.robots) is not { } robot)
                continue;

            if (HasPlaceFor(robot))
                Befriend(robot, QVFW.Cell.Long(answer.timestamp));
            else
                DelFriendRobot(robot);
        }

        Save();
    }

    /// <summary>Lets the robots pass the levels that are due, and drops messages that have become pointless.</summary>
    public void PerformRobotMessage()
    {
        var steps = Due(RobotMessageType.LevelUp);
        foreach (var step in steps)
        {
            if (Util.GetListDataById(step.robotId, Record.friends) is { } robot)
                Grow(robot, 1);
        }

        Drop(steps);

        // Help is meant for one day: it is pointless once the player, or the robot that asked, has passed that day.
        Drop(Due(RobotMessageType.Help).FindAll(help => help.level != PlayerDay));
        Drop(Due(RobotMessageType.ApplyHelp).FindAll(call => call.level != Util.GetListDataById(call.robotId, Record.friends)?.day));

        if (Due(RobotMessageType.GivePower) is { Count: > 0 } gifts)
        {
            Record.newRobotMessageTimestamp = gifts.Concat(Due(RobotMessageType.ApplyHelp))
                .MaxBy(news => QVFW.Cell.Long(news.timestamp))!.timestamp;
        }

        Save();
    }

    private static List<RobotMessage> Due(RobotMessageType type) =>
        Record.robotMessage.FindAll(message => message.messageType == (int)type && GameRule.Time.IsExpire(message.timestamp));

    private static void Drop(List<RobotMessage> messages) => Record.robotMessage.RemoveAll(messages.Contains);

    private void Forget(Predicate<RobotMessage> which)
    {
        Record.robotMessage.RemoveAll(which);
        Save();
    }

    private void Queue(RobotMessageType type, UserFriend robot, long due, int level = 0)
    {
        string time = due.ToString(CultureInfo.InvariantCulture);
        Record.robotMessage.Add(
            new() { id = $"{type:D},{robot.id},{time}", messageType = (int)type, timestamp = time, robotId = robot.id, level = level });
        Save();
    }

    private long DueToday(bool isAnyTime) => isAnyTime ? QVFW.Cell.Long(GetSaveDayTime()) : Now;
}
