using Engine;
using QVFW;

namespace LoginScene;

/// <summary>Asks for name and identity card, which the law wants for players of games.</summary>
public sealed class CertificationUIForm : BaseUIForm
{
    private SceneObject hint = null!;
    private InputField name = null!;
    private InputField card = null!;

    [NotASetting]
    public Action? BtnokButtonAction { get; set; }

    [NotASetting]
    public Action? CloseButtonAction { get; set; }

    internal string PersonName => name.Text;

    internal string CardNumber => card.Text;

    /// <summary>Shows that the entries are not valid.</summary>
    public void ShowView() => Papers.PopHint(this, hint);

    protected override void InitForm()
    {
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.Lucency;
        hint = Object.FindDeep("Tip")!;
        hint.ActiveSelf = false;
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
