using System.Collections.Immutable;
using System.Globalization;
using Engine;

namespace Game.Tests;

/// <summary>
/// Plays at random, then starts the game from the files of each moment at which a deed was saved only in part, as if it had been killed
/// then: SAVE HOURS [SEED]. It is a fault if a part is still missing, such as the goods that were paid.
/// </summary>
internal sealed class KillPlay
{
    /// <summary>Until all that a deed shows has ended, and nothing more is booked.</summary>
    private const double LongestShow = 9;

    private static readonly TimeSpan longestDeed = TimeSpan.FromSeconds(45);

    private readonly RememberedFiles files = new();
    private readonly List<Deed> deeds = [];
    private readonly List<Moment> moments = [];
    private ImmutableSortedDictionary<string, byte[]> before;

    private KillPlay(PlayerFiles save)
    {
        save.CopyTo(files);
        before = files.State;
        files.Changed += () => moments.Add(new Moment(files.State, World.Current.Time.Date));
    }

    public static void Run(string[] words)
    {
        var (save, now, _) = Program.Open(words[0]);
        var time = TimeSpan.FromHours(double.Parse(words[1], CultureInfo.InvariantCulture));
        int seed = int.Parse(words.ElementAtOrDefault(2) ?? "1", CultureInfo.InvariantCulture);
        var play = new KillPlay(save);
        using (var player = new RandomPlayer(play.files, now, seed))
        {
            player.Did += play.Keep;
            player.Play(time);
        }

        play.StartAgain();
    }

    private void Keep(string what)
    {
        // Who comes back after hours finds much changed, a bit at a time, that is no deed.
        bool wasAway = moments.Count > 0 && World.Current.Time.Date - moments[0].Date > longestDeed;
        if (!wasAway && SavedValues.Compare(before, files.State).Count > 0)
        {
            World.Current.Advance(LongestShow);
            deeds.Add(new Deed(what, before, [.. moments]));
        }

        before = files.State;
        moments.Clear();
    }

    private void StartAgain()
    {
        int starts = 0;
        var faults = new HashSet<string>();
        foreach (var (what, before, moments) in deeds)
        {
            var whole = SavedValues.Compare(before, moments[^1].Files);
            var last = before;
            foreach (var moment in moments)
            {
                bool isPart = SavedValues.Compare(last, moment.Files).Count > 0
                    && SavedValues.Compare(moment.Files, moments[^1].Files).Count > 0;
                last = moment.Files;
                if (!isPart)
                    continue;

                starts++;
                var found = SavedValues.Compare(before, Start(moment)).Select(change => change.Path).ToHashSet();
                var kept = whole.Where(change => found.Contains(change.Path));
                var lost = whole.Except(kept);
                if (!kept.Any() || !lost.Any() || !faults.Add(string.Join(' ', lost.Select(change => change.Path))))
                    continue;

                Console.WriteLine($"### {what}\nlost: {string.Join("; ", lost)}\nkept: {string.Join("; ", kept)}\n");
            }
        }

        Console.WriteLine($"{faults.Count} faults in {deeds.Count} deeds that were saved, {starts} of which in parts");
    }

    private static ImmutableSortedDictionary<string, byte[]> Start(Moment moment)
    {
        var copy = new RememberedFiles(moment.Files);
        using var player = new JourneyPlayer(copy, moment.Date);
        return copy.State;
    }

    private sealed record Moment(ImmutableSortedDictionary<string, byte[]> Files, DateTimeOffset Date);

    private sealed record Deed(string What, ImmutableSortedDictionary<string, byte[]> Before, Moment[] Moments);
}
