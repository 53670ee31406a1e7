using static ClientDefine.Store;

namespace Modules;

/// <summary>The friends who live on this machine only.</summary>
public interface IRobotFriends
{
    void RobotFUpdate();

    void PerformRobotMessage2(FriendMessages pFriendMessages);

    void RobotMessageOfApplyFriend(UserFriend pRobot);

    void RobotMessageOfHelp(UserFriend pRobot);

    void DelFriendRobot(UserFriend pRobot);

    bool HasGift(string id);

    void ForgetGift(string id);

    void ForgetCallForHelp(FriendMessage message);
}
