using System.Collections;
using Engine;

namespace MiniGames.Merge;

/// <summary>On a text: rolls gains of points in, several at a time.</summary>
public abstract class RollingScore : Component
{
    public ulong NowScore;

    /// <summary>The number of steps in which a gain comes in.</summary>
    public int Speed { get; set; } = 20;

    private Text TScore => field ??= Get<Text>()!;

    public void AddScore(ulong gain) => Run(Roll(gain));

    public void Show(ulong score)
    {
        StopRoutines();
        TScore.Text = $"{NowScore = score}";
    }

    private IEnumerator Roll(ulong left)
    {
        ulong step = Math.Max(1, left / (ulong)Speed);
        while (left > 0)
        {
            yield return null;
            ulong now = Math.Min(step, left);
            left -= now;
            TScore.Text = $"{NowScore += now}";
        }
    }
}

public abstract class RollingScore<T> : RollingScore where T : RollingScore<T>
{
    /// <summary>That of the open game.</summary>
    public static T? Instance => World.Current.FindAny<T>();
}
