using System.Collections;

namespace GameScene;

/// <summary>
/// Plays the routines of a plain board within the call. What one of them starts has its turn as soon as that one waits or ends.
/// </summary>
internal sealed class PlainRoutines
{
    private readonly Queue<IEnumerator> started = new();
    private bool isPlaying;

    public void Run(IEnumerator steps)
    {
        started.Enqueue(steps);
        if (isPlaying) return;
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
        while (started.TryDequeue(out var steps)) Play(steps);
    }

    private void Play(IEnumerator steps)
    {
        while (steps.MoveNext())
        {
            if (steps.Current is IEnumerator inner) Play(inner);
            else PlayStarted();
        }
    }
}
