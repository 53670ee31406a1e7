using System.Numerics;

namespace Engine;

public enum LoopMode { Restart, PingPong }

/// <summary>Brings a value to another one over some time. Routines can wait for it.</summary>
public class Tween
{
    /// <summary>An endless tween counts its rounds for so many seconds, as a number that keeps growing loses the fractions.</summary>
    private const float LongestCount = 1000;

    private readonly object? subject;
    private readonly Channel? channel;
    private Vector4 from;
    private Vector4 to;
    private bool hasFrom;
    private bool isRelative;
    private float delay;
    private float time;
    private int loops = 1;
    private LoopMode loopMode;
    private Ease ease;
    private bool isReal;
    private bool hasBegun;
    private Action? done;
    private Action<float>? stepped;

    internal Tween(SceneObject? owner, object? subject, Channel? channel, Vector4 to, float seconds)
    {
        Owner = owner;
        this.subject = subject;
        this.channel = channel;
        this.to = to;
        Duration = seconds;
    }

    internal SceneObject? Owner { get; }

    /// <summary>The next tween of the same owner.</summary>
    internal Tween? Next { get; set; }

    public float Duration { get; }

    public bool IsRunning { get; private set; } = true;

    public bool IsPaused { get; set; }

    public Tween Ease(Ease value)
    {
        ease = value;
        return this;
    }

    /// <summary>Waits first. The start value is read when the wait is over.</summary>
    public Tween After(float seconds)
    {
        delay = seconds;
        return this;
    }

    /// <summary>Repeats; -1 for ever.</summary>
    public Tween Loop(int times = -1, LoopMode mode = LoopMode.Restart)
    {
        loops = times;
        loopMode = mode;
        return this;
    }

    /// <summary>Starts from a given value instead of the present one.</summary>
    public Tween From(Vector4 value)
    {
        from = value;
        hasFrom = true;
        return this;
    }

    public Tween From(Vector3 value) => From(new Vector4(value, 0));

    public Tween From(float value) => From(new Vector4(value));

    /// <summary>Takes the target as a way from the start value.</summary>
    public Tween Relative()
    {
        isRelative = true;
        return this;
    }

    /// <summary>Runs on the machine's time, also while the game is stopped.</summary>
    public Tween RealTime()
    {
        isReal = true;
        return this;
    }

    public Tween Then(Action action)
    {
        done += action;
        return this;
    }

    /// <summary>Called in each tick with the eased share of the way.</summary>
    public Tween OnStep(Action<float> action)
    {
        stepped += action;
        return this;
    }

    /// <summary>Stops the tween. The value stays where it is, and the action of <see cref="Then"/> isn't called.</summary>
    public void Stop() => IsRunning = false;

    /// <summary>Brings the value to its end at once, and calls the action of <see cref="Then"/>.</summary>
    public void Complete()
    {
        if (!IsRunning)
            return;

        Begin();
        Finish();
    }

    internal bool Overlaps(object other, Channel written) =>
        IsRunning && hasBegun && subject == other && channel != null && (channel.Bits & written.Bits) != 0;

    internal void Step(float delta, float realDelta)
    {
        if (IsPaused)
            return;

        time += isReal ? realDelta : delta;
        if (time < delay)
            return;

        if (!hasBegun)
        {
            if (channel != null)
                Tweens.TakeOver(this, subject!, channel);

            Begin();
        }

        // Two rounds at a time, as every second one may run backwards.
        if (loops < 0 && Duration > 0 && time > LongestCount)
            time = delay + (time - delay) % (2 * Duration);

        float passed = Duration <= 0 ? 1 : (time - delay) / Duration + 1e-5f;
        if (loops >= 0 && passed >= loops)
        {
            Finish();
            return;
        }

        int round = (int)passed;
        float share = passed - round;
        Apply(loopMode == LoopMode.PingPong && round % 2 == 1 ? 1 - share : share);
    }

    private void Begin()
    {
        if (hasBegun)
            return;

        hasBegun = true;
        if (!hasFrom && channel != null)
            from = channel.Read(subject!);
        if (isRelative)
            to += from;
    }

    /// <summary>Brings the value to its end, which for an even number of ways there and back is the start.</summary>
    private void Finish()
    {
        Apply(loopMode == LoopMode.PingPong && loops % 2 == 0 ? 0 : 1);
        IsRunning = false;
        done?.Invoke();
    }

    private protected virtual void Apply(float share)
    {
        float way = ease.At(share);
        channel?.Write(subject!, Value(from, to, way));
        stepped?.Invoke(way);
    }

    /// <summary>The value at a share of the way; paths go their own.</summary>
    protected virtual Vector4 Value(Vector4 from, Vector4 to, float way) => from + (to - from) * way;
}
