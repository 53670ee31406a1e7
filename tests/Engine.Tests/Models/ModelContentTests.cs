using System.Text.RegularExpressions;

namespace Engine.Tests;

public partial class ModelContentTests
{
    private static readonly ContentIndex content = ContentIndex.Locate();

    private static readonly Dictionary<string, string> files =
        content.All(ContentKind.Model).ToDictionary(path => path, path => File.ReadAllText(content.Find(path, ContentKind.Model)!));

    /// <summary>Every model is built with each value that a condition asks for, its own or one of its parts.</summary>
    [Fact]
    public void AllModelsCanBeBuilt()
    {
        using var world = new World(content);
        var conditions = files.Values.SelectMany(text => Condition().Matches(text))
            .Select(match => (Parameter: match.Groups[1].Value, Values: match.Groups[2].Value)).Distinct().ToList();
        foreach (var (path, text) in files)
        {
            // Some parts bend along the joints of the figure that they belong to.
            if (text.Contains("bend=") && !text.Contains("<Joint"))
                continue;

            world.Models.Get(path);

            // What is a colour here may name a kind of something in another model.
            foreach (var (parameter, values) in conditions.Where(condition => text.Contains($"<Param name=\"{condition.Parameter}\"")
                && (text.Contains($"when=\"{condition.Parameter}") || !text.Contains($"<Param name=\"{condition.Parameter}\" value=\"#"))))
                foreach (string value in values.Split('|'))
                    world.Models.Get($"{path} {parameter}={value}");
        }

        Assert.DoesNotContain(content.Problems, problem => files.ContainsKey(problem.File));
    }

    [Fact]
    public void ClipsMoveJointsOfTheirModel()
    {
        using var world = new World(content);
        foreach (string path in content.All(ContentKind.Clip).Where(files.ContainsKey))
        {
            var model = world.Models.Read(path);
            foreach (var clip in world.Models.Clips(path).Values)
                Assert.All(clip.Tracks, track => Assert.True(model.Find(track.Joint) >= 0, $"{path}, {clip.Name}: no joint {track.Joint}"));
        }
    }

    [GeneratedRegex("""when="(\w+)!?=([\w|]+)""")]
    private static partial Regex Condition();
}
