/*
 * Counts a label up to a score in JumpTimes equal steps, 0.02 seconds apart, after stopping any
 * count still running.
 */
using System.Collections;
using Engine;

namespace LevelScene;

/// <summary>A score that counts up.</summary>
public sealed class ScoreCompoent : Component
{
    public int JumpTimes { get; set; } = 50;

    public void SetScore(long start, long end)
    {
        StopRoutines();
        Run(JumpNumber(start, end));
    }

    private IEnumerator JumpNumber(long start, long end)
    {
        var label = Get<Text>()!;
        for (int i = 1; i <= JumpTimes; i++)
        {
            label.Text = $"{start + ((end - start) / JumpTimes * i)}";
            yield return Wait.Seconds(0.02f);
        }

        // Whole-number division cuts the step: from 0 to 120 in 50 steps adds 2 each and reaches
        // only 100, so the exact end is set here.
        label.Text = $"{end}";
    }
}
