/*
 * Decides whether friends are open to the player, and resets the daily friend counters. Each
 * counter has its own time stamp, so one may start anew while the others keep their values. The
 * player's and the friends' saves are written together, once at the end, if any stamp was of an
 * earlier day.
 */
using KVX;
using Clock = KVX.Rule.Time;

public static partial class GameRule
{
    public static partial class Friend
    {
        /// <summary>
        /// Without player data the comparison with null is false, so friends stay closed.
        /// </summary>
        public static bool IsEnabled => ResourceManager.Instance.PlayerData?.day_progress >= ClientDefine.Constant.FRIEND_ENABLE_DAY;

        /// <summary>Forgets what was given, taken and asked on earlier days. The stamps stay; counting sets them.</summary>
        public static void CheckFriendEveryTimestamp()
        {
            var saves = ResourceManager.Instance;
            var (player, friends) = (saves.PlayerData!, saves.UserFriends!.friends);
            bool isChanged = false;
            if (IsPast(player.giveFriendCountTimestamp))
            {
                player.giveFriendCount = 0;
                // The marks on the friends belong to the player's counter and must be reset with
                // it.
                friends.ForEach(friend => friend.isGiven = 0);
            }
            if (IsPast(player.getFriendCountTimestamp)) player.getFriendCount = 0;
            if (IsPast(player.addFriendCountTimestamp)) player.addFriendCount = 0;
            if (IsPast(player.friendAskHelpTimestamp))
            {
                player.helpDay = 0;
                friends.ForEach(friend => friend.isAskedHelp = 0);
            }
            if (IsPast(player.robotUpdateTimestamp))
            {
                friends.ForEach(friend => friend.robotIsUpdate = friend.robotisGiven = friend.robotisAskedHelp = 0);
            }
            // With no stamp of an earlier day nothing was changed, and both writes are spared.
            if (!isChanged) return;
            saves.SavePlayerData();
            saves.SaveUserFriendsData();

            bool IsPast(string? stamp)
            {
                bool isPast = Clock.IsNewDay(stamp);
                // Besides answering, each call notes that a save is needed. The |= keeps an
                // earlier true when a later stamp is still of today.
                isChanged |= isPast;
                return isPast;
            }
        }
    }
}
