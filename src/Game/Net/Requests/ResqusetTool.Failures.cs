using QVFW;

public sealed partial class ResqusetTool
{
    /// <summary>Reports that a screen's content did not arrive. By default the popup's button closes the rankings.</summary>
    public static void ShowLoadFailure(NetErrorCode error, Action? dismissed = null)
    {
        if (error == NetErrorCode.Unsteady)
        {
            PopupUnsteadyMessage(
                UnsteadyWindow.Failure, dismissed ?? (() => Facade.GetInstance().SendNotification(Dialog3D.Define.Notify.Rank_CloseUI)));
        }
        else
        {
            QVFW.Log.ShowDebugLog("服务器内部错误" + error, DebugLevel.Error);
        }
    }
}
