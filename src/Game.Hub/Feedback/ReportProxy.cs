using Gloabal;
using QVFW;

namespace Dialog3D;

[Serializable]
public sealed class ReportRequest
{
    public string? uid;

    /// <summary>The player who reports.</summary>
    public string? ruid;
    public string? gid;
    public string? imgurl;

    /// <summary>See <see cref="ReportBaseInfo.reportType"/>.</summary>
    public string? types;

    public string? roomid;
    public string? contents;

    /// <summary>The numbers of the reasons, each followed by "#".</summary>
    public string? retype;
    public string? msg;
}

[Serializable]
public sealed class ReportReponse
{
    /// <summary>1 when the report was accepted.</summary>
    public int STE;
}

/// <summary>Sends reports. After a failure the form stays open for another try.</summary>
public sealed class ReportProxy() : BaseDataProxy("", null)
{
    private const string Refused = "举报没有提交成功，请稍后再试";

    private ReportRequest? sent;

    /// <summary>Closes the form that is open.</summary>
    private Action close = () => { };

    /// <summary>Called when a report form has opened. Answers to the reports of earlier forms no longer close anything.</summary>
    public void Begin(Action closeForm)
    {
        sent = null;
        close = closeForm;
    }

    /// <summary>No waiting dialog covers the form, so the button can be pressed again before a slow server has answered.</summary>
    public void SubmitReport(ReportRequest request)
    {
        if (sent != null)
        {
            ShowToast("正在提交，请稍候");
            return;
        }

        sent = request;
        var closeForm = close;

        if (!SysConfig.NetOn)
        {
            Fail(NetErrorCode.Unsteady);
            return;
        }

        HttpManager.Instance.Request_ReportDesignInfo<ReportReponse>(request, reply =>
        {
            Forget();
            closeForm();
            Finish(reply);
        }, Fail);

        void Fail(NetErrorCode error)
        {
            Forget();
            ShowNetErrDialog(error);
        }

        void Forget()
        {
            if (sent == request)
                sent = null;
        }
    }

    public void ShowToast(string text) => ShowTipCommand.Show(text);

    public void ShowMessage(string text) => PopuInitDataCommand.Celebrate(text);

    public void ShowNetErrDialog(NetErrorCode error) => ResqusetTool.ShowLoadFailure(error, nonsense: Refused);

    private void Finish(ReportReponse? reply)
    {
        Engine.Log.Info("举报结果：" + reply?.STE);
        if (reply?.STE == 1)
            ShowMessage("您的举报已成功提交！");
        else if (reply == null)
            ShowToast(Refused);
    }
}
