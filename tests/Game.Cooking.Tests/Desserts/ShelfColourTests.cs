/*
 * Reads the picture, scene and template files and compares the colours in them, with no kitchen
 * running. Things are found by a name made of a word and a number, and that number also links a
 * tool to the template of what it gives. ColourSight measures how far apart two colours are, and
 * Clear is the least distance that passes.
 */
using System.Xml.Linq;

namespace Game.Tests.Desserts;

/// <summary>A wrong colour fails a dish, so everybody must be able to tell the things on a shelf apart.</summary>
public sealed class ShelfColourTests
{
    private const float Clear = 11;

    [Theory]
    [InlineData("Baking/baking", "bag")]
    [InlineData("Baking/baking", "cup")]
    [InlineData("Frying/frying", "sauce")]
    [InlineData("Icecream/icecream", "tub")]
    [InlineData("Dessert/dessert", "paper")]
    public void Things_on_a_shelf_differ_by_colour_for_all_eyes_or_by_their_print(string file, string thing)
    {
        var things = Read($"Pictures/Kitchen/{file}.pictures.xml").Descendants("picture")
            .Where(picture => NumberOf(picture, thing) != null)
            .Select(picture => (Name: (string)picture.Attribute("name")!, Tone: Setting(picture, "tone")!, Looks: LooksOf(picture)))
            .ToArray();

        // Guards against a renamed picture, with which fewer pairs would be compared and the test
        // would pass unnoticed.
        Assert.Equal(6, things.Length);

        foreach (var (index, one) in things.Index())
        {
            // Each thing is compared only with those after it, so six things make 15 pairs. A
            // different cut or print is enough by itself; the colour decides only between equal
            // looks.
            Assert.All(things[(index + 1)..], other => Assert.True(
                one.Looks != other.Looks || ColourSight.Difference(one.Tone, other.Tone) >= Clear, $"{one.Name} looks like {other.Name}"));
        }
    }

    [Fact]
    public void The_layers_of_a_popsicle_differ_for_all_eyes()
    {
        // Single throws unless exactly one node of the scene has creams, so the list can't come
        // from the wrong place.
        string[] creams = Read("cooking_Popsicle.scene.xml").Descendants()
            .Select(node => (string?)node.Attribute("creams")).Single(colours => colours != null)!.Split(", ");
        foreach (var (index, one) in creams.Index())
            Assert.All(creams[(index + 1)..], other => Assert.InRange(ColourSight.Difference(one, other), Clear, 100));
    }

    /// <summary>What is squeezed out has the colour of its bag, and what splashes that of its bowl.</summary>
    [Theory]
    [InlineData("Baking/baking", "bag", "Baking/Creams")]
    [InlineData("Frying/frying", "sauce", "Frying/Tools")]
    public void A_tool_gives_the_colour_that_it_shows(string file, string thing, string templates)
    {
        var given = Read($"Cooking/{templates}.templates.xml").Descendants("Series").Where(row => row.Attribute("color") != null)
            .ToDictionary(row => (string)row.Attribute("name")!, row => "#" + (string)row.Attribute("color")!);
        var shown = Read($"Pictures/Kitchen/{file}.pictures.xml").Descendants("picture")
            .Where(picture => NumberOf(picture, thing) != null)
            .ToDictionary(picture => NumberOf(picture, thing)!, picture => Setting(picture, "tone")!);
        // Numbers and colours must both agree, and one that is on one side only fails too. Sorting
        // keeps the order in the files from mattering.
        Assert.Equal(shown.OrderBy(row => row.Key), given.OrderBy(row => row.Key));
    }

    private static XElement Read(string path) => XElement.Load(Path.Combine(GameContent.Index.Folder, path));

    /// <summary>
    /// Gives "3" for "bag3" when asked for "bag", and null for a plain "bag" or when something
    /// other than a number follows.
    /// </summary>
    private static string? NumberOf(XElement picture, string thing) =>
        (string)picture.Attribute("name")! is var name && name.StartsWith(thing, StringComparison.Ordinal)
            && int.TryParse(name[thing.Length..], out _) ? name[thing.Length..] : null;

    private static string LooksOf(XElement picture) => $"{Setting(picture, "cut")} {Setting(picture, "print")}";

    /// <summary>
    /// A picture without the setting takes it from the element right around it, but from no further
    /// out.
    /// </summary>
    private static string? Setting(XElement picture, string name) =>
        (string?)picture.Attribute(name) ?? (string?)picture.Parent!.Attribute(name);
}
