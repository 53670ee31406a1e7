using Engine;
using QVFW;

namespace Gloabal;

public sealed class CloseHelpCommand : LoggedCommand
{
    protected override void Run(INotification notification) => UIManager.GetInstance().CloseUI(nameof(HelpUIForm), isDestroy: true);
}

/// <summary>The rules of a screen, to scroll through.</summary>
public sealed class HelpUIForm : BaseUIForm
{
    private const string CloseButton = "btn_close";

    private readonly WinTool window = new();
    private HelpCard card = null!;
    private HelpData? helpData;

    public void ShowView(HelpData data)
    {
        helpData = data;
        WinTool.Raise(this);
        card.Show(data.m_titleString, data.m_textString);
        ReportPage(isOpen: true);
    }

    /// <summary>A tap beside the card closes it. One on the text may be the beginning of scrolling.</summary>
    public override void UIFormOnTapEvent()
    {
        if (World.Pointer.Hits is [var top, ..] && top.Object != card.Object && !top.Object.IsBelow(card.Object))
            Close();
    }

    protected override void InitForm()
    {
        CurrentUIType.UIForms_Type = UIFormType.PopUp;
        CurrentUIType.UIForms_ShowMode = UIFormShowMode.ReverseChange;
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.ImPenetrable;
        CurrentUIType.IsAnimate = true;
        CurrentUIType.EnableTapEvent = true;
        card = Object.Need<HelpCard>("bg");

        // On the stack of windows, or the back key that closes the help would close the dialog below it, too.
        window.Register(this, OnSystemAction);
    }

    protected override void UnInitForm()
    {
        window.Release(this);
        ReportPage(isOpen: false);
    }

    protected override void RegisterComponent() =>
        RegisterGameObjectEvent(CloseButton, PointerKinds.Click, _ => Close(), SoundAudio3DEnum.System_ClickSound);

    protected override void RegisterMediator() => Facade.GetInstance().RegisterMediator(new HelpUIFormMediator(this));

    protected override void UnRegisterMediator() => Facade.GetInstance().RemoveMediator(HelpUIFormMediator.NAME);

    private void Close()
    {
        CloseUIForm(true);
        helpData?.CloseAction?.Invoke();
    }

    private bool OnSystemAction(int action, object? obj)
    {
        bool closes = action == (int)KVX.Broadcast.Action.Input_Escape;
        if (closes)
            Close();

        return closes;
    }

    private void ReportPage(bool isOpen) => ResqusetTool.Instance.RequestOpenPage(nameof(HelpUIForm) + (helpData?.m_id ?? 0), isOpen);
}

public sealed class HelpUIFormMediator(HelpUIForm form) : BaseMediator(NAME, form)
{
    public new const string NAME = "HelpUIFormMediator";

    public HelpUIForm Help_UIForm => (HelpUIForm)ViewComponent!;

    public override IList<string> ListNotificationInterests() => [HelpDataProxy.ShowHelp];

    public override void HandleNotification(INotification notification) => Help_UIForm.ShowView((HelpData)notification.Body!);
}
