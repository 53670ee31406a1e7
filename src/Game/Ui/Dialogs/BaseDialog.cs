using Gloabal;
using QVFW;

namespace Dialog3D;

/// <typeparam name="T">The dialog's mediator, which lives from the form's start to its end.</typeparam>
public abstract class BaseDialog<T> : BaseDialog0 where T : class, IMediator, new()
{
    protected override void Started()
    {
        mediator = Facade.GetInstance().RegisterMediator<T>(this, initData, uiDefineName ?? FormName);

        // Another popup may have come to the front since this one was opened. The back key stays with it.
        if (CurrentUIType.UIForms_ShowMode == UIFormShowMode.ReverseChange
            && UIManager.GetInstance().FrontPopup is { } front && front != this)
            WinTool.Raise((front as UIContext)?.mediator ?? (object)front);
    }

    protected override void UnInitForm()
    {
        if (mediator != null)
        {
            // Not all of its type: another dialog that shares the type may still be open.
            Facade.GetInstance().RemoveMediator(mediator);
        }

        base.UnInitForm();
    }
}
