namespace Engine;

/// <summary>What a routine can wait for, besides null for the next tick, a routine, an iterator, a tween or a scene load.</summary>
public abstract class Wait
{
    public static readonly Wait EndOfFrame = new FrameEnd();

    public static Wait Seconds(float seconds) => new Time(seconds);

    public static Wait Until(Func<bool> condition) => new Condition(condition);

    public static Wait While(Func<bool> condition) => new Condition(() => !condition());

    internal virtual void Begin(World world) { }

    internal abstract bool IsOver(World world);

    private sealed class FrameEnd : Wait
    {
        internal override bool IsOver(World world) => true;
    }

    private sealed class Time(float seconds) : Wait
    {
        private double end;

        internal override void Begin(World world) => end = world.Time.Now + seconds - 1e-6;

        internal override bool IsOver(World world) => world.Time.Now >= end;
    }

    private sealed class Condition(Func<bool> condition) : Wait
    {
        internal override bool IsOver(World world) => condition();
    }
}
