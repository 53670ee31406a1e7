using Engine;
using Gloabal;
using KVX;
using QVFW;

namespace Dialog3D;

/// <summary>A popup of the hub. Its public properties are its widgets; its mediator fills them and answers its buttons.</summary>
public abstract class BaseDialog0 : UIContext
{
    /// <summary>An object whose public properties are further widgets, found by their names.</summary>
    protected virtual object? WidgetHolder => null;

    /// <summary>Calls back at each tap, after a sound. Taps that follow too soon are dropped.</summary>
    public void AddClickEvent(Button button, Action? callback, string soundName = SoundAudio3DEnum.System_ClickSound)
    {
        if (callback != null)
            RegisterGameObjectEvent(button.Object, PointerKinds.Click, _ => callback(), soundName);
    }

    public void AddDownEvent(Button button, Action? callback)
    {
        if (callback != null)
            RegisterGameObjectEvent(button.Object, PointerKinds.Down, _ => callback(), SoundAudio3DEnum.System_ClickSound);
    }

    public void AddToggleEvent(Toggle toggle, Action<bool> callback) => toggle.Changed.Add(callback);

    public void AddToggleEvent(Toggle toggle, Action<Toggle, bool> callback) => toggle.Changed.Add(isOn => callback(toggle, isOn));

    public SimpleListView AddListAdapter(SceneObject list, IAdapter adapter) => Bind<SimpleListView>(list, adapter);

    public SimpleGridView AddGridAdapter(SceneObject grid, IAdapter adapter) => Bind<SimpleGridView>(grid, adapter);

    public void EnableClickEvent(Button? button, bool enable) => button?.Get<EventTriggerListener>()?.IsOn = enable;

    /// <summary>Shows or hides the hub's world, which need not be drawn behind a dialog that covers it.</summary>
    public void ShowSceneCamera(bool show) => Broadcast.Send(DialogBroadcast.ShowSceneCamera, show);

    protected override void InitForm()
    {
        CurrentUIType.UIForms_Type = UIFormType.PopUp;
        CurrentUIType.UIForms_ShowMode = UIFormShowMode.ReverseChange;
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.ImPenetrable;
        CurrentUIType.IsAnimate = true;
        this.FindWidgets();
        if (WidgetHolder is { } holder)
            this.FindWidgets(holder);

        OnDialogStart();
    }

    protected override void UnInitForm() => OnDialogDestroy();

    /// <summary>The widgets are there. How the form manager treats the dialog can still be changed.</summary>
    protected virtual void OnDialogStart() { }

    protected virtual void OnDialogDestroy() { }

    /// <summary>The dialog is up already and was opened with something new.</summary>
    protected internal virtual void OnReopened(object? data) => initData = data;

    /// <summary>
    /// Closes the dialog and opens it again with something else. For one that explains goods: it can lead to a shop whose goods it is to
    /// explain next.
    /// </summary>
    protected void OpenAnew(object? data)
    {
        string? name = uiDefineName;
        var facade = Facade.GetInstance();
        facade.SendInstanceCommand<CloseDialogCommand>(name);
        facade.SendInstanceCommand<ShowDialogCommand>(name, data);
    }

    private static T Bind<T>(SceneObject rows, IAdapter adapter) where T : AdapterView, new()
    {
        var view = rows.GetOrAdd<T>();
        view.SetAdapter(adapter);
        return view;
    }
}
