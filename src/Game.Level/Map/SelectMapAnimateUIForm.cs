/*
 * Shows the clouds over a switch of maps and closes itself when they have parted. SelectMapCommand
 * opens the form, and the notification that follows reaches the mediator and starts ShowView.
 */
using QVFW;

namespace LevelScene;

/// <summary>The clouds that close and part while one map makes room for the other.</summary>
public sealed class SelectMapAnimateUIForm : LevelForm
{
    public SelectMapAnimate selectMapAnimate => Part("Animate").Get<SelectMapAnimate>()!;

    public void ShowView()
    {
        selectMapAnimate.PlayAnimate();
        // One way to close and one to part: 2 * 1 gives 2 seconds. A shorter time would cut the
        // parting off.
        AutoCloseUIForms(2 * SelectMapAnimate.SelectMapAnimateTime);
    }

    protected override void InitForm()
    {
        CurrentUIType.UIForms_Type = UIFormType.PopUp;
        Own(new SelectMapAnimateUIFormMediator(this));
    }
}

public sealed class SelectMapAnimateUIFormMediator(SelectMapAnimateUIForm form) : LevelMediator<SelectMapAnimateUIForm>(NAME, form)
{
    public new const string NAME = nameof(SelectMapAnimateUIFormMediator);

    public override Dictionary<string, Action<INotification>> ListNotification() =>
        new() { [ProConst.Notify.COMMAND_ShowSelectMapAnimate] = _ => Form.ShowView() };
}
