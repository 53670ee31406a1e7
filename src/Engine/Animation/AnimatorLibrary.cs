/*
 * Turns animator files into checked controllers and keeps each result under its normalized path.
 * Get finds the file, Load turns a content fault into a report and a null, and Read builds the
 * states and ways before Check tests how they refer to each other. One fault anywhere rejects the
 * whole animator, so a controller that is handed out has passed these checks.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Engine;

/// <summary>Reads animator files, each once, and checks that their states, clips and events fit together.</summary>
public sealed class AnimatorLibrary(World world)
{
    /// <summary>
    /// The order matters, as the first sign found wins: "mode!=3" also contains "=", and trying
    /// that first would cut the name as "mode!".
    /// </summary>
    private static readonly (string Sign, Comparison Comparison)[] signs =
        [("!=", Comparison.NotEqual), ("=", Comparison.Equal), (">", Comparison.Above), ("<", Comparison.Below)];

    /// <summary>
    /// A null entry stands for a path that has failed, so its problem is told once and the file is
    /// not tried again.
    /// </summary>
    private readonly Dictionary<string, AnimatorController?> read = [];

    /// <summary>The controller of a path, or null where it is missing or faulty.</summary>
    public AnimatorController? Get(string path)
    {
        string key = ContentIndex.Normalize(path);
        if (read.TryGetValue(key, out var found))
            return found;
        if (world.Content.Find(path, ContentKind.Animator) is { } file)
            return read[key] = Load(path, file);

        world.Content.Tell(new ContentProblem(path, 0, "There is no such animator"));
        return read[key] = null;
    }

    private AnimatorController? Load(string path, string file)
    {
        try
        {
            return world.Content.ReadXml(file) is { } root ? Read(path, world.Content.Short(file), root) : null;
        }
        catch (ContentException fault)
        {
            world.Content.Tell(fault.Problem);
            return null;
        }
    }

    private AnimatorController Read(string path, string file, XElement root)
    {
        var node = new ContentNode(file, root);
        string clips = node.Text("clips", "");
        string motions = node.Text("motions", "");
        // This blend is the default for the file's ways and states. A state's own blend does not
        // pass on to its ways, which fall back to this one.
        float blend = node.Number("blend", 0.15f);
        var states = new List<AnimatorState>();
        foreach (var element in root.Elements("State"))
        {
            // One element can stand for several states that look alike but are asked for by different names.
            var state = ReadState(file, element, clips, motions, blend);
            foreach (string name in state.Name.Split(',', StringSplitOptions.TrimEntries))
                states.Add(state with { Name = name });
        }

        var any = root.Elements("Way").Select(e => ReadWay(new ContentNode(file, e), blend)).ToArray();
        if (root.Elements().FirstOrDefault(e => e.Name.LocalName is not ("State" or "Way")) is { } odd)
            throw new ContentNode(file, odd).Fault($"an animator has no <{odd.Name}>");
        if (states.Count == 0)
            throw node.Fault("an animator needs a state");
        // Names are compared after the comma lists are split, so a name repeated within one
        // element is caught as well.
        if (states.GroupBy(s => s.Name).FirstOrDefault(g => g.Count() > 1) is { } twice)
            throw node.Fault($"there are two states \"{twice.Key}\"");

        var controller = new AnimatorController(path, motions, [.. states], any);
        Check(controller, node);
        // Has to follow Check, which still reads "tells" from this node.
        node.DemandNoOther();
        return controller;
    }

    private static void Check(AnimatorController controller, ContentNode node)
    {
        // Gathers the targets of the ways from any state, of each state's own ways, and the next
        // states. Empty names are passed over, because a state without a next one holds an empty
        // string there.
        var goals = controller.FromAny.Select(w => w.To).Concat(controller.States.SelectMany(s => s.Ways.Select(w => w.To).Append(s.Next)));
        if (goals.FirstOrDefault(g => g.Length > 0 && controller.Find(g) == null) is { } lost)
            throw node.Fault($"there is no state \"{lost}\"");
        // An event exactly at the end is allowed; only a later one is a fault.
        if (controller.States.FirstOrDefault(s => s.Events.Any(e => e.Time > s.Length)) is { } late)
            throw node.Fault($"an event of \"{late.Name}\" lies beyond its length");

        string[] missing = controller.Missing(node.Text("tells", "").Split(' ', StringSplitOptions.RemoveEmptyEntries)).ToArray();
        if (missing.Length > 0)
            throw node.Fault("no state tells " + string.Join(", ", missing));
    }

    private AnimatorState ReadState(string file, XElement element, string clips, string motions, float blend)
    {
        var node = new ContentNode(file, element);
        string clipName = node.Text("clip", "");
        string motionName = node.Text("motion", "");
        // An empty name means no clip, while a name that the file lacks is a fault. The same holds
        // for motions below.
        var clip = clipName.Length == 0 ? null
            : world.Models.Clips(clips).GetValueOrDefault(clipName) ?? throw node.Fault($"{clips} has no clip {clipName}");
        var motion = motionName.Length == 0 ? null
            : world.Motions.Get(motions).GetValueOrDefault(motionName) ?? throw node.Fault($"{motions} has no timeline {motionName}");
        string[] frames = node.Text("frames", "").Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        // The first that is given counts: the length attribute, the clip, the motion, then frames
        // by fps. Six frames at 12 fps last 0.5 seconds; a state with nothing to show lasts as
        // long as one frame, 0.1 seconds at the default 10 fps.
        float length = node.Number("length", clip?.Length ?? motion?.Length ?? Math.Max(frames.Length, 1) / node.Number("fps", 10));
        string next = node.Text("next", "");
        // A state with a next one does not loop, whatever its clip says, and its loop attribute is
        // then not even read. Otherwise the attribute decides, then the clip, then the motion, and
        // with none of them it loops.
        bool loops = next.Length == 0 && node.Text("loop", clip?.Loops ?? motion?.Loops ?? true ? "yes" : "no") == "yes";
        var below = node.Children.Select(e => new ContentNode(file, e)).ToArray();
        if (below.FirstOrDefault(n => n.Kind is not ("Way" or "Event")) is { } odd)
            throw node.Fault($"a state has no <{odd.Kind}>");

        var events = below.Where(n => n.Kind == "Event").Select(n => new ClipEvent(n.Number("at", 0), n.Text("name"), n.Whole("value", 0)));
        // Events and ways are read only now, as the arrays are filled. The sort by time is stable,
        // so at equal times the state's own events come before those of the clip.
        var state = new AnimatorState(
            node.Text("name"), clip, motion, frames, length, loops, node.Number("speed", 1), node.Text("speedBy", ""),
            next, node.Number("blend", blend), [.. below.Where(n => n.Kind == "Way").Select(n => ReadWay(n, blend))],
            [.. events.Concat(clip?.Events ?? []).OrderBy(e => e.Time)]);
        node.DemandNoOther();
        // AnimatorFigure divides by the length to pick a frame, so zero must not get through.
        return length > 0 ? state : throw node.Fault("a state needs a length");
    }

    private static AnimatorWay ReadWay(ContentNode node, float blend)
    {
        var conditions = node.Text("if", "").Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(part => ReadCondition(node, part));
        var way = new AnimatorWay(node.Text("to"), [.. conditions], node.Number("after", 0), node.Number("blend", blend));
        node.DemandNoOther();
        // Either a condition or a positive "after" is enough; a way with neither is a fault.
        return way.When.Length > 0 || way.After > 0 ? way : throw node.Fault("a way needs a condition");
    }

    /// <summary>Conditions are written as <c>walk</c>, <c>!eat</c>, <c>mode=3</c>, <c>mode!=3</c>, <c>speed&gt;0.5</c>.</summary>
    private static AnimatorCondition ReadCondition(ContentNode node, string text)
    {
        foreach (var (sign, comparison) in signs)
        {
            int cut = text.IndexOf(sign, StringComparison.Ordinal);
            // A sign at the very start leaves no name before it, so it does not count as a
            // comparison.
            if (cut <= 0)
                continue;

            // "speed>0.5" is cut at 5 into the name "speed" and the value 0.5. The invariant
            // culture keeps the point as decimal sign on every machine.
            return float.TryParse(text[(cut + sign.Length)..], CultureInfo.InvariantCulture, out float value)
                ? new AnimatorCondition(text[..cut], comparison, value)
                : throw node.Fault($"unclear condition: {text}");
        }

        // Without a comparison the text is a plain switch. It has at least one character, because
        // the caller drops empty parts.
        return text[0] == '!' ? new AnimatorCondition(text[1..], Comparison.NotSet, 0) : new AnimatorCondition(text, Comparison.Set, 0);
    }
}

public sealed partial class World
{
    public AnimatorLibrary Animators => field ??= new AnimatorLibrary(this);
}
