using System.Collections;
using Engine;

namespace KVX;

/// <summary>
/// Outlives the scenes: broadcasts the back key, runs what must finish after its dialog or scene is gone, and remembers which scene
/// each one was entered from.
/// </summary>
public partial class VantorFunction : SingletonMono<VantorFunction>
{
    private Routine? replaceable;

    /// <summary>Calls back after some seconds of game time.</summary>
    public static void WaitThread(float waitTime, Action? callback) => Begin(new CoroutineObject(waitTime, callback));

    /// <summary>Calls back after some seconds of game time. Whoever called this method before and still waits is forgotten.</summary>
    [PublicAPI]
    public static void WaitNewCoroutine(float waitTime, Action? callback)
    {
        Instance.replaceable?.Stop();
        Instance.replaceable = Begin(new CoroutineObject(waitTime, callback));
    }

    /// <summary>Calls back after the next physics step.</summary>
    [PublicAPI]
    public static void StartThread(Action? callback)
    {
        Instance.Run(Steps());

        IEnumerator Steps()
        {
            yield return CoroutineConst.waitForFixedUpdate;
            callback?.Invoke();
        }
    }

    /// <summary>Asks at once and then at the end of each frame, until the answer is true.</summary>
    [PublicAPI]
    public static Routine WaitWhileThread(Func<bool> isDone)
    {
        return Instance.Run(Steps());

        IEnumerator Steps()
        {
            while (!isDone())
                yield return CoroutineConst.waitForEndOfFrame;
        }
    }

    private static Routine Begin(CoroutineObject call) => Instance.After(call.waitTime, call.callBack ?? (() => { }));

    protected override void Tick()
    {
        if (World.Input.IsKeyPressed(Key.Escape))
            Broadcast.Send(Broadcast.Action.Input_Escape);
    }
}

/// <summary>A call that is to come after some seconds.</summary>
public sealed record CoroutineObject(float waitTime, Action? callBack);

/// <summary>What routines wait for.</summary>
public static class CoroutineConst
{
    public static Wait waitForEndOfFrame => Wait.EndOfFrame;

    /// <summary>Nothing but the next tick, as each begins with a physics step.</summary>
    public static Wait? waitForFixedUpdate => null;
}
