/*
 * Builds models from small XML texts and checks their meshes, joints, materials and error reports,
 * and how scene objects show them. Each test writes its files through Open, which returns a World
 * over a temporary folder, then reads models through world.Models or hangs them on a ModelView.
 * ModelView.Follow gives the instance after scene objects have changed, so tests call it again
 * after each change. The test framework makes a new object for each case, so the folder is not
 * shared, and Dispose deletes it after the test has disposed its world.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Tests;

public class ModelTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("content").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// The texts are written before the index is made, so it can find them whenever it looks
    /// through the folder. The file name before ".model.xml" is the name that tests ask for.
    /// </summary>
    private World Open(params (string Path, string Text)[] files)
    {
        foreach (var (path, text) in files)
            File.WriteAllText(Path.Combine(folder, path), text);

        return new World(new ContentIndex(folder)) { Strict = true };
    }

    /// <summary>
    /// The volumes come from plain geometry: a box of 2 rounded by 1 is a ball of radius 1, 4.19,
    /// and ball sizes are diameters. The straight tube holds more than the 3.14 of a bare cylinder
    /// because its ends bulge past the points.
    /// </summary>
    [Theory]
    [InlineData("""<Box size="1 2 3" round=".01" detail="1"/>""", 6)]
    [InlineData("""<Box size="2" round="1" detail="9"/>""", 4.19)]
    [InlineData("""<Ball size="1 2 3" detail="9"/>""", 3.14)]
    [InlineData("""<Cone radius="1 .5" height="3" sides="48"/>""", 5.5)]
    [InlineData("""<Cone radius="1" height="3" round=".01" sides="48"/>""", 9.42)]
    [InlineData("""<Lathe profile="0 0, 1 0, 1 2, 0 2" sides="48"/>""", 6.28)]
    [InlineData("""<Tube points="0 0 0, 0 4 0" radius=".5" sides="48"/>""", 3.55)]
    [InlineData("""<Tube points="1 0 0, 2 1 1, 2 2 3" radius=".1 .2" sides="24"/>""", .317)]
    [InlineData("""<Cut outline="-1 -1, 1 -1, 1 1, -1 1" depth=".5"/>""", 2)]
    [InlineData("""<Mirror><Box at="-2 0 0" turn="10 20 30" size="1" round=".01"/></Mirror>""", 2)]
    public void ShapesAreClosedAndFaceOutwards(string shape, double volume)
    {
        using var world = Open(("Thing.model.xml", $"<Model>{shape}</Model>"));
        var mesh = world.Models.Read("Thing").Surfaces[0].Mesh;
        float sum = 0f;
        foreach (ushort[] corner in mesh.Indices.Chunk(3))
        {
            var a = mesh.Vertices[corner[0]].Position;
            var b = mesh.Vertices[corner[1]].Position;
            var c = mesh.Vertices[corner[2]].Position;
            // Each triangle forms a tetrahedron with the origin, whose signed volume is a sixth of
            // this product. The sum is the enclosed volume only if the mesh is closed and wound
            // outwards. In the Mirror row a copy with unturned winding would count as -1 and
            // cancel the other box.
            sum += Vector3.Dot(a, Vector3.Cross(b, c)) / 6;
        }

        // Round shapes are made of flat faces and miss the exact volume a little, hence the five
        // percent.
        Assert.Equal(volume, sum, volume * .05);
    }

    /// <summary>Processors that draw would else spend much time inside of people.</summary>
    [Theory]
    [InlineData("""<Box size="4"/>""", """<Ball size="1"/>""", true)]
    [InlineData("""<Box size="4"/>""", """<Disc size="1"/>""", true)]
    [InlineData("""<Box size="4"/>""", """<Joint name="Heart"><Ball size="1"/></Joint>""", false)]
    [InlineData("""<Lathe profile="0 -1, 1 -1, 1.2 1, 1.1 1, .9 -.8, 0 -.8"/>""", """<Ball size=".4"/>""", false)]
    [InlineData("""<Lathe profile="1 -2, 1 2"/>""", """<Ball size="1"/>""", false)]
    [InlineData("""<Material name="glass" transparent="yes"/><Box size="4" material="glass"/>""", """<Ball size="1"/>""", false)]
    public void WhatLiesWithinAClosedBodyIsOnlyDrawnForItsShadow(string body, string content, bool isHidden)
    {
        using var world = Open(("Thing.model.xml", $"<Model>{body}{content}</Model>"), ("Content.model.xml", $"<Model>{content}</Model>"));
        int expected = isHidden ? world.Models.Read("Content").Surfaces.Sum(surface => surface.Mesh.TriangleCount) : 0;
        // Indices hold the hidden triangles too, while TriangleCount covers the drawn ones, so the
        // difference is what was hidden. It has to equal the whole content measured alone.
        int hidden = world.Models.Read("Thing").Surfaces.Sum(surface => surface.Mesh.Indices.Length / 3 - surface.Mesh.TriangleCount);
        Assert.Equal(expected, hidden);
    }

    [Fact]
    public void OfModelsThatNoSceneAsksForOnlyThoseStayThatStillHangSomewhere()
    {
        const string Ball = "<Model><Ball size='1'/></Model>";
        using var world = Open(("Passing.model.xml", Ball), ("Held.model.xml", Ball), ("Empty.scene.xml", "<Scene/>"));
        var held = world.Models.Get("Held");
        var passing = Ask(world, "Passing");
        world.Scenes.LoadNow("Empty");
        GC.Collect();
        Assert.True(passing.IsAlive, "The way back would read it anew");
        // One scene change leaves the unused model in memory; after five more it has to be
        // collectable.
        for (int scene = 0; scene < 5; scene++)
            world.Scenes.LoadNow("Empty");

        GC.Collect();
        Assert.False(passing.IsAlive);
        Assert.Same(held, world.Models.Get("Held"));
    }

    /// <summary>
    /// Without inlining, the strong reference to the model ends with this call. Otherwise it could
    /// linger in the caller's frame and keep the model alive through GC.Collect.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference Ask(World world, string look) => new(world.Models.Get(look));

    private const string Arm = """
        <Model>
          <Param name="sleeve" value="#ff0000"/>
          <Param name="length" value="2"/>
          <Mirror>
            <Joint name="L Arm" pivot="-1 0 0">
              <Tube points="-1 0 0, -5 0 0" radius=".2" steps="4" color="$sleeve" bend="L Hand"/>
              <Joint name="L Hand" pivot="-3 0 0"/>
            </Joint>
          </Mirror>
          <Box when="length=3" at="0 9 0"/>
        </Model>
        """;

    [Fact]
    public void LimbsBendAtTheirJointsOnBothSides()
    {
        using var world = Open(("Arm.model.xml", Arm));
        var model = world.Models.Get("Arm sleeve=#0000ff");
        int hand = model.Find("R Hand");
        // Joint positions are relative to the parent: the pivots -3 and -1 differ by -2, which the
        // mirror turns into 2.
        Assert.Equal(new Vector3(2, 0, 0), model.Joints[hand].Position);
        Assert.Equal("R Arm", model.Joints[model.Joints[hand].Parent].Name);
        // The box at height 9 is left out, since length is 2 and its condition asks for 3.
        Assert.True(model.Bounds.Max.Y < 1);
        // Colours are packed with alpha in the highest byte, then blue, green and red, so #0000ff
        // becomes 0xffff0000.
        Assert.Equal(0xffff0000, model.Surfaces[0].Mesh.Vertices[0].Color);

        var pose = new Pose(model);
        pose.Rotations[hand] = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI / 2);
        var joints = new Matrix4x4[model.Joints.Length];
        pose.Place(Matrix4x4.CreateTranslation(0, 10, 0), joints);
        var shown = new ModelInstance(model);
        shown.Place(joints);
        // Repeats the blending of vertices by hand. The lowest byte of Joints is the first mover,
        // the next byte the second, and the third byte the weight of the second, from 0 to 255.
        var places = model.Surfaces[0].Mesh.Vertices.Select(vertex =>
        {
            uint a = vertex.Joints & 255;
            uint b = vertex.Joints >> 8 & 255;
            float weight = (vertex.Joints >> 16 & 255) / 255f;
            return Vector3.Lerp(Vector3.Transform(vertex.Position, shown.Movers[a]),
                Vector3.Transform(vertex.Position, shown.Movers[b]), weight);
        }).ToList();
        // The right hand pivots at (3, 10) and its two units of arm now point up, so with the
        // radius of .2 it reaches 3.2 across and 12.2 high. The left arm stays straight and
        // reaches -5.2.
        Assert.Equal(3.2f, places.Max(p => p.X), .1f);
        Assert.Equal(12.2f, places.Max(p => p.Y), .1f);
        Assert.Equal(-5.2f, places.Min(p => p.X), .1f);
    }

    [Theory]
    [InlineData("<Model>\n<Bax/></Model>", 2, "no shape <Bax>")]
    [InlineData("<Model>\n\n<Box colour=\"#ffffff\"/></Model>", 3, "<Box> has no colour")]
    [InlineData("<Model><Box color=\"$fur\"/></Model>", 1, "no parameter $fur")]
    [InlineData("<Model><Box color=\"red\"/></Model>", 1, "color is no colour: red")]
    [InlineData("<Model><Box size=\"1 2\"/></Model>", 1, "size takes one or three numbers")]
    [InlineData("<Model><Part model=\"Faulty\"/></Model>", 1, "parts within parts without end")]
    [InlineData("<Model><Part model=\"Nowhere\"/></Model>", 0, "There is no such model")]
    [InlineData("<Model>\n<Box></Model>", 2, null)]
    public void FaultyFilesAreToldAndGiveAStandIn(string text, int line, string? message)
    {
        using var world = Open(("Faulty.model.xml", text));
        Assert.True(world.Models.Get("Faulty").Surfaces[0].Mesh.TriangleCount > 0);
        var problem = Assert.Single(world.Content.Problems);
        Assert.Equal(line, problem.Line);
        // A null message stands for wording that is not checked, so the problem's own message is
        // compared with itself.
        Assert.Equal(message ?? problem.Message, problem.Message);
    }

    [Fact]
    public void PartsTakeTheMaterialThatTheyAreGiven()
    {
        using var world = Open(
            ("Cake.model.xml", "<Model><Material name=\"glass\"/><Box/><Box material=\"glass\"/></Model>"),
            ("Window.model.xml", "<Model><Material name=\"glow\" unlit=\"yes\"/><Part model=\"Cake\" material=\"glow\"/></Model>"));
        // Only the box without a material takes the given "glow"; the other one keeps its "glass".
        Assert.Equal(["glow", "glass"], world.Models.Get("Window").Surfaces.Select(surface => surface.Material.Name));
    }

    [Fact]
    public void ThingsHangOnJointsAlsoInCopies()
    {
        using var world = Open(
            ("Arm.model.xml", Arm),
            ("Waiter.xml", """
                <Node>
                  <ModelView name="body" model="Arm"><Node name="R Hand" change="true"><Node name="plate"/></Node></ModelView>
                </Node>
                """));
        var waiter = world.Templates.Make("Waiter");
        var body = waiter.Find("body")!;
        Assert.Empty(world.Content.Problems);
        // The children are the two arms. The "R Hand" node of the template is joined with the hand
        // under "R Arm" rather than added beside them.
        Assert.Equal(2, body.Children.Count);
        var view = body.Get<ModelView>()!;
        Assert.Equal(new Vector3(3, 0, 0), body.Find("R Arm/R Hand/plate")!.Position);

        waiter.Position = new Vector3(0, 0, 7);
        Assert.Equal(7, view.Follow()!.Bounds.Center.Z, 3);
        body.Find("R Arm")!.LocalScale = Vector3.Zero;
        // Model.Movers lists joint numbers, while the instance's Movers holds one matrix for each
        // entry in the same order, hence IndexOf. A scale of zero leaves a matrix with determinant
        // 0.
        Assert.Equal(0, view.Follow()!.Movers[view.Instance!.Model.Movers.IndexOf(view.Instance.Model.Find("R Arm"))].GetDeterminant());
    }

    [Fact]
    public void AClosedEyeShowsOnlyWhileTheOpenOneIsFlat()
    {
        using var world = Open(("Eye.model.xml", """
            <Model>
              <Joint name="Open"><Ball size="1"/></Joint>
              <Joint name="Shut" instead="Open" below=".5"><Ball size="1"/></Joint>
              <Joint name="Asleep" instead="Shut"><Ball size="1"/></Joint>
            </Model>
            """));
        var view = new SceneObject("eye", null, world).Add<ModelView>();
        view.Model = "Eye";
        Assert.Equal(["Open"], Seen());
        // A height of .1 lies under the limit of .5, so "Shut" takes over.
        view.Object.Find("Open")!.LocalScale = new Vector3(1, .1f, 1);
        Assert.Equal(["Shut"], Seen());
        view.Object.Find("Shut")!.LocalScale = new Vector3(1, .1f, 1);
        Assert.Equal(["Asleep"], Seen());
        // "Shut" is still flat here, yet "Asleep" stays hidden: a joint that is itself replaced
        // does not call up its own substitute.
        view.Object.Find("Open")!.LocalScale = Vector3.One;
        Assert.Equal(["Open"], Seen());

        IEnumerable<string> Seen()
        {
            var eye = view.Follow()!;
            // Hidden joints have a matrix that flattens everything, so a determinant other than 0
            // means shown. The index of the entry picks the matrix, and its value names the joint.
            return eye.Model.Movers.Where((_, mover) => eye.Movers[mover].GetDeterminant() != 0)
                .Select(joint => eye.Model.Joints[joint].Name);
        }
    }
}
