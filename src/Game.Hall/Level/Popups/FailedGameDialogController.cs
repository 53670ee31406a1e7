/*
 * Fills the report of a lost day from a FailedInformation and binds its buttons. The base class
 * shows the outcome and binds the replay button; this class adds the visitors, the advice and the
 * offer to ask a friend for help.
 */
using KVX;

/// <summary>The report of a lost day: how far the player got, and what to try next.</summary>
public sealed class FailedGameDialogController : BaseFailedDialog
{
    public void InitDialog(FailedInformation info, Action? replayAction, Action? closeAction)
    {
        new DayFrameUtil(Object).SetDay(info.day);
        Object.Find("TopBar/VisitorInfomationWidget")?.Get<VisitorInfomationWidget>()?.InitVisitorInfomationBar(info.visitors);
        ShowOutcome(info);
        SetText("BottomBar/Missing", info.missing.Length > 0 ? info.missing : "别灰心，客人们还会再来的。");
        SetText("BottomBar/Hint", info.hint);
        SetText("BottomBar/Text", info.suggest);
        // The pointer to the book only fills in when there is no suggestion.
        SetText("BottomBar/Book", info.suggest.Length > 0 ? "" : "上面的小本子里写着怎么合成。");
        Show("CenterBar/ImageNotSuggest", info.isShowSuggest);
        Show("BottomBar/ImageCat", info.isShowSuggest);
        Show("BottomBar/ImageSkill", !info.isShowSuggest);
        BindReplay(replayAction);
        Bind(CloseButton, closeAction);
        // Help is offered only where the level can be replayed.
        OfferHelp(replayAction != null && GameRule.Friend.CanAskForHelp);
    }

    private void OfferHelp(bool isOffered)
    {
        Show("btn_askhelp", isOffered);

        // Asking a friend for help doesn't close the popup.
        if (isOffered)
            ButtonAt("btn_askhelp").AddClickMethod(AskForHelp);
        else if (ReplayButton?.Object.Rect is { } replay)
            replay.Offset = replay.Offset with { X = 0 };
    }

    private void AskForHelp()
    {
        var root = VantorFunction.FindRoot(Object);
        // The report is only hidden meanwhile, so dismissing the help dialog brings it back as it
        // was.
        DialogManager.Instance.ShowWantHelpDialog().OnDismiss(() => root.ActiveSelf = true);
        root.ActiveSelf = false;
    }
}
