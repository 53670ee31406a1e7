/*
 * Moves or draws the short effects of the props: a rocket, a lightning bolt and a particle beam.
 * The rocket steps towards its target each tick and reports its arrival once, while the bolt and
 * the beam destroy themselves when their time is over. Whoever makes a bolt or a beam must set its
 * end points before it is drawn.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace BounceBallScene;

/// <summary>A rocket that follows its target, or flies to where that last stood.</summary>
public sealed class RocketEffect : Component
{
    private const float flySpeed = 0.22f;

    private SceneObject? targetKuai;
    private Action? endEvent;
    private Vector3 enPos;

    public void RocketEffectInit(SceneObject target, Action arrived)
    {
        targetKuai = target;
        endEvent = arrived;
        enPos = target.Position;
        var way = enPos - Object.Position;
        Object.Angles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)));
    }

    protected override void Tick()
    {
        if (endEvent is not { } arrived || Main.Instance.bPause) return;
        // Once the target is gone, its last known place stays the goal.
        enPos = targetKuai.Alive()?.Position ?? enPos;
        if (!Object.StepTowards(enPos, flySpeed)) return;
        // Cleared before the call, so that the arrival is reported once and a new flight begun by
        // the callback isn't wiped out.
        endEvent = null;
        arrived();
    }
}

/// <summary>A flickering bolt between two places.</summary>
public sealed class LightningEffect : Component
{
    private const float NoiseSpeed = 0.05f; // seconds until it strikes
    private const float stayTime = 0.5f;

    public Vector3 m_start;
    public Vector3 m_end;
    public float SegmentLength;

    /// <summary>
    /// Restarted by ShowEffset, unlike madeAt, so a renewed bolt lives longer without waiting to
    /// strike again.
    /// </summary>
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
        if (loctime > stayTime) Object.Destroy();
        else if (World.Time.Now - madeAt >= NoiseSpeed) Strike();
    }

    private void Strike()
    {
        if (!hasStruck) BounceBallAudioMgr.Instance.PlayMusic(MusicType.Light);
        hasStruck = true;
        // With a length of 0 the points would never advance and only fill the line up to its cap.
        if (SegmentLength > 0) Rebuild();
    }

    private void Rebuild()
    {
        const int MostPoints = 100;
        // Between 0.5 and 2.5 lengths: a SegmentLength of 0.4 gives steps from 0.2 to 1.
        float step = SegmentLength * (0.5f + 2 * World.Random.NextSingle());
        m_Line.Clear();
        m_Line.Add(m_start);
        for (var at = m_start; Vector3.Distance(at, m_end) >= step && m_Line.Points.Count < MostPoints; m_Line.Add(at))
        {
            // Strays up to 2/3 on each axis, at most about 0.94 together. That is less than the
            // pull of 1 towards the end, so each point still leans forward.
            var stray = new Vector3(World.Random.NextSingle() - 0.5f, World.Random.NextSingle() - 0.5f, 0) * (4f / 3);
            at += (Vector3.Normalize(m_end - at) + stray) * step;
        }
        m_Line.Add(m_end);
    }
}

/// <summary>A beam of particles from its object to a place.</summary>
public sealed class LightEffect : Component
{
    private const float FlightTime = 0.3f;

    public Vector3 endPos;

    public void ShowEffset()
    {
        Object.ActiveSelf = true;
        Run(Fire());
        // Outlasts the beam, which flies for 0.3 seconds and fades for another 0.3.
        Object.Destroy(afterSeconds: 3 * FlightTime);
    }

    private IEnumerator Fire()
    {
        var beam = Object.Need("万能射线").Clone(Object);
        var particles = beam.Get<Particles>()!;
        var back = Object.Position - endPos;
        particles.StartTurn = new Vector2(-float.RadiansToDegrees(MathF.Atan2(back.Y, back.X)));
        beam.ActiveSelf = true;
        yield return beam.MoveTo(endPos, FlightTime);
        particles.Rate = 0;
        beam.Destroy(FlightTime);
    }
}
