namespace Engine;

/// <summary>
/// Brings a figure from state to state. Scripts set parameters; once in a tick, after all of them, the first way whose conditions
/// hold is taken. An event calls the method of its name on the nearest component that has one.
/// </summary>
public sealed class Animator : Component, IMovement
{
    private readonly Dictionary<string, float> values = [];
    private readonly HashSet<string> triggers = [];
    private readonly AnimatorFigure figure = new();
    private AnimatorController? controller;
    private AnimatorState? state;
    private float time;
    private float blend;
    private float blended;
    private int entries;
    private bool hasBegun;

    /// <summary>The path of the animator file. Setting another one starts in its first state and keeps the parameters.</summary>
    public string Controller
    {
        get;
        set
        {
            if (ContentIndex.Normalize(field) == ContentIndex.Normalize(value))
                return;

            field = value;
            controller = null;
            state = null;
        }
    } = "";

    public float Speed { get; set; } = 1;

    /// <summary>Another animator whose controller and states this one follows, as clothes follow their wearer.</summary>
    public Animator? Leader { get; set; }

    /// <summary>The name of the state; empty without a controller.</summary>
    public string State => Now?.Name ?? "";

    /// <summary>Rounds of the state that have passed; 0.5 is its middle.</summary>
    public float StateTime => Now is { } now ? time / now.Length : 0;

    /// <summary>Whether the old pose still passes into the new one.</summary>
    public bool IsInTransition => blended < blend;

    private AnimatorState? Now
    {
        get
        {
            if (state != null || Controller.Length == 0)
                return state;

            controller = World.Animators.Get(Controller);
            if (controller != null)
                Enter(controller.States[0], 0, 0);

            return state;
        }
    }

    /// <summary>Sets a trigger. It stays set until a way to another state uses it up.</summary>
    public void SetTrigger(string name)
    {
        values[name] = 1;
        triggers.Add(name);
    }

    public void ResetTrigger(string name)
    {
        if (triggers.Remove(name))
            values[name] = 0;
    }

    public void SetInt(string name, int value) => values[name] = value;

    public void SetFloat(string name, float value) => values[name] = value;

    public void SetBool(string name, bool value) => values[name] = value ? 1 : 0;

    public int GetInt(string name) => (int)Value(name);

    /// <summary>Goes to a state at once, at a share of its length. False when there is none of that name.</summary>
    public bool Play(string name, float at = 0, float blend = 0)
    {
        if (Now == null || controller!.Find(name) is not { } found)
            return false;

        Enter(found, at * found.Length, blend);
        figure.Show(this, controller, found, time, 1);
        return true;
    }

    protected override void Enabled() => World.Movements.Add(this);

    protected override void Disabled() => World.Movements.Remove(this);

    void IMovement.Move(float seconds)
    {
        if (Now == null)
            return;

        if (Leader.Alive() is { } leader)
            Follow(leader);
        else
            TakeWays();

        float step = seconds * Speed * state!.Speed * (state.SpeedBy.Length > 0 ? values.GetValueOrDefault(state.SpeedBy, 1) : 1);
        if (Leader.Alive() == null)
            Advance(step);

        blended += seconds;
        if (state != null)
            figure.Show(this, controller!, state, time, blend <= 0 ? 1 : Math.Min(blended / blend, 1));
    }

    private float Value(string name) => values.GetValueOrDefault(name);

    private void TakeWays()
    {
        foreach (var way in controller!.FromAny)
        {
            if (!IsOpen(way) || way.To == state!.Name && !way.When.Any(c => triggers.Contains(c.Parameter)))
                continue;

            Take(way);
            return;
        }

        foreach (var way in state!.Ways)
        {
            if (!IsOpen(way))
                continue;

            Take(way);
            return;
        }
    }

    private bool IsOpen(AnimatorWay way)
    {
        if (way.After > 0 && time < way.After * state!.Length)
            return false;

        foreach (var condition in way.When)
            if (!condition.Holds(Value(condition.Parameter)))
                return false;

        return true;
    }

    private void Take(AnimatorWay way)
    {
        foreach (var condition in way.When)
            ResetTrigger(condition.Parameter);

        var next = controller!.Find(way.To)!;

        // Asked for once more, a movement without end just goes on.
        if (next != state || !next.Loops)
            Enter(next, 0, way.Blend);
    }

    private void Enter(AnimatorState next, float at, float seconds)
    {
        if (seconds > 0)
            figure.Keep();

        state = next;
        time = at;
        blend = seconds;
        blended = 0;
        hasBegun = at > 0;
        entries++;
    }

    private void Follow(Animator leader)
    {
        if (Controller != leader.Controller)
            Controller = leader.Controller;
        if (leader.Now is not { } led || Now == null)
            return;

        if (led.Name != state!.Name && controller!.Find(led.Name) is { } same)
            Enter(same, 0, leader.blend);

        time = leader.StateTime * state.Length;
    }

    private void Advance(float step)
    {
        var now = state!;

        // Rounds are counted, but not until the fractions of a second are lost.
        if (now.Loops && time > 1000)
            time %= now.Length;

        float before = hasBegun ? time : -1;
        int entry = entries;
        hasBegun = true;
        time += step;
        bool isOver = now.Next.Length > 0 && time >= now.Length - 1e-4f;

        // The sum of the steps may fall just short of the end, where an event can wait.
        if (isOver || (!now.Loops && time > now.Length))
            time = now.Length;

        foreach (var happening in now.Events)
        {
            float at = happening.Time + (now.Loops ? MathF.Floor((time - happening.Time) / now.Length) * now.Length : 0);
            if (at < 0 || at <= before || at > time)
                continue;

            Object.CallUp(happening.Name, happening.Value);

            // The answer may have been another state, or the end of the figure.
            if (entry != entries || !IsRunning)
                return;
        }

        if (isOver)
            Enter(controller!.Find(now.Next)!, 0, now.Blend);
    }
}
