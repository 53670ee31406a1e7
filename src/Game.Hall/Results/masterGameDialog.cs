/*
 * Plays the result of a challenge as a timed sequence and then leads on to the gifts. SetData
 * starts the coroutine YieldSetView, which adds a row for each judge, counts up the score and ends
 * in Stamp, where the close button is switched on. Leave then runs the closing callback, at once
 * or after the gift dialog. The waits should be set before SetData, as the coroutine reads them
 * while it runs.
 */
using System.Collections;
using Engine;
using KVX;
using QVFW;
using static Definition.Store;

namespace Review;

/// <summary>The result of a master challenge. The judges speak one after another; then the score and the stamp appear.</summary>
public sealed class masterGameDialog : Zodizi.BaseDialog
{
    private const int PointsATick = 2, MostTicks = 300;

    private CallOnMasterWinClose? closed;

    public delegate void CallOnMasterWinClose();

    /// <summary>The seconds before the first judge speaks.</summary>
    public float waitTime { get; set; } = 1;

    /// <summary>The seconds for which each judge speaks.</summary>
    public float itemTime { get; set; } = 1.2f;

    /// <param name="gifts">Null when the challenge wasn't passed.</param>
    public void SetData(DayCache pDayCache, string[]? gifts, bool isUpGrade)
    {
        Object.Write("title/passScore", pDayCache.masterWinResults.passScore);
        Object.Need<Button>("btn_close").AddClickMethod(() => Leave(gifts, isUpGrade), system: false, SoundAudioEnum.Dialog_CloseSound);
        // Passing is judged by gifts not being null, so an empty array still counts as passed.
        Run(YieldSetView(pDayCache.masterWinResults, isPassed: gifts != null));
    }

    /// <summary>Sets what runs when the player has seen the result and its rewards.</summary>
    public void SetOnMasterWinClose(CallOnMasterWinClose callback) => closed = callback;

    /// <summary>
    /// Gifts and callback hang on Leave, so the dialog has to be left by its own button.
    /// </summary>
    protected override void OnDialogAwake() => DisableEsc();

    private IEnumerator YieldSetView(MasterWinResultData result, bool isPassed)
    {
        var judges = Object.Need<RowsView>("ScrollView");
        // Starts with no rows and sets how a row is filled; each Refresh below then lets one more
        // judge appear.
        judges.Show(0, row => row.Get<masterGameItemDialog>()!.InitData(result.customerList[row.Index]));
        yield return Wait.Seconds(waitTime);

        for (int index = 0; index < result.customerList.Count; index++)
        {
            judges.Refresh(index + 1);
            judges.ScrollToEnd(atOnce: false);
            judges.RowAt(index)?.Object.Need("Image").ScaleTo(1, 0.4f).From(3).Ease(Ease.OutExpo);
            yield return Wait.Seconds(itemTime);
        }

        int last = Cell.Number(result.finalScore);
        // A score of 90 rises by 2 and takes 46 frames; 1500 rises by 5 and takes 301. The
        // division rounds down, so 899 still rises by 2 and takes 450.
        int step = Math.Max(PointsATick, last / MostTicks);
        for (long score = 0; score <= last; score += step)
        {
            Object.Write("warning/finelScore", $"{score}");
            yield return null;
        }

        // The loop can end below the score, as 95 in steps of 2 ends at 94, so the exact text is
        // written last.
        Object.Write("warning/finelScore", result.finalScore);
        Stamp(isPassed);
    }

    private void Stamp(bool isPassed)
    {
        // The verdict names both the sprite and the child of the icon, so the two names have to
        // match.
        string verdict = isPassed ? "pass" : "unpass";
        var stamp = Object.Draw("warning/icon", Function.Vantor.LoadSprite("Sprites/MasterWinResult/passImg/" + verdict));
        stamp.ActiveSelf = stamp.Need(verdict).ActiveSelf = Object.Need("btn_close").ActiveSelf = true;
    }

    private void Leave(string[]? gifts, bool isUpGrade)
    {
        Dismiss();
        if (gifts == null)
        {
            closed?.Invoke();
            return;
        }

        var rewards = DialogManager.Instance.ShowMasterGameGiftDialog();
        rewards.InitData(gifts, isUpGrade ? GiftList.NewGrade : GiftList.Challenge);
        // The callback is read when the gift dialog closes, so one that is set later still runs.
        rewards.SetOnMasterWinClose(() => closed?.Invoke());
    }
}

/// <summary>One judge's comment and mark.</summary>
public sealed class masterGameItemDialog : Component
{
    public void InitData(MasterCustomerData judge)
    {
        // The mark made from the score is the name of the sprite shown on the row.
        string mark = GameRule.MasterChallenge.GetMasterScoreGrade(judge.score);
        Object.Draw("headPanel/head", ResourceManager.GameStore.LoadCustomerRoleHead(judge.customerId));
        Object.Write("messagePanel/Text", judge.word);
        Object.Draw("Image", Function.Vantor.LoadSprite("Sprites/MasterWinResult/scoreImg/" + mark));
    }
}
