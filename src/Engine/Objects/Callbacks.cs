/*
 * Keeps the running components in lists by callback, so that a tick goes only through those with
 * something to do. Component.Wake adds a component and Component.Rest takes it out; reflection
 * finds once per type which lists it belongs in. Starts must run before the tick calls, as the
 * lists pass over a component until its Started flag is set.
 */
using System.Reflection;

namespace Engine;

/// <summary>The components that are called in each tick. One is listed only for the callbacks that it overrides.</summary>
internal sealed class Callbacks
{
    [Flags]
    private enum Wants { None = 0, Tick = 1, LateTick = 2, PhysicsTick = 4, Focus = 8 }

    private static readonly Dictionary<Type, Wants> wantsOf = [];

    private readonly CallList ticks = new(Component.CallTick);
    private readonly CallList lateTicks = new(Component.CallLateTick);
    private readonly CallList physicsTicks = new(Component.CallPhysicsTick);
    private readonly List<Component> focus = [];
    private readonly List<Component> starting = [];

    public void Add(Component component)
    {
        // One that was started before and is switched on again goes back into the lists but gets
        // no second start.
        if ((component.stage & Component.Stage.Started) == 0)
            starting.Add(component);

        var wants = WantsOf(component.GetType());
        if ((wants & Wants.Tick) != 0)
            ticks.Add(component);
        if ((wants & Wants.LateTick) != 0)
            lateTicks.Add(component);
        if ((wants & Wants.PhysicsTick) != 0)
            physicsTicks.Add(component);
        if ((wants & Wants.Focus) != 0)
            focus.Add(component);
    }

    public void Remove(Component component)
    {
        var wants = WantsOf(component.GetType());
        if ((wants & Wants.Tick) != 0)
            ticks.Remove(component);
        if ((wants & Wants.LateTick) != 0)
            lateTicks.Remove(component);
        if ((wants & Wants.PhysicsTick) != 0)
            physicsTicks.Remove(component);
        if ((wants & Wants.Focus) != 0)
            focus.Remove(component);
    }

    public void Starts()
    {
        // The count is read afresh on each pass, so a component woken by another's start is
        // started in this same walk.
        for (int i = 0; i < starting.Count; i++)
        {
            var component = starting[i];
            // A component switched off before its start is dropped here, and Wake queues it again
            // later. One switched off and on in between stands in the list twice; the flag stops
            // the second start.
            if (!component.IsRunning || (component.stage & Component.Stage.Started) != 0)
                continue;

            // Set before the call, so a start that throws isn't tried again.
            component.stage |= Component.Stage.Started;
            component.Guard(Component.CallStarted);
        }

        starting.Clear();
    }

    public void Ticks() => ticks.Call();

    public void LateTicks() => lateTicks.Call();

    public void PhysicsTicks() => physicsTicks.Call();

    public void Focus(bool focused)
    {
        // Goes through a copy, as a callback may change the list; the check then passes over those
        // that an earlier callback switched off.
        foreach (var component in focus.ToArray())
            if (component.IsRunning)
                component.TellFocus(focused);
    }

    private static Wants WantsOf(Type type)
    {
        lock (wantsOf)
        {
            if (wantsOf.TryGetValue(type, out var wants))
                return wants;

            // After the failed lookup wants is None, to which each override found adds its flag.
            if (Overrides(type, "Tick"))
                wants |= Wants.Tick;
            if (Overrides(type, "LateTick"))
                wants |= Wants.LateTick;
            if (Overrides(type, "PhysicsTick"))
                wants |= Wants.PhysicsTick;
            if (Overrides(type, "FocusChanged"))
                wants |= Wants.Focus;

            return wantsOf[type] = wants;
        }
    }

    private static bool Overrides(Type type, string name)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        // Climbs from the type to just below Component, so an override inherited from a class
        // between counts too. The base definition must be Component's own, which leaves out
        // overloads and methods that merely hide the name.
        for (var t = type; t != null && t != typeof(Component); t = t.BaseType)
            if (t.GetMember(name, MemberTypes.Method, own)
                .Any(m => ((MethodInfo)m).GetBaseDefinition().DeclaringType == typeof(Component)))
                return true;

        return false;
    }

    /// <summary>A list to which components may be added, and from which they may be removed, while it is being gone through.</summary>
    private sealed class CallList(Action<Component> call)
    {
        private readonly List<Component?> items = [];
        private bool hasGaps;

        public void Add(Component component) => items.Add(component);

        public void Remove(Component component)
        {
            int at = items.IndexOf(component);
            if (at < 0)
                return;

            // Leaves a gap instead of closing up, so that a walk under way neither skips nor
            // repeats the components behind it.
            items[at] = null;
            hasGaps = true;
        }

        public void Call()
        {
            // Gaps are closed only here, before the walk's indices are in use.
            if (hasGaps)
            {
                items.RemoveAll(static c => c == null);
                hasGaps = false;
            }

            // What is added during the walk gets its start first, so it waits for the next tick.
            for (int i = 0, count = items.Count; i < count; i++)
                if (items[i] is { } component && (component.stage & Component.Stage.Started) != 0)
                    component.Guard(call);
        }
    }
}
