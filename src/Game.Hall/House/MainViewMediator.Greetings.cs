using System.Collections;
using ClientDefine;
using Engine;
using KVX;
using Zodizi;
using static ZodiziHouseScene.MainViewMediator.ZodiziHousePopupOrder;

namespace ZodiziHouseScene;

// The popups that greet the player one after another when the house opens.
public sealed partial class MainViewMediator
{
    /// <summary>What a level has cost during which the game was closed, in words.</summary>
    private string returned = "";

    public IEnumerator OrderPopup()
    {
        yield return OrderPopup_AfterGameSettle();
        yield return OrderPopup_Guide();
        yield return OrderPopup_AfterGuide();
        view.DisableUIClick(false);
        stage = Stage.Open;
    }

    public IEnumerator OrderPopup_AfterGameSettle()
    {
        EnterPopupOrder[Settle_After_Dialog] = true;
        yield return UntilFree(Settle_Dialog);
        StartMatchTimer();
        GameRule.Task.UnlockLevelTask();
        CheckTaskRedDot3();
        yield return CoroutineConst.waitForEndOfFrame;
        CheckAchievementReach();
        yield return CoroutineConst.waitForEndOfFrame;
        yield return UntilClosed(mCheckTool.CheckNewZodizi());
        isDaySeen = true;
        Broadcast.Send(Definition.BroadcastMessage.MSG_KEY_ACHIEVEMENT_REACH_TIP);

        while (FollowUps.TakeDelivered() is { } offer)
        {
            var parcel = Popups.ShowBuySuccessGiftDialog();
            parcel.InitData(offer);
            yield return UntilClosed(parcel);
        }

        EnterPopupOrder[Settle_After_Dialog] = false;
    }

    public IEnumerator OrderPopup_Guide()
    {
        EnterPopupOrder[Guide] = true;
        yield return UntilFree(Settle_After_Dialog);
        EnterPopupOrder[Guide] = false;
    }

    public IEnumerator OrderPopup_AfterGuide()
    {
        yield return UntilFree(Guide);
        yield return UntilHelpIsTaken();
        yield return Wait.Until(() => User.sex >= 0 && BaseDialog.DialogCount == 0);

        int guideDay = GameRule.Common.Day.GetNextDay();
        if (FriendHelpThankList is [var thanks, ..])
        {
            guideDay = thanks.thankMsg.level + 1;
            yield return ThankAndOpenDay(thanks);
        }

        yield return Introduce();
        yield return Lead(end => GuideManager.ShowLevelTaskGuide(guideDay, end));
        yield return UntilClosed(HandOutDayGift());
        yield return UntilClosed(HandOutMissedTools());
        yield return UntilGainsAreSeen();
        if (GameRule.Friend.IsEnabled)
            yield return UntilClosed(mCheckTool.CheckRecommendFriends());

        yield return UntilClosed(PayHangup());
        CertificationTool.Check(CertificationTool.CheckPoint.Scene);
        if (!TellOfReturn() && !TellOfTools() && !TellOfTasks() && !TellOfFood())
            mWordTool?.RandomWord();
    }

    /// <summary>The keeper tells what has become of a level during which the game was closed.</summary>
    private bool TellOfReturn()
    {
        string words = returned;
        returned = "";
        return words.Length > 0 && mWordTool?.Say(words) == true;
    }

    /// <summary>The keeper tells where a new tool stands and what it is for. With several, the player finds out by trying.</summary>
    private bool TellOfTools()
    {
        string words = newTools is [var tool] ? tool
            : newTools.Count > 1 ? "新东西都摆在屋里了，点点看，都能用！"
            : "";
        newTools.Clear();
        return words.Length > 0 && mWordTool?.Say(words) == true;
    }

    /// <summary>The keeper hands over what the tasks of the day before have brought.</summary>
    private bool TellOfTasks() =>
        GameRule.Task.TakeLateRewards() is [_, ..] rewards && mWordTool?.Say(Review.TaskDialog.TellRewards(rewards)) == true;

    /// <summary>The keeper tells how much better the cats like the player for the food that they have eaten up.</summary>
    private bool TellOfFood()
    {
        int liking = likingOfFood;
        likingOfFood = 0;
        return liking > 0 && mWordTool?.Say($"猫粮吃得真香！猫咪们更喜欢你了，好感+{liking}。") == true;
    }

    public void CheckAchievementReach()
    {
        Broadcast.Send(Definition.BroadcastMessage.MSG_KEY_ACHIEVEMENT_REACH_TIP);
        GameRule.Task.CheckAchievementReach_NoCount(AchievementType.Game_Day);
        GameRule.Task.CheckAchievementReach_NoCount(AchievementType.Customer_Unlocked);
        GameRule.Task.CheckAchievementReach_NoCount(AchievementType.Story_Unlocked);
    }

    private IEnumerator UntilFree(ZodiziHousePopupOrder earlier)
    {
        yield return Wait.While(() => GameRule.Common.Day.IsInGame || EnterPopupOrder[earlier]);
        yield return UntilGainsAreSeen();
    }

    private static Wait? UntilClosed(BaseDialog? popup) => popup == null ? null : Wait.Until(() => popup.IsDestroyed);

    /// <summary>
    /// What the last popup has brought rises from the counters, where the next popup would hide it. Meanwhile the back key may have asked
    /// whether to quit, and the answer is awaited, too.
    /// </summary>
    private Wait UntilGainsAreSeen() => Wait.Until(() => BaseDialog.DialogCount == 0 && !view.ShowsGains);

    /// <summary>
    /// Shows the guide of the house on the first day, and that of the yard on a later one. After that the cats mind the shop.
    /// </summary>
    private IEnumerator Introduce()
    {
        if (Player.day_progress < ClientDefine.Constant.GUIDE_YARD_DAY)
        {
            yield return Lead(GuideManager.ShowBeginnerGuide);
            yield break;
        }

        int coins = Player.allIncome;
        if (Lead(GuideManager.ShowYardGuide3) is not { } guide)
            yield break;

        yield return guide;
        view.ShowCoinTipAnimation(Player.allIncome - coins, ShowGoldCoinNumber);
        CheckHangup();
        yield return UntilGainsAreSeen();
    }

    /// <summary>
    /// Starts a guide and waits for its end, with everything hidden that would cover it. Null when the guide has nothing to explain.
    /// </summary>
    private Wait? Lead(Func<Action, bool> guide)
    {
        bool isOver = false;
        if (!guide(End))
            return null;

        ShowOperateUI(false);
        return Wait.Until(() => isOver);

        void End()
        {
            isOver = true;
            ShowOperateUI(true);
        }
    }

    private BaseDialog? HandOutDayGift()
    {
        int kind = 0;
        string gift = Records.PlayerData!.currentDayWinResultGift.rewards;
        int oldCoins = Player.allIncome;
        int oldStars = Player.allStar;
        var popup = GameRule.ShopLevelDayGift.ShowWinResultGiftDialog(ref kind);

        // A tool that the player has already is given as money.
        if (kind == 1)
            NoteTool(gift);

        int coins = Player.allIncome - oldCoins;
        int stars = Player.allStar - oldStars;
        popup?.OnDismiss(() =>
        {
            if (coins > 0)
                view.ShowCoinTipAnimation(coins, ShowGoldCoinNumber);
            if (stars > 0)
                view.ShowStarTipAnimation(stars, ShowStarNumber);

            // A toy or a piece of furniture stands in the room at once.
            TakeStock();
        });
        return popup;
    }

    private BaseDialog? HandOutMissedTools()
    {
        string[] tools = GameRule.ShopLevelDayGift.GiveMissedTools();
        if (tools.Length == 0)
            return null;

        Array.ForEach(tools, NoteTool);
        var popup = Popups.ShowMasterGameGiftDialog();
        popup.InitData(tools, Review.GiftList.Toy);
        popup.OnDismiss(TakeStock);
        return popup;
    }

    private Review.HangUpDialog4? PayHangup()
    {
        long passed = CheckDataTool.GetHangupPassedTime();
        int hours = passed < 0 ? 0 : CheckDataTool.GetHangupPowerNumber(passed);
        if (hours < 1)
            return null;

        var popup = Popups.ShowHangUpDialog();
        popup.InitData(mHangupTimer!, hours);
        popup.OnDismiss(() =>
        {
            view.FlyHangupCoin(popup.AllCoin, () => Send(MSG_KEY_UPDATE_COIN));
            TakeHangupBack();
        });
        return popup;
    }
}
