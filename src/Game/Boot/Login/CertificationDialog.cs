using ChannelIF;
using Engine;
using Gloabal;
using KVX;
using QVFW;

namespace LoginScene;

/// <summary>Asks players for name and identity card where the law wants it. Accounts of a channel are certified by the channel.</summary>
public sealed class CertificationCommand : LoginStep
{
    private static CertificationUIForm? Form =>
        UIManager.GetInstance().GetForm(ProConst.UIForm.CERTIFICATIONUI_FROMS) as CertificationUIForm;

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
        UIManager.GetInstance().InitUIManager("LoginScene");
        UIManager.GetInstance().ShowUIForms(ProConst.UIForm.CERTIFICATIONUI_FROMS);
    }

    public void CloseCertificationUIForm()
    {
        UIManager.GetInstance().CloseUIForms(ProConst.UIForm.CERTIFICATIONUI_FROMS, true);
        EnterHub();
    }

    /// <summary>Has the server check the name and the card number. The login itself only checks how they are written.</summary>
    public void NetVerify(string name, string cardId) =>
        Papers.Verify(name, cardId, CloseCertificationUIForm, ShowTip);

    public void CheckCertification()
    {
        if (Form is not { } form)
        {
            return;
        }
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
        {
            RequestManager.Find<LoginIF>()?.SendCertificationRequest();
        }
        else
        {
            ShowCertificationUIForm();
        }
    }
}

public sealed class CertificationUIForm : BaseUIForm
{
    private SceneObject mTip = null!;
    private InputField name = null!;
    private InputField card = null!;

    [NotASetting]
    public Action? BtnokButtonAction { get; set; }

    [NotASetting]
    public Action? CloseButtonAction { get; set; }

    internal string PersonName => name.Text;

    internal string CardNumber => card.Text;

    /// <summary>Shows that the entries are not valid.</summary>
    public void ShowView() => Papers.PopHint(this, mTip);

    protected override void InitForm()
    {
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.Lucency;
        mTip = Object.FindDeep("Tip")!;
        mTip.ActiveSelf = false;
        name = Object.FindDeep("Name")!.Find("InputField")!.Get<InputField>()!;
        card = Object.FindDeep("ID")!.Find("InputField")!.Get<InputField>()!;
        (card as InputFieldExtend)!.inputRequirementType = InputFieldExtend.InputRequirementType.IdCard;
    }

    protected override void RegisterComponent()
    {
        RegisterGameObjectEvent("btn_ok", PointerKinds.Click, _ => BtnokButtonAction?.Invoke(), SoundAudio3DEnum.System_ClickSound);
        RegisterGameObjectEvent("btn_close", PointerKinds.Click, _ => CloseButtonAction?.Invoke(), SoundAudio3DEnum.System_ClickSound);
    }

    protected override void RegisterMediator() => Facade.GetInstance().RegisterMediator(new CertificationUIFormMediator(this));

    protected override void UnRegisterMediator() => Facade.GetInstance().RemoveMediator(CertificationUIFormMediator.NAME);
}

public sealed class CertificationUIFormMediator(CertificationUIForm form) : BaseMediator(NAME, form)
{
    public new const string NAME = "CertificationUIFormMediator";

    public override void OnRegister()
    {
        form.BtnokButtonAction = () => Send(ProConst.NotifyType.COMMAND_CheckCertificationRequest);
        form.CloseButtonAction = () => Send(ProConst.NotifyType.COMMAND_CloseCertificationRequest);
    }

    public override void OnRemove() => form.BtnokButtonAction = form.CloseButtonAction = null;

    public override IList<string> ListNotificationInterests() => [ProConst.Notify.COMMAND_MainCertification];

    public override void HandleNotification(INotification notification) => form.ShowView();

    private void Send(string type) => SendCommand(ProConst.Notify.COMMAND_MainCertification, true, type);
}
