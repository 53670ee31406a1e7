using KVX;
using Review;
using static ClientDefine.Store;

// Who the robots are, and what they plan for a day.
public sealed partial class FriendRobot
{
    public const int friendLevelUpOfWaitTime = 600;

    private const int Day = 86400;
    private const int MostDaysMadeUp = 5;
    private const int GreatestRush = 20;
    private const int Heads = 12;

    private static readonly (RobotType Type, int Places)[] Company =
        [(RobotType.Sprint, 2), (RobotType.Combat, 2), (RobotType.Follow, 8), (RobotType.Leisure, 3)];

    public enum RobotType
    {
        None = 0,

        /// <summary>Runs ahead.</summary>
        Sprint = 1,

        /// <summary>Stays neck and neck with the player.</summary>
        Combat = 2,

        /// <summary>Trails the player.</summary>
        Follow = 3,

        /// <summary>Takes its time, and now and then asks for help.</summary>
        Leisure = 4,
    }

    private static long Midnight => TimeUtil.ConvertDateTimeToSeconds(GameRule.Time.currentTime.Date);

    /// <summary>A type for each place that is still free among the friends.</summary>
    public List<int> GetAllLastRobotFriendType() => [.. Company.SelectMany(kind => Enumerable.Repeat(
        (int)kind.Type, Math.Max(0, kind.Places - Record.friends.Count(friend => friend.isDeleted == 0 && friend.robotType == (int)kind.Type))))];

    /// <summary>Makes players that can be recommended out of bare names.</summary>
    public void GenerateRobotFriends(List<UserFriend> robots)
    {
        var free = GetAllLastRobotFriendType();
        foreach (var (i, robot) in robots.Index())
        {
            robot.robotType = i < free.Count ? free[i] : (int)RobotType.Leisure;
            robot.day = GetRobotFriendDay();
            robot.shopLevel = GameRule.Business.GetShopLevelByDay(robot.day);
            // A head of the game's own, as the neighbours have.
            robot.headUrl = $"1,{Function.GetRandomNum(1, Heads)}";
            (robot.type, robot.isRobot) = ((int)ClientDefine.FriendType.Stranger, 1);
        }
    }

    private static int GetRobotFriendDay()
    {
        int lowest = (PlayerDay - 25) switch { < 20 => 30, > maxLevel => 150, var day => day };
        return Function.GetRandomNum(lowest, Math.Clamp(PlayerDay + 25, 100, maxLevel));
    }

    /// <summary>The midnights since the robots last planned a day.</summary>
    private static int GetDayOfLastLogin() => QVFW.Cell.Long(FriendBook.Player.robotUpdateTimestamp) is > 0 and var last && last < Midnight
        ? (int)Math.Min((Midnight - last + Day - 1) / Day, MostDaysMadeUp)
        : 0;

    /// <summary>Some second of today, which may be still to come.</summary>
    private static long GetSaveDayTime() => Midnight + Function.GetRandomNum(1000, Day - 1);

    /// <summary>How many levels a robot passes in so many days. Each further day counts half as much as the one before.</summary>
    private static int GetRobotDayRush(UserFriend robot, int days)
    {
        if (robot.robotType == (int)RobotType.None) return 0;
        int counted = Math.Max(1, days - 1);
        return counted + (int)((2 - MathF.Pow(0.5f, counted - 1)) * Math.Min(DrawRush(robot), GreatestRush));
    }

    private static int DrawRush(UserFriend robot)
    {
        int behind = PlayerDay - robot.day, left = Math.Max(0, maxLevel - robot.day), sprint = left / (maxLevel / 20);
        return (RobotType)robot.robotType switch
        {
            RobotType.Sprint => Function.GetRandomNum((sprint + 2) / 2, sprint + 4),
            RobotType.Combat => Function.GetRandomNum(0, behind > 0 ? behind : 5),
            RobotType.Follow => Function.GetRandomNum(0, Math.Max(0, behind / 3)),
            RobotType.Leisure => Function.GetRandomNum(0, left / (maxLevel / 5)),
            _ => 0,
        };
    }

    private static void Grow(UserFriend robot, int days)
    {
        robot.day = Math.Min(maxLevel, robot.day + days);
        robot.shopLevel = GameRule.Business.GetShopLevelByDay(robot.day);
    }

    /// <summary>A new friend says hello with a gift.</summary>
    private static void Befriend(UserFriend robot, long since)
    {
        GameRule.Friend.AddRobotFriend(robot);
        Queue(RobotMessageType.GivePower, robot, since);
        if (since < Midnight) RobotToGivePowerOfDay(robot, GetDayOfLastLogin() - 1);
        RobotToLevelUpOfDay(robot);
        robot.robotisGiven = robot.robotIsUpdate = 1;
        (Record.hasNewFriend, Record.newFriendTimestamp) = (true, "");
    }

    private static void UpdateRobotMessageOfDay()
    {
        var robots = Record.friends.FindAll(friend => friend.isRobot == 1);
        if (robots.Count == 0) return;
        foreach (var robot in robots.Where(robot => robot is { isDeleted: 0, robotIsUpdate: 0 }))
        {
            if (robot.robotisGiven == 0) RobotToGivePowerOfDay(robot, GetDayOfLastLogin());
            if (robot.robotisAskedHelp == 0) RobotToApplyHelpOfDay(robot);
            RobotToLevelUpOfDay(robot);
        }
        robots.ForEach(robot => robot.robotIsUpdate = robot.robotisGiven = robot.robotisAskedHelp = 1);
        // Also when all are new friends, whose day is planned already: unstamped, it would be planned again.
        FriendBook.Player.robotUpdateTimestamp = GameRule.Time.currentStamp;
        ClientDefineFunction.Save(FriendBook.Player);
    }

    /// <param name="days">Today and those before it that get a chance of a gift.</param>
    private static void RobotToGivePowerOfDay(UserFriend robot, int days)
    {
        int chance = (RobotType)robot.robotType switch { RobotType.Follow => 50, RobotType.Sprint or RobotType.Combat or RobotType.Leisure => 80, _ => 100 };
        for (int ago = 0; ago < Math.Max(1, days); ago++)
        {
            if (Function.GetRandomNum(1, 99) < chance) Queue(RobotMessageType.GivePower, robot, GetSaveDayTime() - (ago * Day));
        }
    }

    /// <summary>Nobody asks for help with a day that the player hasn't come to.</summary>
    private static void RobotToApplyHelpOfDay(UserFriend robot)
    {
        if (robot.robotType == (int)RobotType.Leisure && Function.GetRandomNum(1, 99) <= 30 && robot.day <= GameRule.Common.Day.GetNextDay())
        {
            Queue(RobotMessageType.ApplyHelp, robot, GetSaveDayTime(), robot.day);
        }
    }

    /// <summary>The days missed are made up at once; today's levels are passed one by one while the player looks on.</summary>
    private static void RobotToLevelUpOfDay(UserFriend robot)
    {
        if (GetDayOfLastLogin() is >= 2 and var missed) Grow(robot, GetRobotDayRush(robot, missed));
        foreach (int step in Enumerable.Range(1, GetRobotDayRush(robot, 1)))
        {
            Queue(RobotMessageType.LevelUp, robot, Now + (friendLevelUpOfWaitTime * step) + Function.GetRandomNum(0, 199));
        }
    }

    private bool HasPlaceFor(UserFriend robot) => GetAllLastRobotFriendType().Contains(robot.robotType);
}
