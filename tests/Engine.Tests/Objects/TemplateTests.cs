/*
 * Writes small content folders to disk, opens a World over them and checks the templates and
 * scenes that come out. Open does the writing, makes the types of this assembly known by name so
 * that the XML can ask for a Lamp, and hands back a strict World that the test must dispose.
 * Mistakes in the content are gathered in world.Content.Problems, and Make still gives an object
 * for them.
 */
using System.Numerics;

namespace Engine.Tests;

public class TemplateTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("content").FullName;

    /// <summary>
    /// Runs after the test method, whose using declaration has by then disposed the world that
    /// reads from this folder.
    /// </summary>
    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// Target for attributes in the XML. Its members differ in kind on purpose of coverage: a
    /// number, a link to an object, links to components, text and a list of numbers, with Switch a
    /// field and the others properties.
    /// </summary>
    public sealed class Lamp : Component
    {
        public float Strength { get; set; }

        public SceneObject? Switch;

        public Lamp[] Others { get; set; } = [];

        public string Text { get; set; } = "";

        public int[] Colours { get; set; } = [];
    }

    private World Open(params (string Path, string Text)[] files)
    {
        foreach (var (path, text) in files)
        {
            string file = Path.Combine(folder, path);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, text);
        }

        // Has to come before content is built, as script="..." is looked up by type name. Each
        // call adds the same assembly again, so adding it twice must do no harm.
        TypeNames.Add(typeof(TemplateTests).Assembly);
        return new World(new ContentIndex(folder)) { Strict = true };
    }

    /// <summary>
    /// The nested type is written with a dot before Lamp, where reflection's own full name would
    /// have a plus sign.
    /// </summary>
    private const string Lamps = "Engine.Tests.TemplateTests.Lamp";

    [Fact]
    public void AFamilyGivesATemplateForEachSeries()
    {
        // The series names are put behind the node's name: desk with 1 gives desk1. A variable is
        // matched by its whole name, so $lightest gives 9 for the first series and not the value
        // of $light followed by "est". The inner Templates element has its own series, old, and
        // does not take 1 and 2 from outside.
        using var world = Open(("Room/lamps.templates.xml", $"""
            <Templates>
              <Series name="1" light="2" lightest="9"/>
              <Series name="2" light="3" lightest="8"/>
              <Node name="desk" script="{Lamps}" strength="$light"><Node name="$lightest"/></Node>
              <Templates><Series name="old"/><Node name="desk"/></Templates>
            </Templates>
            """), ("Room/lamps/desk2.xml", "<Node><Node name=\"own\"/></Node>"));
        // desk2 is listed twice because both its own file and the family provide it. Get further
        // down shows that the file wins, as the child is called "own".
        Assert.Equal(["Room/lamps/desk2", "Room/lamps/deskold", "Room/lamps/desk1", "Room/lamps/desk2"], world.Templates.All);
        var desk = world.Templates.Make(@"room\Lamps/desk1");
        Assert.Equal("desk1(Clone)", desk.Name);
        Assert.Equal(2f, desk.Get<Lamp>()!.Strength);
        Assert.Equal("9", desk.Children[0].Name);
        Assert.Equal("own", world.Templates.Get("Room/lamps/desk2")!.Children[0].Name);
        Assert.True(world.Templates.Exists("Room/lamps/deskold"));
        Assert.False(world.Templates.Exists("Room/lamps/desk3"));
        // Asking for a missing template gives null and must leave no trace that would make Exists
        // true afterwards.
        Assert.Null(world.Templates.Get("Room/lamps/desk3"));
        Assert.False(world.Templates.Exists("Room/lamps/desk3"));
    }

    [Fact]
    public void AFamilyCanTakeItsLooksFromPictures()
    {
        // The series come from a picture list: the last part of each picture's name, 3 of
        // "Yard/3", ends the template's path. $look joins the family's attributes with the
        // picture's own, which win: ears="up" holds for 3, while 4 replaces it with fold. The
        // family's from is left out.
        using var world = Open(("Cats/cat.templates.xml", $"""
            <Templates><Series from="Pictures/cats"/><Node script="{Lamps}" text="Models/Cat $look"/></Templates>
            """), ("Pictures/cats.pictures.xml", """
            <pictures><family from="face" ears="up"><picture name="Yard/3" fur="#ffffff"/>
                <picture name="Yard/4" ears="fold"/></family></pictures>
            """));
        Assert.Equal("Models/Cat ears=up fur=#ffffff", world.Templates.Make("Cats/cat/3").Get<Lamp>()!.Text);
        Assert.Equal("Models/Cat ears=fold", world.Templates.Make("Cats/cat/4").Get<Lamp>()!.Text);
    }

    [Fact]
    public void SceneWithLooksLinksAndPartsIsBuilt()
    {
        // The switch of node a names a knob that stands further down in the file, so links can be
        // resolved only after the later nodes exist. For the head, strength is set three times: 2
        // by the look, 3 by the template and 5 by the scene, where change="true" alters the
        // existing node and the last value counts.
        using var world = Open(
            ("Looks/lamps.xml",
                $"<Looks><Look name=\"warm\" script=\"{Lamps}\" strength=\"2\" size=\"30 40\"><Node name=\"glow\"/></Look></Looks>"),
            ("Parts/Post.xml", $"<Node><Node name=\"head\" look=\"warm\" strength=\"3\"/></Node>"),
            ("Street.scene.xml", $"""
                <Scene>
                  <Node name="a" look="warm" at="bottom" offset="0 70" switch="/b/knob" colours="1, 2">暖光</Node>
                  <Node name="b" active="false" pos="1 2 3"><Node name="knob"/></Node>
                  <Camera name="eye" size="3"/>
                  <Node name="c" template="parts\post"><Node name="head" change="true" strength="5" others="/a"/></Node>
                </Scene>
                """));
        world.Scenes.LoadNow("street");
        var lamp = world.Find("a")!.Get<Lamp>()!;
        Assert.Empty(world.Content.Problems);
        Assert.Equal(2f, lamp.Strength);
        Assert.Equal("暖光", lamp.Text);
        Assert.Equal([1, 2], lamp.Colours);
        Assert.Equal("knob", lamp.Switch!.Name);
        Assert.Equal(new Vector2(30, 40), lamp.Object.Rect!.Size);
        Assert.NotNull(lamp.Object.Find("glow"));
        // Find passes over the inactive b, although the link to the knob inside it was resolved.
        Assert.Null(world.Find("b"));
        // On a Camera element size goes to the camera and makes no rectangle, unlike the look's
        // size on node a.
        Assert.Equal(3f, world.Find("eye")!.Get<Camera>()!.Size);
        Assert.Null(world.Find("eye")!.Rect);
        var head = world.Find("c/head")!.Get<Lamp>()!;
        Assert.Equal(5, head.Strength);
        Assert.Same(lamp, head.Others[0]);
    }

    [Theory]
    [InlineData("""<Look name="a" look="a"/>""")]
    [InlineData("""<Look name="a" look="b"/><Look name="b" look="a"/>""")]
    [InlineData("""<Look name="a"><Node look="a"/></Look>""")]
    public void ALookThatHoldsItselfIsTold(string looks)
    {
        using var world = Open(("Looks/all.xml", $"<Looks>{looks}</Looks>"),
            ("Card.xml", """<Node><Node look="a"/><Node look="a"/></Node>"""));
        // Card uses the look twice. Both children must still be made, with two problems told,
        // whether the look names itself, goes round through another look or holds itself in a
        // child node.
        Assert.Equal(2, world.Templates.Make("Card").Children.Count);
        Assert.Equal(2, world.Content.Problems.Count(problem => problem.Message.Contains("holds itself")));
    }

    [Fact]
    public void MistakesNameFileAndLineAndLeaveAStandIn()
    {
        using var world = Open(("Bad.xml", """
            <Node size="wide">
              <Node name="x" script="No.Such"/>
              <Node look="none" height="3"/>
              <Text>&#x10FFFD;</Text>
            </Node>
            """), ("Broken.xml", "<Node>\n<Node>"), ("Endless.xml", """<Node><Node template="endless"/></Node>"""));
        // An unknown script does not lose its node: a StandIn component takes the place of the
        // missing one.
        Assert.NotNull(world.Templates.Make("Bad").Find("x")!.Get<StandIn>());
        world.Templates.Make("Broken");
        world.Templates.Make("Missing");
        world.Templates.Make("Endless");
        // The third line counts twice, for its look and for its height. Missing has no line to
        // name, so its bare path is given. The list is sorted before it is compared, so the order
        // of telling does not matter.
        Assert.Equal(
            ["Bad.xml:1", "Bad.xml:2", "Bad.xml:3", "Bad.xml:3", "Bad.xml:4", "Broken.xml:2", "Endless.xml:1", "Missing"],
            world.Content.Problems.Select(p => p.Line > 0 ? $"{p.File}:{p.Line}" : p.File).Order());
    }

    [Fact]
    public void ScenesLoadHoldAndFail()
    {
        using var world = Open(("One.scene.xml", "<Scene><Node name=\"one\"/></Scene>"),
            ("Two.scene.xml", "<Scene><Node name=\"two\"/></Scene>"));
        world.Scenes.LoadNow("One");
        var kept = new SceneObject("kept");
        kept.KeepAcrossScenes();
        var load = world.Scenes.Load("Two");
        // While held, the load stops at 0.9 and the old scene stays. After the release one Tick
        // swaps the scenes, and only what was marked with KeepAcrossScenes comes along.
        load.HoldActivation = true;
        world.Advance(0.1);
        Assert.Equal(0.9f, load.Progress);
        Assert.NotNull(world.Find("one"));
        load.HoldActivation = false;
        world.Tick();
        Assert.True(load.IsDone);
        Assert.Null(world.Find("one"));
        Assert.NotNull(world.Find("two"));
        Assert.NotNull(world.Find("kept"));
        // A scene that does not exist ends its load with an Error and leaves the present scene
        // standing.
        var missing = world.Scenes.Load("Three");
        world.Advance(0.1);
        Assert.True(missing is { IsDone: true, Error: not null });
        Assert.NotNull(world.Find("two"));
    }
}
