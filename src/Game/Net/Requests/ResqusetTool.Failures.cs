using QVFW;

/// <summary>What the player is told when the server can't be reached or understood.</summary>
public sealed partial class ResqusetTool
{
    private const string Unanswered = "服务器没有回应，请稍后再试";

    /// <summary>
    /// Tells the player that what they have tapped was not done. A server that answers with nonsense has done it as little as one that
    /// can't be reached.
    /// </summary>
    /// <param name="nonsense">The words for an answer that can't be used.</param>
    public static void TellFailure(NetErrorCode error, string nonsense = Unanswered)
    {
        if (error == NetErrorCode.Unsteady)
            PopupUnsteadyMessage(UnsteadyWindow.Tip);
        else
            TellNonsense(error, nonsense);
    }

    /// <summary>Reports that a screen's content did not arrive. By default the popup's button closes the rankings.</summary>
    /// <param name="nonsense">The words for an answer that can't be used; none where the screen says so itself.</param>
    public static void ShowLoadFailure(NetErrorCode error, Action? dismissed = null, string nonsense = "")
    {
        if (error == NetErrorCode.Unsteady)
        {
            PopupUnsteadyMessage(
                UnsteadyWindow.Failure, dismissed ?? (() => Facade.GetInstance().SendNotification(Dialog3D.Define.Notify.Rank_CloseUI)));
        }
        else
        {
            TellNonsense(error, nonsense);
        }
    }

    private static void TellNonsense(NetErrorCode error, string words)
    {
        QVFW.Log.ShowDebugLog("服务器内部错误" + error, DebugLevel.Error);
        if (words.Length > 0)
            Gloabal.ShowTipCommand.Show(words);
    }
}
