using KVX;
using static ClientDefine.Store;

// The kinds of robots, and how fast each kind passes levels.
public sealed partial class FriendRobot
{
    private const int GreatestRush = 20;

    private static readonly RobotType[] kinds = [RobotType.Sprint, RobotType.Combat, RobotType.Follow, RobotType.Leisure];

    public enum RobotType
    {
        None = 0,

        /// <summary>Is far ahead of the player.</summary>
        Sprint = 1,

        /// <summary>Stays close to the player.</summary>
        Combat = 2,

        /// <summary>Is behind the player.</summary>
        Follow = 3,

        /// <summary>Is slow, and sometimes asks for help.</summary>
        Leisure = 4,
    }

    /// <summary>The last day that a robot can reach.</summary>
    public int maxLevel { get; set; } = 330;

    /// <summary>How many robots of a kind the player can have as friends.</summary>
    public int GetRobotTypeMaxNum(RobotType type) => type switch
    {
        RobotType.Sprint or RobotType.Combat => 2,
        RobotType.Follow => 8,
        RobotType.Leisure => 3,
        _ => 5,
    };

    /// <summary>The chance of a gift each day.</summary>
    public float RobotGiveProbablity(RobotType type) => type switch
    {
        RobotType.Sprint or RobotType.Combat or RobotType.Leisure => 0.8f,
        RobotType.Follow => 0.5f,
        _ => 1,
    };

    /// <summary>The chance of a call for help each day.</summary>
    public float RobotApplyHelpProbablity(RobotType type) => type switch
    {
        RobotType.Sprint or RobotType.Combat or RobotType.Follow => 0,
        RobotType.Leisure => 0.3f,
        _ => 1,
    };

    /// <summary>The kinds of robots that can still become friends, each as often as there is room for it.</summary>
    public List<int> GetAllLastRobotFriendType() => [.. kinds.SelectMany(kind => Enumerable.Repeat((int)kind, Math.Max(
        0, GetRobotTypeMaxNum(kind) - Record.friends.Count(friend => friend.isDeleted == 0 && friend.robotType == (int)kind))))];

    /// <summary>Completes robots that have only a name, so that they can be recommended as friends.</summary>
    public void GenerateRobotFriends(List<UserFriend> robots)
    {
        var free = GetAllLastRobotFriendType();
        foreach (var (i, robot) in robots.Index())
        {
            var type = i < free.Count ? (RobotType)free[i] : RobotType.Leisure;
            robot.robotType = (int)type;
            robot.day = GetRobotFriendDay(type);
            robot.shopLevel = GetShopLevelByDay(robot.day);
            robot.headUrl = GetHeadUrl(robot.sex);
            robot.type = (int)ClientDefine.FriendType.Stranger;
            robot.isRobot = 1;
        }
    }

    /// <summary>A random day near the player's. The kind of the robot makes no difference.</summary>
    public int GetRobotFriendDay(RobotType type)
    {
        if (type is < RobotType.None or > RobotType.Leisure)
            return PlayerDay;

        // Players up to day 44 get robots of day 30 to 100.
        int lowest = PlayerDay >= 45 ? PlayerDay - 25 : 30;
        if (lowest > maxLevel)
            lowest = 150;
        return Function.GetRandomNum(lowest, Math.Clamp(PlayerDay + 25, 100, maxLevel));
    }

    public int GetShopLevelByDay(int day) => GameRule.Business.GetShopLevelByDay(day);

    /// <summary>The address of a random portrait on the server, of a man or a woman.</summary>
    public string GetHeadUrl(int sex) => sex switch
    {
        1 => $"{NetSettings.Current.RobotPictures}img/nan/{Function.GetRandomNum(1, 27700)}.jpg",
        0 => $"{NetSettings.Current.RobotPictures}img/nv/{Function.GetRandomNum(1, 43000)}.jpg",
        _ => "",
    };

    /// <summary>How many levels a robot passes in a number of days. Each further day counts half as much as the one before.</summary>
    /// <param name="days">1 for today. To make up for days that the player has missed, one more than their number.</param>
    public int GetRobotDayRush(UserFriend robot, int days)
    {
        if (robot.robotType == (int)RobotType.None)
            return 0;
        if (days < 1)
            return days;

        int counted = Math.Max(1, days - 1);
        return Math.Min(counted, MostDaysMadeUp) + (int)(OneToMore(counted) * Math.Min(DrawRush(robot), GreatestRush));
    }

    /// <summary>The sum 1 + 1/2 + 1/4 and so on, with n terms.</summary>
    public float OneToMore(int n) => n < 1 ? 0 : 2 - MathF.Pow(0.5f, n - 1);

    /// <summary>
    /// Draws how many levels a robot passes in a day. For some kinds that depends on how many it still has before it, for others on how far
    /// it is behind the player.
    /// </summary>
    private int DrawRush(UserFriend robot)
    {
        int behind = PlayerDay - robot.day;
        int left = Math.Max(0, maxLevel - robot.day);
        int sprint = left / (maxLevel / 20);
        return (RobotType)robot.robotType switch
        {
            RobotType.Sprint => Function.GetRandomNum((sprint + 2) / 2, sprint + 4),
            RobotType.Combat => Function.GetRandomNum(0, behind > 0 ? behind : 5),
            RobotType.Follow => Function.GetRandomNum(0, Math.Max(0, behind / 3)),
            RobotType.Leisure => Function.GetRandomNum(0, left / (maxLevel / 5)),
            _ => 0,
        };
    }

    private void Grow(UserFriend robot, int days)
    {
        robot.day = Math.Min(maxLevel, robot.day + days);
        robot.shopLevel = GetShopLevelByDay(robot.day);
    }

    private bool HasPlaceFor(UserFriend robot) => GetAllLastRobotFriendType().Contains(robot.robotType);
}
