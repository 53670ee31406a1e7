using Engine;
using QVFW;

namespace LevelScene;

/// <summary>A screen of the level game. The commands, proxies and listeners that it owns are removed with it.</summary>
public abstract class LevelForm : BaseUIForm
{
    protected const string OpenSound = SoundAudio3DEnum.Dialog_Open;
    protected const string CloseSound = SoundAudio3DEnum.Dialog_Close;
    protected const string ClickSound = SoundAudio3DEnum.System_ClickSound;

    private readonly List<Action> cleanUp = [];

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
        // The back key comes by the stack of windows, which the hub's dialogs above and below this form use too.
        var window = new WinTool();
        window.Register(this, OnSystemAction);
        AtEnd(() => window.Release(this));
        ResqusetTool.Instance.RequestOpenPage(GetType().Name, true);
        AtEnd(() => ResqusetTool.Instance.RequestOpenPage(GetType().Name, false));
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

    /// <summary>Listens to one key of a channel between forms; the cards of lists send on "Select".</summary>
    protected void Listen<T>(string key, Action<T> handler, string channel = Gloabal.ProConst.MessageType.MESSAGE_Select)
    {
        ReceiveMessage(channel, Receive);
        AtEnd(() => RemoveMessage(channel, Receive));

        void Receive(KeyValuesUpdate message)
        {
            if (message.Key == key && message.Values is T value) handler(value);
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

    protected SceneObject Part(string path) => Object.Part(path);

    protected override void UnInitForm() => cleanUp.ForEach(action => action());

    private bool OnSystemAction(int action, object? body)
    {
        if (action == (int)KVX.Broadcast.Action.Input_Escape) OnReturnEvent();
        // Not every form closes at the key; one that does leaves the stack when it is destroyed.
        return false;
    }
}

/// <summary>The mediator of such a screen, registered under its class name.</summary>
public abstract class LevelMediator<TForm>(string name, TForm form) : BaseMediator(name, form) where TForm : LevelForm
{
    protected TForm Form => form;
}

/// <summary>Fills the parts of a template, which are found by name or path at any depth.</summary>
public static class TemplateParts
{
    public static SceneObject Part(this SceneObject root, string path) =>
        root.FindDeep(path) ?? throw new InvalidOperationException($"\"{root.FullPath}\" has no \"{path}\"");

    public static void Write(this SceneObject root, string path, string text) => root.Part(path).Get<TextVisual>()!.Text = text;

    public static void Paint(this SceneObject root, string path, Picture? picture) =>
        root.Part(path).Get<PictureVisual>()!.Picture = picture;

    public static void Show(this SceneObject root, string path, bool isShown) => root.Part(path).ActiveSelf = isShown;

    /// <summary>The card of a list's row, which answers clicks from its first use on.</summary>
    public static T Cell<T>(this ListRow row) where T : GridListViewChildItem
    {
        var cell = row.Get<T>()!;
        if (row.IsNew)
        {
            cell.Init(true, SoundAudio3DEnum.System_ClickSound);
        }
        return cell;
    }
}
