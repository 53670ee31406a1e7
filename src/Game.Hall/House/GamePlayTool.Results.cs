/*
 * Settles the levels that aren't days of the shop. CheckGameData picks the coroutine for the kind
 * of level; it reads the level's state, waits a frame, reacts to a win or a loss, and ends in
 * Settle, which sets the cached gameover_state to 0 and saves it. The state has to be read before
 * that, because it is gone afterwards. For help, takeout and match, the win is booked and
 * forgotten without a yield in between, so the later Settle only repeats the clearing. Popups
 * carry on through their dismiss callbacks after the coroutine has ended.
 */
using System.Collections;
using ClientDefine;
using KVX;
using QVFW;
using Review;
using static ZodiziHouseScene.MainViewMediator;
using static ZodiziHouseScene.MainViewMediator.ZodiziHousePopupOrder;
using Day = GameRule.Common.Day;
using DayCache = Definition.Store.DayCache;
using GameState = ClientDefine.GameState;

namespace ZodiziHouseScene;

// What the house does when the player comes back from a level that isn't a day: the lesson of a drink, a challenge, a friend's day,
// takeout, an advanced lesson, or the match. Most lead back to the popup from which the level was started.
public sealed partial class GamePlayTool
{
    /// <summary>
    /// The upper limit of takeoutPopular. Once it is reached, further wins add no heat.
    /// </summary>
    private const int MostPopular = 800;
    private const float BeforeMark = 1;

    /// <summary>The kind of a gift of stars in the list of gifts: "69_10" is ten of them.</summary>
    private const int StarReward = 69;

    /// <summary>One of the master's boxes, as the list of gifts names it.</summary>
    private const string MasterBox = "-1_1";

    public IEnumerator CheckZodiziUnlockGameData()
    {
        var state = Day.CheckGameState_Zodizi();
        yield return CoroutineConst.waitForEndOfFrame;

        // A win returns to the list of drinks when its popup closes, and a failure returns there
        // at once. In other states the redirect is sent only if the last scene was the level, so
        // an ordinary start of the house opens nothing.
        if (state == GameState.Success)
            yield return CheckUnlockZodiziWinResult();
        else if (state == GameState.Failure || ComesFromLevel)
            Send(MSG_KEY_TASK_REDIRECT, TaskRedirectionType.ZodiziHose_LockZodizi);

        // Runs after the redirect. CheckPower itself does nothing unless the player comes from the
        // level scene with less power than a normal day costs.
        if (state == GameState.Failure)
            CheckPower();

        yield return Settle(Results.DayResult_Zodizi!, Results.SaveZodiziDayResult);
    }

    /// <summary>
    /// Pays nothing here: it shows the result, then sends the achievement tip and checks the count
    /// of unlocked drinks a frame after the popup was opened.
    /// </summary>
    public IEnumerator CheckUnlockZodiziWinResult()
    {
        var popup = Popups.ShowChallengWinResultDialog();
        popup.SetData(Results.DayResult_Zodizi!);
        popup.OnDismiss(() => Send(MSG_KEY_TASK_REDIRECT, TaskRedirectionType.ZodiziHose_LockZodizi));
        yield return CoroutineConst.waitForEndOfFrame;
        Broadcast.Send(Definition.BroadcastMessage.MSG_KEY_ACHIEVEMENT_REACH_TIP);
        GameRule.Task.CheckAchievementReach_NoCount(AchievementType.Zodizi_Unlocked_Number);
        yield return CoroutineConst.waitForEndOfFrame;
    }

    public IEnumerator CheckMasterChallengeGameData()
    {
        var state = Day.CheckGameState_Master();
        yield return CoroutineConst.waitForEndOfFrame;

        // The popups stay open while the house goes on with its setup.
        if (state is GameState.Success or GameState.SpecialFailure)
            View.Run(CheckMasterZodiziWinResult(state == GameState.Success));

        yield return Settle(Results.DayResult_Master!, Results.SaveMasterDayResult);
    }

    /// <summary>Shows the judges' comments, and then the ladder on which the player has climbed.</summary>
    public IEnumerator CheckMasterZodiziWinResult(bool isPassed)
    {
        if (!Day.IsInGame)
            yield break;

        // Stays true while the comments and the ladder are open, and goes back to false when the
        // ladder is dismissed. A new way out between the two has to reset it as well.
        mMediator.EnterPopupOrder[Settle_Dialog] = true;
        bool isNewGrade = isPassed && GameRule.MasterChallenge.IsMasterGradeUpgrade();
        // A new grade gives the master's box instead of the usual reward, a plain pass gives the
        // comma-separated list, and a special failure leaves this null.
        string[]? rewards = null;
        if (isNewGrade)
            rewards = [MasterBox];
        else if (isPassed)
            rewards = ThisFunction.SplitComma(GameRule.MasterChallenge.GetOriginalMasterChallengeReward(beforeChange: true));

        var popup = Popups.ShowMasterGameDialog();
        popup.SetData(Results.DayResult_Master!, rewards, isNewGrade);
        popup.SetOnMasterWinClose(() => ShowLadder(isPassed));
        yield return CoroutineConst.waitForEndOfFrame;
    }

    private void ShowLadder(bool hasClimbed)
    {
        var ladder = Popups.ShowMasterChallengeDialog();
        ladder.nutShowType = hasClimbed ? MasterChallengeDialog.NutShowType.Master_Front : MasterChallengeDialog.NutShowType.AllNormal;
        // The mark moves only after a pass, once the switch animation has ended and the pause is
        // over. Without a pass there is no callback, and the ladder is shown as it stands.
        LoadingSwitchManager3.Instance.GameScene_AnimSwitchUI_Master_End(hasClimbed
            ? () => ladder.After(BeforeMark, ladder.ShowLevelItem_Behind)
            : null);
        ladder.OnDismiss(() => mMediator.EnterPopupOrder[Settle_Dialog] = false);
    }

    public IEnumerator CheckFriendHelpGameData()
    {
        yield return CoroutineConst.waitForEndOfFrame;
        if (GameRule.Friend.IsEnabled)
            Server.ApplyHelpSuccessRecord();

        var state = Day.CheckGameState_Help();
        yield return CoroutineConst.waitForEndOfFrame;
        if (state == GameState.Success)
            yield return GiveAndShow(CheckFriendHelpWinResult(Results.DayResult_Help!));

        yield return Settle(Results.DayResult_Help!, Results.SaveHelpDayResult);
    }

    /// <summary>Gives the rewards of a level that was started from the house, and shows what the player has now.</summary>
    private IEnumerator GiveAndShow(IEnumerator rewards)
    {
        // The argument is an iterator, so calling it has run none of its code yet. If the level
        // wasn't started from the house, it is never enumerated and gives nothing.
        if (Day.IsInGame)
            yield return rewards;

        // Coins and stars are left out, because the win popups send those updates when they are
        // dismissed.
        UpdateUIValue(updateCoinAndStar: false);
        yield return CoroutineConst.waitForEndOfFrame;
    }

    public IEnumerator CheckFriendHelpWinResult(DayCache result)
    {
        ClientDefineFunction.AddCoin(Player, result.dayIncome, autosave: false);
        ClientDefineFunction.Save(Player);
        GameRule.Task.MakeStatistics(ClientDefine.AchievementType.Count_Help_Success, 1);
        // Has to stay in the same tick as the payment above. A yield between them would let a
        // closed game pay the same help twice.
        Forget(result, Results.SaveHelpDayResult);
        yield return CoroutineConst.waitForEndOfFrame;

        int coins = result.dayIncome;
        var popup = Popups.ShowHelpWinResultDialog();
        popup.SetData(result);
        popup.OnDismiss(() => View.ShowCoinTipAnimation(coins, () => Send(MSG_KEY_UPDATE_COIN)));
    }

    public IEnumerator CheckTakeoutGameData()
    {
        var state = Day.CheckGameState_Takeout();
        yield return CoroutineConst.waitForEndOfFrame;

        // Both ways end at the takeout dialog: after a win it opens when the result popup closes,
        // otherwise at once, provided the player comes from a level.
        if (state == GameState.Success)
            yield return GiveAndShow(CheckTakeoutWinResult(Results.DayResult_Takeout!));
        else if (ComesFromLevel)
            Popups.ShowTakeoutDialog();

        yield return Settle(Results.DayResult_Takeout!, Results.SaveTakeoutResult);
    }

    public IEnumerator CheckTakeoutWinResult(DayCache result)
    {
        // Read before the heat is added, so the popup learns whether the limit was reached before
        // this win. With 790 and a heat of 25 the value becomes 800 and this is false; at the next
        // win it is true.
        bool wasPopular = Player.takeoutPopular >= MostPopular;
        ClientDefineFunction.AddCoin(Player, result.dayIncome, autosave: false);
        if (!wasPopular)
            Player.takeoutPopular = Math.Clamp(Player.takeoutPopular + result.takeoutWinResultData.heat, 0, MostPopular);

        ClientDefineFunction.Save(Player);
        Forget(result, Results.SaveTakeoutResult);
        yield return CoroutineConst.waitForEndOfFrame;

        var popup = Popups.ShowTakeoutWinResultDialog();
        popup.SetData(result, wasPopular);
        popup.OnDismiss(() =>
        {
            Send(MSG_KEY_UPDATE_COIN);
            Popups.ShowTakeoutDialog();
        });
    }

    public IEnumerator CheckAdvancedGameData()
    {
        var state = Day.CheckGameState_Advanced();
        yield return CoroutineConst.waitForEndOfFrame;

        if (state == GameState.Success)
            yield return GiveAndShow(CheckAdvancedWinResult(Results.DayResult_Advanced!));
        else if (ComesFromLevel)
            ShowLessons();

        yield return Settle(Results.DayResult_Advanced!, Results.SaveAdvancedDayResult);
    }

    /// <summary>Gives the reward of a lesson, only when it is passed for the first time.</summary>
    public IEnumerator CheckAdvancedWinResult(DayCache result)
    {
        string lesson = $"{result.day}";
        // The list of passed lessons guards the reward, so this method needs no Forget of its own.
        // The lesson is added in the same tick as the stars.
        if (Player.bag.ownedZodiziAdvanced.Contains(lesson))
        {
            ShowLessons();
            yield break;
        }

        // A map level without a property gives 0 stars, yet the lesson is still noted as passed.
        int stars = ResourceManager.GetZodiziAdvancePropertyByMapLevel(result.day)?.rewardStar ?? 0;
        ClientDefineFunction.AddStar(Player, stars, autosave: false);
        Player.bag.ownedZodiziAdvanced.Add(lesson);
        ClientDefineFunction.Save(Player);
        yield return CoroutineConst.waitForEndOfFrame;

        var popup = Popups.ShowMasterGameGiftDialog();
        // Built as kind and number: 5 stars become "69_5".
        popup.InitData([$"{StarReward}_{stars}"], GiftList.Lesson);
        popup.OnDismiss(() =>
        {
            Send(MSG_KEY_UPDATE_STAR);
            ShowLessons();
        });
    }

    private static void ShowLessons() => Send(MSG_KEY_TASK_REDIRECT, TaskRedirectionType.ZodiziHose_AdvancedTeach);

    public IEnumerator CheckMatchGameData()
    {
        var state = Day.CheckGameState_Match();
        yield return CoroutineConst.waitForEndOfFrame;

        if (state == GameState.Success)
            yield return GiveAndShow(CheckMatchWinResult(Results.DayResult_Match!));
        else if (ComesFromLevel)
        {
            // Only a failure without power for a day leads to the match's power redirection. Other
            // returns from a level without a win lead to the match itself.
            Send(MSG_KEY_TASK_REDIRECT, state == GameState.Failure && !HasPowerForDay
                ? TaskRedirectionType.ZodiziHose_Match_Power : TaskRedirectionType.ZodiziHose_Match);
        }

        yield return Settle(Results.DayResult_Match!, Results.SaveMatchDayResult);
    }

    /// <summary>Shows the score. Levels that were won in older versions of the game haven't handed it in yet.</summary>
    public IEnumerator CheckMatchWinResult(DayCache result)
    {
        // Kept before the result is forgotten, as a cleared result isn't taken for a win again.
        // Without a saved visit the cats are passed as "".
        if (result.gameMatchWinResultData is { } won)
            MatchRoom.KeepScore(won, Results.DayVisit_Match?.barCats ?? "");

        Forget(result, Results.SaveMatchDayResult);
        yield return CoroutineConst.waitForEndOfFrame;
        Send(MSG_KEY_TASK_REDIRECT, TaskRedirectionType.ZodiziHose_Match_Success);
    }
}
