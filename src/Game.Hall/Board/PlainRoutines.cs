using System.Collections;

namespace GameScene;

/// <summary>
/// Runs the routines of a plain board to their end within one call. A routine that another one starts runs when the first one waits or
/// ends.
/// </summary>
internal sealed class PlainRoutines
{
    private readonly Queue<IEnumerator> started = new();
    private bool isPlaying;

    public void Run(IEnumerator steps)
    {
        started.Enqueue(steps);
        if (isPlaying)
            return;

        isPlaying = true;
        try
        {
            PlayStarted();
        }
        finally
        {
            started.Clear();
            isPlaying = false;
        }
    }

    private void PlayStarted()
    {
        while (started.TryDequeue(out var steps))
            Play(steps);
    }

    private void Play(IEnumerator steps)
    {
        while (steps.MoveNext())
        {
            if (steps.Current is IEnumerator inner)
                Play(inner);
            else
                PlayStarted();
        }
    }
}
