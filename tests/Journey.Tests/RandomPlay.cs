/*
 * Sets up a RandomPlayer from the command's words, prints each fault as it is found, and ends with
 * the count of faults and the places seen.
 */
using System.Globalization;
using Engine;

namespace Game.Tests;

/// <summary>Plays at random for hours and prints the faults: LEVEL|SAVE HOURS [SEED] [MOOD] [Drawn] [Twice] [Clumsy] [Enter].</summary>
internal static class RandomPlay
{
    public static void Run(string[] words)
    {
        double hours = double.Parse(words[1], CultureInfo.InvariantCulture);
        int seed = int.Parse(words.ElementAtOrDefault(2) ?? "1", CultureInfo.InvariantCulture);
        using var screen = words.Contains("Drawn") ? new Screen(ticksPerPicture: 10) : null;
        // The first word after the seed that is no switch is the mood, so a mistyped switch ends
        // in Enum.Parse and throws. Switches need a seed before them, since the third word is
        // always read as a number.
        string mood = words.Skip(3).FirstOrDefault(word => word is not ("Drawn" or "Twice" or "Clumsy" or "Enter"))
            ?? nameof(ServerMood.Well);
        var (files, now) = Begin(words[0]);
        using var player = new RandomPlayer(files, now, seed, Enum.Parse<ServerMood>(mood),
            screen == null ? null : screen.Show, tapsTwice: words.Contains("Twice"), isClumsy: words.Contains("Clumsy"),
            pressesEnter: words.Contains("Enter"));
        player.Found += (fault, details) => Console.WriteLine($"### {fault}\n{details}\n");
        player.Play(TimeSpan.FromHours(hours));
        Console.WriteLine(
            $"{player.Faults.Count} faults. Seen were " + string.Join(", ", player.Places.Select(place => $"{place.Key} {place.Value}")));
    }

    private static (MemoryPlayerFiles Files, DateTimeOffset Now) Begin(string save)
    {
        // A bare number is a level, so 30 makes a new save, while saves/30 reads a folder.
        if (int.TryParse(save, CultureInfo.InvariantCulture, out int level))
        {
            var now = new ManualClock().Now;
            return (RandomPlayer.MakeSave(level, now), now.AddDays(1));
        }

        var kept = Program.Open(save);
        return (kept.Files, kept.Now);
    }
}
