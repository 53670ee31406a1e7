/*
 * Checks that guides fit the code and the buttons they speak of. ListSteps goes through the steps
 * of all guides that GuideReader lists. One test looks up each step's actions as methods, the
 * other compares the button name quoted in a step's text with the labels of the button it points
 * to. Both count what they have checked, so that an empty list can't pass.
 */
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Engine;
using Gloabal;
using QVFW;

namespace Game.Tests.Content;

public sealed partial class GuideTableTests
{
    /// <summary>An action that isn't there would stop the player in the middle of a guide.</summary>
    [Fact]
    public void Every_action_of_a_guide_exists()
    {
        Modules.GameModule.LoadAll();
        using var stage = new PlayerStage();
        int actions = 0;
        foreach (var (guide, step) in ListSteps(stage.World))
        {
            foreach (string action in new[] { step.start, step.click, step.skip }.Where(action => action.Length > 0))
            {
                // An action reads class, method and texts, parted by colons. The limit of 3 leaves
                // further colons within the texts: "A:B:x,y:z" has the two texts "x" and "y:z",
                // while "A:B" has none.
                string[] parts = action.Split(':', 3);
                int texts = parts.Length > 2 ? parts[2].Split(',').Length : 0;
                // An unknown class gives an empty list, so the check below fails with the name of
                // the action.
                var methods = MethodHelper.GetClassMethod(parts[0])?.GetMethods() ?? [];
                Assert.True(
                    Array.Exists(methods, method => method.Name == parts[1] && method.GetParameters().Length == texts),
                    $"{guide}: {action}");
                actions++;
            }
        }

        Assert.NotEqual(0, actions);
    }

    /// <summary>The labels of the hub's own buttons are written by code, those of the others stand in templates.</summary>
    [Fact]
    public void A_guide_calls_the_button_that_it_points_to_by_its_label()
    {
        using var hub = new HubStage(shopLevel: 50);
        var canvas = hub.World.Find("QVFWCanvas")!;
        // Maps the name of a node to the text in it and below it, over all templates. Several
        // nodes may share a name, and a name that isn't there gives no texts.
        var templates = Directory.EnumerateFiles(new TableSet().Folder, "*.xml", SearchOption.AllDirectories)
            .SelectMany(file => XDocument.Load(file).Descendants())
            .ToLookup(node => node.Attribute("name")?.Value ?? "", node => node.Value);
        int named = 0;
        foreach (var (guide, step) in ListSteps(hub.World))
        {
            if (step.target.Length == 0 || Called().Match(step.text) is not { Success: true } call)
                continue;

            // Only the last part of the path is compared, so a label counts from wherever a node
            // of that name stands.
            string button = step.target.Split('/')[^1];
            var labels = templates[button].Concat(canvas.FindDeep(button)?.GetAllBelow<Text>().Select(text => text.Text) ?? []);
            Assert.True(labels.Any(label => label.Contains(call.Groups[1].Value)), $"{guide}: {step.text} points to {step.target}");
            named++;
        }

        Assert.True(named > 20, $"Only {named} buttons are called by their labels");
    }

    private static IEnumerable<(GuideType Guide, GuideStep Step)> ListSteps(World world) =>
        GuideReader.ListGuides(world).SelectMany(guide => new GuideDataProxy().StepsOf(guide), (guide, step) => (guide, step));

    /// <summary>
    /// Takes what stands between the brackets: "点「升级」" gives "升级". Steps that don't quote a button
    /// in this way are skipped.
    /// </summary>
    [GeneratedRegex("点「([^」]+)」")]
    private static partial Regex Called();
}
