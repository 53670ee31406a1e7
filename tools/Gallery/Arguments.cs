using System.Globalization;

namespace Gallery;

/// <summary>What the gallery is asked for.</summary>
internal sealed record Arguments(string Name, string File, double Seconds, IReadOnlyList<string> Taps, string Sample, bool List)
{
    public const string Usage = """
        Gallery NAME OUT.png [--seconds S] [--tap OBJECT]... [--sample SAMPLE]
                                                               opens a scene or template by its content path, taps objects in order, saves the picture;
                                                               a form shows a sample of its NAME.samples.json, the first one unless told
        Gallery --list                                         tells what there is
        """;

    public static Arguments? Read(string[] args)
    {
        var (words, taps, sample, seconds) = (new List<string>(), new List<string>(), "", 1.0);
        for (var i = 0; i < args.Length; i++)
        {
            switch (args[i])
            {
                case "--list": return new Arguments("", "", 0, [], "", List: true);
                case "--tap" when i + 1 < args.Length: taps.Add(args[++i]); break;
                case "--sample" when i + 1 < args.Length: sample = args[++i]; break;
                case "--seconds" when i + 1 < args.Length && double.TryParse(args[i + 1], CultureInfo.InvariantCulture, out seconds): i++; break;
                case var word when word.StartsWith("--", StringComparison.Ordinal): return null;
                case var word: words.Add(word); break;
            }
        }
        return words.Count == 2 ? new Arguments(words[0], words[1], seconds, taps, sample, List: false) : null;
    }
}
