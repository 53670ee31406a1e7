/*
 * Draws a jagged line from m_start to m_end, rebuilt at random tick by tick until the bolt
 * destroys itself. The caller sets both ends and then calls ShowEffset. Two clocks run: madeAt
 * fixes the delay before the first strike, while loctime measures the stay and is the only one
 * that ShowEffset restarts.
 */
using System.Numerics;
using Engine;

namespace BounceBallScene;

/// <summary>A flickering bolt between two places.</summary>
public sealed class LightningEffect : Component
{
    private const float NoiseSpeed = 0.05f; // seconds until it strikes
    private const float StayTime = 0.5f;

    public Vector3 m_start;
    public Vector3 m_end;
    public float SegmentLength;

    private float loctime;
    private double madeAt;
    private bool hasStruck;

    private Engine.Line m_Line => field ??= Get<Engine.Line>()!;

    /// <summary>Starts its time anew. A bolt that shows already stays without a gap, and sounds no second time.</summary>
    public void ShowEffset() => loctime = 0;

    protected override void Created() => madeAt = World.Time.Now;

    protected override void Tick()
    {
        loctime += World.Time.Delta;
        if (loctime > StayTime)
            Object.Destroy();
        else if (World.Time.Now - madeAt >= NoiseSpeed)
            Strike();
    }

    private void Strike()
    {
        if (!hasStruck)
            BounceBallAudioMgr.Instance.PlayMusic(MusicType.Light);

        hasStruck = true;
        // With a length of 0 the step would be 0 and the path would never advance.
        if (SegmentLength > 0)
            Rebuild();
    }

    private void Rebuild()
    {
        const int MostPoints = 100;
        float step = SegmentLength * (0.5f + 2 * World.Random.NextSingle());
        m_Line.Clear();
        m_Line.Add(m_start);

        for (var at = m_start; Vector3.Distance(at, m_end) >= step && m_Line.Points.Count < MostPoints; m_Line.Add(at))
        {
            // Strays up to 2/3 of a step on each axis, against a pull of one full step towards the
            // end.
            var stray = new Vector3(World.Random.NextSingle() - 0.5f, World.Random.NextSingle() - 0.5f, 0) * (4f / 3);
            at += (Vector3.Normalize(m_end - at) + stray) * step;
        }

        m_Line.Add(m_end);
    }
}
