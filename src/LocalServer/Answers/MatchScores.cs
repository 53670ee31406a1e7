using System.Globalization;

namespace LocalServer.Answers;

/// <summary>
/// What can be reached on the boards of the ranked match. Somebody played each of them many times, with care and in haste, and the rivals
/// repeat these results.
/// </summary>
internal sealed class MatchScores(Back back)
{
    private readonly Dictionary<int, Results> boards = back.ReadTable<Results>("Server/MatchScores").ToDictionary(results => results.Board);

    /// <summary>The score of a rival on a board; 0 if they never get through.</summary>
    /// <param name="care">How often the rival plays with care, from 0 to 1.</param>
    /// <param name="luck">From 0 to 1, without 1. It decides how the rival plays this time, and how well it goes.</param>
    public int Find(int board, double care, double luck)
    {
        if (!boards.TryGetValue(board, out var results))
            return 0;

        return luck < care ? Pick(results.Careful, luck / care) : Pick(results.Hasty, (luck - care) / (1 - care));
    }

    /// <param name="scores">From the lowest to the highest.</param>
    private static int Pick(string scores, double luck)
    {
        string[] all = scores.Split(',');
        return int.Parse(all[Math.Min((int)(luck * all.Length), all.Length - 1)], CultureInfo.InvariantCulture);
    }

    private sealed class Results
    {
        public int Board { get; set; }

        /// <summary>The scores that were reached with care and in haste, from the lowest to the highest, with commas between.</summary>
        public string Careful { get; set; } = "";
        public string Hasty { get; set; } = "";
    }
}
