/*
 * Checks path finding on flat floors and the agents that walk along them. Floor and Agent set up
 * scene objects with navigation components, after which tests either ask Map for a path directly
 * or set an agent's Destination and run the world by ticks or seconds. The world and the path list
 * are fields, but the test framework makes a new object for each case, so nothing carries over.
 * FindPath refills the same list on each call.
 */
using System.Numerics;

namespace Engine.Tests;

public class NavigationTests : IDisposable
{
    private readonly World world = new() { Strict = true };
    private readonly List<Vector3> path = [];

    private NavigationMap Map => world.Navigation;

    public void Dispose() => world.Dispose();

    [Fact]
    public void APathLeadsAroundTheTable()
    {
        // The floor spans x from -10 to 10 and z from -5 to 5, and the table covers x from -1 to 1
        // and z from -2 to 4. The way past z = -2 is about 10.9 long, against 13.3 on the other
        // side.
        Floor("cafe", new(0, 0.5f, 0), new(20, 10));
        var table = new SceneObject("table") { Position = new(0, 0, 1) };
        table.Add<NavigationBlocker>().Size = new(2, 6);
        var from = new Vector3(-5, 0.5f, 0);
        var to = new Vector3(5, 0.5f, 0);

        Assert.True(Map.FindPath(from, to, NavigationMap.AllAreas, path));
        Assert.Equal(from, path[0]);
        Assert.Equal(to, path[^1]);
        Assert.InRange(path.Count, 3, 4);
        Assert.All(path, p => Assert.InRange(p.Z, -3, 0));
        Assert.InRange(Length(path), 10.7f, 12);

        // Turned by 90 degrees, the table covers z from 0 to 2, so the path need hardly leave the
        // straight line.
        table.Angles = new(0, 90, 0);
        Map.FindPath(from, to, NavigationMap.AllAreas, path);
        Assert.All(path, p => Assert.InRange(p.Z, -1, 0));

        table.ActiveSelf = false;
        Map.FindPath(from, to, NavigationMap.AllAreas, path);
        Assert.Equal([from, to], path);
    }

    /// <summary>
    /// The bodies stand off the middle on opposite sides, and the second row swaps those sides. On
    /// the narrow floor there is no room to pass, so no gap is asked for, but the walker still has
    /// to arrive.
    /// </summary>
    [Theory]
    [InlineData(10, 0.3f, 1.5f)]
    [InlineData(10, -0.3f, 1.5f)]
    [InlineData(1.5f, 0, 0)]
    public void WalkersGoAroundStandingBodiesWhereThereIsRoom(float width, float offCentre, float leastGap)
    {
        Floor("cafe", default, new(30, width));
        var walker = Body(new(-10, 0, 0));
        var first = Body(new(-2, 0, offCentre));
        var second = Body(new(4, 0, -offCentre));
        walker.Destination = new(10, 0, 0);
        for (int tick = 0; tick < 480; tick++)
        {
            world.Tick();
            Assert.All([first, second], body => Assert.True(Vector3.Distance(body.Object.Position, walker.Object.Position) >= leastGap));
        }

        Assert.Equal(0, walker.RemainingDistance, 0.01f);

        static NavigationAgent Body(Vector3 at)
        {
            var agent = new SceneObject("person") { Position = at }.Add<NavigationAgent>();
            agent.BodyRadius = 1;
            return agent;
        }
    }

    [Fact]
    public void GoalsThatCannotBeReachedGiveTheNearestPlace()
    {
        Floor("guests", default, new(20, 10));
        Floor("cooks", new(20, 0, 0), new(10, 10));
        Assert.True(Map.FindPath(default, new(24, 0, 1), NavigationMap.AllAreas, path));
        // The floors end at x = 10 and begin again at x = 15 with no link between them, so the
        // path stops at the edge nearest to the goal and still counts as found. A start far from
        // any floor gives false.
        Assert.Equal(10, path[^1].X, 0.01f);
        Assert.Equal(1, path[^1].Z, 0.01f);
        Assert.False(Map.FindPath(new(0, 0, 30), default, NavigationMap.AllAreas, path));
        // Height does not count towards the reach of 5: (10, 0, 5) is 4.1 away on the ground but
        // 6.5 in space. The nearest point of "cooks", (15, 0, 5), is 5.7 away on the ground.
        Assert.True(Map.TryFindNearest(new(11, 5, 9), 5, Map.AreasOf("guests"), out var near));
        Assert.Equal(0, Vector3.Distance(new(10, 0, 5), near), 0.01f);
        Assert.False(Map.TryFindNearest(new(11, 5, 9), 5, Map.AreasOf("cooks"), out _));
    }

    /// <summary>Checks against a plain look at many points that no way leads through furniture.</summary>
    [Fact]
    public void NoPathCrossesFurniture()
    {
        // A fixed seed gives the same furniture and paths in each run.
        var random = new Random(5);
        Floor("cafe", new(0.1f, 0, 0.2f), new(40, 30), 10);
        // ToList carries out the lazy Select; without it no block would be added.
        var blocks = Enumerable.Range(0, 40).Select(_ => Map.AddBlock(new GroundRectangle(
            new(random.Next(-18, 18), 0, random.Next(-13, 13)), new(random.Next(1, 8), random.Next(1, 4)), random.Next(4) * 30))).ToList();

        for (int i = 0; i < 300; i++)
        {
            Map.TryFindRandom("cafe", random, out var from);
            Map.TryFindRandom("cafe", random, out var to);
            Assert.True(Map.FindPath(from, to, NavigationMap.AllAreas, path));

            for (int leg = 1; leg < path.Count; leg++)
            {
                for (float t = 0f; t <= 1; t += 0.01f)
                {
                    var at = Vector3.Lerp(path[leg - 1], path[leg], t);
                    // Paths run along the edges of blocks, where rounding can put a point just off
                    // the floor, hence the reach of 0.001.
                    Assert.True(Map.IsOnFloor(at) || Map.TryFindNearest(at, 0.001f, NavigationMap.AllAreas, out _), $"{i}: {at}");
                }
            }
        }
    }

    [Fact]
    public void AnAgentKnowsItsWayAtOnceAndArrivesExactly()
    {
        Floor("cafe", new(0, 0.5f, 0), new(20, 10));
        var agent = Agent(new(0, 0, 5.8f));
        // Adding the agent moves it onto the nearest floor at once, so a floor has to exist before
        // its agent is made.
        Assert.Equal(0, Vector3.Distance(new(0, 0.5f, 5), agent.Object.Position), 0.01f);

        agent.Speed = 3;
        agent.StoppingDistance = 0.5f;
        agent.Destination = new(0, 0.5f, -1);
        // The route is known before any tick has passed.
        Assert.Equal(6, agent.RemainingDistance, 0.01f);
        Assert.Equal(2, agent.Corners.Count);

        world.Advance(1);
        Assert.Equal(3, agent.RemainingDistance, 0.06f);
        Assert.Equal(3, agent.Velocity.Length(), 0.01f);
        Assert.Equal(180, agent.Object.Angles.Y, 0.1f);

        // In 2.5 seconds at speed 3 it could walk 7.5, but it halts at the stopping distance of
        // 0.5.
        world.Advance(1.5);
        Assert.Equal(0.5f, agent.RemainingDistance, 0.001f);
        Assert.Equal(Vector3.Zero, agent.Velocity);

        agent.Destination = agent.Object.Position;
        world.Tick();
        Assert.Equal(0, agent.RemainingDistance);
        // A route of no length still has corners; they are empty when the floor is gone, as the
        // next test shows.
        Assert.NotEmpty(agent.Corners);
    }

    [Fact]
    public void AnAreaSwitchedOffUnderAnAgentStopsItUntilTheFloorIsBack()
    {
        var floor = Floor("cafe", default, new(20, 10));
        // A second floor far away shows that the halted agent is not moved to another one.
        Floor("yard", new(50, 0, 0), new(10, 10));
        var agent = Agent(default);
        agent.Destination = new(8, 0, 0);
        world.Advance(0.5);

        floor.ActiveSelf = false;
        world.Advance(0.5);
        var halted = agent.Object.Position;
        Assert.Empty(agent.Corners);
        Assert.False(agent.IsOnFloor);
        world.Advance(0.5);
        Assert.Equal(halted, agent.Object.Position);

        // The destination outlasts the break, so the agent walks on without being given it again.
        floor.ActiveSelf = true;
        world.Advance(3);
        Assert.Equal(8, agent.Object.Position.X, 0.001f);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ALinkIsCrossedByTheAgentOrByItsActor(bool byItself)
    {
        Floor("cat", new(0, 2, 0), new(10, 10));
        Floor("yard", new(20, 0, 0), new(10, 10));
        var jump = new SceneObject("jump") { Position = new(4.8f, 2, 0) }.Add<NavigationJump>();
        jump.Area = "yard";
        // To is relative to the jump: 4.8 + 10.4 lands at x = 15.2, just inside the yard, and 2 -
        // 2 at height 0.
        jump.To = new(10.4f, -2, 0);
        var cat = Agent(default);
        cat.CrossesLinks = byItself;
        cat.Destination = new(22, 0, 3);

        world.Advance(3);
        Assert.Equal("yard", cat.CurrentLink?.Area);

        // An agent that does not cross by itself waits at the start of the link until CompleteLink
        // sets it down at the far end. Its destination stays, so it then walks on.
        if (!byItself)
        {
            Assert.Equal(4.8f, cat.Object.Position.X, 0.001f);
            cat.CompleteLink();
            Assert.Equal(15.2f, cat.Object.Position.X, 0.001f);
        }

        world.Advance(6);
        Assert.Equal(0, Vector3.Distance(new(22, 0, 3), cat.Object.Position), 0.01f);
    }

    [Fact]
    public void ActorsPassEachOther()
    {
        Floor("cafe", default, new(20, 10));
        var a = Agent(new(-5, 0, 0));
        var b = Agent(new(5, 0, 0));
        a.Destination = new(5, 0, 0);
        b.Destination = new(-5, 0, 0);
        // Switched off, this agent still has to be avoided. It stands exactly 0.5 beside the
        // straight line, so walking straight on would fail the check for more than 0.5.
        var standing = Agent(new(3, 0, -0.5f));
        standing.IsOn = false;
        float nearest = float.MaxValue;
        for (int i = 0; i < 240; i++)
        {
            world.Tick();
            nearest = MathF.Min(nearest, Vector3.Distance(a.Object.Position, b.Object.Position));
            nearest = MathF.Min(nearest, Vector3.Distance(a.Object.Position, standing.Object.Position));
        }

        Assert.True(nearest > 0.5f, $"{nearest}");
        Assert.Equal(new Vector3(5, 0, 0), a.Object.Position);
        Assert.Equal(new Vector3(-5, 0, 0), b.Object.Position);
    }

    /// <summary>
    /// Pairs each point with the one before it and adds up the distances; fewer than two points
    /// give 0.
    /// </summary>
    private static float Length(List<Vector3> path) => path.Skip(1).Zip(path, Vector3.Distance).Sum();

    /// <summary>
    /// Size runs along x and z around the middle, before the yaw is applied. The object is returned
    /// so that a test can switch the floor off and on.
    /// </summary>
    private static SceneObject Floor(string area, Vector3 middle, Vector2 size, float yaw = 0)
    {
        var floor = new SceneObject(area) { Position = middle, Angles = new(0, yaw, 0) };
        var mark = floor.Add<NavigationArea>();
        mark.Area = area;
        mark.Size = size;
        return floor;
    }

    private static NavigationAgent Agent(Vector3 position) => new SceneObject("actor") { Position = position }.Add<NavigationAgent>();
}
