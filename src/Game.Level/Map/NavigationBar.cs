/*
 * Leads the player back through the forms they opened, one press at a time. Adding a form shows
 * the bar and pushes the form's name; the bar's button runs through OnReturnEvent and the mediator
 * to a command that pops the name and closes that form. When the stack is empty after that, the
 * scene ends. The stack lives in the proxy, so it doesn't depend on the bar.
 */
using QVFW;
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

public class NavigationData
{
    public Stack<string> formsStack = [];
}

public sealed class NavigationDataProxy() : BaseDataProxy(NAME, new NavigationData())
{
    public new const string NAME = nameof(NavigationDataProxy);

    public int Count => Forms.Count;

    /// <summary>
    /// The stack of names; in NavigationCommand the same word means what opens and closes forms.
    /// </summary>
    private Stack<string> Forms => ((NavigationData)Data!).formsStack;

    public void PushForm(string formName) => Forms.Push(formName);

    /// <summary>
    /// An empty stack gives an empty name and no exception.
    /// </summary>
    public string PopForm() => Forms.TryPop(out string? top) ? top : "";
}

/// <summary>Keeps the stack of forms under the navigation bar. A scene that wants the bar registers this and the proxy.</summary>
public sealed class NavigationCommand : LevelCommand
{
    protected override void Run(INotification notification)
    {
        var stack = LevelProxies.Need<NavigationDataProxy>();
        if (notification.Type == COMMAND_AddNaviForm)
        {
            Forms.ShowUIForms(ProConst.UIForm.NAVI_FROMS);
            // Only the name is kept: the form itself is not opened here.
            stack.PushForm((string)notification.Body!);
        }
        else if (notification.Type == COMMAND_RemoveNaviForm)
        {
            Forms.CloseUIForms(stack.PopForm());
            // Counted after the pop. With two forms the first press leaves one and the scene goes
            // on; the second leaves none and ends it.
            if (stack.Count == 0)
                SendCommand(Gloabal.ProConst.Notify.COMMAND_EndGame);
        }
    }
}

/// <summary>A bar whose button closes the form on top, and leaves the scene after the last one.</summary>
public sealed class NavigationBarUIForm : LevelForm
{
    public Action? NavigationReturnButtonAction { get; set; }

    public override void OnReturnEvent()
    {
        QVFW.Log.ShowDebugLog("OnReturnEvent", DebugLevel.Info, GetType());
        NavigationReturnButtonAction?.Invoke();
    }

    protected override void InitForm()
    {
        CurrentUIType.UIForms_Type = UIFormType.Fixed;
        OnClick("BackButton", ClickSound, OnReturnEvent);
        // The bar brings these commands along, so a map can be selected and drawn while it is
        // there.
        Own<ShowMainLevelCommand>(COMMAND_ShowLevelMain);
        Own<SelectMapCommand>(COMMAND_UpdateSelectMap);
        Own(new NavigationBarUIFormMediator(this));
    }
}

public sealed class NavigationBarUIFormMediator(NavigationBarUIForm form) : LevelMediator<NavigationBarUIForm>(NAME, form)
{
    public new const string NAME = nameof(NavigationBarUIFormMediator);

    /// <summary>
    /// The body may be null, as the removing branch reads only the type and takes the name from the
    /// stack.
    /// </summary>
    public override void OnRegister() => Form.NavigationReturnButtonAction = () =>
        SendCommand(COMMAND_ShowNavi, null, COMMAND_RemoveNaviForm);

    public override void OnRemove() => Form.NavigationReturnButtonAction = null;
}
