/*
 * Takes a form through its life: Created calls the set-up hooks, Destroyed calls the take-down
 * hooks, and subclasses override those they need, as the base versions do nothing. The explicit
 * interface members forward to the same protected hooks, so a caller that holds an IFormInterface
 * can run a single step. The register helpers attach pointer handlers and sounds to objects, and
 * the static helpers pass messages on to MessageCenter.
 */
using Engine;

namespace QVFW;

/// <summary>The steps that set a form up and take it down.</summary>
public interface IFormInterface
{
    void InitForm();
    /// <summary>
    /// Listed second, but Created runs it last of the set-up steps.
    /// </summary>
    void InitDataAndSetComponentState();
    void RegisterComponent();
    void RegisterCommond();
    void RegisterMediator();
    void RegisterProxy();
    void UnRegisterComponent();
    void UnRegisterCommond();
    void UnRegisterMediator();
    void UnRegisterProxy();
    void UnInitForm();
}

/// <summary>A screen or a part of one, which is set up and taken down in fixed steps.</summary>
public abstract partial class BaseForm : Component, IFormInterface
{
    public static void SendMessage(string msgType, string msgName, object? msgContent) =>
        MessageCenter.SendMessage(msgType, new KeyValuesUpdate(msgName, msgContent));

    public static void ReceiveMessage(string messagType, Action<KeyValuesUpdate> handler) =>
        MessageCenter.AddMsgListener(messagType, handler);

    public static void RemoveMessage(string messagType, Action<KeyValuesUpdate> handler) =>
        MessageCenter.RemoveMsgListener(messagType, handler);

    /// <summary>Calls the handler when the pointer does something to a descendant, after a sound.</summary>
    public void RegisterGameObjectEvent(string childName, PointerKinds eventType, VoidDelegate handler, string soundName = "") =>
        RegisterGameObjectEvent(Object.FindDeep(childName), eventType, handler, soundName);

    /// <summary>
    /// A later call for the same target and event kind replaces the handler, as the target's
    /// listener has one slot per kind.
    /// </summary>
    public void RegisterGameObjectEvent(SceneObject? target, PointerKinds eventType, VoidDelegate handler, string soundName = "")
    {
        if (target == null)
            return;

        // A target without a Rect gets a BoxCollider, unless it has one, so that the pointer has
        // something to hit.
        if (target.Rect == null && target.Get<BoxCollider>() == null)
            target.Add<BoxCollider>();

        EventTriggerListener.Get(target).SetEventTriggerDelegate(eventType, o =>
        {
            // The sound is part of the stored handler, so a click that the listener drops, such as
            // one 0.3 seconds after the last, is silent too.
            AudioComponent.PlayClipAtPoint(soundName, SoundTypeEnum.Sound);
            handler(o);
        });
    }

    public void UnRegisterGameObjectEvent(string childName) => UnRegisterGameObjectEvent(Object.FindDeep(childName));

    public void UnRegisterGameObjectEvent(SceneObject? target)
    {
        if (target == null)
            return;

        if (target.Rect != null)
            target.Get<BoxCollider>()?.Destroy();

        UnRegisterAudioComponent(target);
        // One listener holds the handlers of all kinds, so they end together.
        EventTriggerListener.Remove(target);
    }

    /// <summary>
    /// Adds a further component with each call, where the overload for an object reuses one; null
    /// if there is no such child.
    /// </summary>
    public AudioComponent? RegisterAudioComponent(string childName) => Object.FindDeep(childName)?.Add<AudioComponent>();

    public AudioComponent RegisterAudioComponent(SceneObject target) => target.GetOrAdd<AudioComponent>();

    public void UnRegisterAudioComponent(string childName) => UnRegisterAudioComponent(Object.FindDeep(childName));

    public void UnRegisterAudioComponent(SceneObject? target)
    {
        foreach (var sound in target?.Components.OfType<AudioComponent>() ?? [])
            sound.Destroy();
    }

    void IFormInterface.InitForm() => InitForm();

    void IFormInterface.InitDataAndSetComponentState() => InitDataAndSetComponentState();

    void IFormInterface.RegisterComponent() => RegisterComponent();

    void IFormInterface.RegisterCommond() => RegisterCommond();

    void IFormInterface.RegisterMediator() => RegisterMediator();

    void IFormInterface.RegisterProxy() => RegisterProxy();

    void IFormInterface.UnRegisterComponent() => UnRegisterComponent();

    void IFormInterface.UnRegisterCommond() => UnRegisterCommond();

    void IFormInterface.UnRegisterMediator() => UnRegisterMediator();

    void IFormInterface.UnRegisterProxy() => UnRegisterProxy();

    void IFormInterface.UnInitForm() => UnInitForm();

    /// <summary>
    /// An override has to call this one, or none of the set-up steps run.
    /// </summary>
    protected override void Created()
    {
        InitForm();
        RegisterComponent();
        RegisterCommond();
        RegisterMediator();
        RegisterProxy();
        // Comes last, so that it can use the controls and proxies that the steps above have
        // registered.
        InitDataAndSetComponentState();
    }

    /// <summary>
    /// Sealed, so that a subclass can't skip or reorder the steps and puts its cleanup into the
    /// hooks. Proxies go after mediators, commands and components, which can therefore still use
    /// them while they are taken down.
    /// </summary>
    protected sealed override void Destroyed()
    {
        UnRegisterMediator();
        UnRegisterCommond();
        UnRegisterComponent();
        UnRegisterProxy();
        UnInitForm();
    }

    protected virtual void InitForm() { }

    protected virtual void InitDataAndSetComponentState() { }

    /// <summary>Finds the form's controls and listens to them.</summary>
    protected virtual void RegisterComponent() { }

    protected virtual void RegisterCommond() { }

    protected virtual void RegisterMediator() { }

    protected virtual void RegisterProxy() { }

    protected virtual void UnRegisterComponent() { }

    protected virtual void UnRegisterCommond() { }

    protected virtual void UnRegisterMediator() { }

    protected virtual void UnRegisterProxy() { }

    protected virtual void UnInitForm() { }
}
