using System.Globalization;
using KVX;
using Review;
using static ClientDefine.Store;

// What the robots plan for a day. Gifts, calls for help and levels are drawn when the player first looks in that day.
public sealed partial class FriendRobot
{
    private const int Day = 86400;
    private const int MostDaysMadeUp = 5;
    private const int LongestAway = 100;
    private const int Daily = 1, OnBecomingFriend = 2;

    // True while the robots plan a day. That makes about a hundred messages, which are saved once at the end.
    private bool isPlanning;

    /// <summary>The seconds between the levels that a robot passes in a day.</summary>
    public long friendLevelUpOfWaitTime { get; set; } = 600;

    private static long Midnight => TimeUtil.ConvertDateTimeToSeconds(GameRule.Time.currentTime.Date);

    private static List<UserFriend> RobotFriends => Record.friends.FindAll(friend => friend.isRobot == 1);

    /// <summary>Brings the robots up to date: they accept requests, plan their day, and do what is due by now.</summary>
    public void RobotFUpdate()
    {
        if (GameRule.Time.IsNewDay(FriendBook.Player.robotUpdateTimestamp))
            Record.friends.ForEach(friend => friend.robotIsUpdate = friend.robotisGiven = friend.robotisAskedHelp = 0);

        isPlanning = true;
        try
        {
            PerformRobotMessageOfAddRobotFriend();
            UpdateRobotMessageOfDay();
            PerformRobotMessage();
        }
        finally
        {
            isPlanning = false;
        }

        Save();
    }

    public void UpdateRobotMessageOfDay()
    {
        var robots = RobotFriends;
        var idle = robots.FindAll(robot => robot.robotIsUpdate == 0);
        foreach (var robot in idle)
        {
            RobotToGivePowerOfDay(robot, Daily);
            RobotToApplyHelpOfDay(robot);
            RobotToLevelUpOfDay(robot);
            robot.robotIsUpdate = 1;
        }

        // The day is also stamped as planned when all robots are new friends, who planned theirs on arrival. Otherwise it would be planned
        // again.
        if (idle.Count == 0 && (robots.Count == 0 || !GameRule.Time.IsNewDay(FriendBook.Player.robotUpdateTimestamp)))
            return;

        FriendBook.Player.robotUpdateTimestamp = GameRule.Time.currentStamp;
        ClientDefineFunction.Save(FriendBook.Player);
        Save();
    }

    /// <summary>How many midnights have passed since the robots last planned a day.</summary>
    public int GetDayOfLastLogin() => QVFW.Cell.Long(FriendBook.Player.robotUpdateTimestamp) is > 0 and var last
        ? Math.Clamp((GameRule.Time.currentTime.Date - TimeUtil.GetTime(last).Date).Days, 0, LongestAway)
        : 0;

    /// <summary>A random second of a day, except its first minutes.</summary>
    public long RandomDayTime() => Function.GetRandomNum(1000, Day - 1);

    /// <summary>A random time of today, which may lie in the future.</summary>
    public string GetSaveDayTime() => (Midnight + RandomDayTime()).ToString(CultureInfo.InvariantCulture);

    /// <summary>Draws whether a robot sends a gift today, and whether it did on each day that the player missed.</summary>
    /// <param name="mode">1 for the daily plan; 2 for a robot that has just become a friend, which leaves out the earliest day.</param>
    public void RobotToGivePowerOfDay(UserFriend friend, int mode)
    {
        if (friend is not { isRobot: 1, isDeleted: 0, robotisGiven: 0 })
            return;

        float chance = RobotGiveProbablity((RobotType)friend.robotType) * 100;
        int missed = Math.Min(GetDayOfLastLogin(), MostDaysMadeUp) - (mode == OnBecomingFriend ? 1 : 0);
        if (IsLucky())
            RobotMessageOfGivePower(friend, changeTime: true, 0, 0);

        for (int dayBefore = 2; dayBefore <= missed; dayBefore++)
        {
            if (IsLucky())
                RobotMessageOfGivePower(friend, changeTime: true, dayBefore, 0);
        }

        friend.robotisGiven = 1;
        Save();

        bool IsLucky() => Function.GetRandomNum(1, 99) < chance;
    }

    public void RobotToApplyHelpOfDay(UserFriend friend)
    {
        if (friend is not { isRobot: 1, isDeleted: 0, robotType: (int)RobotType.Leisure, robotisAskedHelp: 0 })
            return;

        if (Function.GetRandomNum(1, 99) <= RobotApplyHelpProbablity(RobotType.Leisure) * 100)
            RobotMessageOfApplyHelp(friend, changeTime: true);

        friend.robotisAskedHelp = 1;
        Save();
    }

    /// <summary>Raises a robot by the levels of the days that the player missed, and plans today's levels one by one.</summary>
    public void RobotToLevelUpOfDay(UserFriend friend)
    {
        if (friend is not { isRobot: 1, isDeleted: 0, robotIsUpdate: 0 })
            return;

        if (GetDayOfLastLogin() is >= 2 and var missed)
            Grow(friend, GetRobotDayRush(friend, Math.Min(missed, MostDaysMadeUp)));

        int levels = GetRobotDayRush(friend, 1);
        for (int num = 1; num <= levels; num++)
            RobotMessageOfLevelUp(friend, num);

        Save();
    }

    private void Save()
    {
        if (!isPlanning)
            FriendBook.Save();
    }

    /// <summary>Makes a robot a friend, who greets the player with a gift.</summary>
    private void Befriend(UserFriend robot, long since)
    {
        GameRule.Friend.AddRobotFriend(robot);
        RobotMessageOfGivePower(robot, changeTime: false, 0, since);
        if (since < Midnight)
            RobotToGivePowerOfDay(robot, OnBecomingFriend);

        RobotToLevelUpOfDay(robot);
        robot.robotisGiven = robot.robotIsUpdate = 1;
        Record.hasNewFriend = true;
        Record.newFriendTimestamp = "";
    }
}
