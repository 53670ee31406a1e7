using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

/// <summary>Keeps the stack of forms under the navigation bar. A scene that wants the bar registers this and the proxy.</summary>
public sealed class NavigationCommand : LevelCommand
{
    protected override void Run(INotification notification)
    {
        var stack = LevelProxies.Need<NavigationDataProxy>();
        if (notification.Type == COMMAND_AddNaviForm)
        {
            Forms.ShowUIForms(ProConst.UIForm.NAVI_FROMS);
            stack.PushForm((string)notification.Body!);
        }
        else if (notification.Type == COMMAND_RemoveNaviForm)
        {
            Forms.CloseUIForms(stack.PopForm());
            if (stack.Count == 0)
                SendCommand(Gloabal.ProConst.Notify.COMMAND_EndGame);
        }
    }
}
