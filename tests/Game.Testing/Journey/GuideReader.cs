using System.Text.RegularExpressions;
using Engine;
using Gloabal;
using QVFW;

namespace Game.Testing;

/// <summary>
/// Holds each step of a guide against the screen on which a player reads it: what it points at is there, and so is what it calls by a
/// name.
/// </summary>
public sealed partial class GuideReader
{
    /// <summary>What was missing when a step was last looked at. Things may still be on their way when it appears.</summary>
    private readonly Dictionary<(GuideType Guide, string Step), string[]> missing = [];

    /// <summary>The steps that have been seen.</summary>
    public IEnumerable<(GuideType Guide, string Step)> Read => missing.Keys;

    /// <summary>What steps have named or pointed at, and the screen has never held.</summary>
    public IEnumerable<string> Faults => missing.SelectMany(step => step.Value.Select(what => $"{step.Key.Guide} {step.Key.Step}: {what}"));

    /// <summary>The guides that have steps.</summary>
    public static IEnumerable<GuideType> ListGuides(World world) => Enum.GetValues<GuideType>()
        .Where(guide => world.Content.Find(GuideConfig.StepsOf(guide), ContentKind.Text) != null);

    /// <summary>Reads the step that is on the screen, if there is one.</summary>
    public void Look(World world)
    {
        var guide = GuideCommand.GetCurrentGuide();
        if (guide == GuideType.None || world.FindAny<GuideShade>() is not { Object.Active: true, Tint.Alpha: > 0 } shade)
            return;

        var form = shade.Object.Parent!;
        if (!form.Get<Engine.Group>()!.Interactive)
            return;

        string words = form.Need("Bubble") is { ActiveSelf: true } bubble ? bubble.Need<Text>("Text").Text : "";
        var step = new GuideDataProxy().StepsOf(guide).Find(step => step.text == words);
        if (step == null || missing.GetValueOrDefault((guide, step.id)) is [])
            return;

        missing[(guide, step.id)] = [.. MissingOf(step, shade, world)];
    }

    private static IEnumerable<string> MissingOf(GuideStep step, GuideShade shade, World world)
    {
        if (step.target.Length > 0 && shade.Hole.IsEmpty)
            yield return $"points at {step.target}, which isn't there";

        foreach (string subject in step.about.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            if (!IsSeen(world, world.Find(subject)))
                yield return $"is about {subject}, which isn't to be seen";
        }

        var front = UIManager.GetInstance().FrontPopup?.Object;
        var labels = world.FindAll<Text>()
            .Where(text => !text.Object.IsBelow(shade.Object.Parent!) && (front == null || text.Object.IsBelow(front))).ToList();
        foreach (string name in Name().Matches(step.text).Select(match => match.Groups[1].Value))
        {
            if (!labels.Exists(text => text.Text.Contains(name) && IsSeen(world, text.Object)))
                yield return $"speaks of {name}, which stands nowhere";
        }
    }

    private static bool IsSeen(World world, SceneObject? thing) =>
        thing is { Active: true } && world.DrawOrder.CenterOnScreen(thing) is { } at
        && at.X >= 0 && at.Y >= 0 && at.X <= World.Screen.X && at.Y <= World.Screen.Y;

    [GeneratedRegex("「(.+?)」")]
    private static partial Regex Name();
}
