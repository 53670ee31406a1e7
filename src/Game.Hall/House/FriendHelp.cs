using KVX;
using static ZodiziHouseScene.MainViewMediator.ZodiziHousePopupOrder;
using Thanks = Definition.Store.FriendHelpThank;

namespace ZodiziHouseScene;

/// <summary>
/// Days that a friend, or a robot among the friends, has passed for the player. The rewards are given as soon as the house learns of the
/// help. The house thanks the friend later, when it has no other popup to show.
/// </summary>
internal sealed class FriendHelp(MainViewMediator house)
{
    /// <summary>The stars that the player gets when a friend has helped.</summary>
    public const int Stars = 10;

    /// <summary>A robot's help with the day that the player has just played. The player may have won that day alone meanwhile.</summary>
    private ClientDefine.Store.FriendMessage? robotHelp;

    private static ResqusetTool Server => ResqusetTool.Instance;
    private static ResourceManager Records => ResourceManager.Instance;

    private static ClientDefine.Store.Player Player => Records.PlayerData!;

    private static ClientDefine.Store.UserFriends Friends => Records.UserFriends!;

    /// <summary>Finds a robot that has helped with the present day. To be called before a won level brings the next day.</summary>
    public void NoteRobot() => robotHelp = FriendRobot.Instance.PerformRobotMessage3(onlyLooks: true).FirstOrDefault();

    /// <summary>Asks the server who has helped, and takes the help.</summary>
    public void Fetch()
    {
        Server.ApplyHelpSuccessRecord();
        house.EnterPopupOrder[Single_FriendHelp] = true;
        Server.RequestHelpResult(Take);
    }

    /// <summary>Takes the help that the server tells of, or that of a robot. Whatever the answer, the house has to open.</summary>
    private void Take(Thanks? thanks)
    {
        // Once it was thanked for, the server doesn't tell of the help again, also when its answer was lost.
        thanks ??= Friends.askedThanks;
        if (thanks is { thankMsg.friendId.Length: > 0 })
        {
            NoteThanks(thanks);
            Server.RequestHelpThanksEnd(isTold => End(isTold ? thanks : null));
        }
        else if (robotHelp is { } help)
        {
            Server.RequestHelpThanksEndOfRobot(isTold => End(isTold ? ThanksToRobot(help) : null));
        }
        else
            End(null);
    }

    /// <param name="told">The help that the server has settled. Null when there was none, or when the server wasn't reached.</param>
    private void End(Thanks? told)
    {
        if (told != null)
        {
            NoteThanks(null);
            Reward(told.thankMsg.level);
            MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_CHAPTER_PROGRESS);
            house.FriendHelpThankList.Add(told);
        }

        house.EnterPopupOrder[Single_FriendHelp] = false;
    }

    private static void NoteThanks(Thanks? thanks)
    {
        Friends.askedThanks = thanks;
        Records.SaveUserFriendsData();
    }

    /// <summary>Gives the rewards for a friend's help. When the player has won that day alone meanwhile, these are only stars.</summary>
    private void Reward(int helpedDay)
    {
        ClientDefineFunction.AddStar(Player, Stars, autosave: false);
        GameRule.Task.MakeStatistics(ClientDefine.AchievementType.Count_AskHelp_Success, 1);

        if (helpedDay == Player.day_progress)
        {
            Player.day_progress++;
            GameRule.ShopLevelDayGift.SetShopDayGift(Player.day_progress);
            GamePlayTool.PlanDay();
            house.view.ShowBusinessContinue(GamePlayTool.IsDayLeftOpen);
        }

        ClientDefineFunction.Save(Player);

        // Others who were asked for that day needn't help any more, or each of them would bring the stars again.
        Server.ApplyFriendHelpSelfPassed();
    }

    private static Thanks? ThanksToRobot(ClientDefine.Store.FriendMessage help)
    {
        // Other robots needn't help with this day any more.
        FriendRobot.Instance.PerformRobotMessage3(onlyLooks: false);
        return Util.GetListDataById(help.friendId, Friends.friends) is { } friend
            ? new() { thankMsg = new() { friendId = help.friendId, timestamp = help.timestamp, level = help.level }, friend = friend }
            : null;
    }
}
