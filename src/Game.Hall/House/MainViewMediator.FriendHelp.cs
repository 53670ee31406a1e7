using System.Collections;
using Engine;
using KVX;
using static ZodiziHouseScene.MainViewMediator.ZodiziHousePopupOrder;

namespace ZodiziHouseScene;

// What the house shows when a friend has passed a day for the player.
public sealed partial class MainViewMediator
{
    private void LookForHelp() => mGamePlayTool.Help.LookAgain(() =>
    {
        if (!IsAtRest)
            return false;

        // The day is about to change, so none may be begun.
        view.DisableUIClick(true);
        EnterPopupOrder[Single_FriendHelp] = true;
        view.Run(WelcomeHelp());
        return true;
    });

    /// <summary>Nothing that goes wrong with the help keeps the house closed.</summary>
    private Wait UntilHelpIsTaken() => NetRequest.UntilHeard(() => !EnterPopupOrder[Single_FriendHelp]);

    private IEnumerator WelcomeHelp()
    {
        yield return UntilHelpIsTaken();
        if (FriendHelpThankList is [var thanks, ..])
        {
            yield return ThankAndOpenDay(thanks);
            yield return Lead(end => GuideManager.ShowLevelTaskGuide(thanks.thankMsg.level + 1, end));
            yield return UntilClosed(HandOutDayGift());
        }

        view.DisableUIClick(false);
    }

    /// <summary>Thanks a friend, and opens all that comes with the day to which the help has brought the player.</summary>
    private IEnumerator ThankAndOpenDay(Definition.Store.FriendHelpThank thanks)
    {
        yield return UntilClosed(ThankFriend(thanks));
        mGamePlayTool.CheckShopLevel();
        CheckFunctionOpenState();
        GameRule.Task.UnlockLevelTask();
        Review.MailController.DeliverDueEmails();
        CheckRedDot3();
        yield return UntilGainsAreSeen();
        yield return UntilClosed(mCheckTool.CheckNewZodizi());
    }

    /// <summary>Thanks a friend for their help. Its rewards were given when the house learned of it.</summary>
    private Review.HelpThankDialog ThankFriend(Definition.Store.FriendHelpThank thanks)
    {
        FriendHelpThankList.Remove(thanks);
        var popup = Popups.ShowHelpThankDialog();
        popup.InitData(thanks);
        popup.OnDismiss(() => view.ShowStarTipAnimation(FriendHelp.Stars, () => Send(MSG_KEY_UPDATE_STAR)));
        return popup;
    }
}
