namespace LocalServer.Contest;

/// <summary>How good a design is, from 0 to 1. Votes go by it.</summary>
internal static class DesignCare
{
    /// <summary>About half depends on the neighbour, the rest on the room. The best possible is 0.9.</summary>
    public static double Of(Neighbour neighbour, int room) =>
        .05 + (.45 * Chance(neighbour.Id, 0)) + (.4 * Chance(neighbour.Id, room));

    /// <summary>
    /// What the game makes of the results of somebody who has taken part for as long as their shop's level took. Everybody has better and
    /// worse weeks, so the best change places.
    /// </summary>
    public static double ScoreOf(Neighbour neighbour, int shopLevel, long day)
    {
        double usual = 3.6 + (.7 * Chance(neighbour.Id, 0)) + (.5 * FormOf(neighbour, day));
        int results = Math.Clamp(shopLevel * shopLevel / 50, 1, 101);

        double Share(int from, int to) => Math.Clamp(results - from, 0, to - from + 1) / (double)(from + to);

        return Math.Round(3 + (usual * (.06 + (.12 * Share(2, 6)) + (.12 * Share(7, 21)) + (.1 * Share(22, 100)))), 2);
    }

    /// <summary>From 0 to 1. It goes slowly from one week's value to the next one's.</summary>
    private static double FormOf(Neighbour neighbour, long day)
    {
        const int FirstWeek = 1_000_000; // far from the numbers of the contest's rooms
        int week = FirstWeek + (int)(day / 7);
        return double.Lerp(Chance(neighbour.Id, week), Chance(neighbour.Id, week + 1), day % 7 / 7d);
    }

    /// <summary>A generator for a neighbour and a room. Numbers that lie close together draw nothing alike.</summary>
    public static Random Draw(int id, int room) => new((int)(Mix(id, room) >> 33));

    /// <summary>The first number of such a draw, from 0 to 1, for those who need no more of them.</summary>
    public static double Chance(int id, int room) => (Mix(id, room) >> 11) / (double)(1UL << 53);

    private static ulong Mix(int id, int room)
    {
        ulong seed = (((ulong)(uint)id << 32) | (uint)room) + 0x9e3779b97f4a7c15;
        seed = (seed ^ (seed >> 30)) * 0xbf58476d1ce4e5b9;
        seed = (seed ^ (seed >> 27)) * 0x94d049bb133111eb;
        return seed ^ (seed >> 31);
    }
}
