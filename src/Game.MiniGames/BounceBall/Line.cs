/*
 * Predicts the shot by casting a ball-sized circle from bounce to bounce while the player aims.
 * LateTick empties linePoints, Trace refills it with the corners of the path, and drawLine turns
 * these into dots and ghosts. Both come from pools that grow on demand and hide what a shorter
 * path leaves over.
 */
using System.Numerics;
using Engine;

namespace BounceBallScene;

/// <summary>The dotted path that the first ball would take, with a ghost ball at each bounce.</summary>
public sealed class Line : Component
{
    private const int LineCount = 4;
    private const float LineDistance = 30;
    private const float PointDistance = 0.4f;
    private static readonly Vector2 lowest = new(Main.ScreenLeft, Main.ScreenBottom);
    private static readonly Vector2 highest = new(Main.ScreenRight, Main.ScreenTop);

    public Template point = null!;
    public Template ball = null!;

    private readonly List<SceneObject> points = [];
    private readonly List<SceneObject> balls = [];
    private readonly List<Vector2> linePoints = [];
    private readonly List<CastHit> hits = [];

    public void ResetLine()
    {
        // An empty path hides all dots and ghosts, which Main needs before it switches this
        // component off.
        linePoints.Clear();
        drawLine();
    }

    protected override void LateTick()
    {
        var main = Main.Instance;
        // Returning before the clear keeps the drawn path in view during a pause.
        if (main.bPause)
            return;

        linePoints.Clear();
        if (main.IsAiming)
            Trace(main.GetBallStartPosition.AsVector2(), main.Pointer, main.Physics);

        drawLine();
    }

    private void Trace(Vector2 startPoint, Vector2 pointer, PhysicsWorld physics)
    {
        var dirct = Field.Aim(startPoint, pointer);
        linePoints.Add(startPoint);

        // The start counts as a point, so at most 4 stretches follow. The distance is checked only
        // before a cast, so the last stretch may run past 30.
        for (float dist = 0; dist < LineDistance && linePoints.Count <= LineCount;)
        {
            physics.CircleCast(startPoint, Field.BallRadius, dirct, LineDistance, hits);
            if (Field.FirstSolid(hits) is not { } hit)
                return;

            startPoint = Vector2.Clamp(hit.Centre, lowest, highest);
            if (hit.Shape.Layer == Field.BottomLayer)
            {
                // The path ends here, half a unit below the contact, without a bounce.
                linePoints.Add(startPoint with { Y = startPoint.Y - 0.5f });
                return;
            }

            linePoints.Add(startPoint);
            dirct = Vector2.Reflect(dirct, hit.Normal);
            dist += hit.Distance;
        }
    }

    private void drawLine()
    {
        int dots = 0, ghosts = 0;
        for (int i = 0; i + 1 < linePoints.Count; i++)
        {
            var from = linePoints[i];
            var to = linePoints[i + 1];
            // Rounds down: a stretch of 1.0 gets 2 dots, at 0 and 0.5. Its end gets none, as the
            // next stretch starts there.
            int count = (int)(Vector2.Distance(from, to) / PointDistance);
            for (int k = 0; k < count; k++)
                Put(points, point, dots++, Vector2.Lerp(from, to, (float)k / count));
            // Skips the launch point; the path's last point gets no ghost either.
            if (i > 0)
                Put(balls, ball, ghosts++, from);
        }

        for (; dots < points.Count; dots++)
            points[dots].ActiveSelf = false;
        for (; ghosts < balls.Count; ghosts++)
            balls[ghosts].ActiveSelf = false;
    }

    private void Put(List<SceneObject> pool, Template template, int index, Vector2 at)
    {
        // Holds as long as callers count up from 0 without gaps, so the pool grows by one at a
        // time.
        if (index == pool.Count)
        {
            pool.Add(template.Make(Object));
            pool[index].Name = $"{index}";
        }

        pool[index].Position = new Vector3(at, 0);
        pool[index].ActiveSelf = true;
    }
}
