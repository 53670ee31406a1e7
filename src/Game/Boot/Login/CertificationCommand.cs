using ChannelIF;
using QVFW;

namespace LoginScene;

/// <summary>Asks players for name and identity card where the law wants it. Accounts of a channel are certified by the channel.</summary>
public sealed partial class CertificationCommand : LoginStep
{
    private static UIManager Forms => UIManager.GetInstance();

    private static CertificationUIForm? Form =>
        Forms.GetForm(ProConst.UIForm.CERTIFICATIONUI_FROMS) as CertificationUIForm;

    protected override void Run(INotification notification)
    {
        switch (notification)
        {
            case { Type: ProConst.NotifyType.COMMAND_CertificationMainRequest, Body: int type }:
                Begin((LoginType)type);
                break;
            case { Type: ProConst.NotifyType.COMMAND_CheckCertificationRequest }:
                CheckCertification();
                break;
            case { Type: ProConst.NotifyType.COMMAND_CloseCertificationRequest }:
                CloseCertificationUIForm();
                break;
        }
    }

    /// <summary>All other forms go first: the loading form would lie above this one.</summary>
    public void ShowCertificationUIForm()
    {
        Forms.InitUIManager("LoginScene");
        Forms.ShowUIForms(ProConst.UIForm.CERTIFICATIONUI_FROMS);
    }

    public void CloseCertificationUIForm()
    {
        Forms.CloseUIForms(ProConst.UIForm.CERTIFICATIONUI_FROMS, isDestroy: true);
        EnterHub();
    }

    public void CheckCertification()
    {
        if (Form is not { } form)
            return;

        if (Papers.AreWellFormed(form.PersonName, form.CardNumber))
        {
            Papers.Accept(form.CardNumber);
            CloseCertificationUIForm();
        }
        else
        {
            ShowTip();
        }
    }

    public void ShowTip() => Form?.ShowView();

    private void Begin(LoginType type)
    {
        if (type >= LoginType.STORE4)
            RequestManager.Find<LoginIF>()?.SendCertificationRequest();
        else
            ShowCertificationUIForm();
    }
}
