/*
 * Loads the templates and scenes of the content folder and walks through their objects, looking
 * for pictures that don't exist and for hand hints without a ring. A second test reads the text
 * files line by line and asks whether the fonts can draw them. Both collect what they find and
 * fail once at the end, so one run shows the whole list.
 */
using Engine;
using Modules;

namespace Game.Tests.Content;

/// <summary>Opens everything in the content folder once. Each message names file and line.</summary>
public class ContentCheckTests
{
    [Fact]
    public void AllScenesAndTemplatesAreWhole()
    {
        using var world = new World(ContentIndex.Locate());
        GameModule.LoadAll();
        var faults = new List<string>();
        var templates = world.Templates.All.Where(path => !path.StartsWith("Looks/", StringComparison.Ordinal));
        foreach (string path in templates.Order(NaturalOrder.Instance))
            if (world.Templates.Get(path) is { } template)
                Check(template, path, faults);

        foreach (string name in world.Content.All(ContentKind.Scene))
            Check(world.Templates.ReadScene(name), name, faults);

        // Read after both loops, so that problems noted while templates and scenes load are in the
        // list, too. The same message may come up more than once, hence the Distinct below.
        faults.AddRange(world.Content.Problems.Select(p => p.ToString()));
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));
    }

    [Fact]
    public void AllTextsCanBeDrawn()
    {
        var content = ContentIndex.Locate();
        var faults = from path in content.All(ContentKind.Text)
                     let file = content.Find(path, ContentKind.Text)
                     from line in File.ReadLines(file).Index()
                     let missing = Fonts.Missing(line.Item)
                     where missing != null
                     select $"{content.Short(file)}:{line.Index + 1}: No font can draw \"{missing}\"";
        Assert.Equal("", string.Join('\n', faults));
    }

    /// <summary>
    /// Checks one object and then goes down to its children, adding to the list that the caller
    /// owns.
    /// </summary>
    private static void Check(SceneObject at, string file, List<string> faults)
    {
        foreach (var component in at.Components)
        {
            // A component that is no picture gives an empty name here, which keeps it out of both
            // checks below.
            string picture = (component as PictureVisual)?.Source ?? "";
            if (picture.Length > 0 && !at.World.Pictures.Has(picture))
                faults.Add($"{file}: {at.FullPath} shows the missing picture \"{picture}\"");

            // On a button the hand is an icon. Everywhere else it shows what to do.
            if (picture == "Icon/hand" && at.Parent is { } hint && hint.Get<Button>() == null && hint.Find("ring") == null)
                faults.Add($"{file}: {at.FullPath} has no ring that tells a tap from a hold and a drag");
        }

        foreach (var child in at.Children)
            Check(child, file, faults);
    }
}
