using System.Numerics;

namespace Engine;

/// <summary>
/// A value of an object that tweens can write. The bits say what it covers: a tween that starts takes over only what it writes from
/// those that run on the same subject.
/// </summary>
public sealed record Channel(ulong Bits, Func<object, Vector4> Read, Action<object, Vector4> Write);

/// <summary>All tweens of a world.</summary>
public sealed class Tweens
{
    private readonly World world;
    private readonly List<Tween> running = [];
    private readonly List<Sway> sways = [];
    private double lastReal;

    internal Tweens(World world) => this.world = world;

    /// <summary>Brings a channel of a subject to a value. The subject belongs to the owner, and the tween ends with it.</summary>
    public Tween Start(SceneObject owner, object subject, Channel channel, Vector4 to, float seconds) =>
        Start(new Tween(owner, subject, channel, to, seconds));

    /// <summary>Calls an action with a number on its way.</summary>
    public Tween Value(float from, float to, float seconds, Action<float> action, SceneObject? owner = null) =>
        Start(new Tween(owner, null, null, default, seconds)).OnStep(way => action(from + (to - from) * way));

    internal Tween Start(Tween tween)
    {
        running.Add(tween);
        if (tween is Sway sway)
            sways.Add(sway);

        if (tween.Owner is { } owner)
        {
            tween.Next = owner.FirstTween;
            owner.FirstTween = tween;
        }

        return tween;
    }

    public bool IsRunning(SceneObject owner)
    {
        for (var tween = owner.FirstTween; tween != null; tween = tween.Next)
            if (tween.IsRunning)
                return true;

        return false;
    }

    /// <summary>Stops all tweens of an object, waiting ones too, without completing them.</summary>
    public void Stop(SceneObject owner)
    {
        for (var tween = owner.FirstTween; tween != null; tween = tween.Next)
            tween.Stop();
    }

    public void Complete(SceneObject owner)
    {
        // Closing calls may start further tweens; those come before the first one and are left alone.
        for (var tween = owner.FirstTween; tween != null; tween = tween.Next)
            tween.Complete();
    }

    public void Pause(SceneObject owner, bool paused)
    {
        for (var tween = owner.FirstTween; tween != null; tween = tween.Next)
            tween.IsPaused = paused;
    }

    /// <summary>Holds all that run now, or lets them go on.</summary>
    public void PauseAll(bool paused)
    {
        foreach (var tween in running)
            tween.IsPaused = paused;
    }

    internal static void TakeOver(Tween starting, object subject, Channel channel)
    {
        for (var tween = starting.Owner?.FirstTween; tween != null; tween = tween.Next)
            if (tween != starting && tween.Overlaps(subject, channel))
                tween.Stop();
    }

    internal void Step()
    {
        double real = world.Time.Real;
        float realDelta = (float)(real - lastReal);
        lastReal = real;

        for (int i = 0, count = running.Count; i < count; i++)
        {
            var tween = running[i];
            if (!tween.IsRunning)
                continue;

            try
            {
                tween.Step(world.Time.Delta, realDelta);
            }
            catch (Exception e) when (world.CatchFailure(e))
            {
                tween.Stop();
                world.Report($"Tween of {tween.Owner?.FullPath ?? "the world"}", e);
            }
        }

        running.RemoveAll(static t => !t.IsRunning && Forget(t));
    }

    /// <summary>Puts the shaken things back to their true places, before scripts look at them.</summary>
    internal void LiftSways()
    {
        for (int i = sways.Count - 1; i >= 0; i--)
            sways[i].Lift();

        sways.RemoveAll(static s => !s.IsRunning);
    }

    /// <summary>Adds the shaking to where scripts, tweens and timelines have placed the objects.</summary>
    internal void LaySways()
    {
        foreach (var sway in sways)
            sway.Lay();
    }

    private static bool Forget(Tween ended)
    {
        if (ended.Owner is not { } owner)
            return true;

        if (owner.FirstTween == ended)
            owner.FirstTween = ended.Next;
        else
        {
            var before = owner.FirstTween;
            while (before != null && before.Next != ended)
                before = before.Next;
            if (before != null)
                before.Next = ended.Next;
        }

        return true;
    }
}
