using System.Collections;
using ClientDefine;
using Engine;
using KVX;
using Review;
using Zodizi;
using static ZodiziHouseScene.MainViewMediator.ZodiziHousePopupOrder;

namespace ZodiziHouseScene;

/// <summary>
/// Greets the player when the house opens: popups tell one after another what the last level has brought, who has helped, what is new and
/// what there is to take. At last the keeper says something.
/// </summary>
internal sealed class Greetings(MainViewMediator house)
{
    /// <summary>What the keeper says of the tools that were just given.</summary>
    private readonly List<string> newTools = [];

    /// <summary>Whether the news of the last level and of the shop's new one, if there were any, have been closed.</summary>
    public bool AreNewsSeen { get; private set; }

    private static ClientDefine.Store.Player Player => ResourceManager.Instance.PlayerData!;

    private static DialogManager Popups => DialogManager.Instance;

    private MainView View => house.view;

    private ShopAssistantWordTool Keeper => house.Keeper;

    /// <summary>The first step: what the last level has brought, new drinks, and parcels that were bought.</summary>
    public IEnumerator TellNews()
    {
        house.EnterPopupOrder[Settle_After_Dialog] = true;
        yield return UntilFree(Settle_Dialog);
        house.StartMatchTimer();
        GameRule.Task.UnlockLevelTask();
        house.CheckTaskRedDot3();
        yield return CoroutineConst.waitForEndOfFrame;
        house.CheckAchievementReach();
        yield return CoroutineConst.waitForEndOfFrame;
        yield return UntilClosed(house.CheckTool.CheckNewZodizi());
        AreNewsSeen = true;
        Broadcast.Send(Definition.BroadcastMessage.MSG_KEY_ACHIEVEMENT_REACH_TIP);

        while (FollowUps.TakeDelivered() is { } offer)
        {
            var parcel = Popups.ShowBuySuccessGiftDialog();
            parcel.InitData(offer);
            yield return UntilClosed(parcel);
        }

        house.EnterPopupOrder[Settle_After_Dialog] = false;
    }

    /// <summary>The second step has no popups of its own: the guides of the last one begin when it is over.</summary>
    public IEnumerator AwaitNews()
    {
        house.EnterPopupOrder[Guide] = true;
        yield return UntilFree(Settle_After_Dialog);
        house.EnterPopupOrder[Guide] = false;
    }

    /// <summary>The last step: friends' help, guides, gifts and pay. A new player has to choose a keeper first.</summary>
    public IEnumerator GuideAndGive()
    {
        yield return UntilFree(Guide);
        yield return UntilHelpIsTaken();
        yield return Wait.Until(() => MainViewMediator.HasKeeper && BaseDialog.DialogCount == 0);

        int guideDay = GameRule.Common.Day.GetNextDay();
        if (house.FriendHelpThankList is [var thanks, ..])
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
            yield return UntilClosed(house.CheckTool.CheckRecommendFriends());

        yield return UntilClosed(house.ShopCat.Pay());
        CertificationTool.Check(CertificationTool.CheckPoint.Scene);
        LetKeeperSpeak();
    }

    private IEnumerator UntilFree(MainViewMediator.ZodiziHousePopupOrder earlier)
    {
        yield return Wait.While(() => GameRule.Common.Day.IsInGame || house.EnterPopupOrder[earlier]);
        yield return UntilGainsAreSeen();
    }

    private static Wait? UntilClosed(BaseDialog? popup) => popup == null ? null : Wait.Until(() => popup.IsDestroyed);

    /// <summary>
    /// What the last popup has brought rises from the counters, where the next popup would hide it. Meanwhile the back key may have asked
    /// whether to quit, and the answer is awaited, too.
    /// </summary>
    private Wait UntilGainsAreSeen() => Wait.Until(() => BaseDialog.DialogCount == 0 && !View.ShowsGains);

    /// <summary>Nothing that goes wrong with the help keeps the house closed.</summary>
    private Wait UntilHelpIsTaken() => NetRequest.UntilHeard(() => !house.EnterPopupOrder[Single_FriendHelp]);

    /// <summary>Thanks a friend, and opens all that comes with the day to which the help has brought the player.</summary>
    private IEnumerator ThankAndOpenDay(Definition.Store.FriendHelpThank thanks)
    {
        yield return UntilClosed(ThankFriend(thanks));
        house.Levels.CheckShopLevel();
        house.CheckFunctionOpenState();
        GameRule.Task.UnlockLevelTask();
        MailController.DeliverDueEmails();
        house.CheckRedDot3();
        yield return UntilGainsAreSeen();
        yield return UntilClosed(house.CheckTool.CheckNewZodizi());
    }

    /// <summary>Thanks a friend for their help. Its rewards were given when the house learned of it.</summary>
    private HelpThankDialog ThankFriend(Definition.Store.FriendHelpThank thanks)
    {
        house.FriendHelpThankList.Remove(thanks);
        var popup = Popups.ShowHelpThankDialog();
        popup.InitData(thanks);
        popup.OnDismiss(() => View.ShowStarTipAnimation(FriendHelp.Stars, house.ShowStarNumber));
        return popup;
    }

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
        View.ShowCoinTipAnimation(Player.allIncome - coins, house.ShowGoldCoinNumber);
        house.CheckHangup();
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

        house.ShowOperateUI(false);
        return Wait.Until(() => isOver);

        void End()
        {
            isOver = true;
            house.ShowOperateUI(true);
        }
    }

    private BaseDialog? HandOutDayGift()
    {
        int kind = 0;
        string gift = Player.currentDayWinResultGift.rewards;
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
                View.ShowCoinTipAnimation(coins, house.ShowGoldCoinNumber);
            if (stars > 0)
                View.ShowStarTipAnimation(stars, house.ShowStarNumber);

            // A toy or a piece of furniture stands in the room at once.
            house.TakeStock();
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
        popup.InitData(tools, GiftList.Toy);
        popup.OnDismiss(house.TakeStock);
        return popup;
    }

    /// <param name="gift">The kind of a gift and its id, divided by "_".</param>
    private void NoteTool(string gift)
    {
        string words = (ShopDayGiftType)QVFW.Cell.NumberAt(ThisFunction.SplitTrim(gift, '_'), 0) switch
        {
            ShopDayGiftType.Pan => "小奶锅放在柜台上了，点一下，给猫咪做顿饭吧！",
            ShopDayGiftType.PlantBox => "种植箱摆在窗台上了，点一下，种点什么吧！",
            ShopDayGiftType.Fishrod => "鱼竿挂在柜台下面了，点一下，就能去钓鱼！",
            ShopDayGiftType.Translator => "有了翻译机，猫咪喊“喵？”的时候点一下，就听得懂啦！",
            _ => "",
        };
        if (words.Length > 0)
            newTools.Add(words);
    }

    /// <summary>The keeper tells only one thing, and by chance nothing when there is no news.</summary>
    private void LetKeeperSpeak()
    {
        if (!TellOfTools())
            Keeper.RandomWord();
    }

    /// <summary>The keeper tells where a new tool stands and what it is for. With several, the player finds out by trying.</summary>
    private bool TellOfTools()
    {
        string words = newTools is [var tool] ? tool
            : newTools.Count > 1 ? "新东西都摆在屋里了，点点看，都能用！"
            : "";
        newTools.Clear();
        return words.Length > 0 && Keeper.Say(words);
    }
}
