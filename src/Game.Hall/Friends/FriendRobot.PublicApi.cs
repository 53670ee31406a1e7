using KVX;
using static ClientDefine.Store;

public sealed partial class FriendRobot
{
    [PublicAPI]
    public void RobotToGivePowerOfDay(int mode) => RobotFriends.ForEach(robot => RobotToGivePowerOfDay(robot, mode));

    [PublicAPI]
    public void RobotToApplyHelpOfDay() => RobotFriends.ForEach(RobotToApplyHelpOfDay);

    [PublicAPI]
    public void RobotToLevelUpOfDay() => RobotFriends.ForEach(RobotToLevelUpOfDay);

    /// <summary>Forgets the robots that were asked and haven't become friends.</summary>
    [PublicAPI]
    public void DelRobotFriends() =>
        Record.robots.FindAll(robot => Util.GetListDataById(robot.id, Record.friends) == null).ForEach(DelFriendRobot);

    [PublicAPI]
    public bool IsRobotMessageInRobot(RobotMessage message) => Util.GetListDataById(message.robotId, Record.robots) != null;

    /// <summary>The friend with an id, or an empty record when there is none.</summary>
    [PublicAPI]
    public UserFriend GetRobotInFriend(string id) => Util.GetListDataById(id, Record.friends) ?? new();
}
