/*
 * Drives a PhysicsWorld directly, without scene objects. A test places bodies with Wall and Ball,
 * hangs handlers on them, lets Run do a number of fixed steps and checks the outcome. Gravity is
 * off unless a test sets it, so a launched ball keeps its speed until it meets something. The
 * tests on points and casts take no steps and ask about shapes where they were put.
 */
using System.Numerics;

namespace Engine.Tests;

public class PhysicsWorldTests
{
    private readonly PhysicsWorld world = new() { Gravity = Vector2.Zero };

    [Theory]
    [InlineData(6, 6)]
    [InlineData(20, 20)]
    [InlineData(0.5f, 0.5f)]
    public void AHandlerSeesTheSpeedThatTheReboundLeft(float speed, float rebound)
    {
        // With the limit at 0 even the ball at speed 0.5 bounces back.
        world.SlowestBounce = 0;
        Wall(new Vector2(0, -1));
        var ball = Ball(new Vector2(0, 1), new Vector2(0, -speed), new PhysicsMaterial { Bounce = 1, Friction = 0 });
        // Velocity is read inside the handler and must already be the speed after the bounce,
        // while Approach keeps the one before it: 6 upwards against 6 downwards. The normal points
        // from the wall to the ball, whose handler this is.
        var told = new List<(Vector2 Velocity, Vector2 Approach, Vector2 Normal)>();
        ball.Entered += (in Contact c) => told.Add((ball.Velocity, c.Approach, c.Normal));

        Run(240);

        var (velocity, approach, normal) = Assert.Single(told);
        Assert.Equal(rebound, velocity.Y, 0.01f);
        Assert.Equal(-speed, approach.Y, 0.01f);
        Assert.Equal(Vector2.UnitY, normal);
    }

    [Fact]
    public void HandlersMayDestroyHideMoveAndRelaunch()
    {
        var goal = Wall(new Vector2(0, -1));
        var home = new Vector2(0, 1);
        // The balls start at x 0, 2, 4 and 6, all above the wall, which is 20 wide. They go down
        // side by side, so the four handlers change the world while contacts are being told.
        var balls = Enumerable.Range(0, 4).Select(i => Ball(new Vector2(i * 2, 1), new Vector2(0, -8))).ToArray();
        int left = 0;
        goal.Left += (in Contact _) => left++;
        balls[0].Entered += (in Contact _) => balls[0].Destroy();
        balls[1].Entered += (in Contact _) => balls[1].Enabled = false;
        balls[2].Entered += (in Contact _) => balls[2].Position = home + new Vector2(4, 0);
        balls[3].Entered += (in Contact _) =>
        {
            balls[3].Kind = BodyKind.Kinematic;
            balls[3].Velocity = new Vector2(0, 3);
        };

        Run(14);

        // One body of the count is the wall. The destroyed ball is gone from it, and the disabled
        // one still counts.
        Assert.Equal(3, world.Bodies.Count - 1);
        Assert.False(balls[1].Enabled);
        Assert.True(balls[2].Position.Y > 0.5f);
        Assert.Equal(3, balls[3].Velocity.Y);
        // The wall must be told of a leaving for each ball, whether it was destroyed, disabled,
        // moved or made kinematic.
        Assert.Equal(4, left);
    }

    [Fact]
    public void ARefusedContactLetsTheBallThroughAndAKeptOneMayDropTheBlock()
    {
        var ghost = Wall(new Vector2(0, 0));
        var block = Wall(new Vector2(0, -3));
        // A Touching handler decides on the contact: false lets the ball pass as if the wall were
        // not there, true keeps it.
        ghost.Touching += (in Contact _) => false;
        block.Touching += (in Contact _) =>
        {
            // The block becomes movable in the middle of the contact. There is no gravity here, so
            // only the ball's push can bring it below -3.
            block.Kind = BodyKind.Dynamic;
            return true;
        };
        var ball = Ball(new Vector2(0, 2), new Vector2(0, -8));

        Run(60);

        Assert.True(ball.Position.Y < -1);
        Assert.True(block.Position.Y < -3);
        Assert.Equal(0, ghost.Position.Y);
    }

    [Fact]
    public void LayersPartAndMeetAgainWhileThingsTouch()
    {
        world.Gravity = new Vector2(0, -10);
        Wall(new Vector2(0, -1)).Shapes[0].Layer = 31;
        var ball = Ball(Vector2.Zero, Vector2.Zero);
        ball.Shapes[0].Layer = 5;
        Run(60);
        // The wall's top at -0.5 and the radius of 0.5 make 0 the resting height.
        Assert.Equal(0, ball.Position.Y, 0.05f);

        // Ten steps of free fall sink the ball about 0.14 into the wall. The layers are then named
        // the other way round, which must mean the same pair, and the wall has to push the ball
        // out again.
        world.Layers.SetTouch(31, 5, false);
        Run(10);
        Assert.True(ball.Position.Y < -0.1f);

        world.Layers.SetTouch(5, 31, true);
        Run(120);
        Assert.True(ball.Position.Y > -0.2f);
    }

    [Fact]
    public void TriggersTellWhatPassesAlsoWhenBothAreMovedByHand()
    {
        foreach (var kind in new[] { BodyKind.Dynamic, BodyKind.Kinematic })
        {
            var log = new List<string>();
            var gate = world.CreateBody(BodyKind.Static);
            AddBox(gate, Vector2.One).IsTrigger = true;
            var visitor = world.CreateBody(kind, new Vector2(-3, 0));
            visitor.AddCircle(0.2f);
            gate.Entered += (in Contact c) => log.Add(c.IsTrigger && c.Other.Body == visitor ? "enter" : "?");
            gate.Stayed += (in Contact _) => log.Add("stay");
            visitor.Left += (in Contact _) => log.Add("exit");

            // Each place is followed by one step: 0 enters, 0.1 stays, 3 leaves and 4 tells
            // nothing more. Enter and stay are heard by the gate and exit by the visitor, so both
            // sides are covered.
            foreach (float x in new[] { -3f, 0, 0.1f, 3, 4 })
            {
                visitor.Position = new Vector2(x, 0);
                Run(1);
            }

            Assert.Equal(["enter", "stay", "exit"], log);
            // Without this the gate and visitor of the first round would still be in the world in
            // the second.
            gate.Destroy();
            visitor.Destroy();
        }
    }

    [Fact]
    public void PointsFindTheFrontShapeFirst()
    {
        // The smaller depth is in front, and at equal depth the higher sorting order is: -1 comes
        // first, then 901 before 900.
        PhysicsShape Card(float depth, int order, float turn = 0)
        {
            var card = AddBox(world.CreateBody(BodyKind.Static, default, turn), new Vector2(2, 1));
            card.Depth = depth;
            card.SortingOrder = order;
            return card;
        }

        var back = Card(2, 900);
        var front = Card(-1, 0);
        var middle = Card(2, 901);
        var upright = Card(-5, 0, 90);
        var found = new List<PhysicsShape>();

        // The upright card has the least depth but is only 0.5 wide to each side after its turn,
        // so 0.9 misses it. The point (0, 0.9) hits it and misses the others.
        world.AllAt(new Vector2(0.9f, 0), found);
        Assert.Equal([front, middle, back], found);
        Assert.Equal(upright, world.FirstAt(new Vector2(0, 0.9f)));

        // Halved and mirrored, the front card reaches only to 0.5 and no longer covers the point.
        front.Placement = Matrix3x2.CreateScale(-0.5f, 1);
        middle.Body.Enabled = false;
        Assert.Equal(back, world.FirstAt(new Vector2(0.9f, 0)));
        Assert.Null(world.FirstAt(new Vector2(0.9f, 0), layers: 2));
    }

    [Fact]
    public void ACastCircleTellsDistancePointAndNormalNearestFirst()
    {
        var wall = Wall(new Vector2(0, -4)).Shapes[0];
        var peg = world.CreateBody(BodyKind.Static, new Vector2(0.5f, 0)).AddCircle(0.5f);
        var l = world.CreateBody(BodyKind.Static, new Vector2(0, 6)).AddCircle(0);
        // The shape is an L with its inner corner open. The circle comes down through that opening
        // and meets the foot at height 6, where a shape filled out to its hull would be met
        // earlier.
        l.MakePolygon([new(-2, -1), new(2, -1), new(2, 0), new(-1, 0), new(-1, 3), new(-2, 3)]);
        var hits = new List<CastHit>();

        world.CircleCast(new Vector2(0.5f, 8), 0.25f, -Vector2.UnitY, float.PositiveInfinity, hits);

        Assert.Equal([l, peg, wall], hits.Select(h => h.Shape));
        // From 8 down to the tops at 6, 0.5 and -3.5, less the circle's radius of 0.25: 1.75, 7.25
        // and 11.25.
        Assert.Equal([1.75f, 7.25f, 11.25f], hits.Select(h => h.Distance));
        Assert.Equal(new Vector2(0.5f, 0.5f), hits[1].Point);
        Assert.All(hits, h => Assert.Equal(Vector2.UnitY, h.Normal));

        // The segment starts inside the L's upright arm, which still counts, and then crosses the
        // wall. The peg lies to its right.
        Assert.Equal(2, world.AllOnSegment(new Vector2(-1.5f, 8.5f), new Vector2(-1.5f, -8), hits));
        // The circle sits in the open corner, 1.5 above the foot and 2 from the arm, so a radius
        // of 1.4 touches neither.
        Assert.Equal(0, world.AllInCircle(new Vector2(1, 7.5f), 1.4f, []));
        // Turned by 45 degrees, the box reaches down about 1.41 from its centre, to 5.59, and so
        // into the foot.
        Assert.Equal(1, world.AllInBox(new Vector2(0, 7), new Vector2(2, 2), 45, []));
    }

    [Fact]
    public void JointsHoldAndTheMousePulls()
    {
        world.Gravity = new Vector2(0, -10);
        var hook = world.CreateBody(BodyKind.Static);
        var balloon = Ball(new Vector2(0, -2), Vector2.Zero);
        // No length is given, so the rope keeps the distance of 2 that the bodies have when it is
        // made.
        var rope = new DistanceJoint(hook, balloon);
        Run(60);
        Assert.Equal(2, -balloon.Position.Y, 0.05f);

        rope.Destroy();
        balloon.GravityScale = 0;
        balloon.Velocity = Vector2.Zero;
        var hand = new MouseJoint(balloon, balloon.Position) { MaxForce = balloon.Mass * 30_000_000, Target = new Vector2(3, 1) };
        Run(120);
        Assert.Equal(0, Vector2.Distance(balloon.Position, hand.Target), 0.05f);

        // A joint cannot outlive a body that it holds on to, so destroying the balloon destroys
        // the joint as well.
        balloon.Destroy();
        Assert.True(hand.IsDestroyed);
    }

    private static PhysicsShape AddBox(PhysicsBody body, Vector2 size)
    {
        // Starts as a circle without size, which MakeBox then turns into a box.
        var shape = body.AddCircle(0);
        shape.MakeBox(size);
        return shape;
    }

    private PhysicsBody Wall(Vector2 position)
    {
        var wall = world.CreateBody(BodyKind.Static, position);
        AddBox(wall, new Vector2(20, 1));
        return wall;
    }

    private PhysicsBody Ball(Vector2 position, Vector2 velocity, PhysicsMaterial? material = null)
    {
        var ball = world.CreateBody(BodyKind.Dynamic, position);
        ball.AddCircle(0.5f).Material = material ?? PhysicsMaterial.Default;
        ball.Velocity = velocity;
        return ball;
    }

    private void Run(int steps)
    {
        for (int i = 0; i < steps; i++)
        {
            world.Step();
        }
    }
}
