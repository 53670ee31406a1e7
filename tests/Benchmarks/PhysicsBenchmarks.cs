/*
 * Encloses twenty bouncing balls with four walls and measures 200 steps of 0.02 seconds. LayTable
 * creates the bodies once; each run puts the balls back first, so that it does not go on from
 * where the last one ended.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine;

namespace Benchmarks;

/// <summary>One think of the pinball rival: four seconds of physics with all balls moving.</summary>
[MemoryDiagnoser]
public class PhysicsBenchmarks
{
    private readonly PhysicsWorld world = new() { Gravity = Vector2.Zero };

    private readonly List<PhysicsBody> balls = [];

    [GlobalSetup]
    public void LayTable()
    {
        var bouncy = new PhysicsMaterial { Bounce = 1, Friction = 0 };
        for (int side = 0; side < 4; side++)
        {
            // The angle points from the middle to the wall. Side 1 stands at (0, 8), turned by 90
            // degrees, so its long edge runs along x.
            float out90 = side * MathF.PI / 2;
            var wall = world.CreateBody(BodyKind.Static, new Vector2(MathF.Cos(out90), MathF.Sin(out90)) * 8, side * 90).AddCircle(0);
            wall.MakeBox(new Vector2(1, 18));
            wall.Material = bouncy;
        }

        for (int i = 0; i < 20; i++)
        {
            var ball = world.CreateBody(BodyKind.Dynamic);
            ball.AddCircle(0.4f).Material = bouncy;
            balls.Add(ball);
        }
    }

    [Benchmark]
    public void ThinkOfTheRival()
    {
        for (int i = 0; i < balls.Count; i++)
        {
            // Balls start 2 apart, wider than their diameter of 0.8. Ball 7 starts at (0, -1) with
            // velocity (3, 7).
            balls[i].Position = new Vector2((i % 5 * 2) - 4, (i / 5 * 2) - 3);
            balls[i].Velocity = new Vector2(10 - i, i);
        }

        for (int i = 0; i < 200; i++)
        {
            world.Step(0.02f);
        }
    }
}
