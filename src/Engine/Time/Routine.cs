/*
 * Drives an iterator piece by piece: each Step checks whether the last yielded wait is over, then
 * runs on to the next wait or the end. Yielded iterators go on a stack, so an inner one finishes
 * before the outer goes on. Routines calls Step at the start, and later in its tick or frame-end
 * walk.
 */
using System.Collections;

namespace Engine;

/// <summary>Steps that run over several ticks.</summary>
public sealed class Routine
{
    private readonly Stack<IEnumerator> steps = new();
    private object? waitingFor;

    internal Routine(IEnumerator first, Component? owner)
    {
        steps.Push(first);
        Owner = owner;
    }

    internal Component? Owner { get; }

    public bool IsDone { get; private set; }

    internal bool WaitsForFrameEnd => waitingFor == Wait.EndOfFrame;

    /// <summary>Ends the routine; called from inside, it runs on to its next wait.</summary>
    public void Stop() => IsDone = true;

    internal void Step(World world)
    {
        if (IsDone || !IsWaitOver(world))
            return;

        waitingFor = null;
        while (!IsDone && steps.TryPeek(out var at))
        {
            if (!at.MoveNext())
            {
                // The outer iterator goes on in the same Step, without losing a tick.
                steps.Pop();
                continue;
            }

            if (at.Current is IEnumerator inner)
            {
                steps.Push(inner);
                continue;
            }

            waitingFor = at.Current;
            (waitingFor as Wait)?.Begin(world);
            return;
        }

        IsDone = true;
    }

    /// <summary>
    /// Null or an unknown object counts as over, so yielding it pauses just until the next Step.
    /// </summary>
    private bool IsWaitOver(World world) => waitingFor switch
    {
        null => true,
        Wait wait => wait.IsOver(world),
        Routine other => other.IsDone,
        SceneLoad load => load.IsDone,
        Tween tween => !tween.IsRunning,
        _ => true,
    };
}
