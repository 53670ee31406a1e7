/*
 * Checks the components that tie scene objects to physics: bodies, colliders, joints, materials,
 * overlaps and the pointer. Box and Ball build the usual objects, the world's Tick or Advance
 * moves them, and an Ear on an object writes down what its handlers are told, in order. Questions
 * put to world.Physics are asked straight after a change, without a Tick between. Tests that need
 * content files open a second World over a folder of their own.
 */
using System.Numerics;

namespace Engine.Tests;

public class BodyComponentTests : IDisposable
{
    private readonly World world = new() { Strict = true };

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Hears contacts, triggers and overlaps in one list, so a test can check their order across
    /// kinds. Other is the opposite side of the contact, and its collider must not be null.
    /// </summary>
    private sealed class Ear : Component, IContactHandler, ITriggerHandler, IStayHandler, IOverlapHandler
    {
        [NotASetting]
        public List<string> Heard { get; } = [];

        [NotASetting]
        public Action<Contact>? Then { get; set; }

        public void ContactEntered(in Contact contact)
        {
            // The line is added before Then runs, so it is kept even when Then hides the object in
            // the middle of the contact.
            Heard.Add("hit " + contact.Other.Collider!.Name);
            Then?.Invoke(contact);
        }

        public void ContactLeft(in Contact contact) => Heard.Add("left " + contact.Other.Collider!.Name);

        public void TriggerEntered(in Contact contact) => Heard.Add("in " + contact.Other.Collider!.Name);

        public void TriggerLeft(in Contact contact) => Heard.Add("out " + contact.Other.Collider!.Name);

        public void Staying(in Contact contact) => Heard.Add("stay");

        public void OverlapEntered(Collider other) => Heard.Add("+" + other.Name);

        public void OverlapLeft(Collider other) => Heard.Add("-" + other.Name);
    }

    [Fact]
    public void ABallFallsOnItsObjectsAndBothSidesHear()
    {
        // The floor's top is at -1.5, so a ball of radius 0.5 meets it with its centre at -1. The
        // thin gate lies above that, and the ball is still inside it on landing, which is where
        // "stay" comes from.
        var floor = Box("floor", new(0, -2, 0), new(10, 1));
        var ball = Ball("ball", new(0, 0, 3));
        var gate = Box("gate", new(0, -0.9f, 0), new(10, 0.01f));
        gate.Get<BoxCollider2D>()!.IsTrigger = true;
        var low = floor.Add<Ear>();
        var high = ball.Add<Ear>();
        // This second Ear hides the ball on its first hit. The ball hears nothing more, not even
        // that it left, while the floor still gets "left ball".
        ball.Add<Ear>().Then = c => c.Self.Collider!.Object.ActiveSelf = false;

        world.Advance(1);

        Assert.Equal(["in gate", "hit floor"], high.Heard.Where(h => h != "stay"));
        Assert.Contains("stay", high.Heard);
        Assert.Equal(["hit ball", "left ball"], low.Heard);
        Assert.Equal(-1, ball.Position.Y, 0.1f);
        // The flat physics moves X and Y and leaves the depth as it was.
        Assert.Equal(3, ball.Position.Z);

        // Shown again, the ball starts at rest and touches the floor anew. The same Ear hides it
        // once more, so "hit ball" is the last line but one.
        ball.ActiveSelf = true;
        Assert.Equal(Vector2.Zero, ball.Get<Body2D>()!.Velocity);
        world.Advance(0.1);
        Assert.Equal("hit ball", low.Heard[^2]);
    }

    [Fact]
    public void MovesByCodeReachBodiesAndCollidersBelowBeforeTheNextQuestion()
    {
        var carriage = new SceneObject("carriage");
        var claw = new SceneObject("claw", carriage) { LocalPosition = new(0, -1, 0) };
        claw.Add<Body2D>().Kind = BodyKind.Kinematic;
        var finger = Box("finger", new(1, 0, 0), new(1, 1), claw);
        var physics = world.Physics;
        Assert.Equal(finger, physics.FirstAt(new(1, -1))?.Object);

        // Moves a parent of the body, not the body itself. The finger goes from 1 to 6, and the
        // next question must already see it there.
        carriage.LocalPosition = new(5, 0, 0);
        Assert.Null(physics.FirstAt(new(1, -1)));
        Assert.Equal(finger, physics.FirstAt(new(6, -1))?.Object);

        // The scale mirrors and doubles: the finger's centre comes to 5 - 2 = 3 and its width to
        // 2, so it covers 2 to 4. The point 2.2 would miss it at its old width.
        claw.LocalScale = new(-2, 1, 1);
        Assert.Equal(finger, physics.FirstAt(new(2.2f, -1))?.Object);

        // The finger's offset of (-2, 0) turned by 90 degrees is (0, -2), which puts it at (5,
        // -3).
        claw.LocalAngles = new(0, 0, 90);
        Assert.Equal(finger, physics.FirstAt(new(5, -3))?.Object);

        claw.Get<Body2D>()!.Velocity = new(0, 6);
        // At speed 6 one Tick moves the claw by 0.1, a step of 1/60 second.
        world.Tick();
        Assert.Equal(-0.9f, claw.Position.Y, 0.001f);
        claw.ActiveSelf = false;
        Assert.Null(physics.FirstAt(new(5, -2.9f)));
    }

    [Fact]
    public void ContentSetsBodiesAndSharesMaterials()
    {
        string folder = Directory.CreateTempSubdirectory("content").FullName;
        File.WriteAllText(Path.Combine(folder, "ice.json"), """{ "friction": 0.1, "bounce": 0.5 }""");
        File.WriteAllText(Path.Combine(folder, "Egg.xml"), """
            <Node name="egg" tag="egg" pos="1 2 0" layer="7">
              <use type="Body2D" mass="3" kind="kinematic" gravityScale="0"/>
              <use type="PolygonCollider2D" corners="0 0, 1 0, 1 1, 0 1" material="ICE" isTrigger="true"/>
              <use type="CircleCollider2D" radius="0.25" material="ice"/>
            </Node>
            """);
        using var world = new World(new ContentIndex(folder)) { Strict = true };
        var egg = world.Templates.Make("egg");
        egg.Parent = null;
        // The folder goes before the checks, so what they need must have been loaded by Make.
        Directory.Delete(folder, recursive: true);

        Assert.Empty(world.Content.Problems);
        // The point is the middle of the polygon, whose corners count from the node at (1, 2). The
        // circle of 0.25 round that node does not reach it.
        var shape = world.Physics.FirstAt(new(1.5f, 2.5f))!.Shape!;
        Assert.True(shape.IsTrigger);
        Assert.Equal(7, shape.Layer);
        Assert.Equal(0.1f, shape.Material.Friction);
        Assert.Equal(0.5f, shape.Material.Bounce);
        // "ICE" and "ice" must give the very same material object, not two equal ones.
        Assert.Same(shape.Material, egg.Get<CircleCollider2D>()!.Shape!.Material);
        Assert.Equal(BodyKind.Kinematic, shape.Body.Kind);
        Assert.Equal(3, shape.Body.Mass);
        Assert.Equal(2, shape.Body.Shapes.Count);
    }

    [Fact]
    public void ABrokenMaterialNamesItsLineAndActsAsTheUsualOne()
    {
        string folder = Directory.CreateTempSubdirectory("content").FullName;
        File.WriteAllText(Path.Combine(folder, "mud.json"), "{ \"friction\": 2,\n  \"bounce\" }");
        using var broken = new World(new ContentIndex(folder));
        // The file breaks off on its second line, after a friction of 2 that could be read. The
        // usual material is expected whole, with nothing taken over from the broken file.
        var mud = broken.Physics.Material("mud");
        Directory.Delete(folder, recursive: true);

        var problem = Assert.Single(broken.Content.Problems);
        Assert.Equal("mud.json", problem.File);
        Assert.Equal(2, problem.Line);
        Assert.Equal(PhysicsMaterial.Default.Friction, mud.Friction);
    }

    [Fact]
    public void AGameMayStopItsOwnPhysics()
    {
        var game = new SceneObject("game");
        // Objects below a PhysicsRoot use its own physics. With Automatic off the world's Advance
        // does not step it, so the inner ball hangs at 0 while the outer one falls.
        game.Add<PhysicsRoot>().Automatic = false;
        var inside = Ball("inside", default, game);
        var outside = Ball("outside", default);
        world.Advance(0.5);
        Assert.Equal(0, inside.Position.Y);
        Assert.True(outside.Position.Y < -1);

        // Thirty steps by hand equal the half second that the outer ball has had, so both must
        // have fallen equally far.
        for (int i = 0; i < 30; i++)
        {
            game.Get<PhysicsRoot>()!.Physics.Step();
        }

        Assert.Equal(outside.Position.Y, inside.Position.Y, 0.001f);
    }

    [Fact]
    public void AChainHangsFromItsHook()
    {
        var above = new SceneObject("hook").Add<Body2D>();
        above.Kind = BodyKind.Static;
        // The anchors put neighbouring centres 0.3 apart, and the radius of 0.14 keeps the balls
        // from touching. The chain starts out level; damping lets its swing die down within the
        // ten seconds. Hanging straight, its end is near 26 * 0.3 = 7.8 down.
        for (int i = 1; i <= 26; i++)
        {
            var link = Ball($"link{i}", new(i * 0.3f, 0, 0));
            link.Get<CircleCollider2D>()!.Radius = 0.14f;
            var joint = link.Add<HingeJoint2D>();
            joint.Other = above;
            joint.Anchor = new(-0.15f, 0);
            joint.OtherAnchor = new(0.15f, 0);
            above = link.Get<Body2D>()!;
            above.Damping = 2;
        }

        world.Advance(10);
        Assert.Equal(-7.8f, above.Object.Position.Y, 0.4f);
    }

    [Fact]
    public void ToysTellWhatTheyOverlap()
    {
        var toy = new SceneObject("toy") { Position = new(3, 0, 0) };
        toy.Add<BoxCollider>().IsTrigger = true;
        var ear = toy.Add<Ear>();
        new SceneObject("bowl").Add<SphereCollider>();
        world.Tick();
        toy.Position = new(0.8f, 0, 0);
        world.Tick();
        // Hiding the toy tells no "-bowl", and showing it in the same place tells "+bowl" anew.
        // Only the move away gives a leaving line.
        toy.ActiveSelf = false;
        world.Tick();
        toy.ActiveSelf = true;
        world.Tick();
        toy.Position = new(3, 0, 0);
        world.Tick();
        Assert.Equal(["+bowl", "+bowl", "-bowl"], ear.Heard);
    }

    [Fact]
    public void ThePointerFindsCollidersThroughEachCamera()
    {
        var flat = new SceneObject("flat camera") { Position = new(0, 0, -10) }.Add<Camera>();
        flat.Depth = 1;
        // Layers is a mask of bits: 1 stands for layer 0, where the card is, and 2 for layer 1,
        // where the guest is. The card on layer 5 is seen by neither camera, though it lies in the
        // same place as the first.
        flat.Layers = 1;
        var deep = new SceneObject("deep camera") { Position = new(0, 7, -20) }.Add<Camera>();
        deep.Orthographic = false;
        deep.Layers = 2;
        var card = Box("card", new(2, 3, 0), new(1, 1));
        Box("card of another camera", new(2, 3, 0), new(1, 1)).Layer = 5;
        var guest = new SceneObject("guest") { Position = new(5, 0, 10), Layer = 1 };
        guest.Add<BoxCollider>().Centre = new(0, 3.5f, 0);
        guest.Get<BoxCollider>()!.Size = new(1.2f, 7, 1);

        var hits = new List<PointerHit>();
        world.Pointer.HitsAt(Screen(flat, card.Position), hits);
        Assert.Equal([card], hits.Select(h => h.Object));
        // The same list is passed again and must then hold the guest alone, so HitsAt replaces
        // what was in it.
        world.Pointer.HitsAt(Screen(deep, new(5, 3, 9.5f)), hits);
        Assert.Equal([guest], hits.Select(h => h.Object));

        static Vector2 Screen(Camera camera, Vector3 at) => new(camera.WorldToScreen(at).X, camera.WorldToScreen(at).Y);
    }

    /// <summary>
    /// Has no Body2D of its own. Alone it stands still; below an object with a body, as the finger
    /// below the claw, it moves with that body.
    /// </summary>
    private static SceneObject Box(string name, Vector3 position, Vector2 size, SceneObject? parent = null)
    {
        var box = new SceneObject(name, parent) { LocalPosition = position };
        box.Add<BoxCollider2D>().Size = size;
        return box;
    }

    private static SceneObject Ball(string name, Vector3 position, SceneObject? parent = null)
    {
        var ball = new SceneObject(name, parent) { LocalPosition = position };
        ball.Add<CircleCollider2D>().Radius = 0.5f;
        ball.Add<Body2D>();
        return ball;
    }
}
