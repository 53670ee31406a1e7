using KVX;
using static ClientDefine.Store;

// Who the robots are, and how fast each kind gets on.
public sealed partial class FriendRobot
{
    private const int GreatestRush = 20;

    private static readonly RobotType[] Kinds = [RobotType.Sprint, RobotType.Combat, RobotType.Follow, RobotType.Leisure];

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

    /// <summary>The furthest day that a robot reaches.</summary>
    public int maxLevel { get; set; } = 330;

    /// <summary>How many of a kind can be friends at once.</summary>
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

    /// <summary>A type for each place that is still free among the friends.</summary>
    public List<int> GetAllLastRobotFriendType() => [.. Kinds.SelectMany(kind => Enumerable.Repeat((int)kind, Math.Max(
        0, GetRobotTypeMaxNum(kind) - Record.friends.Count(friend => friend.isDeleted == 0 && friend.robotType == (int)kind))))];

    /// <summary>Makes players that can be recommended out of bare names.</summary>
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

    /// <summary>A day near the player's, whatever the kind.</summary>
    public int GetRobotFriendDay(RobotType type)
    {
        if (type is < RobotType.None or > RobotType.Leisure) return PlayerDay;
        int lowest = PlayerDay - 25 is > 19 and var near ? near : 30;
        return Function.GetRandomNum(lowest > maxLevel ? 150 : lowest, Math.Clamp(PlayerDay + 25, 100, maxLevel));
    }

    public int GetShopLevelByDay(int day) => GameRule.Business.GetShopLevelByDay(day);

    /// <summary>Some picture of the server's for a man or a woman.</summary>
    public string GetHeadUrl(int sex) => sex switch
    {
        1 => $"{NetSettings.Current.RobotPictures}img/nan/{Function.GetRandomNum(1, 27700)}.jpg",
        0 => $"{NetSettings.Current.RobotPictures}img/nv/{Function.GetRandomNum(1, 43000)}.jpg",
        _ => "",
    };

    /// <summary>How many levels a robot passes in so many days. Each further day counts half as much as the one before.</summary>
    public int GetRobotDayRush(UserFriend robot, int days)
    {
        if (robot.robotType == (int)RobotType.None) return 0;
        if (days < 1) return days;
        int counted = Math.Max(1, days - 1);
        return Math.Min(counted, MostDaysMadeUp) + (int)(OneToMore(counted) * Math.Min(DrawRush(robot), GreatestRush));
    }

    /// <summary>1 + 1/2 + 1/4 and so on, with so many terms.</summary>
    public float OneToMore(int n) => n < 1 ? 0 : 2 - MathF.Pow(0.5f, n - 1);

    private int DrawRush(UserFriend robot)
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

    private void Grow(UserFriend robot, int days)
    {
        robot.day = Math.Min(maxLevel, robot.day + days);
        robot.shopLevel = GetShopLevelByDay(robot.day);
    }

    private bool HasPlaceFor(UserFriend robot) => GetAllLastRobotFriendType().Contains(robot.robotType);
}
