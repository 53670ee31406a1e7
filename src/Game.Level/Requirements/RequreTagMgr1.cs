using System.Collections;
using Engine;
using LevelScene;

/// <summary>The seven tags above the board that count what is still needed, and the bar that fills towards the stars.</summary>
public sealed partial class RequreTagMgr1 : Component
{
    private const int Tags = 7;
    private const int LastLabel = 29;

    /// <summary>For each tag, the count in its text.</summary>
    private readonly long[] shown = new long[Tags];

    /// <summary>For each tag, what is needed after all that has set out for it.</summary>
    private readonly long[] left = new long[Tags];

    /// <summary>For each tag, how much is still on its way there.</summary>
    private readonly int[] onTheWay = new int[Tags];

    public SceneObject step => field ??= Object.Need("step");

    public SceneObject requre => field ??= Object.Need("requre");

    /// <summary>The local x of the empty bar.</summary>
    public float startPos { get; set; } = -9;

    /// <summary>For each tag the real time of its next highlight, or -1.</summary>
    public float[] playtime { get; } = [.. Enumerable.Repeat(-1f, Tags)];

    public Match3? node { get; set; }

    /// <summary>What each tag counts: an index into the board's needs, or the code of an obstacle.</summary>
    public int[] typeid { get; } = new int[Tags];

    public void PlayProgress(float progress) =>
        step.Need("条/mask/progress").MoveXTo(startPos + MathF.Abs(startPos * progress), 0.5f).After(0.1f);

    /// <summary>Called when a piece is on its way to a tag.</summary>
    /// <param name="delay">The real time at which it lands.</param>
    /// <param name="num">What is needed after it.</param>
    public void playadd(int id, float delay, long num)
    {
        playtime[id] = Math.Max(playtime[id], delay);
        Run(editnum(id, delay - (float)World.Time.Real - 0.1f, num));
    }

    /// <summary>
    /// Counts a piece when it lands. Pieces land in another order than they set out, so a tag counts down by what has landed, and shows
    /// what is really needed when nothing is on its way any more.
    /// </summary>
    public IEnumerator editnum(int index, float delay, long num)
    {
        left[index] = num;
        onTheWay[index]++;
        yield return Wait.Seconds(delay);
        onTheWay[index]--;
        WriteCount(index, onTheWay[index] == 0 ? left[index] : Math.Min(shown[index], left[index] + onTheWay[index]));
    }

    public void WriteCount(int index, long count)
    {
        shown[index] = count;
        Tag(index).Need<WorldText>("num").Text = $"x{count}";
    }

    protected override void Tick()
    {
        for (int i = 0; i < Tags; i++)
        {
            if (!TagEffects.TakeIfDue(ref playtime[i], World.Time.Real))
                continue;

            TagEffects.Flash(Tag(i), rest: 0.7f, dip: 0.45f, widest: 1.5f);
            if (typeid[i] <= LastLabel && node?.need[typeid[i]] < 1)
                TagEffects.MarkDone(Tag(i));
        }
    }

    private SceneObject Tag(int index) => requre.Need($"{index + 1}");
}
