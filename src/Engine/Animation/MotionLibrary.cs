/*
 * Parses timeline files into motions, tracks and keys, and keeps them by normalized path. Get
 * reads a file on first request, going down through Read, ReadTrack and ReadKey; Add puts motions
 * made by code into the same store, replacing what the path held. Faults thrown at any depth end
 * the reading of that file and are reported by Get.
 */
using System.Globalization;
using System.Numerics;
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>Reads the motions of timeline files, each file once. Faults are reported to the content index.</summary>
public sealed class MotionLibrary(World world)
{
    private readonly Dictionary<string, Dictionary<string, Motion>> read = [];

    /// <summary>The motions of a file by name, in its order; none where it is missing or faulty.</summary>
    public IReadOnlyDictionary<string, Motion> Get(string path)
    {
        string key = ContentIndex.Normalize(path);
        if (read.TryGetValue(key, out var found))
            return found;

        // The dictionary is stored before it is filled, so a missing or faulty file is not read or
        // reported again. Motions read before a fault stay available, while the faulty one and
        // those after it are absent.
        read[key] = found = [];

        if (world.Content.Find(path, ContentKind.Timeline) is not { } file)
        {
            world.Content.Tell(new ContentProblem(path, 0, "There is no such timeline"));
            return found;
        }

        try
        {
            foreach (var element in world.Content.ReadXml(file)?.Elements() ?? [])
            {
                var motion = Read(world.Content.Short(file), element);
                // A later motion of the same name replaces the earlier one.
                found[motion.Name] = motion;
            }
        }
        catch (ContentException fault)
        {
            world.Content.Tell(fault.Problem);
        }

        return found;
    }

    /// <summary>Adds motions made by code.</summary>
    public void Add(string path, params Motion[] motions) => read[ContentIndex.Normalize(path)] = motions.ToDictionary(m => m.Name);

    private static Motion Read(string file, XElement element)
    {
        var node = new ContentNode(file, element);
        var tracks = element.Elements().Select(child => ReadTrack(file, child)).ToArray();
        // Gives 0 when there are no keys. The last key's time serves as length where none is
        // written, so keys at 0 and 0.5 make a motion of 0.5 seconds, and a lone key at 0 needs a
        // written length.
        float last = tracks.SelectMany(t => t.Keys).Select(k => k.Time).DefaultIfEmpty().Max();
        var motion = new Motion(node.Text("name", "play"), node.Number("length", last), node.Text("loop", "no") == "yes", tracks);
        node.DemandNoOther();
        if (motion.Length <= 0)
            throw node.Fault("a timeline needs a length");

        return last <= motion.Length ? motion : throw node.Fault($"a key at {last} lies beyond the length");
    }

    private static MotionTrack ReadTrack(string file, XElement element)
    {
        var node = new ContentNode(file, element);
        if (!Enum.TryParse<MotionChannel>(node.Kind, out var channel))
            throw node.Fault($"a timeline has no <{node.Kind}>");

        var ease = ReadEase(node, node.Text("ease", "inOutSine"));
        // Runs only when the keys are sorted into the track below. The track's ease goes to each
        // key that names none.
        var keys = node.Text("keys").Split(';', StringSplitOptions.RemoveEmptyEntries).Select(part => ReadKey(node, channel, part, ease));
        int line = ((IXmlLineInfo)element).LineNumber;
        // MotionTrack searches its keys in ascending time, so they may be written in any order but
        // must be sorted here. Keys of equal time keep their written order, and the last of them
        // holds from that moment.
        var track = new MotionTrack(node.Text("name", ""), node.Text("on", ""), channel, [.. keys.OrderBy(k => k.Time)], line);
        node.DemandNoOther();
        return track.Keys.Length > 0 ? track : throw node.Fault("no keys");
    }

    /// <summary>Keys are written as <c>0: 10 0; 0.5 outBack: 20 0</c>; a single value holds all the time.</summary>
    private static MotionKey ReadKey(ContentNode node, MotionChannel channel, string part, Ease ease)
    {
        // Without a colon, cut is -1, so the whole part becomes the value at time 0. The first
        // colon ends the time, so a text that contains one needs a time before it: "0.5: a: b"
        // holds "a: b".
        int cut = part.IndexOf(':');
        string text = part[(cut + 1)..].Trim();
        float time = 0f;
        if (cut >= 0)
        {
            string[] head = part[..cut].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (head.Length is not (1 or 2) || !float.TryParse(head[0], CultureInfo.InvariantCulture, out time))
                throw node.Fault($"no time: {part}");

            if (head.Length == 2)
                ease = ReadEase(node, head[1]);
        }

        try
        {
            return new MotionKey(time, Value(channel, text), text, ease);
        }
        catch (FormatException fault)
        {
            throw node.Fault(fault.Message);
        }
    }

    /// <summary>
    /// Packs what a channel needs into one vector so that keys can be blended alike. Channels that
    /// work by text get zeros here, as the key also keeps its text; Active is merely checked.
    /// </summary>
    private static Vector4 Value(MotionChannel channel, string text) => channel switch
    {
        MotionChannel.Tint => Fading.Numbers(Conversion.Color(text)),
        MotionChannel.Move or MotionChannel.Scale or MotionChannel.Size => new Vector4(Conversion.Vector3(text), 0),
        // A flat thing turns about the line of sight.
        MotionChannel.Turn => Conversion.Numbers(text) is [var z] ? new Vector4(0, 0, z, 0) : new Vector4(Conversion.Vector3(text), 0),
        MotionChannel.Alpha or MotionChannel.Fill => new Vector4(Conversion.Number(text)),
        MotionChannel.Active => text is "true" or "false" ? default : throw new FormatException("true or false is wanted"),
        _ => default,
    };

    /// <summary>
    /// Case and hyphens do not matter: "in-out-sine" and "inOutSine" are the same.
    /// </summary>
    private static Ease ReadEase(ContentNode node, string name) =>
        Enum.TryParse<Ease>(name.Replace("-", ""), ignoreCase: true, out var ease) ? ease : throw node.Fault($"no ease {name}");
}

public sealed partial class World
{
    public MotionLibrary Motions => field ??= new MotionLibrary(this);
}
