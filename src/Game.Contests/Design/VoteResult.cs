using System.Globalization;

namespace RareviZudiriMatchScene;

/// <summary>Turns votes into scores, and the server's list into the rows of the result screen.</summary>
internal static class VoteResult
{
    private const int MostRows = 10;
    private const int FewVotes = 4;
    private const int FarBehind = 50;

    public static double GetVoteScore(int totalnum, int sucessnum)
    {
        if (totalnum == 0)
            return 3;

        double score = 3 + (2f * sucessnum / totalnum);

        // With few votes the score stays near 3.
        if (totalnum <= FewVotes)
            score = 3 + (totalnum * (score - 3) / 5);

        return score + ((5 - score) * .3f);
    }

    /// <summary>All votes on the design that won most often.</summary>
    public static int GetTotal(List<MatchResultData> list)
    {
        int total = list.MaxBy(Wins) is { } best ? Wins(best) + Number(best.fails) : 0;
        Engine.Log.Info($"最大总场数：{total}");
        return total;
    }

    /// <summary>The ten best, or nine and the player.</summary>
    /// <param name="list">The best by their places, and last the player's own row.</param>
    public static List<MatchResultData> Rank(List<MatchResultData> list, string player)
    {
        var own = list[^1];
        var others = list[..^1];
        int place = others.FindIndex(row => row.uid == player);

        // Among equals the player comes first.
        if (place > 0)
            (others[0], others[place]) = (others[place], others[0]);

        int total = GetTotal(others);
        var shown = others.OrderByDescending(row => GetVoteScore(total, Wins(row))).Take(MostRows).ToList();
        if (!shown.Exists(row => row.uid == player))
        {
            if (shown.Count == MostRows)
                shown.RemoveAt(MostRows - 1);

            shown.Add(own);
        }

        for (int k = 0; k < shown.Count; k++)
            shown[k].rankindex = k + 1;
        if (shown.Count == MostRows && shown[^1].uid == player)
            shown[^1].rankindex = place >= 0 ? place + 1 : FarBehind;

        return shown;
    }

    public static int Wins(MatchResultData row) => Number(row.success);

    public static int Number(string? text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
