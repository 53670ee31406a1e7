/*
 * Holds the confirm button back while a countdown of five seconds runs, then asks once more and
 * sends the request to cancel the account. The data on the device is erased only after the server
 * has agreed; on any failure the waiting window closes, a message appears and the saves stay as
 * they were. The timer belongs to the mediator and is stopped when the dialog goes.
 */
using Engine;
using Gloabal;
using KVX;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>Cancels the account, after a pause for reading what that means.</summary>
public sealed class LogoutUI : BaseDialog<LogoutUIMediator>
{
    /// <summary>
    /// Confirms the cancelling; ShowTime enables it when the countdown is over.
    /// </summary>
    public Button button1 { get; set; } = null!;

    public Text time { get; set; } = null!;

    public Button button2 { get; set; } = null!;

    public Button closeButton { get; set; } = null!;
}

public sealed class LogoutUIMediator : BaseDialogMediator<LogoutUI>
{
    private const int ReadingSeconds = 5;

    /// <summary>
    /// Deleted by name in EraseAndQuit, in addition to what Record_RemoveAll removes.
    /// </summary>
    private static readonly string[] Backups = ["/log5d.log", "/log5g.log", "/log7d.log", "/log7g.log", "/log7z.log"];

    public TimerTool timer { get; } = new();

    public override void OnRegister()
    {
        base.OnRegister();
        view.AddClickEvent(view.closeButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(view.button2, Dismiss);
        view.AddClickEvent(view.button1, () => AccountMessages.Ask("注销后游戏将自动退出", Release));
        // Set before the start, so that the first tick already finds its handler.
        timer.OnTick(ShowTime);
        timer.StartTimer(ReadingSeconds, thisUpdate: true);
    }

    public override void OnRemove()
    {
        // Stopped before the view is given up, as a later tick would write to its text and button.
        timer.StopTimer();
        base.OnRemove();
    }

    /// <summary>Time in the background is subtracted at once, so the count may pass over 0.</summary>
    private void ShowTime(int seconds)
    {
        // Tests for 0 or less, not for 0 alone: a count that jumps from 3 to -20 must still free
        // the button.
        bool isOver = seconds <= 0;
        (view.time.Text, view.time.Object.ActiveSelf, view.button1.Interactive) = ($"{seconds}s", !isOver, isOver);
        view.EnableClickEvent(view.button1, isOver);
        if (isOver) timer.StopTimer();
    }

    private static void Release()
    {
        // Checked before the waiting window opens, so this way out has nothing to close.
        if (!SysConfig.NetOn)
        {
            ResqusetTool.PopupUnsteadyMessage(ResqusetTool.UnsteadyWindow.Tip);
            return;
        }
        AccountMessages.ShowWaiting();
        HttpManager.Instance.Request_UserRelieve(ProxyCollection.userProxy.data!.userId, reply =>
        {
            // "OK" and "1" both mean success. Any other value, or a reply without STE, keeps the
            // account's data.
            if (JsonText.ReadTree(reply)?["STE"]?.AsText() is "OK" or "1") EraseAndQuit();
            else Fail("注销失败，账号和存档都还在");
        }, Fail);
    }

    private static void Fail(string text)
    {
        AccountMessages.CloseWaiting();
        AccountMessages.Tell(text, "CLOSE");
    }

    private static void EraseAndQuit()
    {
        // The lock stays: what the hub saves on its way out would be the beginning of a broken save.
        ZRK_Files.SetWriteLock(true);
        // Runs under the write lock, so that what is removed here isn't written again before the
        // logout at the end.
        RecordTool.Record_RemoveAll();
        foreach (string backup in Backups) ZRK_Files.DeleteFile(backup);
        SysConfig.Jc_Help.CallSDKLogout();
    }
}
