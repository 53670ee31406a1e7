using Engine;

namespace QVFW;

/// <summary>A screen whose commands, proxies and listeners are removed with it.</summary>
public abstract class PageForm : BaseUIForm
{
    protected const string OpenSound = SoundAudio3DEnum.Dialog_Open;
    protected const string CloseSound = SoundAudio3DEnum.Dialog_Close;
    protected const string ClickSound = SoundAudio3DEnum.System_ClickSound;

    private readonly List<Action> cleanUp = [];

    private static ResqusetTool Server => ResqusetTool.Instance;
    private static TimerManager2 Timers => TimerManager2.Instance;

    public override void OnReturnEvent() => CloseUIForm();

    /// <summary>Puts the form on the stack of popups, and reports its opening and closing to the server.</summary>
    protected void StandAsPage(UIFormLucenyType mask = UIFormLucenyType.ImPenetrable, bool growsIn = true)
    {
        CurrentUIType = new UIType
        {
            UIForms_Type = UIFormType.PopUp,
            UIForms_ShowMode = UIFormShowMode.ReverseChange,
            UIForm_LucencyType = mask,
            IsAnimate = growsIn,
        };
        HearBackKey();
        Server.RequestOpenPage(GetType().Name, true);
        AtEnd(() => Server.RequestOpenPage(GetType().Name, false));
    }

    /// <summary>The key comes by the stack of windows, which the hub's dialogs above and below this form use too.</summary>
    protected void HearBackKey()
    {
        var window = new WinTool();
        window.Register(this, OnSystemAction);
        AtEnd(() => window.Release(this));
    }

    protected void Own(IProxy proxy)
    {
        Facade.GetInstance().RegisterProxy(proxy);
        AtEnd(() => Facade.GetInstance().RemoveProxy(proxy.ProxyName));
    }

    protected void Own(IMediator mediator)
    {
        Facade.GetInstance().RegisterMediator(mediator);
        AtEnd(() => Facade.GetInstance().RemoveMediator(mediator.MediatorName));
    }

    protected void Own<TCommand>(string name) where TCommand : ICommand, new()
    {
        Facade.GetInstance().RegisterCommand(name, () => new TCommand());
        AtEnd(() => Facade.GetInstance().RemoveCommand(name));
    }

    /// <summary>Does something whenever an hour begins while the form is open.</summary>
    protected void AtEachHour(Action action)
    {
        Timers.HourBegan += action;
        AtEnd(() => Timers.HourBegan -= action);
    }

    /// <summary>Does something once when a day begins while the form is open.</summary>
    protected void AtEachDay(Action action)
    {
        var day = KVX.Rule.Time.currentTime.Date;
        AtEachHour(() =>
        {
            var today = KVX.Rule.Time.currentTime.Date;
            if (today == day)
                return;

            day = today;
            action();
        });
    }

    /// <summary>Listens to one key of a channel between forms; the cards of lists send on "Select".</summary>
    protected void Listen<T>(string key, Action<T> handler, string channel = Gloabal.ProConst.MessageType.MESSAGE_Select)
    {
        ReceiveMessage(channel, Receive);
        AtEnd(() => RemoveMessage(channel, Receive));

        void Receive(KeyValuesUpdate message)
        {
            if (message.Key == key && message.Values is T value)
                handler(value);
        }
    }

    protected void OnClick(string path, string sound, Action action) =>
        RegisterGameObjectEvent(Part(path), PointerKinds.Click, _ => action(), sound);

    protected void CloseAnd(Action? action)
    {
        CloseUIForm();
        action?.Invoke();
    }

    protected void AtEnd(Action action) => cleanUp.Add(action);

    protected SceneObject Part(string path) =>
        Object.FindDeep(path) ?? throw new InvalidOperationException($"\"{Object.FullPath}\" has no \"{path}\"");

    protected override void UnInitForm() => cleanUp.ForEach(action => action());

    private bool OnSystemAction(int action, object? body)
    {
        if (action == (int)KVX.Broadcast.Action.Input_Escape)
            OnReturnEvent();

        // Not every form closes at the key; one that does leaves the stack when it is destroyed.
        return false;
    }
}
