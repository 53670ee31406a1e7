using System.Collections;

namespace Engine;

/// <summary>
/// A part of a scene object. Public properties and fields with a setter are its settings: content files name them, and copies take
/// them over.
/// </summary>
public abstract class Component : IMortal
{
    [Flags]
    internal enum Stage { None = 0, Created = 1, Enabled = 2, Started = 4, Destroyed = 8 }

    internal static readonly Action<Component> CallStarted = static c => c.Started();
    internal static readonly Action<Component> CallTick = static c => c.Tick();
    internal static readonly Action<Component> CallLateTick = static c => c.LateTick();
    internal static readonly Action<Component> CallPhysicsTick = static c => c.PhysicsTick();
    internal static readonly Action<Component> CallSizeChanged = static c => c.SizeChanged();

    internal Stage stage;
    private bool isOn = true;

    /// <summary>The scene object that carries this component.</summary>
    public SceneObject Object { get; internal set; } = null!;

    public World World => Object.World;

    public string Name => Object.Name;

    public bool IsDestroyed => (stage & Stage.Destroyed) != 0;

    /// <summary>The component's own switch. It runs while this and its object are on.</summary>
    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value)
                return;

            isOn = value;
            if (Object is not { Active: true })
                return;

            if (value)
                Wake();
            else
                Rest();
        }
    }

    public bool IsRunning => (stage & (Stage.Enabled | Stage.Destroyed)) == Stage.Enabled;

    /// <summary>Called once, when the object is first shown. Its children are there already.</summary>
    protected virtual void Created() { }

    protected virtual void Enabled() { }

    /// <summary>Called once, before the first tick. Whoever made the object has set its data by then.</summary>
    protected virtual void Started() { }

    protected virtual void Tick() { }

    /// <summary>Called in each tick, after the ticks of all components and after routines and tweens.</summary>
    protected virtual void LateTick() { }

    /// <summary>Called in each tick, before the step of the physics.</summary>
    protected virtual void PhysicsTick() { }

    protected virtual void Disabled() { }

    protected virtual void Destroyed() { }

    /// <summary>Called when the program's window gains or loses the focus.</summary>
    protected virtual void FocusChanged(bool focused) { }

    /// <summary>Called when the object's rectangle has changed its size.</summary>
    protected virtual void SizeChanged() { }

    /// <summary>Called on a new copy, which takes over from the original what its settings don't hold.</summary>
    protected virtual void CopyFrom(Component original) { }

    internal void TakeOver(Component original) => CopyFrom(original);

    internal void TellFocus(bool focused) => Guard(c => c.FocusChanged(focused));

    public T? Get<T>() where T : class => Object.Get<T>();

    /// <summary>Starts a routine at once, up to its first wait. It ends with this component.</summary>
    public Routine Run(IEnumerator steps) => World.Routines.Run(steps, this);

    public void StopRoutines() => World.Routines.StopAll(this);

    /// <summary>Calls an operation after some seconds of game time, unless the component is gone by then.</summary>
    public Routine After(float seconds, Action action)
    {
        static IEnumerator Steps(float seconds, Action action)
        {
            yield return Wait.Seconds(seconds);
            action();
        }

        return Run(Steps(seconds, action));
    }

    /// <summary>Removes the component at the end of the tick.</summary>
    public void Destroy() => World.Graveyard.Add(this);

    public void DestroyNow()
    {
        if (!IsDestroyed)
            Object.Remove(this);
    }

    internal void Wake()
    {
        if ((stage & Stage.Destroyed) != 0)
            return;

        if ((stage & Stage.Created) == 0)
        {
            stage |= Stage.Created;
            Guard(static c => c.Created());
        }

        if (!isOn || !Object.Active || (stage & (Stage.Enabled | Stage.Destroyed)) != 0)
            return;

        stage |= Stage.Enabled;
        World.Callbacks.Add(this);
        Guard(static c => c.Enabled());
    }

    internal void Rest()
    {
        if ((stage & Stage.Enabled) == 0)
            return;

        stage &= ~Stage.Enabled;
        World.Callbacks.Remove(this);
        Guard(static c => c.Disabled());
    }

    internal void End()
    {
        if ((stage & Stage.Destroyed) != 0)
            return;

        Rest();
        stage |= Stage.Destroyed;
        World.Routines.StopAll(this);
        if ((stage & Stage.Created) != 0)
            Guard(static c => c.Destroyed());
    }

    /// <summary>One broken script must not stop the others, nor leave the tree half made.</summary>
    internal void Guard(Action<Component> callback) => Guard(callback, static (component, call) => call(component));

    /// <summary>The same for a call with an argument, which needs no closure.</summary>
    internal void Guard<T>(T argument, Action<Component, T> callback)
    {
        try
        {
            callback(this, argument);
        }
        catch (Exception e) when (World.CatchFailure(e))
        {
            World.Report($"{GetType().Name} of \"{Object.FullPath}\"", e);
        }
    }
}
