using System.Globalization;
using System.Numerics;
using System.Xml.Linq;

namespace Engine;

/// <summary>Reads the clips of one file. A clip may start out with the tracks of an earlier one.</summary>
internal static class ClipReader
{
    public static Dictionary<string, Clip> Read(string file, string text)
    {
        var clips = new Dictionary<string, Clip>();
        foreach (var element in ContentXml.Parse(text, file).Elements())
        {
            var clip = ReadClip(file, element, clips);
            clips[clip.Name] = clip;
        }

        return clips;
    }

    private static Clip ReadClip(string file, XElement element, Dictionary<string, Clip> earlier)
    {
        var node = new ContentNode(file, element);
        var tracks = new List<ClipTrack>();
        var events = new List<ClipEvent>();

        if (node.Has("from"))
            tracks.AddRange(
                (earlier.GetValueOrDefault(node.Text("from")) ?? throw node.Fault("no earlier clip " + node.Text("from"))).Tracks);

        float length = node.Number("length", 1);
        foreach (var child in node.Children.Select(child => new ContentNode(file, child)))
        {
            if (child.Kind == "Event")
                events.Add(new ClipEvent(child.Number("at", 0), child.Text("name"), child.Whole("value", 0)));
            else
                AddTracks(child, length, tracks);

            child.DemandNoOther();
        }

        var clip = new Clip(node.Text("name"), length, node.Text("loop", "no") == "yes", [.. tracks], [.. events.OrderBy(e => e.Time)]);
        node.DemandNoOther();
        return clip;
    }

    /// <summary>Adds a joint's track and, where asked, that of the joint on the other side, later by the given time.</summary>
    private static void AddTracks(ContentNode node, float length, List<ClipTrack> tracks)
    {
        if (!Enum.TryParse<ClipChannel>(node.Kind, out var channel))
            throw node.Fault($"a clip has no <{node.Kind}>");
        if (!Enum.TryParse<ClipEase>(node.Text("ease", "smooth"), true, out var ease))
            throw node.Fault("no ease " + node.Text("ease"));

        string joint = node.Text("joint");
        var keys = Keys(node);
        Replace(tracks, new ClipTrack(joint, channel, ease, keys));
        if (!node.Has("mirror"))
            return;

        float later = node.Number("mirror", 0);
        var flip = channel switch
        {
            ClipChannel.Turn => new Vector3(1, -1, -1),
            ClipChannel.Move => new Vector3(-1, 1, 1),
            _ => Vector3.One,
        };
        var mirrored = keys.Select(key => new ClipKey(later == 0 ? key.Time : (key.Time + later) % length, key.Value * flip));
        Replace(tracks, new ClipTrack(ContentNode.OtherSide(joint), channel, ease, [.. mirrored.OrderBy(k => k.Time)]));
    }

    private static void Replace(List<ClipTrack> tracks, ClipTrack track)
    {
        tracks.RemoveAll(old => old.Joint == track.Joint && old.Channel == track.Channel);
        tracks.Add(track);
    }

    /// <summary>Keys are written as <c>0: 10 0 0; 0.5: -10 0 0</c>; a single value holds all the time.</summary>
    private static ClipKey[] Keys(ContentNode node)
    {
        var keys = new List<ClipKey>();
        foreach (string part in node.Text("keys").Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] sides = part.Split(':');
            float[] numbers = sides[^1].Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Parse).ToArray();
            if (numbers.Length is not (1 or 3))
                throw node.Fault("a key takes one or three numbers: " + part);

            keys.Add(new ClipKey(sides.Length > 1 ? Parse(sides[0]) : 0, numbers.Length == 1 ? new(numbers[0]) : new(numbers)));
        }

        return keys.Count > 0 ? [.. keys.OrderBy(key => key.Time)] : throw node.Fault("no keys");

        float Parse(string text) =>
            float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
                ? number
                : throw node.Fault("no number: " + text);
    }
}
