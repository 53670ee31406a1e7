using System.Globalization;
using ClientDefine;
using KVX;
using Constant = ClientDefine.Constant;

/// <summary>Help between friends: who may ask for it, and what is sent.</summary>
public static partial class GameRule
{
    public static partial class Friend
    {
        private const int FirstRobotId = 100001;
        public static bool IsEnabled => ResourceManager.Instance.PlayerData?.day_progress >= Constant.FRIEND_ENABLE_DAY;

        /// <summary>
        /// Whether friends can be asked to help with the level. It has to be a day, the player has to have lost the last level of any kind,
        /// and only one day can be helped with at a time.
        /// </summary>
        internal static bool CanAskForHelp => GameController.Instance.GetGameType() == GameTypeEnum.NormalLevel && IsEnabled
            && Business.GetFailureTimes() < 0 && (HallPlayer.helpDay <= 0 || HallPlayer.helpDay == HallPlayer.day_progress);

        /// <summary>Makes a robot a friend, and gives it an id that no player has.</summary>
        public static void AddRobotFriend(Store.UserFriend robot)
        {
            var friends = ResourceManager.Instance.UserFriends!.friends;
            int id = friends.Where(friend => friend.isRobot == 1)
                .Select(friend => QVFW.Cell.Number(friend.id) + 1).Append(FirstRobotId).Max();
            robot.robotServerId = robot.id;
            robot.id = id.ToString(CultureInfo.InvariantCulture);
            robot.isNew = true;
            robot.type = (int)FriendType.Good;
            friends.Add(robot);
            ResourceManager.Instance.SaveUserFriendsData();
        }

        /// <summary>
        /// Resets the counts of gifts and requests of earlier days. Their time stamps stay: they are set when something is counted.
        /// </summary>
        public static void CheckFriendEveryTimestamp()
        {
            var saves = ResourceManager.Instance;
            var player = saves.PlayerData!;
            var friends = saves.UserFriends!.friends;
            bool isChanged = false;

            if (IsPast(player.giveFriendCountTimestamp))
            {
                player.giveFriendCount = 0;
                friends.ForEach(friend => friend.isGiven = 0);
            }

            if (IsPast(player.getFriendCountTimestamp))
                player.getFriendCount = 0;
            if (IsPast(player.addFriendCountTimestamp))
                player.addFriendCount = 0;

            if (IsPast(player.friendAskHelpTimestamp))
            {
                player.helpDay = 0;
                friends.ForEach(friend => friend.isAskedHelp = 0);
            }

            if (IsPast(player.robotUpdateTimestamp))
                friends.ForEach(friend => friend.robotIsUpdate = friend.robotisGiven = friend.robotisAskedHelp = 0);

            if (!isChanged)
                return;

            saves.SavePlayerData();
            saves.SaveUserFriendsData();

            bool IsPast(string? stamp)
            {
                bool isPast = Time.IsNewDay(stamp);
                isChanged |= isPast;
                return isPast;
            }
        }
    }
}
