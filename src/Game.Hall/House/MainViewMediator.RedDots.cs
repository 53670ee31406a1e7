using ClientDefine;

namespace ZodiziHouseScene;

// The red dots, which mark the buttons behind which something is new.
public sealed partial class MainViewMediator
{
    public void CheckRedDot3()
    {
        CheckShopRedDot3();
        if (GameRule.Friend.IsEnabled)
        {
            CheckFriendRedDot3();
            Server.RequestNewFriendMessage(() =>
            {
                if (!view.IsDestroyed)
                    CheckFriendRedDot3();
            });
        }

        CheckTaskRedDot3();
        CheckPullPanelRedDot3();
        CheckVIPRedDot3();
        CheckSpecialShopDot3();
    }

    public bool CheckShopRedDot3() => Show(view.ShowShopRedDot, Player.bag.ownedZodizi.Exists(drink => drink.isReddot));

    public bool CheckFriendRedDot3() =>
        Show(view.ShowFriendRedDot, Records.UserFriends is { hasNewFriend: true } or { hasNewMessage: true });

    public bool CheckTaskRedDot3()
    {
        GameRule.Task.CheckDailyTask();
        bool isDaily = Records.Task!.dailyReddot;
        GameRule.Task.CheckLevelTask();
        return Show(view.ShowTaskRedDot, isDaily || Records.Task.levelReddot);
    }

    public bool CheckAchievementRedDot3() => Show(view.ShowAchievementRedDot,
        GameRule.Task.CheckAchievement().Any(next => !next.isAllComplete && next.currentNum >= next.needNum));

    public bool CheckCustomerRedDot3() => Show(view.ShowCustomerRedDot, Records.ChapterData!.triggeredRoles.Exists(role => role.isNew));

    public bool CheckEmailRedDot3() => Show(view.ShowEmailRedDot, Records.SystemMessage!.emailReddot.Count > 0);

    /// <summary>Lights the diary when there are pages that the player could read, but hasn't got yet.</summary>
    public bool CheckDiaryRedDot3() =>
        Show(view.ShowDiaryRedDot, Review.CatTalk.HasTranslator && GameRule.CatDiary.CheckCondition(-1).Count > 0);

    public bool CheckKeepsakesRedDot3() => Show(view.ShowKeepsakesRedDot, CollectionRewardTool.HasRewardToTake);

    public void CheckPullPanelRedDot3() => CheckPulledPanel();

    private bool CheckPulledPanel()
    {
        bool hasNews = CheckAchievementRedDot3() | CheckCustomerRedDot3() | CheckEmailRedDot3()
            | CheckDiaryRedDot3() | CheckKeepsakesRedDot3();
        view.ShowPullPanelRedDot(hasNews);
        return hasNews;
    }

    // For popups that were opened from the panel: whoever goes through what is new finds it open until nothing is left.
    private void ReturnToPulledPanel()
    {
        if (CheckPulledPanel())
            view.PullButtonTool(true);
    }

    public void CheckVIPRedDot3()
    {
        if (User.userType != UserType.normal)
            BeginDay(Player.vipDailyPowerTimestamp, () => Player.vipDailyPower = 0);

        view.ShowVIPCardRedDot(User.userType != UserType.normal && Player.vipDailyPower == 0);
    }

    public void CheckSpecialShopDot3()
    {
        BeginDay(Player.specailShopTimestamp, () => Player.specailShop = 0);
        view.ShowSpecailShopRedDot(Player.specailShop == 0);
    }

    public void ClearShopRedDot3()
    {
        var fresh = Player.bag.ownedZodizi.FindAll(drink => drink.isReddot);
        fresh.ForEach(drink => drink.isReddot = false);
        if (fresh.Count > 0)
            ClientDefineFunction.Save(Player.bag);

        view.ShowShopRedDot(false);
    }

    public void ClearTaskRedDot3()
    {
        Records.Task!.dailyReddot = false;
        Records.Task.levelReddot = false;
        Records.SaveTaskData();
        view.ShowTaskRedDot(false);
    }

    public void ClearEmailRedDot3()
    {
        Records.SystemMessage!.emailReddot.Clear();
        Records.SaveSystemMessageData();
        view.ShowEmailRedDot(false);
    }

    private static bool Show(Action<bool> dot, bool isOn)
    {
        dot(isOn);
        return isOn;
    }
}
