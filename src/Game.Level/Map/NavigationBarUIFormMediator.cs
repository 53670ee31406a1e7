/*
 * Turns a press on the bar's button into the command that removes the top form, and lets go of the
 * button's action when the mediator is removed.
 */
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

public sealed class NavigationBarUIFormMediator(NavigationBarUIForm form) : LevelMediator<NavigationBarUIForm>(NAME, form)
{
    public new const string NAME = nameof(NavigationBarUIFormMediator);

    public override void OnRegister() => Form.NavigationReturnButtonAction = () =>
        SendCommand(COMMAND_ShowNavi, null, COMMAND_RemoveNaviForm);

    public override void OnRemove() => Form.NavigationReturnButtonAction = null;
}
