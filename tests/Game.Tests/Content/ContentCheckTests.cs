/*
 * Loads the scenes and templates, walks their object trees and gathers the faults in one list, so
 * a single run reports them together. Check handles one object and calls itself for its children.
 * Problems met by the content index and glyphs missing from the fonts are added at the end.
 */
using Engine;

namespace Game.Tests.Content;

/// <summary>Opens everything in the content folder once. Each message names file and line.</summary>
public class ContentCheckTests
{
    [Fact]
    public void AllScenesAndTemplatesAreWhole()
    {
        var missingGlyphs = new List<string>();
        // Must be hooked up before any text is laid out, since glyphs are reported through this
        // event.
        Fonts.GlyphMissing += missingGlyphs.Add;
        using var world = new World(ContentIndex.Locate());
        TypeNames.Add(typeof(KVX.MessageCenter).Assembly);
        var faults = new List<string>();
        var templates = world.Templates.All.Where(path => !path.StartsWith("Looks/", StringComparison.Ordinal));
        foreach (var path in templates.Order(NaturalOrder.Instance))
            if (world.Templates.Get(path) is { } template) Check(template, path, faults);
        foreach (var name in world.Content.All(ContentKind.Scene))
            Check(world.Templates.ReadScene(name), name, faults);
        faults.AddRange(world.Content.Problems.Select(p => p.ToString()));
        faults.AddRange(missingGlyphs.Select(g => $"No font has \"{g}\""));
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));
    }

    private static void Check(SceneObject at, string file, List<string> faults)
    {
        foreach (var component in at.Components)
        {
            var picture = component switch { Image image => image.Source, Sprite sprite => sprite.Source, _ => "" };
            if (picture.Length > 0 && !at.World.Pictures.Has(picture)) faults.Add($"{file}: {at.FullPath} shows the missing picture \"{picture}\"");
            // The layout itself is thrown away. It is made only so that characters without a glyph
            // are reported.
            if (component is TextVisual text) _ = TextLayout.Of(text.Text, new TextStyle(20));
        }
        foreach (var child in at.Children) Check(child, file, faults);
    }
}
