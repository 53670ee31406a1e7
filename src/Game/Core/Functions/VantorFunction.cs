using System.Collections;
using Engine;

namespace KVX;

/// <summary>
/// Outlives the scenes: broadcasts the back key, runs what must finish after its dialog or scene is gone, and remembers which scene
/// each one was entered from.
/// </summary>
public partial class VantorFunction : SingletonMono<VantorFunction>
{
    /// <summary>Calls back after some seconds of game time.</summary>
    public static void WaitThread(float waitTime, Action? callback) => Begin(new CoroutineObject(waitTime, callback));

    /// <summary>
    /// Runs steps, and the action if one of them fails: what waits for their end, as a loading screen does, would stay for ever.
    /// </summary>
    public void Run(IEnumerator steps, Action failed)
    {
        bool isComplete = false;
        Run(Watch());

        IEnumerator Watch()
        {
            yield return Run(All());
            if (!isComplete)
                failed();
        }

        IEnumerator All()
        {
            yield return steps;
            isComplete = true;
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
