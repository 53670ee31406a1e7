using System.Collections;
using Engine;

/// <summary>
/// Takes the first thing that a routine yields as its result. The routine may wait for nothing but the next frame before it.
/// </summary>
public sealed class ReturnValueCoroutine
{
    public object? Result { get; private set; }

    /// <summary>The wrapping routine, set by whoever runs it.</summary>
    public Routine? Coroutine { get; set; }

    public IEnumerator InternalRoutine(IEnumerator routine)
    {
        while (routine.MoveNext())
        {
            Result = routine.Current;
            if (Result != null)
                yield break;

            yield return null;
        }
    }
}

/// <summary>Takes the first value of a type that a routine yields as its result, and lets it wait as it likes before.</summary>
public sealed class Coroutine<T>
{
    public T? Result { get; private set; }

    public Routine? coroutine { get; set; }

    public IEnumerator InternalRoutine(IEnumerator routine)
    {
        while (routine.MoveNext())
        {
            if (routine.Current?.GetType() == typeof(T))
            {
                Result = (T)routine.Current;
                yield break;
            }

            yield return routine.Current;
        }
    }
}

public static class MonoBehaviorExt
{
    /// <summary>Runs a routine that yields a result; wait for its handle and then read it.</summary>
    public static Coroutine<T> StartCoroutine<T>(this Component component, IEnumerator routine)
    {
        var started = new Coroutine<T>();
        started.coroutine = component.Run(started.InternalRoutine(routine));
        return started;
    }
}

/// <summary>Sample: a routine whose first value is its result.</summary>
public sealed class Demo : Component
{
    protected override void Started() => Run(Steps());

    private static IEnumerator Ten()
    {
        yield return 10;
    }

    private IEnumerator Steps()
    {
        var taken = new ReturnValueCoroutine();
        taken.Coroutine = Run(taken.InternalRoutine(Ten()));
        yield return taken.Coroutine;
        Log.Info($"{taken.Result}");
    }
}

/// <summary>Sample: a routine that waits before its result comes. Until then the result is 0.</summary>
public sealed class Demo2 : Component
{
    private Coroutine<int>? taken;

    protected override void Started() => taken = this.StartCoroutine<int>(TenLater());

    protected override void Tick() => Log.Info($"{taken?.Result}");

    private static IEnumerator TenLater()
    {
        yield return null;
        yield return Wait.Seconds(2);
        yield return 10;
    }
}
